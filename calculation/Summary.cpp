// What came of the return: the summary copies its lines.
#include "calculation/LossCarryback.h"
#include "calculation/Residences.h"
#include "calculation/Steps.h"
#include "calculation/Worth.h"
#include "core/T1.h"
#include "corvane/Texts.h"
#include "forms/investments/NovaScotiaCredit.h"
#include "forms/investments/T1229.h"
#include "forms/special/T691.h"
#include "forms/work/T777.h"
#include "result/Summary.h"
#include "schedules/Sch11.h"
#include "schedules/Sch7.h"
#include "schedules/Sch9.h"
#include "slips/SlipT4FHSA.h"
#include "statements/BusinessStatement.h"
#include "statements/agristability/T1163.h"

namespace {

/** A line of the summary and the field that fills it, each by its place in its form. */
struct CopiedLine {
    size_t to, from;
    void (*copy)(CField& to, const CField& from);
};

template <class Field> void copyValue(CField& to, const CField& from) { static_cast<Field&>(to) = static_cast<const Field&>(from); }

auto copierFor(char storedType)
{
    switch (storedType) {
    case 'F': return &copyValue<CFloatField>;
    case 'I': return &copyValue<CIntField>;
    case 'B': return &copyValue<CBoolField>;
    case 'D': return &copyValue<CDateField>;
    default: return &copyValue<CStringField>;
    }
}

/** The number in the name, and otherwise that of the line. */
int numberOf(const CField& field)
{
    const std::string rest = field.name.substr(field.name.find('_') + 1);
    const bool isNumber = rest.find_first_not_of("0123456789") == rest.npos;
    return isNumber ? std::stoi(rest) : field.line;
}

/** Line 10100 may have the number 101 in the summary, line 33099 the number 330, and line 66250 of the T1A the number 6625. */
std::vector<CopiedLine> copiedLines(const CTaxData_Form& summary, const CTaxData_Form& source)
{
    std::map<int, size_t> numbers;
    for (size_t i = 0; i < source.fields().size(); ++i)
        numbers.emplace(numberOf(*source.fields()[i]), i);
    std::vector<CopiedLine> lines;
    for (size_t i = 0; i < summary.fields().size(); ++i) {
        const int number = numberOf(*summary.fields()[i]);
        for (const int known : {number, 100 * number, 100 * number + 99, 10 * number}) {
            const auto found = numbers.find(known);
            if (number == 0 || found == numbers.end())
                continue;
            const char type = summary.fields()[i]->storedType();
            if (source.fields()[found->second]->storedType() == type)
                lines.push_back({i, found->second, copierFor(type)});
            break;
        }
    }
    return lines;
}

/** The return's own lines go last, since schedules repeat some of them, or have the spouse's under the same number. */
void copyLines(TaxData_T1KSNew& summary, const std::vector<TaxReturn::Entry>& forms)
{
    static std::map<int, std::vector<CopiedLine>> known = {{T1, {}}, {Sch2, {}}, {Sch3, {}}, {Sch7, {}}, {Sch8, {}}, {Sch9, {}},
                                                           {Sch11, {}}, {T1A, {}}, {T1DD, {}}};
    for (auto entry = forms.rbegin(); entry != forms.rend(); ++entry) {
        const CTaxData_Form& form = *entry->form;
        const auto lines = form.kind.family == FormKind::Form ? known.find(form.kind.number) : known.end();
        if (lines == known.end())
            continue;
        if (lines->second.empty())
            lines->second = copiedLines(summary, form);
        for (const CopiedLine& line : lines->second)
            line.copy(*summary.fields()[line.to], *form.fields()[line.from]);
    }
}

void copyPerson(TaxData_T1KSNew& summary, const TaxData_T1New& t1)
{
    CString fullName;
    t1.ConstructFullName(fullName);
    summary.FullName = summary.field_TP_name = fullName.trimmed();
    const int province = t1.fld_iProvResidence;
    summary.Province = QString(province > 0 && province <= Yukon ? Global_Provs_Info[province].name : "");
    summary.fld_iTaxProv = t1.fld_iTaxProv;
    summary.nLanguage = t1.fld_nLanguage;
    summary.DOB = t1.fld_DOB;
    summary.DOD = t1.fld_DOD;
    summary.nMaritalStatus = t1.fld_nMaritalStatus;
    summary.m_bMarritalChange = t1.fld_m_bMarritalChange;
    summary.nForeignProperty = t1.fld_nForeignProperty;
    summary.nElectoral = t1.fld_nElectoral;
    summary.m_iSameNameAddrAsLastYear = t1.fld_m_iSameNameAddrAsLastYear;
    summary.m_bRefundTransfer = t1.fld_m_bRefundTransfer;

    summary.SpouseDOB = t1.fld_DOBSpouse;
    summary.bSpouseSelfEmp = t1.fld_bSpouseSelfEmp;
    summary.SpouseIncomeLine236 = t1.fld_ws_spouseinc.fld_SpouseIncomeLine236;
    summary.SpouseIncomeLine260 = t1.fld_ws_spouseinc.fld_SpouseIncomeLine260;
    summary.fld_5230 = t1.fld_ws_spouseinc.fld_5230;
}

/** Lines with another number than in the return, or none. */
void copyFurtherLines(TaxData_T1KSNew& summary, const TaxData_T1New& t1)
{
    summary.field_152 = t1.fld_11410;
    summary.field_farmincome_section31 = t1.fld_ws141_farmincome_section31;
    summary.field_219A = t1.fld_219A;
    summary.field_232_specify = t1.fld_232_specify;
    summary.field_256_specify = t1.fld_256_specify;
    summary.fld_CAN_emp_amt = t1.fld_CAN_emp_amt;
    summary.field_430 = t1.fld_42120;
    summary.fld_TotalPayable = t1.fld_435;
    summary.fld_Overpaid = t1.fld_448 + (t1.getMainTaxProvince() == Quebec ? t1.fld_451 : t1.fld_450);
    summary.IsRefund = t1.fld_484.isPresent();
}

/** A business that has ended leaves nothing to deduct it from. */
double workAtHomeLeft(const TaxReturn& own)
{
    double left = own.total(&TaxData_T777New::fld_homeUnused);
    for (const BusinessStatement* statement : own.all<BusinessStatement>())
        left += statement->hasEnded() ? 0 : statement->home.ownPartLeft;
    for (const TaxData_T1163New* farm : own.all<TaxData_T1163New>())
        left += farm->hasEnded() ? 0.0 : farm->fld_9934;
    return left;
}

double resourceExpensesLeft(const TaxReturn& own)
{
    double left = 0;
    for (const CTaxData_T1229* form : own.all<CTaxData_T1229>()) {
        for (const ResourcePool* pool : {&form->ccee, &form->ccde, &form->ccogpe})
            left += atLeastZero(pool->fld_bal_end);
    }
    return left;
}

/** What is lost to those who do their next return without this file or their papers. */
QString keptForLater(const TaxReturn& own, const TaxData_T1KSNew& summary, const LossesLeft& losses)
{
    const auto& t1 = own.t1();
    if (t1.IsDeceased() || t1.IsBankrupt())
        return {};
    const std::pair<const char*, double> all[] = {
        {"donations", own.total(&TaxData_Sch9::fld_UnusedDonation)},
        {"tuition", summary.fld_Tuition_Unused_Fed},
        {"RRSP contributions", summary.fld_unused_RRSP},
        {"FHSA contributions", own.total(&TaxData_Slip_T4FHSA::box_18) - t1.fld_20805},
        {"moving expenses", summary.fld_T1M_CarryForward},
        {"expenses of work at home", workAtHomeLeft(own)},
        {"trips to a far job", own.total(&TaxData_T777New::fld_labour_unused)},
        {"net capital losses", losses.capital},
        {"non-capital losses", losses.nonCapital},
        {"farming and fishing losses", losses.farm},
        {"restricted farm losses", losses.restrictedFarm},
        {"limited partnership losses", t1.m_dLimitedPartnershipLossCF},
        {"resource expenses", resourceExpensesLeft(own)},
        {"minimum tax paid", own.total(&TaxData_T691New::fld_CarryOverNextY)},
        {"Nova Scotia's credits for shares", own.total(&NovaScotiaCredit::fld_Unused)},
    };
    QStringList kept;
    for (const auto& [what, amount] : all) {
        if (isPresent(amount))
            kept += what + (QChar(QChar::Nbsp) + dollars(amount));         // never without its name on a line
    }
    return kept.join(", ");
}

}

void summary(TaxReturn& own, const TaxReturn* spouse)
{
    const auto& t1 = own.t1();
    auto& summary = own.the<TaxData_T1KSNew>();
    copyLines(summary, own.forms());
    copyFurtherLines(summary, t1);
    copyPerson(summary, t1);
    summary.fld_unused_RRSP = own.total(&TaxData_Sch7::fld_Unused);
    summary.fld_T1M_CarryForward = unusedMovingExpenses(own);
    const LossesLeft losses = lossesLeft(own);
    summary.fld_CapitalLoss = losses.capital;
    summary.fld_FarmLoss = losses.farm;
    summary.fld_Tuition_Unused_Fed = own.total(&TaxData_Sch11::fld_carryforward);
    summary.m_bRepaysAdvances = t1.fld_41500.isPresent();
    summary.m_bLacksProvincialTax = own.info.province != Quebec && mayOweProvincialTax(own)
                                    && !t1.fld_428.isEntered();             // people type it, be it 0
    summary.m_bSpouseOwes = spouse && spouse->t1().fld_485.isPresent();
    summary.m_keptForLater = keptForLater(own, summary, losses);
    summary.Calculate01();
}

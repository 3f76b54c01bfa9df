// Form T1032: spouses who split a pension. With both returns in the file, people fill in the pensioner's copy, and the other one follows.
#include "host/calculation/PensionSplitting.h"
#include "core/T1.h"
#include "forms/T1032.h"
#include "host/calculation/SlipTable.h"
#include "host/calculation/Steps.h"
#include "slips/SlipT4A.h"
#include "slips/SlipT4ARCA.h"

namespace {

using Election = TaxData_T1032_New;
using Answer = CTaxData_Form::Answer;

Election* electionOf(const TaxReturn* person)
{
    const std::vector<Election*> elections = person ? person->all<Election>() : std::vector<Election*>();
    return elections.empty() ? nullptr : elections[0];
}

double pensionOf(const TaxReturn& person) { return person.the<TaxData_T1New>().fld_ws_31400.fld_ws314_A; }

/** What people haven't answered: the spouse's answer tells, or else the pensioner is taken to be who has more to split. */
int likelyAnswer(const TaxReturn& own, const TaxReturn& spouse)
{
    const Election* theirs = electionOf(&spouse);
    if (theirs && theirs->fld_IsPensioner.isEntered())
        return theirs->fld_IsPensioner == Answer::Yes ? Answer::No : Answer::Yes;
    const double more = pensionOf(own) - pensionOf(spouse);
    return isZero(more) ? Answer::NotAnswered : more > 0 ? Answer::Yes : Answer::No;
}

/** The pensioner's copy, where this one follows it. */
const Election* followed(const Election& form, const TaxReturn* spouse)
{
    return form.fld_IsPensioner == Answer::No ? electionOf(spouse) : nullptr;
}

double taxOnSlips(const TaxReturn& person)
{
    const auto& tax = person.the<TaxData_T1New>().fld_ws_43700;
    return tax.fld_ws437_otherthan_quebec + tax.fld_ws_5349;
}

/** Of the tax that each slip has deducted, the part that falls on pension income. */
double taxOnPension(const TaxReturn& own)
{
    const auto& t1 = own.the<TaxData_T1New>();
    const auto& pensions = t1.fld_ws_11500;
    const std::set<const CFloatField*> ofPension = {&pensions.fld_115_box16_t4a, &pensions.fld_ws_9907, &pensions.fld_ws_115_fromOtherSlip,
                                                    &t1.fld_ws_31400.fld_ws314_7};
    const std::set<const CFloatField*> ofIncome = {
        &pensions.fld_115_box16_t4a, &pensions.fld_ws_9907, &pensions.fld_ws_115_fromOtherSlip, &t1.fld_ws_129.fld_ws_9908,
        &t1.fld_ws_129.fld_ws_129_otherslip, &t1.fld_ws_13000.fld_ws_fromslip_130, &t1.fld_ws_10400.fld_ws_104_fromslip_other,
        &t1.fld_ws_10400.fld_ws_104_fromslip_wagelossrep, &t1.fld_125, &t1.fld_13010};
    const std::set<const CFloatField*> ofTax = {&t1.fld_ws_43700.fld_ws437_otherthan_quebec, &t1.fld_ws_43700.fld_ws_5349};
    struct Slip {
        double pension = 0, income = 0, tax = 0;
    };
    std::map<const CTaxData_Form*, Slip> slips;
    for (const SlipRow& row : slipTable(own, nullptr)) {
        if (!row.slip || !row.counts)
            continue;
        Slip& slip = slips[row.slip];
        slip.pension += ofPension.count(row.line.field) ? row.box : 0;
        slip.income += ofIncome.count(row.line.field) ? row.box : 0;
        slip.tax += ofTax.count(row.line.field) ? row.box : 0;
    }
    for (const TaxData_Slip_T4ARCA* slip : own.all<TaxData_Slip_T4ARCA>())
        slips[slip].pension += slip->box_17;
    double tax = 0;
    for (const auto& [form, slip] : slips)
        tax += div(slip.pension, slip.income, 0) * slip.tax;
    return tax;
}

/** What the return knows of the pensioner's income. */
void fillIncome(TaxReturn& own, Election& form)
{
    own.propose(form.fld_ws_68020.fld_6802, pensionOf(own));
    form.m_dPensionTaxDeducted = taxOnPension(own);
    const bool isUnder65 = !own.the<TaxData_T1New>().IsAgeNotUnder65();             // for whom these two don't count
    double veterans = 0;
    for (const TaxData_Slip_T4A* slip : own.all<TaxData_Slip_T4A>())
        veterans += slip->box_isIndian || isUnder65 ? 0.0 : slip->box_128;
    own.supply(form.fld_68025, std::optional(veterans));
    own.supply(form.fld_68026, isUnder65 ? 0 : own.total(&TaxData_Slip_T4ARCA::box_17));
}

/** Shows the pensioner's copy, but for what is this person's own. */
void follow(TaxReturn& own, Election& form, const Election& pensioners)
{
    std::vector<const CField*> theirs;
    pensioners.eachField([&theirs](const CField& field, const std::string&) { theirs.push_back(&field); });
    auto next = theirs.begin();
    form.eachField([&](CField& field, const std::string&) {
        const CField& original = **next++;
        if (&field == &form.fld_IsPensioner || &field == &form.fld_LineM_review)
            return;
        field.show(original);
        if (auto* amount = dynamic_cast<CFloatField*>(&field))
            own.supply(*amount, std::optional(amount->value), &pensioners);
    });
}

bool maySplit(const TaxReturn& own, const TaxReturn* spouse)
{
    return own.the<TaxData_T1New>().canClaimT1032() && (!spouse || spouse->the<TaxData_T1New>().canClaimT1032());
}

void carryTo(TaxReturn& own, const TaxReturn* spouse, const Election& form)
{
    if (!maySplit(own, spouse) || form.fld_IsPensioner == Answer::NotAnswered)
        return;
    auto& t1 = own.the<TaxData_T1New>();
    const bool isPensioner = form.fld_IsPensioner == Answer::Yes;
    own.supply(isPensioner ? t1.fld_PensionSplitDeduction : t1.fld_PensionSplitInc, std::optional(form.fld_ElectedSplitAmt.value), &form);
    t1.fld_ws_43700.fld_ws437_T1032 = isPensioner ? -form.fld_68050 : form.fld_68050;
    t1.m_dSupport53440Part1 = isPensioner ? 0 : form.getF5344();
}

}

void splitPension(TaxReturn& own, const TaxReturn* spouse)
{
    auto& t1 = own.the<TaxData_T1New>();
    t1.fld_ws_43700.fld_ws437_T1032 = t1.m_dSupport53440Part1 = 0;
    Election* form = electionOf(&own);
    if (!form)
        return;
    form->m_iAge = t1.GetAge();
    form->m_iSpouseAge = t1.GetSpouseAge();
    if (spouse)
        own.propose(form->fld_IsPensioner, likelyAnswer(own, *spouse));
    if (followed(*form, spouse))
        return;
    const bool isPensioner = form->fld_IsPensioner == Answer::Yes;
    if (isPensioner)
        fillIncome(own, *form);
    const TaxReturn *pensioner = isPensioner ? &own : spouse, *transferee = isPensioner ? spouse : &own;
    form->fld_LineL = transferee ? pensionOf(*transferee) : 0;
    if (pensioner)
        own.propose(form->fld_TaxPensioner, taxOnSlips(*pensioner));
    if (transferee)
        own.propose(form->fld_TaxPensionee, taxOnSlips(*transferee));
    form->CalculateMaxSplitInc();
    form->CalculatePensionInc();
    form->CalculateIncomeTax();
    form->CalculateIncomeTaxAfterAdjustment();
    carryTo(own, spouse, *form);
}

void receivePension(TaxReturn& own, const TaxReturn* spouse)
{
    Election* form = electionOf(&own);
    const Election* pensioners = form ? followed(*form, spouse) : nullptr;
    if (!pensioners)
        return;
    follow(own, *form, *pensioners);
    carryTo(own, spouse, *form);
}

std::optional<double> pensionIncomeAfterSplit(const TaxReturn& own)
{
    const Election* form = electionOf(&own);
    if (!form || !form->fld_ElectedSplitAmt.isPresent() || !own.the<TaxData_T1New>().canClaimT1032())
        return {};
    switch (form->fld_IsPensioner) {
    case Answer::Yes: return form->fld_PensionIncAmtPensioner;
    case Answer::No: return form->fld_PensionIncAmtReceivingSpouse;
    default: return {};
    }
}

std::vector<TaxReturn::Message> adviceOnPensionSplitting(const TaxReturn& own)
{
    const Election* form = electionOf(&own);
    const auto& t1 = own.the<TaxData_T1New>();
    if (!form)
        return {};
    if (!t1.canClaimT1032())
        return {{&t1, &t1.fld_nMaritalStatus, "Form T1032 counts only for people with a spouse or common-law partner: please check the marital"
                                              " status.", false}};
    if (form->fld_IsPensioner == Answer::NotAnswered)
        return {{form, &form->fld_IsPensioner, "Please choose on Form T1032 whether you are the pensioner or the pension transferee: until then it"
                                               " splits nothing.", false}};
    return {};
}

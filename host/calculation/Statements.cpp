// Businesses and professions, and partnerships.
#include "core/T1.h"
#include "host/calculation/Statements.h"
#include "host/calculation/Steps.h"
#include "statements/partnerships/T5013.h"

namespace {

/** What all statements and partnerships of a kind have together. */
struct Activities {
    double gross = 0, net = 0;
    int count = 0;
    const CTaxData_Form* source = nullptr;              // the first of them

    void add(double itsGross, double itsNet, int itsCount, const CTaxData_Form& form)
    {
        gross += itsGross;
        net += itsNet;
        count += itsCount;
        const bool hasAny = itsCount > 0 || !isZero(itsGross) || !isZero(itsNet);
        source = source || !hasAny ? source : &form;
    }
    void supply(TaxReturn& own, CFloatField& grossLine, CFloatField& netLine) const
    {
        if (!source)
            return;
        own.supply(grossLine, std::optional(gross), source);
        own.supply(netLine, std::optional(net), source);
    }
};

/** Amounts that are only filed. */
void carryDetails(const TaxReturn& own, TaxData_T1New& t1)
{
    t1.m_dSupport55070 = 0;
    const auto add = [&t1](const auto& worksheet, double share) {
        t1.m_dSupport53450 += worksheet.fld_ws_5345 * share / 100;
        t1.m_dSupport55070 += worksheet.fld_ws_5507 * share / 100;
    };
    for (const TaxData_T2125_New* statement : own.all<TaxData_T2125_New>())
        add(statement->isProfessional() ? statement->fld_ws_prof_fee : statement->fld_ws_busi_sales, statement->fld_percentowner);
    for (const CTaxData_T5013* form : own.all<CTaxData_T5013>()) {
        for (const PartnershipIncome& partnership : form->used()) {
            add(partnership.fld_ws_netincome, 100);
            t1.m_dLimitedPartnershipLossCF += partnership.fld_ws_netincome.fld_ws_5354;
        }
    }
}

}

/** The spouse's copy, or the original of this one; null without any. */
static const Statement* counterpart(TaxReturn& own, const TaxReturn* spouse, const Statement& statement)
{
    return spouse ? dynamic_cast<const Statement*>(spouse->copyOf(*own.entryOf(statement))) : nullptr;
}

/** One row is the couple's: each copy names the other spouse there. */
static void namePartner(Rows<Partner, 4>& partners, const Statement& spouses, const TaxData_T1New& own, const TaxData_T1New& spouse)
{
    const auto fullName = [](const QString& first, const QString& last) { return (first + ' ' + last).simplified().toLower(); };
    const QString names[] = {fullName(own.fld_FirstName, own.fld_LastName), fullName(spouse.fld_FirstName, spouse.fld_LastName)};
    Partner *couples = nullptr, *free = nullptr;
    for (Partner& partner : partners) {
        const QString name = fullName(partner.fld_coowner_name, partner.fld_coowner_lastname);
        if (name.isEmpty()) {
            free = free ? free : &partner;
        } else if (name == names[0] || name == names[1]) {
            couples = couples ? couples : &partner;
            partner.fld_coowner_name = partner.fld_coowner_lastname = partner.fld_coowner_addr = QString();
            partner.fld_coowner_percent = 0;
        }
    }
    Partner* const row = couples ? couples : free;
    if (!row)
        return;
    row->fld_coowner_name.takeStartOf(spouse.fld_FirstName);
    row->fld_coowner_lastname.takeStartOf(spouse.fld_LastName);
    row->fld_coowner_addr.takeStartOf(spouse.fld_Addr);
    row->fld_coowner_percent = spouses.activity.share;
}

/** Both percentages stand before either copy names the other spouse. */
void shareStatements(TaxReturn& own, const TaxReturn* spouse)
{
    for (TaxData_T2125_New* statement : own.all<TaxData_T2125_New>()) {
        const Statement* const spouses = counterpart(own, spouse, *statement);
        statement->isCopy = spouses && own.entryOf(*statement)->joined;
        const bool hasTypedShare = statement->fld_bOverwritePercentIfShared && statement->fld_percentowner.isEntered();
        if (statement->isCopy && !hasTypedShare)
            statement->fld_percentowner = 100 - spouses->activity.share;
    }
}

void calculateStatements(TaxReturn& own, const TaxReturn* spouse)
{
    for (TaxData_T2125_New* statement : own.all<TaxData_T2125_New>()) {
        const Statement* const spouses = counterpart(own, spouse, *statement);
        if (spouses && statement->concernsSpouse())
            namePartner(statement->partners, *spouses, own.the<TaxData_T1New>(), spouse->the<TaxData_T1New>());
        statement->Calculate01();
        statement->formerShare = statement->fld_percentowner;
    }
    for (CTaxData_T5013* form : own.all<CTaxData_T5013>())
        form->Calculate01();
}

void selfEmployment(TaxReturn& own, const TaxReturn*)
{
    auto& t1 = own.the<TaxData_T1New>();
    Activities business, professional, commission;
    int farming = 0, fishing = 0;
    double fromAgencies = 0;
    for (const TaxData_T2125_New* statement : own.all<TaxData_T2125_New>()) {
        Activities& same = statement->kind == Commission ? commission : statement->isProfessional() ? professional : business;
        same.add(statement->fld_8299, statement->netIncome(), 1, *statement);
        if (statement->fld_bPlacementAgencyIncome)
            fromAgencies += statement->netIncome();
    }
    for (const CTaxData_T5013* form : own.all<CTaxData_T5013>()) {
        business.add(form->m_dBusinessGross, form->m_dBusinessNet, form->HaveBusinessIncome(), *form);
        professional.add(form->m_dProfessionalGross, form->m_dProfessionalNet, form->HaveProfessionalIncome(), *form);
        commission.add(form->m_dCommissionGross, form->m_dCommissionNet, form->HaveCommissionIncome(), *form);
        farming += form->HaveFarmIncome();
        fishing += form->HaveFishIncome();
    }
    business.supply(own, t1.fld_162, t1.fld_135);
    professional.supply(own, t1.fld_164, t1.fld_137);
    commission.supply(own, t1.fld_166, t1.fld_139);
    t1.fld_ws_PlacementAgency_Income = fromAgencies;
    const int counts[] = {business.count, professional.count, commission.count, farming, fishing};
    std::copy(std::begin(counts), std::end(counts), t1.m_nSelfEmpFormCount);
    carryDetails(own, t1);
}

TaxData_T2125_New::Income incomeOn(const CField& line)
{
    return line.line == 13699 || line.line == 13700 ? TaxData_T2125_New::Professional : TaxData_T2125_New::Business;
}

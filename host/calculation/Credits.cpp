// Step 5 of the return, Part B: non-refundable tax credits.
#include "core/T1.h"
#include "host/calculation/Steps.h"

/** The days of the year for which this return's credits count. */
static int creditDays(const TaxData_T1New& t1)
{
    if (!t1.shouldProrateAsImmigrant())
        return t1.GetBankruptDaysInTaxYear();
    const bool cameBack = t1.IsImmigrant() && t1.IsEmmigrant() && t1.fld_DODepart.value < t1.fld_DOEntry;
    int days = 0;
    for (QDate day(TaxYear, 1, 1); day.year() == TaxYear; day = day.addDays(1)) {
        const bool hasCome = !t1.IsImmigrant() || day >= t1.fld_DOEntry, hasStayed = !t1.IsEmmigrant() || day <= t1.fld_DODepart;
        const bool isOfThisReturn = t1.fld_bBankrupt ? day < t1.fld_BankruptDate : !t1.fld_bPostBankrupt || day >= t1.fld_BankruptDate;
        days += isOfThisReturn && (cameBack ? hasCome || hasStayed : hasCome && hasStayed);
    }
    return days;
}

/** The days for which credits count, and the income that they depend on. */
void basicAmount(TaxReturn& own, const TaxReturn*)
{
    auto& t1 = own.the<TaxData_T1New>();
    t1.m_dProrateDaysYear = t1.m_dDaysInYear = QDate(TaxYear, 1, 1).daysInYear();
    t1.m_dProrateDaysBasic = t1.m_dProrateDaysOther = creditDays(t1);
    t1.m_dNetIncomeForCredits = t1.fld_T1F23600 = t1.fld_236;
    t1.CalculateLine300ByWorkSheet();
}

void credits(TaxReturn& own, const TaxReturn* spouse)
{
    auto& t1 = own.the<TaxData_T1New>();
    t1.m_bDisabilitySupplement = t1.GetAge() >= 0 && t1.IsAgeUnder18();
    t1.m_bSelfAttCareRaisedLimit = t1.DiedInTaxYear();
    t1.m_bSpouseAttCareRaisedLimit = t1.IsWidowedInTaxYear() || (spouse && spouse->the<TaxData_T1New>().DiedInTaxYear());
    t1.fld_CAN_emp_amt = t1.fld_101 + t1.fld_104;
    t1.fld_ws_31400.fld_ws314_1 = t1.fld_115;
    t1.fld_ws_31400.fld_ws314_2 = t1.fld_ws_25600.fld_ws256_15percentUSSecurity + t1.fld_ws_25600.fld_ws256_foreignpension;
    t1.fld_ws_31400.fld_ws314_3 = t1.fld_ws_11500.fld_ws_115_IRA;
    t1.CalculateLine314ByWorkSheet();
    addCredits(own, spouse);
}

void addCredits(TaxReturn& own, const TaxReturn*)
{
    auto& t1 = own.the<TaxData_T1New>();
    t1.CalculateField338AndField410_414();
    t1.CalculateField350();
}

// Steps 1 and 2 of the return: the slips, and total income.
#include "core/T1.h"
#include "forms/T90.h"
#include "host/calculation/SlipAmounts.h"
#include "host/calculation/Steps.h"
#include "slips/SlipT4AP.h"

void slips(TaxReturn& own, const TaxReturn*)
{
    for (TaxData_Slip_T4AP* slip : own.all<TaxData_Slip_T4AP>())
        slip->m_nAge = own.the<TaxData_T1New>().GetAge();
    for (const TaxReturn::Entry& entry : own.forms()) {
        if (auto* slip = dynamic_cast<Slip*>(entry.form.get()))
            slip->Calculate02();
    }
}

void pensionIncome(TaxReturn& own, const TaxReturn*)
{
    auto& t1 = own.the<TaxData_T1New>();
    t1.CalculateLine115ByWorkSheet();
    t1.CalculateUSSecurityDeduction();
    t1.fld_ws_31400.fld_ws314_1 = t1.fld_115;
    t1.fld_ws_31400.fld_ws314_2 = t1.fld_ws_25600.fld_ws256_15percentUSSecurity + t1.fld_ws_25600.fld_ws256_foreignpension;
    t1.fld_ws_31400.fld_ws314_3 = t1.fld_ws_11500.fld_ws_115_IRA;
    t1.fld_ws_31400.Calculate();
}

void exemptIncome(TaxReturn& own, const TaxReturn*)
{
    for (TaxData_T90* form : own.all<TaxData_T90>()) {
        form->Calculate01();
        if (form->fld_SubTotal.isPresent())
            own.propose(own.the<TaxData_T1New>().fld_bIndianAct, true);
    }
}

void keepForSecondRun(TaxReturn& own, const TaxReturn*) { own.keep(own.the<TaxData_T1New>()); }

void totalIncome(TaxReturn& own, const TaxReturn*)
{
    auto& t1 = own.the<TaxData_T1New>();
    if (!t1.HasFarmLoss())
        t1.fld_ws141_farmincome_section31 = false;
    t1.CalculateTotalIncome(true);
}

/** Which of the spouses reports it depends on their net incomes without it. */
void reportSocialAssistance(TaxReturn& own, const TaxReturn* spouse)
{
    own.the<TaxData_T1New>().fld_ws_14500.fld_ws_145_slip = socialAssistance(own, spouse);
}

void addSocialAssistance(TaxReturn& own, const TaxReturn* spouse)
{
    auto& t1 = own.the<TaxData_T1New>();
    const double reported = t1.fld_ws_14500.fld_ws_145_slip;
    if (isZero(reported))
        return;
    own.putBack(t1);
    t1.fld_ws_14500.fld_ws_145_slip = reported;
    totalIncome(own, spouse);
    netIncome(own, spouse);
}

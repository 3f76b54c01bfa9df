// Steps 1 and 2 of the return: the slips, and total income.
#include "core/T1.h"
#include "forms/WS_D1.h"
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

/** The Federal Worksheet is always there. While it has nothing for a line, people may type the line itself. */
void investments(TaxReturn& own, const TaxReturn*)
{
    auto& t1 = own.the<TaxData_T1New>();
    auto& form = own.the<TaxData_WS_D1>();
    form.Calculate01();
    if (!isZero(form.getF12000())) {
        own.supply(t1.fld_12000, std::optional(form.getF12000()), &form, {&form.fld_OtherElgDiv, &form.fld_OtherNonElgDiv});
        own.supply(t1.fld_12010, std::optional(form.getF12010()), &form, {&form.fld_OtherNonElgDiv});
    }
    const DataWSOtherInterest& interest = form.fld_ws_interest_2;
    own.supply(t1.fld_121, form.fld_interest.value, &form,
               {&form.fld_12100_Credit, &form.fld_12100_FromNOA, &form.fld_ws_foreign_source.fld_foreginsource_other,
                &interest.fld_ws_9909_2, &interest.fld_ws_9910_2, &interest.fld_ws_9911_2, &interest.fld_ws_9912_2,
                &form.fld_interest_Royalty, &form.fld_interest_LastYear});
    own.supply(t1.fld_221, form.fld_22100.value, &form,
               {&form.fld_ws_charge_1.fld_carrycharge_other, &form.fld_charge_2, &form.fld_charge_3});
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

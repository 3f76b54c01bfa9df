// Of employers: pension plans abroad, and profit sharing.
#include "host/calculation/EmployersPlans.h"
#include "core/T1.h"
#include "forms/pension/RC267.h"
#include "forms/pension/RC268.h"
#include "forms/pension/RC269.h"
#include "forms/work/RC359.h"
#include "host/calculation/Steps.h"
#include "schedules/Sch7.h"
#include "slips/SlipT4.h"

void plansInUnitedStates(TaxReturn& own, const TaxReturn*)
{
    auto& t1 = own.the<TaxData_T1New>();
    for (TaxData_RC267New* form : own.all<TaxData_RC267New>()) {
        form->Calculate();
        own.supply(t1.fld_206, form->fld_5123, form);
        own.supply(t1.fld_ws_207.fld_ws_207_RC267, form->fld_5124, form);
    }
    for (TaxData_RC268New* form : own.all<TaxData_RC268New>()) {
        form->fld_5 = own.total(&TaxData_Sch7::fld_after_240);
        form->Calculate();
        own.supply(t1.fld_206, form->fld_5123, form);
        own.supply(t1.fld_ws_207.fld_ws_207_RC268, form->fld_F20700, form);
    }
}

void carryPlansAbroad(TaxReturn& own)
{
    auto& t1 = own.the<TaxData_T1New>();
    for (TaxData_RC269* form : own.all<TaxData_RC269>()) {
        form->fld_cpp_earning = own.total(&TaxData_Slip_T4::box_26);
        form->fld_F30800 = t1.fld_308;
        form->fld_F22215 = t1.fld_22215;
        form->Calculate01();
        own.supply(t1.fld_206, form->fld_5123, form);
        own.supply(t1.fld_ws_207.fld_ws_207_RC269, form->fld_partB_6, form);
        own.supply(t1.fld_308_rc269, form->fld_51200, form);
        const double typed = own.supplies(t1.fld_22215) ? 0 : t1.fld_22215.value;
        own.supply(t1.fld_22215, typed + form->fld_51201, form);
    }
}

void profitSharing(TaxReturn& own, const TaxReturn*)
{
    auto& t1 = own.the<TaxData_T1New>();
    const std::vector<TaxData_RC359*> forms = own.all<TaxData_RC359>();
    for (TaxData_RC359* form : forms) {
        form->residenceProvince = own.info.province;
        form->Calculate01();
        own.supply(t1.fld_ws_229_fromslip, form->fld_6821, form);
    }
    if (forms.empty())
        return;
    forms[0]->m_dOthersExcess = own.total(&TaxData_RC359::fld_6821) - forms[0]->fld_6821;
    own.propose(t1.fld_418, own.total(&TaxData_RC359::fld_10));
}

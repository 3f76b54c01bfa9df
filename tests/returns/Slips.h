#pragma once
#include "core/TaxYear.h"
#include "slips/SlipT4.h"
#include "tests/returns/AddForm.h"

/** Employers deduct 5.95 % of what exceeds 3,500 for the pension plan, of which 1 % is deducted from income, and 1.66 % for insurance. */
inline TaxData_Slip_T4& addWages(TaxReturn& own, double amount, double tax = 0)
{
    auto& slip = addForm<TaxData_Slip_T4>(own, ENUMTYPE_SLIP::T4);
    slip.box_name = CString("Fir Furniture");
    slip.box_prov = own.info.province;
    slip.box_14 = slip.box_24 = slip.box_26 = amount;
    slip.box_16 = std::clamp(amount - 3500, 0., Tax::ContributoryEarnings) * 0.0595;
    slip.box_18 = std::min(amount, Tax::InsurableEarnings) * 0.0166;
    slip.box_22 = tax;
    slip.box_45 = CString("1");
    return slip;
}

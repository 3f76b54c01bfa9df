/*
 * Totals the expense rows, caps the total at Tax::HomeAccessibility and takes off what others
 * claim, so the result is never negative.
 */
#include "schedules/Sch12.h"
#include "core/TaxYear.h"

TaxData_Sch12_2016::TaxData_Sch12_2016() : CTaxData_Form(Sch12) {}

int TaxData_Sch12_2016::Calculate01()
{
    fld_TotalAmount = 0;
    for (const AccessibilityExpense& expense : expenses)
        fld_TotalAmount = fld_TotalAmount + expense.fld_Amount;
    fld_2 = std::min(fld_TotalAmount.value, Tax::HomeAccessibility);
    fld_3.atLeast(0);
    fld_HAEAmount = atLeastZero(fld_2 - fld_3);
    return 0;
}

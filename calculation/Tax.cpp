// Step 5 of the return, Parts A and C: federal tax.
#include "calculation/ForeignTax.h"
#include "calculation/MinimumTax.h"
#include "calculation/SplitIncome.h"
#include "calculation/Steps.h"
#include "core/T1.h"
#include "forms/special/T1206.h"

/** What the federal government leaves of its tax to Quebec, and to Yukon's First Nations. */
static void abatements(TaxReturn& own)
{
    auto& t1 = own.t1();
    const double onSplitIncome = own.total(&TaxData_T1206New::fld_tax_aftercredit) - t1.fld_41500;      // line 22 also has advance payments
    if (own.info.province == Quebec)
        t1.fld_440.propose(Tax::QuebecAbatement * std::max(t1.fld_429.value, onSplitIncome));
    else
        t1.fld_440 = 0;
    if (own.info.province != Yukon)
        t1.fld_441 = 0;
}

void federalTax(TaxReturn& own, const TaxReturn*)
{
    auto& t1 = own.t1();
    taxSplitIncome(own);
    t1.CalculateField404();
    t1.CalculateLoggingCreditByWorkSheet();
    MinimumTax minimumTax(own);
    minimumTax.applyCarryover();
    t1.CalculateField429AndNonResiSurTax();
    abatements(own);
    creditForeignTax(own);
    t1.CalculateField406();
    t1.CalculateField417(false);
    settleSplitIncome(own);
    minimumTax.settle();
    t1.CalculateFedTax();
}

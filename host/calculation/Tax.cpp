// Step 5 of the return, Parts A and C: federal tax.
#include "core/T1.h"
#include "host/calculation/Steps.h"

void federalTax(TaxReturn& own, const TaxReturn*)
{
    auto& t1 = own.the<TaxData_T1New>();
    const int province = own.info.province;
    if (province != BritishColumbia && province != Quebec)
        t1.fld_ws_logging.fld_loggingincome = t1.fld_ws_logging.fld_loggingtax = 0;
    t1.fld_T1F260 = t1.fld_260;
    t1.CalculateFedTax1stStep();
    t1.CalculateField404();
    t1.CalculateField429AndNonResiSurTax();
    t1.CalculateField406();
    t1.CalculateField417(false);
    t1.CalculateFedTax();
}

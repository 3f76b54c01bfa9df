#include "forms/health/T929.h"
#include "core/TaxYear.h"
#include "corvane/Filing.h"

TaxData_T929New::TaxData_T929New() : CTaxData_Form(T929) {}

int TaxData_T929New::Calculate01()
{
    constexpr double WeeksOfYear = 52;
    fld_1 = fld_2 = 0;
    for (const DisabilitySupport& support : supports) {
        fld_1 = fld_1 + support.fld_amount;
        fld_2 = fld_2 + support.fld_reimbursed_amount;
    }
    fld_3 = atLeastZero(fld_1 - fld_2);

    fld_4.atLeast(0);
    fld_6 = fld_4;
    fld_7 = atLeastZero(fld_5 - fld_6);
    fld_8a.atLeast(0);
    fld_8a.atMost(WeeksOfYear);
    fld_8 = fld_8a * Tax::DisabilitySupportsPerWeek;                                        // line 9
    fld_9 = std::min({fld_7.value, fld_8.value, Tax::DisabilitySupportsOfStudent});         // line 10
    fld_10 = fld_4 + fld_9;
    fld_11 = std::min(fld_3.value, fld_10.value);                                           // line 12
    return 0;
}

void TaxData_T929New::WriteNetfile(unsigned char, NetfileGenObjParamStru& filing) { NETFILE_NUMERIC_VALUE_Func(51170, fld_8a, filing); }

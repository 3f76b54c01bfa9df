#include "host/calculation/NeededForms.h"
#include "host/calculation/SlipAmounts.h"
#include "interview/LastYearAmounts.h"
#include "interview/RRSPContributions.h"

std::vector<FormKind> neededForms(const TaxReturn& own)
{
    std::vector<FormKind> kinds = formsForSlips(own);
    const auto& lastYears = own.the<TaxData_LastYearAmounts>();
    if (lastYears.needSch7() || !own.the<TaxData_RRSPContrib>().fld_245.isZero())
        kinds.push_back(Sch7);
    if (!lastYears.fld_TuitionUnusedAmtFed.isZero())
        kinds.push_back(Sch11);
    return kinds;
}

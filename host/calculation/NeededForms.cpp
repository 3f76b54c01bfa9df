#include "host/calculation/NeededForms.h"
#include "host/calculation/SlipAmounts.h"
#include "interview/LastYearAmounts.h"
#include "interview/RRSPContributions.h"

std::vector<FormKind> neededForms(const TaxReturn& own)
{
    std::vector<FormKind> kinds = formsForSlips(own);
    if (own.the<TaxData_LastYearAmounts>().needSch7() || !own.the<TaxData_RRSPContrib>().fld_245.isZero())
        kinds.push_back(Sch7);
    return kinds;
}

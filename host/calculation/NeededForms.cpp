#include "host/calculation/NeededForms.h"
#include "host/calculation/SlipAmounts.h"
#include "interview/LastYearAmounts.h"
#include "interview/RRSPContributions.h"

std::vector<FormKind> neededForms(const TaxReturn& own)
{
    std::vector<FormKind> kinds = formsForSlips(own);
    const auto& contributions = own.the<TaxData_RRSPContrib>();
    if (own.the<TaxData_LastYearAmounts>().needSch7() || !contributions.fld_245.isZero() || !contributions.fld_RRSP_Unused.isZero())
        kinds.push_back(Sch7);
    return kinds;
}

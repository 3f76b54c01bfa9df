#include "calculation/NeededForms.h"
#include "calculation/CapitalGains.h"
#include "calculation/Contributions.h"
#include "calculation/SlipAmounts.h"
#include "core/T1.h"
#include "interview/GeneralQuestions.h"
#include "interview/LastYearAmounts.h"
#include "interview/RRSPContributions.h"
#include "slips/SlipT4.h"

/** The limit alone leaves a deduction that people typed on the return as it is, unless it exceeds the limit. */
static bool needsSchedule7(const TaxReturn& own)
{
    const auto& lastYears = own.the<TaxData_LastYearAmounts>();
    const double typed = own.t1().fld_208.entry();
    const bool hasContributions = !own.the<TaxData_RRSPContrib>().fld_245.isZero() || !lastYears.fld_RRSP_Unused.isZero();
    return hasContributions || (lastYears.needSch7() && (isZero(typed) || exceeds(typed, lastYears.fld_RRSP_limit)));
}

std::vector<FormKind> neededForms(const Household& household, const TaxReturn& own)
{
    std::vector<FormKind> kinds = formsForSlips(own);
    kinds.insert(kinds.end(), own.required().begin(), own.required().end());
    if (needsSchedule3(household, own))
        kinds.push_back(Sch3);
    if (needsSchedule7(own))
        kinds.push_back(Sch7);
    if (const auto kind = pensionForm(own); kind && owesPensionPlan(own))
        kinds.push_back(*kind);
    if (!own.the<TaxData_LastYearAmounts>().fld_TuitionUnusedAmtFed.isZero())
        kinds.push_back(Sch11);
    if (isPresent(own.total(&TaxData_Slip_T4::box_55)))         // also without employment insurance, as of a company's owner
        kinds.push_back(T2204);
    const auto& general = own.the<TaxData_Wizard_General>();
    for (const CFloatField* donations : {&general.fld_otherdonation, &general.fld_342}) {
        if (donations->isEntered() && !donations->isZero())                 // otherwise they are only shown there
            kinds.push_back(Sch9);
    }
    return kinds;
}

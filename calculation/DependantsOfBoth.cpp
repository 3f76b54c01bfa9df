// Dependants whom both of a couple entered. Some credits are for one of the two only.
#include "calculation/DependantsOfBoth.h"
#include "calculation/Advice.h"
#include "calculation/AttendantCare.h"
#include "calculation/ChildCare.h"
#include "calculation/FamilyClaims.h"
#include "calculation/Steps.h"
#include "core/T1.h"
#include "interview/Dependants.h"
#include "schedules/Sch5.h"
#include <algorithm>

namespace {

using Dependant = _OneDependantInfoStru;

/** Those of line 30500 whom both entered. */
struct InfirmChildren {
    int ofBoth = 0;
    double countedBySpouse = 0;
};

bool isEligibleDependant(const TaxReturn& own, const Dependant& child)
{
    const auto* schedule = own.first<TaxData_Sch5>();
    return schedule && schedule->fld_idxDep == child.number;
}

bool isNumberTyped(const TaxData_T1New& t1) { return t1.fld_ws_30499_overwrite && t1.fld_30499.isEntered(); }

/** Each counts where people say so, or else with the amount for an eligible dependant, or else in the first return. */
InfirmChildren infirmChildrenOfBoth(const TaxReturn& own, const TaxReturn& spouse)
{
    InfirmChildren children;
    for (const Dependant& mine : own.info.dependants.dependants) {
        const Dependant* theirs = mine.isInfirmChild() ? spouse.info.dependants.find(mine) : nullptr;
        if (!theirs || !theirs->isInfirmChild())
            continue;
        const bool isEligibleHere = isEligibleDependant(own, mine), isEligibleThere = isEligibleDependant(spouse, *theirs);
        ++children.ofBoth;
        children.countedBySpouse += isEligibleHere == isEligibleThere ? own.info.isSecond : isEligibleThere;
    }
    const auto& t1 = spouse.t1();
    if (isNumberTyped(t1)) {
        const double onlyTheirs = spouse.info.dependants.infirmChildren() - children.ofBoth;
        children.countedBySpouse = std::clamp(t1.fld_30499 - onlyTheirs, 0.0, double(children.ofBoth));
    }
    return children;
}

/** What a dependant has before the disability amount, as far as the return tells. */
double ownCredits(const Dependant& dependant)
{
    constexpr int AllYear = 1;
    return Tax::BasicAmount + TaxData_T1New::CalculateAgeAmount(dependant.age() >= 65, dependant.netIncome, AllYear, AllYear,
                                                                Tax::AgeAmount, Tax::AgeAmountIncome, Tax::AgeAmountReduction);
}

}

void dependantsOfBoth(TaxReturn& own, const TaxReturn* spouse)
{
    auto& t1 = own.t1();
    t1.m_dInfirmChildrenOfSpouse = spouse ? infirmChildrenOfBoth(own, *spouse).countedBySpouse : 0;
    for (const auto worksheet : TaxData_T1New::disabilityTransfers) {
        CWSDisabilityTransferAmtData& transfer = t1.*worksheet;
        const Dependant& mine = own.info.dependants.chosen(transfer.fld_idxDep);
        const Dependant* theirs = spouse ? spouse->info.dependants.find(mine) : nullptr;
        transfer.isClaimedBySpouse = own.info.isSecond && theirs && transfersDisabilityAmount(*spouse, *theirs);
        transfer.fld_dep_taxableincome.propose(mine.netIncome);
        transfer.fld_dep_credits.propose(mine.isPresent() ? ownCredits(mine) : 0);
        transfer.fld_dep_care.propose(childCareFor(mine, own, spouse)
                                      + std::min(attendantCareFor(mine, own, spouse), Tax::AttendantCare));
    }
}

void shareDependants(TaxReturn& one, TaxReturn& other)
{
    DependantInfoStruct &here = one.the<CWizData_Dependant>().table, &there = other.the<CWizData_Dependant>().table;
    for (const Dependant& dependant : here.dependants)
        there.add(dependant);
    for (const Dependant& dependant : there.dependants)
        here.add(dependant);
}

/** On line 30450. */
static double claimedAsInfirm(const TaxReturn& own, const Dependant& dependant)
{
    double sum = 0;
    for (const TaxData_Sch5* schedule : own.all<TaxData_Sch5>()) {
        for (const InfirmDependantClaim& claim : schedule->infirmDependants)
            sum += claim.fld_idxInfirmDep == dependant.number ? claim.fld_InfirmDep_claim : 0.0;
    }
    return sum;
}

/** A couple may share the amount, but has it only once. */
static void adviseOnInfirmAdults(const TaxReturn& own, const TaxReturn& spouse, Advice& advice)
{
    for (const TaxData_Sch5* schedule : own.all<TaxData_Sch5>()) {
        for (const InfirmDependantClaim& claim : schedule->infirmDependants) {
            const Dependant& mine = own.info.dependants.chosen(claim.fld_idxInfirmDep);
            const Dependant* theirs = spouse.info.dependants.find(mine);
            const double there = theirs ? claimedAsInfirm(spouse, *theirs) : 0;
            const double most = std::min(Tax::CaregiverAmount, atLeastZero(Tax::CaregiverIncome - mine.netIncome));
            if (claim.fld_InfirmDep_claim.isPresent() && isPresent(there) && exceeds(claim.fld_InfirmDep_claim + there, most))
                advice.correct(*schedule, claim.fld_idxInfirmDep,
                               "You and your spouse claim more than there is for %1 on line 30450: please correct Schedule 5 here or in the"
                               " spouse's return.", mine.fullName());
        }
    }
}

/** In the year of a wedding, both may have been alone before it. */
static void adviseOnEligibleDependant(const TaxReturn& own, const TaxReturn& spouse, Advice& advice)
{
    for (const TaxData_Sch5* schedule : own.all<TaxData_Sch5>()) {
        const Dependant& mine = own.info.dependants.chosen(schedule->fld_idxDep);
        const Dependant* theirs = mine.isPresent() ? spouse.info.dependants.find(mine) : nullptr;
        if (theirs && isEligibleDependant(spouse, *theirs))
            advice.correct(*schedule, schedule->fld_idxDep,
                           "Only one of you can claim %1 on line 30400: please correct Schedule 5 here or in the spouse's return.",
                           mine.fullName());
    }
}

void adviseOnDependantsOfBoth(const TaxReturn& own, const TaxReturn* spouse, Advice& advice)
{
    if (!spouse)
        return;
    adviseOnInfirmAdults(own, *spouse, advice);
    adviseOnEligibleDependant(own, *spouse, advice);
    const auto &t1 = own.t1(), &theirs = spouse->t1();
    const int children = own.info.dependants.infirmChildren() + spouse->info.dependants.infirmChildren()
                         - infirmChildrenOfBoth(own, *spouse).ofBoth;
    if (exceeds(t1.fld_30499 + theirs.fld_30499, children))
        advice.correct(t1, t1.fld_30499, "Only one of you can claim the amount for an infirm child: please correct line 30499 here or in"
                                         " the spouse's return.");
    for (const auto worksheet : TaxData_T1New::disabilityTransfers) {
        const CWSDisabilityTransferAmtData& transfer = t1.*worksheet;
        if (transfer.isClaimedBySpouse)
            advice.confirm(t1, transfer.fld_idxDep, "The spouse's return has the disability amount of this dependant, and line 31800 here"
                                                    " doesn't: please choose them in only one return.");
    }
}

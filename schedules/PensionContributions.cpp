#include "schedules/PensionContributions.h"

namespace Pension {

Earnings earnings(double all, const Limits& limits, bool exceedsFirstCeiling)
{
    Earnings e;
    e.counted = std::min(all, limits.secondCeiling);
    e.forSecond = exceedsFirstCeiling ? atLeastZero(e.counted - limits.firstCeiling) : 0;
    e.upToFirstCeiling = e.counted - e.forSecond;
    e.forFirst = std::min(atLeastZero(e.upToFirstCeiling - limits.exemption), Tax::ContributoryEarnings);
    return e;
}

Contributions requiredOf(const Earnings& e, double baseRate)
{
    return {e.forFirst * baseRate, e.forFirst * Tax::FirstAdditionalRate, e.forSecond * Tax::SecondAdditionalRate};
}

/** `overpaid` is what other kinds have to spare. */
static Settlement settle(double paid, double required, double overpaid)
{
    if (!exceeds(required, paid))
        return {.counted = required, .sum = required};
    Settlement s;
    s.counted = paid;
    s.missing = required - paid;
    s.credited = isPresent(overpaid) ? std::min(overpaid, s.missing) : 0;
    s.stillMissing = s.missing - s.credited;
    s.sum = s.counted + s.credited;
    return s;
}

EmployeesClaim employeesClaim(const Contributions& paid, const Contributions& required, double shareOfCPP)
{
    const Contributions overpaid = paid - required;
    const bool isFirstMissing = isPresent(-overpaid.first), isSecondOverpaid = isPresent(overpaid.second);
    EmployeesClaim claim;
    claim.base = settle(paid.base, required.base, overpaid.first);
    claim.first = settle(paid.first, required.first, overpaid.base);
    claim.second = settle(paid.second, required.second, overpaid.baseAndFirst());

    auto& forBase = claim.secondForBase;
    if (isSecondOverpaid && isPresent(claim.base.stillMissing)) {
        forBase.all = overpaid.second;
        forBase.cpp = forBase.all * shareOfCPP;
        forBase.qpp = forBase.all - forBase.cpp;
        forBase.creditedOfCPP = forBase.cpp * (isFirstMissing ? Tax::BaseShareOfCPP : 1);
        forBase.creditedOfQPP = forBase.qpp * (isFirstMissing ? Tax::BaseShareOfQPP : 1);
    }
    if (isSecondOverpaid && isPresent(claim.first.stillMissing))
        claim.secondForFirst = overpaid.second - forBase.credited();
    return claim;
}

namespace {

using Business = BusinessContributions;

/** The earnings that base and first additional contributions on wages cover. */
void coverFirst(Business& b, const Wages& wages)
{
    const double surplus = wages.overpaid.baseAndFirst();
    b.overpaid = isPresent(surplus) ? surplus : 0;
    if (isPresent(-surplus) && isPresent(wages.overpaid.second)) {
        b.missing = -surplus;
        b.overpaidSecond = wages.overpaid.second;
    }
    b.cpp.overpaid = b.overpaid * wages.shareOfCPP;
    b.cpp.missing = b.missing * wages.shareOfCPP;
    b.cpp.overpaidSecond = b.overpaidSecond * wages.shareOfCPP;
    b.cpp.credited = std::min(b.cpp.missing, b.cpp.overpaidSecond);
    b.qpp.overpaid = b.overpaid - b.cpp.overpaid;
    b.qpp.missing = b.missing - b.cpp.missing;
    b.qpp.overpaidSecond = b.overpaidSecond - b.cpp.credited;
    b.qpp.credited = std::min(b.qpp.missing, b.qpp.overpaidSecond);

    const auto finish = [](Business::Covered& plan, double paid, double baseRate) {
        plan.kept = paid - plan.overpaid;
        plan.sum = plan.kept + plan.credited;
        plan.earnings = plan.sum / (baseRate + Tax::FirstAdditionalRate);
    };
    finish(b.cpp, wages.paidToCPP, Tax::BaseRateOfCPP);
    finish(b.qpp, wages.paidToQPP, Tax::BaseRateOfQPP);
}

/** The earnings that second additional contributions on wages cover. */
void coverSecond(Business& b, const Wages& wages)
{
    const double surplus = wages.overpaid.second, surplusOfFirst = wages.overpaid.baseAndFirst();
    auto& s = b.second;
    s.overpaid = isPresent(surplus) ? surplus : 0;
    s.overpaidToCPP = s.overpaid * wages.shareOfCPP;
    s.overpaidToQPP = s.overpaid - s.overpaidToCPP;
    s.keptOfCPP = wages.secondPaidToCPP - s.overpaidToCPP;
    s.keptOfQPP = wages.secondPaidToQPP - s.overpaidToQPP;
    s.kept = s.keptOfCPP + s.keptOfQPP;
    if (isPresent(-surplus) && isPresent(surplusOfFirst)) {
        s.missing = -surplus;
        s.credited = std::min(surplusOfFirst, s.missing);
    }
    s.sum = s.kept + s.credited;
    s.earnings = s.sum / Tax::SecondAdditionalRate;
}

void findEarnings(Business& b, const Wages& wages, const Limits& limits)
{
    b.room = limits.firstCeiling - limits.exemption;
    b.roomLeft = atLeastZero(b.room - b.covered());
    b.withinRoom = std::min(b.earnings, b.roomLeft);
    b.leavesExemption = exceeds(limits.exemption, wages.all);
    if (b.leavesExemption) {
        b.exemptionLeft = limits.exemption - wages.all;
        b.aboveRoom = atLeastZero(b.earnings - b.room);
        b.exempt = atLeastZero(b.exemptionLeft - b.aboveRoom);
    }
    b.forFirst = atLeastZero(b.withinRoom - b.exempt);

    b.together = b.earnings + wages.counted;
    b.exceedsFirstCeiling = exceeds(b.together, limits.firstCeiling);
    if (b.exceedsFirstCeiling) {
        b.roomForSecond = limits.betweenCeilings() - b.second.earnings;
        b.afterExemption = b.earnings - b.exemptionLeft;
        b.notForFirst = b.afterExemption - b.forFirst;
        b.forSecond = atLeastZero(std::min(b.roomForSecond, b.notForFirst));
    }
}

void findPayable(Business& b, const Wages& wages)
{
    // What was overpaid is taken off both plans in proportion to wages, whichever got it. That can leave less than 0 of the other's, and
    // so more room than a year has.
    const double forFirst = std::min(b.forFirst, Tax::ContributoryEarnings);
    b.required = 2 * requiredOf({.forSecond = b.forSecond, .forFirst = forFirst}, Tax::BaseRateOfCPP);
    b.overpaidOnWages = atLeastZero(wages.overpaid.total());
    b.payable = b.required.total() - 2 * b.overpaidOnWages;
    b.refund = isPresent(b.payable) ? 0 : atLeastZero(-b.payable / 2);
}

void findDeduction(Business& b)
{
    b.half = 0.5 * b.required;
    b.afterOverpaid = b.half.baseAndFirst() - b.overpaidOnWages;
    b.fromWages = std::min(b.half.baseAndFirst(), b.overpaidOnWages);
    b.baseFromWages = b.fromWages * Tax::BaseShareOfCPP;
    b.firstFromWages = b.fromWages - b.baseFromWages;
    b.baseLeft = b.half.base - b.baseFromWages;
    b.firstLeft = b.half.first - b.firstFromWages;
    b.overpaidLeft = atLeastZero(-b.afterOverpaid);
    b.secondLeft = atLeastZero(b.half.second - b.overpaidLeft);
    b.deduction = b.half.first + b.baseLeft + b.firstLeft + b.half.second + b.secondLeft;
}

}

BusinessContributions businessContributions(double earnings, const Wages& wages, const Limits& limits)
{
    BusinessContributions b;
    b.earnings = earnings;
    coverFirst(b, wages);
    coverSecond(b, wages);
    findEarnings(b, wages, limits);
    findPayable(b, wages);
    findDeduction(b);
    return b;
}

}

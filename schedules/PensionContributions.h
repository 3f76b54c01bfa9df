#pragma once
#include "core/TaxYear.h"
#include "corvane/Amounts.h"

/**
 * Contributions to the Canada and Quebec pension plans (CPP, QPP): what wages and a business require, and what counts of what was
 * paid. Forms call one of these and copy its results to their lines.
 */
namespace Pension {

/** By kind. Employers deduct the base and first additional ones together; both additional kinds are also called enhanced. */
struct Contributions {
    double base = 0, first = 0, second = 0;

    double baseAndFirst() const { return base + first; }
    double total() const { return baseAndFirst() + second; }
};
constexpr Contributions operator+(const Contributions& a, const Contributions& b)
{
    return {a.base + b.base, a.first + b.first, a.second + b.second};
}
constexpr Contributions operator-(const Contributions& a, const Contributions& b)
{
    return {a.base - b.base, a.first - b.first, a.second - b.second};
}
constexpr Contributions operator*(double factor, const Contributions& c) { return {factor * c.base, factor * c.first, factor * c.second}; }

/** Splits what was deducted on wages into its kinds. */
constexpr Contributions deducted(double baseAndFirst, double second, double baseShare)
{
    const double base = baseAndFirst * baseShare;
    return {base, baseAndFirst - base, second};
}

/** The earnings of some months that contributions are due on: above the exemption, up to the two ceilings. */
struct Limits {
    double firstCeiling = 0, secondCeiling = 0, exemption = 0;

    double betweenCeilings() const { return secondCeiling - firstCeiling; }
};
constexpr Limits limits(double months)
{
    const auto share = [months](double ofYear) { return months * ofYear / 12; };
    return {share(Tax::FirstPensionableEarnings), share(Tax::SecondPensionableEarnings), share(Tax::PensionExemption)};
}

/** What contributions are due on. */
struct Earnings {
    double counted = 0;                     // up to the second ceiling
    double forSecond = 0;                   // the part above the first ceiling: for second additional contributions
    double upToFirstCeiling = 0;
    double forFirst = 0;                    // of that, the part above the exemption: for base and first additional ones
};
/** With wages under both plans, their sum decides about the first ceiling. */
Earnings earnings(double all, const Limits& limits, bool exceedsFirstCeiling);
inline Earnings earnings(double all, const Limits& limits) { return earnings(all, limits, exceeds(all, limits.firstCeiling)); }

Contributions requiredOf(const Earnings& earnings, double baseRate);

/** One kind of an employee's contributions: the required ones count or, if less was paid, that and what was overpaid of another. */
struct Settlement {
    double counted = 0;                     // before anything is credited
    double missing = 0, credited = 0, stillMissing = 0;
    double sum = 0;
};

/** What counts of an employee's contributions. */
struct EmployeesClaim {
    Settlement base, first, second;
    struct {
        double all = 0, cpp = 0, qpp = 0;   // second additional contributions overpaid while base ones are missing
        double creditedOfCPP = 0, creditedOfQPP = 0;
        double credited() const { return creditedOfCPP + creditedOfQPP; }
    } secondForBase;
    double secondForFirst = 0;

    double baseAmount() const { return base.sum + secondForBase.credited(); }       // line 30800
    double firstAmount() const { return first.sum + secondForFirst; }
    double enhancedAmount() const { return second.sum + firstAmount(); }            // line 22215
};
/** The share is that of CPP in the wages. */
EmployeesClaim employeesClaim(const Contributions& paid, const Contributions& required, double shareOfCPP = 1);

/** Wages beside a business. Where all are under CPP, its share is 1. */
struct Wages {
    double all = 0;
    double counted = 0;                     // up to the second ceiling, under both plans
    double shareOfCPP = 1;
    double paidToCPP = 0, secondPaidToCPP = 0;          // base and first additional contributions together
    double paidToQPP = 0, secondPaidToQPP = 0;
    Contributions overpaid;                 // less than 0 where too little was paid
};

/** Contributions on a business and other earnings, beside wages. */
struct BusinessContributions {
    double earnings = 0;

    /** Base and first additional contributions on wages under one plan, and the earnings that they cover already. */
    struct Covered {
        double overpaid = 0, kept = 0;      // of what was paid
        double missing = 0, overpaidSecond = 0, credited = 0;
        double sum = 0;                     // kept and credited
        double earnings = 0;
    };
    double overpaid = 0, missing = 0, overpaidSecond = 0;       // under both plans; the last two where one can be credited to the other
    Covered cpp, qpp;
    double covered() const { return cpp.earnings + qpp.earnings; }

    /** The same for second additional contributions. */
    struct {
        double overpaid = 0, overpaidToCPP = 0, overpaidToQPP = 0;
        double keptOfCPP = 0, keptOfQPP = 0, kept = 0;
        double missing = 0, credited = 0, sum = 0;
        double earnings = 0;
    } second;

    // Earnings that base and first additional contributions are due on
    double room = 0;                        // between the exemption and the first ceiling
    double roomLeft = 0, withinRoom = 0;
    bool leavesExemption = false;           // the wages are less than the exemption
    double exemptionLeft = 0, aboveRoom = 0, exempt = 0;
    double forFirst = 0;

    // Earnings that second additional contributions are due on
    double together = 0;                    // with the wages
    bool exceedsFirstCeiling = false;
    double roomForSecond = 0;               // less than 0 where wages have used more
    double afterExemption = 0, notForFirst = 0;
    double forSecond = 0;

    // Payable: by the earner, who is employer as well
    Contributions required;
    double overpaidOnWages = 0;             // counts twice, since the employer has paid as much
    double payable = 0;                     // line 42100
    double refund = 0;                      // line 44800, where line 42100 would be less than 0

    // The earner pays one half as employee: its base contributions are a credit (line 31000), the others a deduction. The half paid as
    // employer is deducted whole, less what was overpaid on wages.
    Contributions half;
    double afterOverpaid = 0;               // the half of base and first additional ones less what was overpaid on wages
    double fromWages = 0, baseFromWages = 0, firstFromWages = 0;        // what was overpaid on wages, up to that half
    double baseLeft = 0, firstLeft = 0, overpaidLeft = 0, secondLeft = 0;
    double deduction = 0;                   // line 22200
};
BusinessContributions businessContributions(double earnings, const Wages& wages, const Limits& limits);

}

// Income of the self-employed on slips, which only a statement takes to the return.
#include "calculation/Advice.h"
#include "calculation/Steps.h"
#include "core/T1.h"
#include "core/TaxYear.h"
#include "corvane/Texts.h"
#include "slips/SlipT4.h"
#include "slips/SlipT4A.h"
#include "slips/SlipT5013.h"
#include "slips/SmallSlips.h"
#include "statements/business/T2125.h"
#include "statements/fishing/T2121.h"

namespace {

constexpr double Rounding = 1;                              // where people leave out the cents

/** This person's part. */
double grossIncomeOf(const TaxData_T2125_New& business) { return business.fld_8299 * business.fld_percentowner / 100; }

/** Fees and commissions on slips, which have no line of their own: a statement takes them in, or else occasional work does. */
struct SlipFees {
    double amount = 0, salesTaxes = 0;          // which may be a part of it
    QStringList boxes;

    void add(double part, const char* itsBoxes)
    {
        if (!isPresent(part))
            return;
        amount += part;
        boxes += itsBoxes;
        boxes.removeDuplicates();
    }
};

SlipFees feesOnSlips(const TaxReturn& own)
{
    SlipFees fees;
    for (const TaxData_Slip_T4A* slip : own.all<TaxData_Slip_T4A>())
        fees.add(slip->box_isIndian ? 0.0 : slip->box_20 + slip->box_48, "boxes 20 and 48");
    for (const TaxData_Slip_T4* slip : own.all<TaxData_Slip_T4>())
        fees.add(slip->businessIncome() - slip->box_88, "boxes 81 to 83");
    const double paidByGovernment = own.total(&TaxData_Slip_T1204::box_82) + own.total(&TaxData_Slip_T1204::box_84);
    fees.add(paidByGovernment, "boxes 82 and 84");
    const int highestTax = std::ranges::max(Tax::HarmonizedSalesTaxes);
    fees.salesTaxes = paidByGovernment * highestTax / (100 + highestTax);
    return fees;
}

double catchOnSlips(const TaxReturn& own)
{
    double income = 0;
    for (const TaxData_Slip_T4* slip : own.all<TaxData_Slip_T4>())
        income += atLeastZero(slip->fishingIncome() - slip->box_88);
    return income;
}

constexpr char NothingCounts[] = "Please enter the %1 of %2 on Form %3: nothing counts them yet.";

void adviseOnCatch(const TaxReturn& own, const TaxData_T1New& t1, Advice& advice)
{
    const double missing = catchOnSlips(own) - t1.fld_170;
    const bool isInPartnership = !isZero(own.total(&TaxData_Slip_T5013::box_103));         // whose slip tells only what expenses leave
    if (missing < Rounding || isInPartnership)
        return;
    if (const auto* statement = own.first<TaxData_T2121New>())
        advice.correct(*statement, statement->incomes.begin()->amount, NothingCounts, dollars(missing), "boxes 78 to 80", nameOf(T2121));
    else
        advice.correct(t1, t1.fld_143, NothingCounts, dollars(missing), "boxes 78 to 80", nameOf(T2121)).missing = T2121;
}

void adviseOnFees(const TaxReturn& own, const TaxData_T1New& t1, Advice& advice)
{
    using Business = TaxData_T2125_New;
    const SlipFees fees = feesOnSlips(own);
    const double fishing = atLeastZero(t1.fld_170 - catchOnSlips(own));
    const double missing = fees.amount - (t1.fld_162 + t1.fld_164 + t1.fld_166 + t1.fld_168 + fishing + t1.fld_ws_10400.fld_ws_104_other);
    const std::vector<Business*>& statements = own.all<Business>();
    const bool hasOtherYear = std::ranges::any_of(statements, [](const Business* each) { return each->reconciliation.fld_bT1139.value; });
    if (missing < Rounding + fees.salesTaxes || hasOtherYear)
        return;
    const QString boxes = fees.boxes.join(" and ");
    if (statements.empty()) {
        advice.correct(t1, t1.fld_135, NothingCounts, dollars(missing), boxes, nameOf(T2125));
    } else {
        const Business& first = *statements[0];
        const CField* place = &first.fld_IsBusiOrProf;                              // the answer that opens one of these
        if (first.fld_IsBusiOrProf == Business::Professional)
            place = &first.fld_ws_prof_fee.fld_ws_a;
        else if (first.fld_IsBusiOrProf == Business::Business)
            place = &first.fld_ws_busi_sales.fld_ws_a;
        advice.correct(first, *place, NothingCounts, dollars(missing), boxes, nameOf(T2125));
    }
}

/** Whoever earned more than an agency paid tells by a statement of its own which income owes no more contributions. */
void adviseOnAgencyIncome(const TaxReturn& own, Advice& advice)
{
    using Business = TaxData_T2125_New;
    const std::vector<Business*>& businesses = own.all<Business>();
    const auto isTicked = [](const Business* each) { return each->fld_bPlacementAgencyIncome.value; };
    const auto isAnswered = [](const Business* each) { return each->fld_bPlacementAgencyIncome.isEntered(); };
    const auto first = std::ranges::find_if(businesses, isTicked);
    const double onSlips = own.total(&TaxData_Slip_T4::agencyIncome);
    double ticked = 0;
    for (const Business* each : businesses)
        ticked += isTicked(each) ? grossIncomeOf(*each) : 0;
    if (businesses.empty() || isZero(onSlips + ticked))
        return;
    const Business& place = first == businesses.end() ? *businesses[0] : **first;
    if (isZero(onSlips))
        advice.confirm(place, place.fld_bPlacementAgencyIncome,
                       "Please add the T4 slip that reports this income, with code 11 and the contributions in box 16, or take the tick"
                       " out: without such a slip, you owe contributions to the pension plan.");
    else if (ticked >= onSlips + Rounding || (first == businesses.end() && std::ranges::none_of(businesses, isAnswered)))
        advice.confirm(place, place.fld_bPlacementAgencyIncome,
                       "Contributions to the pension plan were deducted from the %1 in box 81 of your T4 slip. Please enter that income on"
                       " a Form T2125 of its own, and tick there that a T4 slip reports it.", dollars(onSlips));
}

}

/** A business alone, with no more than a placement agency paid, got it there, and owes no contributions on it. */
void agencyIncome(TaxReturn& own, const TaxReturn*)
{
    const double onSlips = own.total(&TaxData_Slip_T4::agencyIncome);
    const std::vector<TaxData_T2125_New*>& businesses = own.all<TaxData_T2125_New>();
    if (isPresent(onSlips) && businesses.size() == 1 && grossIncomeOf(*businesses[0]) < onSlips + Rounding)
        businesses[0]->fld_bPlacementAgencyIncome.propose(true);
}

void adviseOnSelfEmployedSlips(const TaxReturn& own, const TaxReturn*, Advice& advice)
{
    const auto& t1 = own.t1();
    adviseOnFees(own, t1, advice);
    adviseOnCatch(own, t1, advice);
    adviseOnAgencyIncome(own, advice);
}

// Lines 21900 and 23100: moves, and residences of the clergy.
#include "calculation/Residences.h"
#include "calculation/Advice.h"
#include "calculation/Steps.h"
#include "capitalgains/T2091.h"
#include "core/T1.h"
#include "corvane/Texts.h"
#include "forms/work/T1223.h"
#include "forms/work/T1M.h"
#include "interview/LastYearAmounts.h"
#include "slips/SlipT4.h"

static double deductibleMoves(const TaxReturn& own) { return own.total(&TaxData_T1MNew::fld_allowable_move_exp); }

/** What the agency takes without receipts. Of a couple that lists the same people and days, who earned more there has the meals. */
static void proposeMeals(TaxData_T1MNew& move, CFloatField TaxData_T1MNew::*days, CFloatField TaxData_T1MNew::*meals, double most,
                         const TaxReturn* spouse)
{
    const bool isUnknown = move.fld_num_member.isZero();            // who moved, unless the spouse tells
    const auto hasSameMeals = [&](const TaxData_T1MNew* theirs) {
        const bool isSame = theirs->fld_num_member > 1 && (isUnknown || move.fld_num_member.value == theirs->fld_num_member)
                            && (move.*days).value == theirs->*days;
        const bool isLeftToThem = !(theirs->*meals).isEntered()
                                  && (isUnknown || theirs->fld_eligible_income > move.fld_eligible_income);
        return isSame && ((theirs->*meals).isPresent() || isLeftToThem);
    };
    if (!spouse || std::ranges::none_of(spouse->all<TaxData_T1MNew>(), hasSameMeals))
        (move.*meals).propose(Tax::MealOfTransportEmployee * Tax::MealsOfDay * std::max<double>(move.fld_num_member, 1)
                              * std::clamp<double>(move.*days, 0, most));
}

void residences(TaxReturn& own, const TaxReturn* spouse)
{
    auto& t1 = own.t1();
    for (TaxData_T1MNew* form : own.all<TaxData_T1MNew>()) {
        proposeMeals(*form, &TaxData_T1MNew::fld_num_days, &TaxData_T1MNew::fld_exp_meals, daysInTaxYear(), spouse);
        proposeMeals(*form, &TaxData_T1MNew::fld_num_days_temp_living, &TaxData_T1MNew::fld_exp_temp_meals, Tax::TemporaryLiving, spouse);
        form->Calculate01();
    }
    if (t1.fld_219A.isZero())
        own.supplyFrom(t1.fld_219, &TaxData_T1MNew::fld_allowable_move_exp);
    else                                    // people type the sum
        t1.fld_219.propose(deductibleMoves(own));
    for (CTaxData_T1223* form : own.all<CTaxData_T1223>()) {
        form->dEmployerHousingBenefit = own.total(&TaxData_Slip_T4::box_30);
        form->Calculate01();
        own.supply(t1.fld_231, form->dClergyResidenceDeduction, form);
    }
}

double unusedMovingExpenses(const TaxReturn& own)
{
    const double all = own.t1().fld_219A + deductibleMoves(own) + own.total(&TaxData_T1MNew::fld_unused_amt);
    return atLeastZero(all - own.t1().fld_219);
}

QDate departureForGood(const TaxReturn& own)
{
    const auto& t1 = own.t1();
    return t1.fld_DODepart.IsBefore(t1.fld_DOEntry) ? QDate() : t1.fld_DODepart;
}

/** The new return would count as that of a whole year here. */
static void adviseOnReturn(const TaxReturn& own, const TaxData_T1New& t1, Advice& advice)
{
    const CDateField& departure = own.the<TaxData_LastYearAmounts>().fld_Departure;
    if (departure.IsValid() && !t1.fld_DOEntry.IsValid())
        advice.confirm(t1, t1.fld_DOEntry, "You left Canada on %1. If you came back this year, please enter the date of arrival; otherwise"
                                           " confirm that you were back before it began.", withSlashes(departure));
}

/** What earlier years left counts up to what was earned after that move, which only people know. */
static void adviseOnMoves(const TaxReturn& own, const TaxData_T1New& t1, Advice& advice)
{
    if (!t1.fld_219A.isPresent())
        return;
    const double all = t1.fld_219A + deductibleMoves(own);
    if (exceeds(t1.fld_219, all))
        advice.confirm(t1, t1.fld_219, "You deduct more for moves than the %1 that you have: please correct line 21900.", dollars(all));
    else if (exceeds(all, t1.fld_219))
        advice.confirm(t1, t1.fld_219, "Line 21900 deducts %1 of the %2 that you have for moves, %3 of it from earlier years. That counts"
                                       " up to what you earned where you had moved: please enter all that you deduct, or confirm the amount.",
                       dollars(t1.fld_219), dollars(all), dollars(t1.fld_219A));
}

/** Meals without receipts count for each of them, if the move does. */
static void askWhoMoved(const TaxReturn& own, const TaxData_T1MNew& move, Advice& advice)
{
    const auto isProposed = [](const CFloatField& meals) { return meals.isPresent() && !meals.isEntered(); };
    const bool hasMeals = isProposed(move.fld_exp_meals) || isProposed(move.fld_exp_temp_meals);
    const bool hasFamily = own.t1().HasSpouse() || std::ranges::any_of(own.info.dependants.dependants, &_OneDependantInfoStru::isPresent);
    if (hasFamily && move.isDeductible() && hasMeals && move.fld_num_member.isBlank())
        advice.confirm(move, move.fld_num_member, "Please enter how many of your household moved: meals count for each of them.");
}

/** Only full-time students and those who are residents all along deduct a move from abroad, or out of Canada. */
static void checkCountries(const TaxReturn& own, const TaxData_T1MNew& move, Advice& advice)
{
    const auto& t1 = own.t1();
    if (move.fld_move_reason == TaxData_T1MNew::ToStudy || !move.isDeductible())
        return;
    const bool isFromAbroad = move.oldTown.isAbroad();
    if (isFromAbroad ? t1.IsImmigrant() : move.newTown.isAbroad() && t1.IsEmmigrant())
        advice.correct(move, move.fld_move_reason, "A move from or to another country can be deducted only if it was to study full time."
                                                   " Please correct the main reason for the move, or remove this form.");
    else if (isFromAbroad || move.newTown.isAbroad())
        advice.confirm(move, isFromAbroad ? move.oldTown.fld_country : move.newTown.fld_country,
                       "A move from or to another country counts only if you stayed a resident of Canada all along, or moved to study full"
                       " time. Please confirm that this is so, or remove this form.");
    else if (t1.IsImmigrant() && move.oldTown.fld_country.isBlank())
        advice.confirm(move, move.oldTown.fld_country, "Please enter the country of your old home: a move to Canada can be deducted only"
                                                       " if it was to study full time.");
    else if (t1.IsEmmigrant() && move.newTown.fld_country.isBlank())
        advice.confirm(move, move.newTown.fld_country, "Please enter the country of your new home: a move out of Canada can be deducted"
                                                       " only if it was to study full time.");
}

/** Line 28 counts from the day on which people began at the new place, and early in the year there was hardly any income before. */
static void checkIncomeThere(const TaxReturn& own, const TaxData_T1MNew& move, Advice& advice)
{
    const auto& t1 = own.t1();
    const CFloatField& there = move.fld_eligible_income;
    const bool isToStudy = move.fld_move_reason == TaxData_T1MNew::ToStudy;
    const double wages = t1.fld_101 + t1.fld_104, work = wages + t1.getSelfEmploymentIncomeWithoutLoss();
    const double counting = isToStudy ? t1.fld_13010 + t1.fld_104 : work;
    const QDate start = move.fld_date_newjob.IsValid() ? move.fld_date_newjob : move.fld_date_move;
    const auto isAllOf = [&there](double income) { return std::abs(there - income) < Rounding; };
    if (!move.isDeductible())
        return;
    if (exceeds(there, counting + Rounding))
        advice.confirm(move, there, "Line 28 has more than the %1 of %2 in your return, and nothing else counts there. Please correct it,"
                                    " or add the slip that is missing.", dollars(counting),
                       isToStudy ? "taxable scholarships and grants" : "wages and business income");
    else if (!isToStudy && start.year() == TaxYear && start.month() > 2 && isPresent(wages) && (isAllOf(wages) || isAllOf(work)))
        advice.confirm(move, there, "Line 28 has all that you earned this year, though you began there on %1. Please enter only what you"
                                    " earned since, or confirm that you earned nothing before.", withSlashes(start));
}

void adviseOnResidences(const TaxReturn& own, const TaxReturn*, Advice& advice)
{
    adviseOnReturn(own, own.t1(), advice);
    adviseOnMoves(own, own.t1(), advice);
    for (const TaxData_T1MNew* move : own.all<TaxData_T1MNew>()) {
        askWhoMoved(own, *move, advice);
        checkCountries(own, *move, advice);
        checkIncomeThere(own, *move, advice);
        if (move->fld_selling_price.isPresent() && !own.first<TaxData_T2091>())
            advice.confirm(*move, move->fld_selling_price, "The sale of a home has to be reported, even without any tax on it: please add"
                                                           " Form T2091.").missing = T2091;
    }
}

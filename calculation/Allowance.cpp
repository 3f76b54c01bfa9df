// Capital cost allowance, where it depends on more than one form.
#include "calculation/Advice.h"
#include "core/T1.h"
#include "corvane/Texts.h"
#include "forms/special/T1A.h"
#include "forms/work/T777.h"
#include "statements/BusinessStatement.h"
#include "statements/agristability/T1163.h"

namespace {

/** An instrument that serves a job and a business has a part of its cost on each form. */
void askForInstrument(const TaxReturn& own, Advice& advice)
{
    const auto* const job = own.first<TaxData_T777New>();
    if (!job)
        return;
    const DepreciatedClass& instruments = job->classes[1];
    const auto isPart = [](const CFloatField& ofJob, const CFloatField& cost) { return ofJob.isPresent() && !exceeds(ofJob, cost); };
    const auto isThere = [&](const ClassRow& row) {
        const bool isOfClass = QString::number(row.fld_a_1) == instruments.fld_partA_1;
        return isOfClass && (isPart(instruments.fld_partA_2, row.fld_a_UCC1) || isPart(instruments.fld_partA_3, row.fld_a_Add));
    };
    for (const BusinessStatement* statement : own.all<BusinessStatement>()) {
        const CapitalCost& property = statement->capitalCost;
        if (property.fld_cca_usehome.isBlank() && std::ranges::any_of(property.classes, isThere))
            advice.confirm(*statement, property.fld_cca_usehome,
                           "Form T777 has class 8 as well. If it is the same instrument, please enter only your job's part there, and here"
                           " what your job uses of this allowance. Otherwise enter 0.");
    }
}

/** What Form T1A has of this year's losses for other years. */
double lossForOtherYears(const TaxReturn& own) { return own.total(&TaxData_T1ANew::fld_d); }

/** Whether a loss lowers the tax on other income, be it the spouse's, or goes to earlier years already. */
bool isOfUse(double loss, const TaxReturn& own)
{
    const auto& t1 = own.t1();
    const double lowered = loss - lossForOtherYears(own);
    const bool lowersTax = exceeds(Tax::CreditRate * lowered, creditsBeyondTax(t1)) || mayOweProvincialTax(own, lowered);
    const bool isApplied = isPresent(own.total(&TaxData_T1ANew::fld_g) + own.total(&TaxData_T1ANew::fld_j));
    return isApplied || (isPresent(lowered) && (lowersTax || t1.HasSpouse() || mayGetSupplement(t1)));
}

/**
 * A loss that less allowance would end, or lower, without more tax; otherwise 0. What others own as well isn't for one alone to decide, and
 * what has ended has no later years.
 */
double lossForNothing(const Statement& statement, const CapitalCost& property, const TaxReturn& own)
{
    const double loss = atLeastZero(-statement.incomeSoFar().net);
    const bool canWait = !own.t1().IsDeceased() && !statement.hasEnded() && !statement.IsShared();
    return canWait && exceeds(property.fld_a_cca, lossForOtherYears(own)) && !isOfUse(loss, own) ? loss : 0;
}

/**
 * Names the most that leaves no loss, of the class with the largest claim: if that is 0, the next class follows. Without the loss there
 * may be income, of which child care is deducted and which uses up credits.
 */
void askForSmallerClaim(const Statement& statement, const CapitalCost& property, double loss, const TaxReturn& own, Advice& advice)
{
    const ClassRow& row = *std::ranges::max_element(property.classes, {}, &ClassRow::canWait);
    if (!isPresent(row.canWait()))
        return;
    const double most = row.fld_a_Claim - std::min(row.canWait(), loss) / row.businessPart;
    const char* const otherwise = !isPresent(lossForOtherYears(own)) ? ""
        : filled(" Or confirm, if you paid tax for %1, %2 or %3: this year's loss can get some of it back.", TaxYear - 3, TaxYear - 2,
                 TaxYear - 1);
    advice.confirm(statement, row.placeOfClaim(),
                   "With the income entered so far, not all of the capital cost allowance lowers tax. If nothing is missing, please choose"
                   " your own claim for class %1 in column 18, and enter $%2: the rest stays for later years.%3",
                   row.fld_a_1.value, withThousands(int(rounded(most, 2))), otherwise).settlesLoss = true;
}

/**
 * People who claimed less may have had less income then. They are asked once all of the rest lowers tax, since whoever clears the amount
 * claims all of it. For a couple, that may be the spouse's tax, who claims more for somebody with less income. Nobody is asked to claim
 * less of rented property or for a job: those who do may not want it to be income again when they sell.
 */
void askForWholeClaim(const Statement& statement, const CapitalCost& property, const TaxReturn& own, const TaxReturn* spouse,
                      Advice& advice)
{
    double unclaimed = 0;
    for (const ClassRow& row : property.classes)
        unclaimed += statement.activity.share / 100 * row.unclaimed;
    const double saving = Tax::CreditRate * unclaimed, tax = own.t1().fld_417 + (spouse ? spouse->t1().fld_417.value : 0);
    const bool makesLoss = exceeds(unclaimed, own.t1().fld_236);
    if (exceeds(saving, WorthTyping) && !exceeds(saving, tax) && !makesLoss && !statement.isCopy)
        advice.confirm(statement, std::ranges::max_element(property.classes, {}, &ClassRow::unclaimed)->fld_a_Claim,
                       "With the income entered so far, all of the capital cost allowance would lower tax: please clear what you entered in"
                       " column 18 of Area A, or confirm to claim the rest in later years.");
}

}

void adviseOnAllowance(const TaxReturn& own, const TaxReturn* spouse, Advice& advice)
{
    askForInstrument(own, advice);
    const auto adviseOn = [&](const Statement& statement, const CapitalCost& property) {
        const double loss = lossForNothing(statement, property, own);
        if (isPresent(loss))
            askForSmallerClaim(statement, property, loss, own, advice);
        else
            askForWholeClaim(statement, property, own, spouse, advice);
    };
    for (const BusinessStatement* statement : own.all<BusinessStatement>())
        adviseOn(*statement, statement->capitalCost);
    for (const TaxData_T1163New* farm : own.all<TaxData_T1163New>())
        adviseOn(*farm, farm->capitalCost);
}

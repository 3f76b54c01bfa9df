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

/** A loss that only lowers other income which bears no tax anyway, or 0 if it is of use, be it to a spouse. */
double lossForNothing(const Statement& statement, const TaxReturn& own)
{
    const auto& t1 = own.t1();
    const double loss = atLeastZero(-statement.incomeSoFar().net);
    const bool lowersTax = exceeds(Tax::CreditRate * loss, creditsBeyondTax(t1)) || mayOweProvincialTax(own, loss);
    return lowersTax || t1.HasSpouse() || mayGetSupplement(t1) ? 0 : loss;
}

/** Without the allowance there would be income, of which child care is deducted and which uses up credits. */
void askForSmallerClaim(const Statement& statement, const CapitalCost& property, double loss, Advice& advice)
{
    const ClassRow* largest = nullptr;
    for (const ClassRow& row : property.classes) {
        if (row.fld_ws_claim_overwrite)
            return;                                         // people have decided
        const bool canWait = row.fld_a_Claim.isPresent() && !row.isSoldVehicle();
        largest = canWait && (!largest || row.fld_a_Claim > largest->fld_a_Claim) ? &row : largest;
    }
    if (largest && exceeds(0, statement.incomeSoFar().net) && exceeds(property.fld_a_cca, loss))
        advice.confirm(statement, largest->placeOfClaim(),
                       "With the income entered so far, capital cost allowance makes this a loss. If nothing is missing, you can claim less"
                       " here and keep the rest for later years, unlike child care and most credits.");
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
    const auto* const request = own.first<TaxData_T1ANew>();
    const double lossOfYear = request ? request->fld_d.value : 0;
    const auto adviseOn = [&](const Statement& statement, const CapitalCost& property) {
        const double loss = isPresent(lossOfYear) ? lossOfYear : lossForNothing(statement, own);
        if (isPresent(loss) && !own.t1().IsDeceased())              // whose allowance has no later years
            askForSmallerClaim(statement, property, loss, advice);
        else
            askForWholeClaim(statement, property, own, spouse, advice);
    };
    for (const BusinessStatement* statement : own.all<BusinessStatement>())
        adviseOn(*statement, statement->capitalCost);
    for (const TaxData_T1163New* farm : own.all<TaxData_T1163New>())
        adviseOn(*farm, farm->capitalCost);
}

// What can be claimed of rented property: capital cost allowance must neither make nor enlarge a loss of all that a person rents out.
#include "calculation/Steps.h"
#include "core/T1.h"
#include "statements/partnerships/T5013.h"
#include "statements/rental/T776.h"

namespace {

/** What is claimed in an Area A, and which part of it each of a couple deducts: the rest may be others'. */
struct Claim {
    TaxData_T776New* statement;
    double amount, own, spouses;
};
using Claims = std::vector<Claim>;
using Part = double Claim::*;

double deductionOf(Part whose, const Claims& claims)
{
    double sum = 0;
    for (const Claim& each : claims)
        sum += each.amount * each.*whose;
    return sum;
}

/** With a person's share of partnerships, which have limited their own. What slips tell of these is on the line already. */
double incomeBeforeAllowance(const TaxReturn& own)
{
    const CFloatField& line = own.t1().fld_126;
    double income = own.supplies(line) ? line : 0.0;
    for (const CTaxData_T5013* form : own.all<CTaxData_T5013>())
        income += form->m_dRentalNet;
    for (const TaxData_T776New* statement : own.all<TaxData_T776New>())
        income += statement->fld_9946 + (statement->isPartnership() ? 0.0 : statement->fld_9936);
    return income;
}

/** What has to be given back to end somebody's loss, first where `most` is the greatest part. */
Claims toGiveBack(Claims claims, Part whose, double loss, Part most)
{
    std::ranges::stable_sort(claims, std::greater(), [most](const Claim& each) { return div(each.*most, each.own + each.spouses, 0); });
    for (Claim& each : claims) {
        each.amount = std::min(each.amount, div(loss, each.*whose, 0));
        loss -= each.amount * each.*whose;
    }
    return claims;
}

void giveBack(const Claims& claims, double part)
{
    for (const Claim& each : claims)
        each.statement->giveBackAllowance(each.amount * part);
}

}

/**
 * What a couple owns together has one Area A, so that both give back the same of it. Depending on the property, what ends a person's loss
 * takes the least or the most from the spouse: if the spouse has a loss as well, what ends both lies between.
 */
void limitAllowance(TaxReturn& own, const TaxReturn* spouse)
{
    constexpr Part Own = &Claim::own, Spouses = &Claim::spouses;
    Claims claims;                                          // the last first
    for (TaxData_T776New* statement : own.all<TaxData_T776New>()) {
        if (statement->isPartnership())
            continue;
        const bool isShared = spouse && !statement->fld_dontapplycownerpcnt;
        const auto* copy = isShared ? static_cast<const TaxData_T776New*>(spouse->copyOf(*own.entryOf(*statement))) : nullptr;
        if (copy)
            statement->giveBackAllowance(statement->capitalCost.fld_a_cca - copy->capitalCost.fld_a_cca);
        claims.insert(claims.begin(), {statement, statement->deductibleAllowance(), statement->ownPartOfAreaA(),
                                       copy ? copy->ownPartOfAreaA() : 0});
    }
    const double loss = atLeastZero(deductionOf(Own, claims) - incomeBeforeAllowance(own));
    const double spousesLoss = spouse ? atLeastZero(deductionOf(Spouses, claims) - incomeBeforeAllowance(*spouse)) : 0;
    const Claims least = toGiveBack(claims, Own, loss, Own), most = toGiveBack(claims, Own, loss, Spouses);
    const double fromSpouse = deductionOf(Spouses, least);
    const double part = std::clamp(div(spousesLoss - fromSpouse, deductionOf(Spouses, most) - fromSpouse, 0), 0.0, 1.0);
    giveBack(least, 1 - part);
    giveBack(most, part);
}

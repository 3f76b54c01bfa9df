// What can be claimed of rented property: capital cost allowance must neither make nor enlarge a loss of all that a person rents out.
#include "core/T1.h"
#include "host/calculation/Steps.h"
#include "statements/partnerships/T5013.h"
#include "statements/rental/T776.h"

namespace {

struct Rental {
    TaxData_T776New* own;
    const TaxData_T776New* spouses;             // the copy, which has the same Area A; null without one, or with an Area A of its own
};

std::vector<Rental> rentalsOf(const TaxReturn& own, const TaxReturn* spouse)
{
    std::vector<Rental> rentals;
    for (const TaxReturn::Entry& entry : own.forms()) {
        if (auto* statement = dynamic_cast<TaxData_T776New*>(entry.form.get())) {
            const bool isShared = spouse && !statement->fld_dontapplycownerpcnt;
            rentals.push_back({statement, isShared ? static_cast<const TaxData_T776New*>(spouse->copyOf(entry)) : nullptr});
        }
    }
    return rentals;
}

/** What a person loses, with their share of partnerships. What slips tell of these is on the line already. */
double lossOf(const TaxReturn& own)
{
    const CFloatField& line = own.the<TaxData_T1New>().fld_126;
    double net = own.supplies(line) ? line : 0.0;
    for (const CTaxData_T5013* form : own.all<CTaxData_T5013>())
        net += form->m_dRentalNet;
    for (const TaxData_T776New* statement : own.all<TaxData_T776New>())
        net += statement->fld_9946;
    return atLeastZero(-net);
}

/** What is left of it without the allowance that a person can give back alone. A partnership has limited its own already. */
double lossLeftToCouple(const TaxReturn& own, const TaxReturn& spouse)
{
    double loss = lossOf(own);
    for (const auto& [statement, copy] : rentalsOf(own, &spouse))
        loss -= copy || statement->isPartnership() ? 0.0 : statement->fld_9936;
    return atLeastZero(loss);
}

/** What a couple claims for a property of both, and each one's part of it. */
struct CouplesClaim {
    TaxData_T776New* statement;
    double claim, own, spouses;
    double givenBack = 0;
};
using CouplesClaims = std::vector<CouplesClaim>;
using Part = double CouplesClaim::*;

/** Ends the loss of one of them: by the property of which `most` is the greatest part and, of several, by the last. */
CouplesClaims endLoss(CouplesClaims all, Part whose, double loss, Part most)
{
    std::vector<CouplesClaim*> order;
    for (auto each = all.rbegin(); each != all.rend(); ++each)
        order.push_back(&*each);
    std::ranges::stable_sort(order, std::greater(), [most](const CouplesClaim* each) {
        return div(each->*most, each->own + each->spouses, 0);              // others may own the rest
    });
    for (CouplesClaim* each : order) {
        each->givenBack = std::min(each->claim, div(loss, each->*whose, 0));
        loss -= each->givenBack * each->*whose;
    }
    return all;
}

/**
 * Gives back no more than both need. What ends the loss of one may take the least or the most from the other, depending on the property:
 * what ends both losses often lies between.
 */
CouplesClaims endBothLosses(const CouplesClaims& all, double ownLoss, double spousesLoss)
{
    constexpr Part Own = &CouplesClaim::own, Spouses = &CouplesClaim::spouses;
    const auto fromSpouse = [](const CouplesClaims& claims) {
        double sum = 0;
        for (const CouplesClaim& each : claims)
            sum += each.givenBack * each.spouses;
        return sum;
    };
    CouplesClaims least = endLoss(all, Own, ownLoss, Own);
    const CouplesClaims most = endLoss(all, Own, ownLoss, Spouses);
    if (fromSpouse(least) >= spousesLoss)
        return least;
    if (fromSpouse(most) <= spousesLoss)
        return endLoss(all, Spouses, spousesLoss, Spouses);
    const double part = (spousesLoss - fromSpouse(least)) / (fromSpouse(most) - fromSpouse(least));
    for (size_t i = 0; i < all.size(); ++i)
        least[i].givenBack += part * (most[i].givenBack - least[i].givenBack);
    return least;
}

}

/** Both copies keep the same balances: the second return takes over what the first one has settled for both. */
void limitCouplesAllowance(TaxReturn& own, const TaxReturn* spouse)
{
    CouplesClaims claims;
    for (const auto& [statement, copy] : rentalsOf(own, spouse)) {
        if (!copy || statement->isPartnership())
            continue;
        statement->giveBackAllowance(statement->capitalCost.fld_a_cca - copy->capitalCost.fld_a_cca);
        claims.push_back({statement, statement->deductibleAllowance(), statement->ownPartOfAreaA(), copy->ownPartOfAreaA()});
    }
    if (claims.empty())
        return;
    for (const CouplesClaim& each : endBothLosses(claims, lossLeftToCouple(own, *spouse), lossLeftToCouple(*spouse, own)))
        each.statement->giveBackAllowance(each.givenBack);
}

void limitOwnAllowance(TaxReturn& own, const TaxReturn* spouse)
{
    double loss = lossOf(own);
    const std::vector<Rental> rentals = rentalsOf(own, spouse);
    for (auto each = rentals.rbegin(); each != rentals.rend(); ++each) {
        TaxData_T776New& statement = *each->own;
        if (each->spouses || statement.isPartnership())
            continue;
        const double part = std::min<double>(statement.fld_9936, loss);
        statement.giveBackAllowance(div(part, statement.ownPartOfAreaA(), 0));
        loss -= part;
    }
}

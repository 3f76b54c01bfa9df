// What can be claimed of rented property.
#include "core/T1.h"
#include "host/calculation/Steps.h"
#include "statements/partnerships/T5013.h"
#include "statements/rental/T776.h"

/** The spouse's copy, which has the same Area A; null without one, or where each spouse has an Area A of their own. */
static const TaxData_T776New* sharedCopy(TaxReturn& own, const TaxReturn* spouse, const TaxData_T776New& statement)
{
    const bool isShared = spouse && !statement.fld_dontapplycownerpcnt;
    return isShared ? static_cast<const TaxData_T776New*>(spouse->copyOf(*own.entryOf(statement))) : nullptr;
}

/** Both copies keep the same balances, whichever spouse has to claim less. */
static void alignAllowance(TaxReturn& own, const TaxReturn* spouse)
{
    for (TaxData_T776New* statement : own.all<TaxData_T776New>()) {
        if (const TaxData_T776New* copy = sharedCopy(own, spouse, *statement))
            statement->giveBackAllowance(statement->capitalCost.fld_a_cca - copy->capitalCost.fld_a_cca);
    }
}

/**
 * Capital cost allowance must neither make nor enlarge a loss of all that a person rents out, with their share of what partnerships earn
 * or lose. What slips tell of these is on the line already. What the spouse has given back of the couple's raises this income as well.
 */
static void limitAllowance(TaxReturn& own, const TaxReturn* spouse, bool ofCouple)
{
    alignAllowance(own, spouse);
    const CFloatField& line = own.the<TaxData_T1New>().fld_126;
    double net = own.supplies(line) ? line : 0.0;
    for (const CTaxData_T5013* form : own.all<CTaxData_T5013>())
        net += form->m_dRentalNet;
    std::vector<TaxData_T776New*> limited;
    for (TaxData_T776New* statement : own.all<TaxData_T776New>()) {
        net += statement->fld_9946;
        if (statement->isPartnership())                     // which has limited it already
            continue;
        if (bool(sharedCopy(own, spouse, *statement)) == ofCouple)
            limited.push_back(statement);
        else if (ofCouple)
            net += statement->fld_9936;                     // which can be given back without the spouse
    }
    for (auto each = limited.rbegin(); each != limited.rend(); ++each) {
        const double part = std::min<double>((*each)->fld_9936, atLeastZero(-net));
        (*each)->giveBackAllowance(div(part, (*each)->ownPartOfAreaA(), 0));
        net += part;
    }
}

void limitCouplesAllowance(TaxReturn& own, const TaxReturn* spouse) { limitAllowance(own, spouse, true); }
void limitOwnAllowance(TaxReturn& own, const TaxReturn* spouse) { limitAllowance(own, spouse, false); }

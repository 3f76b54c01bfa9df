// Slips, and the tax on them, that people entered twice.
#include "calculation/Advice.h"
#include "calculation/EmptyForms.h"
#include "calculation/SlipTable.h"
#include "core/T1.h"
#include "corvane/Texts.h"
#include "slips/Slip.h"
#include "slips/SlipT5013.h"
#include <QRegularExpression>

namespace {

/** Its letters and digits. */
QString nameIn(const CStringField* payer)
{
    static const QRegularExpression others("[\\W_]", QRegularExpression::UseUnicodePropertiesOption);
    return payer ? payer->value.toCaseFolded().remove(others) : QString();
}

/** The first amount that people typed; null for a slip that is still empty. */
const CFloatField* firstAmount(Slip& slip)
{
    const std::vector<const CFloatField*> amounts = amountsOfYear(slip);
    const auto first = std::ranges::find_if_not(amounts, &CFloatField::isZero);
    return first == amounts.end() ? nullptr : *first;
}

bool haveSameAmounts(const Slip& slip, const Slip& other)
{
    return std::ranges::equal(slip.fields(), other.fields(), [](const CField* here, const CField* there) {
        return !dynamic_cast<const CFloatField*>(here) || here->equals(*there) || here->hasEntryOf(*there);
    });
}

/** Both may claim their part of one slip. */
bool isForSeveral(const Slip& slip)
{
    const auto* partnership = dynamic_cast<const TaxData_Slip_T5013*>(&slip);
    return slip.IsShared() || (partnership && exceeds(100, partnership->box_percent));
}

/** Without a payer's name, anything else may tell them apart. */
bool areSame(const Slip& slip, const Slip& other)
{
    if (slip.kind != other.kind || isForSeveral(slip) || isForSeveral(other))
        return false;
    const QString payer = nameIn(slip.payer());
    return payer == nameIn(other.payer()) && (payer.isEmpty() ? slip.hasSameValues(other) : haveSameAmounts(slip, other));
}

/** Pensions and assistance of the state, and savings up to a limit, of which many couples have the same. */
bool isAlikeForCouple(const Slip& slip)
{
    using enum ENUMTYPE_SLIP;
    constexpr ENUMTYPE_SLIP alike[] = {T4AOAS, T4AP, T5007, T4FHSA, T4RSP, T5006};
    return std::ranges::any_of(alike, [&slip](ENUMTYPE_SLIP kind) { return slip.kind == kind; });
}

void adviseOnSlip(Slip& slip, const std::vector<Slip*>& before, const std::vector<Slip*>& spouses, Advice& advice)
{
    const CFloatField* const amount = firstAmount(slip);
    const auto isSame = [&slip](const Slip* other) { return areSame(slip, *other); };
    if (!amount)
        return;
    if (std::ranges::any_of(before, isSame))
        advice.confirm(slip, *amount, "Another slip has the same payer and amounts, such as %1. If it was only sent twice, please delete"
                                      " one of them. Otherwise confirm that both count.", dollars(*amount));
    else if (!isAlikeForCouple(slip) && std::ranges::any_of(spouses, isSame))
        advice.confirm(slip, *amount, "Your spouse's return has a slip with the same payer and amounts, such as %1. Please delete one of"
                                      " them, or confirm that each of you got one or typed half of it.", dollars(*amount));
}

/** Slips fill the first lines of that worksheet by themselves. */
void adviseOnTaxDeducted(const TaxReturn& own, Advice& advice)
{
    const auto& t1 = own.t1();
    const DataWST1F43700& deducted = t1.fld_ws_43700;
    const CFloatField* const sums[] = {&deducted.fld_ws437_otherthan_quebec, &deducted.fld_ws_5349};
    const CFloatField& typed = deducted.fld_ws437_other;
    std::vector<double> counted = {*sums[0], *sums[1]};
    for (const SlipRow& row : slipTable(own, nullptr)) {
        if (row.counts && std::ranges::find(sums, row.line.field) != std::end(sums))
            counted.push_back(row.box);
    }
    if (typed.isPresent() && std::ranges::any_of(counted, [&typed](double tax) { return std::abs(typed - tax) < Rounding; }))
        advice.confirm(t1, typed, "Line 43700 has income tax of %1 twice. Please clear the second amount, or confirm that it is other tax.",
                       dollars(typed));
}

}

void adviseOnSameSlips(const TaxReturn& own, const TaxReturn* spouse, Advice& advice)
{
    const bool comparesCouple = spouse && own.info.isSecond;            // one question is enough for both
    const std::vector<Slip*> spouses = comparesCouple ? spouse->all<Slip>() : std::vector<Slip*>();
    std::vector<Slip*> before;
    for (Slip* slip : own.all<Slip>()) {
        adviseOnSlip(*slip, before, spouses, advice);
        before.push_back(slip);
    }
    adviseOnTaxDeducted(own, advice);
}

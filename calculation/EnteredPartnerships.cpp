#include "calculation/EnteredPartnerships.h"
#include "statements/Statement.h"
#include "statements/partnerships/T5013.h"
#include <algorithm>
#include <ranges>

namespace {

/** Different numbers are different partnerships, whatever else they have in common. Nothing if one is missing. */
std::optional<bool> haveSameNumber(const CStringField& number, const CStringField& other)
{
    const auto digitsOf = [](const QString& text) {
        QString digits;
        std::ranges::copy_if(text, std::back_inserter(digits), [](QChar each) { return each.isDigit(); });
        return digits.left(9);
    };
    const QString digits = digitsOf(number), others = digitsOf(other);
    return digits.isEmpty() || others.isEmpty() ? std::nullopt : std::optional(digits == others);
}

bool isSamePartnership(const TaxData_Slip_T5013& slip, const CStringField& name, const CStringField& number)
{
    const QString onSlip = slip.box_name.value.simplified();
    const bool hasName = !onSlip.isEmpty()
                         && onSlip.compare(name.value.simplified().left(slip.box_name.maxLength), Qt::CaseInsensitive) == 0;
    return haveSameNumber(slip.box_partnershipID, number).value_or(hasName);
}

/** A partnership's income that people entered in a form of its own. */
struct EnteredShare {
    std::vector<const CStringField*> names;
    const CStringField& number;
    double typed;                               // as people have it from the slip

    bool isNamedOn(const TaxData_Slip_T5013& slip) const
    {
        return std::ranges::any_of(names, [&](const CStringField* name) { return name && isSamePartnership(slip, *name, number); });
    }
};

std::vector<EnteredShare> enteredShares(const TaxReturn& own, ActivityIncome::Kind kind)
{
    std::vector<EnteredShare> shares;
    const auto add = [&](const ActivityIncome& income, std::vector<const CStringField*> names, const CStringField& number) {
        if (income.kind == kind && !income.isEmpty())
            shares.push_back({std::move(names), number, income.typedShare});
    };
    for (const Statement* statement : own.all<Statement>()) {
        const Activity& activity = statement->activity;
        add(statement->incomeSoFar(), {&activity.name, activity.partnershipName}, activity.partnershipNumber);
    }
    for (const CTaxData_T5013* form : own.all<CTaxData_T5013>()) {
        for (const PartnershipIncome& each : form->used()) {
            if (each.hasNetIncome())                        // until then, the slip has it
                add(each.income(), {&each.fld_name}, each.fld_partnershipID);
        }
    }
    return shares;
}

}

bool isAmongActivities(const TaxReturn& own, const TaxData_Slip_T5013& slip, ActivityIncome::Kind kind,
                       CFloatField TaxData_Slip_T5013::*box)
{
    using Slip = TaxData_Slip_T5013;
    const std::vector<Slip*>& slips = own.all<Slip>();
    const auto slipsOfSame = [&slips](const Slip* one) {
        return slips | std::views::filter([one](const Slip* each) {
            return each == one || isSamePartnership(*each, one->box_name, one->box_partnershipID);
        });
    };
    const auto isTypedIn = [&](const EnteredShare& share, const Slip* one) {
        double income = 0;
        for (const Slip* each : slipsOfSame(one))
            income += each->*box * each->box_percent / 100;
        return !isZero(share.typed) && std::abs(share.typed - income) < 1;              // people may leave out the cents
    };
    std::set<const Slip*> entered;
    const auto enter = [&](const Slip* one) {
        for (const Slip* each : slipsOfSame(one))
            entered.insert(each);
    };
    std::vector<EnteredShare> unnamed;
    for (const EnteredShare& share : enteredShares(own, kind)) {
        auto named = slips | std::views::filter([&share](const Slip* each) { return share.isNamedOn(*each); });
        const auto likeliest = std::ranges::max_element(named, {}, [&](const Slip* each) {
            return std::pair(!entered.count(each), isTypedIn(share, each));
        });
        if (likeliest != named.end())
            enter(*likeliest);
        else
            unnamed.push_back(share);
    }
    for (const EnteredShare& share : unnamed) {
        const auto its = std::ranges::find_if(slips, [&](const Slip* each) {
            return !entered.count(each) && haveSameNumber(each->box_partnershipID, share.number).value_or(true) && isTypedIn(share, each);
        });
        if (its != slips.end())
            enter(*its);
    }
    return entered.count(&slip);
}

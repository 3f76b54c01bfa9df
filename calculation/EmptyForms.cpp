// Slips and statements come back from last year without their amounts, and new ones have none either.
#include "calculation/EmptyForms.h"
#include "slips/Slip.h"
#include "statements/Statement.h"
#include "statements/partnerships/T5013.h"

std::vector<const CFloatField*> amountsOfYear(CTaxData_Form& form)
{
    auto* const statement = dynamic_cast<Statement*>(&form);
    const std::set<const CField*> balances = statement ? statement->balances() : std::set<const CField*>();
    std::vector<const CFloatField*> amounts;
    form.eachField([&](const CField& field, const std::string&) {
        const auto* amount = field.yearly && field.isEntered() ? dynamic_cast<const CFloatField*>(&field) : nullptr;
        if (amount && !balances.count(amount))
            amounts.push_back(amount);
    });
    return amounts;
}

/** Any field, or any amount. Refusals don't tell, since a saved file has them like a mistake corrected. */
static bool isFilledIn(const CTaxData_Form& form, bool onlyAmounts = false)
{
    bool isFound = false;
    form.eachField([&](const CField& field, const std::string&) {
        isFound = isFound || (field.isFilledIn() && (!onlyAmounts || dynamic_cast<const CFloatField*>(&field)));
    });
    return isFound;
}

void offerRemoval(const TaxReturn& own, std::vector<TaxReturn::Message>& messages)
{
    for (const TaxReturn::Entry* entry : own.formsWithPages()) {
        const auto isMistake = [entry](const TaxReturn::Message& message) {
            return message.isError && message.form == entry->form.get() && !message.text.contains("remove");
        };
        const auto first = std::ranges::find_if(messages, isMistake);
        const bool isNeeded = entry->joined || std::ranges::count(own.required(), entry->kind->kind) > 0;
        if (first != messages.end() && entry->kind->occurs != Occurs::Always && !isNeeded && !isFilledIn(*entry->form, true))
            first->text += " Or remove the form.";
    }
}

void askForAmounts(const TaxReturn& own, std::vector<TaxReturn::Message>& messages)
{
    const char* const nothing = "Nothing is entered for this year yet. Please fill it in, or remove it.";
    const auto ask = [&messages](const CTaxData_Form& form, const CField* field, const QString& text) {
        messages.push_back({&form, field, text, false});
    };
    for (const TaxReturn::Entry* entry : own.formsWithPages()) {
        CTaxData_Form& form = *entry->form;
        const auto* statement = dynamic_cast<const Statement*>(&form);
        const bool needsAmounts = dynamic_cast<const Slip*>(&form) || form.kind == T1M || form.kind == GST370;
        const bool isEmpty = statement ? !statement->isFilledIn : needsAmounts && amountsOfYear(form).empty();
        const auto isAsked = [&] { return std::ranges::count(messages, &form, &TaxReturn::Message::form) > 0; };
        if (isEmpty && !entry->joined && (!isAsked() || isFilledIn(form)))
            ask(form, form.placeOf(0), nothing);
    }
    for (const CTaxData_T5013* form : own.all<CTaxData_T5013>()) {
        for (const PartnershipIncome& each : form->used()) {
            if (each.fld_name.IsEmptyIfRemoveBlank() || each.hasNetIncome())
                continue;
            if (each.fld_grossincome.isEntered())
                ask(*form, &each.fld_netincome, each.fld_name + ": Please enter the net income as well, or 0 if there is none.");
            else
                ask(*form, &each.fld_grossincome, each.fld_name + ": " + nothing);
        }
    }
}

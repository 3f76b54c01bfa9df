#include "host/Sharing.h"
#include <algorithm>

CTaxData_Form* spousesCopy(const Household& household, const CTaxData_Form& form)
{
    for (size_t i = 0; household.size() > 1 && i < household.size(); ++i) {
        const TaxReturn::Entry* own = household[i]->entryOf(form);
        if (!own || !own->sharedNumber)
            continue;
        for (const TaxReturn::Entry& entry : household[1 - i]->forms()) {
            if (entry.sharedNumber == own->sharedNumber)
                return entry.form.get();
        }
    }
    return nullptr;
}

bool shareForms(Household& household, const CTaxData_Form* edited)
{
    if (household.size() < 2)
        return false;
    if (CTaxData_Form* copy = edited ? spousesCopy(household, *edited) : nullptr)
        copy->SyncSharedData(*edited);

    std::vector<std::pair<CTaxData_Form*, TaxReturn*>> missing;         // copies, by their original
    int lastNumber = 0;
    for (size_t i = 0; i < household.size(); ++i) {
        for (const TaxReturn::Entry& entry : household[i]->forms()) {
            lastNumber = std::max(lastNumber, entry.sharedNumber);
            if (entry.form->IsShared() && !spousesCopy(household, *entry.form))
                missing.emplace_back(entry.form.get(), household[1 - i].get());
        }
    }
    for (const auto& [form, spouse] : missing) {
        TaxReturn::Entry& original = *household[spouse == household[0].get()]->entryOf(*form);
        CTaxData_Form& copy = spouse->add(*original.kind);
        copy.SyncSharedData(*form);
        original.sharedNumber = spouse->entryOf(copy)->sharedNumber = ++lastNumber;
    }
    return !missing.empty();
}

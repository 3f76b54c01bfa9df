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

    int lastNumber = 0;
    for (const auto& person : household) {
        for (const TaxReturn::Entry& entry : person->forms())
            lastNumber = std::max(lastNumber, entry.sharedNumber);
    }
    bool areNew = false;
    for (size_t i = 0; i < household.size(); ++i) {
        TaxReturn &own = *household[i], &spouse = *household[1 - i];
        for (const TaxReturn::Entry& entry : own.forms()) {
            if (!entry.form->IsShared() || spousesCopy(household, *entry.form))
                continue;
            CTaxData_Form& copy = spouse.add(*entry.kind);
            copy.SyncSharedData(*entry.form);
            own.entryOf(*entry.form)->sharedNumber = spouse.entryOf(copy)->sharedNumber = ++lastNumber;
            areNew = true;
        }
    }
    return areNew;
}

#pragma once
#include "host/TaxReturn.h"

inline Household newCouple()
{
    Household household = newHousehold();
    household.push_back(std::make_unique<TaxReturn>());
    return household;
}

/** Adds one of each form that people can add. */
inline void addAllForms(TaxReturn& taxReturn)
{
    for (const FormEntry& kind : taxReturn.kinds()) {
        if (kind.title && !taxReturn.has(kind))
            taxReturn.add(kind);
    }
}

/** Adds a form that a new return lacks. */
template <class Form> Form& addForm(TaxReturn& taxReturn, FormKind kind)
{
    return static_cast<Form&>(taxReturn.add(*taxReturn.entryOfKind(kind)));
}

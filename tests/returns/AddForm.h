#pragma once
#include "returns/TaxReturn.h"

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

/** Adds a form that a new return lacks, or keeps the one that has joined by itself. */
template <class Form> Form& addForm(TaxReturn& taxReturn, FormKind kind)
{
    const FormEntry& entry = *taxReturn.entryOfKind(kind);
    CTaxData_Form* const joined = entry.occurs == Occurs::Once ? taxReturn.formOf(entry) : nullptr;
    CTaxData_Form& form = joined ? *joined : taxReturn.add(entry);
    taxReturn.entryOf(form)->joined = false;
    return static_cast<Form&>(form);
}

/** A form that has joined by itself, or that people add. */
template <class Form, ENUMTYPE_FORM... kind> Form& open(TaxReturn& taxReturn)
{
    Form* const form = taxReturn.first<Form>();
    return form ? *form : static_cast<Form&>(taxReturn.add(*taxReturn.entryOfKind(Form(kind...).kind)));
}

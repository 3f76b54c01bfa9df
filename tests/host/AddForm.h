#pragma once
#include "host/TaxReturn.h"

/** Adds a form that a new return lacks. */
template <class Form> Form& addForm(TaxReturn& taxReturn, FormKind kind)
{
    for (const FormEntry& entry : taxReturn.kinds()) {
        if (entry.kind == kind)
            return static_cast<Form&>(taxReturn.add(entry));
    }
    throw std::invalid_argument("the catalogue lacks this kind");
}

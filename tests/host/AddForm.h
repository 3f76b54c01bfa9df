#pragma once
#include "host/TaxReturn.h"

/** Adds a form that a new return lacks. */
template <class Form> Form& addForm(TaxReturn& taxReturn, FormKind kind)
{
    return static_cast<Form&>(taxReturn.add(*taxReturn.entryOfKind(kind)));
}

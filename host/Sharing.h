#pragma once
#include "host/TaxReturn.h"

/** The spouse's copy of a form that the couple shares; null without one. */
CTaxData_Form* spousesCopy(const Household& household, const CTaxData_Form& form);

/**
 * Gives the spouse a copy of each form that the couple shares, and brings the copy of the form that was edited in step with it.
 * Returns whether there are new copies.
 */
bool shareForms(Household& household, const CTaxData_Form* edited = nullptr);

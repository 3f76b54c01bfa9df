#pragma once
#include "returns/TaxReturn.h"

/** The spouse's copy of a form that the couple shares; null without one. */
CTaxData_Form* spousesCopy(const Household& household, const CTaxData_Form& form);
/** A copy of a slip or statement whose original went with the spouse's return is this person's own. */
void keepCopies(const Household& household, TaxReturn& own);

/**
 * Brings the returns up to date after an edit in one of their forms, which people may still be looking at: calculates them, and lets
 * forms join or leave. The spouse has a copy of what a couple shares, and amounts need forms that take them. Returns whether
 * any form has come or gone.
 */
bool updateReturns(Household& household, const CTaxData_Form* edited = nullptr);

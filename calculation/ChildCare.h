#pragma once
#include "returns/TaxReturn.h"

/** What Form T778 has for one of the return's dependants. */
double childCareFor(const TaxReturn& own, const _OneDependantInfoStru& dependant);

/** Gives the spouse's return the same children and expenses, with the form and the dependants that it lacks. */
void copyChildCare(const TaxReturn& own, TaxReturn& spouse);

#pragma once
#include "returns/TaxReturn.h"

/** What Form T778 has for one of the return's dependants. If both of a couple have the form, it lists the same. */
double childCareFor(const _OneDependantInfoStru& dependant, const TaxReturn& own, const TaxReturn* spouse);

/** Gives the spouse's return the same children and expenses, with the form and the dependants that it lacks. */
void copyChildCare(const TaxReturn& own, TaxReturn& spouse);

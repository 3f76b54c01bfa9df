#pragma once
#include "returns/TaxReturn.h"

/** What either of a couple lists among the medical expenses of one of the return's dependants. */
double attendantCareFor(const _OneDependantInfoStru& dependant, const TaxReturn& own, const TaxReturn* spouse);

/** Whether all of a dependant's attendant care is claimed, beside which nobody has the disability amount, and saves more than that. */
bool hasBetterThanDisabilityAmount(const _OneDependantInfoStru& dependant, const TaxReturn& own, const TaxReturn* spouse);

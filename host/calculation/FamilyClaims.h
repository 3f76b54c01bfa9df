#pragma once
#include "host/TaxReturn.h"

/** For themselves, in a return that may not be in the file. */
bool claimsDisabilityAmount(const TaxReturn* person);

/** Of a couple, one may owe no tax that a claim lowers. */
bool hasMoreToTax(const TaxReturn& own, const TaxReturn& spouse);

/** On line 31800, for which people choose them. */
bool transfersDisabilityAmount(const TaxReturn& own, const _OneDependantInfoStru& dependant);

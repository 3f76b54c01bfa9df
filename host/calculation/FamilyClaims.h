#pragma once
#include "host/TaxReturn.h"

/** On line 31800, for which people choose them. */
bool transfersDisabilityAmount(const TaxReturn& own, const _OneDependantInfoStru& dependant);

/** Somebody whom people could claim, and the place for it. */
struct PossibleClaim {
    const _OneDependantInfoStru* dependant;
    CDependantField* place;
};

/**
 * Each of those who aren't claimed yet has a place of their own, as far as there are places. "Nobody" in one turns down whoever would
 * stand there.
 */
std::vector<PossibleClaim> possibleClaims(std::vector<const _OneDependantInfoStru*> dependants, std::vector<CDependantField*> places);

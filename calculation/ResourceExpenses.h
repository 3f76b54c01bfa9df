#pragma once
#include "returns/TaxReturn.h"

/** What the investment tax credit on line 41200 gives for exploration: next year it is taken off the expenses. */
double claimedForExploration(const TaxReturn& own);

#pragma once
#include "returns/TaxReturn.h"

/** That of this year's sales, at the rate at which gains are taxed. */
double capitalLoss(const TaxReturn& own);

/** Losses of this and earlier years that nothing has used up: the next year starts with them. */
struct LossesLeft {
    double capital = 0;
    double nonCapital = 0;
    double farm = 0;                        // of farming and fishing, but for the restricted one
    double restrictedFarm = 0;              // by section 31
};
LossesLeft lossesLeft(const TaxReturn& own);

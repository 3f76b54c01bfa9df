#pragma once
#include "host/TaxReturn.h"

/** What is left of the expenses of all moves, for the next year. */
double unusedMovingExpenses(const TaxReturn& own);

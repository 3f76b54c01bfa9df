#pragma once
#include "returns/TaxReturn.h"

/** What is left of the expenses of all moves, for the next year. */
double unusedMovingExpenses(const TaxReturn& own);

/** When somebody left Canada who hadn't come back by the end of the year; otherwise no date. */
QDate departureForGood(const TaxReturn& own);

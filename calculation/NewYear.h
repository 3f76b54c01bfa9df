#pragma once
#include "returns/TaxReturn.h"

/** Makes last year's returns this year's. Whoever died before needs no further one: the others come first, or nobody is left. */
void startNewYear(Household& household);

/** The same for one return: forms carry over what has a future, and those without any go. */
void startNewYear(TaxReturn& own);

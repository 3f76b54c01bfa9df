#pragma once
#include "returns/TaxReturn.h"

/**
 * One step of the calculation, for one person: forms take over amounts from others and calculate. Both spouses have taken a step
 * before either takes the next, so that it may read the other's return as well.
 */
using Step = void(TaxReturn& own, const TaxReturn* spouse);

/** The whole calculation: a form's step comes after those of the forms that it takes amounts from, or foresees them. */
const std::vector<Step*>& calculation();

void calculate(Household& household, const std::vector<Step*>& steps = calculation());

#pragma once
#include "returns/TaxReturn.h"

/** The kinds of forms that one of the returns can't do without, for what they hold already. They join it by themselves. */
std::vector<FormKind> neededForms(const Household& household, const TaxReturn& own);

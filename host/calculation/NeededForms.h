#pragma once
#include "host/TaxReturn.h"

/** The kinds of forms that the return can't do without, for what it holds already. They join it by themselves. */
std::vector<FormKind> neededForms(const TaxReturn& own);

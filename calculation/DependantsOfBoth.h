#pragma once
#include "returns/TaxReturn.h"

/** Whoever is entered in only one of a couple's returns is then in both. */
void shareDependants(TaxReturn& one, TaxReturn& other);

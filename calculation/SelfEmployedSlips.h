#pragma once
#include "returns/TaxReturn.h"

/** The statement that self-employed people need next: that of their slips, while there is none, or else that of a business. */
FormKind statementOfSlips(const TaxReturn& own);

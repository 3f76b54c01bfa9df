#pragma once
#include "returns/TaxReturn.h"

/** Whether a couple came to Canada or left it on the same days, or one of them died here before the other left. */
bool movedTogether(const TaxReturn& own);

/** By their postal codes. */
bool liveTogether(const TaxReturn& own, const TaxReturn& spouse);

/** Whether somebody went bankrupt, and so has two returns in two files. Both hold the spouse's, which must not differ by itself. */
bool isYearDivided(const TaxReturn& own, const TaxReturn* spouse);

#pragma once
#include "host/TaxReturn.h"

/** Whether a couple came to Canada or left it on the same days, or one of them died here before the other left. */
bool movedTogether(const TaxReturn& own);

#pragma once
#include "host/TaxReturn.h"

/** Whether a couple came to Canada or left it on the same days. */
bool movedTogether(const TaxReturn& own);

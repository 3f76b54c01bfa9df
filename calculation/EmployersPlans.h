#pragma once
#include "returns/TaxReturn.h"

/** What Form RC269 adds to the lines of the return, once those have the contributions to Canada's plans. */
void carryPlansAbroad(TaxReturn& own);

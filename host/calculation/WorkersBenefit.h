#pragma once
#include "host/TaxReturn.h"

bool hasAdvancePayments(const TaxReturn& own);

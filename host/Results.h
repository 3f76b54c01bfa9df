#pragma once
#include "host/TaxReturn.h"

/** The results that stay in view while the return is filled in. */
QString resultsOf(const TaxReturn& taxReturn);

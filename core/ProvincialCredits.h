#pragma once
#include "core/Export.h"

/** What people find on the Form 479 of a province or territory, for line 47900; empty where there is none. */
WRENFOLD_API const char* provincialCredits(int province);

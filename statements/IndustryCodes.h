#pragma once
#include "core/Export.h"
#include "corvane/CString.h"

/** Whether this is the six-digit code of an industry. */
WRENFOLD_API bool CheckNAICS(const QString& code);

#pragma once
#include "corvane/CString.h"
#include "corvane/Export.h"

/** Line breaks and control characters, which come with a pasted text or a made-up file, would pass for lines of what is written. */
CORVANE_API QString onOneLine(QString text);

/** The start of a text, as far as there is room for whole characters: a letter keeps its accent. */
CORVANE_API QString startOf(const QString& text, int maxLength);

/** An amount of money as people write it: "-$1,234.50". */
CORVANE_API QString dollars(double amount);

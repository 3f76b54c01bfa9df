#pragma once
#include "core/Export.h"
#include "corvane/Fields.h"

// The currency of a slip, and what one unit of it is worth in Canadian dollars.

WRENFOLD_API bool isForeign(const CStringField& currency);
/** The rate to use. While none is entered it is that of the year for US dollars, and 1 for other currencies. */
WRENFOLD_API double settledRate(const CStringField& currency, double rate);
/** Older files don't tell who entered a rate. That of the year for US dollars counts as filled in, so that it goes with its currency. */
WRENFOLD_API double loadedRate(unsigned version, const CStringField& currency, double rate);
/** None for US dollars. Other currencies keep last year's rate until people type the new one. */
WRENFOLD_API double rateOfNextYear(const CStringField& currency, double rate);

#pragma once
#include "corvane/SharedCredits.h"
#include "corvane/pages/LineLayout.h"

// The page of each shared worksheet, which LineLayout::opens shows.

CORVANE_API void lines(LineLayout& page, CWSAgeAmtData& w);
CORVANE_API void lines(LineLayout& page, DataWSAdoptionExpense& w);
CORVANE_API void lines(LineLayout& page, CWSDisabilityTransferAmtData& w);

#pragma once
#include "companion/EmailNotice.h"
#include "companion/SpouseIncome.h"
#include "corvane/pages/LineLayout.h"

// The pages of the worksheets about the taxpayer and the spouse.

void lines(LineLayout& page, DataWST1SpouseInc& w);
void lines(LineLayout& page, DataWSTpEmail& w);

#pragma once
#include "corvane/pages/pages.h"
#include "forms/work/RC381.h"

// The last pages of Form RC381, in their order

void rc381EnhancedAndBusiness(LineLayout& page, TaxData_RC381& f);
void rc381CoveredEarnings(LineLayout& page, TaxData_RC381& f);
void rc381PayableOnBusiness(LineLayout& page, TaxData_RC381& f);
void rc381ClaimOnWages(LineLayout& page, TaxData_RC381& f);
void rc381ClaimOnBusiness(LineLayout& page, TaxData_RC381& f);

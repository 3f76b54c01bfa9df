#include "forms/RC381Pages.h"

void rc381EnhancedAndBusiness(LineLayout&, TaxData_RC381&) {}
void rc381CoveredEarnings(LineLayout&, TaxData_RC381&) {}
void rc381PayableOnBusiness(LineLayout&, TaxData_RC381&) {}
void rc381ClaimOnWages(LineLayout&, TaxData_RC381&) {}
void rc381ClaimOnBusiness(LineLayout&, TaxData_RC381&) {}

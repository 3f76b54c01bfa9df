#include "schedules/Sch8Pages.h"

void sch8CoveredEarnings(LineLayout&, TaxData_Sch8_14&) {}
void sch8PayableOnBusiness(LineLayout&, TaxData_Sch8_14&) {}
void sch8ClaimOnWages(LineLayout&, TaxData_Sch8_14&) {}
void sch8ClaimOnBusiness(LineLayout&, TaxData_Sch8_14&) {}

#include "interview/LastYearAmounts.h"

TaxData_LastYearAmounts::TaxData_LastYearAmounts() : CTaxData_Form(ENUMTYPE_TAXWIZARD::LastYearAmounts) {}

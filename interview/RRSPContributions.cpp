#include "interview/RRSPContributions.h"

TaxData_RRSPContrib::TaxData_RRSPContrib() : CTaxData_Form(ENUMTYPE_TAXWIZARD::RRSP) {}

int TaxData_RRSPContrib::Calculate02()
{
    fld_245 = fld_2 + fld_spouse_2 + fld_3 + fld_spouse_3;
    return 0;
}

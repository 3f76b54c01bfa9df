#include "interview/GeneralQuestions.h"

TaxData_Wizard_General::TaxData_Wizard_General() : CTaxData_Form(ENUMTYPE_TAXWIZARD::General) {}

int TaxData_Wizard_General::Calculate02()
{
    for (auto* amount : {&fld_taxinstalment, &fld_otherdonation, &fld_342, &fld_uniondue})
        amount->atLeast(0);
    return 0;
}

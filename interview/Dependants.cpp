#include "interview/Dependants.h"

CWizData_Dependant::CWizData_Dependant() : CTaxData_Form(ENUMTYPE_TAXWIZARD::Dependant) {}

int CWizData_Dependant::Calculate02()
{
    for (_OneDependantInfoStru& dependant : table.dependants)
        dependant.netIncome.atLeast(0);
    return 0;
}

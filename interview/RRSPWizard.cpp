#include "interview/RRSPWizard.h"

CWizData_RRSP::CWizData_RRSP() : CTaxData_Form(ENUMTYPE_TAXWIZARD::RRSP)
{
    for (CField* field : fields())
        field->isStored = false;
}

int CWizData_RRSP::Calculate02()
{
    for (auto* amount : {&fld_CarriedIn, &fld_Amount1, &fld_Amount3, &fld_Reduction1, &fld_Reduction2, &fld_Limit1, &fld_Limit2})
        amount->atLeast(0);
    fld_AmountTotal = fld_Amount1 + fld_Amount2 + fld_Amount3 + fld_Amount4;
    fld_Available = fld_CarriedIn + fld_AmountTotal;
    fld_ReductionTotal = fld_Reduction1 + fld_Reduction2;
    fld_AvailableNet = fld_Available - fld_ReductionTotal;
    fld_LimitTotal = fld_Limit1 + fld_Limit2;
    fld_WithinLimit = std::min(fld_AvailableNet.value, fld_LimitTotal.value);
    fld_OverLimit = fld_AvailableNet - fld_WithinLimit;
    return 0;
}

#include "slips/SlipPRPP.h"

void TaxData_Slip_PRPP::GetDisplayName(CString& caption)
{
    caption = box_Employer;
    if (box_ContractNumber.value.isEmpty())
        return;
    if (!caption.isEmpty())
        caption += ' ';
    caption += "Contract " + box_ContractNumber.value;
}

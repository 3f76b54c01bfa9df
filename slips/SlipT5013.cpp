#include "slips/SlipT5013.h"

TaxData_Slip_T5013::TaxData_Slip_T5013() : Slip(ENUMTYPE_SLIP::T5013, box_name) {}

int TaxData_Slip_T5013::Calculate02()
{
    box_108.atLeast(0);
    return 0;
}

int TaxData_Slip_T5013::Validate(unsigned char, std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    reportIf(box_percent.isZero(), box_percent, "Please enter the percentage of this slip that you claim.");
    return reportIf.count();
}

void TaxData_Slip_T5013::SyncSharedData(const CTaxData_Form& spouses)
{
    const auto* other = dynamic_cast<const TaxData_Slip_T5013*>(&spouses);
    if (!other)
        return;
    copyFields(*other);
    box_percent = 100 - other->box_percent;
}

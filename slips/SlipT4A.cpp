#include "slips/SlipT4A.h"

TaxData_Slip_T4A::TaxData_Slip_T4A() : Slip(ENUMTYPE_SLIP::T4A, box_title) {}

int TaxData_Slip_T4A::Calculate02()
{
    box_ws_28_6811 = box_ws_28_6810 = 0;
    box_124.atLeast(0);
    return 0;
}

int TaxData_Slip_T4A::Validate(unsigned char, std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    reportIf(!isDentalCode(box_15), box_15, "Box 15 value can only be from '1' to '5'.");
    return reportIf.count();
}

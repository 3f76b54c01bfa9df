#include "slips/SlipT5007.h"

int CSlipData_T5007::Calculate02()
{
    box_14.atLeast(0);
    box_14.atMost(1);
    return 0;
}

int CSlipData_T5007::Validate(unsigned char, std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    reportIf(prov == 0, prov, "Please choose the province that issued this slip.");
    return reportIf.count();
}

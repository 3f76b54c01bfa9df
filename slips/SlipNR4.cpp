#include "slips/SlipNR4.h"
#include "slips/Currency.h"

void TaxData_Slip_NR4::Serialize(unsigned version, const CString& text, MyDataStream& stream)
{
    Slip::Serialize(version, text, stream);
    box_curcy_rate = loadedRate(version, box_curcy_name, box_curcy_rate);
}

int TaxData_Slip_NR4::Calculate02()
{
    box_curcy_rate = settledRate(box_curcy_name, box_curcy_rate);
    return 0;
}

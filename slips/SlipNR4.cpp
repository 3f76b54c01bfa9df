#include "slips/SlipNR4.h"
#include "slips/Currency.h"

int TaxData_Slip_NR4::Calculate02()
{
    box_curcy_rate = settledRate(box_curcy_name, box_curcy_rate);
    return 0;
}

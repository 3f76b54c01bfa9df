#include "slips/SlipT5006.h"

int TaxData_Slip_T5006::Calculate02()
{
    box_8_assis.atMost(box_8);
    box_10_assis.atMost(box_10);
    return 0;
}

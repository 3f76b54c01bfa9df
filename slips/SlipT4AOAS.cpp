#include "slips/SlipT4AOAS.h"

int CSlipData_T4AOAS::Calculate02()
{
    atLeastZero({&box_18, &box_19, &box_20, &box_21, &box_22, &box_23});
    return 0;
}

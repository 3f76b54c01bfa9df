/*
 * Holds the spouse's taxable income between zero and net income.
 */
#include "companion/SpouseIncome.h"

int DataWST1SpouseInc::Calculate()
{
    fld_SpouseIncomeLine260.atMost(fld_SpouseIncomeLine236);
    // Comes last, so a net income of -500 gives 0.
    fld_SpouseIncomeLine260.atLeast(0);
    return 0;
}

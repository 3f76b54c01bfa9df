#include "worksheets/SlipsAndOther.h"

int SlipsAndOther::Calculate()
{
    total() = fromSlips() + other();
    return 0;
}

int SlipsAndMore::Calculate()
{
    other().atLeast(0);
    return SlipsAndOther::Calculate();
}

#include "worksheets/SlipsAndOther.h"

int SlipsAndOther::Calculate()
{
    total() = fromSlips() + other();
    return 0;
}

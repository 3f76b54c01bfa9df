#include "corvane/Worksheet.h"
#include <typeinfo>

void CWSBaseData::recalculate()
{
    takeEntries();
    Calculate();
    keepResults();
}

void CWSBaseData::copyFrom(const CWSBaseData& other)
{
    if (typeid(*this) == typeid(other))
        copyFields(other);
}

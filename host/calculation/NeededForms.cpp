#include "host/calculation/NeededForms.h"
#include "host/calculation/SlipAmounts.h"

std::vector<FormKind> neededForms(const TaxReturn& own)
{
    std::vector<FormKind> kinds = formsForSlips(own);
    return kinds;
}

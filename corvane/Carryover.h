#pragma once
#include "corvane/Fields.h"

/** An amount of this year with which the next one starts. */
struct Carryover {
    double closing;
    CFloatField& opening;
};
using Carryovers = std::vector<Carryover>;

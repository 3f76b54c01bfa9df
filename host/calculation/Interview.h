#pragma once
#include "host/TaxReturn.h"

/** Answers that don't count, since their lines have other entries. */
std::vector<TaxReturn::Message> answersToCompare(const TaxReturn& own);

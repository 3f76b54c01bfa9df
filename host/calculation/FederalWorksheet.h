#pragma once
#include "host/TaxReturn.h"

/** Line 23500, once net income before adjustments is known: what a high income has to pay back. */
void repayBenefits(TaxReturn& own);

/** What people should know of the lines that the Federal Worksheet works out. */
std::vector<TaxReturn::Message> adviceOnFederalWorksheet(const TaxReturn& own);

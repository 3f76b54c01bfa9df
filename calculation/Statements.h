#pragma once
#include "returns/TaxReturn.h"
#include "statements/business/T2125.h"

/** What a line of the return takes from statements. */
TaxData_T2125_New::Income incomeOn(const CField& line);

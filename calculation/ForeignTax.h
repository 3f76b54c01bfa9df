#pragma once
#include "returns/TaxReturn.h"

class TaxData_T1New;

// The tax paid abroad is held against the tax on the same income here. That is the foreign income's share of this tax, by its share of
// this income:
double taxForForeignTax(const TaxData_T1New& t1);
double incomeForForeignTax(const TaxData_T1New& t1);

/** Lines 40500 and 43100 to 43900, from all countries. */
void creditForeignTax(TaxReturn& own);

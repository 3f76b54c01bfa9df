#pragma once
#include "returns/TaxReturn.h"

class TaxData_T1New;

/** The tax paid abroad is held against the tax on the same income here: the foreign income's share of it, by its share of this income. */
double incomeForForeignTax(const TaxData_T1New& t1);

/** What line 40500 comes to with such a basic federal tax. */
double foreignTaxCredit(const TaxReturn& own, double basicTax, double abatements = 0);

/** Lines 40500 and 43100 to 43900, from all countries. */
void creditForeignTax(TaxReturn& own);

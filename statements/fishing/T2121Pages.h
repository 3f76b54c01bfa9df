#pragma once
#include "statements/StatementPages.h"
#include "statements/fishing/T2121.h"

// The pages of the statement, in the order of their tabs. Those of the vehicles follow.

void incomePage(LineLayout& page, TaxData_T2121New& f);                    // identification, and Part 3
void expensesPage(LineLayout& page, TaxData_T2121New& f);                  // Parts 4 to 6
void ownersPage(LineLayout& page, TaxData_T2121New& f);                    // Parts 7 to 9
void classesPage(LineLayout& page, TaxData_T2121New& f);                   // Areas A and B
void propertyPage(LineLayout& page, TaxData_T2121New& f);                  // Areas C to F, and the agreement

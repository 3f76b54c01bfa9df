#pragma once
#include "statements/StatementPages.h"
#include "statements/farming/T2042.h"

// The pages of the statement, in the order of their tabs. Those of the vehicles follow.

void incomePage(LineLayout& page, TaxData_T2042New& f);                    // identification, and Part 3
void expensesPage(LineLayout& page, TaxData_T2042New& f);                  // Parts 4 and 5
void ownersPage(LineLayout& page, TaxData_T2042New& f);                    // Parts 6 to 9
void classesPage(LineLayout& page, TaxData_T2042New& f);                   // Area A
void propertyPage(LineLayout& page, TaxData_T2042New& f);                  // Areas B to H

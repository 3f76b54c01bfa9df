#pragma once
#include "statements/StatementPages.h"
#include "statements/rental/T776.h"

// The pages of the statement, in the order of their tabs

void identificationPage(LineLayout& page, TaxData_T776New& f);             // Parts 1 to 3
void expensesPage(LineLayout& page, TaxData_T776New& f);                   // Part 4
void propertyPage(LineLayout& page, TaxData_T776New& f);                   // Areas A to F, and the agreement
void shortTermPage(LineLayout& page, TaxData_T776New& f);                  // Charts A and B

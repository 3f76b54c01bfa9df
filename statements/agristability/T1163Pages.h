#pragma once
#include "statements/StatementPages.h"
#include "statements/agristability/T1163.h"

// The pages of the statement, in the order of their tabs

void participantPage(LineLayout& page, TaxData_T1163New& f);
void incomePage(LineLayout& page, TaxData_T1163New& f);                    // the farm, and section 4
void expensesPage(LineLayout& page, TaxData_T1163New& f);                  // section 5
void netIncomePage(LineLayout& page, TaxData_T1163New& f);                 // and the partners
void classesPage(LineLayout& page, TaxData_T1163New& f);                   // work at home, and Area A
void propertyPage(LineLayout& page, TaxData_T1163New& f);                  // Areas B to I

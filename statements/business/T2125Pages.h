#pragma once
#include "corvane/pages/pages.h"
#include "statements/StatementPages.h"
#include "statements/business/T2125.h"

// The pages of the statement, in the order of their tabs

/** Identification, Internet activities, and gross income: Parts 1 to 3C. */
class TaxForm_T2125_New_tab1 : public BaseTaxPage {
public:
    TaxForm_T2125_New_tab1(const PageTab& tab, TaxData_T2125_New* form, QWidget* parent);
};

void expensesPage(LineLayout& page, TaxData_T2125_New& f);                 // Parts 3D to 5
void ownersPage(LineLayout& page, TaxData_T2125_New& f);                   // Parts 6 to 9
void classesPage(LineLayout& page, TaxData_T2125_New& f);                  // Areas A and B
void propertyPage(LineLayout& page, TaxData_T2125_New& f);                 // Areas C to F, and the agreement
void alternativePage(LineLayout& page, TaxData_T2125_New& f);              // Form T1139: Parts 1 and 2
void calendarYearPage(LineLayout& page, TaxData_T2125_New& f);             // ... and Parts 4 and 5

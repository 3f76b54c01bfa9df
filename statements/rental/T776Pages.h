#pragma once
#include "statements/StatementPages.h"
#include "statements/rental/T776.h"

constexpr char NoAllowanceForFormerHome[] =
    "Claim no allowance for the home you live in, or moved out of less than four years ago: that part would be taxed when you sell it.";

// The pages of the statement, in the order of their tabs

/** Identification, other owners, and income: Parts 1 to 3. */
class TaxForm_T776New_tab1 : public BaseTaxPage {
public:
    TaxForm_T776New_tab1(const PageTab& tab, TaxData_T776New* form, QWidget* parent);
};

/** Expenses and net income: Part 4. */
class TaxForm_T776New_tab2 : public BaseTaxPage {
public:
    TaxForm_T776New_tab2(const PageTab& tab, TaxData_T776New* form, QWidget* parent);
};

void propertyPage(LineLayout& page, TaxData_T776New& f);                   // Areas A to F, and the agreement
void shortTermPage(LineLayout& page, TaxData_T776New& f);                  // Charts A and B

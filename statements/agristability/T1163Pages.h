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

/** The table of section 4 or 5. */
template <int Count> void commodities(LineLayout& page, Rows<Commodity, Count>& commodities, const char* head)
{
    Sheet sheet = page.sheet({"", head, "Code", "Amount"});
    for (Commodity& each : commodities) {
        const auto isTyped = [&each] { return each.hasOwnCode(); };
        sheet.row().text(each.fld_spec).onlyIf(isTyped)
            .text(each.fld_code).onlyIf(isTyped).tip("The guide RC4060 lists them. A code has three digits: 043, not 43.")
            .amount(each.amount);
    }
}

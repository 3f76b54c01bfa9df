#include "statements/business/T2125Pages.h"

void ownersPage(LineLayout& page, TaxData_T2125_New& f)
{
    deductions(page, f.deductions, {
        .title = "Other amounts deductible from your share of the net partnership income (loss)", .amounts = "Expense amounts",
        .total = "Other amounts deductible from your share of the partnership (total of the above lines)"});
    page.gap();
    homeOffice(page, f.home, f, "5D");
    page.gap();
    partners(page, f.partners);
    page.gap();
    equity(page, f.equity, "Details of equity", "tax year");
}

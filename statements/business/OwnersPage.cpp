#include "statements/business/T2125Pages.h"

void ownersPage(LineLayout& page, TaxData_T2125_New& f)
{
    deductions(page, f.deductions, {
        .title = "Part 6 - Other amounts deductible from your share of the net partnership income (loss)", .amounts = "Expense amounts",
        .total = "Other amounts deductible from your share of the partnership (total of the above lines)", .part = "6"});
    page.gap();
    homeOffice(page, f.home, f, "5D");
    page.gap();
    partners(page, f.partners);
    page.gap();
    equity(page, f.equity, "Part 9 - Details of equity", "the tax year");
}

#include "statements/business/T2125Pages.h"

static void deductions(LineLayout& page, TaxData_T2125_New& f)
{
    const char* const title = "Other amounts deductible from your share of the net partnership income (loss)";
    page.title(title);
    page.about(title);
    page.sheet({"", "List details of expenses:", "Expense amounts"})
        .rows(f.deductions, &TaxData_T2125_New::Deduction::fld_deduct_partnership_spec,
              &TaxData_T2125_New::Deduction::fld_deduct_partnership);
    page.about("");
    page.outer("", "Other amounts deductible from your share of the partnership (total of the above lines)").bold(8)
        .total(f.fld_deduct_partnership_6);
}

void ownersPage(LineLayout& page, TaxData_T2125_New& f)
{
    deductions(page, f);
    page.gap();
    homeOffice(page, f.home, f, "5D");
    page.gap();
    partners(page, f.partners);
    page.gap();
    page.title("Details of equity");
    page.outer("9931", "Total business liabilities").amount(f.fld_9931);
    page.outer("9932", "Drawings in tax year").amount(f.fld_9932);
    page.outer("9933", "Capital contributions in tax year").amount(f.fld_9933);
}

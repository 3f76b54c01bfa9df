#include "statements/business/T2125Pages.h"

void ownersPage(LineLayout& page, TaxData_T2125_New& f)
{
    deductions(page, f.deductions);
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

#include "statements/business/T2125Pages.h"

void ownersPage(LineLayout& page, TaxData_T2125_New& f)
{
    deductions(page, f.deductions);
    page.gap();
    homeOffice(page, f.home, f, "5D");
    page.gap();
    partners(page, f.partners);
    page.gap();
    equity(page, f.equity);
}

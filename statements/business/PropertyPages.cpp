#include "statements/business/T2125Pages.h"

void classesPage(LineLayout& page, TaxData_T2125_New& f)
{
    capitalCost(page, f.capitalCost, forBusiness(9270, 8230));
    page.gap();
    equipmentBought(page, f.areas);
}

void propertyPage(LineLayout& page, TaxData_T2125_New& f)
{
    otherProperty(page, f.areas);
    eligiblePersons(page, f.eligiblePersons);
}

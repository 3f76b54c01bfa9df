#include "statements/business/T2125Pages.h"

void classesPage(LineLayout& page, TaxData_T2125_New& f)
{
    capitalCost(page, f.capitalCost, {
        .soldOut = "Once nothing is left of a class, enter column 2 plus column 3 here, so that it ends. What you got less for it goes on"
                   " line 9270 as an expense, and what you got more, up to its cost, on line 8230 as income.",
        .smallerClaim = "In the first year of a business, the claim is only for the days since it began: tick “o” and enter it."});
    page.gap();
    equipmentBought(page, f.areas);
}

void propertyPage(LineLayout& page, TaxData_T2125_New& f)
{
    otherProperty(page, f.areas, "Area F - Details of land addition and disposition in the year");
    eligiblePersons(page, f.eligiblePersons);
}

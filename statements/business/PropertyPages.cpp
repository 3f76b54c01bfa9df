#include "statements/business/T2125Pages.h"

void classesPage(LineLayout& page, TaxData_T2125_New& f)
{
    capitalCost(page, f.capitalCost, {
        .soldOut = "Once nothing is left of a class, enter column 2 plus column 3 here, so that it ends. What you got less for it goes on"
                   " line 9270 as an expense, and what you got more, up to its cost, on line 8230 as income.",
        .smallerClaim = "In the first year of a business, the claim is only for the days since it began: tick “o” and enter it."});
    page.gap();
    propertyArea(page, f.equipmentBought, "Area B - Details of equipment additions in the year",
                 "Total equipment additions in the year - 9925");
}

void propertyPage(LineLayout& page, TaxData_T2125_New& f)
{
    constexpr PropertyHeads Sold{.amount = "Proceeds of disposition"};
    propertyArea(page, f.buildingsBought, "Area C - Details of building additions in the year",
                 "Total building additions in the year - 9927");
    page.gap();
    propertyArea(page, f.equipmentSold, "Area D - Details of equipment disposition in the year",
                 "Total equipment dispositions in the year - 9926", Sold);
    page.gap();
    propertyArea(page, f.buildingsSold, "Area E - Details of building disposition in the year",
                 "Total building dispositions in the year - 9928", Sold);
    page.gap();
    page.title("Area F - Details of land addition and disposition in the year");
    page.outer("9923", "Total cost of all land additions in the year").amount(f.fld_9923);
    page.outer("9924", "Total proceeds from all land dispositions in the year").amount(f.fld_9924);
    eligiblePersons(page, f.eligiblePersons);
}

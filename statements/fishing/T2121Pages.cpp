#include "statements/fishing/T2121Pages.h"

bool TaxData_T2121New::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    pages.push_back(newPage("TaxForm_T2121New_tab1", {1, "Income"}, this, parent, incomePage));
    pages.push_back(newPage("TaxForm_T2121New_tab2", {2, "Expenses"}, this, parent, expensesPage));
    pages.push_back(newPage("TaxForm_T2121New_tab3", {3, "Home office"}, this, parent, ownersPage));
    pages.push_back(newPage("TaxForm_T2121New_CCAPage1", {CapitalCostPage, "Capital cost"}, this, parent, classesPage));
    pages.push_back(newPage("TaxForm_T2121New_CCAPage2", {5, "Property"}, this, parent, propertyPage));
    for (Vehicle& vehicle : vehicles)
        pages.push_back(newVehiclePage(vehicle, expenses[9281], this, parent));
    return true;
}

void ownersPage(LineLayout& page, TaxData_T2121New& f)
{
    homeOffice(page, f.home, f, "5C");
    page.gap();
    partners(page, f.partners);
    page.gap();
    equity(page, f.equity);
}

void classesPage(LineLayout& page, TaxData_T2121New& f)
{
    capitalCost(page, f.capitalCost, forBusiness(9270, 9600));
    page.gap();
    equipmentBought(page, f.areas);
}

void propertyPage(LineLayout& page, TaxData_T2121New& f)
{
    otherProperty(page, f.areas);
    eligiblePersons(page, f.eligiblePersons);
}

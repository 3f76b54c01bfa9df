#include "statements/farming/T2042Pages.h"

bool TaxData_T2042New::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    pages.push_back(newPage("TaxForm_T2042New_tab1", {1, "Income"}, this, parent, incomePage));
    pages.push_back(newPage("TaxForm_T2042New_tab2", {2, "Expenses"}, this, parent, expensesPage));
    pages.push_back(newPage("TaxForm_T2042New_tab3", {3, "Home office"}, this, parent, ownersPage));
    pages.push_back(newPage("TaxForm_T2042New_CCA01", {CapitalCostPage, "Capital cost"}, this, parent, classesPage));
    pages.push_back(newPage("TaxForm_T2042New_CCA02", {5, "Property"}, this, parent, propertyPage));
    for (Vehicle& vehicle : vehicles)
        pages.push_back(newVehiclePage(vehicle, expenses[9819], this, parent));
    return true;
}

void ownersPage(LineLayout& page, TaxData_T2042New& f)
{
    deductions(page, f.deductions);
    page.gap();
    homeOffice(page, f.home, f, "5C");
    page.gap();
    partners(page, f.partners);
    page.gap();
    equity(page, f.equity);
}

void classesPage(LineLayout& page, TaxData_T2042New& f)
{
    capitalCost(page, f.capitalCost, forBusiness(9790, 9600));
    page.gap();
    oldProperties(page, f.oldProperties);
}

void propertyPage(LineLayout& page, TaxData_T2042New& f)
{
    equipmentBought(page, f.areas);
    page.gap();
    otherProperty(page, f.areas);
    eligiblePersons(page, f.eligiblePersons);
    page.gap();
    quotas(page, f.fld_9929, f.fld_9930);
}

#include "statements/agristability/T1163Pages.h"

bool TaxData_T1163New::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    pages.push_back(newPage("TaxForm_T1163New_tab1", {1, "Farmer"}, this, parent, participantPage));
    pages.push_back(newPage("TaxForm_T1163New_tab2", {2, "Income"}, this, parent, incomePage));
    pages.push_back(newPage("TaxForm_T1163New_tab3", {3, "Expenses"}, this, parent, expensesPage));
    pages.push_back(newPage("TaxForm_T1163New_tab4", {4, "Result"}, this, parent, netIncomePage));
    pages.push_back(newPage("TaxForm_T1163New_CCA01", {5, "Home, CCA"}, this, parent, classesPage));
    pages.push_back(newPage("TaxForm_T1163New_CCA02", {6, "Property"}, this, parent, propertyPage));
    return true;
}

/** In the inner column, which a small window still shows beside the captions. The sheets below are wider. */
static void workAtHome(LineLayout& page, TaxData_T1163New& f)
{
    page.title("Business-use-of-home expenses");
    page.remark(filled("%1 Enter only the farm's part of each. Line 9896 (page 3) has the subtotal by itself; please enter amount 10 on"
                       " line 9940 (page 4) as well. What would make a loss waits for next year.", WhenHomeCounts));
    page.inner("", "Heat", "1").amount(f.fld_areaB_heat);
    page.inner("", "Electricity", "2").amount(f.fld_areaB_electricity);
    page.inner("", "Insurance", "3").amount(f.fld_areaB_insurance);
    page.inner("", "Maintenance", "4").amount(f.fld_areaB_maintenance);
    page.inner("", "Mortgage interest", "5").amount(f.fld_areaB_mortgage);
    page.inner("", "Property taxes", "6").amount(f.fld_areaB_proptax);
    page.inner("", "Capital cost allowance", "7").amount(f.fld_areaB_CCA).tip(NoAllowanceForHome);
    page.inner("", "Other expenses, such as rent", "8").amount(f.fld_areaB_other);
    page.inner("", "Subtotal: Add amounts 1 to 8", "9").total(f.fld_areaB_subtotal);
    page.inner("", "Business-use-of-home expenses carryforward claimed on line 9940", "10").amount(f.fld_areaB_CCAforward);
    page.inner("", "Total: add amounts 9 and 10").total(f.fld_areaB_total).carry("", "");
}

void classesPage(LineLayout& page, TaxData_T1163New& f)
{
    workAtHome(page, f);
    page.gap();
    capitalCost(page, f.capitalCost, forBusiness(9896, 9575));
    page.gap();
    oldProperties(page, f.oldProperties);
}

void propertyPage(LineLayout& page, TaxData_T1163New& f)
{
    equipmentBought(page, f.areas);
    page.gap();
    otherProperty(page, f.areas);
    eligiblePersons(page, f.eligiblePersons);
    page.gap();
    quotas(page, f.fld_9929, f.fld_9930);
    page.gap();
    equity(page, f.equity, "Area I - Details of equity");
}

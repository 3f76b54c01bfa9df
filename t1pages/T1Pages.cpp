#include "t1pages/T1Pages.h"
#include "t1pages/FirstPage.h"

/** None for a province that this edition doesn't know. */
bool TaxData_T1New::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    if (fld_iTaxProv > Yukon)
        return true;
    pages.push_back(new TaxForm_T1New_Page1("Identification", this, parent));
    pages.push_back(newPage("TaxForm_T1New_tab2", "Total Income", this, parent, totalIncome));
    pages.push_back(new TaxForm_T1New_tab3("Net/Taxable Income", this, parent));
    pages.push_back(newPage("TaxForm_T1New_Sch1_NonRefCredit", "Basic Credits", this, parent, federalCredit));
    pages.push_back(newPage("TaxForm_T1New_Sch1_FedTax", "Other Credits/Tax", this, parent, federalTax));
    pages.push_back(new TaxForm_T1New_tab4("Refund/Due", this, parent));
    return true;
}

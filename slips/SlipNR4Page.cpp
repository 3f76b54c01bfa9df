#include "slips/Currency.h"
#include "slips/SlipLayout.h"
#include "slips/SlipNR4.h"

namespace {

void lines(SlipLayout& page, TaxData_Slip_NR4& f)
{
    page.heading("Non-Resident Tax Slip");
    page.gap();
    page.question("Title of this slip:").text(f.box_name);
    page.question("Currency (CAD, USD, EUR etc.):").text(f.box_curcy_name);
    page.question("Currency exchange rate to CAD:").amount(f.box_curcy_rate).onlyIf([&f] { return isForeign(f.box_curcy_name); });
    page.gap();
    page.row().box("14", "Income code", f.box_14).digits().box("16", "Gross income", f.box_16).box("17", "Tax withheld", f.box_17);
    page.row().box("18", "Exemption code", f.box_18).box("26", "Gross income", f.box_26).box("27", "Tax withheld", f.box_27);
}

}

bool TaxData_Slip_NR4::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    pages.push_back(newPage("TaxForm_Slip_NR4_tab1", 1, this, parent, lines));
    return true;
}

#include "slips/SlipLayout.h"
#include "slips/SlipT4AOAS.h"

namespace {

void lines(SlipLayout& page, CSlipData_T4AOAS& f)
{
    page.heading("Statement of Old Age Security");
    page.question("Title of this slip:").text(f.box_title);
    page.gap();
    page.line("18", "Box 18 - Taxable pension paid", f.box_18);
    page.line("19", "Box 19 - Gross pension paid", f.box_19);
    page.line("20", "Box 20 - Overpayment recovered", f.box_20);
    page.line("21", "Box 21 - Net supplements paid", f.box_21);
    page.line("22", "Box 22 - Income tax deducted", f.box_22);
    page.line("23", "Box 23 - Quebec income tax deducted", f.box_23);
}

}

bool CSlipData_T4AOAS::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    pages.push_back(newPage("TaxForm_Slip_T4AOAS_tab1", 1, this, parent, lines));
    return true;
}

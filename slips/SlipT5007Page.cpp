#include "slips/SlipLayout.h"
#include "slips/SlipT5007.h"

namespace {

void lines(SlipLayout& page, CSlipData_T5007& f)
{
    page.heading("Statement of Benefits");
    page.note("A slip in your child's name is the child's income: enter it under “Children and other dependants”, net income.").bold(8);
    page.question("Title of this slip:").text(f.box_title);
    page.question("Issued from province of:").province(f.prov);
    page.gap();
    page.line("10", "Box 10 - Workers Compensation Payments", f.box_10);
    page.check(f.fld_bIsIndian, "Tax exempt income under Section 87 of the Indian Act");
    page.line("11", "Box 11 - Social Assistance Payments", f.box_11);
}

}

bool CSlipData_T5007::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    pages.push_back(newPage("TaxForm_Slip_T5007_tab1", 1, this, parent, lines));
    return true;
}

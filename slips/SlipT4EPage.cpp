#include "slips/SlipLayout.h"
#include "slips/SlipT4E.h"

namespace {

void lines(SlipLayout& page, TaxData_Slip_T4E& f)
{
    page.heading("Statement of Employment Insurance Benefits");
    page.question("Title of this slip:").text(f.box_title);
    page.gap();
    page.check(f.box_IsIndian, "Tax exempt income under Section 87 of the Indian Act");
    page.gap();
    page.line("7", "Box 7 - Repayment rate (%)", f.box_7);
    page.line("14", "Box 14 - Total benefit paid, usually the sum of the boxes below. Enter box 15 as well, if your slip has one.",
              f.box_14);
    page.line("15", "Box 15 - Regular and other benefits paid (line 23500 depends on them)", f.box_15);
    page.line("17", "Box 17 - Employment benefits and support measures paid (e.g. ABE tuition assistance)", f.box_17);
    page.line("18", "Box 18 - Tax exempt benefits", f.box_18);
    page.line("20", "Box 20 - Taxable tuition amount", f.box_20);
    page.line("21", "Box 21 - Non-taxable tuition assistance", f.box_21);
    page.line("22", "Box 22 - Federal income tax deducted", f.box_22);
    page.line("23", "Box 23 - Quebec income tax deducted", f.box_23);
    page.line("24", "Box 24 - Non-resident tax deducted", f.box_24);
    page.line("30", "Box 30 - Total repayment", f.box_30);
    page.line("", "The part of box 30 that you claim on line 23210 (COVID-19 benefits repaid)", f.box_30_F23210);
    page.line("33", "Box 33 - Payments out of the consolidated revenue fund", f.box_33);
    page.line("36", "Box 36 - Provincial Parental Insurance Plan benefits", f.box_36);
    page.line("37", "Box 37 - EI maternity and parental benefits payments", f.box_37);
}

}

bool TaxData_Slip_T4E::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    pages.push_back(newPage("TaxForm_Slip_T4E_tab1", 1, this, parent, lines));
    return true;
}

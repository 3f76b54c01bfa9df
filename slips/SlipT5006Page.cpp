#include "core/TaxYear.h"
#include "slips/SlipLayout.h"
#include "slips/SlipT5006.h"

namespace {

void lines(SlipLayout& page, TaxData_Slip_T5006& f)
{
    page.heading("Statement of Registered Labour-Sponsored Venture Capital Corporation Class A Shares");
    page.gap();
    page.question("Title of this slip:").text(f.box_name);
    page.gap();
    page.row().box("2", "Name of qualifying trust's annuitant", f.box_2)
        .box("3", "Federal registration number", f.box_3)
        .box("4", "Account number", f.box_4);
    page.row().box("7", "Number of shares", f.box_7)
        .box("8", "Consideration paid", f.box_8)
        .box("8a", "Assistance amount for box 8", f.box_8_assis);
    page.row().box("9", "Number of shares", f.box_9)
        .box("10", "Consideration paid", f.box_10)
        .box("10a", "Assistance amount for box 10", f.box_10_assis);
    page.row().box("11", filled("Special tax (%1%)", Tax::LabourFundsRate), f.box_11);
}

}

bool TaxData_Slip_T5006::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    pages.push_back(newPage("TaxForm_Slip_T5006_tab1", 1, this, parent, lines));
    return true;
}

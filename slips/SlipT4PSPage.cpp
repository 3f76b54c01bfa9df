#include "slips/SlipLayout.h"
#include "slips/SlipT4PS.h"

namespace {

void lines(SlipLayout& page, TaxData_Slip_T4PS& f)
{
    page.heading("Statement of Employees Profit Sharing Plan Allocations and Payments");
    page.question("Title of this slip:").text(f.box_name);
    page.gap();
    page.row().box("24", "Actual amount of dividends other than eligible dividends", f.box_24)
        .box("25", "Taxable amount of dividends other than eligible dividends", f.box_25)
        .box("26", "Dividend tax credit for dividends other than eligible dividends", f.box_26);
    page.row().box("30", "Actual amount of eligible dividends", f.box_30)
        .box("31", "Taxable amount of eligible dividends", f.box_31)
        .box("32", "Dividend tax credit for eligible dividends", f.box_32);
    page.row().box("34", "Capital gains or losses", f.box_34)
        .under("34").check(f.box_ws_bBox34Prd1, "Before June 25, 2024")
        .box("35", "Other employment income", f.box_35)
        .box("36", "Total amount forfeited due to withdrawal from plan", f.box_36);
    page.row().box("37", "Foreign non-business income", f.box_37)
        .box("38", "Foreign capital gains or losses", f.box_38)
        .box("39", "Foreign non-business income tax", f.box_39);
    page.row().box("41", "Employees profit sharing plan contributions", f.box_41);
}

}

bool TaxData_Slip_T4PS::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    pages.push_back(newPage("TaxForm_Slip_T4PS_tab1", 1, this, parent, lines));
    return true;
}

#include "slips/SlipLayout.h"
#include "slips/SlipT4AP.h"

namespace {

void lines(SlipLayout& page, TaxData_Slip_T4AP& f)
{
    page.heading("Statement of Canada Pension Plan Benefits");
    page.question("Title of this slip:").text(f.box_title);
    page.gap();
    page.question("Is this benefit a CPP or QPP benefit?").choice(f.box_IsCPP, {"Canada Pension Plan", "Quebec Pension Plan"});
    page.check(f.box_IsIndian, "Tax exempt income under Section 87 of the Indian Act");
    page.gap();
    page.line("14", "Box 14 - Retirement benefit", f.box_14);
    page.check(f.box_FirstYearRetirement, "Check if this is the first year in which you receive the retirement benefit");
    page.line("15", "Box 15 - Survivor benefit", f.box_15);
    page.line("16", "Box 16 - Disability benefit", f.box_16);
    page.line("17", "Box 17 - Child benefit (only your own)", f.box_17)
        .tip("Only your own, as the child of somebody who is disabled or has died. Your children's benefits are their income, even if you"
             " got them: enter them under “Children and other dependants”, net income.");
    page.line("18", "Box 18 - Death benefit", f.box_18);
    page.whoseDeath(f, f.box_18, f.box_18_ownDeath);
    page.line("19", "Box 19 - Post-retirement benefit", f.box_19);
    page.line("20", "Box 20 - Taxable CPP benefits (the sum of boxes 14 to 19)").total(f.box_20);
    page.gap();
    page.line("21", "Box 21 - Number of months for disability benefit", f.box_21);
    page.line("22", "Box 22 - Income tax deducted", f.box_22);
    page.line("J", "Quebec income tax (box J of RL-2)", f.box_qc_tax);
    page.line("23", "Box 23 - Number of months for retirement benefit", f.box_23);
}

}

bool TaxData_Slip_T4AP::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    pages.push_back(newPage("TaxForm_Slip_T4AP_tab1", 1, this, parent, lines));
    return true;
}

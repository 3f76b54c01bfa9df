#include "slips/SlipLayout.h"
#include "slips/SlipT5013.h"

namespace {

void lines(SlipLayout& page, TaxData_Slip_T5013& f)
{
    page.heading("Statement of Partnership Income");
    page.check(f.box_m_isForeignSlip, "This tax slip is from a foreign country.");
    page.gap();
    page.row().box("", "Partnership ID", f.box_partnershipID)
        .box("", "Tax Shelter ID", f.box_taxshelterID)
        .box("", "Partnership Name", f.box_name);
    page.row().box("", "GST/HST Account (Optional)", f.box_GSTNumber)
        .box("", "Industry Code (Optional)", f.box_IndustryCode);
    page.gap();
    page.question("Address (Optional in most cases)").text(f.box_Address);
    page.question("Percentage of this slip that you claim:").amount(f.box_percent);
    page.gap();
    page.row().box("30", "Total capital gain (loss)", f.box_30);
    page.row().box("101", "Limited partnership farming income (loss)", f.box_101)
        .box("103", "Limited partnership fishing income (loss)", f.box_103)
        .box("104", "Limited partnership business income (loss)", f.box_104);
    page.row().box("107", "Limited partner's rental income (loss)", f.box_107)
        .box("108", "Limited partner's loss available to carry forward", f.box_108)
        .box("109", "Loss carried forward that is eligible this year", f.box_109);
    page.row().box("113", "Return of Capital", f.box_113).box("114", "Other income", f.box_114);
    page.row().box("128", "Interest from Canadian sources", f.box_128)
        .box("129", "Actual amount of non-eligible dividends", f.box_129)
        .box("130", "Taxable amount of non-eligible dividends", f.box_130);
    page.row().box("131", "Dividend tax credit for non-eligible dividends", f.box_131)
        .box("132", "Actual amount of eligible dividends", f.box_132)
        .box("133", "Taxable amount of eligible dividends", f.box_133);
    page.row().box("134", "Dividend tax credit for eligible dividends", f.box_134)
        .box("135", "Foreign dividend and interest income", f.box_135)
        .box("137", "Business investment loss", f.box_137);
    page.row().box("145", "Dividend rental arrangement compensation payments", f.box_145).box("146", "Other investment income", f.box_146);
    page.row().box("151", "Capital gains (losses)", f.box_151)
        .box("168", "Income tax deducted", f.box_168)
        .box("171", "Foreign tax paid on non-business income", f.box_171);
    page.row().box("172", "Foreign tax paid on business income", f.box_172)
        .box("210", "Carrying charges", f.box_210)
        .box("236", "Journalism labour tax credit", f.box_236);
    page.gap();
    page.note("Boxes 110 to 112 and 116 to 127, rental income and that of a business, go on the form Partnerships, in the menu"
              " “Forms”, “Self-Employment”.");
    page.note("Boxes 190 to 200 may count on Form T1229, in the menu “Forms”, “Investments and Property”.");
}

}

bool TaxData_Slip_T5013::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    pages.push_back(newPage("TaxForm_Slip_T5013_tab1", 1, this, parent, lines));
    return true;
}

#include "core/TaxYear.h"
#include "corvane/pages/pages.h"
#include "forms/work/RC359.h"

static void lines(LineLayout& page, TaxData_RC359& f)
{
    page.title("Excess amount of an employees profit sharing plan (EPSP)");
    page.outer("", "If you are a specified employee, enter the amount of contributions from box 41 of your T4PS slip.", "1").amount(f.fld_1)
        .tip("A specified employee owns at least 10% of the shares of some class in the employer's company, or doesn't deal at arm's length"
             " with the employer, as a close relative of the owner. Others leave this form out.");
    page.inner("", "Enter your employment income from the same employer who made contributions to the EPSP for which you received your T4PS"
                   " slip. Also include wage loss replacement benefits received related to this employment.", "2").amount(f.fld_2);
    page.inner("-", "Subtract any of the following that are related to the employment income reported on line 2: security options benefits"
                    " (box 38 of your T4 slip), or other employment income (box 35 of your T4PS slip).", "3").amount(f.fld_3);
    page.inner("=", "Line 2 minus line 3", "4").total(f.fld_4);
    page.inner("X", "Rate", "5").fixed(filled("%1%", Tax::ProfitSharing));
    page.inner("=", "Multiply line 4 by line 5.").total(f.fld_6).carry("-", "6");
    page.outer("68210=", "Line 1 minus line 6 (if negative, enter 0)", "7").total(f.fld_6821).word("Excess EPSP amount").bold(8);
    page.remark("Include this amount on line 22900 of your return.");
    page.gap();
    page.title("Tax on excess EPSP amount");
    page.outer("", "Enter the amount from line 7.", "8").total(f.fld_8);
    page.outer("X", "Enter the rate for your province or territory of residence at the end of the year", "9").total(f.fld_9);
    page.outer("=", "Tax on excess EPSP amount", "10").bold(8).total(f.fld_10);
    page.remark("Multiply line 8 by line 9. Include the amount from line 10 on line 41800 of your return.");
}

bool TaxData_RC359::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    pages.push_back(newPage("TaxForm_RC359_tab1", 1, this, parent, lines));
    return true;
}

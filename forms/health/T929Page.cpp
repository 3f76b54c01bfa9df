#include "core/TaxYear.h"
#include "corvane/pages/pages.h"
#include "forms/health/T929.h"

static void lines(LineLayout& page, TaxData_T929New& f)
{
    page.title("Disability supports deduction");
    page.gap();
    page.title("Step 1 - Disability supports expenses");
    using Support = DisabilitySupport;
    page.sheet({"", "Column 1 - Device or service", "Column 2 - Amount paid", "Column 3 - Amount reimbursed"})
        .numberedRows(f.supports, &Support::fld_device, &Support::fld_amount, &Support::fld_reimbursed_amount);
    page.outer("", "Enter the total of all amounts in column 2", "1").total(f.fld_1);
    page.outer("", "Enter the total of all amounts in column 3", "2").total(f.fld_2);
    page.outer("", "Net disability supports expenses", "3").bold(8).total(f.fld_3);
    page.note("Subtract line 2 from line 1");
    page.gap();
    page.title("Step 2 - Calculate your disability supports deduction");
    page.remark("If you attended a designated educational institution or a secondary school at which you were enrolled in an educational"
                " program, complete lines 5 to 11. Otherwise leave the weeks on line 9 empty.");
    page.gap();
    page.outer("", "Enter your earned income", "4").amount(f.fld_4);
    page.gap();
    page.inner("", "Enter your net income: line 23600 of your return before the deduction on line 21500", "5").amount(f.fld_5);
    page.inner("", "Enter your earned income from line 4 ", "6").total(f.fld_6);
    page.inner("", "Line 5 minus line 6 (if negative, enter '0') ", "7").total(f.fld_7);
    page.inner("", "Number of weeks in the year that you attended the institution or secondary school", "9")
        .beside("", "").amount(f.fld_8a)
        .word(filled(" X $%1 =", Tax::DisabilitySupportsPerWeek)).total(f.fld_8);
    page.gap();
    page.outer("", filled("Enter the amount from line 7 or line 9, whichever is less (maximum $%1) ",
                          Tax::DisabilitySupportsOfStudent), "10").total(f.fld_9);
    page.outer("", "Add lines 4 and 10 ", "11").total(f.fld_10);
    page.gap();
    page.outer("", "Enter the amount from line 3 or line 11, whichever is less ", "12").total(f.fld_11);
    page.gap();
    page.note("Enter the amount from line 12 on line 21500 of your income tax and benefit return.");
    page.note("Unused disability support amounts cannot be applied to another year.");
}

bool TaxData_T929New::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    pages.push_back(newPage("TaxForm_T929New_tab1", 1, this, parent, lines));
    return true;
}

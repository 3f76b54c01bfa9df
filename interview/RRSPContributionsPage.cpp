#include "core/TaxYear.h"
#include "corvane/pages/pages.h"
#include "interview/RRSPContributions.h"

namespace {

void contributions(LineLayout& page, TaxData_RRSPContrib& f)
{
    page.title("Contributions made to your RRSP or your spouse's or common-law partner's RRSP", 10);
    page.remark("Enter only receipts in your name. One for a spouse's plan counts for whoever paid.");
    page.gap();
    page.note(filled("Enter the RRSP and SPP contributions made from %1, %2, to December 31, %2", Tax::FirstSavings, TaxYear));
    page.outer("", "For yourself", "1").amount(f.fld_2);
    page.outer("+", "For spouse or common-law partner (RRSP or SPP, paid by you)", "2").amount(f.fld_spouse_2);
    page.gap();
    page.note(filled("Enter the RRSP and SPP contributions made from January 1, %1, to %2, %1", TaxYear + 1, Tax::LastSavings));
    page.outer("+", "For yourself", "3").amount(f.fld_3);
    page.outer("+", "For spouse or common-law partner (RRSP or SPP, paid by you)", "4").amount(f.fld_spouse_3);
    page.outer("=", "Add lines 1 to 4, Total RRSP contribution.", "5").total(f.fld_245);
    page.remark("Schedule 7 works out from these amounts what you can deduct. It adds the contributions of your PRPP slips by itself:"
                " leave them out here. What repays the Home Buyers' Plan (HBP) is a part of these amounts, not another one: line 24600 of"
                " Schedule 7 takes it off.");
    page.gap();
    page.title("If you paid in, enter your RRSP limit", 8);
    page.remark(filled("It is the most that you can deduct this year. If you earned nothing in Canada before %1, it is 0.", TaxYear));
    page.outer("", "RRSP deduction limit: amount A on last year's notice of assessment, and in My Account").amount(f.fld_RRSP_limit);
    page.outer("", "Unused RRSP contributions of previous years: amount B there (0 if it has none)").amount(f.fld_RRSP_Unused);
}

}

bool TaxData_RRSPContrib::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    pages.push_back(newPage("TaxForm_RRSPContrib_tab1", 1, this, parent, contributions));
    return true;
}

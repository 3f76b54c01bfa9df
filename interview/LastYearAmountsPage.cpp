#include "corvane/pages/pages.h"
#include "interview/LastYearAmounts.h"

namespace {

void amounts(LineLayout& page, TaxData_LastYearAmounts& f)
{
    page.title("Amounts from last year's notice of assessment", 10);
    page.gap();
    page.title("Studies", 8);
    page.outer("", "Federal unused tuition amount carryforward").amount(f.fld_TuitionUnusedAmtFed);
    page.remark("It lowers your tax even years after your studies.");
    page.outer("", "Provincial unused tuition amount carryforward").amount(f.fld_TuitionUnusedAmtProv);
    page.outer("", "Canada training credit limit").amount(f.fld_CTC_limit);
    page.gap();
    page.title("RRSP", 8);
    page.outer("", "RRSP deduction limit: amount A on the notice").amount(f.fld_RRSP_limit);
    page.remark("It is the most that you can deduct this year.");
    page.outer("", "Unused RRSP contributions of previous years: amount B on the notice").amount(f.fld_RRSP_Unused);
    page.remark("It is what you contributed but haven't deducted yet.");
    page.outer("", "Home Buyers' Plan (HBP): minimum repayment").amount(f.fld_RRSP_HBPRepay);
    page.outer("", "Lifelong Learning Plan (LLP): minimum repayment").amount(f.fld_RRSP_LLPRepay);
    page.remark("What you don't repay on Schedule 7 is income on line 12900.");
    page.gap();
    page.title("Losses", 8);
    page.outer("", "Net capital loss of other years").amount(f.fld_NetCapitalLoss);
    page.outer("", "Restricted farm losses of other years (section 31)").amount(f.fld_Section31FarmLoss);
    page.outer("", "Farming and fishing losses of other years").amount(f.fld_FarmLoss);
    page.outer("", "Non-capital losses of other years").amount(f.fld_NonCapitalLoss);
    page.gap();
    page.title("Other", 8);
    page.outer("", "Closing balance of deferred security options benefit of previous tax year").amount(f.fld_CloseDeferSecOptAmt);
}

}

bool TaxData_LastYearAmounts::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    pages.push_back(newPage("TaxForm_LastYearAmounts_tab1", 1, this, parent, amounts));
    return true;
}

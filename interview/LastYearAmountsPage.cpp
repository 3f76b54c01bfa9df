#include "corvane/pages/pages.h"
#include "interview/LastYearAmounts.h"

namespace {

void amounts(LineLayout& page, TaxData_LastYearAmounts& f)
{
    page.title("Amounts from Your Last Year Tax Return Assessment", 10);
    page.gap();
    page.title("RRSP related", 8);
    page.outer("", "RRSP contribution limit, showing as amount A in notice of assessment").word("RRSP limit").bold(8)
        .amount(f.fld_RRSP_limit);
    page.remark("RRSP contribution limit is a maximum amount that you can contribute into RRSP in the tax year.");
    page.outer("", "Unused RRSP contributions from previous years, showing as amount B in notice of assessment.")
        .word("Unused RRSP").bold(8).amount(f.fld_RRSP_Unused);
    page.remark("Unused RRSP contributions is what you contributed but didn't use to claim deduction yet.");
    page.outer("", "HBP repayment minimum amount").amount(f.fld_RRSP_HBPRepay);
    page.outer("", "LLP repayment minimum amount").amount(f.fld_RRSP_LLPRepay);
    page.remark("HBP is the Home Buyers' Plan, LLP the Lifelong Learning Plan. What you don't repay on Schedule 7 is income on"
                " line 12900.");
    page.gap();
    page.title("Tuition related", 8);
    page.outer("", "Federal unused tuition amount carryforward").amount(f.fld_TuitionUnusedAmtFed);
    page.outer("", "Provincial unused tuition amount carryforward").amount(f.fld_TuitionUnusedAmtProv);
    page.outer("", "Canada training credit limit").amount(f.fld_CTC_limit);
    page.gap();
    page.title("Loss carryforward", 8);
    page.outer("", "Net capital loss of other years").amount(f.fld_NetCapitalLoss);
    page.outer("", "Section 31 registered farm loss carryforward amount").amount(f.fld_Section31FarmLoss);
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

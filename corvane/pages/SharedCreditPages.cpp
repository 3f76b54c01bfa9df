#include "corvane/pages/SharedCreditPages.h"

void lines(LineLayout& page, CWSAgeAmtData& w)
{
    page.title("Age Amount Calculation");
    page.outer("", "Maximum age amount", "1").total(w.fld_age_largest);
    page.inner("", "Amount from line 23600 of your return", "2").total(w.fld_age_netincome);
    page.inner("-", "Income threshold", "3").total(w.fld_age_threshold);
    page.inner("=", "Line 2 minus line 3 (if negative, enter '0')", "4").total(w.fld_age_excess);
    page.outer("-", "15% of line 4", "5").total(w.fld_age_reduction);
    page.outer("=", "Line 1 minus line 5 (if negative, enter '0')", "6").total(w.fld_age_amount);
}

void lines(LineLayout& page, DataWSAdoptionExpense& w)
{
    page.title("Adoption Expenses");
    page.note("Enter the eligible expenses of each adoption, less what was paid back.");
    page.outer("", "First child").amount(w.children[1].fld_adoption);
    page.outer("+", "Second child").amount(w.children[2].fld_adoption);
    page.outer("+", "Third child").amount(w.children[3].fld_adoption);
    page.outer("=", "Total, up to the maximum for each child").total(w.fld_adoption_total);
}

void lines(LineLayout& page, CWSDisabilityTransferAmtData& w)
{
    page.title("Disability Amount Transferred from a Dependant");
    page.outer("", "Dependant").dependant(w.fld_idxDep);
    page.note("If the dependant was under 18: child care and attendant care expenses");
    page.outer("", "claimed for the dependant by anyone").amount(w.fld_dep_care);
    page.outer("", "Disability amount and supplement", "1").total(w.fld_dep_disability);
    page.outer("+", "The dependant's other credits: lines 30000 to 31500 of the dependant's return", "2").amount(w.fld_dep_credits);
    page.outer("-", "The dependant's taxable income", "3").amount(w.fld_dep_taxableincome);
    page.outer("=", "Line 1 plus line 2 minus line 3, at most line 1", "4").total(w.fld_dep_transfer);
}

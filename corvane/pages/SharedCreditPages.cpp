#include "corvane/pages/SharedCreditPages.h"

void lines(LineLayout& page, CWSAgeAmtData& w)
{
    page.title("Age Amount Calculation");
    page.outer("", "Maximum age amount", "1").total(w.fld_age_largest);
    page.inner("", "Your net income (line 23600)", "2").total(w.fld_age_netincome);
    page.inner("-", "Income threshold", "3").total(w.fld_age_threshold);
    page.inner("=", "Line 2 minus line 3 (if negative, enter '0')", "4").total(w.fld_age_excess);
    page.outer("-", "Line 4 multiplied by the rate of reduction (federal: 15%)", "5").total(w.fld_age_reduction);
    page.outer("=", "Line 1 minus line 5 (if negative, enter '0')", "6").total(w.fld_age_amount);
    page.note("Line 6 is '0' unless you were 65 or older in the tax year.");
    page.note("If your credits are pro-rated, as after a move to or from Canada or in a bankruptcy, so are lines 1 and 3.");
    page.note("Up to a bankruptcy, line 2 is the same part of your net income of the whole year.");
}

void lines(LineLayout& page, DataWSAdoptionExpense& w)
{
    page.title("Adoption Expenses");
    page.note("Enter the eligible expenses for each adopted child, less any reimbursement.");
    page.outer("", "First child").amount(w.children[1].fld_adoption).startsHere();
    page.outer("+", "Second child").amount(w.children[2].fld_adoption);
    page.outer("+", "Third child").amount(w.children[3].fld_adoption);
    page.outer("=", "Total, counting each child up to the maximum").total(w.fld_adoption_total);
}

void lines(LineLayout& page, CWSDisabilityTransferAmtData& w)
{
    page.title("Disability Amount Transferred from a Dependant");
    page.outer("", "Dependant with an approved Form T2201").dependant(w.fld_idxDep);
    page.outer("", "If the dependant was under 18: child care and attendant care expenses claimed for the dependant by anyone")
        .amount(w.fld_dep_care)
        .tip("Until you enter it, the program takes the child care and attendant care that it knows. Please add care at a special school.");
    page.outer("", "Disability amount, with the supplement if the dependant was under 18", "1").total(w.fld_dep_disability);
    page.outer("+", "Total of the amounts that the dependant can claim before the disability amount (federal: lines 30000 to 31400 of the"
                    " dependant's return)", "2").amount(w.fld_dep_credits);
    page.outer("-", "The dependant's taxable income (line 26000)", "3").amount(w.fld_dep_taxableincome)
        .tip("Net income without social assistance, workers' compensation and the supplement to old age security. With split income, plus"
             " line 8A of the dependant's Form T1206 (provincial: line 33C).");
    page.outer("=", "Line 1 plus line 2 minus line 3 (at most line 1; if negative, enter '0')", "4").total(w.fld_dep_transfer);
    page.note("If your credits are pro-rated, so is what you claim of line 4.");
}

#include "schedules/Sch8Pages.h"

namespace {

void elections(LineLayout& page, TaxData_Sch8_14& f)
{
    electionQuestions(page, f, {
        .whoAnswers = "For tax payer who received CPP/QPP retirement benefit and age between 60 to 70",
        .deadline = filled("To be valid, an election or revocation that begins in %1 must be filed on or before June 15, %2", TaxYear,
                           TaxYear + 2),
        .notStopped = "There was no election of stopping CPP contribution for self-employment income in effect in the tax year.",
        .stopped = "There was an election to stop CPP contribution for self-employment income in effect for the tax year.",
        .toResume = "I want to revoke an election, made in a prior year, of stopping contributing to the Canada Pension Plan on"
                    " self-employment earnings and resume contributing on the first day of the month that I entered in box 50374.",
    });
}

}

bool TaxData_Sch8_14::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    pages.push_back(newPage("TaxForm_Sch8_14_tab1", 1, this, parent, elections));
    pages.push_back(newPage("TaxForm_Sch8_14_tab5", 5, this, parent, sch8CoveredEarnings));
    pages.push_back(newPage("TaxForm_Sch8_14_tab6", 6, this, parent, sch8PayableOnBusiness));
    pages.push_back(newPage("TaxForm_Sch8_14_tab7", 7, this, parent, sch8ClaimOnWages));
    pages.push_back(newPage("TaxForm_Sch8_14_tab8", 8, this, parent, sch8ClaimOnBusiness));
    return true;
}

#include "forms/RC381Pages.h"

namespace {

void electionsAndMonths(LineLayout& page, TaxData_RC381& f)
{
    electionQuestions(page, f, {
        .whoAnswers = "For tax payer who received CPP/QPP retirement benefit and age between 65 to 70",
        .deadline = "",
        .notStopped = "There was no election of stopping CPP contribution for self-employment income in effect in tax year.",
        .stopped = "There was an election to stop CPP contribution for self-employment income in effect for full tax year.",
        .toResume = "I want to revoke an election made in a prior year to stop contributing to the Canada Pension Plan on my"
                    " self-employment earnings and resume contributing on the first day of the month that I entered in box 50374.",
    });
}

}

bool TaxData_RC381::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    pages.push_back(newPage("TaxForm_RC381_tab1", 1, this, parent, electionsAndMonths));
    pages.push_back(newPage("TaxForm_RC381_tab6", 6, this, parent, rc381EnhancedAndBusiness));
    pages.push_back(newPage("TaxForm_RC381_tab7", 7, this, parent, rc381CoveredEarnings));
    pages.push_back(newPage("TaxForm_RC381_tab8", 8, this, parent, rc381PayableOnBusiness));
    pages.push_back(newPage("TaxForm_RC381_tab9", 9, this, parent, rc381ClaimOnWages));
    pages.push_back(newPage("TaxForm_RC381_tab10", 10, this, parent, rc381ClaimOnBusiness));
    return true;
}

// The slips of registered plans, which have nothing to compute or to check.
#include "slips/SlipLayout.h"
#include "slips/SlipT4ARCA.h"
#include "slips/SlipT4FHSA.h"
#include "slips/SlipT4RIF.h"
#include "slips/SlipT4RSP.h"

namespace {

/** The last return has the whole plan or fund, unless its representative leaves a part to the family's returns. */
void familysPart(SlipLayout& page, const Slip& f, const char* box, const char* plan, const char* designation)
{
    if (f.m_isLastReturn)
        page.note(filled("The part of box %1 that went to the spouse, or to a child or grandchild who depended on the deceased, can be"
                         " taxed as their income instead: then leave it out here, and enter it once in their return, even if no slip of"
                         " theirs has it. If the %2 didn't name them, that needs Form %3.", box, plan, designation)).bold(8);
}

void savingsPlan(SlipLayout& page, TaxData_Slip_T4RSP& f)
{
    page.heading("Statement of RRSP Income");
    page.question("Title of this slip:").text(f.box_title);
    familysPart(page, f, "34", "plan", "T2019");
    page.afterSpouse(f, f.box_bSpouseDeath);
    page.check(f.box_bSpouseRRSP, "Check if this is a spouse RRSP (box 24: yes). The person named on the slip claims the income tax"
                                  " deducted.");
    page.gap();
    page.row().box("16", "Annuity payments", f.box_16)
        .box("18", "Refund of premiums", f.box_18)
        .box("20", "Refund of excess contributions", f.box_20);
    page.row().box("22", "Withdrawal and commutation payments", f.box_22)
        .box("25", "LLP withdrawal", f.box_25)
        .box("26", "Amounts deemed received on deregistration", f.box_26);
    page.row().box("27", "HBP withdrawal", f.box_27)
        .box("28", "Other income or deductions", f.box_28)
        .box("30", "Income tax deducted", f.box_30);
    page.row().box("34", "Amounts deemed received on death", f.box_34).box("37", "Advanced life deferred annuity", f.box_37);
}

void incomeFund(SlipLayout& page, TaxData_Slip_T4RIF& f)
{
    page.heading("Statement of Income From a Registered Retirement Income Fund");
    page.question("Title of this slip:").text(f.box_title);
    familysPart(page, f, "18", "fund", "T1090");
    page.afterSpouse(f, f.box_spousedeath);
    page.check(f.box_deathRRIF, "Check if this income came from the RRIF of somebody else, who had died.");
    page.gap();
    page.row().box("16", "Taxable amount", f.box_16)
        .box("18", "Amounts deemed received on death", f.box_18)
        .box("20", "Amounts deemed received on deregistration", f.box_20);
    page.row().box("22", "Other income or deduction", f.box_22).box("24", "Excess amount", f.box_24);
    page.row().box("28", "Income tax deducted", f.box_28)
        .box("J", "Quebec income tax (box J of RL-2)", f.box_qc_tax)
        .box("37", "Advanced life deferred annuity", f.box_37);
}

void homeSavingsAccount(SlipLayout& page, TaxData_Slip_T4FHSA& f)
{
    page.heading("First Home Savings Account Statement");
    page.note(filled("If you opened your first FHSA in %1, paid in or took money out, your return needs Schedule 15, too. This program"
                     " doesn't have it: please get it at canada.ca.", TaxYear));
    page.question("Title of this slip:").text(f.box_name);
    page.gap();
    page.row().box("18", "Contribution", f.box_18)
        .box("20", "Qualifying withdrawals", f.box_20)
        .box("22", "Taxable withdrawals", f.box_22);
    page.row().box("24", "FHSA beneficiary distribution received", f.box_24)
        .box("26", "Amount deemed received on FHSA cessation", f.box_26)
        .under("26").check(f.box_26_is_bene, "As beneficiary")
        .box("28", "Security for a loan", f.box_28);
    page.row().box("30", "Income tax deducted", f.box_30)
        .box("32", "RRSP transfers in", f.box_32)
        .box("34", "Spousal RRSP transfer in", f.box_34);
    page.row().box("36", "Designated - RRSP/RRIF transfer out", f.box_36).box("38", "Designated - withdrawals", f.box_38);
}

void compensationArrangement(SlipLayout& page, TaxData_Slip_T4ARCA& f)
{
    page.heading("Statement of Distributions From a Retirement Compensation Arrangement");
    page.question("Title of this slip:").text(f.box_name);
    page.gap();
    page.row().box("12", "Refund of employer contributions", f.box_12)
        .box("14", "Refund of employee contributions", f.box_14)
        .box("16", "Distributions", f.box_16);
    page.row().box("17", "Distributions eligible for pension income splitting", f.box_17)
        .box("18", "Selling price of an interest in the RCA", f.box_18)
        .box("20", "Other amounts", f.box_20);
    page.row().box("22", "Income tax deducted", f.box_22);
}

}

bool TaxData_Slip_T4RSP::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    pages.push_back(newPage("TaxForm_Slip_T4RSP_tab1", 1, this, parent, savingsPlan));
    return true;
}

bool TaxData_Slip_T4RIF::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    pages.push_back(newPage("TaxForm_Slip_T4RIF_tab1", 1, this, parent, incomeFund));
    return true;
}

bool TaxData_Slip_T4FHSA::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    pages.push_back(newPage("TaxForm_Slip_T4FHSA_tab1", 1, this, parent, homeSavingsAccount));
    return true;
}

bool TaxData_Slip_T4ARCA::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    pages.push_back(newPage("TaxForm_Slip_T4ARCA_tab1", 1, this, parent, compensationArrangement));
    return true;
}

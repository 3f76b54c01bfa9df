#include "core/TaxYear.h"
#include "corvane/pages/pages.h"
#include "schedules/Sch13.h"

namespace {

void premiums(LineLayout& page, TaxData_Sch13& f)
{
    page.title("Employment Insurance Premiums on Self-Employment and Other Eligible Earnings");
    page.remark("Complete this schedule to calculate the amount of your employment insurance (EI) premiums on self-employment and other"
                " eligible earnings only if you have entered into an agreement with the Canada Employment Insurance Commission through"
                " Service Canada to participate in the EI program for access to EI special benefits.");
    page.gap();
    page.title("Net self-employment income");
    page.note("Enter the total amounts from line 11 plus line 29 of your return.");
    // Calculate derives this line from the host's figure, less agency income and the slip income
    // below, so it is a total and not an amount to enter.
    page.outer("", "If you have self-employment income for which you received a T4 slip, with EI premiums shown in box 18, do not include"
                   " any net income (or loss) you reported on lines 13500 to 14300 from that T4 slip."
                   " (if negative, enter '0')", "1").total(f.fld_1).from(T1);
    page.inner("", "Net income (or loss) from those T4 slips, which line 1 leaves out").amount(f.fld_ws_InsuredOnSlips);
    page.outer("54493+", "If you are employed by a corporation but not eligible to participate in the EI program as an employee because you"
                         " control more than 40% of the voting shares of that corporation, enter the amount from box 14 of all your T4"
                         " slips from that corporation.", "2").amount(f.fld_5493).from(ENUMTYPE_SLIP::T4);
    page.outer("54494+", "If you are an Indian registered, or eligible to be registered, under the Indian Act, and you earned tax-exempt,"
                         " self-employment income on a reserve in Canada, enter your total tax-exempt self-employment income.", "3")
        .amount(f.fld_5494);
    page.outer("=", "Add lines 1 to 3.", "4").total(f.fld_4);
    page.gap();
    page.remark("You do not have to pay any premiums on your self-employment and other eligible earnings, if the total of your EI"
                " premiums:");
    // Calculate compares the premiums deducted with just one of these two limits, chosen by
    // province. Reaching the limit exactly is enough: the test there asks whether the limit
    // exceeds the premiums, and equal amounts fail it.
    page.remark(filled("1. from box 18 and box 55 of all your T4 slips is $%1 or more (for non-Quebec residents)", Tax::InsurancePremium));
    page.remark(filled("2. from box 18 of all your T4 slips is $%1 or more (for residents of Quebec)", Tax::InsurancePremiumInQuebec));
    page.remark("Lines 9 and 10 are then 0.");
    page.gap();
    page.outer("", "Maximum insurable earnings", "5").total(f.fld_5);
    page.title("Total EI insurable earnings", 8);
    page.note("Enter the total amount from box 24 of all your T4 slips. If box 24 is blank, use the amount from box 14, unless box 28"
              " indicates that the T4 earnings are EI-exempt.");
    page.outer("54780-", "If you have employment income for which you did not get a T4 slip, also enter that amount.", "6")
        .check(f.fld_5478_overwrite, "overwrite").amount(f.fld_5478).onlyIf(f.fld_5478_overwrite).from(ENUMTYPE_SLIP::T4);
    page.outer("=", "Line 5 minus line 6 (if negative, enter '0')", "7").total(f.fld_7);
    page.gap();
    page.outer("", "Enter the amount from line 4 or line 7, whichever is less.", "8").total(f.fld_8);
    page.title("EI premiums payable on self-employment and other eligible earnings", 8);
    page.outer("", filled("Residents of a province or a territory other than Quebec: (max. $%1)", Tax::InsurancePremium), "9")
        .beside("", "").total(f.fld_8_1).word(filled("X %1% =", Tax::InsuranceRate)).total(f.fld_NonQCResult);
    page.outer("", filled("Residents of Quebec: (max. $%1)", Tax::InsurancePremiumInQuebec), "10")
        .beside("", "").total(f.fld_8_2).word(filled("X %1% =", Tax::InsuranceRateInQuebec)).total(f.fld_QCResult);
    page.note("Enter the amount from line 9 or line 10, whichever applies, on line 31217 and 42120 of your return.");
}

}

bool TaxData_Sch13::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    pages.push_back(newPage("TaxForm_Sch13_tab1", 1, this, parent, premiums));
    return true;
}

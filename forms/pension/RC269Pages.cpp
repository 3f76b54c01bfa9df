#include "core/TaxYear.h"
#include "corvane/pages/pages.h"
#include "forms/pension/RC269.h"

namespace {

void earnings(LineLayout& page, TaxData_RC269& f)
{
    page.title("Employee Contributions to a Foreign Pension Plan or Social Security Arrangement - Non-United States Plans or"
               " Arrangements");
    page.gap();
    page.title("Part 1 - Contributions to a foreign social security arrangement");
    page.gap();
    page.title("Calculating the non-refundable tax credit", 10);
    page.gap();
    page.outer("", "Enter the number of months during which CPP applied in the tax year (0 to 12)", "A").amount(f.fld_cpp_months)
        .tip("Usually 12. Leave out the months up to your 18th birthday or after your 70th, those with a disability pension from the CPP or"
             " QPP, and those after you chose to stop contributing.");
    page.outer("", "Your additional maximum pensionable earnings for the tax year", "B").total(f.fld_YAMPE);
    page.outer("", "Your maximum pensionable earnings for the tax year", "C").total(f.fld_YMPE);
    page.outer("", "Your maximum basic exemption for the tax year", "D").total(f.fld_BasicExempt);
    page.gap();
    page.outer("", "CPP pensionable earnings (box 26 of all your T4 slips)", "1").total(f.fld_cpp_earning).from(ENUMTYPE_SLIP::T4);
    page.outer("51180+", "Earnings for services performed in Canada on which the social security contributions were made", "2")
        .amount(f.fld_51180);
    page.outer("=", "Line 1 plus line 2", "3").total(f.fld_total_earning);
    page.inner("", "Enter whichever is less: amount from line 3 or line B.").total(f.fld_pension_earning).carry("", "4");
    page.inner("-", "Amount from line C.", "5").total(f.fld_YMPE1);
    page.note("Earnings subject to second additional contributions: ");
    page.inner("=", "Line 4 minus line 5 (if negative, enter '0')").total(f.fld_IncSubj2ndCPP).carry("-", "6");
    page.outer("=", "Line 4 minus line 6", "7").total(f.fld_Line7);
    page.outer("-", "Amount from line D", "8").total(f.fld_cpp_exempt);
    page.note("Earnings subject to base and first additional contributions:");
    page.outer("=", filled("Line 7 minus line 8 (if negative, enter '0', max. $%1)", Tax::ContributoryEarnings), "9")
        .total(f.fld_IncSubj1stCPP);
}

void limits(LineLayout& page, TaxData_RC269& f)
{
    page.gap();
    page.title("Contribution limits", 10);
    page.aside("", "Amount from line 9").total(f.fld_Line9_1);
    page.outer("=", filled(" X %1% = (max. $%2.00)", Tax::BaseRateOfCPP, Tax::BaseCPP), "10").total(f.fld_BaseCPP);
    page.aside("", "Amount from line 9").total(f.fld_Line9_2);
    page.inner("=", filled(" X %1% = (max. $%2.00)", Tax::FirstAdditionalRate, Tax::FirstAdditionalContribution), "11")
        .total(f.fld_EnhCPP);
    page.aside("", "Amount from line 6").total(f.fld_Line6_1);
    page.inner("=", filled(" X %1% = (max. $%2.00)", Tax::SecondAdditionalRate, Tax::SecondAdditionalContribution), "12")
        .total(f.fld_2ndCPP);
    page.inner("=", "Line 11 plus line 12").total(f.fld_AddnCPP).carry("", "13");
    page.inner("", "Amount from line 10", "14").total(f.fld_From10);
    page.inner("-", "Amount of CPP contributions from line 30800 of the return", "15").total(f.fld_F30800).from(T1);
    page.inner("", "Line 14 minus line 15 (if negative, enter '0')").total(f.fld_Line16).carry("", "16");
    page.gap();
    page.inner("", "Amount from line 13", "17").total(f.fld_From13);
    page.inner("-", filled("Amount of CPP enhanced contributions from line 22215 of the return (max. $%1.00)", Tax::EnhancedPensionPlans),
               "18").total(f.fld_F22215).from(T1).tip("Without line 23 below, which that line also has.");
    page.inner("", "Line 17 minus line 18 (if negative, enter '0')").total(f.fld_Line19).carry("", "19");
}

void socialSecurity(LineLayout& page, TaxData_RC269& f)
{
    earnings(page, f);
    limits(page, f);
    page.gap();
    page.title("Non-refundable credit and deduction", 10);
    page.inner("51190", "Amount contributed to a social security arrangement for earnings reported on line 2 above", "20")
        .amount(f.fld_5119).onlyIf([&f] { return f.fld_51180.isPresent(); });
    page.inner("51200-", "Enter the amount from line 16 or line 20, whichever is less").total(f.fld_51200).carry("", "21");
    page.inner("=", "Line 20 minus line 21", "22").total(f.fld_Line22);
    page.outer("51201+", "Enter whichever is less: amount from line 19 or line 22.", "23").total(f.fld_51201);
    page.outer("=", "Line 21 plus line 23", "24").total(f.fld_Line24);
    page.remark("If this amount is less than the amount entered on line 20 above, you may choose to complete Part 2 on the next page.");
}

void conditions(LineLayout& page)
{
    page.title("Part 2 - Contributions to an employer-sponsored pension plan");
    page.remark("Complete this part if:");
    page.remark("(a) you contributed to an eligible foreign employer-sponsored pension plan and all of the following conditions are met:");
    page.remark("- You were participating in the plan on a regular basis just before you began performing services in Canada");
    page.remark("- The contributions are attributable to services you performed in Canada and were made during the period you performed"
                " the service");
    page.remark("- The remuneration that you received for those services is taxable in Canada");
    page.remark("- The total period during which you made contributions while you were temporarily residing in Canada is no more than 60"
                " months (48 months for Finland).");
    page.remark("- The eligible contributions are deductible only in the year in which they were made and only to the extent that"
                " they would qualify for tax relief in your home country if you had been a resident and performed the services in that"
                " country.");
    page.remark("OR");
    page.remark("(b) The amount you entered on line 24 of Part 1 is less than the amount you entered on line 20 of Part 1, and you choose"
                " to deduct the difference here.");
}

void employersPlan(LineLayout& page, TaxData_RC269& f)
{
    conditions(page);
    page.gap();
    page.title("Calculating your deduction", 10);
    page.outer("51210", "Amount of your contributions in the tax year to the foreign employer-sponsored pension plan", "1")
        .amount(f.fld_5121);
    page.remark("Complete lines 2 to 4 if (b) above applies. If not, enter '0' on line 4 and continue at line 5.");
    page.inner("", "Line 20 from Part 1", "2").total(f.fld_Line20PartA);
    page.inner("-", "Line 24 from Part 1", "3").total(f.fld_Line24PartA);
    page.inner("=", "Line 2 minus line 3").total(f.fld_partB_2).carry("+", "4");
    page.outer("=", "Line 1 plus line 4", "5").total(f.fld_partB_3);
    page.gap();
    page.outer("51220", "Your resident compensation in the tax year", "6").amount(f.fld_5122)
        .tip("What the employer of this plan paid you, as far as it is taxable in Canada.");
    page.outer("X", "Rate", "7").fixed(" 9%");
    page.outer("=", "Line 6 multiplied by the percentage on line 7", "8").total(f.fld_partB_4);
    page.gap();
    page.outer("", filled("Money purchase limit ($%1) X 50%", Tax::MoneyPurchaseLimit), "9").total(f.fld_partB_5);
    page.gap();
    page.outer("", "Enter the amount from line 5, line 8, or line 9, whichever is least.", "10").total(f.fld_partB_6);
    page.remark("This amount counts on line 20700 of your return.");
    page.gap();
    page.title("Pension adjustment", 10);
    page.outer("", "Your resident compensation in the tax year", "11").again(f.fld_5122);
    page.outer("X", "Rate", "12").fixed(" 18%");
    page.outer("", "Line 11 multiplied by the percentage on line 12", "13").total(f.fld_partC_1);
    page.gap();
    page.outer("", "Money purchase limit for the tax year", "14").total(f.fld_purchase_limit);
    page.gap();
    page.outer("51230", "Enter the amount from line 13 or line 14, whichever is less.", "15").total(f.fld_5123);
    page.remark("This amount counts on line 20600 of your return.");
}

}

bool TaxData_RC269::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    pages.push_back(newPage("TaxForm_RC269_tab1", {1, "Social security"}, this, parent, socialSecurity));
    pages.push_back(newPage("TaxForm_RC269_tab2", {2, "Employer's plan"}, this, parent, employersPlan));
    return true;
}

#include "core/TaxYear.h"
#include "corvane/pages/pages.h"
#include "forms/work/T2204.h"

namespace {

void overpayment(LineLayout& page, TaxData_T2204_New& f)
{
    using Slip = ENUMTYPE_SLIP;
    page.title("Calculating your employment insurance overpayment");
    page.gap();
    page.outer("", "Total EI insurable earnings (box 24 or, if blank, box 14 of your T4 slips)", "1").amount(f.fld_part2_1).from(Slip::T4);
    page.outer("+", "Total self-employment and other earnings eligible for the EI program for access to EI special benefits", "2")
        .check(f.fld_SelfEarning_overwrite, "overwrite").amount(f.fld_part2_OtherEarning).onlyIf(f.fld_SelfEarning_overwrite).from(Sch13);
    page.outer("=", filled("Add lines 1 and 2. (maximum $%1)", Tax::InsurableEarnings), "3").total(f.fld_part2_TotalEarning);
    page.inner("", "Premiums on your T4 slips (box 18 and, outside Quebec, box 55)", "4")
        .amount(f.fld_part2_PremiumDeducted1).from(Slip::T4);
    page.inner("+", "Premiums payable (line 9 of Schedule 13 or, in Quebec, line 10)", "5").amount(f.fld_part2_Line10Sch13).from(Sch13);
    page.inner("=", "Add lines 4 and 5.").total(f.fld_part2_TotalPremium).carry("", "6");
    page.outer("-", "Amount from line 3", "7").beside("", "").total(f.fld_Line3)
        .word(filled("- $%1 = (if negative, enter '0')", Tax::EarningsWithoutPremium)).total(f.fld_part2_7);
    page.outer("=", "Line 6 minus line 7 (if negative, enter '0')", "8").total(f.fld_part2_8);
    page.gap();
    page.outer("", "Amount from line 4", "9").total(f.fld_part2_PremiumDeducted);
    page.note("Required premiums:");
    page.note("Residents of a province or territory other than Quebec");
    page.aside("", "Amount from line 1").total(f.fld_Line1NonQC);
    page.inner("", filled("X %1% = (maximum $%2.00)", Tax::InsuranceRate, Tax::InsurancePremium), "10").total(f.fld_Line10);
    page.note("Quebec residents");
    page.aside("", "Amount from line 1").total(f.fld_Line1QC);
    page.inner("", filled("X %1% = (maximum $%2.00)", Tax::InsuranceRateInQuebec, Tax::InsurancePremiumInQuebec), "11").total(f.fld_Line11);
    page.outer("-", "Enter the amount from line 10 or line 11, whichever applies", "12").total(f.fld_part2_RequiredPremium);
    page.outer("=", "Line 9 minus line 12 (if negative, enter '0')", "13").total(f.fld_part2_11);
    page.outer("", "Enter whichever is more: amount from line 8 or line 13.", "14").bold(8).total(f.fld_Line14);
    page.title("Employment insurance overpayment", 8);
    page.outer("", "Enter whichever is less: amount from line 9 or line 14. Enter it on line 45000 of your return", "15")
        .total(f.fld_part2_12);
    page.title("Non-refundable tax credit for EI premiums through employment", 8);
    page.outer("", "Enter whichever is least: amount from line 7, 9 or 12", "16").total(f.fld_F31200);
    page.note("Enter it on line 31200 of your return, and on line 58300 of Form 428.");
}

}

bool TaxData_T2204_New::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    pages.push_back(newPage("TaxForm_T2204_New_tab2", 1, this, parent, overpayment));
    return true;
}

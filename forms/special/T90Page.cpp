#include "corvane/pages/pages.h"
#include "forms/special/T90.h"

static void lines(LineLayout& page, TaxData_T90& f)
{
    page.title("Exempt working income");
    page.outer("", "Employment income from box 71 of your T4 slip(s)", "1").amount(f.fld_Box71T4);
    page.outer("+", "Other employment income such as tips, net research grants, and income maintenance insurance plans", "2")
        .amount(f.fld_OtherEmpInc);
    page.outer("+", "Net self-employment income (excluding losses)", "3").amount(f.fld_NetSelfInc);
    page.outer("10000=", "Add lines 1 to 3.", "4").total(f.fld_10000).word("Total exempt working income").bold(8);
    page.gap();
    page.title("Other exempt income");
    page.outer("+", "Canada pension plan (CPP) or Quebec pension plan (QPP) benefits", "5").amount(f.fld_PensionBenefits);
    page.outer("+", "Registered retirement savings plan (RRSP) or Registered retirement income fund (RRIF) income relating to exempt"
                    " pension transfers from a registered pension plan", "6").amount(f.fld_RRSP_RRIF);
    page.outer("+", "Federal, provincial, or territorial government COVID-19 payments received in the year (from your T4A or T4E"
                    " slip)", "7").amount(f.fld_CVD19);
    page.outer("+", "Other pensions and superannuation", "8").amount(f.fld_OtherPension);
    page.outer("+", "Employment Insurance (EI), Provincial parental insurance plan (PPIP), and other benefits (box 18 of your"
                    " T4E slip)", "9").check(f.fld_7_overwrite, "overwrite").amount(f.fld_EIBenefit).onlyIf(f.fld_7_overwrite);
    page.inner("10019", "EI maternity and parental benefits and PPIP benefits included on line 9").amount(f.fld_10019)
        .onlyIf([&f] { return f.fld_EIBenefit.isPresent(); });
    page.outer("+", "Interest, dividends and other investment income", "10").amount(f.fld_Interest);
    page.outer("+", "Net rental income (excluding losses)", "11").amount(f.fld_Rental);
    page.outer("+", "Social assistance payments received from a First Nation/band council", "12").amount(f.fld_SocialAssist);
    page.outer("+", "Other sources of exempt income", "13").amount(f.fld_OtherExemptInc);
    page.outer("=", "Add lines 4 to 13", "14").total(f.fld_SubTotal);
    page.outer("-", "Net rental losses", "15").amount(f.fld_Rental_losses);
    page.outer("=", "Line 14 minus line 15", "16").total(f.fld_line15);
    page.outer("-", "Net self-employment losses", "17").amount(f.fld_NetSelfLoss);
    page.outer("=", "Line 16 minus line 17", "18").total(f.fld_TotalExemptIncome).word("Total exempt income").bold(8);
    page.outer("-", "Deductions relating to exempt earnings above", "19").amount(f.fld_Deduction);
    page.outer("10026=", "Line 18 minus line 19 (if negative, enter '0')", "20").total(f.fld_10026).word("Net exempt income").bold(8);
}

bool TaxData_T90::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    pages.push_back(newPage("TaxForm_T90_tab1", 1, this, parent, lines));
    return true;
}

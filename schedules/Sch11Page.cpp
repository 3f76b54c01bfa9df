#include "core/TaxYear.h"
#include "corvane/pages/pages.h"
#include "schedules/Sch11.h"

namespace {

void tuition(LineLayout& page, TaxData_Sch11& f)
{
    page.title("Tuition, education, and textbook amounts");
    page.note("Use your completed designated forms (T2202, TL11A, and/or TL11C) or other official tuition tax receipts to complete"
              " this schedule.");
    page.gap();
    page.outer("32000+", "Eligible tuition fees paid to Canadian educational institutions for the tax year", "1").amount(f.fld_320)
        .tip("Only for your own studies. What a child transfers to you goes on line 32400 of your return.");
    page.gap();
    page.note("If you are claiming the Canada Training Credit, continue on line 2. Otherwise, enter the amount from line 1 on line 6,"
              " and continue on line 7.");
    page.inner("", "Amount from line 1", "2").beside("", "").again(f.fld_320).word(" X 50% =").total(f.fld_half320);
    page.inner("", "Your Canada training credit limit from your latest notice of assessment or reassessment", "3")
        .amount(f.fld_CTC_limit);
    page.inner("", "Enter the lesser amount from line 2 or 3", "4").total(f.fld_CTC_avail);
    page.title("Canada training credit for the tax year", 8);
    page.note("(cannot be more than line 4)");
    page.outer("", "Enter this amount on line 45350 of your return.", "5")
        .check(f.fld_overwrite_45350, "overwrite").onlyIf([&f] { return f.bCanClaimCTC; })
        .amount(f.fld_45350).onlyIf([&f] { return f.bCanClaimCTC && f.fld_overwrite_45350; })
        .tip("Only people aged 26 to 65 who lived in Canada for the whole year can claim this credit.");
    page.outer("=", "Available Canadian tuition amount for the tax year", "6").bold(8).total(f.fld_AvailTuitionAmt)
        .word("Line 1 minus line 5");
    page.outer("32001+", "Eligible tuition fees paid to foreign educational institutions", "7").amount(f.fld_32001);
    page.outer("=", "Line 6 plus line 7.", "8").total(f.fld_CurTuitionAmt);
    page.outer("+", "Unused federal tuition, education, and textbook amounts from last year's notice of assessment or reassessment", "9")
        .amount(f.fld_Unused);
    page.outer("=", "Total available tuition, education, and textbook amounts", "10").bold(8).total(f.fld_TotalAmt)
        .word("Line 8 plus line 9");
}

void claim(LineLayout& page, TaxData_Sch11& f)
{
    page.gap();
    page.note(filled("Enter the amount of your taxable income from line 26000 of return on line 11 if it is $%1 or"
                     " less. Otherwise, enter the result of the following calculation", Tax::Brackets[1].threshold));
    page.inner("", "Line 81 of your return", "11").beside("", "").total(f.fld_BaseTax)
        .onlyIf([&f] { return f.fld_BaseTax.isPresent(); }).word(filled("/ %1% =", Tax::CreditRate)).total(f.fld_TaxInc)
        .tip("With split income, this includes line 8A of Form T1206.");
    page.inner("-", "Enter the amount from line 107 of your return", "12").total(f.fld_CreditsFromS1);
    page.inner("=", "Line 11 minus line 12 (if negative, enter '0')", "13").total(f.fld_Line12);
    page.title("Unused tuition, education, and textbook amounts claimed for the tax year", 8);
    page.inner("-", "Amount from line 9 or line 13, whichever is less").total(f.fld_UnusedAmtInClaim).carry("", "14");
    page.inner("=", "Line 13 minus line 14", "15").total(f.fld_Line14);
    page.title(filled("%1 tuition, education, and textbook amounts claimed", TaxYear), 8);
    page.outer("+", "Amount from line 8 or line 15, whichever is less", "16").total(f.fld_YearAmtInClaim);
    page.outer("=", "Total tuition, education, and textbook amounts claimed for the tax year", "17").bold(8).total(f.fld_educlaim_amt);
    page.note("Add lines 14 and 16. Enter this amount on line 32300 of your return.");
}

void enrolment(LineLayout& page, TaxData_Sch11& f)
{
    page.gap();
    page.title(filled("%1 Enrolment information", TaxYear));
    page.note("The following additional information is required for the administration of federal programs such as the Canada"
              " workers benefit, scholarship exemption, lifelong learning plan, and various provincial/territorial programs.");
    page.gap();
    page.outer("32005", "Tick this box if you were eligible for the disability tax credit or you had, in the year, a mental or"
                        " physical impairment and a doctor has certified that the effects of the impairment are such that you"
                        " cannot reasonably be expected to be enrolled as a full-time student.").check(f.fld_345);
    page.outer("32010", "Enter the number of months you were enrolled as a part-time student, from"
                        " box 24 of form T2202, column B of TL11A, and TL11C. (max 12)")
        .check(f.fld_overwrite_ColBMonth, "overwrite").amount(f.fld_ColB_Month);
    page.outer("32020", "Enter the number of months you were enrolled as a full-time student, from"
                        " box 25 of form T2202, column C of TL11A, and TL11C. (max 12)")
        .check(f.fld_overwrite_ColCMonth, "overwrite").amount(f.fld_ColC_Month);
}

void transfer(LineLayout& page, TaxData_Sch11& f)
{
    page.gap();
    page.title("Transfer/Carryforward of unused amount");
    page.note("You can transfer all or part of the amount on line 23 to your spouse or common-law partner, to his or her parent"
              " or grandparent, or to your parent or grandparent.");
    page.gap();
    page.outer("", "Amount from line 10", "18").total(f.fld_Line11);
    page.outer("-", "Amount from line 17", "19").total(f.fld_educlaim_amt_1);
    page.outer("=", "Line 18 minus line 19", "20").total(f.fld_total_unused).word("Total unused amount").bold(8);
    page.gap();
    page.note("If you are transferring an amount to another individual, continue on line 21."
              " Otherwise, enter the amount from line 20 on line 25.");
    page.gap();
    page.inner("", filled("Enter the amount from line 8. (maximum $%1)", Tax::TuitionTransfer), "21").total(f.fld_max_amt);
    page.inner("-", "Amount from line 16", "22").total(f.fld_18);
    page.title("Unused tuition amount available to transfer", 8);
    page.inner("=", "Line 21 minus line 22 (if negative, enter '0')", "23").total(f.fld_MaxTransfer);
    page.outer("32700-", "Federal amount transferred. Enter the amount you are transferring (cannot be more than line 23).", "24")
        .amount(f.fld_transferamt);
    page.outer("=", "Unused federal amount available to carry forward to a future year", "25").bold(8).total(f.fld_carryforward)
        .word("Line 20 minus line 24");
}

void lines(LineLayout& page, TaxData_Sch11& f)
{
    tuition(page, f);
    claim(page, f);
    enrolment(page, f);
    transfer(page, f);
}

}

bool TaxData_Sch11::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    pages.push_back(newPage("TaxForm_Sch11_tab1", 1, this, parent, lines));
    return true;
}

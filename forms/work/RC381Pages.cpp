#include "forms/work/RC381Pages.h"

namespace {

void electionsAndMonths(LineLayout& page, TaxData_RC381& f)
{
    electionQuestions(page, f);
    // The lambda holds a reference to f and not a copy, so it answers for the moment it is called
    // and must not be called once f is gone.
    const auto mayOverwrite = [&f] { return f.mayOverwriteMonths(); };
    page.gap();
    page.title("Part 2 - Determine the number of months for the CPP and QPP contributions calculation");
    page.title("Line A - CPP", 8);
    // The conditions build on each other: the box depends on mayOverwriteMonths, the months depend
    // on the box. Each onlyIf stands right behind the item it is meant for, so the order of the
    // chain matters.
    page.outer("", "Enter the number of months during which CPP applies to you in the tax year.", "A")
        .check(f.fld_overwrite_A, "overwrite").onlyIf(mayOverwrite).amount(f.fld_A).onlyIf(f.fld_overwrite_A).tip(MonthsOfCPPTip);
    page.title("Line B - QPP", 8);
    page.outer("", "Enter the number of months during which QPP applies to you in the tax year.", "B")
        .check(f.fld_overwrite_B, "overwrite").onlyIf(mayOverwrite).amount(f.fld_B).onlyIf(f.fld_overwrite_B)
        .tip("This follows from your age and any disability pension. If you chose to stop contributing to the QPP, tick “overwrite” and"
             " enter the months until then.");
    page.gap();
    page.title("CPP:", 8);
    page.outer("", "Your additional maximum pensionable earnings for the year.", "C").total(f.fld_YAMPE);
    page.outer("", "Your maximum pensionable earnings for the year.", "D").total(f.fld_YMPE);
    page.outer("", "Your maximum basic exemption for the year.", "E").total(f.fld_BasicExemption);
    page.outer("", "Your maximum amount subject to second additional contribution for the year.", "F").total(f.fld_Max2ndAdnCntr);
    page.gap();
    page.title("QPP:", 8);
    page.outer("", "Your additional maximum pensionable earnings for the year.", "G").total(f.fld_YAMPE_QPP);
    page.outer("", "Your maximum pensionable earnings for the year.", "H").total(f.fld_YMPE_QPP);
    page.outer("", "Your maximum basic exemption for the year.", "I").total(f.fld_BasicExemption_QPP);
    page.outer("", "Your maximum amount subject to second additional contribution for the year.", "J").total(f.fld_Max2ndAdnCntr_QPP);
}

void contributionsToCPP(LineLayout& page, TaxData_RC381& f)
{
    page.title("Part 3 - Calculating your CPP/QPP contributions on employment income");
    page.outer("50339", filled("Total CPP pensionable earnings. Enter the total of box 26 of all your T4 slips (maximum $%1 per slip)"
                               " where the province of employment is other than Quebec. If box 26 is blank, use box 14.",
                               Tax::SecondPensionableEarnings), "1").total(f.fld_50339);
    page.outer("50329", filled("Total QPP pensionable earnings. Enter the total of box 26 of all your T4 slips (maximum $%1 per slip)"
                               " where the province of employment is Quebec. If box 26 is blank use box 14.",
                               Tax::SecondPensionableEarnings), "2").total(f.fld_50329);
    page.outer("=", "Add lines 1 and 2", "3").total(f.fld_TotalPensionInc).word("Total pensionable earnings").bold(8);
    page.inner("", "Enter the amount from line 1.", "4").total(f.fld_50339_1);
    page.inner("/", "Enter the amount from line 3.", "5").total(f.fld_TotalPensionInc_1);
    page.inner("=", "Line 4 divided by line 5 (include 5 decimals after the period)", "6").total(f.fld_CPPRate);

    page.gap();
    page.title("CPP:", 8);
    page.inner("=", "Amount from line C of Part 2 multiplied by the rate from line 6", "7").total(f.fld_CPPPart_YAMPE);
    page.inner("=", "Amount from line D of Part 2 multiplied by the rate from line 6", "8").total(f.fld_CPPPart_YMPE);
    page.inner("=", "Amount from line E of Part 2 multiplied by the rate from line 6", "9").total(f.fld_CPPPart_BasicExemption);
    page.inner("=", "Amount from line F of Part 2 multiplied by the rate from line 6", "10").total(f.fld_CPPPart_Max2ndAdnCntr);

    page.gap();
    page.outer("", "Enter the amount from line 1 or the amount from line 7, whichever is less.", "11").total(f.fld_IncSubjCPP);
    page.remark("If the amount from line 3 is more than the amount of line D of Part 2, complete lines 12 to 15. If not, enter the amount"
                " from line 11 on line 16 and continue at line 17.");
    page.inner("", "Amount from line 11", "12").total(f.fld_IncSubjCPP_1);
    page.inner("-", "Amount from line 8", "13").total(f.fld_CPPPart_YMPE_1);
    page.inner("=", "Line 12 minus line 13 (if negative, enter '0')", "14").total(f.fld_IncCouldSubjCPP2ndCntr);
    page.note("Earnings subject to second additional CPP contributions:");
    page.outer("-", "Enter whichever is less: amount from line 10 or line 14.", "15").total(f.fld_IncSubjCPP2ndCntr);
    page.outer("=", "Line 11 minus line 15", "16").total(f.fld_IncCouldSubj1stCPP);
    page.outer("-", "Amount from line 9", "17").total(f.fld_CPPIncExmp);
    page.note("Earnings subject to base and first additional CPP contributions:");
    page.outer("=", "Line 16 minus line 17 (if negative, enter '0')", "18").total(f.fld_NetCPPInc);

    page.gap();
    page.outer("50340", "Total actual base and first additional contributions on CPP pensionable earnings from box 16 of all your T4"
                        " slips.", "19").total(f.fld_Part3_CPPPaid);
    page.note("Actual base contributions on CPP pensionable earnings:");
    page.outer("-", "Amount from line 19", "20").beside("", "").total(f.fld_Part3_CPPPaid_1)
        .word(filled("X %1% =", Tax::BaseShareOfCPP)).total(f.fld_Part3_BaseCPPPaid);
    page.note("Actual first additional contributions on CPP pensionable earnings:");
    page.outer("=", "Line 19 minus line 20.", "21").total(f.fld_EnhCPPPaid);

    page.gap();
    page.note(filled("Required base contributions on CPP pensionable earnings: (max $%1.00)", Tax::BaseCPP));
    page.outer("", "Multiply the amount from line 18", "22").beside("", "").total(f.fld_NetCPPInc_1)
        .word(filled("X %1% =", Tax::BaseRateOfCPP)).total(f.fld_BaseCPPPayable);
    page.note(filled("Required first additional contributions on CPP pensionable earnings: (max $%1.00)",
                     Tax::FirstAdditionalContribution));
    page.outer("+", "Multiply the amount from line 18", "23").beside("", "").total(f.fld_NetCPPInc_2)
        .word(filled("X %1% =", Tax::FirstAdditionalRate)).total(f.fld_EnhCPPPayable);
    page.note("Required base and first additional contributions on CPP pensionable earnings:");
    page.outer("=", "Add lines 22 and 23.", "24").total(f.fld_1stCPPPayable);
    page.outer("50341", "Total actual second additional contributions on CPP pensionable earnings from box 16A of all of your T4 slips",
               "25").total(f.fld_50341);
    page.note(filled("Required second additional contributions on CPP pensionable earnings: (max $%1.00)",
                     Tax::SecondAdditionalContribution));
    page.outer("", "Amount from line 15", "26").beside("", "").total(f.fld_IncSubjCPP2ndCntr_1)
        .word(filled("X %1% =", Tax::SecondAdditionalRate)).total(f.fld_2ndCPPPayable);
}

// Same steps as contributionsToCPP with the limits G to J. Base contributions have a share and a
// rate of their own for QPP, but the first and second additional rates are the same constants on
// both pages, so changing one of those alters both.
void contributionsToQPP(LineLayout& page, TaxData_RC381& f)
{
    page.title("Part 3 - Calculating your CPP/QPP contributions on employment income (continued)");
    page.gap();
    page.outer("", "Amount from line G of Part 2 minus the amount from line 7.", "27").total(f.fld_QPPPart_YAMPE);
    page.outer("", "Amount from line H of Part 2 minus the amount from line 8.", "28").total(f.fld_QPPPart_YMPE);
    page.outer("", "Amount from line I of Part 2 minus the amount from line 9.", "29").total(f.fld_QPPPart_BasicExemption);
    page.outer("", "Amount from line J of Part 2 minus the amount from line 10.", "30").total(f.fld_QPPPart_Max2ndAdnCntr);

    page.gap();
    page.note("Earnings subject to QPP contributions:");
    page.outer("", "Enter the amount from line 2 or line 27, whichever is less", "31").total(f.fld_IncSubjQPP);
    page.remark("If the amount from line 3 is more than the amount of line H of Part 2, complete lines 32 to 35. If not, enter the amount"
                " from line 31 on line 36 and continue at line 37.");
    page.inner("", "Amount from line 31", "32").total(f.fld_IncSubjQPP_1);
    page.inner("-", "Amount from line 28", "33").total(f.fld_QPPPart_YMPE_1);
    page.inner("=", "Line 32 minus line 33 (if negative, enter '0')", "34").total(f.fld_IncCouldSubjQPP2ndCntr);
    page.note("Earnings subject to second additional QPP contributions:");
    page.outer("-", "Enter whichever is less: amount from line 30 or line 34.", "35").total(f.fld_IncSubjQPP2ndCntr);
    page.outer("=", "Line 31 minus line 35", "36").total(f.fld_IncCouldSubj1stQPP);
    page.outer("-", "Amount from line 29", "37").total(f.fld_QPPIncExmp);
    page.note("Earnings subject to base and first additional QPP contributions:");
    page.outer("=", "Line 36 minus line 37 (if negative, enter '0')", "38").total(f.fld_NetQPPInc);

    page.gap();
    page.outer("50330", "Total actual base and first additional contributions on QPP pensionable earnings from box 17 of all your T4"
                        " slips.", "39").total(f.fld_QPPPaid);
    page.note("Actual base contributions on QPP pensionable earnings:");
    page.outer("-", "Amount from line 39:", "40").beside("", "").total(f.fld_QPPPaid_1)
        .word(filled("X %1% =", Tax::BaseShareOfQPP)).total(f.fld_BaseQPPPaid);
    page.note("Actual enhanced contributions on QPP pensionable earnings:");
    page.outer("=", "Line 39 minus line 40.", "41").total(f.fld_EnhQPPPaid);
    page.note(filled("Required base contributions on QPP pensionable earnings: (max $%1.00)", Tax::BaseQPP));
    page.outer("", "Amount from line 38:", "42").beside("", "").total(f.fld_NetQPPInc_1)
        .word(filled("X %1% =", Tax::BaseRateOfQPP)).total(f.fld_BaseQPPPayable);
    page.note(filled("Required first additional contributions on QPP pensionable earnings: (max $%1.00)",
                     Tax::FirstAdditionalContribution));
    page.outer("+", "Amount from line 38:", "43").beside("", "").total(f.fld_NetQPPInc_2)
        .word(filled("X %1% =", Tax::FirstAdditionalRate)).total(f.fld_EnhQPPPayable);
    page.note("Required base and first additional contributions on QPP pensionable earnings:");
    page.outer("=", "Add lines 42 and 43.", "44").total(f.fld_1stQPPPayable);
    page.outer("50331", "Total actual second additional contributions on QPP pensionable earnings from box 17A of all of your T4 slips",
               "45").total(f.fld_50331);
    page.note(filled("Required second additional contributions on QPP pensionable earnings: (max $%1.00)",
                     Tax::SecondAdditionalContribution));
    page.outer("", "Amount from line 35", "46").beside("", "").total(f.fld_IncSubjQPP2ndCntr_1)
        .word(filled("X %1% =", Tax::SecondAdditionalRate)).total(f.fld_2ndQPPPayable);
}

void contributionsToBoth(LineLayout& page, TaxData_RC381& f)
{
    page.title("Part 3 - CPP/QPP contributions on employment income (continued)");
    page.outer("", "Enter the amount from line 20", "47").total(f.fld_BaseCPPPaid_1);
    page.outer("+", "Enter the amount from line 40", "48").total(f.fld_BaseQPPPaid_1);
    page.outer("=", "Total actual base contributions: add lines 47 and 48.", "49").total(f.fld_TotalBasePaid);
    page.inner("", "Enter the amount from line 22", "50").total(f.fld_BaseCPPPayable_1);
    page.inner("+", "Enter the amount from line 42", "51").total(f.fld_BaseQPPPayable_1);
    page.inner("=", "Total required base contributions: add lines 50 and 51.").total(f.fld_TotalBasePayable).carry("-", "52");
    page.outer("=", "Line 49 minus line 52", "53").total(f.fld_ExtraBasePaid);

    page.aside("", "Enter the amount from line 21", "54").total(f.fld_EnhCPPPaid_1);
    page.aside("+", "Enter the amount from line 41", "55").total(f.fld_EnhQPPPaid_1);
    page.note("Total actual first additional contributions").bold(8);
    page.inner("", "Add lines 54 and 55.", "56").total(f.fld_TotalEnhPaid);
    page.aside("", "Enter the amount from line 23", "57").total(f.fld_EnhCPPPayable_1);
    page.aside("+", "Enter the amount from line 43", "58").total(f.fld_EnhQPPPayable_1);
    page.note("Total required first additional contributions").bold(8);
    page.inner("-", "Add lines 57 and 58.", "59").total(f.fld_TotalEnhPayable);
    page.inner("=", "Line 56 minus line 59").total(f.fld_ExtraEnhPaid).carry("+", "60");
    page.outer("=", "Line 53 plus line 60", "61").total(f.fld_Extra1stPaid);

    page.aside("", "Enter the amount from line 25", "62").total(f.fld_2ndCPPPaid_1);
    page.aside("+", "Enter the amount from line 45", "63").total(f.fld_2ndQPPPaid_1);
    page.note("Total actual second additional contributions").bold(8);
    page.inner("", "Add lines 62 and 63.", "64").total(f.fld_Total2ndPaid);
    page.aside("", "Enter the amount from line 26", "65").total(f.fld_2ndCPPPayable_1);
    page.aside("+", "Enter the amount from line 46", "66").total(f.fld_2ndQPPPayable_1);
    page.note("Total required second additional contributions").bold(8);
    page.inner("-", "Add lines 65 and 66.", "67").total(f.fld_Total2ndPayable);
    page.inner("=", "Line 64 minus line 67").total(f.fld_Extra2ndPaid).carry("+", "68");
    page.outer("=", "Line 61 plus line 68", "69").total(f.fld_EmpPaidExtra);
}

void claimOnWages(LineLayout& page, TaxData_RC381& f)
{
    page.title("Part 3 - CPP/QPP contributions on employment income (continued)");
    page.gap();
    page.title("Part 3a - Amount from line 69 is positive", 10);
    page.title("Base contributions through employment income:", 8);
    page.note("Enter the amount from line 52");
    page.outer("", "Enter this amount on line 30800 of your return", "70").total(f.fld_F30800_Part3a);
    page.gap();
    page.outer("", "Amount from line 59", "71").total(f.fld_From59);
    page.outer("+", "Enter the amount from line 67, if any.", "72").total(f.fld_From67);
    page.title("Deduction for enhanced contributions on employment income:", 8);
    page.outer("=", "Line 71 plus line 72. Enter this amount (in dollars and cents) on line 22215 of your return", "73")
        .total(f.fld_F22215_Part3a);
    page.title("Overpayment:", 8);
    page.outer("", "Enter the amount from line 69. Enter this amount (in dollars and cents) on line 44800 of your return", "74")
        .total(f.fld_F44800_Part3a);

    page.gap();
    page.title("Part 3b - Amount from line 69 is '0' or negative", 10);
    page.title("Base contributions through employment income:", 8);
    page.outer("", "If line 53 is positive or '0', enter the amount from line 52 at line 75 and line 86, and continue at line 87. If"
                   " not, enter the amount from line 49 and continue at line 76.", "75").total(f.fld_Part3b_line75);
    page.inner("", "Enter the amount from line 53 as a positive amount.", "76").total(f.fld_Part3b_line76);
    page.inner("-", "If the amount at line 53 is negative and line 60 is positive, enter whichever is less: amount from line 60 or line 76."
                    " If not, enter '0'.").total(f.fld_Part3b_line77).carry("+", "77");
    page.inner("=", "Line 76 minus line 77", "78").total(f.fld_Part3b_line78);
    page.outer("=", "Line 75 plus line 77", "79").total(f.fld_Part3b_line79);
    page.inner("", "If line 78 and line 68 are both positive, enter the amount from line 68. If not, enter '0'", "80")
        .total(f.fld_Part3b_line80);
    page.inner("-", "Amount from line 68 multiplied by the rate from line 6", "81").total(f.fld_Part3b_line81);
    page.inner("=", "Line 80 minus line 81", "82").total(f.fld_Part3b_line82);
    page.note("If line 81 is positive, complete line 83. If not, enter '0' and continue at line 84.");
    page.inner("", filled("If line 60 is positive or '0', enter the amount from line 81. If line 60 is negative, multiply the amount from"
                          " line 81 by %1%.", Tax::BaseShareOfCPP), "83").total(f.fld_Part3b_line83);
    page.note("If line 82 is positive, complete line 84. If not, enter '0' and continue at line 85.");
    // The CPP share above is passed on as the bare constant, but this one becomes text first to
    // fix its decimals, so the step to a percentage has to happen here: 0.84375 would read
    // 84.3750.
    const QString shareOfQPP = QString::number(Tax::BaseShareOfQPP * 100, 'f', 4);      // in this text with a last zero
    page.inner("", filled("If line 60 is positive or '0', enter the amount from line 82. If line 60 is negative, multiply the amount from"
                          " line 82 by %1%.", shareOfQPP), "84").total(f.fld_Part3b_line84);
    page.inner("=", "Line 83 plus line 84").total(f.fld_Part3b_line85).carry("+", "85");
    page.title("Base contributions through employment income:", 8);
    page.outer("", "Line 79 plus line 85. Enter this amount (in dollars and cents) on line 30800 of your return", "86")
        .total(f.fld_F30800_Part3b);
}

}

// Appends the ten pages behind whatever the list already holds and returns true in every case. The
// first five layout functions are private to this file; the rc381 ones are defined in another
// source file and so cannot sit in an unnamed namespace.
bool TaxData_RC381::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    pages.push_back(newPage("TaxForm_RC381_tab1", {1, "Elections"}, this, parent, electionsAndMonths));
    pages.push_back(newPage("TaxForm_RC381_tab2", {2, "CPP"}, this, parent, contributionsToCPP));
    pages.push_back(newPage("TaxForm_RC381_tab3", {3, "QPP"}, this, parent, contributionsToQPP));
    pages.push_back(newPage("TaxForm_RC381_tab4", {4, "Both"}, this, parent, contributionsToBoth));
    pages.push_back(newPage("TaxForm_RC381_tab5", {5, "Wages"}, this, parent, claimOnWages));
    pages.push_back(newPage("TaxForm_RC381_tab6", {6, "Business"}, this, parent, rc381EnhancedAndBusiness));
    pages.push_back(newPage("TaxForm_RC381_tab7", {7, "Income"}, this, parent, rc381CoveredEarnings));
    pages.push_back(newPage("TaxForm_RC381_tab8", {8, "Due"}, this, parent, rc381PayableOnBusiness));
    pages.push_back(newPage("TaxForm_RC381_tab9", {9, "Credit"}, this, parent, rc381ClaimOnWages));
    pages.push_back(newPage("TaxForm_RC381_tab10", {10, "Claim"}, this, parent, rc381ClaimOnBusiness));
    return true;
}

/*
 * Builds the screens for the elections, the months, wages alone and self-employment alone, and
 * lists every tab of the schedule in order. getUIPages pairs each tab with a builder function; the
 * builders of the Part 5 tabs are in Sch8BusinessPages.cpp. Lines A to E of Part 2 set the limits
 * that Parts 3, 4 and 5 quote, and the results of Part 3 go on to Parts 3a, 3b and 5. These links
 * are only wording in the row texts, so renumbering a row here also affects the Part 5 pages.
 */
#include "schedules/Sch8Pages.h"

namespace {

// Hands over to electionQuestions, which gives this tab a builder taking the same two arguments as
// the others in the table.
void elections(LineLayout& page, TaxData_Sch8_14& f) { electionQuestions(page, f); }

// Lays out the month count and the yearly limits on lines B to E. Later parts refer to these rows
// by letter: B caps total earnings, C separates the two tiers, D is the exemption and E limits the
// second tier in Part 5.
void months(LineLayout& page, TaxData_Sch8_14& f)
{
    page.title("Part 2 - Determine the number of months for the CPP calculation");
    page.outer("", "If the CRA approved a Form CPT16 for you (self-employed members of a religious sect), tick “Yes” and “overwrite”, and"
                   " enter 0 months if you had no wages.")
        .check(f.fld_bCPT16E, "Yes");
    // Each condition follows the control it belongs to, so the order of the chain matters: the
    // first governs the overwrite box, the second the month amount, which depends on that box. The
    // lambda captures the data object by reference, so that object has to stay alive for as long
    // as the condition can be evaluated.
    page.outer("", "Enter the number of months during which CPP applies to you in the tax year.", "A")
        .check(f.fld_overwrite_A, "overwrite").onlyIf([&f] { return f.mayOverwriteMonths(); })
        .amount(f.fld_A).onlyIf(f.fld_overwrite_A).tip(MonthsOfCPPTip);
    page.outer("", "Your additional maximum pensionable earnings for the year.", "B").total(f.fld_YAMPE);
    page.outer("", "Your maximum pensionable earnings for the year.", "C").total(f.fld_YMPE);
    page.outer("", "Your maximum basic exemption for the year.", "D").total(f.fld_BasicExemption);
    page.outer("", "Your maximum amount subject to second additional contribution for the year.", "E").total(f.fld_Max2ndAdnCntr);
}

void contributionsOnWages(LineLayout& page, TaxData_Sch8_14& f)
{
    page.gap();
    page.title("Part 3 - Calculating your CPP contributions and overpayment on employment income");
    page.gap();
    page.outer("50339", filled("Total CPP pensionable earnings. Enter the total of box 26 of all your T4 slips (maximum $%1 per slip)",
                               Tax::SecondPensionableEarnings), "1").total(f.fld_50339);
    page.inner("", "Enter whichever is less: the amount from line 1 or line B of Part 2.").total(f.fld_EmpPensionInc).carry("", "2");
    page.inner("-", "Amount from line C of Part 2", "3").total(f.fld_RegMaxCppInc);
    page.note("Earnings subject to second additional contributions:");
    page.inner("=", "Line 2 minus line 3 (if negative, enter '0')").total(f.fld_2ndCPPInc).carry("-", "4");
    page.outer("=", "Line 2 minus line 4 (if negative, enter '0')", "5").total(f.fld_1stCPPInc);
    page.outer("-", "Amount from line D of Part 2", "6").total(f.fld_BasicExmp);
    page.note("Earnings subject to base and first additional contributions:");
    page.outer("=", "Line 5 minus line 6 (if negative, enter '0')", "7").total(f.fld_NetCPPInc);

    page.gap();
    page.outer("50340", "Actual total CPP contributions: Enter the total CPP contributions deducted from box 16 of all T4 slips.", "8")
        .total(f.fld_50340);
    page.note("Actual base contribution on CPP pensionable earnings:");
    page.outer("-", "Amount from line 8", "9").beside("", "").total(f.fld_BaseCPPPaid_a)
        .word(filled("X %1% =", Tax::BaseShareOfCPP)).total(f.fld_BaseCPPPaid);
    page.note("Actual enhanced contribution on CPP pensionable earnings:");
    page.outer("=", "Line 8 minus line 9", "10").total(f.fld_EnhCPPPaid);
    page.note(filled("Required base contribution on CPP pensionable earnings: (max $%1.00)", Tax::BaseCPP));
    page.outer("", "Amount from line 7", "11").beside("", "").total(f.fld_BaseCPPPayable_a)
        .word(filled("X %1% =", Tax::BaseRateOfCPP)).total(f.fld_BaseCPPPayable);
    page.note(filled("Required enhanced contribution on CPP pensionable earnings: (max $%1.00)", Tax::FirstAdditionalContribution));
    page.outer("+", "Amount from line 7", "12").beside("", "").total(f.fld_EnhCPPPayable_a)
        .word(filled("X %1% =", Tax::FirstAdditionalRate)).total(f.fld_EnhCPPPayable);
    page.note("Required base and first additional contributions on CPP pensionable earnings:");
    page.outer("=", "Add lines 11 and 12", "13").total(f.fld_1stCPPPayable);
    page.outer("50341", "Total actual second additional contributions on CPP pensionable earnings from box 16A of T4 slips", "14")
        .total(f.fld_50341);
    page.note(filled("Required second additional contributions on CPP pensionable earnings: (max $%1.00)",
                     Tax::SecondAdditionalContribution));
    page.outer("", "Amount from line 4", "15").beside("", "").total(f.fld_2ndCPPPayable_a)
        .word(filled("X %1% =", Tax::SecondAdditionalRate)).total(f.fld_2ndCPPPayable);

    page.gap();
    page.outer("", "Enter the amount from line 9", "16").total(f.fld_part3_from9);
    page.outer("-", "Enter the amount from line 11", "17").total(f.fld_part3_from11);
    page.outer("=", "Line 16 minus line 17", "18").total(f.fld_part3_BaseExtra);
    page.inner("", "Enter the amount from line 10", "19").total(f.fld_part3_from10);
    page.inner("-", "Enter the amount from line 12", "20").total(f.fld_part3_from12);
    page.inner("=", "Line 19 minus line 20").total(f.fld_part3_EnhExtra).carry("+", "21");
    page.outer("=", "Line 18 plus line 21", "22").total(f.fld_part3_1stExtra);
    page.inner("", "Enter the amount from line 14", "23").total(f.fld_part3_from14);
    page.inner("-", "Enter the amount from line 15", "24").total(f.fld_part3_from15);
    page.inner("=", "Line 23 minus line 24").total(f.fld_part3_2ndExtra).carry("+", "25");
    page.outer("=", "Line 22 plus line 25", "26").total(f.fld_part3_ExtraPaid);
}

// Puts Parts 2 and 3 on one tab. The order of the calls sets the order on screen, and the limits
// have to come first because Part 3 quotes them.
void monthsAndWages(LineLayout& page, TaxData_Sch8_14& f)
{
    months(page, f);
    contributionsOnWages(page, f);
}

void claimIfOverpaid(LineLayout& page, TaxData_Sch8_14& f)
{
    page.title("Part 3a - Amount from line 26 is positive", 10);
    page.outer("", "Amount from line 17, enter this amount on line 30800 and line 58240", "27").total(f.fld_part3a_F30800);
    page.outer("", "Amount from line 20", "28").total(f.fld_part3a_from20);
    page.outer("+", "Amount from line 24, if any", "29").total(f.fld_part3a_from24);
    page.note("Deduction for CPP enhanced contributions on employment income");
    page.outer("=", "Line 28 plus line 29, enter this amount on line 22215 of return", "30").total(f.fld_part3a_F22215);
    page.outer("", "CPP overpayment, enter the amount from line 26.", "31").total(f.fld_part3a_ovrpmt);
}

// Shares out what was paid when there is no surplus overall. A tier with too much gives its excess
// to a tier that is short, so the credit and the deduction together come to the total paid.
void claimIfNotOverpaid(LineLayout& page, TaxData_Sch8_14& f)
{
    page.gap();
    page.title("Part 3b - Amount from line 26 is '0' or negative", 10);
    page.outer("", "If line 18 is positive or '0', enter the amount from line 17 at lines 32 and 38, and continue at line 39. If not, enter"
                   " the amount from line 16 and continue at line 33.", "32").total(f.fld_part3b_line32);
    page.note("If line 18 is negative:");
    page.inner("", "Enter the amount from line 18 as positive amount", "33").total(f.fld_part3b_line33);
    page.inner("-", "If the amount at line 18 is negative and line 21 is positive, enter whichever is less: amount from line 21 or"
                    " line 33. If not enter '0'").total(f.fld_part3b_line34).carry("+", "34");
    page.inner("=", "Line 33 minus line 34", "35").total(f.fld_part3b_line35);
    page.outer("=", "Line 32 plus line 34", "36").total(f.fld_part3b_line36);
    page.note("If line 35 and line 25 are both positive, complete line 37. If not, enter '0'.");
    page.outer("+", filled("If line 21 is positive or '0', enter the amount from line 25. If it is negative, multiply the amount from"
                           " line 25 by %1%.", Tax::BaseShareOfCPP), "37").total(f.fld_part3b_line37);
    page.title("Base CPP contributions through employment income:", 8);
    page.outer("=", "Line 36 plus line 37. Enter this amount (in dollars and cents) on line 30800 and 58240", "38")
        .total(f.fld_part3b_F30800);

    page.gap();
    page.outer("", "If line 21 is positive or '0', enter the amount from line 20 at lines 39 and 45, and continue at line 46."
                   " If not, enter the amount from line 19 and continue at line 40.", "39").total(f.fld_part3b_line39);
    page.note("If line 21 is negative:");
    page.inner("", "Enter the amount from line 21 as positive amount", "40").total(f.fld_part3b_line40);
    page.note("If line 18 is positive, enter whichever is less:");
    page.inner("-", "Amount from line 18 or line 40. If not enter '0'").total(f.fld_part3b_line41).carry("+", "41");
    page.inner("=", "Line 40 minus line 41", "42").total(f.fld_part3b_line42);
    page.outer("=", "Line 39 plus line 41", "43").total(f.fld_part3b_line43);
    page.outer("+", "If line 42 and line 25 are both positive, enter the result of line 25 minus line 37. If not, enter '0'.", "44")
        .total(f.fld_part3b_line44);
    page.outer("=", "Line 43 plus line 44", "45").total(f.fld_part3b_line45);
    page.inner("", "If line 25 is positive or '0', enter the amount from line 24 on lines 46 and 49, and continue at line 50."
                   " If not, enter the amount from line 23 and continue at line 47.", "46").total(f.fld_part3b_line46);
    page.note("If line 25 is negative:");
    page.aside("", "Enter the amount from line 25 as positive amount", "47").total(f.fld_part3b_line47);
    page.inner("", "If line 22 is positive, enter whichever is less: amount from line 22 or line 47. If not, enter '0'", "48")
        .total(f.fld_part3b_line48);
    page.inner("=", "Line 46 plus line 48").total(f.fld_part3b_line49).carry("+", "49");
    page.title("Deduction for CPP enhanced contributions on employment income:", 8);
    page.outer("=", "Add lines 45 and 49, enter this amount on line 22215 of return", "50").total(f.fld_part3b_F22215);
}

void claimOnWages(LineLayout& page, TaxData_Sch8_14& f)
{
    page.title("Part 3 - Calculating your CPP contributions and overpayment on employment income (continued)");
    claimIfOverpaid(page, f);
    claimIfNotOverpaid(page, f);
}

// Lays out Part 4 for someone without wages. Nothing has been deducted at source, so there is no
// surplus or shortage to settle and the rows go straight from earnings to contributions to claims.
void businessAlone(LineLayout& page, TaxData_Sch8_14& f)
{
    page.title("Part 4 - CPP contributions on self-employment and other earnings only (no employment income)");
    page.outer("", "Pensionable net self-employment earnings (prorated according to the number of months on line A) (amounts from line"
                   " 12200 and lines 13500 to 14300 of your return)", "1").total(f.fld_Part4_PensionSelfInc);
    page.outer("50373+", "Employment earnings not shown on a T4 slip on which you elect to pay additional CPP contributions (attach Form"
                         " CPT20)", "2").total(f.fld_Part4_50373).from(CPT20);
    page.title("CPP pensionable earnings:", 8);
    page.outer("=", "Add lines 1 and 2 (if negative enter '0')", "3").total(f.fld_Part4_3);
    page.inner("", "Enter whichever is less: amount from line 3 or line B of Part 2.").total(f.fld_Part4_4).carry("", "4");
    page.inner("-", "Amount from line C of Part 2", "5").total(f.fld_Part4_YMPE);
    page.note("Earnings subject to second additional contributions:");
    page.inner("=", "Line 4 minus line 5 (if negative enter '0')").total(f.fld_Part4_2ndCPPCntr).carry("-", "6");
    page.outer("=", "Line 4 minus line 6 (if negative enter '0')", "7").total(f.fld_Part4_7);
    page.outer("-", "Amount from line D of Part 2", "8").total(f.fld_Part4_BasicExemption);
    page.note("Earnings subject to base and first additional contributions:");
    page.outer("=", filled("Line 7 minus line 8 (if negative enter '0') (max $%1)", Tax::ContributoryEarnings),
               "9").total(f.fld_Part4_1stCPPCntr);

    page.gap();
    page.title("Tax credit, contributions payable and deduction for CPP contributions on self-employment and other earnings:", 8);
    page.note(filled("Required base contributions on CPP pensionable earnings: (max $%1)", 2 * Tax::BaseCPP));
    page.outer("", "Amount from line 9", "10").beside("", "").total(f.fld_Part4_BaseCPPPayble_a)
        .word(filled("X %1% =", 2 * Tax::BaseRateOfCPP)).total(f.fld_Part4_BaseCPPPayble);
    page.note(filled("Required first additional contributions on CPP pensionable earnings: (max $%1)",
                     2 * Tax::FirstAdditionalContribution));
    page.inner("", "Amount from line 9", "11").beside("", "").total(f.fld_Part4_EnhCPPPayble_a)
        .word(filled("X %1% =", 2 * Tax::FirstAdditionalRate)).total(f.fld_Part4_EnhCPPPayble);
    page.note(filled("Required second additional contributions on CPP pensionable earnings: (max $%1)",
                     2 * Tax::SecondAdditionalContribution));
    page.inner("", "Amount from line 6", "12").beside("", "").total(f.fld_Part4_2ndCPPPayble_a)
        .word(filled("X %1% =", 2 * Tax::SecondAdditionalRate)).total(f.fld_Part4_2ndCPPPayble);
    page.inner("=", "Line 11 plus line 12").total(f.fld_Part4_AdnCPPPayble).carry("+", "13");
    page.title("CPP contributions payable on self-employment and other earnings:", 8);
    page.outer("=", "Line 10 plus line 13. Enter this amount on line 42100 of your return.", "14").total(f.fld_Part4_F42100);

    page.gap();
    page.title("CPP contributions on self-employment income and other earnings:", 8);
    page.outer("", "Amount from line 10", "15").beside("", "").total(f.fld_Part4_From10).word("X 50% =").total(f.fld_Part4_F31000);
    page.remark("Enter the result on line 31000 of your return.");
    page.outer("+", "Amount from line 13.", "16").total(f.fld_Part4_From13);
    page.outer("=", "Line 15 plus line 16. Enter the amount on line 22200 of your return.", "17").total(f.fld_Part4_F22200);
}

}

// Appends the pages to the caller's list in tab order, leaving entries already there in place, and
// returns true in every case. Each entry gives newPage a form name, a tab number with its caption,
// this data object and the builder for the rows; name, number and position have to be kept in step
// when a tab is added.
bool TaxData_Sch8_14::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    pages.push_back(newPage("TaxForm_Sch8_14_tab1", {1, "Elections"}, this, parent, elections));
    pages.push_back(newPage("TaxForm_Sch8_14_tab2", {2, "Months"}, this, parent, monthsAndWages));
    pages.push_back(newPage("TaxForm_Sch8_14_tab3", {3, "Wages"}, this, parent, claimOnWages));
    pages.push_back(newPage("TaxForm_Sch8_14_tab4", {4, "Business"}, this, parent, businessAlone));
    pages.push_back(newPage("TaxForm_Sch8_14_tab5", {5, "Both incomes"}, this, parent, sch8CoveredEarnings));
    pages.push_back(newPage("TaxForm_Sch8_14_tab6", {6, "Payable"}, this, parent, sch8PayableOnBusiness));
    pages.push_back(newPage("TaxForm_Sch8_14_tab7", {7, "Credit"}, this, parent, sch8ClaimOnWages));
    pages.push_back(newPage("TaxForm_Sch8_14_tab8", {8, "Deductions"}, this, parent, sch8ClaimOnBusiness));
    return true;
}

/*
 * Lays out the last five pages of the form: the end of Part 3b and then Part 4, where
 * contributions on wages meet those on business earnings. The calls pair a printed instruction and
 * line number with the TaxData_RC381 field for its result; no field is computed here. The pages
 * build on each other: contributions already paid are turned back into earnings, these reduce the
 * room for business earnings, the remainder gives the contributions due, and the last two pages
 * divide them into credit and deduction.
 */
#include "forms/work/RC381Pages.h"
#include "core/TaxYear.h"

namespace {

// Keeps the long heading of Part 4 the same on the five pages that carry it. The page on which the
// part starts calls this directly; the four after it go through continueBusiness.
void businessTitle(LineLayout& page, const char* whoseForm)
{
    page.title("Part 4 - CPP contributions on self-employment income and other earnings when you also have employment income");
    page.remark(whoseForm);
}

void continueBusiness(LineLayout& page)
{
    businessTitle(page, "(for residents of a province or territory other than Quebec) (continued)");
}

/** The earnings that one dollar of base and first additional contributions stands for. */
const char* timesEarnings(double baseRate)
{
    // Earnings times the combined rate give a contribution, so a contribution times the inverse
    // gives back the earnings. With rates of 0.05 and 0.01 the factor is 1 / 0.06, printed with 7
    // significant digits as 16.66667. The rates have to be fractions; percentages would make the
    // factor a hundred times too small.
    return filled("X %1 =", QString::number(1 / (baseRate + Tax::FirstAdditionalRate), 'g', 7));
}

}

void rc381EnhancedAndBusiness(LineLayout& page, TaxData_RC381& f)
{
    page.title("Part 3 - CPP/QPP contributions on employment income (continued)");
    page.gap();
    page.outer("", "If line 60 is positive or '0', enter the amount from line 59 at line 87 and line 93, and continue at line 94."
                   " If not, enter the amount from line 56 and continue at line 88.", "87").total(f.fld_Part3b_line87);
    page.note("If line 60 is negative:");
    page.inner("", "Enter the amount from line 60 as a positive amount", "88").total(f.fld_From60Negative);
    page.inner("-", "If line 53 is positive, enter whichever is less: amount from line 53 or line 88. If not, enter '0'")
        .total(f.fld_Part3b_line89).carry("+", "89");
    page.inner("=", "Line 88 minus line 89", "90").total(f.fld_Part3b_line90);
    page.inner("=", "Line 87 plus line 89", "91").total(f.fld_Part3b_line91);
    page.outer("+", "If line 90 and line 68 are both positive, enter the result of line 68 minus line 85. If not, enter '0'.", "92")
        .total(f.fld_Part3b_line92);
    page.inner("=", "Line 91 plus line 92", "93").total(f.fld_Part3b_line93);
    page.gap();
    page.inner("", "If line 68 is positive or '0', enter the amount from line 67 at line 94 and line 97, and continue at line 98."
                   " If not, enter the amount from line 64 and continue at line 95.", "94").total(f.fld_Part3b_line94);
    page.note("If line 68 is negative:");
    page.aside("", "Enter the amount from line 68 as a positive amount.", "95").total(f.fld_Part3b_line95);
    page.inner("+", "If line 61 is positive, enter whichever is less: amount from line 61 or line 95. If not, enter '0'", "96")
        .total(f.fld_Part3b_line96);
    page.inner("=", "Line 94 plus line 96").total(f.fld_Part3b_line97).carry("+", "97");
    page.note("Deduction for enhanced contributions on employment income:").bold(8);
    page.outer("=", "Line 93 plus line 97", "98").total(f.fld_F22215_Part3b);
    page.remark("Enter this amount (in dollars and cents) on line 22215 of your return.");

    page.gap();
    businessTitle(page, "(for residents of a province or territory other than Quebec)");
    page.outer("", "Pensionable net self-employment earnings (amounts from line 12200 plus line 29 of your return)", "1")
        .total(f.fld_PensionSelfInc);
    page.outer("50373+", "Employment earnings not shown on a T4 slip on which you elect to pay additional CPP contributions "
                         "(complete Form CPT20)", "2").total(f.fld_373).from(CPT20);
    page.outer("50399+", "Employment earnings shown on a T4 slip on which you elect to pay additional CPP contributions,"
                         " (complete Form CPT20)", "3").total(f.fld_399).from(CPT20);
    page.outer("=", "Add lines 1 to 3.", "4").total(f.fld_Part4_TotalSelfInc);

    page.gap();
    page.outer("", "Total actual base and first additional CPP contribution from line 19 of Part 3.", "5").total(f.fld_Part4_1stCPPPaid_1);
    page.remark("If line 61 of Part 3 is positive complete lines 6 and 7. Otherwise, enter '0' on line 6, and continue at line 7.");
    page.outer("-", "Amount from line 61 of Part 3 multiplied by the rate from line 6 of Part 3.", "6").total(f.fld_Part4_line6);
    page.outer("=", "Line 5 minus line 6", "7").total(f.fld_Part4_line7);
    page.gap();
    page.remark("If the amount from line 61 of Part 3 is negative and the amount from line 68 of Part 3 is positive, complete lines 8 to"
                " 12. If not, enter '0' on line 11 and continue at line 12.");
    page.inner("", "Enter the amount from line 61 of Part 3 as a positive amount.", "8").total(f.fld_Part4_line8);
    page.inner("", "Amount from line 8 multiplied by the rate from line 6 of Part 3", "9").total(f.fld_Part4_line9);
    page.inner("", "Amount from line 68 of Part 3 multiplied by the rate from line 6 of Part 3", "10").total(f.fld_Part4_line10);
    page.inner("", "Enter whichever is less: amount from line 9 or line 10.").total(f.fld_Part4_line11).carry("+", "11");
    page.outer("", "Line 7 plus line 11", "12").total(f.fld_Part4_line12);
    page.outer("", "Amount from line 12", "13").beside("", "").total(f.fld_Part4_line12_1).word(timesEarnings(Tax::BaseRateOfCPP))
        .total(f.fld_Part4_line13);

    page.gap();
    page.inner("", "Total actual base and first additional QPP contributions from line 39 of Part 3.", "14").total(f.fld_1stQPPPaid_1);
    page.remark("If line 61 of Part 3 is positive complete lines 15 to 17. Otherwise, enter '0' on line 17, and continue on line 18.");
    page.aside("", "Enter the amount from line 61 of Part 3", "15").total(f.fld_Part4_line15);
    page.aside("-", "Enter the amount from line 6.", "16").total(f.fld_Part4_line16);
    page.inner("-", "Line 15 minus line 16", "17").total(f.fld_Part4_line17);
    page.inner("=", "Line 14 minus line 17", "18").total(f.fld_Part4_line18);
    page.remark("If the amount from line 61 of Part 3 is negative and the amount from line 68 of Part 3 is positive, complete lines 19 to"
                " 25. If not, enter '0' on line 25 and continue at line 26.");
    page.aside("", "Enter the amount from line 61 of Part 3 as a positive amount.", "19").total(f.fld_Part4_line19);
    page.aside("-", "Enter the amount from line 9 if positive. If not, enter '0'.", "20").total(f.fld_Part4_line20);
    page.aside("", "Line 19 minus line 20", "21").total(f.fld_Part4_line21);
    page.aside("", "Enter the amount from line 68 of Part 3.", "22").total(f.fld_Part4_line22);
    page.aside("-", "Enter the amount from line 11 if positive. If not, enter '0'.", "23").total(f.fld_Part4_line23);
    page.aside("=", "Line 22 minus line 23", "24").total(f.fld_Part4_line24);
    page.inner("+", "Enter whichever is less: amount from line 21 or line 24.", "25").total(f.fld_Part4_line25);
    page.inner("=", "Line 18 plus line 25", "26").total(f.fld_Part4_line26);
    page.outer("+", "Amount from line 26", "27").beside("", "").total(f.fld_Part4_Line26_1).word(timesEarnings(Tax::BaseRateOfQPP))
        .total(f.fld_Part4_line27);
    page.outer("=", "Add line 13 and line 27.", "28").total(f.fld_Part4_PensionIncCalc);
}

void rc381CoveredEarnings(LineLayout& page, TaxData_RC381& f)
{
    continueBusiness(page);
    page.inner("", "Total actual second additional CPP contribution from line 25 of Part 3", "29").total(f.fld_Part4_2ndCPPPaid);
    page.remark("If line 68 of Part 3 is positive, complete lines 30 to 31. If not, enter '0' on line 31 and continue at line 32.");
    page.aside("", "Amount from line 68 of Part 3", "30").total(f.fld_Part4_line30);
    page.inner("-", "Amount from line 30 multiplied by the rate from line 6 of Part 3", "31").total(f.fld_Part4_line31);
    page.inner("=", "Line 29 minus line 31").total(f.fld_Part4_line32).carry("", "32");
    page.inner("", "Total actual second additional QPP contributions from line 45 of Part 3", "33").total(f.fld_Part4_2ndQPPPaid);
    page.remark("If line 68 of Part 3 is positive, complete lines 34 to 36. If not, enter '0' on line 36 and continue at line 37.");
    page.aside("", "Amount from line 30", "34").total(f.fld_Part4_line34);
    page.aside("-", "Enter the amount from line 31 if positive. If not, enter '0'.", "35").total(f.fld_Part4_line35);
    page.inner("-", "Line 34 minus line 35", "36").total(f.fld_Part4_line36);
    page.inner("=", "Line 33 minus line 36").total(f.fld_Part4_line37).carry("+", "37");
    page.outer("=", "Line 32 plus line 37", "38").total(f.fld_Part4_line38);

    page.gap();
    page.remark("If line 68 of Part 3 is negative and line 61 of Part 3 is positive, complete lines 39 and 40. If not, enter '0' on line 40"
                " and continue at line 41.");
    page.note("If line 68 of Part 3 is negative:");
    page.inner("", "Enter the amount from line 68 of Part 3 as a positive amount.", "39").total(f.fld_Part4_line39);
    page.inner("", "If line 61 of Part 3 is positive, enter whichever is less: amount from line 61 of Part 3 or line 39.")
        .total(f.fld_Part4_line40).carry("+", "40");
    page.inner("", "Line 38 plus line 40", "41").total(f.fld_Part4_line41);
    page.outer("", "Amount from line 41", "42").beside("", "").total(f.fld_Part4_line41_1)
        .word(filled("/ %1% =", Tax::SecondAdditionalRate)).total(f.fld_Part4_line42);

    page.gap();
    page.outer("", "Amount from line 4", "43").total(f.fld_Part4_From4);
    page.outer("+", "Amount from line 11 of Part 3", "44").total(f.fld_Part4_11Part3);
    page.outer("+", "Amount from line 31 of Part 3", "45").total(f.fld_Part4_31Part3);
    page.outer("=", "Add lines 43 to 45", "46").total(f.fld_Part4_line46);
    page.gap();
    page.outer("", "Amount from line D of Part 2", "47").total(f.fld_Part4_DPart2);
    page.outer("-", "Amount from line E of Part 2", "48").total(f.fld_Part4_EPart2);
    page.outer("=", filled("Line 47 minus line 48 (if negative, enter '0') (max $%1)", Tax::ContributoryEarnings),
               "49").total(f.fld_Part4_MaxCPPIncAllowed);
    page.outer("-", "Enter the amount from line 28.", "50").total(f.fld_Part4_PensionIncCalc_2);
    page.outer("=", "Line 49 minus line 50 (if negative, enter '0')", "51").total(f.fld_Part4_CPPIncRoom);
    page.gap();
    page.outer("", "Enter whichever is less: amount from line 4 or line 51", "52").total(f.fld_Part4_SelfIncCovered);
}

void rc381PayableOnBusiness(LineLayout& page, TaxData_RC381& f)
{
    continueBusiness(page);
    page.outer("", "Amount from line 52 of the previous page", "53").total(f.fld_Part4_SelfIncCovered_1);
    page.remark("If line 3 of Part 3 is less than line 48, complete lines 54 to 60. If not, enter '0' on line 60 and continue at line 61.");
    page.inner("", "Amount from line 48", "54").total(f.fld_Part4_BasicExemption);
    page.inner("", "Enter this amount from line 3 of Part 3", "55").total(f.fld_Part4_TotalEmpInc);
    page.inner("=", "Line 54 minus line 55 (If negative, enter '0' on line 56 and 60, and continue at line 61)", "56")
        .total(f.fld_Part4_line56);
    page.aside("", "Amount from line 4", "57").total(f.fld_Part4_TotalSelfInc_2);
    page.aside("", "Amount from line 49", "58").total(f.fld_Part4_line58);
    page.inner("", "Line 57 minus line 58 (if negative, enter '0')", "59").total(f.fld_Part4_line59);
    page.inner("", "Line 56 minus line 59 (if negative, enter '0')").total(f.fld_Part4_line60).carry("", "60");
    page.note("Self-employment income and other earnings subject to base and first additional contributions:");
    page.outer("=", "Line 53 minus line 60", "61").total(f.fld_Part4_SelfIncSubj1stCPP);

    page.gap();
    page.remark("If the amount from line 46 is more than line 47, complete lines 62 to 70. If not, enter '0' on line 70 and continue at"
                " line 71.");
    page.inner("", "Amount from line F of Part 2", "62").total(f.fld_Part4_Max2ndAdnCntr);
    page.inner("", "Amount from line 42", "63").total(f.fld_Part4_line63);
    page.inner("=", "Line 62 minus line 63 (if negative, enter '0')", "64").total(f.fld_Part4_line64);
    page.gap();
    page.inner("", "Amount from line 4", "65").total(f.fld_Part4_TotalSelfInc_3);
    page.inner("-", "Amount from line 56 (if any)", "66").total(f.fld_Part4_line66);
    page.inner("=", "Line 65 minus line 66", "67").total(f.fld_Part4_line67);
    page.inner("-", "Amount from line 61", "68").total(f.fld_Part4_line68);
    page.inner("=", "Line 67 minus line 68", "69").total(f.fld_Part4_line69);
    page.note("Self-employment income and other earnings subject to second additional contributions:");
    page.outer("", "Enter whichever is less: amount from line 64 or line 69.", "70").total(f.fld_Part4_SelfIncSubj2ndCPP);
    page.remark("If both of the amounts on lines 61 and 70 above are '0', return to Part 3 and follow the instructions to calculate your"
                " claim for the tax credit, deduction, and overpayment for the contributions on your employment income.");

    page.gap();
    page.title("Tax credit, deduction and overpayment for CPP contributions through employment income,"
               " self-employment income, and other earnings", 8);
    // The self-employed pay the employer's share as well.
    page.note(filled("Required base contributions on CPP pensionable earnings: (max $%1)", 2 * Tax::BaseCPP));
    // The maximum in the note and the rate on the line are doubled together; doubling just one
    // would make the printed limit disagree with the product.
    page.outer("", "Amount from line 61", "71").beside("", "").total(f.fld_Part4_line61_1)
        .word(filled("X %1% =", 2 * Tax::BaseRateOfCPP)).total(f.fld_Part4_BaseCntrPayable);
    page.note(filled("Required first additional contributions on CPP pensionable earnings: (max $%1)",
                     2 * Tax::FirstAdditionalContribution));
    page.inner("", "Amount from line 61", "72").beside("", "").total(f.fld_Part4_line61_2)
        .word(filled("X %1% =", 2 * Tax::FirstAdditionalRate)).total(f.fld_Part4_EnhCntrPayable);
    page.note(filled("Required second additional contributions on CPP pensionable earnings: (max $%1)",
                     2 * Tax::SecondAdditionalContribution));
    page.inner("+", "Amount from line 70", "73").beside("", "").total(f.fld_Part4_66_1)
        .word(filled("X %1% =", 2 * Tax::SecondAdditionalRate)).total(f.fld_Part4_2ndCntrPayable);
    page.inner("=", "Line 72 plus line 73").total(f.fld_Part4_AdnCntrPayable).carry("+", "74");
    page.outer("=", "Line 71 plus line 74", "75").total(f.fld_Part4_TotalCntrPayable);
    page.outer("-", "Amount from line 69 of Part 3 (if positive)", "76").beside("", "").total(f.fld_Part4_CntrExtraIfPositive)
        .word("X 2 =").total(f.fld_Part4_IncCovered);
    page.note("CPP contributions payable on self-employment income and other earnings:").bold(8);
    page.outer("=", "Line 75 minus 76. If positive, enter it (in dollars and cents) on line 42100 of your return and continue at line 79."
                    " If negative, show in brackets and continue at line 78.", "77").total(f.fld_Part4_ExtraCntrNeeded);
    page.note("CPP overpayment:").bold(8);
    page.note("Enter the result of the following calculation on line 44800 of your return.");
    page.outer("", "Amount from line 77 entered as a positive amount", "78").beside("", "").total(f.fld_Part4_From77).word("X 50% =")
        .total(f.fld_Part4_F44800);
}

// Follows the reasoning of Part 3b under other line numbers: 79 to 93 for base, 94 to 103 for
// first additional and 104 to 110 for second additional contributions. A rule changed in
// claimOnWages or in the first half of rc381EnhancedAndBusiness has its counterpart here.
void rc381ClaimOnWages(LineLayout& page, TaxData_RC381& f)
{
    continueBusiness(page);
    page.gap();
    page.inner("", "Amount from line 49 of Part 3.", "79").total(f.fld_Part4_BasePaid);
    page.inner("-", "Amount from line 52 of Part 3.", "80").total(f.fld_Part4_BasePayable);
    page.inner("=", "Line 79 minus line 80", "81").total(f.fld_Part4_BaseCntrExtr);
    page.gap();
    page.outer("", "If line 81 is positive or '0', enter the amount from line 80 at line 82 and line 93, and continue at line 94."
                   " If not, enter the amount from line 79 and continue at line 83.", "82").total(f.fld_Part4_line82);
    page.inner("", "Enter the amount from line 81 as a positive amount.", "83").total(f.fld_Part4_line83);
    page.inner("-", "If the amount at line 81 is negative and line 60 of Part 3 is positive, enter whichever is less: amount from line 60"
                    " of Part 3 or line 83. If not, enter '0'.").total(f.fld_Part4_line84).carry("+", "84");
    page.inner("=", "Line 83 minus line 84", "85").total(f.fld_Part4_line85);
    page.outer("=", "Line 82 plus line 84", "86").total(f.fld_Part4_line86);
    page.inner("", "If line 68 of Part 3 and line 85 are both positive, enter the amount from line 68 of Part 3. If not, enter '0'.", "87")
        .total(f.fld_Part4_line87);
    page.inner("-", "Amount from line 87 multiplied by the rate from line 6 of Part 3", "88").total(f.fld_Part4_line88);
    page.inner("=", "Line 87 minus line 88", "89").total(f.fld_Part4_line89);
    page.remark("If line 88 is positive, complete line 90. If not, enter '0' and continue at line 91.");
    page.inner("=", filled("If line 60 of Part 3 is positive or '0', enter the amount from line 88."
                           " If line 60 of Part 3 is negative, multiply the amount from line 88 by %1%.", Tax::BaseShareOfCPP), "90")
        .total(f.fld_Part4_line90);
    page.remark("If line 89 is positive, complete line 91. If not, enter '0' and continue at line 92.");
    const QString shareOfQPP = QString::number(100 * Tax::BaseShareOfQPP, 'f', 4);          // with its last zero
    page.inner("+", filled("If line 60 of Part 3 is positive or '0', enter the amount from line 89."
                           " If line 60 of Part 3 is negative, multiply the amount from line 89 by %1%.", shareOfQPP), "91")
        .total(f.fld_Part4_line91);
    page.inner("=", "Line 90 plus line 91", "92").total(f.fld_Part4_line92);
    page.note("Base CPP contributions through employment income:").bold(8);
    page.outer("", "Line 86 plus line 92. Enter this amount (in dollars and cents) on line 30800 of your return.", "93")
        .total(f.fld_Part4_F30800);

    page.gap();
    page.inner("", "Amount from line 56 of Part 3", "94").total(f.fld_Part4_EnhPaid);
    page.inner("-", "Amount from line 59 of Part 3", "95").total(f.fld_Part4_EnhPayable);
    page.inner("=", "Line 94 minus line 95 (if negative, show in brackets)", "96").total(f.fld_Part4_EnhCntrExtr);
    page.outer("", "If line 96 is positive or '0', enter the amount from line 95 at line 97 and line 103 and continue at line 104."
                   " If not, enter the amount from line 94 and continue at line 98.", "97").total(f.fld_Part4_EnhClaim1);
    page.note("If line 96 is negative:");
    page.inner("", "Enter the amount from line 96 as a positive amount.", "98").total(f.fld_Part4_From96Positive);
    page.inner("-", "If line 81 is positive, enter whichever is less: amount from line 81 or line 98. If not, enter '0'")
        .total(f.fld_Part4_line99).carry("+", "99");
    page.inner("=", "Line 98 minus line 99.", "100").total(f.fld_Part4_line100);
    page.outer("=", "Line 97 plus line 99", "101").total(f.fld_Part4_EnhClaim2);
    page.outer("+", "If line 68 of Part 3 and line 100 are both positive, enter the result of line 68 of Part 3 minus line 92."
                    " If not, enter '0'.", "102").total(f.fld_Part4_line102);
    page.outer("=", "Line 101 plus line 102", "103").total(f.fld_Part4_line103);

    page.gap();
    page.inner("", "Amount from line 64 of Part 3", "104").total(f.fld_Part4_2ndPaid);
    page.inner("-", "Amount from line 67 of Part 3", "105").total(f.fld_Part4_2ndPayable);
    page.inner("=", "Line 104 minus line 105 (if negative, show in brackets)", "106").total(f.fld_Part4_2ndCntrExtr);
    page.outer("+", "If line 106 is positive or '0', enter the amount from line 105 at line 107 and line 110, and continue at line 111."
                    " If not, enter the amount from line 104 and continue at line 108.", "107").total(f.fld_Part4_line107);
    page.note("If line 106 is negative:");
    page.inner("", "Enter the amount from line 106 as a positive amount", "108").total(f.fld_Part4_106Positive);
    page.outer("+", "If line 106 is negative and line 61 of Part 3 is positive, enter whichever is less: amount from line 61 of Part 3"
                    " or line 108. If not, enter '0'.", "109").total(f.fld_Part4_line109);
    page.outer("=", "Line 107 plus line 109", "110").total(f.fld_Part4_line110);
    page.outer("+", "Amount from line 103", "111").total(f.fld_Part4_line111);
    page.note("Deduction for CPP enhanced contributions on employment income:").bold(8);
    page.outer("=", "Enter on line 22215 of the return", "112").total(f.fld_Part4_F22215);
}

// Halves the doubled contributions again. One half of the base part is the credit on 31000; its
// other half and both halves of the additional parts form the deduction on 22200, less what a
// surplus from wages already covers.
void rc381ClaimOnBusiness(LineLayout& page, TaxData_RC381& f)
{
    continueBusiness(page);
    page.note("Base CPP contributions through self-employment income and other earnings:").bold(8);
    page.note("Enter the result on line 31000 of the return");
    page.outer("", "Amount from line 71", "113").beside("", "").total(f.fld_Part4_BaseCntrPayable_1).word("X 50% =")
        .total(f.fld_Part4_F31000);
    page.outer("+", "Amount from line 72", "114").beside("", "").total(f.fld_Part4_EnhCntrPayable_1).word("X 50% =")
        .total(f.fld_Part4_SelfIncEnhCPPCntrHalf);
    page.outer("=", "Line 113 plus line 114", "115").total(f.fld_Part4_SelfIncFirstCPPCntrHalf);
    page.outer("-", "Amount from line 69 of Part 3 if positive. If not, enter '0'.", "116").total(f.fld_Part4_EmpPaidExtraIfGT0);
    page.outer("=", "Line 115 minus line 116", "117").total(f.fld_Part4_SelfInc1stPayable);
    page.gap();
    page.outer("", "Enter whichever is less: amount from line 115 or line 116", "118").beside("A", "").total(f.fld_Part4_Max9899)
        .word(filled("X %1% =", Tax::BaseShareOfCPP)).total(f.fld_Part4_line118);
    page.aside("-", "Amount from line 118", "119").total(f.fld_Part4_line119);
    page.aside("=", "Amount A minus line 119", "120").total(f.fld_Part4_line120);

    page.gap();
    page.outer("", "Amount from line 114", "121").total(f.fld_Part4_line121);
    page.inner("", "Amount from line 113", "122").total(f.fld_Part4_line122);
    page.inner("-", "Amount from line 118", "123").total(f.fld_Part4_line123);
    page.inner("=", "Line 122 minus line 123").total(f.fld_Part4_line124).carry("+", "124");
    page.inner("", "Amount from line 114", "125").total(f.fld_Part4_line125);
    page.inner("-", "Amount from line 120", "126").total(f.fld_Part4_line126);
    page.inner("=", "Line 125 minus line 126").total(f.fld_Part4_line127).carry("+", "127");
    page.outer("", "Amount from line 73", "128").beside("", "").total(f.fld_Part4_From73).word("X 50% =").total(f.fld_Part4_line128);
    page.inner("", "Amount from line 128", "129").total(f.fld_Part4_line129);
    page.inner("-", "If line 117 is negative, enter it as a positive amount. If line 117 is positive or '0', enter the amount from line 129"
                    " on line 131 and continue at line 132.", "130").total(f.fld_Part4_line130);
    page.inner("=", "Line 129 minus line 130 (if negative, enter '0')").total(f.fld_Part4_line131).carry("+", "131");
    page.note("Deduction for CPP enhanced contributions on self-employment income and other earnings:").bold(8);
    page.outer("=", "Add lines 121, 124, 127, 128 and 131. Enter this amount on line 22200 of the return", "132").total(f.fld_Part4_F22200);
}

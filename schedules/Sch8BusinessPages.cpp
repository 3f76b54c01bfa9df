/*
 * Lays out the screens of Part 5, for someone with both employment income and self-employment or
 * other earnings. Each function adds rows from top to bottom, tying a printed instruction to the
 * field of the data object that holds its amount. The arithmetic appears only as instructions; the
 * code itself computes just the printed rates, maximums and one multiplier from the Tax constants.
 * Form line numbers run on from one function to the next, and later rows quote them as plain text,
 * as they quote rows of Parts 2 and 3, so moving or adding a row means renumbering by hand in
 * every function that follows.
 */
#include "schedules/Sch8Pages.h"

void sch8CoveredEarnings(LineLayout& page, TaxData_Sch8_14& f)
{
    page.title("Part 5 - CPP contributions on self-employment and other earnings with employment income");
    page.outer("", "Pensionable net self-employment earnings (prorated according to the number of months on line A)"
                   " (amounts from line 12200 and lines 13500 to 14300 of your return)", "1").total(f.fld_PensionSelfInc);
    page.outer("50373+", "Employment earnings not shown on a T4 slip on which you elect to pay additional CPP contributions"
                         " (complete Form CPT20)", "2").total(f.fld_Part5_50373).from(CPT20);
    page.outer("50399+", "Employment earnings shown on a T4 slip on which you elect to pay additional CPP contributions,"
                         " (complete Form CPT20)", "3").total(f.fld_Part5_50399).from(CPT20);
    page.outer("=", "Add lines 1 to 3.", "4").total(f.fld_Part5_4);
    page.gap();
    page.outer("", "Total actual base and first additional contributions from line 8 of Part 3.", "5").total(f.fld_Part5_from8Part3);
    page.outer("-", "Enter the amount from line 22 of Part 3 if positive. If not, enter '0'", "6").total(f.fld_Part5_line6);
    page.outer("=", "Line 5 minus line 6", "7").total(f.fld_Part5_line7);
    page.remark("If the amount from line 22 of Part 3 is negative and line 25 of Part 3 is positive, complete lines 8 and 9."
                " If not, enter '0' on line 9 and continue at line 10");
    page.inner("", "Enter the amount from line 22 of Part 3 as a positive amount", "8").total(f.fld_Part5_line8);
    page.outer("+", "Enter whichever is less: amount from line 25 of Part 3 or line 8.", "9").total(f.fld_Part5_line9);
    page.outer("=", "Line 7 plus line 9", "10").total(f.fld_Part5_line10);
    // Dividing by the combined base and first additional rate is printed as a multiplication, so
    // the reciprocal is needed, fixed at five decimals. If the two rates summed to 0.05, the text
    // would read "X 20.00000". Taking it from the constants keeps the label in step when a rate
    // changes.
    const QString earningsPerDollar = QString::number(1 / (Tax::BaseRateOfCPP + Tax::FirstAdditionalRate), 'f', 5);
    // A row with a second amount box ties two fields: first the amount copied from an earlier
    // line, then, after the printed factor, the result. The order of the chained calls is the
    // reading order of the row.
    page.outer("=", "Amount from line 10", "11").beside("", "").total(f.fld_Part5_from10).word(filled("X %1", earningsPerDollar))
        .total(f.fld_Part5_line11);
    page.gap();
    page.outer("", "Total actual second additional contributions from line 14 of Part 3.", "12").total(f.fld_Part5_from14Part3);
    page.outer("-", "Enter the amount from line 25 of Part 3 if positive. If not, enter '0'", "13").total(f.fld_Part5_line13);
    page.outer("=", "Line 12 minus line 13", "14").total(f.fld_Part5_line14);
    page.remark("If the amount from line 25 of Part 3 is negative and line 22 of Part 3 is positive, complete lines 15 and 16."
                " If not, enter '0' on line 16 and continue at line 17.");
    page.inner("", "Enter the amount from line 25 of Part 3 as a positive amount.", "15").total(f.fld_Part5_line15);
    page.outer("+", "Enter whichever is less: amount from line 22 of Part 3 or line 15.", "16").total(f.fld_Part5_line16);
    page.outer("=", "Line 14 plus line 16", "17").total(f.fld_Part5_line17);
    // Only the second additional rate applies to this tier, so the contributions are divided by
    // that single rate to get back to earnings.
    page.outer("", "Amount from line 17", "18").beside("", "").total(f.fld_Part5_from17)
        .word(filled("/ %1% =", Tax::SecondAdditionalRate)).total(f.fld_Part5_line18);
    page.gap();
    page.outer("", "Amount from line 4", "19").total(f.fld_Part5_line19);
    page.outer("+", "Amount from line 2 of Part 3", "20").total(f.fld_Part5_from2Part3);
    page.outer("=", "Line 19 plus line 20", "21").total(f.fld_Part5_line21);
    page.gap();
    page.outer("", "Amount from line C of Part 2", "22").total(f.fld_Part5_YMPE);
    page.outer("-", "Amount from line D of Part 2", "23").total(f.fld_Part5_BasicExemption);
    page.outer("", "Line 22 minus line 23 (if negative, enter '0')", "24").total(f.fld_Part5_1stCPPInc);
    page.outer("-", "Amount from line 11", "25").total(f.fld_Part5_1stCPPIncCovered);
    page.outer("", "Line 24 minus line 25 (if negative, enter '0')", "26").total(f.fld_Part5_1stCPPIncNotCovered);
}

void sch8PayableOnBusiness(LineLayout& page, TaxData_Sch8_14& f)
{
    page.title("Part 5 - CPP contributions on self-employment and other earnings with employment income (continued)");
    page.outer("", "Enter whichever is less: amount from line 4 or line 26.", "27").total(f.fld_Part5_line27);
    page.remark("If the amount from line 1 of Part 3 is less than line 23, complete lines 28 to 34. If not, enter '0' on line 34 and"
                " continue at line 35.");
    page.inner("", "Enter the amount from line 23", "28").total(f.fld_Part5_from23);
    page.inner("", "Amount from line 1 of Part 3", "29").total(f.fld_Part5_from1Part3);
    page.inner("", "Line 28 minus line 29", "30").total(f.fld_Part5_line30);
    page.remark("If line 4 is more than line 24, complete lines 31 to 33. If not, enter '0' on line 33.");
    page.aside("", "Amount from line 4", "31").total(f.fld_Part5_TotalSelfInc);
    page.aside("", "Amount from line 24", "32").total(f.fld_Part5_from24);
    page.aside("", "Line 31 minus line 32 (if negative, enter '0')").total(f.fld_Part5_line33).carry("", "33");
    page.inner("=", "Line 30 minus line 33 (if negative, enter '0')").total(f.fld_Part5_line34).carry("-", "34");
    page.note("Earnings subject to base and first additional contributions:");
    page.outer("=", "Line 27 minus line 34 (if negative, enter '0')", "35").total(f.fld_ErnSubj1stCntr);
    page.gap();
    page.remark("If the amount from line 21 is more than line 22, complete lines 36 to 44. If not, enter '0' on line 44 and continue"
                " at line 45.");
    page.inner("", "Amount from line E of Part 2", "36").total(f.fld_Part5_2ndMaxAdnCntr);
    page.inner("", "Amount from line 18", "37").total(f.fld_Part5_from18);
    page.inner("", "Line 36 minus line 37", "38").total(f.fld_Part5_line38);
    page.gap();
    page.inner("", "Amount from line 4", "39").total(f.fld_Part5_TotalSelfInc2);
    page.inner("-", "Amount from line 30 (if any)", "40").total(f.fld_Part5_from30);
    page.inner("=", "Line 39 minus line 40", "41").total(f.fld_Part5_line41);
    page.inner("-", "Amount from line 35", "42").total(f.fld_Part5_from35);
    page.inner("=", "Line 41 minus line 42", "43").total(f.fld_Part5_line43);
    page.note("Earnings subject to second additional contributions:");
    page.outer("=", "Enter whichever is less: amount from line 38 or line 43 (if negative, enter '0')", "44").total(f.fld_ErnSubj2ndCntr);
    page.remark("If lines 35 and 44 are both '0', your claim is that of Part 3.");
    page.gap();
    page.title("Tax credit, deduction and overpayment for CPP contributions through employment income, self-employment income and other"
               " earnings:", 8);
    // The self-employed pay the employer's share as well.
    page.note(filled("Required base contributions on CPP pensionable earnings: (max $%1)", 2 * Tax::BaseCPP));
    // The printed rate is doubled in the same way as the maximum in the note above it. The two
    // must change together, or the row would contradict its own limit.
    page.outer("", "Amount from line 35", "45").beside("", "").total(f.fld_Part5_BaseCPPPayble_a)
        .word(filled("X %1% =", 2 * Tax::BaseRateOfCPP)).total(f.fld_Part5_BaseCPPPayble);
    page.note(filled("Required first additional contributions on CPP pensionable earnings: (max $%1)",
                     2 * Tax::FirstAdditionalContribution));
    page.inner("", "Amount from line 35", "46").beside("", "").total(f.fld_Part5_EnhCPPPayble_a)
        .word(filled("X %1% =", 2 * Tax::FirstAdditionalRate)).total(f.fld_Part5_EnhCPPPayble);
    page.note(filled("Required second additional contributions on CPP pensionable earnings: (max $%1)",
                     2 * Tax::SecondAdditionalContribution));
    page.inner("+", "Amount from line 44", "47").beside("", "").total(f.fld_Part5_2ndCPPPayble_a)
        .word(filled("X %1% =", 2 * Tax::SecondAdditionalRate)).total(f.fld_Part5_2ndCPPPayble);
    page.inner("=", "Line 46 plus line 47").total(f.fld_Part5_AdnCPPPayble).carry("+", "48");
    page.outer("=", "Line 45 plus line 48", "49").total(f.fld_Part5_53);
    page.outer("-", "Amount from line 26 of Part 3", "50").beside("", "").total(f.fld_Part5_ExtraPaid).word("X 2 =").total(f.fld_Part5_54);
    page.note("CPP contributions payable on self-employment and other earnings:").bold(8);
    page.outer("=", "Line 49 minus line 50. If positive, enter this amount on line 42100 of your return and continue at line 53."
                    " If negative show in brackets and continue at line 52.", "51").total(f.fld_Part5_F42100);
}

void sch8ClaimOnWages(LineLayout& page, TaxData_Sch8_14& f)
{
    page.title("Part 5 - CPP contributions on self-employment and other earnings with employment income (continued)");
    page.note("CPP overpayment: Enter this amount on line 44800 of your return.");
    page.outer("", "Amount from line 51 entered as a positive amount", "52").beside("", "").total(f.fld_Part5_44800_a).word("X 50% =")
        .total(f.fld_Part5_44800);
    page.gap();
    page.inner("", "Enter the amount from line 9 of Part 3", "53").total(f.fld_Part5_BasePaid);
    page.inner("-", "Enter the amount from line 11 of Part 3", "54").total(f.fld_Part5_BasePayable);
    page.inner("=", "Line 53 minus line 54", "55").total(f.fld_Part5_BaseExtra);
    page.outer("", "If line 55 is positive or '0', enter the amount from line 54 at lines 56 and 62, and continue at line 63."
                   " If not, enter the amount from line 53 and continue at line 57.", "56").total(f.fld_Part5_line56);
    page.inner("", "If the amount at line 55 is negative, enter it as positive.", "57").total(f.fld_Part5_line57);
    page.inner("-", "If the amount at line 55 is negative and line 21 of Part 3 is positive, enter whichever is less:"
                    " amount from line 21 of Part 3 or line 57. If not, enter '0'.").total(f.fld_Part5_line58).carry("+", "58");
    page.inner("=", "Line 57 minus line 58", "59").total(f.fld_Part5_line59);
    page.outer("=", "Line 56 plus line 58", "60").total(f.fld_Part5_line60);
    page.remark("If line 25 of Part 3 and line 59 are both positive, complete line 61. If not, enter '0' and continue at line 62.");
    page.note("If line 21 of Part 3 is positive or '0', enter the amount from line 25 of Part 3.");
    page.outer("+", filled("If line 21 of Part 3 is negative, multiply the amount from line 25 of Part 3 by %1% and enter the result.",
                           Tax::BaseShareOfCPP), "61").total(f.fld_Part5_line61);
    page.note("Base CPP contributions through employment income:").bold(8);
    page.outer("=", "Line 60 plus line 61. Enter this amount on line 30800 of your return.", "62").total(f.fld_Part5_30800);
    page.gap();
    page.inner("", "Enter the amount from line 10 of Part 3", "63").total(f.fld_Part5_EnhPaid);
    page.inner("-", "Enter the amount from line 12 of Part 3", "64").total(f.fld_Part5_EnhPayable);
    page.inner("=", "Line 63 minus line 64", "65").total(f.fld_Part5_EnhExtra);
    page.outer("", "If line 65 is positive or '0', enter the amount from line 64 at line 66 and line 72, and continue at line 73."
                   " If not, enter the amount from line 63 and continue at line 67.", "66").total(f.fld_Part5_line66);
    page.note("If line 65 is negative:");
    page.inner("", "Enter the amount from line 65 as a positive amount", "67").total(f.fld_Part5_line67);
    page.inner("-", "If line 55 is positive, enter whichever is less: amount from line 55 or line 67. If not, enter '0'.")
        .total(f.fld_Part5_line68).carry("+", "68");
    page.inner("=", "Line 67 minus line 68", "69").total(f.fld_Part5_line69);
    page.outer("=", "Line 66 plus line 68.", "70").total(f.fld_Part5_line70);
    page.outer("+", "If line 25 of Part 3 and line 69 are both positive, enter the result of line 25 of Part 3 minus line 61."
                    " If not, enter '0'.", "71").total(f.fld_Part5_line71);
    page.outer("=", "Line 70 plus line 71.", "72").total(f.fld_Part5_line72);
}

void sch8ClaimOnBusiness(LineLayout& page, TaxData_Sch8_14& f)
{
    page.title("Part 5 - CPP contributions on self-employment and other earnings with employment income (continued)");
    page.inner("", "Enter the amount from line 14 of Part 3", "73").total(f.fld_Part5_2ndPaid);
    page.inner("-", "Enter the amount from line 15 of Part 3", "74").total(f.fld_Part5_2ndPayable);
    page.inner("=", "Line 73 minus line 74", "75").total(f.fld_Part5_2ndExtra);
    page.outer("+", "If line 75 is positive or '0', enter the amount from line 74 on line 76 and line 79, and continue at line 80."
                    " If not, enter the amount from line 73 and continue at line 77.", "76").total(f.fld_Part5_line76);
    page.note("If line 75 is negative:");
    page.inner("", "Enter the amount from line 75 as a positive amount", "77").total(f.fld_Part5_line77);
    page.outer("+", "If line 22 of Part 3 is positive, enter whichever is less: amount from line 22 of Part 3 or line 77."
                    " If not, enter '0'.", "78").total(f.fld_Part5_line78);
    page.outer("=", "Line 76 plus line 78.", "79").total(f.fld_Part5_line79);
    page.outer("+", "Amount from line 72.", "80").total(f.fld_Part5_line80);
    page.note("Deduction for CPP enhanced contributions on employment income:").bold(8);
    page.outer("", "Line 79 plus line 80. Enter this amount on line 22215 of return.", "81").total(f.fld_Part5_F22215);
    page.gap();
    page.note("Base CPP contributions through self-employment income and other earnings:").bold(8);
    page.note("Enter the result of the following calculation on line 31000 of your return");
    page.outer("", "Amount from line 45", "82").beside("", "").total(f.fld_Part5_from45).word("X 50% =").total(f.fld_Part5_31000);
    page.outer("+", "Amount from line 46.", "83").beside("", "").total(f.fld_Part5_from46).word("X 50% =").total(f.fld_Part5_79);
    page.outer("=", "Line 82 plus line 83", "84").total(f.fld_Part5_80);
    page.outer("-", "Amount from line 26 of Part 3 if positive. If not, enter '0'.", "85").total(f.fld_Part5_26Part3);
    page.outer("=", "Line 84 minus line 85", "86").total(f.fld_Part5_82);
    page.gap();
    page.outer("", "Enter whichever is less, line 84 or 85:", "87").beside("A", "").total(f.fld_Part5_83a)
        .word(filled("X %1% =", Tax::BaseShareOfCPP)).total(f.fld_Part5_83);
    page.aside("-", "Amount from line 87", "88").total(f.fld_Part5_from83);
    page.aside("=", "Amount A minus line 88", "89").total(f.fld_Part5_85);
    page.gap();
    page.outer("", "Amount from line 83", "90").total(f.fld_Part5_86);
    page.inner("", "Amount from line 82", "91").total(f.fld_Part5_87);
    page.inner("-", "Amount from line 87", "92").total(f.fld_Part5_88);
    page.inner("=", "Line 91 minus line 92").total(f.fld_Part5_89).carry("+", "93");
    page.inner("", "Amount from line 83", "94").total(f.fld_Part5_90);
    page.inner("-", "Amount from line 89", "95").total(f.fld_Part5_91);
    page.inner("=", "Line 94 minus line 95").total(f.fld_Part5_92).carry("+", "96");
    page.outer("+", "Amount from line 47", "97").beside("", "").total(f.fld_Part5_93a).word("X 50% =").total(f.fld_Part5_93);
    page.inner("", "Amount from line 97", "98").total(f.fld_Part5_94);
    page.note("If line 86 is negative, enter it as a positive amount");
    page.inner("-", "If line 86 is positive or '0', enter the amount from line 98 on line 100 and continue at line 101", "99")
        .total(f.fld_Part5_95);
    page.inner("=", "Line 98 minus line 99 (if negative, enter '0')").total(f.fld_Part5_96).carry("+", "100");
    page.note("Deduction for CPP enhanced contributions on self-employment income and other earnings:").bold(8);
    page.outer("=", "Add lines 90, 93, 96, 97 and 100. Enter this amount, in dollars and cents, on line 22200 of your return", "101")
        .total(f.fld_Part5_22200);
}

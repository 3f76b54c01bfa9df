/*
 * Lays out the on-screen pages of Form T691, the alternative minimum tax calculation, and hands
 * them to the caller as tabs. The page functions add rows to a LineLayout from top to bottom and
 * tie boxes to fields of one shared TaxData_T691New; the sums are described in the labels, not
 * worked out here. Results cross from page to page through paired fields, such as fld_page1_result
 * and fld_page1_result_1. Tab order is not calculation order: Part 9 on the last tab feeds Part 1,
 * and Part 8 supplies the carryover that Part 2 subtracts.
 */
#include "core/TaxYear.h"
#include "corvane/pages/pages.h"
#include "forms/special/T691.h"

namespace {

constexpr int FirstYearOfCarryover = TaxYear - 7;

// Starts from taxable income and adds back three kinds of sheltered loss. The inner rows work out
// a subtotal per section, and carry places it under its own line number for the final sum in the
// outer column. Rows have to be added in printed order because the labels refer to lines by
// number.
void adjustedIncome(LineLayout& page, TaxData_T691New& f)
{
    page.title("Part 1 - Adjusted taxable income and minimum amount");
    page.outer("", "Taxable income from line 26000 of your return, or the amount that you would have entered on line 26000 if the"
                   " instruction for lines 23600 and 26000 said 'if negative, enter the result in brackets'", "1").total(f.fld_1);
    page.gap();
    page.title("Film property", 8);
    page.inner("", "Capital cost allowance (CCA) and carrying charges claimed on certified film property acquired before March 1996"
                   " (usually included on lines 22100 and 23200 of your return)", "2").amount(f.fld_2);
    page.inner("-", "Net income from film property before CCA and carrying charges (if negative, enter '0')", "3").amount(f.fld_3);
    page.inner("67820=", "Line 2 minus line 3 (if negative, enter '0')").total(f.fld_6782).carry("+", "4");
    page.gap();
    page.title("Rental and leasing property", 8);
    page.inner("", "Capital cost allowance (CCA) and carrying charges claimed on rental and leasing property (included on line 12600 of"
                   " your return)", "5").amount(f.fld_5);
    page.inner("-", "Net income from rental and leasing property before CCA and carrying charges (if negative, enter '0')", "6")
        .amount(f.fld_6);
    page.inner("67830=", "Line 5 minus line 6 (if negative, enter '0')").total(f.fld_6783).carry("+", "7");
    page.gap();
    page.title("Tax shelters, limited partnerships, and non-active partners", 8);
    page.inner("", "Losses from partnerships that are tax shelters.", "8").amount(f.fld_8);
    page.inner("+", "Amounts deductible for properties that are tax shelters", "9").amount(f.fld_9);
    page.inner("+", "Carrying charges for acquiring an interest in a partnership of which you are a limited or non-active partner, or"
                    " which owns a rental or leasing property or a film property (included on line 22100 of your return)", "10")
        .amount(f.fld_10);
    // This section only adds amounts, so unlike the film and rental sections it needs no floor at
    // zero.
    page.inner("67840=", "Add lines 8 to 10.").total(f.fld_6784).carry("+", "11");
    page.outer("=", "Add lines 1, 4, 7 and 11.", "12").total(f.fld_page1_result);
}

void gains(LineLayout& page, TaxData_T691New& f)
{
    page.title("Part 1 - Adjusted taxable income and minimum amount (continued)");
    page.outer("", "Amount from line 12 on the previous page", "13").total(f.fld_page1_result_1);
    page.outer("+", "Resource property and flow-through shares from line 6 of Part 9", "14").bold(8).total(f.fld_ResPropFlowthru);
    page.gap();
    page.title("Non-taxable part of capital gains reported in the year", 8);
    // The amount box is tied to the overwrite check box through onlyIf, so the user's own figure
    // counts only while the box is ticked. Both fields belong to the form, and a change to one has
    // to keep this dependency on the other.
    page.inner("", "Amount from line 19700/19699 on Schedule 3 of your return (if negative, enter '0' on line 23). Do not include a reserve"
                   " from any year before 1986.", "15").check(f.fld_CapGain_overwrite, "overwrite")
        .amount(f.fld_CapGain).onlyIf(f.fld_CapGain_overwrite);
    // Captions too long for the narrow aside column go into a note, and the numbered row that
    // follows has an empty label. The note has to stay directly before its row, or the number
    // would appear under the wrong text.
    page.note("Capital gains (or losses) arising from mortgage foreclosures and conditional sales repossessions from lines 10688, 10696,"
              " 12400 and 15500 of Schedule 3");
    page.aside("", "", "16").amount(f.fld_MtgForeClse).from(Sch3);
    page.note("Part of total capital gains included on line 15 that is exempt from Canadian tax under a tax treaty (included on line"
              " 25600)");
    page.aside("67880+", "", "17").amount(f.fld_67880);
    page.note("Certain capital gains from graduated rate estates");
    page.aside("67870+", "", "18").amount(f.fld_67870);
    page.aside("", "Add lines 16 to 18.").total(f.fld_AfterF67870).carry("-", "19");
    page.inner("=", "Line 15 minus line 19", "20").total(f.fld_B4F12700);
    page.inner("", "Enter the amount from line 12700 of your return.", "21").total(f.fld_F12700);
    page.inner("=", "Line 20 minus line 21", "22").total(f.fld_AfF12700);
    page.outer("+", "If line 20 is positive, enter the amount from line 22; if line 20 is negative, enter the amount from line 21 or 22,"
                    " whichever is less.", "23").total(f.fld_CapGainPart);
    page.note("Capital gains on gifts of publicly listed securities (total of lines 68215, 68217, 68230, and 68250 of Column 7 of Form"
              " T1170)");
    // One row holds two boxes: the gross amount, then the rate as text, then the reduced result
    // that enters the sum. In the text, %1 is the placeholder and the last % is printed, so the
    // constant has to be a percentage number: 30 reads as 30%, while 0.3 would read as 0.3%.
    page.outer("+", "", "24").beside("", "").amount(f.fld_FromT1170).from(T1170)
        .word(filled("X %1% =", Tax::MinimumTaxGivenSecurities)).total(f.fld_ResultT1170);
    page.outer("=", "Add lines 13, 14, 23, and 24.", "25").total(f.fld_ResultB4SecOption);
    page.gap();
    page.note("Security options deduction under paragraph 110(1)(d) included on line 24900 of your return");
    page.inner("", "Total of all amounts in boxes 39 and 91 of your T4 slips", "26").total(f.fld_T4Box39_91);
    page.inner("+", "Amount from lines 2 and 3, as applicable, of Form T1212, Statement of Deferred Security Options Benefits", "27")
        .amount(f.fld_B4F67910);
    page.inner("67910=", "Line 26 plus line 27", "28").total(f.fld_67910);
    page.note("Period 1 (dispositions before June 25, 2024)");
    page.note("Gifts of publicly listed securities acquired under a security option plan included on line 24900 of your return");
    page.inner("-", "", "29").beside("", "67911").amount(f.fld_67911).word(filled("X %1% =", Tax::MinimumTaxDeductedGains))
        .total(f.fld_67911_a);
    page.inner("=", "Line 28 minus line 29", "30").total(f.fld_B4F67914);
    page.note("Period 2 (dispositions on or after June 25, 2024)");
    page.note("Gifts of securities acquired under a security option plan included on line 24900 of your return");
    page.inner("-", "", "31").beside("", "67914").amount(f.fld_67914).word(filled("X %1% =", Tax::MinimumTaxDeductedGains))
        .total(f.fld_67914_a);
    page.inner("=", "Line 30 minus line 31").total(f.fld_Line32).carry("+", "32");
    page.outer("=", "Line 25 plus line 32", "33").total(f.fld_Line33);
}

void losses(LineLayout& page, TaxData_T691New& f)
{
    page.title("Part 1 - Adjusted taxable income and minimum amount (continued)");
    page.outer("", "Amounts from line 33 of the previous page", "34").total(f.fld_Line33_1);
    page.inner("", "Security options deduction under paragraph 110(1)(d.1) included on line 24900 of your return: total of all amounts in"
                   " boxes 41 and 92 of your T4 slips", "35").total(f.fld_Line35);
    page.inner("+", "Deduction included on line 24900 of your return for a security received as a prospector or grubstaker", "36")
        .amount(f.fld_Line36);
    page.inner("+", "Deduction included on line 24900 of your return for certain dispositions of securities received from a deferred"
                    " profit-sharing plan", "37").amount(f.fld_Line37);
    page.inner("67918=", "Add lines 35 to 37.", "38").total(f.fld_67918);
    page.inner("+", "Additional securities options deduction under paragraph 110(1)(d.4) (line 24901 of your return)", "39")
        .total(f.fld_AfF67918);
    page.inner("=", "Line 38 plus line 39").total(f.fld_ResultSecOption2).carry("+", "40");
    page.gap();
    page.inner("", "If you claimed limited partnership losses incurred in another year on line 25100 of your return and you have not filed"
                   " an election, indicate the full amount of these losses that were incurred prior to 2012. Add to this amount the part"
                   " of any losses incurred after 2011 that you claimed from partnerships that are tax shelters.", "41")
        .amount(f.fld_B4F67920);
    page.inner("67920", "If you claimed limited partnership losses incurred in another year on line 25100 of your return and you filed an"
                        " election, indicate the part of these losses from 2003 to 2020 that were from partnerships that are tax shelters."
                        " Add to this amount the full amount of limited partnership losses claimed that were incurred prior to 2003.", "42")
        .amount(f.fld_67920).onlyIf([&f] { return f.fld_B4F67920.isZero(); });
    page.inner("+", "If you claimed non-capital losses incurred in another year on line 25200 of your return, indicate the part of those"
                    " losses that resulted from CCA or carrying charges claimed on multiple-unit residential buildings, rental and leasing"
                    " property, certified feature films, or certified productions, as well as the part for resource expenditures and"
                    " depletion allowances.", "43").amount(f.fld_AfF67920);
    page.inner("67922", filled("If you claimed net capital losses, incurred in another year on line 25300 of your %1 return, indicate the"
                               " difference between those losses and the losses that are deductible for AMT purposes", TaxYear), "44")
        .amount(f.fld_67922);
    page.inner("=", "Lines 41 or 42, as applicable, plus line 43 and 44").total(f.fld_AfF67922).carry("+", "45");
    page.outer("=", "Add lines 34, 40, and 45.", "46").total(f.fld_ResultLine46);
    page.gap();
    page.inner("", "Limited partnership losses of other years (line 25100 of your return)", "47").total(f.fld_F25100);
    page.inner("-", "Amount from line 41 or 42, as applicable", "48").total(f.fld_AfF25100);
    page.inner("=", "Line 47 minus line 48").total(f.fld_Line49).carry("", "49");
    page.inner("", filled("The amount of non-capital losses of other years, including restricted farm losses or farm losses (from line"
                          " 25200 of your %1 return)", TaxYear), "50").total(f.fld_F25200);
    page.inner("-", "Amount from line 43", "51").total(f.fld_AfF25200);
    page.inner("=", "Line 50 minus line 51").total(f.fld_Line52).carry("+", "52");
    page.outer("+", "Union, professional, or like dues (line 21200 of your return)", "53").total(f.fld_F21200);
    page.outer("+", "Child care expenses (line 21400 of your return)", "54").total(f.fld_F21400);
    page.outer("=", "Add lines 49, 52, 53, and 54.", "55").total(f.fld_CreditLine55);
}

void deductions(LineLayout& page, TaxData_T691New& f)
{
    page.title("Part 1 - Adjusted taxable income and minimum amount (continued)");
    page.inner("", "Amount from line 55 on the previous page", "56").total(f.fld_CreditLine55_1);
    page.inner("+", "Disability supports deduction from line 21500 of your return", "57").total(f.fld_F21500);
    page.inner("+", "Moving expenses deduction from line 21900 of your return", "58").total(f.fld_F21900);
    page.inner("+", "Deduction for CPP or QPP contributions on self-employment income and other earnings from line 22200 of your return",
               "59").total(f.fld_F22200);
    page.inner("+", "Deduction for CPP or QPP enhanced contributions on employment income from line 22215 of your return", "60")
        .total(f.fld_F22215);
    page.inner("+", "Deduction for PPIP premiums on self-employment income from line 22300 of your return (Quebec only)", "61")
        .total(f.fld_F22300);
    page.inner("+", "Clergy residence deduction from line 23100 of your return", "62").total(f.fld_F23100);
    page.inner("+", "Canadian Armed Forces personnel and police deduction from line 24400 of your return", "63").total(f.fld_F24400);
    page.inner("+", "Northern residents deductions from line 25500 of your return", "64").total(f.fld_F25500);
    page.inner("=", "Add lines 56 to 64.").total(f.fld_CreditLine65).carry("", "65");
    page.gap();
    page.title("Non-deductible property expenses", 8);
    page.inner("+", "Interest expenses on money borrowed to earn income or to purchase an annuity contract (included on line 22100 of your"
                    " return)", "66").amount(f.fld_InterstF22100);
    page.inner("+", "Premiums on life insurance policies used as collateral for money borrowed to earn income from property (included on"
                    " line 22100 of your return)", "67").amount(f.fld_PremiumF22100);
    page.inner("+", "Financing expenses on money borrowed to earn income from property (included on line 22100 of your return)", "68")
        .amount(f.fld_FinExpF22100);
    page.inner("67924=", "Add lines 66 to 68.").total(f.fld_67924).carry("+", "69");
    page.gap();
    page.title("Non-deductible office and employment expenses", 8);
    page.inner("+", "Other employment expenses from line 22900 of your return", "70").total(f.fld_F22900);
    page.note("Employment expenses claimed and calculated as a commission employee");
    page.aside("", "(excluding amounts claimed as a salaried employee)", "71").amount(f.fld_CommExp);
    page.aside("+", "Legal and accounting expenses", "72").amount(f.fld_LegalExp);
    page.aside("+", "Repayment of salary and wages", "73").amount(f.fld_RepayExp);
    page.aside("+", "Excess Employees Profit Sharing Plan (EPSP) amounts", "74").amount(f.fld_ExcessEPSP);
    page.aside("+", "Forfeited amounts under a salary deferral arrangement or an EPSP", "75").amount(f.fld_FrfeitEPSP);
    page.aside("+", "Repayment of a wage loss replacement that was a top-up disability payment", "76").amount(f.fld_RepayWageLoss);
    page.aside("67926=", "Add lines 71 to 76.").total(f.fld_67926).carry("-", "77");
    page.inner("=", "Line 70 minus line 77").total(f.fld_OfceEmpyExp).carry("+", "78");
    page.outer("=", "Add lines 65, 69 and 78.", "79").total(f.fld_CreditLine79);
    page.outer("X", "Applicable rate", "80").fixed(filled("%1%", Tax::MinimumTaxAddedDeductions));
    page.outer("=", "Line 79 multiplied by the percentage from line 80", "81").total(f.fld_ResultTopup);
    page.outer("+", "Enter the amount from line 46.", "82").total(f.fld_ResultBefore);
    page.outer("=", "Line 81 plus line 82", "83").total(f.fld_ResultTotal);
}

void minimumAmount(LineLayout& page, TaxData_T691New& f)
{
    page.title("Part 1 - Adjusted taxable income and minimum amount (continued)");
    page.outer("", "Amount from line 83 on the previous page", "84").total(f.fld_ResultTotal_1);
    page.aside("", "Amount from line 12000 of your return", "A").total(f.fld_from_F120);
    page.inner("", "Amount from line 12010 of your return", "85").beside("", "-", "B").total(f.fld_from_F180)
        .word(filled("X %1% =", Tax::shareOfGrossUp(Tax::OtherDividendGrossUp))).total(f.fld_44_e);
    page.inner("+", "Amount A minus Amount B", "86").beside("", "=", "C").total(f.fld_F120MinusF180)
        .word(filled("X %1% =", Tax::shareOfGrossUp(Tax::DividendGrossUp))).total(f.fld_44_f);
    page.inner("=", "Line 85 plus line 86", "87").total(f.fld_DvndCredit);
    page.gap();
    page.note("Lifetime capital gains exemption:");
    page.inner("+", "Enter the amount from line 25400 of your return", "88").beside("", "")
        .total(f.fld_F25400).word(filled("X %1% =", Tax::MinimumTaxDeductedGains)).total(f.fld_CapGainReductionCredit);
    page.inner("=", "Line 87 plus line 88", "89").total(f.fld_Credit89);
    page.aside("", "Amount from line 25395 of your return", "90").word("X 2 =").total(f.fld_Credit90);
    page.aside("-", "Amount from line 25395 of your return", "91").total(f.fld_Line91);
    page.note("Capital gains deduction on qualifying business transfer:");
    page.aside("=", "Line 90 minus line 91").total(f.fld_Credit92)
        .carry("+", "92");
    page.inner("=", "Line 89 plus line 92").total(f.fld_B4AdjTaxInc).carry("-", "93");
    page.outer("=", "Line 84 minus line 93 (if negative, enter '0')", "94").total(f.fld_AdjTaxInc).word("Adjusted taxable income").bold(8);
    // The text .00 is appended to the constant, so the exemption has to be a whole number of
    // dollars. A value with decimals, such as 1000.5, would show as 1000.5.00.
    page.outer("-", "Basic exemption", "95").fixed(filled("%1.00", Tax::MinimumTaxExemption));
    page.outer("=", "Line 94 minus line 95 (if negative, enter '0')", "96").total(f.fld_NetAdjTaxInc)
        .word("Net adjusted taxable income").bold(8);
    page.title("If line 96 is '0', you are not subject to alternative minimum tax", 8);
    // The same constant supplies the rate for the foreign income limit in Part 4, so the gross
    // minimum amount and that limit move together.
    page.outer("X", "Federal tax rate", "97").fixed(filled("%1%", Tax::MinimumTaxRate));
    page.outer("=", "Gross minimum amount: multiply line 96 by line 97", "98").total(f.fld_GrossMiniAmt);
    page.gap();
    page.outer("", "Gross minimum amount from line 98", "99").total(f.fld_GrossMiniAmt_1);
    page.inner("", "Total non-refundable tax credits from line 35000 of your return", "100").total(f.fld_35000_1);
    page.inner("-", "Donations and gifts from line 34900 of your return", "101").total(f.fld_F34900);
    page.inner("=", "Line 100 minus line 101", "102").total(f.fld_AfterF34900);
    page.inner("=", "Amount from line 102", "103").beside("", "").total(f.fld_L107_a).word(filled("X %1%", Tax::MinimumTaxShareOfCredits))
        .total(f.fld_L107);
    page.inner("+", "Amount from line 101", "104").beside("", "").total(f.fld_L108_a)
        .word(filled("X %1%", Tax::MinimumTaxShareOfDonations)).total(f.fld_L108);
    page.inner("+", "Federal logging tax credit (line 138 of your return for residents of a province or territory other than Quebec, or"
                    " line 142 for residents of Quebec)", "105").total(f.fld_LoggingCredit);
    page.inner("+", "Section 119 former resident credit", "106").amount(f.fld_Sec119Credit);
    page.inner("=", "Add lines 103 to 106.").total(f.fld_B4MinAmt).carry("-", "107");
    page.outer("=", "Line 99 minus line 107 (if negative, enter '0')", "108").total(f.fld_MinAmt).word("Minimum amount").bold(8);
    page.gap();
    page.title("Part 2 - Basic federal tax");
    page.outer("", "Enter the amount from line 40400 of your return.", "1").total(f.fld_60);
    page.inner("", "Total non-refundable tax credits from line 35000 of your return", "2").total(f.fld_35000_2);
    page.inner("+", "Dividend tax credit: amount from line 40425 of your return", "3").total(f.fld_40425);
    page.inner("=", "Line 2 plus line 3").total(f.fld_64).carry("-", "4");
    page.outer("=", "Line 1 minus line 4", "5").total(f.fld_TaxB4MTCarryOver).word("Tax payable before minimum tax carryover");
    page.outer("-", "Minimum tax carryover applied in the tax year from line 12 in Part 8", "6").total(f.fld_MTCarryOver);
    page.outer("=", "Line 5 minus line 6", "7").total(f.fld_BasicFedTax).word("Basic federal tax");
}

void regularTax(LineLayout& page, TaxData_T691New& f)
{
    page.title("Part 3 - Regular net federal tax payable");
    page.outer("", "Amount from line 7 of Part 2", "1").total(f.fld_BasicFedTax_1);
    page.outer("", "Federal surtax on business income earned outside Canada: multiply the amount from line 1 by 48%.", "2")
        .total(f.fld_NonResiSurtax);
    page.outer("", "If you have to pay provincial or territorial tax to multiple jurisdictions, multiply the result by the percentage in"
                   " Column 5 of line 52220 on Form T2203. In either case, enter the result on this line.", "3").total(f.fld_FromT2203);
    page.outer("+", "If you have an amount on line 3, enter that amount. If not, and you are a non-resident or deemed resident, enter the"
                    " amount from line 2. Otherwise, enter '0'.", "4").total(f.fld_part3_4);
    page.outer("+", "Recapture of investment tax credit (from line 8 of Form T2038(IND))", "5").total(f.fld_RecaptureInvTaxCredit);
    page.outer("=", "Add lines 1, 4 and 5.", "6").total(f.fld_69);
    page.inner("", "Federal foreign tax credit from Form T2209", "7").total(f.fld_FedFrgnTC);
    page.inner("+", "Federal logging tax credit", "8").total(f.fld_fed_loggingcredit);
    page.inner("=", "Line 7 plus line 8").total(f.fld_72).carry("-", "9");
    page.outer("=", "Federal tax payable: line 6 minus line 9 (if negative, enter '0')", "10").total(f.fld_FedTaxPayable);
    page.inner("", "Federal political contribution tax credit from line 41000 of your return", "11").total(f.fld_FedPolTC);
    page.inner("+", "Investment tax credit (from line H of Form T2038(IND))", "12").total(f.fld_ITCFromT2038);
    page.inner("+", "Labour-sponsored funds tax credit from line 41400 of your return", "13").total(f.fld_41400);
    page.inner("=", "Add lines 11 to 13.").total(f.fld_B4RegFedTaxPayable).carry("-", "14");
    page.outer("=", "Line 10 minus line 14 (if negative, enter '0')", "15").total(f.fld_RegFedTaxPayable)
        .word("Regular net federal tax payable").bold(8);
    page.gap();
    page.title("Part 4 - Special foreign tax credit");
    page.inner("", "(i) Foreign business income (total business income earned in the foreign country minus allowable expenses and"
                   " deductions for the foreign income)", "1").amount(f.fld_79).from(T2209);
    page.inner("+", "Foreign non-business income (on which non-business income tax was paid to a foreign country)", "2").amount(f.fld_80)
        .from(T2209);
    page.inner("+", "Non-taxable part of foreign capital gains included in adjusted taxable income (cannot be more than line 23 of Part 1)",
               "3").amount(f.fld_67940).onlyIf([&f] { return f.fld_CapGainPart.isPresent(); });
    page.inner("=", "Total foreign income: add lines 1 to 3 (if negative, enter '0')", "4").total(f.fld_81);
    page.inner("X", "Applicable rate", "5").fixed(filled("%1%", Tax::MinimumTaxRate));
    page.inner("=", "Foreign income limit for special foreign tax credit", "6").total(f.fld_83);
    page.inner("", "(ii) Total non-business income tax paid to a foreign country (a)", "7").beside("", "").amount(f.fld_84_a).from(T2209)
        .word(filled("X %1% =", Tax::MinimumTaxForeignTax)).total(f.fld_84);
    page.inner("+", "Total business income tax paid to a foreign country (e)", "8").amount(f.fld_85).from(T2209);
    page.inner("=", "Foreign taxes paid for special foreign tax credit: line 7 plus line 8 (if negative, enter '0')", "9").total(f.fld_86);
    page.inner("", "Enter the amount from line 6 or line 9, whichever is less.", "10").total(f.fld_87);
    page.outer("", "Enter the amount from line 7 of Part 3 or line 10, whichever is more.", "11").total(f.fld_SpclFrgnTC)
        .word("Special foreign tax credit").bold(8);
}

void taxPayable(LineLayout& page, TaxData_T691New& f)
{
    page.title("Part 5 - Obligation to pay alternative minimum tax");
    page.outer("", "Minimum amount from line 108 of Part 1", "1").total(f.fld_MinAmt_1);
    page.outer("-", "Special foreign tax credit from line 11 of Part 4", "2").total(f.fld_SpclFrgnTC_1);
    page.outer("=", "Net minimum tax payable: line 1 minus line 2 (if negative, enter '0')", "3").total(f.fld_NetMinTaxPayable);
    page.inner("", "Regular net federal tax payable from line 15 of Part 3", "4").total(f.fld_RegFedTaxPayable_1);
    // Regular tax in Part 3 includes the surtax, whereas the minimum amount does not, so the
    // surtax is removed to compare like with like.
    page.inner("-", "Federal surtax from line 4 of Part 3", "5").total(f.fld_93);
    page.inner("=", "Line 4 minus line 5 (if negative, enter '0')").total(f.fld_94).carry("-", "6");
    page.outer("=", "Line 3 minus line 6 (if negative, enter '0')", "7").total(f.fld_part5_AfSurTax);
    page.inner("", "Amount from line 12 of Part 3", "8").total(f.fld_part5_8);
    page.inner("-", "Amount from line 15 of Form T2038(IND)", "9").amount(f.fld_part5_9);
    page.inner("=", "Line 8 minus line 9 (if negative, enter '0')").total(f.fld_part5_10).carry("-", "10");
    page.outer("=", "Line 7 minus line 10 (if negative, enter '0')", "11").total(f.fld_95);
    page.title("If line 11 is '0', you are not subject to alternative minimum tax", 8);
    page.remark("In the year of death, no minimum tax is owed.");
    page.gap();
    page.title("Part 6 - Federal tax payable (under alternative minimum tax)");
    page.inner("", "Basic federal tax from line 7 of Part 2", "1").total(f.fld_96);
    page.inner("-", "Amount from line 22 of Form T1206, Tax on Split Income", "2").total(f.fld_Line20T1206);
    page.inner("=", "Line 1 minus line 2 (if negative, enter '0')", "3").total(f.fld_98);
    page.inner("", "Minimum amount from line 108 of Part 1", "4").total(f.fld_99);
    page.inner("", "Enter amount from line 3 or line 4, whichever is more.", "5").total(f.fld_100);
    page.inner("+", "Amount from line 22 of Form T1206, Tax on Split Income", "6").total(f.fld_Line20T1206_1);
    page.inner("=", "Line 5 plus line 6", "7").total(f.fld_102);
    page.gap();
    page.inner("", "Net minimum tax payable from line 3 of Part 5", "8").total(f.fld_103);
    page.note("Federal surtax on business income earned outside Canada:").bold(8);
    // The condition compares province constants by order, so it rests on where Yukon stands in
    // that enumeration. Adding or moving constants can change which taxpayers may fill in this
    // box.
    page.aside("", "Multiply the amount from line 7 by 48%.", "9").amount(f.fld_part6_9)
        .onlyIf([&f] { return f.getMainTaxProvince() > Yukon; });
    page.aside("", "Multiply the amount from line 9 by the percentage in column 5 of line 52220 on form T2203", "10").total(f.fld_part6_10);
    page.inner("+", "If you have an amount on line 10, enter that amount. If not, and you are a non-resident or deemed resident, enter the"
                    " amount from line 9", "11").total(f.fld_part6_11);
    page.inner("=", "Line 8 plus line 11", "12").total(f.fld_part6_12);
    page.inner("", "Amount from line 24 of Form T1206, Tax on Split Income", "13").total(f.fld_Line24T1206);
    page.outer("67930", "Enter amount from line 12 or line 13, whichever is more. Enter this amount on line 41700 of your return.", "14")
        .total(f.fld_67930);
}

void carryover(LineLayout& page, TaxData_T691New& f)
{
    page.title("Part 7 - Additional taxes paid for minimum tax carryover");
    page.outer("", "Minimum amount from line 108 of Part 1", "1").total(f.fld_MinAmt_2);
    page.inner("", "Basic federal tax from line 7 of Part 2", "2").total(f.fld_BasicFedTax_2);
    page.inner("+", "Recapture of investment tax credit from line 8 of Form T2038(IND)", "3").total(f.fld_part7_RecapITC);
    page.inner("=", "Line 2 plus line 3", "4").total(f.fld_part7_4);
    page.aside("", "Federal logging tax credit (line 138 of your return for residents of a province or territory other than Quebec, or line"
                   " 142 for residents of Quebec)", "5").total(f.fld_part7_LoggingTC);
    page.aside("+", "Amount from line 41600 of your return", "6").total(f.fld_F41600);
    page.aside("=", "Line 5 plus line 6").total(f.fld_part7_7).carry("-", "7");
    page.inner("=", "Line 4 minus line 7", "8").total(f.fld_part7_8);
    page.aside("", "Special foreign tax credit from line 11 of Part 4", "9").total(f.fld_part7_9);
    page.aside("-", "Federal foreign tax credit from line 7 of Part 3", "10").total(f.fld_part7_10);
    page.aside("=", "Line 9 minus line 10 (if negative, enter '0')", "11").total(f.fld_part7_AfFTC);
    page.gap();
    page.aside("", "Foreign taxes paid for special FTC (line 9 of Part 4)").total(f.fld_taxForSpecialFTC);
    page.fraction("Line 11", "12").again(f.fld_part7_AfFTC).total(f.fld_115);
    page.aside("", "All foreign taxes paid (a and e of Part 4)").total(f.fld_taxAllForeign);
    page.gap();
    page.inner("=", "Line 8 plus line 12").total(f.fld_116).carry("-", "13");
    page.note("Additional taxes paid for minimum tax carryover").bold(8);
    page.outer("=", "Line 1 minus line 13 (if negative, enter '0')", "14").total(f.fld_CarryOverAdd);
    page.gap();
    page.title("Part 8 - Applying a minimum tax carryover from previous years against tax payable");
    page.outer("", filled("Minimum tax carryover from previous years (%1 to %2)", FirstYearOfCarryover, TaxYear - 1), "1")
        .amount(f.fld_CarryOverLastY);
    page.inner("", "Tax payable before minimum tax carryover from line 5 of Part 2", "2").total(f.fld_119);
    page.inner("+", "Recapture of investment tax credit from line 8 of Form T2038(IND)", "3").total(f.fld_part8_3);
    page.inner("=", "Line 2 plus line 3", "4").total(f.fld_part8_4);
    page.aside("", "Federal tax on split income from line 8 of Form T1206, Tax on Split Income", "5").total(f.fld_FedTaxT1206_1);
    page.aside("+", "Federal logging tax credit (line 138 of your return for residents of a province or territory other than Quebec, or"
                    " line 142 for residents of Quebec)", "6").total(f.fld_part8_6);
    page.aside("+", "Amount from line 41600 of your return", "7").total(f.fld_part8_7);
    page.aside("=", "Add lines 5 to 7").total(f.fld_part8_8).carry("-", "8");
    page.inner("=", "Line 4 minus line 8", "9").total(f.fld_121);
    page.inner("-", "Minimum amount from line 108 of Part 1", "10").total(f.fld_122);
    page.inner("=", "Maximum carryover that can be applied in the tax year: line 9 minus line 10 (if negative, enter '0')", "11")
        .total(f.fld_MaxCarryOver);
    page.note("Minimum tax carryover applied in the tax year:").bold(8);
    page.outer("-", "Claim an amount that is not more than line 1 or 11, whichever is less, and enter it on line 40427 of your return",
               "12")
        .check(f.fld_ws_overwrite_CarryOverApplied, "overwrite")
        .amount(f.fld_CarryOverApplied).onlyIf(f.fld_ws_overwrite_CarryOverApplied);
    page.outer("=", "Balance of minimum tax carryover available for later years, if any: line 1 minus line 12", "13").total(f.fld_125);
    page.outer("+", "Additional taxes for carryover to later years from line 14 of Part 7", "14").total(f.fld_126);
    page.outer("=", "Line 13 plus line 14", "15").total(f.fld_127);
    page.outer("-", filled("Unapplied %1 minimum tax carryover", FirstYearOfCarryover), "16").amount(f.fld_128);
    page.outer("=", "Total minimum tax carryover available for next tax year: line 15 minus line 16", "17").total(f.fld_CarryOverNextY);
    page.gap();
    page.title("Part 9 - Resource property and flow-through shares");
    page.inner("", "Total of all resource expenditures, depletion allowances, and carrying charges for resource property and flow-through"
                   " shares (included on lines 22100, 22400, and 23200 of your return)", "1").amount(f.fld_12);
    page.note("Income (including royalties) from production of petroleum, natural gas, and minerals, before carrying charges, resource"
              " expenditures, and depletion allowances included on line 1 (if negative, enter '0')");
    page.aside("", "", "2").amount(f.fld_IncGas);
    page.note("Income from dispositions of foreign resource properties, and recovery of exploration and development expenses before"
              " carrying charges, resource expenditures and depletion allowances included on line 1 (if negative, enter '0')");
    page.aside("+", "", "3")
        .amount(f.fld_IncFrgnRes);
    page.note("Income from properties, or from a business of selling the product of property, described in Class 43.1 or 43.2 in"
              " Schedule II of the Income Tax Regulations before resource expenditures and depletion allowances included on line 1 (if"
              " negative, enter '0')");
    page.aside("+", "", "4").amount(f.fld_IncCls43);
    page.aside("", "Add lines 2 to 4").total(f.fld_15).carry("-", "5");
    page.outer("67860=", "Line 1 minus line 5 (if negative, enter '0')", "6").total(f.fld_67860);
}

}

// Appends the pages to the caller's list in tab order and does not clear it first, so a second
// call with the same list adds a second set. Each page gets this form and a function that
// describes its rows, which is why that function must take the form by reference. The result is
// true in every case.
bool TaxData_T691New::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    // The suffix of the page name, the number in braces and the position in the list agree with
    // one another. A page inserted in the middle means renumbering those after it.
    pages.push_back(newPage("TaxForm_T691New_tab1", {1, "Income"}, this, parent, adjustedIncome));
    pages.push_back(newPage("TaxForm_T691New_tab2", {2, "Gains"}, this, parent, gains));
    pages.push_back(newPage("TaxForm_T691New_tab3", {3, "Losses"}, this, parent, losses));
    pages.push_back(newPage("TaxForm_T691New_tab4", {4, "Deductions"}, this, parent, deductions));
    pages.push_back(newPage("TaxForm_T691New_tab5", {5, "Minimum"}, this, parent, minimumAmount));
    pages.push_back(newPage("TaxForm_T691New_tab6", {6, "Regular tax"}, this, parent, regularTax));
    pages.push_back(newPage("TaxForm_T691New_tab7", {7, "Tax to pay"}, this, parent, taxPayable));
    pages.push_back(newPage("TaxForm_T691New_tab8", {8, "Carryover"}, this, parent, carryover));
    return true;
}

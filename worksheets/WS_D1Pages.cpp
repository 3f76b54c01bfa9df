#include "core/SupportingAmounts.h"
#include "core/TaxYear.h"
#include "corvane/pages/pages.h"
#include "worksheets/WS_D1.h"

static constexpr char ChargesTip[] = "What an RRSP, RRIF, FHSA or TFSA cost doesn't count, nor do newsletters or a safety deposit box.";

static void lines(LineLayout& page, DataWSForeignSource& w)
{
    slipsAndOther(page, w, "Income from Foreign Sources", "Foreign source income from tax slips", "Other foreign source income", "Total");
}

static void lines(LineLayout& page, DataWSOtherInterest& w)
{
    page.title("Other Interest Worksheet");
    page.outer("", "Bank interest").amount(w.fld_ws_9909_2).startsHere();
    page.outer("", "Interest of a bond, or of a loan that you made").amount(w.fld_ws_9910_2);
    page.outer("", "Interest from a trust").amount(w.fld_ws_9911_2);
    page.outer("", "Interest on a mortgage that somebody owes you").amount(w.fld_ws_9912_2);
    page.outer("=", "Total").total(w.fld_total);
}

static void lines(LineLayout& page, DataWSF22100& w)
{
    slipsAndOther(page, w, "Field 22100 - Carrying Charges Worksheet", "Carrying charges from tax slips", "Other carrying charges",
                  "Total carrying charges");
    page.remark(ChargesTip);
}

namespace {

void dividends(LineLayout& page, TaxData_WS_D1& f)
{
    page.title("Line 12000/12010 - Taxable amount of dividends");
    page.title("Taxable amount of dividends (other than eligible)", 8);
    page.outer("", "Box 32 of all T3 slips", "1").total(f.fld_Box32T3);
    page.outer("+", "Box 25 of all T4PS slips", "2").total(f.fld_Box25T4PS);
    page.outer("+", "Box 11 of all T5 slips", "3").total(f.fld_Box11T5);
    page.outer("+", "Box 130 of all T5013 slips", "4").total(f.fld_Box130T5013);
    page.outer("=", "Add lines 1 to 4, enter this amount on line 12010 of your return.", "5").total(f.fld_NonElgDivGrossup);
    page.gap();
    page.title("Taxable amount of dividends (eligible and other than eligible)", 8);
    page.outer("", "Boxes 32 and 50 of all T3 slips", "6").total(f.fld_FromT3);
    page.outer("+", "Boxes 25 and 31 of all T4PS slips", "7").total(f.fld_FromT4PS);
    page.outer("+", "Boxes 11 and 25 of all T5 slips", "8").total(f.fld_FromT5);
    page.outer("+", "Boxes 130 and 133 of all T5013 slips", "9").total(f.fld_FromT5013);
    page.outer("=", "Add lines 6 to 9, enter this amount on line 12000 of your return.", "10").total(f.fld_DivTotal1);
    page.gap();
    page.title("Taxable amount of dividends from Canada if you did not receive an information slip", 8);
    page.inner("", "Actual amount of eligible dividends received", "11").amount(f.fld_OtherElgDiv);
    page.inner("X", "Applicable rate", "12").fixed(filled("%1%", Tax::DividendGrossUp));
    page.inner("=", "Line 11 multiplied by the percentage from line 12").total(f.fld_OtherElgDivGrossup).carry("", "13");
    page.inner("", "Actual amount of dividends other than eligible dividends received", "14").amount(f.fld_OtherNonElgDiv);
    page.inner("X", "Applicable rate", "15").fixed(filled("%1%", Tax::OtherDividendGrossUp));
    page.inner("=", "Line 14 multiplied by the percentage from line 15").total(f.fld_OtherNonElgDivGrossup).carry("+", "16");
    page.outer("=", "Line 13 plus line 16, enter this amount on line 12000 of your return.", "17").total(f.fld_DivTotal2);
    page.gap();
    page.outer("12000", "Total amount goes to line 12010/12000 of your return.").beside("", "12010").total(f.fld_ws_F12010)
        .total(f.fld_ws_F12000);
}

void interest(LineLayout& page, TaxData_WS_D1& f)
{
    page.title("Line 12100 - Interest and other investment income");
    page.outer("+", "Box 25 of all T3 slips", "1").total(f.fld_12100_T3);
    page.outer("+", "Boxes 13, 14, 15, and 30 of all T5 slips", "2").total(f.fld_12100_T5);
    page.outer("+", "Boxes 128, 135, and 146 of all T5013 slips", "3").total(f.fld_12100_T5013);
    page.outer("+", "Amounts credited to you that you did not receive (such as reinvestments)", "4").amount(f.fld_12100_Credit);
    page.outer("+", "Interest on any tax refund you received as shown on your notice of assessment or reassessment", "5")
        .amount(f.fld_12100_FromNOA);
    page.outer("+", "Income from foreign sources, including foreign dividends, in CAD", "6").amount(f.fld_foreign_source)
        .opens(f.fld_ws_foreign_source, "Income from Foreign Sources")
        .tip("The foreign income of T3, T5 and T5013 slips is in the lines above already.");
    page.outer("+", "Interest from Canada that no information slip has, not of a TFSA", "7").amount(f.fld_interest_2)
        .opens(f.fld_ws_interest_2, "Other Interest Worksheet");
    page.outer("+", "Royalties not included on line 10400 or line 13500 of the return", "8").amount(f.fld_interest_Royalty);
    page.outer("=", "Add lines 1 to 8", "9").total(f.fld_interest_SubTotal);
    page.outer("-", "Amount included on line 9, received/reported in previous years", "10").amount(f.fld_interest_LastYear);
    page.outer("=", "Line 9 minus line 10 (enter on line 12100 of your return)", "11").total(f.fld_interest);
    page.outer("", "Investment income from a joint account that the other individual reports (lowers nothing here)")
        .amount(f.fld_interest_jointacct).tip("Enter your percentage on the slip.");
}

void dividendsAndInterest(LineLayout& page, TaxData_WS_D1& f)
{
    dividends(page, f);
    page.gap();
    interest(page, f);
}

void carryingCharges(LineLayout& page, TaxData_WS_D1& f)
{
    page.title("Line 22100 - Carrying charges and interest expenses");
    page.outer("", "Carrying charges, such as fees of an investment adviser (specify:)").text(f.fld_charge_specify_1)
        .amount(f.fld_charge_1).opens(f.fld_ws_charge_1, "Field 22100 - Carrying Charges Worksheet").tip(ChargesTip);
    page.outer("+", "Interest on money borrowed to invest, not for your home, an RRSP or a TFSA (specify:)").text(f.fld_charge_specify_2)
        .amount(f.fld_charge_2);
    page.outer("+", "Other charges (specify:)").text(f.fld_charge_specify_3).amount(f.fld_charge_3)
        .tip("Of what a lawyer for a separation cost, only what was for getting support paid to you counts. No newsletter or safety deposit"
             " box does.");
    page.outer("22100=", "Total carrying charges and interest expenses (enter on line 22100)").total(f.fld_22100);
    page.gap();
    page.outer("", ReviewAmounts).check(f.fld_review_221);
    page.outer("67820", "Amount of loss created or increased by CCA and carrying charges on certified film property")
        .amount(f.fld_221_6782);
    page.outer("67840", "Amount of loss created or increased by specified carrying charges, limited partnership and tax shelter losses")
        .amount(f.fld_221_6784);
    page.outer("67860", "Net resource property/flow-through shares expenditures, depletion allowances and carrying charges")
        .amount(f.fld_221_6786);
    page.outer("67650", "Statement of Tax Shelter Loss or Deduction").amount(f.fld_221_6765);
}

/** The inputs of the chart have names of their own: `fld_ws235_1` shows `fld_F235_1`. */
QByteArray nameInChart(const CField& field) { return QByteArray(field.name.c_str()).replace("fld_F235", "fld_ws235"); }

void benefitsRepayment(LineLayout& page, TaxData_WS_D1& f)
{
    const auto total = [](LineLayout& line, CFloatField& field) -> LineLayout& { return line.total(field).renamed(nameInChart(field)); };
    const auto carry = [&total](LineLayout& line, CFloatField& field, const char* sign, const char* item) {
        total(line, field).carry(sign, item).renamed(nameInChart(field) + "_1");
    };
    page.title("Line 23500 - Social benefits repayment");
    total(page.outer("", "Amount from line 11300 of return", "1"), f.fld_F235_1);
    total(page.outer("+", "Amount from line 14600 of return", "2"), f.fld_F235_2);
    total(page.outer("=", "Line 1 plus line 2", "3"), f.fld_F235_3);
    total(page.outer("-", "Overpayment of OAS benefit from box 20 of T4A(OAS) slip", "4"), f.fld_F235_20_T4AOAS);
    total(page.outer("=", "Line 3 minus line 4", "5"), f.fld_F235_5);
    page.gap();
    total(page.outer("", "Amount from line 23400 of return", "6"), f.fld_F235_F23400);
    total(page.inner("", "EI benefits repayment from line 4 of the chart on T4E slip", "7"), f.fld_F235_8_T4E)
        .tip(filled("The benefits in box 15, or the income above $%1 if that is less, at the rate of box 7.",
                    Tax::InsuranceRepaymentIncome));
    total(page.inner("", "UCCB amount (line 11700 of return)", "8"), f.fld_F235_F11700);
    total(page.inner("", "RDSP income (line 12500 of return)", "9"), f.fld_F235_RDSP_income);
    carry(page.inner("", "Add lines 7, 8 and 9"), f.fld_F235_UUCB_after, "-", "10");
    total(page.outer("=", "Line 6 minus line 10", "11"), f.fld_F235_8);
    total(page.inner("", "UCCB repayment (line 21300 of return)", "12"), f.fld_F235_F21300);
    total(page.inner("+", "RDSP income repayment (line 23200 of return)", "13"), f.fld_F235_RDSP_income_repayment);
    carry(page.inner("=", "Add lines 12 and 13."), f.fld_F235_RDSP_income_repayment_after, "+", "14");
    total(page.outer("", "Add lines 11 and 14", "15"), f.fld_F235_after_line213);
    total(page.outer("-", "Base amount of OAS benefits", "16"), f.fld_F235_baseamt);
    total(page.outer("=", "Line 15 minus line 16", "17"), f.fld_F235_10);
    total(page.outer("", filled("Multiply the amount on line 17 by %1%.", Tax::SocialBenefitsRepayment), "18"), f.fld_F235_line18);
    page.gap();
    total(page.outer("", "Enter the amount from line 5 or line 18, whichever is less", "19"), f.fld_F235_12);
    page.outer("+", "Amount from line 7 above", "20").again(f.fld_F235_8_T4E).renamed("fld_ws235_8_T4E_1");
    total(page.outer("=", "Enter on line 23500 and line 42200 (Add lines 19 and 20)", "21"), f.fld_F235_line21);
}

void chargesAndBenefits(LineLayout& page, TaxData_WS_D1& f)
{
    carryingCharges(page, f);
    page.gap();
    benefitsRepayment(page, f);
}

void securityOptions(LineLayout& page, TaxData_WS_D1& f)
{
    page.title("Line 24901 - Additional security options deduction");
    page.outer("", "Boxes 91 and 92 of all T4 slips", "1").total(f.fld_F24901_FromT4);
    page.outer("+", "Amount from line 65210 of your Form T1212", "2").beside("", "").amount(f.fld_65210).word("X 33.3333% =")
        .total(f.fld_F24901_Line2);
    page.outer("=", "Line 1 plus line 2", "3").total(f.fld_F24901_Line3);
    page.outer("X", "Applicable rate", "4").fixed("300%");
    page.outer("", "Line 3 multiplied by line 4", "5").total(f.fld_F24901_Line5);
    page.outer("-", "Amount deducted for charitable donation of securities at line 24900 for the period after June 24, 2024", "6")
        .beside("", "").amount(f.fld_F24901_FromF24900).word("X 1.5 =").total(f.fld_F24901_Line6);
    page.outer("=", "Line 5 minus line 6 (if negative, enter '0')", "7").total(f.fld_F24901_Line7);
    page.outer("X", "Applicable rate", "8").fixed("16.6667%");
    page.outer("", "Line 7 multiplied by the percentage on line 8", "9").total(f.fld_F24901);
    page.remark("Enter this amount on line 24901 of your return");
}

}

bool TaxData_WS_D1::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    pages.push_back(newPage("TaxForm_WS_D1_tab1", {1, "Investment income"}, this, parent, dividendsAndInterest));
    pages.push_back(newPage("TaxForm_WS_D1_tab2", {2, "Carrying charges"}, this, parent, chargesAndBenefits));
    pages.push_back(newPage("TaxForm_WS_D1_tab3", {3, "Security options"}, this, parent, securityOptions));
    return true;
}

#include "core/TaxYear.h"
#include "corvane/pages/pages.h"
#include "forms/special/T1206.h"

namespace {

void income(LineLayout& page, TaxData_T1206New& f)
{
    page.title("Part 1 - Net income adjusted for the tax on split income (TOSI)");
    page.gap();
    page.remark("Use this form for what a business paid you, such as dividends or interest, but not wages, if others of your family work"
                " there regularly or own a tenth, or if you claimed a reserve on line C of last year's form.");
    page.remark("If you were 18 or older on December 31, leave out what a business paid where one of these holds. Enter 0 on line 1 if"
                " nothing is left.");
    page.remark("- you worked there for at least 20 hours a week on the average, in this year or in any five earlier ones");
    page.remark("- it is your spouse's business, and your spouse was 65 or older");
    page.remark("- you were 25 or older and own a tenth of the company's shares and votes, it is no professional company and gets less than"
                " a tenth of its income from another business of your family, and more than a tenth of its income isn't for services, but"
                " for goods, for instance");
    page.remark("- you were 25 or older, and it paid no more than what is fair for your work, money and risk");
    page.gap();
    page.outer("68330", "The part of the taxable amount of dividends (eligible and other than eligible) that is split income, from taxable"
                        " Canadian corporations", "1").amount(f.fld_6835);
    page.inner("68340", "The part of the taxable amount of dividends other than eligible dividends, included on line 1, from taxable"
                        " Canadian corporations", "2").amount(f.fld_6834);
    page.outer("+", "All other split income", "3").amount(f.fld_other_split_income);
    page.note("Total split income:").bold(8);
    page.outer("68360=", "Add lines 1 and 3. Enter this amount on line 23200 of your return.", "4").total(f.fld_6836);
    page.gap();
    page.outer("+", "Net income from line 23600 of your tax return", "5").total(f.fld_NetInc);
    page.outer("=", "TOSI-adjusted net income", "6").bold(8).word("Add lines 4 and 5").total(f.fld_TOSIAdjInc);
    page.gap();
    page.remark("Use the TOSI-adjusted net income from line 6 of this form to calculate the provincial and territorial amounts you"
                " can claim, if applicable, for:");
    page.remark("- the age amount on line 58080 of Form 428 for all provinces and territories except for Newfoundland and Labrador and"
                " Nova Scotia");
    page.remark("- the low income tax reductions on Form 428 for New Brunswick (line 52), for Prince Edward Island (line 54), for British"
                " Columbia (line 60), and for Newfoundland and Labrador (line 67)");
    page.remark("- the Sales tax credit on Form 479 for British Columbia");
    page.remark("- the Childcare access and relief from expenses tax credit for Ontario");
    page.remark("- the Low-income individuals and families tax credit for Ontario");
}

void federalTax(LineLayout& page, TaxData_T1206New& f)
{
    page.title("Part 2 - Federal tax on split income");
    page.gap();
    page.outer("", "Total split income from line 4", "7").total(f.fld_TotalSplitIncome);
    page.outer("", filled("Federal tax on split income: Multiply the amount on line 7 by %1%.", Tax::SplitIncomeRate), "8")
        .total(f.fld_taxonsplitincome);
    page.remark("Enter this amount on line 40424 of your return.");
    page.gap();
    page.title("TOSI-adjusted taxable income", 8);
    page.inner("", "Amount from line 8.", "8A").beside("", "").again(f.fld_taxonsplitincome)
        .word(filled("divided by %1% =", Tax::CreditRate)).total(f.fld_TOSITaxInc);
    page.outer("+", "Amount from line 41500 of your return", "9").total(f.fld_F41500);
    page.outer("=", "Line 8 plus line 9", "10").total(f.fld_AfterF41500);
    page.gap();
    page.title("Federal disability tax credit", 8);
    page.aside("", "Amount from line 31600 of your return", "11").total(f.fld_F316Sch1);
    page.aside("+", "Amount from line 31800 of your return", "12").total(f.fld_F318Sch1);
    page.inner("", "Add lines 11 and 12").beside("", "", "13").total(f.fld_Line11).word(filled("X %1% =", Tax::CreditRate))
        .total(f.fld_DisaCredit).carry("-", "14");
    page.outer("=", "Line 10 minus line 14", "15").total(f.fld_AfterDisaCredit);
    page.gap();
    page.title("Federal dividend tax credit on split income", 8);
    page.aside("", "Amount from line 1 of Part 1", "16").total(f.fld_6835_1);
    page.inner("", "Amount from line 2 of Part 1", "19").beside("", "-", "17").total(f.fld_6834_1)
        .word(filled("X %1% =", Tax::OtherDividendCredit)).total(f.fld_noneligible_credit);
    page.inner("", "Line 16 minus line 17 (if negative, enter '0')", "20").beside("", "=", "18").total(f.fld_eligible_dividend)
        .word(filled("X %1% =", Tax::DividendCredit)).total(f.fld_eligible_credit);
    page.inner("=", "Add lines 19 and 20").total(f.fld_total_credit).carry("-", "21");
    page.outer("=", "Line 15 minus line 21", "22").total(f.fld_tax_aftercredit);
    page.gap();
    page.title("Federal foreign tax credit on split income", 8);
    page.outer("68370", "The part of line 3 that is from foreign sources").amount(f.fld_6837);
    page.outer("68380", "Total income from foreign sources").amount(f.fld_6838);
    page.inner("", "Field 68370 divided by field 68380").total(f.fld_ws_7a);
    page.outer("-", "X line 40500 of your return", "23").justBeside("", "").total(f.fld_F405Sch1).word("=").total(f.fld_foreign_credit);
    page.outer("=", "Line 22 minus line 23 (if negative, enter '0')", "24").total(f.fld_tax_afterforeigncredit);
    page.gap();
    page.inner("", "Amount from line 40600 of your return", "25").total(f.fld_F406_S1);
    page.inner("-", "Amount from line 41600 of your return", "26").total(f.fld_F416_S1);
    page.inner("=", "Line 25 minus line 26 (if negative, enter '0')", "27").total(f.fld_after_F416_S1);
    page.inner("+", "Amount from line 41500 of your return", "28").total(f.fld_F415Sch1);
    page.inner("=", "Add line 27 and line 28", "29").total(f.fld_after_F415Sch1);
    page.outer("", "Enter the amount from line 24 or line 29, whichever is greater.", "30").total(f.fld_fed_split_tax);
    page.remark("Enter the amount from line 30 on line 42000 of your return, plus line 41800.");
}

void provincialTax(LineLayout& page, TaxData_T1206New& f)
{
    const auto province = Tax::splitIncomeTax(f.getMainTaxProvince());
    page.title("Part 3 - Provincial or territorial tax on split income");
    page.outer("", "Total split income from line 4", "31").total(f.fld_6836_1);
    page.outer("X", "Tax rate that applies to your province or territory", "32").fixed(filled("%1%", province.rate));
    page.outer("=", "Multiply the amount on line 31 by the tax rate you entered on line 32.", "33").total(f.fld_prov_splittax_b4_credit);
    page.gap();
    page.title("TOSI-adjusted taxable income", 8);
    page.inner("", "Amount from line 33", "33A").total(f.fld_Temp32);
    page.inner("/", "Tax rate that applies to your province or territory", "33B").fixed(filled("%1%", province.creditRate));
    page.inner("=", "Divide the amount on line 33A by the tax rate you entered on line 33B", "33C").total(f.fld_ProvTOSITaxInc);
    page.gap();
    page.title("Provincial or territorial disability tax credit", 8);
    page.inner("", "DTC from line 58440 of your provincial or territorial Form 428", "34").total(f.fld_F5844);
    page.inner("+", "DTC from line 58480 of your provincial or territorial Form 428", "35").total(f.fld_F5848);
    page.inner("", "Add lines 34 and 35", "36").total(f.fld_ProvDTCTotal);
    page.inner("", "Tax rate that applies to your province or territory", "37").fixed(filled("%1%", province.creditRate));
    page.inner("", "Multiply the amount on line 36 by the tax rate you entered on line 37").total(f.fld_ProvDisaCredit).carry("-", "38");
    page.outer("=", "Line 33 minus line 38", "39").total(f.fld_ProvAfterDisaCredit);
    page.gap();
    page.aside("", "Amount from line 18", "40").total(f.fld_eligible_dividend_1);
    page.aside("X", "Eligible dividend tax credit rate that applies to your province", "41")
        .fixed(filled("%1%", province.dividendCredit));
    page.aside("", "Multiply the amount on line 40 by the rate on line 41").total(f.fld_eligible_prov_credit).carry("", "42");
    page.aside("", "Amount from line 17", "43").total(f.fld_noneligible_dividend_1);
    page.aside("X", "Other than eligible dividend tax credit rate that applies to your province", "44")
        .fixed(filled("%1%", province.otherDividendCredit));
    page.aside("", "Multiply the amount on line 43 by the rate on line 44").total(f.fld_noneligible_prov_credit).carry("+", "45");
    page.inner("=", "Add lines 42 and 45").total(f.fld_total_prov_credit).carry("-", "46");
    page.outer("=", "Line 39 minus line 46", "47").total(f.fld_prov_splitax_aftercredit);
    page.gap();
    page.title("Provincial or territorial foreign tax credit on split income", 8);
    page.inner("", "The part of amount 68370 which is non-business income", "a").check(f.fld_6837_1_overwrite, "overwrite")
        .amount(f.fld_6837_1).onlyIf(f.fld_6837_1_overwrite);
    page.inner("", "The part of amount 68380 which is non-business income", "b").check(f.fld_6838_1_overwrite, "overwrite")
        .amount(f.fld_6838_1).onlyIf(f.fld_6838_1_overwrite);
    page.inner("", "Line a divided by line b").total(f.fld_ws_rate46);
    page.outer("-", "X provincial foreign tax credit (T2036)", "49").justBeside("", "").total(f.fld_20_a).word("=")
        .total(f.fld_prov_foreigncredit);
    page.outer("=", "Line 47 minus line 49 (if negative, enter '0')", "50").total(f.fld_prov_splittax_afterforeigncredit);
    page.inner("", "Amount of provincial/territorial tax calculated on your Form 428", "51").total(f.fld_linefrom_provtax);
    page.note("Enter the amount from line 50 or line 51, whichever is greater.");
    page.outer("", "Enter the amount from line 52 on line 42800 of your return.(*)", "52").total(f.fld_prov_splitax);
    page.remark("*If you were a resident of Ontario, enter this amount on line 78 of Form ON428 and complete the remaining lines.");
}

}

bool TaxData_T1206New::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    pages.push_back(newPage("TaxForm_T1206New_tab1", {1, "Income"}, this, parent, income));
    pages.push_back(newPage("TaxForm_T1206New_tab2", {2, "Federal tax"}, this, parent, federalTax));
    pages.push_back(newPage("TaxForm_T1206New_tab3", {3, "Provincial tax"}, this, parent, provincialTax));
    return true;
}

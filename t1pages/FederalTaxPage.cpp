#include "t1pages/T1Pages.h"
#include "corvane/pages/SharedCreditPages.h"
#include "worksheets/WorksheetPages.h"

void federalTax(LineLayout& page, TaxData_T1New& f)
{
    page.title("Part B - Federal non-refundable tax credits (continued)", 12);
    page.outer("", "Enter the subtotal amount on line 89 from the previous page.", "90").total(f.fld_After_F30500_1);
    page.note("Base CPP or QPP contributions: (Schedule 8 or Form RC381, whichever applies)");
    page.inner("30800+", "through employment income", "91").amount(f.fld_308).from(Sch8);
    page.inner("31000+", "on self-employment and other earnings", "92").amount(f.fld_310).from(Sch8);
    page.note("Employment Insurance premiums:");
    page.inner("31200+", "through employment (box 18 and 55 of all T4 slips)", "93").amount(f.fld_312).from(T2204);
    page.inner("31210+", "for parental insurance, on wages from elsewhere (Quebec only)").amount(f.fld_31210)
        .onlyIf([&f] { return f.getMainTaxProvince() == Quebec; });
    page.inner("31217+", "on self-employment and other eligible earnings (attach Schedule 13)", "94").amount(f.fld_317)
        .from(Sch13);
    page.inner("31220+", "Volunteer firefighters' amount (200 hours or more, search and rescue included)", "95")
        .check(f.fld_ws_b31220).total(f.fld_31220);
    page.inner("31240+", "Search and rescue volunteers' amount (200 hours or more, firefighting included)", "96")
        .check(f.fld_ws_b31240).total(f.fld_31240);
    page.inner("31260+", filled("Canada employment amount (Enter $%1 or the total of your employment income you reported on lines 1 and 2,"
                                " whichever is less.)", Tax::EmploymentAmount), "97").amount(f.fld_CAN_emp_amt);
    page.inner("31270+", filled("Home buyers' amount (max $%1), for a first home in 5 years or a disabled person", Tax::HomeBuyersAmount),
               "98").amount(f.fld_31270)
        .tip(filled("For a home bought in %1, if you lived in no other one of yours or your spouse's, here or abroad, in that year or the"
                    " four before. That isn't needed if it suits you or a relative with an approved Form T2201 better. One of you can claim"
                    " all of the maximum, which is for both together.", TaxYear));
    page.inner("31285+", filled("Home accessibility expense (max $%1)", Tax::HomeAccessibility), "99").amount(f.fld_31285)
        .from(Sch12);
    page.inner("31300+", "Adoption expenses", "100").total(f.fld_313).opens(f.fld_ws58330);
    page.inner("31350+", filled("Digital news subscriptions on the agency's list (max $%1)", Tax::NewsSubscriptions), "101")
        .amount(f.fld_31350)
        .tip("The list is at canada.ca. With a printed edition, only the price of the digital one alone counts, or half of what you paid if"
             " it isn't sold alone.");
    page.inner("=", "Add lines 91 to 101.").total(f.fld_after_31350).carry("+", "102");
    page.outer("31400+", filled("Pension income amount (max $%1)", Tax::PensionAmount), "103")
        .justBeside("Pension income", "").total(f.fld_ws_31400.fld_ws314_A).opens(f.fld_ws_31400).amount(f.fld_314);
    page.outer("=", "Add lines 90, 102, and 103.", "104").total(f.fld_after_31400);
    page.inner("", "Disability amount (for self), with an approved Form T2201")
        .check(f.fld_ws_31600.fld_ws316_claim).renamed("fld_ws_31600_fld_ws316_claim")
        .tip("If walking, dressing, hearing or the like takes you far longer than others, ask your doctor about Form T2201, Disability Tax"
             " Credit Certificate. Tick this once the agency has approved it, if nobody claims a nursing home or a full-time attendant in"
             " full.");
    page.outer("31600+", filled("($%1, or more if you were under 18 years of age)", Tax::DisabilityAmount), "105")
        .total(f.fld_316).opens(f.fld_ws_31600, "Disability amount (for self)");
    page.outer("31800+", "Disability amount transferred from a dependant", "106").total(f.fld_318)
        .opens({&f.fld_318_dep1, &f.fld_318_dep2, &f.fld_318_dep3, &f.fld_318_dep4, &f.fld_318_dep5});
    page.outer("=", "Add lines 104 to 106.", "107").total(f.fld_after_31800);
    page.outer("31900+", "Interest on your own government student loans, also of the five years before, if you haven't claimed it", "108")
        .amount(f.fld_319);
    page.outer("32300+", "Your tuition, education, and textbook amounts (complete Schedule 11)", "109").amount(f.fld_323)
        .from(Sch11);
    page.outer("32400+", "Tuition amount transferred from a child (line 24 of the child's Schedule 11)", "110")
        .total(f.fld_324).opens(f.fld_ws_32400);
    page.outer("32600+", "Amounts transferred from your spouse or common-law partner (complete Schedule 2)", "111")
        .amount(f.fld_326).from(Sch2);
    page.outer("=", "Add lines 107 to 111.", "112").total(f.fld_after_32600);
    page.gap();
    page.inner("33099", "Medical expenses for self, spouse or common-law partner, and your dependent children under 18 years"
                        " of age.", "113").total(f.fld_33099)
        .from(ENUMTYPE_TAXWIZARD::MedExp);
    page.aside("", "Line 23600").total(f.fld_T1F23600);
    page.aside("", "", "114").word(filled(" X %1% =", Tax::MedicalIncomeShare)).total(f.fld_T1F23600_threshold);
    page.inner("-", filled("Minus: $%1 or the amount from line 114, whichever is less", Tax::MedicalThreshold), "115")
        .total(f.fld_330_a);
    page.inner("=", "Line 113 minus line 115 (if negative, enter '0')", "116").total(f.fld_330_b);
    page.inner("33199+", "Allowable amount of medical expenses for other dependants", "117").total(f.fld_33199)
        .from(ENUMTYPE_TAXWIZARD::MedExp);
    page.inner("=", "Add lines 116 and 117.").total(f.fld_332).carry("33200+", "118");
    page.outer("33500=", "Line 112 plus line 118.", "119").total(f.fld_335);
    page.outer("X", "Federal non-refundable tax credit rate", "120").fixed(filled(" %1%", Tax::CreditRate));
    page.outer("33800=", "Multiply line 119 by line 120.", "121").total(f.fld_338);
    page.outer("34900+", "Donations and gifts (complete Schedule 9)", "122").amount(f.fld_349).from(Sch9);
    page.note("Add lines 121 and 122.");
    page.outer("35000=", "Total federal non-refundable tax credits", "123").bold(8).total(f.fld_350);
    page.gap();
    page.title("Part C - Net federal tax", 12);
    page.gap();
    page.outer("", "Enter the amount from line 81.", "124").total(f.fld_B4_F40424);
    page.outer("40424+", "Federal tax on split income (Form T1206)", "125").amount(f.fld_40424).from(T1206);
    page.outer("40400=", "Add lines 124 and 125.", "126").total(f.fld_40400);
    page.gap();
    page.inner("35000", "Enter your total federal non-refundable tax credits from line 35000 above.", "127").total(f.fld_350Maybe);
    page.inner("40425+", "Federal dividend tax credit (see line 40425 in the guide.)", "128").total(f.fld_40425);
    page.inner("40427+", "Minimum tax carryover (complete Form T691)", "129").amount(f.fld_40427).from(T691);
    page.inner("=", "Add lines 127 to 129.").total(f.fld_b4_429).carry("-", "130");
    page.outer("42900=", "Line 126 minus line 130 (if negative, enter '0')", "131").total(f.fld_429)
        .word("Basic federal tax").bold(8);
    page.outer("+", "Federal surtax on income earned outside Canada (Form T2203)", "132").total(f.fld_nonresi_surtax);
    page.outer("=", "Line 131 plus line 132", "133").total(f.fld_nonresi_surtax_after);
    page.outer("40500-", "Federal foreign tax credit (complete Form T2209) ", "134").amount(f.fld_405).from(T2209);
    page.outer("=", "Line 133 minus line 134 (if negative, enter '0')", "135").total(f.fld_after_40500);
    page.outer("+", "Recapture of investment tax credit (Form T2038(IND))", "136").amount(f.fld_RecapITC);
    page.outer("=", "Line 135 plus line 136", "137").total(f.fld_after_RecapITC);
    page.outer("-", "Logging tax credit (For BC or QC only)", "138").total(f.fld_fed_loggingcredit).opens(f.fld_ws_logging)
        .onlyIf([&f] { return f.getMainTaxProvince() == BritishColumbia || f.getMainTaxProvince() == Quebec; });
    page.outer("40600=", "Line 137 minus line 138 (if negative, enter '0')", "139").total(f.fld_406).word("Federal tax").bold(8);
    page.note("Federal political contribution tax credit");
    page.aside("40900", "Contributions").amount(f.fld_409);
    page.inner("41000", filled("Federal political contribution tax credit (maximum $%1)", Tax::PoliticalCredit), "140")
        .total(f.fld_410);
    page.inner("41200+", "Investment tax credit (Form T2038(IND))", "141").amount(f.fld_412);
    page.note("Labour-sponsored funds tax credit");
    page.note("Net cost of shares of a provincially registered fund");
    page.inner("41400+", "", "142").beside("", "41300").total(f.fld_413)
        .opens(f.fld_ws_41300, "Labour-sponsored funds tax credit").word("Allowable credit").total(f.fld_414);
    page.inner("41600=", "Add lines 140 to 142.").total(f.fld_41600).carry("-", "143");
    page.outer("41700=", "Line 139 minus line 143 (if negative, enter '0')", "144").total(f.fld_417)
        .tip("Where minimum tax is owed, this is line 14 in Part 6 of Form T691.");
    page.outer("41500+", "Advance payments of the Canada workers benefit (Schedule 6)", "145").total(f.fld_41500).from(Sch6);
    page.outer("41800+", "Special taxes (See line 41800 in the guide)", "146").amount(f.fld_418);
    page.outer("42000=", "Add lines 144 to 146.", "147").total(f.fld_fedtax)
        .tip("With split income, this is line 30 of Form T1206, plus line 41800.").word("Net federal tax").bold(8);
}

#include "core/TaxYear.h"
#include "corvane/pages/pages.h"
#include "schedules/Sch9.h"

static void lines(LineLayout& page, DataWSSch9Line1& w)
{
    page.title("Donations to charities");
    page.remark("A couple saves more with all gifts of both in one return: that with the slip, if a slip has some.");
    slipsAndOther(page, w, "", "Donations on tax slips",
                  "Others of this year with an official receipt for income tax, and shares given (Form T1170)", "Total amount");
    page.remark(Tax::LateGifts);
}

static void lines(LineLayout& page, DataWSSch9Fld32900& w)
{
    slipsAndOther(page, w, "Donations to government bodies", "Donations on tax slips", "Other donations", "Total amount");
}

namespace {

/** A share of an amount, as the text between the two. */
const char* times(double share) { return filled(" X %1% =", QString::number(100 * share)); }

void donations(LineLayout& page, TaxData_Sch9& f)
{
    page.title("Donations and Gifts");
    page.gap();
    page.outer("", "Unused donation amount from previous years").amount(f.fld_LastYearAmount)
        .tip("It counts by itself, as soon as it lowers your tax: don't enter it again below.");
    page.outer("", "All donations of the tax year with an official receipt for income tax, and those on slips and forms")
        .amount(f.fld_ThisYearAmount)
        .tip(filled("%1 Leave out the cultural and ecological gifts that you enter on line 34200.", Tax::LateGifts));
    page.gap();
    page.title("Eligible amount of charitable donations", 8);
    page.outer("", "Donations made to registered charities, registered Canadian amateur athletic associations, registered journalism"
                   " organizations, and registered Canadian low-cost housing corporations for the aged", "1")
        .amount(f.fld_1).opens(f.fld_ws_1, "Donations to charities").startsHere();
    page.note("Donations to government bodies");
    page.outer("32900+", "(Government of Canada, a province or territory, a listed municipality in Canada, or registered municipal or"
                         " public bodies performing a function of government in Canada)", "2")
        .amount(f.fld_329).opens(f.fld_ws_32900, "Donations to government bodies");
    page.outer("33300+", "Donations made to registered universities outside Canada", "3").amount(f.fld_333);
    page.outer("33400+", "Donations made to the United Nations, its agencies, and certain registered foreign charitable organizations", "4")
        .amount(f.fld_334);
    page.outer("=", "Total eligible amount of charitable donations", "5").bold(8).total(f.fld_total_donation);
    page.remark("Add lines 1 to 4.");
}

void limit(LineLayout& page, TaxData_Sch9& f)
{
    page.gap();
    page.title("Donations limit", 8);
    page.outer("", "Enter your net income from line 23600 of your return.", "6").beside("", "", "A").total(f.fld_236fromT1)
        .word(times(Tax::DonationsShareOfIncome)).total(f.fld_Line7);
    page.outer("", "").check(f.fld_ws_100pcnt, "Use 100% (year of death and the year before)")
        .onlyIf([&f] { return f.m_bAllow100pcnt; });
    page.gap();
    page.note("Gifts of depreciable property");
    page.aside("33700", "(from the chart for line 33700 on page 2)", "B").total(f.fld_337);
    page.note("Gifts of capital property");
    page.aside("33900+", "(from the chart for line 33900 on page 2)", "C").total(f.fld_339);
    page.outer("+", "Amount B plus amount C.", "7").beside("", "=", "D").total(f.fld_5_a).word(times(Tax::DonationsShareOfGains))
        .total(f.fld_Line11);
    page.outer("=", "Line 6 plus line 7", "8").total(f.fld_b4_limit);
    page.outer("=", "Enter the amount from line A or line 8, whichever is less", "9").total(f.fld_donation_limit)
        .word("Total donations limit").bold(8);
}

void allowed(LineLayout& page, TaxData_Sch9& f)
{
    page.gap();
    page.title("Donations and gifts", 8);
    page.note("Allowable charitable donations:");
    page.outer("34000", "Enter the amount from line 5 or line 9, whichever is less", "10").total(f.fld_34000)
        .tip("No more than lowers this year's federal tax: the rest stays unused. Whoever is 65 or older and pays none claims all donations"
             " now, for the province's credit.");
    page.outer("34200+", "Eligible amount of cultural and ecological gifts (see Pamphlet P113)", "11").amount(f.fld_34200);
    page.outer("=", "Add lines 10 and 11.", "12").total(f.fld_34200_after);
    page.outer("-", filled("Enter $%1 or the amount from line 12, whichever is less.", Tax::FirstDonations), "13").total(f.fld_Line16);
    page.outer("=", "Line 12 minus line 13", "14").total(f.fld_347);
    page.outer("34210-", "Total of ecological gifts only, made after Feb 10, 2014, and before 2016 included in the amount on line 11.",
               "15").amount(f.fld_34210);
    page.outer("=", "Line 14 minus line 15", "16").total(f.fld_after_34210);
}

void credit(LineLayout& page, TaxData_Sch9& f)
{
    const auto rate = [](int bracket) { return times(Tax::Brackets[bracket].rate); };
    page.gap();
    page.outer("", "Enter your taxable income from line 26000 of your return.", "17").total(f.fld_TaxInc);
    page.outer("-", "Income threshold", "18").fixed(filled("%1.00", Tax::Brackets[4].threshold));
    page.outer("=", "Line 17 minus line 18 (if negative enter '0')", "19").total(f.fld_Line25);
    page.aside("", "Amount from line 14", "E").total(f.fld_FromLine14);
    page.outer("", "Enter the amount from line 16 or line 19, whichever is less.", "20").beside("", "-", "F").total(f.fld_Param33Pcnt)
        .word(rate(4)).total(f.fld_Credit33Pcnt);
    page.outer("+", "Amount E minus amount F", "21").beside("", "=", "G").total(f.fld_Param29Pcnt).word(rate(3)).total(f.fld_Credit29Pcnt);
    page.outer("+", "Enter the amount from line 13.", "22").beside("", "", "H").total(f.fld_Param15Pcnt).word(rate(0))
        .total(f.fld_Credit15Pcnt);
    page.note("Add lines 20 to 22.");
    page.outer("=", "Enter this amount on line 34900 of your return.", "23").total(f.fld_TaxCredit).word("Donations and gifts").bold(8);
    page.outer("", f.m_bAllow100pcnt ? "Unused donation amount" : "Unused donation amount for future years")
        .check(f.fld_bOverwwriteUnused, "overwrite")
        .tip("If your spouse claims donations that are on your slips, please tick this and enter 0.")
        .amount(f.fld_UnusedDonation).onlyIf(f.fld_bOverwwriteUnused);
}

void schedule(LineLayout& page, TaxData_Sch9& f)
{
    donations(page, f);
    limit(page, f);
    allowed(page, f);
    credit(page, f);
}

void charts(LineLayout& page, TaxData_Sch9& f)
{
    page.title("Gifts of Capital Property");
    page.title("Chart for line 33700 - Gifts of capital property that is depreciable property", 8);
    page.outer("", "Class No. of property:").text(f.fld_F33700_Class_1);
    page.outer("", filled("Amount of recaptured depreciation included on your %1 return", TaxYear), "1").amount(f.fld_F33700_Recap_1);
    page.inner("", filled("Net proceeds of disposition of property donated in %1 for this class", TaxYear), "2")
        .amount(f.fld_F33700_Disp_1);
    page.inner("", filled("Capital cost of property donated in %1 for this class", TaxYear), "3").amount(f.fld_F33700_Dona_1);
    page.outer("", "Enter whichever is less, amount from line 2 or line 3", "4").total(f.fld_F33700_4_1);
    page.outer("", "Enter whichever is less, amount from line 1 or line 4. Enter this amount on line 33700.", "5")
        .total(f.fld_F33700_Result_1);
    page.gap();
    page.title("Chart for line 33900 - Gifts of capital property", 8);
    page.outer("", filled("Amount of current-year taxable capital gain from capital property donated in %1", TaxYear), "1")
        .amount(f.fld_F33900_1);
    page.outer("-", filled("Amount of current-year capital gains deduction from capital property donated in %1", TaxYear), "2")
        .amount(f.fld_F33900_2);
    page.outer("=", "Line 1 minus line 2. Enter this amount on line 33900.", "3").total(f.fld_F33900_3);
}

}

bool TaxData_Sch9::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    pages.push_back(newPage("TaxForm_Sch9_tab1", {1, "Donations"}, this, parent, schedule));
    pages.push_back(newPage("TaxForm_Sch9_tab2", {2, "Property"}, this, parent, charts));
    return true;
}

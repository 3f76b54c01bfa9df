#include "core/TaxYear.h"
#include "corvane/pages/pages.h"
#include "forms/investments/T2209.h"

static void lines(LineLayout& page, DataWST2209F431& w)
{
    slipsAndOther(page, w, "", "Foreign non-business income tax paid from tax slips", "Other foreign non-business income tax paid",
                  "Total foreign non-business income tax paid", FromSlips::Typed);
}

static void lines(LineLayout& page, DataWST2209F433& w)
{
    slipsAndOther(page, w, "", "Foreign non-business income from tax slips",
                  "Other foreign non-business income, less what you deduct of it", "Total foreign non-business income");
}

static void lines(LineLayout& page, DataWST2209F434& w)
{
    slipsAndOther(page, w, "", "Foreign business income tax paid from tax slips", "Other foreign business income tax paid",
                  "Total foreign business income tax paid");
}

static void lines(LineLayout& page, DataWST2209F439& w)
{
    slipsAndOther(page, w, "", "Foreign business income from tax slips", "Other foreign business income", "Total foreign business income");
}

namespace {

void federal(LineLayout& page, TaxData_T2209_2036& f)
{
    page.title("T2209 - Federal Foreign Tax Credits", 14);
    page.gap();
    page.outer("", "Country name for which you are making this claim:").text(f.fld_Country);
    page.remark(filled("Each country needs a Form T2209 of its own. One is enough for all taxes on non-business income if they come to $%1"
                       " or less together.", Tax::ForeignTaxOnOneForm));
    page.gap();
    page.title("Federal non-business foreign tax credit");
    page.outer("", "Check if you paid tax on income of foreign property (other than real property)").check(f.fld_bFromNonRealProperty);
    page.remark("For wages, enter the final tax in Canadian dollars and not what was withheld; in the United States with the state's tax,"
                " Social Security and Medicare. What a treaty lets you get back never counts.");
    page.outer("43100", "Non-business income tax paid to a foreign country", "1").amount(f.fld_1)
        .opens(f.fld_ws431, "Foreign Non-Business Tax Paid Worksheet");
    page.gap();
    page.aside("43300", "Net foreign non-business income").amount(f.fld_2a).opens(f.fld_ws433, "Foreign Non-Business Income Worksheet");
    page.fraction("Basic federal tax", "2").total(f.fld_2c).total(f.fld_2);
    page.aside("", "Divided by: Net income").check(f.fld_overwrite_2b, "overwrite").amount(f.fld_2b).onlyIf(f.fld_overwrite_2b);
    page.gap();
    page.title("Federal non-business foreign tax credit", 8);
    page.outer("", "Enter the amount from line 1 or line 2, whichever is less.", "3").total(f.fld_3);
    page.remark("The amount on line 3 should not be more than the amount on line 42900 of your return.");
    page.gap();
    page.title("Federal business foreign tax credit");
    page.outer("43400", "Business income tax paid to a foreign country for the year, plus any unused foreign tax credits for that country"
                        " for the ten years before, and the three years after this year", "4").amount(f.fld_4)
        .opens(f.fld_ws_434, "Foreign Business Tax Paid Worksheet");
    page.gap();
    page.aside("43900", "Net foreign business income").amount(f.fld_5a).opens(f.fld_ws_439, "Foreign Business Income Worksheet");
    page.fraction("Basic federal tax", "5").total(f.fld_5c).total(f.fld_5);
    page.aside("", "Divided by: Net income").amount(f.fld_5b);
    page.gap();
    page.note("Federal surtax on business income you earned outside Canada.");
    page.outer("+", "Enter the amount that applies to the country or countries you identified at the top of this page", "6")
        .amount(f.fld_6);
    page.outer("=", "Add lines 5 and 6", "7").total(f.fld_7);
    page.inner("", "Add basic federal tax and any federal surtax on income you earned outside Canada", "8").total(f.fld_8a);
    page.inner("-", "Enter the amount from line 3, if any", "9").total(f.fld_8);
    page.inner("=", "Line 8 minus line 9").total(f.fld_line10).carry("", "10");
    page.title("Federal business foreign tax credit", 8);
    page.outer("", "Enter the amount from line 4, 7, or 10, whichever is less.", "11").total(f.fld_ForeignBusiTC);
    page.gap();
    page.title("Federal foreign tax credit");
    page.outer("", "Add lines 3 and 11.", "12").total(f.fld_ForeignTC);
    page.remark("The amount on line 12 should not be more than the amount on line 42900 of your return. "
                "Enter the amount from line 12 on line 40500 of your return. The province can take off more: see page 2.");
}

void provincial(LineLayout& page, TaxData_T2209_2036& f)
{
    page.title("T2036 - Provincial or Territorial Foreign Tax Credit", 14);
    page.remark("This needs the tax of the province, which this program doesn't work out yet. Until it does, please work out this credit on"
                " paper and take it off what you type on line 42800. The return of Quebec has this credit itself.");
    page.gap();
    page.outer("", "Enter the amount from line 43100 of Form T2209.", "1").total(f.fld_t2036_1);
    page.outer("-", "Enter the amount from line 3 of Form T2209, Federal Foreign Tax Credits.", "2").total(f.fld_t2036_2);
    page.outer("=", "Line 1 minus line 2", "3").total(f.fld_t2036_3);
    page.gap();
    page.aside("", "Net foreign non-business income").amount(f.fld_t2036_4a);
    page.fraction("Basic provincial tax", "4").total(f.fld_t2036_4c).total(f.fld_t2036_4);
    page.aside("", "Divided by: Net income").amount(f.fld_t2036_4b);
    page.gap();
    page.title("Provincial foreign tax credit", 8);
    page.outer("", "Enter the amount from line 3 or line 4, whichever is less.", "5").total(f.fld_t2036_5);
}

}

bool TaxData_T2209_2036::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    pages.push_back(newPage("TaxForm_T2209_2036_tab1", {1, "Federal"}, this, parent, federal));
    pages.push_back(newPage("TaxForm_T2209_2036_tab2", {2, "Provincial"}, this, parent, provincial));
    return true;
}

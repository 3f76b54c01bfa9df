/*
 * Lays out the single page of the home accessibility schedule, in the order in which Calculate01
 * works: expense rows, total, limit, amount of others, result. getUIPages hands the layout
 * function to newPage together with the form, whose fields the lines show. The page does no
 * arithmetic of its own.
 */
#include "core/TaxYear.h"
#include "corvane/pages/pages.h"
#include "schedules/Sch12.h"

static void lines(LineLayout& page, TaxData_Sch12_2016& f)
{
    page.title("Home Accessibility Expenses");
    page.note("Enter lasting work that makes the home safer or more accessible for somebody of 65 or more, or with an approved Form T2201:"
              " no cleaning, repairs or appliances, and no new unit for a relative (line 45355). For somebody with a severe and prolonged"
              " mobility impairment, it can be a medical expense as well.");
    // Whether the note appears is settled when the page is laid out. Its name and code come from
    // the same table entry.
    if (const auto province = f.getMainTaxProvince(); province == BritishColumbia || province == NewBrunswick) {
        const PlaceInfo& place = Global_Provs_Info[province];
        page.note(filled("%1 may refund a part as well, on line 47900: see its Schedule %2(S12).", QString(place.name),
                         QString(place.code)));
    }
    page.gap();
    using Expense = AccessibilityExpense;
    Sheet sheet = page.sheet({"", "Date on sale slip or contract", {"Supplier or contractor", {"Name", "GST/HST No."}}, "Description",
                              "Amount paid (including tax)"});
    // Five members fill a row, because the supplier's heading splits in two and the first heading
    // is blank. They must stay in the order of the headings.
    sheet.rows(f.expenses, &Expense::fld_date, &Expense::fld_SupplierName, &Expense::fld_GSTNumber, &Expense::fld_Desc,
               &Expense::fld_Amount);
    sheet.row("Total eligible expenses", "", "1").bold(8).space(4).total(f.fld_TotalAmount);
    page.gap();
    page.outer("", filled("Enter $%1 or the amount from line 1, whichever is less.", Tax::HomeAccessibility), "2")
        .total(f.fld_2);
    page.outer("-", "Amount that others claim for the same person or home on line 31285 of their returns", "3").amount(f.fld_3);
    page.outer("=", "Line 2 minus line 3", "4").total(f.fld_HAEAmount).word("Home accessibility expenses").bold(8);
    page.note("Enter this amount on line 31285 of your return.");
}

bool TaxData_Sch12_2016::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    pages.push_back(newPage("TaxForm_Sch12_2016_tab1", 1, this, parent, lines));
    return true;
}

#include "statements/fishing/T2121Pages.h"

static void identification(QuestionLayout page, TaxData_T2121New& f)
{
    page.title("Part 1 - Identification");
    page.row({12}).check(f.fld_ws_T4SlipIssued, "Check if there is a T4 slip related to this fishing activity.");
    taxpayer(page, f, "The tax year is the last year of fishing.");
    page.row({3, 4, 3, 2}).caption("Boat name").caption("Business Number (format 123456789RT0001)").caption("Main species")
        .caption("Industry code");
    page.row({3, 4, 3, 2}).text(f.fld_boatname).text(f.fld_GSTNumber, shapeBusinessNumber).text(f.fld_mainspecies).text(f.fld_industrycode);
    page.row({4, 3, 3, 2}).caption("Vessel registration number (VRN)").caption("City").caption("Province or territory")
        .caption("Postal code");
    page.row({4, 3, 3, 2}).text(f.fld_CFVLicense).text(f.fld_city).province(f.fld_iProv).text(f.fld_postcode, shapeCAPostCode);
    page.row({5, 7}).caption("Partnership identification number").caption("Name and address of person or firm preparing this form");
    page.row({5, 7}).text(f.fld_partnerID, shapeBusinessNumber).text(f.fld_preparer);
    page.row({3, 3, 3, 3}).caption("Tax shelter identification number").caption("Ownership percentage (%)").caption("Accounting method")
        .link("get industry code", IndustryCodeSearch).named("URL_INDUSTRY_CODE");
    page.row({3, 3, 3, 3}).text(f.fld_taxshelterID, shapeBusinessNumber)
        .amount(f.fld_percentowner).onlyIf([&f] { return f.hasOwnPercentage(); }).choice(f.fld_accountmethod, {"Accrual", "Cash"})
        .tip(AccountingMethods);
    sharing(page, f, "Overwrite ownership percentage (%)");
}

void incomePage(LineLayout& page, TaxData_T2121New& f)
{
    identification(page.questions(Twelfths), f);
    page.gap();
    internetActivities(page.questions(Twelfths), f.internet);
    page.gap();
    page.title("Part 3 - Income");
    amounts(page, f.incomes, &LineLayout::outer);
    page.questions({2, 7}).row({1, 1}).caption("Boat and captain:").text(f.fld_captainname);
    page.outer("9600", "Other income (specify):").text(f.fld_9600_spec).amount(f.fld_9600);
    page.outer("8299", "Gross income: Total of amounts 3A to 3F and line 9600 (enter this amount on line 14299 of your income tax and"
                       " benefit return)").bold(8).total(f.fld_inc_a);
    supportingAmounts(page, f.supporting);
}

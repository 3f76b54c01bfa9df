#include "statements/farming/T2042Pages.h"

static void identification(QuestionLayout page, TaxData_T2042New& f)
{
    page.title("Part 1 - Identification");
    page.remark("In Alberta, Ontario, Prince Edward Island and Saskatchewan, farmers who take part in AgriStability or AgriInvest need"
                " Form T1163 in place of this one.");
    taxpayer(page, f, "The tax year is the last year of business.");
    page.row({3, 4, 3, 2}).caption("Farm name").caption("Business Number (format 123456789RT0001)")
        .caption("Main product or service").caption("Industry code");
    page.row({3, 4, 3, 2}).text(f.fld_farmname).text(f.fld_GSTNumber, shapeBusinessNumber).text(f.fld_mainprod).text(f.fld_industrycode);
    page.row({4, 3, 3, 2}).caption("Farm address").caption("City").caption("Province or territory").caption("Postal code");
    page.row({4, 3, 3, 2}).text(f.fld_farmaddr, shapeAddress).text(f.fld_town).province(f.fld_iProv).text(f.fld_postcode, shapeCAPostCode);
    page.row({3, 4, 3, 2}).caption("Accounting method").caption("Tax shelter identification number")
        .caption("Partnership identification number").link("get industry code", IndustryCodeSearch).named("URL_INDUSTRY_CODE");
    page.row({3, 4, 3, 2}).choice(f.fld_accountmethod, {"Accrual", "Cash"}).tip(AccountingMethods)
        .text(f.fld_taxshelterID, shapeBusinessNumber).text(f.fld_partnerID, shapeBusinessNumber);
    page.row({5, 7}).caption("Ownership percentage (%)").caption("Name and address of person or firm preparing this form");
    page.row({5, 7}).amount(f.fld_percentowner).onlyIf([&f] { return f.hasOwnPercentage(); }).text(f.fld_preparer);
    sharing(page, f, "Overwrite ownership percentage (%)");
}

void incomePage(LineLayout& page, TaxData_T2042New& f)
{
    identification(page.questions(Twelfths), f);
    page.gap();
    internetActivities(page.questions(Twelfths), f.internet);
    page.gap();
    page.title("Part 3 - Income");
    amounts(page, f.incomes, &LineLayout::outer);
    page.outer("9600", "Other income (specify):").text(f.fld_inc_spec_33).amount(f.fld_inc_33);
    page.outer("9659", "Gross income: Total of the income lines (enter this amount on line 14099 of your income tax and benefit return)")
        .bold(8).total(f.fld_inc_34);
    supportingAmounts(page, f.supporting);
}

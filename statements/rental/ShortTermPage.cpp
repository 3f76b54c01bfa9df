#include "statements/rental/T776Pages.h"
#include "core/TaxYear.h"

/** The chart's titles, the head of column 3, the caption of the total and its item, and where it goes. */
struct ChartTexts {
    const char *title, *part, *total, *item, *target;
};

static void chart(LineLayout& page, ShortTermChart& chart, const ChartTexts& texts)
{
    page.title(texts.title);
    page.about(texts.title);
    Sheet sheet = page.sheet({
        "", {"1", {"Rental property address"}}, {"2", {"Unit number"}}, {"3", {texts.part}},
        {"4", {"Number of days the residential property was a non-compliant short-term rental"}},
        {"5", {"Number of days the residential property was a short-term rental"}},
        {"6", {"Non-compliant amount (col. 3 multiplied by col. 4 divided by col. 5)"}}});
    sheet.rows(chart.rentals, &ShortTermRental::fld_addr, &ShortTermRental::fld_unit, &ShortTermRental::part,
               &ShortTermRental::fld_days_noncompliant, &ShortTermRental::fld_days_shortterm,
               Computed{&ShortTermRental::fld_noncompliant_amount});
    sheet.row(texts.total, "", texts.item).space(5).total(chart.total);
    page.about("");
    page.remark(texts.target);
}

void shortTermPage(LineLayout& page, TaxData_T776New& f)
{
    page.remark("A short-term rental is let for less than 90 days at a time. It is non-compliant where that is forbidden, or without the"
                " registration, licence or permit that it needs. Guide T4036 has more about that.");
    page.remark(Tax::CompliantRentals);
    page.gap();
    chart(page, f.expenseChart, {
        .title = "Chart A - Non-compliant amount of expenses for short-term rentals",
        .part = "Related portion of the total from line 9365 of Part 4",
        .total = "Total non-compliant amount of expenses for short-term rentals: Total of column 6",
        .item = "",
        .target = "Enter on line 9366 of Part 4"});
    page.gap();
    chart(page, f.allowanceChart, {
        .title = "Chart B - Non-compliant amount of CCA for short-term rentals",
        .part = "Related portion of the CCA claim from amount ii in Area A",
        .total = "Total non-compliant amount of CCA for short-term rentals: Total of column 6",
        .item = "C",
        .target = "Enter on line 9367 of Part 4"});
}

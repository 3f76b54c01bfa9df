#include "capitalgains/T1170.h"
#include "capitalgains/SalePages.h"

namespace {

template <class Row, class... Column>
void table(LineLayout& page, const char* title, const std::vector<Sheet::Head>& heads, GiftTable<Row>& gifts, Column... columns)
{
    page.gap();
    page.title(title, 10);
    page.about(title);
    Sheet sheet = page.sheet(headsOfSales(heads, {{"(6)", {"Eligible amount of gift"}}, {"(7)", {"Gain that isn't taxed"}},
                                                  {"(8)", {"Other gain or loss"}}}));
    sheet.rows(gifts.rows, columns..., &Gift::fld_year, &Gift::fld_disposition, &Gift::fld_costbase, &Gift::fld_outlays,
               Computed{&Gift::fld_gain}, &Gift::fld_eligibleamt, Computed{&Gift::fld_col7}, Computed{&Gift::fld_col8});
    sheet.row("Total").space(int(sizeof...(columns))).codeCell(codeOf(gifts.proceeds).c_str()).total(gifts.proceeds).space(3)
        .codeCell(codeOf(gifts.exempt).c_str()).total(gifts.exempt).total(gifts.taxable);
}

void gifts(LineLayout& page, GiftsOfPeriod& period, const char* when)
{
    page.title(when);
    page.remark("The proceeds are what the property was worth on the day of the gift.");
    table(page, "Publicly traded shares, other shares and mutual fund units",
          {"Number", "Name of corp. and class of shares"}, period.shares, &GivenShares::fld_num, &GivenShares::fld_name);
    table(page, "Bonds, debentures, promissory notes, and other similar properties",
          {"Face value", "Maturity date", "Name\u00a0of\u00a0issuer"},                // which doesn't break: the names need the room
          period.bonds, &GivenBond::fld_facevalue, &GivenBond::fld_maturitydate, &GivenBond::fld_issuer);
    table(page, "Ecologically sensitive land, or an easement or covenant on it",
          {"Address or legal description of land"}, period.land, &GivenLand::fld_addr);
}

void firstPeriod(LineLayout& page, TaxData_T1170& f)
{
    gifts(page, f.period1, "Property given to charities up to June 24, 2024");
}

void secondPeriod(LineLayout& page, TaxData_T1170& f)
{
    gifts(page, f.period2, "Property given to charities from June 25, 2024");
}

}

bool TaxData_T1170::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    pages.push_back(newPage("TaxForm_T1170_Period1", "To June 24", this, parent, firstPeriod));
    pages.push_back(newPage("TaxForm_T1170_Page1", "From June 25", this, parent, secondPeriod));
    return true;
}

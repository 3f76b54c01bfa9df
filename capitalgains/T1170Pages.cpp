#include "capitalgains/T1170.h"
#include "corvane/pages/pages.h"

namespace {

template <class Row, class... Column>
void table(LineLayout& page, const char* title, std::vector<Sheet::Head> heads, GiftTable<Row>& gifts, Column... columns)
{
    page.gap();
    page.title(title);
    const int described = int(sizeof...(columns));
    heads.insert(heads.begin(), "");
    heads.insert(heads.end(), {{"(1)", {"Year of acquisition"}}, {"(2)", {"proceeds of disposition"}}, {"(3)", {"Adjusted cost base"}},
                               {"(4)", {"Outlay and expense"}}, {"(5)", {"Gain or loss column 2-(3+4)"}},
                               {"(6)", {"Eligible amount of gift"}}, {"(7)", {"Gain eligible for 0% inclusion rate"}},
                               {"(8)", {"Gain eligible for 50% inclusion rate"}}});
    Sheet sheet = page.sheet(heads);
    sheet.rows(gifts.rows, columns..., &Gift::fld_year, &Gift::fld_disposition, &Gift::fld_costbase, &Gift::fld_outlays,
               Computed{&Gift::fld_gain}, &Gift::fld_eligibleamt, Computed{&Gift::fld_col7}, Computed{&Gift::fld_col8});
    const auto codeOf = [](const CFloatField& total) { return std::to_string(total.line); };
    sheet.row().space(described).codeCell(codeOf(gifts.proceeds).c_str()).total(gifts.proceeds).space(3)
        .codeCell(codeOf(gifts.exempt).c_str()).total(gifts.exempt).total(gifts.taxable);
}

void gifts(LineLayout& page, GiftsOfPeriod& period, const char* when)
{
    page.title(when);
    table(page, "Public traded shares, other shares and mutual fund units", {{"Number | Name of corp. and clas of shares", 2}},
          period.shares, &GivenShares::fld_num, &GivenShares::fld_name);
    table(page, "Bonds, debentures, promissory notes, and other properties (including land)", {"Face value", "Maturity date", "Name of issuer"},
          period.bonds, &GivenBond::fld_facevalue, &GivenBond::fld_maturitydate, &GivenBond::fld_issuer);
    table(page, "Ecologically sensitive land (including ...)", {"Address or legal description of land"}, period.land, &GivenLand::fld_addr);
}

void firstPeriod(LineLayout& page, TaxData_T1170& f)
{
    gifts(page, f.period1, "- Dispositions made on and before June 24, 2024");
}

void secondPeriod(LineLayout& page, TaxData_T1170& f)
{
    gifts(page, f.period2, "- Dispositions from June 25 to December 31, 2024");
}

}

bool TaxData_T1170::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    pages.push_back(newPage("TaxForm_T1170_Period1", "Period 1", this, parent, firstPeriod));
    pages.push_back(newPage("TaxForm_T1170_Page1", "Period 2", this, parent, secondPeriod));
    return true;
}

/*
 * Checks the credit for tax paid abroad, for business and other income, with the part that is left
 * to the province. The worksheets are filled first, then Adjust15Percent sets the tax and income
 * that Calculate01 compares with the tax here, so the tests keep that order. Further tests cover
 * incomplete pairs of income and tax, and the records written for up to three countries.
 */
#include "corvane/Filing.h"
#include "forms/investments/T2209.h"
#include "tests/schedules/Amounts.h"

using Form = TaxData_T2209_2036;
using Amounts = AmountsOf<Form>;

namespace {

/** Of somebody who earned and paid this abroad, in a business or not. */
void fill(Form& form, double tax, double income, double businessTax = 0, double businessIncome = 0)
{
    form.fld_ws431.fld_ws_1_fromslip = tax;
    form.fld_ws433.fld_ws_nbincome_fromslip = income;
    form.fld_ws_434.fld_ws_4_other = businessTax;
    form.fld_ws_439.fld_ws_bsincome_other = businessIncome;
}

}

TEST(T2209, CreditsForeignTaxUpToTheTaxHere)
{
    const struct {
        const char* what;
        double tax, income, businessTax, businessIncome, surtax;
        double netIncome, basicTax, line42900;
        bool isFromProperty;
        Amounts lines;
    } cases[] = {
        {"less than here", 100, 1000, 0, 0, 0, 50000, 6000, 5500, false,
         {{&Form::fld_2, 120}, {&Form::fld_3, 100}, {&Form::fld_ForeignTC, 100}}},
        {"more than here", 300, 1000, 0, 0, 0, 50000, 6000, 5500, false, {{&Form::fld_3, 120}, {&Form::fld_ForeignTC, 120}}},
        {"more than all federal tax", 300, 1000, 0, 0, 0, 50000, 6000, 50, false, {{&Form::fld_3, 50}, {&Form::fld_ForeignTC, 50}}},
        {"more than 15% of dividends", 300, 1000, 0, 0, 0, 50000, 6000, 5500, true,
         {{&Form::fld_1, 150}, {&Form::fld_2a, 850}, {&Form::fld_2, 102}, {&Form::fld_ForeignTC, 102}}},
        {"15% of dividends", 150, 1000, 0, 0, 0, 50000, 9000, 8000, true,
         {{&Form::fld_1, 150}, {&Form::fld_2a, 1000}, {&Form::fld_ForeignTC, 150}}},
        {"a loss here beside the income there", 10000, 50000, 0, 0, 0, 40000, 6680, 8000, false,
         {{&Form::fld_2, 6680}, {&Form::fld_ForeignTC, 6680}}},
        {"no income left", 100, 1000, 0, 0, 0, 0, 0, 0, false, {{&Form::fld_2, 0}, {&Form::fld_ForeignTC, 0}}},
        {"tax paid back there", -150, 1000, 0, 0, -40, 50000, 6000, 5500, false,
         {{&Form::fld_1, -150}, {&Form::fld_3, 0}, {&Form::fld_7, 0}, {&Form::fld_ForeignBusiTC, 0}, {&Form::fld_ForeignTC, 0}}},
        {"a business as well", 300, 3000, 900, 7000, 50, 10000, 1000, 2000, false,
         {{&Form::fld_3, 300}, {&Form::fld_5, 700}, {&Form::fld_7, 750}, {&Form::fld_8a, 1050}, {&Form::fld_8, 300}, {&Form::fld_line10, 750},
          {&Form::fld_ForeignBusiTC, 750}, {&Form::fld_ForeignTC, 1050}}},
    };
    for (const auto& c : cases) {
        Form form;
        fill(form, c.tax, c.income, c.businessTax, c.businessIncome);
        form.fld_6 = c.surtax;
        form.fld_2b = form.fld_5b = c.netIncome;
        form.fld_2c = form.fld_5c = c.basicTax;
        form.m_dT1Line42900 = c.line42900;
        form.fld_bFromNonRealProperty = c.isFromProperty;
        form.Adjust15Percent();
        form.Calculate01();
        expectAmounts(c.what, form, c.lines);
    }
}

TEST(T2209, LeavesTheRestToTheProvince)
{
    Form form;
    form.fld_Country = QString("France");
    form.fld_t2036_1 = 80;
    form.fld_t2036_2 = 50;
    form.fld_t2036_4a = 1000;
    form.fld_t2036_4b = 50000;
    form.fld_t2036_4c = 4000;
    // The foreign tax less the federal credit is 80 - 50 = 30. The provincial limit is 1,000 /
    // 50,000 x 4,000 = 80, so 30 is credited. A negative foreign tax later must give 0.
    form.CalculateT2036Part();
    EXPECT_EQ(form.fld_t2036_Country, "France");
    expectAmounts("France", form, Amounts{{&Form::fld_t2036_3, 30}, {&Form::fld_t2036_4, 80}, {&Form::fld_t2036_5, 30}});
    form.fld_t2036_1 = -150;
    form.CalculateT2036Part();
    EXPECT_EQ(form.fld_t2036_5, 0);
}

TEST(T2209, AsksForIncomeAndTaxTogether)
{
    const char nonBusiness[] = "Please enter both foreign non-business income and its tax paid.";
    const char business[] = "Please enter both foreign business income and its tax paid.";
    const struct {
        double tax, income, businessTax, businessIncome;
        std::list<CString> messages;
    } cases[] = {
        {0, 0, 0, 0, {}}, {30, 200, 40, 300, {}}, {30, 0, 40, 0, {nonBusiness, business}}, {0, 200, 0, 300, {nonBusiness, business}},
    };
    for (const auto& [tax, income, businessTax, businessIncome, expected] : cases) {
        for (const bool isFromProperty : {false, true}) {
            Form form;
            fill(form, tax, income, businessTax, businessIncome);
            form.fld_bFromNonRealProperty = isFromProperty;
            form.Adjust15Percent();
            // The 15% limit must not wipe out tax entered without income, or the check for
            // incomplete pairs could not see it. With both present, 30 is exactly 15% of 200 and
            // stays whole.
            EXPECT_EQ(form.fld_1, tax);
            form.Calculate01();
            std::list<CString> messages;
            EXPECT_EQ(form.Validate(0, messages), int(expected.size()));
            EXPECT_EQ(messages, expected) << tax << ' ' << income;
        }
    }
}

TEST(T2209, FilesThreeCountries)
{
    Form form;
    fill(form, 12.34, 0.5, 7, 90);
    form.Adjust15Percent();
    form.Calculate01();
    const char* const expected[] = {
        "52770 12.34\n52730 1\n52760 7.00\n52800 90\n", "52780 12.34\n52740 1\n52830 7.00\n52810 90\n",
        "52790 12.34\n52750 1\n52840 7.00\n52820 90\n", "",
    };
    // The same amounts are written for each instance under other field numbers, and a fourth
    // country gets no record. Taxes keep their cents, while income is rounded to whole dollars, so
    // 0.50 is filed as 1. Each pass starts with an empty record.
    for (int country = 0; country < 4; ++country) {
        NetfileGenObjParamStru filing;
        filing.instance = country;
        form.WriteNetfile(0, filing);
        EXPECT_EQ(filing.text, expected[country]);
    }
}

/*
 * Checks two credit forms that cap the certificates of the year, claim no more than the tax allows
 * and keep the rest for later. The amounts run through tables of entries and expected results,
 * while the age rule and the step into the next year work on forms directly. In that step the
 * unused credit of one year must come back as the opening credit of the next.
 */
#include "forms/investments/NovaScotiaCredit.h"
#include "tests/Values.h"

TEST(NovaScotiaCredit, ClaimsVentureCapitalUpToTheTax)
{
    // Certificates stop at 75,000 before the earlier credit is added, so 80,000 and 1,000 give
    // 76,000. A negative tax claims 0 and leaves the whole credit unused.
    expectEach<TaxData_T224>({}, {
        {"more tax than credit", {{"fld_62300", 80000}, {"fld_unused", 1000}, {"fld_line2", 100000}},
         {{"fld_62300", 75000}, {"fld_TotalCredit", 76000}, {"fld_Claim", 76000}, {"fld_line4", 76000}, {"fld_line5", 76000},
          {"fld_Unused", 0}}},
        {"most of it from earlier years", {{"fld_62300", 1000}, {"fld_unused", 5000}, {"fld_line2", 800}},
         {{"fld_TotalCredit", 6000}, {"fld_Claim", 800}, {"fld_line4", 6000}, {"fld_line5", 800}, {"fld_Unused", 5200}}},
        {"a negative tax", {{"fld_62300", 1000}, {"fld_line2", -10}}, {{"fld_Claim", 0}, {"fld_Unused", 1000}}},
    });
}

TEST(NovaScotiaCredit, ClaimsInnovationEquityUpToTheYearsLimit)
{
    // Two ceilings apply in turn: 300,000 of certificates count as 250,000, of which 112,500 can
    // be claimed, and 137,500 remain.
    expectEach<TaxData_T225>({}, {
        {"more tax than the limit", {{"fld_62250", 300000}, {"fld_line2", 200000}},
         {{"fld_62250", 250000}, {"fld_TotalCredit", 250000}, {"fld_Claim", 112500}, {"fld_line4", 250000}, {"fld_line5", 112500},
          {"fld_Unused", 137500}}},
        {"less", {{"fld_62250", 100000}, {"fld_line2", 50000}}, {{"fld_Claim", 50000}, {"fld_Unused", 50000}}},
    });
}

TEST(NovaScotiaCredit, IsForAdults)
{
    const struct {
        int age;
        double certificates;
        std::list<CString> messages;
    } cases[] = {
        {18, 100, {"Field 62250 is not allowed for tax year age under 19."}}, {18, 0, {}}, {19, 100, {}},
    };
    for (const auto& [age, certificates, expected] : cases) {
        TaxData_T225 form;
        form.m_iAge = age;
        form.fld_62250 = certificates;
        std::list<CString> messages;
        EXPECT_EQ(form.Validate(0, messages), int(expected.size()));
        EXPECT_EQ(messages, expected) << age << ' ' << certificates;
    }
}

TEST(NovaScotiaCredit, FilesTheCertificatesAndKeepsTheRestForNextYear)
{
    TaxData_T224 form;
    EXPECT_FALSE(form.ShouldBeImported(0, {}));
    enter(form, {{"fld_62300", 1000.5}, {"fld_unused", 5000}, {"fld_line2", 800}, {"fld_SignDate", QDate(2025, 3, 1)}});
    calculate(form);
    EXPECT_EQ(filed(form), "62300 1000.50\n");
    EXPECT_TRUE(form.ShouldBeImported(0, {}));

    form.ChangeToNewYearData(false);
    calculate(form);
    // The rest is 1,000.50 + 5,000 - 800 = 5,200.50. A tax of 9,000 then uses it up, so nothing is
    // left to import.
    expectAmounts("next year", form, {{"fld_62300", 0}, {"fld_unused", 5200.5}, {"fld_TotalCredit", 5200.5}, {"fld_line2", 0}});
    EXPECT_TRUE(form.fld_SignDate.IsZero());
    enter(form, {{"fld_line2", 9000}});
    calculate(form);
    EXPECT_FALSE(form.ShouldBeImported(0, {}));
}

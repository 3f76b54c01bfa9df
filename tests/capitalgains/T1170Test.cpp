#include "capitalgains/T1170.h"
#include "corvane/Filing.h"
#include <gtest/gtest.h>

TEST(T1170, DividesEachGain)
{
    const struct {
        double proceeds, cost, outlays, eligible, gain, exempt, taxable;
    } cases[] = {
        {1000, 400, 100, 800, 500, 400, 100}, {2500, 1000, 0, 2500, 1500, 1500, 0}, {1000, 250, 50, 0, 700, 0, 700},
        {1000, 1300, 0, 1000, -300, 0, -300},           // a loss counts in full
        {0, 200, 0, 100, -200, 0, 0},
    };
    for (const auto& [proceeds, cost, outlays, eligible, gain, exempt, taxable] : cases) {
        TaxData_T1170 form;
        const auto give = [&](Gift& gift) {
            gift.fld_disposition = proceeds;
            gift.fld_costbase = cost;
            gift.fld_outlays = outlays;
            gift.fld_eligibleamt = eligible;
        };
        give(form.period1.bonds.rows[1]);
        give(form.period1.bonds.rows[6]);
        give(form.period2.land.rows[3]);
        form.Calculate01();
        EXPECT_NEAR(form.period1.bonds.rows[6].fld_gain, gain, 0.001) << proceeds << ' ' << eligible;
        EXPECT_NEAR(form.period1.bonds.proceeds, 2 * proceeds, 0.001);
        EXPECT_NEAR(form.period1.bonds.exempt, 2 * exempt, 0.001) << proceeds << ' ' << eligible;
        EXPECT_NEAR(form.period2.land.taxable, taxable, 0.001) << proceeds << ' ' << eligible;
        EXPECT_NEAR(form.feedT691Line24(), 2 * exempt, 0.001);              // without land
    }
}

TEST(T1170, FilesAndChecksTheTotalsInPairs)
{
    TaxData_T1170 form;
    form.period1.shares.rows[1].fld_disposition = 800;
    form.period2.bonds.rows[1].fld_disposition = form.period2.bonds.rows[1].fld_eligibleamt = 100;
    form.Calculate01();
    NetfileGenObjParamStru filing;
    form.WriteNetfile(1, filing);
    EXPECT_EQ(filing.text.toStdString(), "68214 800\n68240 100\n68250 100\n");
    std::list<CString> messages;
    EXPECT_EQ(form.Validate(1, messages), 1);
    EXPECT_EQ(messages.front(), "Please enter the eligible amount of the gift, which stands on its receipt.");
    EXPECT_EQ(form.subjectOf(messages.front()), &form.period1.shares.rows[1].fld_eligibleamt);
    form.period1.shares.rows[1].fld_eligibleamt = 800;
    form.period1.shares.rows[1].fld_costbase = 900;
    form.Calculate01();
    EXPECT_EQ(form.Validate(1, messages), 1);
    EXPECT_EQ(messages.back(), "Form T1170 is for gains: please enter a gift without one on Schedules 3 and 9 instead.");
}

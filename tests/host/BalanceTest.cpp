// What lowers the balance: sales tax that comes back, and credits of Nova Scotia.
#include "forms/investments/NovaScotiaCredit.h"
#include "forms/work/GST370.h"
#include "host/Sharing.h"
#include "statements/partnerships/T5013.h"
#include "tests/Values.h"
#include "tests/host/AddForm.h"
#include "tests/host/Messages.h"
#include "tests/host/Person.h"
#include <gtest/gtest.h>

TEST(SalesTaxRebate, AddsUpAllChartsAndGoesWithTheForm)
{
    Person person;
    auto& [household, own, t1] = person;
    auto& form = addForm<CTaxData_GST370>(own, GST370);
    enter(form, {{"fld_gst_totalexp_1", 105}, {"fld_totalexp_tools_hst13", 113}, {"fld_totalexp_19_hst15", 115},
                 {"fld_gst_total_cca", 210}, {"fld_totalexp_cca_hst13", 226}, {"fld_totalexp_cca_hst15", 230},
                 {"fld_pst1_13", 101}, {"fld_pst2_13", 102}, {"fld_pst8_14", 108}, {"fld_pst10_14", 110}});
    updateReturns(household);
    EXPECT_NEAR(t1.fld_457, 5 + 13 + 15 + 10 + 26 + 30 + 1 + 2 + 8 + 10, 0.001);
    EXPECT_NEAR(t1.fld_484, 120, 0.001);
    EXPECT_TRUE(isTold(household, "You have $999.00 of expenses on Form GST370, but deduct only $0.00"));
    t1.fld_ws_212.fld_ws_212fromother = 99;
    t1.fld_ws_229_other = 900;
    updateReturns(household);
    EXPECT_FALSE(isTold(household, "You have $999.00"));
    t1.fld_ws_229_other = 0;
    addForm<CTaxData_T5013>(own, T5013);          // where partners enter their income
    updateReturns(household);
    EXPECT_FALSE(isTold(household, "You have $999.00"));
    own.startNewYear();
    updateReturns(household);
    EXPECT_EQ(t1.fld_457, 0);
    EXPECT_TRUE(isTold(household, "Last year's GST/HST rebate of $120.00 is income"));
    own.remove(form);
    updateReturns(household);
    EXPECT_FALSE(isTold(household, "Last year's GST/HST rebate"));
}

TEST(CreditsOfNovaScotia, AreForAdults)
{
    Person person(NovaScotia);
    auto& [household, own, t1] = person;
    auto& ventures = addForm<TaxData_T224>(own, T224);
    ventures.fld_62300 = 1000;
    const std::pair<QDate, bool> births[] = {
        {QDate(), false}, {QDate(TaxYear - 18, 3, 1), true}, {QDate(TaxYear - 19, 12, 31), false}};
    for (const auto& [birth, isTooYoung] : births) {
        t1.fld_DOB = birth;
        updateReturns(household);
        EXPECT_EQ(isLedTo(household, ventures.fld_62300), isTooYoung) << birth.year();
    }
}

TEST(CreditsOfNovaScotia, AskForTheTaxThatLimitsThemAndLowerWhatPeopleType)
{
    Person person(NovaScotia);
    auto& [household, own, t1] = person;
    auto& ventures = addForm<TaxData_T224>(own, T224);
    ventures.fld_unused = 1500;
    updateReturns(household);
    EXPECT_FALSE(isLedTo(household, ventures.fld_line2));               // nobody knows it before the income
    t1.fld_ws_13000.fld_ws_other_130 = 50000;
    updateReturns(household);
    EXPECT_TRUE(isTold(household, "line 91 of Form NS428 on line 4 of Form T224"));

    auto& innovation = addForm<TaxData_T225>(own, T225);
    enter(innovation, {{"fld_62250", 3000}, {"fld_line2", 4000}});
    updateReturns(household);
    EXPECT_EQ(ventures.fld_Claim, 1000);                                // of the 4,000 that the other credit leaves
    EXPECT_FALSE(isLedTo(household, ventures.fld_line2));
    t1.fld_428 = 4000;
    updateReturns(household);
    EXPECT_TRUE(isTold(household, "Form T224 leaves only $0.00"));
    ventures.fld_line2 = 0;                                             // as people type it who don't know it yet
    updateReturns(household);
    EXPECT_TRUE(isTold(household, "Form T225 leaves $1,000.00 of the tax"));
}

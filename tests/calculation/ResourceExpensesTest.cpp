#include "calculation/Household.h"
#include "calculation/NewYear.h"
#include "forms/investments/T1229.h"
#include "forms/special/T691.h"
#include "returns/ReturnFile.h"
#include "tests/Values.h"
#include "tests/calculation/Messages.h"
#include "tests/returns/AddForm.h"
#include "tests/returns/Person.h"
#include <gtest/gtest.h>

TEST(ResourceExpenses, AreDeductedBesideWhatPeopleTyped)
{
    Person person;
    auto& [household, own, t1] = person;
    t1.fld_ws_23200.fld_ws_232_otherslips_forms = 70;
    auto& form = addForm<CTaxData_T1229>(own, T1229);
    enter(form, {{"fld_cee_renun_1", 5000}, {"fld_ccee_line_14", 9000}, {"fld_part5_1", 400}, {"fld_exp_itc_1", 4000},
                 {"fld_exp_cmetc_itc_1", 500}});
    updateReturns(household);
    EXPECT_EQ(t1.fld_224, 5000);
    EXPECT_EQ(t1.fld_232, 470);
    EXPECT_TRUE(isLedTo(household, t1.fld_412));
    EXPECT_EQ(addForm<TaxData_T691New>(own, T691).fld_12, 0);
    enter(form, {{"fld_ccee_line_1", 3000}});
    t1.fld_412 = 750;
    updateReturns(household);
    EXPECT_EQ(t1.fld_224, 8000);                            // of the 9,000 that they want to claim
    EXPECT_EQ(own.first<TaxData_T691New>()->fld_12, 8400);
    EXPECT_FALSE(isLedTo(household, t1.fld_412));
    enter(form, {{"fld_exp_itc_1", 3999}});
    updateReturns(household);
    EXPECT_TRUE(isTold(household, "give only $749.85"));

    enter(form, {{"fld_exp_itc_1", 4000}, {"fld_ccee_line_14", 1000}});
    t1.fld_412 = 700;
    updateReturns(household);
    ASSERT_EQ(unpackReturn(packReturn(household, {}), {}, household), FileProblem::None);
    startNewYear(*household[0]);
    updateReturns(household);
    const auto* next = household[0]->first<CTaxData_T1229>();
    ASSERT_TRUE(next);
    EXPECT_EQ(next->ccee.fld_line_1, 7000);
    EXPECT_EQ(next->ccee.fld_line_12, 7000 - 700);          // less what they claim of the credit
    EXPECT_EQ(next->fld_part3_4, 0);
}

TEST(ResourceExpenses, AreIncomeOnceMoreIsTakenOffThanThereIs)
{
    Person person;
    auto& [household, own, t1] = person;
    CFloatField& income = t1.fld_ws_13000.fld_ws_other_130;
    enter(addForm<CTaxData_T1229>(own, T1229), {{"fld_ccee_line_7", 3600}, {"fld_ccde_line_9", 400}, {"fld_ccogpe_line_9", 70}});
    for (const auto& [entered, isEnough] : {std::pair{3999, false}, std::pair{4000, true}}) {
        income = entered;
        updateReturns(household);
        EXPECT_EQ(isLedTo(household, income), !isEnough) << entered;
    }
}

// Resource expenses, and what people in the north deduct.
#include "forms/home/T2222.h"
#include "forms/investments/T1229.h"
#include "forms/special/T691.h"
#include "host/ReturnFile.h"
#include "host/Sharing.h"
#include "slips/SlipT4.h"
#include "slips/SlipT4A.h"
#include "tests/Values.h"
#include "tests/host/AddForm.h"
#include "tests/host/Messages.h"
#include "tests/host/Person.h"
#include <gtest/gtest.h>

/** 366 days at 11.00, and as many again, up to 20% of net income. */
TEST(NorthernResidents, DeductAsSoonAsTheDaysAreTyped)
{
    for (const auto& [wages, deduction] : {std::pair{60000, 8052}, std::pair{30000, 6000}}) {
        Person person;
        auto& [household, own, t1] = person;
        addForm<TaxData_Slip_T4>(own, ENUMTYPE_SLIP::T4).box_14 = wages;
        enter(addForm<CTaxData_T2222>(own, T2222), {{"fld_ZoneA_Days", 366}, {"fld_ZoneA_AddDays", 366}});
        updateReturns(household);
        EXPECT_EQ(t1.fld_255, deduction);
        EXPECT_EQ(t1.fld_260, wages - deduction);
    }
}

TEST(NorthernResidents, TakeBenefitsAtWorkSitesFromSlipsUntilTheyEnterOthers)
{
    Person person;
    auto& [household, own, t1] = person;
    auto& slip = addForm<TaxData_Slip_T4>(own, ENUMTYPE_SLIP::T4);
    enter(slip, {{"box_14", 60000}, {"box_31", 2000}, {"box_31_iForZoneAorB", 0}});
    enter(addForm<TaxData_Slip_T4A>(own, ENUMTYPE_SLIP::T4A), {{"box_124", 300}, {"box_124_iForZoneAorB", 1}});
    auto& form = addForm<CTaxData_T2222>(own, T2222);
    updateReturns(household);
    EXPECT_EQ(form.fld_6757, 0);                            // without days there, the form would refuse it
    enter(form, {{"fld_ZoneA_Days", 366}, {"fld_ZoneA_AddDays", 366}});
    updateReturns(household);
    EXPECT_EQ(t1.fld_255, 6052);
    EXPECT_TRUE(isLedTo(household, form.fld_6757));
    EXPECT_EQ(form.fld_6759, 0);
    enter(form, {{"fld_ZoneA_Days", 266}, {"fld_ZoneB_Days", 100}});
    updateReturns(household);
    EXPECT_EQ(form.fld_6759, 300);
    enter(form, {{"fld_ZoneB_Days", -100}, {"fld_ZoneB_AddDays", 100}});
    updateReturns(household);
    EXPECT_EQ(form.fld_6759, 300);                          // the additional days count all the same
    enter(form, {{"fld_ZoneB_Days", 100}, {"fld_ZoneB_AddDays", 0}});
    enter(form, {{"fld_6757", 0}});                         // a site far from any larger town
    updateReturns(household);
    EXPECT_FALSE(isLedTo(household, form.fld_6757));
    EXPECT_EQ(t1.fld_255, 632 * 11 + 550 - 300);
}

TEST(NorthernResidents, CanNotBothClaimTheAdditionalAmount)
{
    Household household = newCouple();
    auto& form = addForm<CTaxData_T2222>(*household[0], T2222);
    auto& spouses = addForm<CTaxData_T2222>(*household[1], T2222);
    enter(form, {{"fld_ZoneB_Days", 366}, {"fld_ZoneB_AddDays", 200}});
    enter(spouses, {{"fld_ZoneB_Days", 167}, {"fld_ZoneB_AddDays", 0}});
    updateReturns(household);
    EXPECT_TRUE(isLedTo(household, form.fld_ZoneB_AddDays));
    enter(spouses, {{"fld_ZoneB_Days", 166}});              // they moved together later
    updateReturns(household);
    EXPECT_FALSE(isLedTo(household, form.fld_ZoneB_AddDays));
}

TEST(NorthernResidents, CanNotBothDeductATrip)
{
    Household household = newCouple();
    auto& form = addForm<CTaxData_T2222>(*household[0], T2222);
    auto& spouses = addForm<CTaxData_T2222>(*household[1], T2222);
    enter(form, {{"fld_Other_Col1_2", "Tom "}, {"fld_Other_Col4_2", 1800}, {"fld_Other_Col5_2", 1320}});
    for (const auto& [name, isSame] : {std::pair{"Ann", false}, std::pair{"tom", true}}) {
        enter(spouses, {{"fld_Other_Col1_1", name}, {"fld_Other_Col4_1", 1800}, {"fld_Other_Col5_1", 1320}});
        updateReturns(household);
        EXPECT_EQ(isTold(household, "same trip as you in row 2"), isSame) << name;
    }
}

TEST(ResourceExpenses, AreDeductedBesideWhatPeopleTyped)
{
    Person person;
    auto& [household, own, t1] = person;
    t1.fld_ws_23200.fld_ws_232_otherslips_forms = 70;
    auto& form = addForm<CTaxData_T1229>(own, T1229);
    enter(form, {{"fld_cee_renun_1", 5000}, {"fld_ccee_line_14", 9000}, {"fld_part5_1", 400}, {"fld_exp_itc_1", 5000}});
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
    enter(form, {{"fld_exp_itc_1", 4999}});
    updateReturns(household);
    EXPECT_TRUE(isTold(household, "give only $749.85"));

    enter(form, {{"fld_exp_itc_1", 5000}, {"fld_ccee_line_14", 1000}});
    updateReturns(household);
    ASSERT_EQ(unpackReturn(packReturn(household, {}), {}, household), FileProblem::None);
    household[0]->startNewYear();
    updateReturns(household);
    const auto* next = household[0]->first<CTaxData_T1229>();
    ASSERT_TRUE(next);
    EXPECT_EQ(next->ccee.fld_line_1, 7000);
    EXPECT_EQ(next->ccee.fld_line_12, 7000 - 750);          // less the credit of 15% of 5,000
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

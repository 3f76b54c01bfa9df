#include "forms/home/T2222.h"
#include "host/Sharing.h"
#include "slips/SlipT4.h"
#include "slips/SlipT4A.h"
#include "tests/Values.h"
#include "tests/host/AddForm.h"
#include "tests/host/Messages.h"
#include "tests/host/Person.h"
#include <gtest/gtest.h>

/** 300 days at 11.00, and as many again, up to 20% of net income. */
TEST(NorthernResidents, DeductAsSoonAsTheDaysAreTyped)
{
    for (const auto& [wages, deduction] : {std::pair{60000, 6600}, std::pair{30000, 6000}}) {
        Person person;
        auto& [household, own, t1] = person;
        addForm<TaxData_Slip_T4>(own, ENUMTYPE_SLIP::T4).box_14 = wages;
        enter(addForm<CTaxData_T2222>(own, T2222), {{"fld_ZoneA_Days", 300}, {"fld_ZoneA_AddDays", 300}});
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
    enter(form, {{"fld_ZoneA_Days", 300}, {"fld_ZoneA_AddDays", 300}});
    updateReturns(household);
    EXPECT_EQ(t1.fld_255, 4600);
    EXPECT_TRUE(isLedTo(household, form.fld_6757));
    EXPECT_EQ(form.fld_6759, 0);
    enter(form, {{"fld_ZoneA_Days", 200}, {"fld_ZoneB_Days", 100}});
    updateReturns(household);
    EXPECT_EQ(form.fld_6759, 300);
    enter(form, {{"fld_ZoneB_Days", -100}, {"fld_ZoneB_AddDays", 100}});
    updateReturns(household);
    EXPECT_EQ(form.fld_6759, 300);                          // the additional days count all the same
    enter(form, {{"fld_ZoneB_Days", 100}, {"fld_ZoneB_AddDays", 0}});
    enter(form, {{"fld_6757", 900}});                       // as for one of two sites
    updateReturns(household);
    EXPECT_FALSE(isLedTo(household, form.fld_6757));
    enter(form, {{"fld_6757", 0}});                         // a site far from any larger town
    updateReturns(household);
    EXPECT_EQ(t1.fld_255, 500 * 11 + 550 - 300);
}

TEST(NorthernResidents, CanNotBothClaimTheAdditionalAmount)
{
    Household household = newCouple();
    auto& form = addForm<CTaxData_T2222>(*household[0], T2222);
    auto& spouses = addForm<CTaxData_T2222>(*household[1], T2222);
    enter(form, {{"fld_ZoneB_Days", 300}, {"fld_ZoneB_AddDays", 200}});
    enter(spouses, {{"fld_ZoneB_Days", daysInTaxYear() - 199}, {"fld_ZoneB_AddDays", 0}});
    updateReturns(household);
    EXPECT_TRUE(isLedTo(household, form.fld_ZoneB_AddDays));
    enter(spouses, {{"fld_ZoneB_Days", daysInTaxYear() - 200}});            // they moved together later
    updateReturns(household);
    EXPECT_FALSE(isLedTo(household, form.fld_ZoneB_AddDays));
}

/** Where one of them has the additional amount for each day, nothing is left of it. */
TEST(NorthernResidents, AskOnlyOneOfACoupleForTheirHome)
{
    const struct {
        const char* what;
        int wages, days, additionalDays, benefits;
        bool isAsked;
    } cases[] = {
        {"nobody has claimed it", 60000, 0, 0, 0, true},
        {"the spouse has, alone", 60000, 366, 366, 0, false},
        {"for as long as they lived there", 60000, 300, 300, 0, false},
        {"the spouse shares it", 60000, 366, 0, 0, true},
        {"the spouse's income is too low for it", 30000, 366, 366, 0, true},        // of 8,052, 6,000 count
        {"the spouse's board at a work site takes all of it", 60000, 366, 366, 9000, true},
    };
    for (const auto& c : cases) {
        Household household = newCouple();
        for (const auto& person : household) {
            person->info.province = Yukon;
            person->the<TaxData_T1New>().fld_ws_101 = c.wages;
        }
        enter(addForm<CTaxData_T2222>(*household[1], T2222),
              {{"fld_ZoneA_Days", c.days}, {"fld_ZoneA_AddDays", c.additionalDays}, {"fld_6757", c.benefits}});
        updateReturns(household);
        EXPECT_EQ(isTold(household, "claim the northern residents deduction"), c.isAsked) << c.what;
    }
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

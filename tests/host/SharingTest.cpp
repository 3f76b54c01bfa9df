#include "core/T1.h"
#include "host/Calculation.h"
#include "host/Sharing.h"
#include "slips/SlipT5.h"
#include "tests/host/AddForm.h"
#include <gtest/gtest.h>

TEST(Sharing, KeepsACopyInStepForTheSpouse)
{
    Household household = newHousehold();
    auto& own = addForm<TaxData_Slip_T5>(*household[0], ENUMTYPE_SLIP::T5);
    own.box_9909 = 1000;
    own.box_percent = 60;
    EXPECT_FALSE(updateReturns(household));
    household.push_back(std::make_unique<TaxReturn>());
    EXPECT_TRUE(updateReturns(household));
    EXPECT_FALSE(updateReturns(household, &own));
    auto& copy = household[1]->the<TaxData_Slip_T5>();
    EXPECT_EQ(spousesCopy(household, own), &copy);
    EXPECT_EQ(spousesCopy(household, copy), &own);
    EXPECT_EQ(household[0]->the<TaxData_T1New>().fld_121, 600);
    EXPECT_EQ(household[1]->the<TaxData_T1New>().fld_121, 400);

    copy.box_9909 = 2000;                           // either spouse may go on with it
    copy.box_percent = 25;
    updateReturns(household, &copy);
    EXPECT_EQ(own.box_9909, 2000);
    EXPECT_EQ(own.box_percent, 75);

    MyDataStream stored;                            // and the two belong together in the file as well
    for (const auto& person : household)
        person->Serialize(CurrentDataVersion, stored);
    MyDataStream file(stored.data());
    Household opened = newHousehold();
    opened.push_back(std::make_unique<TaxReturn>());
    for (const auto& person : opened)
        person->Serialize(CurrentDataVersion, file);
    EXPECT_EQ(spousesCopy(opened, opened[0]->the<TaxData_Slip_T5>()), &opened[1]->the<TaxData_Slip_T5>());

    auto& original = opened[0]->the<TaxData_Slip_T5>();
    original.box_percent = 100;                     // after all
    EXPECT_TRUE(updateReturns(opened, &original));
    EXPECT_TRUE(opened[1]->all<TaxData_Slip_T5>().empty());
}

/** A made-up file can pair any two forms. */
TEST(Sharing, PairsOnlyFormsOfOneKind)
{
    Household household = newHousehold();
    household.push_back(std::make_unique<TaxReturn>());
    auto& own = addForm<TaxData_Slip_T5>(*household[0], ENUMTYPE_SLIP::T5);
    household[0]->entryOf(own)->sharedNumber = household[1]->entryOf(household[1]->the<TaxData_T1New>())->sharedNumber
        = std::numeric_limits<int>::max();
    EXPECT_EQ(spousesCopy(household, own), nullptr);
    own.box_percent = 60;
    EXPECT_TRUE(updateReturns(household));
    EXPECT_EQ(spousesCopy(household, own), &household[1]->the<TaxData_Slip_T5>());
}

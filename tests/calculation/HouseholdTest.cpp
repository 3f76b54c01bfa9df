#include "calculation/Calculation.h"
#include "calculation/DependantsOfBoth.h"
#include "calculation/Household.h"
#include "core/T1.h"
#include "interview/Dependants.h"
#include "interview/MedicalExpenses.h"
#include "schedules/Sch7.h"
#include "slips/SlipPRPP.h"
#include "slips/SlipT5.h"
#include "tests/returns/AddForm.h"
#include <gtest/gtest.h>

TEST(Household, KeepsACopyInStepForTheSpouse)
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
    EXPECT_EQ(household[0]->t1().fld_121, 600);
    EXPECT_EQ(household[1]->t1().fld_121, 400);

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

TEST(Household, RemovesAFormInWhichABoxWasTickedForAMoment)
{
    Household household = newHousehold();
    auto& t1 = household[0]->t1();
    t1.fld_208 = 5000;
    auto& slip = addForm<TaxData_Slip_PRPP>(*household[0], ENUMTYPE_SLIP::PRPP);
    slip.box_EmployeeAmtCurYear = 100;
    EXPECT_TRUE(updateReturns(household, &slip));
    auto& schedule = household[0]->the<TaxData_Sch7>();
    for (const bool isTicked : {true, false}) {
        schedule.fld_264 = isTicked;
        updateReturns(household, &schedule);
    }
    slip.box_EmployeeAmtCurYear = 0;
    EXPECT_TRUE(updateReturns(household, &slip));
    EXPECT_TRUE(household[0]->all<TaxData_Sch7>().empty());
    EXPECT_EQ(t1.fld_208, 5000);
}

TEST(Household, ForgetsWhatIsClaimedForARemovedDependant)
{
    Household household = newHousehold();
    auto& t1 = household[0]->t1();
    auto& form = household[0]->the<CWizData_Dependant>();
    form.table.dependants[1].firstName = CString("Ann");
    form.table.dependants[2].firstName = CString("Ben");
    t1.fld_318_dep1.fld_idxDep = 1;
    t1.fld_318_dep2.fld_idxDep = 2;
    auto& expenses = household[0]->the<CWizData_MedExp>();
    expenses.dependants[1].fld_ws_medexp.fld_other = 1;
    expenses.dependants[2].fld_ws_medexp.fld_other = 2;
    for (const char* name : {"Ann", "", "Cleo"}) {
        form.table.dependants[1].firstName = CString(name);
        updateReturns(household, &form);
        EXPECT_EQ(expenses.dependants[1].fld_ws_medexp.fld_total, name == std::string("Ann")) << name;
        EXPECT_EQ(expenses.dependants[2].fld_ws_medexp.fld_total, 2) << name;
        EXPECT_EQ(t1.fld_318_dep1.fld_idxDep, name == std::string("Ann")) << name;
        EXPECT_EQ(t1.fld_318_dep2.fld_idxDep, 2) << name;
    }
}

TEST(Household, LetsAnOverwrittenPercentageBeCorrected)
{
    Household household = newCouple();
    auto& own = addForm<TaxData_Slip_T5>(*household[0], ENUMTYPE_SLIP::T5);
    own.box_9909 = 1000;
    own.box_bOverwritePercentIfShared = true;
    for (const double percent : {5, 50}) {                  // typed in haste
        own.box_percent = percent;
        updateReturns(household, &own);
        EXPECT_EQ(household[0]->t1().fld_121 + household[1]->t1().fld_121, 1000) << percent;
    }
    auto& copy = household[1]->the<TaxData_Slip_T5>();
    copy.box_percent = 30;                                  // their own from now on
    updateReturns(household, &copy);
    own.box_percent = 60;
    updateReturns(household, &own);
    EXPECT_EQ(copy.box_percent, 30);
}

TEST(Household, FollowsTheSpousesProvinceUntilOneIsChosen)
{
    Household household = newCouple();
    for (const int province : {Ontario, Alberta}) {
        household[0]->info.province = province;
        updateReturns(household);
        EXPECT_EQ(household[1]->info.province, province);
        MyDataStream file;                      // saving enters nothing
        household[1]->Serialize(CurrentDataVersion, file);
    }
    household[1]->info.province = Quebec;
    updateReturns(household);
    household[0]->info.province = Yukon;
    updateReturns(household);
    EXPECT_EQ(household[1]->info.province, Quebec);
    EXPECT_EQ(household[0]->info.province, Yukon);
}

TEST(Household, ProposesTheProvinceOfACanadianAddress)
{
    Household household = newHousehold();
    auto& t1 = household[0]->t1();
    household[0]->info.province = Ontario;
    for (const bool livesAbroad : {false, true, false}) {
        t1.fld_bUseForeignAddr = livesAbroad;
        calculate(household);
        EXPECT_EQ(t1.fld_iProvResidence, livesAbroad ? 0 : Ontario);
    }
}

TEST(Household, HasItsDependantsAtHomeUntilPeopleSayOtherwise)
{
    Household household = newCouple();
    auto& child = household[0]->the<CWizData_Dependant>().table.dependants[1];
    const auto expectBoth = [&](const char* address, int province) {
        updateReturns(household);
        for (const auto& person : household) {
            const auto& shown = person->info.dependants.dependants[1];
            EXPECT_EQ(shown.address.value, address);
            EXPECT_EQ(shown.province, province);
        }
    };
    household[0]->info.province = Ontario;
    for (const auto& person : household)
        person->t1().fld_Addr = CString("12 Elm Street");
    expectBoth("", 0);
    child.firstName = CString("Ann");
    updateReturns(household);
    shareDependants(*household[0], *household[1]);
    expectBoth("12 Elm Street", Ontario);
    for (const auto& person : household)
        person->t1().fld_Addr = CString("7 Oak Road");          // they moved
    expectBoth("7 Oak Road", Ontario);
    child.address = CString("12 Mabini Street, Manila");
    updateReturns(household);
    EXPECT_EQ(child.province, 0);                               // which lets the return ask whether a relative only visited
}

/** A made-up file can pair any two forms. */
TEST(Household, PairsOnlyFormsOfOneKind)
{
    Household household = newCouple();
    auto& own = addForm<TaxData_Slip_T5>(*household[0], ENUMTYPE_SLIP::T5);
    household[0]->entryOf(own)->sharedNumber = household[1]->entryOf(household[1]->t1())->sharedNumber = std::numeric_limits<int>::max();
    EXPECT_EQ(spousesCopy(household, own), nullptr);
    own.box_percent = 60;
    EXPECT_TRUE(updateReturns(household));
    EXPECT_EQ(spousesCopy(household, own), &household[1]->the<TaxData_Slip_T5>());
}

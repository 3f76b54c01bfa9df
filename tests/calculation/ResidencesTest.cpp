// Lines 21900 and 23100: moves, and residences of the clergy.
#include "calculation/Household.h"
#include "calculation/NewYear.h"
#include "capitalgains/T2091.h"
#include "core/T1.h"
#include "forms/work/T1223.h"
#include "forms/work/T1M.h"
#include "result/Summary.h"
#include "returns/ReturnFile.h"
#include "slips/SlipT4.h"
#include "tests/Values.h"
#include "tests/calculation/Messages.h"
#include "tests/returns/AddForm.h"
#include <gtest/gtest.h>

static void addMove(TaxReturn& own, double expenses, double income)
{
    auto& move = addForm<TaxData_T1MNew>(own, T1M);
    move.fld_1 = 100;
    move.fld_exp_storage = expenses;
    move.fld_eligible_income = income;
}

/** Last year's file holds that year's results, which this year's rules wouldn't give. */
static void startFromFile(Household& household)
{
    ASSERT_EQ(unpackReturn(packReturn(household, {}), {}, household), FileProblem::None);
    startNewYear(*household[0]);
    updateReturns(household);
}

TEST(Moves, AreDeductedTogetherAndLeaveTheRestToLaterYears)
{
    Household household = newHousehold();
    const auto t1 = [&household]() -> TaxData_T1New& { return household[0]->t1(); };
    addMove(*household[0], 3000, 1000);
    addMove(*household[0], 500, 9000);
    updateReturns(household);
    EXPECT_EQ(t1().fld_219, 1500);
    EXPECT_EQ(household[0]->the<TaxData_T1KSNew>().fld_T1M_CarryForward, 2000);

    startFromFile(household);
    EXPECT_FALSE(household[0]->first<TaxData_T1MNew>());
    EXPECT_EQ(t1().fld_219A, 2000);
    EXPECT_TRUE(isLedTo(household, t1().fld_219));
    addMove(*household[0], 700, 4000);
    updateReturns(household);
    EXPECT_EQ(t1().fld_219, 700);
    t1().fld_219 = 600;
    updateReturns(household);
    EXPECT_TRUE(isTold(household, "$600.00 of the $2,700.00"));
    t1().fld_219 = 2701;
    updateReturns(household);
    EXPECT_TRUE(isTold(household, "more for moves than the $2,700.00"));
    t1().fld_219 = 1900;                                    // of it 1,200 for last year's move
    updateReturns(household);
    EXPECT_EQ(t1().fld_219, 1900);
    startFromFile(household);
    EXPECT_EQ(t1().fld_219A, 800);
}

/** Each person has 69 a day. */
TEST(Moves, CountMealsWithoutReceipts)
{
    Household household = newCouple();
    addMove(*household[0], 1000, 9000);
    auto& move = household[0]->the<TaxData_T1MNew>();
    const auto expect = [&household](TaxData_T1MNew& form, const Values& entered, double travel, double living) {
        enter(form, entered);
        updateReturns(household);
        EXPECT_EQ(form.fld_exp_meals, travel);
        EXPECT_EQ(form.fld_exp_temp_meals, living);
    };
    expect(move, {{"fld_num_days", 3}}, 207, 0);
    EXPECT_FALSE(isLedTo(household, move.fld_num_member));
    household[0]->t1().fld_nMaritalStatus = Married;
    updateReturns(household);
    EXPECT_TRUE(isLedTo(household, move.fld_num_member));
    expect(move, {{"fld_num_member", 2}, {"fld_num_days_temp_living", 20}}, 414, 2070);             // of 15 days
    EXPECT_FALSE(isLedTo(household, move.fld_num_member));
    EXPECT_EQ(move.fld_allowable_move_exp, 1000 + 414 + 2070);
    expect(move, {{"fld_exp_meals", 0}, {"fld_exp_temp_meals", 500}}, 0, 500);
}

TEST(Moves, AskWhoMovedOnlyIfTheyCount)
{
    Household household = newCouple();
    household[0]->t1().fld_nMaritalStatus = Married;
    addMove(*household[0], 1000, 9000);
    auto& move = household[0]->the<TaxData_T1MNew>();
    for (const int kilometres : {39, 40}) {
        enter(move, {{"fld_1", kilometres}, {"fld_num_days", 3}});
        updateReturns(household);
        EXPECT_EQ(isLedTo(household, move.fld_num_member), kilometres == 40);
    }
}

/** The spouse's list has the same two people. */
TEST(Moves, CountMealsOfACoupleOnce)
{
    const struct {
        const char* what;
        Values own, spouses;
        double meals, spousesMeals;
    } cases[] = {
        {"both earned the same there", {}, {}, 828, 0},
        {"the spouse earned more there", {}, {{"fld_eligible_income", 9001}}, 0, 828},
        {"one has receipts", {}, {{"fld_exp_meals", 300}}, 0, 300},
        {"one leaves them to the spouse", {{"fld_exp_meals", 0}}, {}, 0, 828},
        {"they moved apart", {}, {{"fld_num_days", 2}}, 828, 276},
        {"the spouse leaves out how many moved", {}, {{"fld_num_member", 0}}, 828, 0},
        {"only the spouse tells how many moved", {{"fld_num_member", 0}}, {}, 0, 828},
        {"each lists only themselves", {{"fld_num_member", 1}}, {{"fld_num_member", 1}}, 414, 414},
    };
    for (const auto& c : cases) {
        Household household = newCouple();
        for (const auto& person : household) {
            addMove(*person, 1000, 9000);
            enter(person->the<TaxData_T1MNew>(), {{"fld_num_member", 2}, {"fld_num_days", 6}});
            enter(person->the<TaxData_T1MNew>(), person == household[0] ? c.own : c.spouses);
        }
        updateReturns(household);
        EXPECT_EQ(household[0]->the<TaxData_T1MNew>().fld_exp_meals, c.meals) << c.what;
        EXPECT_EQ(household[1]->the<TaxData_T1MNew>().fld_exp_meals, c.spousesMeals) << c.what;
    }
}

TEST(Moves, CountAcrossBordersOnlyForStudentsAndResidents)
{
    using Move = TaxData_T1MNew;
    const char* const never = "can be deducted only if it was to study full time. Please correct";
    const char* const ifResident = "counts only if you stayed a resident of Canada all along";
    const char* const unknown = "Please enter the country of your old home";
    const char* const unknownNew = "Please enter the country of your new home";
    const QDate may(TaxYear, 5, 1);
    const struct {
        const char* what;
        QDate entry, departure;
        Values entered;
        const char* told;
    } cases[] = {
        {"within Canada", {}, {}, {}, ""},
        {"a newcomer's first home in Canada was the old one", may, {}, {{"fld_oldaddr_country", "Canada"}}, ""},
        {"a newcomer", may, {}, {{"fld_oldaddr_country", "France"}, {"fld_move_reason", Move::ToWork}}, never},
        {"a newcomer who leaves out the country", may, {}, {}, unknown},
        {"a student from abroad", may, {}, {{"fld_oldaddr_country", "France"}, {"fld_move_reason", Move::ToStudy}}, ""},
        {"back from abroad", {}, {}, {{"fld_oldaddr_country", "France"}, {"fld_move_reason", Move::ToWork}}, ifResident},
        {"somebody who left", {}, may, {{"fld_newaddr_country", "France"}}, never},
        {"somebody who left and leaves out the country", {}, may, {}, unknownNew},
        {"somebody who had moved within Canada before", {}, may, {{"fld_newaddr_country", "Canada"}}, ""},
        {"an employee sent abroad", {}, {}, {{"fld_newaddr_country", "France"}}, ifResident},
        {"paid by the employer", may, {}, {{"fld_oldaddr_country", "France"}, {"fld_reimbursement", 1000}}, ""},
    };
    for (const auto& c : cases) {
        Household household = newHousehold();
        auto& t1 = household[0]->t1();
        t1.fld_ws_101 = 9000;
        t1.fld_DOEntry = c.entry;
        t1.fld_DODepart = c.departure;
        addMove(*household[0], 1000, 0);
        enter(household[0]->the<Move>(), c.entered);
        updateReturns(household);
        for (const char* text : {never, ifResident, unknown, unknownNew})
            EXPECT_EQ(isTold(household, text), text == c.told) << c.what << ": " << text;
    }
}

TEST(Moves, AskForTheHomeThatWasSold)
{
    Household household = newHousehold();
    addMove(*household[0], 3000, 9000);
    auto& move = household[0]->the<TaxData_T1MNew>();
    updateReturns(household);
    EXPECT_FALSE(isLedTo(household, move.fld_selling_price));
    move.fld_selling_price = 240000;
    updateReturns(household);
    EXPECT_TRUE(isLedTo(household, move.fld_selling_price));
    addForm<TaxData_T2091>(*household[0], T2091);
    updateReturns(household);
    EXPECT_FALSE(isLedTo(household, move.fld_selling_price));
}

TEST(ClergyResidence, IsDeductedWhereTheEmployerProvidesIt)
{
    Household household = newHousehold();
    TaxReturn& own = *household[0];
    auto& t1 = own.t1();
    t1.fld_Addr = CString("12 Elm Street");
    t1.fld_PostCode = CString("M5V 2T6");
    auto& slip = addForm<TaxData_Slip_T4>(own, ENUMTYPE_SLIP::T4);
    slip.box_14 = 60000;
    slip.box_30 = 20000;
    auto& form = addForm<CTaxData_T1223>(own, T1223);
    form.fld_iMethodAorB = CTaxData_T1223::Provided;
    updateReturns(household);
    EXPECT_EQ(t1.fld_231, 20000);
    EXPECT_EQ(t1.fld_101, 40000);
    EXPECT_EQ(t1.fld_104, 20000);
    EXPECT_EQ(t1.fld_150, 60000);
    EXPECT_EQ(form.fld_homeaddr.value, "12 Elm Street, M5V 2T6");
    form.fld_iMethodAorB = CTaxData_T1223::OwnedOrRented;
    t1.fld_231 = 9000;                                      // typed before the form came
    updateReturns(household);
    EXPECT_EQ(t1.fld_231, 0);
    EXPECT_TRUE(isLedTo(household, form.fld_iMethodAorB));
    own.remove(form);
    updateReturns(household);
    EXPECT_EQ(t1.fld_231, 9000);
    EXPECT_EQ(t1.fld_101, 60000);
    EXPECT_EQ(t1.fld_150, 60000);
}

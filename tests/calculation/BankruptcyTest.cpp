// The two returns of a year with a bankruptcy, which are never in the same file: what only one of them claims, and what they share.
#include "calculation/Household.h"
#include "interview/Dependants.h"
#include "schedules/Sch5.h"
#include "schedules/Sch6.h"
#include "slips/SmallSlips.h"
#include "tests/calculation/Messages.h"
#include "tests/returns/AddForm.h"
#include "tests/returns/Person.h"
#include <gtest/gtest.h>

namespace {

using Return = TaxData_T1New;

/** Of somebody bankrupt on July 1: 182 days before, and 184 after. */
struct Bankrupt : Person {
    explicit Bankrupt(CBoolField Return::*side, double wages, QDate birth = {1980, 6, 1}) : Person(Ontario, birth)
    {
        t1.*side = true;
        t1.fld_BankruptDate = QDate(TaxYear, 7, 1);
        t1.fld_ws_101 = wages;
        updateReturns(household);
    }

    Return& marry(QDate birth)
    {
        t1.fld_nMaritalStatus = Return::Married;
        household.push_back(std::make_unique<TaxReturn>());
        household[1]->info.province = Ontario;
        auto& theirs = household[1]->the<Return>();
        theirs.fld_DOB = birth;
        updateReturns(household);
        return theirs;
    }

    void pay(double advance)
    {
        addForm<TaxData_Slip_RC210>(own, ENUMTYPE_SLIP::RC210).box_10 = advance;
        updateReturns(household);
    }
};

constexpr auto Before = &Return::fld_bBankrupt, After = &Return::fld_bPostBankrupt;

}

TEST(Bankruptcy, LeavesTheWorkersBenefitToTheLaterReturn)
{
    Bankrupt person(Before, 15000);
    EXPECT_EQ(person.t1.fld_453, 0);
    EXPECT_FALSE(isLedTo(person.household, person.t1.fld_453));
    person.pay(500);
    EXPECT_TRUE(isTold(person.household, "enter this slip in the return after the bankruptcy"));
    EXPECT_FALSE(person.own.first<TaxData_Sch6>());
    person.t1.fld_453 = 800;
    updateReturns(person.household);
    EXPECT_TRUE(isTold(person.household, "Pre-bankrupt tax return cannot claim the workers benefit"));
}

TEST(Bankruptcy, AsksForTheWorkersBenefitOfTheWholeYear)
{
    Bankrupt person(After, 15000);
    auto& [household, own, t1] = static_cast<Person&>(person);
    EXPECT_EQ(t1.fld_453, 0);
    EXPECT_TRUE(isLedTo(household, t1.fld_453));
    t1.fld_453.enter();
    updateReturns(household);
    EXPECT_FALSE(isLedTo(household, t1.fld_453));
    t1.fld_453 = 800;
    person.pay(500);
    EXPECT_EQ(t1.fld_453, 800);
    EXPECT_EQ(t1.fld_41500, 500);
    EXPECT_FALSE(isLedTo(household, t1.fld_453));

    const Bankrupt earnsTooMuch(After, 60000);
    EXPECT_FALSE(isLedTo(earnsTooMuch.household, earnsTooMuch.t1.fld_453));
}

/** The spouse's benefit depends on the same income. */
TEST(Bankruptcy, OfASpouseLeavesTheWorkersBenefitToPeople)
{
    for (const auto side : {Before, After}) {
        Bankrupt person(side, 5000);
        Return& theirs = person.marry({1980, 6, 1});
        theirs.fld_ws_101 = 12000;
        updateReturns(person.household);
        EXPECT_EQ(theirs.fld_453, 0);
        const auto isAsked = [&](int number) {
            const auto messages = messagesOf(person.household, number);
            const CField* const line = &person.household[number]->the<Return>().fld_453;
            return std::ranges::count(messages, line, &TaxReturn::Message::field) > 0;
        };
        EXPECT_EQ(isAsked(0), side == After);
        EXPECT_EQ(isAsked(1), side == Before);
        person.household[side == Before]->the<Return>().fld_453.enter();
        updateReturns(person.household);
        EXPECT_FALSE(isAsked(0) || isAsked(1));
    }
}

TEST(Bankruptcy, GivesTheEmploymentAndPensionAmountsOnce)
{
    const struct {
        CFloatField Return::*line;
        double largest;
    } cases[] = {{&Return::fld_CAN_emp_amt, 1433}, {&Return::fld_314, 2000}};
    for (const auto& [line, largest] : cases) {
        SCOPED_TRACE(largest);
        const auto retire = [](Bankrupt& person) {
            person.t1.fld_ws_11500.fld_ws_otherpension = 20000;
            updateReturns(person.household);
        };
        Bankrupt before(Before, 20000, {1950, 6, 1}), after(After, 20000, {1950, 6, 1});
        retire(before), retire(after);
        EXPECT_EQ(before.t1.*line, largest);
        EXPECT_FALSE(isLedTo(before.household, before.t1.*line));

        CFloatField& left = after.t1.*line;
        EXPECT_EQ(left, 0);
        EXPECT_TRUE(isLedTo(after.household, left));
        for (const auto& [typed, expected] : {std::pair(0.0, 0.0), {400.0, 400.0}, {5000.0, largest}}) {
            left = typed;
            left.enter();
            updateReturns(after.household);
            EXPECT_EQ(left, expected);
            EXPECT_FALSE(isLedTo(after.household, left));
        }
    }
}

TEST(Bankruptcy, AsksWhetherBothReturnsClaimForAVolunteer)
{
    for (const auto side : {Before, After}) {
        Bankrupt person(side, 60000);
        EXPECT_FALSE(isLedTo(person.household, person.t1.fld_ws_b31220));
        person.t1.fld_ws_b31220 = true;
        updateReturns(person.household);
        EXPECT_EQ(isLedTo(person.household, person.t1.fld_ws_b31220), side == After);
    }
}

/** The age amount of 8,790, which each return has for its own days. The return of a spouse who went bankrupt as well has only these. */
TEST(Bankruptcy, DividesWhatASpouseTransfers)
{
    for (const auto& [side, days] : {std::pair(Before, 182), {After, 184}}) {
        Bankrupt person(side, 60000);
        Return& theirs = person.marry({1950, 6, 1});
        EXPECT_NEAR(person.t1.fld_326, 8790. * days / 366, 0.005);
        theirs.*side = true;
        theirs.fld_BankruptDate = person.t1.fld_BankruptDate;
        updateReturns(person.household);
        EXPECT_NEAR(person.t1.fld_326, 8790. * days / 366, 0.005);
    }
}

/** The amount for a spouse depends on their income of the whole year: 15,705 - 5,000 - 6,000. */
TEST(Bankruptcy, CountsAllIncomeOfASpouse)
{
    Bankrupt person(Before, 5000);
    person.t1.fld_PostBankruptNetIncome = 6000;
    Return& theirs = person.marry({1980, 6, 1});
    theirs.fld_ws_101 = 60000;
    updateReturns(person.household);
    EXPECT_EQ(theirs.fld_303, 4705);
}

/** Only the return of the time with the spouse claims them: 15,705 - 5,000 by days. A child counts for the time without one. */
TEST(Bankruptcy, LeavesASpouseToTheReturnOfTheirTime)
{
    const QDate may(TaxYear, 5, 10), september(TaxYear, 9, 10);
    const struct {
        CBoolField Return::*side;
        QDate wedding;
        double claim;
        bool isAskedForChild;
    } cases[] = {
        {Before, may, 10705. * 182 / 366, true}, {Before, september, 0, true},
        {After, may, 10705. * 184 / 366, false}, {After, september, 10705. * 184 / 366, true},
    };
    for (const auto& [side, wedding, claim, isAskedForChild] : cases) {
        SCOPED_TRACE(wedding.month() * (side == Before ? -1 : 1));
        Bankrupt person(side, 60000);
        Return& theirs = person.marry({1950, 6, 1});
        theirs.fld_ws_101 = 5000;
        person.t1.fld_m_bMarritalChange = true;
        person.t1.fld_ws_maritalchg_date = wedding;
        auto& child = person.own.the<CWizData_Dependant>().table.dependants[1];
        child.relationship = Daughter;
        child.birthDate = QDate(TaxYear - 6, 3, 1);
        updateReturns(person.household);
        EXPECT_NEAR(person.t1.fld_303, claim, 0.005);
        EXPECT_EQ(person.t1.fld_326.isPresent(), claim > 0);
        const CDependantField& chosen = person.own.the<TaxData_Sch5>().fld_idxDep;
        EXPECT_EQ(isLedTo(person.household, claim > 0 ? person.t1.fld_30400 : static_cast<const CField&>(chosen)), isAskedForChild);

        person.household.pop_back();                        // separated on that day instead
        person.t1.fld_nMaritalStatus = Return::Separated;
        person.t1.fld_ws_spouseinc.fld_SpouseIncomeLine236 = 6000;
        child.birthDate.setZero();
        child.relationship = -1;
        updateReturns(person.household);
        EXPECT_EQ(isLedTo(person.household, person.t1.fld_303), side == Before || wedding == september);
    }
}

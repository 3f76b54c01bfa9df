/*
 * Checks the messages and claims of two Nova Scotia credits, Forms T224 and T225, that draw on the
 * same provincial tax. One test varies the date of birth; the other changes one return step by
 * step, so its order matters and each step needs updateReturns before its expectations.
 */
#include "calculation/Household.h"
#include "forms/investments/NovaScotiaCredit.h"
#include "tests/Values.h"
#include "tests/calculation/Messages.h"
#include "tests/returns/AddForm.h"
#include "tests/returns/Person.h"
#include <gtest/gtest.h>

TEST(CreditsOfNovaScotia, AreForAdults)
{
    Person person(NovaScotia);
    auto& [household, own, t1] = person;
    auto& ventures = addForm<TaxData_T224>(own, T224);
    ventures.fld_62300 = 1000;
    // Without a date of birth nothing is said. Someone who turns 18 in the tax year is too young,
    // and turning 19 on its last day is early enough.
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
    // The tax was typed on Form T225 only, yet it limits this form too: 4,000 - 3,000 = 1,000,
    // which is less than the 1,500 available.
    EXPECT_EQ(ventures.fld_Claim, 1000);                                // of the 4,000 that the other credit leaves
    innovation.fld_line2 = 3000;
    updateReturns(household);
    EXPECT_FALSE(isLedTo(household, ventures.fld_line2));               // nothing is left, which needs no answer
    innovation.fld_line2 = 4000;
    t1.fld_428 = 4000;
    updateReturns(household);
    EXPECT_TRUE(isTold(household, "Form T224 leaves only $0.00"));
    ventures.fld_line2 = 0;                                             // as people type it who don't know it yet
    // A typed 0 is not taken as the answer: the message still names the 1,000 that remain of 4,000
    // after the 3,000 of the other form.
    updateReturns(household);
    EXPECT_TRUE(isTold(household, "Form T225 leaves $1,000.00 of the tax"));
}

#include "schedules/Sch12.h"
#include "calculation/Calculation.h"
#include "calculation/Household.h"
#include "core/T1.h"
#include "tests/calculation/Messages.h"
#include "tests/returns/AddForm.h"
#include <gtest/gtest.h>

TEST(Sch12, LimitsTheExpensesOfAHome)
{
    const struct {
        double first, last, ofOthers, expected;
    } cases[] = {{5000, 7000, 0, 12000}, {15000, 20000, 5000, 15000}, {5000, 0, 6000, 0}, {15000, 6000, -1000, 20000}};
    for (const auto& [first, last, ofOthers, expected] : cases) {
        Household household = newHousehold();
        auto& form = addForm<TaxData_Sch12_2016>(*household[0], Sch12);
        form.expenses[1].fld_Amount = first;
        form.expenses[14].fld_Amount = last;
        form.fld_3 = ofOthers;
        calculate(household);
        EXPECT_EQ(form.fld_TotalAmount, first + last);
        EXPECT_EQ(household[0]->t1().fld_31285, expected) << first;
    }
}

/** Who has more to tax claims first, but for who types on line 3 what the other one claims. */
TEST(Sch12, CountsAHomeOnceForACouple)
{
    constexpr int Blank = -1;
    const struct {
        const char* what;
        int wages[2], expenses[2], typed[2], claims[2], ofOthers[2];
        bool isAsked[2];
    } cases[] = {
        {"the same in both", {60000, 30000}, {11300, 11300}, {Blank, Blank}, {11300, 0}, {0, 11300}, {false, false}},
        {"the second earns more", {30000, 60000}, {11300, 11300}, {Blank, Blank}, {0, 11300}, {11300, 0}, {false, false}},
        {"the second may have others", {60000, 30000}, {11300, 5000}, {Blank, Blank}, {11300, 0}, {0, 11300}, {false, true}},
        {"a part left to the second", {60000, 30000}, {11300, 11300}, {5000, Blank}, {6300, 5000}, {5000, 6300}, {false, false}},
        {"... who lists only that", {60000, 30000}, {11300, 5000}, {5000, Blank}, {6300, 5000}, {5000, 0}, {false, false}},
        {"a part left to the first", {60000, 30000}, {11300, 11300}, {Blank, 5000}, {5000, 6300}, {6300, 5000}, {false, false}},
        {"each has their own", {60000, 30000}, {5000, 7000}, {Blank, 0}, {5000, 7000}, {0, 0}, {false, false}},
        {"... and they exceed the limit", {60000, 30000}, {15000, 15000}, {Blank, 0}, {15000, 5000}, {0, 10000}, {false, false}},
        {"each has more than the limit", {60000, 30000}, {25000, 25000}, {Blank, Blank}, {20000, 0}, {0, 20000}, {false, false}},
        {"only one has any", {60000, 30000}, {0, 7000}, {Blank, Blank}, {0, 7000}, {0, 0}, {false, false}},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.what);
        Household household = newCouple();
        TaxData_Sch12_2016* forms[2];
        for (const int i : {0, 1}) {
            household[i]->t1().fld_ws_101 = c.wages[i];
            forms[i] = &addForm<TaxData_Sch12_2016>(*household[i], Sch12);
            forms[i]->expenses[1].fld_Amount = c.expenses[i];
            if (c.typed[i] != Blank) {
                forms[i]->fld_3 = c.typed[i];
                forms[i]->fld_3.enter();
            }
        }
        updateReturns(household);
        for (const int i : {0, 1}) {
            EXPECT_EQ(household[i]->t1().fld_31285, c.claims[i]) << i;
            EXPECT_EQ(forms[i]->fld_3, c.ofOthers[i]) << i;
            EXPECT_EQ(std::ranges::count(messagesOf(household, i), &forms[i]->fld_3, &TaxReturn::Message::field), c.isAsked[i]) << i;
        }
    }
}

/** Both typed the same on the return. */
TEST(Sch12, IsNeededForAClaim)
{
    Household household = newCouple();
    for (const auto& person : household)
        person->t1().fld_31285 = 11300;
    const auto areAsked = [&household] {
        updateReturns(household);
        return std::ranges::any_of(household, [&](const auto& person) {
            const auto messages = messagesOf(household, person->info.isSecond);
            return std::ranges::any_of(messages, [](const TaxReturn::Message& message) {
                return message.missing == FormKind(Sch12) || message.text.contains("as you typed it");
            });
        });
    };
    EXPECT_TRUE(areAsked());
    for (const auto& person : household)
        addForm<TaxData_Sch12_2016>(*person, Sch12).expenses[1].fld_Amount = 11300;
    EXPECT_FALSE(areAsked());
    EXPECT_EQ(household[0]->t1().fld_31285 + household[1]->t1().fld_31285, 11300);
}

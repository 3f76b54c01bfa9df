#include "calculation/Calculation.h"
#include "calculation/Household.h"
#include "core/T1.h"
#include "forms/family/T778.h"
#include "interview/GeneralQuestions.h"
#include "interview/MedicalExpenses.h"
#include "schedules/Sch7.h"
#include "schedules/Sch9.h"
#include "slips/SlipT4.h"
#include "slips/SlipT5.h"
#include "slips/SlipT5013.h"
#include "tests/Values.h"
#include "tests/calculation/Messages.h"
#include "tests/returns/AddForm.h"
#include "tests/returns/Person.h"
#include "worksheets/WS_D1.h"
#include <gtest/gtest.h>

namespace {

using Kind = ENUMTYPE_SLIP;

struct EnteredSlip {
    Kind kind;
    Values boxes;
};

void add(TaxReturn& own, const EnteredSlip& slip) { enter(own.add(*own.entryOfKind(slip.kind)), slip.boxes); }

const Values Wages = {{"box_name", "Fir Furniture Ltd."}, {"box_14", 52000}, {"box_16", 2885.75}, {"box_18", 863.2}, {"box_22", 4700}};

Values with(Values boxes, const Values& changes)
{
    boxes.insert(boxes.end(), changes.begin(), changes.end());
    return boxes;
}

}

TEST(SameSlips, AreAskedAboutUnlessSomethingTellsThemApart)
{
    const Values nameless = {{"box_14", 52000}, {"box_22", 4700}}, interest = {{"box_name", "Elm Bank"}, {"box_13", 400}};
    const EnteredSlip half = {Kind::T5013, {{"box_percent", 50}, {"box_114", 400}}};
    const struct {
        const char* what;
        EnteredSlip first, second;
        bool isAsked, isAskedOfCouple;
    } cases[] = {
        {"the same", {Kind::T4, Wages}, {Kind::T4, with(Wages, {{"box_name", "fir furniture ltd"}})}, true, true},
        {"another payer", {Kind::T4, Wages}, {Kind::T4, with(Wages, {{"box_name", "Oak Inc."}})}, false, false},
        {"another amount", {Kind::T4, Wages}, {Kind::T4, with(Wages, {{"box_22", 4800}})}, false, false},
        {"no names", {Kind::T4, nameless}, {Kind::T4, nameless}, true, true},
        {"no names, but another province", {Kind::T4, nameless}, {Kind::T4, with(nameless, {{"box_prov", Quebec}})}, false, false},
        {"nothing entered yet", {Kind::T4E, {}}, {Kind::T4E, {}}, false, false},
        {"another kind", {Kind::T5, interest}, {Kind::T3, {{"box_name", "Elm Bank"}, {"box_25", 400}}}, false, false},
        {"the same interest", {Kind::T5, interest}, {Kind::T5, interest}, true, true},
        {"halves of one slip", half, half, false, false},
        {"the full pension of two", {Kind::T4AOAS, {{"box_18", 8620}}}, {Kind::T4AOAS, {{"box_18", 8620}}}, true, false},
        {"savings of two for a home", {Kind::T4FHSA, {{"box_name", "Elm Bank"}, {"box_18", 8000}}},
         {Kind::T4FHSA, {{"box_name", "Elm Bank"}, {"box_18", 8000}}}, true, false},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.what);
        Household household = newHousehold();
        add(*household[0], c.first);
        add(*household[0], c.second);
        calculate(household);
        EXPECT_EQ(isTold(household, "Another slip has the same payer and amounts"), c.isAsked);

        Household couple = newCouple();
        add(*couple[0], c.first);
        add(*couple[1], c.second);
        calculate(couple);
        const auto messages = messagesOf(couple, 1);
        EXPECT_EQ(std::ranges::any_of(messages, [](const TaxReturn::Message& message) {
            return message.text.contains("Your spouse's return has a slip with the same payer and amounts");
        }), c.isAskedOfCouple);
        EXPECT_FALSE(isTold(couple, "has a slip with the same"));           // once is enough
    }
}

TEST(SameSlips, AreNotThoseThatACoupleShares)
{
    Household couple = newCouple();
    for (int i = 0; i < 2; ++i)
        add(*couple[0], {Kind::T5, {{"box_name", "Elm Bank"}, {"box_13", 400}, {"box_percent", 50}}});
    updateReturns(couple);
    ASSERT_EQ(couple[1]->all<TaxData_Slip_T5>().size(), 2u);
    for (int person : {0, 1}) {
        for (const TaxReturn::Message& message : messagesOf(couple, person))
            EXPECT_FALSE(message.text.contains("the same payer")) << message.text.toStdString();
    }
}

/** The slip of a joint account is in both returns once one of them has it. Whoever does the other one may type it again. */
TEST(SameSlips, AreAskedAboutOnceWhereTheSpousesHasCopiedItself)
{
    const struct {
        int first;                              // who enters the slip first,
        double share, again;                    // with this percentage, and the spouse with that
        double interest;
        int asked;                              // -1 for nobody
    } cases[] = {
        {0, 50, 100, 400, 1}, {0, 50, 50, 400, 1}, {0, 70, 30, 400, 1}, {0, 0, 100, 400, 1},
        {1, 50, 100, 400, 0}, {1, 50, 50, 400, 1}, {0, 50, 100, 401, -1},
    };
    for (const auto& [first, share, again, interest, asked] : cases) {
        SCOPED_TRACE(testing::Message() << first << ' ' << share << ' ' << again << ' ' << interest);
        Household couple = newCouple();
        add(*couple[first], {Kind::T5, {{"box_name", "Elm Bank"}, {"box_13", 400}, {"box_percent", share}}});
        updateReturns(couple);
        auto& typed = static_cast<TaxData_Slip_T5&>(couple[1 - first]->add(*couple[0]->entryOfKind(Kind::T5)));
        enter(typed, {{"box_name", "Elm Bank"}, {"box_13", interest}, {"box_percent", again}});
        updateReturns(couple, &typed);
        for (int person : {0, 1}) {
            int questions = 0;
            for (const TaxReturn::Message& message : messagesOf(couple, person)) {
                if (!message.text.contains("the same payer"))
                    continue;
                ++questions;
                EXPECT_TRUE(message.text.contains("please delete this one")) << message.text.toStdString();
                EXPECT_FALSE(couple[person]->entryOf(const_cast<CTaxData_Form&>(*message.form))->joined);
            }
            EXPECT_EQ(questions, person == asked) << person;
        }
    }
}

TEST(SameSlips, HaveWhatNeedsNoTyping)
{
    using Own = TaxReturn&;
    CFloatField& (*const tax)(Own) = [](Own own) -> CFloatField& { return own.t1().fld_ws_43700.fld_ws437_other; };
    CFloatField& (*const instalments)(Own) = [](Own own) -> CFloatField& { return own.t1().fld_476; };
    CFloatField& (*const dues)(Own) = [](Own own) -> CFloatField& { return own.t1().fld_ws_212.fld_ws_212fromother; };
    CFloatField& (*const pension)(Own) = [](Own own) -> CFloatField& { return own.t1().fld_ws_207.fld_ws_207_other; };
    CFloatField& (*const gifts)(Own) = [](Own own) -> CFloatField& { return open<TaxData_Sch9>(own).fld_ws_1.fld_1_fromother; };
    CFloatField& (*const savings)(Own) = [](Own own) -> CFloatField& { return open<TaxData_Sch7>(own).fld_ws_2; };
    CFloatField& (*const interest)(Own) = [](Own own) -> CFloatField& {
        return own.the<TaxData_WS_D1>().fld_ws_interest_2.fld_ws_9909_2;
    };
    CFloatField& (*const premiums)(Own) = [](Own own) -> CFloatField& {
        return own.the<CWizData_MedExp>().taxpayer.fld_ws_medexp.fld_other;
    };
    CFloatField& (*const earned)(Own) = [](Own own) -> CFloatField& { return open<TaxData_T778New>(own).fld_ws_6_a.fld_ws_adjustment; };
    CFloatField& (*const pay)(Own) = [](Own own) -> CFloatField& { return own.t1().fld_ws_10400.fld_ws_104_other; };
    CFloatField& (*const pensions)(Own) = [](Own own) -> CFloatField& { return own.t1().fld_ws_11500.fld_ws_otherpension; };
    const struct {
        CFloatField& (*of)(Own);
        double typed;
        bool isAsked;
    } cases[] = {
        {tax, 4700, true}, {tax, 3000, true}, {tax, 7700, true}, {tax, 500, false}, {tax, 0, false}, {instalments, 7700, true},
        {instalments, 2000, false}, {dues, 450, true}, {dues, 449.20, true}, {dues, 90, false}, {pension, 2100, true}, {gifts, 260, true},
        {gifts, 500, false}, {savings, 1200, true}, {interest, 400, true}, {premiums, 310, true},
        {earned, 52000, true}, {earned, 3000, false}, {pay, 52000, true}, {pensions, 20000, true}, {pensions, 5000, false},
    };
    for (const auto& [of, typed, isAsked] : cases) {
        Household household = newHousehold();
        add(*household[0], {Kind::T4, with(Wages, {{"box_20", 2100}, {"box_44", 450}, {"box_46", 260}, {"box_85", 310}})});
        add(*household[0], {Kind::T4A, {{"box_16", 20000}, {"box_22", 3000}}});
        add(*household[0], {Kind::T5, {{"box_13", 400}}});
        add(*household[0], {Kind::PRPP, {{"box_EmployeeAmtCurYear", 1200}}});
        updateReturns(household);
        CFloatField& other = of(*household[0]);
        other = typed;
        updateReturns(household);
        const bool isTwice = hasMessage(household, [&other](const TaxReturn::Message& message) {
            return message.field == &other && message.text.contains("already. Please clear it here");
        });
        EXPECT_EQ(isTwice, isAsked) << other.name << ' ' << typed;
    }
}

/** 450 of dues lower the tax by 92.25 at 20.5 %, and once more if they are typed again. */
TEST(SameSlips, HaveTheDuesThatPeopleTypeAmongTheGeneralQuestions)
{
    Household household = newHousehold();
    add(*household[0], {Kind::T4, {{"box_14", 70000}, {"box_44", 450}}});
    updateReturns(household);
    const double tax = household[0]->t1().fld_420;
    auto& general = household[0]->the<TaxData_Wizard_General>();
    general.fld_uniondue = 450;
    updateReturns(household, &general);
    EXPECT_NEAR(tax - household[0]->t1().fld_420, 92.25, 0.005);
    EXPECT_TRUE(isTold(household, "Your slips have $450.00 of dues already. Please clear it here, or confirm that both count."));
}

TEST(SameSlips, TellWhoTypesTheGiftsOfEarlierYearsAgain)
{
    Person person;
    auto& schedule = addForm<TaxData_Sch9>(person.own, Sch9);
    schedule.fld_LastYearAmount = 1000;
    for (const double others : {1000, 300}) {
        schedule.fld_ws_1.fld_1_fromother = others;
        updateReturns(person.household);
        EXPECT_EQ(isTold(person.household, "The line for earlier years has $1,000.00 of gifts already."), others == 1000);
    }
}

#include "calculation/Household.h"
#include "calculation/Interview.h"
#include "calculation/NewYear.h"
#include "core/T1.h"
#include "interview/GeneralQuestions.h"
#include "interview/LastYearAmounts.h"
#include "interview/RRSPContributions.h"
#include "interview/RRSPWizard.h"
#include "returns/ReturnFile.h"
#include "schedules/Sch7.h"
#include "schedules/Sch9.h"
#include "tests/returns/AddForm.h"
#include <gtest/gtest.h>

namespace {

/** One person's return, as somebody fills it in who earned 60,000. */
struct Return {
    Return() { t1().fld_ws_10400.fld_ws_104_other = 60000; }

    TaxReturn& own() const { return *household[0]; }
    TaxData_T1New& t1() const { return own().t1(); }
    TaxData_Wizard_General& general() const { return own().the<TaxData_Wizard_General>(); }
    TaxData_LastYearAmounts& lastYears() const { return own().the<TaxData_LastYearAmounts>(); }
    TaxData_RRSPContrib& rrsp() const { return own().the<TaxData_RRSPContrib>(); }
    TaxData_Sch7& schedule7() const { return own().the<TaxData_Sch7>(); }
    bool hasSchedule7() const { return !own().all<TaxData_Sch7>().empty(); }

    Household household = newHousehold();
};

}

TEST(Interview, AnswersTheQuestionsOfTheReturn)
{
    Return person;
    TaxData_Wizard_General& f = person.general();
    TaxData_T1New& t1 = person.t1();
    f.fld_language = 1;
    f.fld_citizen = f.fld_elector = f.fld_foreignprop = f.fld_samename = 0;
    f.fld_uniondue = 300;
    f.fld_taxinstalment = 2000;
    f.fld_StudentLoanInterest = 150;
    f.fld_bFireFighter = true;
    updateReturns(person.household);
    for (const CIntField* answer : {&t1.fld_nCitizen, &t1.fld_nElectoral, &t1.fld_nForeignProperty, &t1.fld_m_iSameNameAddrAsLastYear})
        EXPECT_EQ(*answer, TaxData_T1New::Yes) << answer->name;
    EXPECT_EQ(t1.fld_nLanguage, 1);
    EXPECT_EQ(t1.fld_212, 300);
    EXPECT_EQ(t1.fld_476, 2000);
    EXPECT_EQ(t1.fld_319, 150);
    EXPECT_TRUE(isPresent(t1.fld_31220) && t1.fld_31240.isZero());
}

TEST(Interview, FollowsTheLatestEditWhereverItIsMade)
{
    Return person;
    TaxData_Wizard_General& general = person.general();
    TaxData_T1New& t1 = person.t1();
    const auto edit = [&person](const CTaxData_Form& form, auto& field, auto value) {
        field = value;
        std::is_same_v<decltype(value), double> && value == 0 ? field.forgetEntry() : field.enter();
        shareAnswers(person.own(), &form);
        updateReturns(person.household, &form);
    };
    edit(general, general.fld_taxinstalment, 2000.0);
    edit(t1, t1.fld_476, 2500.0);
    EXPECT_EQ(general.fld_taxinstalment, 2500);
    edit(general, general.fld_taxinstalment, 3000.0);
    EXPECT_EQ(t1.fld_476, 3000);
    edit(t1, t1.fld_319, 150.0);                        // leaves the others alone
    EXPECT_EQ(t1.fld_476, 3000);
    edit(t1, t1.fld_476, 0.0);                          // cleared
    EXPECT_EQ(general.fld_taxinstalment + t1.fld_476, 0);

    edit(t1, t1.fld_ws_b31220, true);
    edit(general, general.fld_bFireFighter, false);
    EXPECT_EQ(t1.fld_31220, 0);

    edit(general, general.fld_citizen, 0);
    edit(general, general.fld_elector, 0);
    for (const int citizen : {1, 0})                    // a slip
        edit(t1, t1.fld_nCitizen, citizen);
    EXPECT_EQ(t1.fld_nElectoral, TaxData_T1New::Yes);

    edit(person.lastYears(), person.lastYears().fld_RRSP_limit, 5000.0);
    edit(person.schedule7(), person.schedule7().fld_10, 6000.0);
    person.own().remove(person.schedule7());
    updateReturns(person.household);
    EXPECT_EQ(person.lastYears().fld_RRSP_limit, 6000);
    edit(person.rrsp(), person.rrsp().fld_RRSP_limit, 0.0);
    EXPECT_FALSE(person.hasSchedule7());
}

/** Schedule 9 proposes the other donations of line 1, which the general questions show until people enter them there. */
TEST(Interview, TakesNoProposalForAnAnswer)
{
    Return person;
    auto& schedule = addForm<TaxData_Sch9>(person.own(), Sch9);
    const auto give = [&](double amount) {
        schedule.fld_ThisYearAmount = amount;
        schedule.fld_ThisYearAmount.enter();
        shareAnswers(person.own(), &schedule);
        updateReturns(person.household, &schedule);
        return schedule.fld_1.value;
    };
    EXPECT_EQ(give(1500), 1500);
    EXPECT_EQ(give(900), 900);
    EXPECT_EQ(person.general().fld_otherdonation, 900);
    person.own().remove(schedule);
    updateReturns(person.household);
    EXPECT_EQ(person.general().fld_otherdonation, 0);
    EXPECT_TRUE(person.own().all<TaxData_Sch9>().empty());
}

TEST(Interview, ClaimsDonationsOnSchedule9)
{
    Return person;
    person.general().fld_otherdonation = 400;
    person.general().fld_342 = 100;
    updateReturns(person.household);
    EXPECT_EQ(person.t1().fld_349, 117);
}

TEST(Interview, DeductsContributionsToRetirementSavings)
{
    Return person;
    updateReturns(person.household);
    EXPECT_FALSE(person.hasSchedule7());
    const double tax = person.t1().fld_420;

    person.rrsp().fld_2 = 3000;
    person.rrsp().fld_spouse_2 = 1000;
    person.rrsp().fld_3 = 500;
    person.rrsp().fld_spouse_3 = 100;
    person.rrsp().fld_RRSP_Unused = 400;
    person.rrsp().fld_RRSP_limit = 4800;
    updateReturns(person.household);
    const auto expectDeduction = [&] {
        EXPECT_EQ(person.rrsp().fld_245, 4600);
        EXPECT_EQ(person.schedule7().fld_245, 4600);
        EXPECT_EQ(person.schedule7().fld_Unused, 200);
        EXPECT_EQ(person.t1().fld_236, 55200);
        EXPECT_LT(person.t1().fld_420, tax);
    };
    expectDeduction();

    Household opened;
    ASSERT_EQ(unpackReturn(packReturn(person.household, {}), {}, opened), FileProblem::None);
    person.household = std::move(opened);
    updateReturns(person.household);
    expectDeduction();

    person.rrsp().forgetEntries();
    updateReturns(person.household);
    EXPECT_FALSE(person.hasSchedule7());
    EXPECT_EQ(person.t1().fld_420, tax);
}

TEST(Interview, TakesTheLimitFromWhereItIsEntered)
{
    constexpr double Nothing = -1;
    const struct {
        double lastYears, contributions, schedule, expected;
    } cases[] = {
        {5000, Nothing, Nothing, 5000}, {5000, 6000, Nothing, 6000}, {5000, 6000, 7000, 7000}, {5000, 0, Nothing, 0},
        {Nothing, Nothing, 7000, 7000},
    };
    for (const auto& [lastYears, contributions, schedule, expected] : cases) {
        Return person;
        addForm<TaxData_Sch7>(person.own(), Sch7);
        const auto enter = [](CFloatField& field, double amount) {
            if (amount != Nothing) {
                field = amount;
                field.enter();
            }
        };
        enter(person.lastYears().fld_RRSP_limit, lastYears);
        enter(person.rrsp().fld_RRSP_limit, contributions);
        enter(person.schedule7().fld_10, schedule);
        updateReturns(person.household);
        EXPECT_EQ(person.schedule7().fld_10, expected);
    }
}

TEST(Interview, CountsMissedRepaymentsAsIncome)
{
    Return person;
    person.lastYears().fld_RRSP_HBPRepay = 1000;
    person.lastYears().fld_RRSP_LLPRepay = 300;
    updateReturns(person.household);
    EXPECT_EQ(person.t1().fld_129, 1300);

    person.rrsp().fld_2 = 2000;
    updateReturns(person.household);
    person.schedule7().fld_246 = 400;
    person.schedule7().fld_262 = 500;                   // more than is due
    updateReturns(person.household);
    EXPECT_EQ(person.t1().fld_129, 600);

    person.t1().fld_ws_129.fld_ws_5508 = 50;
    updateReturns(person.household);
    EXPECT_EQ(person.t1().fld_129, 50);
}

TEST(Interview, ClaimsWhatEarlierYearsLeft)
{
    Return person;
    person.t1().fld_127 = 5000;
    person.lastYears().fld_NetCapitalLoss = 4000;
    person.lastYears().fld_TuitionUnusedAmtFed = 3000;
    updateReturns(person.household);
    EXPECT_EQ(person.t1().fld_323, 3000);
    EXPECT_EQ(person.t1().fld_253, 4000);
    EXPECT_EQ(person.t1().fld_260, 61000);
}

TEST(Interview, AsksAgainInTheNewYear)
{
    Return person;
    TaxData_Wizard_General& f = person.general();
    f.fld_language = f.fld_citizen = f.fld_elector = f.fld_foreignprop = f.fld_samename = 0;
    f.fld_bFireFighter = f.fld_bRescueVol = true;
    f.fld_taxinstalment = person.rrsp().fld_2 = person.rrsp().fld_RRSP_limit = 1000;
    updateReturns(person.household);
    startNewYear(person.own());
    updateReturns(person.household);
    const TaxData_T1New& t1 = person.t1();
    EXPECT_EQ(t1.fld_nForeignProperty, TaxData_T1New::NotAnswered);
    EXPECT_EQ(t1.fld_m_iSameNameAddrAsLastYear, TaxData_T1New::NotAnswered);
    EXPECT_EQ(t1.fld_nElectoral, TaxData_T1New::NotAnswered);
    EXPECT_FALSE(t1.fld_ws_b31220 || t1.fld_ws_b31240);
    EXPECT_EQ(t1.fld_476 + person.rrsp().fld_245 + person.rrsp().fld_RRSP_limit, 0);
    EXPECT_EQ(t1.fld_nLanguage, 0);
    EXPECT_EQ(t1.fld_nCitizen, TaxData_T1New::Yes);
}

TEST(Interview, TellsWhetherSchedule7HasAnythingToStartWith)
{
    const struct {
        double limit, unused;
        bool isNeeded;
    } cases[] = {{0, 0, false}, {0.005, 0, false}, {0.01, 0, true}, {0, -50, true}};
    for (const auto& [limit, unused, isNeeded] : cases) {
        TaxData_LastYearAmounts form;
        form.fld_RRSP_HBPRepay = form.fld_NetCapitalLoss = 100;
        form.fld_RRSP_limit = limit;
        form.fld_RRSP_Unused = unused;
        EXPECT_EQ(form.needSch7(), isNeeded) << limit << ' ' << unused;
    }
}

TEST(RRSPWizard, SplitsContributionsAtTheLimit)
{
    using Wizard = CWizData_RRSP;
    using Amounts = std::vector<std::pair<CFloatField Wizard::*, double>>;
    const struct {
        Amounts typed, expected;
    } cases[] = {
        {{{&Wizard::fld_CarriedIn, 1000}, {&Wizard::fld_Amount1, 2000}, {&Wizard::fld_Amount2, 500}, {&Wizard::fld_Amount3, 300},
          {&Wizard::fld_Amount4, 200}, {&Wizard::fld_Reduction1, 400}, {&Wizard::fld_Reduction2, 100}, {&Wizard::fld_Limit1, 2500}},
         {{&Wizard::fld_AmountTotal, 3000}, {&Wizard::fld_Available, 4000}, {&Wizard::fld_ReductionTotal, 500},
          {&Wizard::fld_AvailableNet, 3500}, {&Wizard::fld_LimitTotal, 2500}, {&Wizard::fld_WithinLimit, 2500}, {&Wizard::fld_OverLimit, 1000}}},
        {{{&Wizard::fld_Amount1, -50}, {&Wizard::fld_Amount2, -50}, {&Wizard::fld_CarriedIn, 80}, {&Wizard::fld_Limit1, -10}},
         {{&Wizard::fld_Amount1, 0}, {&Wizard::fld_AmountTotal, -50}, {&Wizard::fld_LimitTotal, 0}, {&Wizard::fld_OverLimit, 30}}},
        {{{&Wizard::fld_CarriedIn, 100}, {&Wizard::fld_Reduction1, 300}, {&Wizard::fld_Limit2, 50}},
         {{&Wizard::fld_WithinLimit, -200}, {&Wizard::fld_OverLimit, 0}}},
    };
    for (const auto& [typed, expected] : cases) {
        Wizard form;
        for (const auto& [field, amount] : typed)
            form.*field = amount;
        form.Calculate02();
        for (const auto& [field, amount] : expected)
            EXPECT_EQ(form.*field, amount) << (form.*field).name;
    }
}

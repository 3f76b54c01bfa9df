#include "calculation/Household.h"
#include "calculation/Steps.h"
#include "capitalgains/Sch3.h"
#include "core/T1.h"
#include "forms/special/T1A.h"
#include "interview/LastYearAmounts.h"
#include "result/Summary.h"
#include "tests/calculation/Messages.h"
#include "tests/returns/AddForm.h"
#include <gtest/gtest.h>

TEST(LossCarryback, TakesTheLossFromTheReturn)
{
    Household household = newHousehold();
    TaxReturn& own = *household[0];
    auto& t1 = own.t1();
    t1.fld_ws_101 = 30000;
    t1.fld_208 = 5000;
    t1.fld_135 = -50000;
    updateReturns(household);
    EXPECT_EQ(t1.fld_236, -25000);
    auto& form = own.the<TaxData_T1ANew>();                 // which joined by itself
    EXPECT_TRUE(isLedTo(household, form.fld_6627));
    EXPECT_EQ(form.fld_d, 25000);
    EXPECT_EQ(form.fld_f, 25000);
    EXPECT_EQ(form.fld_i, 0);

    t1.fld_141 = -8000;                                     // the farm's loss goes back by itself
    t1.fld_143 = 2000;
    t1.fld_121 = 400;
    t1.fld_221 = 1000;
    t1.fld_127 = -700;                                      // which total income leaves out
    updateReturns(household);
    EXPECT_EQ(t1.fld_236, -31600);
    EXPECT_EQ(form.fld_loss_2, 600);
    EXPECT_EQ(form.fld_d, 31600);
    EXPECT_EQ(form.fld_i, 6000);
    EXPECT_EQ(form.fld_f, 25600);
    EXPECT_EQ(own.the<TaxData_T1KSNew>().fld_FarmLoss, 6000);

    form.fld_a1_overwrite = true;
    form.fld_a1 = 6000;
    updateReturns(household);
    EXPECT_EQ(form.fld_d, 32600);
}

/** Whichever line of the form has it: the loss is what taxable income would be below 0. */
TEST(LossCarryback, CountsEachLineOfTheReturnOnce)
{
    using Return = TaxData_T1New;
    using Lines = std::vector<CFloatField Return::*>;
    TaxReturn own;
    auto& t1 = own.the<Return>();
    t1.fld_135 = -1000;
    const auto& form = addForm<TaxData_T1ANew>(own, T1A);
    const auto expectLoss = [&](double expected, const Lines& lines) {
        for (const auto line : lines)
            t1.*line = 100;
        lossCarryback(own, nullptr);
        EXPECT_EQ(form.fld_d, expected) << (t1.*lines[0]).name;
        for (const auto line : lines)
            t1.*line = 0;
    };
    for (const auto income : Lines{
             &Return::fld_101, &Return::fld_104, &Return::fld_113, &Return::fld_114, &Return::fld_115, &Return::fld_PensionSplitInc,
             &Return::fld_UUCB, &Return::fld_119, &Return::fld_12000, &Return::fld_121, &Return::fld_122, &Return::fld_125,
             &Return::fld_126, &Return::fld_127, &Return::fld_128, &Return::fld_129, &Return::fld_12905, &Return::fld_12906,
             &Return::fld_130, &Return::fld_13010, &Return::fld_137, &Return::fld_139, &Return::fld_141, &Return::fld_143,
             &Return::fld_147})
        expectLoss(900, {income});
    for (const auto deduction : Lines{&Return::fld_207, &Return::fld_212, &Return::fld_21700, &Return::fld_221, &Return::fld_224,
                                      &Return::fld_229, &Return::fld_231})
        expectLoss(1100, {deduction, &Return::fld_233});                // the sum of all deductions from total income
    for (const auto deduction : Lines{&Return::fld_12701, &Return::fld_244, &Return::fld_249, &Return::fld_24901, &Return::fld_250,
                                      &Return::fld_25395, &Return::fld_254, &Return::fld_256})
        expectLoss(1100, {deduction});
    expectLoss(1000, {&Return::fld_253});                               // of other income, as a last return may have it
    expectLoss(1000, {&Return::fld_253, &Return::fld_127});
    expectLoss(1000, {&Return::fld_233});                               // which take off no more than there is
    expectLoss(1000, {&Return::fld_101, &Return::fld_233});
    expectLoss(1000, {&Return::fld_101, &Return::fld_235});
    t1.fld_141 = t1.fld_143 = -100;                                     // a farm's and a boat's loss are applied together
    lossCarryback(own, nullptr);
    EXPECT_EQ(form.fld_i, 200);
}

/** Line 15000 doesn't show it. */
TEST(LossCarryback, IsProposedForABusinessInvestmentLoss)
{
    Household household = newHousehold();
    auto& t1 = household[0]->t1();
    t1.fld_ws_101 = 10000;
    t1.fld_208 = 12000;                                     // more than was earned makes no loss
    updateReturns(household);
    EXPECT_FALSE(household[0]->first<TaxData_T1ANew>());
    t1.fld_21699 = 60000;
    updateReturns(household);
    EXPECT_EQ(household[0]->the<TaxData_T1ANew>().fld_f, 30000);
    t1.fld_21699 = t1.fld_208 = 0;
    t1.fld_135 = -8000;
    t1.fld_244 = 5000;                                      // of the forces, which net income leaves out
    updateReturns(household);
    EXPECT_EQ(t1.fld_236, 2000);
    EXPECT_EQ(household[0]->the<TaxData_T1ANew>().fld_f, 3000);
}

TEST(LossCarryback, IsNotProposedForDuesThatAreTypedFirst)
{
    Household household = newHousehold();
    auto& t1 = household[0]->t1();
    t1.fld_ws_212.fld_ws_212fromother = 500;
    updateReturns(household);
    EXPECT_FALSE(household[0]->first<TaxData_T1ANew>());
    t1.fld_135 = -300;
    updateReturns(household);
    EXPECT_EQ(household[0]->the<TaxData_T1ANew>().fld_f, 800);

    Household investor = newHousehold();
    investor[0]->t1().fld_221 = 700;                        // a loan's interest, before there are any dividends
    updateReturns(investor);
    EXPECT_EQ(investor[0]->the<TaxData_T1ANew>().fld_f, 700);
}

/** 10,000, of which half counts. */
static void loseOnShares(TaxReturn& own)
{
    auto& sale = addForm<TaxData_Sch3>(own, Sch3).period2.shares.rows[1];
    sale.fld_disposition = 2000;
    sale.fld_costbase = 12000;
}

TEST(LossCarryback, TakesCapitalLossesFromSchedule3)
{
    Household household = newHousehold();
    TaxReturn& own = *household[0];
    loseOnShares(own);
    updateReturns(household);
    EXPECT_TRUE(isTold(household, "Please enter all slips first. Half of your capital loss counts: $5,000.00."));
    auto& form = addForm<TaxData_T1ANew>(own, T1A);
    updateReturns(household);
    EXPECT_EQ(form.fld_CapLossAvail, 5000);
    EXPECT_FALSE(isTold(household, "your capital loss"));
    form.fld_66380 = 2000;
    updateReturns(household);
    EXPECT_EQ(own.the<TaxData_T1KSNew>().fld_CapitalLoss, 3000);
}

TEST(LossCarryback, HasTheCapitalLossBeyondTheIncomeOfALastReturn)
{
    Household household = newHousehold();
    TaxReturn& own = *household[0];
    auto& t1 = own.t1();
    t1.fld_DOD = QDate(TaxYear, 5, 6);
    t1.fld_ws_101 = 4000;
    loseOnShares(own);
    t1.fld_253 = 5000;
    const auto& form = addForm<TaxData_T1ANew>(own, T1A);
    updateReturns(household);
    EXPECT_EQ(t1.fld_253, 4000);
    EXPECT_EQ(form.fld_d, 0);                               // it makes no other loss
    EXPECT_EQ(form.fld_CapLossAvail, 1000);
}

TEST(LossCarryback, LeavesWhatALastReturnDeductsOfACapitalLoss)
{
    const QDate spring(TaxYear, 5, 6);
    const struct {
        const char* what;
        QDate death;
        double earlier, typed, deducted, goesBack, left;
    } cases[] = {
        {"this year's alone", spring, 0, 5000, 5000, 0, 0},
        {"earlier ones, which count first", spring, 3000, 3000, 3000, 5000, 5000},
        {"a part of this year's as well", spring, 3000, 4000, 4000, 4000, 4000},
        {"all", spring, 3000, 8000, 8000, 0, 0},
        {"no more than that", spring, 3000, 10000, 8000, 0, 0},
        {"no more than this year's while others aren't known", spring, 0, 10000, 5000, 0, 0},
        {"an ordinary return", {}, 3000, 5000, 0, 5000, 8000},
    };
    for (const auto& [what, death, earlier, typed, deducted, goesBack, left] : cases) {
        SCOPED_TRACE(what);
        Household household = newHousehold();
        TaxReturn& own = *household[0];
        auto& t1 = own.t1();
        const auto isAsked = [&household] { return isTold(household, "please add to line 25300 how much of it does"); };
        t1.fld_DOD = death;
        t1.fld_ws_101 = 60000;
        own.the<TaxData_LastYearAmounts>().fld_NetCapitalLoss = earlier;
        loseOnShares(own);
        updateReturns(household);
        EXPECT_EQ(isAsked(), death.isValid());
        const auto& form = addForm<TaxData_T1ANew>(own, T1A);
        updateReturns(household);
        EXPECT_EQ(isAsked(), death.isValid());
        t1.fld_253 = typed;
        updateReturns(household);
        EXPECT_EQ(isAsked(), death.isValid() && deducted <= earlier);
        EXPECT_EQ(isLedTo(household, own.the<TaxData_LastYearAmounts>().fld_NetCapitalLoss), earlier == 0 && typed > deducted);
        EXPECT_EQ(t1.fld_253, deducted);
        EXPECT_EQ(t1.fld_260, 60000 - deducted);
        EXPECT_EQ(form.fld_CapLossAvail, goesBack);
        EXPECT_EQ(own.the<TaxData_T1KSNew>().fld_CapitalLoss, left);
    }
}

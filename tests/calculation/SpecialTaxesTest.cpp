// The minimum tax and the tax on split income: what they take from the return, and the lines that they fill.
#include "calculation/Household.h"
#include "calculation/NewYear.h"
#include "capitalgains/Sch3.h"
#include "forms/special/T1206.h"
#include "forms/special/T691.h"
#include "schedules/Sch2.h"
#include "schedules/Sch5.h"
#include "slips/SlipT4.h"
#include "slips/SlipT5.h"
#include "tests/calculation/Messages.h"
#include "tests/returns/AddForm.h"
#include "tests/returns/Person.h"
#include "worksheets/WS_D1.h"
#include <gtest/gtest.h>

// A taxable gain of 300,000 owes 74,715.77 of tax less a credit of 2,123.40. The minimum amount is 20.5% of the 426,795 by which the
// whole gain exceeds the exemption, less half of that credit.

TEST(SpecialTaxes, MinimumTaxIsOwedWithoutAsking)
{
    Person person;
    auto& [household, own, t1] = person;
    t1.fld_127 = 300000;
    updateReturns(household);
    ASSERT_TRUE(own.first<TaxData_T691New>());
    // The amount is 426,795 * 0.205 = 87,492.975, less 1,061.70 for half of the credit.
    EXPECT_NEAR(t1.fld_417, 86431.275, 0.005);
    EXPECT_NEAR(t1.fld_fedtax, 86431.275, 0.005);
    // What is paid beyond the ordinary tax of 74,715.77 - 2,123.40 = 72,592.37 is kept for later
    // years.
    EXPECT_NEAR(own.first<TaxData_T691New>()->fld_CarryOverNextY, 13838.905, 0.005);

    // No minimum tax is due for the year of a death, so the ordinary 72,592.37 remain, and the
    // form that the first update added must go again.
    t1.fld_DOD = QDate(TaxYear, 5, 1);
    updateReturns(household);
    EXPECT_NEAR(t1.fld_417, 72592.37, 0.005);
    EXPECT_FALSE(own.first<TaxData_T691New>());         // it was owed no more
}

// Each period has a gain of 300,000, which makes 600,000 in all, half of it taxable. That is the
// case of the first test, so the minimum tax must be the same.
TEST(SpecialTaxes, MinimumTaxCountsGainsOfBothPeriods)
{
    Person person;
    auto& [household, own, t1] = person;
    auto& schedule = addForm<TaxData_Sch3>(own, Sch3);
    for (GainsOfPeriod* period : {&schedule.period1, &schedule.period2})
        period->fromSlips = 300000;
    updateReturns(household);
    EXPECT_EQ(t1.fld_127, 300000);
    EXPECT_NEAR(t1.fld_417, 86431.275, 0.005);
}

// The abatement is 16.5% of the tax that is really owed: 86,431.275 * 0.165 = 14,261.16. Taken
// from the ordinary tax, it would be just 11,977.74.
TEST(SpecialTaxes, QuebecsAbatementFollowsMinimumTax)
{
    Person person(Quebec);
    auto& [household, own, t1] = person;
    t1.fld_127 = 300000;
    updateReturns(household);
    EXPECT_NEAR(t1.fld_440, 14261.16, 0.005);
}

/** Of 50,000 it bears 16,500, which the basic credit of 2,355.75 doesn't lower. */
TEST(SpecialTaxes, QuebecsAbatementFollowsTaxOnSplitIncome)
{
    // Split income alone gives 16,500 * 0.165 = 2,722.50, and the 700 to return must not raise
    // that. With other income the abatement is 16.5% of 16,500 + 17,427.315 - 2,355.75 =
    // 31,571.565.
    const struct {
        const char* what;
        double otherIncome, advancePayments, abatement;
    } cases[] = {
        {"split income only", 0, 0, 2722.50},
        {"... and advance payments of the workers benefit to return", 0, 700, 2722.50},
        {"other income, on which 17,427.315 less the credit are due", 100000, 0, 5209.308},
    };
    for (const auto& c : cases) {
        Person person(Quebec);
        person.t1.fld_ws_13000.fld_ws_other_130 = 50000 + c.otherIncome;
        person.t1.fld_41500 = c.advancePayments;
        addForm<TaxData_T1206New>(person.own, T1206).fld_other_split_income = 50000;
        updateReturns(person.household);
        EXPECT_NEAR(person.t1.fld_440, c.abatement, 0.005) << c.what;
    }
}

TEST(SpecialTaxes, LaterYearsTakeOffMinimumTax)
{
    Person person;
    auto& [household, own, t1] = person;
    t1.fld_127 = 300000;
    updateReturns(household);
    startNewYear(own);
    updateReturns(household);
    const auto* form = own.first<TaxData_T691New>();
    ASSERT_TRUE(form);
    EXPECT_NEAR(form->fld_CarryOverLastY, 13838.905, 0.005);
    EXPECT_EQ(t1.fld_40427, 0);

    t1.fld_ws_13000.fld_ws_other_130 = 55867;           // tax of 8,380.05 less 2,355.75
    updateReturns(household);
    EXPECT_NEAR(t1.fld_40427, 6024.30, 0.005);
    EXPECT_EQ(t1.fld_417, 0);
    // The tax can absorb only 6,024.30 of the 13,838.905, which leaves 7,814.605. This lies
    // halfway between two cents, hence the wider tolerance.
    EXPECT_NEAR(form->fld_CarryOverNextY, 7814.61, 0.01);

    t1.fld_bPostBankrupt = true;
    updateReturns(household);
    EXPECT_EQ(t1.fld_40427, 0);
}

// Here the carryover is typed on the return before there is a form. The update adds the form,
// limits the line to the tax of 8,380.05 - 2,355.75, and leaves the other 975.70 of the 7,000 for
// next year.
TEST(SpecialTaxes, ACarryoverTypedOnTheReturnIsLimited)
{
    Person person;
    auto& [household, own, t1] = person;
    t1.fld_ws_13000.fld_ws_other_130 = 55867;
    t1.fld_40427 = 7000;
    updateReturns(household);
    ASSERT_TRUE(own.first<TaxData_T691New>());
    EXPECT_NEAR(t1.fld_40427, 6024.30, 0.005);
    EXPECT_NEAR(own.first<TaxData_T691New>()->fld_CarryOverNextY, 975.70, 0.005);

    // A mistake can be taken back there, or on the form, and stays away when the form goes.
    EXPECT_FALSE(own.supplies(t1.fld_40427));
    own.first<TaxData_T691New>()->fld_CarryOverLastY = 3000;
    updateReturns(household);
    EXPECT_EQ(t1.fld_40427, 3000);
    // The next update must not bring the form back because of the 7,000 typed before, nor leave an
    // amount on the line.
    own.remove(*own.first<TaxData_T691New>());
    updateReturns(household);
    EXPECT_FALSE(own.first<TaxData_T691New>());
    EXPECT_EQ(t1.fld_40427, 0);
    // The update between the two entries matters: the return has to see the 100 before it sees
    // that it was taken back.
    t1.fld_40427 = 100;
    updateReturns(household);
    t1.fld_40427 = 0;
    updateReturns(household);
    EXPECT_FALSE(own.first<TaxData_T691New>());
}

TEST(SpecialTaxes, MinimumTaxCountsOptionsAndWhatWasGivenOfThem)
{
    Person person;
    auto& [household, own, t1] = person;
    auto& slip = addForm<TaxData_Slip_T4>(own, ENUMTYPE_SLIP::T4);
    slip.box_39 = 100000;
    slip.box_41 = 200;
    auto& form = addForm<TaxData_T691New>(own, T691);
    form.fld_67911 = 10000;
    updateReturns(household);
    EXPECT_EQ(form.fld_Line32, 96000);
    EXPECT_EQ(form.fld_Line35, 200);
    // The sum of both boxes of the slip and of the 10,000 entered on the form.
    EXPECT_EQ(t1.fld_249, 110200);
}

/** Half of the interest counts: of 250,000, what exceeds the exemption gives 15,742.98, less half of the basic credit. */
TEST(SpecialTaxes, MinimumTaxCountsWhatWorksheetsHave)
{
    // The taxable 150,000 stand for a whole gain of 300,000. Less 50,000 for half of the interest
    // and the exemption of 173,205, there remain 76,795, of which 20.5% are 15,742.98. Half of
    // 2,355.75 brings this down to 14,565.10.
    Person person;
    auto& [household, own, t1] = person;
    t1.fld_127 = 150000;
    own.the<TaxData_WS_D1>().fld_charge_2 = 100000;
    updateReturns(household);
    EXPECT_NEAR(t1.fld_417, 14565.10, 0.005);

    // The same amount goes into three worksheets, so the 300 expected below shows that the form
    // adds them up.
    own.the<TaxData_WS_D1>().fld_221_6784 = t1.fld_ws_23200.fld_ws_232_6784 = t1.fld_ws_12200.fld_122_6784 = 100;
    t1.fld_ws_23200.fld_ws_232_6782 = 20;
    t1.fld_ws_25100.fld_ws_6792 = 7;
    t1.fld_224 = 5000;
    t1.fld_ws_23200.fld_ws_232_6786 = 300;
    updateReturns(household);
    auto& form = *own.first<TaxData_T691New>();
    EXPECT_EQ(form.fld_6784, 300);
    EXPECT_EQ(form.fld_6782, 20);
    EXPECT_EQ(form.fld_67860, 5000 + 300);
    EXPECT_EQ(own.filingRecords().count("67920 7"), 1);

    form.fld_67914 = 10;                                // given after June 24, this isn't deducted twice
    updateReturns(household);
    EXPECT_EQ(own.the<TaxData_WS_D1>().fld_F24901_Line6, 15);
}

/** It isn't net income, but counts for it: 15% of 120,000 less 90,997. */
TEST(SpecialTaxes, SplitIncomeLeadsToRepaymentOfOldAgeSecurity)
{
    // As split income, 111,300 of the 120,000 leave the net income. The other 8,700 are far below
    // 90,997, so a repayment shows that the split income was counted again: 29,003 * 0.15 =
    // 4,350.45.
    Person person;
    auto& [household, own, t1] = person;
    t1.fld_DOB = QDate(1950, 1, 1);
    t1.fld_113 = 8700;
    t1.fld_ws_13000.fld_ws_other_130 = 111300;
    addForm<TaxData_T1206New>(own, T1206).fld_other_split_income = 111300;
    updateReturns(household);
    EXPECT_NEAR(t1.fld_235, 4350.45, 0.005);
}

/** Its part of earlier years doesn't lower the minimum tax. Only the form for it tells them apart. */
TEST(SpecialTaxes, AsksForThePartsOfAnInvestmentTaxCredit)
{
    // The ordinary 72,592.37 less the credit leave 12,592.37. The minimum tax is (300,000 -
    // 173,205) * 0.205 - 1,061.70 = 24,931.275, and it holds only once the form says that the
    // 60,000 can't lower it. Until then the form asks.
    Person person;
    auto& [household, own, t1] = person;
    t1.fld_ws_13000.fld_ws_other_130 = 300000;
    t1.fld_412 = 60000;
    updateReturns(household);
    auto* form = own.first<TaxData_T691New>();
    ASSERT_TRUE(form);
    EXPECT_TRUE(isLedTo(household, form->fld_part5_9));
    EXPECT_NEAR(t1.fld_417, 12592.37, 0.005);
    form->fld_part5_9 = 60000;
    updateReturns(household);
    EXPECT_FALSE(isLedTo(household, form->fld_part5_9));
    EXPECT_NEAR(t1.fld_417, 24931.275, 0.005);
}

TEST(SpecialTaxes, AreExplained)
{
    // The child goes through stages that build on each other: dividends alone, a tax typed without
    // the form, the form with a matching amount, and then an amount above the dividends. Their
    // order can't be changed.
    Person child;
    child.t1.fld_DOB = QDate(2010, 1, 1);
    addForm<TaxData_Slip_T5>(child.own, ENUMTYPE_SLIP::T5).box_11 = 57500;
    updateReturns(child.household);
    EXPECT_TRUE(isTold(child.household, "or own a tenth of it, the dividends may be"));          // working or not
    child.t1.fld_40424 = 16500;
    updateReturns(child.household);
    EXPECT_TRUE(isTold(child.household, "otherwise it is taxed with the rest as well"));
    auto& split = addForm<TaxData_T1206New>(child.own, T1206);
    split.fld_6835 = 57500;
    updateReturns(child.household);
    EXPECT_FALSE(isTold(child.household, "enter the split income"));
    // 20.53% of it, less 2.9863% for dividends
    EXPECT_TRUE(isTold(child.household, "Line 42800 is at least $10,087.63"));
    EXPECT_EQ(split.fld_6834, 57500);                   // the slip has no eligible ones
    split.fld_6835 = 60000;
    updateReturns(child.household);
    EXPECT_TRUE(isTold(child.household, "Form T1206 has $60,000.00, and line 12000 only $57,500.00."));

    Person investor;
    investor.t1.fld_127 = 300000;
    investor.t1.fld_ws_24900.fld_ws_249_from5570 = 10;
    updateReturns(investor.household);
    EXPECT_TRUE(isTold(investor.household, "You owe minimum tax: line 41700 is"));
    auto& form = *investor.own.first<TaxData_T691New>();
    EXPECT_TRUE(isLedTo(investor.household, form.fld_67911));
    form.fld_67911 = 10;
    updateReturns(investor.household);
    EXPECT_TRUE(isTold(investor.household, "and only $0.00 for all options on line 28"));
}

TEST(SpecialTaxes, SplitIncomeOfASpouseIsAskedForUntilItIsEntered)
{
    Person person;
    auto& [household, own, t1] = person;
    t1.fld_nMaritalStatus = TaxData_T1New::Married;
    addForm<TaxData_Slip_T5>(own, ENUMTYPE_SLIP::T5).box_11 = 11500;
    // It updates before it looks, so that each call judges the entry made just above it.
    const auto isAsked = [&] {
        updateReturns(household);
        return isTold(household, "and you work there less than 20 hours a week on the average, the dividends may be split income");
    };
    EXPECT_TRUE(isAsked());
    t1.fld_DOBSpouse = QDate(1959, 12, 31);                 // 65
    EXPECT_FALSE(isAsked());
    t1.fld_DOBSpouse = QDate(1960, 1, 1);
    auto& form = addForm<TaxData_T1206New>(own, T1206);
    EXPECT_TRUE(isAsked());
    EXPECT_TRUE(isLedTo(household, form.fld_6835));
    // A field left alone and a deliberate 0 have the same value. enter() tells them apart, and the
    // question ends only with the latter.
    form.fld_6835.enter();                                  // 0
    EXPECT_FALSE(isAsked());
}

/** Of 50,000 that a child gets from a family business. */
TEST(SpecialTaxes, SplitIncomeIsTaxedAtTheHighestRate)
{
    Person person;
    auto& [household, own, t1] = person;
    t1.fld_ws_13000.fld_ws_other_130 = 50000;
    auto& form = addForm<TaxData_T1206New>(own, T1206);
    form.fld_other_split_income = 50000;
    updateReturns(household);
    EXPECT_EQ(t1.fld_236, 0);
    EXPECT_EQ(form.fld_TOSIAdjInc, 50000);
    EXPECT_EQ(t1.fld_40424, 16500);
    EXPECT_EQ(t1.fld_fedtax, 16500);

    t1.fld_349 = 500;                                   // no credit for donations lowers it
    t1.fld_418 = 30;
    updateReturns(household);
    EXPECT_EQ(t1.fld_fedtax, 16530);

    // Minimum tax takes its place: 20.5% of 1,826,795 less half of 2,123.40 and 80% of the credit for donations
    t1.fld_127 = 1000000;
    updateReturns(household);
    EXPECT_NEAR(t1.fld_fedtax, 373031.275 + 30, 0.005);

    t1.fld_127 = 0;
    own.remove(form);
    updateReturns(household);
    EXPECT_EQ(t1.fld_40424, 0);
    EXPECT_EQ(t1.fld_236, 50000);
}

/** Whether their return is in the file or not: 10,000 bears the tax of 22,000 at the lowest rate, 6,295 above the basic amount. */
TEST(SpecialTaxes, SplitIncomeOfASpouseUsesUpTheirCredits)
{
    // In the second row, 33% of 10,000 is 3,300, as much as 15% of 22,000. Less the basic 15,705
    // this uses up 6,295 of the age amount, so 8,790 - 6,295 = 2,495 are left to transfer. The
    // amount for the spouse drops by the split income itself, to 5,705. With 20,000 both are gone.
    const struct {
        double splitIncome, amountForSpouse, ageAmount;
    } cases[] = {{0, 15705, 8790}, {10000, 5705, 2495}, {20000, 0, 0}};
    for (const auto& c : cases) {
        for (const bool hasBothReturns : {true, false}) {
            Person person;
            auto& [household, own, t1] = person;
            t1.fld_ws_101 = 60000;
            t1.fld_nMaritalStatus = TaxData_T1New::Married;
            t1.fld_DOBSpouse = QDate(1954, 1, 1);
            addForm<TaxData_Sch5>(own, Sch5).fld_ws_303_apply = true;
            addForm<TaxData_Sch2>(own, Sch2);
            if (hasBothReturns) {
                household.push_back(std::make_unique<TaxReturn>());
                household[1]->t1().fld_ws_13000.fld_ws_other_130 = c.splitIncome;
                addForm<TaxData_T1206New>(*household[1], T1206).fld_other_split_income = c.splitIncome;
            } else {
                t1.fld_ws_spouseinc.fld_5368 = c.splitIncome;
            }
            updateReturns(household);
            EXPECT_EQ(t1.fld_303, c.amountForSpouse) << c.splitIncome << hasBothReturns;
            EXPECT_NEAR(t1.fld_326, c.ageAmount, 0.005) << c.splitIncome << hasBothReturns;
        }
    }
}

/** Here both are the same: 33% of 60,000, and advance payments of the workers benefit, which count once. */
TEST(SpecialTaxes, MinimumTaxAndSplitIncomeCountAdvancePaymentsOnce)
{
    // The gain and the deduction of 450,000 cancel out in the ordinary tax. The split income bears
    // 60,000 * 0.33 = 19,800, and 700 added once make 20,500; added twice, they would give 21,200.
    Person person;
    auto& [household, own, t1] = person;
    t1.fld_ws_13000.fld_ws_other_130 = 60000;
    t1.fld_127 = t1.fld_254 = 450000;
    t1.fld_41500 = 700;
    addForm<TaxData_T1206New>(own, T1206).fld_other_split_income = 60000;
    updateReturns(household);
    EXPECT_EQ(t1.fld_417, 20500);
    EXPECT_EQ(t1.fld_fedtax, 20500);
}

#include "schedules/Sch11.h"
#include "calculation/Calculation.h"
#include "calculation/Household.h"
#include "calculation/NewYear.h"
#include "core/T1.h"
#include "corvane/Filing.h"
#include "forms/special/T1206.h"
#include "interview/LastYearAmounts.h"
#include "slips/SlipT2202.h"
#include "tests/calculation/Messages.h"
#include "tests/returns/AddForm.h"
#include "tests/schedules/Amounts.h"
#include <gtest/gtest.h>

namespace {

using Form = TaxData_Sch11;
using Lines = AmountsOf<Form>;

/** The return of somebody aged 34 with employment income. */
Household newReturn(double employment)
{
    Household household = newHousehold();
    household[0]->info.province = Ontario;
    auto& t1 = household[0]->t1();
    t1.fld_DOB = QDate(1990, 6, 1);
    t1.fld_ws_101 = employment;
    return household;
}

}

TEST(Sch11, KeepsAmountsWithinTheirLimits)
{
    const struct {
        const char* what;
        bool mayClaimCredit, overwrites;
        Lines typed, expected;
    } cases[] = {
        {"credit of half the fees", true, false, {{&Form::fld_320, 1000}, {&Form::fld_CTC_limit, 2000}},
         {{&Form::fld_half320, 500}, {&Form::fld_CTC_limit, 1250}, {&Form::fld_45350, 500}, {&Form::fld_AvailTuitionAmt, 500}}},
        {"credit of the limit", true, false, {{&Form::fld_320, 1000}, {&Form::fld_CTC_limit, 400}},
         {{&Form::fld_45350, 400}, {&Form::fld_AvailTuitionAmt, 600}}},
        {"less credit", true, true, {{&Form::fld_320, 1000}, {&Form::fld_CTC_limit, 400}, {&Form::fld_45350, 100}},
         {{&Form::fld_45350, 100}, {&Form::fld_AvailTuitionAmt, 900}}},
        {"too much credit", true, true, {{&Form::fld_320, 1000}, {&Form::fld_CTC_limit, 400}, {&Form::fld_45350, 500}},
         {{&Form::fld_45350, 400}}},
        {"a tick without another credit", true, true, {{&Form::fld_320, 1000}, {&Form::fld_CTC_limit, 400}}, {{&Form::fld_45350, 400}}},
        {"no right to the credit", false, true, {{&Form::fld_320, 1000}, {&Form::fld_CTC_limit, 400}, {&Form::fld_45350, 100}},
         {{&Form::fld_45350, 0}, {&Form::fld_AvailTuitionAmt, 1000}}},
        {"more credits than income", true, false,
         {{&Form::fld_320, 6000}, {&Form::fld_Unused, 500}, {&Form::fld_TaxInc, 9000}, {&Form::fld_CreditsFromS1, 15705}, {&Form::fld_transferamt, 7000}},
         {{&Form::fld_Line12, 0}, {&Form::fld_educlaim_amt, 0}, {&Form::fld_max_amt, 5000}, {&Form::fld_transferamt, 5000}, {&Form::fld_carryforward, 1500}}},
        {"a claim above the largest transfer", true, false, {{&Form::fld_320, 9000}, {&Form::fld_TaxInc, 6000}, {&Form::fld_transferamt, 100}},
         {{&Form::fld_YearAmtInClaim, 6000}, {&Form::fld_MaxTransfer, 0}, {&Form::fld_transferamt, 0}, {&Form::fld_carryforward, 3000}}},
        {"negative entries", true, true,
         {{&Form::fld_320, -1}, {&Form::fld_CTC_limit, -100}, {&Form::fld_45350, -100}, {&Form::fld_32001, -1}, {&Form::fld_Unused, -1},
          {&Form::fld_ColB_Month, -1}, {&Form::fld_transferamt, -1}},
         {{&Form::fld_CTC_limit, 0}, {&Form::fld_45350, 0}, {&Form::fld_CurTuitionAmt, 0}, {&Form::fld_TotalAmt, 0}, {&Form::fld_ColB_Month, 0},
          {&Form::fld_carryforward, 0}}},
    };
    for (const auto& [what, mayClaimCredit, overwrites, typed, expected] : cases) {
        TaxData_Sch11 form;
        form.bCanClaimCTC = mayClaimCredit;
        form.fld_overwrite_45350 = overwrites;
        for (const auto& [field, amount] : typed) {
            form.*field = amount;
            (form.*field).enter();
        }
        form.Calculate01();
        expectAmounts(what, form, expected);
    }
}

TEST(Sch11, AllowsTwelveMonths)
{
    const struct {
        double partTime, fullTime, expected;
        int messages;
    } cases[] = {{15, 3, 12, 1}, {15, 0, 12, 0}, {4, 8, 4, 0}, {5, 8, 5, 1}};
    for (const auto& [partTime, fullTime, expected, messages] : cases) {
        TaxData_Sch11 form;
        form.fld_ColB_Month = partTime;
        form.fld_ColC_Month = fullTime;
        form.Calculate01();
        EXPECT_EQ(form.fld_ColB_Month, expected);
        std::list<CString> found;
        EXPECT_EQ(form.Validate(0, found), messages) << partTime << " and " << fullTime;
    }
}

TEST(Sch11, FilesItsRecordsInOrder)
{
    TaxData_Sch11 form;
    double amount = 1;
    for (auto* field : {&form.fld_320, &form.fld_32001, &form.fld_ColB_Month, &form.fld_ColC_Month, &form.fld_transferamt})
        *field = amount++;
    NetfileGenObjParamStru filing;
    form.WriteNetfile(0, filing);
    EXPECT_EQ(filing.text, "32000 1\n32001 2\n32010 3\n32020 4\n32700 5\n");
    filing.text.clear();
    form.fld_345 = true;
    form.WriteNetfile(0, filing);
    EXPECT_EQ(filing.text, "32000 1\n32001 2\n32005 1\n32010 3\n32020 4\n32700 5\n");
}

/** People who typed the credit on the return, without this form. */
TEST(Sch11, LeavesNoTrainingCreditBeyondTheAgesForIt)
{
    for (const auto& [age, credit] : {std::pair(25, 0), {26, 300}, {65, 300}, {66, 0}}) {
        Household household = newReturn(22000);
        auto& t1 = household[0]->t1();
        t1.fld_DOB = QDate(TaxYear - age, 6, 1);
        t1.fld_45350 = 300;
        updateReturns(household);
        EXPECT_EQ(t1.fld_45350, credit) << age;
    }
}

TEST(Sch11, ClaimsTheFeesOfASlipAndCarriesTheRestIntoTheNextYear)
{
    Household household = newReturn(22000);
    TaxReturn& own = *household[0];
    const auto& t1 = own.t1();
    auto& slip = addForm<TaxData_Slip_T2202>(own, ENUMTYPE_SLIP::T2202);
    updateReturns(household);
    EXPECT_TRUE(own.all<TaxData_Sch11>().empty());
    slip.periods[1].box_Fee = 6500;
    slip.periods[2].box_Fee = 1500;
    updateReturns(household);
    ASSERT_EQ(own.all<TaxData_Sch11>().size(), 1u);

    TaxData_Sch11& form = own.the<TaxData_Sch11>();
    form.fld_CTC_limit = 1000;
    form.fld_Unused = 3000;
    form.fld_transferamt = 2000;
    updateReturns(household);
    // Credits are the basic amount and that of employees, 15,705 and 1,433.
    expectAmounts("this year", form,
                  {{&Form::fld_320, 8000}, {&Form::fld_half320, 4000}, {&Form::fld_CTC_avail, 1000}, {&Form::fld_45350, 1000},
                   {&Form::fld_AvailTuitionAmt, 7000}, {&Form::fld_CurTuitionAmt, 7000}, {&Form::fld_TotalAmt, 10000},
                   {&Form::fld_BaseTax, 0}, {&Form::fld_TaxInc, 22000}, {&Form::fld_CreditsFromS1, 17138},
                   {&Form::fld_Line12, 4862}, {&Form::fld_UnusedAmtInClaim, 3000}, {&Form::fld_Line14, 1862},
                   {&Form::fld_YearAmtInClaim, 1862}, {&Form::fld_educlaim_amt, 4862}, {&Form::fld_Line11, 10000},
                   {&Form::fld_educlaim_amt_1, 4862}, {&Form::fld_total_unused, 5138}, {&Form::fld_max_amt, 5000},
                   {&Form::fld_18, 1862}, {&Form::fld_MaxTransfer, 3138}, {&Form::fld_transferamt, 2000},
                   {&Form::fld_carryforward, 3138}});
    EXPECT_NEAR(t1.fld_323, 4862, 0.001);
    EXPECT_EQ(t1.fld_45350, 1000);
    EXPECT_NEAR(t1.fld_335, 22000, 0.001);              // which leaves no tax

    startNewYear(own);
    updateReturns(household);
    ASSERT_EQ(own.all<TaxData_Sch11>().size(), 1u);
    expectAmounts("next year", own.the<TaxData_Sch11>(),
                  {{&Form::fld_320, 0}, {&Form::fld_Unused, 3138}, {&Form::fld_TotalAmt, 3138}, {&Form::fld_transferamt, 0}});
}

TEST(Sch11, StartsWithWhatLastYearsNoticeTells)
{
    Household household = newReturn(22000);
    TaxReturn& own = *household[0];
    auto& notice = own.the<TaxData_LastYearAmounts>().fld_TuitionUnusedAmtFed;
    notice = 3000;
    updateReturns(household);
    ASSERT_EQ(own.all<TaxData_Sch11>().size(), 1u);
    EXPECT_EQ(own.t1().fld_323, 3000);
    notice = 0;
    updateReturns(household);
    EXPECT_TRUE(own.all<TaxData_Sch11>().empty());

    addForm<TaxData_Sch11>(own, Sch11).fld_Unused = 2500;       // as it rolled over
    notice = 3000;
    updateReturns(household);
    EXPECT_EQ(own.t1().fld_323, 2500);
}

/** Half of the fees is more. The credit takes its amount out of them. */
TEST(Sch11, TakesTheTrainingLimitOfLastYearsNoticeForThisYearAlone)
{
    Household household = newReturn(40000);
    TaxReturn& own = *household[0];
    const auto& t1 = own.t1();
    own.the<TaxData_LastYearAmounts>().fld_CTC_limit = 800;
    addForm<TaxData_Sch11>(own, Sch11).fld_320 = 2000;
    updateReturns(household);
    EXPECT_EQ(t1.fld_45350, 800);
    EXPECT_EQ(t1.fld_323, 1200);

    startNewYear(own);
    addForm<TaxData_Sch11>(own, Sch11).fld_320 = 2000;
    updateReturns(household);
    EXPECT_EQ(t1.fld_45350, 0);
    EXPECT_TRUE(isLedTo(household, own.the<TaxData_Sch11>().fld_CTC_limit));
}

TEST(Sch11, ComparesTheClaimWithIncomeAtTheLowestRate)
{
    const struct {
        double income, tax, expected;
    } cases[] = {
        {55867, 0, 55867},
        {100000, 17427.315, 116182.10},         // 8,380.05 and 20.5% of 44,133
    };
    for (const auto& [income, tax, expected] : cases) {
        Household household = newReturn(income);
        const auto& form = addForm<TaxData_Sch11>(*household[0], Sch11);
        calculate(household);
        expectAmounts(std::to_string(income), form, {{&Form::fld_BaseTax, tax}, {&Form::fld_TaxInc, expected}});
    }
}

/** 33% of 20,000 is the tax of 44,000 at the lowest rate, and the basic amount leaves 28,295 of that. */
TEST(Sch11, TransfersNothingThatSplitIncomeUsesUp)
{
    Household household = newReturn(0);
    TaxReturn& own = *household[0];
    auto& form = addForm<TaxData_Sch11>(own, Sch11);
    form.fld_320 = form.fld_transferamt = 5000;
    calculate(household);
    EXPECT_EQ(form.fld_transferamt, 5000);

    own.t1().fld_ws_13000.fld_ws_other_130 = 20000;
    addForm<TaxData_T1206New>(own, T1206).fld_other_split_income = 20000;
    calculate(household);
    expectAmounts("split income", form,
                  {{&Form::fld_BaseTax, 6600}, {&Form::fld_TaxInc, 44000}, {&Form::fld_Line12, 28295}, {&Form::fld_YearAmtInClaim, 5000},
                   {&Form::fld_transferamt, 0}, {&Form::fld_carryforward, 0}});
}

TEST(Sch11, TakesMonthsFromSlipsUntilPeopleOverwriteThem)
{
    Household household = newReturn(0);
    TaxReturn& own = *household[0];
    auto& form = addForm<TaxData_Sch11>(own, Sch11);
    form.fld_ColC_Month = 5;
    const auto expect = [&](double months, bool isOpen) {
        calculate(household);
        EXPECT_EQ(form.fld_ColC_Month, months);
        EXPECT_EQ(own.supplies(form.fld_ColC_Month), !isOpen);
    };
    expect(5, true);
    addForm<TaxData_Slip_T2202>(own, ENUMTYPE_SLIP::T2202).periods[1].box_MonthFT = 8;
    expect(8, false);
    form.fld_overwrite_ColCMonth = true;
    expect(5, true);
    form.fld_ColC_Month.forgetEntry();
    expect(8, true);                            // until something else is typed
    form.fld_overwrite_ColCMonth = false;
    expect(8, false);
}

TEST(Sch11, StartsTheNextYearWithoutOverwrittenAmounts)
{
    TaxData_Sch11 form;
    form.fld_total_unused = 0.005;
    form.fld_carryforward = 0.005;
    EXPECT_FALSE(form.ShouldBeImported(0, Ontario));
    form.fld_carryforward = 0.01;
    EXPECT_TRUE(form.ShouldBeImported(0, Ontario));
    form.fld_total_unused = 26039.2333;                         // as income above the first bracket leaves it
    for (auto* tick : {&form.fld_345, &form.fld_overwrite_45350, &form.fld_overwrite_ColBMonth, &form.fld_overwrite_ColCMonth})
        *tick = true;
    form.ChangeToNewYearData(false);
    for (auto* tick : {&form.fld_345, &form.fld_overwrite_45350, &form.fld_overwrite_ColBMonth, &form.fld_overwrite_ColCMonth})
        EXPECT_FALSE(*tick) << tick->name;
    EXPECT_EQ(form.fld_Unused, 26039.23);
}

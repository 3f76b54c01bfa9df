// Pension plans abroad and pooled ones, and profit sharing.
#include "calculation/Household.h"
#include "core/T1.h"
#include "forms/investments/T2209.h"
#include "forms/pension/RC267.h"
#include "forms/pension/RC268.h"
#include "forms/pension/RC269.h"
#include "forms/pension/RC383.h"
#include "forms/special/T691.h"
#include "forms/special/T90.h"
#include "forms/work/RC359.h"
#include "interview/LastYearAmounts.h"
#include "schedules/Sch7.h"
#include "slips/SlipPRPP.h"
#include "slips/SlipT4.h"
#include "slips/SlipT4A.h"
#include "slips/SlipT4PS.h"
#include "tests/Values.h"
#include "tests/calculation/Messages.h"
#include "tests/returns/AddForm.h"
#include "tests/returns/Person.h"
#include <gtest/gtest.h>

TEST(PlansInTheUnitedStates, AreDeductedBesideWhatSlipsHave)
{
    Household household = newHousehold();
    TaxReturn& own = *household[0];
    const auto& t1 = own.t1();
    auto& slip = addForm<TaxData_Slip_T4>(own, ENUMTYPE_SLIP::T4);
    slip.box_20 = 1000;
    slip.box_52 = 700;
    auto& assigned = addForm<TaxData_RC267New>(own, RC267);
    assigned.fld_contribution = assigned.fld_exclusion = 5000;
    assigned.fld_5122 = 50000;                              // which adjusts next year's limit by 18 %
    updateReturns(household);
    EXPECT_EQ(t1.fld_207, 6000);
    EXPECT_EQ(t1.fld_206, 9700);

    own.remove(assigned);
    own.the<TaxData_LastYearAmounts>().fld_RRSP_limit = 8000;
    addForm<TaxData_Sch7>(own, Sch7).fld_ws_2 = 5000;
    auto& commuter = addForm<TaxData_RC268New>(own, RC268);
    commuter.fld_1 = commuter.fld_2 = 4000;
    commuter.fld_option = TaxData_RC268New::MoneyPurchase;
    commuter.fld_line2 = 600;
    updateReturns(household);
    EXPECT_TRUE(isLedTo(household, t1.fld_ws_10400.fld_ws_104_other));
    EXPECT_TRUE(isTold(household, "Form T2209"));           // for the tax that was paid there
    EXPECT_EQ(commuter.fld_5, 5000);
    EXPECT_EQ(t1.fld_207, 1000 + 3000);                     // what the limit leaves
    EXPECT_EQ(t1.fld_206, 700 + 600);

    CFloatField& taxAbroad = addForm<TaxData_T2209_2036>(own, T2209).fld_ws431.fld_ws_1_other;
    updateReturns(household);
    EXPECT_TRUE(isLedTo(household, taxAbroad));             // the form alone is no answer
    taxAbroad.enter();                                      // 0
    updateReturns(household);
    EXPECT_FALSE(isLedTo(household, taxAbroad));
    taxAbroad.forgetEntry();
    addForm<TaxData_T2209_2036>(own, T2209).fld_ws431.fld_ws_1_other = 900;         // of another country
    updateReturns(household);
    EXPECT_FALSE(isLedTo(household, taxAbroad));
}

TEST(PlansInTheUnitedStates, CountWhatPeopleTypedOnTheReturn)
{
    Household household = newHousehold();
    TaxReturn& own = *household[0];
    auto& t1 = own.t1();
    t1.fld_206 = 700;
    t1.fld_208 = 5000;                                      // without a Schedule 7
    auto& commuter = addForm<TaxData_RC268New>(own, RC268);
    commuter.fld_RRSP_limit = 8000;
    commuter.fld_1 = commuter.fld_2 = 4000;
    commuter.fld_option = TaxData_RC268New::MoneyPurchase;
    updateReturns(household);
    EXPECT_EQ(t1.fld_207, 3000);
    EXPECT_FALSE(own.supplies(t1.fld_206));                 // while the employer has contributed nothing
    commuter.fld_line2 = 600;
    updateReturns(household);
    EXPECT_EQ(t1.fld_206, 700 + 600);
}

/**
 * Wages of 30,000 here and 20,000 abroad. The base contributions of 2,301.75 on both (4.95 % of what exceeds 3,500) leave 990.00 beside the
 * 1,311.75 for those here, and the additional ones of 465.00 leave 200.00.
 */
TEST(PlansInOtherCountries, CountBesideCanadasPlan)
{
    Household household = newHousehold();
    TaxReturn& own = *household[0];
    own.info.province = Ontario;
    const auto& t1 = own.t1();
    auto& slip = addForm<TaxData_Slip_T4>(own, ENUMTYPE_SLIP::T4);
    slip.box_14 = slip.box_26 = 30000;
    slip.box_16 = 1576.75;
    updateReturns(household);
    EXPECT_NEAR(t1.fld_22215, 265, 0.005);
    auto& form = addForm<TaxData_RC269>(own, RC269);
    form.fld_51180 = 20000;
    form.fld_5119 = 2000;
    form.fld_5122 = 50000;
    updateReturns(household);
    EXPECT_TRUE(isLedTo(household, t1.fld_ws_10400.fld_ws_104_other));
    for (int i = 0; i < 2; ++i) {
        updateReturns(household);
        EXPECT_NEAR(t1.fld_22215, 265 + 200, 0.005);
        EXPECT_NEAR(t1.fld_308, 1311.75, 0.005);
        EXPECT_NEAR(t1.fld_308_rc269, 990, 0.005);
        EXPECT_NEAR(t1.fld_207, 810, 0.005);                // the rest of the 2,000
        EXPECT_NEAR(t1.fld_206, 9000, 0.005);
    }
}

TEST(PlansInOtherCountries, CountBesideQuebecsPlan)
{
    Household household = newHousehold();
    TaxReturn& own = *household[0];
    own.info.province = Quebec;
    const auto& t1 = own.t1();
    auto& slip = addForm<TaxData_Slip_T4>(own, ENUMTYPE_SLIP::T4);
    slip.box_14 = slip.box_26 = 30000;
    slip.box_prov = Quebec;
    slip.box_17 = 1696;                                     // 1,431.00 of it are base contributions
    auto& form = addForm<TaxData_RC269>(own, RC269);
    form.fld_51180 = 20000;
    for (const auto& [contributed, credit, enhanced] : {std::array{800.0, 800.0, 265.0}, {1000.0, 870.75, 394.25}}) {
        form.fld_5119 = contributed;
        updateReturns(household);
        EXPECT_NEAR(t1.fld_308_rc269, credit, 0.005);
        EXPECT_NEAR(t1.fld_22215, enhanced, 0.005);
        EXPECT_EQ(own.supplies(t1.fld_22215), enhanced > 265);
        EXPECT_FALSE(isTold(household, "of your slips"));   // which the line includes
    }
}

TEST(InsuranceOfWages, LowersItsBenefitsOnce)
{
    Person person;
    auto& [household, own, t1] = person;
    addForm<TaxData_Slip_T4>(own, ENUMTYPE_SLIP::T4).box_14 = 50000;
    t1.fld_103 = 3000;
    updateReturns(household);
    EXPECT_EQ(t1.fld_101, 47000);
    EXPECT_TRUE(isLedTo(household, t1.fld_103));            // there may be none, or on another slip

    auto& slip = addForm<TaxData_Slip_T4A>(own, ENUMTYPE_SLIP::T4A);
    slip.box_107 = 10000;
    slip.box_wageloss_premium_9916 = 3000;
    updateReturns(household);
    EXPECT_EQ(t1.fld_101, 50000);
    EXPECT_EQ(t1.fld_104, 7000);
    EXPECT_EQ(t1.fld_103, 3000);
    EXPECT_FALSE(isTold(household, "10130"));
}

TEST(ProfitSharing, IsTaxedByItselfBeyondAFifthOfThePay)
{
    Household household = newHousehold();
    TaxReturn& own = *household[0];
    own.info.province = Ontario;
    auto& t1 = own.t1();
    const auto& minimumTax = addForm<TaxData_T691New>(own, T691);
    auto& form = addForm<TaxData_RC359>(own, RC359);
    form.fld_1 = 10000;
    form.fld_2 = 30000;
    form.fld_3 = 5000;
    updateReturns(household);
    EXPECT_EQ(t1.fld_229, 5000);
    EXPECT_NEAR(t1.fld_418, 2676.50, 0.005);                // 33 % and Ontario's 20.53 %
    EXPECT_EQ(minimumTax.fld_ExcessEPSP, 5000);

    addForm<TaxData_RC359>(own, RC359).fld_1 = 1000;        // another employer, who paid nothing else
    updateReturns(household);
    EXPECT_EQ(t1.fld_229, 6000);
    const QString records = own.filingRecords();
    EXPECT_EQ(records.count("68210 "), 1);
    EXPECT_TRUE(records.contains("68210 6000"));

    t1.fld_418 = 100;
    updateReturns(household);
    EXPECT_TRUE(isTold(household, "line 41800 includes the $3,211.80"));
}

TEST(ProfitSharing, IsAskedAboutWhereASlipHasIt)
{
    Household household = newHousehold();
    auto& slip = addForm<TaxData_Slip_T4PS>(*household[0], ENUMTYPE_SLIP::T4PS);
    slip.box_41 = 25000;
    updateReturns(household);
    EXPECT_TRUE(isLedTo(household, slip.box_35));
    EXPECT_TRUE(isLedTo(household, slip.box_41));
    auto& form = addForm<TaxData_RC359>(*household[0], RC359);
    updateReturns(household);
    EXPECT_TRUE(isLedTo(household, form.fld_1));
    form.fld_1 = slip.box_35 = 25000;
    updateReturns(household);
    EXPECT_FALSE(isTold(household, "box 41"));
}

TEST(ExemptIncome, IsWhatPooledPlansGetContributionsFrom)
{
    Household household = newHousehold();
    TaxReturn& own = *household[0];
    auto& slip = addForm<TaxData_Slip_PRPP>(own, ENUMTYPE_SLIP::PRPP);
    slip.box_EmployeeAmtExemptIncCurYear = 900;
    slip.box_EmployeeAmtExemptIncPriorYear = 100;
    auto& exempt = addForm<TaxData_T90>(own, T90);
    exempt.fld_Box71T4 = 12000;
    exempt.fld_OtherEmpInc = 8000;
    exempt.fld_NetSelfInc = 3000;
    own.the<TaxData_LastYearAmounts>().fld_RRSP_HBPRepay = 1500;
    own.the<TaxData_LastYearAmounts>().fld_RRSP_LLPRepay = 500;
    updateReturns(household);
    auto* form = own.first<TaxData_RC383>();
    ASSERT_TRUE(form);
    EXPECT_EQ(form->fld_5882, 1000);
    EXPECT_EQ(form->fld_5875, 20000);
    EXPECT_EQ(form->fld_5881, 3000);
    form->fld_5883 = 600;
    form->fld_5897 = 200;
    updateReturns(household);
    EXPECT_EQ(own.t1().fld_129, 900 + 300); // what is still to repay
}

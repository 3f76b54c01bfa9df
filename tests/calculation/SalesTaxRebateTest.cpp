#include "calculation/Household.h"
#include "calculation/NewYear.h"
#include "forms/work/GST370.h"
#include "forms/work/T777.h"
#include "slips/SlipT4.h"
#include "statements/partnerships/T5013.h"
#include "tests/Values.h"
#include "tests/calculation/Messages.h"
#include "tests/returns/AddForm.h"
#include "tests/returns/Person.h"
#include <gtest/gtest.h>

TEST(SalesTaxRebate, IsOfferedToWhoeverPaidTheTaxForWork)
{
    Person person;
    auto& [household, own, t1] = person;
    auto& slip = addForm<TaxData_Slip_T4>(own, ENUMTYPE_SLIP::T4);
    auto& expenses = addForm<TaxData_T777New>(own, T777);
    expenses.fld_ws_busi_pcnt = 10;
    const auto expect = [&](bool isOffered) {
        updateReturns(household);
        EXPECT_EQ(isLedTo(household, t1.fld_457), isOffered);
    };
    expenses.fld_7 = 500;
    expect(false);
    slip.box_14 = 50000;
    expect(true);
    expenses.fld_7 = 0;
    expenses.fld_home_5 = 9000;                             // rent has none
    expect(false);
    expenses.fld_7 = 500;
    expect(true);
    t1.fld_457.enter();                                     // as 0
    expect(false);
    t1.fld_457.forgetEntry();
    expect(true);
    const auto& form = addForm<CTaxData_GST370>(own, GST370);
    expect(false);
    EXPECT_TRUE(isLedTo(household, form.gst.expenses[1].fld_totalexp));
}

TEST(SalesTaxRebate, AddsUpAllChartsAndIsIncomeNextYear)
{
    Person person;
    auto& [household, own, t1] = person;
    enter(addForm<CTaxData_GST370>(own, GST370),
          {{"fld_gst_totalexp_1", 105}, {"fld_totalexp_tools_hst13", 113}, {"fld_totalexp_19_hst15", 115}, {"fld_gst_total_cca", 210},
           {"fld_totalexp_cca_hst13", 226}, {"fld_totalexp_cca_hst15", 230}, {"fld_pst1_13", 101}, {"fld_pst2_13", 102},
           {"fld_pst8_14", 108}, {"fld_pst10_14", 110}});
    updateReturns(household);
    EXPECT_NEAR(t1.fld_457, 5 + 13 + 15 + 10 + 26 + 30 + 1 + 2 + 8 + 10, 0.001);
    EXPECT_NEAR(t1.fld_484, 120, 0.001);
    EXPECT_TRUE(isTold(household, "You have $999.00 of expenses on Form GST370, but deduct only $0.00"));
    t1.fld_ws_212.fld_ws_212fromother = 99;
    t1.fld_ws_229_other = 900;
    updateReturns(household);
    EXPECT_FALSE(isTold(household, "You have $999.00"));
    t1.fld_ws_229_other = 0;
    addForm<CTaxData_T5013>(own, T5013);          // where partners enter their income
    updateReturns(household);
    EXPECT_FALSE(isTold(household, "You have $999.00"));
    startNewYear(own);
    updateReturns(household);
    EXPECT_EQ(t1.fld_457, 0);
    EXPECT_TRUE(isTold(household, "Last year's GST/HST rebate of $120.00 is income"));
    t1.fld_ws_10400.fld_ws_104_other = 90;        // without the part on capital cost allowance
    updateReturns(household);
    EXPECT_FALSE(isTold(household, "Last year's GST/HST rebate"));
}

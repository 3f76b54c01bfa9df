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

/** Of dues with receipts, which are to a profession, as the tax where people live gives back 20. */
TEST(SalesTaxRebate, IsOfferedForDues)
{
    const struct {
        int province;
        double receipts, onSlip;
        bool isOffered;
    } cases[] = {{Ontario, 180, 0, true}, {Ontario, 170, 0, false}, {Ontario, 0, 900, false}, {NovaScotia, 155, 0, true},
                 {NovaScotia, 150, 0, false}, {BritishColumbia, 430, 0, true}, {BritishColumbia, 410, 0, false}, {Quebec, 410, 0, false}};
    for (const auto& c : cases) {
        auto [household, own, t1] = Person(c.province);
        auto& slip = addForm<TaxData_Slip_T4>(own, ENUMTYPE_SLIP::T4);
        slip.box_14 = 50000;
        slip.box_44 = c.onSlip;
        t1.fld_ws_212.fld_ws_212fromother = c.receipts;
        updateReturns(household);
        EXPECT_EQ(isLedTo(household, t1.fld_457), c.isOffered) << c.province << ", " << c.receipts;
    }
}

TEST(SalesTaxRebate, IsOnlyForDuesThatAreDeducted)
{
    auto [household, own, t1] = Person();
    auto& slip = addForm<TaxData_Slip_T4>(own, ENUMTYPE_SLIP::T4);
    slip.box_14 = 50000;
    slip.box_44 = 1200;                                     // of a union
    auto& expenses = addForm<TaxData_T777New>(own, T777);
    expenses.fld_7 = 3000;
    addForm<CTaxData_GST370>(own, GST370).harmonized[1].expenses[RowOfDues].fld_totalexp = 1200;
    const auto expect = [&](bool isAsked) {
        updateReturns(household);
        EXPECT_EQ(isTold(household, "Form GST370 has $1,200.00 of dues"), isAsked);
    };
    expect(true);
    expenses.fld_8 = 1200;
    expect(false);
    expenses.fld_8 = 0;
    t1.fld_ws_212.fld_ws_212fromother = 1200;
    expect(false);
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
    t1.fld_ws_10400.fld_ws_104_other = 120;
    updateReturns(household);
    EXPECT_FALSE(isTold(household, "Last year's GST/HST rebate"));
}

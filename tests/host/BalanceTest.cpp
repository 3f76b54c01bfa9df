// What lowers the balance: sales tax that comes back, and credits of Nova Scotia.
#include "core/T1.h"
#include "forms/investments/NovaScotiaCredit.h"
#include "forms/work/GST370.h"
#include "host/Sharing.h"
#include "tests/Values.h"
#include "tests/host/AddForm.h"
#include "tests/host/Messages.h"
#include <gtest/gtest.h>

TEST(SalesTaxRebate, AddsUpAllChartsAndGoesWithTheForm)
{
    Household household = newHousehold();
    auto& t1 = household[0]->the<TaxData_T1New>();
    auto& form = addForm<CTaxData_GST370>(*household[0], GST370);
    enter(form, {{"fld_gst_totalexp_1", 105}, {"fld_totalexp_tools_hst13", 113}, {"fld_totalexp_19_hst15", 115},
                 {"fld_gst_total_cca", 210}, {"fld_totalexp_cca_hst13", 226}, {"fld_totalexp_cca_hst15", 230},
                 {"fld_pst1_13", 101}, {"fld_pst2_13", 102}, {"fld_pst8_14", 108}, {"fld_pst10_14", 110}});
    updateReturns(household);
    EXPECT_NEAR(t1.fld_457, 5 + 13 + 15 + 10 + 26 + 30 + 1 + 2 + 8 + 10, 0.001);
    EXPECT_NEAR(t1.fld_484, 120, 0.001);
    EXPECT_TRUE(isTold(household, "You have $999.00 of them here, but $0.00"));
    t1.fld_ws_229_other = 999;
    updateReturns(household);
    EXPECT_FALSE(isTold(household, "You have $999.00"));
    household[0]->remove(form);
    updateReturns(household);
    EXPECT_EQ(t1.fld_457, 0);
}

TEST(CreditsOfNovaScotia, DependOnAgeAndLowerTheTaxThatPeopleType)
{
    Household household = newHousehold();
    household[0]->info.province = NovaScotia;
    auto& t1 = household[0]->the<TaxData_T1New>();
    t1.fld_DOB = QDate(2006, 3, 1);
    t1.fld_ws_13000.fld_ws_other_130 = 50000;
    auto& form = addForm<TaxData_T224>(*household[0], T224);
    enter(form, {{"fld_62300", 1000}, {"fld_line2", 800}});
    updateReturns(household);
    EXPECT_TRUE(isTold(household, "Field 62300 is not allowed for tax year age under 19."));
    EXPECT_TRUE(isTold(household, "without the $800.00 that Form T224 takes off"));
    t1.fld_DOB = QDate(2005, 12, 31);
    updateReturns(household);
    EXPECT_FALSE(isTold(household, "age under 19"));
}

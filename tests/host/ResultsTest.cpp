#include "core/T1.h"
#include "host/Calculation.h"
#include "host/Results.h"
#include <gtest/gtest.h>

TEST(Results, OweNothingOncePaidToTheCent)
{
    Household household = newHousehold();
    auto& t1 = household[0]->the<TaxData_T1New>();
    t1.fld_ws_101 = 20000.37;                       // bears a tax of 429.3555
    t1.fld_476 = 429.36;
    calculate(household);
    EXPECT_TRUE(resultsOf(*household[0]).endsWith("Balance owing: $0.00")) << resultsOf(*household[0]).toStdString();
}

#include "schedules/Sch12.h"
#include "core/T1.h"
#include "host/Calculation.h"
#include "tests/host/AddForm.h"
#include <gtest/gtest.h>

TEST(Sch12, LimitsTheExpensesOfAHome)
{
    const struct {
        double first, last, ofOthers, expected;
    } cases[] = {{5000, 7000, 0, 12000}, {15000, 20000, 5000, 15000}, {5000, 0, 6000, 0}, {15000, 6000, -1000, 20000}};
    for (const auto& [first, last, ofOthers, expected] : cases) {
        Household household = newHousehold();
        auto& form = addForm<TaxData_Sch12_2016>(*household[0], Sch12);
        form.expenses[1].fld_Amount = first;
        form.expenses[14].fld_Amount = last;
        form.fld_3 = ofOthers;
        calculate(household);
        EXPECT_EQ(form.fld_TotalAmount, first + last);
        EXPECT_EQ(household[0]->the<TaxData_T1New>().fld_31285, expected) << first;
    }
}

#include "calculation/Household.h"
#include "forms/special/T1A.h"
#include "schedules/Sch11.h"
#include "schedules/Sch12.h"
#include "tests/returns/AddForm.h"
#include "tests/returns/Person.h"
#include <gtest/gtest.h>

TEST(Calculation, TakesStepsInTheOrderInWhichTheyNeedOneAnother)
{
    const struct {
        const char* what;
        std::function<const CFloatField&(Person&)> enter;
        double amount;
    } cases[] = {
        // Like a business of 50,000: (50,000 - 3,500) x (4.95 % + 2 x 1 %)
        {"contributions follow from line 12200", [](Person& p) -> auto& {
            p.t1.fld_ws_12200.partnerships[1].fld_partnership = 50000;
            return p.t1.fld_222;
        }, 3231.75},
        // 30,000, which a compensation of 10,000 doesn't lower: line 25000 deducts it again
        {"a loss follows from line 25000", [](Person& p) -> auto& {
            p.t1.fld_135 = -30000;
            p.t1.fld_ws_14400.fld_ws_144_other = 10000;
            return addForm<TaxData_T1ANew>(p.own, T1A).fld_d;
        }, 30000},
        // 20,000 - 15,705 - 1,433 (employment) - 1,000
        {"tuition follows from line 31285", [](Person& p) -> auto& {
            p.t1.fld_ws_101 = 20000;
            addForm<TaxData_Sch12_2016>(p.own, Sch12).expenses[1].fld_Amount = 1000;
            addForm<TaxData_Sch11>(p.own, Sch11).fld_320 = 5000;
            return p.t1.fld_323;
        }, 1862},
    };
    for (const auto& [what, enter, amount] : cases) {
        Person person;
        const CFloatField& line = enter(person);
        updateReturns(person.household);
        EXPECT_NEAR(line, amount, 0.005) << what;
    }
}

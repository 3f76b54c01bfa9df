#include "corvane/pages/pages.h"
#include "statements/business/T2125.h"
#include "tests/Pages.h"
#include "tests/Values.h"

TEST(CapitalCostPages, OpenTheRateAndTheClaimThatPeopleEnterThemselves)
{
    const struct {
        Values entered;
        bool isRateOpen, isClaimOpen;
    } cases[] = {
        {{{"fld_a_1_2", 8}}, false, false},
        {{{"fld_a_1_2", 14}}, true, false},                 // whose rate depends on the property
        {{{"fld_a_1_2", 8}, {"fld_ws_rate_overwrite_2", true}}, true, false},
        {{{"fld_a_1_2", 8}, {"fld_ws_claim_overwrite_2", true}}, false, true},
    };
    for (const auto& [entered, isRateOpen, isClaimOpen] : cases) {
        TaxData_T2125_New form(T2125);
        QWidget window;
        enter(form, entered);
        calculate(form);
        pagesOf(form, &window);
        EXPECT_EQ(window.findChild<DoubleLineEdit*>("fld_a_Rate_2")->isEnabled(), isRateOpen);
        EXPECT_EQ(window.findChild<DoubleLineEdit*>("fld_a_Claim_2")->isEnabled(), isClaimOpen);
    }
}

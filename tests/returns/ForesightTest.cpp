#include "returns/Foresight.h"
#include "tests/SampleForm.h"
#include <gtest/gtest.h>

TEST(Foresight, FindsTheBestAmountsOfAChoiceThatAnotherOneOpens)
{
    const SampleForm form;
    Foresight foresight;
    foresight.settle([&] {
        const double first = foresight.choose(form.fld_amount, {.amounts = {0, 10}});
        const double second = first > 0 ? foresight.choose(form.fld_total, {.amounts = {0, 50}}) : 0;
        return 100 - first - second;
    });
    EXPECT_EQ(foresight.chosen(form.fld_amount), 10);
    EXPECT_EQ(foresight.chosen(form.fld_total), 50);
}

/** Or another amount of the return, such as provincial tax, would change it. */
TEST(Foresight, KeepsTheFirstOfEqualAmounts)
{
    const SampleForm form;
    Foresight foresight;
    foresight.settle([&] {
        const double amount = foresight.choose(form.fld_amount, {.amounts = {0, 10, 20}});
        return amount > 0 ? 50 - amount * 1e-9 : 100;
    });
    EXPECT_EQ(foresight.chosen(form.fld_amount), 10);
}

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

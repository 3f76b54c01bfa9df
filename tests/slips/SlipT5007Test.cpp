#include "slips/SlipT5007.h"
#include <gtest/gtest.h>

TEST(SlipT5007, LimitsOnlyBox14)
{
    for (const auto& [entered, expected] : {std::pair(-5.0, 0.0), {0.4, 0.4}, {7.5, 1.0}}) {
        CSlipData_T5007 slip;
        slip.box_14 = entered;
        slip.box_10 = slip.box_11 = -20;
        slip.Calculate02();
        EXPECT_EQ(slip.box_14, expected);
        EXPECT_EQ(slip.box_10, -20);
        EXPECT_EQ(slip.box_11, -20);
    }
}

TEST(SlipT5007, AsksForItsProvince)
{
    CSlipData_T5007 slip;
    std::list<CString> messages;
    EXPECT_EQ(slip.Validate(0, messages), 1);
    EXPECT_EQ(messages, std::list<CString>{"Please choose the province that issued this slip."});
    slip.prov = Alberta;
    EXPECT_EQ(slip.Validate(0, messages), 0);
    EXPECT_EQ(messages.size(), 1u);
}

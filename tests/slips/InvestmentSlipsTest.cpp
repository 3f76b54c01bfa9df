#include "slips/SlipT5006.h"
#include "slips/SlipT5013.h"
#include <gtest/gtest.h>

TEST(SlipT5006, LimitsAssistanceToThePrice)
{
    TaxData_Slip_T5006 slip;
    slip.box_8 = 1000;
    slip.box_8_assis = 1200;
    slip.box_10 = 1000;
    slip.box_10_assis = 800;
    slip.Calculate02();
    EXPECT_EQ(slip.box_8_assis, 1000);
    EXPECT_EQ(slip.box_10_assis, 800);
}

TEST(SlipT5013, ClaimsWhatTheSpouseLeaves)
{
    TaxData_Slip_T5013 own, spouses;
    spouses.box_104 = -600;
    spouses.box_108 = -1;
    spouses.box_percent = 40;
    spouses.Calculate02();
    own.SyncSharedData(spouses);
    EXPECT_EQ(own.box_104, -600);
    EXPECT_EQ(own.box_108, 0);
    EXPECT_EQ(own.box_percent, 60);
    std::list<CString> messages;
    EXPECT_EQ(own.Validate(0, messages), 0);
    spouses.box_percent = 100;
    own.SyncSharedData(spouses);
    EXPECT_EQ(own.box_percent, 0);
    EXPECT_EQ(own.Validate(0, messages), 1);
    EXPECT_EQ(messages, std::list<CString>{"Please enter the percentage of this slip that you claim."});
}

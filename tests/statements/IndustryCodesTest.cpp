#include "statements/IndustryCodes.h"
#include <gtest/gtest.h>

TEST(IndustryCodes, AreThoseOfTheClassificationAndEarlierOnes)
{
    for (const char* code : {"111110", "541310", "914112", "919110", "441100", "313113"})
        EXPECT_TRUE(CheckNAICS(code)) << code;
    for (const char* code : {"", "54131", "5413100", "54131 ", "123456", "541310 "})
        EXPECT_FALSE(CheckNAICS(code)) << code;
}

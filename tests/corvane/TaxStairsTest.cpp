#include "corvane/TaxStairs.h"
#include <gtest/gtest.h>

TEST(TaxStairs, FindTheBracketOfAnIncome)
{
    STRUCT_TAX_STAIRS_JURISDICTION stairs;
    double threshold = 1, rate = 1, taxAtThreshold = 1, atLowestRate = 1;
    EXPECT_FALSE(stairs.CalcAlgoForSpouseF260S2(60000, atLowestRate));
    stairs.addLevel(0, 0.1, 0);
    stairs.addLevel(50000, 0.2, 5000);
    stairs.addLevel(100000, 0.3, 15000);

    const struct {
        double income;
        int level;
        double tax, atLowestRate;
    } cases[] = {{0, 1, 0, 0}, {50000, 1, 5000, 50000}, {50001, 2, 5000.2, 50002}, {100000, 2, 15000, 150000},
                 {200000, 3, 45000, 450000}};
    for (const auto& [income, level, tax, expectedAtLowestRate] : cases) {
        EXPECT_EQ(stairs.levelOf(income), level) << income;
        stairs.CalcAlgoForSetFieldsToCalcTax(income, threshold, rate, taxAtThreshold);
        EXPECT_DOUBLE_EQ((income - threshold) * rate + taxAtThreshold, tax) << income;
        EXPECT_TRUE(stairs.CalcAlgoForSpouseF260S2(income, atLowestRate));
        EXPECT_DOUBLE_EQ(atLowestRate, expectedAtLowestRate) << income;
    }

    std::list<double> thresholds{7};
    stairs.GetIncomeThresholds(thresholds);
    EXPECT_EQ(thresholds, (std::list<double>{7, 50000, 100000}));
}

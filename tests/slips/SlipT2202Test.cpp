#include "slips/SlipT2202.h"
#include <gtest/gtest.h>

TEST(SlipT2202, AddsUpItsStudyPeriods)
{
    TaxData_Slip_T2202 slip;
    slip.periods[1].box_MonthPT = 8;
    slip.periods[3].box_MonthPT = 8;                // more than a year's months together
    slip.periods[2].box_MonthFT = 3;
    slip.periods[4].box_MonthFT = 1;
    slip.periods[1].box_Fee = 3200.50;
    slip.periods[2].box_Fee = 1800;
    slip.periods[4].box_Fee = -100;
    for (int pass = 0; pass < 2; ++pass) {          // former totals don't count
        slip.Calculate02();
        EXPECT_EQ(slip.box_TotalMonthPT, 16);
        EXPECT_EQ(slip.box_TotalMonthFT, 4);
        EXPECT_EQ(slip.box_TotalFee, 4900.50);
    }
}

TEST(SlipT2202, AsksForTheMonthsOfItsFees)
{
    TaxData_Slip_T2202 slip;
    const auto isAsked = [&slip] {
        std::list<CString> messages;
        slip.Calculate02();
        slip.Warning(messages);
        return !messages.empty() && slip.subjectOf(messages.front()) == &slip.periods[2].box_MonthFT;
    };
    EXPECT_FALSE(isAsked());
    slip.periods[2].box_Fee = 1800;
    EXPECT_TRUE(isAsked());
    for (CFloatField* months : {&slip.periods[4].box_MonthPT, &slip.periods[2].box_MonthFT}) {
        *months = 4;
        EXPECT_FALSE(isAsked());
        *months = 0;
    }
}

TEST(SlipT2202, StartsTheNextYearWithoutItsStudyPeriods)
{
    TaxData_Slip_T2202 slip;
    slip.box_course = CString("Nursing");
    slip.periods[2].box_From = CString("24-09");
    slip.periods[2].box_To = CString("24-12");
    slip.ChangeToNewYearData(false);
    EXPECT_EQ(slip.box_course.value, "Nursing");
    EXPECT_EQ(slip.periods[2].box_From.value + slip.periods[2].box_To.value, "");
}

#include "corvane/CString.h"
#include <gtest/gtest.h>

TEST(Texts, QuoteAmounts)
{
    const std::pair<const char*, const char*> cases[] = {
        {filled("(max. $%1)", 8790.0), "(max. $8,790)"},
        {filled("$%1.", 5.5), "$5.50."},
        {filled("%1.00", 55867.0), "55,867.00"},
        {filled("X %1% = (maximum $%2.00)", 0.0166, 3217.5), "X 1.66% = (maximum $3,217.50)"},
        {filled("%2% or %1%, above 40% of %3", 0.205, 0.15, "all"), "15% or 20.5%, above 40% of all"},
        {filled("on December 31, %1", 2024), "on December 31, 2024"},
    };
    for (const auto& [text, expected] : cases)
        EXPECT_STREQ(text, expected);
    EXPECT_EQ(filled("$%1", 500.0), filled("$%1", 500.0));      // however often a page opens
}

/*
 * Checks a pension form that deducts the lesser of what was contributed and what qualifies, and
 * derives an adjustment from the compensation. The tests then cover entries that depend on each
 * other, and the records that are filed.
 */
#include "forms/pension/RC267.h"
#include "tests/Values.h"

using Form = TaxData_RC267New;

TEST(RC267, DeductsWhatQualifiesAndLimitsTheAdjustment)
{
    // The adjustment is 18% of the compensation up to 32,490: 200,000 gives 36,000 and is cut. A
    // negative compensation leaves -180 on its own line but files as 0 in the final amount.
    expectEach<Form>({}, {
        {"more contributed than qualifies", {{"fld_contribution", 5000}, {"fld_exclusion", 3000}, {"fld_5122", 100000}},
         {{"fld_5124", 3000}, {"fld_part2_1", 18000}, {"fld_PurchaseLimit", 32490}, {"fld_5123", 18000}}},
        {"more qualifies than was contributed", {{"fld_contribution", 3000}, {"fld_exclusion", 5000}, {"fld_5122", 200000}},
         {{"fld_5124", 3000}, {"fld_part2_1", 36000}, {"fld_5123", 32490}}},
        {"negative entries", {{"fld_contribution", 2000}, {"fld_exclusion", -100}, {"fld_5122", -1000}},
         {{"fld_5124", 0}, {"fld_part2_1", -180}, {"fld_5123", 0}}},
    });
}

TEST(RC267, AsksForTheOtherHalf)
{
    const char* const eachNeedsTheOther = "Field 51204 requires an amount in field 51220, and vice versa.";
    const char* const noDeduction = "Field 51230 requires an amount in field 51204.";
    // The base is complete, so each row breaks one thing. Without a contribution or a qualifying
    // amount there is no deduction left to support the adjustment, which adds the second message.
    // Clearing both sides together is consistent again.
    expectMessages<Form>({{"fld_contribution", 3000}, {"fld_exclusion", 5000}, {"fld_5122", 100000}},
                         {{{}, {}},
                          {{{"fld_5122", 0}}, {eachNeedsTheOther}, "fld_5122"},
                          {{{"fld_exclusion", 0}}, {eachNeedsTheOther, noDeduction}, "fld_exclusion"},
                          {{{"fld_contribution", 0}}, {eachNeedsTheOther, noDeduction}, "fld_contribution"},
                          {{{"fld_exclusion", 0}, {"fld_5122", 0}}, {}}});
    expectQuestions<Form>({{"fld_contribution", 3000}}, {{{}, "fld_exclusion"}, {{{"fld_exclusion", 0}}, ""}});
}

TEST(RC267, FilesTheCompensationWithEachDeduction)
{
    const struct {
        double contribution, compensation;
        const char* records;
    } cases[] = {{3000, 100000, "51204 3000\n51220 100000\n51230 18000\n"},
                 {3000, 0, "51204 3000\n51220 1\n"},            // where 1 stands for zero
                 {1, 0, "51204 1\n"}};
    // A deduction of 3,000 without compensation needs the placeholder, but a deduction of only 1
    // is filed without it.
    for (const auto& [contribution, compensation, records] : cases) {
        Form form;
        enter(form, {{"fld_contribution", contribution}, {"fld_exclusion", 5000}, {"fld_5122", compensation}});
        calculate(form);
        EXPECT_EQ(filed(form), records);
    }
}

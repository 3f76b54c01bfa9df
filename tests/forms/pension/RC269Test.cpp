/*
 * Checks a form that splits foreign social security contributions into a base part, an enhanced
 * part and a remainder. The first part measures them against CPP on the combined earnings, less
 * the CPP already paid. What is left over joins the contributions to an employer's plan in the
 * second part, which has limits of its own. Messages and questions about the pay depend on whether
 * that second part has anything to deduct.
 */
#include "forms/pension/RC269.h"
#include "tests/Values.h"

using Form = TaxData_RC269;

TEST(RC269, SplitsSocialSecurityByTheRoomThatCPPLeaves)
{
    // In the first case, base CPP is 4.95% of 68,500 - 3,500, or 3,217.50. The enhanced part adds
    // 1% of the same 65,000 and 4% of the 4,700 between the ceilings: 650 + 188 = 838. Of 5,000
    // contributed, 944.50 go on to Part 2. Beside wages, CPP is worked out on 50,000 and the
    // amounts already paid are taken off. Six months halve the ceilings and the exemption, and
    // months are held between 0 and 12.
    expectEach<Form>({}, {
        {"earnings above the second ceiling", {{"fld_51180", 80000}, {"fld_5119", 5000}},
         {{"fld_YAMPE", 73200}, {"fld_YMPE", 68500}, {"fld_BasicExempt", 3500}, {"fld_total_earning", 80000},
          {"fld_pension_earning", 73200}, {"fld_YMPE1", 68500}, {"fld_IncSubj2ndCPP", 4700}, {"fld_Line7", 68500},
          {"fld_cpp_exempt", 3500}, {"fld_IncSubj1stCPP", 65000}, {"fld_Line9_1", 65000}, {"fld_BaseCPP", 3217.50},
          {"fld_Line9_2", 65000}, {"fld_EnhCPP", 650}, {"fld_Line6_1", 4700}, {"fld_2ndCPP", 188}, {"fld_AddnCPP", 838},
          {"fld_From10", 3217.50}, {"fld_Line16", 3217.50}, {"fld_From13", 838}, {"fld_Line19", 838}, {"fld_51200", 3217.50},
          {"fld_Line22", 1782.50}, {"fld_51201", 838}, {"fld_Line24", 4055.50}, {"fld_partB_3", 944.50}}},
        {"beside wages with CPP",
         {{"fld_cpp_earning", 30000}, {"fld_F30800", 1311.75}, {"fld_F22215", 265}, {"fld_51180", 20000}, {"fld_5119", 1100}},
         {{"fld_BaseCPP", 2301.75}, {"fld_AddnCPP", 465}, {"fld_Line16", 990}, {"fld_Line19", 200}, {"fld_51200", 990},
          {"fld_51201", 110}, {"fld_partB_3", 0}}},
        {"more CPP than required", {{"fld_F30800", 3000}, {"fld_F22215", 600}, {"fld_51180", 20000}, {"fld_5119", 1000}},
         {{"fld_Line16", 0}, {"fld_Line19", 0}, {"fld_Line24", 0}, {"fld_partB_3", 1000}}},
        {"half a year", {{"fld_cpp_months", 6}, {"fld_51180", 40000}, {"fld_5119", 2500}},
         {{"fld_YAMPE", 36600}, {"fld_YMPE", 34250}, {"fld_BasicExempt", 1750}, {"fld_IncSubj2ndCPP", 2350}, {"fld_IncSubj1stCPP", 32500},
          {"fld_51200", 1608.75}, {"fld_51201", 419}, {"fld_partB_3", 472.25}}},
        {"less than no months", {{"fld_cpp_months", -2}, {"fld_51180", 40000}, {"fld_5119", 2500}},
         {{"fld_cpp_months", 0}, {"fld_YAMPE", 0}, {"fld_BaseCPP", 0}, {"fld_AddnCPP", 0}, {"fld_partB_3", 2500}}},
        {"more months than a year has", {{"fld_cpp_months", 15}}, {{"fld_cpp_months", 12}, {"fld_YAMPE", 73200}}},
        {"more contributed than earned", {{"fld_51180", 5000}, {"fld_5119", 6000}}, {{"fld_5119", 5000}}},
        {"negative entries", {{"fld_51180", -5000}, {"fld_5119", -6000}, {"fld_5121", -100}, {"fld_5122", -1000}},
         {{"fld_51180", 0}, {"fld_51200", 0}, {"fld_partB_6", 0}, {"fld_5123", 0}}},
    });
}

TEST(RC269, DeductsWhatAnEmployersPlanGot)
{
    // The deduction is the least of the sum, 9% of the pay and 16,245, which is half of 32,490.
    // With a pay of 100,000, 12,000 is cut to 9,000, while 944.50 from Part 1 and 5,000 pass
    // whole.
    expectEach<Form>({{"fld_5122", 100000}}, {
        {"all", {{"fld_5121", 5000}},
         {{"fld_partB_3", 5000}, {"fld_partB_4", 9000}, {"fld_partB_5", 16245}, {"fld_partB_6", 5000}, {"fld_partC_1", 18000},
          {"fld_purchase_limit", 32490}, {"fld_5123", 18000}}},
        {"with what Part 1 leaves", {{"fld_5121", 5000}, {"fld_51180", 80000}, {"fld_5119", 5000}},
         {{"fld_Line20PartA", 5000}, {"fld_Line24PartA", 4055.50}, {"fld_partB_2", 944.50}, {"fld_partB_6", 5944.50}}},
        {"up to a share of the pay", {{"fld_5121", 12000}}, {{"fld_partB_6", 9000}}},
        {"up to the year's limits", {{"fld_5121", 20000}, {"fld_5122", 200000}}, {{"fld_partB_6", 16245}, {"fld_5123", 32490}}},
    });
}

TEST(RC269, AsksForThePayOnlyWherePart2NeedsIt)
{
    const std::string both = "Field 51180 requires an amount in field 51190, and vice versa.";
    const std::string pay = "Field 51220 is required if there is a claim in field 51210, or field 51190 is greater than field 51200.";
    // On 60,000 the two CPP parts come to 2,796.75 + 565 = 3,361.75. So 3,000 fits without any
    // pay, but 4,000 leaves 638.25 for Part 2 and the pay is required.
    expectMessages<Form>({}, {
        {{}, {}},
        {{{"fld_51180", 60000}}, {both}, "fld_5119"},
        {{{"fld_51180", 60000}, {"fld_5119", 3000}}, {}},                   // more than line 21, but line 23 has the rest
        {{{"fld_51180", 60000}, {"fld_5119", 4000}}, {pay}},
        {{{"fld_5121", 1000}}, {pay}},
        {{{"fld_5121", 1000}, {"fld_5122", 60000}}, {}},
        {{{"fld_5122", 60000}}, {"Field 51220 requires an amount in field 51190 or field 51210.",
                                 "Field 51230 requires an amount in field 51190 or field 51210."}},
    });
    // The pay is questioned where it has been entered but nothing reaches Part 2.
    expectQuestions<Form>({{"fld_51180", 60000}, {"fld_5122", 60000}},
                          {{{{"fld_5119", 3000}}, "fld_5122"}, {{{"fld_5119", 3000}, {"fld_5122", 0}}, ""}, {{{"fld_5119", 4000}}, ""}});
}

TEST(RC269, FilesBothParts)
{
    Form form;
    enterLines(form);
    EXPECT_EQ(filed(form), records({51180, 51190, 51200, 51201, 51210, 51220, 51230}));
}

TEST(RC269, StartsTheNextYearEmpty)
{
    Form form;
    fill(form);
    form.ChangeToNewYearData(false);
    EXPECT_FALSE(form != Form());
    // The comparison would also pass if a fresh form started with 0 months, which would wipe out
    // the ceilings and the CPP. Hence the separate check for 12.
    EXPECT_EQ(form.fld_cpp_months, 12);
}

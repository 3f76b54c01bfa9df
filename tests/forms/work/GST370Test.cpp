/*
 * Tests a rebate form by entering amounts, calculating and comparing the resulting fields. What
 * isn't eligible comes off its own total, the tax contained in the rest is worked out by rate, and
 * the parts meet in fld_457. Further tests cover the filed records, the questions asked about
 * inconsistent amounts, and which fields pass to the next year.
 */
#include "forms/work/GST370.h"
#include "tests/NextYear.h"

using Form = CTaxData_GST370;

TEST(GST370, GivesBackTheTaxInEligibleExpenses)
{
    expectEach<Form>({}, {
        {"GST", {{"fld_gst_totalexp_1", 150}, {"fld_gst_nonexp_1", 45}, {"fld_gst_total_cca", 1060}, {"fld_gst_nonexp_cca", 10}},
         {{"fld_gst_exp_1", 105}, {"fld_gst_exp_sum", 105}, {"fld_1", 105}, {"fld_gst_cca", 1050}, {"fld_2", 1050}, {"fld_6485", 1155},
          {"fld_6485_credit", 55}, {"fld_457", 55}}},
        {"HST of 13 %", {{"fld_totalexp_tools_hst13", 120}, {"fld_nonexp_tools_hst13", 7}, {"fld_totalexp_cca_hst13", 226}},
         {{"fld_exp_tools_hst13", 113}, {"fld_hst13_5", 113}, {"fld_exp_cca_hst13", 226}, {"fld_hst13_6", 226}, {"fld_hst13_7", 339},
          {"fld_6487", 339}, {"fld_hst13_b4credit", 39}, {"fld_hst15_b4credit", 0}, {"fld_6487_credit", 39}, {"fld_457", 39}}},
        {"HST of 15 %", {{"fld_totalexp_19_hst15", 115}, {"fld_totalexp_cca_hst15", 240}, {"fld_nonexp_cca_hst15", 10}},
         {{"fld_exp_sum_hst15", 115}, {"fld_hst15_5", 115}, {"fld_hst15_6", 230}, {"fld_hst15_7", 345}, {"fld_hst15_b4credit", 45},
          {"fld_457", 45}}},
        {"provincial parts", {{"fld_pst1_13", 101}, {"fld_pst2_13", 100}, {"fld_pst2_14", 2}, {"fld_pst8_14", 108}, {"fld_pst10_13", 110}},
         {{"fld_pst2_15", 102}, {"fld_6486", 421}, {"fld_pst1_b4credit", 1}, {"fld_pst2_b4credit", 2}, {"fld_pst8_b4credit", 8},
          {"fld_pst10_b4credit", 10}, {"fld_6486_credit", 21}, {"fld_64860", 421}, {"fld_64860_credit", 21}, {"fld_457", 21}}},
        {"all of them", {{"fld_gst_totalexp_1", 105}, {"fld_totalexp_1_hst13", 113}, {"fld_totalexp_1_hst15", 115}, {"fld_pst8_13", 108}},
         {{"fld_6487", 228}, {"fld_6487_credit", 28}, {"fld_457", 41}}},
        {"more that isn't eligible than there is takes nothing off the others",
         {{"fld_gst_totalexp_1", 210}, {"fld_gst_nonexp_2", 105}, {"fld_gst_nonexp_cca", 1050}, {"fld_nonexp_cca_hst13", 113}},
         {{"fld_1", 210}, {"fld_2", 0}, {"fld_6487", 0}, {"fld_457", 10}}},
        {"a minus before what isn't eligible adds nothing", {{"fld_gst_totalexp_1", 105}, {"fld_gst_nonexp_1", -105}}, {{"fld_457", 5}}}});
}

TEST(GST370, CountsEveryKindOfExpense)
{
    Form form;
    // The kinds have no 13 or 18. With 20 kinds, the sums must be 20 x 3 = 60, 20 x 4 = 80 and 20
    // x 5 = 100, so a kind left out of a sum shows.
    for (const std::string kind : {"1", "2", "3", "4", "5", "6", "tools", "apprentice", "LabourMobi", "7", "8", "9", "10", "11", "12", "14",
                                   "15", "16", "17", "19"}) {
        // The joined names are temporaries that live until the end of this statement, and so
        // through the call.
        enter(form, {{("fld_gst_totalexp_" + kind).c_str(), 3}, {("fld_totalexp_" + kind + "_hst13").c_str(), 4},
                     {("fld_totalexp_" + kind + "_hst15").c_str(), 5}});
    }
    enter(form, {{"fld_pst8_13", 7}});
    calculate(form);
    expectAmounts("Chart 1", form, {{"fld_gst_exp_sum", 60}, {"fld_exp_sum_hst13", 80}, {"fld_exp_sum_hst15", 100}});
    // Both HST rates share one record: 80 + 100 = 180.
    EXPECT_EQ(filed(form), "64850 60\n64857 180\n64860 7\n");
}

TEST(GST370, AsksWhereNothingIsLeftOfAnExpense)
{
    // An ineligible part equal to its total, 40 of 40, raises no question. Above the total, the
    // question goes to the ineligible part; where no total was entered, it goes to the total.
    expectQuestions<Form>({{"fld_totalexp_15_hst13", 40}, {"fld_gst_total_cca", 10}}, {
        {{{"fld_nonexp_15_hst13", 40}, {"fld_gst_nonexp_cca", 5}}, ""},
        {{{"fld_nonexp_15_hst13", 50}}, "fld_nonexp_15_hst13"},
        {{{"fld_gst_nonexp_15", 5}}, "fld_gst_totalexp_15"},
        {{{"fld_gst_nonexp_cca", 11}}, "fld_gst_nonexp_cca"}});
}

TEST(GST370, StartsTheNextYearWithoutTheDeclarations)
{
    // Comparing whole sets catches a field wrongly kept as well as one wrongly dropped.
    EXPECT_EQ(keptForNextYear<Form>(),
              (std::set<std::string>{"fld_EmpName", "fld_PositionName", "fld_SIN", "fld_businessnum", "fld_firstname", "fld_lasname",
                                     "fld_lastrebate", "fld_nameemployer", "fld_workforfin"}));
}

/*
 * Tests the deduction of moving expenses, from the distances and costs entered to the amount
 * allowed and the rest left unused. A move that is too short or costs nothing after reimbursement
 * gives no deduction, and the questions asked depend on that as well. Further tests cover matching
 * addresses, the limit on temporary living, the recognition of Canada, the displayed name and the
 * import.
 */
#include "forms/work/T1M.h"
#include "tests/Values.h"

using Form = TaxData_T1MNew;

TEST(T1M, DeductsWhatAMoveCostFromIncomeAtTheNewPlace)
{
    // The costs are powers of two, so a line that is missed or counted twice gives a sum no other
    // mistake of that kind gives. Together they make 32767; less 767 repaid that is 32000, of
    // which an income of 30000 allows 30000 and leaves 2000. The distance must reach 40 after
    // rounding to cents: 49.995 - 10 passes, 49.99 - 10 doesn't, and then nothing is left to carry
    // over either.
    expectEach<Form>({{"fld_1", 1210}, {"fld_2", 10}}, {
        {"every line",
         {{"fld_exp_storage", 1}, {"fld_exp_travel", 2}, {"fld_exp_accommodation", 4}, {"fld_exp_meals", 8}, {"fld_exp_temp_living", 16},
          {"fld_exp_temp_meals", 32}, {"fld_exp_cancel_lease", 64}, {"fld_exp_incident", 128}, {"fld_exp_maintain_old", 256},
          {"fld_estate_commission", 512}, {"fld_sell_legal_fee", 1024}, {"fld_advertise", 2048}, {"fld_cost_other", 4096},
          {"fld_buy_legal_fee", 8192}, {"fld_tax_transfer", 16384}, {"fld_selling_price", 300000}, {"fld_buying_price", 400000},
          {"fld_kilometers", 1300}, {"fld_reimbursement", 767}, {"fld_eligible_income", 30000}},
         {{"fld_3", 1200}, {"fld_SumTrvlExp", 14}, {"fld_TempLivExp", 48}, {"fld_ExtraCost", 448}, {"fld_SaleCost", 7680},
          {"fld_PurchaseCost", 24576}, {"fld_total_move_exp", 32767}, {"fld_net_move_exp", 32000}, {"fld_allowable_move_exp", 30000},
          {"fld_unused_amt", 2000}}},
        {"more income than expenses", {{"fld_exp_storage", 3000}, {"fld_eligible_income", 5000}},
         {{"fld_allowable_move_exp", 3000}, {"fld_unused_amt", 0}}},
        {"a home vacant for long", {{"fld_exp_maintain_old", 7000}, {"fld_eligible_income", 9000}},
         {{"fld_ExtraCost", 5000}, {"fld_allowable_move_exp", 5000}}},
        {"reimbursed more than it cost", {{"fld_exp_storage", 2000}, {"fld_reimbursement", 3000}, {"fld_eligible_income", 5000}},
         {{"fld_allowable_move_exp", 0}, {"fld_unused_amt", 0}}},
        {"a loss at the new place", {{"fld_exp_storage", 2000}, {"fld_eligible_income", -500}},
         {{"fld_allowable_move_exp", 0}, {"fld_unused_amt", 2000}}},
        {"just far enough", {{"fld_1", 49.995}, {"fld_exp_storage", 2000}, {"fld_eligible_income", 500}},
         {{"fld_allowable_move_exp", 500}, {"fld_unused_amt", 1500}}},
        {"too near", {{"fld_1", 49.99}, {"fld_exp_storage", 2000}, {"fld_eligible_income", 500}},
         {{"fld_net_move_exp", 2000}, {"fld_allowable_move_exp", 0}, {"fld_unused_amt", 0}}},
    });
}

TEST(T1M, AsksForWhatDecidesTheDeduction)
{
    // A distance or income of 0 counts as answered. At 44 - 5 = 39 the distance itself is
    // questioned and the missing income isn't; once 2000 repaid covers the 2000 spent, nothing is
    // asked at all.
    expectQuestions<Form>({{"fld_exp_storage", 2000}}, {
        {{{"fld_1", 100}, {"fld_2", 0}, {"fld_eligible_income", 0}}, ""},
        {{{"fld_1", 100}, {"fld_2", 0}}, "fld_eligible_income"},
        {{{"fld_2", 5}, {"fld_eligible_income", 5000}}, "fld_1"},
        {{{"fld_1", 100}, {"fld_eligible_income", 5000}}, "fld_2"},
        {{{"fld_1", 44}, {"fld_2", 5}}, "fld_1"},
        {{{"fld_reimbursement", 2000}}, ""},
    });
    // Here the move qualifies, so only details that lack their counterpart raise a question:
    // kilometres without a travel cost, or a transfer tax without the sale of the old home.
    expectQuestions<Form>({{"fld_1", 100}, {"fld_2", 0}, {"fld_eligible_income", 5000}}, {
        {{{"fld_kilometers", 180}, {"fld_exp_storage", 2000}}, "fld_exp_travel"},
        {{{"fld_tax_transfer", 3000}}, "fld_selling_price"},
        {{{"fld_tax_transfer", 3000}, {"fld_selling_price", 240000}}, ""},
    });
}

TEST(T1M, AsksAboutAMoveToTheSameAddress)
{
    // Case, outer spaces and "st" for "Street" make no difference. A missing old town doesn't rule
    // out the same address, but a different town does.
    expectQuestions<Form>({{"fld_1", 400}, {"fld_2", 0}, {"fld_exp_travel", 2000}, {"fld_eligible_income", 5000},
                           {"fld_newaddr", "12 Elm Street"}, {"fld_newaddr_city", "Sudbury"}}, {
        {{{"fld_oldaddr", "12 elm st"}, {"fld_oldaddr_city", "sudbury "}}, "fld_newaddr"},
        {{{"fld_oldaddr", "12 Elm Street"}}, "fld_newaddr"},
        {{{"fld_oldaddr", "12 Elm Street"}, {"fld_oldaddr_city", "Timmins"}}, ""},
        {{{"fld_oldaddr", "14 Elm Street"}, {"fld_oldaddr_city", "Sudbury"}}, ""},
        {{}, ""},
    });
}

TEST(T1M, CountsNoMoreThan15DaysOfTemporaryLiving)
{
    const char* const nights = "Only 15 days count on line 9: please enter those, and what they cost.";
    const char* const meals = "Only 15 days count on line 10: please enter those, and what they cost.";
    // Exactly 15 is accepted. The limit matters only if the days have a cost and the move is far
    // enough, so 60 nights pass with a cost of 0 or a distance of 30.
    expectMessages<Form>({{"fld_1", 100}, {"fld_2", 0}, {"fld_exp_temp_living", 4200}, {"fld_exp_temp_meals", 1035}}, {
        {{{"fld_num_nights_temp_living", 15}, {"fld_num_days_temp_living", 15}}, {}},
        {{{"fld_num_nights_temp_living", 60}}, {nights}, "fld_num_nights_temp_living"},
        {{{"fld_num_days_temp_living", 16}}, {meals}, "fld_num_days_temp_living"},
        {{{"fld_num_nights_temp_living", 60}, {"fld_exp_temp_living", 0}}, {}},
        {{{"fld_num_nights_temp_living", 60}, {"fld_1", 30}}, {}},
    });
}

TEST(T1M, TellsOtherCountries)
{
    // An empty country counts as Canada, as do short forms, whatever their case or leading space.
    for (const char* country : {"", "Canada", " canada", "CA", "CAN", "Can."}) {
        Form form;
        enter(form, {{"fld_oldaddr_country", country}});
        EXPECT_FALSE(form.oldTown.isAbroad()) << country;
    }
    // Cameroon starts with the same two letters as Canada, so comparing only those would be wrong.
    for (const char* country : {"France", "USA", "Cameroon"}) {
        Form form;
        enter(form, {{"fld_oldaddr_country", country}});
        EXPECT_TRUE(form.oldTown.isAbroad()) << country;
    }
}

TEST(T1M, IsKnownByTheNewCityAndStaysInItsYear)
{
    Form form;
    // Three different cities show which one the name is taken from.
    enter(form, {{"fld_oldaddr_city", "Halifax"}, {"fld_newaddr_city", "Calgary"}, {"fld_employer_city", "Airdrie"}});
    CString name;
    form.GetDisplayName(name);
    EXPECT_EQ(name, "Calgary");
    EXPECT_FALSE(form.ShouldBeImported(0, Alberta));
}

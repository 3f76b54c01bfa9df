// A house that was let, or equipment of a business: what its sale means for Area A, and where the gain belongs.
#include "calculation/Household.h"
#include "capitalgains/Sch3.h"
#include "capitalgains/T2091.h"
#include "core/T1.h"
#include "statements/business/T2125.h"
#include "statements/farming/T2042.h"
#include "statements/rental/T776.h"
#include "tests/Values.h"
#include "tests/calculation/Messages.h"
#include "tests/returns/AddForm.h"
#include <gtest/gtest.h>

namespace {

// Fragments of messages, not whole ones. They serve both as what is looked for and as what a case
// expects, so rewording a message means changing its fragment here too.
constexpr char AsksForProceeds[] = "Please enter in column 5 of Area A", AsksForCost[] = "Please enter in column 2 of Area A",
               AsksForClass[] = "Please enter the class of each property that you sold", AsksForGain[] = "You sold a building.",
               TellsOfLoss[] = "if even less than was left to write off",
               SaysTooMuch[] = "Please enter only what the building counted with";

std::vector<std::string> toldOf(const Household& household)
{
    std::vector<std::string> told;
    // The result follows the order of this list, not that of the messages. As vectors are compared
    // element by element, each case must name its fragments in this order too. A message with none
    // of these six goes unnoticed.
    for (const char* words : {AsksForProceeds, AsksForCost, AsksForClass, AsksForGain, TellsOfLoss, SaysTooMuch}) {
        if (isTold(household, words))
            told.push_back(words);
    }
    return told;
}

}

TEST(SoldBuildings, CountInAreaAAndOnSchedule3)
{
    // These two belong to one class 1 building: Area E has 325000 for it, and 200000 was left to
    // write off. Taking 200000 off in Area A ends the class at exactly 0 and brings the words on a
    // loss; 325000 is more than was left and doesn't.
    const Values sold = {{"fld_e_1_1", 1}, {"fld_e_3_1", 325000}}, left = {{"fld_a_1_1", 1}, {"fld_a_UCC1_1", 200000}};
    const auto with = [](std::initializer_list<Values> parts) {
        Values all;
        // Parts are strung together without merging, so no two parts of a case should name the
        // same field.
        for (const Values& part : parts)
            all.insert(all.end(), part.begin(), part.end());
        return all;
    };
    // Schedule 3's cost limits what Area A may take: 325000 is too much against 300000, 260000
    // isn't. With 50 percent ownership and a cost of 150000, 260000 must still pass, as the whole
    // house cost 300000. But where Schedule 3 has its own percent, 300000 is already the whole
    // cost; doubling it to 600000 would let 325000 through.
    const struct {
        const char* what;
        // A 0 that was entered is an answer, unlike a field left out: 0 as proceeds on Schedule 3
        // ends the question about the gain, and 0 in column 5 the one about the equipment.
        Values statement, schedule;
        std::vector<std::string> told;
    } cases[] = {
        {"nothing was sold", left, {}, {}},
        {"only Area E has it", with({sold, left}), {}, {AsksForProceeds, AsksForGain, TellsOfLoss}},
        {"and Schedule 3", with({sold, left}), {{"fld_138_disposition_1", 400000}, {"fld_138_costbase_1", 300000}}, {AsksForProceeds}},
        {"without what was left of it", sold, {{"fld_138_disposition_1", 400000}, {"fld_138_costbase_1", 300000}}, {AsksForCost}},
        {"and 0 there", with({sold, left, {{"fld_a_Disp_1", 260000}}}), {{"fld_138_disposition_1", 0}}, {}},
        {"without a class", {{"fld_e_3_1", 325000}}, {{"fld_138_disposition_1", 400000}}, {AsksForClass}},
        {"more than it had cost", with({sold, left, {{"fld_a_Disp_1", 325000}}}),
         {{"fld_138_disposition_1", 400000}, {"fld_138_costbase_1", 300000}}, {SaysTooMuch}},
        {"as it should be", with({sold, left, {{"fld_a_Disp_1", 260000}}}),
         {{"fld_138_disposition_1", 400000}, {"fld_138_costbase_1", 300000}}, {}},
        {"with one owner's part of the sale", with({sold, left, {{"fld_a_Disp_1", 260000}}}),
         {{"fld_138_disposition_1", 200000}, {"fld_138_costbase_1", 150000}}, {}},
        {"with that part of a house whose price doubled", with({sold, left, {{"fld_a_Disp_1", 260000}, {"fld_ownership_percent", 50}}}),
         {{"fld_138_disposition_1", 300000}, {"fld_138_costbase_1", 150000}}, {}},
        {"with the share of a couple", with({sold, left, {{"fld_a_Disp_1", 325000}, {"fld_ownership_percent", 50}}}),
         {{"fld_138_disposition_1", 400000}, {"fld_138_costbase_1", 300000}, {"fld_138_percent", 50}}, {SaysTooMuch}},
        {"only Area A has it", with({left, {{"fld_a_Disp_1", 325000}}}), {}, {AsksForGain}},
        {"which ends the class", with({left, {{"fld_a_Disp_1", 200000}}}), {}, {AsksForGain, TellsOfLoss}},
        {"a partnership's", with({sold, left, {{"fld_a_Disp_1", 260000}, {"fld_ownership", TaxData_T776New::Partnership}}}), {}, {}},
        {"equipment that was written off", {{"fld_d_1_1", 8}, {"fld_d_3_1", 500}, {"fld_a_1_1", 8}, {"fld_a_Disp_1", 500}}, {}, {}},
        {"equipment that wasn't", {{"fld_d_1_1", 8}, {"fld_d_3_1", 500}, {"fld_a_1_1", 8}, {"fld_a_UCC1_1", 900}}, {}, {AsksForProceeds}},
        {"and that brought nothing", {{"fld_d_1_1", 8}, {"fld_d_3_1", 500}, {"fld_a_1_1", 8}, {"fld_a_UCC1_1", 900}, {"fld_a_Disp_1", 0}},
         {}, {}},
    };
    for (const auto& [what, statement, schedule, told] : cases) {
        // Each case gets its own household, so that no form or message of the one before it can
        // count.
        Household household = newHousehold();
        enter(addForm<TaxData_T776New>(*household[0], T776), statement);
        // Without entries the form isn't even added, which differs from a Schedule 3 that has a 0.
        if (!schedule.empty())
            enter(addForm<TaxData_Sch3>(*household[0], Sch3), schedule);
        updateReturns(household);
        // A failure here doesn't stop the loop; the case's words tell which one it was.
        EXPECT_EQ(toldOf(household), told) << what;
    }
}

TEST(SoldBuildings, MayHaveBeenAHomeOrABusiness)
{
    Household household = newHousehold();
    auto& shop = addForm<TaxData_T2125_New>(*household[0], T2125);
    // 90000 in Area E against 70000 left, with neither column 5 nor a gain entered, so both
    // questions are open at once.
    enter(shop, {{"fld_e_1_1", 1}, {"fld_e_3_1", 90000}, {"fld_a_1_1", 1}, {"fld_a_UCC1_1", 70000}});
    updateReturns(household);
    EXPECT_TRUE(isLedTo(household, shop.capitalCost.classes[1].fld_a_Disp));
    EXPECT_TRUE(isLedTo(household, household[0]->t1().fld_127));
    addForm<TaxData_T2091>(*household[0], T2091).fld_9954 = 300000;
    // The form came after the first update, so the messages must be worked out again before they
    // are read.
    updateReturns(household);
    EXPECT_TRUE(isTold(household, "unless it is the home on Form T2091"));             // which may be another building
}

TEST(SoldBuildings, ConcernBothOfACoupleButTheirAreaAOnlyOne)
{
    Household household = newCouple();
    auto& house = addForm<TaxData_T776New>(*household[1], T776);
    // No sale is entered yet: the first check rests on the last year and the 200000 that is left.
    enter(house, {{"fld_ownership_percent", 50}, {"fld_bSpouseHasCopy", true}, {"fld_lastyear", true}, {"fld_a_1_1", 1},
                  {"fld_a_UCC1_1", 200000}});
    // Messages are fetched anew at each call, so the same lambda serves before and after the sale
    // is entered. Not every message needs to have a field, hence the test before its name is read.
    const auto isAskedInAreaA = [&household](int person) {
        const std::vector<TaxReturn::Message> messages = messagesOf(household, person);
        return std::ranges::any_of(messages, [](const auto& each) { return each.field && each.field->name == "fld_a_Disp_1"; });
    };
    updateReturns(household, &house);
    EXPECT_TRUE(isAskedInAreaA(1) && !isAskedInAreaA(0));                   // what is left of it
    enter(house, {{"fld_e_1_1", 1}, {"fld_e_3_1", 325000}});
    updateReturns(household, &house);
    EXPECT_TRUE(isAskedInAreaA(1) && !isAskedInAreaA(0));                   // what it was sold for
    EXPECT_TRUE(isTold(household, AsksForGain));
}

TEST(SoldBuildings, OfAFarmMayBeQualified)
{
    Household household = newHousehold();
    ClassRow& barn = addForm<TaxData_T2042New>(*household[0], T2042).capitalCost.classes[1];
    barn.fld_a_1 = 6;
    barn.fld_a_Disp = 90000;
    // Its rows stay empty: the 90000 in Area A alone must lead to the row for farms and fishing.
    const auto& schedule = addForm<TaxData_Sch3>(*household[0], Sch3);
    updateReturns(household);
    EXPECT_TRUE(isLedTo(household, schedule.period2.farmAndFishing.rows[1].fld_disposition));
}

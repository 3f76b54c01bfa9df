#include "forms/work/T777.h"
#include "tests/Pages.h"
#include "tests/Values.h"

using Form = TaxData_T777New;

TEST(T777, WritesOffEachClass)
{
    expectEach<Form>({}, {
        {"nothing", {}, {{"fld_partA_8_1", 20}, {"fld_partA_8_4", 40}, {"fld_partB_8_1", 30}, {"fld_9368", 0}}},
        {"an instrument", {{"fld_partA_2_1", 1000}, {"fld_partA_3_1", 500}, {"fld_partA_AdjAIIP_1", -200}},
         {{"fld_partA_5_1", 1500}, {"fld_partA_6_1", 250}, {"fld_partA_7_1", 1250}, {"fld_partA_9_1", 250}, {"fld_partA_10_1", 1250},
          {"fld_1777", 250}, {"fld_motor_7", 0}}},
        {"a truck", {{"fld_partA_2_2", 10000}, {"fld_partA_3_2", 4000}},
         {{"fld_partA_9_2", 3600}, {"fld_partA_10_2", 10400}, {"fld_1777", 0}, {"fld_motor_7", 3600}}},
        {"without the half-year rule", {{"fld_partA_2_2", 10000}, {"fld_partA_3_2", 4000}, {"fld_halfy_overwrite_2", true}},
         {{"fld_partA_6_2", 0}, {"fld_partA_9_2", 4200}, {"fld_partA_10_2", 9800}}},
        {"another one sold", {{"fld_partA_2_2", 10000}, {"fld_partA_3_2", 4000}, {"fld_partA_4_2", 1000}},
         {{"fld_partA_6_2", 1500}, {"fld_partA_7_2", 11500}, {"fld_partA_9_2", 3450}, {"fld_partA_10_2", 9550}}},
        {"sold for more than was left", {{"fld_partA_2_1", 1000}, {"fld_partA_4_1", 3000}, {"fld_partA_AdjAIIP_1", 9000}},
         {{"fld_partA_5_1", -2000}, {"fld_partA_DispReduceAIIP_1", 3000}, {"fld_partA_7_1", 0}, {"fld_partA_9_1", 0},
          {"fld_partA_10_1", 0}}},
        {"smaller claims, as typed", {{"fld_partA_2_2", 10000}, {"fld_CCA_overwrite_2", true}, {"fld_partA_9_2", 1000},
                                      {"fld_partA_2_3", 10000}, {"fld_CCA_overwrite_3", true}, {"fld_partA_9_3", 0}},
         {{"fld_partA_9_2", 1000}, {"fld_partA_10_2", 9000}, {"fld_partA_9_3", 0}, {"fld_partA_10_3", 10000}}},
        {"typed claims that can't be", {{"fld_partA_2_2", 10000}, {"fld_CCA_overwrite_2", true}, {"fld_partA_9_2", 5000},
                                        {"fld_partA_2_3", 10000}, {"fld_CCA_overwrite_3", true}, {"fld_partA_9_3", -5}},
         {{"fld_partA_9_2", 3000}, {"fld_partA_9_3", 0}}},
        // The first year's allowance for a vehicle without emissions is 75 %.
        {"an electric car", {{"fld_partA_3_3", 50000}, {"fld_partA_AdditionAIIP_3", 60000}, {"fld_partA_AdjAIIP_3", 75000}},
         {{"fld_partA_AdditionAIIP_3", 50000}, {"fld_partA_6_3", 0}, {"fld_partA_7_3", 125000}, {"fld_partA_9_3", 37500},
          {"fld_partA_10_3", 12500}, {"fld_motor_7", 37500}}},
        {"an electric van, with an old one sold",
         {{"fld_partA_3_4", 40000}, {"fld_partA_AdditionAIIP_4", 40000}, {"fld_partA_4_4", 4000}, {"fld_partA_AdjAIIP_4", 31500}},
         {{"fld_partA_DispReduceAIIP_4", 4000}, {"fld_partA_9_4", 27000}, {"fld_partA_10_4", 9000}}},
        {"never more than it cost", {{"fld_partA_3_3", 50000}, {"fld_partA_AdjAIIP_3", 500000}},
         {{"fld_partA_9_3", 50000}, {"fld_partA_10_3", 0}}},
    });
}

TEST(T777, WritesOffEachCar)
{
    const QDate now(TaxYear, 5, 3), before(TaxYear - 2, 5, 3), later(TaxYear + 1, 1, 2);
    expectEach<Form>({{"fld_partB_9_1", 20000}}, {
        {"of this year", {{"fld_partB_1_1", now}, {"fld_partB_5_1", 37000}},
         {{"fld_partB_7_1", 37000}, {"fld_partB_9_1", 11100}, {"fld_partB_10_1", 25900}}},
        {"bought from a relative", {{"fld_partB_1_1", now}, {"fld_partB_5_1", 37000}, {"fld_ws_bAIIP_1", false}},
         {{"fld_partB_7_1", 18500}, {"fld_partB_9_1", 5550}, {"fld_partB_10_1", 31450}}},
        {"without a date", {{"fld_partB_5_1", 37000}}, {{"fld_partB_9_1", 11100}, {"fld_partB_10_1", 25900}}},
        {"bought this year, after a change of the year", {{"fld_partB_1_1", now}, {"fld_partB_4_1", 20000}},
         {{"fld_partB_9_1", 6000}, {"fld_partB_10_1", 14000}}},
        {"private until this year", {{"fld_partB_1_1", before}, {"fld_partB_5_1", 20000}},
         {{"fld_partB_9_1", 3000}, {"fld_partB_10_1", 17000}}},
        {"bought and sold this year", {{"fld_partB_1_1", now}, {"fld_partB_5_1", 37000}, {"fld_partB_6_1", 30000}},
         {{"fld_partB_7_1", 0}, {"fld_partB_9_1", 0}, {"fld_partB_10_1", 0}}},
        {"of an earlier year", {{"fld_partB_1_1", before}, {"fld_partB_4_1", 20000}, {"fld_ws_bAIIP_1", true}},
         {{"fld_partB_7_1", 20000}, {"fld_partB_9_1", 6000}, {"fld_partB_10_1", 14000}}},
        {"of an earlier year, without a date", {{"fld_partB_4_1", 20000}}, {{"fld_partB_9_1", 6000}, {"fld_partB_10_1", 14000}}},
        {"of an earlier year, sold", {{"fld_partB_1_1", before}, {"fld_partB_4_1", 20000}, {"fld_partB_6_1", 15000}},
         {{"fld_partB_7_1", 10000}, {"fld_partB_9_1", 3000}, {"fld_partB_10_1", 0}}},
        {"of a later year", {{"fld_partB_1_1", later}, {"fld_partB_4_1", 20000}, {"fld_partB_5_1", 37000}},
         {{"fld_partB_7_1", 0}, {"fld_partB_9_1", 0}, {"fld_partB_10_1", 0}}},
        {"with a smaller claim", {{"fld_partB_4_1", 20000}, {"fld_partB_9_1", 1000}}, {{"fld_partB_9_1", 1000}, {"fld_partB_10_1", 19000}}},
        {"no claim below 0", {{"fld_partB_4_1", 20000}, {"fld_partB_9_1", -10}}, {{"fld_partB_9_1", 0}, {"fld_partB_10_1", 20000}}},
        {"two of them", {{"fld_partB_4_1", 20000}, {"fld_partB_4_3", 10000}, {"fld_partB_9_3", 500}, {"fld_partA_2_2", 1000}},
         {{"fld_partB_9_4", 6500}, {"fld_motor_7", 6800}}},
    });
}

TEST(T777, AddsUpTheExpenses)
{
    expectEach<Form>({}, {
        {"lines 1 to 14",
         {{"fld_1", 1}, {"fld_2", 20}, {"fld_4a", 600}, {"fld_5", 4000}, {"fld_6", 10000}, {"fld_7", 200000}, {"fld_8", 0.5},
          {"fld_1770", 1200}, {"fld_9", 5000}, {"fld_1776", 0.05}, {"fld_9973", 0.2}},
         {{"fld_4", 300}, {"fld_1770", 1000}, {"fld_after_9973", 220321.75}, {"fld_9368", 220321.75}}},
        {"three quarters of the kilometres",
         {{"fld_motor_1", 15000}, {"fld_motor_2", 20000}, {"fld_motor_3", 2000}, {"fld_motor_4", 1000}, {"fld_motor_5", 1500},
          {"fld_motor_6", 100}, {"fld_partA_2_2", 1000}, {"fld_motor_8", 60}, {"fld_motor_9", 30}, {"fld_motor_10", 10},
          {"fld_motor_13", 750}},
         {{"fld_mileageRatio", 0.75}, {"fld_motor_11", 5000}, {"fld_MotorEmpPortion", 3750}, {"fld_3", 3000}, {"fld_9368", 3000}}},
        {"more kilometres than there were", {{"fld_motor_1", 15000}, {"fld_motor_2", 10000}, {"fld_motor_3", 800}},
         {{"fld_motor_2", 15000}, {"fld_mileageRatio", 1}, {"fld_3", 800}}},
        {"no kilometres", {{"fld_motor_3", 800}}, {{"fld_3", 0}}},
        {"all paid back", {{"fld_motor_1", 10}, {"fld_motor_3", 800}, {"fld_motor_13", 1200}}, {{"fld_3", 0}}},
        {"a relocation", {{"fld_labour_reloc", 1000}, {"fld_labour_trans", 700}, {"fld_labour_meal", 300}, {"fld_labour_lodge", 1000},
                          {"fld_labour_EmpInc", 4000}},
         {{"fld_labour_elgbexp", 3000}, {"fld_labour_Deduction", 2000}, {"fld_labour_unused", 1000}, {"fld_1771", 2000},
          {"fld_9368", 2000}}},
        {"an expensive one", {{"fld_labour_lodge", 9000}, {"fld_labour_EmpInc", 20000}},
         {{"fld_labour_Deduction", 9000}, {"fld_labour_unused", 0}, {"fld_1771", 4000}}},
    });
}

namespace {

/** A quarter of the home costs 1,800 with what is left from last year. Of the income, 500 are there for it. */
const Values WorkAtHome = {{"fld_1", 2500}, {"fld_home_1", 1000}, {"fld_home_2", 100}, {"fld_home_3", 200}, {"fld_home_4", 700},
                           {"fld_home_5", 4000}, {"fld_ws_busi_pcnt", 25}, {"fld_home_9", 300}, {"fld_ws_overwrite_11", true},
                           {"fld_home_11", 3000}};

}

TEST(T777, ClaimsAWorkSpaceUpToTheIncome)
{
    expectEach<Form>(WorkAtHome, {
        {"little income", {}, {{"fld_home_8", 1500}, {"fld_home_12", 2500}, {"fld_homeExpense", 500}, {"fld_homeUnused", 1300},
                               {"fld_9945", 500}, {"fld_9368", 3000}}},
        {"other deductions from it", {{"fld_home_12", 2900}}, {{"fld_9945", 100}, {"fld_homeUnused", 1700}}},
        {"none", {{"fld_home_11", 0}}, {{"fld_9945", 0}, {"fld_homeUnused", 1800}}},
        {"enough", {{"fld_home_11", 40000}}, {{"fld_home_13", 37500}, {"fld_9945", 1800}, {"fld_homeUnused", 0}, {"fld_9368", 4300}}},
        {"no more than the whole home", {{"fld_home_11", 40000}, {"fld_ws_busi_pcnt", 250}}, {{"fld_home_8", 6000}}},
    });
}

TEST(T777, StartsTheNewYearWithWhatIsLeft)
{
    Form form;
    enter(form, WorkAtHome);
    enter(form, {{"fld_labour_lodge", 3000}, {"fld_labour_EmpInc", 100}, {"fld_partA_2_1", 1000}, {"fld_CCA_overwrite_1", true},
                 {"fld_partA_9_1", 0}, {"fld_partB_1_1", QDate(TaxYear - 1, 12, 1)}, {"fld_partB_2_1", 36000}, {"fld_partB_4_1", 20000},
                 {"fld_partB_9_1", 2000}});
    calculate(form);
    form.ChangeToNewYearData(false);
    form.m_dEmploymentIncome = 40000;
    calculate(form);
    expectAmounts("the new year", form, {
        {"fld_labour_reloc", 2950}, {"fld_home_9", 1350}, {"fld_home_11", 40000}, {"fld_ws_busi_pcnt", 25}, {"fld_9945", 1350},
        {"fld_partA_2_1", 1000}, {"fld_partA_9_1", 200}, {"fld_partB_2_1", 36000}, {"fld_partB_4_1", 18000}, {"fld_partB_9_1", 0}});
}

TEST(T777, AsksToRemoveItOnlyWhereItHoldsNothing)
{
    const std::vector<std::string> toRemove = {"Please enter your expenses, or remove this form."};
    expectMessages<Form>({}, {
        {{}, toRemove}, {{{"fld_motor_3", 800}}, toRemove}, {{{"fld_1", 1}}, {}},
        {{{"fld_home_9", 10}}, {}}, {{{"fld_labour_lodge", 10}}, {}}, {{{"fld_partA_2_4", 10}}, {}}, {{{"fld_partB_4_2", 10}}, {}},
    });
}

TEST(T777, AsksForTheKilometresOfACar)
{
    expectQuestions<Form>({{"fld_partA_2_2", 1000}}, {
        {{}, "fld_motor_1"}, {{{"fld_motor_1", 0}}, ""}, {{{"fld_motor_1", 10}}, "fld_motor_2"},
        {{{"fld_motor_1", 10}, {"fld_motor_2", 20}}, ""}});
    expectQuestions<Form>({{"fld_motor_1", 10}, {"fld_motor_2", 10}, {"fld_motor_3", 900}}, {
        {{}, "fld_partB_2_1"}, {{{"fld_partB_2_1", 0}}, ""}, {{{"fld_motor_9", 900}}, ""}, {{{"fld_partA_2_4", 900}}, ""},
        {{{"fld_motor_9", 900}, {"fld_partA_2_4", 900}}, "fld_motor_9"}});
}

TEST(T777, AsksForTheWagesOfAFarJob)
{
    expectQuestions<Form>({{"fld_labour_lodge", 3600}}, {
        {{}, "fld_labour_EmpInc"}, {{{"fld_labour_EmpInc", 0}}, ""}, {{{"fld_labour_EmpInc", 20000}}, ""}});
}

TEST(T777, AsksForThePartOfTheHome)
{
    expectQuestions<Form>({{"fld_home_1", 1000}}, {
        {{}, "fld_ws_busi_pcnt"}, {{{"fld_ws_busi_pcnt", 0}}, ""}, {{{"fld_ws_busi_pcnt", 49}}, ""},
        {{{"fld_ws_busi_pcnt", 50}}, "fld_ws_busi_pcnt"}, {{{"fld_home_1", 0}, {"fld_ws_busi_pcnt", 60}}, ""}});
}

TEST(T777, TellsWhatCountsOfToolsAndArtistsExpenses)
{
    const struct {
        const char* line;
        double typed, counts;
        const char* message;                                // none without any words
    } cases[] = {
        {"fld_1770", 2300, 1000, "please enter $867.00"}, {"fld_1770", 1200, 1000, "$2,633.00 in all, or enter 0"},
        {"fld_1770", 900, 900, "$2,333.00 in all, or enter 0"},
        {"fld_1770", 2433, 1000, ""},                       // of which 1,000 count in any case
        {"fld_9973", 1500, 1000, "a fifth of what you earned as an artist"}, {"fld_9973", 1000, 1000, ""}};
    for (const auto& [line, typed, counts, message] : cases) {
        Form form;
        enter(form, {{line, typed}});
        calculate(form);
        expectAmounts(line, form, {{line, counts}, {"fld_9368", counts}});
        std::list<CString> messages;
        form.Warning(messages);
        ASSERT_EQ(messages.empty(), !*message) << line << ' ' << typed;
        if (*message) {
            EXPECT_TRUE(messages.front().contains(message)) << messages.front().toStdString();
            EXPECT_EQ(form.subjectOf(messages.front())->name, line);
        }
    }
}

TEST(T777, CountsInstrumentsAndCarsAsArtistsExpenses)
{
    expectEach<Form>({{"fld_9973", 1000}}, {
        {"kept and written off", {{"fld_1776", 300}, {"fld_partA_2_1", 1000}}, {{"fld_1777", 200}, {"fld_9973", 500}, {"fld_9368", 1000}}},
        {"expensive ones", {{"fld_1776", 1700}}, {{"fld_9973", 0}, {"fld_9368", 1700}}},
        {"half of a car's interest and allowance, without fuel",
         {{"fld_motor_1", 500}, {"fld_motor_2", 1000}, {"fld_motor_3", 800}, {"fld_motor_8", 100}, {"fld_partA_2_2", 1000}},
         {{"fld_3", 600}, {"fld_9973", 800}}},
        {"a car for which the employer pays", {{"fld_motor_1", 500}, {"fld_motor_8", 600}, {"fld_motor_13", 500}},
         {{"fld_3", 100}, {"fld_9973", 900}}},
    });
    expectQuestions<Form>({{"fld_1776", 300}}, {{{{"fld_9973", 701}}, "fld_9973"}, {{{"fld_9973", 700}}, ""}});
}

TEST(T777, AsksForWhatRaisesOrEndsTheAllowanceOfAClass)
{
    expectQuestions<Form>({{"fld_motor_1", 10}, {"fld_motor_2", 10}}, {
        {{{"fld_partA_3_3", 50000}}, "fld_partA_AdditionAIIP_3"}, {{{"fld_partA_3_3", 50000}, {"fld_partA_AdditionAIIP_3", 0}}, ""},
        {{{"fld_partA_3_4", 50000}, {"fld_partA_AdditionAIIP_4", 50000}}, "fld_partA_AdjAIIP_4"},
        {{{"fld_partA_3_3", 70151}, {"fld_partA_AdditionAIIP_3", 70151}, {"fld_partA_AdjAIIP_3", 0}}, "fld_partA_3_3"},
        {{{"fld_partA_3_4", 70151}, {"fld_partA_AdditionAIIP_4", 70151}, {"fld_partA_AdjAIIP_4", 0}}, ""},
        {{{"fld_partA_3_2", 50000}}, "fld_partA_AdditionAIIP_2"}, {{{"fld_partA_3_2", 80000}, {"fld_partA_AdditionAIIP_2", 80000}}, ""},
        {{{"fld_partA_2_2", 14000}, {"fld_partA_4_2", 12500}}, "fld_partA_4_2"},
        {{{"fld_partA_2_2", 14000}, {"fld_partA_4_2", 14000}}, ""},
        {{{"fld_partA_2_2", 14000}, {"fld_partA_3_2", 900}, {"fld_partA_AdditionAIIP_2", 900}, {"fld_partA_4_2", 12500}}, ""}});
    Form form;
    enter(form, {{"fld_partA_3_4", 50000}, {"fld_partA_AdditionAIIP_4", 50000}});
    calculate(form);
    std::list<CString> messages;
    form.Warning(messages);
    EXPECT_TRUE(messages.back().contains("enter $43,750.00 in column 8"));          // (50,000 + 43,750) × 40 % is 75 % of 50,000
}

TEST(T777, AsksForTheClaimOfACar)
{
    expectQuestions<Form>({}, {
        {{{"fld_partB_1_1", QDate(TaxYear, 5, 3)}, {"fld_partB_2_1", 37000}}, "fld_partB_5_1"},
        {{{"fld_partB_2_1", 37000}}, "fld_partB_5_1"},
        {{{"fld_partB_5_1", 37000}}, "fld_partB_9_1"}, {{{"fld_partB_4_2", 10000}}, "fld_partB_9_2"},
        {{{"fld_partB_5_1", 42550}, {"fld_partB_9_1", 0}}, ""}, {{{"fld_partB_5_1", 42551}, {"fld_partB_9_1", 0}}, "fld_partB_5_1"}});
}

TEST(T777, OpensWhatPeopleOverwrite)
{
    Form form;
    form.fld_ws_overwrite_11 = form.classes[2].fld_CCA_overwrite = true;
    QWidget window;
    pagesOf(form, &window);
    EXPECT_EQ(openAmong({"fld_home_11", "fld_partA_9_1", "fld_partA_9_2"}, window),
              (std::vector<std::string>{"fld_home_11", "fld_partA_9_2"}));
}

TEST(T777, FilesItsElement)
{
    Form form;
    enterLines(form);
    EXPECT_EQ(filed(form), "<sfd:EmploymentExpenseData>\n"
              + records({8862, 8520, 9281, 8523, 9200, 8910, 8810, 9270, 1770, 9131, 1771, 1776, 1777, 9973, 9945, 9368})
              + "</sfd:EmploymentExpenseData>");
}

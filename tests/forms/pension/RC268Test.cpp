/*
 * Checks a pension form whose deduction is limited by the contributions, the qualifying amount and
 * the room under the RRSP limit. The kind of plan decides which entries make up the prescribed
 * amount, which of them are asked for and which are open for typing. The tests follow the form
 * from calculation through messages and filing to its pages and the next year, where only the plan
 * is kept.
 */
#include "forms/pension/RC268.h"
#include "tests/Pages.h"
#include "tests/Values.h"

using Form = TaxData_RC268New;

TEST(RC268, DeductsNoMoreThanTheRRSPLimitLeaves)
{
    expectEach<Form>({{"fld_1", 5000}, {"fld_2", 3000}, {"fld_5", 8000}}, {
        {"much is left", {{"fld_RRSP_limit", 20000}}, {{"fld_5125", 3000}, {"fld_6", 12000}, {"fld_F20700", 3000}}},
        {"less is left", {{"fld_RRSP_limit", 10000}}, {{"fld_5125", 3000}, {"fld_6", 2000}, {"fld_F20700", 2000}}},
        {"nothing is left", {{"fld_RRSP_limit", 7000}}, {{"fld_5125", 3000}, {"fld_6", 0}, {"fld_F20700", 0}}},
    });
}

TEST(RC268, TakesThePrescribedAmountFromTheKindOfPlan)
{
    const Values ofAllPlans = {{"fld_line2", 2000}, {"fld_line3_a", 30000}, {"fld_line4", 1000}, {"fld_line5_a", 100000}};
    expectEach<Form>(ofAllPlans, {
        {"no answer", {}, {{"fld_yearlimit", 32490}, {"fld_5123", 0}}},
        {"money purchase", {{"fld_option", Form::MoneyPurchase}}, {{"fld_5123", 2000}}},
        {"money purchase, above the limit", {{"fld_option", Form::MoneyPurchase}, {"fld_line2", 40000}}, {{"fld_5123", 32490}}},
        {"defined benefit", {{"fld_option", Form::DefinedBenefit}}, {{"fld_line3", 3000}, {"fld_5123", 3000}}},
        {"defined benefit, above the limit", {{"fld_option", Form::DefinedBenefit}, {"fld_line3_a", 400000}},
         {{"fld_line3", 40000}, {"fld_5123", 32490}}},
        {"both, more compensation", {{"fld_option", Form::BothPlans}}, {{"fld_line5", 10000}, {"fld_line6", 10000}, {"fld_5123", 10000}}},
        {"both, more contributions", {{"fld_option", Form::BothPlans}, {"fld_line4", 15000}}, {{"fld_line6", 15000}, {"fld_5123", 15000}}},
    });
}

TEST(RC268, AsksForWhatThePlanNeeds)
{
    const char* const noPlan = "Please choose the benefit plan option in prescribed amount section.";
    const char* const noDeduction = "Field 51230 requires an amount in field 51205. ";
    const Values complete = {{"fld_1", 5000}, {"fld_2", 3000}, {"fld_RRSP_limit", 9000}, {"fld_option", Form::MoneyPurchase}};
    expectMessages<Form>(complete, {{{{"fld_line2", 1000}}, {}},
                                    {{{"fld_option", Form::NotAnswered}}, {noPlan}},
                                    {{{"fld_line2", 1000}, {"fld_2", 0}}, {noDeduction}, "fld_2"},
                                    {{{"fld_line2", 1000}, {"fld_1", 0}}, {noDeduction}, "fld_1"}});
    expectQuestions<Form>(complete, {{{}, "fld_line2"}, {{{"fld_line2", 0}}, ""}, {{{"fld_2", 0}}, ""},
                                     {{{"fld_option", Form::DefinedBenefit}}, "fld_line3_a"},
                                     {{{"fld_option", Form::BothPlans}, {"fld_line4", 0}}, "fld_line5_a"},
                                     {{{"fld_option", Form::BothPlans}, {"fld_line5_a", 0}}, "fld_line4"}});
    expectQuestions<Form>({{"fld_1", 5000}}, {{{}, "fld_2"}, {{{"fld_2", 3000}}, "fld_RRSP_limit"}});
}

TEST(RC268, FilesAPrescribedAmountWithEachDeduction)
{
    const struct {
        double contributions, employers;
        const char* records;
    } cases[] = {{3000, 2000, "51205 3000\n51230 2000\n"}, {3000, 0, "51205 3000\n51230 1\n"}, {0, 2000, "51230 2000\n"}, {0, 0, ""}};
    // No RRSP limit is typed here, yet 51205 is filed with 3,000. A deduction without a prescribed
    // amount files 1 for 51230, while a prescribed amount without a deduction is filed alone.
    for (const auto& [contributions, employers, records] : cases) {
        Form form;
        enter(form, {{"fld_1", contributions}, {"fld_2", 5000}, {"fld_option", Form::MoneyPurchase}, {"fld_line2", employers}});
        calculate(form);
        EXPECT_EQ(filed(form), records);
    }
}

TEST(RC268, OpensTheAmountsOfThePlanThatIsChosen)
{
    const std::pair<int, std::vector<std::string>> cases[] = {{Form::NotAnswered, {}},
                                                              {Form::MoneyPurchase, {"fld_line2"}},
                                                              {Form::DefinedBenefit, {"fld_line3_a"}},
                                                              {Form::BothPlans, {"fld_line4", "fld_line5_a"}}};
    for (const auto& [plan, open] : cases) {
        Form form;
        // The plan must be set before the pages are built, because the test reads which fields are
        // open right after that. The window is declared after the form and so is destroyed before
        // it.
        form.fld_option = plan;
        QWidget window;
        pagesOf(form, &window);
        EXPECT_EQ(openAmong({"fld_line2", "fld_line3_a", "fld_line4", "fld_line5_a"}, window), open) << plan;
    }
}

TEST(RC268, StartsTheNextYearWithTheSamePlan)
{
    Form form;
    fill(form);
    form.ChangeToNewYearData(false);
    EXPECT_EQ(form.fld_option, Form::DefinedBenefit);
    // The carried plan would itself count as a difference, so it is reset before the comparison
    // with a fresh form.
    form.fld_option = Form::NotAnswered;
    EXPECT_FALSE(form != Form());
}

#include "forms/work/TL2.h"
#include "tests/Values.h"

using Form = TaxData_TL2_New;

namespace {

struct Costs {
    double meals = 0, lodging = 0;
};

/** In the first and the last row, and in one that the log once lacked. */
void enter(TripLog& log, const Costs& costs)
{
    for (const int row : {1, 20, 36}) {
        log.rows[row].fld_meal = costs.meals / 3;
        log.rows[row].fld_lodge = costs.lodging / 3;
        log.rows[row].fld_mealNo = log.rows[row].fld_lodgeNo = 7;
    }
}

}

TEST(TL2, AllowsMealsInPartAndLodgingInFull)
{
    const struct {
        const char* what;
        Costs trips = {}, longHaulTrips = {};                           // Parts 2A and 2B
        double line2 = 0, line5 = 0, line10 = 0;                        // what the employer pays for them
        double line3 = 0, line6 = 0, line11 = 0, line12;
        const char* records;
    } cases[] = {
        {.what = "a railway employee", .trips = {1000, 300}, .line2 = 200, .line10 = 50, .line3 = 400, .line11 = 250, .line12 = 650,
         .records = "8523 1000\n9200 250\n"},
        // 140 meals at $23 on long trips, 10 on short ones
        {.what = "a long-haul truck driver", .trips = {230, 0}, .longHaulTrips = {3220, 420}, .line3 = 115, .line6 = 2576, .line11 = 420,
         .line12 = 3111, .records = "8523 230\n8528 3220\n9200 420\n"},
        {.what = "allowances for both kinds of trips", .trips = {1000, 300}, .longHaulTrips = {500, 100}, .line2 = 200, .line5 = 100,
         .line10 = 50, .line3 = 400, .line6 = 320, .line11 = 350, .line12 = 1070, .records = "8523 1000\n8528 500\n9200 350\n"},
        {.what = "an allowance larger than the meals leaves the others alone", .trips = {100, 0}, .longHaulTrips = {100, 0}, .line2 = 101,
         .line6 = 80, .line12 = 80, .records = "8523 100\n8528 100\n"},
        {.what = "larger allowances for all", .trips = {100, 60}, .longHaulTrips = {100, 0}, .line2 = 101, .line5 = 200, .line10 = 70,
         .line12 = 0, .records = "8523 100\n8528 100\n"},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.what);
        Form form;
        enter(form.trips, c.trips);
        enter(form.longHaulTrips, c.longHaulTrips);
        form.fld_after_8523 = c.line2;
        form.fld_after_8528 = c.line5;
        form.fld_before_9200 = c.line10;
        form.Calculate01();
        form.Calculate01();                     // adds up anew
        EXPECT_NEAR(form.fld_meal1, c.line3, 0.001);
        EXPECT_NEAR(form.fld_meal2, c.line6, 0.001);
        EXPECT_NEAR(form.fld_9200, c.line11, 0.001);
        EXPECT_NEAR(form.fld_total, c.line12, 0.001);

        EXPECT_EQ(filed(form), std::string("<sfd:MealLodgingExpenseData>\n") + c.records + "</sfd:MealLodgingExpenseData>");
        std::list<CString> messages;
        EXPECT_EQ(form.Validate(0, messages), c.line12 == 0);
        for (const CString& message : messages)
            EXPECT_EQ(form.subjectOf(message), &form.trips.rows[1].fld_meal);
    }
}

TEST(TL2, AsksWhereTheEmployerContradictsTheClaim)
{
    const Values longHaul = {{"fld_part2B_meal_1", 500}, {"fld_bQuestion4a", Form::Yes}};
    expectQuestions<Form>(longHaul, {
        {{}, ""}, {{{"fld_bQuestion4a", Form::No}}, "fld_bQuestion4a"}, {{{"fld_bQuestion4b", Form::No}}, "fld_bQuestion4a"},
        {{{"fld_bQ6Meals", Form::Yes}, {"fld_Q6aMealAmount", 400}}, "fld_after_8528"},
        {{{"fld_bQ6Meals", Form::Yes}, {"fld_Q6aMealAmount", 400}, {"fld_after_8528", 400}}, ""},
        {{{"fld_bQ6Meals", Form::Yes}, {"fld_Q6aMealAmount", 400}, {"fld_Q6bAmount", 400}}, ""}});
}

TEST(TL2, StartsTheNextYearWithTheSameEmployer)
{
    Form form;
    const Form fresh;
    form.fld_EmployerName = CString("Birch Haulage");
    form.fld_bQuestion4a = Form::Yes;
    form.fld_year = CString("2023");
    form.fld_from = form.fld_to = form.fld_SigDate = form.fld_EmployerDate = QDate(TaxYear, 5, 1);
    for (TripLog* log : {&form.trips, &form.longHaulTrips}) {
        for (Trip& trip : log->rows) {
            trip.fld_hometerminal = trip.fld_awayhometerminal = trip.fld_servclass = CString("Calgary");
            trip.fld_day = trip.fld_meal = 5;
        }
    }
    form.ChangeToNewYearData(false);
    CString name;
    form.GetDisplayName(name);
    EXPECT_EQ(name, "Birch Haulage");
    EXPECT_EQ(form.fld_bQuestion4a, Form::Yes);
    EXPECT_EQ(form.fld_year.value, QString::number(TaxYear));
    form.fld_EmployerName = fresh.fld_EmployerName;
    form.fld_bQuestion4a = fresh.fld_bQuestion4a;
    EXPECT_FALSE(form != fresh);
}

TEST(TL2, KnowsWhichRowsOlderFilesHave)
{
    const Form form;
    const std::pair<const CField&, unsigned> rows[] = {
        {form.trips.rows[19].fld_lodge, 65536}, {form.trips.rows[20].fld_hometerminal, 66036}, {form.trips.fld_meal_exp, 65536},
        {form.longHaulTrips.rows[1].fld_day, 65859}, {form.longHaulTrips.rows[20].fld_meal, 66036},
        {form.longHaulTrips.fld_meal_exp, 65536}};
    for (const auto& [field, version] : rows)
        EXPECT_EQ(field.since, version) << field.name;
}

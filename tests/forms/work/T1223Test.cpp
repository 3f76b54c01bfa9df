/*
 * Tests the deduction for a clergy residence, which is provided with the job, owned or rented, or
 * both within a year. A method, the housing benefit from the slips and the entered lines lead to
 * one deduction that a known income limits. The same cases check which field a warning points to
 * when the entries and the method disagree or something is missing. The other tests cover the
 * choice of method, the lines it opens on the page and what a new year clears.
 */
#include "forms/work/T1223.h"
#include "tests/Pages.h"
#include "tests/Values.h"

using Form = CTaxData_T1223;

TEST(T1223, DeductsWhatTheResidenceCosts)
{
    const struct {
        const char* what;
        Form::Method method;
        // The value of a residence that comes with the job. With both methods it is deducted first
        // and the rented home gets what income remains: of 24000, 20000 leaves 4000, although the
        // rent is 9000.
        double box30 = 0;
        Values entered, lines = {};
        double deduction;
        // Names of the fields that warnings point to, each followed by a space, in the order of
        // the warnings. Empty means that none may appear.
        const char* asksFor = "";
    } cases[] = {
        {.what = "rented all year", .method = Form::OwnedOrRented,
         .entered = {{"fld_income", 45000}, {"fld_month_qualified", 12}, {"fld_actualrent", 18000}},
         .lines = {{"fld_income_1third", 15000}, {"fld_line4", 10000}, {"fld_line5", 15000}, {"fld_line8", 18000}, {"fld_line9", 15000},
                   {"fld_line11", 15000}},
         .deduction = 15000},
        {.what = "rented for six months, with an office at home", .method = Form::OwnedOrRented,
         .entered = {{"fld_income", 12000}, {"fld_month_qualified", 6}, {"fld_actualrent", 9000}, {"fld_claimedbyyou", 1000}},
         .lines = {{"fld_income_1third", 4000}, {"fld_line4", 6000}, {"fld_line5", 6000}, {"fld_line8", 8000}, {"fld_line9", 6000}},
         .deduction = 6000},
        {.what = "earned less than the rent", .method = Form::OwnedOrRented,
         .entered = {{"fld_income", 5000}, {"fld_month_qualified", 12}, {"fld_actualrent", 12000}},
         .lines = {{"fld_line9", 10000}, {"fld_line11", 5000}}, .deduction = 5000},
        {.what = "others claim more than the rent", .method = Form::OwnedOrRented,
         .entered = {{"fld_income", 45000}, {"fld_month_qualified", 12}, {"fld_actualrent", 9000}, {"fld_claimedbyyou", 9500}},
         .lines = {{"fld_line8", 0}}, .deduction = 0},
        {.what = "income below 0", .method = Form::OwnedOrRented,
         .entered = {{"fld_income", -500}, {"fld_month_qualified", 12}, {"fld_actualrent", 9000}}, .deduction = 0},
        {.what = "a parsonage", .method = Form::Provided, .box30 = 20000, .entered = {}, .deduction = 20000},
        {.what = "a parsonage, with lines that count for a rented home", .method = Form::Provided, .box30 = 20000,
         .entered = {{"fld_income", 45000}, {"fld_month_qualified", 12}, {"fld_actualrent", 18000}}, .deduction = 20000,
         .asksFor = "fld_iMethodAorB "},
        {.what = "a rented home, with a parsonage on the slips", .method = Form::OwnedOrRented, .box30 = 7000,
         .entered = {{"fld_income", 45000}, {"fld_month_qualified", 12}, {"fld_actualrent", 9000}}, .deduction = 9000,
         .asksFor = "fld_iMethodAorB "},
        {.what = "a parsonage worth more than the income", .method = Form::Provided, .box30 = 20000, .entered = {{"fld_income", 12000}},
         .deduction = 12000, .asksFor = "fld_income "},
        {.what = "no parsonage on the slips", .method = Form::Provided, .entered = {}, .deduction = 0, .asksFor = "fld_iMethodAorB "},
        {.what = "a parsonage, then a rented home", .method = Form::Both, .box30 = 6000,
         .entered = {{"fld_income", 30000}, {"fld_month_qualified", 5}, {"fld_actualrent", 5000}}, .deduction = 11000},
        {.what = "both together worth more than the income", .method = Form::Both, .box30 = 20000,
         .entered = {{"fld_income", 24000}, {"fld_month_qualified", 12}, {"fld_actualrent", 9000}}, .deduction = 24000},
        {.what = "line 1 is missing", .method = Form::Both, .box30 = 6000,
         .entered = {{"fld_month_qualified", 12}, {"fld_actualrent", 9000}}, .deduction = 6000, .asksFor = "fld_income "},
        {.what = "line 3 is missing", .method = Form::OwnedOrRented, .entered = {{"fld_income", 12000}, {"fld_actualrent", 9000}},
         .deduction = 4000, .asksFor = "fld_month_qualified "},
        {.what = "line 6 is missing", .method = Form::OwnedOrRented, .entered = {{"fld_income", 12000}, {"fld_month_qualified", 12}},
         .deduction = 0, .asksFor = "fld_actualrent "},
        {.what = "no rent", .method = Form::OwnedOrRented,
         .entered = {{"fld_income", 12000}, {"fld_month_qualified", 12}, {"fld_actualrent", 0}}, .deduction = 0},
    };
    for (const auto& c : cases) {
        Form form;
        enter(form, {{"fld_iMethodAorB", c.method}});
        enter(form, c.entered);
        // Set directly, since it comes from the slips and isn't a line that the person fills in.
        // The calculation reads it, so it has to be there beforehand.
        form.dEmployerHousingBenefit = c.box30;
        calculate(form);
        expectAmounts(c.what, form, c.lines);
        EXPECT_EQ(form.fld_taxyear.value, QString::number(TaxYear));
        EXPECT_NEAR(form.dClergyResidenceDeduction, c.deduction, 0.005) << c.what;
        std::list<CString> messages;
        form.Warning(messages);
        std::string asked;
        // Joining the names checks the number and order of warnings in one comparison. It relies
        // on each message leading back to a field.
        for (const CString& message : messages)
            asked += form.subjectOf(message)->name + ' ';
        EXPECT_EQ(asked, c.asksFor) << c.what;
    }
}

TEST(T1223, NeedsAMethod)
{
    const std::string message = "Please choose on page 2 of Form T1223 how to calculate the clergy residence deduction.";
    // No choice and the number 3, which is none of the methods, are both refused with the same
    // message.
    expectMessages<Form>({}, {{{}, {message}},
                              {{{"fld_iMethodAorB", 3}}, {message}},
                              {{{"fld_iMethodAorB", Form::Both}}, {}},
                              {{{"fld_iMethodAorB", Form::Provided}}, {}},
                              {{{"fld_iMethodAorB", Form::OwnedOrRented}}, {}}});
}

TEST(T1223, OpensTheLinesThatCountWithTheMethod)
{
    // openAmong is compared with these as an ordered list, so the expected names keep this order.
    const std::vector<std::string> lines = {"fld_month_B", "fld_income", "fld_month_qualified", "fld_actualrent", "fld_claimedbyyou"};
    const std::pair<Form::Method, std::vector<std::string>> cases[] = {
        {Form::Both, lines}, {Form::Provided, {"fld_income"}}, {Form::OwnedOrRented, lines}};
    for (const auto& [method, open] : cases) {
        Form form;
        // Chosen before the pages are made, so this checks the state in which they first open.
        form.fld_iMethodAorB = method;
        QWidget window;
        // The result can be dropped because the pages are found again through the window.
        pagesOf(form, &window);
        EXPECT_EQ(openAmong(lines, window), open) << method;
    }
}

TEST(T1223, IsCertifiedAnewEachYear)
{
    Form form;
    // The date lies in the following year, when the form is signed for TaxYear. Employer and
    // method describe a lasting situation and are kept; the date and the income belong to one year
    // and are cleared.
    enter(form, {{"fld_employer", "Saint Anne's"}, {"fld_iMethodAorB", Form::Provided}, {"fld_income", 12000},
                 {"fld_certdate", QDate(TaxYear + 1, 2, 3)}});
    calculate(form);
    form.ChangeToNewYearData(false);
    EXPECT_EQ(form.fld_employer.value, "Saint Anne's");
    EXPECT_EQ(form.fld_iMethodAorB, Form::Provided);
    EXPECT_TRUE(form.fld_certdate.IsZero());
    EXPECT_EQ(form.fld_income, 0);
}

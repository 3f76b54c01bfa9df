#include "forms/special/T1A.h"
#include "tests/Pages.h"
#include "tests/Values.h"

using Form = TaxData_T1ANew;

TEST(T1A, AddsUpIncomeAndLosses)
{
    Form form;
    for (const auto& [name, field] : fieldsOf(form)) {
        if (name.starts_with("fld_income_") || name.starts_with("fld_loss_"))
            enter(form, {{name.c_str(), 10}});
    }
    calculate(form);
    expectAmounts("", form, {{"fld_TotalInc", 120}, {"fld_TotalInc_1", 120}, {"fld_NonCapLoss", 180}, {"fld_NonCapLoss_1", 180}});
}

TEST(T1A, SplitsTheLossIntoFarmingAndTheRest)
{
    expectEach<Form>({}, {
        {"wages, deductions, and losses of a farm and a business",
         {{"fld_income_1", 30000}, {"fld_loss_5", 44000}, {"fld_loss_8", 6000}, {"fld_a1", 5000}, {"fld_h1", 8000}, {"fld_h2", 2000},
          {"fld_6625", 10000}, {"fld_6631", 1000}, {"fld_6632", 500}},
         {{"fld_c", 25000}, {"fld_d", 25000}, {"fld_h", 6000}, {"fld_e", 6000}, {"fld_f", 19000}, {"fld_g", 10000},
          {"fld_NonCapLossEnd", 9000}, {"fld_i", 6000}, {"fld_j", 1500}, {"fld_j1", 4500}}},
        {"a loss that is all from the farm",
         {{"fld_income_1", 3000}, {"fld_loss_8", 8000}, {"fld_h1", 8000}},
         {{"fld_d", 5000}, {"fld_e", 5000}, {"fld_f", 0}, {"fld_i", 5000}}},
        {"more deductions than income",
         {{"fld_income_1", 3000}, {"fld_a1", 4000}, {"fld_loss_5", 7000}},
         {{"fld_c", 0}, {"fld_d", 7000}, {"fld_f", 7000}}},
        {"more income than losses",
         {{"fld_income_1", 9000}, {"fld_loss_8", 8000}, {"fld_h1", 8000}},
         {{"fld_d", 0}, {"fld_e", 0}, {"fld_f", 0}, {"fld_i", 0}}},
    });
}

TEST(T1A, AppliesNoMoreCapitalLossThanThereIs)
{
    expectEach<Form>({{"fld_66360", 6000}, {"fld_66370", 6000}, {"fld_66380", 6000}}, {
        {"", {{"fld_CapLossAvail", 10000}},
         {{"fld_amt_s", 1}, {"fld_CapLossAvailAdj", 10000}, {"fld_66360", 6000}, {"fld_66370", 4000}, {"fld_66380", 0}, {"fld_o", 10000},
          {"fld_CapLossFrwd", 0}, {"fld_NetCapLossFrwd", 0}}},
        {"a year that includes more of each gain", {{"fld_CapLossAvail", 30000}, {"fld_amt_s_inclusion_rate", 75}},
         {{"fld_CapLossAvailAdj", 20000}, {"fld_66380", 6000}, {"fld_CapLossFrwd", 2000}, {"fld_NetCapLossFrwd", 3000}}},
        {"no rate", {{"fld_CapLossAvail", 10000}, {"fld_amt_s_inclusion_rate", 0}},
         {{"fld_amt_s", 0}, {"fld_CapLossAvailAdj", 0}, {"fld_66360", 0}, {"fld_NetCapLossFrwd", 0}}},
        {"with the minus sign of Schedule 3", {{"fld_CapLossAvail", -8000}},
         {{"fld_66360", 0}, {"fld_66370", 0}, {"fld_66380", 0}, {"fld_CapLossFrwd", 0}, {"fld_NetCapLossFrwd", 0}}},
    });
    expectQuestions<Form>({{"fld_CapLossAvail", 8000}, {"fld_66380", 0}}, {
        {{}, ""},
        {{{"fld_CapLossAvail", -8000}}, "fld_CapLossAvail"},
        {{{"fld_66370", 5000}, {"fld_66380", 3001}}, "fld_66380"},
    });
    expectQuestions<Form>({{"fld_loss_5", 5000}}, {{{}, "fld_6627"}, {{{"fld_6625", 0}}, ""}, {{{"fld_6625", 4000}}, "fld_6627"}});
}

TEST(T1A, ReportsMoreThanWasLost)
{
    const Values losses = {{"fld_loss_5", 10000}, {"fld_loss_8", 5000}, {"fld_h1", 5000}, {"fld_area5_1", 3000}, {"fld_area4_1", 2000}};
    const auto message = [](const std::string& subtotal, const std::string& available) {
        return "Please apply less to earlier years: line " + subtotal + " cannot be more than line " + available + '.';
    };
    expectMessages<Form>(losses, {
        {{{"fld_6625", 4000}, {"fld_6626", 6000}, {"fld_6630", 5000}, {"fld_6650", 3000}, {"fld_6643", 2000}}, {}},
        {{{"fld_6625", 15000}, {"fld_6626", -5000}}, {message("M", "L")}},
        {{{"fld_6625", 1000}, {"fld_6627", 15000}}, {message("M", "L")}, "fld_6627"},
        {{{"fld_6630", 3000}, {"fld_6632", 3000}}, {message("O", "N")}},
        {{{"fld_6648", 3001}}, {message("Q", "P")}},
        {{{"fld_6642", 1000}, {"fld_6644", 1001}}, {message("X", "W")}},
    });

    Form form;
    enter(form, losses);
    enter(form, {{"fld_6625", 1000}, {"fld_6627", 15000}, {"fld_6630", 9000}, {"fld_6648", 8000}});
    calculate(form);
    expectAmounts("as typed", form,
                  {{"fld_6627", 15000}, {"fld_g", 16000}, {"fld_NonCapLossEnd", 0}, {"fld_j1", 0}, {"fld_area5_3", -5000}});
}

TEST(T1A, AsksForTheEarliestYearFirst)
{
    Form form;
    QWidget window;
    pagesOf(form, &window);
    for (const Form::Carryback& loss : form.carrybacks()) {
        for (int i = 0; i < 3; ++i) {
            const QString caption = window.findChild<QWidget*>(loss.applied[i]->name.c_str())->accessibleName();
            const QString year = QString::number(TaxYear - 3 + i), code = QString::number(loss.applied[0]->line + 10 * i);
            EXPECT_TRUE(caption.contains("applied to " + year) && caption.endsWith(code)) << caption.toStdString();
        }
    }
}

TEST(T1A, FilesWhatEachYearTakes)
{
    Form form;
    enterLines(form);
    EXPECT_EQ(filed(form), records({66250, 66260, 66270, 66300, 66310, 66320, 66360, 66370, 66380, 66420, 66430, 66440, 66480, 66490,
                                    66500}));
}

TEST(T1A, StaysInItsYear) { EXPECT_FALSE(Form().ShouldBeImported(0, Ontario)); }

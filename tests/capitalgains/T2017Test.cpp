#include "capitalgains/T2017.h"
#include "tests/Values.h"

TEST(T2017, AddsLastYearsReservesAndDeductsThisYears)
{
    expectEach<TaxData_T2017New>({}, {
        {"farm property", {{"fld_66815", 1000}, {"fld_66843", 20000}, {"fld_b4_66831", 9000}, {"fld_66831", 3000}, {"fld_66848", 500}},
         {{"fld_66844", 12000}, {"fld_B1", 8000}, {"fld_LineC", 9000}, {"fld_Line9", 9000}, {"fld_67060", 9000}}},
        {"small business shares", {{"fld_66883", 7000}, {"fld_Line11", 4000}, {"fld_66833", 5000}, {"fld_66905", 800}},
         {{"fld_66850", 9000}, {"fld_LineE", -2000}, {"fld_15", -2000}, {"fld_67060", -2000}}},
        {"sold to a child", {{"fld_66910", 600}, {"fld_66920", 450}}, {{"fld_After_66920", 150}, {"fld_67060", 150}}},
        {"a transfer lowers the gain", {{"fld_66935", 30000}}, {{"fld_Line24", -30000}, {"fld_67060", -30000}}},
        {"other property", {{"fld_66960", 80000}, {"fld_66990", 60000}},
         {{"fld_LineH", 20000}, {"fld_67060", 20000}, {"fld_67059", 0}}},
        {"everything", {{"fld_66815", 1}, {"fld_66843", 20}, {"fld_66883", 300}, {"fld_66910", 4000}, {"fld_66935", 2},
                        {"fld_66960", 50000}, {"fld_67030", 600000}},
         {{"fld_15", 321}, {"fld_Line24", 54319}, {"fld_Line24_1", 54319}, {"fld_67060", 654319}}},
        {"sold since June 25", {{"fld_28", 1}, {"fld_66835", 20}, {"fld_31", 300}, {"fld_66837", 4000}, {"fld_67057", 50000},
                                {"fld_66839", 600000}, {"fld_67058", 7000000}},
         {{"fld_67055", 21}, {"fld_67056", 4300}, {"fld_67059", 7654321}, {"fld_67060", 0}}},
    });
}

TEST(T2017, ChecksAmountsThatBelongTogether)
{
    expectMessages<TaxData_T2017New>({{"fld_66815", 100}, {"fld_66883", 100}, {"fld_Line11", 100}}, {
        {{{"fld_66848", 100}, {"fld_66905", 100}}, {}},
        {{{"fld_66848", 100.01}, {"fld_66905", 100.01}},
         {"Field 66848 cannot be greater than field 66815.", "Field 66905 cannot be greater than field 66850."}},
        {{{"fld_66848", -5}, {"fld_66815", 0}, {"fld_66905", 5}, {"fld_66883", 0}},
         {"There should be an amount in field 66815 since there is an amount in field 66848.",
          "There should be an amount in field 66883 since there is an amount in field 66905."}},
        {{{"fld_66831", 10}, {"fld_66833", 10}, {"fld_66835", 10}, {"fld_66837", 10}}, {}},
        {{{"fld_66831", 10}, {"fld_b4_66831", -10}, {"fld_66833", -100}, {"fld_66835", 10}, {"fld_28", -10}, {"fld_66837", 10},
          {"fld_31", -10}},
         {"Field 66831 requires an amount in field 66844.", "Field 66833 requires an amount in field 66850.",
          "Field 66835 requires an amount in field 67055.", "Field 66837 requires an amount in field 67056."}},
    });
}

TEST(T2017, AsksWhatIsReservedAgain)
{
    expectQuestions<TaxData_T2017New>({}, {
        {{}, ""},
        {{{"fld_66848", 50}}, "fld_66848"},
        {{{"fld_66815", 100}, {"fld_67030", 100}}, ""},             // for the last time
        {{{"fld_66843", 100}}, "fld_b4_66831"},
        {{{"fld_66883", 100}}, "fld_Line11"},
        {{{"fld_66910", 100}}, "fld_66920"},
        {{{"fld_66960", 100}}, "fld_66990"},
        {{{"fld_66960", 100}, {"fld_66990", 0}}, ""},
    });
}

TEST(T2017, FilesItsRecordsInTheOrderOfTheForm)
{
    TaxData_T2017New form;
    enterLines(form);
    EXPECT_EQ(filed(form), records({66815, 66843, 66831, 66844, 66848, 66883, 66833, 66850, 66905, 66910, 66920, 66935, 66960, 66990, 67030,
                                    67060, 66835, 67055, 66837, 67056, 67057, 66839, 67058, 67059}));
}

TEST(T2017, OpensTheNextYearWithThisYearsReserves)
{
    TaxData_T2017New form;
    enter(form, {{"fld_66815", 5}, {"fld_66843", 5}, {"fld_66883", 5}, {"fld_66910", 5}, {"fld_66960", 5}, {"fld_67030", 5}});
    calculate(form);
    EXPECT_FALSE(form.ShouldBeImported(0, Ontario));

    enter(form, {{"fld_b4_66831", 1}, {"fld_66831", 20}, {"fld_28", 300}, {"fld_66835", 4000},
                 {"fld_Line11", 2}, {"fld_66833", 30}, {"fld_31", 400}, {"fld_66837", 5000},
                 {"fld_66920", 3}, {"fld_67057", 40},
                 {"fld_66990", 4}, {"fld_67058", 50}, {"fld_66935", 600}, {"fld_66839", 7000}});
    calculate(form);
    EXPECT_TRUE(form.ShouldBeImported(0, Ontario));
    form.ChangeToNewYearData(false);
    calculate(form);
    expectAmounts("the next year", form, {{"fld_66843", 4321}, {"fld_66883", 5432}, {"fld_66910", 43}, {"fld_66960", 7654},
                                          {"fld_67060", 4321 + 5432 + 43 + 7654}, {"fld_67059", 0}});
    EXPECT_FALSE(form.ShouldBeImported(0, Ontario));

    form.ChangeToNewYearData(false);                // all of it has been taxed
    calculate(form);
    expectAmounts("two years on", form, {{"fld_67060", 0}});
}

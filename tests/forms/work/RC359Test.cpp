/*
 * Tests a tax on the part of an amount that exceeds 20 % of a person's pay, at a rate that depends
 * on the province of residence. The tests follow the calculation, the table of rates, the question
 * about missing pay, the filed record and the change to a new year.
 */
#include "forms/work/RC359.h"
#include "corvane/Places.h"
#include "tests/Values.h"

using Form = TaxData_RC359;

TEST(RC359, TaxesWhatExceedsAShareOfThePay)
{
    // In the first case 30000 - 5000 = 25000 of pay allows 20 %, or 5000; the other 5000 of 10000
    // is taxed at 0.5353, which gives 2676.50. Pay below 0 counts as 0, so then the whole 1000 is
    // taxed.
    const struct {
        const char* what;
        Values entered, expected;
    } cases[] = {
        {"an excess", {{"fld_1", 10000}, {"fld_2", 30000}, {"fld_3", 5000}},
         {{"fld_4", 25000}, {"fld_6", 5000}, {"fld_6821", 5000}, {"fld_8", 5000}, {"fld_10", 2676.50}}},
        {"none", {{"fld_1", 5000}, {"fld_2", 30000}}, {{"fld_6", 6000}, {"fld_6821", 0}, {"fld_10", 0}}},
        {"no pay that counts", {{"fld_1", 1000}, {"fld_2", 3000}, {"fld_3", 5000}}, {{"fld_4", 0}, {"fld_6821", 1000}, {"fld_10", 535.30}}},
    };
    for (const auto& [what, entered, expected] : cases) {
        Form form;
        form.residenceProvince = Ontario;
        enter(form, entered);
        calculate(form);
        expectAmounts(what, form, expected);
    }
}

TEST(RC359, KnowsTheHighestRateOfEachPlace)
{
    // Numbers outside the known places, on either side, get 0.47 and must not read past a table.
    const std::pair<int, double> rates[] = {
        {-1, 0.47}, {0, 0.47}, {Alberta, 0.48}, {BritishColumbia, 0.535}, {Manitoba, 0.504}, {NewBrunswick, 0.525}, {Newfoundland, 0.548},
        {NovaScotia, 0.54}, {NorthwestTerritories, 0.4705}, {Nunavut, 0.445}, {Ontario, 0.5353}, {PrinceEdwardIsland, 0.5175},
        {Quebec, 0.33}, {Saskatchewan, 0.475}, {Yukon, 0.48}, {Yukon + 1, 0.47}, {1000000, 0.47}};
    for (const auto& [province, rate] : rates) {
        Form form;
        form.residenceProvince = province;
        form.Calculate01();
        EXPECT_NEAR(form.fld_9, rate, 1e-9) << province;
    }
}

TEST(RC359, AsksForThePay)
{
    // A pay of 0 that was entered is an answer; only an empty field raises the question.
    expectQuestions<Form>({{"fld_1", 10000}}, {{{}, "fld_2"}, {{{"fld_2", 0}}, ""}, {{{"fld_2", 30000}}, ""}, {{{"fld_1", 0}}, ""}});
}

TEST(RC359, FilesOneSumForAllEmployers)
{
    Form form;
    form.fld_6821 = 5000;
    form.m_dOthersExcess = 700;
    NetfileGenObjParamStru filing;
    // Three instances write into the same filing, yet the record with 5000 + 700 may appear just
    // once.
    for (filing.instance = 0; filing.instance < 3; ++filing.instance)
        form.WriteNetfile(1, filing);
    EXPECT_EQ(filing.text, "68210 5700\n");
}

TEST(RC359, KeepsOnlyWhoseItIsForTheNextYear)
{
    Form form;
    fill(form);
    form.ChangeToNewYearData(false);
    Form named;
    // The "1" has to match what fill puts into text fields, or the comparison fails.
    enter(named, {{"fld_lastname", "1"}, {"fld_firstname", "1"}, {"fld_sin", "1"}});
    EXPECT_FALSE(form != named);
}

/*
 * Checks a form that sums income, contributions and repayments, files the contributions as one
 * amount, and rejects repayments above them.
 */
#include "forms/pension/RC383.h"
#include "tests/Values.h"

using Form = TaxData_RC383;

TEST(RC383, AddsUpIncomeContributionsAndRepayments)
{
    Form form;
    enter(form, {{"fld_5875", 20000}, {"fld_5881", 3000}, {"fld_Line4", 400}, {"fld_Line5", 150}, {"fld_5883", 300}, {"fld_5897", 50}});
    calculate(form);
    expectAmounts("", form, {{"fld_total", 23000}, {"fld_5882", 550}, {"fld_TotalRepayment", 350}});
    EXPECT_EQ(filed(form), "58750 20000\n58810 3000\n58820 550\n58830 300\n58970 50\n");
}

TEST(RC383, RepaysNoMoreThanWasContributed)
{
    const char* const tooMuch = "The sum of field 58830 and field 58970 cannot be greater than field 58820.";
    // Repaying exactly 400 of 400 is allowed, one cent more is not. The message points to the
    // first repayment field, or to the second if only that one is filled.
    expectMessages<Form>({{"fld_Line4", 400}}, {{{{"fld_5883", 300}, {"fld_5897", 100}}, {}},
                                                {{{"fld_5883", 300}, {"fld_5897", 100.01}}, {tooMuch}, "fld_5883"},
                                                {{{"fld_5897", 401}}, {tooMuch}, "fld_5897"}});
}

/*
 * Checks the election to split a pension between spouses, from the amount that can be split to the
 * tax that moves with it. The calculation runs in four steps whose results feed each other, while
 * the checks and the filing read the fields as they stand. Both spouses hold a copy of the form,
 * so the tests try it from either side where their ages matter. Overwritten months and amounts
 * count only when their flags are set.
 */
#include "forms/pension/T1032.h"
#include "corvane/Filing.h"
#include "tests/schedules/Amounts.h"
#include <gtest/gtest.h>

namespace {

using Form = TaxData_T1032_New;
using Lines = AmountsOf<Form>;

// The order matters: the most that can be split and the elected amount come first, then the
// pension amounts, then the tax that follows the split, and last the tax of each spouse after the
// transfer.
void calculate(Form& form)
{
    form.CalculateMaxSplitInc();
    form.CalculatePensionInc();
    form.CalculateIncomeTax();
    form.CalculateIncomeTaxAfterAdjustment();
}

}

TEST(T1032, FollowsThePaperForm)
{
    const struct {
        const char* what;
        double pension;
        Lines typed, expected;
    } cases[] = {
        {"a pension alone", 40000, {{&Form::fld_68040, 6000}, {&Form::fld_TaxPensioner, 8000}, {&Form::fld_TaxPensionee, 1000}},
         {{&Form::fld_Line7, 86350}, {&Form::fld_Line17, 40000}, {&Form::fld_ElectedSplitAmt, 20000}, {&Form::fld_Line29, 0},
          {&Form::fld_Line30_J, 20000}, {&Form::fld_PensionIncAmtPensioner, 20000}, {&Form::fld_68050, 3000},
          {&Form::fld_Line437Pensioner, 5000}, {&Form::fld_Line437Pensionee, 4000}}},
        {"a retirement compensation arrangement", 100000, {{&Form::fld_68026, 50000}},
         {{&Form::fld_Line8, 26350}, {&Form::fld_Line15, 0}, {&Form::fld_Line17, 126350}, {&Form::fld_MaxSplitPension, 63175},
          {&Form::fld_Line29, 13175}, {&Form::fld_Line30_J, 50000}, {&Form::fld_PensionIncAmtPensioner, 50000}}},
        {"veterans benefits besides", 30000, {{&Form::fld_68025, 10000}, {&Form::fld_68026, 100000}},
         {{&Form::fld_after_68025, 20000}, {&Form::fld_Line8, 100000}, {&Form::fld_Line12, 120000}, {&Form::fld_Line16, 6350},
          {&Form::fld_Line17, 126350}}},
        {"more tax than income", 1000, {{&Form::fld_68040, 6000}}, {{&Form::fld_68040, 1000}, {&Form::fld_68050, 500}}},
        {"nothing to split", 0, {{&Form::fld_68040, 6000}, {&Form::fld_TaxPensionee, 100}},
         {{&Form::fld_68050, 0}, {&Form::fld_Line437Pensionee, 100}}},
        {"negative entries", 40000, {{&Form::fld_68025, -100}, {&Form::fld_68026, -100}, {&Form::fld_68040, -100}},
         {{&Form::fld_Line17, 40000}, {&Form::fld_68050, 0}}},
    };
    for (const auto& [what, pension, typed, expected] : cases) {
        Form form;
        form.fld_ws_68020.fld_6802 = pension;
        for (const auto& [field, amount] : typed)
            form.*field = amount;
        calculate(form);
        expectAmounts(what, form, expected);
    }
}

TEST(T1032, SplitsNoMoreThanItsShareOfTheYear)
{
    const struct {
        bool overwritesMonths;
        double months;
        bool overwritesAmount;
        double amount, expected;
    } cases[] = {{false, 6, false, 5000, 20000}, {true, 6, false, 5000, 10000}, {true, 13, true, 5000, 5000},
                 {true, 6, true, 15000, 10000},  {false, 12, true, -5000, 0},   {true, -1, false, 0, 0}};
    // Six months allow 40,000 / 2 x 6 / 12 = 10,000. That cuts a typed 15,000 but leaves lower
    // amounts alone, and negative months or amounts give 0. Without the flags, the typed 6 and
    // 5,000 are ignored.
    for (const auto& [overwritesMonths, months, overwritesAmount, amount, expected] : cases) {
        Form form;
        form.fld_ws_68020.fld_6802 = 40000;
        form.fld_bOverwriteMonth = overwritesMonths;
        form.fld_68030 = months;
        form.fld_E_overwrite = overwritesAmount;
        form.fld_ElectedSplitAmt = amount;
        calculate(form);
        EXPECT_EQ(form.fld_ElectedSplitAmt, expected) << months << " months, " << amount;
    }
}

/** 20,000 of a pension of 40,000. */
TEST(T1032, CountsOnlySomePensionsForASpouseUnder65)
{
    const struct {
        const char* what;
        int transferee;
        double months, ineligible, expected, rest;
    } cases[] = {
        {"most of it counts", 60, 12, 15000, 5000, 15000}, {"enough counts for the whole amount", 60, 12, 21000, 20000, 0},
        {"little counts", 60, 12, 37000, 1500, 18500},     {"for half a year", 60, 6, 37000, 750, 9250},
        {"no limit from 65 on", 65, 12, 37000, 20000, 0},  {"all of it counts", 60, 12, 0, 20000, 0},
    };
    // Line M and the rest always add up to the split amount. With 37,000 ineligible, half of the
    // other 3,000 counts, leaving 18,500 of 20,000. Six months halve both the split and the share:
    // 750 and 9,250.
    for (const auto& [what, transferee, months, ineligible, expected, rest] : cases) {
        for (const auto whose : {Form::Yes, Form::No}) {            // both copies say the same
            Form form;
            form.fld_IsPensioner = whose;
            (whose == Form::Yes ? form.m_iSpouseAge : form.m_iAge) = transferee;
            (whose == Form::Yes ? form.m_iAge : form.m_iSpouseAge) = 70;
            form.fld_ws_68020.fld_6802 = 40000;
            form.fld_ws_68020.fld_IneligiblePensionIncome = ineligible;
            form.fld_bOverwriteMonth = true;
            form.fld_68030 = months;
            calculate(form);
            EXPECT_EQ(form.fld_Line33_M, expected) << what;
            EXPECT_EQ(form.getF5344(), rest) << what;

            form.fld_ws_overwrite_line33 = true;
            form.fld_Line33_M = 700;
            calculate(form);
            // An overwritten line M holds only for a transferee under 65; from 65 on, the
            // calculation restores the full 20,000.
            EXPECT_EQ(form.fld_Line33_M, transferee < 65 ? 700 : 20000) << what;
        }
    }
}

TEST(T1032, ChecksTheElection)
{
    const auto messagesOf = [](const Form& election) {
        std::list<CString> messages;
        Form form;
        form = election;
        // The ages are set separately, so the checks see them whether or not the assignment
        // carries them.
        form.m_iAge = election.m_iAge;
        form.m_iSpouseAge = election.m_iSpouseAge;
        const int count = form.Validate(0, messages);
        // The count covers Validate alone, so it must be compared before Warning adds to the same
        // list.
        EXPECT_EQ(count, int(messages.size()));
        form.Warning(messages);
        QStringList starts;
        for (const CString& message : messages)
            starts += message.left(20);
        return starts.join('|').toStdString();
    };
    Form form;
    EXPECT_EQ(messagesOf(form), "Please enter on line");
    form.fld_IsPensioner = Form::Yes;
    EXPECT_EQ(messagesOf(form), "You have no pension ");
    form.m_iAge = 64;
    // Nothing is calculated here; the amounts are set by hand as the checks would find them. At 64
    // the amount in field 68026 is refused, and at 65 it passes. The tax may not exceed the 3,000
    // in field 68020, so 3,000.99 fails and 2,999.99 passes.
    form.fld_Line17 = 3000.5;
    form.fld_ElectedSplitAmt = 100;
    form.fld_68020 = 3000;
    form.fld_68026 = 0.01;
    EXPECT_EQ(messagesOf(form), "Field 68025/68026 ca|Please enter the tax");
    form.m_iAge = 65;
    form.fld_68040 = 3000.99;
    EXPECT_EQ(messagesOf(form), "The tax in field 680");
    form.fld_68040 = 2999.99;
    EXPECT_EQ(messagesOf(form), "");
    form.fld_IsPensioner = Form::No;
    // Now this copy belongs to the transferee, who is 60, and a note must be confirmed by the
    // review flag.
    form.m_iAge = 60;
    form.m_iSpouseAge = 70;
    EXPECT_EQ(messagesOf(form), "Please read the note");
    form.fld_LineM_review = true;
    EXPECT_EQ(messagesOf(form), "");
}

TEST(T1032, FilesAnElectionOnly)
{
    const auto recordsOf = [](Form& form) {
        NetfileGenObjParamStru filing;
        form.WriteNetfile(1, filing);
        return filing.text.toStdString();
    };
    Form form;
    form.fld_IsPensioner = Form::No;
    form.fld_68020 = 1;
    form.fld_68025 = 2;
    form.fld_68040 = 3.25;
    form.fld_68050 = 4.5;
    form.fld_68026 = 5;
    // Without a split amount there is no election, so nothing is filed although other fields are
    // filled. Months appear only once they are set to 11, and 68026 comes last, after 68050.
    EXPECT_EQ(recordsOf(form), "");
    form.fld_ElectedSplitAmt = 100;
    EXPECT_EQ(recordsOf(form), "68020 1\n68025 2\n68040 3.25\n68050 4.50\n68026 5\n");
    form.fld_68030 = 11;
    EXPECT_EQ(recordsOf(form), "68020 1\n68025 2\n68030 11\n68040 3.25\n68050 4.50\n68026 5\n");
}

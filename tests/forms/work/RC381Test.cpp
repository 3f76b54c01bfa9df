/*
 * Tests the months that count for CPP and QPP, and what follows from them. Elections, typed months
 * and the person's own months go into mockCPPQPPMonthIfNeeded, which sets fld_A, fld_B and the
 * months of self-employment. The later tests drive the same calculation through a page, compare
 * the errors of Validate, and compare the text that WriteNetfile produces. Flags on the form
 * decide whether elections count, so they are set before anything is calculated or validated.
 */
#include "corvane/pages/pages.h"
#include "forms/work/RC381.h"
#include "tests/Pages.h"
#include <QTest>
#include <gtest/gtest.h>

namespace {

using Form = TaxData_RC381;
using enum CPPElectionForm::OnWages;
using enum CPPElectionForm::OnBusiness;
using CTaxData_Form::Answer::NotAnswered;
using Amounts = std::vector<std::pair<CFloatField Form::*, double>>;

// Takes pointers to members instead of field names, so a misspelt field fails to compile. Amounts
// are assigned in the order listed.
void enter(Form& form, const Amounts& typed)
{
    for (const auto& [field, amount] : typed)
        form.*field = amount;
}

// Sets the three flags together, since the months and errors under test depend on elections being
// open to the person.
void askAboutElections(Form& form) { form.m_bCPT30Applies = form.m_bF372Applies = form.m_bF374Applies = true; }

}

TEST(RC381, CountsTheMonthsOfBothPlans)
{
    // Stopping in month 7 leaves the 6 months before it; resuming in month 3 counts that month
    // too, 12 - 3 + 1 = 10, but no more than the person's own months, here 8. Month 15 is taken as
    // 12 and leaves 11, while a missing month changes nothing. An election on wages lowers the CPP
    // months and leaves the QPP months at 12.
    const struct {
        const char* what;
        bool isAsked = true;                            // about elections
        bool isForPartOfYear = false;
        int months = 12;                                // for the person's age and health
        int cpt30 = NeverStopped;
        Amounts typed;
        double cpp, qpp;
        // Business months follow the CPP months unless box 372 or 374 changes them. Stopping in
        // month 7 would leave 6, but 4 months at line A are fewer and win. With both boxes filled
        // the stop decides, giving 6; resuming alone in month 10 gives 12 - 10 + 1 = 3, even with
        // no CPP months on wages.
        int business;
    } cases[] = {
        {.what = "the whole year", .typed = {}, .cpp = 12, .qpp = 12, .business = 12},
        {.what = "stops in January", .cpt30 = StoppedThisYear, .typed = {{&Form::fld_CPT30_Month, 1}}, .cpp = 0, .qpp = 12, .business = 0},
        {.what = "stops in July", .cpt30 = StoppedThisYear, .typed = {{&Form::fld_CPT30_Month, 7}}, .cpp = 6, .qpp = 12, .business = 6},
        {.what = "stops, without a month", .cpt30 = StoppedThisYear, .typed = {}, .cpp = 12, .qpp = 12, .business = 12},
        {.what = "stops in month 15", .cpt30 = StoppedThisYear, .typed = {{&Form::fld_CPT30_Month, 15}}, .cpp = 11, .qpp = 12,
         .business = 11},
        {.what = "resumes in March", .cpt30 = ResumedThisYear, .typed = {{&Form::fld_CPT30_Month2, 3}}, .cpp = 10, .qpp = 12,
         .business = 10},
        {.what = "resumes in March, 8 months", .months = 8, .cpt30 = ResumedThisYear, .typed = {{&Form::fld_CPT30_Month2, 3}}, .cpp = 8,
         .qpp = 8, .business = 8},
        {.what = "stopped before, whatever is typed", .cpt30 = StoppedBefore, .typed = {{&Form::fld_A, 9}}, .cpp = 0, .qpp = 12,
         .business = 0},
        {.what = "both typed", .typed = {{&Form::fld_A, 5}, {&Form::fld_B, 9}}, .cpp = 5, .qpp = 9, .business = 5},
        {.what = "less than no month", .typed = {{&Form::fld_A, -1}}, .cpp = 0, .qpp = 12, .business = 0},
        {.what = "typed, but not asked", .isAsked = false, .typed = {{&Form::fld_A, 9}, {&Form::fld_B, 9}}, .cpp = 12, .qpp = 12,
         .business = 12},
        {.what = "typed for a part of the year", .isAsked = false, .isForPartOfYear = true, .months = 11,
         .typed = {{&Form::fld_A, 9}, {&Form::fld_B, 12}}, .cpp = 9, .qpp = 11, .business = 9},
        {.what = "the business stops after the wages", .typed = {{&Form::fld_A, 4}, {&Form::fld_372, 7}}, .cpp = 4, .qpp = 12,
         .business = 4},
        {.what = "both boxes", .typed = {{&Form::fld_372, 7}, {&Form::fld_374, 10}}, .cpp = 12, .qpp = 12, .business = 6},
        {.what = "only the business resumes", .cpt30 = StoppedBefore, .typed = {{&Form::fld_374, 10}}, .cpp = 0, .qpp = 12, .business = 3},
    };
    for (const auto& c : cases) {
        Form form;
        if (c.isAsked)
            askAboutElections(form);
        form.m_bNoMonthProration = c.isForPartOfYear;
        form.m_iMonthsA = form.m_iMonthsB = c.months;
        form.fld_iCPT30Filed = c.cpt30;
        enter(form, c.typed);
        // A month count other than 12 is treated as overwritten, which has to be set after the
        // amounts are entered and before the calculation. A typed 12 therefore doesn't count as
        // overwritten: in the case for a part of the year, line B gets the person's 11 months.
        form.fld_overwrite_A = form.fld_A != 12;
        form.fld_overwrite_B = form.fld_B != 12;
        form.mockCPPQPPMonthIfNeeded();
        EXPECT_EQ(form.fld_A, c.cpp) << c.what;
        EXPECT_EQ(form.fld_B, c.qpp) << c.what;
        EXPECT_EQ(form.m_iSelfEmpMonths, c.business) << c.what;
    }
}

TEST(RC381, OpensTheMonthsThatMayBeOverwritten)
{
    Form form;
    form.m_iMonthsA = form.m_iMonthsB = 12;
    // Declared after the form, so the window and its pages are destroyed first, while the form
    // they show still exists.
    QWidget window;
    const auto pages = pagesOf(form, &window);
    // Calculates first and then reloads the page, because the widgets take their values and their
    // enabled state from the form.
    const auto recalculate = [&] {
        form.mockCPPQPPMonthIfNeeded();
        pages.front()->GetDataFromDoc();
    };
    // Stands in for the program's own reaction to an edit. With the window as context, the
    // connection ends when the window does.
    QObject::connect(pages.front(), &BaseTaxPage::edited, &window, recalculate);
    auto* box = window.findChild<StyledCheckBox*>("fld_overwrite_A");
    auto* months = window.findChild<DoubleLineEdit*>("fld_A");
    recalculate();
    EXPECT_FALSE(box->isEnabled() || months->isEnabled());

    // Once elections apply, the box opens but the months stay closed until it is ticked.
    form.m_bCPT30Applies = true;
    recalculate();
    EXPECT_TRUE(box->isEnabled() && !months->isEnabled());
    QTest::keyClick(box, Qt::Key_Space);
    // Selecting the text first makes the 6 replace the 12 rather than join it; Return then
    // completes the entry.
    months->selectAll();
    QTest::keyClicks(months, "6");
    QTest::keyClick(months, Qt::Key_Return);
    // Half a year halves the CPP limits, 73,200 to 36,600 and 68,500 to 34,250, and the difference
    // between them, 4,700 to 2,350. The QPP fields keep the whole year, so the two plans must not
    // share their months.
    const std::pair<const char*, const char*> shown[] = {
        {"fld_A", "6"}, {"fld_YAMPE", "36,600.00"}, {"fld_YMPE", "34,250.00"}, {"fld_BasicExemption", "1,750.00"},
        {"fld_Max2ndAdnCntr", "2,350.00"}, {"fld_B", "12"}, {"fld_YAMPE_QPP", "73,200.00"}, {"fld_YMPE_QPP", "68,500.00"},
        {"fld_BasicExemption_QPP", "3,500.00"}, {"fld_Max2ndAdnCntr_QPP", "4,700.00"}};
    for (const auto& [name, text] : shown)
        EXPECT_EQ(window.findChild<DoubleLineEdit*>(name)->text(), text) << name;
}

TEST(RC381, SaysWhatIsWrong)
{
    const CString noCPT30 = "Did you ask your employer to stop deducting CPP (Form CPT30)?",
                  noMonth = "Please enter the month from which on your Form CPT30 held, from 1 to 12.",
                  stopsLater = "Field 50372 can only be earlier than the month elected in form CPT30; if same, no need to claim field"
                               " 50372.",
                  tooManyMonths = "CPPable months at line A cannot exceed QPPable months at line B.",
                  noSchedule8 = "Please answer whether you made an election or revocation for self-employment income in prior years in"
                                " part 1.",
                  noStop = "Field 50372 is not allowed.", noResumption = "Field 50374 is not allowed.",
                  both = "Field 50372 and 50374 cannot be claimed at the same time.";
    // An unanswered question on CPT30 hides the one on Schedule 8, so the first case expects a
    // single error. In the third, line A stays at 12 and exceeds the 11 of line B. Whether the
    // business may stop or resume depends on Schedule 8, but wages stopped before also allow it to
    // resume.
    const struct {
        const char* what;
        int cpt30, schedule8;
        Amounts typed;
        std::list<CString> errors;
    } cases[] = {
        {"no answer", NotAnswered, NotAnswered, {}, {noCPT30}},
        {"no election, which wages wouldn't allow", NeverStopped, NotStopped, {}, {}},
        {"all that can be wrong at once", StoppedThisYear, NotAnswered, {{&Form::fld_B, 11}, {&Form::fld_372, 4}, {&Form::fld_374, 5}},
         {noMonth, stopsLater, tooManyMonths, noSchedule8, both}},
        {"stops though stopped", NeverStopped, Stopped, {{&Form::fld_372, 4}}, {noStop}},
        {"resumes without having stopped", NeverStopped, NotStopped, {{&Form::fld_374, 4}}, {noResumption}},
        {"resumes as the wages don't", StoppedBefore, NotStopped, {{&Form::fld_374, 4}}, {}},
    };
    for (const auto& c : cases) {
        Form form;
        askAboutElections(form);
        form.fld_iCPT30Filed = c.cpt30;
        form.fld_iSch8Filed = c.schedule8;
        enter(form, c.typed);
        std::list<CString> errors, confirmations;
        // The returned count must agree with the list, and the list is compared in order, so
        // rearranging the checks in Validate breaks this test.
        EXPECT_EQ(form.Validate(0, errors), int(c.errors.size())) << c.what;
        EXPECT_EQ(errors, c.errors) << c.what;
        // What Validate reports as an error, or accepts, must not come up again as a warning.
        form.Warning(confirmations);
        EXPECT_TRUE(confirmations.empty()) << c.what;
    }
}

TEST(RC381, FilesWhatAppliesInOrder)
{
    const struct {
        const char* what;
        // A plain function pointer is enough, because the lambdas capture nothing.
        void (*fill)(Form&);
        const char* records;
        ENUMTYPE_PROVINCE province = Ontario;
    } cases[] = {
        {"nothing", [](Form&) {}, ""},
        {"wages under both plans",
         [](Form& f) {
             // Contributions keep their cents while earnings are rounded to whole dollars: 40000.4
             // becomes 40000 and 39999.5 becomes 40000. Where a plan applies without amounts, 0.01
             // and 1 are filed in their place, as the next cases show.
             enter(f, {{&Form::fld_QPPPaid, 2336}, {&Form::fld_50331, 80.5}, {&Form::fld_50329, 40000.4},
                       {&Form::fld_Part3_CPPPaid, 2171.75}, {&Form::fld_50341, 12}, {&Form::fld_50339, 39999.5}});
         },
         "50330 2336.00\n50331 80.50\n50329 40000\n50340 2171.75\n50341 12.00\n50339 40000\n"},
        {"a slip from Quebec without contributions", [](Form& f) { f.m_iQPPCount = 1; }, "50330 0.01\n50329 1\n"},
        {"wages without contributions", [](Form& f) { f.fld_50339 = 3000; }, "50340 0.01\n50339 3000\n"},
        {"CPP in place of QPP", [](Form& f) { f.m_bFileCPPIfNoQPP = true; }, "50340 0.01\n50339 1\n"},
        {"QPP after all", [](Form& f) { f.m_bFileCPPIfNoQPP = f.m_bFileQPPLines = true; }, "50330 0.01\n50329 1\n"},
        {"other earnings", [](Form& f) { enter(f, {{&Form::fld_PensionSelfInc, 5000}, {&Form::fld_373, 600}, {&Form::fld_399, 70}}); },
         "50373 600\n50399 70\n"},
        {"a placement agency",
         [](Form& f) {
             f.fld_HasPlacementAgencyIncome = true;
             f.fld_PensionSelfInc = 2500;
             f.m_dSelfEmpEarnings = 5000;
         },
         "50371 5000\n"},
        {"its loss",
         [](Form& f) {
             // A loss is filed as 1, not as a negative amount or an empty record.
             f.fld_HasPlacementAgencyIncome = true;
             f.fld_PensionSelfInc = -250;
         },
         "50371 1\n"},
        {"a business in Quebec, that stops",
         [](Form& f) {
             // In Quebec the agency's income and the 600 of field 373 aren't filed. Having never
             // stopped, the business can stop but not resume, so only 50372 remains, with its
             // month padded to two digits.
             f.fld_HasPlacementAgencyIncome = true;
             f.fld_iSch8Filed = NotStopped;
             enter(f, {{&Form::fld_PensionSelfInc, 5000}, {&Form::fld_373, 600}, {&Form::fld_372, 7}, {&Form::fld_374, 4}});
         },
         "50372 07\n", Quebec},
        {"a business that resumes",
         [](Form& f) {
             // After an earlier stop it's the other way round: the 10 of field 374 is filed and
             // the 7 of field 372 is left out. Without an answer neither would be.
             f.fld_iSch8Filed = Stopped;
             enter(f, {{&Form::fld_372, 7}, {&Form::fld_374, 10}});
         },
         "50374 10\n"},
        {"a business that resumes, without an answer", [](Form& f) { f.fld_374 = 10; }, ""},
    };
    for (const auto& c : cases) {
        // The form is given a pointer to this, so it is declared first and outlives the form.
        ReturnInfo info;
        info.province = c.province;
        Form form;
        form.setReturn(&info);
        // Comes before the case's own function, which can then change any of these flags.
        askAboutElections(form);
        c.fill(form);
        NetfileGenObjParamStru filing;
        form.WriteNetfile(0, filing);
        EXPECT_EQ(filing.text, c.records) << c.what;
    }
}

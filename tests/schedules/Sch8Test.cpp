#include "corvane/pages/pages.h"
#include "schedules/Sch8.h"
#include "tests/Pages.h"
#include <QTest>
#include <gtest/gtest.h>

using enum CPPElectionForm::OnWages;
using enum CPPElectionForm::OnBusiness;
using CTaxData_Form::Answer::NotAnswered;

namespace {

/** Whom the return is for, and what they answer on the first page. */
struct Answers {
    bool mayElect = true;
    int cpt30 = NeverStopped;
    double cpt30Month = 0;
    int schedule8 = NotStopped;
    double stop = 0, resume = 0;                // boxes 50372 and 50374
};

void enter(TaxData_Sch8_14& form, const Answers& a)
{
    form.m_bCPT30Applicable = form.m_bF372Applicable = form.m_bF374Applicable = a.mayElect;
    form.fld_iCPT30Filed = a.cpt30;
    (a.cpt30 == ResumedThisYear ? form.fld_CPT30_Month2 : form.fld_CPT30_Month) = a.cpt30Month;
    form.fld_iSch8Filed = a.schedule8;
    form.fld_372 = a.stop;
    form.fld_374 = a.resume;
}

}

TEST(Sch8, CountsTheMonthsOfContributions)
{
    const struct {
        const char* what;
        int months = 12;                        // for the person's age and health
        Answers answers = {};
        double boxA = 12;
        int ofBusiness = 12;
    } cases[] = {
        {.what = "no election"},
        {.what = "disabled until April", .months = 8, .boxA = 8, .ofBusiness = 8},
        {.what = "stops in May", .answers = {.cpt30 = StoppedThisYear, .cpt30Month = 5}, .boxA = 4, .ofBusiness = 4},
        {.what = "stops in January", .answers = {.cpt30 = StoppedThisYear, .cpt30Month = 1}, .boxA = 0, .ofBusiness = 0},
        {.what = "no such month", .answers = {.cpt30 = StoppedThisYear, .cpt30Month = 15}, .boxA = 11, .ofBusiness = 11},
        {.what = "resumes in December", .answers = {.cpt30 = ResumedThisYear, .cpt30Month = 12}, .boxA = 1, .ofBusiness = 1},
        {.what = "resumes in January, disabled until April", .months = 8, .answers = {.cpt30 = ResumedThisYear, .cpt30Month = 1},
         .boxA = 8, .ofBusiness = 8},
        {.what = "stopped in an earlier year", .answers = {.cpt30 = StoppedBefore}, .boxA = 0, .ofBusiness = 0},
        {.what = "the business resumes in March", .answers = {.cpt30 = StoppedBefore, .schedule8 = Stopped, .resume = 3},
         .boxA = 0, .ofBusiness = 10},
        {.what = "the business stops in April", .answers = {.stop = 4}, .ofBusiness = 3},
        {.what = "the business would stop after the wages", .answers = {.cpt30 = StoppedThisYear, .cpt30Month = 3, .stop = 4},
         .boxA = 2, .ofBusiness = 2},
        {.what = "may not elect any more", .answers = {.mayElect = false, .cpt30 = StoppedBefore, .schedule8 = Stopped, .stop = 4}},
    };
    for (const auto& c : cases) {
        TaxData_Sch8_14 form;
        form.m_iCPPMonths = c.months;
        enter(form, c.answers);
        form.mockCPPQPPMonthIfNeeded();
        EXPECT_EQ(form.fld_A, c.boxA) << c.what;
        EXPECT_EQ(form.m_iSelfEmpMonths, c.ofBusiness) << c.what;
    }
}

TEST(Sch8, LetsSomePeopleLowerTheMonths)
{
    const struct {
        const char* what;
        double typed;
        double boxA;
        int months = 12;
        bool hasCPT16 = false, isPartOfYear = false, mayElect = false;
    } cases[] = {
        {.what = "nobody may without a reason", .typed = 3, .boxA = 12},
        {.what = "with a Form CPT16", .typed = 3, .boxA = 3, .hasCPT16 = true},
        {.what = "who may elect", .typed = 0, .boxA = 0, .mayElect = true},
        {.what = "in a return for a part of the year", .typed = 3, .boxA = 3, .months = 11, .isPartOfYear = true},
        {.what = "unless that is all of it", .typed = 3, .boxA = 12, .isPartOfYear = true},
        {.what = "but not raise them", .typed = 9, .boxA = 8, .months = 8, .hasCPT16 = true},
        {.what = "nor below 0", .typed = -2, .boxA = 0, .hasCPT16 = true},
    };
    for (const auto& c : cases) {
        TaxData_Sch8_14 form;
        form.m_iCPPMonths = c.months;
        form.m_bPeriodReturn = c.isPartOfYear;
        form.fld_bCPT16E = c.hasCPT16;
        enter(form, {.mayElect = c.mayElect});
        form.fld_overwrite_A = true;
        form.fld_A = c.typed;
        form.mockCPPQPPMonthIfNeeded();
        EXPECT_EQ(form.fld_A, c.boxA) << c.what;
    }
}

TEST(Sch8, OpensTheMonthsOnItsPage)
{
    TaxData_Sch8_14 form;
    QWidget window;
    const auto pages = pagesOf(form, &window);
    const auto recalculate = [&] {
        form.startFromEntries();
        form.m_iCPPMonths = 12;
        form.mockCPPQPPMonthIfNeeded();
        form.keepResults();
        for (BaseTaxPage* page : pages)
            page->GetDataFromDoc();
    };
    for (BaseTaxPage* page : pages)
        QObject::connect(page, &BaseTaxPage::edited, page, recalculate);
    recalculate();

    auto* hasCPT16 = window.findChild<StyledCheckBox*>("fld_bCPT16E");
    auto* overwrites = window.findChild<StyledCheckBox*>("fld_overwrite_A");
    auto* months = window.findChild<DoubleLineEdit*>("fld_A");
    EXPECT_FALSE(overwrites->isEnabled());
    QTest::keyClick(hasCPT16, Qt::Key_Space);
    EXPECT_FALSE(months->isEnabled());
    QTest::keyClick(overwrites, Qt::Key_Space);
    EXPECT_EQ(months->text(), "12");
    months->selectAll();
    QTest::keyClicks(months, "6");
    QTest::keyClick(months, Qt::Key_Return);
    const std::pair<const char*, const char*> limits[] = {{"fld_YAMPE", "36,600.00"}, {"fld_YMPE", "34,250.00"},
                                                          {"fld_BasicExemption", "1,750.00"}, {"fld_Max2ndAdnCntr", "2,350.00"}};
    for (const auto& [name, text] : limits)
        EXPECT_EQ(window.findChild<DoubleLineEdit*>(name)->text(), text) << name;

    QTest::keyClick(hasCPT16, Qt::Key_Space);
    EXPECT_EQ(months->text(), "12");
    EXPECT_FALSE(overwrites->isChecked() || overwrites->isEnabled() || months->isEnabled());
}

TEST(Sch8, OpensOnlyMonthsThatCount)
{
    const struct {
        const char* what;
        int cpt30, schedule8;
        bool mayStop, mayResume;                // the business
        bool isStopOpen = false, isResumptionOpen = false;
        double stop = 0;
    } cases[] = {
        {"the business never stopped", NeverStopped, NotStopped, true, true, true, false},
        {"it did", NeverStopped, Stopped, true, true, false, true},
        {"it did, and a month to stop is left over", NeverStopped, Stopped, true, true, true, true, 7},
        {"wages resumed, and the business can't stop", ResumedThisYear, NotStopped, false, true},
        {"wages stop, and the business can't resume", StoppedThisYear, Stopped, true, false},
        {"wages stopped before, and there is no business", StoppedBefore, NotAnswered, false, false},
    };
    for (const auto& c : cases) {
        TaxData_Sch8_14 form;
        enter(form, {.cpt30 = c.cpt30, .schedule8 = c.schedule8, .stop = c.stop});
        form.m_bF372Applicable = c.mayStop;
        form.m_bF374Applicable = c.mayResume;
        form.mockCPPQPPMonthIfNeeded();
        QWidget window;
        pagesOf(form, &window);
        EXPECT_EQ(window.findChild<DoubleLineEdit*>("fld_372")->isEnabled(), c.isStopOpen) << c.what;
        EXPECT_EQ(window.findChild<DoubleLineEdit*>("fld_374")->isEnabled(), c.isResumptionOpen) << c.what;
    }
}

TEST(Sch8, SaysWhichAnswersAreMissingOrContradictory)
{
    const CString noCPT30 = "Did you ask your employer to stop deducting CPP (Form CPT30)?",
                  noMonth = "Please enter the month from which on your Form CPT30 held, from 1 to 12.",
                  stopsLater = "Field 50372 can only be earlier than the month elected in form CPT30; if same, no need to claim field"
                               " 50372.",
                  resumesLater = "Field 50374 can only be earlier than the month elected in form CPT30; if same, no need to claim field"
                                 " 50374.",
                  noSchedule8 = "Please answer whether you made an election or revocation for self-employment income in prior years in"
                                " part 1.",
                  noStop = "Field 50372 is not allowed.", noResumption = "Field 50374 is not allowed.",
                  both = "Field 50372 and 50374 cannot be claimed at the same time.",
                  confirmLater = "If you want to stop contributing for your business earlier than for your wages, please enter the month in"
                                 " field 50372, otherwise 0.",
                  confirmNone = "You can stop contributing to the pension plan for your business: please enter the month in field 50372, or"
                                " 0 to go on.";
    const struct {
        const char* what;
        Answers answers;
        std::list<CString> errors = {}, confirmations = {};
        double wages = 40000;
    } cases[] = {
        {"may not elect", {.mayElect = false, .cpt30 = NotAnswered, .schedule8 = NotAnswered}},
        {"no answer", {.cpt30 = NotAnswered, .schedule8 = NotAnswered}, {noCPT30}},
        {"no month to stop in", {.cpt30 = StoppedThisYear}, {noMonth}, {confirmLater}},
        {"no month to resume in", {.cpt30 = ResumedThisYear, .schedule8 = Stopped}, {noMonth}},
        {"no election", {}, {}, {confirmNone}, 0},
        {"which wages wouldn't allow", {}},
        {"the business stops before the wages", {.cpt30 = StoppedThisYear, .cpt30Month = 6, .stop = 5}},
        {"in the same month", {.cpt30 = StoppedThisYear, .cpt30Month = 6, .stop = 6}, {stopsLater}},
        {"in a month, the wages in none", {.cpt30 = StoppedThisYear, .stop = 5}, {noMonth, stopsLater}},
        {"it resumes before them", {.cpt30 = ResumedThisYear, .cpt30Month = 6, .schedule8 = Stopped, .resume = 5}},
        {"in the same month", {.cpt30 = ResumedThisYear, .cpt30Month = 6, .schedule8 = Stopped, .resume = 6}, {resumesLater}},
        {"a month without an answer", {.schedule8 = NotAnswered, .stop = 4}, {noSchedule8}},
        {"stops though stopped", {.schedule8 = Stopped, .stop = 4}, {noStop}},
        {"stops and resumes", {.stop = 7, .resume = 3}, {noResumption, both}},
        {"resumes as the wages don't", {.cpt30 = StoppedBefore, .resume = 3}},
    };
    for (const auto& c : cases) {
        TaxData_Sch8_14 form;
        enter(form, c.answers);
        form.fld_50339 = c.wages;
        std::list<CString> errors, confirmations;
        EXPECT_EQ(form.Validate(0, errors), int(c.errors.size())) << c.what;
        EXPECT_EQ(errors, c.errors) << c.what;
        form.Warning(confirmations);
        EXPECT_EQ(confirmations, c.confirmations) << c.what;
    }
}

TEST(Sch8, AsksNothingWhereNoContributionIsDue)
{
    for (const auto& [business, questions] : {std::pair(3500, 0), {3600, 1}}) {
        TaxData_Sch8_14 form;
        enter(form, {.cpt30 = NotAnswered, .schedule8 = NotAnswered});
        form.m_iCPPMonths = 12;
        form.m_dSelfEmpEarnings = business;
        form.mockCPPQPPMonthIfNeeded();
        form.Calculate01();
        std::list<CString> messages;
        EXPECT_EQ(form.Validate(0, messages), questions) << business;
    }
}

TEST(Sch8, FilesItsRecords)
{
    const struct {
        const char* what;
        double wages = 0, paid = 0, secondPaid = 0;
        bool countsAsEmployed = false;
        double business = 0;
        bool hasAgency = false;
        double elected = 0, electedOfWages = 0;             // on Form CPT20
        Answers answers = {};
        int province = Ontario;
        const char* records = "";
    } cases[] = {
        {.what = "nothing"},
        {.what = "wages", .wages = 80000, .paid = 3867.5, .secondPaid = 188, .records = "50340 3867.50\n50341 188.00\n50339 80000\n"},
        {.what = "nothing deducted", .wages = 40000, .records = "50340 0.01\n50339 40000\n"},
        {.what = "wages of 0 that count", .countsAsEmployed = true, .records = "50340 0.01\n50339 1\n"},
        {.what = "a business without an agency", .business = 30000},
        {.what = "the earnings of the whole year", .business = 30000, .hasAgency = true, .answers = {.stop = 7},
         .records = "50371 30000\n50372 07\n"},
        {.what = "an agency without earnings", .hasAgency = true, .records = "50371 1\n"},
        {.what = "a loss", .business = -500, .hasAgency = true, .records = "50371 1\n"},
        {.what = "a loss beside wages", .wages = 40000, .paid = 2171.75, .business = -500, .hasAgency = true,
         .records = "50340 2171.75\n50339 40000\n50371 1\n"},
        {.what = "elected without wages", .elected = 3000, .records = "50373 3000\n"},
        {.what = "elected beside them", .wages = 40000, .paid = 2171.75, .elected = 3000, .electedOfWages = 2000,
         .records = "50340 2171.75\n50339 40000\n50373 3000\n50399 2000\n"},
        {.what = "Quebec works out the business", .wages = 40000, .paid = 2171.75, .business = 30000, .hasAgency = true, .elected = 3000,
         .electedOfWages = 2000, .answers = {.schedule8 = Stopped, .resume = 11}, .province = Quebec,
         .records = "50340 2171.75\n50339 40000\n50374 11\n"},
        {.what = "a month that isn't allowed", .answers = {.schedule8 = Stopped, .stop = 4}},
    };
    for (const auto& c : cases) {
        TaxData_Sch8_14 form;
        enter(form, c.answers);
        form.m_iCPPMonths = 12;
        form.m_iProvince = c.province;
        form.fld_50339 = c.wages;
        form.fld_50340 = c.paid;
        form.fld_50341 = c.secondPaid;
        form.m_bEmpPartFlagA = c.countsAsEmployed;
        form.m_dSelfEmpEarnings = c.business;
        form.fld_HasPlacementAgencyIncome = c.hasAgency;
        form.m_dCPT20NonT4Earnings = c.elected;
        form.m_dCPT20T4Earnings = c.electedOfWages;
        form.mockCPPQPPMonthIfNeeded();
        form.Calculate01();
        NetfileGenObjParamStru filing;
        form.WriteNetfile(0, filing);
        EXPECT_EQ(filing.text, c.records) << c.what;
    }
}

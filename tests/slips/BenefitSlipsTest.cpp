#include "slips/SlipT4A.h"
#include "slips/SlipT4AOAS.h"
#include "slips/SlipT4AP.h"
#include "slips/SlipT4E.h"
#include <gtest/gtest.h>

namespace {

/** The boxes that keep a negative amount. */
template <class Slip> std::string negativeBoxes()
{
    Slip slip;
    std::string names;
    for (CField* field : slip.fields()) {
        if (auto* box = dynamic_cast<CFloatField*>(field))
            *box = -12.5;
    }
    slip.Calculate02();
    for (const CField* field : slip.fields()) {
        const auto* box = dynamic_cast<const CFloatField*>(field);
        if (box && *box < 0)
            names += ' ' + field->name;
    }
    return names;
}

}

TEST(SlipT4AOAS, TakesNoNegativeAmounts) { EXPECT_EQ(negativeBoxes<CSlipData_T4AOAS>(), ""); }
TEST(SlipT4AP, TakesNoNegativeBenefits) { EXPECT_EQ(negativeBoxes<TaxData_Slip_T4AP>(), " box_qc_tax box_23"); }

TEST(SlipT4AP, AddsUpItsBenefits)
{
    TaxData_Slip_T4AP slip;
    slip.box_14 = 1000;
    slip.box_15 = -50;
    slip.box_16 = 200;
    slip.box_17 = 30;
    slip.box_18 = 4;
    slip.box_19 = 25.5;
    slip.box_20 = 7;
    slip.box_21 = 13;
    slip.box_23 = 15;
    slip.Calculate02();
    EXPECT_EQ(slip.box_20, 1259.5);
    EXPECT_EQ(slip.box_21, 12);
    EXPECT_EQ(slip.box_23, 12);
}

TEST(SlipT4AP, TellsWhatDoesNotFit)
{
    const CString noPlan = "Please choose whether this slip is from the CPP or the QPP.";
    const CString noDisability =
        "The number of months in box 21 on T4A(P) slip is not needed since no disability benefit is entered.";
    const CString noRetirement =
        "The number of months in box 23 on T4A(P) slip is not needed since no retirement benefit is entered.";
    const struct {
        const char* what;
        int plan;
        double retirement, disability;
        std::list<CString> expected;
    } cases[] = {
        {"months only", -1, 0, 0, {noPlan, noDisability, noRetirement}},
        {"retirement", 0, 100, 0.005, {noDisability}},
        {"disability", 1, 0, 100, {noRetirement}},
        {"both", 0, 100, 100, {}},
    };
    for (const auto& [what, plan, retirement, disability, expected] : cases) {
        TaxData_Slip_T4AP slip;
        std::list<CString> messages;
        slip.box_IsCPP = plan;
        slip.box_14 = retirement;
        slip.box_16 = disability;
        slip.box_21 = slip.box_23 = 3;
        EXPECT_EQ(slip.Validate(0, messages), expected.size()) << what;
        EXPECT_EQ(messages, expected) << what;
    }
}

TEST(SlipT4AP, AsksAboutMissingMonths)
{
    const CString ofDisability =
        "Please enter in box 21 for how many months you got disability benefits, or 0 if another slip has them.";
    const CString ofRetirement =
        "Please enter in box 23 for how many months you got a retirement pension, or 0 if another slip has them.";
    const struct {
        const char* what;
        double retirement, disability, retirementMonths, disabilityMonths;
        std::list<CString> expected;
    } cases[] = {
        {"no months", 500, 500, 0, 0, {ofDisability, ofRetirement}},
        {"one benefit", 0, 500, 0, 0, {ofDisability}},
        {"months of one benefit", 500, 500, 0, 6, {ofRetirement}},
        {"part of the year", 500, 500, 5, 6, {}},
        {"the whole year", 500, 500, 0, 12, {}},
        {"nearly", 500, 500, 11.96, 0, {}},
    };
    for (const auto& [what, retirement, disability, retirementMonths, disabilityMonths, expected] : cases) {
        TaxData_Slip_T4AP slip;
        std::list<CString> messages;
        slip.box_14 = retirement;
        slip.box_16 = disability;
        slip.box_21 = disabilityMonths;
        slip.box_23 = retirementMonths;
        slip.Warning(messages);
        EXPECT_EQ(messages, expected) << what;
    }
}

TEST(SlipT4AP, AsksWhoseBenefitItIsOnceAChildsHasEnded)
{
    for (const auto& [age, questions] : {std::pair(25, 0u), std::pair(26, 1u)}) {
        TaxData_Slip_T4AP slip;
        std::list<CString> messages;
        slip.box_17 = 3530;
        slip.box_21 = 12;
        slip.m_nAge = age;
        slip.Warning(messages);
        EXPECT_EQ(messages.size(), questions) << age;
    }
}

TEST(SlipT4E, KeepsWithinItsLimits)
{
    TaxData_Slip_T4E slip;
    slip.box_7 = 150;
    slip.box_30 = 100;
    slip.box_30_F23210 = 120;
    slip.Calculate02();
    EXPECT_EQ(slip.box_7, 100);
    EXPECT_EQ(slip.box_30_F23210, 100);
}

/** Some slips print the benefits of parents in box 15 as well as in box 37. */
TEST(SlipT4E, AddsUpATotalThatNobodyTyped)
{
    const QString toEnter = "Please enter box 14 as your slip has it.", toCheck = "Box 14 is the total of all benefits, but less";
    const struct {
        const char* what;
        double typed, regular, measures, exempt, fund, provincial, parental, expected;
        QString question;
    } cases[] = {
        {"all parts", 0, 5000, 800, 0, 300, 200, 0, 6300, ""},
        {"regular benefits and those of parents", 0, 9400, 0, 0, 0, 0, 9400, 18800, toEnter},
        {"exempt benefits alone", 0, 0, 0, 700, 0, 0, 0, 700, ""},
        {"the same amount in both boxes", 9400, 9400, 0, 0, 0, 0, 9400, 9400, ""},
        {"box 37 beside box 15", 6000, 5000, 0, 0, 0, 0, 1000, 6000, ""},
        {"less than its parts", 5000, 5000, 0, 0, 300, 0, 0, 5000, toCheck},
        {"less than the exempt benefits", 500, 500, 0, 700, 0, 0, 0, 500, toCheck},
    };
    for (const auto& c : cases) {
        TaxData_Slip_T4E slip;
        slip.box_14 = c.typed;
        slip.box_15 = c.regular;
        slip.box_17 = c.measures;
        slip.box_18 = c.exempt;
        slip.box_33 = c.fund;
        slip.box_36 = c.provincial;
        slip.box_37 = c.parental;
        slip.startFromEntries();
        slip.Calculate02();
        EXPECT_EQ(slip.box_14, c.expected) << c.what;
        std::list<CString> messages;
        slip.Warning(messages);
        messages.remove_if([&slip](const CString& text) { return text.contains("enter box 15 of this slip"); });
        EXPECT_EQ(messages.size(), c.question.isEmpty() ? 0u : 1u) << c.what;
        EXPECT_TRUE(messages.empty() || messages.front().startsWith(c.question)) << c.what;
    }
}

TEST(SlipT4E, FindsTheRegularBenefitsOfOlderFiles)
{
    const struct {
        const char* what;
        unsigned version;
        double total, expected;
    } cases[] = {
        {"older", 66007, 6800, 4950},
        {"older, with parts above the total", 66007, 1000, 0},
        {"with box 15", 66008, 6800, 6800},
    };
    for (const auto& [what, version, total, expected] : cases) {
        TaxData_Slip_T4E slip, loaded;
        slip.box_14 = total;
        slip.box_15 = 6800;                         // what it held then
        slip.box_17 = 800;
        slip.box_21 = 300;                          // part of box 17
        slip.box_36 = 50;
        slip.box_37 = 1000;
        MyDataStream stored;
        slip.Serialize(CurrentDataVersion, CString(), stored);
        MyDataStream file(stored.data());
        loaded.Serialize(version, CString(), file);
        EXPECT_EQ(loaded.box_15, expected) << what;
    }
}

/** They don't tell a typed total from one that was raised to its parts. */
TEST(SlipT4E, LetsTheTotalOfOlderFilesFollowItsParts)
{
    const struct {
        double total, loaded, corrected;
    } cases[] = {{5800, 6100, 5100}, {6500, 6500, 6500}};          // the first one without box 33, as totals were raised then
    for (const auto& c : cases) {
        TaxData_Slip_T4E slip, loaded;
        slip.box_14 = c.total;
        slip.box_15 = 5000;
        slip.box_17 = 800;
        slip.box_33 = 300;
        MyDataStream stored;
        slip.Serialize(CurrentDataVersion, CString(), stored);
        MyDataStream file(stored.data());
        loaded.Serialize(66097, CString(), file);
        loaded.enterResults();
        loaded.Calculate02();
        loaded.keepResults();
        EXPECT_EQ(loaded.box_14, c.loaded);
        loaded.box_15 = 4000;
        loaded.startFromEntries();
        loaded.Calculate02();
        EXPECT_EQ(loaded.box_14, c.corrected);
    }
}

TEST(SlipT4E, AsksAboutMissingRegularBenefits)
{
    const struct {
        double total, regular;
        bool asks;
    } cases[] = {{0, 0, false}, {0.008, 0, false}, {0.009, 0.0089, true}, {500, 0, true}, {500, 0.009, false}, {-5, 0, true}};
    for (const auto& [total, regular, asks] : cases) {
        TaxData_Slip_T4E slip;
        std::list<CString> messages;
        slip.box_14 = total;
        slip.box_15 = regular;
        slip.Warning(messages);
        EXPECT_EQ(messages, std::list<CString>(asks, "Please enter box 15 of this slip, or 0 if it is empty: with your income, it decides"
                                                     " what you pay back."))
            << total << ", " << regular;
    }
}

TEST(SlipT4E, IsListedByItsTitle)
{
    for (const auto& [title, expected] : {std::pair("", "Employment Insurance Benefit"), {"   ", "   "}, {"Spring", "Spring"}}) {
        TaxData_Slip_T4E slip;
        CString caption;
        slip.box_title = CString(title);
        slip.GetDisplayName(caption);
        EXPECT_EQ(caption, CString(expected));
    }
}

TEST(SlipT4A, ChecksTheDentalCode)
{
    for (const auto& [code, expected] : {std::pair("", 0), {" ", 0}, {"3", 0}, {"0", 1}, {"x", 1}}) {
        TaxData_Slip_T4A slip;
        std::list<CString> messages;
        slip.box_15 = CString(code);
        EXPECT_EQ(slip.Validate(0, messages), expected) << code;
    }
}

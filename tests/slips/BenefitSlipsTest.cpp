#include "slips/SlipT4A.h"
#include "slips/SlipT4AOAS.h"
#include "slips/SlipT4AP.h"
#include "slips/SlipT4E.h"
#include <gtest/gtest.h>

TEST(SlipT4AP, AddsUpItsBenefits)
{
    TaxData_Slip_T4AP slip;
    slip.box_14 = 1000;
    slip.box_15 = -50;
    slip.box_19 = 25.5;
    slip.box_20 = 7;
    slip.box_21 = 13;
    slip.box_23 = 15;
    slip.Calculate02();
    EXPECT_EQ(slip.box_15, 0);
    EXPECT_EQ(slip.box_20, 1025.5);
    EXPECT_EQ(slip.box_21, 12);
    EXPECT_EQ(slip.box_23, 12);
}

TEST(SlipT4AP, TellsWhatDoesNotFit)
{
    TaxData_Slip_T4AP slip;
    std::list<CString> messages;
    slip.box_21 = slip.box_23 = 3;
    EXPECT_EQ(slip.Validate(0, messages), 3);
    EXPECT_EQ(messages, (std::list<CString>{
        "Please specify the T4A(P) slip is from CPP or QPP benefit.",
        "The number of months in box 21 on T4A(P) slip is not needed since no disability benefit is entered.",
        "The number of months in box 23 on T4A(P) slip is not needed since no retirement benefit is entered."}));
    slip.box_IsCPP = 0;
    slip.box_14 = slip.box_16 = 100;
    EXPECT_EQ(slip.Validate(0, messages), 0);
}

TEST(SlipT4AP, AsksAboutMissingMonths)
{
    const struct {
        const char* what;
        double disabilityMonths, retirementMonths;
        int age;
        bool isFirstYear;
        size_t expected;
    } cases[] = {
        {"no months", 0, 0, 65, false, 3}, {"first year", 0, 0, 65, true, 2}, {"old enough", 0, 0, 70, false, 2},
        {"part of the year", 6, 5, 65, false, 1}, {"the whole year", 6, 6, 65, false, 0}, {"nearly", 0, 11.96, 65, false, 0},
    };
    for (const auto& [what, disabilityMonths, retirementMonths, age, isFirstYear, expected] : cases) {
        TaxData_Slip_T4AP slip;
        std::list<CString> messages;
        slip.box_14 = slip.box_16 = 500;
        slip.box_21 = disabilityMonths;
        slip.box_23 = retirementMonths;
        slip.box_FirstYearRetirement = isFirstYear;
        slip.m_nAge = age;
        slip.Warning(messages);
        EXPECT_EQ(messages.size(), expected) << what;
    }
}

TEST(SlipT4E, RaisesTheTotalToItsParts)
{
    TaxData_Slip_T4E slip;
    slip.box_15 = 5000;
    slip.box_17 = 800;
    slip.box_21 = 300;                              // part of box 17
    slip.box_37 = 1000;
    slip.box_7 = 150;
    slip.box_30 = 100;
    slip.box_30_F23210 = 120;
    slip.Calculate02();
    EXPECT_EQ(slip.box_14, 6800);
    EXPECT_EQ(slip.box_7, 100);
    EXPECT_EQ(slip.box_30_F23210, 100);
    slip.box_18 = 7000;
    slip.Calculate02();
    EXPECT_EQ(slip.box_14, 7000);
}

TEST(SlipT4E, FindsTheRegularBenefitsOfOlderFiles)
{
    TaxData_Slip_T4E slip, loaded;
    slip.box_14 = 6800;
    slip.box_15 = 6800;                             // what it held then
    slip.box_17 = 800;
    slip.box_37 = 1000;
    MyDataStream stored;
    slip.Serialize(CurrentDataVersion, CString(), stored);
    for (const auto& [version, expected] : {std::pair(66007u, 5000), {66008u, 6800}}) {
        MyDataStream file(stored.data());
        loaded.Serialize(version, CString(), file);
        EXPECT_EQ(loaded.box_15, expected) << version;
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

#include "schedules/Sch14.h"
#include <gtest/gtest.h>

TEST(Sch14, AddsUpTheAmountsOfTheProvince)
{
    using Form = TaxData_Benefit_CAI;
    const struct {
        int province;
        bool hasSpouse, hasEligibleDependant;
        int children, livesOutsideCities;
        std::vector<double> lines;                      // 60100, 60101, 60102, 4, 5, 6 and the incentive
    } cases[] = {
        {Ontario, true, false, 2, Form::Yes, {140, 70, 0, 70, 280, 56, 336}},
        {Ontario, true, false, 2, Form::No, {140, 70, 0, 70, 280, 0, 280}},
        {Alberta, false, true, 1, Form::NotAnswered, {225, 0, 112.5, 56.25, 393.75, 0, 393.75}},
        {PrinceEdwardIsland, true, false, 0, Form::Yes, {110, 55, 0, 0, 165, 0, 165}},
        {Yukon, true, true, 3, Form::Yes, {0, 0, 0, 0, 0, 0, 0}},
        {BritishColumbia, true, true, 3, Form::Yes, {0, 0, 0, 0, 0, 0, 0}},
    };
    for (const auto& [province, hasSpouse, hasEligibleDependant, children, livesOutsideCities, lines] : cases) {
        Form form;
        form.m_iProvince = province;
        form.m_bHasSpouse = hasSpouse;
        form.m_bHasEligibleDep = hasEligibleDependant;
        form.fld_6013 = children;
        form.fld_b6014 = livesOutsideCities;
        form.Calculate01();
        const std::vector<double> found = {form.fld_6010, form.fld_6011, form.fld_6012, form.fld_line4, form.fld_line5, form.fld_line6,
                                           form.fld_cai};
        for (size_t i = 0; i < lines.size(); ++i)
            EXPECT_NEAR(found[i], lines[i], 1e-9) << "province " << province << ", amount " << i;
    }
}

TEST(Sch14, SaysWhatIsMissingOrImpossible)
{
    const CString claim = "Please answer whether you want to claim CAI tax credit..",
                  askPrison = "Please answer whether you were confined in prison for more than 90 days..",
                  prison = "You cannot claim Climate Action Incentive since you were confined in prison for more than 90 days in the"
                           " tax year.",
                  tooYoung = "The Climate Action Incentive (schedule 14) cannot be claimed by somebody under 18 without an eligible spouse"
                             " or dependant.",
                  both = "Field 60101 and 60102 cannot be claimed at the same time.",
                  tooMany = "It seems that the amount for field 60103 (number of dependants) is too much.",
                  city = "Please answer whether you live outside CMA at field 60104.";
    ReturnInfo info;                                    // with two dependants young enough to count
    const QDate births[] = {{2006, 12, 31}, {2020, 1, 1}, {2005, 12, 31}, {}};
    for (int i = 0; i < 4; ++i) {
        info.dependants.dependants[i + 1].firstName = QString("Ann");
        info.dependants.dependants[i + 1].birthDate = births[i];
    }
    const struct {
        int claims, wasInPrison, age;
        bool hasSpouse, forSpouse, forDependant;
        double children;
        int livesOutsideCities;
        std::list<CString> messages;
    } cases[] = {
        {1, -1, 17, false, true, true, 9, -1, {}},
        {-1, -1, 40, false, false, false, 0, -1, {claim, askPrison, city}},
        {0, 0, 40, false, false, false, 2.005, 1, {prison}},
        {0, 1, 17, false, false, false, 0, 0, {tooYoung}},
        {0, 1, 17, true, false, false, 0, 0, {}},
        {0, 1, 17, false, false, true, 1, 0, {}},
        {0, 1, 18, false, false, false, 2, 0, {}},
        {0, 1, -1, false, false, false, 3, 0, {tooMany}},           // without a date of birth: an adult
        {0, 1, 40, false, true, true, 2, 0, {both, tooMany}},
    };
    for (const auto& [claims, wasInPrison, age, hasSpouse, forSpouse, forDependant, children, livesOutsideCities, expected] : cases) {
        TaxData_Benefit_CAI form;
        form.setReturn(&info);
        form.fld_bClaim = claims;
        form.fld_ws_bPrison = wasInPrison;
        form.m_iAge = age;
        form.m_bHasSpouse = hasSpouse;
        form.fld_b6011 = forSpouse;
        form.fld_b6012 = forDependant;
        form.fld_6013 = children;
        form.fld_b6014 = livesOutsideCities;
        std::list<CString> messages;
        EXPECT_EQ(form.Validate(0, messages), int(expected.size()));
        EXPECT_EQ(messages, expected);
    }
}

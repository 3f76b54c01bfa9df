/*
 * Tests how much of the employment insurance premiums was overpaid, how much counts for the
 * credit, and the records filed from both. The cases differ in earnings, residence and Quebec's
 * parental premiums, which change what is due and which records are written. A second test checks
 * when the premium of the parental insurance is asked for.
 */
#include "corvane/Filing.h"
#include "forms/work/T2204.h"
#include <gtest/gtest.h>

namespace {

struct Case {
    const char* what;
    ENUMTYPE_PROVINCE province = Ontario;
    double earnings = 0, deducted = 0;                  // lines 1 and 4
    double parental = 0;                                // PPIP premiums deducted
    double otherEarnings = 0, otherPremium = 0;         // lines 2 and 5, of Schedule 13
    double overpaid = 0, forCredit = 0;                 // lines 15 and 16
    // Amounts of 0 give no record, so 31200 is absent where no credit remains.
    const char* records;
};

const Case cases[] = {
    {.what = "nothing overpaid", .earnings = 50000, .deducted = 830, .forCredit = 830,
     .records = "54780 50000\n50280 830.00\n31200 830.00\n"},
    {.what = "too little to pay premiums", .earnings = 1500, .deducted = 24.9, .overpaid = 24.9, .records = "54780 1500\n50280 24.90\n"},
    {.what = "premiums only above 2,000", .earnings = 2010, .deducted = 33.37, .overpaid = 23.37, .forCredit = 10,
     .records = "54780 2010\n50280 33.37\n31200 10.00\n"},
    {.what = "two jobs", .earnings = 70000, .deducted = 1200, .overpaid = 150.88, .forCredit = 1049.12,
     .records = "54780 63200\n50280 1200.00\n31200 1049.12\n"},
    {.what = "a business as well", .earnings = 1000, .deducted = 16.6, .otherEarnings = 1030, .otherPremium = 17.1, .overpaid = 3.7,
     .forCredit = 16.6, .records = "54780 1000\n50280 16.60\n31200 16.60\n"},
    {.what = "lives and works in Quebec", .province = Quebec, .earnings = 70000, .deducted = 900, .parental = 464.36, .overpaid = 65.76,
     .forCredit = 834.24, .records = "54780 63200\n50280 900.00\n50260 834.24\n50270 464.36\n"},
    {.what = "works in Quebec", .earnings = 50000, .deducted = 907, .parental = 247, .overpaid = 77, .forCredit = 830,
     .records = "54780 50000\n50280 660.00\n50260 830.00\n50270 247.00\n"},
    {.what = "premiums on earnings that the slip leaves out", .deducted = 5, .parental = 1, .overpaid = 5,
     .records = "54780 1\n50280 4.00\n50270 1.00\n"},
};

}

TEST(T2204, FindsWhatWasOverpaidAndWhatCountsForTheCredit)
{
    for (const Case& c : cases) {
        ReturnInfo info;
        info.province = c.province;
        TaxData_T2204_New form;
        form.setReturn(&info);
        // The line and the earnings kept for filing are given the same amount; in the last case
        // both are 0 and 1 is filed instead.
        form.fld_part2_1 = form.m_dEIInsurableEarnings = c.earnings;
        form.fld_part2_OtherEarning = c.otherEarnings;
        form.fld_part2_PremiumDeducted1 = c.deducted;
        form.fld_part2_Line10Sch13 = c.otherPremium;
        form.m_dPPIPPremiums = c.parental;
        form.Calculate();
        EXPECT_NEAR(form.fld_part2_12, c.overpaid, 0.001) << c.what;
        EXPECT_NEAR(form.fld_F31200, c.forCredit, 0.001) << c.what;

        NetfileGenObjParamStru filing;
        // Files from the results of Calculate, so it has to come after it.
        form.WriteNetfile(0, filing);
        EXPECT_EQ(filing.text, c.records) << c.what;
    }
}

TEST(T2204, AsksForParentalPremiumsWhereSomeAreDue)
{
    const std::list<CString> question = {"Please enter box 55 of your T4 slip: the premium of Quebec's parental insurance."};
    // The question needs three things at once: the insurance applies, no parental premium is
    // entered, and some premium was deducted. The other rows each change one of them and expect
    // silence.
    const struct {
        bool applies;
        double parental, deducted;
        std::list<CString> messages;
    } slips[] = {{true, 0, 660, question}, {true, 247, 660, {}}, {false, 0, 660, {}}, {true, 0, 0, {}}};
    for (const auto& [applies, parental, deducted, expected] : slips) {
        TaxData_T2204_New form;
        form.fld_part2_1 = 50000;
        form.fld_part2_PremiumDeducted1 = deducted;
        form.m_bPPIPApplies = applies;
        form.m_dPPIPPremiums = parental;
        form.Calculate();
        std::list<CString> messages;
        EXPECT_EQ(form.Validate(0, messages), int(expected.size()));
        EXPECT_EQ(messages, expected);
    }
}

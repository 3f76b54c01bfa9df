/*
 * Checks the federal worksheet: totals of investments, benefits paid back, the deduction for
 * security options, the request to review supporting amounts, and the lines for filing. The tests
 * set fields directly, call a single step and compare what it leaves, so no other form has to be
 * calculated first. Where a form is calculated again, its results have to be replaced and not
 * added to.
 */
#include "core/SupportingAmounts.h"
#include "corvane/Filing.h"
#include "tests/schedules/Amounts.h"
#include "worksheets/WS_D1.h"

using Form = TaxData_WS_D1;
using Amounts = AmountsOf<Form>;

TEST(FederalWorksheet, AddsUpInvestments)
{
    // Other dividends are raised by 38 % or 15 %: 391 + 138 + 115 = 644, of which 115 + 115 = 230
    // are not eligible. Interest is 300 - 20 + 100 = 380, as the credit may be negative. Carrying
    // charges of 50 - 200 count as 0 and don't reduce the other 40.
    Form form;
    form.fld_Box11T5 = 115;
    form.fld_FromT5 = 115 + 276;
    form.fld_OtherElgDiv = form.fld_OtherNonElgDiv = 100;
    form.fld_12100_T5 = 300;
    form.fld_12100_Credit = -20;
    form.fld_ws_foreign_source.fld_foreginsource_other = -75;           // and counts as 0, as does the mistyped interest
    form.fld_ws_interest_2.fld_ws_9909_2 = 100;
    form.fld_ws_interest_2.fld_ws_9910_2 = -30;
    form.fld_interest_LastYear = 80;
    form.fld_ws_charge_1.fld_carrycharge_slip = 50;
    form.fld_ws_charge_1.fld_carrycharge_other = -200;
    form.fld_charge_2 = 40;
    form.Calculate01();
    expectAmounts("investments", form,
                  Amounts{{&Form::fld_ws_F12010, 230}, {&Form::fld_ws_F12000, 644}, {&Form::fld_interest_SubTotal, 380},
                          {&Form::fld_interest, 300}, {&Form::fld_charge_1, 0}, {&Form::fld_22100, 40}});
    // More than the 380 of this year, so the interest stops at 0.
    form.fld_interest_LastYear = 500;
    form.Calculate01();
    EXPECT_EQ(form.fld_interest, 0);
}

TEST(FederalWorksheet, TakesBackBenefitsOfHighIncomes)
{
    // Of the pension, 15 % of the income above 90,997 is paid back: 17,603 gives 2,640.45. Of
    // insurance it is the rate times the lesser of the benefits and the income above 79,000. With
    // both, insurance comes first and lowers the income: 30 % of 4,000 is 1,200, and 15 % of
    // 98,800 - 90,997 adds 1,170.45.
    const struct {
        const char* what;
        Amounts amounts;
        double insurance, rate;                         // benefits, and how much of them is paid back in percent
        double repaid;
    } cases[] = {
        {"some of the pension", {{&Form::fld_F235_1, 8600}, {&Form::fld_F235_F23400, 108600}}, 0, 0, 2640.45},
        {"income at the threshold", {{&Form::fld_F235_1, 8600}, {&Form::fld_F235_F23400, 90997}}, 0, 0, 0},
        {"all of it, but for what was paid back already",
         {{&Form::fld_F235_1, 8600}, {&Form::fld_F235_2, 100}, {&Form::fld_F235_20_T4AOAS, 200}, {&Form::fld_F235_F23400, 200000}},
         0, 0, 8500},
        {"disability savings don't count",
         {{&Form::fld_F235_1, 8600}, {&Form::fld_F235_F23400, 100000}, {&Form::fld_F235_RDSP_income, 5000}}, 0, 0, 600.45},
        {"insurance", {{&Form::fld_F235_F23400, 92000}}, 12000, 30, 3600},
        {"insurance, a little above the threshold", {{&Form::fld_F235_F23400, 79500}}, 12000, 30, 150},
        {"insurance for the first time", {{&Form::fld_F235_F23400, 92000}}, 12000, 0, 0},
        {"both", {{&Form::fld_F235_1, 8600}, {&Form::fld_F235_F23400, 100000}}, 4000, 30, 2370.45},
    };
    for (const auto& [what, amounts, insurance, rate, repaid] : cases) {
        // A new form for each case, since a case sets only the fields it needs and the others have
        // to be 0.
        Form form;
        for (const auto& [field, amount] : amounts)
            form.*field = amount;
        form.m_dEIBenefits = insurance;
        form.m_dEIRepaymentRate = rate;
        form.CalculateF23500();
        EXPECT_NEAR(form.getF23500(), repaid, 0.001) << what;
    }
}

TEST(FederalWorksheet, RaisesTheDeductionForSecurityOptions)
{
    Form form;
    form.fld_F24901_FromT4 = 1000;
    form.fld_65210 = 300;
    form.CalculateF24901();
    expectAmounts("a third of the benefit becomes half of it", form, Amounts{{&Form::fld_F24901_Line3, 1100}, {&Form::fld_F24901, 550}});
    form.fld_F24901_FromF24900 = 200;
    form.CalculateF24901();
    expectAmounts("some were donated", form, Amounts{{&Form::fld_F24901_Line7, 3000}, {&Form::fld_F24901, 500}});
    form.fld_F24901_FromF24900 = 4000;
    form.CalculateF24901();
    expectAmounts("all were donated", form, Amounts{{&Form::fld_F24901_Line7, 0}, {&Form::fld_F24901, 0}});
}

TEST(FederalWorksheet, AsksToReviewSupportingAmounts)
{
    Form form;
    std::list<CString> messages;
    // A charge alone asks for nothing. The message comes with the amount entered in the field
    // below and goes once the review is ticked.
    form.fld_charge_1 = 40;
    EXPECT_EQ(form.Validate(0, messages), 0);
    form.fld_221_6765 = 40;
    form.fld_221_6765.enter();
    EXPECT_EQ(form.Validate(0, messages), 1);
    EXPECT_EQ(messages, (std::list<CString>{SupportingAmountsToCheck}));
    form.fld_review_221 = true;
    EXPECT_EQ(form.Validate(0, messages), 0);
}

TEST(FederalWorksheet, FilesInterestByKind)
{
    // Nothing is calculated here: the totals that a calculation would leave are set by hand. Bank
    // interest is filed together with the typed 20, as 320, and the other kinds have a line each.
    Form form;
    form.m_dBankInterest = 300;
    form.fld_ws_interest_2.fld_ws_9909_2 = 20;
    form.m_dTrustInterest = 7;
    form.fld_ws_interest_2.fld_ws_9912_2 = 4;
    form.fld_charge_2 = 40;
    form.fld_interest_jointacct = 60;
    NetfileGenObjParamStru filing;
    form.WriteNetfile(0, filing);
    EXPECT_EQ(filing.text, "9909 320\n9911 7\n9912 4\n9913 40\n9919 60\n");
}

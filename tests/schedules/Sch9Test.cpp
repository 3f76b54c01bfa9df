#include "schedules/Sch9.h"
#include "calculation/Household.h"
#include "calculation/NewYear.h"
#include "capitalgains/T1170.h"
#include "core/T1.h"
#include "corvane/Filing.h"
#include "interview/GeneralQuestions.h"
#include "slips/SlipT4.h"
#include "tests/calculation/Messages.h"
#include "tests/returns/AddForm.h"
#include "tests/returns/Person.h"
#include "tests/schedules/Amounts.h"
#include <gtest/gtest.h>

namespace {

using Form = TaxData_Sch9;
using Lines = AmountsOf<Form>;

}

TEST(Sch9, FollowsThePaperForm)
{
    const struct {
        const char* what;
        double donated, netIncome, taxableIncome;
        Lines typed, expected;
    } cases[] = {
        {"at the two lower rates", 1200, 40000, 40000, {},
         {{&Form::fld_donation_limit, 30000}, {&Form::fld_34000, 1200}, {&Form::fld_347, 1000}, {&Form::fld_TaxCredit, 320}}},
        {"all above the first part at the highest rate", 10000, 300000, 300000, {},
         {{&Form::fld_Line25, 53248}, {&Form::fld_Param33Pcnt, 9800}, {&Form::fld_Param29Pcnt, 0}, {&Form::fld_TaxCredit, 3264}}},
        {"a little at the highest rate", 10200, 248752, 248752, {},
         {{&Form::fld_Credit33Pcnt, 660}, {&Form::fld_Credit29Pcnt, 2320}, {&Form::fld_TaxCredit, 3010}}},
        {"too little for the second rate", 150, 40000, 40000, {}, {{&Form::fld_347, 0}, {&Form::fld_TaxCredit, 22.50}}},
        {"earlier ecological gifts", 0, 300000, 300000, {{&Form::fld_34200, 3000}, {&Form::fld_34210, 5000}},
         {{&Form::fld_34210, 3000}, {&Form::fld_after_34210, 0}, {&Form::fld_TaxCredit, 842}}},
        {"the limit", 9000, 10000, 10000, {}, {{&Form::fld_34000, 7500}, {&Form::fld_UnusedDonation, 1500}}},
        {"gifts of property raise it", 9000, 10000, 10000,
         {{&Form::fld_F33700_Recap_1, 5000}, {&Form::fld_F33700_Disp_1, 1200}, {&Form::fld_F33700_Dona_1, 6000},
          {&Form::fld_F33900_1, 500}, {&Form::fld_F33900_2, 200}},
         {{&Form::fld_337, 1200}, {&Form::fld_339, 300}, {&Form::fld_Line11, 375}, {&Form::fld_34000, 7875},
          {&Form::fld_UnusedDonation, 1125}}},
        {"no more than all income", 9000, 1000, 1000, {{&Form::fld_F33900_1, 10000}},
         {{&Form::fld_b4_limit, 3250}, {&Form::fld_34000, 1000}}},
        {"some are kept for later", 1200, 40000, 40000, {{&Form::fld_LastYearAmount, 1000}, {&Form::fld_ThisYearAmount, 500}},
         {{&Form::fld_UnusedDonation, 300}}},
        {"negative entries", 1200, -500, -500,
         {{&Form::fld_333, -1000}, {&Form::fld_334, -1}, {&Form::fld_34200, -1}, {&Form::fld_34210, -1}},
         {{&Form::fld_total_donation, 1200}, {&Form::fld_34000, 0}, {&Form::fld_TaxCredit, 0}, {&Form::fld_UnusedDonation, 1200}}},
    };
    for (const auto& [what, donated, netIncome, taxableIncome, typed, expected] : cases) {
        Form form;
        form.fld_ws_1.fld_1_fromother = donated;
        form.fld_236fromT1 = netIncome;
        form.fld_TaxInc = taxableIncome;
        for (const auto& [field, amount] : typed)
            form.*field = amount;
        form.Calculate01();
        expectAmounts(what, form, expected);
    }
}

TEST(Sch9, CountsAllIncomeOnlyAroundADeath)
{
    for (const bool isAllowed : {true, false}) {
        Form form;
        form.fld_ws_1.fld_1_fromother = 9000;
        form.fld_236fromT1 = 10000;
        form.fld_ws_100pcnt = true;
        form.m_bAllow100pcnt = isAllowed;
        form.Calculate01();
        EXPECT_EQ(form.fld_34000, isAllowed ? 9000 : 7500);
        EXPECT_EQ(form.fld_ws_100pcnt, isAllowed);
    }
}

TEST(Sch9, KeepsLessForLaterYearsIfPeopleSaySo)
{
    for (const auto& [typed, expected] : {std::pair(100, 100), {0, 0}, {400, 300}, {-5, 0}}) {
        Form form;
        form.fld_ThisYearAmount = 1500;
        form.fld_ws_1.fld_1_fromother = 1200;
        form.fld_236fromT1 = 40000;
        form.fld_bOverwwriteUnused = true;
        form.fld_UnusedDonation = typed;
        form.fld_UnusedDonation.enter();
        form.Calculate01();
        EXPECT_EQ(form.fld_UnusedDonation, expected) << typed;
    }
}

TEST(Sch9, ChecksAndFilesWhatIsClaimed)
{
    Form form;
    std::list<CString> messages;
    EXPECT_EQ(form.Validate(0, messages), 0);
    form.fld_ThisYearAmount = 1500;
    form.fld_333 = form.fld_total_donation = 1600;
    form.fld_34210 = 20;
    EXPECT_EQ(form.Validate(0, messages), 3);
    EXPECT_EQ(messages, (std::list<CString>{CString("Please enter all that you donated this year, together with the gifts on slips and"
                                                    " forms: your return has more."),
                                            CString("Field 34000 needs to have an amount."),
                                            CString("Field 34210 cannot be greater than the sum of field 34000 and 34200.")}));
    form.fld_ThisYearAmount = 1599.995;
    form.fld_34210 = 0;
    form.fld_bOverwwriteUnused = true;                      // the spouse claims it
    messages.clear();
    EXPECT_EQ(form.Validate(0, messages), 0);
    form.fld_34210 = 20;
    form.fld_34000 = 1000;
    form.fld_bOverwwriteUnused = false;
    EXPECT_EQ(form.Validate(0, messages), 0);

    int amount = 0;
    for (auto* field : {&form.fld_329, &form.fld_333, &form.fld_334, &form.fld_337, &form.fld_339, &form.fld_34000, &form.fld_34200,
                        &form.fld_34210})
        *field = ++amount;
    NetfileGenObjParamStru filing;
    form.WriteNetfile(1, filing);
    EXPECT_EQ(filing.text, "32900 1\n33300 2\n33400 3\n33700 4\n33900 5\n34000 6\n34200 7\n34210 8\n");
}

TEST(Sch9, AsksNothingWhereNoTaxIsDue)
{
    const struct {
        double toGovernment, earlier;
    } cases[] = {{0, 0}, {100, 0}, {0, 3000}, {100, 3000}};
    for (const auto& [toGovernment, earlier] : cases) {
        Household household = newHousehold();
        TaxReturn& own = *household[0];
        own.info.province = Ontario;
        auto& slip = addForm<TaxData_Slip_T4>(own, ENUMTYPE_SLIP::T4);
        slip.box_14 = 10000;
        slip.box_46 = 100;
        slip.box_46_government = toGovernment;
        updateReturns(household);
        auto& form = own.the<Form>();
        form.fld_LastYearAmount = earlier;
        updateReturns(household);
        SCOPED_TRACE(QString("%1, %2").arg(toGovernment).arg(earlier).toStdString());
        EXPECT_FALSE(hasMessage(household, [&form](const auto& message) { return message.form == &form; }));
        EXPECT_EQ(form.fld_UnusedDonation, earlier + 100);
        NetfileGenObjParamStru filing;
        form.WriteNetfile(1, filing);
        EXPECT_EQ(filing.text, "");                         // line 32900 would need line 34000
    }
}

/** People enter gifts in several places, and not all of them say whether they have what another one has. */
TEST(Sch9, CountsEachGiftOnceOrAsksForAllTogether)
{
    constexpr char IsTooLittle[] = "Please enter all that you donated this year, together with the gifts on slips and forms";
    const struct {
        const char* what;
        double total, others, onSlip, shares, land, claimed, left;
        const char* question;
    } cases[] = {
        {"a total", 2400, 0, 0, 0, 0, 2400, 0, ""},
        {"... without later shares", 2400, 0, 0, 5200, 0, 5200, 0, IsTooLittle},
        {"... perhaps with them", 7600, 0, 0, 5200, 0, 7600, 0, "the $5,200.00 on slips and forms are included"},
        {"... perhaps with a slip", 2500, 0, 600, 0, 0, 2500, 0, "the $600.00 on slips and forms are included"},
        {"... of a slip alone", 600, 0, 600, 0, 0, 600, 0, ""},
        {"... perhaps with land", 6000, 0, 0, 0, 5000, 6000, 0, "the $5,000.00 on slips and forms are included"},
        {"... without later land", 2400, 0, 0, 0, 5000, 5000, 0, IsTooLittle},
        {"an answer", 0, 2500, 0, 0, 0, 2500, 0, ""},
        {"... beside a slip", 0, 2500, 600, 0, 0, 3100, 0, ""},
        {"... without later shares", 0, 2400, 0, 5200, 0, 2400, 2800, "There are $5,200.00 of gifts on Form T1170"},
        {"... perhaps with them", 0, 7600, 0, 5200, 0, 7600, 0, "the $5,200.00 on Form T1170 are included"},
        {"... which are all", 0, 5200, 0, 5200, 0, 5200, 0, ""},
        {"... and a total of more", 2400, 400, 0, 0, 0, 400, 2000, "You claim $400.00 of the $2,400.00 donated this year"},
        {"... without the total's shares", 8000, 2400, 0, 5200, 0, 2400, 5600, "You claim $2,400.00 of the $8,000.00 donated this year"},
        {"... of less", 400, 2400, 0, 0, 0, 2400, 0, IsTooLittle},
        {"... of the same", 2400, 2400, 0, 0, 0, 2400, 0, ""},
    };
    for (const auto& [what, total, others, onSlip, shares, land, claimed, left, question] : cases) {
        SCOPED_TRACE(what);
        Person person;
        auto& [household, own, t1] = person;
        auto& slip = addForm<TaxData_Slip_T4>(own, ENUMTYPE_SLIP::T4);
        slip.box_14 = 90000;
        slip.box_46 = onSlip;
        auto& form = addForm<Form>(own, Sch9);
        form.fld_ThisYearAmount = total;
        own.the<TaxData_Wizard_General>().fld_otherdonation = others;
        if (isPresent(shares + land)) {
            auto& gifts = addForm<TaxData_T1170>(own, T1170).period2;
            gifts.shares.rows[1].fld_eligibleamt = shares;
            gifts.land.rows[1].fld_eligibleamt = land;
        }
        updateReturns(household);
        EXPECT_EQ(form.fld_34200_after, claimed);
        EXPECT_EQ(form.fld_UnusedDonation, left);
        QStringList questions;
        for (const auto& message : messagesOf(household, 0)) {
            if (message.form == &form)
                questions += message.text;
        }
        EXPECT_EQ(questions.size(), *question ? 1 : 0) << questions.join('\n').toStdString();
        EXPECT_TRUE(questions.join("").contains(question)) << questions.join("").toStdString();
    }
}

TEST(Sch9, ComesWithASlipAndCarriesWhatIsLeft)
{
    Household household = newHousehold();
    TaxReturn& own = *household[0];
    own.info.province = Ontario;
    auto& slip = addForm<TaxData_Slip_T4>(own, ENUMTYPE_SLIP::T4);
    slip.box_14 = 50000;
    slip.box_46 = 500;
    slip.box_46_government = 200;
    updateReturns(household);
    EXPECT_EQ(own.t1().fld_349, 117);
    auto& form = own.the<Form>();
    EXPECT_EQ(form.fld_1, 300);
    EXPECT_EQ(form.fld_329, 200);

    slip.box_14 = Tax::BasicAmount + Tax::EmploymentAmount + 3100;          // tax of 465 is the credit for 1,700
    slip.box_46 = 4200;
    updateReturns(household);
    startNewYear(own);
    auto& next = own.the<Form>();
    EXPECT_EQ(next.fld_LastYearAmount, 2500);
    slip.box_14 = 50000;
    slip.box_46 = 400;
    updateReturns(household);
    EXPECT_EQ(next.fld_34000, 2900);
    EXPECT_EQ(next.fld_UnusedDonation, 0);
    CFloatField& others = next.fld_ws_1.fld_1_fromother;
    others.enter();                                         // 0 of this year beside the slip
    updateReturns(household);
    EXPECT_EQ(next.fld_34000, 2900);
    EXPECT_EQ(next.fld_UnusedDonation, 0);
    others = 1000;                                          // of this year
    updateReturns(household);
    EXPECT_EQ(next.fld_34000, 3900);
    EXPECT_EQ(next.fld_UnusedDonation, 0);
}

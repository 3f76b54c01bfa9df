/*
 * Tests the workers benefit of Schedule 6 on two levels. The first tests fill a bare form by hand,
 * run its calculation, validation or filing, or build its pages, and compare fields, messages,
 * records and label texts. The later ones start from a Worker, a household of one return with its
 * schedule, change some entries, call updateReturns and then read the lines of the return or what
 * the household is asked. Expected amounts are literal results of the rates and thresholds of four
 * provinces, so a change of those numbers means working the cases out again.
 */
#include "calculation/Household.h"
#include "core/T1.h"
#include "corvane/Filing.h"
#include "corvane/pages/pages.h"
#include "interview/Dependants.h"
#include "schedules/Sch11.h"
#include "schedules/Sch5.h"
#include "schedules/Sch6.h"
#include "slips/SmallSlips.h"
#include "tests/Pages.h"
#include "tests/calculation/Messages.h"
#include "tests/returns/AddForm.h"
#include "tests/schedules/Amounts.h"
#include <gtest/gtest.h>

namespace {

using Form = TaxData_Sch6;
using T1Return = TaxData_T1New;
using Amounts = AmountsOf<Form>;
using Answers = std::vector<std::pair<CIntField Form::*, int>>;
constexpr int Yes = Form::Yes, No = Form::No;

// Question 38100 is about a child, 38101 about a spouse, 38102 claims the basic benefit and 38103
// the supplement. Both lists claim the basic benefit without the supplement, and they differ in
// 38101 alone.
const Answers OnOwn = {{&Form::fld_38100, No}, {&Form::fld_38101, No}, {&Form::fld_38102, Yes}, {&Form::fld_38103, No}};
const Answers Couple = {{&Form::fld_38100, No}, {&Form::fld_38101, Yes}, {&Form::fld_38102, Yes}, {&Form::fld_38103, No}};

// Takes the first list by value, so that the shared constants OnOwn and Couple stay as they are.
// The further answers go to the end and the tests apply a list in order, so a repeated question
// gets its last answer: Couple says No to 38103, and adding a Yes for it wins.
Answers operator+(Answers answers, const Answers& further)
{
    answers.insert(answers.end(), further.begin(), further.end());
    return answers;
}

}

TEST(Sch6, CalculatesTheBenefitsAsTheirFormDoes)
{
    // These wages lie above the Ontario threshold for a single person. The benefit of 1,590 loses
    // 15% of 30,000 - 26,149 = 3,851, which is 577.65, and 1,012.35 is left. With 38100 and 38101
    // unanswered, the family numbers apply instead: 15% of 30,000 - 29,833 = 167 is 25.05.
    const Amounts wages = {{&Form::fld_101and104, 20000}, {&Form::fld_236, 30000}};
    // The spouse's work income of 10,000 is the lower one and is exempt in full, so the family
    // income is 25,000 + 10,000 - 10,000 = 25,000. That is below 29,833, and the benefit stays at
    // its maximum of 2,739.
    const Amounts ofBoth = {{&Form::fld_101and104, 25000}, {&Form::fld_236, 25000}, {&Form::fld_spouse_101and104, 10000},
                            {&Form::fld_spouse_236, 10000}};
    // The family income is 50,000 + 12,000 less the exempt 12,000, so 50,000. This exceeds the
    // 48,091 of the supplement by 1,909. If both are eligible, 7.5% of it, 143.175, comes off the
    // 821; if one is, 15%, which is 286.35. The basic benefit is gone by then, as 15% of 50,000 -
    // 29,833 is more than 2,739.
    const Amounts wealthier = {{&Form::fld_101and104, 20000}, {&Form::fld_236, 50000}, {&Form::fld_spouse_101and104, 12000},
                               {&Form::fld_spouse_236, 12000}};
    // Equal work of 20,000 each reaches the limit of the exemption, 15,955, which leaves 5,000 +
    // 25,000 - 15,955 = 14,045. The own work income has to stay the first entry, because the case
    // "more by the spouse" drops it with begin() + 1 to get a claimant without work and an
    // exemption of 0.
    const Amounts asGood = {{&Form::fld_101and104, 20000}, {&Form::fld_236, 5000}, {&Form::fld_spouse_101and104, 20000},
                            {&Form::fld_spouse_236, 25000}};
    // With the exempt income counted, work is 4,000 + 3,000 = 7,000 and the benefit 27% of the
    // 4,000 above the base of 3,000, so 1,080. Left out, 27% of 1,000 gives 270, and the 3,500 of
    // fld_388 drop out of the family income too.
    const Amounts exempt = {{&Form::fld_101and104, 4000}, {&Form::fld_385, 3000}, {&Form::fld_388, 3500}};
    // A case lists just the results it is about. In "every line" each typed amount fills a decimal
    // place of its own, so that a line which is skipped or added twice shows in the sum: 1 + 20 +
    // 300 + 4,000 = 4,321 for work, and 50,000 + 600 + 70 - 8 = 50,662 for income, where fld_117
    // is subtracted. The cases of a student show that the exclusion clears the final benefit but
    // not the steps before it, and that a child lifts it.
    const struct {
        const char* what;
        ENUMTYPE_PROVINCE province;
        Answers answers;
        Amounts typed, expected;
    } cases[] = {
        {"single", Ontario, OnOwn, {{&Form::fld_101and104, 20000}, {&Form::fld_236, 20000}},
         {{&Form::fld_after_baseamt_1, 17000}, {&Form::fld_temp20, 4590}, {&Form::fld_temp22, 1590}, {&Form::fld_after_baseamt_2, 0},
          {&Form::fld_basicWITB, 1590}, {&Form::fld_WITB, 1590}, {&Form::fld_Line43, 1590}}},
        {"more income", Ontario, OnOwn, wages, {{&Form::fld_temp27, 577.65}, {&Form::fld_WITB, 1012.35}}},
        {"more income", Alberta, OnOwn, wages, {{&Form::fld_temp20, 3620.4}, {&Form::fld_temp27, 679.2}, {&Form::fld_WITB, 1024.8}}},
        {"more income", Nunavut, OnOwn, wages, {{&Form::fld_temp20, 1960}, {&Form::fld_temp27, 154.92}, {&Form::fld_WITB, 1423.08}}},
        {"more income", Quebec, OnOwn, wages, {{&Form::fld_temp27, 3234.036}, {&Form::fld_WITB, 471.344}}},
        {"little work", Ontario, OnOwn, {{&Form::fld_101and104, 5000}}, {{&Form::fld_WITB, 540}}},
        {"open questions", Ontario, {{&Form::fld_38102, Yes}}, wages, {{&Form::fld_temp21, 2739}, {&Form::fld_temp27, 25.05}}},
        {"a couple", Ontario, Couple, ofBoth,
         {{&Form::fld_2nd_earner_exemp, 10000}, {&Form::fld_adjfamily_inc, 25000}, {&Form::fld_WITB, 2739}}},
        {"as much work by both", Ontario, Couple, asGood, {{&Form::fld_2nd_earner_exemp, 15955}, {&Form::fld_adjfamily_inc, 14045}}},
        {"more by the spouse", Ontario, Couple, Amounts(asGood.begin() + 1, asGood.end()), {{&Form::fld_2nd_earner_exemp, 0}}},
        {"both eligible for the supplement", Ontario, Couple + Answers{{&Form::fld_38103, Yes}, {&Form::fld_38104, Yes}}, wealthier,
         {{&Form::fld_temp34, 821}, {&Form::fld_after_dis_rate2, 143.175}, {&Form::fld_dis_WITB, 677.825}, {&Form::fld_basicWITB, 0}}},
        {"one of them", Ontario, Couple + Answers{{&Form::fld_38103, Yes}, {&Form::fld_38104, No}}, wealthier,
         {{&Form::fld_after_dis_rate2, 286.35}, {&Form::fld_WITB, 534.65}}},
        {"exempt income", Ontario, OnOwn + Answers{{&Form::fld_38105, Yes}}, exempt,
         {{&Form::fld_working_inc, 7000}, {&Form::fld_adjfamily_inc, 3500}, {&Form::fld_WITB, 1080}}},
        {"... left out", Ontario, OnOwn + Answers{{&Form::fld_38105, 2}}, exempt, {{&Form::fld_adjfamily_inc, 0}, {&Form::fld_WITB, 270}}},
        {"every line", Ontario, Couple + Answers{{&Form::fld_38105, Yes}},
         {{&Form::fld_101and104, 1}, {&Form::fld_383, 20}, {&Form::fld_selfemp_inc, 300}, {&Form::fld_385, 4000},
          {&Form::fld_236, 50000}, {&Form::fld_388, 600}, {&Form::fld_213, 70}, {&Form::fld_117, 8},
          {&Form::fld_spouse_101and104, 2}, {&Form::fld_384, 30}, {&Form::fld_spouse_selfemp_inc, 400}, {&Form::fld_386, 5000},
          {&Form::fld_spouse_236, 60000}, {&Form::fld_389, 700}, {&Form::fld_spouse_213, 80}, {&Form::fld_spouse_117, 9}},
         {{&Form::fld_after_385, 4321}, {&Form::fld_after_117, 50662}, {&Form::fld_38108, 5432}, {&Form::fld_38110, 60771}}},
        {"a student", Ontario, OnOwn + Answers{{&Form::fld_exclusion, Form::Student}}, wages,
         {{&Form::fld_temp22, 1590}, {&Form::fld_WITB, 0}}},
        {"... with a child", Ontario, OnOwn + Answers{{&Form::fld_38100, Yes}, {&Form::fld_exclusion, Form::Student}}, wages,
         {{&Form::fld_WITB, 2713.95}}},
        {"a diplomat", Ontario, OnOwn + Answers{{&Form::fld_exclusion, Form::Diplomat}}, wages, {{&Form::fld_WITB, 0}}},
        {"a prisoner", Ontario, OnOwn + Answers{{&Form::fld_38103, Yes}, {&Form::fld_exclusion, Form::Prisoner}}, wages,
         {{&Form::fld_WITB, 0}}},
    };
    for (const auto& [what, province, answers, typed, expected] : cases) {
        Form form;
        // The form belongs to no return here, so the province has to be set on the form itself,
        // before the calculation that picks rates by it.
        form.m_nProvince = province;
        for (const auto& [question, answer] : answers)
            form.*question = answer;
        for (const auto& [field, amount] : typed)
            form.*field = amount;
        form.Calculate01();
        // The parentheses make a std::string first, to which the char pointer can be added.
        // Without them, two char pointers would be added, which doesn't compile.
        expectAmounts(what + (" in province " + std::to_string(province)), form, expected);
    }
}

/** One of a couple earns everything. */
TEST(Sch6, CalculatesQuebecsBenefitsForEachKindOfFamily)
{
    // The incomes are chosen to hit each part of the curve: rising, at the maximum, falling, and
    // past the end of the basic benefit. For a single person with 3,000 the basic benefit is 37.3%
    // of 3,000 - 2,400, so 223.80. A couple with 4,600 gets 37.3% of 4,600 - 3,600, so 373, and
    // parents get 23.9% of it, 239.
    const struct {
        const char* what;
        int isParent, hasSpouse;
        // The last column applies when the spouse is eligible for the supplement too, which halves
        // the rate of its reduction. A couple with 52,000 loses 369.992 of the 827.72 at 20%,
        // leaving 457.728, but 184.996 at 10%, leaving 642.724. Where nothing is reduced yet, or
        // there is no spouse, both columns are equal.
        double income, basic, supplement, supplementOfTwo;
    } cases[] = {
        {"single", No, No, 3000, 223.80, 720, 720},
        {"single", No, No, 13000, 3705.38, 827.72, 827.72},
        {"single", No, No, 30000, 471.344, 827.72, 827.72},
        {"single", No, No, 34000, 0, 499.064, 499.064},
        {"single parent", Yes, No, 3000, 120, 720, 720},
        {"single parent", Yes, No, 13000, 1986.80, 827.72, 827.72},
        {"single parent", Yes, No, 20000, 783.166, 827.72, 827.72},
        {"single parent", Yes, No, 25000, 0, 610.886, 610.886},
        {"couple", No, Yes, 4600, 373, 680, 680},
        {"couple", No, Yes, 20000, 5778.52, 827.72, 827.72},
        {"couple", No, Yes, 35000, 3030.008, 827.72, 827.72},
        {"couple", No, Yes, 52000, 0, 457.728, 642.724},
        {"parents", Yes, Yes, 4600, 239, 680, 680},
        {"parents", Yes, Yes, 20000, 3702.59, 827.72, 827.72},
        {"parents", Yes, Yes, 35000, 993.944, 827.72, 827.72},
        {"parents", Yes, Yes, 42000, 0, 421.664, 624.692},
    };
    for (const auto& c : cases) {
        // People without a spouse go through both rounds as well: a Yes to 38104 must not change
        // their supplement when 38101 is No.
        for (const int spouseHasOne : {No, Yes}) {
            Form form;
            form.m_nProvince = Quebec;
            form.fld_38100 = c.isParent;
            form.fld_38101 = c.hasSpouse;
            form.fld_38102 = form.fld_38103 = Yes;
            form.fld_38104 = spouseHasOne;
            // Work income and net income are the same amount, and the spouse's fields stay empty.
            // So no second earner's exemption blurs the thresholds.
            form.fld_101and104 = form.fld_236 = c.income;
            form.Calculate01();
            expectAmounts(c.what + (" with " + std::to_string(int(c.income))), form,
                          {{&Form::fld_basicWITB, c.basic},
                           {&Form::fld_dis_WITB, spouseHasOne == Yes ? c.supplementOfTwo : c.supplement}});
        }
    }
}

// The three advance amounts are the own basic payments in fld_38120, the spouse's in fld_38121 and
// the own supplement in fld_38122. Whoever claims the basic benefit repays the basic payments of
// both: 500 + 300 + 100 = 900. Whoever doesn't repays just the 100 of the supplement, or the
// couple would pay the rest twice.
TEST(Sch6, TakesAdvancePaymentsBackOnceFromACouple)
{
    const struct {
        int claimsBasic;
        double ofSpouse, expected;
    } cases[] = {
        {Yes, 300, 900},
        {Yes, 9000, 2739 + 821},                // no more than the benefit
        {No, 300, 100},                         // the spouse settles the basic payments of both
    };
    for (const auto& [claimsBasic, ofSpouse, expected] : cases) {
        Form form;
        form.fld_38101 = form.fld_38103 = Yes;
        form.fld_38102 = claimsBasic;
        // An income of 20,000 gives the full amounts: it is high enough to earn both maxima and
        // below the thresholds where they start to fall. The limit in the second case relies on
        // that.
        form.fld_101and104 = form.fld_236 = 20000;
        form.fld_38120 = 500;
        form.fld_38121 = ofSpouse;
        form.fld_38122 = 100;
        form.Calculate01();
        EXPECT_EQ(form.fld_41500, expected);
    }
}

TEST(Sch6, AsksForTheAnswersThatItFiles)
{
    const char* const widowed = "Please tick that you were married or living common-law at some time from July 1 to December 31, or answer"
                                " question 38101 with No.";
    const char* const claims = "Please answer questions 38102, 38103 and 38104.";
    Form form;
    // Validate must return the number of messages that it adds to the list. Comparing whole lists
    // also catches a message too many and a wrong order.
    const auto expectMessages = [&form](const std::list<CString>& expected) {
        std::list<CString> messages;
        EXPECT_EQ(form.Validate(0, messages), int(expected.size()));
        EXPECT_EQ(messages, expected);
    };
    expectMessages({claims});
    // Two answers of No don't silence the message while 38101 and 38104 are still open.
    form.fld_38102 = form.fld_38103 = No;
    expectMessages({claims});
    form.fld_38101 = form.fld_38104 = Yes;
    expectMessages({});
    // A widowed person who answers 38101 with Yes has to confirm the marriage in the second half
    // of the year. Either the tick or a No to 38101 would settle it; the test takes the tick.
    form.m_nMaritalStatus = T1Return::Widowed;
    expectMessages({widowed});
    form.fld_bEverMarriedAfterJune30 = true;
    expectMessages({});
}

TEST(Sch6, FilesTheQuestionsWithAnAmount)
{
    Form form;
    double amount = 100;
    // Distinct amounts from 100 to 103 show which field ends up under which number: fld_384 is
    // filed as 38106, fld_386 as 38107, fld_389 as 38109 and fld_38110 under its own number.
    for (auto* field : {&form.fld_384, &form.fld_386, &form.fld_389, &form.fld_38110})
        *field = amount++;
    form.fld_38120 = 1.5;
    // Each call starts with an empty filing, so the text holds the records of that one call and
    // not those of the calls before.
    const auto records = [&form] {
        NetfileGenObjParamStru filing;
        form.WriteNetfile(0, filing);
        return filing.text;
    };
    // Without a benefit the questions and the spouse's amounts stay out, although the latter are
    // filled. Advance payments are filed all the same, with cents.
    EXPECT_EQ(records(), "38120 1.50\n");
    form.fld_38102 = Yes;
    form.fld_38105 = No;
    // Less than a cent of benefit is enough to bring the questions into the filing. Unanswered
    // ones, such as 38100, then go out as 2, just like a No.
    form.fld_basicWITB = 0.009;
    EXPECT_EQ(records(), "38100 2\n38101 2\n38102 1\n38103 2\n38105 2\n38106 100\n38107 101\n38109 102\n38120 1.50\n");
    // A spouse adds the records 38104, 38108 and 38110, which were missing before. The record of
    // 38105, written for No, is expected to be gone once the field holds 2.
    form.fld_38101 = Yes;
    form.fld_38105 = 2;
    EXPECT_EQ(records(), "38100 2\n38101 1\n38102 1\n38103 2\n38104 2\n38106 100\n38107 101\n38108 1\n38109 102\n38110 103\n38120 1.50\n");
}

TEST(Sch6, ShowsTheAmountsOfTheProvince)
{
    // Provinces with rules of their own have their own page, while Ontario and Quebec share one by
    // name and differ in its texts. The texts repeat numbers that the calculation tests use, such
    // as 29,833 and 26,149, so that page and calculation can't drift apart unnoticed.
    const struct {
        ENUMTYPE_PROVINCE province;
        const char* page;
        std::vector<const char*> texts;
    } cases[] = {
        {Ontario, "TaxForm_Sch6_tab2", {"$2,739. If not, enter $1,590.", "$29,833. If not, enter $26,149.", "or $821,",
                                        "$48,091. If not, enter $36,748.", "enter 7.5%. Otherwise, enter 15%."}},
        {Alberta, "TaxForm_Sch6_AB_tab2", {"$2,551. If not, enter $1,704.", "$31,911. If not, enter $25,472.", "or $821,",
                                           "$48,918. If not, enter $36,832.", "enter 7.5%. If not, enter 15%."}},
        {Nunavut, "TaxForm_Sch6_NU_tab2", {"$2,371. If not, enter $1,578.", "$35,957. If not, enter $26,127.",
                                           "enter 8%. If not, enter 4%.",
                                           "or $912,", "$65,595. If not, enter $65,577.", "enter 6%. If not, enter 12%."}},
        {Quebec, "TaxForm_Sch6_tab2",
         {"Base amount: If you had an eligible spouse, enter $3,600. If not, enter $2,400.",
          "Rate: If you had an eligible spouse and an eligible dependant, enter 23.9%; only a spouse, 37.3%; only a dependant, 20%;"
          " neither, 37.3%.",
          "enter $3,702.59; only a spouse, $5,778.52; only a dependant, $1,986.80; neither, $3,705.38.",
          "Rate: If you had an eligible spouse, enter 20%. If not, enter 40%.", "or $827.72,", "enter 10%. Otherwise, enter 20%."}},
    };
    for (const auto& [province, name, expected] : cases) {
        ReturnInfo info;
        info.province = province;
        Form form;
        // The pages take the province from the return, unlike the calculation tests above, which
        // set it on the form. It has to be known before the pages are built.
        form.setReturn(&info);
        QWidget window;
        const auto pages = pagesOf(form, &window);
        // The amounts are on the second page, so the form must have at least two; the iterator
        // isn't checked.
        const BaseTaxPage& page = **std::next(pages.begin());
        EXPECT_EQ(page.objectName(), name);
        QStringList texts;
        for (const auto* label : page.findChildren<TextLabel*>())
            texts += label->text();
        // All labels are joined first, so a text may stand in any of them, but it has to lie
        // within one label, as a line break separates them.
        for (const char* text : expected)
            EXPECT_TRUE(texts.join('\n').contains(text)) << name << ": " << text;
    }
}

namespace {

/** Someone of 34 with wages of 20,000 who claims the basic benefit. */
struct Worker {
    Worker()
    {
        own.info.province = Ontario;
        t1.fld_DOB = QDate(1990, 1, 1);
        t1.fld_nMaritalStatus = T1Return::Single;
        t1.fld_ws_101 = 20000;
        for (const auto& [question, answer] : OnOwn)
            schedule.*question = answer;
    }

    // Marries the worker on the own return and schedule and returns the new, empty return of the
    // spouse. Meant to be called once per worker: a second call would add a third return but still
    // hand out household[1]. The spouse's province is left to the caller.
    TaxReturn& addSpouse()
    {
        household.push_back(std::make_unique<TaxReturn>());
        t1.fld_nMaritalStatus = T1Return::Married;
        schedule.fld_38101 = Yes;
        return *household[1];
    }

    // The members are initialized in this order, and each one needs those above it, so they can't
    // be rearranged. The household holds its returns by pointer, so own, t1 and schedule stay
    // valid when addSpouse lets it grow. A copied Worker would still refer to the returns of the
    // first one, which is why the helpers take it by reference.
    Household household = newHousehold();
    TaxReturn& own = *household[0];
    T1Return& t1 = own.the<T1Return>();
    Form& schedule = addForm<Form>(own, Sch6);
};

// The child is entry 1 of the table, and the same 1 selects her in the field of Schedule 5 further
// down.
_OneDependantInfoStru& childOf(Worker& worker) { return worker.own.the<CWizData_Dependant>().table.dependants[1]; }

void addChild(Worker& worker)
{
    // OnOwn has typed a No to 38100. That entry must go, or it would overrule what follows from
    // the child.
    worker.schedule.fld_38100.forgetEntry();
    _OneDependantInfoStru& child = childOf(worker);
    child.firstName = CString("Mia");
    child.relationship = Daughter;
    child.birthDate = QDate(TaxYear - 8, 3, 1);
}

// Adds an RC210 slip with the advance payments of the basic benefit in box 10 and of the
// supplement in box 11. On a return without Schedule 6 the slip brings one along, which the tests
// with a spouse rely on.
void addSlip(TaxReturn& own, double basic, double supplement = 0)
{
    auto& slip = addForm<TaxData_Slip_RC210>(own, ENUMTYPE_SLIP::RC210);
    slip.box_10 = basic;
    slip.box_11 = supplement;
}

}

TEST(Sch6, FillsTheLinesOfTheReturn)
{
    Worker worker;
    updateReturns(worker.household);
    EXPECT_EQ(worker.t1.fld_453, 1590);
    EXPECT_EQ(worker.t1.fld_41500, 0);
    // With 38103 answered No, the 200 isn't repaid, but the household is led to that question,
    // because the slip suggests otherwise.
    addSlip(worker.own, 500, 200);              // the supplement isn't claimed
    updateReturns(worker.household);
    EXPECT_EQ(worker.t1.fld_41500, 500);
    EXPECT_NEAR(worker.t1.fld_420, 0.15 * (20000 - 15705 - 1433) + 500, 0.001);
    EXPECT_TRUE(isLedTo(worker.household, worker.schedule.fld_38103));

    worker.t1.fld_ws_10400.fld_ws_104_other = 1000;
    worker.t1.fld_10105 = 900;                  // as a volunteer, which counts for those who want it
    worker.t1.fld_135 = 3000;                   // from a communal organization
    // While the communal box is ticked, the 3,000 doesn't count as work: 20,000 + 1,000 + 900 =
    // 21,900. Without the tick it does, which gives 24,900.
    worker.t1.fld_m_bCommunal = worker.schedule.fld_overwrite5 = true;
    worker.schedule.fld_38105 = Yes;
    updateReturns(worker.household);
    EXPECT_EQ(worker.schedule.fld_working_inc, 21900);
    worker.t1.fld_m_bCommunal = false;
    updateReturns(worker.household);
    EXPECT_EQ(worker.schedule.fld_working_inc, 24900);
}

TEST(Sch6, CountsBothIncomesOfACouple)
{
    Worker worker;
    TaxReturn& spouse = worker.addSpouse();
    auto& theirs = spouse.the<T1Return>();
    addSlip(worker.own, 500);
    addSlip(spouse, 300);
    theirs.fld_ws_101 = 30000;
    theirs.fld_135 = -5000;                     // a loss lowers the income, but not the work
    theirs.fld_143 = 1000;
    updateReturns(worker.household);
    // The spouse's work is 30,000 + 1,000 and leaves out the loss, while the income of 26,000
    // includes it. The family has 20,000 + 26,000 - 15,955 = 30,045, which is 212 above the
    // threshold of 29,833 and costs 15% of that. The repayment of 800 joins the 500 and 300 of
    // both slips.
    expectAmounts("a couple", worker.schedule,
                  {{&Form::fld_38108, 31000}, {&Form::fld_38110, 26000}, {&Form::fld_2nd_earner_exemp, 15955},
                   {&Form::fld_adjfamily_inc, 30045}, {&Form::fld_38121, 300}});
    EXPECT_NEAR(worker.t1.fld_453, 2739 - 0.15 * 212, 0.001);
    EXPECT_EQ(worker.t1.fld_41500, 800);
    EXPECT_EQ(theirs.fld_41500, 0);             // on the schedule that came with the slip
    // Another 1,000 of wages raises the excess from 212 to 1,212. The second update has to carry
    // the spouse's change over to this schedule.
    theirs.fld_ws_101 = 31000;
    updateReturns(worker.household);
    EXPECT_NEAR(worker.t1.fld_453, 2739 - 0.15 * 1212, 0.001);

    EXPECT_FALSE(isLedTo(worker.household, worker.schedule.fld_38102));
    // Both answering Yes and both answering No are contradictions, and each has its own message.
    spouse.all<Form>().at(0)->fld_38102 = Yes;
    EXPECT_TRUE(isTold(worker.household, "Only one of you can claim"));
    worker.schedule.fld_38102 = spouse.all<Form>().at(0)->fld_38102 = No;
    EXPECT_TRUE(isTold(worker.household, "Please check question 38102."));
}

/** One works in Ontario for 30,000, and the other lives in Quebec. */
TEST(Sch6, IsClaimedWhereACoupleGetsMore)
{
    // Without a child Quebec pays 5,778.52 less 20% of the income above its threshold, so
    // 4,030.008, against 2,713.95 in Ontario. With a child Quebec's maximum is lower and the
    // remaining 1,993.944 loses to Ontario. Advance payments to the one in Ontario don't move the
    // claim.
    const struct {
        const char* what;
        std::function<void(Worker& w)> enter;
        double benefit, spouses;
    } cases[] = {
        {"without a child", [](Worker&) {}, 0, 4030.008},
        {"with a child", [](Worker& w) { addChild(w); }, 2713.95, 0},
        {"with advance payments to the other", [](Worker& w) { addSlip(w.own, 500); }, 0, 4030.008},
    };
    for (const auto& [what, enter, benefit, spouses] : cases) {
        Worker worker;
        // The worker has typed that he claims the basic benefit. Forgetting it leaves the choice
        // between the two to the calculation.
        worker.schedule.fld_38102.forgetEntry();
        worker.t1.fld_ws_101 = 30000;
        TaxReturn& spouse = worker.addSpouse();
        spouse.info.province = Quebec;
        enter(worker);
        updateReturns(worker.household);
        EXPECT_NEAR(worker.t1.fld_453, benefit, 0.001) << what;
        EXPECT_NEAR(spouse.t1().fld_453, spouses, 0.001) << what;
    }
}

TEST(Sch6, AsksForTheIncomeOfASpouseWithoutAReturn)
{
    Worker worker;
    worker.t1.fld_nMaritalStatus = T1Return::Married;
    worker.t1.fld_SinNumOfSpouse = CString("000000000");
    worker.schedule.fld_38101 = Yes;
    const CFloatField& income = worker.t1.fld_ws_spouseinc.fld_SpouseIncomeLine236;
    updateReturns(worker.household);
    EXPECT_TRUE(isLedTo(worker.household, income));

    worker.t1.fld_nMaritalStatus = T1Return::Widowed;
    worker.schedule.fld_bEverMarriedAfterJune30 = true;
    updateReturns(worker.household);
    // The typed Yes gives way as long as the return doesn't confirm the change of marital status,
    // and it comes back once that is ticked.
    EXPECT_EQ(worker.schedule.fld_38101, No);
    EXPECT_TRUE(isLedTo(worker.household, worker.t1.fld_m_bMarritalChange));
    worker.t1.fld_m_bMarritalChange = true;
    // Together they have 80,000, far beyond the end of the benefit, so a 0 proves that the
    // spouse's income is counted.
    worker.t1.fld_ws_spouseinc.fld_SpouseIncomeLine236 = 60000;
    updateReturns(worker.household);
    EXPECT_EQ(worker.schedule.fld_38101, Yes);
    EXPECT_EQ(worker.t1.fld_453, 0);
}

TEST(Sch6, KeepsTheSpousesAmountsThroughAWrongAnswer)
{
    Worker worker;
    worker.t1.fld_nMaritalStatus = T1Return::Married;
    worker.t1.fld_ws_spouseinc.fld_SpouseIncomeLine236 = 9000;
    worker.schedule.fld_38101 = worker.schedule.fld_38104 = Yes;
    worker.schedule.fld_spouse_101and104 = 8000;
    // Updates before it compares, so each call sees the marital status that was set just above it.
    const auto expectSpouse = [&worker](double work, double income, int answer) {
        updateReturns(worker.household);
        expectAmounts("the spouse", worker.schedule, {{&Form::fld_38108, work}, {&Form::fld_38110, income}});
        EXPECT_EQ(worker.schedule.fld_38104, answer);
    };
    expectSpouse(8000, 9000, Yes);
    worker.t1.fld_nMaritalStatus = T1Return::Single;
    // While the worker is single, the spouse's amounts count as 0 and 38104 as No. The typed
    // 8,000, 9,000 and Yes must survive this, since the last call expects them back without
    // entering them again.
    expectSpouse(0, 0, No);
    worker.t1.fld_nMaritalStatus = T1Return::Married;
    expectSpouse(8000, 9000, Yes);
}

TEST(Sch6, PaysNobodyWhoCanNotClaim)
{
    const struct {
        const char* what;
        // A plain function pointer, so the lambdas of these cases can't capture anything. A case
        // that needs a helper object would need std::function, as in the tests below.
        void (*change)(Worker& worker);
        double benefit;
    } cases[] = {
        {"18", [](Worker& worker) { worker.t1.fld_DOB = QDate(2006, 1, 1); }, 0},
        {"18, with a child", [](Worker& worker) { worker.t1.fld_DOB = QDate(2006, 1, 1); worker.schedule.fld_38100 = Yes; }, 2739},
        {"18, with a spouse", [](Worker& worker) { worker.addSpouse(); worker.t1.fld_DOB = QDate(2006, 1, 1); }, 2739},
        {"18, claims a spouse that is none",
         [](Worker& worker) { worker.t1.fld_DOB = QDate(2006, 1, 1); worker.schedule.fld_38101 = Yes; }, 0},
        {"19 at the end of the year", [](Worker& worker) { worker.t1.fld_DOB = QDate(2005, 12, 31); }, 1590},
        {"came on the first day", [](Worker& worker) { worker.t1.fld_DOEntry = QDate(2024, 1, 1); }, 1590},
        {"came in the year", [](Worker& worker) { worker.t1.fld_DOEntry = QDate(2024, 2, 1); }, 0},
        {"left in the year", [](Worker& worker) { worker.t1.fld_DODepart = QDate(2024, 11, 1); }, 0},
        {"died in June", [](Worker& worker) { worker.t1.fld_DOD = QDate(2024, 6, 30); }, 0},
        {"died in July", [](Worker& worker) { worker.t1.fld_DOD = QDate(2024, 7, 1); }, 1590},
        {"a spouse who came in the year",
         [](Worker& worker) { worker.addSpouse().the<T1Return>().fld_DOEntry = QDate(2024, 2, 1); }, 1590},
        {"a spouse abroad", [](Worker& worker) { worker.addSpouse(); worker.t1.fld_bSpouseNonResident = true; }, 1590},
        {"in prison", [](Worker& worker) { worker.schedule.fld_exclusion = Form::Prisoner; }, 0},
        {"a spouse in prison",
         [](Worker& worker) { addForm<Form>(worker.addSpouse(), Sch6).fld_exclusion = Form::Prisoner; }, 1590},
    };
    for (const auto& [what, change, benefit] : cases) {
        Worker worker;
        change(worker);
        updateReturns(worker.household);
        EXPECT_EQ(worker.t1.fld_453, benefit) << what;
        // A benefit of 0 has to be explained to the user, except where an answer about the
        // exclusion already says why.
        const bool isUnexplained = benefit == 0 && worker.schedule.fld_exclusion == Form::NotAnswered;
        EXPECT_EQ(isTold(worker.household, "There is no workers benefit for"), isUnexplained) << what;
    }
}

/** Who claims nobody on line 30400 may still have another child there. */
TEST(Sch6, AsksForAChildThatTheReturnDoesNotClaim)
{
    Worker worker;
    addChild(worker);
    CDependantField& claimed = addForm<TaxData_Sch5>(worker.own, Sch5).fld_idxDep;
    // Updates first, because the answer to 38100 and the question about it follow from the
    // calculated return.
    const auto isAsked = [&worker] {
        updateReturns(worker.household);
        return isLedTo(worker.household, worker.schedule.fld_38100);
    };
    EXPECT_TRUE(isAsked());
    claimed.enter();                                        // nobody
    EXPECT_TRUE(isAsked());
    // Claiming the child on Schedule 5 answers 38100 with Yes, so nobody has to be asked.
    claimed = 1;
    EXPECT_FALSE(isAsked());
    EXPECT_EQ(worker.schedule.fld_38100, Yes);
    worker.schedule.fld_38100 = No;                         // though Schedule 5 claims her
    EXPECT_TRUE(isAsked());
    // At 20,000 a single person in Quebec gets 2,471.344 and a single parent 783.166, so the No
    // pays more there. The question stays all the same.
    worker.own.info.province = Quebec;                      // where that gives more
    EXPECT_TRUE(isAsked());
}

TEST(Sch6, AsksOnceWhoGetsNoBenefit)
{
    Worker worker;
    const auto isAsked = [&worker](const char* text) {
        updateReturns(worker.household);
        return isTold(worker.household, text);
    };
    const char* const question = "choose on Schedule 6 whether you yourself were";
    EXPECT_TRUE(isAsked(question));
    EXPECT_FALSE(isAsked("When both"));
    // An explicit "not excluded" ends the question, while forgetEntry opens it again for the
    // couple.
    worker.schedule.fld_exclusion = Form::NotExcluded;
    EXPECT_FALSE(isAsked(question));
    worker.schedule.fld_exclusion.forgetEntry();
    TaxReturn& spouse = worker.addSpouse();
    EXPECT_TRUE(isAsked("When both have entered all slips, please choose"));
    // The family income is 20,000 + 90,000 - 15,955 = 94,045, which leaves no benefit, so an
    // exclusion wouldn't change anything and the question is dropped.
    spouse.the<T1Return>().fld_ws_101 = 90000;              // which leaves no benefit
    EXPECT_FALSE(isAsked(question));
}

TEST(Sch6, AsksAboutFullTimeStudies)
{
    Worker worker;
    auto& tuition = addForm<TaxData_Sch11>(worker.own, Sch11);
    tuition.fld_32001 = 3000;
    updateReturns(worker.household);
    EXPECT_TRUE(isLedTo(worker.household, tuition.fld_ColC_Month));
    // With the months entered, the worker counts as a student and loses the benefit. Denying the
    // exclusion then contradicts Schedule 11, and the household is led back to that answer.
    tuition.fld_ColC_Month = 8;
    updateReturns(worker.household);
    EXPECT_EQ(worker.t1.fld_453, 0);
    worker.schedule.fld_exclusion = Form::NotExcluded;
    updateReturns(worker.household);
    EXPECT_TRUE(isLedTo(worker.household, worker.schedule.fld_exclusion));
}

/** Whoever had the benefit of the year before got them without asking. */
TEST(Sch6, AsksForTheSlipOfAdvancePayments)
{
    const auto beNew = [](TaxReturn& person) { person.t1().fld_iFirstTimeFiler = Yes; };
    const struct {
        const char* what;
        std::function<void(Worker& w)> enter;
        const char* asked;                                  // null if nobody is
    } cases[] = {
        {"alone", [](Worker&) {},
         "Schedule 6 – Workers benefit: If you got advance payments of the workers benefit, please add the RC210 slip."},
        {"with a spouse", [](Worker& w) { w.addSpouse(); },
         "Schedule 6 – Workers benefit: If either of you got advance payments of the workers benefit, please add the RC210 slip."},
        {"without a benefit", [](Worker& w) { w.t1.fld_ws_101 = 90000; }, nullptr},
        {"in the first return", [&](Worker& w) { beNew(w.own); }, nullptr},
        {"... of one of two", [&](Worker& w) { beNew(w.own), w.addSpouse(); }, "If either of you"},
        {"... of both", [&](Worker& w) { beNew(w.own), beNew(w.addSpouse()); }, nullptr},
        {"with the slip", [](Worker& w) { addSlip(w.own, 500); }, nullptr},
        {"... of the spouse", [](Worker& w) { addSlip(w.addSpouse(), 500); }, nullptr},
        {"typed without the schedule", [](Worker& w) { w.own.remove(w.schedule), w.t1.fld_453 = 900; },
         "If you got advance payments of the workers benefit"},
    };
    for (const auto& [what, enter, asked] : cases) {
        Worker worker;
        // Set before the case runs, because one of the cases removes the schedule from the return.
        worker.schedule.fld_exclusion = Form::NotExcluded;
        enter(worker);
        updateReturns(worker.household);
        QStringList questions;
        // Collects the questions of all persons, so that a couple that is asked once on each
        // return fails the check for exactly one question.
        for (int person = 0; person < int(worker.household.size()); ++person) {
            for (const TaxReturn::Message& message : messagesOf(worker.household, person)) {
                if (message.missing == FormKind(ENUMTYPE_SLIP::RC210))
                    questions += message.text;
            }
        }
        EXPECT_TRUE(asked ? questions.size() == 1 && questions[0].contains(asked) : questions.isEmpty())
            << what << ": " << questions.join(" | ").toStdString();
    }
}

TEST(Sch6, AsksAboutAnswersThatCostMoney)
{
    // The 900 is the exempt income. At wages of 5,000 it raises the benefit from 540 to 27% of
    // 2,900, which is 783. At 28,000 the benefit is already falling, and 15% of 900 costs 135:
    // 1,177.35 instead of 1,312.35. At 20,000 both answers give 1,590, so there is nothing to ask.
    const auto earn = [](Worker& worker, double wages) { worker.t1.fld_ws_101 = wages, worker.t1.fld_10105 = 900; };
    const auto certify = [](Worker& worker) { worker.t1.fld_ws_31600.fld_ws316_claim = true; };
    // At 20,000 a couple in Quebec gets 5,778.52 without a child and 3,702.59 with one, so a Yes
    // to 38100 costs money. It is questioned if something speaks against the child, such as
    // another address or support payments.
    const auto raiseInQuebec = [](Worker& worker) {
        worker.own.info.province = worker.addSpouse().info.province = Quebec;
        addChild(worker);
    };
    const auto payAfterDivorce = [](Worker& worker) {
        worker.t1.fld_nMaritalStatus = T1Return::Divorced;
        worker.t1.fld_21999 = 3000;
        addChild(worker);
    };
    const struct {
        const char* what;
        std::function<void(Worker& w)> enter;
        QString asked;
    } cases[] = {
        {"nothing exempt", [](Worker&) {}, ""},
        {"exempt work that changes nothing", [&](Worker& w) { earn(w, 20000); }, ""},
        {"... that gives more", [&](Worker& w) { earn(w, 5000); },
         "38105: with “Yes”, the workers benefit is $783.00, with “No”, $540.00."},
        {"... and is left out", [&](Worker& w) { earn(w, 5000), w.schedule.fld_38105 = No; }, "38105: with “Yes”"},
        {"... and counts", [&](Worker& w) { earn(w, 5000), w.schedule.fld_38105 = Yes; }, ""},
        {"... that gives less", [&](Worker& w) { earn(w, 28000), w.schedule.fld_38105 = Yes; },
         "38105: with “Yes”, the workers benefit is $1,177.35, with “No”, $1,312.35."},
        {"... and is left out", [&](Worker& w) { earn(w, 28000), w.schedule.fld_38105 = No; }, ""},
        {"a spouse's exempt income", [](Worker& w) {
             w.t1.fld_nMaritalStatus = T1Return::Married;
             w.t1.fld_ws_spouseinc.fld_SpouseIncomeLine236 = 1000;
             w.schedule.fld_38101 = w.schedule.fld_38105 = Yes;
             // With Yes the family has 20,000 + 1,000 + 50,000 = 71,000 and gets nothing; with No
             // it has 21,000 and gets the full 2,739.
             w.schedule.fld_389 = 50000;
         }, "38105: with “Yes”, the workers benefit is $0.00, with “No”, $2,739.00."},
        {"a certificate denied", certify, "38103: with “Yes”, the workers benefit is $2,411.00, with “No”, $1,590.00."},
        {"... with too much income for the supplement", [&](Worker& w) { certify(w), w.t1.fld_ws_101 = 90000; }, ""},
        {"... and told", [&](Worker& w) { certify(w), w.schedule.fld_38103 = Yes; }, ""},
        {"no disability amount", [](Worker& w) { w.schedule.fld_38103 = Yes; }, "Schedule 6 says that Form T2201"},
        {"parents in Quebec", raiseInQuebec, ""},
        {"... with a child elsewhere", [&](Worker& w) { raiseInQuebec(w), childOf(w).address = CString("5 Elm Street"); },
         "38100: with “Yes”, the workers benefit is $3,702.59, with “No”, $5,778.52."},
        {"... for whom they pay support", [&](Worker& w) { raiseInQuebec(w), w.t1.fld_21999 = 3000; }, "38100: with “Yes”"},
        {"a divorced parent who pays support", payAfterDivorce, "Please answer questions 38100 and 38101"},
        {"... and answered", [&](Worker& w) { payAfterDivorce(w), w.schedule.fld_38100 = No; }, ""},
    };
    for (const auto& [what, enter, asked] : cases) {
        Worker worker;
        enter(worker);
        updateReturns(worker.household);
        QStringList messages;
        for (const TaxReturn::Message& message : messagesOf(worker.household, 0)) {
            // The second search is needed for the message about "questions 38100 and 38101", whose
            // plural the first one doesn't match.
            if (message.text.contains("question 3810") || message.text.contains("38100"))
                messages += message.text;
        }
        // Exactly one message may come, so a case fails too if the same doubt is raised twice or a
        // second question joins in.
        EXPECT_TRUE(asked.isEmpty() ? messages.isEmpty() : messages.size() == 1 && messages[0].contains(asked))
            << what << ": " << messages.join(" | ").toStdString();
    }
}

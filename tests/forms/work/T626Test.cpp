#include "corvane/Filing.h"
#include "forms/work/T626.h"
#include "tests/schedules/Amounts.h"

using Form = TaxData_T626_New;

TEST(T626, CreditsWorkAbroad)
{
    const struct {
        int isAtHigherRates;
        double days, income, credit;
        const char* records;
    } cases[] = {
        {Form::Yes, 182, 50000, 5983.56, "6769 1\n6770 182\n6772 50000\n6773 1000\n6774 5983.56\n"},
        {Form::No, 182, 50000, 1495.89, "6770 182\n6772 50000\n6773 1000\n6774 1495.89\n"},
        {Form::Yes, 400, 90000, 10800, "6769 1\n6770 365\n6772 90000\n6773 1000\n6774 10800.00\n"},
    };
    for (const auto& [isAtHigherRates, days, income, credit, records] : cases) {
        Form form;
        form.fld_6769 = isAtHigherRates;
        form.fld_6770 = days;
        form.fld_2 = income + 500;
        form.fld_3 = 500;
        form.fld_8 = 61000;
        form.fld_9 = 1000;
        form.fld_15 = 9000;
        form.Calculate01();
        EXPECT_NEAR(form.fld_6774, credit, 0.005) << days;
        NetfileGenObjParamStru filing;
        form.WriteNetfile(0, filing);
        EXPECT_EQ(filing.text, records);
    }
    Form empty;
    empty.Calculate01();
    EXPECT_EQ(empty.fld_6774, 0);
}

TEST(T626, AsksForWhatBelongsTogether)
{
    const char unanswered[] = "Please answer question for field 6769 on page 2.";
    const char higherRates[] = "Field 6769 requires amounts in all 3 fields of 6770, 6772, and 6774.";
    const char tooMuch[] = "Field 6772 can't be greater than the total of field 101 and 104 of T1.";
    const char together[] = "Fields 6770, 6772 and 6774 should exist at the same time.";
    const char without[] = "Field 6773 requires an amount in all of fields of 6770, 6772 and 6774.";
    const struct {
        int answer;
        double days, income, deducted, credit;
        std::list<CString> messages;
    } cases[] = {
        {Form::No, 0, 0, 0, 0, {}}, {Form::Yes, 10, 500, 20, 30, {}}, {Form::NotAnswered, 0, 0, 0, 0, {unanswered}},
        {Form::Yes, 10, 0, 20, 0, {higherRates, together, without}}, {Form::No, 10, 500.01, 0, 30, {tooMuch}},
    };
    for (const auto& [answer, days, income, deducted, credit, expected] : cases) {
        Form form;
        form.m_dT1Line101 = 300;
        form.m_dT1Line104 = 200;
        form.fld_6769 = answer;
        form.fld_6770 = days;
        form.fld_6772 = income;
        form.fld_6773 = deducted;
        form.fld_6774 = credit;
        std::list<CString> messages;
        EXPECT_EQ(form.Validate(0, messages), int(expected.size()));
        EXPECT_EQ(messages, expected) << days << ' ' << income;
    }
}

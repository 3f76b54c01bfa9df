#include "core/T1.h"
#include "corvane/Texts.h"
#include "host/Results.h"
#include "host/Sharing.h"
#include "interview/Dependants.h"
#include "interview/MedicalExpenses.h"
#include "slips/SlipT4.h"
#include "tests/Values.h"
#include "tests/host/AddForm.h"
#include "tests/host/Person.h"
#include <gtest/gtest.h>

/** What stands for the spouse in one return is the taxpayer's own in the other. */
TEST(ExpensesOfBoth, AskWhetherMedicalExpensesAreTheSame)
{
    struct Amounts {
        double taxpayer = 0, spouse = 0, son = 0, onSlip = 0;
    };
    const struct {
        const char* what;
        Amounts mine, theirs;
        std::vector<double> same;
    } cases[] = {
        {"the same list", {1200, 800, 500}, {1200, 800, 500}, {2500}},
        {"the same for each person", {1200, 800, 500}, {800, 1200, 500}, {2500}},
        {"the same in one amount", {1200, 800}, {2000}, {2000}},
        {"the same for two persons", {1200, 800, 500}, {800, 0, 500}, {800, 500}},
        {"the same as on a slip", {0, 300}, {0, 0, 0, 300}, {300}},
        {"premiums on slips", {0, 0, 0, 300}, {0, 0, 0, 300}, {}},
        {"everybody's own", {1200}, {800}, {}},
        {"only one return has any", {1200}, {}, {}},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.what);
        Household household = newCouple();
        household[0]->the<TaxData_T1New>().fld_nMaritalStatus = TaxData_T1New::Married;
        for (const auto& person : household) {
            const Amounts& amounts = person == household[1] ? c.mine : c.theirs;
            enter(person->the<CWizData_Dependant>(), {{"table.fld_firstname1", "Tom"}, {"table.fld_dob1", QDate(2015, 3, 1)}});
            auto& form = person->the<CWizData_MedExp>();
            form.taxpayer.fld_ws_medexp.fld_other = amounts.taxpayer;
            form.spouse.fld_ws_medexp.fld_other = amounts.spouse;
            form.dependants[1].fld_ws_medexp.fld_move = amounts.son;
            enter(addForm<TaxData_Slip_T4>(*person, ENUMTYPE_SLIP::T4), {{"box_85", amounts.onSlip}, {"box_85_claimed", true}});
        }
        updateReturns(household);
        QStringList asked, expected;
        for (const TaxReturn::Message& message : messagesOf(household, 1)) {
            if (message.text.contains("same medical expenses"))
                asked += message.text;
        }
        EXPECT_EQ(asked.size(), c.same.size()) << asked.join('\n').toStdString();
        for (const double amount : c.same)
            EXPECT_EQ(asked.filter(dollars(amount)).size(), 1) << amount;
    }
}

/** One home, or one child, gives the amount only once. */
TEST(ExpensesOfBoth, AskAboutMoreThanThereIs)
{
    using Return = TaxData_T1New;
    CFloatField& (*const home)(Return&) = [](Return& t1) -> CFloatField& { return t1.fld_31270; };
    CFloatField& (*const child)(Return&) = [](Return& t1) -> CFloatField& { return t1.fld_ws58330.children[1].fld_adoption; };
    const struct {
        CFloatField& (*of)(Return&);
        double mine, theirs;
        bool isAsked;
    } cases[] = {
        {home, 10000, 10000, true}, {home, 6000, 5000, true}, {home, 5000, 5000, false}, {home, 10000, 0, false},
        {child, 15000, 15000, true}, {child, 9533, 9533, false}, {child, 15000, 12000, true}, {child, 0, 15000, false},
    };
    for (const auto& [of, mine, theirs, isAsked] : cases) {
        Household household = newCouple();
        CFloatField& amount = of(household[1]->the<Return>());
        of(household[0]->the<Return>()) = theirs;
        amount = mine;
        updateReturns(household);
        EXPECT_EQ(std::ranges::count(messagesOf(household, 1), &amount, &TaxReturn::Message::field), isAsked) << mine << " and " << theirs;
    }
}

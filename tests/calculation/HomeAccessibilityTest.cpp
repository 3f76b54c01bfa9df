#include "calculation/Household.h"
#include "core/T1.h"
#include "interview/Dependants.h"
#include "interview/MedicalExpenses.h"
#include "schedules/Sch12.h"
#include "tests/Values.h"
#include "tests/calculation/Messages.h"
#include "tests/returns/AddForm.h"
#include <gtest/gtest.h>

namespace {

struct Person {
    int age, income;
    int medicalExpenses = 0;
};

/** Ann and Sam. */
Household coupleOf(const Person (&people)[2])
{
    Household couple = newCouple();
    for (const int i : {0, 1}) {
        TaxReturn& own = *couple[i];
        own.info.province = Ontario;
        enter(own.t1(), {{"fld_FirstName", i ? "Sam" : "Ann"}, {"fld_DOB", QDate(TaxYear - people[i].age, 5, 5)},
                         {"fld_nMaritalStatus", TaxData_T1New::Married}, {"fld_ws_13000.fld_ws_other_130", people[i].income}});
        own.the<CWizData_MedExp>().taxpayer.fld_ws_medexp.fld_other = people[i].medicalExpenses;
    }
    return couple;
}

TaxData_Sch12_2016& list(TaxReturn& own, double expenses)
{
    auto& form = open<TaxData_Sch12_2016>(own);
    enter(form, {{"fld_Amount_1", expenses}});
    return form;
}

double taxOf(Household& couple)
{
    updateReturns(couple);
    return couple[0]->t1().fld_417 + couple[1]->t1().fld_417;
}

/** What the program asks somebody about their home. */
QString askedOf(const Household& couple, int person)
{
    QStringList texts;
    for (const TaxReturn::Message& message : messagesOf(couple, person)) {
        if (message.text.contains(QRegularExpression("for the home|Line 31285")))
            texts += message.text;
    }
    return texts.join(" | ");
}

/** Enters what the program asks for, where it names an amount for line 3 or wants the expenses in both returns. */
void follow(Household& couple, double expenses)
{
    const QString asked[] = {askedOf(couple, 0), askedOf(couple, 1)};
    for (const int i : {0, 1}) {
        if (asked[i].contains("Please claim it in"))
            list(*couple[i], 0), list(*couple[1 - i], expenses);
        if (asked[i].contains("list all expenses"))
            list(*couple[i], expenses);
        if (const auto share = QRegularExpression("\\$([\\d,.]+) on line 3").match(asked[i]); share.hasMatch())
            enter(open<TaxData_Sch12_2016>(*couple[i]), {{"fld_3", share.captured(1).remove(',').toDouble()}});
    }
}

}

/** Each pays 15% of what exceeds 15,705 and the claim. */
TEST(HomeAccessibility, IsSharedWhereNeitherCanUseAllOfIt)
{
    const struct {
        const char* what;
        Person people[2];
        double expenses[2];
        const char* asked[2];
        double before, after;
    } cases[] = {
        {"Ann has all receipts", {{40, 30000}, {40, 25000}}, {20000, 0},
         {"You save $855.75 if this return claims $14,290.00 for the home, and Sam's return $5,710.00. Please enter $5,710.00 on line 3 of"
          " Schedule 12.",
          "You save $855.75 if this return claims $5,710.00 for the home, and Ann's return $14,290.00. Please list all expenses on"
          " Schedule 12 here, too."}, 1394.25, 538.5},
        {"Sam has them", {{40, 30000}, {40, 25000}}, {0, 25000},
         {"Please list all expenses on Schedule 12 here, too, with $5,710.00 on line 3.", ""}, 2144.25, 538.5},
        {"both list them", {{40, 30000}, {40, 25000}}, {20000, 20000}, {"Please enter $5,710.00 on line 3", ""}, 1394.25, 538.5},
        {"neither owes anything then", {{40, 19000}, {40, 17000}}, {5000, 0},
         {"Please enter $1,300.00 on line 3", "Please list all expenses"}, 194.25, 0},
        {"Ann can use all of it", {{40, 36000}, {40, 25000}}, {20000, 0}, {"", ""}, 1438.5, 1438.5},
        {"hardly more can be saved", {{40, 35600}, {40, 25000}}, {20000, 0}, {"", ""}, 1394.25, 1394.25},
        {"Sam takes over Ann's age amount", {{70, 24000}, {70, 36000}}, {8000, 0}, {"", ""}, 451.5, 451.5},
        {"Sam can use all of it", {{40, 16000}, {40, 60000}}, {8000, 0},
         {"Line 31285 lowers less tax here. Please claim it in Sam's return.", ""}, 6871.565, 5715.815},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.what);
        Household couple = coupleOf(c.people);
        for (const int i : {0, 1}) {
            if (c.expenses[i] > 0)
                list(*couple[i], c.expenses[i]);
        }
        EXPECT_NEAR(taxOf(couple), c.before, 0.005);
        for (const int i : {0, 1}) {
            EXPECT_TRUE(askedOf(couple, i).contains(c.asked[i])) << askedOf(couple, i).toStdString();
            EXPECT_EQ(askedOf(couple, i).isEmpty(), !*c.asked[i]) << askedOf(couple, i).toStdString();
        }
        follow(couple, std::max(c.expenses[0], c.expenses[1]));
        EXPECT_NEAR(taxOf(couple), c.after, 0.005);
        for (const int i : {0, 1})
            EXPECT_EQ(askedOf(couple, i).toStdString(), "");
    }
}

TEST(HomeAccessibility, AsksWhoNeedsIt)
{
    using Enter = std::function<void(Household&)>;
    const auto addDependant = [](int age, int health) -> Enter {
        return [=](Household& couple) {
            _OneDependantInfoStru& dependant = couple[1]->the<CWizData_Dependant>().table.dependants[1];
            dependant.birthDate = QDate(TaxYear - age, 12, 31);
            dependant.infirmity = health;
        };
    };
    const struct {
        const char* what;
        int spousesAge;
        Enter change;
        int asked;
    } cases[] = {
        {"a young couple", 34, [](Household&) {}, 1},
        {"... with a typed line", 34, [](Household& couple) {
             list(*couple[0], 0);
             couple[1]->t1().fld_31285 = 5000;
         }, 1},
        {"... who share it", 34, [](Household& couple) { list(*couple[1], 4000); }, 1},
        {"... with an infirm child", 34, addDependant(8, Infirm), 1},
        {"... with a disabled child", 34, addDependant(8, Disabled), 0},
        {"... with a mother of 65", 34, addDependant(65, 0), 0},
        {"... with the disability amount", 34, [](Household& couple) { couple[1]->t1().fld_ws_31600.fld_ws316_claim = true; }, 0},
        {"... without a date of birth", 34, [](Household& couple) { couple[1]->t1().fld_DOB.setZero(); }, 0},
        {"one is 65", 65, [](Household&) {}, 0},
    };
    for (const auto& [what, spousesAge, change, expected] : cases) {
        Household couple = coupleOf({{36, 60000}, {spousesAge, 50000}});
        list(*couple[0], 9800);
        change(couple);
        updateReturns(couple);
        int asked = 0;
        for (const int i : {0, 1}) {
            for (const TaxReturn::Message& message : messagesOf(couple, i))
                asked += message.text.contains("needs the work on line 31285");
        }
        EXPECT_EQ(asked, expected) << what;
    }
}

/** Compared with each way to divide it, as if each had paid a part. */
TEST(HomeAccessibility, CostsACoupleLeast)
{
    constexpr double AsGood = 20;
    const Person couples[][2] = {
        {{40, 30000}, {40, 25000}}, {{40, 22000}, {40, 22000}}, {{40, 15000}, {40, 31000}}, {{70, 31000}, {70, 27000}},
        {{70, 24000}, {40, 24000}}, {{70, 50000}, {70, 20000}}, {{70, 35000, 9000}, {70, 30000}}, {{40, 28000, 3000}, {40, 26000, 5000}},
    };
    for (const Person (&people)[2] : couples) {
        for (const double expenses : {8000, 20000}) {
            double least = std::numeric_limits<double>::infinity();
            for (double share = 0; share <= expenses; share += 1000) {
                Household couple = coupleOf(people);
                list(*couple[0], share);
                list(*couple[1], expenses - share);
                for (const auto& person : couple)
                    enter(person->the<TaxData_Sch12_2016>(), {{"fld_3", 0}});
                least = std::min(least, taxOf(couple));
            }
            for (const int lister : {0, 1}) {
                SCOPED_TRACE(QString("%1 and %2, who list %3").arg(people[0].income).arg(people[1].income).arg(expenses).toStdString());
                Household couple = coupleOf(people);
                list(*couple[lister], expenses);
                updateReturns(couple);
                follow(couple, expenses);
                EXPECT_LT(taxOf(couple), least + AsGood) << lister;
                EXPECT_EQ((askedOf(couple, 0) + askedOf(couple, 1)).toStdString(), "") << lister;
            }
        }
    }
}

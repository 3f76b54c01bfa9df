/*
 * Checks how contributions to the pension plans, employment insurance and parental insurance get
 * from slips and businesses to the lines of a return. A test fills slips, forms or lines of an
 * Employee, then expect() or formThatJoined() runs updateReturns(), which lets schedules join or
 * leave and works the amounts out. Whatever is entered afterwards shows only after another update,
 * so lines and messages must not be read before one. The expected amounts are literals that depend
 * on the rates, ceilings and exemption of the tax year.
 */
#include "calculation/Household.h"
#include "forms/work/CPT20.h"
#include "forms/work/RC381.h"
#include "forms/work/T2204.h"
#include "schedules/Sch13.h"
#include "schedules/Sch8.h"
#include "slips/SlipT4.h"
#include "slips/SlipT4AP.h"
#include "statements/business/T2125.h"
#include "tests/Values.h"
#include "tests/calculation/Messages.h"
#include "tests/returns/AddForm.h"
#include "tests/returns/Person.h"
#include <gtest/gtest.h>

namespace {

// A person whose slips and lines the tests fill. The references that addSlip() and
// formThatJoined() return point to forms of the return itself, so they must not be used once the
// form is removed or has left in an update.
struct Employee : Person {
    using Person::Person;

    // The province decides where the contributions go: to box 17 for Quebec, to box 16 for any
    // other. Other boxes, such as 17A, 55 or 71, are up to the test, which can set them on the
    // returned slip.
    TaxData_Slip_T4& addSlip(ENUMTYPE_PROVINCE province, double earnings, double contributions, double premiums = 0)
    {
        auto& slip = addForm<TaxData_Slip_T4>(own, ENUMTYPE_SLIP::T4);
        slip.box_prov = province;
        slip.box_14 = earnings;
        (province == Quebec ? slip.box_17 : slip.box_16) = contributions;
        slip.box_18 = premiums;
        return slip;
    }

    /** The lines of the return, after whatever forms they need have joined. */
    void expect(const std::vector<std::pair<const CFloatField*, double>>& lines)
    {
        // The list holds pointers to the lines, not their amounts, so what is compared below is
        // what this update leaves in them.
        updateReturns(household);
        // Half a cent of tolerance forgives binary fractions, but not a wrong cent. A failure
        // doesn't end the loop, and the name tells which line it was.
        for (const auto& [line, amount] : lines)
            EXPECT_NEAR(*line, amount, 0.005) << line->name;
    }
    template <class Form> Form& formThatJoined()
    {
        updateReturns(household);
        // at() throws if no such form has joined, which fails the test instead of reading a form
        // that isn't there.
        return *own.all<Form>().at(0);
    }
};

}

TEST(Contributions, ComeBackWhereTwoEmployersDeductedTooMuch)
{
    Employee person;
    auto& first = person.addSlip(Ontario, 60000, 3361.75, 996);
    const auto& second = person.addSlip(Ontario, 40000, 2171.75, 664);
    const TaxData_T1New& t1 = person.t1;
    // 3,867.50 and 188 are due to the plan, and 1,049.12 to the insurance.
    person.expect({{&t1.fld_448, 1478}, {&t1.fld_450, 610.88}, {&t1.fld_308, 3217.5}, {&t1.fld_22215, 838}, {&t1.fld_312, 1049.12}});
    EXPECT_FALSE(isLedTo(person.household, first.box_16));      // each deducted what it had to
    // The first slip is exact by itself: 5.95% of 56,500 are 3,361.75, which split into 2,796.75
    // and 565. The reference to the second is of no use from here on.
    person.own.remove(second);
    person.expect({{&t1.fld_448, 0}, {&t1.fld_450, 0}, {&t1.fld_308, 2796.75}, {&t1.fld_22215, 565}, {&t1.fld_312, 996}});
    // This is 1,000 more than 60,000 call for. With a single employer, the surplus can only come
    // from this slip, so now a message leads to its box.
    first.box_16 = 4361.75;
    person.expect({{&t1.fld_448, 1000}});
    EXPECT_TRUE(isLedTo(person.household, first.box_16));       // to see whether so much was deducted
}

/** A parent's top-up, of which nothing is due: of the 748 deducted elsewhere, 84 are too much for 40,000. */
TEST(Contributions, LeaveOutEarningsThatASlipShowsAs0)
{
    Employee person;
    person.addSlip(Ontario, 40000, 2171.75, 748);
    // The overwrite flags let the typed 0 stand for "none" rather than for an empty box. If the
    // 5,000 counted, another 83 would be due, and only 1 of the 748 would come back.
    enter(person.addSlip(Ontario, 5000, 0),
          {{"box_bOverwrite_box_24", true}, {"box_24", 0}, {"box_bOverwrite_box_26", true}, {"box_26", 0}});
    const TaxData_T1New& t1 = person.t1;
    person.expect({{&t1.fld_450, 84}, {&t1.fld_312, 664}, {&t1.fld_448, 0}});
    // The filed totals have to leave the 5,000 out as well. With them, they would read 45000.
    const QString records = person.own.filingRecords();
    EXPECT_TRUE(records.contains("54780 40000\n"));
    EXPECT_TRUE(records.contains("50339 40000\n"));
}

TEST(Contributions, AreDueOnABusinessWithoutAnySlip)
{
    Employee person;
    // Above the exemption are 46,500, of which 11.9% are 5,533.50. This is split without a
    // remainder: 4.95% give the credit of 2,301.75, and 6.95% the deduction of 3,231.75.
    person.t1.fld_135 = 50000;
    person.expect({{&person.t1.fld_421, 5533.5}, {&person.t1.fld_310, 2301.75}, {&person.t1.fld_222, 3231.75}});
    // Without the business nothing calls for Schedule 8 any more, so it has to leave the return
    // again, not just show 0.
    person.t1.fld_135.forgetEntry();
    person.expect({{&person.t1.fld_421, 0}});
    EXPECT_TRUE(person.own.all<TaxData_Sch8_14>().empty());
}

/** The slip of a taxi driver shows fares, which are insured, but no wages. */
TEST(Contributions, TakeFaresForBusinessAlone)
{
    Employee person;
    // The 996 are 1.66% of the 60,000 in fares. They would all look overpaid if only box 14
    // counted as insured. The plan takes 11.9% of 36,500 from the business, to which the fares
    // must not be added.
    auto& slip = person.addSlip(Ontario, 0, 0, 996);
    slip.box_29 = 1;
    slip.box_29_code12_grossincome = 60000;
    person.t1.fld_135 = 40000;
    person.expect({{&person.t1.fld_421, 4343.5}, {&person.t1.fld_312, 996}, {&person.t1.fld_450, 0}});
}

/** The slip of a placement agency, which has deducted 5.95% of 26,500 already. */
TEST(Contributions, AreDueOnceOnWhatAnAgencyPaid)
{
    // Untouched leaves the decision to the program, while Refused is a "no" that somebody entered
    // and that has to hold even where the amounts match the slip.
    enum Tick { Untouched, Ticked, Refused };
    // The slip has used up the exemption, so income that isn't taken for the agency's owes 11.9%
    // from the first dollar: 4,165 on 35,000, 595 on 5,000, and 3,570 on 30,000 after a refusal.
    // Without a slip the exemption still applies, and 26,500 owe 3,153.50.
    const struct {
        const char* what;
        std::vector<double> businesses;                 // the gross income of each Form T2125
        bool hasSlip;
        Tick first;                                     // on the first of them
        double payable;
        // Words of the message that is expected. Null means that no message may lead to the tick
        // at all.
        const char* asked = nullptr;
        // The percentage that this person owns. Half of 60,000 is the 30,000 of the slip, so that
        // case owes nothing.
        double share = 100;
    } cases[] = {
        {"all of it", {30000}, true, Untouched, 0},
        {"all of it, without the cents", {30000.6}, true, Untouched, 0},
        {"this person's part", {60000}, true, Untouched, 0, nullptr, 50},
        {"beside other income", {35000}, true, Untouched, 4165, "on a Form T2125 of its own"},      // 11.9%
        {"beside other income, ticked", {35000}, true, Ticked, 0, "on a Form T2125 of its own"},
        {"beside another business", {30000, 5000}, true, Untouched, 4165, "on a Form T2125 of its own"},
        {"beside another business, ticked", {30000, 5000}, true, Ticked, 595},
        {"not of this business", {30000}, true, Refused, 3570},
        {"without a slip", {30000}, false, Untouched, 3153.5},
        {"without a slip, ticked", {30000}, false, Ticked, 0, "Please add the T4 slip"},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.what);
        Employee person;
        if (c.hasSlip) {
            auto& slip = person.addSlip(Ontario, 0, 1576.75);
            slip.box_29 = 0;
            slip.box_29_code11_grossincome = 30000;
        }
        std::vector<TaxData_T2125_New*> statements;
        for (const double gross : c.businesses) {
            auto& statement = *statements.emplace_back(&addForm<TaxData_T2125_New>(person.own, T2125));
            statement.fld_IsBusiOrProf = TaxData_T2125_New::Business;
            statement.fld_ws_busi_sales.fld_ws_a = gross;
            statement.fld_percentowner = c.share;
        }
        CBoolField& tick = statements[0]->fld_bPlacementAgencyIncome;
        // enter() would turn an untouched box into a refused one, as both hold false, so it is
        // called only where the case has an answer.
        if (c.first != Untouched) {
            tick = c.first == Ticked;
            tick.enter();
        }
        person.expect({{&person.t1.fld_421, c.payable}, {&person.t1.fld_308, c.hasSlip ? 1311.75 : 0}});
        EXPECT_EQ(isLedTo(person.household, tick), c.asked != nullptr);
        EXPECT_TRUE(!c.asked || isTold(person.household, c.asked));
    }
}

TEST(Contributions, InsureAFishersCatch)
{
    // The premiums are 1.66% of 30,000 outside Quebec and 1.32% in it. Box 14 stays at 0, so they
    // would come back as overpaid if the catch in box 78 didn't count as insured.
    for (const auto& [province, premiums] : {std::pair(Ontario, 498), std::pair(Quebec, 396)}) {
        Employee person(province);
        auto& slip = person.addSlip(province, 0, 0, premiums);
        slip.box_fisher_related = true;
        slip.box_78 = 30000;
        person.expect({{&person.t1.fld_450, 0}, {&person.t1.fld_312, premiums}});
        EXPECT_FALSE(isTold(person.household, "box 55")) << "which only wages have";
    }
}

TEST(Contributions, AreDueOnEarningsThatAreExemptFromTax)
{
    Employee person;
    // Box 14 is 0, and only box 71 has the earnings. The 2,171.75 are exactly 5.95% of 36,500, so
    // any refund would mean that box 71 was overlooked.
    person.addSlip(Ontario, 0, 2171.75, 664).box_71 = 40000;
    const TaxData_T1New& t1 = person.t1;
    person.expect({{&t1.fld_308, 1806.75}, {&t1.fld_448, 0}, {&t1.fld_312, 664}, {&t1.fld_450, 0}});
}

/** Somebody typed one before correcting the slip's province. */
TEST(Contributions, LeaveOutQuebecsSecondOneOnASlipFromElsewhere)
{
    Employee person(Quebec);
    auto& slip = person.addSlip(Quebec, 80000, 0);
    slip.box_17A = 100;
    person.expect({{&person.t1.fld_22215, 100}});
    // The 100 stay in the box, and only the province says that they don't count.
    slip.box_prov = Ontario;
    person.expect({{&person.t1.fld_22215, 0}});
}

TEST(Contributions, MoveToAnotherFormWithWagesFromQuebec)
{
    for (const auto& [province, overpaid] : {std::pair(Ontario, 306.0), std::pair(Quebec, 0.0)}) {       // which Quebec itself pays back
        Employee person(province);
        person.addSlip(Ontario, 40000, 2171.75);
        const auto& fromQuebec = person.addSlip(Quebec, 40000, 2336);
        person.expect({{&person.t1.fld_448, overpaid}, {&person.t1.fld_308, 3363.75}, {&person.t1.fld_22215, 838}});
        // With Ontario's wages alone, the amounts are those of a single exact slip again, so
        // nothing of the combined calculation may stay behind.
        person.own.remove(fromQuebec);
        person.expect({{&person.t1.fld_448, 0}, {&person.t1.fld_308, 1806.75}, {&person.t1.fld_22215, 365}});
    }

    Employee person;
    person.addSlip(Quebec, 40000, 2336);
    // Wages of 40,000 leave 28,500 up to the ceiling of 68,500, at 11.9% or 3,391.50. The other
    // 1,500 are above it and cost 8%, or 120.
    person.t1.fld_135 = 30000;
    person.expect({{&person.t1.fld_421, 3511.5}});
}

/** Box A of Schedule 8. */
TEST(Contributions, CountTheMonthsThatThePlanCovers)
{
    // The month of the 18th birthday doesn't count, but those of the 70th and of a death or
    // bankruptcy do. Who turns 18 on March 31 has April to December, 9 months, and who turns 70 on
    // March 1 has January to March.
    const struct {
        const char* what;
        QDate birth;
        std::function<void(TaxData_T1New&)> enter;
        int months;
    } cases[] = {
        {"all year", {1980, 6, 1}, {}, 12},
        {"too young", {2007, 1, 1}, {}, 0},
        {"18 in March", {2006, 3, 31}, {}, 9},
        {"70 in March", {1954, 3, 1}, {}, 3},
        {"older", {1953, 12, 31}, {}, 0},
        {"died in May", {1980, 6, 1}, [](TaxData_T1New& t1) { t1.fld_DOD = QDate(TaxYear, 5, 2); }, 5},
        {"before a bankruptcy in May", {1980, 6, 1}, [](TaxData_T1New& t1) {
             t1.fld_bBankrupt = true;
             t1.fld_BankruptDate = QDate(TaxYear, 5, 2);
         }, 5},
        {"bankrupt, without a date yet", {1980, 6, 1}, [](TaxData_T1New& t1) { t1.fld_bBankrupt = true; }, 12},
    };
    for (const auto& [what, birth, enter, months] : cases) {
        Employee person(Ontario, birth);
        person.addSlip(Ontario, 20000, 500);
        // Cases with nothing to enter have an empty function, and calling that would throw. Within
        // this loop, the name hides the function enter() that other tests use.
        if (enter)
            enter(person.t1);
        EXPECT_EQ(person.formThatJoined<TaxData_Sch8_14>().fld_A, months) << what;
    }

    Employee disabled;
    disabled.addSlip(Ontario, 20000, 500);
    auto& pension = addForm<TaxData_Slip_T4AP>(disabled.own, ENUMTYPE_SLIP::T4AP);
    pension.box_16 = 4000;
    // Four months of a disability pension take the 12 down to 8.
    pension.box_21 = 4;
    EXPECT_EQ(disabled.formThatJoined<TaxData_Sch8_14>().fld_A, 8);
}

TEST(Contributions, EndWhenAPensionerSaysSo)
{
    Employee person(Ontario, {1958, 3, 1});
    person.t1.fld_135 = 50000;
    auto& pension = addForm<TaxData_Slip_T4AP>(person.own, ENUMTYPE_SLIP::T4AP);
    pension.box_14 = 9000;
    pension.box_23 = 12;
    auto& schedule = person.formThatJoined<TaxData_Sch8_14>();
    // Nobody has answered yet, so a message has to ask. It must be gone once the answers below are
    // in.
    EXPECT_TRUE(isLedTo(person.household, schedule.fld_iCPT30Filed));
    schedule.fld_iCPT30Filed = CPPElectionForm::NeverStopped;
    schedule.fld_iSch8Filed = CPPElectionForm::NotStopped;
    // An election from July on leaves January to June. Half of the 50,000 less half of the
    // exemption are 23,250, and 11.9% of that are 2,766.75.
    schedule.fld_372 = 7;
    person.expect({{&person.t1.fld_421, 2766.75}});             // half of it
    EXPECT_FALSE(isLedTo(person.household, schedule.fld_iCPT30Filed));

    // The month in field 372 belongs to the election tested above, so it is cleared before field
    // 374 is tried by itself.
    schedule.fld_372 = 0;
    schedule.fld_iSch8Filed = CPPElectionForm::Stopped;
    schedule.fld_374 = 4;
    // A death in September and a 70th birthday in September both end the contributions with that
    // month. From April on, this makes six months again, and hence the same amount. The empty
    // QDate takes the death back for the second round.
    for (const auto& [birth, death] : {std::pair(QDate(1958, 3, 1), QDate(TaxYear, 9, 5)), std::pair(QDate(1954, 9, 1), QDate())}) {
        person.t1.fld_DOB = birth;
        person.t1.fld_DOD = death;
        person.expect({{&person.t1.fld_421, 2766.75}});         // from April to September
    }
    schedule.fld_374 = 0;
    schedule.fld_iSch8Filed = CPPElectionForm::NotStopped;
    schedule.fld_372 = 7;

    // At this age the election has no effect, but its entries must survive: they count again as
    // soon as the date of birth is put right.
    person.t1.fld_DOB = QDate(1985, 3, 1);                      // who may not elect
    person.expect({{&person.t1.fld_421, 5533.5}});
    person.t1.fld_DOB = QDate(1958, 3, 1);
    person.expect({{&person.t1.fld_421, 2766.75}});
}

/** Of 29,600, 26,100 are above the exemption, and 5.95 % of that are 1,552.95. */
TEST(Contributions, AskAPensionerAboutAnElectionWhileLessWasDeducted)
{
    // The inner function copies the amounts, because it is called long after deduct() has
    // returned.
    const auto deduct = [](double wages, double deducted) {
        return [=](Employee& person) { person.addSlip(Ontario, wages, deducted); };
    };
    // A slip that deducted less than a full year's contributions may mean that the pensioner
    // elected to stop. Eleven twelfths of 1,552.95 are 1,423.54, which is short enough to ask,
    // while missing cents are not.
    const struct {
        const char* what;
        std::function<void(Employee&)> enter;
        bool isAsked;
    } cases[] = {
        {"in full", deduct(29600, 1552.95), false},
        {"but for the cents", deduct(29600, 1552), false},
        {"for eleven months", deduct(29600, 1423.54), true},
        {"not at all", deduct(29600, 0), true},
        {"in one of two jobs", [](Employee& person) {
            // The first slip is in full, but must not hide that nothing was deducted from the
            // second, of which 8,500 are above the exemption.
            person.addSlip(Ontario, 29600, 1552.95);
            person.addSlip(Ontario, 12000, 0);
        }, true},
        {"in full until July, when the slip's earnings end", [](Employee& person) {
            // 5.95% of 28,250, which are 30,000 less half of the exemption. Compared with 30,000
            // less all of it, which makes 1,576.75, this deduction wouldn't look short, yet the
            // question is expected.
            auto& slip = person.addSlip(Ontario, 60000, 1680.88);
            slip.box_bOverwrite_box_26 = true;
            slip.box_26 = 30000;
        }, true},
        {"on so little that none is due", deduct(3400, 0), false},
        {"... beside a business", [](Employee& person) {
            // The wages alone owe nothing, as the case before shows. It is the business beside
            // them that makes the answer matter.
            person.addSlip(Ontario, 3400, 0);
            person.t1.fld_135 = 50000;
        }, true},
        {"in full, beside wages in Quebec", [](Employee& person) {
            // Quebec's 1,056 are 6.4% of 16,500. Wages without any contributions to the CPP are no
            // sign of an election if they come from Quebec.
            person.addSlip(Ontario, 29600, 1552.95);
            person.addSlip(Quebec, 20000, 1056);
        }, false},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.what);
        Employee person(Ontario, {1957, 3, 1});
        enter(addForm<TaxData_Slip_T4AP>(person.own, ENUMTYPE_SLIP::T4AP), {{"box_14", 9000}, {"box_23", 12}});
        c.enter(person);
        updateReturns(person.household);
        EXPECT_EQ(isTold(person.household, "Did you ask your employer to stop deducting CPP (Form CPT30)?"), c.isAsked);
    }
}

TEST(Contributions, CanNotStopBeforeThePensionBegins)
{
    using Form = CPPElectionForm;
    // Box 23 counts the months of the pension in this year, so 5 means from August on: stopping in
    // July is too early, and in August it is not. Who was born in March 1959 turns 65 this March
    // and can't stop before that, even with a pension for all 12 months.
    const struct {
        const char* what;
        int birthYear;                                  // in March
        Values pension, answers;
        const char* wrong;                              // the answer to correct; empty without any
    } cases[] = {
        {"from before this year", 1957, {{"box_23", 12}}, {{"fld_iCPT30Filed", Form::StoppedBefore}}, ""},
        {"the first year", 1957, {{"box_23", 12}, {"box_FirstYearRetirement", true}}, {{"fld_iCPT30Filed", Form::StoppedBefore}},
         "fld_iCPT30Filed"},
        {"from August on", 1957, {{"box_23", 5}}, {{"fld_iCPT30Filed", Form::ResumedThisYear}, {"fld_CPT30_Month2", 9}},
         "fld_iCPT30Filed"},
        {"stops in July", 1957, {{"box_23", 5}}, {{"fld_iCPT30Filed", Form::StoppedThisYear}, {"fld_CPT30_Month", 7}}, "fld_CPT30_Month"},
        {"stops in August", 1957, {{"box_23", 5}}, {{"fld_iCPT30Filed", Form::StoppedThisYear}, {"fld_CPT30_Month", 8}}, ""},
        {"became 65", 1959, {{"box_23", 12}}, {{"fld_iCPT30Filed", Form::StoppedBefore}}, "fld_iCPT30Filed"},
        {"became 65, and stops then", 1959, {{"box_23", 12}}, {{"fld_iCPT30Filed", Form::StoppedThisYear}, {"fld_CPT30_Month", 3}}, ""},
        {"never stopped", 1959, {{"box_23", 5}}, {{"fld_iCPT30Filed", Form::NeverStopped}}, ""},
    };
    for (const auto& c : cases) {
        Employee person(Ontario, {c.birthYear, 3, 1});
        person.addSlip(Ontario, 29600, 1552.95);
        auto& pension = addForm<TaxData_Slip_T4AP>(person.own, ENUMTYPE_SLIP::T4AP);
        pension.box_14 = 9000;
        // The pension has to be complete before formThatJoined() updates the return. The answers
        // go to the schedule that this update brings, and need an update of their own below.
        enter(pension, c.pension);
        enter(person.formThatJoined<TaxData_Sch8_14>(), c.answers);
        updateReturns(person.household);
        // Names are strung together, so a second complaint, or one about another field, fails the
        // comparison as well.
        std::string wrong;
        for (const TaxReturn::Message& message : messagesOf(person.household, 0))
            wrong += message.text.contains("Contributions can't stop before") ? message.field->name : "";
        EXPECT_EQ(wrong, c.wrong) << c.what;
    }
}

TEST(Contributions, MoveAnElectionToTheFormThatAsksForIt)
{
    Employee person(Ontario, {1958, 3, 1});
    person.t1.fld_135 = 50000;
    person.t1.fld_ws_5566 = 9000;
    auto& schedule = person.formThatJoined<TaxData_Sch8_14>();
    schedule.fld_iCPT30Filed = CPPElectionForm::NeverStopped;
    schedule.fld_iSch8Filed = CPPElectionForm::NotStopped;
    schedule.fld_372 = 7;
    // Wages from Quebec replace Schedule 8 by Form RC381, so the reference to the schedule isn't
    // used from here on.
    const auto& fromQuebec = person.addSlip(Quebec, 20000, 1056);
    // For six months, 32,500 count up to the ceiling. The wages contributed on 16,500, which
    // leaves 16,000 at 11.9%, or 1,904. Another 2,350 above the ceiling, half of 4,700, cost 8%,
    // or 188.
    person.expect({{&person.t1.fld_421, 2092}});
    auto& form = person.formThatJoined<TaxData_RC381>();
    // The month was typed on the schedule, and has to arrive on the form that asks for it now.
    EXPECT_EQ(form.fld_372, 7);

    form.fld_372.forgetEntry();                     // and no other form brings it back
    // Without the month the whole year counts again: 48,500 at 11.9% are 5,771.50, and 1,500 at 8%
    // are 120.
    person.expect({{&person.t1.fld_421, 5891.5}});
    person.own.remove(fromQuebec);
    // Back on Schedule 8, this is the amount for a full year. The forgotten month must not return
    // from a copy, while the answer that nobody took back must, as the last line checks.
    person.expect({{&person.t1.fld_421, 5533.5}});
    EXPECT_TRUE(person.own.all<TaxData_RC381>().empty());
    EXPECT_EQ(person.formThatJoined<TaxData_Sch8_14>().fld_iSch8Filed, CPPElectionForm::NotStopped);
}

/** The form tells people to enter its amounts on the return. */
TEST(Contributions, LeaveOverpaymentsAndTheBusinessToQuebecsReturn)
{
    Employee person(Quebec);
    person.addSlip(Ontario, 40000, 2171.75);
    person.addSlip(Quebec, 40000, 2336);
    person.t1.fld_135 = 30000;
    // Typed as if copied from the form. It has to give way to 0, or the return would claim what
    // Quebec settles.
    person.t1.fld_448 = 306;
    person.expect({{&person.t1.fld_448, 0}});
    const auto& form = person.formThatJoined<TaxData_RC381>();
    EXPECT_EQ(form.fld_Part4_F31000 + form.fld_Part4_F22200, 0);
}

/** Of a business between 3,500 and 68,500, 7.4% are deducted and 5.4% give a credit. */
TEST(Contributions, FollowFromABusinessInQuebecUnlessItsScheduleHasMoreToSay)
{
    // What a case doesn't name keeps its default, so a case without a deduction or credit expects
    // 0. That holds for those in which the program asks for Quebec's schedule, as it doesn't guess
    // an amount there: at 68,500 it still works out 7.4% of 65,000, or 4,810, and one dollar more
    // makes it ask.
    const struct {
        const char* what;
        double business, loss = 0;                      // of a second business
        int birthYear = TaxYear - 40;
        double wages = 0, contributions = 0;            // in Quebec
        double deduction = 0, credit = 0;
        bool isAsked = false;
        ENUMTYPE_PROVINCE province = Quebec;
    } cases[] = {
        {.what = "alone", .business = 50000, .deduction = 3441, .credit = 2511},
        {.what = "beside a loss", .business = 60000, .loss = 10000, .deduction = 3441, .credit = 2511},
        {.what = "no more than the exemption", .business = 3500},
        {.what = "a loss", .business = 5000, .loss = 6000},
        {.what = "up to the ceiling", .business = 68500, .deduction = 4810, .credit = 3510},
        {.what = "above it", .business = 68501, .isAsked = true},
        {.what = "aged 19", .business = 50000, .birthYear = TaxYear - 19, .deduction = 3441, .credit = 2511},
        {.what = "aged 64", .business = 50000, .birthYear = TaxYear - 64, .deduction = 3441, .credit = 2511},
        {.what = "aged 18", .business = 50000, .birthYear = TaxYear - 18, .isAsked = true},
        {.what = "aged 65", .business = 50000, .birthYear = TaxYear - 65, .isAsked = true},
        {.what = "too old", .business = 50000, .birthYear = TaxYear - 73},
        {.what = "beside wages", .business = 10000, .wages = 40000, .contributions = 2336, .isAsked = true},
        {.what = "wages at the maximum", .business = 10000, .wages = 80000, .contributions = 4160},
        {.what = "outside Quebec", .business = 50000, .deduction = 3231.75, .credit = 2301.75, .province = Ontario},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.what);
        Employee person(c.province, {c.birthYear, 6, 1});
        TaxData_T1New& t1 = person.t1;
        t1.fld_135 = c.business;
        // The loss is positive in the table but negative on the return. 60,000 and a loss of
        // 10,000 thus give the same as 50,000 alone.
        t1.fld_137 = -c.loss;
        if (c.wages > 0)
            person.addSlip(Quebec, c.wages, c.contributions);
        person.expect({{&t1.fld_222, c.deduction}, {&t1.fld_310, c.credit}});
        EXPECT_EQ(isTold(person.household, "Schedule 8 for Quebec"), c.isAsked);
        // What follows is about amounts that people in Quebec type from their own schedule.
        if (c.province != Quebec)
            continue;
        t1.fld_222 = 1000;
        t1.fld_310 = 0;
        // enter() makes even the 0 count as an answer. Typed amounts must stay as they are,
        // whatever the case would work out, and put an end to the question.
        t1.fld_310.enter();
        person.expect({{&t1.fld_222, 1000}, {&t1.fld_310, 0}, {&t1.fld_421, 0}});
        EXPECT_FALSE(isTold(person.household, "Schedule 8 for Quebec"));
    }
}

TEST(Contributions, FileInsuranceOfQuebecApart)
{
    Employee person(Quebec);
    auto& slip = person.addSlip(Quebec, 70000, 4160, 834.24);
    slip.box_55 = 345.8;
    person.expect({{&person.t1.fld_312, 1180.04}});
    NetfileGenObjParamStru filing;
    // The form joined in the update above. Writing it alone keeps other forms' records out of the
    // text, in which the two kinds of premiums must be apart and the earnings stop at the ceiling.
    person.own.all<TaxData_T2204_New>().at(0)->WriteNetfile(0, filing);
    EXPECT_EQ(filing.text, "54780 63200\n50280 834.24\n50260 834.24\n50270 345.80\n");
}

/** Employers elsewhere deduct more for employment insurance than Quebec's do, and nothing for parental insurance. */
TEST(Contributions, InsureParentsInQuebecWhoWorkElsewhere)
{
    enum Exemption { Insured, Exempt, OwnsCompany };
    // On 50,000, 830 were deducted at 1.66%, but Quebec's 1.32% make 660, so 170 are overpaid.
    // Parental insurance takes 0.494%, or 247. Its ceiling is higher: of 100,000, 94,000 count,
    // which give 464.36. Wages of 60,000 in Quebec leave 34,000 of that, or 167.96.
    const struct {
        const char* what;
        double elsewhere, premiums;
        double inQuebec = 0, premiumsInQuebec = 0;
        // What is paid back is the overpayment less the parental premiums, but not less than 0:
        // 787.76 - 167.96 = 619.80, while 170 - 247 gives 0.
        double overpaid, parental, paidBack;
        Exemption exemption = Insured;
        int province = Quebec;
    } cases[] = {
        {.what = "wages", .elsewhere = 50000, .premiums = 830, .overpaid = 170, .parental = 247, .paidBack = 0},
        {.what = "above the ceiling", .elsewhere = 100000, .premiums = 1049.12, .overpaid = 214.88, .parental = 464.36, .paidBack = 0},
        {.what = "beside a job in Quebec", .elsewhere = 50000, .premiums = 830, .inQuebec = 60000, .premiumsInQuebec = 792,
         .overpaid = 787.76, .parental = 167.96, .paidBack = 619.8},            // on 34,000
        {.what = "beside wages that reach the ceiling", .elsewhere = 20000, .premiums = 332, .inQuebec = 95000,
         .premiumsInQuebec = 834.24, .overpaid = 332, .parental = 0, .paidBack = 332},
        {.what = "hardly any wages", .elsewhere = 1500, .premiums = 24.9, .overpaid = 24.9, .parental = 0, .paidBack = 24.9},
        {.what = "an exempt job", .elsewhere = 50000, .premiums = 0, .overpaid = 0, .parental = 0, .paidBack = 0, .exemption = Exempt},
        {.what = "the own company", .elsewhere = 50000, .premiums = 0, .overpaid = 0, .parental = 247, .paidBack = 0, .exemption = OwnsCompany},
        {.what = "in Ontario", .elsewhere = 50000, .premiums = 930, .overpaid = 100, .parental = 0, .paidBack = 0, .province = Ontario},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.what);
        Employee person(c.province);
        auto& slip = person.addSlip(Ontario, c.elsewhere, 0, c.premiums);
        slip.box_ei_exempted = c.exemption != Insured;
        // An owner's wages are exempt from employment insurance but not from parental insurance,
        // so this case owes 247 where the merely exempt job owes nothing.
        slip.box_40percent_control = c.exemption == OwnsCompany;
        if (c.inQuebec > 0)
            person.addSlip(Quebec, c.inQuebec, 0, c.premiumsInQuebec);
        const TaxData_T1New& t1 = person.t1;
        person.expect({{&t1.fld_450, c.overpaid}, {&t1.fld_31210, c.parental}, {&t1.fld_450_after, c.parental}, {&t1.fld_451, c.paidBack}});
        // The refund must also reach the total credits. In Quebec that is only what the parental
        // premiums leave of it.
        EXPECT_NEAR(t1.fld_482 - t1.fld_440, c.province == Quebec ? c.paidBack : c.overpaid, 0.01);
        EXPECT_NEAR(t1.fld_after_31350 - t1.fld_312 - t1.fld_317, c.parental + Tax::EmploymentAmount, 0.005);
    }

    Employee person(Quebec);
    person.addSlip(Ontario, 50000, 0, 830);
    TaxData_T1New& t1 = person.t1;
    // A typed premium replaces the 247: 100 leave 70 of the 170. A negative one counts as none,
    // and must not raise the refund above 170.
    for (const auto& [typed, paidBack] : {std::pair(100, 70), {0, 170}, {-100, 170}}) {
        t1.fld_31210 = typed;
        person.expect({{&t1.fld_451, paidBack}});
    }
}

TEST(Contributions, AreMendedOnSlips)
{
    Employee person;
    // Looks for words in a message on this very slip. It hides the function of the same name,
    // which is therefore called with :: below. It updates first, as the slips are added just
    // before.
    const auto isLedTo = [&person](const CTaxData_Form& slip, const QString& words) {
        updateReturns(person.household);
        return hasMessage(person.household, [&](const auto& message) { return message.form == &slip && message.text.contains(words); });
    };
    person.t1.fld_421 = 2000;                           // typed before other forms filled these lines
    person.t1.fld_308 = 2000;
    person.t1.fld_135 = 10000;
    updateReturns(person.household);
    EXPECT_FALSE(isTold(person.household, "Line 42100"));
    EXPECT_TRUE(isTold(person.household, "Line 30800 was $2,000.00 as you typed it. Another form works it out now"));
    // 4,200 are too much for any wages, as 5.95% of 65,000 are 3,867.50. The message thus belongs
    // to the slip.
    const auto& first = person.addSlip(Ontario, 40000, 4200, 664);
    EXPECT_TRUE(isLedTo(first, "Box 16 has $4,200.00"));
    EXPECT_FALSE(isTold(person.household, "as you typed it"));
    // A slip from Quebec with wages but nothing in box 55 has to lead there.
    const auto& second = person.addSlip(Quebec, 40000, 2336, 528);
    EXPECT_TRUE(isLedTo(second, "box 55"));
    EXPECT_TRUE(::isLedTo(person.household, second.box_55));
}

TEST(Contributions, InsureTheSelfEmployedWhoHaveJoined)
{
    Employee person;
    person.addSlip(Ontario, 40000, 2171.75, 664);
    person.t1.fld_135 = 30000;
    const TaxData_T1New& t1 = person.t1;
    // Being self-employed doesn't insure anybody by itself. The premiums start when Schedule 13 is
    // added.
    person.expect({{&t1.fld_42120, 0}});
    addForm<TaxData_Sch13>(person.own, Sch13);
    person.expect({{&t1.fld_42120, 385.12}, {&t1.fld_317, 385.12}, {&t1.fld_312, 664}, {&t1.fld_450, 0}});         // 1.66% of 23,200

    Employee owner;                             // of the company that pays the wages
    auto& slip = owner.addSlip(Ontario, 51000, 2826.25, 0);
    // The wages are exempt from insurance because the owner controls the company, so the owner's
    // own premiums are due on them: 1.66% of 51,000 are 846.60. No Schedule 13 is added by hand
    // here.
    slip.box_ei_exempted = slip.box_40percent_control = true;
    owner.expect({{&owner.t1.fld_42120, 846.6}});
}

/** On the wages of a company's owner in Quebec, whom employment insurance leaves out. */
TEST(Contributions, CountParentalInsuranceAlone)
{
    Employee owner(Quebec);
    auto& slip = owner.addSlip(Quebec, 60000, 3616);
    slip.box_ei_exempted = true;
    slip.box_55 = 296.4;
    owner.expect({{&owner.t1.fld_312, 296.4}, {&owner.t1.fld_42120, 0}});
    EXPECT_FALSE(isLedTo(owner.household, slip.box_55));
}

/** A barber's slip has insured the business already, which still owes contributions to the pension plan. */
TEST(Contributions, InsureABusinessOnce)
{
    Employee person;
    // 498 are 1.66% of the 30,000 below, which is how the program can tell that the slip insured
    // the income.
    auto& slip = person.addSlip(Ontario, 0, 0, 498);
    slip.box_29 = 2;
    slip.box_29_code13_grossincome = 30000;
    person.t1.fld_135 = 25000;
    const TaxData_T1New& t1 = person.t1;
    auto& schedule = addForm<TaxData_Sch13>(person.own, Sch13);
    person.expect({{&t1.fld_42120, 415}, {&t1.fld_421, 2558.5}});          // 1.66% of 25,000, and 11.9% of 21,500
    EXPECT_TRUE(isLedTo(person.household, schedule.fld_ws_InsuredOnSlips));
    // Once the 25,000 are declared as insured on slips, no premiums are left. The 2,558.50 for the
    // pension plan must not change.
    schedule.fld_ws_InsuredOnSlips = 25000;
    person.expect({{&t1.fld_42120, 0}, {&t1.fld_317, 0}, {&t1.fld_421, 2558.5}});
    EXPECT_FALSE(isLedTo(person.household, schedule.fld_ws_InsuredOnSlips));

    schedule.fld_ws_InsuredOnSlips = 0;
    // An entered 0 is an answer too: premiums are due again, but the question doesn't come back.
    schedule.fld_ws_InsuredOnSlips.enter();
    person.expect({{&t1.fld_42120, 415}});
    EXPECT_FALSE(isLedTo(person.household, schedule.fld_ws_InsuredOnSlips));
    // The question is open again, so if it stays away below, that is due to the slip and not to an
    // answer.
    schedule.fld_ws_InsuredOnSlips.forgetEntry();
    for (const auto& [premium, gross] : {std::pair(0, 30000), std::pair(1049, 70000)}) {        // none, and nothing left to insure
        slip.box_18 = premium;
        slip.box_29_code13_grossincome = gross;
        updateReturns(person.household);
        EXPECT_FALSE(isLedTo(person.household, schedule.fld_ws_InsuredOnSlips)) << premium;
    }
}

TEST(Contributions, CountForSevenJobs)
{
    Employee person;
    // Each job deducted 5.95% after an exemption of its own. Seven exemptions make 24,500, of
    // which only 3,500 are due to one person, so contributions can be elected on the other 21,000.
    for (int job = 0; job < 7; ++job)
        person.addSlip(Ontario, 10000, 386.75).box_name = QString("Job %1").arg(job);         // on 6,500
    auto& election = addForm<TaxData_CPT20_New>(person.own, CPT20);
    person.expect({{&election.fld_F50399, 21000}, {&person.t1.fld_421, 2440.5}});         // 11.9% of 19,500 and 8% of 1,500
    // Job 6, the seventh, shares the entry of Job 5: it has the earnings of both, but the name of
    // the first.
    EXPECT_EQ(election.employments[6].fld_t4_earning, 20000);
    EXPECT_EQ(election.employments[6].fld_emp_detail, "Job 5");
}

/** Without a line 16, line 17 has them, which the forms don't always count. */
TEST(Contributions, CountOnTipsWhicheverLineElectsThem)
{
    const struct {
        const char* what;
        ENUMTYPE_PROVINCE province;
        double wages, contributions;
    } cases[] = {{"tips alone", Ontario, 0, 0}, {"beside wages", Ontario, 40000, 2171.75}, {"beside wages in Quebec", Quebec, 40000, 2336}};
    for (const auto& [what, province, wages, contributions] : cases) {
        SCOPED_TRACE(what);
        Employee person;
        if (wages > 0)
            person.addSlip(province, wages, contributions);
        auto& election = addForm<TaxData_CPT20_New>(person.own, CPT20);
        election.employments[1].fld_emp_earning = 8000;
        // Wages have used up the exemption, wherever they were earned, so all 8,000 cost 11.9%.
        // Without wages, 4,500 remain, or 535.50.
        const double due = wages > 0 ? 952 : 535.5;             // 11.9%, after the exemption
        person.expect({{&person.t1.fld_421, due}});
        // The same tips in the other line as well. They must not count twice, so the amount due
        // stays.
        election.fld_F50373 = 8000;
        person.expect({{&person.t1.fld_421, due}});
    }
}

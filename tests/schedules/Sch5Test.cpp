#include "schedules/Sch5.h"
#include "calculation/Calculation.h"
#include "calculation/Household.h"
#include "calculation/NewYear.h"
#include "core/T1.h"
#include "corvane/pages/pages.h"
#include "interview/Dependants.h"
#include "returns/ReturnFile.h"
#include "tests/Pages.h"
#include "tests/returns/AddForm.h"
#include <gtest/gtest.h>

namespace {

/** A return with the schedule. */
struct Return {
    Household household = newHousehold();
    TaxReturn& own = *household[0];
    TaxData_T1New& t1 = own.t1();
    DependantInfoStruct& table = own.the<CWizData_Dependant>().table;
    TaxData_Sch5& schedule = addForm<TaxData_Sch5>(own, Sch5);

    void marry(double spousesIncome)
    {
        t1.fld_nMaritalStatus = TaxData_T1New::Married;
        t1.fld_ws_spouseinc.fld_SpouseIncomeLine236 = spousesIncome;
    }
    void claimInfirmSpouse(double spousesIncome)
    {
        marry(spousesIncome);
        schedule.fld_ws_303_apply = schedule.fld_ws_5109_apply = true;
    }
    /** Without a year of birth they have a name only. */
    void addDependant(int number, ENUMTYPE_RELATION relationship, int birthYear, double income, bool isInfirm)
    {
        _OneDependantInfoStru& dependant = table.dependants[number];
        dependant.firstName = QString("Person %1").arg(number);
        dependant.relationship = relationship;
        dependant.birthDate = birthYear ? QDate(birthYear, 12, 31) : QDate();
        dependant.netIncome = income;
        dependant.infirmity = isInfirm;
    }
    void giveBirthDate(int number)
    {
        table.dependants[number].birthDate = QDate(1999, 6, 1);
        updateReturns(household, &schedule);
    }
    void claimInfirmDependant(ENUMTYPE_RELATION relationship, int birthYear, double income)
    {
        addDependant(1, relationship, birthYear, income, true);
        schedule.fld_idxDep = 1;
    }
    void addInfirmParents()
    {
        const double incomes[] = {19666, 10000, 25000};
        for (InfirmDependantClaim& claim : schedule.infirmDependants) {
            addDependant(claim.number, Mother, 1950, incomes[claim.number - 1], true);
            claim.fld_idxInfirmDep = claim.number;
        }
    }
};

}

TEST(Sch5, FillsTheLinesOfTheReturn)
{
    const QDate middleOfYear(TaxYear, 7, 2);            // 183 of 366 days before it, and as many from it on
    const auto goBankrupt = [&](Return& r) {
        r.t1.fld_bBankrupt = true;
        r.t1.fld_BankruptDate = middleOfYear;
    };
    const struct {
        const char* what;
        std::function<void(Return&)> enter;
        double line30300, line30400, line30425, line30450;
    } cases[] = {
        {"spouse", [](Return& r) { r.marry(3000); r.schedule.fld_ws_303_apply = true; }, 12705, 0, 0, 0},
        {"spouse with a loss", [](Return& r) { r.marry(-500); r.schedule.fld_ws_303_apply = true; }, 15705, 0, 0, 0},
        {"infirm spouse", [](Return& r) { r.claimInfirmSpouse(10000); }, 8321, 0, 54, 0},
        {"infirm spouse with too little income for line 30425", [](Return& r) { r.claimInfirmSpouse(8000); }, 10321, 0, 0, 0},
        {"infirm spouse with too much for line 30300", [](Return& r) { r.claimInfirmSpouse(20000); }, 0, 0, 8041, 0},
        {"infirm spouse with too much for either", [](Return& r) { r.claimInfirmSpouse(28042); }, 0, 0, 0, 0},
        {"nobody's spouse", [](Return& r) { r.claimInfirmSpouse(0); r.t1.fld_nMaritalStatus = TaxData_T1New::Single; }, 0, 0, 0, 0},

        {"bankruptcy, infirm spouse", [&](Return& r) { r.claimInfirmSpouse(10000); goBankrupt(r); }, 4160.5, 0, 27, 0},
        {"bankruptcy, spouse's income in all of the year", [&](Return& r) { r.claimInfirmSpouse(30000); goBankrupt(r); }, 0, 0, 0, 0},
        {"bankruptcy, infirm mother", [&](Return& r) { r.claimInfirmDependant(Mother, 1950, 20000); goBankrupt(r); }, 0, 0, 4020.5, 0},
        {"bankruptcy, other infirm dependants", [&](Return& r) { r.addInfirmParents(); goBankrupt(r); }, 0, 0, 0, 9895.5},
        {"arrival, infirm spouse", [&](Return& r) {
            r.claimInfirmSpouse(40000);
            r.t1.fld_ws_spouseinc.fld_5263 = 5000;      // since the arrival
            r.t1.fld_DOEntry = middleOfYear;
        }, 4160.5, 0, 27, 0},
        {"departure after a bankruptcy, infirm spouse and a third of the time here", [&](Return& r) {
            r.claimInfirmSpouse(40000);
            r.t1.fld_ws_spouseinc.fld_5263 = 5000;      // until the departure
            r.t1.fld_DODepart = middleOfYear.addDays(-1);
            r.t1.fld_bBankrupt = true;
            r.t1.fld_BankruptDate = QDate(TaxYear, 3, 2);
        }, 4160.5 / 3, 0, 9, 0},
        {"arrival, other infirm dependants", [&](Return& r) {
            r.addInfirmParents();
            r.t1.fld_DOEntry = middleOfYear;
        }, 0, 0, 0, 4020.5},

        {"child", [](Return& r) { r.addDependant(1, Son, 2012, 1000, false); r.schedule.fld_idxDep = 1; }, 0, 14705, 0, 0},
        {"child with a designated benefit", [](Return& r) {
            r.addDependant(1, Son, 2012, 1000, false);
            r.schedule.fld_idxDep = 1;
            r.t1.fld_ws_11700.fld_UCCB_Other = 400;
            r.t1.fld_185_apply = true;
        }, 0, 14305, 0, 0},
        {"own infirm child, who counts on line 30500", [](Return& r) { r.claimInfirmDependant(Daughter, 2007, 10000); }, 0, 5705, 0, 0},
        {"own infirm child of 18", [](Return& r) { r.claimInfirmDependant(Daughter, 2006, 10000); }, 0, 8321, 54, 0},
        {"infirm sister of 12", [](Return& r) { r.claimInfirmDependant(Sister, 2012, 10000); }, 0, 8321, 0, 0},
        {"infirm mother of unknown age", [](Return& r) { r.claimInfirmDependant(Mother, 0, 10000); }, 0, 8321, 54, 0},
        {"infirm mother, as a dependant twice", [](Return& r) {
            r.claimInfirmDependant(Mother, 1950, 10000);
            r.schedule.infirmDependants[2].fld_idxInfirmDep = 1;
        }, 0, 8321, 54, 0},
        {"other infirm dependants", [](Return& r) { r.addInfirmParents(); }, 0, 0, 0, 8375 + 8375 + 3041},
        {"nobody has these numbers", [](Return& r) {
            r.schedule.fld_idxDep = 2;
            r.schedule.infirmDependants[1].fld_idxInfirmDep = 13;
        }, 0, 0, 0, 0},

        {"child of a couple", [](Return& r) { r.claimInfirmDependant(Son, 2012, 0); r.marry(0); }, 0, 0, 0, 0},
        {"child of a couple who lived apart", [](Return& r) {
            r.claimInfirmDependant(Son, 2012, 0);
            r.marry(0);
            r.schedule.fld_ws_ReconcileOrLivingApart = true;
        }, 0, 15705, 0, 0},
        {"infirm mother of somebody in a couple, and the spouse", [](Return& r) {
            r.claimInfirmDependant(Mother, 1950, 0);
            r.claimInfirmSpouse(0);
            r.schedule.fld_ws_ReconcileOrLivingApart = true;
        }, 18321, 0, 0, 8375},
        {"child after a separation", [](Return& r) {
            r.claimInfirmDependant(Son, 2012, 0);
            r.t1.fld_nMaritalStatus = TaxData_T1New::Separated;
            r.t1.fld_m_bMarritalChange = true;
        }, 0, 15705, 0, 0},
    };
    for (const auto& [what, enter, line30300, line30400, line30425, line30450] : cases) {
        Return r;
        enter(r);
        calculate(r.household);
        EXPECT_NEAR(r.t1.fld_303, line30300, 0.001) << what;
        EXPECT_NEAR(r.t1.fld_30400, line30400, 0.001) << what;
        EXPECT_NEAR(r.t1.fld_30425, line30425, 0.001) << what;
        EXPECT_NEAR(r.t1.fld_30425, atLeastZero(r.schedule.fld_F304Line3 - r.schedule.fld_F304Line4), 0.001) << what;
        EXPECT_NEAR(r.t1.fld_30450, line30450, 0.001) << what;

        const TaxData_Sch5& s = r.schedule;             // whose lines add up as they stand on the page
        EXPECT_EQ(s.fld_30300, atLeastZero(s.fld_303_BaseAmt + s.fld_51090 - s.fld_SpouseIncomeLine236)) << what;
        EXPECT_EQ(s.fld_eqspouse_claim, atLeastZero(s.fld_eqspouse_baseamount + s.fld_5110 - s.fld_eqspouse_netincome)) << what;
        EXPECT_TRUE(s.fld_idxDep > 0 || s.fld_eqspouse_baseamount.isZero()) << what;
    }
}

TEST(Sch5, KeepsATypedClaimUpToWhatIsPossible)
{
    const struct {
        double typed, claim, count;
    } cases[] = {{2000, 2000, 1}, {5000, 3041, 1}, {-5, 0, 0}, {0.005, 0.005, 0}};
    for (const auto& [typed, claim, count] : cases) {
        Return r;
        r.addDependant(4, Uncle, 1950, 25000, true);
        InfirmDependantClaim& uncle = r.schedule.infirmDependants[2];
        uncle.fld_idxInfirmDep = 4;
        uncle.fld_InfirmDep_overwrite = true;
        calculate(r.household);
        EXPECT_EQ(uncle.fld_InfirmDep_claim, 3041);         // until people type another amount
        uncle.fld_InfirmDep_claim = typed;
        calculate(r.household);
        EXPECT_EQ(r.schedule.fld_InfirmDep_claim, claim);
        EXPECT_EQ(r.schedule.fld_5112, count);

        startNewYear(r.own);                                // where nothing is typed yet
        r.table.dependants[4].netIncome = 25000;
        calculate(r.household);
        EXPECT_EQ(r.schedule.fld_InfirmDep_claim, 3041);
    }
}

TEST(Sch5, KeepsWhatIsEnteredOfADependantForOnePerson)
{
    const CString number("046454286");
    const struct {
        const char* what;
        std::function<void(Return&)> change;
        int chosenNext;
        CString number;
    } cases[] = {
        {"the same", [](Return&) {}, 1, number},
        {"another", [](Return&) {}, 2, ""},
        {"the same after nobody", [](Return& r) { r.schedule.fld_idxDep = 0; }, 1, number},
        {"another after nobody", [](Return& r) { r.schedule.fld_idxDep = 0; }, 2, ""},
        {"the same after another", [](Return& r) { r.schedule.fld_idxDep = 2; }, 1, ""},
        {"the same with a date of birth", [](Return& r) { r.table.dependants[1].birthDate = QDate(1999, 1, 1); }, 1, number},
        {"another name in the same place", [](Return& r) { r.table.dependants[1].firstName = CString("Ben"); }, 1, ""},
        {"the same under a corrected name", [](Return& r) {
            r.giveBirthDate(1);
            r.table.dependants[1].firstName = CString("John");
        }, 1, number},
        {"a twin", [](Return& r) { r.giveBirthDate(1); r.giveBirthDate(2); }, 2, ""},
        {"another in the place of who has left", [](Return& r) {
            r.table.dependants[1].firstName.forgetEntry();
            updateReturns(r.household);
            r.table.dependants[1].firstName = CString("Ben");
        }, 1, ""},
    };
    for (const auto& [what, change, chosenNext, expected] : cases) {
        Return r;
        r.addDependant(1, Son, 0, 0, false);
        r.addDependant(2, Son, 0, 0, false);
        r.schedule.fld_idxDep = 1;
        r.schedule.fld_eqspouse_sin = number;
        r.schedule.fld_ws_bF30400FCA = true;
        updateReturns(r.household, &r.schedule);
        change(r);
        updateReturns(r.household, &r.schedule);

        Household opened;
        ASSERT_EQ(unpackReturn(packReturn(r.household, ""), "", opened), FileProblem::None);
        TaxData_Sch5& schedule = opened[0]->the<TaxData_Sch5>();
        schedule.fld_idxDep = chosenNext;
        updateReturns(opened, &schedule);
        EXPECT_EQ(schedule.fld_eqspouse_sin.value, expected) << what;
        EXPECT_EQ(schedule.fld_ws_bF30400FCA.value, expected == number) << what;
    }
}

TEST(Sch5, SaysWhatIsWrongOrWorthConfirming)
{
    const char* const notEligible = "On line 30400, a child, brother or sister has to be under 18 or infirm: please choose somebody else,"
                                    " or nobody.";
    const char* const notInfirm = "Line 30450 is for infirm people of 18 or more: please choose somebody else, or nobody.";
    const auto claim = [](Return& r, std::initializer_list<int> dependants) {
        int row = 0;
        for (const int dependant : dependants)
            r.schedule.infirmDependants[++row].fld_idxInfirmDep = dependant;
    };
    const auto addSomebody = [](Return& r, ENUMTYPE_RELATION relationship, int birthYear, bool isInfirm = false) {
        r.addDependant(1, relationship, birthYear, 100, isInfirm);
        r.schedule.fld_idxDep = 1;
    };
    const struct {
        const char* what;
        std::function<void(Return&)> enter;
        std::vector<const char*> messages;
    } cases[] = {
        {"nothing", [](Return&) {}, {}},
        {"son who turned 18", [&](Return& r) { addSomebody(r, Son, 2006); }, {}},
        {"son of 19", [&](Return& r) { addSomebody(r, Son, 2005); }, {notEligible}},
        {"infirm son of 19", [&](Return& r) { addSomebody(r, Son, 2005, true); }, {}},
        {"grandson of 19", [&](Return& r) { addSomebody(r, Grandson, 2005); }, {notEligible}},
        {"sister of unknown age", [&](Return& r) { addSomebody(r, Sister, 0); }, {notEligible}},
        {"mother", [&](Return& r) { addSomebody(r, Mother, 1950); }, {}},
        {"nephew of 19", [&](Return& r) { addSomebody(r, Nephew, 2005); }, {}},
        {"numbers", [&](Return& r) { addSomebody(r, Son, 2010); r.schedule.fld_eqspouse_sin = CString("046454287"); },
         {"Please check the dependant's S.I.N. in field 55295."}},
        {"own infirm child", [&](Return& r) { addSomebody(r, Son, 2010, true); }, {}},
        {"thrice", [&](Return& r) { r.addDependant(3, Uncle, 1950, 100, true); claim(r, {3, 3, 3}); },
         {"A dependant is claimed twice for line 30450, please correct it."}},
        {"on both lines", [&](Return& r) { addSomebody(r, Mother, 1950, true); claim(r, {0, 1}); },
         {"Field 30400 and field 30450 cannot be claimed for the same dependant."}},
        {"infirm children", [&](Return& r) {
            r.addDependant(3, Son, 2007, 100, true);
            r.addDependant(4, Son, 2010, 100, true);
            claim(r, {3, 4});
        }, {notInfirm}},
        {"healthy uncle without an income", [&](Return& r) { r.addDependant(3, Uncle, 1950, 0, false); claim(r, {3, 3}); },
         {"A dependant is claimed twice for line 30450, please correct it.", notInfirm,
          "Please enter the net income of Person 3, or 0: the amount on Schedule 5 depends on it."}},
    };
    for (const auto& [what, enter, expected] : cases) {
        Return r;
        enter(r);
        calculate(r.household);
        std::list<CString> messages;
        const int errors = r.schedule.Validate(0, messages);
        EXPECT_EQ(errors, int(messages.size())) << what;
        r.schedule.Warning(messages);
        EXPECT_EQ(messages, std::list<CString>(expected.begin(), expected.end())) << what;
    }

    TaxData_Sch5 form;                                  // before its calculation, which leaves only one of the two
    form.GetDepInfo()->dependants[1].firstName = CString("Ann");
    form.fld_ws_303_apply = true;
    form.fld_idxDep = 1;
    std::list<CString> messages;
    form.Validate(0, messages);
    form.GetDepInfo()->dependants[1].firstName.forgetEntry();
    EXPECT_EQ(messages.front(), "Field 30300 and 30400 in Schedule 5 can NOT be claimed at the same time.");
}

TEST(Sch5, KnowsNothingOfPeopleWhoAreNotThere)
{
    Return r;
    r.addDependant(1, Son, 2000, 0, true);
    calculate(r.household);
    EXPECT_EQ(r.schedule.getDepAge(1), 24);
    EXPECT_TRUE(r.schedule.IsEligibleForDepAmount(1) && r.schedule.IsEligibleForInfirmDepAmount(1));
    for (const int number : {-1, 0, 2, 13}) {
        EXPECT_EQ(r.schedule.getDepAge(number), TaxYear) << number;
        EXPECT_FALSE(r.schedule.IsEligibleForDepAmount(number) || r.schedule.IsEligibleForInfirmDepAmount(number)) << number;
        EXPECT_FALSE(r.schedule.IsClaimedInfirmDependant(number)) << number;
    }
    r.schedule.infirmDependants[3].fld_idxInfirmDep = 1;
    EXPECT_TRUE(r.schedule.IsClaimedInfirmDependant(3));
}

TEST(Sch5, LeadsToWhatClosesTheEligibleDependant)
{
    Return r;
    const auto place = [&r] {
        calculate(r.household);
        return r.schedule.placeOf(30400);
    };
    EXPECT_EQ(place(), &r.schedule.fld_idxDep);
    r.marry(0);
    EXPECT_EQ(place(), &r.schedule.fld_ws_ReconcileOrLivingApart);
    r.schedule.fld_ws_303_apply = true;
    EXPECT_EQ(place(), &r.schedule.fld_ws_303_apply);
}

TEST(Sch5, FilesTheSpouseOrTheDependant)
{
    const struct {
        const char* what;
        std::function<void(Return&)> enter;
        const char* records;
    } cases[] = {
        {"nobody", [](Return&) {}, ""},
        {"infirm spouse", [](Return& r) { r.claimInfirmSpouse(10000); }, "51090 2616\n"},
        {"infirm mother in a bankruptcy", [](Return& r) {
            r.claimInfirmDependant(Mother, 1950, 10000);
            r.schedule.fld_eqspouse_sin = CString("046454286");
            r.t1.fld_bBankrupt = true;
            r.t1.fld_BankruptDate = QDate(TaxYear, 7, 2);
        }, "55295 046454286\n51100 2616\n51106 10000\n"},
        {"child without income, and an unfinished number", [](Return& r) {
            r.addDependant(1, Son, 2010, 0, false);
            r.schedule.fld_idxDep = 1;
            r.schedule.fld_eqspouse_sin = CString("04645428");
        }, "51106 1\n"},
        {"other infirm dependants", [](Return& r) { r.addInfirmParents(); }, "51120 3\n"},
    };
    for (const auto& [what, enter, records] : cases) {
        Return r;
        enter(r);
        calculate(r.household);
        NetfileGenObjParamStru filing;
        r.schedule.WriteNetfile(0, filing);
        EXPECT_EQ(filing.text, records) << what;
    }
}

TEST(Sch5, OpensWhatCountsForTheTaxpayer)
{
    const auto separate = [](Return& r) {
        r.marry(0);
        r.t1.fld_nMaritalStatus = TaxData_T1New::Separated;
        r.t1.fld_m_bMarritalChange = true;
    };
    const struct {
        const char* what;
        std::function<void(Return&)> enter;
        bool isSpouseOpen, isExceptionOpen, isDependantOpen;
    } cases[] = {
        {"single", [](Return& r) { r.t1.fld_nMaritalStatus = TaxData_T1New::Single; }, false, false, true},
        {"married", [](Return& r) { r.marry(0); }, true, true, false},
        {"married, lived apart", [](Return& r) { r.marry(0); r.schedule.fld_ws_ReconcileOrLivingApart = true; }, true, true, true},
        {"married in the year, where the spouse counts by itself", [](Return& r) {
            r.marry(3000);
            r.t1.fld_m_bMarritalChange = true;
            r.t1.fld_ws_13000.fld_ws_other_130 = 60000;
        }, true, false, true},
        {"separated in the year", separate, true, false, true},
        {"separated, claims the spouse", [&](Return& r) { separate(r); r.schedule.fld_ws_303_apply = true; }, true, false, false},
    };
    for (const auto& [what, enter, isSpouseOpen, isExceptionOpen, isDependantOpen] : cases) {
        Return r;
        enter(r);
        calculate(r.household);
        QWidget window;
        const auto pages = pagesOf(r.schedule, &window);
        const auto isOpen = [&](const CField& field) { return pages.front()->contents.inputOf(field) != nullptr; };
        EXPECT_EQ(isOpen(r.schedule.fld_ws_303_apply), isSpouseOpen) << what;
        EXPECT_EQ(isOpen(r.schedule.fld_ws_5109_apply), isSpouseOpen) << what;
        EXPECT_EQ(isOpen(r.schedule.fld_ws_ReconcileOrLivingApart), isExceptionOpen) << what;
        EXPECT_EQ(isOpen(r.schedule.fld_idxDep), isDependantOpen) << what;
    }
}

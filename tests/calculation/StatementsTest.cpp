/*
 * Checks how statements of business, rental, farming, fishing and partnership income reach the
 * lines of a return, how a couple shares one statement, and which questions a statement raises. A
 * test fills forms of a household, calls updateReturns, and then reads lines or messages; computed
 * amounts follow the entries only with that call. Where a couple shares a statement, the second
 * argument names the form just changed, whose entries then go to the other one's form. Tests keep
 * references to forms over several updates, so a form has to stay at its address until it is
 * removed.
 */
#include "calculation/Household.h"
#include "calculation/NewYear.h"
#include "core/T1.h"
#include "forms/special/T1A.h"
#include "forms/work/T777.h"
#include "schedules/Sch8.h"
#include "slips/SlipT4.h"
#include "slips/SlipT5013.h"
#include "statements/agristability/T1163.h"
#include "statements/business/T2125.h"
#include "statements/farming/T2042.h"
#include "statements/fishing/T2121.h"
#include "statements/partnerships/T5013.h"
#include "statements/rental/T776.h"
#include "tests/calculation/Messages.h"
#include "tests/returns/AddForm.h"
#include <gtest/gtest.h>

namespace {

using Form = TaxData_T2125_New;

// The kind of income decides which worksheet gets the gross amount: sales for a business, fees for
// a profession. All costs go to one expense line, so the whole statement nets gross less expenses.
// The same class serves T2125 and Commission, which is why the kind of form is passed separately.
Form& addStatement(TaxReturn& own, ENUMTYPE_FORM kind, Form::Income income, double gross, double expenses)
{
    auto& statement = addForm<Form>(own, kind);
    statement.fld_IsBusiOrProf = income;
    (income == Form::Business ? statement.fld_ws_busi_sales : statement.fld_ws_prof_fee).fld_ws_a = gross;
    statement.expenses[8810] = expenses;
    return statement;
}

// Rows count from 1. The net amount is already the person's own part: the share of 50 isn't
// applied to it, so 3,000 entered here reach the return as 3,000.
PartnershipIncome& enterPartnership(CTaxData_T5013& form, int number, PartnershipIncome::Kind kind, double gross, double net)
{
    PartnershipIncome& partnership = form.partnerships[number];
    partnership.fld_name = CString("Partners");
    partnership.fld_share = 50;
    partnership.fld_businesstype = kind;
    partnership.fld_grossincome = gross;
    partnership.fld_ws_netincome.fld_ws_9946 = net;
    return partnership;
}

/** A statement of which nothing else knows. */
class Stall : public Statement {
public:
    // The base class knows the fields by their position in the first list, so their order matters.
    // A nullptr stands where a Stall has no such field, and fld_number fills three places. The
    // type 1000 has to be the one under which the test adds the class to the catalogue.
    Stall()
        : Statement(ENUMTYPE_FORM(1000), {fld_name, fld_number, fld_number, fld_number, nullptr, nullptr, nullptr, nullptr, fld_begin,
                                          fld_end, fld_share, fld_lastyear}, {fld_name, fld_number}) {}
    // Only the net income is cut down to the share: sales of 1,000 at 60% give 600.
    int Calculate01() override
    {
        fld_net = fld_sales * fld_share / 100;
        return 0;
    }
    ActivityIncome income() const override { return {.kind = ActivityIncome::Fishing, .gross = fld_sales, .net = fld_net}; }
    std::vector<Owner> owners() override { return {}; }
    void WriteXmlFileHeader(unsigned char, NetfileGenObjParamStru&) override {}
    void WriteFreeData(unsigned char, NetfileGenObjParamStru&) override {}
    void WriteXmlFileTrailer(unsigned char, NetfileGenObjParamStru&) override {}

    FIELD(CStringField, fld_name);
    FIELD(CStringField, fld_number);
    FIELD(CDateField, fld_begin);
    FIELD(CDateField, fld_end);
    FIELD(CPercentField, fld_share, .initial = 100);
    FIELD(CBoolField, fld_lastyear);
    FIELD(CFloatField, fld_sales);
    FIELD(CFloatField, fld_net);

protected:
    void carryOver(Carryovers&) override {}
    std::set<const CField*> ownFields() const override { return {}; }
};

}

TEST(Statements, ReachTheReturnAndTheSpouseWhateverTheirClass)
{
    // Only this longer copy of the catalogue knows the Stall. Both returns are made with it,
    // because the spouse's return has to make a Stall too once the statement is shared.
    Catalogue kinds = catalogue();
    kinds.push_back({ENUMTYPE_FORM(1000), "Stall", "Stall", Occurs::Repeatedly, make<Stall>});
    Household household;
    for (int person = 0; person < 2; ++person)
        household.push_back(std::make_unique<TaxReturn>(kinds));
    std::vector<Stall*> stalls;
    for (const double sales : {1000, 500}) {
        auto& stall = addForm<Stall>(*household[0], ENUMTYPE_FORM(1000));
        stall.fld_sales = sales;
        stalls.push_back(&stall);
    }
    // The spouse gets what the owner leaves, 40% of 1,000. The other stall isn't shared and so
    // reaches its owner alone.
    stalls[0]->fld_share = 60;
    stalls[0]->fld_bSpouseHasCopy = true;
    updateReturns(household, stalls[0]);
    const auto &own = household[0]->t1(), &spouses = household[1]->t1();
    EXPECT_EQ(own.fld_170, 1500);
    EXPECT_EQ(own.fld_143, 1100);                                           // 60% of 1,000, and 500
    EXPECT_EQ(spouses.fld_143, 400);
    // Two stalls fill this line, and the first of them is given as its source.
    EXPECT_EQ(household[0]->sourceOf(own.fld_143), stalls[0]);
}

TEST(Statements, BringTheirIncomeToTheReturn)
{
    Household household = newHousehold();
    TaxReturn& own = *household[0];
    auto& t1 = own.t1();
    t1.fld_162 = 5000;                                                      // typed before, and back in the end
    t1.fld_135 = 4000;

    auto& partnerships = addForm<CTaxData_T5013>(own, T5013);
    enterPartnership(partnerships, 1, PartnershipIncome::Business, 8000, 3000).fld_ws_netincome.fld_ws_5507 = 200;
    // Row 2 stays empty, so a gap between the rows must not hide the partnership after it.
    enterPartnership(partnerships, 3, PartnershipIncome::Rental, 900, -100).fld_ws_netincome.fld_ws_5354 = 60;
    addForm<TaxData_Slip_T5013>(own, ENUMTYPE_SLIP::T5013).box_107 = 350;   // rental income of another one
    std::vector<const Form*> statements = {
        &addStatement(own, T2125, Form::Professional, 40000, 15000), &addStatement(own, T2125, Form::Business, 20000, 12000),
        &addStatement(own, Commission, Form::Business, 7000, 500), &addStatement(own, T2125, Form::Business, 1000, 1400)};
    updateReturns(household);
    const auto lines = [&t1] {
        return std::vector<double>{t1.fld_162, t1.fld_135, t1.fld_164, t1.fld_137, t1.fld_166, t1.fld_139, t1.fld_160, t1.fld_126};
    };
    EXPECT_EQ(lines(), (std::vector<double>{29000, 10600, 40000, 25000, 7000, 6500, 900, 250}));
    EXPECT_EQ(t1.m_nSelfEmpFormCount[0], 3);
    EXPECT_EQ(t1.m_dSupport55070, 200);
    EXPECT_EQ(t1.m_dLimitedPartnershipLossCF, 60);
    EXPECT_TRUE(own.first<TaxData_Sch8_14>());                              // since pension contributions are due

    partnerships.partnerships[1].fld_ws_netincome.fld_ws_9946 = 3500;
    updateReturns(household, &partnerships);
    EXPECT_EQ(t1.fld_135, 11100);                                           // at once

    for (const Form* statement : statements)
        own.remove(*statement);
    own.remove(partnerships);
    updateReturns(household);
    EXPECT_EQ(lines(), (std::vector<double>{5000, 4000, 0, 0, 0, 0, 0, 350}));
}

TEST(Statements, AddUpFarmsAndBoats)
{
    Household household = newHousehold();
    TaxReturn& own = *household[0];
    auto& t1 = own.t1();
    t1.fld_143 = 5000;                                                      // typed before, and back in the end
    std::vector<const CTaxData_Form*> forms;
    // The second farm loses 2,000, which must lower the total instead of being dropped.
    for (const double sold : {60000, 8000}) {
        auto& farm = addForm<TaxData_T2042New>(own, T2042);
        farm.incomes[9471] = sold;
        farm.expenses[9711] = 10000;
        farm.supporting.fld_5345 = 500;
        forms.push_back(&farm);
    }
    auto& programFarm = addForm<TaxData_T1163New>(own, T1163);
    programFarm.sales[1].amount = 20000;
    programFarm.allowableExpenses[9661] = 4000;
    programFarm.supporting.fld_5345 = 100;
    programFarm.fld_partnername = CString("Elm Partners");
    programFarm.supporting.fld_5507 = 50;
    forms.push_back(&programFarm);
    // This slip has the name of the partnership on the program statement, and its amount is what
    // that statement nets: 20,000 - 4,000 = 16,000. It must not be counted a second time.
    auto& itsSlip = addForm<TaxData_Slip_T5013>(own, ENUMTYPE_SLIP::T5013);
    itsSlip.box_name = CString("Elm Partners");
    itsSlip.box_101 = 16000;
    forms.push_back(&itsSlip);
    auto& boat = addForm<TaxData_T2121New>(own, T2121);
    boat.fld_9600 = 30000;
    boat.expenses[9137] = 4000;
    boat.supporting.fld_5507 = 200;
    auto& partnerships = addForm<CTaxData_T5013>(own, T5013);
    enterPartnership(partnerships, 1, PartnershipIncome::Farming, 9000, 3000);
    forms.push_back(&partnerships);
    // This slip fits no statement, so its 700 and 90 are added to the lines for farming and
    // fishing.
    auto& slip = addForm<TaxData_Slip_T5013>(own, ENUMTYPE_SLIP::T5013);
    slip.box_101 = 700;
    slip.box_103 = 90;
    forms.push_back(&slip);
    auto& partners = addForm<TaxData_T2042New>(own, T2042);                 // whose slip people have in both places
    partners.fld_ws_9369_yourshare = true;
    partners.fld_9369_yourshare = 25000;
    forms.push_back(&partners);
    auto& partnersSlip = addForm<TaxData_Slip_T5013>(own, ENUMTYPE_SLIP::T5013);
    partnersSlip.box_101 = 25000;
    forms.push_back(&partnersSlip);
    const auto lines = [&t1] { return std::vector<double>{t1.fld_168, t1.fld_141, t1.fld_170, t1.fld_143}; };
    updateReturns(household);
    // Gross farm income is 60,000 + 8,000 + 20,000 + 9,000. The net is 50,000 - 2,000 + 16,000 +
    // 3,000 + 700 + 25,000 = 92,700, with each of the two matched slips left out. Fishing nets
    // 30,000 - 4,000 + 90.
    EXPECT_EQ(lines(), (std::vector<double>{97000, 92700, 30000, 26090}));          // with 3,000, 700 and 25,000
    EXPECT_EQ(t1.m_dActualFarmIncome, 92700);
    EXPECT_EQ(t1.m_dSupport53450, 1100);
    EXPECT_EQ(t1.m_dSupport55070, 250);
    EXPECT_FALSE(isTold(household, "as you typed it"));
    own.remove(boat);
    updateReturns(household);
    EXPECT_TRUE(isTold(household, "Line 14300 was $5,000.00 as you typed it. Your slips and partnerships fill it now, with $90.00"));
    for (const CTaxData_Form* form : forms)
        own.remove(*form);
    updateReturns(household);
    EXPECT_EQ(lines(), (std::vector<double>{0, 0, 0, 5000}));
}

/** What people typed as their part of a partnership's income stands for one partnership. */
TEST(Statements, TakeOverPartnershipsThatNoStatementHas)
{
    struct Slip {
        const char *number, *name;
        double farming;
    };
    // A typed amount stands for the slips of one partnership, and those of the others are added.
    // Number, name or amount can tell which one is meant. In "known by its name", the typed 10,000
    // belong to Elm although Oak's slip has that very amount: Oak's 10,000 are added, and Elm's
    // 12,000 are not. Where two slips are named Elm, the amount picks one. A difference of 40
    // cents doesn't matter.
    const struct {
        const char* what;
        std::vector<Slip> slips;
        std::vector<Slip> typed;                        // amount 5A of a Form T2042
        double income;
    } cases[] = {
        {"other number, same amount", {{"111111111", "", 10000}, {"222222222", "", 10000}}, {{"111111111", "", 10000}}, 20000},
        {"statement without a number", {{"111111111", "", 10000}, {"222222222", "", 10000}}, {{"", "", 10000}}, 20000},
        {"same name, other number", {{"111111111", "Elm", 10000}, {"222222222", "Elm", 7000}}, {{"", "Elm", 10000}}, 17000},
        {"known by its name", {{"", "Oak", 10000}, {"", "Elm", 12000}}, {{"", "Elm", 10000}}, 20000},
        {"same name, both typed", {{"111111111", "Elm", 10000}, {"222222222", "Elm", 7000}}, {{"", "Elm", 7000}, {"", "Elm", 10000}},
         17000},
        {"known by its amount", {{"", "", 10000.4}}, {{"", "Elm", 10000}}, 10000},
        {"two slips of one partnership", {{"111111111", "", 6000}, {"111111111", "", 4000}}, {{"111111111", "", 10000}}, 10000},
        {"the same, known by their amount", {{"111111111", "", 6000}, {"111111111", "", 4000}}, {{"", "", 10000}}, 10000},
        {"one statement each", {{"111111111", "", 10000}, {"222222222", "", 10000}}, {{"", "", 10000}, {"111111111", "", 10000}}, 20000},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.what);
        Household household = newHousehold();
        TaxReturn& own = *household[0];
        for (const auto& [number, name, farming] : c.slips) {
            auto& slip = addForm<TaxData_Slip_T5013>(own, ENUMTYPE_SLIP::T5013);
            slip.box_partnershipID = CString(number);
            slip.box_name = CString(name);
            slip.box_101 = farming;
        }
        // In the last case the form without a number comes first, but it must leave the slip
        // 111111111 to the form that has this number. If it took that slip, the other slip would
        // match nothing and be added as well, for 30,000 instead of 20,000.
        for (const auto& [number, name, farming] : c.typed) {
            auto& farm = addForm<TaxData_T2042New>(own, T2042);
            farm.fld_partnerID = CString(number);
            farm.fld_farmname = CString(name);
            farm.fld_ws_9369_yourshare = true;
            farm.fld_9369_yourshare = farming;
        }
        updateReturns(household);
        EXPECT_EQ(own.t1().fld_141, c.income);
    }
}

TEST(Statements, AskAboutAFarmOnTwoForms)
{
    // Equal names raise the question whatever the sales are, and neither capitals nor a double
    // space make names differ. If one form has no name, equal sales do so too. Different names, or
    // different sales without any name, raise none, and neither do two forms without sales.
    const struct {
        const char *usual, *program;                    // the farm's name on either form
        double sold, soldThere;
        bool isAsked;
    } cases[] = {
        {"novak  farm", "Novak Farm", 20000, 25000, true},
        {"", "Novak Farm", 20000, 20000, true},
        {"Elm Farm", "Novak Farm", 20000, 25000, false},
        {"", "", 20000, 25000, false},
        {"Elm Farm", "Novak Farm", 0, 0, false},
    };
    for (const auto& c : cases) {
        Household household = newHousehold();
        auto& farm = addForm<TaxData_T2042New>(*household[0], T2042);
        farm.fld_farmname = CString(c.usual);
        farm.incomes[9471] = c.sold;
        auto& programFarm = addForm<TaxData_T1163New>(*household[0], T1163);
        programFarm.fld_farmname = CString(c.program);
        programFarm.sales[1].amount = c.soldThere;
        updateReturns(household);
        EXPECT_EQ(isTold(household, "taxed twice"), c.isAsked) << c.usual << c.program << c.soldThere;
    }
}

TEST(Statements, RestrictTheLossOfAFarmBesideOtherWork)
{
    Household household = newHousehold();
    TaxReturn& own = *household[0];
    auto& t1 = own.t1();
    auto& farm = addForm<TaxData_T2042New>(own, T2042);
    farm.incomes[9474] = 6000;
    const auto& carryback = addForm<TaxData_T1ANew>(own, T1A);
    addForm<TaxData_Slip_T4>(own, ENUMTYPE_SLIP::T4).box_14 = 60000;
    const auto lineWith = [&](double costs) {
        farm.expenses[9711] = costs;
        updateReturns(household);
        return t1.fld_141.value;
    };
    EXPECT_EQ(lineWith(26000), -20000);
    EXPECT_TRUE(isTold(household, "Section 31"));
    t1.fld_ws141_farmincome_section31 = true;
    EXPECT_EQ(lineWith(8000), -2000);
    // The loss of 100,000 meets the ceiling: 2,500 and half of the next 30,000 make 17,500.
    EXPECT_EQ(lineWith(106000), -17500);
    EXPECT_EQ(lineWith(26000), -11250);                                     // 2,500, and half of 17,500
    // The 20,000 - 11,250 that can't be deducted this year are handed on to Form T1A, which was
    // added beforehand to receive them.
    EXPECT_EQ(carryback.fld_area5_1, 8750);
    // While the loss is restricted, the line stays open for an entry of the person, though its
    // source is still the farm.
    EXPECT_FALSE(own.supplies(t1.fld_141) || isTold(household, "Section 31"));
    EXPECT_FALSE(isTold(household, "only the form files it"));
    EXPECT_EQ(own.sourceOf(t1.fld_141), &farm);
    t1.fld_141 = -15000;                                                    // more than the law allows
    EXPECT_EQ(lineWith(26000), -11250);
    // The limit is only the most that can be deducted. A smaller typed loss stands, while the
    // 15,000 above were cut back to 11,250.
    t1.fld_141 = -9000;
    EXPECT_EQ(lineWith(26000), -9000);
    EXPECT_EQ(lineWith(1000), 5000);                                        // whatever was typed for the loss
    // With a profit, the farm supplies the line and the typed loss has no effect. It isn't lost,
    // though: the next call has a loss again and finds the 9,000.
    EXPECT_TRUE(own.supplies(t1.fld_141));
    EXPECT_EQ(lineWith(26000), -9000);
    // Without the restriction, the full loss counts again, whatever was typed.
    t1.fld_ws141_farmincome_section31 = false;
    EXPECT_EQ(lineWith(26000), -20000);
}

TEST(Statements, TellWhatAPlacementAgencyPaid)
{
    Household household = newHousehold();
    Form& statement = addStatement(*household[0], T2125, Form::Business, 30000, 10000);
    statement.fld_bPlacementAgencyIncome = true;
    updateReturns(household);
    const auto& t1 = household[0]->t1();
    EXPECT_EQ(t1.fld_135, 20000);
    // The worksheet gets the net income of 20,000, and not the gross 30,000.
    EXPECT_EQ(t1.fld_ws_PlacementAgency_Income, 20000);
}

TEST(Statements, HaveTheirOwnersNameWithoutOneOfTheirOwn)
{
    Household household = newCouple();
    auto& t1 = household[0]->t1();
    t1.fld_FirstName = CString("Ann");
    t1.fld_LastName = CString("Li");
    household[1]->t1().fld_LastName = CString("Roy");
    // The business name is left empty here and the farm's is typed, so only the former is filled
    // from the owner's name.
    Form& own = addStatement(*household[0], T2125, Form::Business, 50000, 20000);
    auto& farm = addForm<TaxData_T2042New>(*household[0], T2042);
    farm.fld_farmname = CString("Maple Acres");
    own.fld_percentowner = 40;
    own.fld_bSpouseHasCopy = true;
    updateReturns(household, &own);
    EXPECT_EQ(own.fld_businessname.value, "Ann Li");
    EXPECT_EQ(household[1]->the<Form>().fld_businessname.value, "Ann Li") << "one business has one name";
    EXPECT_EQ(farm.fld_farmname.value, "Maple Acres");

    // The business name was filled in and not typed, so it follows a change of the owner's name.
    // As the full name is too long now, the last name has to do.
    t1.fld_FirstName = CString("Ann Elizabeth Margaret");                   // with which it can't be filed
    updateReturns(household, &t1);
    EXPECT_EQ(own.fld_businessname.value, "Li");
}

TEST(Statements, EndWithTheirOwner)
{
    const QDate death(TaxYear, 8, 19), spring(TaxYear, 3, 31), december(TaxYear, 12, 31);
    Household household = newHousehold();
    TaxReturn& own = *household[0];
    Form &business = addStatement(own, T2125, Form::Business, 50000, 20000), &other = addStatement(own, T2125, Form::Business, 9000, 0);
    auto& rental = addForm<TaxData_T776New>(own, T776);
    // This end is typed, so neither the usual end in December nor the death replaces it.
    other.fld_endperiod = spring;
    // The references let each call read the dates as the latest update left them.
    const auto ends = [&] { return std::vector<QDate>{business.fld_endperiod, other.fld_endperiod, rental.fld_enddate}; };
    updateReturns(household);
    EXPECT_EQ(ends(), (std::vector<QDate>{december, spring, december}));
    // An end before December raises the question whether this was the last year of the business.
    EXPECT_TRUE(isLedTo(household, other.fld_bLastYear));

    own.t1().fld_DOD = death;
    updateReturns(household);
    EXPECT_EQ(ends(), (std::vector<QDate>{death, spring, death}));
    EXPECT_FALSE(isTold(household, "include Form T1139")) << "the year of a death adds no income";
    const char* const forSpouse = "What goes to the spouse counts as sold for just $90,000.00.";
    // With 90,000 left in the class, the death brings up what the building counts as sold for.
    // Entering a disposal of that amount settles it.
    rental.capitalCost.classes[1].fld_a_1 = 1;
    rental.capitalCost.classes[1].fld_a_UCC1 = 90000;
    updateReturns(household);
    EXPECT_TRUE(isTold(household, forSpouse));
    rental.capitalCost.classes[1].fld_a_Disp = 90000;
    updateReturns(household);
    EXPECT_FALSE(isTold(household, forSpouse) || isTold(household, "You sold a building"));
    // The entry is taken back, so that the sharing set next is what silences the message, and not
    // the disposal.
    rental.capitalCost.classes[1].fld_a_Disp.forgetEntry();
    rental.fld_ownership = TaxData_T776New::CoOwned;
    rental.fld_ownership_percent = 50;
    rental.fld_bSpouseHasCopy = true;                                       // who goes on with it
    updateReturns(household);
    EXPECT_FALSE(isTold(household, forSpouse));
    // A shared rental doesn't end with one owner's death, so its end moves back to December
    // although the date of death is still there.
    EXPECT_EQ(rental.fld_enddate.value, december);

    // The ends set by the death were computed, so they go when the date is cleared. The typed one
    // in spring remains.
    own.t1().fld_DOD = QDate();
    updateReturns(household);
    EXPECT_EQ(ends(), (std::vector<QDate>{december, spring, december}));
}

TEST(Statements, ReportTheYearOfABusinessWithAnotherFiscalPeriod)
{
    Household household = newHousehold();
    Form& statement = addStatement(*household[0], T2125, Form::Business, 50000, 20000);
    Reconciliation& year = statement.reconciliation;
    year.fld_bT1139 = true;
    year.fld_AddBusiIncome = 7500;
    year.fld_4_e = 6000;
    updateReturns(household);
    const auto& t1 = household[0]->t1();
    EXPECT_EQ(t1.fld_162, 50000);
    EXPECT_EQ(t1.fld_135, 31500);                                           // 30,000 + 7,500 - 6,000
}

TEST(Statements, StayWithOnePersonUntilTheyAreShared)
{
    Household household = newCouple();
    auto& spousesReturn = household[1]->t1();
    spousesReturn.fld_LastName = CString("Roy");
    spousesReturn.fld_SinNum = CString("123456782");
    spousesReturn.fld_Addr = CString("12 Elm St");
    Form& own = addStatement(*household[0], T2125, Form::Business, 50000, 20000);
    own.fld_percentowner = 40;                                              // the rest is a brother's
    // A share below 100 isn't enough to give the spouse a statement, since the rest may belong to
    // anyone.
    updateReturns(household, &own);
    EXPECT_FALSE(household[1]->first<Form>());

    own.fld_bSpouseHasCopy = true;                                          // or the spouse's
    own.fld_bPlacementAgencyIncome = true;
    updateReturns(household, &own);
    // The copy exists only after the update that follows the tick, so the reference can't be taken
    // earlier. It must not be used any more once the tick is gone.
    Form& spouses = household[1]->the<Form>();
    EXPECT_FALSE(spouses.fld_bPlacementAgencyIncome) << "who has slips of their own";
    // Sales of 50,000 less 20,000 are divided as 40% and 60%, since the spouse gets all that the
    // owner leaves.
    EXPECT_EQ(household[0]->t1().fld_135, 12000);
    EXPECT_EQ(household[1]->t1().fld_135, 18000);
    EXPECT_EQ(own.partners[1].fld_coowner_lastname.value, "Roy");           // each is the other's partner
    EXPECT_EQ(own.partners[1].fld_coowner_addr.value, "12 Elm St");
    EXPECT_EQ(own.partners[1].fld_coowner_netincome, 18000);
    EXPECT_EQ(spouses.partners[1].fld_coowner_percent, 40);
    EXPECT_EQ(spouses.fld_name.value, "Roy");
    EXPECT_EQ(spouses.fld_SIN.value, "123456782");
    EXPECT_TRUE(spouses.isCopy && !own.isCopy);

    // The change is made on the copy and the copy is passed on, so its expenses win over those of
    // the original: 40% of 20,000 are 8,000.
    spouses.expenses[8810] = 30000;                                           // either may go on with it
    updateReturns(household, &spouses);
    EXPECT_EQ(household[0]->t1().fld_135, 8000);

    // Taking back the tick removes the spouse's form, but the owner's share stays as it was typed.
    own.fld_bSpouseHasCopy = false;
    updateReturns(household, &own);
    EXPECT_FALSE(household[1]->first<Form>());
    EXPECT_EQ(own.fld_percentowner, 40);
}

TEST(Statements, NameEachOfACoupleInTheFarmPrograms)
{
    Household household = newCouple();
    const std::pair<const char*, const char*> names[] = {{"Ann", "Li"}, {"Bo", "Roy"}};
    for (int i = 0; i < 2; ++i) {
        auto& t1 = household[i]->t1();
        t1.fld_FirstName = CString(names[i].first);
        t1.fld_LastName = CString(names[i].second);
    }
    auto& own = addForm<TaxData_T1163New>(*household[0], T1163);
    own.fld_farmname = CString("Maple Acres");
    own.fld_addr = CString("12 Elm St");
    own.fld_postcode = CString("N1H 2T9");
    own.fld_industry_code = CString("111150");
    own.fld_farmsteadprov = Ontario;
    own.fld_soleowner = own.Partnership;
    own.fld_accountmethod = own.Cash;
    own.fld_CompleteCycle = own.Yes;
    own.fld_partnernumber = CString("987654321");
    own.fld_yourshare = 40;
    updateReturns(household, &own);
    EXPECT_TRUE(isTold(household, "Please enter on page 4 who owns the rest, or mark on page 4 that your spouse owns a part."));
    own.fld_bSpouseHasCopy = true;
    // Both rows bear the spouse's name. The one with a business name stands for the company, and
    // only the other for the spouse as a person.
    own.partners[1].fld_partner_PIN = CString("34567890");
    own.partners[1].fld_partner_firstname = CString("Bo");                  // whose company it is
    own.partners[1].fld_partner_lastname = CString("Roy");
    own.partners[1].fld_partner_businame = CString("Roy Inc");
    own.partners[1].fld_partnershare = 20;
    own.partners[2].fld_partner_PIN = CString("23456789");                  // his own, which his statement doesn't have yet
    own.partners[2].fld_partner_firstname = CString("Bo");
    own.partners[2].fld_partner_lastname = CString("Roy");
    own.sales[1].fld_code = CString("435");
    own.sales[1].amount = 30000;
    updateReturns(household, &own);
    auto& copy = household[1]->the<TaxData_T1163New>();
    EXPECT_TRUE(isLedTo(household, own.fld_bOverwritePercentIfShared)) << "beside a company, the two don't own all of it";
    // The company has 20 and the owner 40. The tick lets the spouse's share be entered by itself,
    // and 40 makes the total 100.
    own.fld_bOverwritePercentIfShared = true;
    updateReturns(household, &own);
    copy.fld_yourshare = 40;
    updateReturns(household, &copy);
    EXPECT_TRUE(household[0]->supplies(own.partners[2].fld_partnershare)) << "only the spouse can change it";
    EXPECT_EQ(own.partners[2].fld_partner_PIN.value, "23456789");
    // A number cleared on the owner's form isn't filled again from the spouse. Instead the
    // spouse's own statement asks for it.
    own.partners[2].fld_partner_PIN = CString();
    updateReturns(household, &own);
    EXPECT_TRUE(isLedTo(household, copy.fld_NISA_number)) << "a partner's number is the spouse's own";
    // Each statement must name its own person at the top and the other one in row 2, below the
    // company. As both have 40%, each return gets 12,000 of the 30,000.
    for (int i = 0; i < 2; ++i) {
        auto& statement = household[i]->the<TaxData_T1163New>();
        EXPECT_EQ(household[i]->t1().fld_141, 12000);
        EXPECT_EQ(statement.fld_your_firstname.value, names[i].first);
        EXPECT_EQ(statement.partners[2].fld_partner_lastname.value, names[1 - i].second);
        // The remaining answers are personal, so they are entered on each statement, with an
        // update for each.
        statement.fld_NISA_number = CString("00000000");                    // neither has one yet
        statement.fld_bPublicOfficer = statement.No;
        statement.supporting.fld_bReviewSupportFld = true;
        updateReturns(household, &statement);
    }
    for (const auto& person : household) {
        std::list<CString> messages;
        EXPECT_EQ(person->the<TaxData_T1163New>().Validate(0, messages), 0) << messages.front().toStdString();
    }
    // Here -1 stands for a question without an answer. Without the form of ownership there is
    // nothing to share, and the copy goes.
    own.fld_soleowner = -1;
    updateReturns(household, &own);
    EXPECT_FALSE(household[1]->first<TaxData_T1163New>()) << "which couldn't answer what the original leaves open";
}

TEST(Statements, GiveEachSpouseTheirShareOfTheHome)
{
    Household household = newCouple();
    Form& own = addStatement(*household[0], T2125, Form::Business, 10000, 0);
    own.fld_percentowner = 50;
    own.fld_bSpouseHasCopy = true;
    // Entered once, for the whole home. If each copy deducted all 6,000, the share of 5,000
    // couldn't bear it.
    own.home.fld_usehome_1 = 6000;
    updateReturns(household, &own);
    for (const auto& person : household)
        EXPECT_EQ(person->t1().fld_135, 2000);              // 5,000 less half of 6,000
}

TEST(Statements, DeductWhatEachSpouseHadLeftOfTheHome)
{
    Household household = newCouple();
    const auto &his = household[0]->t1(), &hers = household[1]->t1();
    auto& farm = addForm<TaxData_T1163New>(*household[0], T1163);
    farm.fld_soleowner = farm.Partnership;
    farm.fld_yourshare = 50;
    farm.fld_bSpouseHasCopy = true;
    farm.sales[1].amount = 10000;
    farm.fld_areaB_CCAforward = farm.fld_9940 = 600;
    updateReturns(household, &farm);
    auto& copy = household[1]->the<TaxData_T1163New>();
    // Her half of the sales is 5,000, less half of the 600 brought forward.
    EXPECT_EQ(hers.fld_141, 4700) << "typed once, for both";

    // In the first year each has 1,000 of costs for the home. He has no income and keeps all of
    // it; she uses 300 against her credit and keeps 700. So the second year gives 15,000 - 1,000
    // and 15,000 - 700. In the third she uses up her 1,000, and he keeps his. In the fourth he has
    // 1,250 against 750 + 1,000, which leaves 500 for the fifth, while she nets 500 and keeps
    // nothing.
    const struct {
        double fuelCredit, sales, home, his, hers;                          // her own credit, and all other expenses are for the home
    } years[] = {
        {300, 0, 2000, 0, 0},                                               // she has a smaller loss,
        {0, 30000, 0, 14000, 14300},
        {1000, 0, 2000, 0, 0},                                              // or none,
        {0, 2500, 1500, 0, 500},                                            // and he has one again
        {0, 10000, 0, 4500, 5000},
    };
    for (const auto& year : years) {
        // Both returns start the new year before the update, so that the two copies belong to the
        // same year when they are matched.
        for (const auto& person : household)
            startNewYear(*person);
        updateReturns(household);
        farm.sales[1].amount = year.sales;
        farm.fld_areaB_heat = year.home;
        updateReturns(household, &farm);
        // The credit is hers alone, so it is entered on her copy, after the sales and costs that
        // both share.
        copy.fld_9951 = year.fuelCredit;
        updateReturns(household, &copy);
        EXPECT_EQ(his.fld_141, year.his);
        EXPECT_EQ(hers.fld_141, year.hers);
    }
}

TEST(Statements, StayWithThePersonWhoseSpousesReturnGoes)
{
    Household household = newCouple();
    Form& original = addStatement(*household[1], T2125, Form::Business, 50000, 20000);
    original.fld_percentowner = 40;
    original.fld_bSpouseHasCopy = true;
    updateReturns(household, &original);
    // The original goes with this return. The copy must survive it, with the 60% that it had.
    household.pop_back();
    updateReturns(household);
    Form& own = household[0]->the<Form>();
    EXPECT_EQ(own.fld_percentowner, 60);

    household.push_back(std::make_unique<TaxReturn>());
    // The remaining form has turned into the original, so the newcomer gets the copy, with the 40%
    // that are left.
    updateReturns(household);
    EXPECT_FALSE(own.isCopy);                                               // but the original for whoever comes then
    EXPECT_TRUE(household[1]->the<Form>().isCopy);
    EXPECT_EQ(household[1]->the<Form>().fld_percentowner, 40);
}

TEST(Statements, CountNoMoreThanTheWholeBusiness)
{
    Household household = newCouple();
    Form& own = addStatement(*household[0], T2125, Form::Business, 50000, 20000);
    own.partners[1].fld_coowner_lastname = CString("Friend");
    own.partners[1].fld_coowner_percent = 20;
    own.fld_percentowner = 40;
    // With this tick, each may enter a share of their own. Until the spouse does, theirs is all
    // that the owner leaves, 60, although the friend has 20 of it.
    own.fld_bSpouseHasCopy = own.fld_bOverwritePercentIfShared = true;
    updateReturns(household, &own);
    Form& spouses = household[1]->the<Form>();
    EXPECT_EQ(spouses.fld_percentowner, 60);
    // Now 40, 20 and 40 make up the whole, and the spouse gets 40% of 30,000.
    spouses.fld_percentowner = 40;
    updateReturns(household, &spouses);
    EXPECT_EQ(household[1]->t1().fld_135, 12000);
    for (const Form* each : {&own, &spouses}) {
        EXPECT_EQ(each->partners[1].fld_coowner_percent, 20);               // the friend,
        EXPECT_EQ(each->partners[2].fld_coowner_percent, 40);               // and the other spouse
    }
    // Unticking falls back to the computed 60, but the typed 40 must be kept, for it comes back
    // with the tick.
    for (const bool isTicked : {false, true}) {                             // for a moment
        own.fld_bOverwritePercentIfShared = isTicked;
        updateReturns(household, &own);
        EXPECT_EQ(spouses.fld_percentowner, isTicked ? 40 : 60);
    }
    // Unticking on the copy works as well, and the share that gives way is the spouse's and not
    // the owner's.
    spouses.fld_bOverwritePercentIfShared = false;
    updateReturns(household, &spouses);
    EXPECT_EQ(own.fld_percentowner, 40);
    EXPECT_EQ(spouses.fld_percentowner, 60);

    // Nothing is left for the spouse, so the copy goes although the tick for it is still set.
    own.fld_percentowner = 100;                                             // after all
    updateReturns(household, &own);
    EXPECT_FALSE(household[1]->first<Form>());
}

TEST(Statements, LeadEachOfSeveralEqualMessagesToItsOwnRow)
{
    Household household = newHousehold();
    auto& form = addForm<CTaxData_T5013>(*household[0], T5013);
    for (const int number : {1, 2})
        enterPartnership(form, number, PartnershipIncome::Business, 1000, 100);
    updateReturns(household);
    // Both messages have the same text, so only the address of the field shows whether each leads
    // to its own row.
    std::vector<const CField*> led;
    for (const TaxReturn::Message& message : household[0]->messages()) {
        if (message.text == "Partnership ID is a 9 digit number.")
            led.push_back(message.field);
    }
    EXPECT_EQ(led, (std::vector<const CField*>{&form.partnerships[1].fld_partnershipID, &form.partnerships[2].fld_partnershipID}));
}

TEST(Statements, AskForLessAllowanceThatLowersNoTax)
{
    // Where 20,000 are left, the allowance is 6,000. With an income of 2,000, the message asks to
    // claim just that, since the rest would only make a loss. It must not ask where the loss
    // lowers tax, as beside wages of 60,000. Wages of 8,000 bear no tax anyway, so there it asks.
    // Driven 6,000 of 10,000 kilometres for work, the car counts for 60%, and 2,000 / 0.6 = 3,333
    // can be claimed.
    const struct {
        const char* what;
        double number, income, wages = 0;                   // before an allowance of 30 %, or half of it if the car is sold
        const char* asked = "";
        double left = 20000, share = 100, privateKilometres = 0;
        bool isSold = false;
    } cases[] = {
        {"a loss by it alone", 10, 2000, 0, "$2,000"},
        {"no loss", 10, 7000},
        {"a loss without it as well", 10, -2000},
        {"... that lowers wages without tax", 10, -2000, 8000, "$0"},
        {"a loss that lowers them", 10, 2000, 8000, "$2,000"},
        {"a loss that lowers tax", 10, 2000, 60000},
        {"... and leaves some for other years", 10, 1000, 30000, "", 120000},
        {"a car that was sold", 10.1, 2000, 0, "", 20000, 100, 0, true},
        {"a car that is driven privately as well", 10.1, 2000, 0, "$3,333", 20000, 100, 4000},           // 60 % of 6,000
        {"what a friend owns as well", 10, 2000, 0, "", 20000, 50},
    };
    for (const auto& [what, number, income, wages, amount, left, share, privateKilometres, isSold] : cases) {
        SCOPED_TRACE(what);
        Household household = newHousehold();
        // The expenses are chosen so that the statement nets exactly the income of the case before
        // any allowance.
        auto& statement = addStatement(*household[0], T2125, Form::Business, 50000, 50000 - income);
        statement.fld_percentowner = share;
        statement.vehicles[1].fld_chartA_1 = 10000 - privateKilometres;
        statement.vehicles[1].fld_chartA_2 = 10000;
        ClassRow& car = statement.capitalCost.classes[2];
        car.fld_a_1 = number;
        car.fld_a_UCC1 = left;
        car.fld_a_Disp = isSold ? 15000 : 0;
        household[0]->t1().fld_ws_101 = wages;
        // Updates, then cuts the amount out of the message, from its first dollar sign to the next
        // colon. The result is empty if nothing is asked, which differs from "$0", where nothing
        // should be claimed at all.
        const auto asked = [&] {
            updateReturns(household);
            for (const auto& message : messagesOf(household, 0)) {
                if (message.text.contains("not all of the capital cost allowance"))
                    return ("$" + message.text.section('$', 1).section(':', 0, 0)).toStdString();
            }
            return std::string();
        };
        EXPECT_EQ(asked(), amount);
        // The first character is 0 only if the text is empty, so this tests whether the case
        // expects a question.
        EXPECT_EQ(isLedTo(household, car.fld_ws_claim_overwrite), *amount != 0);
        statement.fld_bLastYear = true;                                     // no later year could use the rest,
        EXPECT_EQ(asked(), "");
        statement.fld_bLastYear = false;
        household[0]->t1().fld_DOD = QDate(TaxYear, 6, 1);                  // nor then
        EXPECT_EQ(asked(), "");
        household[0]->t1().fld_DOD = QDate();
        // The tick alone doesn't change the claim, so the question stays, but it now leads to the
        // field where the amount is typed.
        car.fld_ws_claim_overwrite = true;                                  // claims as much
        EXPECT_EQ(asked(), amount);
        EXPECT_EQ(isLedTo(household, car.fld_a_Claim), *amount != 0);
        // Does what the message asks: "$3,333" is entered as 3333. After that the question must be
        // gone.
        if (*amount != 0)
            car.fld_a_Claim = QString(amount).remove(QRegularExpression("[$,]")).toDouble();
        EXPECT_EQ(asked(), "");
    }
}

/** A hairdresser bought a chair and a laptop, with an allowance of 1,200 and 990, and does what each question asks. */
TEST(Statements, SettleAllowanceBeforeALossGoesToAnotherYear)
{
    // An income of 1,500 leaves room for the laptop's 990 and 510 of the chair. With 300, the
    // chair gets nothing and the laptop 300. With 2,189.50, whole dollars are asked for, so 1,199
    // + 990 = 2,189 are claimed, and when wages come later, the one dollar short of 2,190 raises
    // no new question.
    const struct {
        double income, chair, laptop;                       // and what is then claimed of each,
        double all;                                         // and in all once wages come: a dollar isn't worth typing
    } cases[] = {{1500, 510, 990, 2190}, {300, 0, 300, 2190}, {2189.5, 1199, 990, 2189}};
    for (const auto& [income, chair, laptop, all] : cases) {
        SCOPED_TRACE(income);
        Household household = newHousehold();
        auto& statement = addStatement(*household[0], T2125, Form::Business, 9000, 9000 - income);
        Rows<ClassRow, 18>& classes = statement.capitalCost.classes;
        classes[1].fld_a_1 = 8, classes[1].fld_a_Add = 6000;
        classes[2].fld_a_1 = 50, classes[2].fld_a_Add = 1800;
        updateReturns(household);
        const QString whereLossGoes = "to which year the loss goes";
        // Finds the first message about the allowance that nobody has confirmed, or nothing if all
        // are settled.
        const auto next = [&]() -> std::optional<TaxReturn::Message> {
            for (const auto& message : messagesOf(household, 0)) {
                if (message.text.contains("the capital cost allowance") && !message.isConfirmed)
                    return message;
            }
            return {};
        };
        ASSERT_TRUE(next());
        EXPECT_FALSE(isTold(household, whereLossGoes));
        // A confirmation is kept by the text of the message. It ends the question about the
        // allowance, and only then may the one about the loss appear. Clearing it starts the test
        // over.
        household[0]->confirmed.insert(next()->text);                       // as whoever wants the loss
        EXPECT_TRUE(isTold(household, whereLossGoes));
        household[0]->confirmed.clear();

        // Answers one question at a time and updates after each, since an answer can change what
        // is asked next. The limit of four steps ends the loop if questions keep coming back, and
        // the check after it then fails.
        const auto obey = [&] {
            for (int steps = 0; next() && steps < 4; ++steps) {
                const TaxReturn::Message message = *next();
                for (ClassRow& row : classes) {
                    // The message leads to a field, and the row is found by it. Which field that
                    // is depends on the row, so placeOfClaim is asked anew each time.
                    if (&row.placeOfClaim() != message.field)
                        continue;
                    if (message.text.contains("please clear")) {
                        row.fld_a_Claim.forgetEntry();
                    } else {
                        row.fld_ws_claim_overwrite = true;
                        row.fld_a_Claim = message.text.section('$', 1).section(':', 0, 0).remove(',').toDouble();
                        row.fld_a_Claim.enter();                            // also 0
                    }
                }
                updateReturns(household);
            }
            EXPECT_FALSE(next());
        };
        obey();
        EXPECT_EQ(classes[1].fld_a_Claim, chair);
        EXPECT_EQ(classes[2].fld_a_Claim, laptop);
        EXPECT_FALSE(isTold(household, whereLossGoes));
        // With wages, a loss lowers tax. So the questions now go the other way and ask to clear
        // the reduced claims, until the full allowance is claimed.
        household[0]->t1().fld_ws_101 = 30000;                              // then a slip comes
        updateReturns(household);
        obey();
        EXPECT_NEAR(statement.capitalCost.fld_a_cca, all, 0.005);
    }
}

/** Of 6,000 for a truck and 200 for a desk, people claimed less before other income came. */
TEST(Statements, AskForTheRestOfAllowanceOnceItLowersTax)
{
    // The statement nets 2,150, just what the claims of 2,000 and 150 use up, so claiming more
    // makes a loss. That helps beside wages of 60,000, but not without other income. The spouse's
    // wages alone don't count either, yet they do beside a small income of one's own. If only 50
    // of the truck is unclaimed, it isn't worth a question.
    const struct {
        const char* what;
        double claimed, wages, spousesWages;
        bool isAsked;
    } cases[] = {
        {"nothing else", 2000, 0, 0, false},
        {"wages", 2000, 60000, 0, true},
        {"wages that less than the rest would free from tax", 2000, 18000, 0, false},
        {"hardly less", 5950, 60000, 0, false},
        {"a loss beside the spouse's wages", 2000, 0, 60000, false},
        {"little income beside them", 2000, 8000, 60000, true},
    };
    for (const auto& [what, claimed, wages, spousesWages, isAsked] : cases) {
        SCOPED_TRACE(what);
        Household household = newCouple();
        auto& statement = addStatement(*household[0], T2125, Form::Business, 50000, 47850);
        // Fills a row with a typed claim and returns the field of that claim, so that the test can
        // clear it later.
        const auto claim = [&](int row, double number, double left, double amount) {
            ClassRow& property = statement.capitalCost.classes[row];
            property.fld_a_1 = number;
            property.fld_a_UCC1 = left;
            property.fld_ws_claim_overwrite = true;
            property.fld_a_Claim = amount;
            return &property.fld_a_Claim;
        };
        claim(1, 8, 1000, 150);
        CFloatField& truck = *claim(2, 10, 20000, claimed);
        household[0]->t1().fld_ws_101 = wages;
        household[1]->t1().fld_ws_101 = spousesWages;
        const auto asked = [&] {
            updateReturns(household);
            const auto messages = messagesOf(household, 0);
            return std::ranges::count_if(messages, [](const auto& each) { return each.text.contains("column 18 of Area A, or confirm"); });
        };
        // The desk is also claimed at 50 less than it could be. Comparing the count with a bool
        // allows one message at most, and the next line checks that it is the truck's.
        EXPECT_EQ(asked(), isAsked);
        EXPECT_EQ(isLedTo(household, truck), isAsked);
        // Clearing the amount leaves the tick in place, yet the claim must go back to the full 30%
        // of 20,000.
        truck.forgetEntry();                                                // as whoever clears it
        EXPECT_EQ(asked(), 0);
        EXPECT_EQ(truck, 6000);
    }
}

TEST(Statements, AskForTheJobsPartOfAnInstrument)
{
    Household household = newHousehold();
    auto& job = addForm<TaxData_T777New>(*household[0], T777);
    auto& statement = addStatement(*household[0], T2125, Form::Business, 50000, 0);
    CapitalCost& property = statement.capitalCost;
    // The job has 8,000 of a property, and the business adds 12,000. Class 10 raises no question,
    // but class 8 does, as it may be the same instrument.
    job.classes[1].fld_partA_3 = 8000;
    property.classes[3].fld_a_Add = 12000;
    property.classes[3].fld_a_1 = 10;
    updateReturns(household);
    EXPECT_FALSE(isLedTo(household, property.fld_cca_usehome));
    property.classes[3].fld_a_1 = 8;
    updateReturns(household);
    EXPECT_TRUE(isLedTo(household, property.fld_cca_usehome));
    // An addition smaller than the job's amount is taken for the business part alone, so there is
    // nothing left to ask.
    property.classes[3].fld_a_Add = 4000;                                   // the part of lessons
    updateReturns(household);
    EXPECT_FALSE(isLedTo(household, property.fld_cca_usehome));
    // The question is brought back first, so that the entry of 0 is what ends it.
    property.classes[3].fld_a_Add = 12000;
    updateReturns(household);
    property.fld_cca_usehome.enter();                                       // 0
    updateReturns(household);
    EXPECT_FALSE(isLedTo(household, property.fld_cca_usehome));
}

/*
 * Puts people with wages, homes and a T2222 form into a household, recalculates it and checks the
 * days, the deduction and the questions that come out. The tests share no state: each builds its
 * own Person or couple. Within a test, values typed on a form stay there until they are typed
 * again, so later steps build on earlier ones. Results and messages are read only after
 * updateReturns, which has to follow each round of entries. The expected numbers need a tax year
 * of 366 days, since many are written out as constants.
 */
#include "calculation/Household.h"
#include "forms/home/T2222.h"
#include "forms/work/T1M.h"
#include "slips/SlipT4.h"
#include "slips/SlipT4A.h"
#include "tests/Values.h"
#include "tests/calculation/Messages.h"
#include "tests/returns/AddForm.h"
#include "tests/returns/Person.h"
#include <gtest/gtest.h>

/** 300 days at 11.00, and as many again, up to 20% of net income. */
TEST(NorthernResidents, DeductAsSoonAsTheDaysAreTyped)
{
    // 20% of 60,000 is 12,000, so the full 600 x 11 = 6,600 counts. 20% of 30,000 is 6,000, which
    // cuts the same claim by 600.
    for (const auto& [wages, deduction] : {std::pair{60000, 6600}, std::pair{30000, 6000}}) {
        Person person;
        auto& [household, own, t1] = person;
        addForm<TaxData_Slip_T4>(own, ENUMTYPE_SLIP::T4).box_14 = wages;
        enter(addForm<CTaxData_T2222>(own, T2222), {{"fld_ZoneA_Days", 300}, {"fld_ZoneA_AddDays", 300}});
        updateReturns(household);
        EXPECT_EQ(t1.fld_255, deduction);
        EXPECT_EQ(t1.fld_260, wages - deduction);
    }
}

TEST(NorthernResidents, TakeBenefitsAtWorkSitesFromSlipsUntilTheyEnterOthers)
{
    Person person;
    auto& [household, own, t1] = person;
    auto& slip = addForm<TaxData_Slip_T4>(own, ENUMTYPE_SLIP::T4);
    enter(slip, {{"box_14", 60000}, {"box_31", 2000}, {"box_31_iForZoneAorB", 0}});
    enter(addForm<TaxData_Slip_T4A>(own, ENUMTYPE_SLIP::T4A), {{"box_124", 300}, {"box_124_iForZoneAorB", 1}});
    auto& form = addForm<CTaxData_T2222>(own, T2222);
    updateReturns(household);
    EXPECT_EQ(form.fld_6757, 0);                            // without days there, the form would refuse it
    enter(form, {{"fld_ZoneA_Days", 300}, {"fld_ZoneA_AddDays", 300}});
    updateReturns(household);
    // 600 x 11 = 6,600, less the 2,000 of benefits in zone A. The 300 in zone B take nothing away
    // while no days are entered there.
    EXPECT_EQ(t1.fld_255, 4600);
    EXPECT_TRUE(isLedTo(household, form.fld_6757));
    EXPECT_EQ(form.fld_6759, 0);
    // The 300 additional days in zone A are not typed again and stay on the form, which the last
    // sum of this test relies on.
    enter(form, {{"fld_ZoneA_Days", 200}, {"fld_ZoneB_Days", 100}});
    updateReturns(household);
    EXPECT_EQ(form.fld_6759, 300);
    enter(form, {{"fld_ZoneB_Days", -100}, {"fld_ZoneB_AddDays", 100}});
    updateReturns(household);
    EXPECT_EQ(form.fld_6759, 300);                          // the additional days count all the same
    enter(form, {{"fld_ZoneB_Days", 100}, {"fld_ZoneB_AddDays", 0}});
    enter(form, {{"fld_6757", 900}});                       // as for one of two sites
    updateReturns(household);
    EXPECT_FALSE(isLedTo(household, form.fld_6757));
    enter(form, {{"fld_6757", 0}});                         // a site far from any larger town
    updateReturns(household);
    // 200 days and 300 additional days in zone A at 11.00, and 100 days in zone B at 5.50. The
    // typed 0 replaces the 2,000 from the slip, so only the 300 in zone B are taken off.
    EXPECT_EQ(t1.fld_255, 500 * 11 + 550 - 300);
}

TEST(NorthernResidents, CountTheDaysOfTheirHomes)
{
    const QDate newYear(TaxYear, 1, 1), lastDay(TaxYear, 12, 31), march(TaxYear, 3, 1);
    const Values lived = {{"fld_AorB_1", "A"}, {"fld_fromdate_1", newYear.addYears(-3)}, {"fld_todate_1", march}};
    // What is entered goes on top of the values in lived and replaces those of the same name, so a
    // case lists only what differs from a home in zone A that ended on March 1.
    const struct {
        const char* what;
        Values entered;
        double daysInA, daysInB;
    } cases[] = {
        {"moved away on March 1", {}, 61, 0},
        {"lives there", {{"fld_todate_1", lastDay.addDays(90)}}, 366, 0},
        {"left in the year before", {{"fld_todate_1", newYear.addDays(-1)}}, 0, 0},
        {"moved within the zone, and had both homes in February",
         {{"fld_AorB_2", "a"}, {"fld_fromdate_2", march.addMonths(-1)}, {"fld_todate_2", lastDay}}, 366, 0},
        {"moved to the other zone on that day", {{"fld_AorB_2", "B"}, {"fld_fromdate_2", march}, {"fld_todate_2", lastDay}}, 61, 305},
        {"a second home has no dates yet", {{"fld_AorB_2", "A"}}, 0, 0},
        {"the dates are the wrong way round", {{"fld_fromdate_1", lastDay}}, 0, 0},
        {"typed the days", {{"fld_ZoneA_Days", 50}}, 50, 0},
        {"claims nothing", {{"fld_ZoneA_Days", 0}}, 0, 0},
    };
    for (const auto& c : cases) {
        Person person;
        auto& form = addForm<CTaxData_T2222>(person.own, T2222);
        enter(form, lived);
        enter(form, c.entered);
        updateReturns(person.household);
        EXPECT_EQ(form.fld_ZoneA_Days, c.daysInA) << c.what;
        EXPECT_EQ(form.fld_ZoneB_Days, c.daysInB) << c.what;
    }
}

TEST(NorthernResidents, NeedNoZoneInATerritory)
{
    // Both have the same dates but only the first has income. January 1 to June 30 are 182 days,
    // and the province alone has to be enough to put them in zone A.
    Household household = newCouple();
    auto& form = addForm<CTaxData_T2222>(*household[0], T2222);
    auto& spouses = addForm<CTaxData_T2222>(*household[1], T2222);
    household[0]->t1().fld_ws_101 = 60000;
    for (auto* each : {&form, &spouses})
        enter(*each, {{"fld_fromdate_1", QDate(TaxYear, 1, 1)}, {"fld_todate_1", QDate(TaxYear, 6, 30)}});
    updateReturns(household);
    EXPECT_TRUE(isLedTo(household, form.homes[1].fld_AorB));
    enter(form, {{"fld_iprov_1", Nunavut}});
    enter(spouses, {{"fld_iprov_1", Nunavut}});
    updateReturns(household);
    EXPECT_EQ(form.fld_ZoneA_Days, 182);
    EXPECT_EQ(spouses.fld_ZoneA_Days, 182);
    // The additional amount for a day excludes the other's claim for that day, so 182 additional
    // days here bring the calculated days of the spouse from 182 down to 0.
    enter(form, {{"fld_ZoneA_AddDays", 182}});                      // and the spouse claims none of them
    updateReturns(household);
    EXPECT_EQ(spouses.fld_ZoneA_Days, 0);
    EXPECT_FALSE(isLedTo(household, form.fld_ZoneA_AddDays));
}

/** 366 days at 11.00, as long as the return tells of no move and nobody has typed anything about the days. */
TEST(NorthernResidents, HaveNothingToEnterWhereTheyLivedInATerritoryAllYear)
{
    const QDate may(TaxYear, 5, 1);
    const Values home = {{"fld_residence_1", "9 Oak Road"}};
    // Separates what is typed on the return from what is typed on the form, because an entry on
    // either can end the assumption of a full year. The deduction is then 0 until the days are
    // known, and the form asks for them unless its dates already tell: May 1 to December 31 gives
    // 245 days.
    const struct {
        const char* what;
        int province;
        Values onReturn, onForm;
        double deduction;
        bool isAskedForDays;
    } cases[] = {
        {"all year", Yukon, {}, {}, 4026, false},
        {"all year, with another address", Yukon, {}, home, 4026, false},
        {"moved there in May", Yukon, {{"fld_DateOfMove", may}}, {}, 0, true},
        {"came to Canada in May", Yukon, {{"fld_DOEntry", may}}, {}, 0, true},
        {"left Canada in May", Yukon, {{"fld_DODepart", may}}, {}, 0, true},
        {"died in May", Yukon, {{"fld_DOD", may}}, {}, 0, true},
        {"the return ends at a bankruptcy", Yukon, {{"fld_bBankrupt", true}, {"fld_BankruptDate", may}}, {}, 0, true},
        {"claimed nothing before the form was there", Yukon, {{"fld_255", 0}}, {}, 0, true},
        {"had another home as well", Yukon, {}, {{"fld_iprov_2", BritishColumbia}}, 0, true},
        {"lived elsewhere in the north", Yukon, {}, {{"fld_iprov_1", Nunavut}}, 0, true},
        {"came in May, and says so on the form", Yukon, {}, {{"fld_fromdate_1", may}}, 245 * 11, false},
        {"typed the days", Yukon, {}, {{"fld_ZoneA_Days", 300}}, 3300, false},
        {"lives in Ontario", Ontario, {}, {}, 0, false},
        {"moved to Ontario from a home that came back from last year", Ontario, {}, {{"fld_AorB_1", "A"}, {"fld_iprov_1", Yukon}}, 0, true},
        {"lives in a province that is in both zones and outside", BritishColumbia, {}, {{"fld_AorB_1", "B"}}, 0, true},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.what);
        Person person(c.province);
        auto& [household, own, t1] = person;
        t1.fld_ws_101 = 60000;
        enter(t1, c.onReturn);
        auto& form = addForm<CTaxData_T2222>(own, T2222);
        enter(form, c.onForm);
        updateReturns(household);
        EXPECT_EQ(t1.fld_255, c.deduction);
        EXPECT_EQ(isLedTo(household, form.fld_ZoneA_Days) || isLedTo(household, form.fld_ZoneB_Days), c.isAskedForDays);
        // Days that the program filled in by itself must not look like entries of the person, even
        // where they give a deduction of 4,026.
        EXPECT_EQ(form.hasEntries(), !c.onForm.empty());
        EXPECT_EQ(own.supplies(t1.fld_255), !c.onForm.empty());     // otherwise a 0 there refuses it
    }
    // A moving expenses form tells of a move as well, even without any date, so the full year is
    // not assumed.
    Person mover(Yukon);
    addForm<TaxData_T1MNew>(mover.own, T1M);
    auto& form = addForm<CTaxData_T2222>(mover.own, T2222);
    updateReturns(mover.household);
    EXPECT_EQ(form.fld_ZoneA_Days, 0);
}

TEST(NorthernResidents, ChooseTheZoneOfATripOnlyWhereTheyLivedInBoth)
{
    Person person(Yukon);
    auto& form = addForm<CTaxData_T2222>(person.own, T2222);
    updateReturns(person.household);
    EXPECT_EQ(form.trips[20].fld_OtherTravel_AorB, NorthernTrip::ZoneA);
    // Yukon alone settles zone A for a trip. A second home in zone B makes both possible, and the
    // choice has to stay open rather than keep the earlier zone.
    enter(form, {{"fld_AorB_2", "B"}});
    updateReturns(person.household);
    EXPECT_EQ(form.trips[20].fld_OtherTravel_AorB, NorthernTrip::NotChosen);
}

TEST(NorthernResidents, AreNotAskedForDaysThatTheirSpouseClaimsAlone)
{
    // The question goes away only if the additional days of the spouse cover the whole time at a
    // shared address. With 182 of 366 days covered, 184 are still open. Addresses match despite
    // capitals, the short form of the street and an added town.
    const struct {
        const char* what;
        Values spouses;
        bool isAsked;
    } cases[] = {
        {"they live together", {{"fld_residence_1", "12 ELM ST, Whitehorse"}, {"fld_ZoneA_AddDays", 366}}, false},
        {"they had two homes until July", {{"fld_ZoneA_AddDays", 182}}, true},
        {"the spouse came in July", {{"fld_ZoneA_Days", 184}, {"fld_ZoneA_AddDays", 184}}, true},
        {"they live apart", {{"fld_residence_1", "9 Oak Road"}, {"fld_ZoneA_AddDays", 366}}, true},
    };
    for (const auto& c : cases) {
        Household household = newCouple();
        for (const auto& person : household) {
            person->t1().fld_ws_101 = 60000;
            enter(addForm<CTaxData_T2222>(*person, T2222),
                  {{"fld_residence_1", "12 Elm Street"}, {"fld_iprov_1", Yukon}, {"fld_fromdate_1", QDate(TaxYear, 1, 1)},
                   {"fld_todate_1", QDate(TaxYear, 12, 31)}});
        }
        // Has to come after the loop, as it replaces the address that both were given there.
        enter(household[1]->the<CTaxData_T2222>(), c.spouses);
        updateReturns(household);
        EXPECT_EQ(isLedTo(household, household[0]->the<CTaxData_T2222>().fld_ZoneA_Days), c.isAsked) << c.what;
    }
}

TEST(NorthernResidents, CanNotBothClaimTheAdditionalAmount)
{
    Household household = newCouple();
    auto& form = addForm<CTaxData_T2222>(*household[0], T2222);
    auto& spouses = addForm<CTaxData_T2222>(*household[1], T2222);
    enter(form, {{"fld_ZoneB_Days", 300}, {"fld_ZoneB_AddDays", 200}});
    // With 366 days, 200 additional days and 167 days of the spouse make 367, so at least one day
    // is claimed twice. One day less makes 366, which fits without overlap.
    enter(spouses, {{"fld_ZoneB_Days", daysInTaxYear() - 199}, {"fld_ZoneB_AddDays", 0}});
    updateReturns(household);
    EXPECT_TRUE(isLedTo(household, form.fld_ZoneB_AddDays));
    enter(spouses, {{"fld_ZoneB_Days", daysInTaxYear() - 200}});            // they moved together later
    updateReturns(household);
    EXPECT_FALSE(isLedTo(household, form.fld_ZoneB_AddDays));
}

/** Where one of them has the additional amount for each day, nothing is left of it. */
TEST(NorthernResidents, AskOnlyOneOfACoupleForTheirHome)
{
    // The values are those of the spouse, except for the wages, which both have. Only the spouse
    // gets a form, so the question concerns a person who has none yet. It is dropped if the
    // additional days match the days lived there and the claim has its full effect: benefits of
    // 9,000 exceed the 8,052 and leave nothing to deduct.
    const struct {
        const char* what;
        int wages, days, additionalDays, benefits;
        bool isAsked;
    } cases[] = {
        {"nobody has claimed it", 60000, 0, 0, 0, true},
        {"the spouse has, alone", 60000, 366, 366, 0, false},
        {"for as long as they lived there", 60000, 300, 300, 0, false},
        {"the spouse shares it", 60000, 366, 0, 0, true},
        {"the spouse's income is too low for it", 30000, 366, 366, 0, true},        // of 8,052, 6,000 count
        {"the spouse's board at a work site takes all of it", 60000, 366, 366, 9000, true},
    };
    for (const auto& c : cases) {
        Household household = newCouple();
        for (const auto& person : household) {
            person->info.province = Yukon;
            person->t1().fld_ws_101 = c.wages;
        }
        enter(addForm<CTaxData_T2222>(*household[1], T2222),
              {{"fld_ZoneA_Days", c.days}, {"fld_ZoneA_AddDays", c.additionalDays}, {"fld_6757", c.benefits}});
        updateReturns(household);
        EXPECT_EQ(isTold(household, "claim the northern residents deduction"), c.isAsked) << c.what;
    }
}

TEST(NorthernResidents, AreAskedForTripsWhereOneOfACoupleHasTax)
{
    // The last number is the index of the one who is asked. With equal wages it is the first, so
    // that the question comes once and not twice.
    for (const auto& [wages, spouses, asked] : {std::tuple{60000, 60000, 0}, std::tuple{60000, 0, 0}, std::tuple{0, 60000, 1}}) {
        Household household = newCouple();
        for (const auto& person : household) {
            person->info.province = Yukon;
            person->t1().fld_ws_101 = person == household[0] ? wages : spouses;
            addForm<CTaxData_T2222>(*person, T2222);
        }
        updateReturns(household);
        for (const int person : {0, 1}) {
            const auto messages = messagesOf(household, person);
            const bool isAsked = std::ranges::any_of(messages, [](const auto& message) { return message.text.contains("Trips for a"); });
            EXPECT_EQ(isAsked, person == asked) << wages << ", " << spouses;
        }
    }
}

TEST(NorthernResidents, CanNotBothDeductATrip)
{
    Household household = newCouple();
    auto& form = addForm<CTaxData_T2222>(*household[0], T2222);
    auto& spouses = addForm<CTaxData_T2222>(*household[1], T2222);
    // The name differs from the later one by a capital and a space at the end, and the trip stands
    // in another row. It still has to be found, while equal amounts under another name are a
    // different trip.
    enter(form, {{"fld_Other_Col1_2", "Tom "}, {"fld_Other_Col4_2", 1800}, {"fld_Other_Col5_2", 1320}});
    for (const auto& [name, isSame] : {std::pair{"Ann", false}, std::pair{"tom", true}}) {
        enter(spouses, {{"fld_Other_Col1_1", name}, {"fld_Other_Col4_1", 1800}, {"fld_Other_Col5_1", 1320}});
        updateReturns(household);
        EXPECT_EQ(isTold(household, "same trip as you in row 2"), isSame) << name;
    }
}

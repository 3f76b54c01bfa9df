// What was sold of a business or of a rental: its class in Area A, and the gain on a building.
#include "calculation/Advice.h"
#include "capitalgains/Sch3.h"
#include "capitalgains/T2091.h"
#include "core/T1.h"
#include "corvane/Texts.h"
#include "statements/agristability/T1163.h"
#include "statements/business/T2125.h"
#include "statements/farming/T2042.h"
#include "statements/fishing/T2121.h"
#include "statements/rental/T776.h"
#include <set>

namespace {

/** A statement, and what it has in Areas A, D and E. */
struct Sales {
    const Statement& statement;
    const CapitalCost& capitalCost;
    std::span<const Property> equipment, buildings;
    const TaxData_T776New* const rental = dynamic_cast<const TaxData_T776New*>(&statement);         // or null

    /** The spouse is asked about an Area A that both have. */
    bool hasSpousesAreaA() const { return rental ? rental->hasSpousesAreaA() : statement.isCopy; }
    double ownPartOfAreaA() const { return rental ? rental->ownPartOfAreaA() : statement.activity.share / 100; }
    /** Its gains are on the partners' slips. */
    bool isPartnership() const
    {
        return (rental && rental->isPartnership()) || !statement.activity.partnershipNumber.IsEmptyIfRemoveBlank();
    }
};

std::vector<Sales> salesIn(const TaxReturn& own)
{
    std::vector<Sales> all;
    const auto add = [&all](const auto& statements) {
        for (const auto* each : statements)
            all.push_back({*each, each->capitalCost, each->areas.equipmentSold.rows, each->areas.buildingsSold.rows});
    };
    add(own.all<TaxData_T776New>());
    add(own.all<TaxData_T2125_New>());
    add(own.all<TaxData_T2042New>());
    add(own.all<TaxData_T1163New>());
    add(own.all<TaxData_T2121New>());
    return all;
}

bool isClassOfBuildings(double number)
{
    constexpr double Classes[] = {1, 3, 6};
    return std::ranges::any_of(Classes, [number](double each) { return isZero(each - number); });
}

/** Something is always left of a building's cost, while equipment may have been written off. */
bool hasCost(const ClassRow& row)
{
    return !isClassOfBuildings(row.fld_a_1) || !row.fld_a_UCC1.isBlank() || !row.fld_a_Add.isBlank();
}

/** Up to which its sale counts. One that was a home before counts with more than it had cost, but less than it was worth. */
const char* costOfBuilding(const Sales& sales)
{
    return sales.rental ? "the building counted with when you began to let it, with improvements since"
                        : "the building counted with when your business began to use it, with improvements since";
}

/** Only Area A counts. */
void askForProceeds(const Sales& sales, const Property& sold, Advice& advice)
{
    std::vector<const ClassRow*> rows;
    for (const ClassRow& row : sales.capitalCost.classes) {
        if (isZero(row.fld_a_1 - sold.fld_1))
            rows.push_back(&row);
    }
    const auto listed = std::ranges::find_if(rows, [](const ClassRow* row) { return hasCost(*row); });
    const char* const sale =
        isClassOfBuildings(sold.fld_1)
            ? filled("it was sold for without its land, less what the sale cost, but no more than %1", costOfBuilding(sales))
            : "it was sold for, less what the sale cost, but no more than it had cost";
    if (sold.fld_1.isZero())
        advice.confirm(sales.statement, sold.fld_1, "Please enter the class of each property that you sold.");
    else if (listed == rows.end())
        advice.confirm(sales.statement, (rows.empty() ? sales.capitalCost.rowOf(sold.fld_1) : *rows[0]).fld_a_UCC1,
                       "You sold property of class %1. Please enter in column 2 of Area A what was left of its cost after all allowances so"
                       " far, and in column 5 what %2.", sold.fld_1, sale);
    else if (std::ranges::all_of(rows, [](const ClassRow* row) { return row->fld_a_Disp.isBlank(); }))
        advice.confirm(sales.statement, (*listed)->fld_a_Disp, "You sold property of class %1. Please enter in column 5 of Area A what"
                                                               " %2.", sold.fld_1, sale);
}

/** Once for each class. */
void askForProceeds(const Sales& sales, Advice& advice)
{
    std::set<double> classes;
    for (const std::span<const Property> area : {sales.equipment, sales.buildings}) {
        for (const Property& sold : area) {
            if (sold.fld_5.isPresent() && classes.insert(sold.fld_1).second)
                askForProceeds(sales, sold, advice);
        }
    }
}

/** What Schedule 3 has of land and buildings. */
struct Reported {
    double proceeds = 0, cost = 0;
    bool isShared = false;                      // so that the amounts are those of all owners
};

Reported reportedBy(const TaxReturn& own)
{
    Reported sum;
    for (const TaxData_Sch3* schedule : own.all<TaxData_Sch3>()) {
        for (const auto which : TaxData_Sch3::periods) {
            const GainsOfPeriod& period = schedule->*which;
            sum.proceeds += period.realEstate.gifts->proceeds;
            for (const CategoryOf<RealProperty>* category : {&period.farmAndFishing, &period.foreclosures, &period.realEstate,
                                                             &period.otherForeclosures}) {
                sum.isShared = sum.isShared || exceeds(100, category->share);
                for (const RealProperty& sale : category->rows) {
                    sum.proceeds += sale.fld_disposition;
                    sum.cost += sale.fld_costbase;
                }
            }
        }
    }
    return sum;
}

/** Column 5 of the buildings, and the first of their classes that has something there; null without any. */
struct Proceeds {
    const ClassRow* first = nullptr;
    double sum = 0;
};

Proceeds proceedsOfBuildings(const CapitalCost& areaA)
{
    Proceeds proceeds;
    for (const ClassRow& row : areaA.classes) {
        if (!isClassOfBuildings(row.fld_a_1) || !row.fld_a_Disp.isPresent())
            continue;
        proceeds.first = proceeds.first ? proceeds.first : &row;
        proceeds.sum += row.fld_a_Disp;
    }
    return proceeds;
}

/** The gain is no income of the statement. Whoever sells a building sells land as well, so that there is always something to enter. */
void askForGain(const TaxReturn& own, const Sales& sales, Advice& advice)
{
    const bool isInAreaE = std::ranges::any_of(sales.buildings, [](const Property& each) { return each.fld_5.isPresent(); });
    const auto* const schedule = own.first<TaxData_Sch3>();
    const CTaxData_Form& form = schedule ? static_cast<const CTaxData_Form&>(*schedule) : own.t1();
    const auto activity = sales.statement.income().kind;
    const bool canBeQualified = activity == ActivityIncome::Farming || activity == ActivityIncome::Fishing;
    const auto section = canBeQualified ? &GainsOfPeriod::farmAndFishing : &GainsOfPeriod::realEstate;
    const CField& place = schedule ? (schedule->period2.*section).rows[1].fld_disposition : own.t1().fld_127;
    const ClassRow* const row = proceedsOfBuildings(sales.capitalCost).first;
    const bool isSpouses = sales.statement.hasOwnerDied && row && isZero(row->fld_a_Disp - row->rest());         // without any gain
    if (place.isEntered() || !isZero(reportedBy(own).proceeds) || !(isInAreaE || row) || isSpouses)
        return;
    const bool hasHome = !own.all<TaxData_T2091>().empty();
    const bool mayBeLoss = !row || !exceeds(row->fld_a_Disp, row->rest());      // who got less may enter the rest, so that the class ends
    const char* const loss = mayBeLoss ? "; if even less than was left to write off, see “Disposing of a building” at canada.ca, since that"
                                         " lowers the land's gain"
                                       : "";
    auto& message = advice.confirm(form, place,
                                   "You sold a building. Please enter the sale with its land in section %1 of Schedule 3 as well, %2: what"
                                   " it brought beyond its cost is a capital gain. If the building brought less than it had cost, enter"
                                   " only the land%3.",
                                   canBeQualified ? "2 (if it is qualified) or 5" : "5",
                                   hasHome ? "unless it is the home on Form T2091" : "or on Form T2091 if it was your home", loss);
    if (!schedule)
        message.missing = Sch3;
}

/** Area A has the whole building, but Schedule 3 only this person's part of the sale, unless it tells the share as well. */
void compareWithCost(const Reported& reported, const Sales& sales, Advice& advice)
{
    const double part = reported.isShared ? 1 : sales.ownPartOfAreaA();
    const double cost = div(reported.cost, part, 0), price = div(reported.proceeds, part, 0);
    const auto [row, proceeds] = proceedsOfBuildings(sales.capitalCost);
    if (row && isPresent(cost) && exceeds(proceeds, cost) && !exceeds(proceeds, price))
        advice.confirm(sales.statement, row->fld_a_Disp,
                       "Column 5 of Area A has %1 for a building that had cost no more than %2, even with its land. Please enter only what"
                       " %3: the rest is a capital gain. If Schedule 3 has only the land, please confirm.",
                       dollars(proceeds), dollars(cost), costOfBuilding(sales));
}

}

void adviseOnSoldBuildings(const TaxReturn& own, const TaxReturn*, Advice& advice)
{
    for (const Sales& sales : salesIn(own)) {
        if (!sales.hasSpousesAreaA())
            askForProceeds(sales, advice);
        if (sales.isPartnership())
            continue;
        askForGain(own, sales, advice);
        compareWithCost(reportedBy(own), sales, advice);
    }
}

#pragma once
#include "core/SupportingAmounts.h"
#include "corvane/pages/pages.h"
#include "statements/BusinessStatement.h"
#include "statements/OldProperty.h"

// What the pages of several statements have in common: blocks of a page, and whole pages

/** Columns for questions whose cells are of other widths in each row. */
constexpr auto Twelfths = {1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1};

constexpr char FirstDay[] = "January 1, or the day on which the business began, if that was this year.";
/** Who reports what period. The text is that of the tick for the last one. */
void taxpayer(QuestionLayout& page, BusinessStatement& statement, const char* lastYear);
/** Where people look up the industry code by what a business does. */
extern const WebPage IndustryCodeSearch;
/** The tick of an owner whose spouse owns a part as well, open while the spouse may. */
void spousesPart(QuestionLayout& page, Statement& statement, const std::function<bool()>& mayOwn);
/** The tick that keeps both percentages of a couple apart. */
template <class Layout> void ownPercentage(Layout& page, Statement& statement, const char* text)
{
    page.check(statement.fld_bOverwritePercentIfShared, text).onlyIf([&statement] { return statement.mayConcernSpouse(); })
        .tip("For what others own with you and your spouse: each of you types your own percentage, and the two needn't make 100%.");
}
/** Both, below the percentage of ownership. */
void sharing(QuestionLayout& page, Statement& statement, const char* overwrite);
void internetActivities(QuestionLayout page, InternetActivities& internet);
/**
 * The lines of a table, as `inner` or `outer` ones. Those that other parts of the statement fill are only shown. On the last line people
 * may say what it is for.
 */
void amounts(LineLayout& page, AmountTable& table, LineLayout& (LineLayout::*row)(const char*, const char*, const char*),
             std::initializer_list<int> filled = {}, CStringField* lastText = nullptr);
void supportingAmounts(LineLayout& page, SupportingAmounts& supporting);

constexpr char AccountingMethods[] =
    "Accrual: what you billed and what you owe for this year, even if it is paid later. Cash: what was paid this year.";
/** For other expenses. */
constexpr char HealthPlan[] =
    "Also the premiums of a private health plan, if you live mainly on your business: up to $1,500 a year for each adult and $750 for each"
    " child. They are then no medical expenses.";
constexpr char WhenHomeCounts[] =
    "Only if the business has no main place elsewhere, or you regularly meet customers in rooms used for nothing else.";

void deductions(LineLayout& page, Deductions& deductions);
/** The net income after adjustments, which limits the claim, is an amount of the statement such as "5C". */
void homeOffice(LineLayout& page, HomeOffice& home, const Statement& statement, const char* netIncome);
void partners(LineLayout& page, Rows<Partner, 4>& partners);
void equity(LineLayout& page, Equity& equity, const char* title = "Part 9 - Details of equity");

/** For wherever people enter the number of a class: what belongs to the usual ones. */
const char* classTip();
constexpr char NoAllowanceForHome[] = "Claim no allowance for the home you live in: that part would be taxed when you sell it.";
/** Where the page of capital cost differs. */
struct CapitalCostTexts {
    const char* home = NoAllowanceForHome;
    const char* total = "i";                    // the amount of the total claim
    const char *personalPart, *ofPersonalPart;  // what isn't claimed, and how to work it out
    const char* soldOut;                        // what becomes of the rest of a class once nothing is left of it
    const char* smallerClaim;                   // when people enter the claim themselves
};
void capitalCost(LineLayout& page, CapitalCost& capitalCost, const CapitalCostTexts& texts);
/** The texts of those in business, with the lines for what a class that ends costs or brings. */
CapitalCostTexts forBusiness(int otherExpenses, int otherIncome);
template <int Count> void oldProperties(LineLayout& page, OldProperties<Count>& properties)
{
    page.title("Part XVII properties (acquired before 1972)");
    page.sheet({"", {"1", {"Year acquired"}}, {"2", {"Kind of property"}}, {"3", {"Month of disposition"}},
                {"4", {"Cost (business part)"}}, {"5", {"Rate (%)"}}, {"6", {"CCA for this year"}}, {"7", {"Total CCA for these years"}}})
        .rows(properties.rows, &OldProperty::fld_year, &OldProperty::fld_kindprop, &OldProperty::fld_month_disposition,
              &OldProperty::fld_cost, &OldProperty::fld_rate, Computed{&OldProperty::fld_allowance}, &OldProperty::fld_totalallowance)
        .row("Total CCA on Part XVII properties - amount ii").bold(8).space(5).total(properties.total);
}
/** Some statements work out the limit, and the taxpayer's own row. */
void eligiblePersons(LineLayout& page, EligiblePersons& eligiblePersons, bool worksOutLimit = false);

/** The heads of Areas B to E that differ. */
struct PropertyHeads {
    const char *amount = "Total cost", *personal = "Personal part", *rest = "Business part (col.3-col.4)";
};

/** One of these areas, with the caption of its total. */
template <int Count>
void propertyArea(LineLayout& page, PropertyArea<Count>& area, const char* title, const char* total, const PropertyHeads& heads)
{
    page.title(title);
    page.about(title);
    Sheet sheet = page.sheet({"", {"1", {"Class"}}, {"2", {"Property details"}}, {"3", {heads.amount}}, {"4", {heads.personal}},
                              {"5", {heads.rest}}});
    for (Property& each : area.rows)
        sheet.row().amount(each.fld_1).tip(classTip()).text(each.fld_2).amount(each.fld_3).amount(each.fld_4).total(each.fld_5);
    sheet.row(total).bold(8).space(4).total(area.total);
    page.about("");
}

template <class Areas> void equipmentBought(LineLayout& page, Areas& areas, const PropertyHeads& heads = {})
{
    propertyArea(page, areas.equipmentBought, "Area B - Equipment additions in the year",
                 "Total equipment additions in the year - 9925", heads);
}

/** Areas C to F. */
template <class Areas> void otherProperty(LineLayout& page, Areas& areas, const PropertyHeads& heads = {})
{
    PropertyHeads sold = heads;
    sold.amount = "Proceeds of disposition";
    propertyArea(page, areas.buildingsBought, "Area C - Building additions in the year",
                 "Total building additions in the year - 9927", heads);
    page.gap();
    propertyArea(page, areas.equipmentSold, "Area D - Equipment dispositions in the year",
                 "Total equipment dispositions in the year - 9926", sold);
    page.gap();
    propertyArea(page, areas.buildingsSold, "Area E - Building dispositions in the year",
                 "Total building dispositions in the year - 9928", sold);
    page.gap();
    page.title("Area F - Land additions and dispositions in the year");
    page.outer("9923", "Total cost of all land additions in the year").amount(areas.fld_9923);
    page.outer("9924", "Total proceeds from all land dispositions in the year").amount(areas.fld_9924);
}

/** Area H, of a farm. */
void quotas(LineLayout& page, CFloatField& bought, CFloatField& sold);

/** The page with Area A, in each statement that has pages of vehicles. */
constexpr int CapitalCostPage = 4;
/** Charts A to C of a vehicle, whose result goes to a line of the statement. */
BaseTaxPage* newVehiclePage(Vehicle& vehicle, const CField& line, CTaxData_Form* form, QWidget* parent);

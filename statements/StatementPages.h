#pragma once
#include "corvane/pages/pages.h"
#include "statements/CapitalCost.h"
#include "statements/Deductions.h"
#include "statements/EligiblePersons.h"
#include "statements/HomeOffice.h"
#include "statements/InternetActivities.h"
#include "statements/PropertyArea.h"
#include "statements/Vehicle.h"

// What the pages of several statements have in common: blocks of a page, and whole pages

/** The ticks for couples, below the percentage of ownership. The text is that of the one which keeps both percentages apart. */
void sharing(QuestionLayout& page, Statement& statement, const char* overwrite);
void internetActivities(QuestionLayout page, InternetActivities& internet);
void deductions(LineLayout& page, Deductions& deductions);
/** The net income after adjustments, which limits the claim, is an amount of the statement such as "5C". */
void homeOffice(LineLayout& page, HomeOffice& home, const Statement& statement, const char* netIncome);
void partners(LineLayout& page, Rows<Partner, 4>& partners);

/** Where the page of capital cost differs. */
struct CapitalCostTexts {
    const char* total = "";                     // the item of the total claim
    const char* soldOut;                        // what becomes of the rest of a class once nothing is left of it
    const char* smallerClaim;                   // when people enter the claim themselves
};
void capitalCost(LineLayout& page, CapitalCost& capitalCost, const CapitalCostTexts& texts);
/** Some statements work out the limit, and the taxpayer's own row. */
void eligiblePersons(LineLayout& page, EligiblePersons& eligiblePersons, bool worksOutLimit = false);

/** The heads of Areas B to E that differ. */
struct PropertyHeads {
    const char *amount = "Total cost", *personal = "Personal part ", *rest = "Business part (col.3-col.4)";
};

/** One of these areas, with the caption of its total. */
template <int Count>
void propertyArea(LineLayout& page, PropertyArea<Count>& area, const char* title, const char* total, const PropertyHeads& heads = {})
{
    page.title(title);
    page.about(title);
    Sheet sheet = page.sheet({"", {"1", {"Class number"}}, {"2", {"Property details"}}, {"3", {heads.amount}}, {"4", {heads.personal}},
                              {"5", {heads.rest}}});
    sheet.rows(area.rows, &Property::fld_1, &Property::fld_2, &Property::fld_3, &Property::fld_4, Computed{&Property::fld_5});
    sheet.row(total).bold(8).space(4).total(area.total);
    page.about("");
}

/** Charts A to C of a vehicle, whose result goes to a line of the statement. */
BaseTaxPage* newVehiclePage(Vehicle& vehicle, const CField& line, CTaxData_Form* form, QWidget* parent);

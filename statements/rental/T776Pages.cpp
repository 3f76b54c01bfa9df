#include "statements/rental/T776Pages.h"

bool TaxData_T776New::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    pages.push_back(new TaxForm_T776New_tab1({1, "Income"}, this, parent));
    pages.push_back(new TaxForm_T776New_tab2({2, "Expenses"}, this, parent));
    pages.push_back(newPage("TaxForm_T776New_tab3", {3, "Capital cost"}, this, parent, propertyPage));
    pages.push_back(newPage("TaxForm_T776New_tab4", {4, "Short-term rentals"}, this, parent, shortTermPage));
    return true;
}

void propertyPage(LineLayout& page, TaxData_T776New& f)
{
    capitalCost(page, f.capitalCost, {
        .home = NoAllowanceForFormerHome,
        .total = "ii (can't make a loss)",
        .personalPart = "Personal part of column 18 (not of the cost)",
        .ofPersonalPart = "For what you also use yourself, such as a cottage's dock: its claim times the personal portion on page 2, unless"
                          " column 3 has only the rented part.",
        .soldOut = "What you got less goes on line 9948, and what you got more, up to the cost, to line 9947 as income.",
        .smallerClaim = "The claim stops where it would make a loss from rent. To claim still less, tick the box and enter the claim: the"
                        " rest stays for later years."});
    page.questions({1}).row({1}).check(f.fld_dontapplycownerpcnt, "Don't apply co-owner percentage to CCA amount")
        .onlyIf([&f] { return f.isCoOwned(); }).tip("For an Area A that has only your own part of each amount.");
    page.gap();
    constexpr PropertyHeads Heads{.personal = "Personal portion", .rest = "Rental portion (col.3-col.4)"};
    equipmentBought(page, f.areas, Heads);
    page.gap();
    otherProperty(page, f.areas, Heads);
    eligiblePersons(page, f.eligiblePersons, true);
}

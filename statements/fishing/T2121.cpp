#include "statements/fishing/T2121.h"

namespace {

/** Part 3, up to other income. */
constexpr AmountLine Incomes[] = {
    {"fld_inc_1", 0, "Fish products", "3A"},
    {"fld_inc_2", 0, "Other marine products", "3B"},
    {"fld_inc_3", 0, "Grants, credits and rebates", "3C"},
    {"fld_inc_4", 0, "Subsidies", "3D"},
    {"fld_inc_5", 0, "Compensation for loss of fishing income or property", "3E"},
    {"fld_SharePsnInc", 0, "Sharesperson income: your crew share (specify name of fishing boat and captain below)", "3F"},
};

/** Part 4, up to the repairs. */
constexpr AmountLine Expenses[] = {
    {"fld_exp_1", 9138, "Salt, bait, and ice", "4B"},
    {"fld_exp_2", 9062, "Crew shares", "4C"},
    {"fld_exp_3", 9224, "Fuel costs (except for motor vehicles)", "4D"},
    {"fld_exp_4", 9136, "Fishing gear", "4E"},
    {"fld_exp_5", 8690, "Insurance (not for your life, car or home)", "4F"},
    {"fld_exp_6", 8710, "Interest (on loans for the business; not repaid principal; without the car's) and bank charges", "4G"},
    {"fld_exp_7", 8523, "Meals and entertainment (half, but all of the food stocked for your crew offshore)", "4H"},
    {"fld_exp_8", 8760, "Business taxes, licences, and memberships (no golf, sports or dining clubs)", "4I"},
    {"fld_exp_9", 9281, "Motor vehicle expenses (not including CCA) (amount 16 of Chart A)", "4J"},
    {"fld_exp_10", 8810, "Office expenses", "4K"},
    {"fld_exp_11", 9137, "Nets and traps", "4L"},
    {"fld_exp_12", 8860, "Professional fees (including legal and accounting fees)", "4M"},
    {"fld_exp_13", 9060, Salaries, "4N"},
};

}

TaxData_T2121New::TaxData_T2121New()
    : BusinessStatement(T2121, fld_boatname, fld_taxshelterID), incomes(this, Incomes), expenses(this, Expenses) {}

ActivityIncome TaxData_T2121New::income() const
{
    return {
        .kind = ActivityIncome::Fishing,
        .gross = fld_inc_a,
        .net = fld_9946,
        .withheld = supporting.fld_5345,
        .earned = supporting.fld_5507,
    };
}

void TaxData_T2121New::calculateExpenses()
{
    areas.calculate();
    expenses[9281] = calculateVehicles(vehicles);
    fld_exp_14_d = fld_exp_14_a + fld_exp_14_b + fld_exp_14_c;
    fld_exp_14 = fld_exp_14_d - fld_exp_14_e;                                               // 4O
    fld_exp_16 = expenses.sum() + fld_exp_14 + fld_exp_15;                                  // 4Q
    calculateAllowance(areas.equipmentBought.rows, fld_8299_1 - fld_exp_16);
    fld_exp_17 = atLeastZero(capitalCost.fld_a_cca);                                        // 9936
    fld_b = fld_exp_16 + fld_exp_17;                                                        // 9368
}

int TaxData_T2121New::Calculate01()
{
    settleEntries();
    fld_inc_a = atLeastZero(incomes.sum() + fld_9600);                                      // 8299
    fld_8299_1 = fld_inc_a;                                                                 // 4A
    calculateExpenses();
    fld_9369 = fld_8299_1 - fld_b;
    calculateOwnIncome({fld_c, fld_9974_after, fld_e}, fld_9369, fld_9974);
    return 0;
}

std::set<const CField*> TaxData_T2121New::ownFields() const
{
    std::set<const CField*> own = BusinessStatement::ownFields();
    own.insert(&fld_ws_T4SlipIssued);
    own.merge(supporting.all());
    return own;
}

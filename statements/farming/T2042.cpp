#include "statements/farming/T2042.h"

namespace {

/** Part 3, up to other income. */
constexpr AmountLine Incomes[] = {
    {"fld_inc_1", 9371, "Wheat"},
    {"fld_inc_2", 9372, "Oats"},
    {"fld_inc_3", 9373, "Barley"},
    {"fld_inc_4", 9374, "Mixed grains"},
    {"fld_inc_5", 9375, "Corn"},
    {"fld_inc_6", 9376, "Canola"},
    {"fld_inc_7", 9377, "Flaxseed"},
    {"fld_inc_8", 9378, "Soybeans"},
    {"fld_inc_9", 9370, "Grains and oilseeds"},
    {"fld_inc_11", 9421, "Fruit"},
    {"fld_inc_12", 9422, "Potatoes"},
    {"fld_inc_13", 9423, "Vegetables (not including potatoes)"},
    {"fld_inc_14", 9424, "Tobacco"},
    {"fld_inc_15", 9420, "Other crops"},
    {"fld_inc_16", 9425, "Greenhouse and nursery products"},
    {"fld_inc_17", 9426, "Forage crops or seeds"},
    {"fld_inc_18", 9471, "Cattle", "", "Livestock sold"},
    {"fld_inc_19", 9472, "Swine"},
    {"fld_inc_20", 9473, "Poultry"},
    {"fld_inc_21", 9474, "Sheep and lambs"},
    {"fld_inc_22", 9470, "Livestock and animal products revenue"},
    {"fld_inc_23", 9476, "Milk and cream (not including dairy subsidies)"},
    {"fld_inc_24", 9477, "Eggs for consumption"},
    {"fld_inc_25", 9520, "Other commodities"},
    {"fld_inc_26", 9541, "Dairy subsidies", "", "Program payments"},
    {"fld_inc_27", 9542, "Crop insurance"},
    {"fld_inc_28", 9540, "Other program payments"},
    {"fld_inc_29", 9570, "Rebates"},
    {"fld_inc_30", 9601, "Custom or contract work (includes machine rentals)"},
    {"fld_inc_31", 9604, "Insurance proceeds"},
    {"fld_inc_32", 9605, "Patronage dividends"},
};

/** Part 4, up to the other expenses. */
constexpr AmountLine Expenses[] = {
    {"fld_9661", 9661, "Containers and twine"},
    {"fld_9662", 9662, "Fertilizers and lime"},
    {"fld_9663", 9663, "Pesticides (herbicides, insecticides, fungicides)"},
    {"fld_9664", 9664, "Seeds and plants"},
    {"fld_9711", 9711, "Feed, supplements, straw, and bedding"},
    {"fld_9712", 9712, "Livestock purchase"},
    {"fld_9713", 9713, "Veterinary fees, medicine, and breeding fees"},
    {"fld_9760", 9760, "Repairs, licences, and insurance", "", "Machinery expenses"},
    {"fld_9764", 9764, "Gasoline, diesel fuel, and oil"},
    {"fld_9795", 9795, "Building repairs and maintenance (including fence repairs)"},
    {"fld_9796", 9796, "Clearing, levelling, and draining land"},
    {"fld_9797", 9797, "Crop insurance, Revenue Protection Program, and stabilization premiums"},
    {"fld_9798", 9798, "Custom or contract work (includes machine rentals)"},
    {"fld_9799", 9799, "Electricity (your home's: page 3)"},
    {"fld_9802", 9802, "Heating fuel and curing fuel (your home's: page 3)"},
    {"fld_9803", 9803, "Insurance program overpayment recapture"},
    {"fld_9804", 9804, "Insurance (not for your life, car or home)"},
    {"fld_9805", 9805, "Interest (on loans for the farm; not repaid principal; without the car's) and bank charges"},
    {"fld_9808", 9808, "Office expenses"},
    {"fld_9809", 9809, "Professional fees (including legal and accounting fees)"},
    {"fld_9810", 9810, "Property taxes (your home's: page 3)"},
    {"fld_9811", 9811, "Rent (land, buildings, and pasture; your home's: page 3)"},
    {"fld_9814", 9814, Salaries},
    {"fld_9819", 9819, "Motor vehicle expenses (not including CCA) (amount 16 of Chart A)"},
    {"fld_9820", 9820, "Small tools"},
    {"fld_9937", 9937, "Mandatory inventory adjustment included in the previous year"},
    {"fld_9938", 9938, "Optional inventory adjustment included in the previous year"},
};

}

TaxData_T2042New::TaxData_T2042New()
    : BusinessStatement(T2042, fld_farmname, fld_taxshelterID, &fld_farmaddr, &fld_town), incomes(this, Incomes),
      expenses(this, Expenses) {}

ActivityIncome TaxData_T2042New::income() const
{
    return {
        .kind = ActivityIncome::Farming,
        .gross = fld_inc_34,
        .net = fld_9946,
        .typedShare = fld_ws_9369_yourshare ? fld_9369_yourshare : 0.0,
        .withheld = supporting.fld_5345,
        .earned = supporting.fld_5507,
    };
}

void TaxData_T2042New::calculateProperty()
{
    areas.calculate();
    const double income = fld_9659 - fld_b4_9936 + fld_9941;                                // line 9942 only makes a loss smaller
    calculateAllowance(areas.equipmentBought.rows, income);
    oldProperties.calculate();
    fld_cca = atLeastZero(capitalCost.fld_a_cca + oldProperties.total);                     // 9936
}

void TaxData_T2042New::calculateExpenses()
{
    expenses[9819] = calculateVehicles(vehicles);
    fld_9790 = 0;
    for (const OtherFarmExpense& each : otherExpenses)
        fld_9790 = fld_9790 + each.fld_expense;
    fld_b4_9936 = expenses.sum() + fld_9790;                                                // 4B
    calculateProperty();
    fld_expense_total = fld_b4_9936 + fld_cca;                                              // 9898
}

int TaxData_T2042New::Calculate01()
{
    settleEntries();
    fld_inc_34 = atLeastZero(incomes.sum() + fld_inc_33);                                                // 9659
    fld_9659 = fld_inc_34;                                                                  // 4A
    calculateExpenses();
    fld_9899 = fld_9659 - fld_expense_total;
    fld_c = fld_9899 + fld_9941 + fld_9942;                                                 // 4C
    calculateOwnIncome({fld_9369_yourshare, fld_after_9974, fld_b4_9945}, fld_c, fld_9951 + fld_9974, fld_ws_9369_yourshare);
    return 0;
}

void TaxData_T2042New::ChangeToNewYearData(bool keepValues)
{
    if (!keepValues)
        oldProperties.removeSold();
    BusinessStatement::ChangeToNewYearData(keepValues);
}

/** What this year adds for its inventory, the next one deducts. */
void TaxData_T2042New::carryOver(Carryovers& all)
{
    BusinessStatement::carryOver(all);
    oldProperties.carryOver(all);
    all.push_back({fld_9941, expenses[9938]});
    all.push_back({fld_9942, expenses[9937]});
}

std::set<const CField*> TaxData_T2042New::ownFields() const
{
    std::set<const CField*> own = BusinessStatement::ownFields();
    own.insert({&fld_ws_9369_yourshare, &fld_9369_yourshare, &fld_9951});
    own.merge(supporting.all());
    return own;
}

#include "statements/agristability/T1163.h"

namespace {

/** Without the lines that people describe themselves. */
constexpr AmountLine OtherIncomes[] = {
    {"fld_9540", 9540, "Other program payments"},
    {"fld_9544", 9544, "Business risk management (BRM) and disaster assistance program payments"},
    {"fld_9574", 9574, "Resales, rebates, GST/HST for allowable expenses"},
    {"fld_9575", 9575, "Resales, rebates, GST/HST for non-allowable expenses, and recapture of capital cost allowance (CCA)"},
    {"fld_9601", 9601, "Agricultural contract work"},
    {"fld_9605", 9605, "Patronage dividends"},
    {"fld_9607", 9607, "Interest"},
    {"fld_9610", 9610, "Gravel"},
    {"fld_9611", 9611, "Trucking (farm-related only)"},
    {"fld_9612", 9612, "Resales of commodities purchased"},
    {"fld_9613", 9613, "Leases (gas, oil well, surface, etc.)"},
    {"fld_9614", 9614, "Machine rentals"},
};

constexpr AmountLine AllowableExpenses[] = {
    {"fld_9661", 9661, "Containers and twine"},
    {"fld_9662", 9662, "Fertilizers and soil supplements"},
    {"fld_9663", 9663, "Pesticides and chemical treatments"},
    {"fld_9665", 9665, "Insurance premiums (crop or production)"},
    {"fld_9713", 9713, "Veterinary fees, medicine, and breeding fees"},
    {"fld_9714", 9714, "Minerals and salts"},
    {"fld_9764", 9764, "Machinery (gasoline, diesel fuel, oil)"},
    {"fld_9799", 9799, "Electricity (your home's: page 5)"},
    {"fld_9801", 9801, "Freight and shipping"},
    {"fld_9802", 9802, "Heating fuel (your home's: page 5)"},
    {"fld_9815", 9815, "Arm's length salaries (not of relatives)"},
    {"fld_9822", 9822, "Storage/drying"},
    {"fld_9836", 9836, "Commissions and levies"},
    {"fld_9953", 9953, "Private insurance premiums for allowable commodities"},
};

/** Without the lines that people describe themselves. */
constexpr AmountLine OtherExpenses[] = {
    {"fld_9760", 9760, "Machinery (repairs, licences, insurance)"},
    {"fld_9765", 9765, "Machinery lease/rental"},
    {"fld_9792", 9792, "Advertising and promotion costs"},
    {"fld_9795", 9795, "Building and fence repairs"},
    {"fld_9796", 9796, "Land clearing and draining"},
    {"fld_9798", 9798, "Agricultural contract work"},
    {"fld_9804", 9804, "Other insurance premiums (not for your life, car or home)"},
    {"fld_9805", 9805, "Interest (real estate, mortgage, other; without the home's and the car's)"},
    {"fld_9807", 9807, "Memberships/subscription fees (no golf, sports or dining clubs)"},
    {"fld_9808", 9808, "Office expenses"},
    {"fld_9809", 9809, "Legal and accounting fees"},
    {"fld_9810", 9810, "Property taxes (your home's: page 5)"},
    {"fld_9811", 9811, "Rent (land, buildings, and pasture; your home's: page 5)"},
    {"fld_9816", 9816, "Non-arm's length salaries (of relatives; who got more than $500 or had deductions needs a T4 slip)"},
    {"fld_9819", 9819, "Motor vehicle expenses (only the farm's part)"},
    {"fld_9820", 9820, "Small tools"},
    {"fld_9821", 9821, "Soil testing"},
    {"fld_9823", 9823, "Licences/permits"},
    {"fld_9824", 9824, "Telephone (only the farm's part)"},
    {"fld_9825", 9825, "Quota rental (tobacco, dairy)"},
    {"fld_9826", 9826, "Gravel"},
    {"fld_9827", 9827, "Purchases of commodities resold"},
    {"fld_9829", 9829, "Motor vehicle interest and leasing costs (only the farm's part)"},
    {"fld_9936", 9936, "Capital cost allowance (pages 5 and 6). This is amount i of Area A plus amount ii minus any CCA for"
                       " business-use-of-home expenses"},
    {"fld_9937", 9937, "Mandatory inventory adjustments – prior year"},
    {"fld_9938", 9938, "Optional inventory adjustments – prior year"},
};

/** Codes hold no blanks. */
template <int Count> double settleAndSum(Rows<Commodity, Count>& commodities)
{
    double sum = 0;
    for (Commodity& each : commodities) {
        each.fld_code = each.fld_code.value.simplified().remove(' ');
        sum += each.amount;
    }
    return sum;
}

}

TaxData_T1163New::TaxData_T1163New()
    : Statement(T1163, {fld_farmname, fld_BusinessNumber, fld_industry_code, fld_partnernumber, nullptr, &fld_addr, nullptr, &fld_postcode,
                        fld_beginperiod, fld_endperiod, fld_yourshare, fld_lastyear, &fld_partnername},
                {fld_firstname, fld_SIN, &fld_lastname, &fld_NISA_number}),
      otherIncomes(this, OtherIncomes), allowableExpenses(this, AllowableExpenses), otherExpenses(this, OtherExpenses)
{
    fld_9896_home.isStored = false;
}

ActivityIncome TaxData_T1163New::income() const
{
    return {
        .kind = ActivityIncome::Farming,
        .gross = fld_9959,
        .net = fld_9946,
        .withheld = supporting.fld_5345,
        .earned = supporting.fld_5507,
    };
}

std::vector<Owner> TaxData_T1163New::filedPartners()
{
    const std::vector<Owner> all = owners();
    return {all.begin(), all.begin() + FiledPartners};
}

void TaxData_T1163New::settleEntries()
{
    if (fld_CompleteCycle == Yes)
        fld_UnableDisaster = NotAnswered;
    if (fld_soleowner == SoleProprietorship)
        fld_yourshare = 100;
    fld_yourshare.atLeast(0);
    fld_yourshare.atMost(100);
    fld_your_pin.takeStartOf(fld_NISA_number);
    fld_your_firstname.takeStartOf(fld_firstname);
    fld_your_lastname.takeStartOf(fld_lastname);
    purchases[1].fld_spec = "Point of sale adjustments";
    purchases[1].fld_code = "575";
    eligiblePersons.calculate();
}

const OtherNonAllowableExpense* TaxData_T1163New::typedHome() const
{
    const auto found = std::find_if(furtherExpenses.begin(), furtherExpenses.end(), [this](const OtherNonAllowableExpense& each) {
        return each.amount.isPresent() && isZero(each.amount - fld_areaB_subtotal);
    });
    return found == furtherExpenses.end() ? nullptr : &*found;
}

void TaxData_T1163New::calculateHome()
{
    fld_areaB_subtotal = fld_areaB_heat + fld_areaB_electricity + fld_areaB_insurance + fld_areaB_maintenance + fld_areaB_mortgage
        + fld_areaB_proptax + fld_areaB_CCA + fld_areaB_other;
    fld_areaB_total = fld_areaB_subtotal + fld_areaB_CCAforward;
}

void TaxData_T1163New::calculateAllowance(double income)
{
    areas.calculate();
    capitalCost.calculate({.partOfYear = partOfYear(activity), .income = income, .isActive = isActive});
    oldProperties.calculate();
    const double ofHome = atLeastZero(fld_areaB_CCA - capitalCost.fld_cca_usehome);         // as far as Area A still has it
    otherExpenses[9936] = atLeastZero(capitalCost.fld_a_cca + oldProperties.total - ofHome);
}

void TaxData_T1163New::calculateIncome()
{
    fld_9950 = settleAndSum(sales);                                                         // Total A
    m_dOtherIncomeTotal = 0;
    for (const OtherFarmIncome& each : furtherIncomes)
        m_dOtherIncomeTotal += each.fld_9600;
    fld_total_B = otherIncomes.sum() + m_dOtherIncomeTotal;
    fld_9959 = atLeastZero(fld_9950 + fld_total_B);
    fld_9959_1 = fld_9959;
}

void TaxData_T1163New::calculateExpenses()
{
    fld_9960 = settleAndSum(purchases);                                                     // Total C
    fld_total_D = allowableExpenses.sum();
    calculateHome();
    fld_9896_home = typedHome() ? 0 : fld_areaB_subtotal.value;
    m_dOtherExpensesTotal = fld_9896_home;                                                  // 9896
    for (const OtherNonAllowableExpense& each : furtherExpenses)
        m_dOtherExpensesTotal += each.amount;
    otherExpenses[9936] = 0;
    const double expenses = fld_9960 + fld_total_D + otherExpenses.sum() + m_dOtherExpensesTotal;
    calculateAllowance(fld_9959 - expenses + fld_9941);                                     // line 9942 only makes a loss smaller
    fld_total_E = otherExpenses.sum() + m_dOtherExpensesTotal;
    fld_9960_1 = fld_9960;
    fld_total_D_1 = fld_total_D;
    fld_total_E_1 = fld_total_E;
    fld_9968 = fld_9960_1 + fld_total_D_1 + fld_total_E_1;
    fld_9968_1 = fld_9968;
}

void TaxData_T1163New::calculateNetIncome()
{
    fld_9969 = fld_9959_1 - fld_9968_1;
    fld_9940_after = fld_9969 - fld_9940;                                                   // A
    fld_9942_after = fld_9941 + fld_9942;                                                   // B
    fld_a = fld_9940_after + fld_9942_after;                                                // C
    fld_b = fld_a * fld_yourshare / 100;                                                    // D
    fld_b4_9944 = fld_b + fld_9951;                                                         // F
    fld_9944 = fld_b4_9944;
    const double ofHome = fld_areaB_total * fld_yourshare / 100;                            // in this person's loss
    fld_9934 = atLeastZero(std::min(-fld_9944, ofHome));
    fld_9934_after = fld_9944 + fld_9934;
    fld_9946 = fld_9934_after + fld_9974;
}

int TaxData_T1163New::Calculate01()
{
    settleEntries();
    calculateIncome();
    calculateExpenses();
    calculateNetIncome();
    return 0;
}

void TaxData_T1163New::ChangeToNewYearData(bool keepValues)
{
    if (!keepValues)
        oldProperties.removeSold();
    Statement::ChangeToNewYearData(keepValues);
}

/** What this year adds for its inventory, the next one deducts. What it couldn't deduct of the home, the next one can. */
void TaxData_T1163New::carryOver(Carryovers& all)
{
    capitalCost.carryOver(all);
    oldProperties.carryOver(all);
    all.push_back({fld_9941, otherExpenses[9938]});
    all.push_back({fld_9942, otherExpenses[9937]});
    const double leftOfHome = div(fld_9934, fld_yourshare / 100, 0);                        // of all partners, as the expenses are
    all.push_back({leftOfHome, fld_areaB_CCAforward});
    all.push_back({leftOfHome, fld_9940});
    if (!fld_years.isBlank())
        all.push_back({fld_years + 1, fld_years});
}

std::set<const CField*> TaxData_T1163New::ownFields() const
{
    std::set<const CField*> own = {
        &fld_firstname, &fld_lastname, &fld_SIN, &fld_telephone, &fld_cellphone, &fld_fax, &fld_Email, &fld_hasContact, &fld_contact_fn,
        &fld_contact_ln, &fld_contact_businessname, &fld_contact_addr, &fld_contact_city, &fld_contact_prov, &fld_iContactProv,
        &fld_contact_postcode, &fld_contact_tel, &fld_contact_cell, &fld_contact_fax, &fld_NISA_number, &fld_years, &fld_bPublicOfficer,
        &fld_9951, &fld_9974, &equity.fld_9932, &equity.fld_9933,
    };
    if (hasOwnLeftOfHome)
        own.insert({&fld_areaB_CCAforward, &fld_9940});
    own.merge(supporting.all());
    return own;
}

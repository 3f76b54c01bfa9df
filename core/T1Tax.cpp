// Step 5 of the return, Parts A and C: federal tax.
#include "core/T1.h"

namespace {

template <size_t Count> STRUCT_TAX_STAIRS_JURISDICTION stairsOf(const Tax::Bracket (&brackets)[Count])
{
    STRUCT_TAX_STAIRS_JURISDICTION stairs;
    Tax::Bracket below{};
    double atThreshold = 0;
    for (const Tax::Bracket& bracket : brackets) {
        atThreshold += (bracket.threshold - below.threshold) * below.rate;
        stairs.addLevel(bracket.threshold, bracket.rate, atThreshold);
        below = bracket;
    }
    return stairs;
}

}

const STRUCT_TAX_STAIRS_JURISDICTION TaxData_T1New::m_taxStairs = stairsOf(Tax::Brackets);

// Part A: tax on taxable income

void TaxData_T1New::privCalcFedTaxRaw()
{
    m_taxStairs.CalcAlgoForSetFieldsToCalcTax(fld_T1F260, fld_fedtax_baseamt.value, fld_fedtax_rate.value, fld_fedtax_basetax.value);
    fld_after_baseamt = atLeastZero(fld_T1F260 - fld_fedtax_baseamt);
    fld_after_rate = fld_after_baseamt * fld_fedtax_rate;
    fld_after_basetax = fld_after_rate + fld_fedtax_basetax;

    const int level = m_taxStairs.levelOf(fld_T1F260);
    for (BracketColumn& column : brackets) {
        const bool holdsIncome = column.number == level;
        column.fld_33 = holdsIncome ? fld_T1F260 : 0.0;
        column.fld_35 = holdsIncome ? fld_after_baseamt : 0.0;
        column.fld_37 = holdsIncome ? fld_after_rate : 0.0;
        column.fld_39 = holdsIncome ? fld_after_basetax : 0.0;
    }
}

void TaxData_T1New::CalculateFedTax1stStep()
{
    privCalcFedTaxRaw();
    CalculateLine410ByWorkSheet();
    CalculateLine413ByWorkSheet();
    fld_414 = std::min(Tax::LabourFundsRate * fld_413, Tax::LabourFundsCredit);
}

// Part C: net federal tax

void TaxData_T1New::CalculateField404()
{
    fld_B4_F40424 = fld_after_basetax;
    fld_40400 = fld_after_basetax + fld_40424;
    fld_40425 = fld_12010 * Tax::OtherDividendCredit + (fld_12000 - fld_12010) * Tax::DividendCredit;
}

void TaxData_T1New::CalculateField429AndNonResiSurTax()
{
    fld_40427.atLeast(0);
    fld_b4_429 = fld_350Maybe + fld_40425 + fld_40427;
    fld_429 = atLeastZero(fld_40400 - fld_b4_429);
    fld_nonresi_surtax = 0;
}

void TaxData_T1New::CalculateField406()
{
    fld_nonresi_surtax_after = fld_429 + fld_nonresi_surtax;
    fld_after_40500 = atLeastZero(fld_nonresi_surtax_after - fld_405);
    fld_after_RecapITC = fld_after_40500 + fld_RecapITC;
    CalculateLoggingCreditByWorkSheet();
    fld_406 = atLeastZero(fld_after_RecapITC - fld_fed_loggingcredit);
}

void TaxData_T1New::CalculateField417(bool keepPoliticalCredit)
{
    m_dPoliticalCreditFiled = keepPoliticalCredit ? fld_410 : std::min(fld_410.value, fld_406.value);
    fld_41600 = fld_410 + fld_412 + fld_414;
    fld_417 = atLeastZero(fld_406 - fld_41600);
}

void TaxData_T1New::CalculateFedTax()
{
    fld_nonresi_445 = 0;
    if (m_bFedTaxOverride) {
        fld_fedtax = m_dFedTaxOverride + fld_418;
        return;
    }
    fld_nonresi_445_after = atLeastZero(fld_417);
    fld_fedtax = fld_nonresi_445_after + fld_41500 + fld_418;
}

// The lines with worksheets

void TaxData_T1New::CalculateLine410ByWorkSheet()
{
    fld_409.atLeast(0);
    if (fld_409 > Tax::PoliticalContributions) {
        fld_410 = Tax::PoliticalCredit;
        return;
    }
    static const STRUCT_TAX_STAIRS_JURISDICTION bands = stairsOf(Tax::PoliticalBands);
    double threshold, rate, creditAtThreshold;
    bands.CalcAlgoForSetFieldsToCalcTax(fld_409, threshold, rate, creditAtThreshold);
    fld_410 = (fld_409 - threshold) * rate + creditAtThreshold;
}

void TaxData_T1New::CalculateLine413ByWorkSheet()
{
    fld_ws_41300.Calculate();
    fld_413 = fld_ws_41300.fld_total;
}

void TaxData_T1New::CalculateLoggingCreditByWorkSheet()
{
    if (getMainTaxProvince() == Quebec || getMainTaxProvince() == BritishColumbia) {
        fld_ws_logging.Calculate();
        fld_fed_loggingcredit = fld_ws_logging.m_dLoggingCredit;
    } else {
        fld_ws_logging.fld_loggingincome = fld_ws_logging.fld_loggingtax = fld_fed_loggingcredit = 0;
    }
}

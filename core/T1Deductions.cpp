// Steps 3 and 4 of the return: net income and taxable income.
#include "core/T1.h"

void TaxData_T1New::CalculateNetIncomeBeforeF21700()
{
    CalculateLine207ByWorkSheet();
    CalculateLine212ByWorkSheet();
}

void TaxData_T1New::CalculateNetIncomeBeforeCCT()
{
    CalculateLine217ByWorkSheet();
    fld_219.atLeast(0);
    fld_21999.atLeast(0);
    fld_220.atLeast(0);
    if (fld_21999.isPresent())                          // otherwise a check asks for it
        fld_220.atMost(fld_21999);
    CalculateLine229ByWorkSheet();
    CalculateLine232ByWorkSheet();
    deductFromTotalIncome(0);
    fld_236 = fld_234;
}

void TaxData_T1New::CalculateNetIncomeBeforeF23500() { deductFromTotalIncome(fld_214); }

void TaxData_T1New::deductFromTotalIncome(double childCareExpenses)
{
    fld_233 = fld_207 + fld_208 + fld_20805 + fld_PensionSplitDeduction + fld_212 + fld_213 + childCareExpenses + fld_215 + fld_21700
              + fld_219 + fld_220 + fld_221 + fld_222 + fld_22215 + fld_224 + fld_229 + fld_231 + fld_232;
    fld_234 = fld_150 - fld_233;
}

void TaxData_T1New::CalculateNetIncomeAfterCCT()
{
    fld_236 = fld_234 - fld_235;
    fld_236_1 = fld_236;
}

void TaxData_T1New::CalculateTaxableIncome()
{
    CalculateLine249ByWorkSheet();
    CalculateLine251ByWorkSheet();
    CalculateLine252ByWorkSheet();
    CalculateLine256ByWorkSheet();

    if (CalculateLine250IfEqLine14700())
        fld_250 = fld_147;                              // otherwise the user types it
    fld_250.atMost(fld_147);
    fld_250.atLeast(0);

    fld_253.atLeast(0);
    if (!IsDeceased()) {                                // otherwise any loss counts, this year's as well, and against all income
        fld_253.atMost(atLeastZero(fld_127));
        if (fld_NetCapitalLoss_LYA.isPresent())
            fld_253.atMost(fld_NetCapitalLoss_LYA);
    }

    fld_257 = fld_244 + CalculateDefaultForSchAAmtB4F16900();
    fld_AfterF25700 = fld_236 - fld_257;
    fld_25999 = 0;
    fld_260 = atLeastZero(fld_AfterF25700 + fld_25999);
    adjustSomeLossCarryforwardAmounts();
}

bool TaxData_T1New::CalculateLine250IfEqLine14700() const
{
    const double testIncome = fld_234 - (fld_UUCB + fld_125) + (fld_213 + fld_ws_23200.fld_ws232_RDSP_repayment);
    return !fld_146.isPresent() || !exceeds(testIncome, Tax::SocialBenefitsIncome);
}

double TaxData_T1New::CalculateDefaultForSchAAmtB4F16900() const
{
    return fld_249 + fld_24901 + fld_250 + fld_251 + fld_252 + fld_253 + fld_25395 + fld_254 + fld_255 + fld_256;
}

/** Claims more of last year's losses, as far as their balance allows and taxable income is left, until people enter a claim. */
void TaxData_T1New::adjustSomeLossCarryforwardAmounts()
{
    double taxableIncome = fld_260;

    CFloatField& farmLoss = fld_ws_25200.fld_ws_5496;
    if (isPresent(taxableIncome) && exceeds(fld_Section31FarmLoss_LYA, farmLoss) && !farmLoss.isEntered()) {
        const double former = farmLoss;
        farmLoss = former + std::min(taxableIncome, fld_Section31FarmLoss_LYA - former);
        farmLoss.atMost(fld_141);
        farmLoss.atLeast(0);
        taxableIncome -= farmLoss - former;
    }
    if (isPresent(taxableIncome) && exceeds(fld_NetCapitalLoss_LYA, fld_253) && !fld_253.isEntered()) {
        const double former = fld_253;
        fld_253 = former + std::min(taxableIncome, fld_NetCapitalLoss_LYA - former);
        fld_253.atMost(fld_127 - fld_25395 - fld_254);  // since a gain is deducted only once
        fld_253.atLeast(atLeastZero(former));           // which may exceed this year's gains in the year of death
    }
}

// The lines with worksheets

void TaxData_T1New::CalculateLine207ByWorkSheet()
{
    fld_ws_207.Calculate();
    fld_207 = fld_ws_207.fld_ws_207;
}

void TaxData_T1New::CalculateLine212ByWorkSheet()
{
    fld_ws_212.Calculate();
    fld_212 = fld_ws_212.fld_ws_212;
}

void TaxData_T1New::CalculateLine213ByWorkSheet()
{
    fld_ws_213.Calculate();
    fld_213 = fld_ws_213.fld_ws_213;
}

void TaxData_T1New::CalculateLine217ByWorkSheet()
{
    fld_21698.atLeast(0);
    fld_21699.atLeast(0);
    fld_ws_217.fld_21698 = fld_21698;
    fld_ws_217.fld_21699 = fld_21699;
    fld_ws_217.Calculate();
    fld_21700 = fld_ws_217.fld_21700;
}

void TaxData_T1New::CalculateLine229ByWorkSheet() { fld_229 = fld_ws_229_fromslip + fld_ws_229_other; }

void TaxData_T1New::CalculateLine232ByWorkSheet()
{
    fld_ws_23200.Calculate();
    fld_232 = fld_ws_23200.fld_ws_23200;
}

void TaxData_T1New::CalculateLine249ByWorkSheet()
{
    fld_ws_24900.Calculate();
    fld_249 = fld_ws_24900.fld_ws_249_total;
}

void TaxData_T1New::CalculateLine251ByWorkSheet()
{
    fld_ws_25100.Calculate();
    fld_251 = fld_ws_25100.fld_ws_251;
}

void TaxData_T1New::CalculateLine252ByWorkSheet()
{
    fld_ws_25200.CalculateTotal(fld_Section31FarmLoss_LYA);
    fld_252 = fld_ws_25200.fld_ws_25200;
}

void TaxData_T1New::CalculateLine256ByWorkSheet()
{
    fld_ws_25600.Calculate();
    fld_256 = fld_ws_25600.fld_ws256_total;
}

#include "worksheets/CreditWorksheets.h"
#include "core/TaxYear.h"

int DataWST1F31400::Calculate()
{
    fld_ws314_2.atLeast(0);
    fld_ws314_5 = fld_ws314_2 + fld_ws314_3 + fld_ws314_4;
    fld_ws314_6 = atLeastZero(fld_ws314_1 - fld_ws314_5);
    fld_ws314_A = fld_ws314_6 + fld_ws314_7;
    return 0;
}

double DataWST1F31600::CalculateDisabilityAmount(bool withSupplement, int days, int daysInYear)
{
    fld_ws316_1 = Tax::DisabilitySupplement;
    fld_ws316_2.atLeast(0);
    fld_ws316_3 = Tax::DisabilityCareExpenses;
    if (!fld_ws316_claim || daysInYear < 1)
        return 0;
    double amount = Tax::DisabilityAmount;
    if (withSupplement) {
        fld_ws316_4 = atLeastZero(fld_ws316_2 - fld_ws316_3);
        fld_ws316_5 = atLeastZero(fld_ws316_1 - fld_ws316_4);
        amount += fld_ws316_5;
    }
    return amount * days / daysInYear;
}

double DataWST1F32400::CalculateClaim(double partOfYear)
{
    fld_claim = partOfYear * fld_324;
    return fld_claim;
}

int DataWST1F41300::Calculate()
{
    SlipsAndOther::Calculate();
    fld_total.atLeast(0);
    return 0;
}

int DataWST1Logging::Calculate()
{
    fld_loggingincome.atLeast(0);
    fld_loggingtax.atLeast(0);
    fld_loggingtax.atMost(fld_loggingincome);
    m_dLoggingCredit = std::min(Tax::LoggingIncomeCredit * fld_loggingincome, Tax::LoggingTaxCredit * fld_loggingtax);
    return 0;
}

int DataWST1F43700::Calculate()
{
    fld_ws437 = fld_ws_5349 + fld_ws437_otherthan_quebec + fld_ws437_T1032 + fld_ws437_other;
    return 0;
}

int DataWST1F45200::Calculate()
{
    fld_ws452_1.atLeast(0);
    fld_ws452_2.atLeast(0);
    fld_ws452_3 = fld_ws452_1 + fld_ws452_2;
    fld_ws452_RDSP_income_after = fld_ws452_UCCB_total + fld_ws452_RDSP_income;                             // line 6
    fld_ws452_b4_UCCB_repayment = fld_ws452_3 - fld_ws452_RDSP_income_after;                                // line 7
    fld_ws452_RDP_repayment_after = fld_RDSPRepayment + fld_UCCBRepayment;                                  // line 10
    fld_ws452_adjusted_family_income = fld_ws452_b4_UCCB_repayment + fld_ws452_RDP_repayment_after;         // line 11
    fld_ws452_5 = atLeastZero(fld_ws452_adjusted_family_income - Tax::SupplementFamilyIncome);              // line 13
    fld_ws452_Line16 = fld_F33200 + fld_F21500;
    fld_ws452_6 = Tax::SupplementRate * fld_ws452_Line16;                                                   // line 18
    fld_ws452_Line19 = std::min(fld_ws452_6.value, Tax::MedicalSupplement);
    fld_ws452_Line20A = fld_ws452_5;
    fld_ws452_7 = Tax::SupplementReduction * fld_ws452_5;                                                   // line 20
    fld_F45200 = atLeastZero(fld_ws452_Line19 - fld_ws452_7);
    return 0;
}

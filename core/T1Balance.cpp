// Steps 6 and 7 of the return: refund or balance owing.
#include "core/T1.h"

void TaxData_T1New::CalculateBeforeLine437()
{
    fld_422 = fld_235;
    fld_435 = atLeastZero(sumAsPrinted({fld_420, fld_421, fld_42120, fld_422, fld_428, getMainTaxProvince() == Yukon ? fld_432 : 0.0}));
    fld_435_1 = fld_435;
    CalculateLine452ByWorkSheet();
}

void TaxData_T1New::CalculateLine452ByWorkSheet()
{
    double workingIncome = 0;
    const double employment = fld_104 - fld_ws_10400.fld_ws_104_fromslip_wagelossrep + fld_101 - (fld_207 + fld_212 + fld_229 + fld_231);
    for (const double income : {fld_135.value, fld_137.value, fld_139.value, fld_141.value, fld_143.value, employment})
        workingIncome += isPresent(income) ? income : 0;
    const bool isEligible = workingIncome >= Tax::SupplementWorkingIncome && !IsBankrupt() && ageReached() > 17;

    DataWST1F45200& worksheet = fld_ws45200;
    worksheet.fld_ws452_1 = atLeastZero(m_dNetIncomeForCredits - m_dNetIncomeReduction);
    const bool countsSpouse = HasSpouse() && !IsDeceased();
    const auto spouses = [countsSpouse](double amount) { return countsSpouse ? amount : 0; };
    worksheet.fld_ws452_2 = spouses(atLeastZero(m_dSpouseNetIncome + fld_ws_spouseinc.fld_5368 - fld_ws_spouseinc.fld_5230));
    worksheet.fld_ws452_UCCB_total = fld_UUCB + spouses(fld_SpouseUUCB);
    worksheet.fld_ws452_RDSP_income = fld_125 + spouses(fld_spouse_RDSP_income);
    worksheet.fld_UCCBRepayment = fld_213 + spouses(fld_SpouseUCCBRepayment);
    worksheet.fld_RDSPRepayment = fld_ws_23200.fld_ws232_RDSP_repayment + spouses(fld_spouse_RDSP_repayment);
    worksheet.fld_F33200 = isEligible ? fld_332 : 0.0;
    worksheet.fld_F21500 = isEligible ? fld_215 : 0.0;
    worksheet.Calculate();
    fld_452 = isEligible && !IsImmigrant() && !IsEmmigrant() ? worksheet.fld_F45200 : 0.0;
}

void TaxData_T1New::CalculateLine437ByWorkSheet()
{
    fld_ws_43700.Calculate();
    fld_437 = atLeastZero(fld_ws_43700.fld_ws437);
}

void TaxData_T1New::CalculateBalance()
{
    CalculateLine437ByWorkSheet();
    fld_468.atMost(Tax::EducatorSupplies);
    fld_469 = Tax::EducatorRate * fld_468;
    fld_476.atLeast(0);

    totalCredits();
    fld_483 = fld_435 - fld_482;

    const bool isRefund = isPresent(-fld_483);
    fld_484 = isRefund ? -fld_483 : 0;
    fld_485 = isRefund ? 0.0 : fld_483;
    const double refundInOntario = getMainTaxProvince() == Ontario ? fld_484 : 0.0;
    fld_465.atLeast(0);
    fld_465.atMost(refundInOntario);
    fld_466 = refundInOntario - fld_465;
}

void TaxData_T1New::totalCredits()
{
    const int province = getMainTaxProvince();
    const bool isAbroad = province > Yukon;
    const double everywhere = sumAsPrinted({fld_448, fld_452, fld_453, fld_45355, fld_454, fld_456, fld_457, fld_469, fld_476});
    const double inCanada = sumAsPrinted({fld_45350, fld_47555, fld_47556});
    if (province == Quebec || isAbroad) {
        fld_438.atLeast(0);
        fld_After438 = atLeastZero(fld_437 - fld_438);
        fld_451 = atLeastZero(fld_450 - fld_450_after);
        fld_479 = 0;
        fld_482 = sumAsPrinted({fld_After438, fld_440, fld_451, everywhere, isAbroad ? 0 : inCanada});
    } else {
        fld_438 = fld_After438 = fld_440 = fld_451 = 0;
        if (province != Yukon)
            fld_441 = 0;
        fld_482 = sumAsPrinted({fld_437, fld_441, fld_450, everywhere, inCanada, fld_479});
    }
}

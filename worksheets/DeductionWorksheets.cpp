#include "worksheets/DeductionWorksheets.h"

int DataWST1F20700::Calculate()
{
    fld_ws_207_other.atLeast(0 - fld_ws_207_fromslip);
    fld_ws_207 = atLeastZero(fld_ws_207_fromslip + fld_ws_207_other + fld_ws_207_RC267 + fld_ws_207_RC268 + fld_ws_207_RC269);
    return 0;
}

int DataWST1F21700::Calculate()
{
    fld_ws217_TotalLoss = atLeastZero(fld_21698 + fld_21699);
    fld_ws_217_E = fld_ws217_TotalLoss - fld_ws_217_reduction1;
    fld_ws_217_G = atLeastZero(fld_ws_217_E - fld_ws_217_reduction2);
    fld_21700 = fld_ws_217_G * fld_ws_217_IR / 100;
    return 0;
}

int DataWST1F23200::Calculate()
{
    for (auto* deduction : {&fld_ws_232_5351, &fld_ws_232_5351_other, &fld_ws_232_5479, &fld_ws_232_5479_other, &fld_ws_232_other,
                            &fld_ws_232_5359, &fld_ws_232_5337, &fld_ws_232_6836})
        deduction->atLeast(0);
    for (auto* information : {&fld_ws_232_6765, &fld_ws_232_6808, &fld_ws_232_6782, &fld_ws_232_6784, &fld_ws_232_6786})
        information->atLeast(0);
    fld_ws_232_5479_total = fld_ws_232_5479 + fld_ws_232_5479_other;
    fld_ws_232_5351_total = fld_ws_232_5351 + fld_ws_232_5351_other;
    fld_ws_23200 = fld_ws232_RDSP_repayment + fld_ws_232_other + fld_ws_232_5351_total + fld_ws_232_5479_total + fld_ws_232_6836
                   + fld_ws_232_5359 + fld_ws_232_5337 + fld_ws_232_unusedForeignNonBusiTax + fld_ws_232_otherslips_forms;
    return 0;
}

int DataWST1F24900::Calculate()
{
    fld_ws_249_other.atLeast(0);
    fld_ws_249_total = fld_ws_249_from_slip + fld_ws_249_from_T1212 + fld_ws_249_from5570 + fld_ws_249_other;
    return 0;
}

int DataWST1F25100::Calculate()
{
    fld_ws_5353.atLeast(0);
    fld_ws_6810_from251.atLeast(0);
    fld_ws_251 = atLeastZero(fld_ws_5353 + fld_ws_6810_from251 + fld_ws_6792 + fld_251_fromslip + fld_251_other);
    return 0;
}

void DataWST1F25200::CalculateTotal(double restrictedFarmLosses)
{
    fld_ws_252_other.atLeast(0);
    fld_ws_5492.atLeast(0);
    if (isPresent(restrictedFarmLosses))
        fld_ws_5496.atMost(restrictedFarmLosses);
    fld_ws_5496.atLeast(0);
    fld_ws_25200 = fld_ws_252_other + fld_ws_5492 + fld_ws_5496;
}

int DataWST1F25600::Calculate()
{
    fld_ws256_other.atLeast(0);
    fld_ws256_foreignpension.atLeast(0);
    fld_ws256_total = fld_ws256_foreignpension + fld_ws256_other + fld_ws256_from_slipT4Ebox21 + fld_ws256_15percentUSSecurity
                      + fld_ws256_foreigninc_undertreaty;
    return 0;
}

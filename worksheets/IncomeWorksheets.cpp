#include "worksheets/IncomeWorksheets.h"

int DataWST1F10400::Calculate()
{
    fld_ws_104_other.atLeast(0);
    fld_ws_104_total = fld_ws_104_fromslip_wagelossrep + fld_ws_104_fromslip_other + fld_ws_104_box30_t4 + fld_ws_104_other;
    return 0;
}

int DataWST1F11500::Calculate()
{
    fld_ws_ussec.atLeast(0);
    fld_ws_115_total = fld_ws_9907 + fld_115_box16_t4a + fld_ws_115_fromOtherSlip + fld_ws_ussec + fld_ws_115_IRA + fld_ws_115_T2205
                       + fld_ws_otherpension;
    return 0;
}

int DataWST1F12200::Calculate()
{
    fld_ws_12200 = 0;
    for (const Partnership& partnership : partnerships)
        fld_ws_12200 = fld_ws_12200 + partnership.fld_partnership;
    return 0;
}

int DataWST1F12900::Calculate()
{
    fld_ws_12900 = atLeastZero(fld_ws_9908 + fld_ws_129_otherslip + fld_ws_5508 + fld_ws_5511 + fld_ws_129_fromT2205
                               - fld_ws_129_reportedBySpouse + fld_ws_129_other);
    return 0;
}

int DataWST1F13000::Calculate()
{
    for (auto* typed : {&fld_ws_other_130, &fld_ws_other_130_6810, &fld_ws_other_130_6811})
        typed->atLeast(0);
    fld_ws_130_total = fld_ws_other_130 + fld_ws_130_T2205 + fld_ws_fromslip_130;
    return 0;
}

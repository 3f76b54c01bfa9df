#include "slips/SlipT2202.h"

int TaxData_Slip_T2202::Calculate02()
{
    box_TotalMonthPT = box_TotalMonthFT = box_TotalFee = 0;
    for (const StudyPeriod& period : periods) {
        box_TotalMonthPT = box_TotalMonthPT + period.box_MonthPT;
        box_TotalMonthFT = box_TotalMonthFT + period.box_MonthFT;
        box_TotalFee = box_TotalFee + period.box_Fee;
    }
    return 0;
}

double TaxData_Slip_T2202::partTimeFees() const
{
    double fees = 0;
    for (const StudyPeriod& period : periods)
        fees += period.box_MonthPT.isPresent() ? period.box_Fee.value : 0.0;
    return fees;
}

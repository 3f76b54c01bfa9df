#include "slips/SlipT2202.h"
#include <algorithm>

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

void TaxData_Slip_T2202::Warning(std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    const bool hasMonths = box_TotalMonthPT.isPresent() || box_TotalMonthFT.isPresent();
    const auto paid = std::ranges::find_if(periods, [](const StudyPeriod& period) { return period.box_Fee.isPresent(); });
    reportIf(hasMonths || paid == periods.end() ? nullptr : &paid->box_MonthFT,
             "This slip has fees, but no months. Please enter those of part-time or full-time studies, or confirm that it has none.");
}

double TaxData_Slip_T2202::partTimeFees() const
{
    double fees = 0;
    for (const StudyPeriod& period : periods)
        fees += period.box_MonthPT.isPresent() ? period.box_Fee.value : 0.0;
    return fees;
}

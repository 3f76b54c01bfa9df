#include "slips/SlipT4AP.h"

int TaxData_Slip_T4AP::Calculate02()
{
    atLeastZero({&box_14, &box_15, &box_16, &box_17, &box_18, &box_19, &box_21, &box_22});
    box_21.atMost(12);
    box_23.atMost(12);
    box_20 = box_14 + box_15 + box_16 + box_17 + box_18 + box_19;
    return 0;
}

int TaxData_Slip_T4AP::Validate(unsigned char, std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    reportIf(box_IsCPP == -1, box_IsCPP, "Please choose whether this slip is from the CPP or the QPP.");
    reportIf(box_16.isZero() && !box_21.isZero(), box_21,
             "The number of months in box 21 on T4A(P) slip is not needed since no disability benefit is entered.");
    reportIf(box_14.isZero() && !box_23.isZero(), box_23,
             "The number of months in box 23 on T4A(P) slip is not needed since no retirement benefit is entered.");
    askWhoseDeath(reportIf, box_18, box_18_ownDeath);
    return reportIf.count();
}

void TaxData_Slip_T4AP::Warning(std::list<CString>& messages)
{
    constexpr double Trace = 0.05;                          // of a month
    constexpr int ChildBenefitEnds = 25;
    const ReportIf reportIf{*this, messages};
    reportIf(box_17.isPresent() && m_nAge > ChildBenefitEnds, box_17,
             "Box 17: Your children's benefits are their income. Please clear the box and enter them under “Children and other"
             " dependants”, net income, or confirm that the benefit is your own.");
    if (box_21 + box_23 + Trace >= 12)
        return;
    reportIf(!box_16.isZero() && box_21.isZero(), box_21,
             "Please enter in box 21 for how many months you got disability benefits, or 0 if another slip has them.");
    reportIf(!box_14.isZero() && box_23.isZero(), box_23,
             "Please enter in box 23 for how many months you got a retirement pension, or 0 if another slip has them.");
}

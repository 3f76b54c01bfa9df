#include "slips/SlipT4A.h"

TaxData_Slip_T4A::TaxData_Slip_T4A() : Slip(ENUMTYPE_SLIP::T4A, box_title) {}

int TaxData_Slip_T4A::Calculate02()
{
    box_ws_28_6811 = box_ws_28_6810 = 0;
    box_124.atLeast(0);
    const bool isOfHeir = isPresent(box_106 - deathBenefit()) && box_16.isZero();           // who reports its tax as well
    if (isOfHeir)
        box_not_5345.propose(true);
    return 0;
}

int TaxData_Slip_T4A::Validate(unsigned char, std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    reportIf(!isDentalCode(box_15), box_15, "Box 15 value can only be from '1' to '5'.");
    askWhoseDeath(reportIf, box_106, box_106_ownDeath);
    return reportIf.count();
}

double TaxData_Slip_T4A::scholarship() const
{
    return box_104.isZero() ? box_105 - std::min(atLeastZero(box_28_code04_researchexp), box_105.value) : box_105.value;
}

void TaxData_Slip_T4A::Warning(std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    const CFloatField& costs = box_28_code04_researchexp;
    if (costs.isZero() || !box_104.isZero())
        return;
    reportIf(!box_105.isZero(), costs, "Please confirm the costs of the grant in box 105: they count only for an artist's project grant,"
                                       " not for a scholarship or prize.");
    reportIf(box_105.isZero(), costs, "These costs count for nothing yet. Please enter the research grant in box 104 or, only for an"
                                      " artist's project grant, not for a scholarship or prize, box 105.");
}

#include "slips/SlipT4E.h"

void TaxData_Slip_T4E::GetDisplayName(CString& caption)
{
    Slip::GetDisplayName(caption);
    if (caption.isEmpty())
        caption = CTaxData_Form::tr("Employment Insurance Benefit");
}

int TaxData_Slip_T4E::Calculate02()
{
    box_7.atMost(100);
    if (box_14.isBlank())
        box_14 = std::max<double>(sumOfParts(), box_18);
    box_30_F23210.atMost(box_30);
    return 0;
}

void TaxData_Slip_T4E::Warning(std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    reportIf(!box_14.isZero() && box_15.isZero(), box_15,
             "Please enter box 15 of this slip, or 0 if it is empty: with your income, it decides what you pay back.");
    const double least = std::max<double>(sumOfParts() - std::min<double>(box_15, box_37), box_18);
    reportIf(exceeds(least, atLeastZero(box_14)), box_14,
             "Box 14 is the total of all benefits, but less than its parts in boxes 15 to 37: please check them.");
    reportIf(!box_14.isEntered() && box_15.isPresent() && box_37.isPresent(), box_14,
             "Please enter box 14 as your slip has it. Until then boxes 15 and 37 both count, though box 37 may be a part of box 15.");
}

/** Older files hold something else in box 15, and don't tell a typed total from one that was raised to its parts. */
void TaxData_Slip_T4E::Serialize(unsigned version, const CString& text, MyDataStream& stream)
{
    constexpr unsigned VersionWithBox15 = 66008, VersionWithEntries = 66098;
    Slip::Serialize(version, text, stream);
    if (version < VersionWithBox15)
        box_15 = atLeastZero(box_14 - box_17 - box_33 - box_36 - box_37);
    const double raised = std::max<double>(sumOfParts() - box_33, box_18);             // which left out box 33
    if (version < VersionWithEntries && isZero(box_14 - raised))
        box_14 = 0;                         // and comes back with them
}

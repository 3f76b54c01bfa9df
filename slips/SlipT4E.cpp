#include "slips/SlipT4E.h"

void TaxData_Slip_T4E::GetDisplayName(CString& caption)
{
    Slip::GetDisplayName(caption);
    if (caption.isEmpty())
        caption = CTaxData_Form::tr("Employment Insurance Benefit");
}

double TaxData_Slip_T4E::leastTotal() const { return std::max<double>(box_15 + box_17 + box_36 + box_37, box_18); }

int TaxData_Slip_T4E::Calculate02()
{
    box_7.atMost(100);
    box_14.atLeast(leastTotal());
    box_30_F23210.atMost(box_30);
    return 0;
}

void TaxData_Slip_T4E::Warning(std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    reportIf(!box_14.isZero() && box_15.isZero(), box_15,
             "Please confirm box 15 of T4E slip is zero, it affects field 23500 on page 3 of T1.");
}

/** Older files hold something else in box 15, and don't tell a typed total from one that was raised to its parts. */
void TaxData_Slip_T4E::Serialize(unsigned version, const CString& text, MyDataStream& stream)
{
    constexpr unsigned VersionWithBox15 = 66008, VersionWithEntries = 66098;
    Slip::Serialize(version, text, stream);
    if (version < VersionWithBox15)
        box_15 = atLeastZero(box_14 - box_17 - box_36 - box_37);
    if (version < VersionWithEntries && isZero(box_14 - leastTotal()))
        box_14 = 0;                         // and comes back with them
}

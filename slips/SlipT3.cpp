#include "slips/SlipT3.h"

TaxData_Slip_T3::TaxData_Slip_T3() : SharedSlip(ENUMTYPE_SLIP::T3) {}

int TaxData_Slip_T3::Calculate02()
{
    const auto include = [](CFloatField& gains, double part) {
        if (isPresent(part))                // otherwise they may be a loss
            gains.atLeast(part);
    };
    include(box_52, box_54 + box_56);
    if (box_21.isZero()) {                  // some slips only have the gains of the two periods
        include(box_53, box_55 + box_57);
    } else {
        if (box_52.isBlank() && box_53.isEntered())
            box_52 = box_21 - box_53;
        box_52.atMost(box_21);
        if (!box_53.isEntered())
            box_53 = box_21 - box_52;
    }
    calculateClaims();
    return 0;
}

int TaxData_Slip_T3::Validate(unsigned char, std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    reportIf(isOneMissing(box_21, box_52 + box_53), box_21.isZero() ? box_21 : box_52,
             "Please enter box 21 as well as its parts in boxes 52 and 53, as on the slip.");
    reportIf(isOneMissing(box_49, box_50), box_49.isZero() ? box_49 : box_50,
             "Please enter both box 49 and box 50, as on the slip.");
    return reportIf.count();
}

void TaxData_Slip_T3::Warning(std::list<CString>& messages)
{
    SharedSlip::Warning(messages);
    const ReportIf reportIf{*this, messages};
    reportIf(box_21.isPresent() && !isZero(box_52 + box_53 - box_21), box_53,
             "Boxes 52 and 53 of a T3 slip usually add up to box 21. Please check them.");
    reportIf(box_26.isPresent() && exceeds(box_31 + box_35, box_26), box_26,
             "Box 26 includes boxes 31 and 35. Please enter all of it, as on the slip.");
    reportIf(exceeds(box_30, box_54 + box_55 + box_56 + box_57) && box_54.isBlank(), box_54,
             "Please enter in boxes 54 to 57 what the gain of box 30 comes from, or 0. It may give a deduction.");
}

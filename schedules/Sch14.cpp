/*
 * Computes the incentive from a table of provinces and checks the answers that go with it.
 * Calculate01 builds the amount from shares for the people in the household, then adds the rural
 * supplement. Validate looks at the answers and at the shared list of dependants. Both need the
 * members for household, age and province set beforehand.
 */
#include "schedules/Sch14.h"
#include "core/TaxYear.h"

TaxData_Benefit_CAI::TaxData_Benefit_CAI() : CTaxData_Form(Sch14) {}

int TaxData_Benefit_CAI::Calculate01()
{
    double amount = 0, supplement = 0;                      // in a province without the incentive
    for (const Tax::ClimateIncentive& incentive : Tax::ClimateIncentives) {
        if (incentive.province == m_iProvince) {
            amount = incentive.amount;
            supplement = incentive.ruralSupplement;
        }
    }
    fld_6010 = amount;                                                              // line 1
    fld_6011 = m_bHasSpouse ? Tax::ClimateShareOfSpouse * amount : 0.0;             // line 2
    fld_6012 = m_bHasEligibleDep ? Tax::ClimateShareOfSpouse * amount : 0.0;        // line 3
    fld_line4 = Tax::ClimateShareOfChild * amount * fld_6013;
    fld_line5 = fld_6010 + fld_6011 + fld_6012 + fld_line4;
    fld_line6 = fld_b6014 == Yes ? supplement * fld_line5 : 0.0;
    fld_cai = fld_line5 + fld_line6;
    return 0;
}

int TaxData_Benefit_CAI::Validate(unsigned char, std::list<CString>& messages)
{
    if (fld_bClaim == No)
        return 0;
    const ReportIf reportIf{*this, messages};
    reportIf(fld_bClaim == NotAnswered, fld_bClaim, "Please answer %s.", "whether you want to claim CAI tax credit.");
    reportIf(fld_ws_bPrison == NotAnswered, fld_ws_bPrison, "Please answer %s.",
             "whether you were confined in prison for more than 90 days.");
    reportIf(fld_ws_bPrison == Yes, fld_ws_bPrison,
             "You cannot claim Climate Action Incentive since you were confined in prison for more than 90 days in the tax year.");
    // An unknown age of -1 isn't taken for under 18, so it brings no message.
    const bool isUnder18 = m_iAge >= 0 && m_iAge < 18;
    reportIf(isUnder18 && !m_bHasSpouse && !fld_b6012, fld_b6012,
             "The Climate Action Incentive (schedule 14) cannot be claimed by somebody under 18 without an eligible spouse or dependant.");
    reportIf(fld_b6011 && fld_b6012, fld_b6012, "Field 60101 and 60102 cannot be claimed at the same time.");
    const auto& dependants = GetDepInfo()->dependants;
    const auto mayCount = [](const _OneDependantInfoStru& dependant) { return dependant.age() >= 0 && dependant.age() <= 18; };
    const auto young = std::count_if(dependants.begin(), dependants.end(), mayCount);
    // The eligible dependant has a line of their own and comes off the count: of three people aged
    // 0 to 18, with that box ticked, two may be entered here. Somebody of exactly 18 still counts.
    reportIf(exceeds(fld_6013, atLeastZero(double(young - fld_b6012))), fld_6013,
             "It seems that the amount for field 60103 (number of dependants) is too much.");
    reportIf(fld_b6014 == NotAnswered, fld_b6014, "Please answer %s.", "whether you live outside CMA at field 60104");
    return reportIf.count();
}

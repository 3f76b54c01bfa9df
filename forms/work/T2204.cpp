#include "forms/work/T2204.h"
#include "core/TaxYear.h"

TaxData_T2204_New::TaxData_T2204_New() : CTaxData_Form(T2204) {}

int TaxData_T2204_New::Calculate()
{
    m_dEIInsurableEarnings = std::min(m_dEIInsurableEarnings, Tax::InsurableEarnings);
    fld_part2_TotalEarning = fld_Line3 = std::min(fld_part2_1 + fld_part2_OtherEarning, Tax::InsurableEarnings);    // 3
    fld_part2_TotalPremium = fld_part2_PremiumDeducted1 + fld_part2_Line10Sch13;                // 6
    fld_part2_7 = atLeastZero(fld_Line3 - Tax::EarningsWithoutPremium);
    fld_part2_8 = atLeastZero(fld_part2_TotalPremium - fld_part2_7);
    fld_part2_PremiumDeducted = fld_part2_PremiumDeducted1;     // 9

    const bool isInQuebec = useCalcForQC();
    fld_Line1NonQC = isInQuebec ? 0 : fld_part2_1.value;
    fld_Line10 = std::min(Tax::InsuranceRate * fld_Line1NonQC, Tax::InsurancePremium);
    fld_Line1QC = isInQuebec ? fld_part2_1.value : 0;
    fld_Line11 = std::min(Tax::InsuranceRateInQuebec * fld_Line1QC, Tax::InsurancePremiumInQuebec);
    fld_part2_RequiredPremium = isInQuebec ? fld_Line11 : fld_Line10;                           // 12
    fld_part2_11 = atLeastZero(fld_part2_PremiumDeducted - fld_part2_RequiredPremium);          // 13

    fld_Line14 = std::max(fld_part2_8.value, fld_part2_11.value);
    fld_part2_12 = std::min(fld_part2_PremiumDeducted.value, fld_Line14.value);                 // 15
    fld_F31200 = std::min({fld_part2_7.value, fld_part2_PremiumDeducted.value, fld_part2_RequiredPremium.value});       // 16
    return 0;
}

int TaxData_T2204_New::Validate(unsigned char, std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    const bool keepsPremiums = exceeds(fld_part2_PremiumDeducted1, fld_part2_12);
    reportIf(m_bPPIPApplies && isZero(m_dPPIPPremiums) && keepsPremiums, fld_part2_PremiumDeducted1,
             "Please enter box 55 of your T4 slip: the premium of Quebec's parental insurance.");
    return reportIf.count();
}

void TaxData_T2204_New::WriteNetfile(unsigned char, NetfileGenObjParamStru& filing)
{
    const bool hasPPIP = isPresent(m_dPPIPPremiums);
    if (hasPPIP || m_bFileInsurableEarnings)
        NETFILE_DOLLAR_VALUE_IFZEROTHENONE_Func(54780, m_dEIInsurableEarnings, filing);
    else
        NETFILE_DOLLAR_VALUE_Func(54780, m_dEIInsurableEarnings, filing);

    const double ofPPIP = useCalcForQC() ? 0 : m_dPPIPPremiums;         // on line 4, which holds them outside Quebec
    NETFILE_DOLLARCENT_VALUE_Func(50280, fld_part2_PremiumDeducted1 - ofPPIP, filing);
    if (hasPPIP || m_bPPIPApplies) {
        NETFILE_DOLLARCENT_VALUE_Func(50260, fld_F31200, filing);
        NETFILE_DOLLARCENT_VALUE_Func(50270, m_dPPIPPremiums, filing);
    } else
        NETFILE_DOLLARCENT_VALUE_Func(31200, fld_F31200, filing);
}

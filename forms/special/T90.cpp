#include "forms/special/T90.h"
#include "corvane/Filing.h"

TaxData_T90::TaxData_T90() : CTaxData_Form(T90) {}

int TaxData_T90::Calculate01()
{
    fld_10000 = fld_Box71T4 + fld_OtherEmpInc + fld_NetSelfInc;
    if (!fld_7_overwrite)
        fld_EIBenefit = m_EIBenefitFromSlips;
    fld_EIBenefit.atLeast(m_EIBenefitFromSlips);
    fld_10019.atMost(fld_EIBenefit);
    fld_SubTotal = fld_10000 + fld_PensionBenefits + fld_RRSP_RRIF + fld_CVD19 + fld_OtherPension + fld_EIBenefit + fld_Interest
                   + fld_Rental + fld_SocialAssist + fld_OtherExemptInc;
    fld_line15 = fld_SubTotal - fld_Rental_losses;                  // line 16
    fld_TotalExemptIncome = fld_line15 - fld_NetSelfLoss;
    fld_10026 = atLeastZero(fld_TotalExemptIncome - fld_Deduction);
    return 0;
}

void TaxData_T90::WriteNetfile(unsigned char, NetfileGenObjParamStru& filing)
{
    NETFILE_DOLLAR_FIELD_Func(fld_10000.line, fld_10000, filing);
    NETFILE_DOLLAR_FIELD_Func(fld_10019.line, fld_10019, filing);
    NETFILE_DOLLAR_FIELD_IFZEROTHENONE_Func(fld_10026.line, fld_10026, filing);
}

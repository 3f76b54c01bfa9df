#include "forms/work/RC359.h"
#include "core/TaxYear.h"
#include "corvane/Filing.h"

TaxData_RC359::TaxData_RC359() : CTaxData_Form(RC359) {}

static double highestRate(int province)
{
    const bool isInCanada = province >= Alberta && province <= Yukon;
    return isInCanada ? Tax::SplitIncomeRate + Tax::splitIncomeTax(province).rate : Tax::ProfitSharingRateAbroad;
}

int TaxData_RC359::Calculate01()
{
    fld_4 = atLeastZero(fld_2 - fld_3);                             // 4
    fld_6 = Tax::ProfitSharing * fld_4;                             // 6
    fld_6821 = atLeastZero(fld_1 - fld_6);                          // 7
    fld_8 = fld_6821;                                               // 8
    fld_9 = highestRate(residenceProvince);                         // 9
    fld_10 = fld_8 * fld_9;                                         // 10
    return 0;
}

void TaxData_RC359::Warning(std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    reportIf(fld_1.isPresent() && fld_2.isBlank(), fld_2,
             "Please enter your employment income on line 2 of Form RC359: until then, all that your employer paid into the profit-sharing"
             " plan is taxed as excess.");
}

void TaxData_RC359::WriteNetfile(unsigned char, NetfileGenObjParamStru& filing)
{
    if (filing.instance == 0)
        NETFILE_DOLLAR_VALUE_Func(fld_6821.line, fld_6821 + m_dOthersExcess, filing);
}

#include "forms/work/T626.h"

TaxData_T626_New::TaxData_T626_New() : CTaxData_Form(T626) {}

int TaxData_T626_New::Calculate01()
{
    constexpr double DaysOfYear = 365;
    const bool hasHigherRates = fld_6769 == Yes;
    const double ofIncome = hasHigherRates ? 0.8 : 0.2, mostOfYear = hasHigherRates ? 80000 : 20000;
    fld_6770.atMost(DaysOfYear);
    fld_e = fld_6770 * (mostOfYear / DaysOfYear);
    fld_6 = fld_3 + fld_4 + fld_5;
    fld_6772 = fld_2 - fld_6;
    fld_f = ofIncome * fld_6772;
    fld_6773 = fld_9 + fld_10 + fld_11 + fld_12 + fld_13;
    fld_g = atLeastZero(fld_8 - fld_6773);
    fld_h = atLeastZero(fld_15 - fld_16);
    fld_17_a = std::min(fld_e.value, fld_f.value);
    fld_6774 = div(fld_17_a * fld_h, fld_g, 0);
    return 0;
}

int TaxData_T626_New::Validate(unsigned char, std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    const int there = !fld_6770.isZero() + !fld_6772.isZero() + !fld_6774.isZero();
    const bool isComplete = there == 3;
    reportIf(fld_6769 < 0, fld_6769, "Please answer question for field 6769 on page 2.");
    reportIf(fld_6769 == Yes && !isComplete, fld_6770, "Field 6769 requires amounts in all 3 fields of 6770, 6772, and 6774.");
    reportIf(exceeds(fld_6772, m_dT1Line101 + m_dT1Line104), fld_6772,
             "Field 6772 can't be greater than the total of field 101 and 104 of T1.");
    reportIf(there > 0 && !isComplete, fld_6770, "Fields 6770, 6772 and 6774 should exist at the same time.");
    reportIf(fld_6773.isPresent() && !isComplete, fld_6773, "Field 6773 requires an amount in all of fields of 6770, 6772 and 6774.");
    return reportIf.count();
}

void TaxData_T626_New::WriteNetfile(unsigned char, NetfileGenObjParamStru& filing)
{
    NETFILE_NUMERIC_VALUE_Func(fld_6769.line, fld_6769 == Yes, filing);
    NETFILE_NUMERIC_VALUE_Func(fld_6770.line, fld_6770, filing);
    NETFILE_DOLLAR_FIELD_Func(fld_6772.line, fld_6772, filing);
    NETFILE_DOLLAR_FIELD_Func(fld_6773.line, fld_6773, filing);
    NETFILE_DOLLARCENT_VALUE_Func(fld_6774.line, fld_6774, filing);
}

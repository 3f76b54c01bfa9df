#include "forms/pension/RC383.h"
#include "corvane/Filing.h"

TaxData_RC383::TaxData_RC383() : CTaxData_Form(RC383) {}

int TaxData_RC383::Calculate01()
{
    fld_total = fld_5875 + fld_5881;                                            // 3
    fld_5882 = fld_Line4 + fld_Line5;                                           // 6
    fld_TotalRepayment = fld_5883 + fld_5897;                                   // 9
    return 0;
}

int TaxData_RC383::Validate(unsigned char, std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    reportIf(exceeds(fld_TotalRepayment, fld_5882), fld_5883.isPresent() ? fld_5883 : fld_5897,
             "The sum of field 58830 and field 58970 cannot be greater than field 58820.");
    return reportIf.count();
}

void TaxData_RC383::WriteNetfile(unsigned char, NetfileGenObjParamStru& filing)
{
    for (auto* amount : {&fld_5875, &fld_5881, &fld_5882, &fld_5883, &fld_5897})
        NETFILE_DOLLAR_FIELD_Func(amount->line, *amount, filing);
}

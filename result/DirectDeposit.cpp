#include "result/DirectDeposit.h"

CTaxData_T1DD::CTaxData_T1DD() : CTaxData_Form(T1DD) {}

int CTaxData_T1DD::Calculate01()
{
    for (CStringField* number : {&fld_460, &fld_461, &fld_462})
        *number = number->GetTrimedString();
    return 0;
}

int CTaxData_T1DD::Validate(unsigned char, std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    const int branch = fld_460.value.size(), institution = fld_461.value.size(), account = fld_462.value.size();
    if (branch + institution + account == 0)
        return 0;
    constexpr int LongestAccount = 12;
    const bool isComplete = branch == 5 && institution == 3 && account > 0 && account <= LongestAccount;
    reportIf(!isComplete, branch != 5 ? fld_460 : institution != 3 ? fld_461 : fld_462,
             "Account number for income tax refund or GST/HST credit is not complete. Make sure 5-digit branch number, 3-digit"
             " institution number and account number.");
    for (const CStringField* number : {&fld_460, &fld_461, &fld_462}) {
        if (reportIf(!isNumericStr(*number), *number, "Bank account must only contain digits, remove space and dash characters."))
            break;
    }
    return reportIf.count();
}

void CTaxData_T1DD::WriteNetfile(unsigned char pass, NetfileGenObjParamStru& filing)
{
    if (pass == 1 && filing.mode != Netfile)
        privWriteNetfile(filing);
}

void CTaxData_T1DD::privWriteNetfile(NetfileGenObjParamStru& filing)
{
    std::list<CString> mistakes;
    if (Validate(filing.mode, mistakes) > 0)
        return;
    NETFILE_STRING_VALUE_Func(46000, 5, fld_460, filing);
    NETFILE_STRING_VALUE_Func(46100, 3, fld_461, filing);
    NETFILE_STRING_VALUE_Func(46200, 0, fld_462, filing);
}

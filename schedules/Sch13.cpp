/*
 * Works out the premium on self-employment and similar earnings: it adds them up, limits them to
 * the insurable room that employment leaves, and applies the rate for the taxpayer's province. The
 * host must set the self-employment income and the premiums deducted before Calculate runs, and
 * getResult reads what that run left.
 */
#include "schedules/Sch13.h"
#include "core/TaxYear.h"

TaxData_Sch13::TaxData_Sch13() : CTaxData_Form(Sch13) {}

int TaxData_Sch13::Calculate()
{
    // A loss on slips is negative, so it adds: 10,000 - (-2,000) gives 12,000.
    fld_1 = atLeastZero(m_dSelfEmploymentIncome - fld_ws_53550 - fld_ws_InsuredOnSlips);
    fld_4 = fld_1 + fld_5493 + fld_5494;
    fld_5 = Tax::InsurableEarnings;
    // With a maximum of 60,000 and 45,000 insured already, at most 15,000 counts here.
    fld_7 = atLeastZero(fld_5 - fld_5478);
    fld_8 = std::min(fld_4.value, fld_7.value);

    const bool isInQuebec = getMainTaxProvince() == Quebec;
    const double mostDeducted = isInQuebec ? Tax::InsurancePremiumInQuebec : Tax::InsurancePremium;
    const double earnings = exceeds(mostDeducted, m_dPremiumsDeducted) ? fld_8.value : 0;       // who has paid the most pays nothing here
    fld_8_1 = isInQuebec ? 0 : earnings;
    fld_NonQCResult = Tax::InsuranceRate * fld_8_1;             // 9
    fld_8_2 = isInQuebec ? earnings : 0;
    fld_QCResult = Tax::InsuranceRateInQuebec * fld_8_2;        // 10
    return 0;
}

double TaxData_Sch13::getResult() const { return getMainTaxProvince() == Quebec ? fld_QCResult : fld_NonQCResult; }

void TaxData_Sch13::Warning(std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    reportIf(true, fld_5493, "Schedule 13 is only for self-employed people who joined the program for EI special benefits.");
}

void TaxData_Sch13::WriteNetfile(unsigned char, NetfileGenObjParamStru& filing)
{
    for (auto* amount : {&fld_ws_53550, &fld_5493, &fld_5494})
        NETFILE_DOLLAR_FIELD_Func(amount->line, *amount, filing);
}

#include "forms/pension/RC269.h"
#include "corvane/Filing.h"
#include "schedules/PensionContributions.h"

TaxData_RC269::TaxData_RC269() : CTaxData_Form(RC269) {}

int TaxData_RC269::Calculate01()
{
    for (auto* typed : {&fld_cpp_months, &fld_51180, &fld_5119, &fld_5121, &fld_5122})
        typed->atLeast(0);
    calculateRequired();
    calculateCredit();
    calculateEmployersPlan();
    return 0;
}

void TaxData_RC269::calculateRequired()
{
    fld_cpp_months.atMost(12);                                      // A
    const Pension::Limits limits = Pension::limits(fld_cpp_months);
    fld_YAMPE = limits.secondCeiling;                               // B
    fld_YMPE = limits.firstCeiling;                                 // C
    fld_BasicExempt = limits.exemption;                             // D

    fld_total_earning = fld_cpp_earning + fld_51180;                // 3
    const Pension::Earnings earnings = Pension::earnings(fld_total_earning, limits);
    fld_pension_earning = earnings.counted;                         // 4
    fld_YMPE1 = fld_YMPE;                                           // 5
    fld_IncSubj2ndCPP = earnings.forSecond;                         // 6
    fld_Line7 = earnings.upToFirstCeiling;                          // 7
    fld_cpp_exempt = fld_BasicExempt;                               // 8
    fld_IncSubj1stCPP = earnings.forFirst;                          // 9

    const Pension::Contributions required = Pension::requiredOf(earnings, Tax::BaseRateOfCPP);
    fld_Line9_1 = fld_Line9_2 = fld_IncSubj1stCPP;
    fld_Line6_1 = fld_IncSubj2ndCPP;
    fld_BaseCPP = required.base;                                    // 10
    fld_EnhCPP = required.first;                                    // 11
    fld_2ndCPP = required.second;                                   // 12
    fld_AddnCPP = fld_EnhCPP + fld_2ndCPP;                          // 13
}

void TaxData_RC269::calculateCredit()
{
    fld_From10 = fld_BaseCPP;                                       // 14
    fld_Line16 = atLeastZero(fld_From10 - fld_F30800);              // 16
    fld_From13 = fld_AddnCPP;                                       // 17
    fld_Line19 = atLeastZero(fld_From13 - fld_F22215);              // 19

    fld_5119.atMost(fld_51180);                                     // 20
    fld_51200 = std::min(fld_Line16.value, fld_5119.value);         // 21
    fld_Line22 = fld_5119 - fld_51200;                              // 22
    fld_51201 = std::min(fld_Line19.value, fld_Line22.value);       // 23
    fld_Line24 = fld_51200 + fld_51201;                             // 24
}

void TaxData_RC269::calculateEmployersPlan()
{
    fld_Line20PartA = fld_5119;                                     // 2
    fld_Line24PartA = fld_Line24;                                   // 3
    fld_partB_2 = atLeastZero(fld_Line20PartA - fld_Line24PartA);   // 4
    fld_partB_3 = fld_5121 + fld_partB_2;                           // 5
    fld_partB_4 = 0.09 * fld_5122;                                  // 8
    fld_partB_5 = 0.5 * Tax::MoneyPurchaseLimit;                    // 9
    fld_partB_6 = std::min({fld_partB_3.value, fld_partB_4.value, fld_partB_5.value});      // 10

    fld_partC_1 = 0.18 * fld_5122;                                  // 13
    fld_purchase_limit = Tax::MoneyPurchaseLimit;                   // 14
    fld_5123 = std::min(fld_partC_1.value, fld_purchase_limit.value);       // 15
}

int TaxData_RC269::Validate(unsigned char, std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    reportIf(fld_51180.isPresent() && fld_5119.isZero(), fld_5119,          // which is 0 without field 51180
             "Field 51180 requires an amount in field 51190, and vice versa.");
    reportIf(fld_5122.isZero() && (exceeds(fld_5119, fld_Line24) || fld_5121.isPresent()), fld_5122,
             "Field 51220 is required if there is a claim in field 51210, or field 51190 is greater than field 51200.");
    const bool hasContributed = fld_5119.isPresent() || fld_5121.isPresent();
    reportIf(fld_5122.isPresent() && !hasContributed, fld_5121, "Field 51220 requires an amount in field 51190 or field 51210.");
    reportIf(fld_5123.isPresent() && !hasContributed, fld_5121, "Field 51230 requires an amount in field 51190 or field 51210.");
    return reportIf.count();
}

void TaxData_RC269::Warning(std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    reportIf(fld_5119.isPresent() && fld_partB_3.isZero() && fld_5122.isPresent(), fld_5122,
             "Part 1 of Form RC269 covers all that you contributed. Please enter 0 on line 6 of Part 2, which otherwise reports a pension"
             " adjustment.");
}

void TaxData_RC269::WriteNetfile(unsigned char, NetfileGenObjParamStru& filing)
{
    for (auto* amount : {&fld_51180, &fld_5119, &fld_51200, &fld_51201, &fld_5121, &fld_5122, &fld_5123})
        NETFILE_DOLLAR_FIELD_Func(amount->line, *amount, filing);
}

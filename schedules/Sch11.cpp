#include "schedules/Sch11.h"
#include "core/TaxYear.h"

constexpr double MonthsOfYear = 12;

TaxData_Sch11::TaxData_Sch11() : CTaxData_Form(Sch11) {}

int TaxData_Sch11::Calculate01()
{
    for (auto* typed : {&fld_320, &fld_CTC_limit, &fld_45350, &fld_32001, &fld_Unused, &fld_ColB_Month, &fld_ColC_Month,
                        &fld_transferamt})
        typed->atLeast(0);
    calculateTuition();
    calculateClaim();
    fld_ColB_Month.atMost(MonthsOfYear);
    fld_ColC_Month.atMost(MonthsOfYear);
    calculateTransfer();
    return 0;
}

void TaxData_Sch11::calculateTuition()
{
    fld_half320 = 0.5 * fld_320;                                                // line 2
    fld_CTC_limit.atMost(Tax::TrainingCreditLimit);                             // line 3
    fld_CTC_avail = std::min(fld_half320.value, fld_CTC_limit.value);           // line 4
    fld_45350.fillUnless(fld_overwrite_45350, fld_CTC_avail);                   // line 5
    fld_45350.atMost(bCanClaimCTC ? fld_CTC_avail : 0.0);
    fld_AvailTuitionAmt = fld_320 - fld_45350;                                  // line 6
    fld_CurTuitionAmt = fld_AvailTuitionAmt + fld_32001;                        // line 8
    fld_TotalAmt = fld_CurTuitionAmt + fld_Unused;                              // line 10
}

void TaxData_Sch11::calculateClaim()
{
    fld_Line12 = atLeastZero(fld_TaxInc - fld_CreditsFromS1);                   // line 13
    fld_UnusedAmtInClaim = std::min(fld_Unused.value, fld_Line12.value);        // line 14
    fld_Line14 = fld_Line12 - fld_UnusedAmtInClaim;                             // line 15
    fld_YearAmtInClaim = std::min(fld_CurTuitionAmt.value, fld_Line14.value);   // line 16
    fld_educlaim_amt = fld_UnusedAmtInClaim + fld_YearAmtInClaim;               // line 17
}

void TaxData_Sch11::calculateTransfer()
{
    fld_Line11 = fld_TotalAmt;                                                  // line 18
    fld_educlaim_amt_1 = fld_educlaim_amt;                                      // line 19
    fld_total_unused = fld_Line11 - fld_educlaim_amt_1;                         // line 20
    fld_max_amt = std::min(fld_CurTuitionAmt.value, Tax::TuitionTransfer);      // line 21
    fld_18 = fld_YearAmtInClaim;                                                // line 22
    fld_MaxTransfer = atLeastZero(fld_max_amt - fld_18);                        // line 23
    fld_transferamt.atMost(fld_MaxTransfer);                                    // line 24
    fld_carryforward = fld_total_unused - fld_transferamt;                      // line 25
}

int TaxData_Sch11::Validate(unsigned char, std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    const CField& besideMonths = fld_overwrite_ColBMonth;                       // which slips may fill
    reportIf(exceeds(fld_ColB_Month + fld_ColC_Month, MonthsOfYear), besideMonths,
             "Total number of months for education cannot be greater than 12.");
    return reportIf.count();
}

void TaxData_Sch11::Warning(std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    const bool isTyped = (fld_320.isEntered() && fld_320.isPresent()) || fld_32001.isPresent();         // slips ask for themselves
    reportIf(isTyped && isZero(fld_ColB_Month + fld_ColC_Month), fld_ColC_Month,
             "Please enter the months of part-time or full-time studies as well, or confirm that there are none.");
}

void TaxData_Sch11::WriteNetfile(unsigned char, NetfileGenObjParamStru& filing)
{
    NETFILE_DOLLAR_FIELD_Func(fld_320.line, fld_320, filing);
    NETFILE_DOLLAR_FIELD_Func(fld_32001.line, fld_32001, filing);
    if (fld_345)
        NETFILE_NUMERIC_VALUE_Func(fld_345.line, 1, filing);
    NETFILE_DOLLAR_FIELD_Func(32010, fld_ColB_Month, filing);
    NETFILE_DOLLAR_FIELD_Func(32020, fld_ColC_Month, filing);
    NETFILE_DOLLAR_FIELD_Func(fld_transferamt.line, fld_transferamt, filing);
}

bool TaxData_Sch11::ShouldBeImported(unsigned char, ENUMTYPE_PROVINCE)
{
    return fld_carryforward.isPresent();
}

void TaxData_Sch11::carryOver(Carryovers& all)
{
    all.push_back({rounded(fld_total_unused - fld_transferamt, 2), fld_Unused});          // as the notice of assessment tells it
}

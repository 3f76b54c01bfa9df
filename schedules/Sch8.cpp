#include "schedules/Sch8.h"

using namespace Pension;

TaxData_Sch8_14::TaxData_Sch8_14() : CPPElectionForm(Sch8) {}

bool TaxData_Sch8_14::isF374Allowed() const
{
    return m_bF374Applicable && (fld_iSch8Filed == Stopped || fld_iCPT30Filed == StoppedBefore);
}

bool TaxData_Sch8_14::doWeUsePart3or5() const { return fld_50340.isPresent() || fld_50339.isPresent(); }

/**
 * Where no contributions are due on other earnings, Part 3 holds: Part 5 would credit too much to people whose employers deducted too much
 * of one kind and too little of another.
 */
bool TaxData_Sch8_14::doUsePart5WithSelfInc() const
{
    return doWeUsePart3or5() && (fld_ErnSubj1stCntr.isPresent() || fld_ErnSubj2ndCntr.isPresent());
}

double TaxData_Sch8_14::getEmpUnderDeduction() const { return exceeds(fld_1stCPPPayable, fld_50340) ? 1 : 0; }

bool TaxData_Sch8_14::mayOverwriteMonths() const
{
    const bool isPartOfYear = m_bPeriodReturn && m_iCPPMonths <= 11;
    return m_bCPT30Applicable || isPartOfYear || fld_bCPT16E;
}

int TaxData_Sch8_14::mockCPPQPPMonthIfNeeded()
{
    settleAnswers();
    settleMonths(fld_A, fld_overwrite_A, mayOverwriteMonths(), monthsOnWages(m_iCPPMonths));
    m_iSelfEmpMonths = monthsOnBusiness(int(fld_A));

    const Limits year = limits(fld_A);
    fld_YAMPE = year.secondCeiling;                                 // B
    fld_YMPE = year.firstCeiling;                                   // C
    fld_BasicExemption = year.exemption;                            // D
    fld_Max2ndAdnCntr = year.betweenCeilings();                     // E
    return 0;
}

/** Of the months of box A, or of those that the elections leave to the business. */
Limits TaxData_Sch8_14::limitsOnBusiness(double exemption) const
{
    if (hasMonthOnBusiness())
        return limits(m_iSelfEmpMonths);
    return {fld_YMPE, fld_YAMPE, exemption};
}

int TaxData_Sch8_14::Calculate01()
{
    calculatePart3();
    const double months = monthsOfEarnings(m_iSelfEmpMonths, m_iCPPMonths, m_bPeriodReturn);
    const double business = months * m_dSelfEmpEarnings / 12 + m_dSelfEmpEarningsNotProrated;
    const bool hasWages = doWeUsePart3or5();
    fld_Part4_PensionSelfInc = hasWages ? 0 : business;
    fld_Part4_50373 = hasWages ? 0 : m_dCPT20NonT4Earnings;
    fld_PensionSelfInc = hasWages ? business : 0;
    fld_Part5_50373 = hasWages ? m_dCPT20NonT4Earnings : 0;
    fld_Part5_50399 = m_dCPT20T4Earnings;
    calculatePart4();
    calculatePart5();
    return 0;
}

/** With an exemption for each of two parts of the year. Business earnings are those of the last calculation. */
double TaxData_Sch8_14::splitExemption() const
{
    const double firstPart = atLeastZero((m_iSplitMonth - m_iSplitMonthsExcluded) / 12.0);
    const double first = firstPart * Tax::PensionExemption;
    const double aboveFirst = fld_PensionSelfInc + m_dSplitOtherEarnings - firstPart * m_dSplitMaxEarnings;
    if (aboveFirst < 0)
        return first;
    const int stopped = !fld_372.isZero() ? 13 - int(fld_372) : fld_iCPT30Filed == StoppedThisYear ? 13 - int(fld_CPT30_Month) : 0;
    const int monthsLeft = 12 - m_iSplitMonth - std::max(m_iSplitMonthsEnded, stopped);
    return first + std::min(atLeastZero(monthsLeft / 12.0 * Tax::PensionExemption), aboveFirst);
}

void TaxData_Sch8_14::calculatePart3()
{
    fld_BasicExmp = m_bSplitExemption ? splitExemption() : fld_BasicExemption.value;                // 6
    const Earnings wages = earnings(fld_50339, {fld_YMPE, fld_YAMPE, fld_BasicExmp});
    const Contributions paid = paidOnWages(), required = requiredOf(wages, Tax::BaseRateOfCPP), overpaid = paid - required;

    fld_EmpPensionInc = wages.counted;                              // 2
    fld_RegMaxCppInc = fld_YMPE;                                    // 3
    fld_2ndCPPInc = fld_2ndCPPPayable_a = wages.forSecond;          // 4
    fld_1stCPPInc = wages.upToFirstCeiling;                         // 5
    fld_NetCPPInc = fld_BaseCPPPayable_a = fld_EnhCPPPayable_a = wages.forFirst;                    // 7

    const bool isZeroFiled = fld_50339.isPresent() || m_bEmpPartFlagA || m_bEmpPartFlagB;
    fld_ws_50340_2dprint = fld_50340.isZero() && isZeroFiled ? 1 : fld_50340.value;
    fld_BaseCPPPaid_a = fld_50340;
    fld_BaseCPPPaid = fld_part3_from9 = paid.base;                  // 9, 16
    fld_EnhCPPPaid = fld_part3_from10 = paid.first;                 // 10, 19
    fld_BaseCPPPayable = fld_part3_from11 = required.base;          // 11, 17
    fld_EnhCPPPayable = fld_part3_from12 = required.first;          // 12, 20
    fld_1stCPPPayable = required.baseAndFirst();                    // 13
    fld_ws_50341_2dprint = fld_part3_from14 = fld_50341;            // 14, 23
    fld_2ndCPPPayable = fld_part3_from15 = required.second;         // 15, 24

    fld_part3_BaseExtra = overpaid.base;                            // 18
    fld_part3_EnhExtra = overpaid.first;                            // 21
    fld_part3_1stExtra = overpaid.baseAndFirst();                   // 22
    fld_part3_2ndExtra = overpaid.second;                           // 25
    fld_part3_ExtraPaid = overpaid.total();                         // 26

    const bool isOverpaid = fld_part3_ExtraPaid.isPresent();
    calculatePart3a(isOverpaid ? required : Contributions(), isOverpaid ? overpaid.total() : 0);
    calculatePart3b(isOverpaid ? EmployeesClaim() : employeesClaim(paid, required));
}

void TaxData_Sch8_14::calculatePart3a(const Contributions& required, double overpaid)
{
    fld_part3a_F30800 = required.base;                              // 27
    fld_part3a_from20 = required.first;                             // 28
    fld_part3a_from24 = required.second;                            // 29
    fld_part3a_F22215 = required.first + required.second;           // 30
    fld_part3a_ovrpmt = overpaid;                                   // 31
}

void TaxData_Sch8_14::calculatePart3b(const EmployeesClaim& claim)
{
    fld_part3b_line32 = claim.base.counted;
    fld_part3b_line33 = claim.base.missing;
    fld_part3b_line34 = claim.base.credited;
    fld_part3b_line35 = claim.base.stillMissing;
    fld_part3b_line36 = claim.base.sum;
    fld_part3b_line37 = claim.secondForBase.credited();
    fld_part3b_F30800 = claim.baseAmount();                         // 38
    fld_part3b_line39 = claim.first.counted;
    fld_part3b_line40 = claim.first.missing;
    fld_part3b_line41 = claim.first.credited;
    fld_part3b_line42 = claim.first.stillMissing;
    fld_part3b_line43 = isPresent(claim.first.missing) ? claim.first.sum : 0;           // lines 40 to 44 are for missing ones
    fld_part3b_line44 = claim.secondForFirst;
    fld_part3b_line45 = claim.firstAmount();
    fld_part3b_line46 = claim.second.counted;
    fld_part3b_line47 = claim.second.missing;
    fld_part3b_line48 = claim.second.credited;
    fld_part3b_line49 = claim.second.sum;
    fld_part3b_F22215 = claim.enhancedAmount();                     // 50
}

void TaxData_Sch8_14::calculatePart4()
{
    fld_Part4_3 = atLeastZero(fld_Part4_PensionSelfInc + fld_Part4_50373);
    const Limits limits = limitsOnBusiness(fld_BasicExmp);
    const Earnings business = earnings(fld_Part4_3, limits);
    const Contributions required = 2 * requiredOf(business, Tax::BaseRateOfCPP);        // by the earner, who is employer as well

    fld_Part4_4 = business.counted;
    fld_Part4_YMPE = limits.firstCeiling;                           // 5
    fld_Part4_2ndCPPCntr = fld_Part4_2ndCPPPayble_a = business.forSecond;               // 6
    fld_Part4_7 = business.upToFirstCeiling;
    fld_Part4_BasicExemption = limits.exemption;                    // 8
    fld_Part4_1stCPPCntr = fld_Part4_BaseCPPPayble_a = fld_Part4_EnhCPPPayble_a = business.forFirst;        // 9
    fld_Part4_BaseCPPPayble = fld_Part4_From10 = required.base;     // 10
    fld_Part4_EnhCPPPayble = required.first;                        // 11
    fld_Part4_2ndCPPPayble = required.second;                       // 12
    fld_Part4_AdnCPPPayble = fld_Part4_From13 = required.first + required.second;       // 13, 16
    fld_Part4_F42100 = required.total();                            // 14
    fld_Part4_F31000 = required.base / 2;                           // 15
    fld_Part4_F22200 = fld_Part4_From13 + fld_Part4_F31000;         // 17
}

void TaxData_Sch8_14::calculatePart5()
{
    fld_Part5_4 = fld_PensionSelfInc + fld_Part5_50373 + fld_Part5_50399;
    const Contributions paid = paidOnWages(), required = {fld_BaseCPPPayable, fld_EnhCPPPayable, fld_2ndCPPPayable};
    const Limits limits = limitsOnBusiness(fld_BasicExemption);
    const BusinessContributions business = businessContributions(fld_Part5_4, {.all = fld_50339, .counted = fld_EmpPensionInc,
                                                                               .paidToCPP = fld_50340, .secondPaidToCPP = fld_50341,
                                                                               .overpaid = paid - required}, limits);
    showCoveredEarnings(business);
    showEarnings(business, limits);
    showPayable(business);
    showClaimOnWages(paid, required);
    showDeduction(business);
}

void TaxData_Sch8_14::showCoveredEarnings(const BusinessContributions& b)
{
    fld_Part5_from8Part3 = fld_50340;                               // 5
    fld_Part5_line6 = b.cpp.overpaid;
    fld_Part5_line7 = b.cpp.kept;
    fld_Part5_line8 = b.cpp.missing;
    fld_Part5_line9 = b.cpp.credited;
    fld_Part5_line10 = fld_Part5_from10 = b.cpp.sum;
    fld_Part5_line11 = b.cpp.earnings;
    fld_Part5_from14Part3 = fld_50341;                              // 12
    fld_Part5_line13 = b.second.overpaid;
    fld_Part5_line14 = b.second.kept;
    fld_Part5_line15 = b.second.missing;
    fld_Part5_line16 = b.second.credited;
    fld_Part5_line17 = fld_Part5_from17 = b.second.sum;
    fld_Part5_line18 = b.second.earnings;
    fld_Part5_line19 = b.earnings;
    fld_Part5_from2Part3 = fld_EmpPensionInc;                       // 20
    fld_Part5_line21 = b.together;
}

void TaxData_Sch8_14::showEarnings(const BusinessContributions& b, const Limits& limits)
{
    fld_Part5_YMPE = limits.firstCeiling;                           // 22
    fld_Part5_BasicExemption = fld_Part5_from23 = limits.exemption; // 23, 28
    fld_Part5_1stCPPInc = b.room;                                   // 24
    fld_Part5_1stCPPIncCovered = b.covered();                       // 25
    fld_Part5_1stCPPIncNotCovered = b.roomLeft;                     // 26
    fld_Part5_line27 = b.withinRoom;
    fld_Part5_from1Part3 = fld_50339;                               // 29
    fld_Part5_line30 = b.exemptionLeft;
    fld_Part5_TotalSelfInc = b.leavesExemption ? b.earnings : 0;    // 31
    fld_Part5_from24 = b.leavesExemption ? b.room : 0;              // 32
    fld_Part5_line33 = b.aboveRoom;
    fld_Part5_line34 = b.exempt;
    fld_ErnSubj1stCntr = b.forFirst;                                // 35

    const auto ifAbove = [&b](double amount) { return b.exceedsFirstCeiling ? amount : 0; };
    fld_Part5_2ndMaxAdnCntr = ifAbove(limits.betweenCeilings());    // 36
    fld_Part5_from18 = ifAbove(b.second.earnings);                  // 37
    fld_Part5_line38 = b.roomForSecond;
    fld_Part5_TotalSelfInc2 = ifAbove(b.earnings);                  // 39
    fld_Part5_from30 = ifAbove(b.exemptionLeft);                    // 40
    fld_Part5_line41 = b.afterExemption;
    fld_Part5_from35 = ifAbove(b.forFirst);                         // 42
    fld_Part5_line43 = b.notForFirst;
    fld_ErnSubj2ndCntr = b.forSecond;                               // 44
}

void TaxData_Sch8_14::showPayable(const BusinessContributions& b)
{
    fld_Part5_BaseCPPPayble_a = fld_Part5_EnhCPPPayble_a = b.forFirst;
    fld_Part5_BaseCPPPayble = b.required.base;                      // 45
    fld_Part5_EnhCPPPayble = b.required.first;                      // 46
    fld_Part5_2ndCPPPayble_a = b.forSecond;
    fld_Part5_2ndCPPPayble = b.required.second;                     // 47
    fld_Part5_AdnCPPPayble = b.required.first + b.required.second;  // 48
    fld_Part5_53 = b.required.total();                              // 49
    fld_Part5_ExtraPaid = b.overpaidOnWages;
    fld_Part5_54 = 2 * b.overpaidOnWages;                           // 50
    fld_Part5_F42100 = b.payable;                                   // 51
    fld_Part5_44800_a = 2 * b.refund;
    fld_Part5_44800 = b.refund;                                     // 52
}

void TaxData_Sch8_14::showClaimOnWages(const Contributions& paid, const Contributions& required)
{
    const Contributions overpaid = paid - required;
    const EmployeesClaim claim = employeesClaim(paid, required);
    fld_Part5_BasePaid = paid.base;                                 // 53
    fld_Part5_BasePayable = required.base;                          // 54
    fld_Part5_BaseExtra = overpaid.base;                            // 55
    fld_Part5_line56 = claim.base.counted;
    fld_Part5_line57 = claim.base.missing;
    fld_Part5_line58 = claim.base.credited;
    fld_Part5_line59 = claim.base.stillMissing;
    fld_Part5_line60 = claim.base.sum;
    fld_Part5_line61 = claim.secondForBase.credited();
    fld_Part5_30800 = claim.baseAmount();                           // 62
    fld_Part5_EnhPaid = paid.first;                                 // 63
    fld_Part5_EnhPayable = required.first;                          // 64
    fld_Part5_EnhExtra = overpaid.first;                            // 65
    fld_Part5_line66 = claim.first.counted;
    fld_Part5_line67 = claim.first.missing;
    fld_Part5_line68 = claim.first.credited;
    fld_Part5_line69 = claim.first.stillMissing;
    fld_Part5_line70 = claim.first.sum;
    fld_Part5_line71 = claim.secondForFirst;
    fld_Part5_line72 = fld_Part5_line80 = claim.firstAmount();
    fld_Part5_2ndPaid = paid.second;                                // 73
    fld_Part5_2ndPayable = required.second;                         // 74
    fld_Part5_2ndExtra = overpaid.second;                           // 75
    fld_Part5_line76 = claim.second.counted;
    fld_Part5_line77 = claim.second.missing;
    fld_Part5_line78 = claim.second.credited;
    fld_Part5_line79 = claim.second.sum;
    fld_Part5_F22215 = claim.enhancedAmount();                      // 81
}

void TaxData_Sch8_14::showDeduction(const BusinessContributions& b)
{
    fld_Part5_from45 = b.required.base;
    fld_Part5_31000 = fld_Part5_87 = b.half.base;                   // 82, 91
    fld_Part5_from46 = b.required.first;
    fld_Part5_79 = fld_Part5_86 = fld_Part5_90 = b.half.first;      // 83, 90, 94
    fld_Part5_80 = b.half.baseAndFirst();                           // 84
    fld_Part5_26Part3 = b.overpaidOnWages;                          // 85
    fld_Part5_82 = b.afterOverpaid;                                 // 86
    fld_Part5_83a = b.fromWages;
    fld_Part5_83 = fld_Part5_from83 = fld_Part5_88 = b.baseFromWages;                   // 87, 88, 92
    fld_Part5_85 = fld_Part5_91 = b.firstFromWages;                 // 89, 95
    fld_Part5_89 = b.baseLeft;                                      // 93
    fld_Part5_92 = b.firstLeft;                                     // 96
    fld_Part5_93a = b.required.second;
    fld_Part5_93 = fld_Part5_94 = b.half.second;                    // 97, 98
    fld_Part5_95 = b.overpaidLeft;                                  // 99
    fld_Part5_96 = b.secondLeft;                                    // 100
    fld_Part5_22200 = b.deduction;                                  // 101
}

void TaxData_Sch8_14::getCPPRelatedAmounts(double& line30800, double& line44800, double& line22200, double& line22215,
                                           double& line31000, double& line42100) const
{
    line30800 = line44800 = line22200 = line22215 = line31000 = line42100 = 0;
    if (!doWeUsePart3or5()) {
        line22200 = fld_Part4_F22200;
        line31000 = fld_Part4_F31000;
        line42100 = fld_Part4_F42100;
    } else if (doUsePart5WithSelfInc()) {
        line30800 = fld_Part5_30800;
        line44800 = fld_Part5_44800;
        line22200 = fld_Part5_22200;
        line22215 = fld_Part5_F22215;
        line31000 = fld_Part5_31000;
        line42100 = fld_Part5_F42100.isPresent() ? fld_Part5_F42100.value : 0;
    } else {                                                        // Part 3a or 3b, and the other is 0
        line30800 = fld_part3a_F30800 + fld_part3b_F30800;
        line44800 = fld_part3a_ovrpmt;
        line22215 = fld_part3a_F22215 + fld_part3b_F22215;
    }
}

int TaxData_Sch8_14::Validate(unsigned char, std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    const bool isAnyDue = doWeUsePart3or5() || fld_Part4_F42100.isPresent();
    if (isAnyDue || fld_iCPT30Filed != NotAnswered)
        checkWages(reportIf);
    checkBusiness(reportIf);
    return reportIf.count();
}

/** Beside wages, only Form CPT30 stops contributions. */
void TaxData_Sch8_14::Warning(std::list<CString>& messages)
{
    CPPElectionForm::Warning(messages);
    if (fld_iCPT30Filed == NeverStopped && !doWeUsePart3or5())
        askForMonthToStop({*this, messages}, "You can stop contributing to the pension plan for your business: please enter the month in"
                                             " field 50372, or 0 to go on.");
}

void TaxData_Sch8_14::WriteNetfile(unsigned char, NetfileGenObjParamStru& filing)
{
    const bool hasWages = doWeUsePart3or5();
    if (hasWages || fld_50341.isPresent() || m_bEmpPartFlagA || m_bEmpPartFlagB)
        fileWages(fld_50340, fld_50341, fld_50339, filing);
    if (m_iProvince != Quebec) {
        if (fld_HasPlacementAgencyIncome)
            fileAgencyIncome(hasWages ? fld_PensionSelfInc : fld_Part4_PensionSelfInc, m_dSelfEmpEarnings, filing);
        const CFloatField& elected = hasWages ? fld_Part5_50373 : fld_Part4_50373;
        NETFILE_DOLLAR_FIELD_Func(elected.line, elected, filing);
        NETFILE_DOLLAR_FIELD_Func(fld_Part5_50399.line, fld_Part5_50399, filing);
    }
    fileMonths(filing);
}

#include "forms/work/RC381.h"

using namespace Pension;

TaxData_RC381::TaxData_RC381() : CPPElectionForm(RC381) {}

bool TaxData_RC381::isSch8ElectionFiled() const
{
    return fld_iSch8Filed == Stopped || (fld_iSch8Filed == NotStopped && fld_iCPT30Filed == StoppedBefore);
}

bool TaxData_RC381::isF374Allowed() const { return m_bF374Applies && isSch8ElectionFiled(); }

/** Part 4 is for people who live outside Quebec. */
bool TaxData_RC381::usePart3OtherwisePart4() const
{
    return getMainTaxProvince() == Quebec || !(fld_Part4_SelfIncSubj1stCPP.isPresent() || fld_Part4_SelfIncSubj2ndCPP.isPresent());
}

bool TaxData_RC381::usePart3aOtherwisePart3b() const { return fld_EmpPaidExtra.isPresent(); }
double TaxData_RC381::getUnderDeduction() const { return atLeastZero(-fld_EmpPaidExtra); }

bool TaxData_RC381::mayOverwriteMonths() const { return m_bCPT30Applies || (m_bNoMonthProration && m_iMonthsA <= 11); }

int TaxData_RC381::mockCPPQPPMonthIfNeeded()
{
    settleAnswers();
    settleMonths(fld_A, fld_overwrite_A, mayOverwriteMonths(), monthsOnWages(m_iMonthsA));
    settleMonths(fld_B, fld_overwrite_B, mayOverwriteMonths(), m_iMonthsB);
    m_iSelfEmpMonths = monthsOnBusiness(int(fld_A));

    const Limits cpp = limits(fld_A), qpp = limits(fld_B);
    fld_YAMPE = cpp.secondCeiling;                                  // C
    fld_YMPE = cpp.firstCeiling;                                    // D
    fld_BasicExemption = cpp.exemption;                             // E
    fld_Max2ndAdnCntr = cpp.betweenCeilings();                      // F
    fld_YAMPE_QPP = qpp.secondCeiling;                              // G
    fld_YMPE_QPP = qpp.firstCeiling;                                // H
    fld_BasicExemption_QPP = qpp.exemption;                         // I
    fld_Max2ndAdnCntr_QPP = qpp.betweenCeilings();                  // J
    return 0;
}

int TaxData_RC381::Calculate01()
{
    fld_TotalPensionInc = fld_TotalPensionInc_1 = fld_50329 + fld_50339;        // 3, 5
    fld_50339_1 = fld_50339;                                        // 4
    fld_CPPRate = div(fld_50339, fld_TotalPensionInc, 1);           // 6
    calculateCPP();
    calculateQPP();

    const Contributions paid = deducted(fld_Part3_CPPPaid, fld_50341, Tax::BaseShareOfCPP)
        + deducted(fld_QPPPaid, fld_50331, Tax::BaseShareOfQPP);
    const Contributions required = {fld_BaseCPPPayable + fld_BaseQPPPayable, fld_EnhCPPPayable + fld_EnhQPPPayable,
                                    fld_2ndCPPPayable + fld_2ndQPPPayable};
    addPlans(paid, required);
    const bool isOverpaid = usePart3aOtherwisePart3b();
    const EmployeesClaim claim = employeesClaim(paid, required, fld_CPPRate);
    calculatePart3a(isOverpaid ? required : Contributions(), isOverpaid ? fld_EmpPaidExtra.value : 0);
    calculatePart3b(isOverpaid ? EmployeesClaim() : claim);
    calculatePart4(paid - required);
    showClaimOnWages(paid, required, claim);
    return 0;
}

void TaxData_RC381::calculateCPP()
{
    fld_CPPPart_YAMPE = fld_YAMPE * fld_CPPRate;                    // 7
    fld_CPPPart_YMPE = fld_YMPE * fld_CPPRate;                      // 8
    fld_CPPPart_BasicExemption = fld_CPPIncExmp = fld_BasicExemption * fld_CPPRate;                 // 9, 17
    fld_CPPPart_Max2ndAdnCntr = fld_Max2ndAdnCntr * fld_CPPRate;    // 10
    const bool exceedsFirstCeiling = exceeds(fld_TotalPensionInc, fld_YMPE);
    const Earnings wages = earnings(fld_50339, {fld_CPPPart_YMPE, fld_CPPPart_YAMPE, fld_CPPPart_BasicExemption}, exceedsFirstCeiling);
    fld_IncSubjCPP = wages.counted;                                 // 11
    fld_IncSubjCPP_1 = exceedsFirstCeiling ? wages.counted : 0;     // 12
    fld_CPPPart_YMPE_1 = exceedsFirstCeiling ? fld_CPPPart_YMPE.value : 0;                          // 13
    fld_IncCouldSubjCPP2ndCntr = fld_IncSubjCPP2ndCntr = fld_IncSubjCPP2ndCntr_1 = wages.forSecond;                 // 14, 15
    fld_IncCouldSubj1stCPP = wages.upToFirstCeiling;                // 16
    fld_NetCPPInc = fld_NetCPPInc_1 = fld_NetCPPInc_2 = wages.forFirst;                             // 18

    const Contributions paid = deducted(fld_Part3_CPPPaid, fld_50341, Tax::BaseShareOfCPP);
    const Contributions required = requiredOf(wages, Tax::BaseRateOfCPP);
    fld_Part3_CPPPaid_1 = fld_Part3_CPPPaid;
    fld_Part3_BaseCPPPaid = fld_BaseCPPPaid_1 = paid.base;          // 20, 47
    fld_EnhCPPPaid = fld_EnhCPPPaid_1 = paid.first;                 // 21, 54
    fld_BaseCPPPayable = fld_BaseCPPPayable_1 = required.base;      // 22, 50
    fld_EnhCPPPayable = fld_EnhCPPPayable_1 = required.first;       // 23, 57
    fld_1stCPPPayable = required.baseAndFirst();                    // 24
    fld_2ndCPPPaid_1 = fld_50341;                                   // 25, 62
    fld_2ndCPPPayable = fld_2ndCPPPayable_1 = required.second;      // 26, 65
}

void TaxData_RC381::calculateQPP()
{
    fld_QPPPart_YAMPE = atLeastZero(fld_YAMPE_QPP - fld_CPPPart_YAMPE);                             // 27
    fld_QPPPart_YMPE = atLeastZero(fld_YMPE_QPP - fld_CPPPart_YMPE);                                // 28
    fld_QPPPart_BasicExemption = fld_QPPIncExmp = atLeastZero(fld_BasicExemption_QPP - fld_CPPPart_BasicExemption);     // 29, 37
    fld_QPPPart_Max2ndAdnCntr = atLeastZero(fld_Max2ndAdnCntr_QPP - fld_CPPPart_Max2ndAdnCntr);     // 30
    const bool exceedsFirstCeiling = exceeds(fld_TotalPensionInc, fld_YMPE_QPP);
    const Earnings wages = earnings(fld_50329, {fld_QPPPart_YMPE, fld_QPPPart_YAMPE, fld_QPPPart_BasicExemption}, exceedsFirstCeiling);
    fld_IncSubjQPP = wages.counted;                                 // 31
    fld_IncSubjQPP_1 = exceedsFirstCeiling ? wages.counted : 0;     // 32
    fld_QPPPart_YMPE_1 = exceedsFirstCeiling ? fld_QPPPart_YMPE.value : 0;                          // 33
    fld_IncCouldSubjQPP2ndCntr = fld_IncSubjQPP2ndCntr = fld_IncSubjQPP2ndCntr_1 = wages.forSecond;                 // 34, 35
    fld_IncCouldSubj1stQPP = wages.upToFirstCeiling;                // 36
    fld_NetQPPInc = fld_NetQPPInc_1 = fld_NetQPPInc_2 = wages.forFirst;                             // 38

    const Contributions paid = deducted(fld_QPPPaid, fld_50331, Tax::BaseShareOfQPP);
    const Contributions required = requiredOf(wages, Tax::BaseRateOfQPP);
    fld_QPPPaid_1 = fld_QPPPaid;
    fld_BaseQPPPaid = fld_BaseQPPPaid_1 = paid.base;                // 40, 48
    fld_EnhQPPPaid = fld_EnhQPPPaid_1 = paid.first;                 // 41, 55
    fld_BaseQPPPayable = fld_BaseQPPPayable_1 = required.base;      // 42, 51
    fld_EnhQPPPayable = fld_EnhQPPPayable_1 = required.first;       // 43, 58
    fld_1stQPPPayable = required.baseAndFirst();                    // 44
    fld_2ndQPPPaid_1 = fld_50331;                                   // 45, 63
    fld_2ndQPPPayable = fld_2ndQPPPayable_1 = required.second;      // 46, 66
}

void TaxData_RC381::addPlans(const Contributions& paid, const Contributions& required)
{
    const Contributions overpaid = paid - required;
    fld_TotalBasePaid = paid.base;                                  // 49
    fld_TotalBasePayable = required.base;                           // 52
    fld_ExtraBasePaid = overpaid.base;                              // 53
    fld_TotalEnhPaid = paid.first;                                  // 56
    fld_TotalEnhPayable = required.first;                           // 59
    fld_ExtraEnhPaid = overpaid.first;                              // 60
    fld_Extra1stPaid = overpaid.baseAndFirst();                     // 61
    fld_Total2ndPaid = paid.second;                                 // 64
    fld_Total2ndPayable = required.second;                          // 67
    fld_Extra2ndPaid = overpaid.second;                             // 68
    fld_EmpPaidExtra = overpaid.total();                            // 69
}

void TaxData_RC381::calculatePart3a(const Contributions& required, double overpaid)
{
    fld_F30800_Part3a = required.base;                              // 70
    fld_From59 = required.first;                                    // 71
    fld_From67 = required.second;                                   // 72
    fld_F22215_Part3a = required.first + required.second;           // 73
    fld_F44800_Part3a = overpaid;                                   // 74
}

void TaxData_RC381::calculatePart3b(const EmployeesClaim& claim)
{
    fld_Part3b_line75 = claim.base.counted;
    fld_Part3b_line76 = claim.base.missing;
    fld_Part3b_line77 = claim.base.credited;
    fld_Part3b_line78 = claim.base.stillMissing;
    fld_Part3b_line79 = claim.base.sum;
    fld_Part3b_line80 = claim.secondForBase.all;
    fld_Part3b_line81 = claim.secondForBase.cpp;
    fld_Part3b_line82 = claim.secondForBase.qpp;
    fld_Part3b_line83 = claim.secondForBase.creditedOfCPP;
    fld_Part3b_line84 = claim.secondForBase.creditedOfQPP;
    fld_Part3b_line85 = claim.secondForBase.credited();
    fld_F30800_Part3b = claim.baseAmount();                         // 86
    fld_Part3b_line87 = claim.first.counted;
    fld_From60Negative = claim.first.missing;                       // 88
    fld_Part3b_line89 = claim.first.credited;
    fld_Part3b_line90 = claim.first.stillMissing;
    fld_Part3b_line91 = claim.first.sum;
    fld_Part3b_line92 = claim.secondForFirst;
    fld_Part3b_line93 = claim.firstAmount();
    fld_Part3b_line94 = claim.second.counted;
    fld_Part3b_line95 = claim.second.missing;
    fld_Part3b_line96 = claim.second.credited;
    fld_Part3b_line97 = claim.second.sum;
    fld_F22215_Part3b = claim.enhancedAmount();                     // 98
}

void TaxData_RC381::calculatePart4(const Contributions& overpaid)
{
    const double months = getMainTaxProvince() == Quebec ? 12 : monthsOfEarnings(m_iSelfEmpMonths, m_iMonthsA, m_bNoMonthProration);
    fld_PensionSelfInc = months * m_dSelfEmpEarnings / 12 + m_dSelfEmpEarningsExtra;                // 1
    fld_373 = m_dNonT4ElectedEarnings;                              // 2
    fld_399 = isPresent(-fld_EmpPaidExtra) ? m_dT4ElectedEarnings : 0;                              // 3
    fld_Part4_TotalSelfInc = atLeastZero(fld_PensionSelfInc + fld_373 + fld_399);                   // 4

    const Limits limits = hasMonthOnBusiness() ? Pension::limits(m_iSelfEmpMonths) : Limits{fld_YMPE, fld_YAMPE, fld_BasicExemption};
    const Wages wages = {.all = fld_TotalPensionInc, .counted = fld_IncSubjCPP + fld_IncSubjQPP, .shareOfCPP = fld_CPPRate,
                         .paidToCPP = fld_Part3_CPPPaid, .secondPaidToCPP = fld_50341,
                         .paidToQPP = fld_QPPPaid, .secondPaidToQPP = fld_50331, .overpaid = overpaid};
    const BusinessContributions business = businessContributions(fld_Part4_TotalSelfInc, wages, limits);
    showCoveredByFirst(business);
    showCoveredBySecond(business);
    showEarnings(business, limits);
    showPayable(business);
    showDeduction(business);
}

void TaxData_RC381::showCoveredByFirst(const BusinessContributions& b)
{
    fld_Part4_1stCPPPaid_1 = fld_Part3_CPPPaid;                     // 5
    fld_Part4_line6 = fld_Part4_line16 = b.cpp.overpaid;
    fld_Part4_line7 = b.cpp.kept;
    fld_Part4_line8 = fld_Part4_line19 = b.missing;
    fld_Part4_line9 = fld_Part4_line20 = b.cpp.missing;
    fld_Part4_line10 = b.cpp.overpaidSecond;
    fld_Part4_line11 = fld_Part4_line23 = b.cpp.credited;
    fld_Part4_line12 = fld_Part4_line12_1 = b.cpp.sum;
    fld_Part4_line13 = b.cpp.earnings;
    fld_1stQPPPaid_1 = fld_QPPPaid;                                 // 14
    fld_Part4_line15 = b.overpaid;
    fld_Part4_line17 = b.qpp.overpaid;
    fld_Part4_line18 = b.qpp.kept;
    fld_Part4_line21 = b.qpp.missing;
    fld_Part4_line22 = b.overpaidSecond;
    fld_Part4_line24 = b.qpp.overpaidSecond;
    fld_Part4_line25 = b.qpp.credited;
    fld_Part4_line26 = fld_Part4_Line26_1 = b.qpp.sum;
    fld_Part4_line27 = b.qpp.earnings;
    fld_Part4_PensionIncCalc = b.covered();                         // 28
}

void TaxData_RC381::showCoveredBySecond(const BusinessContributions& b)
{
    fld_Part4_2ndCPPPaid = fld_50341;                               // 29
    fld_Part4_line30 = fld_Part4_line34 = b.second.overpaid;
    fld_Part4_line31 = fld_Part4_line35 = b.second.overpaidToCPP;
    fld_Part4_line32 = b.second.keptOfCPP;
    fld_Part4_2ndQPPPaid = fld_50331;                               // 33
    fld_Part4_line36 = b.second.overpaidToQPP;
    fld_Part4_line37 = b.second.keptOfQPP;
    fld_Part4_line38 = b.second.kept;
    fld_Part4_line39 = b.second.missing;
    fld_Part4_line40 = b.second.credited;
    fld_Part4_line41 = fld_Part4_line41_1 = b.second.sum;
    fld_Part4_line42 = b.second.earnings;
}

void TaxData_RC381::showEarnings(const BusinessContributions& b, const Limits& limits)
{
    fld_Part4_From4 = b.earnings;                                   // 43
    fld_Part4_11Part3 = fld_IncSubjCPP;                             // 44
    fld_Part4_31Part3 = fld_IncSubjQPP;                             // 45
    fld_Part4_line46 = b.together;
    fld_Part4_DPart2 = limits.firstCeiling;                         // 47
    fld_Part4_EPart2 = limits.exemption;                            // 48
    fld_Part4_MaxCPPIncAllowed = b.room;                            // 49
    fld_Part4_PensionIncCalc_2 = b.covered();                       // 50
    fld_Part4_CPPIncRoom = b.roomLeft;                              // 51
    fld_Part4_SelfIncCovered = fld_Part4_SelfIncCovered_1 = b.withinRoom;                           // 52, 53

    const auto ifExempt = [&b](double amount) { return b.leavesExemption ? amount : 0; };
    fld_Part4_BasicExemption = ifExempt(limits.exemption);          // 54
    fld_Part4_TotalEmpInc = ifExempt(fld_TotalPensionInc);          // 55
    fld_Part4_line56 = b.exemptionLeft;
    fld_Part4_TotalSelfInc_2 = ifExempt(b.earnings);                // 57
    fld_Part4_line58 = ifExempt(b.room);
    fld_Part4_line59 = b.aboveRoom;
    fld_Part4_line60 = b.exempt;
    fld_Part4_SelfIncSubj1stCPP = fld_Part4_line61_1 = fld_Part4_line61_2 = b.forFirst;             // 61

    const auto ifAbove = [&b](double amount) { return b.exceedsFirstCeiling ? amount : 0; };
    fld_Part4_Max2ndAdnCntr = ifAbove(limits.betweenCeilings());    // 62
    fld_Part4_line63 = ifAbove(b.second.earnings);
    fld_Part4_line64 = atLeastZero(b.roomForSecond);
    fld_Part4_TotalSelfInc_3 = ifAbove(b.earnings);                 // 65
    fld_Part4_line66 = ifAbove(b.exemptionLeft);
    fld_Part4_line67 = b.afterExemption;
    fld_Part4_line68 = ifAbove(b.forFirst);
    fld_Part4_line69 = b.notForFirst;
    fld_Part4_SelfIncSubj2ndCPP = fld_Part4_66_1 = b.forSecond;     // 70
}

void TaxData_RC381::showPayable(const BusinessContributions& b)
{
    fld_Part4_BaseCntrPayable = b.required.base;                    // 71
    fld_Part4_EnhCntrPayable = b.required.first;                    // 72
    fld_Part4_2ndCntrPayable = b.required.second;                   // 73
    fld_Part4_AdnCntrPayable = b.required.first + b.required.second;                                // 74
    fld_Part4_TotalCntrPayable = b.required.total();                // 75
    fld_Part4_CntrExtraIfPositive = b.overpaidOnWages;
    fld_Part4_IncCovered = 2 * b.overpaidOnWages;                   // 76
    fld_Part4_ExtraCntrNeeded = b.payable;                          // 77
    fld_Part4_From77 = 2 * b.refund;
    fld_Part4_F44800 = b.refund;                                    // 78
}

void TaxData_RC381::showClaimOnWages(const Contributions& paid, const Contributions& required, const EmployeesClaim& claim)
{
    const Contributions overpaid = paid - required;
    fld_Part4_BasePaid = paid.base;                                 // 79
    fld_Part4_BasePayable = required.base;                          // 80
    fld_Part4_BaseCntrExtr = overpaid.base;                         // 81
    fld_Part4_line82 = claim.base.counted;
    fld_Part4_line83 = claim.base.missing;
    fld_Part4_line84 = claim.base.credited;
    fld_Part4_line85 = claim.base.stillMissing;
    fld_Part4_line86 = claim.base.sum;
    fld_Part4_line87 = claim.secondForBase.all;
    fld_Part4_line88 = claim.secondForBase.cpp;
    fld_Part4_line89 = claim.secondForBase.qpp;
    fld_Part4_line90 = claim.secondForBase.creditedOfCPP;
    fld_Part4_line91 = claim.secondForBase.creditedOfQPP;
    fld_Part4_line92 = claim.secondForBase.credited();
    fld_Part4_F30800 = claim.baseAmount();                          // 93
    fld_Part4_EnhPaid = paid.first;                                 // 94
    fld_Part4_EnhPayable = required.first;                          // 95
    fld_Part4_EnhCntrExtr = overpaid.first;                         // 96
    fld_Part4_EnhClaim1 = claim.first.counted;                      // 97
    fld_Part4_From96Positive = claim.first.missing;                 // 98
    fld_Part4_line99 = claim.first.credited;
    fld_Part4_line100 = claim.first.stillMissing;
    fld_Part4_EnhClaim2 = claim.first.sum;                          // 101
    fld_Part4_line102 = claim.secondForFirst;
    fld_Part4_line103 = fld_Part4_line111 = claim.firstAmount();
    fld_Part4_2ndPaid = paid.second;                                // 104
    fld_Part4_2ndPayable = required.second;                         // 105
    fld_Part4_2ndCntrExtr = overpaid.second;                        // 106
    fld_Part4_line107 = claim.second.counted;
    fld_Part4_106Positive = claim.second.missing;                   // 108
    fld_Part4_line109 = claim.second.credited;
    fld_Part4_line110 = claim.second.sum;
    fld_Part4_F22215 = claim.enhancedAmount();                      // 112
}

void TaxData_RC381::showDeduction(const BusinessContributions& b)
{
    fld_Part4_BaseCntrPayable_1 = b.required.base;
    fld_Part4_F31000 = fld_Part4_line122 = b.half.base;             // 113
    fld_Part4_EnhCntrPayable_1 = b.required.first;
    fld_Part4_SelfIncEnhCPPCntrHalf = fld_Part4_line121 = fld_Part4_line125 = b.half.first;         // 114
    fld_Part4_SelfIncFirstCPPCntrHalf = b.half.baseAndFirst();      // 115
    fld_Part4_EmpPaidExtraIfGT0 = b.overpaidOnWages;                // 116
    fld_Part4_SelfInc1stPayable = b.afterOverpaid;                  // 117
    fld_Part4_Max9899 = b.fromWages;
    fld_Part4_line118 = fld_Part4_line119 = fld_Part4_line123 = b.baseFromWages;
    fld_Part4_line120 = fld_Part4_line126 = b.firstFromWages;
    fld_Part4_line124 = b.baseLeft;
    fld_Part4_line127 = b.firstLeft;
    fld_Part4_From73 = b.required.second;
    fld_Part4_line128 = fld_Part4_line129 = b.half.second;
    fld_Part4_line130 = b.overpaidLeft;
    fld_Part4_line131 = b.secondLeft;
    fld_Part4_F22200 = b.deduction;                                 // 132
}

void TaxData_RC381::getCPPRelatedAmounts(double& line30800, double& line44800, double& line22200, double& line22215, double& line31000,
                                         double& line42100) const
{
    line30800 = line44800 = line22200 = line22215 = line31000 = line42100 = 0;
    if (usePart3OtherwisePart4()) {                                 // Part 3a or 3b, and the other is 0
        line30800 = fld_F30800_Part3a + fld_F30800_Part3b;
        line44800 = fld_F44800_Part3a;
        line22215 = fld_F22215_Part3a + fld_F22215_Part3b;
    } else {
        line30800 = fld_Part4_F30800;
        line44800 = fld_Part4_F44800;
        line22200 = fld_Part4_F22200;
        line22215 = fld_Part4_F22215;
        line31000 = fld_Part4_F31000;
        line42100 = atLeastZero(fld_Part4_ExtraCntrNeeded);
    }
}

int TaxData_RC381::Validate(unsigned char, std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    checkWages(reportIf);
    reportIf(exceeds(fld_A, fld_B), fld_B, "CPPable months at line A cannot exceed QPPable months at line B.");
    checkBusiness(reportIf);
    return reportIf.count();
}

void TaxData_RC381::WriteNetfile(unsigned char, NetfileGenObjParamStru& filing)
{
    const bool filesQPP = fld_QPPPaid.isPresent() || m_iQPPCount > 0 || m_bFileQPPLines;
    if (filesQPP)
        fileWages(fld_QPPPaid, fld_50331, fld_50329, filing);
    if (fld_50339.isPresent() || fld_Part3_CPPPaid.isPresent() || (m_bFileCPPIfNoQPP && !filesQPP) || m_bFileCPPLines)
        fileWages(fld_Part3_CPPPaid, fld_50341, fld_50339, filing);
    if (getMainTaxProvince() != Quebec) {
        if (fld_HasPlacementAgencyIncome)
            fileAgencyIncome(fld_PensionSelfInc, m_dSelfEmpEarnings, filing);
        NETFILE_DOLLAR_FIELD_Func(fld_373.line, fld_373, filing);
        NETFILE_DOLLAR_FIELD_Func(fld_399.line, fld_399, filing);
    }
    fileMonths(filing);
}

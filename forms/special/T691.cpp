#include "forms/special/T691.h"
#include "core/TaxYear.h"
#include "corvane/Filing.h"

TaxData_T691New::TaxData_T691New() : CTaxData_Form(T691) {}

const CField* TaxData_T691New::placeOf(int line) const
{
    return line == 40427 ? &fld_CarryOverLastY : line == 24900 ? &fld_67911 : &fld_67930;
}

int TaxData_T691New::CalculateToLine65andMinitaxCarryOverAndLine102()
{
    calcF67860();
    adjustIncome();
    addGains();
    addSecurityOptions();
    addLosses();
    addHalfOfDeductions();
    calculateMinimumAmount();

    // Part 2
    fld_64 = fld_35000_2 + fld_40425;                                               // 4
    fld_TaxB4MTCarryOver = atLeastZero(fld_60 - fld_64);                            // 5
    applyCarryover();
    fld_MTCarryOver = fld_CarryOverApplied;                                         // 6
    fld_BasicFedTax = atLeastZero(fld_TaxB4MTCarryOver - fld_MTCarryOver);          // 7
    fld_BasicFedTax_1 = fld_BasicFedTax_2 = fld_96 = fld_BasicFedTax;

    // Part 6
    fld_98 = atLeastZero(fld_96 - fld_Line20T1206);                                 // 3
    fld_100 = std::max(fld_98.value, fld_99.value);                                 // 5
    fld_Line20T1206_1 = fld_Line20T1206;                                            // 6
    fld_102 = fld_100 + fld_Line20T1206_1;                                          // 7
    return 0;
}

// Part 9

void TaxData_T691New::calcF67860()
{
    fld_15 = atLeastZero(fld_IncGas) + atLeastZero(fld_IncFrgnRes) + atLeastZero(fld_IncCls43);
    fld_67860 = atLeastZero(fld_12 - fld_15);
}

// Part 1

void TaxData_T691New::adjustIncome()
{
    fld_6782 = atLeastZero(fld_2 - atLeastZero(fld_3));                             // 4
    fld_6783 = atLeastZero(fld_5 - atLeastZero(fld_6));                             // 7
    fld_6784 = fld_8 + fld_9 + fld_10;                                              // 11
    fld_page1_result_1 = fld_page1_result = fld_1 + fld_6782 + fld_6783 + fld_6784; // 12 and 13
}

void TaxData_T691New::addGains()
{
    fld_ResPropFlowthru = fld_67860;                                                // 14
    fld_CapGain.fillUnless(fld_CapGain_overwrite, m_CapGainFromSch3);               // 15
    fld_AfterF67870 = fld_MtgForeClse + fld_67880 + fld_67870;                      // 19
    fld_B4F12700 = fld_CapGain - fld_AfterF67870;                                   // 20
    fld_AfF12700 = fld_B4F12700 - fld_F12700;                                       // 22
    fld_CapGainPart = fld_CapGain < 0 ? 0 : fld_B4F12700 < 0 ? -std::min(fld_F12700.value, -fld_AfF12700) : fld_AfF12700.value;     // 23
    fld_ResultT1170 = fld_FromT1170 * Tax::MinimumTaxGivenSecurities;               // 24
    fld_ResultB4SecOption = fld_page1_result_1 + fld_ResPropFlowthru + fld_CapGainPart + fld_ResultT1170;       // 25
}

void TaxData_T691New::addSecurityOptions()
{
    fld_67910 = fld_T4Box39_91 + fld_B4F67910;                                      // 28
    fld_67911_a = fld_67911 * Tax::MinimumTaxDeductedGains;                         // 29
    fld_B4F67914 = fld_67910 - fld_67911_a;                                         // 30
    fld_67914_a = fld_67914 * Tax::MinimumTaxDeductedGains;                         // 31
    fld_Line32 = atLeastZero(fld_B4F67914 - fld_67914_a);
    fld_Line33_1 = fld_Line33 = fld_ResultB4SecOption + fld_Line32;                 // 33 and 34
    fld_67918 = fld_Line35 + fld_Line36 + fld_Line37;                               // 38
    fld_ResultSecOption2 = fld_67918 + fld_AfF67918;                                // 40
}

void TaxData_T691New::addLosses()
{
    if (!fld_B4F67920.isZero())
        fld_67920 = 0;                                                              // 42: only one of them is filled in
    fld_AfF67922 = fld_B4F67920 + fld_67920 + fld_AfF67920 + fld_67922;             // 45
    fld_ResultLine46 = fld_Line33_1 + fld_ResultSecOption2 + fld_AfF67922;          // 46
}

void TaxData_T691New::addHalfOfDeductions()
{
    fld_AfF25100 = fld_B4F67920 + fld_67920;                                        // 48
    fld_Line49 = fld_F25100 - fld_AfF25100;
    fld_AfF25200 = fld_AfF67920;                                                    // 51
    fld_Line52 = fld_F25200 - fld_AfF25200;
    fld_CreditLine55_1 = fld_CreditLine55 = fld_Line49 + fld_Line52 + fld_F21200 + fld_F21400;                   // 55 and 56
    fld_CreditLine65 = fld_CreditLine55_1 + fld_F21500 + fld_F21900 + fld_F22200 + fld_F22215 + fld_F22300 + fld_F23100 + fld_F24400
                       + fld_F25500;

    fld_67924 = fld_InterstF22100 + fld_PremiumF22100 + fld_FinExpF22100;           // 69
    fld_67926 = fld_CommExp + fld_LegalExp + fld_RepayExp + fld_ExcessEPSP + fld_FrfeitEPSP + fld_RepayWageLoss; // 77
    fld_OfceEmpyExp = atLeastZero(fld_F22900 - fld_67926);                          // 78
    fld_CreditLine79 = fld_CreditLine65 + fld_67924 + fld_OfceEmpyExp;
    fld_ResultTopup = fld_CreditLine79 * Tax::MinimumTaxAddedDeductions;                      // 81
    fld_ResultBefore = fld_ResultLine46;                                            // 82
    fld_ResultTotal_1 = fld_ResultTotal = fld_ResultTopup + fld_ResultBefore;       // 83 and 84
}

void TaxData_T691New::calculateMinimumAmount()
{
    fld_44_e = fld_from_F180 * Tax::shareOfGrossUp(Tax::OtherDividendGrossUp);      // 85
    fld_F120MinusF180 = fld_from_F120 - fld_from_F180;                              // C
    fld_44_f = fld_F120MinusF180 * Tax::shareOfGrossUp(Tax::DividendGrossUp);       // 86
    fld_DvndCredit = fld_44_e + fld_44_f;                                           // 87
    fld_CapGainReductionCredit = fld_F25400 * Tax::MinimumTaxDeductedGains;         // 88
    fld_Credit89 = fld_DvndCredit + fld_CapGainReductionCredit;
    fld_Credit90 = fld_F25395 * 2;
    fld_Line91 = fld_F25395;
    fld_Credit92 = fld_Credit90 - fld_Line91;
    fld_B4AdjTaxInc = fld_Credit89 + fld_Credit92;                                  // 93
    fld_AdjTaxInc = atLeastZero(fld_ResultTotal_1 - fld_B4AdjTaxInc);               // 94
    fld_NetAdjTaxInc = atLeastZero(fld_AdjTaxInc - Tax::MinimumTaxExemption);       // 96
    fld_GrossMiniAmt_1 = fld_GrossMiniAmt = fld_NetAdjTaxInc * Tax::MinimumTaxRate; // 98 and 99

    fld_L107_a = fld_AfterF34900 = fld_35000_1 - fld_F34900;                        // 102
    fld_L107 = fld_L107_a * Tax::MinimumTaxShareOfCredits;                                   // 103
    fld_L108_a = fld_F34900;
    fld_L108 = fld_L108_a * Tax::MinimumTaxShareOfDonations;                        // 104
    fld_B4MinAmt = fld_L107 + fld_L108 + fld_LoggingCredit + fld_Sec119Credit;      // 107
    fld_MinAmt = atLeastZero(fld_GrossMiniAmt_1 - fld_B4MinAmt);                    // 108
    fld_MinAmt_1 = fld_MinAmt_2 = fld_99 = fld_122 = fld_MinAmt;
}

// Part 8, lines 1 to 12

void TaxData_T691New::applyCarryover()
{
    fld_119 = fld_TaxB4MTCarryOver;                                                 // 2
    fld_part8_4 = fld_119 + fld_part8_3;
    fld_part8_8 = fld_FedTaxT1206_1 + fld_part8_6 + fld_part8_7;
    fld_121 = fld_part8_4 - fld_part8_8;                                            // 9
    fld_MaxCarryOver = atLeastZero(fld_121 - fld_122);                              // 11
    fld_CarryOverApplied.allUnless(fld_ws_overwrite_CarryOverApplied,
                                   std::min(fld_CarryOverLastY.value, fld_MaxCarryOver.value));     // 12
}

int TaxData_T691New::CalculateToLine95()
{
    // Part 3
    fld_NonResiSurtax = 0;                                                          // 2
    fld_part3_4 = fld_FromT2203.isZero() ? fld_NonResiSurtax : fld_FromT2203;
    fld_69 = fld_BasicFedTax_1 + fld_part3_4 + fld_RecaptureInvTaxCredit;           // 6
    fld_72 = fld_FedFrgnTC + fld_fed_loggingcredit;                                 // 9
    fld_FedTaxPayable = atLeastZero(fld_69 - fld_72);                               // 10
    fld_B4RegFedTaxPayable = fld_FedPolTC + fld_ITCFromT2038 + fld_41400;           // 14
    fld_RegFedTaxPayable_1 = fld_RegFedTaxPayable = atLeastZero(fld_FedTaxPayable - fld_B4RegFedTaxPayable);     // 15

    creditForeignTax();

    // Part 5
    fld_NetMinTaxPayable = atLeastZero(fld_MinAmt_1 - fld_SpclFrgnTC_1);            // 3
    fld_93 = fld_part3_4;                                                           // 5
    fld_94 = atLeastZero(fld_RegFedTaxPayable_1 - fld_93);                          // 6
    fld_part5_AfSurTax = atLeastZero(fld_NetMinTaxPayable - fld_94);                // 7
    fld_part5_8 = fld_ITCFromT2038;
    fld_part5_10 = atLeastZero(fld_part5_8 - fld_part5_9);
    fld_95 = m_bDiedInYear ? 0 : atLeastZero(fld_part5_AfSurTax - fld_part5_10);    // 11
    return 0;
}

// Part 4

void TaxData_T691New::creditForeignTax()
{
    fld_67940.atMost(fld_CapGainPart);                                              // 3
    fld_67940.atLeast(0);
    fld_81 = atLeastZero(fld_79 + fld_80 + fld_67940);                              // 4
    fld_83 = fld_81 * Tax::MinimumTaxRate;                                          // 6
    fld_84 = fld_84_a * Tax::MinimumTaxForeignTax;                                  // 7
    fld_86 = atLeastZero(fld_84 + fld_85);                                          // 9
    fld_87 = std::min(fld_83.value, fld_86.value);                                  // 10
    fld_SpclFrgnTC_1 = fld_SpclFrgnTC = std::max(fld_87.value, fld_FedFrgnTC.value);                            // 11
}

int TaxData_T691New::CalculateToEnd()
{
    // Part 6
    fld_103 = fld_NetMinTaxPayable;                                                 // 8
    fld_part6_10 = 0;
    fld_part6_11 = getMainTaxProvince() > Yukon ? fld_part6_9.value : 0;
    fld_part6_12 = fld_103 + fld_part6_11;
    fld_67930 = fld_95.isZero() ? 0 : std::max(fld_part6_12.value, fld_Line24T1206.value);                      // 14

    addToCarryover();

    const bool hasResources = !isZero(m_ResourceIndicator1) || !isZero(m_ResourceIndicator2);
    const bool hasShelter = !fld_95.isZero() && (hasResources || !isZero(m_ShelterIndicator));
    fld_t1con_6782 = fld_6782;
    fld_t1con_6783 = fld_6783;
    fld_t1con_6784 = hasShelter && !fld_6784.isPresent() ? 1 : fld_6784.value;
    fld_t1con_6786 = hasResources && !fld_67860.isPresent() ? 1 : fld_67860.value;
    return 0;
}

// Part 7, and the rest of Part 8

void TaxData_T691New::addToCarryover()
{
    fld_part7_4 = fld_BasicFedTax_2 + fld_part7_RecapITC;
    fld_part7_7 = fld_part7_LoggingTC + fld_F41600;
    fld_part7_8 = atLeastZero(fld_part7_4 - fld_part7_7);                           // 8: credits that weren't used are no tax paid
    fld_part7_9 = fld_SpclFrgnTC;
    fld_part7_10 = fld_FedFrgnTC;
    fld_part7_AfFTC = atLeastZero(fld_part7_9 - fld_part7_10);                      // 11
    fld_taxForSpecialFTC = fld_86;
    fld_taxAllForeign = fld_84_a + fld_85;
    fld_115 = fld_part7_AfFTC * div(fld_taxForSpecialFTC, fld_taxAllForeign, 0);    // 12
    fld_116 = fld_part7_8 + fld_115;                                                // 13
    fld_CarryOverAdd = m_bDiedInYear ? 0 : atLeastZero(fld_MinAmt_2 - fld_116);     // 14

    fld_125 = fld_CarryOverLastY - fld_CarryOverApplied;                            // 13
    fld_126 = fld_CarryOverAdd;
    fld_127 = fld_125 + fld_126;
    fld_128.atMost(fld_127);                                                        // 16
    fld_CarryOverNextY = atLeastZero(fld_127 - fld_128);                            // 17
}

double TaxData_T691New::getProvAMTAmount() const { return m_bDiedInYear ? 0 : atLeastZero(fld_MinAmt_2 - fld_BasicFedTax_2); }

void TaxData_T691New::WriteNetfile(unsigned char, NetfileGenObjParamStru& filing)
{
    for (CFloatField* amount : {&fld_t1con_6782, &fld_t1con_6783, &fld_t1con_6784, &fld_t1con_6786, &fld_67880, &fld_67870, &fld_67910,
                                &fld_67911, &fld_67914, &fld_67918, &fld_67920, &fld_67922, &fld_67924, &fld_67926, &fld_67930, &fld_67940})
        NETFILE_DOLLAR_FIELD_Func(amount->line, *amount, filing);
}

bool TaxData_T691New::ShouldBeImported(unsigned char, ENUMTYPE_PROVINCE) { return fld_CarryOverNextY.isPresent(); }

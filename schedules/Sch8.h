#pragma once
#include "schedules/CPPElections.h"
#include "schedules/PensionContributions.h"

/**
 * Schedule 8: contributions to the Canada Pension Plan (CPP) on wages, on a business and on other earnings, and what was overpaid. For
 * wages in Quebec as well there is Form RC381. Comments give the schedule's lines.
 */
class WRENFOLD_API TaxData_Sch8_14 : public CPPElectionForm {
public:
    TaxData_Sch8_14();

    bool getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent) override;
    int Validate(unsigned char mode, std::list<CString>& messages) override;
    void Warning(std::list<CString>& messages) override;
    void WriteNetfile(unsigned char pass, NetfileGenObjParamStru& filing) override;

    // The host sets what isn't stored, works out the months, calculates, and takes over the lines of the return.
    int mockCPPQPPMonthIfNeeded();
    int Calculate01() override;
    void calculatePart3();
    void getCPPRelatedAmounts(double& line30800, double& line44800, double& line22200, double& line22215, double& line31000,
                              double& line42100) const override;

    bool isF374Allowed() const override;
    Questions questions() const override { return {m_bCPT30Applicable, m_bF372Applicable, m_bF374Applicable}; }
    bool mayOverwriteMonths() const;                            // box A
    bool doWeUsePart3or5() const;                               // there are wages
    bool doUsePart5WithSelfInc() const;                         // and contributions are due on other earnings as well
    double getEmpUnderDeduction() const;                        // 1 if too little was deducted on wages

    // Part 2: months, and the limits of so many months
    FIELD(CBoolField, fld_bCPT16E, .yearly = true);             // the agency has approved a Form CPT16
    FIELD(CBoolField, fld_overwrite_A, .yearly = true);         // people count the months themselves
    FIELD(CFloatField, fld_A, .initial = 12, .decimals = 0);    // A
    FIELD(CFloatField, fld_YAMPE);                              // B
    FIELD(CFloatField, fld_YMPE);                               // C
    FIELD(CFloatField, fld_BasicExemption);                     // D
    FIELD(CFloatField, fld_Max2ndAdnCntr);                      // E

    // Part 3: wages
    FIELD(CFloatField, fld_50339, .line = 50339);               // 1
    FIELD(CFloatField, fld_EmpPensionInc);                      // 2
    FIELD(CFloatField, fld_RegMaxCppInc);                       // 3
    FIELD(CFloatField, fld_2ndCPPInc);                          // 4
    FIELD(CFloatField, fld_1stCPPInc);                          // 5
    FIELD(CFloatField, fld_BasicExmp);                          // 6
    FIELD(CFloatField, fld_NetCPPInc);                          // 7
    FIELD(CFloatField, fld_50340, .line = 50340);               // 8
    FIELD(CFloatField, fld_ws_50340_2dprint);                   // as printed
    FIELD(CFloatField, fld_BaseCPPPaid_a);                      // 9: what the rate applies to
    FIELD(CFloatField, fld_BaseCPPPaid);                        // 9
    FIELD(CFloatField, fld_EnhCPPPaid);                         // 10
    FIELD(CFloatField, fld_BaseCPPPayable_a);                   // 11: what the rate applies to
    FIELD(CFloatField, fld_BaseCPPPayable);                     // 11
    FIELD(CFloatField, fld_EnhCPPPayable_a);                    // 12: what the rate applies to
    FIELD(CFloatField, fld_EnhCPPPayable);                      // 12
    FIELD(CFloatField, fld_1stCPPPayable);                      // 13
    FIELD(CFloatField, fld_50341, .line = 50341);               // 14
    FIELD(CFloatField, fld_ws_50341_2dprint);                   // as printed
    FIELD(CFloatField, fld_2ndCPPPayable_a);                    // 15: what the rate applies to
    FIELD(CFloatField, fld_2ndCPPPayable);                      // 15
    FIELD(CFloatField, fld_part3_from9);                        // 16
    FIELD(CFloatField, fld_part3_from11);                       // 17
    FIELD(CFloatField, fld_part3_BaseExtra);                    // 18
    FIELD(CFloatField, fld_part3_from10);                       // 19
    FIELD(CFloatField, fld_part3_from12);                       // 20
    FIELD(CFloatField, fld_part3_EnhExtra);                     // 21
    FIELD(CFloatField, fld_part3_1stExtra);                     // 22
    FIELD(CFloatField, fld_part3_from14);                       // 23
    FIELD(CFloatField, fld_part3_from15);                       // 24
    FIELD(CFloatField, fld_part3_2ndExtra);                     // 25
    FIELD(CFloatField, fld_part3_ExtraPaid);                    // 26

    // Part 3a: more was paid than required
    FIELD(CFloatField, fld_part3a_F30800);                      // 27
    FIELD(CFloatField, fld_part3a_from20);                      // 28
    FIELD(CFloatField, fld_part3a_from24);                      // 29
    FIELD(CFloatField, fld_part3a_F22215);                      // 30
    FIELD(CFloatField, fld_part3a_ovrpmt);                      // 31

    // Part 3b: not more was paid than required
    FIELD(CFloatField, fld_part3b_line32);                      // 32
    FIELD(CFloatField, fld_part3b_line33);                      // 33
    FIELD(CFloatField, fld_part3b_line34);                      // 34
    FIELD(CFloatField, fld_part3b_line35);                      // 35
    FIELD(CFloatField, fld_part3b_line36);                      // 36
    FIELD(CFloatField, fld_part3b_line37);                      // 37
    FIELD(CFloatField, fld_part3b_F30800);                      // 38
    FIELD(CFloatField, fld_part3b_line39);                      // 39
    FIELD(CFloatField, fld_part3b_line40);                      // 40
    FIELD(CFloatField, fld_part3b_line41);                      // 41
    FIELD(CFloatField, fld_part3b_line42);                      // 42
    FIELD(CFloatField, fld_part3b_line43);                      // 43
    FIELD(CFloatField, fld_part3b_line44);                      // 44
    FIELD(CFloatField, fld_part3b_line45);                      // 45
    FIELD(CFloatField, fld_part3b_line46);                      // 46
    FIELD(CFloatField, fld_part3b_line47);                      // 47
    FIELD(CFloatField, fld_part3b_line48);                      // 48
    FIELD(CFloatField, fld_part3b_line49);                      // 49
    FIELD(CFloatField, fld_part3b_F22215);                      // 50

    FIELD(CBoolField, fld_HasPlacementAgencyIncome);            // through a placement agency, which files them

    // Part 4: a business and other earnings, without wages
    FIELD(CFloatField, fld_Part4_PensionSelfInc, .line = 50371);// 1
    FIELD(CFloatField, fld_Part4_50373, .line = 50373);         // 2
    FIELD(CFloatField, fld_Part4_3);                            // 3
    FIELD(CFloatField, fld_Part4_4);                            // 4
    FIELD(CFloatField, fld_Part4_YMPE);                         // 5
    FIELD(CFloatField, fld_Part4_2ndCPPCntr);                   // 6
    FIELD(CFloatField, fld_Part4_7);                            // 7
    FIELD(CFloatField, fld_Part4_BasicExemption);               // 8
    FIELD(CFloatField, fld_Part4_1stCPPCntr);                   // 9
    FIELD(CFloatField, fld_Part4_BaseCPPPayble_a);              // 10: what the rate applies to
    FIELD(CFloatField, fld_Part4_BaseCPPPayble);                // 10
    FIELD(CFloatField, fld_Part4_EnhCPPPayble_a);               // 11: what the rate applies to
    FIELD(CFloatField, fld_Part4_EnhCPPPayble);                 // 11
    FIELD(CFloatField, fld_Part4_2ndCPPPayble_a);               // 12: what the rate applies to
    FIELD(CFloatField, fld_Part4_2ndCPPPayble);                 // 12
    FIELD(CFloatField, fld_Part4_AdnCPPPayble);                 // 13
    FIELD(CFloatField, fld_Part4_F42100);                       // 14
    FIELD(CFloatField, fld_Part4_From10);                       // 15: what the rate applies to
    FIELD(CFloatField, fld_Part4_F31000);                       // 15
    FIELD(CFloatField, fld_Part4_From13);                       // 16
    FIELD(CFloatField, fld_Part4_F22200);                       // 17

    // Part 5: a business and other earnings, beside wages
    FIELD(CFloatField, fld_PensionSelfInc, .line = 50371);      // 1
    FIELD(CFloatField, fld_Part5_50373, .line = 50373);         // 2
    FIELD(CFloatField, fld_Part5_50399, .line = 50399);         // 3
    FIELD(CFloatField, fld_Part5_4);                            // 4
    FIELD(CFloatField, fld_Part5_from8Part3);                   // 5
    FIELD(CFloatField, fld_Part5_line6);                        // 6
    FIELD(CFloatField, fld_Part5_line7);                        // 7
    FIELD(CFloatField, fld_Part5_line8);                        // 8
    FIELD(CFloatField, fld_Part5_line9);                        // 9
    FIELD(CFloatField, fld_Part5_line10);                       // 10
    FIELD(CFloatField, fld_Part5_from10);                       // 11: what the rate applies to
    FIELD(CFloatField, fld_Part5_line11);                       // 11
    FIELD(CFloatField, fld_Part5_from14Part3);                  // 12
    FIELD(CFloatField, fld_Part5_line13);                       // 13
    FIELD(CFloatField, fld_Part5_line14);                       // 14
    FIELD(CFloatField, fld_Part5_line15);                       // 15
    FIELD(CFloatField, fld_Part5_line16);                       // 16
    FIELD(CFloatField, fld_Part5_line17);                       // 17
    FIELD(CFloatField, fld_Part5_from17);                       // 18: what the rate applies to
    FIELD(CFloatField, fld_Part5_line18);                       // 18
    FIELD(CFloatField, fld_Part5_line19);                       // 19
    FIELD(CFloatField, fld_Part5_from2Part3);                   // 20
    FIELD(CFloatField, fld_Part5_line21);                       // 21
    FIELD(CFloatField, fld_Part5_YMPE);                         // 22
    FIELD(CFloatField, fld_Part5_BasicExemption);               // 23
    FIELD(CFloatField, fld_Part5_1stCPPInc);                    // 24
    FIELD(CFloatField, fld_Part5_1stCPPIncCovered);             // 25
    FIELD(CFloatField, fld_Part5_1stCPPIncNotCovered);          // 26
    FIELD(CFloatField, fld_Part5_line27);                       // 27
    FIELD(CFloatField, fld_Part5_from23);                       // 28
    FIELD(CFloatField, fld_Part5_from1Part3);                   // 29
    FIELD(CFloatField, fld_Part5_line30);                       // 30
    FIELD(CFloatField, fld_Part5_TotalSelfInc);                 // 31
    FIELD(CFloatField, fld_Part5_from24);                       // 32
    FIELD(CFloatField, fld_Part5_line33);                       // 33
    FIELD(CFloatField, fld_Part5_line34);                       // 34
    FIELD(CFloatField, fld_ErnSubj1stCntr);                     // 35
    FIELD(CFloatField, fld_Part5_2ndMaxAdnCntr);                // 36
    FIELD(CFloatField, fld_Part5_from18);                       // 37
    FIELD(CFloatField, fld_Part5_line38);                       // 38
    FIELD(CFloatField, fld_Part5_TotalSelfInc2);                // 39
    FIELD(CFloatField, fld_Part5_from30);                       // 40
    FIELD(CFloatField, fld_Part5_line41);                       // 41
    FIELD(CFloatField, fld_Part5_from35);                       // 42
    FIELD(CFloatField, fld_Part5_line43);                       // 43
    FIELD(CFloatField, fld_ErnSubj2ndCntr);                     // 44
    FIELD(CFloatField, fld_Part5_BaseCPPPayble_a);              // 45: what the rate applies to
    FIELD(CFloatField, fld_Part5_BaseCPPPayble);                // 45
    FIELD(CFloatField, fld_Part5_EnhCPPPayble_a);               // 46: what the rate applies to
    FIELD(CFloatField, fld_Part5_EnhCPPPayble);                 // 46
    FIELD(CFloatField, fld_Part5_2ndCPPPayble_a);               // 47: what the rate applies to
    FIELD(CFloatField, fld_Part5_2ndCPPPayble);                 // 47
    FIELD(CFloatField, fld_Part5_AdnCPPPayble);                 // 48
    FIELD(CFloatField, fld_Part5_53);                           // 49
    FIELD(CFloatField, fld_Part5_ExtraPaid);                    // 50: what the rate applies to
    FIELD(CFloatField, fld_Part5_54);                           // 50
    FIELD(CFloatField, fld_Part5_F42100);                       // 51
    FIELD(CFloatField, fld_Part5_44800_a);                      // 52: what the rate applies to
    FIELD(CFloatField, fld_Part5_44800);                        // 52
    FIELD(CFloatField, fld_Part5_BasePaid);                     // 53
    FIELD(CFloatField, fld_Part5_BasePayable);                  // 54
    FIELD(CFloatField, fld_Part5_BaseExtra);                    // 55
    FIELD(CFloatField, fld_Part5_line56);                       // 56
    FIELD(CFloatField, fld_Part5_line57);                       // 57
    FIELD(CFloatField, fld_Part5_line58);                       // 58
    FIELD(CFloatField, fld_Part5_line59);                       // 59
    FIELD(CFloatField, fld_Part5_line60);                       // 60
    FIELD(CFloatField, fld_Part5_line61);                       // 61
    FIELD(CFloatField, fld_Part5_30800);                        // 62
    FIELD(CFloatField, fld_Part5_EnhPaid);                      // 63
    FIELD(CFloatField, fld_Part5_EnhPayable);                   // 64
    FIELD(CFloatField, fld_Part5_EnhExtra);                     // 65
    FIELD(CFloatField, fld_Part5_line66);                       // 66
    FIELD(CFloatField, fld_Part5_line67);                       // 67
    FIELD(CFloatField, fld_Part5_line68);                       // 68
    FIELD(CFloatField, fld_Part5_line69);                       // 69
    FIELD(CFloatField, fld_Part5_line70);                       // 70
    FIELD(CFloatField, fld_Part5_line71);                       // 71
    FIELD(CFloatField, fld_Part5_line72);                       // 72
    FIELD(CFloatField, fld_Part5_2ndPaid);                      // 73
    FIELD(CFloatField, fld_Part5_2ndPayable);                   // 74
    FIELD(CFloatField, fld_Part5_2ndExtra);                     // 75
    FIELD(CFloatField, fld_Part5_line76);                       // 76
    FIELD(CFloatField, fld_Part5_line77);                       // 77
    FIELD(CFloatField, fld_Part5_line78);                       // 78
    FIELD(CFloatField, fld_Part5_line79);                       // 79
    FIELD(CFloatField, fld_Part5_line80);                       // 80
    FIELD(CFloatField, fld_Part5_F22215);                       // 81
    FIELD(CFloatField, fld_Part5_from45);                       // 82: what the rate applies to
    FIELD(CFloatField, fld_Part5_31000);                        // 82
    FIELD(CFloatField, fld_Part5_from46);                       // 83: what the rate applies to
    FIELD(CFloatField, fld_Part5_79);                           // 83
    FIELD(CFloatField, fld_Part5_80);                           // 84
    FIELD(CFloatField, fld_Part5_26Part3);                      // 85
    FIELD(CFloatField, fld_Part5_82);                           // 86
    FIELD(CFloatField, fld_Part5_83a);                          // 87: what the rate applies to
    FIELD(CFloatField, fld_Part5_83);                           // 87
    FIELD(CFloatField, fld_Part5_from83);                       // 88
    FIELD(CFloatField, fld_Part5_85);                           // 89
    FIELD(CFloatField, fld_Part5_86);                           // 90
    FIELD(CFloatField, fld_Part5_87);                           // 91
    FIELD(CFloatField, fld_Part5_88);                           // 92
    FIELD(CFloatField, fld_Part5_89);                           // 93
    FIELD(CFloatField, fld_Part5_90);                           // 94
    FIELD(CFloatField, fld_Part5_91);                           // 95
    FIELD(CFloatField, fld_Part5_92);                           // 96
    FIELD(CFloatField, fld_Part5_93a);                          // 97: what the rate applies to
    FIELD(CFloatField, fld_Part5_93);                           // 97
    FIELD(CFloatField, fld_Part5_94);                           // 98
    FIELD(CFloatField, fld_Part5_95);                           // 99
    FIELD(CFloatField, fld_Part5_96);                           // 100
    FIELD(CFloatField, fld_Part5_22200);                        // 101

    // Not stored: what the host sets before each calculation. Ours leaves some of these at 0 or false.
    int m_iProvince = 0;                                        // of residence
    bool m_bPeriodReturn = false;                               // the return is for a part of the year
    double m_dSelfEmpEarnings = 0;                              // of the year
    double m_dSelfEmpEarningsNotProrated = 0;
    double m_dCPT20NonT4Earnings = 0;                           // on which people choose to contribute
    double m_dCPT20T4Earnings = 0;
    bool m_bEmpPartFlagA = false;                               // either has wages filed though there are none
    bool m_bEmpPartFlagB = false;
    int m_iCPPMonths = 0;                                       // of the year, for the person's age, health and death
    int m_iSelfEmpMonths = 12;                                  // worked out from them
    bool m_bCPT30Applicable = false;                            // which questions are asked
    bool m_bF372Applicable = false;
    bool m_bF374Applicable = false;

    // An exemption divided between two parts of the year
    bool m_bSplitExemption = false;
    int m_iSplitMonth = 0;                                      // the last of the first part
    int m_iSplitMonthsExcluded = 0;                             // in the first part
    int m_iSplitMonthsEnded = 0;                                // at the end of the year
    double m_dSplitOtherEarnings = 0;
    double m_dSplitMaxEarnings = Tax::FirstPensionableEarnings;

private:
    Pension::Contributions paidOnWages() const { return Pension::deducted(fld_50340, fld_50341, Tax::BaseShareOfCPP); }
    Pension::Limits limitsOnBusiness(double exemption) const;
    double splitExemption() const;
    void calculatePart3a(const Pension::Contributions& required, double overpaid);
    void calculatePart3b(const Pension::EmployeesClaim& claim);
    void calculatePart4();
    void calculatePart5();

    // Part 5, page by page
    void showCoveredEarnings(const Pension::BusinessContributions& b);
    void showEarnings(const Pension::BusinessContributions& b, const Pension::Limits& limits);
    void showPayable(const Pension::BusinessContributions& b);
    void showClaimOnWages(const Pension::Contributions& paid, const Pension::Contributions& required);
    void showDeduction(const Pension::BusinessContributions& b);
};

#pragma once
#include "corvane/corvane.h"
#include "worksheets/SlipsAndOther.h"

/** Interest that no slip has, by kind. */
class WRENFOLD_API DataWSOtherInterest : public CWSBaseData {
public:
    using CWSBaseData::CWSBaseData;
    int Calculate() override;

    FIELD(CFloatField, fld_ws_9909_2);                          // of a bank
    FIELD(CFloatField, fld_ws_9910_2);                          // of bonds
    FIELD(CFloatField, fld_ws_9911_2);                          // of a trust
    FIELD(CFloatField, fld_ws_9912_2);                          // of mortgages
    FIELD(CFloatField, fld_total);
};

class WRENFOLD_API DataWSForeignSource : public SlipsAndOther {
public:
    using SlipsAndOther::SlipsAndOther;

    FIELD(CFloatField, fld_foreginsource_fromslip);
    FIELD(CFloatField, fld_foreginsource_other);
    FIELD(CFloatField, fld_total);
};

class WRENFOLD_API DataWSF22100 : public SlipsAndOther {
public:
    using SlipsAndOther::SlipsAndOther;

    FIELD(CFloatField, fld_carrycharge_slip);
    FIELD(CFloatField, fld_carrycharge_other);
    FIELD(CFloatField, fld_total);
};

/**
 * The Federal Worksheet: dividends, interest and carrying charges, the repayment of old age security (OAS) and employment insurance
 * (EI), and the additional deduction for security options. Comments give the numbers of its lines, which start anew with each part.
 */
class WRENFOLD_API TaxData_WS_D1 : public CTaxData_Form {
public:
    TaxData_WS_D1();

    bool getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent) override;
    const CField* placeOf(int line) const override;
    /** Lines 12000 to 12100 and 22100. */
    int Calculate01() override;
    /** Line 23500, which depends on net income before adjustments. */
    void CalculateF23500();
    void CalculateF24901();
    int Validate(unsigned char mode, std::list<CString>& messages) override;
    void WriteNetfile(unsigned char pass, NetfileGenObjParamStru& filing) override;

    double getF12000() const { return fld_ws_F12000; }
    double getF12010() const { return fld_ws_F12010; }
    double getF23500() const { return fld_F235_line21; }
    /** What decides whether EI is paid back. */
    double insuranceIncome() const;

    // Lines 12010 and 12000: taxable dividends. First those other than eligible, from slips,
    FIELD(CFloatField, fld_Box32T3);                            // 1
    FIELD(CFloatField, fld_Box25T4PS);                          // 2
    FIELD(CFloatField, fld_Box11T5);                            // 3
    FIELD(CFloatField, fld_Box130T5013);                        // 4
    FIELD(CFloatField, fld_NonElgDivGrossup);                   // 5
    // all of them from slips,
    FIELD(CFloatField, fld_FromT3);                             // 6
    FIELD(CFloatField, fld_FromT4PS);                           // 7
    FIELD(CFloatField, fld_FromT5);                             // 8
    FIELD(CFloatField, fld_FromT5013);                          // 9
    FIELD(CFloatField, fld_DivTotal1);                          // 10
    // and those without a slip: the actual amounts, and the taxable ones
    FIELD(CFloatField, fld_OtherElgDiv);                        // 11
    FIELD(CFloatField, fld_OtherElgDivGrossup);                 // 13
    FIELD(CFloatField, fld_OtherNonElgDiv);                     // 14
    FIELD(CFloatField, fld_OtherNonElgDivGrossup);              // 16
    FIELD(CFloatField, fld_DivTotal2);                          // 17
    FIELD(CFloatField, fld_ws_F12010);
    FIELD(CFloatField, fld_ws_F12000);

    // Line 12100: interest and other investment income
    FIELD(CFloatField, fld_12100_T3);                           // 1
    FIELD(CFloatField, fld_12100_T5);                           // 2
    FIELD(CFloatField, fld_12100_T5013);                        // 3
    FIELD(CFloatField, fld_12100_Credit);                       // 4: credited and not received
    FIELD(CFloatField, fld_12100_FromNOA);                      // 5: on a tax refund
    FIELD(CFloatField, fld_foreign_source);                     // 6
    WORKSHEET(DataWSForeignSource, fld_ws_foreign_source);
    FIELD(CFloatField, fld_interest_2);                         // 7: on no slip
    WORKSHEET(DataWSOtherInterest, fld_ws_interest_2);
    FIELD(CFloatField, fld_interest_Royalty);                   // 8
    FIELD(CFloatField, fld_interest_SubTotal);                  // 9
    FIELD(CFloatField, fld_interest_LastYear);                  // 10: of it, reported in earlier years
    FIELD(CFloatField, fld_interest);                           // 11
    FIELD(CFloatField, fld_interest_jointacct);                 // only filed: reported by the other holder of an account

    // Line 22100: carrying charges and interest expenses
    FIELD(CStringField, fld_charge_specify_1, .maxLength = 80);
    FIELD(CFloatField, fld_charge_1);
    WORKSHEET(DataWSF22100, fld_ws_charge_1);
    FIELD(CStringField, fld_charge_specify_2, .maxLength = 80);
    FIELD(CFloatField, fld_charge_2);                           // interest
    FIELD(CStringField, fld_charge_specify_3, .maxLength = 80);
    FIELD(CFloatField, fld_charge_3);
    FIELD(CFloatField, fld_22100, .line = 22100);
    FIELD(CBoolField, fld_review_221, .yearly = true);          // people reviewed the amounts
    // Information, not deducted
    FIELD(CFloatField, fld_221_6782);                           // loss from certified film property
    FIELD(CFloatField, fld_221_6784);                           // losses from carrying charges, limited partnerships and tax shelters
    FIELD(CFloatField, fld_221_6786);                           // resource property and flow-through shares
    FIELD(CFloatField, fld_221_6765);                           // statement of tax shelter loss or deduction

    // Line 23500: social benefits repayment
    FIELD(CFloatField, fld_F235_1);                             // 1: line 11300, OAS
    FIELD(CFloatField, fld_F235_2);                             // 2: line 14600, its supplements
    FIELD(CFloatField, fld_F235_3);                             // 3
    FIELD(CFloatField, fld_F235_20_T4AOAS);                     // 4: OAS paid back
    FIELD(CFloatField, fld_F235_5);                             // 5
    FIELD(CFloatField, fld_F235_F23400);                        // 6: line 23400
    FIELD(CFloatField, fld_F235_8_T4E);                         // 7 and 20: repayment of EI
    FIELD(CFloatField, fld_F235_F11700);                        // 8: line 11700, universal child care benefit
    FIELD(CFloatField, fld_F235_RDSP_income);                   // 9: line 12500, registered disability savings plan
    FIELD(CFloatField, fld_F235_UUCB_after);                    // 10
    FIELD(CFloatField, fld_F235_8);                             // 11
    FIELD(CFloatField, fld_F235_F21300);                        // 12: line 21300, what was paid back of line 11700
    FIELD(CFloatField, fld_F235_RDSP_income_repayment);         // 13: ... and of line 12500
    FIELD(CFloatField, fld_F235_RDSP_income_repayment_after);   // 14
    FIELD(CFloatField, fld_F235_after_line213);                 // 15
    FIELD(CFloatField, fld_F235_baseamt);                       // 16
    FIELD(CFloatField, fld_F235_10);                            // 17
    FIELD(CFloatField, fld_F235_line18);                        // 18
    FIELD(CFloatField, fld_F235_12);                            // 19: repayment of OAS
    FIELD(CFloatField, fld_F235_line21);                        // 21

    // Line 24901: additional deduction for security options
    FIELD(CFloatField, fld_F24901_FromT4);                      // 1
    FIELD(CFloatField, fld_65210, .line = 65210);               // of Form T1212
    FIELD(CFloatField, fld_F24901_Line2);                       // 2
    FIELD(CFloatField, fld_F24901_Line3);                       // 3
    FIELD(CFloatField, fld_F24901_Line5);                       // 5
    FIELD(CFloatField, fld_F24901_FromF24900);                  // deducted for securities that were donated
    FIELD(CFloatField, fld_F24901_Line6);                       // 6
    FIELD(CFloatField, fld_F24901_Line7);                       // 7
    FIELD(CFloatField, fld_F24901);                             // 9

    // From the host, not stored. Interest on slips, only filed; a trust's may come from two sources:
    double m_dBankInterest = 0;
    double m_dBondInterest = 0;
    double m_dTrustInterest = 0;
    double m_dMortgageInterest = 0;
    double m_dTrustInterest2 = 0;
    // EI benefits that may have to be repaid, and at what rate in percent; what else counts as income there:
    double m_dEIIncomeAddition = 0;
    double m_dEIBenefits = 0;
    double m_dEIRepaymentRate = 0;
    // What changes line 11
    double m_dNetIncomeAddition = 0;
    double m_dNetIncomeDeduction = 0;

private:
    void calculateDividends();
    void calculateInterest();
    void calculateCharges();
};

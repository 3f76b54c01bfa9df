#pragma once
#include "core/Export.h"
#include "corvane/corvane.h"
#include <limits>

/** Schedule 6: the Canada workers benefit (CWB), its disability supplement, and the advance payments of both. */
class WRENFOLD_API TaxData_Sch6 : public CTaxData_Form {
public:
    TaxData_Sch6();

    bool getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent) override;
    int Calculate01() override;
    int Validate(unsigned char mode, std::list<CString>& messages) override;
    void WriteNetfile(unsigned char pass, NetfileGenObjParamStru& filing) override;

    enum Exclusion { Student, Prisoner, Diplomat, NotExcluded };        // a student only without an eligible dependant

    bool isEligibleForCWB() const { return !m_bMayNotClaim && !isExcludedByAnswers(); }
    /** An eligible spouse has to meet the same conditions. */
    bool isExcludedByAnswers() const;
    /** Otherwise there is no eligible spouse, whatever people answer. */
    bool mayHaveSpouse() const { return m_nMaritalStatus <= Widowed && !m_bSpouseNotEligible; }
    /** Who claims the basic benefit for a couple settles the advance payments of it to both. */
    bool spouseClaimsBasic() const { return fld_38101 == Yes && fld_38102 == No; }
    /** The questions and incomes are only filed with an amount. */
    bool isFirstPartInNetfile() const;
    /** The taxpayer's advance payments, as their RC210 slips have them: basic ones, and those of the supplement. */
    void setACWBAmounts(double basic, double supplement);

    /** Lines 1 to 12 of one person. */
    struct Column {
        CFloatField &employment, &scholarships, &business, &exemptWork, &workingIncome;
        CFloatField &netIncome, &exemptIncome, &repayments, &withRepayments, &benefits, &adjustedIncome;
    };
    Column taxpayer();
    Column spouse();

    // The host sets these before each calculation.
    int m_nProvince = 0;
    int m_nMaritalStatus = NotAnswered;
    bool m_bMayNotClaim = false;                                    // for another reason than the answers below
    bool m_bSpouseNotEligible = false;
    bool m_bCommunalMember = false;                                 // of a communal organization
    double m_dExemptWorkingIncMax = std::numeric_limits<double>::max();         // the most that lines 4 and 8 can be
    double m_dExemptIncomeMax = std::numeric_limits<double>::max();

    // Step 1
    FIELD(CIntField, fld_38100, .line = 38100, .initial = -1, .yearly = true, .formerly = "fld_381");  // has an eligible dependant
    FIELD(CIntField, fld_38101, .line = 38101, .initial = -1, .yearly = true, .formerly = "fld_382");  // has an eligible spouse
    FIELD(CBoolField, fld_bEverMarriedAfterJune30, .yearly = true);
    FIELD(CIntField, fld_38102, .line = 38102, .initial = -1, .yearly = true, .formerly = "fld_391");  // claims the basic benefit
    FIELD(CIntField, fld_38103, .line = 38103, .initial = -1, .yearly = true, .formerly = "fld_392");  // ... disability tax credit
    FIELD(CIntField, fld_38104, .line = 38104, .initial = -1, .yearly = true, .formerly = "fld_394");  // the spouse does
    FIELD(CIntField, fld_38105, .line = 38105, .initial = -1, .yearly = true);                      // counts tax-exempt income
    FIELD(CIntField, fld_exclusion, .initial = -1, .yearly = true, .since = 66118);                 // gets no benefit, as an Exclusion

    // Part A: working income, of the taxpayer and of the spouse
    FIELD(CFloatField, fld_101and104);                              // line 1: employment
    FIELD(CFloatField, fld_spouse_101and104);
    FIELD(CFloatField, fld_383, .line = 383);                       // line 2: taxable scholarships
    FIELD(CFloatField, fld_384, .line = 38106);
    FIELD(CBoolField, fld_overwrite5, .yearly = true);              // line 3: all of it is from a communal organization
    FIELD(CFloatField, fld_selfemp_inc);                            //         self-employment without losses
    FIELD(CFloatField, fld_spouse_selfemp_inc);
    FIELD(CFloatField, fld_385, .line = 385);                       // line 4: tax-exempt, on a reserve or as a volunteer
    FIELD(CFloatField, fld_386, .line = 38107);
    FIELD(CFloatField, fld_after_385);                              // line 5
    FIELD(CFloatField, fld_38108, .line = 38108);
    FIELD(CFloatField, fld_t1con_38108, .line = 38108);             //         1 for an eligible spouse without any
    FIELD(CFloatField, fld_working_inc);                            // line 6: of both

    // Part B: adjusted family net income
    FIELD(CFloatField, fld_236, .line = 236);                       // line 7: net income
    FIELD(CFloatField, fld_spouse_236);
    FIELD(CFloatField, fld_388, .line = 388);                       // line 8: tax-exempt income of any kind
    FIELD(CFloatField, fld_389, .line = 38109);
    FIELD(CFloatField, fld_213, .line = 213);                       // line 9: repayments to the UCCB and of RDSP income
    FIELD(CFloatField, fld_spouse_213);
    FIELD(CFloatField, fld_after_213);                              // line 10
    FIELD(CFloatField, fld_after_spouse_213);
    FIELD(CFloatField, fld_117, .line = 117);                       // line 11: UCCB and RDSP income
    FIELD(CFloatField, fld_spouse_117);
    FIELD(CFloatField, fld_after_117);                              // line 12
    FIELD(CFloatField, fld_38110, .line = 38110);
    FIELD(CFloatField, fld_total_family_inc);                       // line 13
    FIELD(CFloatField, fld_2nd_earner_exemp);                       // line 14: what the secondary earner's work leaves out
    FIELD(CFloatField, fld_adjfamily_inc);                          // line 15

    // Step 2: the basic benefit
    FIELD(CFloatField, fld_temp16);                                 // working income
    FIELD(CFloatField, fld_baseamt_1);
    FIELD(CFloatField, fld_after_baseamt_1);
    FIELD(CFloatField, fld_WITB_rate1, .decimals = 3);
    FIELD(CFloatField, fld_temp20);
    FIELD(CFloatField, fld_temp21);                                 // the largest benefit
    FIELD(CFloatField, fld_temp22);
    FIELD(CFloatField, fld_adjfamily_inc_1);
    FIELD(CFloatField, fld_baseamt_2);
    FIELD(CFloatField, fld_after_baseamt_2);
    FIELD(CFloatField, fld_WITB_rate2, .decimals = 3);
    FIELD(CFloatField, fld_temp27);                                 // the reduction
    FIELD(CFloatField, fld_basicWITB);                              // line 28

    // Step 3: the disability supplement
    FIELD(CFloatField, fld_after_385_1);                            // the taxpayer's working income
    FIELD(CFloatField, fld_baseamt_3);
    FIELD(CFloatField, fld_after_baseamt_3);
    FIELD(CFloatField, fld_dis_rate1, .decimals = 3);
    FIELD(CFloatField, fld_after_dis_rate1);
    FIELD(CFloatField, fld_temp34);
    FIELD(CFloatField, fld_adjfamily_inc_2);
    FIELD(CFloatField, fld_baseamt_4);
    FIELD(CFloatField, fld_after_baseamt_4);
    FIELD(CFloatField, fld_dis_rate2, .decimals = 3);
    FIELD(CFloatField, fld_after_dis_rate2);                        // the reduction
    FIELD(CFloatField, fld_dis_WITB);                               // line 40
    FIELD(CFloatField, fld_WITB);                                   // line 42: both benefits, line 45300 of the return

    // Step 4: advance payments
    FIELD(CFloatField, fld_Line43);
    FIELD(CFloatField, fld_38120, .line = 38120);                   // basic, to the taxpayer
    FIELD(CFloatField, fld_38121, .line = 38121);                   // ... to the spouse
    FIELD(CFloatField, fld_AfterF38121);
    FIELD(CFloatField, fld_38122, .line = 38122);                   // of the supplement
    FIELD(CFloatField, fld_AfterF38122);
    FIELD(CFloatField, fld_41500, .line = 41500);

private:
    void leaveOutSpouse();
    void addUpIncome();
    void calculateBasicBenefit();
    void calculateSupplement();
    void calculateAdvancePayments();
};

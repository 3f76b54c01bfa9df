#pragma once
#include "core/Export.h"
#include "corvane/corvane.h"
#include <limits>

/**
 * Schedule 7: contributions to registered retirement savings plans (RRSP), pooled registered pension plans (PRPP) and specified
 * pension plans (SPP), repayments under the Home Buyers' Plan (HBP) and the Lifelong Learning Plan (LLP), and the deduction.
 */
class WRENFOLD_API TaxData_Sch7 : public CTaxData_Form {
public:
    TaxData_Sch7();

    bool getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent) override;
    int Calculate01() override;
    int Validate(unsigned char mode, std::list<CString>& messages) override;
    void Warning(std::list<CString>& messages) override;
    void WriteNetfile(unsigned char pass, NetfileGenObjParamStru& filing) override;
    bool ShouldBeImported(unsigned char mode, ENUMTYPE_PROVINCE province) override;
    void carryOver(Carryovers& all) override { all.push_back({fld_Unused, fld_1}); }

    // Part A: contributions. SPP contributions count with the RRSP amounts.
    FIELD(CFloatField, fld_1, .line = 1);                           // unused in earlier years
    FIELD(CFloatField, fld_ws_2, .formerly = "fld_2");              // from March to December: own RRSP
    FIELD(CFloatField, fld_ws_prpp_2, .formerly = "fld_prpp_2");    //      own PRPP, from slips
    FIELD(CFloatField, fld_ws_spouse_2, .formerly = "fld_spouse_2");//      the spouse's RRSP
    FIELD(CFloatField, fld_2_total);
    FIELD(CFloatField, fld_ws_3, .formerly = "fld_3");              // in the first 60 days of the next year, likewise
    FIELD(CFloatField, fld_ws_prpp_3, .formerly = "fld_prpp_3");
    FIELD(CFloatField, fld_ws_spouse_3, .formerly = "fld_spouse_3");
    FIELD(CFloatField, fld_3_total);
    FIELD(CFloatField, fld_245, .line = 24500);
    FIELD(CFloatField, fld_5, .line = 5);                           // total contributions

    // Part B: repayments
    FIELD(CFloatField, fld_TotalContr);
    FIELD(CFloatField, fld_246, .line = 24600);                     // HBP
    FIELD(CFloatField, fld_262, .line = 24620);                     // LLP
    FIELD(CFloatField, fld_TotalRepayment);
    FIELD(CFloatField, fld_ContriAvail);                            // contributions available to deduct

    // Part C: deduction
    FIELD(CFloatField, fld_10, .line = 10);                         // the year's deduction limit
    FIELD(CFloatField, fld_PRPPAmt);                                // the employer's PRPP contributions
    FIELD(CFloatField, fld_After_PRPPAmt);
    FIELD(CFloatField, fld_rrsp_avail1);
    FIELD(CFloatField, fld_240, .line = 24640);                     // transfers
    FIELD(CFloatField, fld_rrsp_avail2);
    FIELD(CFloatField, fld_rrsp_avail3);
    FIELD(CFloatField, fld_after_240);                              // contributions deducted this year
    FIELD(CBoolField, fld_overwrite_13, .yearly = true);            // ... as typed, not all that are possible
    FIELD(CFloatField, fld_b4_20800);
    FIELD(CFloatField, fld_208, .line = 208);                       // the deduction, line 20800 of the return

    // Part D: contributions to carry forward
    FIELD(CFloatField, fld_cont_avail);
    FIELD(CFloatField, fld_rrsp_dedt);
    FIELD(CFloatField, fld_Unused);

    // Part E: withdrawals, Part F: amateur athlete trust
    FIELD(CFloatField, fld_247, .line = 24700);                     // HBP
    FIELD(CBoolField, fld_259, .line = 25900, .yearly = true, .since = 65537); // the return's address is that of the home bought
    FIELD(CFloatField, fld_263, .line = 26300);                     // LLP
    FIELD(CBoolField, fld_264, .line = 26400, .yearly = true, .since = 65537); // the spouse is the student, not the filer
    FIELD(CFloatField, fld_267, .line = 26700);                     // income contributed to an amateur athlete trust

    // From the host: net income without this deduction, which makes no loss
    double m_dIncome = std::numeric_limits<double>::max();

private:
    void calculateContributions();
    void calculateRepayments();
    void calculateDeduction();
};

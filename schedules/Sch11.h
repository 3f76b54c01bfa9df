#pragma once
#include "core/Export.h"
#include "corvane/corvane.h"

/** Schedule 11: tuition, education and textbook amounts, and the Canada training credit. */
class WRENFOLD_API TaxData_Sch11 : public CTaxData_Form {
public:
    TaxData_Sch11();

    bool getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent) override;
    int Calculate01() override;
    int Validate(unsigned char mode, std::list<CString>& messages) override;
    void Warning(std::list<CString>& messages) override;
    void WriteNetfile(unsigned char pass, NetfileGenObjParamStru& filing) override;
    bool ShouldBeImported(unsigned char mode, ENUMTYPE_PROVINCE province) override;
    void carryOver(Carryovers& all) override;

    /** The tuition amount of the year, as provincial returns take it. */
    double getF59140() const { return fld_CurTuitionAmt; }

    // The tuition amount of the year, and the training credit that is paid out of it
    FIELD(CFloatField, fld_320, .line = 32000);                     // fees paid in Canada
    FIELD(CFloatField, fld_half320);
    FIELD(CFloatField, fld_CTC_limit);                              // of the training credit
    FIELD(CFloatField, fld_CTC_avail);
    FIELD(CBoolField, fld_overwrite_45350, .yearly = true);
    FIELD(CFloatField, fld_45350, .line = 45350);                   // the training credit
    FIELD(CFloatField, fld_AvailTuitionAmt);
    FIELD(CFloatField, fld_32001, .line = 32001);                   // fees paid abroad
    FIELD(CFloatField, fld_CurTuitionAmt);
    FIELD(CFloatField, fld_Unused, .formerly = "fld_1");            // amounts of earlier years
    FIELD(CFloatField, fld_TotalAmt);

    // The claim: as much as the income bears that no other credit covers
    FIELD(CFloatField, fld_BaseTax);                                // the tax that line 11 comes from
    FIELD(CFloatField, fld_TaxInc);                                 // taxable income, as if all of it were taxed at the lowest rate
    FIELD(CFloatField, fld_CreditsFromS1);                          // the return's credits before this one
    FIELD(CFloatField, fld_Line12);
    FIELD(CFloatField, fld_UnusedAmtInClaim);                       // claimed of earlier years' amounts
    FIELD(CFloatField, fld_Line14);
    FIELD(CFloatField, fld_YearAmtInClaim);                         // claimed of this year's
    FIELD(CFloatField, fld_educlaim_amt);                           // line 32300 of the return

    // Enrolment. Months have no line number, by which messages would take them for dollars.
    FIELD(CBoolField, fld_345, .line = 32005, .yearly = true);      // can't study full time for an impairment
    FIELD(CBoolField, fld_overwrite_ColBMonth, .yearly = true);
    FIELD(CFloatField, fld_ColB_Month, .decimals = 0);              // part-time
    FIELD(CBoolField, fld_overwrite_ColCMonth, .yearly = true);
    FIELD(CFloatField, fld_ColC_Month, .decimals = 0);              // full-time

    // What is transferred, and what stays for later years
    FIELD(CFloatField, fld_Line11);
    FIELD(CFloatField, fld_educlaim_amt_1);
    FIELD(CFloatField, fld_total_unused);
    FIELD(CFloatField, fld_max_amt);
    FIELD(CFloatField, fld_18);
    FIELD(CFloatField, fld_MaxTransfer);
    FIELD(CFloatField, fld_transferamt, .line = 32700);
    FIELD(CFloatField, fld_carryforward);

    bool bCanClaimCTC = true;                                       // the training credit, at this age and residence

private:
    void calculateTuition();
    void calculateClaim();
    void calculateTransfer();
};

#pragma once
#include "core/Export.h"
#include "corvane/corvane.h"

/**
 * Schedule 13: premiums of employment insurance (EI) on a business and other earnings, for those who have joined the program. Comments
 * give the schedule's lines.
 */
class WRENFOLD_API TaxData_Sch13 : public CTaxData_Form {
public:
    TaxData_Sch13();

    bool getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent) override;
    int Calculate() override;
    void Warning(std::list<CString>& messages) override;
    void WriteNetfile(unsigned char pass, NetfileGenObjParamStru& filing) override;
    /** The premium, lines 31217 and 42120 of the return. */
    double getResult() const;

    FIELD(CFloatField, fld_1, .line = 1);                       // 1: from a business
    FIELD(CFloatField, fld_ws_53550, .line = 53550);            // through a placement agency, which line 1 leaves out
    FIELD(CFloatField, fld_ws_InsuredOnSlips, .since = 66107);  // with premiums on a T4 slip, likewise: a profit or a loss
    FIELD(CFloatField, fld_5493, .line = 54493);                // 2: from one's own corporation
    FIELD(CFloatField, fld_5494, .line = 54494);                // 3: exempt from tax
    FIELD(CFloatField, fld_4, .line = 4);
    FIELD(CFloatField, fld_5, .line = 5);
    FIELD(CFloatField, fld_5478, .line = 54780);                // 6: insurable earnings of an employee
    FIELD(CBoolField, fld_5478_overwrite, .yearly = true);      // people type line 6 themselves
    FIELD(CFloatField, fld_7, .line = 7);
    FIELD(CFloatField, fld_8, .line = 8);
    FIELD(CFloatField, fld_8_1);                                // 9: what the rate applies to
    FIELD(CFloatField, fld_NonQCResult);                        // 9
    FIELD(CFloatField, fld_8_2);                                // 10: what the rate applies to
    FIELD(CFloatField, fld_QCResult);                           // 10

    // Not stored: what the host sets before each calculation
    double m_dSelfEmploymentIncome = 0;
    double m_dPremiumsDeducted = 0;                             // on T4 slips, line 4 of Form T2204
};

#pragma once
#include "core/Export.h"
#include "corvane/corvane.h"

/**
 * Schedule 14: the climate action incentive. It is paid four times a year to whoever files a return, and the return itself has no
 * line for it. So it has no pages, and the program adds it to no return: files that hold one keep it.
 */
class WRENFOLD_API TaxData_Benefit_CAI : public CTaxData_Form {
public:
    TaxData_Benefit_CAI();

    int Calculate01() override;
    int Validate(unsigned char mode, std::list<CString>& messages) override;
    bool isClaimed() const { return true; }                 // nobody has to ask for it

    FIELD(CIntField, fld_bClaim, .initial = -1, .yearly = true);
    FIELD(CIntField, fld_ws_bPrison, .initial = -1, .yearly = true);                    // for more than 90 days
    FIELD(CFloatField, fld_6010, .line = 60100);            // for the taxpayer
    FIELD(CBoolField, fld_b6011, .yearly = true);
    FIELD(CFloatField, fld_6011, .line = 60101);            // for the spouse
    FIELD(CBoolField, fld_b6012, .yearly = true);
    FIELD(CFloatField, fld_6012, .line = 60102);            // for an eligible dependant
    FIELD(CFloatField, fld_6013, .line = 60103);            // number of other dependants
    FIELD(CFloatField, fld_line4);                          // for them
    FIELD(CFloatField, fld_line5);
    FIELD(CIntField, fld_b6014, .line = 60104, .initial = -1, .yearly = true);          // lives outside a census metropolitan area
    FIELD(CFloatField, fld_line6);                          // supplement for that
    FIELD(CFloatField, fld_cai);

    // Set before the calculation and the checks
    bool m_bHasSpouse = false;
    bool m_bHasEligibleDep = false;
    int m_iAge = -1;                                        // at the end of the year, -1 without a date of birth
    int m_iProvince = 0;
};

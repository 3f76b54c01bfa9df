#pragma once
#include "core/Export.h"
#include "corvane/corvane.h"

/** Schedule 2: the part of a spouse's or common-law partner's credits that they can't use themselves. */
class WRENFOLD_API TaxData_Sch2 : public CTaxData_Form {
public:
    TaxData_Sch2();

    bool getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent) override;
    int Calculate01() override;
    int Validate(unsigned char mode, std::list<CString>& messages) override;
    void Warning(std::list<CString>& messages) override;
    void WriteNetfile(unsigned char pass, NetfileGenObjParamStru& filing) override;

    // The host sets these before each calculation.
    bool bCanClaim = false;                                         // there was a spouse at the end of the year, or until their death
    bool bLowerDisabilityCap = false;                               // the spouse has no supplement for those under 18
    double dSpouseAgeAmount = 0;

    // The spouse's amounts, as on their return
    FIELD(CBoolField, fld_overwrite_353, .yearly = true);           // the age amount is the typed one, if it is less
    FIELD(CFloatField, fld_35200, .line = 35200);                   // age
    FIELD(CFloatField, fld_35300, .line = 35300);                   // infirm children under 18
    FIELD(CFloatField, fld_355, .line = 35500);                     // pension income
    FIELD(CFloatField, fld_357, .line = 35700);                     // disability
    FIELD(CBoolField, fld_bSpouseHasT2201);                         // ... which the agency has approved
    FIELD(CFloatField, fld_360, .line = 36000);                     // tuition, as designated to this taxpayer
    FIELD(CFloatField, fld_5, .line = 5);

    // The income that uses them up
    FIELD(CFloatField, fld_SpTaxInc);                               // tax on taxable income, if some of it is above the lowest rate
    FIELD(CFloatField, fld_tax_inc);                                // taxable income that bears the same tax at the lowest rate
    FIELD(CFloatField, fld_SpF30000);                               // less the credits that the spouse claims first
    FIELD(CFloatField, fld_SpLine24);
    FIELD(CFloatField, fld_SpF32300);
    FIELD(CFloatField, fld_before_351);
    FIELD(CFloatField, fld_351, .line = 36100);                     // adjusted taxable income
    FIELD(CFloatField, fld_after_351);                              // what is transferred, line 32600 of the return
};

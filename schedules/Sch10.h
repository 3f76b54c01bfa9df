#pragma once
#include "core/Export.h"
#include "corvane/corvane.h"

/**
 * Schedule 10 of earlier years: premiums of employment insurance (EI) and of Quebec's parental insurance. Form T2204 and the return
 * do its work now. The program adds it to no return and computes none of it: files that hold one keep it.
 */
class WRENFOLD_API TaxData_Sch10 : public CTaxData_Form {
public:
    TaxData_Sch10() : CTaxData_Form(Sch10) {}

    bool getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent) override;      // of Part C

    // Part A
    FIELD(CFloatField, fld_54375, .line = 54375);
    FIELD(CFloatField, fld_EmpInc);
    FIELD(CFloatField, fld_AfterEmpInc);
    FIELD(CFloatField, fld_PartALine5);
    FIELD(CFloatField, fld_PartALine7);
    FIELD(CFloatField, fld_PartALine9);
    FIELD(CFloatField, fld_F31215);

    // Part B
    FIELD(CFloatField, fld_54377, .line = 54377);
    FIELD(CFloatField, fld_54388, .line = 54388);
    FIELD(CFloatField, fld_After54388);
    FIELD(CFloatField, fld_PartBLine15);
    FIELD(CFloatField, fld_F31210);

    // Part C: what was overpaid
    FIELD(CFloatField, fld_EIEarning);                          // 18
    FIELD(CFloatField, fld_PartCLine20);                        // 20
    FIELD(CFloatField, fld_EIPremium);                          // 21
    FIELD(CFloatField, fld_PartCLine22);                        // 22
    FIELD(CFloatField, fld_F45000);                             // 23
    FIELD(CFloatField, fld_F31200);                             // 24
};

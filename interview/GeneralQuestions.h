#pragma once
#include "core/Export.h"
#include "corvane/corvane.h"

/** Questions that most people have to answer, and amounts that many have, in place of looking for their lines. */
class WRENFOLD_API TaxData_Wizard_General : public CTaxData_Form {
public:
    TaxData_Wizard_General();

    bool getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent) override;
    int Calculate02() override;

    FIELD(CIntField, fld_language, .initial = -1);                          // English, French
    FIELD(CIntField, fld_citizen, .initial = -1);                           // yes, no
    FIELD(CIntField, fld_elector, .initial = -1, .yearly = true);           // yes, no
    FIELD(CIntField, fld_foreignprop, .initial = -1, .yearly = true);       // yes, no
    FIELD(CIntField, fld_samename, .initial = -1, .yearly = true);          // yes, no
    FIELD(CFloatField, fld_otherdonation);                                  // donations and government gifts that no slip has
    FIELD(CFloatField, fld_342, .line = 342);                               // cultural and ecological gifts
    FIELD(CFloatField, fld_uniondue);                                       // that no slip has
    FIELD(CFloatField, fld_taxinstalment);
    FIELD(CFloatField, fld_StudentLoanInterest);
    FIELD(CBoolField, fld_bFireFighter, .yearly = true);
    FIELD(CBoolField, fld_bRescueVol, .yearly = true);
};

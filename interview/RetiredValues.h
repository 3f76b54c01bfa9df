#pragma once
#include "core/Export.h"
#include "corvane/corvane.h"

/** Answers and amounts that nothing uses any more. They stay with the returns that have them. */
class WRENFOLD_API TaxData_UnusedForm : public CTaxData_Form {
public:
    TaxData_UnusedForm() : CTaxData_Form(UnusedForm) {}

    FIELD(CIntField, fld_separate90_notused, .initial = -1);
    FIELD(CIntField, fld_prison90, .initial = -1);
    FIELD(CIntField, fld_child18, .initial = -1);
    FIELD(CFloatField, fld_Tax46);
    FIELD(CFloatField, fld_Tax46_spouse);
    FIELD(CFloatField, fld_NonRefCredit);
    FIELD(CFloatField, fld_NonRefCredit_spouse, .line = 496);
};

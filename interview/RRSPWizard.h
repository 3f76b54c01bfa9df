#pragma once
#include "core/Export.h"
#include "corvane/corvane.h"

/**
 * Splits contributions at a limit. Whoever asks fills in the amounts, reads the results and keeps them: the form has no page, and
 * files hold none of it.
 */
class WRENFOLD_API CWizData_RRSP : public CTaxData_Form {
public:
    CWizData_RRSP();

    int Calculate02() override;

    FIELD(CFloatField, fld_CarriedIn);
    FIELD(CFloatField, fld_Amount1);
    FIELD(CFloatField, fld_Amount2);                    // may be negative, as may the fourth
    FIELD(CFloatField, fld_Amount3);
    FIELD(CFloatField, fld_Amount4);
    FIELD(CFloatField, fld_AmountTotal);
    FIELD(CFloatField, fld_Available);
    FIELD(CFloatField, fld_Reduction1);
    FIELD(CFloatField, fld_Reduction2);
    FIELD(CFloatField, fld_ReductionTotal);
    FIELD(CFloatField, fld_AvailableNet);
    FIELD(CFloatField, fld_Limit1);
    FIELD(CFloatField, fld_Limit2);
    FIELD(CFloatField, fld_LimitTotal);
    FIELD(CFloatField, fld_WithinLimit);
    FIELD(CFloatField, fld_OverLimit);

    // Only kept for whoever asks
    FIELD(CFloatField, fld_247, .line = 247);
    FIELD(CBoolField, fld_259, .line = 259, .since = 65607);
    FIELD(CFloatField, fld_263, .line = 263, .since = 65607);
    FIELD(CBoolField, fld_264, .line = 264);
};

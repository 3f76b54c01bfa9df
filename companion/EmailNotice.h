#pragma once
#include "core/Export.h"
#include "corvane/Worksheet.h"

/** The taxpayer's consent to notices by e-mail. */
class WRENFOLD_API DataWSTpEmail : public CWSBaseData {
public:
    using CWSBaseData::CWSBaseData;

    /** Clears the address of whoever does not consent. */
    int Calculate() override;
    bool IsEmailConfirmed() const;
    const char* mistake() const override;

    FIELD(CBoolField, fld_bAgreeTPEmail);
    FIELD(CStringField, fld_TPEmail1, .maxLength = 80);
    FIELD(CStringField, fld_TPEmail2, .maxLength = 80);     // typed a second time
};

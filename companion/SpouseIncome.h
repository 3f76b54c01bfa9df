#pragma once
#include "core/Export.h"
#include "corvane/Worksheet.h"

/** What the taxpayer's return needs from the spouse's. */
class WRENFOLD_API DataWST1SpouseInc : public CWSBaseData {
public:
    using CWSBaseData::CWSBaseData;
    int Calculate() override;

    FIELD(CFloatField, fld_SpouseIncomeLine236);            // net income
    FIELD(CFloatField, fld_5230, .line = 52300);            // gain from foreclosures and repossessions
    FIELD(CFloatField, fld_5368, .line = 53680);            // split income
    FIELD(CFloatField, fld_5263, .line = 52630);            // net income while the taxpayer lived in Canada
    FIELD(CFloatField, fld_5267, .line = 52670);            // net income while the taxpayer lived abroad
    FIELD(CFloatField, fld_SpouseIncomeLine260);            // taxable income
};

#include "forms/pension/RC267.h"
#include "core/TaxYear.h"
#include "corvane/Filing.h"

TaxData_RC267New::TaxData_RC267New() : CTaxData_Form(RC267) {}

int TaxData_RC267New::Calculate()
{
    constexpr double Rate = 0.18;                                               // 5
    fld_5124 = atLeastZero(std::min(fld_contribution.value, fld_exclusion.value));
    fld_part2_1 = Rate * fld_5122;
    fld_PurchaseLimit = Tax::MoneyPurchaseLimit;
    fld_5123 = atLeastZero(std::min(fld_part2_1.value, fld_PurchaseLimit.value));
    return 0;
}

int TaxData_RC267New::Validate(unsigned char, std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    const CField& whereDeductionLacks = fld_contribution.isZero() ? fld_contribution : fld_exclusion;
    reportIf(fld_5124.isZero() != fld_5122.isZero(), fld_5122.isZero() ? fld_5122 : whereDeductionLacks,
             "Field 51204 requires an amount in field 51220, and vice versa.");
    reportIf(!fld_5123.isZero() && fld_5124.isZero(), whereDeductionLacks, "Field 51230 requires an amount in field 51204.");
    return reportIf.count();
}

void TaxData_RC267New::Warning(std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    reportIf(fld_contribution.isPresent() && fld_exclusion.isBlank(), fld_exclusion,
             "Please enter on line 2 what would qualify for tax relief in the U.S. Until then, nothing is deducted.");
}

void TaxData_RC267New::WriteNetfile(unsigned char, NetfileGenObjParamStru& filing)
{
    NETFILE_DOLLAR_FIELD_Func(fld_5124.line, fld_5124, filing);
    if (exceeds(fld_5124, 1))
        NETFILE_DOLLAR_FIELD_IFZEROTHENONE_Func(fld_5122.line, fld_5122, filing);
    else
        NETFILE_DOLLAR_FIELD_Func(fld_5122.line, fld_5122, filing);
    NETFILE_DOLLAR_FIELD_Func(fld_5123.line, fld_5123, filing);
}

/*
 * Works out how much of the spouse's credits passes to the taxpayer. The credits are limited and
 * added up, then the spouse's income, less the credits they claim first, uses them up, and the
 * rest is transferred. The host sets the right to claim, the age amount and the disability cap
 * before Calculate01 runs.
 */
#include "schedules/Sch2.h"
#include "core/TaxYear.h"

TaxData_Sch2::TaxData_Sch2() : CTaxData_Form(Sch2) {}

int TaxData_Sch2::Calculate01()
{
    if (!bCanClaim) {
        for (auto* amount : {&fld_35200, &fld_35300, &fld_355, &fld_357, &fld_360, &fld_5, &fld_SpTaxInc, &fld_tax_inc,
                             &fld_before_351, &fld_351, &fld_after_351})
            *amount = 0;
        return 0;
    }
    fld_35200.fillUnless(fld_overwrite_353, dSpouseAgeAmount);      // line 1
    // The host's age amount is the ceiling even for a typed one: with 7,000 from the host, 8,000
    // becomes 7,000 and 5,000 stays.
    fld_35200.atMost(dSpouseAgeAmount);
    for (auto* amount : {&fld_35200, &fld_35300, &fld_355, &fld_357, &fld_360, &fld_tax_inc})
        amount->atLeast(0);
    fld_355.atMost(Tax::PensionAmount);                             // line 3
    fld_357.atMost(Tax::DisabilityAmount + (bLowerDisabilityCap ? 0 : Tax::DisabilitySupplement));      // line 4
    fld_360.atMost(Tax::TuitionTransfer);                           // line 5
    fld_5 = fld_35200 + fld_35300 + fld_355 + fld_357 + fld_360;    // line 6

    fld_before_351 = atLeastZero(fld_SpF30000 + fld_SpLine24 + fld_SpF32300);       // line 11
    fld_351 = atLeastZero(fld_tax_inc - fld_before_351);            // line 12
    // Credits of 5,000, income of 12,000 and first credits of 10,000 leave 2,000 of income, so
    // 3,000 is transferred.
    fld_after_351 = atLeastZero(fld_5 - fld_351);                   // line 13
    return 0;
}

int TaxData_Sch2::Validate(unsigned char, std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    reportIf(exceeds(fld_355, Tax::PensionAmount), fld_355,
             filled("Field 35500 (pension income amount) cannot exceed $%1.", Tax::PensionAmount));
    reportIf(fld_357.isPresent() && !fld_bSpouseHasT2201, fld_bSpouseHasT2201,
             "Please tick that your spouse's Form T2201 is approved, or clear line 35700.");
    reportIf(exceeds(fld_360, Tax::TuitionTransfer), fld_360,
             filled("Line 360 cannot be greater than $%1.", Tax::TuitionTransfer));
    return reportIf.count();
}

void TaxData_Sch2::Warning(std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    reportIf(bCanClaim && fld_351.isZero(), fld_tax_inc,
             "Please enter your spouse's taxable income (line 26000 of their return), or 0.");
}

void TaxData_Sch2::WriteNetfile(unsigned char, NetfileGenObjParamStru& filing)
{
    if (!bCanClaim)
        return;
    for (auto* amount : {&fld_35200, &fld_35300, &fld_355, &fld_357, &fld_360})
        NETFILE_DOLLAR_FIELD_Func(amount->line, *amount, filing);
    NETFILE_DOLLAR_FIELD_IFZEROTHENONE_Func(fld_351.line, fld_351, filing);
}

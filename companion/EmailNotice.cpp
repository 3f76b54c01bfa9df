/*
 * Drops both addresses without consent; with it, requires the two to match.
 */
#include "companion/EmailNotice.h"

int DataWSTpEmail::Calculate()
{
    if (!fld_bAgreeTPEmail)
        fld_TPEmail1 = fld_TPEmail2 = CString();
    return 0;
}

bool DataWSTpEmail::IsEmailConfirmed() const
{
    // Letter case is ignored, and two empty addresses count as equal.
    return !fld_bAgreeTPEmail || fld_TPEmail1.value.CompareNoCase(fld_TPEmail2) == 0;
}

const char* DataWSTpEmail::mistake() const
{
    return IsEmailConfirmed() ? "" : "Please make sure email addresses are exactly identical.";
}

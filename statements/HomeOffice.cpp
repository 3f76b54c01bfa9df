#include "statements/HomeOffice.h"

void HomeOffice::calculate(double netIncome, const Statement& statement)
{
    fld_usehome_8 = fld_usehome_1 + fld_usehome_2 + fld_usehome_3 + fld_usehome_4 + fld_usehome_5 + fld_usehome_6 + fld_usehome_7;
    fld_usehome_personal_rate.atLeast(0);
    fld_usehome_personal_rate.atMost(100);
    if (fld_usehome_usepersonalrate)
        fld_usehome_9 = fld_usehome_personal_rate * fld_usehome_8 / 100;
    fld_usehome_9.atMost(fld_usehome_8);
    fld_usehome_10 = fld_usehome_8 - fld_usehome_9;
    fld_usehome_14 = fld_usehome_10 + fld_usehome_11 + fld_usehome_13;
    fld_usehome_15 = fld_usehome_14.isZero() ? 0.0 : atLeastZero(netIncome);
    fld_usehome_16 = atLeastZero(fld_usehome_14 - fld_usehome_15);

    const double most = std::min(fld_usehome_14.value, fld_usehome_15.value);
    if (statement.concernsSpouse() && !fld_ws_pcnt_homeuse.isEntered())
        fld_ws_pcnt_homeuse = true;                         // or both would claim all of it
    const bool claimsShare = fld_ws_pcnt_homeuse && statement.IsShared();
    fld_usehome_17.fillUnless(fld_ws_overwrite_homeuse, claimsShare ? most * statement.activity.share / 100 : most);
    fld_usehome_17.atMost(most);
    fld_usehome_17.atLeast(0);
}

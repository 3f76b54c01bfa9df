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
    if (statement.concernsSpouse() && !fld_ws_pcnt_homeuse.isEntered())
        fld_ws_pcnt_homeuse = true;                         // or both would claim all of it
    const bool claimsShare = fld_ws_pcnt_homeuse && statement.IsShared();
    const double share = claimsShare ? statement.activity.share / 100 : 1;
    const double income = atLeastZero(netIncome);
    fld_usehome_15 = fld_usehome_14.isZero() ? 0.0 : div(income, share, 0);         // of all owners, as the costs are
    fld_usehome_16 = atLeastZero(fld_usehome_14 - fld_usehome_15);
    ownPartLeft = share * fld_usehome_16;
    fld_usehome_17.fillUnless(fld_ws_overwrite_homeuse, share * std::min(fld_usehome_14.value, fld_usehome_15.value));
    fld_usehome_17.atMost(std::min(fld_usehome_14.value, income));
    fld_usehome_17.atLeast(0);
}

void HomeOffice::askForPersonalPart(const ReportIf& reportIf) const
{
    const CFloatField& part = fld_usehome_usepersonalrate ? fld_usehome_personal_rate : fld_usehome_9;
    const bool isOnlyOffice = part.isEntered() && part.isZero();
    reportIf(!isOnlyOffice && exceeds(fld_usehome_8 / 2, fld_usehome_9), part,
             filled(PersonalPartToEnter, "your home's", "for the business", "all of the home but the office", "the office's"));
}

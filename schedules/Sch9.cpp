#include "schedules/Sch9.h"
#include "core/TaxYear.h"
#include "corvane/Filing.h"

TaxData_Sch9::TaxData_Sch9() : CTaxData_Form(Sch9) {}

int TaxData_Sch9::Calculate01()
{
    for (auto* typed : {&fld_333, &fld_334, &fld_34200, &fld_34210})
        typed->atLeast(0);
    CalculateField1();
    CalculateF337ByWorksheet();
    CalculateF339ByWorksheet();
    calculateLimit();
    calculateCredit();
    calculateUnused();
    return 0;
}

int TaxData_Sch9::CalculateField1()
{
    fld_ws_1.Calculate();
    fld_1 = fld_ws_1.fld_total + m_dLine1Extra;
    fld_ws_32900.Calculate();
    fld_329 = atLeastZero(fld_ws_32900.fld_total);
    fld_total_donation = fld_1 + fld_329 + fld_333 + fld_334;                               // line 5
    return 0;
}

int TaxData_Sch9::CalculateF337ByWorksheet()
{
    fld_F33700_4_1 = std::min(fld_F33700_Disp_1.value, fld_F33700_Dona_1.value);
    fld_337 = fld_F33700_Result_1 = std::min(fld_F33700_Recap_1.value, fld_F33700_4_1.value);
    return 0;
}

int TaxData_Sch9::CalculateF339ByWorksheet()
{
    fld_339 = fld_F33900_3 = atLeastZero(fld_F33900_1 - fld_F33900_2);
    return 0;
}

void TaxData_Sch9::calculateLimit()
{
    fld_ws_100pcnt = fld_ws_100pcnt && m_bAllow100pcnt;
    fld_Line7 = atLeastZero((fld_ws_100pcnt ? 1 : Tax::DonationsShareOfIncome) * fld_236fromT1);        // line 6
    fld_5_a = fld_337 + fld_339;                                                            // D
    fld_Line11 = Tax::DonationsShareOfGains * fld_5_a;                                      // line 7
    fld_b4_limit = fld_Line7 + fld_Line11;                                                  // line 8
    fld_donation_limit = atLeastZero(std::min(fld_b4_limit.value, fld_236fromT1.value));    // line 9
    fld_34000 = std::min({fld_donation_limit.value, fld_total_donation.value, mostToClaim()});              // line 10
}

double TaxData_Sch9::mostToClaim() const
{
    return m_bForProvince && !fld_bOverwwriteUnused ? std::numeric_limits<double>::max() : m_dMostThatCounts;
}

double TaxData_Sch9::idle() const { return fld_UnusedDonation + atLeastZero(fld_34000 - m_dMostThatCounts); }

TaxData_Sch9::Claim TaxData_Sch9::claim() const
{
    return !fld_34000.isPresent() ? Claim::None : isPresent(m_dMostThatCounts) ? Claim::Federal : Claim::ForProvince;
}

void TaxData_Sch9::calculateCredit()
{
    constexpr const Tax::Bracket &highest = Tax::Brackets[4], &second = Tax::Brackets[3];
    fld_34200_after = fld_34000 + fld_34200;                                                // line 12
    fld_Line16 = std::min(fld_34200_after.value, Tax::FirstDonations);                      // line 13
    fld_347 = fld_34200_after - fld_Line16;                                                 // line 14
    fld_34210.atMost(fld_34200_after);                                                      // line 15
    fld_after_34210 = atLeastZero(fld_347 - fld_34210);                                     // line 16
    fld_Line25 = atLeastZero(fld_TaxInc - highest.threshold);                               // line 19
    fld_FromLine14 = fld_347;                                                               // E
    fld_Param33Pcnt = std::min(fld_after_34210.value, fld_Line25.value);                    // F
    fld_Credit33Pcnt = highest.rate * fld_Param33Pcnt;                                      // line 20
    fld_Param29Pcnt = atLeastZero(fld_FromLine14 - fld_Param33Pcnt);                        // G
    fld_Credit29Pcnt = second.rate * fld_Param29Pcnt;                                       // line 21
    fld_Param15Pcnt = fld_Line16;                                                           // H
    fld_Credit15Pcnt = Tax::CreditRate * fld_Param15Pcnt;                                   // line 22
    fld_TaxCredit = fld_Credit33Pcnt + fld_Credit29Pcnt + fld_Credit15Pcnt;                 // line 23
}

/** What nobody claims, and what the limit doesn't allow. */
void TaxData_Sch9::calculateUnused()
{
    const double available = std::max(fld_LastYearAmount + std::max(fld_ThisYearAmount.value, m_dKnown), claimed());
    fld_UnusedDonation.allUnless(fld_bOverwwriteUnused, available - fld_34000 - m_dClaimedLand);
}

bool TaxData_Sch9::isTotalTooLow() const
{
    const double available = fld_LastYearAmount + fld_ThisYearAmount;
    return isPresent(available) && exceeds(std::max(claimed(), m_dKnown), available);
}

int TaxData_Sch9::Validate(unsigned char, std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    constexpr char isTooMuch[] = "%s cannot be greater than %s.";
    reportIf(isTotalTooLow(), fld_ThisYearAmount,
             "Please enter all that you donated this year, together with the gifts on slips and forms: your return has more.");
    const bool isClaimed = !fld_329.isZero() || !fld_333.isZero() || !fld_334.isZero();
    const CFloatField& claimed = !fld_333.isZero() ? fld_333 : !fld_334.isZero() ? fld_334 : fld_ws_32900.fld_329_fromother;
    const bool isKept = fld_UnusedDonation.isPresent() || fld_bOverwwriteUnused;        // for later, or for a spouse to claim
    reportIf(isClaimed && fld_34000.isZero() && !isKept, claimed, "Field 34000 needs to have an amount.");
    reportIf(exceeds(fld_34210, fld_34000 + fld_34200), fld_34210, isTooMuch, "Field 34210", "the sum of field 34000 and 34200");
    return reportIf.count();
}

void TaxData_Sch9::WriteNetfile(unsigned char, NetfileGenObjParamStru& filing)
{
    if (!fld_34000.isZero()) {                              // otherwise all gifts wait for later years
        for (auto* claimed : {&fld_329, &fld_333, &fld_334})
            NETFILE_DOLLAR_FIELD_Func(claimed->line, *claimed, filing);
    }
    for (auto* amount : {&fld_337, &fld_339, &fld_34000, &fld_34200, &fld_34210})
        NETFILE_DOLLAR_FIELD_Func(amount->line, *amount, filing);
}

bool TaxData_Sch9::ShouldBeImported(unsigned char, ENUMTYPE_PROVINCE) { return fld_UnusedDonation.isPresent(); }

#include "forms/home/T2222.h"
#include "core/TaxYear.h"

static constexpr int HalfYear = 181;                // the days of the shortest six months

CTaxData_T2222::CTaxData_T2222() : CTaxData_Form(T2222) {}

CTaxData_T2222::Zone CTaxData_T2222::zoneA()
{
    return {fld_ZoneA_Days, fld_ZoneA_BasicAmt, fld_ZoneA_AddDays, fld_ZoneA_AddAmt, fld_6749, fld_6757, fld_ZoneA_Final,
            Tax::NorthernResidence};
}

CTaxData_T2222::Zone CTaxData_T2222::zoneB()
{
    return {fld_ZoneB_Days, fld_ZoneB_BasicAmt, fld_ZoneB_AddDays, fld_ZoneB_AddAmt, fld_6752, fld_6759, fld_ZoneB_Final,
            Tax::NorthernResidence * Tax::IntermediateZone};
}

void CTaxData_T2222::Zone::calculate() const
{
    for (CFloatField* count : {&days, &additionalDays}) {
        count->atLeast(0);
        count->atMost(daysInTaxYear());
    }
    benefits.atLeast(0);
    basic = days * perDay;                                              // 1, 6
    additional = additionalDays * perDay;                               // 2, 7
    amount = basic + additional;                                        // 3, 8
    deduction = atLeastZero(amount - benefits);                         // 5, 10
}

void NorthernTraveller::addUp()
{
    fld_indv1_total = 0;
    for (const TravelClaimant& claimant : claimants)
        fld_indv1_total = fld_indv1_total + claimant.fld_amt;
}

void NorthernTrip::calculate()
{
    const double lowest = atLeastZero(std::min({fld_Other_Col3.value, fld_Other_Col4.value, fld_Other_Col5.value}));
    fld_Other_Col6 = fld_OtherTravel_AorB == ZoneA ? lowest : 0;
    fld_Other_Col7 = fld_OtherTravel_AorB == ZoneB ? lowest : 0;
}

int CTaxData_T2222::Calculate01()
{
    zoneA().calculate();
    zoneB().calculate();
    fld_ZoneA_Final1 = fld_ZoneA_Final;
    fld_Zone_total = fld_ZoneA_Final + fld_ZoneB_Final;                 // 11
    fld_Line236_Partial = atLeastZero(fld_Line236 * Tax::ResidenceShareOfIncome);               // 12
    fld_Residency_Deduction = std::min<double>(fld_Zone_total, fld_Line236_Partial);            // 13

    for (NorthernTraveller& traveller : travellers)
        traveller.addUp();
    fld_A_total = fld_B_total = 0;
    for (NorthernTrip& trip : trips) {
        trip.calculate();
        fld_A_total = fld_A_total + trip.fld_Other_Col6;                // (A)
        fld_B_total = fld_B_total + trip.fld_Other_Col7;                // (B)
    }
    fld_6754 = fld_A_total;                                             // 14
    fld_6756 = fld_B_total;
    fld_6756_after = fld_6756 * Tax::IntermediateZone;                  // 15
    fld_Travel_Deduction = fld_6754 + fld_6756_after;                   // 16

    fld_Residency_Deduction_1 = fld_Residency_Deduction;                // 17
    fld_Travel_Deduction_1 = fld_Travel_Deduction;                      // 18
    fld_Total_Deduction = fld_Residency_Deduction_1 + fld_Travel_Deduction_1;                   // 19
    return 0;
}

int CTaxData_T2222::Validate(unsigned char, std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    reportIf(exceeds(fld_ZoneA_Days + fld_ZoneB_Days, daysInTaxYear()), fld_ZoneB_Days,
             "Total number of days lived in northern zone cannot be greater than 365/366 days.");
    reportIf(fld_6749.isZero() && !fld_6757.isZero(), fld_6757, "Field 6757 cannot be claimed if field 6749 is zero.");
    reportIf(fld_6752.isZero() && !fld_6759.isZero(), fld_6759, "Field 6759 cannot be claimed if field 6752 is zero.");
    return reportIf.count();
}

bool NorthernHome::isPresent() const
{
    return isInNorth() || !fld_residence.IsEmptyIfRemoveBlank() || fld_iprov > 0 || fld_fromdate.IsValid() || fld_todate.IsValid();
}

int NorthernHome::days() const
{
    return fld_fromdate.IsValid() && fld_todate.IsValid() ? std::max(0, int(fld_fromdate.value.daysTo(fld_todate)) + 1) : 0;
}

bool CTaxData_T2222::hasHomeIn(const char* zone) const
{
    return std::ranges::any_of(homes, [zone](const NorthernHome& home) { return home.isIn(zone); });
}

/** Those of the tax year, and none until each home in the zone has both dates. A day that two homes have is the earlier one's. */
int CTaxData_T2222::daysLived(const char* zone) const
{
    std::vector<const NorthernHome*> inOrder;
    for (const NorthernHome& home : homes) {
        if (home.days() > 0 && home.isInNorth())
            inOrder.push_back(&home);
        else if (home.isIn(zone))
            return 0;
    }
    std::ranges::stable_sort(inOrder, {}, [](const NorthernHome* home) { return home->fld_fromdate.value; });
    int days = 0;
    QDate next(TaxYear, 1, 1);
    for (const NorthernHome* home : inOrder) {
        const QDate first = std::max<QDate>(next, home->fld_fromdate), last = std::min<QDate>(home->fld_todate, {TaxYear, 12, 31});
        if (first > last)
            continue;
        days += home->isIn(zone) ? int(first.daysTo(last)) + 1 : 0;
        next = last.addDays(1);
    }
    return days;
}

/** For each day, and deducts all of it: neither income nor benefits at a work site lower that. */
bool CTaxData_T2222::claimsHomeAlone() const
{
    const double additional = fld_ZoneA_AddDays + fld_ZoneB_AddDays;
    return isPresent(additional) && !exceeds(fld_ZoneA_Days + fld_ZoneB_Days, additional)
           && !exceeds(fld_6749 + fld_6752, fld_Residency_Deduction);
}

/** The line is that of the zone's days, and the next one that of the additional ones. */
void CTaxData_T2222::askForDays(const Zone& zone, const char* name, int line, const ReportIf& reportIf) const
{
    const int lived = daysLived(name);
    const bool hasRoom = exceeds(fld_Line236_Partial, fld_Zone_total);
    reportIf(hasRoom && hasHomeIn(name) && zone.days.isBlank(), zone.days,
             "Please enter for line %d the days on which you lived in zone %s, or 0 if you lived in the north for less than six months in"
             " a row.", line, name);
    reportIf(lived > 0 && zone.days.isPresent() && !isZero(zone.days - lived), zone.days,
             "The periods in Step 1 make %d days in zone %s, but line %d has others: please correct one of them, or confirm.", lived, name,
             line);
    reportIf(exceeds(zone.additionalDays, zone.days), zone.additionalDays,
             "Line %d has more days than line %d, though they have to be among those: please correct them.", line + 1, line);
    reportIf(hasRoom && zone.days.isPresent() && zone.additionalDays.isBlank(), zone.additionalDays,
             "Please enter for line %d the days on which nobody else in your home claims the basic residency amount, or 0 (also for a"
             " room or a camp).", line + 1);
}

void CTaxData_T2222::Warning(std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    askForDays(zoneA(), "A", 1, reportIf);
    askForDays(zoneB(), "B", 6, reportIf);
    const bool hasNoDays = fld_ZoneA_Days.isBlank() && fld_ZoneB_Days.isBlank();
    for (const NorthernHome& home : homes)
        reportIf(hasNoDays && home.days() > 0 && !home.isInNorth() && fld_Line236_Partial.isPresent(), home.fld_AorB,
                 "Please enter zone A or B for home %d in Step 1, which isn't deducted without one.", home.number);
    const double days = fld_ZoneA_Days + fld_ZoneB_Days;
    const bool hasLongPeriod = std::ranges::any_of(homes, [](const NorthernHome& home) {
        return home.isInNorth() && home.days() >= HalfYear;
    });
    reportIf(isPresent(days) && days < HalfYear && !hasLongPeriod, fld_ZoneA_Days.isPresent() ? fld_ZoneA_Days : fld_ZoneB_Days,
             "Please confirm that you lived in the north for at least six months in a row, which may begin before %d or end after it:"
             " otherwise there is no deduction.", TaxYear);
    for (const NorthernTrip& trip : trips)
        trip.askForDetails(reportIf);
}

void NorthernTrip::askForDetails(const ReportIf& reportIf) const
{
    const auto amounts = {&fld_Other_Col3, &fld_Other_Col4, &fld_Other_Col5};
    if (std::none_of(amounts.begin(), amounts.end(), [](const CFloatField* amount) { return amount->isPresent(); }))
        return;
    if (reportIf(fld_OtherTravel_AorB == NotChosen, fld_OtherTravel_AorB,
                 "Please choose zone A or B for trip %d in Chart B, which isn't deducted without one.", number))
        return;
    if (reportIf(fld_Other_Col3.isBlank(), fld_Other_Col3,
                 filled("Please enter in column 3 of trip %1 in Chart B what a T4 slip has for it in box 32 or 33, or a part of this"
                        " person's standard $%2 for the year. All trips of a person use the same one of the two: what gives more in all.",
                        number, Tax::StandardTravelBenefit)))
        return;
    const auto blank = std::find_if(amounts.begin(), amounts.end(), [](const CFloatField* amount) { return amount->isBlank(); });
    if (blank != amounts.end())
        reportIf(*blank, "Please enter column %d of trip %d in Chart B, or 0: the trip isn't deducted while it is blank.",
                 int(blank - amounts.begin()) + 3, number);
}

void CTaxData_T2222::WriteNetfile(unsigned char, NetfileGenObjParamStru& filing)
{
    for (CFloatField* amount : {&fld_6749, &fld_6757, &fld_6752, &fld_6759, &fld_6754, &fld_6756})
        NETFILE_DOLLAR_FIELD_Func(amount->line, *amount, filing);
}

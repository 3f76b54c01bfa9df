#include "statements/Vehicle.h"

/** Until people enter another rate, or live somewhere else. */
void Vehicle::proposeSalesTax(int province)
{
    if (const double percent = Tax::salesTax(province); percent > 0)
        fld_GSTPSTHSTpercent.propose(percent);
}

/** Chart B. */
void Vehicle::calculateInterest()
{
    fld_chartB_b = fld_chartB_b_a * fld_chartB_b_b;
    fld_chartB_c = atLeastZero(std::min(fld_chartB_a.value, fld_chartB_b.value));
}

/** Chart C. */
void Vehicle::calculateLease()
{
    const auto withTax = [this](double amount) { return amount * (1 + fld_GSTPSTHSTpercent / 100); };
    const bool isLeased = !fld_chartC_3.isZero();
    fld_chartC_5_a = isLeased ? std::max<double>(fld_chartC_4, withTax(fld_ws_chartC_baseamt5)) : 0.0;
    fld_chartC_5 = 0.85 * fld_chartC_5_a;
    fld_chartC_6_a = withTax(fld_ws_chartC_baseamt6) * fld_chartC_3 / 30;
    fld_chartC_6_b = fld_chartC_2;
    fld_chartC_6 = fld_chartC_6_a - fld_chartC_6_b;
    fld_chartC_7 = div(withTax(fld_ws_chartC_baseamt7) * fld_chartC_1, fld_chartC_5, 0);
    fld_chartC_8 = atLeastZero(std::min(fld_chartC_6.value, fld_chartC_7.value));
}

void Vehicle::calculate()
{
    calculateInterest();
    calculateLease();
    fld_chartA_4 = fld_chartB_c;
    fld_chartA_8 = fld_chartC_8;
    fld_chartA_TotalExp = fld_chartA_3 + fld_chartA_4 + fld_chartA_5 + fld_chartA_6 + fld_chartA_7 + fld_chartA_8 + fld_chartA_eCar
                          + fld_chartA_9 + fld_chartA_10;
    fld_chartA_1.atLeast(0);
    fld_chartA_2.atLeast(0);
    const double businessUse = std::min(div(fld_chartA_1, fld_chartA_2, 0), 1.0);
    fld_chartA_BusiPart = businessUse * fld_chartA_TotalExp;
    fld_chartA_AllowExp = fld_chartA_BusiPart + fld_chartA_13 + fld_chartA_14;
}

void Vehicle::carryOver(Carryovers& all, int daysOfNextPeriod)
{
    if (!isLeased())
        return;
    all.push_back({fld_chartC_2 + fld_chartC_8, fld_chartC_2});                             // 21
    all.push_back({fld_chartC_3 + daysOfNextPeriod, fld_chartC_3});                         // 22
    for (CFloatField* lasting : {&fld_chartC_4, &fld_ws_chartC_baseamt5, &fld_ws_chartC_baseamt6, &fld_ws_chartC_baseamt7})
        all.push_back({*lasting, *lasting});
}

void Vehicle::forgetFormerLease()
{
    if (isLeased())
        return;
    for (CField* field : {&fld_chartC_2, &fld_chartC_3, &fld_chartC_4, &fld_ws_chartC_baseamt5, &fld_ws_chartC_baseamt6,
                          &fld_ws_chartC_baseamt7})
        field->forgetEntry();
}

double calculateVehicles(Rows<Vehicle, 3>& vehicles)
{
    double expenses = 0;
    for (Vehicle& vehicle : vehicles) {
        vehicle.calculate();
        expenses += vehicle.fld_chartA_AllowExp;
    }
    return expenses;
}

double privateUse(const Rows<Vehicle, 3>& vehicles)
{
    const Vehicle* only = nullptr;
    for (const Vehicle& vehicle : vehicles) {
        if (!vehicle.fld_chartA_2.isPresent())
            continue;
        if (only || !vehicle.fld_chartC_1.isZero())
            return 0;
        only = &vehicle;
    }
    return only ? atLeastZero(1 - only->fld_chartA_1 / only->fld_chartA_2) : 0;
}

/** The first of this year's limits that stands beside an earlier lease, unless people entered it; null without any. */
static const CFloatField* limitToCorrect(const Vehicle& vehicle, const QDate& endOfPeriod)
{
    const auto daysOfYear = QDate(TaxYear, 1, 1).daysTo(endOfPeriod) + 1;
    if (!vehicle.fld_chartC_1.isPresent() || !endOfPeriod.isValid() || !exceeds(vehicle.fld_chartC_3, daysOfYear))
        return nullptr;
    for (const CFloatField* limit : {&vehicle.fld_ws_chartC_baseamt5, &vehicle.fld_ws_chartC_baseamt6, &vehicle.fld_ws_chartC_baseamt7}) {
        if (!limit->isEntered())
            return limit;
    }
    return nullptr;
}

void askForVehicles(const ReportIf& reportIf, const Rows<Vehicle, 3>& vehicles, const QDate& endOfPeriod)
{
    for (const Vehicle& v : vehicles) {
        reportIf(v.fld_chartB_a.isPresent() && v.fld_chartB_b.isZero(), v.fld_chartB_b_a.isZero() ? v.fld_chartB_b_a : v.fld_chartB_b_b,
                 "Please enter the amount per day and the number of days for the interest of vehicle %d. Until then it doesn't count.",
                 v.number);
        reportIf(v.fld_chartC_1.isPresent() && v.fld_chartC_3.isZero(), v.fld_chartC_3,
                 "Please enter for how many days vehicle %d was leased. Until then its lease doesn't count.", v.number);
        reportIf(limitToCorrect(v, endOfPeriod),
                 "By line 22, the lease of vehicle %d began before %d. Please correct its three limits in Chart C: a lease keeps those of"
                 " the year in which it began.", v.number, TaxYear);
        const bool hasKilometres = v.fld_chartA_1.isPresent() && v.fld_chartA_2.isPresent();
        reportIf(v.fld_chartA_TotalExp.isPresent() && !hasKilometres, v.fld_chartA_2.isZero() ? v.fld_chartA_2 : v.fld_chartA_1,
                 "Please enter the kilometres of vehicle %d. Until then its expenses don't count.", v.number);
        reportIf(hasKilometres && exceeds(v.fld_chartA_1, v.fld_chartA_2), v.fld_chartA_2,
                 "Please correct the kilometres of vehicle %d: there are more for the business than in all.", v.number);
    }
}

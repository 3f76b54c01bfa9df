#include "forms/work/TL2.h"
#include "core/TaxYear.h"
#include "corvane/Texts.h"

TaxData_TL2_New::TaxData_TL2_New() : EmploymentClaim(TL2, "sfd:MealLodgingExpenseData") {}

void TripLog::addUp()
{
    fld_meal_exp = fld_lodge_exp = 0;
    for (const Trip& trip : rows) {
        fld_meal_exp = fld_meal_exp + trip.fld_meal;
        fld_lodge_exp = fld_lodge_exp + trip.fld_lodge;
    }
}

int TaxData_TL2_New::Calculate01()
{
    trips.addUp();
    longHaulTrips.addUp();

    fld_8523 = trips.fld_meal_exp;                                  // 1
    fld_3 = atLeastZero(fld_8523 - fld_after_8523);
    fld_meal1 = Tax::MealsOfTransportEmployees * fld_3;             // 3
    fld_8528 = longHaulTrips.fld_meal_exp;                          // 4
    fld_6 = atLeastZero(fld_8528 - fld_after_8528);
    fld_meal2 = Tax::MealsOfLongHaulDrivers * fld_6;                // 6

    fld_7 = trips.fld_lodge_exp;                                    // 7
    fld_8 = longHaulTrips.fld_lodge_exp;                            // 8
    fld_9 = fld_7 + fld_8;                                          // 9
    fld_9200 = atLeastZero(fld_9 - fld_before_9200);                // 11
    fld_total = fld_meal1 + fld_meal2 + fld_9200;                   // 12
    return 0;
}

/** What the employer says may contradict the claim. */
void TaxData_TL2_New::Warning(std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    const double allowance = (fld_bQ6Meals == Yes ? fld_Q6aMealAmount.value : 0) + (fld_bQ6Lodge == Yes ? fld_Q6aLodgeAmount.value : 0);
    const bool isSubtracted = !fld_after_8523.isBlank() || !fld_after_8528.isBlank() || !fld_before_9200.isBlank();
    reportIf(exceeds(allowance, fld_Q6bAmount) && !isSubtracted, fld_8528.isPresent() ? fld_after_8528 : fld_after_8523,
             "Your employer paid %s for meals and lodging that isn't on the T4 slip. Please subtract it on line 2, 5 or 10.",
             dollars(allowance - fld_Q6bAmount).toUtf8().constData());
    reportIf(fld_8528.isPresent() && (fld_bQuestion4a == No || fld_bQuestion4b == No), fld_bQuestion4a,
             "Part 2B is only for long-haul truck drivers. Please enter the trips in Part 2A, or correct the answers to question 4.");
}

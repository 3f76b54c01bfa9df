#include "forms/work/TL2.h"
#include "core/TaxYear2024.h"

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

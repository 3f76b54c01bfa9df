#pragma once
#include "core/Export.h"
#include "core/TaxYear.h"
#include "corvane/corvane.h"

/** What a vehicle costs the business: Chart A, with the interest from Chart B and the lease from Chart C. */
struct WRENFOLD_API Vehicle : FieldRow {
    using FieldRow::FieldRow;

    FIELD(CFloatField, fld_chartA_1, .decimals = 0, .formerly = "fld_chartA_1");            // kilometres for the business
    FIELD(CFloatField, fld_chartA_2, .decimals = 0, .formerly = "fld_chartA_2");            // all kilometres
    FIELD(CFloatField, fld_chartA_3, .formerly = "fld_chartA_3");           // fuel and oil
    FIELD(CFloatField, fld_chartA_4, .formerly = "fld_chartA_4");           // interest
    FIELD(CFloatField, fld_chartA_5, .formerly = "fld_chartA_5");           // insurance
    FIELD(CFloatField, fld_chartA_6, .formerly = "fld_chartA_6");           // licence and registration
    FIELD(CFloatField, fld_chartA_7, .formerly = "fld_chartA_7");           // maintenance and repairs
    FIELD(CFloatField, fld_chartA_8, .formerly = "fld_chartA_8");           // leasing
    FIELD(CFloatField, fld_chartA_eCar);                                    // electricity
    FIELD(CFloatField, fld_chartA_9, .formerly = "fld_chartA_9");           // something else, twice
    FIELD(CStringField, fld_chartA_9_desc, .maxLength = 80);
    FIELD(CFloatField, fld_chartA_10, .formerly = "fld_chartA_10");
    FIELD(CStringField, fld_chartA_10_desc, .maxLength = 80);
    FIELD(CFloatField, fld_chartA_TotalExp);
    FIELD(CFloatField, fld_chartA_BusiPart);
    FIELD(CFloatField, fld_chartA_13, .formerly = "fld_chartA_13");         // business parking
    FIELD(CFloatField, fld_chartA_14, .formerly = "fld_chartA_14");         // further insurance for the business
    FIELD(CFloatField, fld_chartA_AllowExp);

    FIELD(CFloatField, fld_chartB_a);                                       // interest paid or payable
    FIELD(CFloatField, fld_chartB_b);                                       // the most that counts:
    FIELD(CFloatField, fld_chartB_b_a, .yearly = false);                    //     by day, from the year in which it was bought,
    FIELD(CFloatField, fld_chartB_b_b, .decimals = 0);                      //     for so many days
    FIELD(CFloatField, fld_chartB_c);

    // A lease keeps the limits of the year in which it began.
    FIELD(CFloatField, fld_ws_chartC_baseamt5, .initial = Tax::Leases[0].listPrice, .yearly = false);
    FIELD(CFloatField, fld_ws_chartC_baseamt6, .initial = Tax::Leases[0].per30Days, .yearly = false);
    FIELD(CFloatField, fld_ws_chartC_baseamt7, .initial = Tax::Leases[0].cost, .yearly = false);
    FIELD(CFloatField, fld_chartC_1);                                       // lease charges of the year
    FIELD(CFloatField, fld_chartC_2, .yearly = false);                      // deducted in earlier years
    FIELD(CFloatField, fld_chartC_3, .decimals = 0, .yearly = false);       // days of the lease so far
    FIELD(CFloatField, fld_chartC_4, .yearly = false);                      // list price
    FIELD(CPercentField, fld_GSTPSTHSTpercent, .initial = 13, .decimals = 4, .yearly = false);
    FIELD(CFloatField, fld_chartC_5_a);
    FIELD(CFloatField, fld_chartC_5);
    FIELD(CFloatField, fld_chartC_6_a);
    FIELD(CFloatField, fld_chartC_6_b);
    FIELD(CFloatField, fld_chartC_6);
    FIELD(CFloatField, fld_chartC_7);
    FIELD(CFloatField, fld_chartC_8);                                       // what counts of the lease

    void proposeSalesTax(int province);
    void calculate();
    /** A lease goes on through the next fiscal period. It keeps its limits, and doesn't get those of the next year. */
    void carryOver(Carryovers& all, int daysOfNextPeriod);
    /** One without charges this year is over. */
    void forgetFormerLease();

private:
    bool isLeased() const { return !fld_chartC_1.isZero() && !fld_chartC_3.isZero(); }
    void calculateInterest();
    void calculateLease();
};

/** Calculates them, and gives what all of them cost the business. */
WRENFOLD_API double calculateVehicles(Rows<Vehicle, 3>& vehicles);
/** Which part of its kilometres isn't the business's; 0 for several vehicles, and for a lease, of which nothing is written off. */
WRENFOLD_API double privateUse(const Rows<Vehicle, 3>& vehicles);
/** Asks for what is missing, so that costs don't count, and for the limits of a lease that began before this year. */
WRENFOLD_API void askForVehicles(const ReportIf& reportIf, const Rows<Vehicle, 3>& vehicles, const QDate& endOfPeriod);

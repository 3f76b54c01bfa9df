#pragma once
#include "statements/Statement.h"

/** Of whose costs, against what, which part is personal, and whose costs alone people may have entered. */
constexpr char PersonalPartToEnter[] =
    "More than half of %1 costs count %2. Please enter the personal part, which is %3, or 0 if you entered only %4 costs.";

/** What the work at home costs. It never makes a loss, and what can't be claimed now waits for another year. */
struct WRENFOLD_API HomeOffice : FieldRow {
    explicit HomeOffice(FieldOwner* form) : FieldRow(form, 0) {}

    FIELD(CFloatField, fld_usehome_1);                      // heat
    FIELD(CFloatField, fld_usehome_2);                      // electricity
    FIELD(CFloatField, fld_usehome_3);                      // insurance
    FIELD(CFloatField, fld_usehome_4);                      // maintenance
    FIELD(CFloatField, fld_usehome_5);                      // mortgage interest
    FIELD(CFloatField, fld_usehome_6);                      // property taxes
    FIELD(CFloatField, fld_usehome_7);                      // other expenses
    FIELD(CFloatField, fld_usehome_8);
    FIELD(CFloatField, fld_usehome_9);                      // the personal part
    FIELD(CBoolField, fld_usehome_usepersonalrate);         // work it out from this:
    FIELD(CPercentField, fld_usehome_personal_rate, .decimals = 4, .yearly = false);
    FIELD(CFloatField, fld_usehome_10);
    FIELD(CFloatField, fld_usehome_11);                     // capital cost allowance
    FIELD(CFloatField, fld_usehome_13);                     // left from last year
    FIELD(CFloatField, fld_usehome_14);
    FIELD(CFloatField, fld_usehome_15);                     // the most that can be claimed
    FIELD(CFloatField, fld_usehome_16);                     // left for next year
    FIELD(CBoolField, fld_ws_pcnt_homeuse);                 // claim only this person's share of it
    FIELD(CBoolField, fld_ws_overwrite_homeuse, .yearly = true);
    FIELD(CFloatField, fld_usehome_17);                     // the claim
    double ownPartLeft = 0;                                 // this person's, where fld_usehome_16 is of all owners

    /** The net income is this person's. */
    void calculate(double netIncome, const Statement& statement);
    /** Unless people tell, with 0 as the personal part, that they entered only the office's costs. */
    void askForPersonalPart(const ReportIf& reportIf) const;
    void carryOver(Carryovers& all) { all.push_back({fld_usehome_16, fld_usehome_13}); }
};

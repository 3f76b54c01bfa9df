#pragma once
#include "corvane/Worksheet.h"

// Worksheets of credits that federal and provincial returns work out alike, each with amounts of its own.

/** The age amount, which shrinks as net income grows. */
class CORVANE_API CWSAgeAmtData : public CWSBaseData {
public:
    using CWSBaseData::CWSBaseData;

    /** A return that covers only some of the year's days has that part of the amount and of the threshold. The net income is theirs. */
    void SetAgeParameter(double largest, double threshold, double rate, double daysInYear, double days, bool isEntitled, double netIncome);
    int Calculate() override;

    FIELD(CFloatField, fld_age_largest);
    FIELD(CFloatField, fld_age_netincome);
    FIELD(CFloatField, fld_age_threshold);
    FIELD(CFloatField, fld_age_excess);             // net income above the threshold
    FIELD(CFloatField, fld_age_reduction);
    FIELD(CFloatField, fld_age_amount);

private:
    double m_rate = 0;
    bool m_isEntitled = false;
};

/** The part of a dependant's disability amount that the dependant can't use. */
class CORVANE_API CWSDisabilityTransferAmtData : public CWSBaseData {
public:
    using CWSBaseData::CWSBaseData;

    /** Care expenses above their threshold reduce the supplement, which is for dependants under 18: 0 for others. */
    void SetF5848Parameter(double disabilityAmount, double supplement, double careThreshold);
    int Calculate() override;

    bool isClaimedBySpouse = false;                 // the spouse's return has the amount for this dependant

    FIELD(CDependantField, fld_idxDep);
    FIELD(CFloatField, fld_dep_care);               // child care and attendant care that anyone claims for the dependant
    FIELD(CFloatField, fld_dep_disability);         // disability amount and supplement
    FIELD(CFloatField, fld_dep_credits);            // the dependant's own, before the disability amount
    FIELD(CFloatField, fld_dep_taxableincome);
    FIELD(CFloatField, fld_dep_transfer);

private:
    double m_disabilityAmount = 0, m_supplement = 0, m_careThreshold = 0;
};

/** Expenses of adopting a child, less what was paid back. */
struct AdoptedChild : FieldRow {
    using FieldRow::FieldRow;
    FIELD(CFloatField, fld_adoption);
};

class CORVANE_API DataWSAdoptionExpense : public CWSBaseData {
public:
    using CWSBaseData::CWSBaseData;

    /** The claim for all children. The limit holds for each child. */
    double CalcResult(double limit);

    Rows<AdoptedChild, 3> children{this};
    FIELD(CFloatField, fld_adoption_total);
};

/** The part of another dependant's medical expenses that counts: above a share of net income, or above a threshold if that is less. */
class CORVANE_API CWSMedicalExpAdjustmentData : public CWSBaseData {
public:
    CWSMedicalExpAdjustmentData(FieldOwner* form, const char* name, double threshold, double rate, double largest)
        : CWSBaseData(form, name), m_threshold(threshold), m_rate(rate), m_largest(largest) {}

    int Calculate() override;
    /** A largest amount of 0 sets no limit. */
    static double allowable(double expenses, double netIncome, double threshold, double rate, double largest);

    FIELD(CFloatField, fld_dep_medexp);
    FIELD(CFloatField, fld_dep_netincome);
    FIELD(CFloatField, fld_dep_allowable);

private:
    double m_threshold, m_rate, m_largest;
};

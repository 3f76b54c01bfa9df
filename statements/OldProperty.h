#pragma once
#include "statements/Carryover.h"

/** Farm property from before 1972, which falls under Part XVII of the Regulations: each year allows the same part of its cost. */
struct OldProperty : FieldRow {
    using FieldRow::FieldRow;

    const bool isInArea = *table;                                           // whose columns have other names
    FIELD(CStringField, fld_year, .maxLength = 4);                          // 1: when it was acquired
    FIELD(CStringField, fld_kindprop, .maxLength = 80, .named = isInArea ? "fld_property" : nullptr);       // 2: what it is
    FIELD(CStringField, fld_month_disposition, .maxLength = 3, .named = isInArea ? "fld_month" : nullptr);  // 3: when it was sold
    FIELD(CFloatField, fld_cost);                                           // 4: business part
    FIELD(CPercentField, fld_rate, .decimals = 4, .yearly = false);         // 5
    FIELD(CFloatField, fld_allowance, .named = isInArea ? "fld_CCA" : nullptr);             // 6: for this year
    FIELD(CFloatField, fld_totalallowance, .named = isInArea ? "fld_total" : nullptr);      // 7: for all years

    void clear()
    {
        for (CField* field : std::initializer_list<CField*>{&fld_year, &fld_kindprop, &fld_month_disposition, &fld_cost, &fld_rate})
            field->forgetEntry();
    }
};

template <int Count> struct OldProperties {
    /** The total's name ends like that of one more row. */
    explicit OldProperties(FieldOwner* form, const char* area = "", const char* total = "fld_allowance_")
        : rows(form, area), total(form, (total + std::to_string(Count + 1)).c_str(), {}) {}

    Rows<OldProperty, Count> rows;
    CFloatField total;

    void calculate()
    {
        total = 0;
        for (OldProperty& each : rows) {
            each.fld_rate.atMost(100);
            each.fld_allowance = each.fld_rate * each.fld_cost / 100;
            total = total + each.fld_allowance;
        }
    }
    void removeSold()
    {
        for (OldProperty& each : rows) {
            if (!each.fld_month_disposition.IsEmptyIfRemoveBlank())
                each.clear();
        }
    }
    void carryOver(Carryovers& all)
    {
        for (OldProperty& each : rows)
            all.push_back({each.fld_cost, each.fld_cost});
    }
};

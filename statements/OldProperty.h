#pragma once
#include "statements/PropertyArea.h"

/** Farm property from before 1972, which falls under Part XVII of the Regulations: each year allows the same part of its cost. */
struct OldProperty : PropertyRow {
    using PropertyRow::PropertyRow;

    FIELD(CStringField, fld_year, .maxLength = 4);                                                  // 1: when it was acquired
    FIELD(CStringField, fld_kindprop, .maxLength = 80, .named = inT1163("fld_property"));           // 2: what it is
    FIELD(CStringField, fld_month_disposition, .maxLength = 3, .named = inT1163("fld_month"));      // 3: when it was sold
    FIELD(CFloatField, fld_cost);                                                                   // 4: business part
    FIELD(CPercentField, fld_rate, .decimals = 4, .yearly = false);                                 // 5
    FIELD(CFloatField, fld_allowance, .named = inT1163("fld_CCA"));                                 // 6: for this year
    FIELD(CFloatField, fld_totalallowance, .yearly = false, .named = inT1163("fld_total"));         // 7: for all years

    void clear()
    {
        for (CField* field : std::initializer_list<CField*>{&fld_year, &fld_kindprop, &fld_month_disposition, &fld_cost, &fld_rate,
                                                            &fld_totalallowance})
            field->forgetEntry();
    }
};

template <int Count> struct OldProperties {
    explicit OldProperties(FieldOwner* form, const char* table = "") : rows(form, table), lastRow(form, Count + 1, table) {}

    Rows<OldProperty, Count> rows;
    PropertyRow lastRow;
    CFloatField total{&lastRow, "fld_allowance", {.named = lastRow.inT1163("fld_CCA")}};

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

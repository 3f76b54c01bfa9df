#pragma once
#include "corvane/corvane.h"

struct Deduction : FieldRow {
    using FieldRow::FieldRow;

    FIELD(CStringField, fld_deduct_partnership_spec, .maxLength = 80);
    FIELD(CFloatField, fld_deduct_partnership);
};

/** What a partner paid alone, and deducts from their share. */
struct Deductions : FieldRow {
    explicit Deductions(FieldOwner* form) : FieldRow(form, 0) {}

    Rows<Deduction, 5> rows{owner};
    FIELD(CFloatField, fld_deduct_partnership_6);           // all of it

    void calculate()
    {
        fld_deduct_partnership_6 = 0;
        for (const Deduction& each : rows)
            fld_deduct_partnership_6 = fld_deduct_partnership_6 + each.fld_deduct_partnership;
    }
};

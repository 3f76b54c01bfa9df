#pragma once
#include "corvane/corvane.h"

/** What the owners have in their business. */
struct Equity : FieldRow {
    explicit Equity(FieldOwner* form) : FieldRow(form, 0) {}

    FIELD(CFloatField, fld_9931, .line = 9931);             // liabilities
    FIELD(CFloatField, fld_9932, .line = 9932);             // what this person took out in the year,
    FIELD(CFloatField, fld_9933, .line = 9933);             // and put in
};

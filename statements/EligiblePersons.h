#pragma once
#include "corvane/corvane.h"

/** An associated person or partnership, and its part of what can be written off at once. */
struct EligiblePerson : FieldRow {
    using FieldRow::FieldRow;

    FIELD(CStringField, fld_epop_name, .maxLength = 80);
    FIELD(CStringField, fld_epop_id, .maxLength = 20);
    FIELD(CPercentField, fld_epop_pcnt, .decimals = 4);
};

/** The agreement between them. */
struct EligiblePersons : FieldRow {
    explicit EligiblePersons(FieldOwner* form) : FieldRow(form, 0) {}

    FIELD(CIntField, fld_elect_105, .line = 105, .initial = -1);            // an answer of CTaxData_Form
    Rows<EligiblePerson, 8> persons{owner};
    FIELD(CPercentField, fld_epop_pcnt_total, .decimals = 4);
    FIELD(CFloatField, fld_epop_limit);                                     // typed

    void calculate()
    {
        fld_epop_pcnt_total = 0;
        for (const EligiblePerson& person : persons)
            fld_epop_pcnt_total = fld_epop_pcnt_total + person.fld_epop_pcnt;
    }
};

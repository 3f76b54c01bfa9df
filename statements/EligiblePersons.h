#pragma once
#include "core/TaxYear.h"
#include "corvane/corvane.h"

/** An associated person or partnership, and its part of what can be written off at once. */
struct EligiblePerson : FieldRow {
    using FieldRow::FieldRow;

    FIELD(CStringField, fld_epop_name, .maxLength = 80);
    FIELD(CStringField, fld_epop_id, .maxLength = 20);
    FIELD(CPercentField, fld_epop_pcnt, .decimals = 4, .yearly = false);
};

/** The agreement between them. */
struct EligiblePersons : FieldRow {
    explicit EligiblePersons(FieldOwner* form) : FieldRow(form, 0) {}

    FIELD(CIntField, fld_elect_105, .line = 105, .initial = -1);            // an answer of CTaxData_Form
    Rows<EligiblePerson, 8> persons{owner};
    FIELD(CPercentField, fld_epop_pcnt_total, .decimals = 4);
    FIELD(CFloatField, fld_epop_limit);                                     // of this person

    void calculate()
    {
        fld_epop_pcnt_total = 0;
        for (const EligiblePerson& person : persons)
            fld_epop_pcnt_total = fld_epop_pcnt_total + person.fld_epop_pcnt;
    }
    /** Where a statement works out the limit: the first row is that of the taxpayer, and others type it all. */
    void allocateLimit(const CStringField& taxpayer, const CStringField& number)
    {
        EligiblePerson& first = persons[1];
        const bool isShared = fld_elect_105 == CTaxData_Form::Yes;
        if (isShared) {
            first.fld_epop_name = taxpayer;
            first.fld_epop_id = number;
        }
        fld_epop_limit = Tax::ImmediateExpensing * (isShared ? first.fld_epop_pcnt / 100 : 1);
    }
};

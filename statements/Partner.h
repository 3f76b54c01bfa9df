#pragma once
#include "core/Export.h"
#include "corvane/corvane.h"
#include <span>

/** Another owner of the activity. */
struct Partner : FieldRow {
    using FieldRow::FieldRow;

    FIELD(CStringField, fld_coowner_name, .maxLength = 40);             // first name
    FIELD(CStringField, fld_coowner_lastname, .maxLength = 40);         // or the name of a business
    FIELD(CProvinceField, fld_coowner_iprov);
    FIELD(CStringField, fld_coowner_postcode, .maxLength = 7);
    FIELD(CStringField, fld_coowner_addr, .maxLength = 80);
    FIELD(CFloatField, fld_coowner_netincome);
    FIELD(CPercentField, fld_coowner_percent, .decimals = 4, .yearly = false);

    void calculate(double netIncome)
    {
        fld_coowner_percent.atLeast(0);
        fld_coowner_percent.atMost(100);
        fld_coowner_netincome = netIncome * fld_coowner_percent / 100;
    }
};

#pragma once
#include "corvane/corvane.h"

/** Another owner of an activity, wherever a form keeps their name and percentage. */
struct Owner {
    int row;
    CStringField &firstName, &lastName;                 // or the name of a business
    CFloatField& percent;
    // Null where the form doesn't ask for it
    CStringField* address = nullptr;
    CStringField* company = nullptr;                    // then the last name is only that of a person
    CStringField* programNumber = nullptr;              // in AgriStability and AgriInvest

    bool isCompany() const { return company && !company->IsEmptyIfRemoveBlank(); }
    bool hasName() const { return isCompany() || !firstName.IsEmptyIfRemoveBlank() || !lastName.IsEmptyIfRemoveBlank(); }
    void clear() const
    {
        for (CStringField* text : {&firstName, &lastName, address, company, programNumber}) {
            if (text)
                *text = QString();
        }
        percent = 0;
    }
};

/** A row for one of them. */
struct Partner : FieldRow {
    using FieldRow::FieldRow;

    FIELD(CStringField, fld_coowner_name, .maxLength = 40);             // first name
    FIELD(CStringField, fld_coowner_lastname, .maxLength = 40);         // or the name of a business
    FIELD(CProvinceField, fld_coowner_iprov);
    FIELD(CStringField, fld_coowner_postcode, .maxLength = 7);
    FIELD(CStringField, fld_coowner_addr, .maxLength = 80);
    FIELD(CFloatField, fld_coowner_netincome);
    FIELD(CPercentField, fld_coowner_percent, .decimals = 4, .yearly = false);

    Owner owner() { return {number, fld_coowner_name, fld_coowner_lastname, fld_coowner_percent, &fld_coowner_addr}; }
    void calculate(double netIncome)
    {
        fld_coowner_percent.atLeast(0);
        fld_coowner_percent.atMost(100);
        fld_coowner_netincome = netIncome * fld_coowner_percent / 100;
    }
};

/** All rows of a statement, whatever their class. */
template <class Row, int Count> std::vector<Owner> ownersIn(Rows<Row, Count>& rows)
{
    std::vector<Owner> owners;
    for (Row& each : rows)
        owners.push_back(each.owner());
    return owners;
}

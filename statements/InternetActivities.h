#pragma once
#include "corvane/corvane.h"

struct Website : FieldRow {
    using FieldRow::FieldRow;

    FIELD(CStringField, fld_http, .maxLength = 256);
};

/** What of the income comes from the Internet. */
struct InternetActivities : FieldRow {
    explicit InternetActivities(FieldOwner* form) : FieldRow(form, 0) {}

    static constexpr int Addresses = 5;                                     // for which there is room

    FIELD(CFloatField, fld_websites, .decimals = 0, .yearly = false);       // how many there are
    Rows<Website, Addresses> websites{owner};
    FIELD(CRateField, fld_webincome_percent, .decimals = 4, .yearly = false);              // which can really be under 1

    void calculate()
    {
        fld_webincome_percent.atLeast(0);
        fld_webincome_percent.atMost(100);
    }
    int addresses() const
    {
        return std::count_if(websites.begin(), websites.end(), [](const Website& each) { return !each.fld_http.IsEmptyIfRemoveBlank(); });
    }
};

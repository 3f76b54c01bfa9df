#pragma once
#include "corvane/corvane.h"
#include <set>

/** Beside the box above amounts that few people have, */
constexpr char ReviewAmounts[] = "Supporting amounts: enter below what applies to you, if anything, then tick this";
/** and what to do until it is ticked. */
constexpr char SupportingAmountsToCheck[] =
    "Please enter the supporting amounts that you have, and tick the box above them. Most people have none: they are for tax shelters and"
    " the like.";

/** What the return needs to know of this person's income beyond its amount. */
struct SupportingAmounts : FieldRow {
    explicit SupportingAmounts(FieldOwner* form) : FieldRow(form, 0) {}

    FIELD(CBoolField, fld_bReviewSupportFld, .yearly = true);           // people have looked at them
    FIELD(CFloatField, fld_5345, .line = 5345);             // gross income of which tax was withheld
    FIELD(CFloatField, fld_5507, .line = 5507);             // counts for the RRSP limit
    FIELD(CFloatField, fld_6765, .line = 6765);             // tax shelter
    FIELD(CFloatField, fld_6808, .line = 6808);             // other expenses for income from property,
    FIELD(CFloatField, fld_6810, .line = 6810);             // and other such income

    std::set<const CField*> all() const
    {
        return {&fld_bReviewSupportFld, &fld_5345, &fld_5507, &fld_6765, &fld_6808, &fld_6810};
    }
};

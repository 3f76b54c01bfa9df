#pragma once
#include "corvane/corvane.h"
#include <algorithm>
#include <set>

/** Beside the box above amounts that few people have. */
constexpr char ReviewAmounts[] = "Supporting amounts, for tax shelters and the like: if you enter any, tick this";
constexpr char SupportingAmountsToCheck[] = "Please check the supporting amounts that you entered, and tick the box above them.";

/** Asks for the tick, but not those who have none of the amounts. */
inline void askToReview(const ReportIf& reportIf, const CBoolField& isReviewed, const std::set<const CField*>& amounts)
{
    const bool hasAny = std::ranges::any_of(amounts, [&](const CField* each) { return each != &isReviewed && each->isEntered(); });
    reportIf(hasAny && !isReviewed, isReviewed, SupportingAmountsToCheck);
}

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

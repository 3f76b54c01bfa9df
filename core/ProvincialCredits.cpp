/*
 * Chooses, by province, a phrase naming its credits. The phrases start in lower case and have no
 * full stop, so they fit inside a longer sentence. They are string literals: callers must not free
 * them.
 */
#include "core/ProvincialCredits.h"
#include "corvane/corvane.h"

const char* provincialCredits(int province)
{
    switch (province) {
    case BritishColumbia: return "credits for tenants, and for people with little income";
    case Manitoba: return "credits for tenants, homeowners and people with little income";
    case Newfoundland: return "a credit for sports, your own and your family's";
    case NorthwestTerritories: case Nunavut: return "a credit for the cost of living";
    case NovaScotia: return "credits for sports and arts of children, and for volunteer firefighters and searchers";
    case Saskatchewan: case Yukon: return "a credit for sports and arts of children";
    case Ontario:
        return "credits for child care, for medical expenses from 70 on, and for public transit if you were 65 or older when the year"
               " began";
    // A province without a case above gets an empty string, never null.
    default: return "";
    }
}

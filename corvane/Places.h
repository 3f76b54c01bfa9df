#pragma once
#include "corvane/Export.h"
#include <span>

/** The provinces and territories by the number that fields hold; 0 for none, above Yukon for a place outside Canada. */
enum ENUMTYPE_PROVINCE : int {
    Alberta = 1, BritishColumbia, Manitoba, NewBrunswick, Newfoundland, NovaScotia, NorthwestTerritories, Nunavut, Ontario,
    PrinceEdwardIsland, Quebec, Saskatchewan, Yukon
};

/** The countries by the number that fields hold: these two, then the others by name; 0 for none. */
enum ENUMTYPE_COUNTRY : int { Canada = 1, UnitedStates };

/** A province, state or country. */
struct PlaceInfo {
    const char* code;                       // of two letters, a country's of three
    const char* name;
};

// By their numbers; the entries 0 are empty.
CORVANE_API extern const PlaceInfo Global_Provs_Info[Yukon + 1];
CORVANE_API extern const PlaceInfo Global_USStates_Info[52];
CORVANE_API extern const PlaceInfo Global_Countries_Info[250];

/** The provinces of Canada or the states of the United States; none for another country. */
CORVANE_API std::span<const PlaceInfo> regionsOf(int country);

/** Empty for a number beyond the list. */
inline const char* codeOf(std::span<const PlaceInfo> places, int number)
{
    return number >= 0 && number < std::ssize(places) ? places[number].code : "";
}

/** The self-governing First Nations of Yukon, by the number that fields hold; the entry 0 is none. */
constexpr int g_FirstNationTotal = 12;
CORVANE_API extern const char* const g_FirstNationInfo[g_FirstNationTotal];

#pragma once
#include "corvane/Export.h"

/** The provinces and territories by the number that fields hold; 0 for none, above Yukon for a place outside Canada. */
enum ENUMTYPE_PROVINCE : int {
    Alberta = 1, BritishColumbia, Manitoba, NewBrunswick, Newfoundland, NovaScotia, NorthwestTerritories, Nunavut, Ontario,
    PrinceEdwardIsland, Quebec, Saskatchewan, Yukon
};

struct ProvinceInfo {
    const char* code;
    const char* name;
};

/** By province number; the entry 0 is empty. */
CORVANE_API extern const ProvinceInfo Global_Provs_Info[Yukon + 1];

/** The self-governing First Nations of Yukon, by the number that fields hold; the entry 0 is none. */
constexpr int g_FirstNationTotal = 12;
CORVANE_API extern const char* const g_FirstNationInfo[g_FirstNationTotal];

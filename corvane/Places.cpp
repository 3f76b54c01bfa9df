#include "corvane/Places.h"

const ProvinceInfo Global_Provs_Info[Yukon + 1] = {
    {"", ""},
    {"AB", "Alberta"},
    {"BC", "British Columbia"},
    {"MB", "Manitoba"},
    {"NB", "New Brunswick"},
    {"NL", "Newfoundland and Labrador"},
    {"NS", "Nova Scotia"},
    {"NT", "Northwest Territories"},
    {"NU", "Nunavut"},
    {"ON", "Ontario"},
    {"PE", "Prince Edward Island"},
    {"QC", "Quebec"},
    {"SK", "Saskatchewan"},
    {"YT", "Yukon"},
};

const char* const g_FirstNationInfo[g_FirstNationTotal] = {
    "",
    "Carcross/Tagish First Nation",
    "Champagne and Aishihik First Nations",
    "First Nation of Na-Cho Nyäk Dun",
    "Kluane First Nation",
    "Kwanlin Dün First Nation",
    "Little Salmon/Carmacks First Nation",
    "Selkirk First Nation",
    "Ta'an Kwäch'än Council",
    "Teslin Tlingit Council",
    "Tr'ondëk Hwëch'in",
    "Vuntut Gwitchin First Nation",
};

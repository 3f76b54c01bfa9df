#pragma once
#include "corvane/pages/pages.h"

// What the pages of Schedule 3 and Form T1170 have in common

/** The heads of a sheet of sales: those that describe the property, then columns (1) to (5) and any further ones. */
inline std::vector<Sheet::Head> headsOfSales(std::vector<Sheet::Head> heads, const std::vector<Sheet::Head>& further = {})
{
    heads.insert(heads.begin(), "");
    heads.insert(heads.end(), {{"(1)", {"Year acquired"}}, {"(2)", {"Proceeds of disposition"}}, {"(3)", {"Adjusted cost base"}},
                               {"(4)", {"Outlays and expenses"}}, {"(5)", {"Gain or loss"}}});
    heads.insert(heads.end(), further.begin(), further.end());
    return heads;
}

inline std::string codeOf(const CField& total) { return std::to_string(total.line); }

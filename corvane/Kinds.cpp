#include "corvane/Kinds.h"
#include <utility>

const char* nameOf(FormKind kind)
{
    using Slip = ENUMTYPE_SLIP;
    static const std::pair<FormKind, const char*> names[] = {
        {T1, "T1"}, {Sch2, "Schedule 2"}, {Sch3, "Schedule 3"}, {Sch5, "Schedule 5"}, {Sch6, "Schedule 6"},
        {Sch7, "Schedule 7"}, {Sch8, "Schedule 8"}, {Sch9, "Schedule 9"}, {Sch11, "Schedule 11"},
        {Sch12, "Schedule 12"}, {Sch13, "Schedule 13"}, {Sch15, "Schedule 15"}, {GST370, "GST370"}, {T1A, "T1A"}, {T1M, "T1-M"},
        {T1032, "T1032"}, {T1163, "T1163"}, {T1170, "T1170"}, {T1206, "T1206"}, {T1223, "T1223"}, {T1229, "T1229"}, {T1255, "T1255"},
        {T2017, "T2017"}, {T2042, "T2042"}, {T2091, "T2091"}, {T2121, "T2121"}, {T2125, "T2125"}, {Commission, "T2125"},
        {T5013, "Partnerships"}, {T2204, "T2204"}, {T2209, "T2209"}, {T2222, "T2222"}, {T224, "T224"}, {T225, "T225"},
        {T657, "T657"}, {T691, "T691"}, {T776, "T776"}, {T777, "T777"}, {T778, "T778"}, {T90, "T90"}, {T929, "T929"}, {TL2, "TL2"},
        {WS_D1, "Federal Worksheet"}, {TaxNote, "Tax note"}, {T1DD, "Direct deposit"}, {RC267, "RC267"}, {RC268, "RC268"},
        {RC269, "RC269"}, {RC359, "RC359"}, {RC381, "RC381"}, {RC383, "RC383"}, {CPT20, "CPT20"},
        {Slip::T4, "T4"}, {Slip::T4A, "T4A"}, {Slip::T4AP, "T4A(P)"}, {Slip::T4AOAS, "T4A(OAS)"}, {Slip::T4E, "T4E"},
        {Slip::T5, "T5"}, {Slip::T3, "T3"}, {Slip::T5013, "T5013"}, {Slip::T4PS, "T4PS"}, {Slip::T4RSP, "T4RSP"},
        {Slip::T4RIF, "T4RIF"}, {Slip::T4FHSA, "T4FHSA"}, {Slip::T4ARCA, "T4A-RCA"}, {Slip::PRPP, "PRPP"},
        {Slip::T2202, "T2202"}, {Slip::T5007, "T5007"}, {Slip::T5006, "T5006"}, {Slip::RC210, "RC210"},
        {Slip::RC62, "RC62"}, {Slip::T1204, "T1204"}, {Slip::MBShelterAssist, "Manitoba shelter benefit"},
        {Slip::NR4, "NR4"},
        {ENUMTYPE_TAXWIZARD::General, "General questions"}, {ENUMTYPE_TAXWIZARD::LastYearAmounts, "Last year's amounts"},
        {ENUMTYPE_TAXWIZARD::RRSP, "RRSP contributions"},
        {ENUMTYPE_TAXWIZARD::Dependant, "Children and other dependants"}, {ENUMTYPE_TAXWIZARD::MedExp, "Medical expenses"},
        {T1KS, "Tax result"},
    };
    for (const auto& [named, name] : names) {
        if (named == kind)
            return name;
    }
    return "";
}

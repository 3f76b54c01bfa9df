#pragma once
#include "corvane/Export.h"

// The numbers by which hosts and provincial libraries know forms, each family with its own. A new form takes one that none of its family
// has had, and keeps it.

enum ENUMTYPE_FORM : int {
    TaxNote = 0, T1 = 1, Sch2 = 3, Sch3 = 4, Sch5 = 6, Sch7 = 7, Sch8_Old = 8, Sch9 = 9, Sch10 = 10, Sch11 = 11,
    T776 = 12, T778 = 13, T929 = 14, T1163 = 15, T2038 = 20, T2042 = 21, T2204 = 23, GST370 = 28, T1206 = 29, T626 = 30,
    T691 = 31, T2209 = 35, T2017 = 37, T5013 = 38, T1A = 39, T657 = 40, T2222 = 49, T2121 = 51, T1DD = 52, CPT20 = 57,
    T777 = 59, YT432 = 85, T1219 = 89, TL2 = 92, T1KS = 93, T1153 = 97, T1M = 102, T1223 = 103, T1229 = 107, T1170 = 113,
    T1032 = 118, Sch6 = 119, T2125 = 125, Commission = 131, Sch12_MHRTC = 133, RC267 = 136, RC268 = 137, RC269 = 138,
    Sch13 = 139, RC359 = 145, RC381 = 148, RC383 = 149, Sch8 = 150, Sch12 = 157, T1255 = 160, T2091 = 161,
    Sch14 = 166, T90 = 171, T224 = 173, T225 = 174, T2043 = 193, UnusedForm = 200, Sch15 = 205, WS_D1 = 210
};

enum class ENUMTYPE_SLIP : int {
    T4 = 1, T4A = 2, T4AP = 3, T4RSP = 4, T4E = 5, T4AOAS = 6, T4RIF = 7, T5 = 8, T3 = 9, T5003 = 10, T5007 = 11,
    T5013 = 13, T4PS = 14, T4ARCA = 15, T5006 = 16, RC62 = 17, RC210 = 18, MBShelterAssist = 21, PRPP = 22, T1204 = 23,
    NR4 = 24, T2202 = 25, T4FHSA = 26
};

enum class ENUMTYPE_TAXWIZARD : int { General = 1, LastYearAmounts = 2, Dependant = 3, MedExp = 4, RRSP = 5 };

struct FormKind {
    enum Family { Form, Slip, Wizard };

    FormKind(ENUMTYPE_FORM number) : family(Form), number(number) {}
    FormKind(ENUMTYPE_SLIP number) : family(Slip), number(int(number)) {}
    FormKind(ENUMTYPE_TAXWIZARD number) : family(Wizard), number(int(number)) {}
    bool operator==(const FormKind&) const = default;

    Family family;
    int number;
};

/** What people call the form, such as "Schedule 9" or "T2209". */
CORVANE_API const char* nameOf(FormKind kind);

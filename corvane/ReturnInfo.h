#pragma once
#include "corvane/Places.h"
#include "corvane/Worksheet.h"

/** The year that the returns are for. */
constexpr int TaxYear = 2024;

/** At the end of the year; -1 without a date of birth. */
inline int ageAtEndOfYear(const CDateField& birth) { return birth.IsValid() ? TaxYear - birth.getYear() : -1; }

/** How a dependant is related to the taxpayer. Forms tell further relations apart by their number. */
enum ENUMTYPE_RELATION : int { Son = 0, Daughter = 1 };

/** One dependant other than the spouse. */
struct CORVANE_API _OneDependantInfoStru : FieldRow {
    using FieldRow::FieldRow;
    FIELD(CStringField, firstName, .maxLength = 79);
    FIELD(CStringField, lastName, .maxLength = 79);
    FIELD(CDateField, birthDate);
    FIELD(CIntField, relationship, .initial = -1);
    FIELD(CIntField, infirmity);            // 1 infirm, 2 disabled
    FIELD(CFloatField, netIncome);

    bool isPresent() const { return !firstName.IsEmptyIfRemoveBlank() || !lastName.IsEmptyIfRemoveBlank(); }
    int age() const { return ageAtEndOfYear(birthDate); }
    bool isUnder18() const { return age() >= 0 && age() < 18; }
    bool isChild() const { return relationship == Son || relationship == Daughter; }
    bool IsInfirmOrDisabled() const { return infirmity > 0; }
    /** Whether medical expenses count with the taxpayer's own, as those of a child under 18 do. */
    bool IsMedExpForLine330() const { return isChild() && isUnder18(); }
};

struct CORVANE_API DependantInfoStruct : CWSBaseData {
    static constexpr int Most = 12;
    Rows<_OneDependantInfoStru, Most> dependants{this};

    // A highest age of 0 sets no limit.
    int GetDepChildrenNumberBetweenAges_Infirm(int lowest, int highest, bool onlyInfirm) const;
    int GetDepNumberBetweenAgesAndRelation(int lowest, int highest, int relation) const;

    /** Makes 0, for none, of a number that no dependant has. */
    void ValidateAndCorrectDepIndex(int& number) const;
};

/** What every form may know of the return that it belongs to. The host keeps it. */
struct ReturnInfo : FieldOwner {
    FIELD(CIntField, province);             // that of the spouse until one is chosen
    bool isCoupled = false;                 // with the spouse's return
    DependantInfoStruct dependants;
};

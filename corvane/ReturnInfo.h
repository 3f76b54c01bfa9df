#pragma once
#include "corvane/Fields.h"
#include "corvane/Places.h"

/** One dependant other than the spouse. */
struct _OneDependantInfoStru : FieldRow {
    using FieldRow::FieldRow;
    FIELD(CStringField, firstName, .maxLength = 79);
    FIELD(CStringField, lastName, .maxLength = 79);
    FIELD(CDateField, birthDate);
    FIELD(CIntField, relationship);
    FIELD(CIntField, infirmity);            // 1 infirm, 2 disabled
    FIELD(CFloatField, netIncome);
};

struct DependantInfoStruct : FieldOwner {
    Rows<_OneDependantInfoStru, 12> dependants{this};
};

/** What every form may know of the return that it belongs to. The host keeps it. */
struct ReturnInfo {
    ENUMTYPE_PROVINCE province{};           // none until it is chosen
    bool isCoupled = false;                 // with the spouse's return
    DependantInfoStruct dependants;
};

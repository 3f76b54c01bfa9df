#pragma once
#include "corvane/ReturnInfo.h"

/** The medical expenses of one dependant. */
struct OneDepMedExpInfoStruct : FieldRow {
    using FieldRow::FieldRow;
    FIELD(CFloatField, fld_medexp_other);
    FIELD(CFloatField, fld_medexp_attcare);             // attendant care
    FIELD(CFloatField, fld_medexp_van);                 // adaptation of a van
    FIELD(CFloatField, fld_medexp_move);                // moving to accessible housing
};

/** Those of all dependants, in the order of the return's table of dependants. */
struct DependantsMedicalExpenses : FieldOwner {
    explicit DependantsMedicalExpenses(FieldOwner* whole) : FieldOwner(whole, "DepMedExpInfo") {}
    Rows<OneDepMedExpInfoStruct, DependantInfoStruct::Most> rows{this};
};

/** Medical expenses by person: the taxpayer, the spouse, each dependant. */
class CORVANE_API _MedExpInfoStruct : public FieldOwner {
public:
    _MedExpInfoStruct(FieldOwner* whole, const char* name) : FieldOwner(whole, name) {}

    FIELD(CIntField, fld_nDepNum, .initial = DependantInfoStruct::Most, .since = 65746);
    FIELD(CFloatField, fld_medexp, .since = 65746);
    FIELD(CIntField, fld_disabled_nodisablityclaim, .since = 65925);        // claims all attendant care, and so no disability amount
    FIELD(CFloatField, fld_medexp_other, .since = 65746);
    FIELD(CFloatField, fld_medexp_attcare, .since = 65746);
    FIELD(CFloatField, fld_medexp_van, .since = 65746);
    FIELD(CFloatField, fld_medexp_move, .since = 65746);
    FIELD(CFloatField, fld_medexp_spouse, .since = 65746);
    FIELD(CIntField, fld_disabled_nodisablityclaim_spouse, .since = 65925);
    FIELD(CFloatField, fld_medexp_other_spouse, .since = 65746);
    FIELD(CFloatField, fld_medexp_attcare_spouse, .since = 65746);
    FIELD(CFloatField, fld_medexp_van_spouse, .since = 65746);
    FIELD(CFloatField, fld_medexp_move_spouse, .since = 65746);
    DependantsMedicalExpenses DepMedExpInfo{this};

    /** Stores or loads the values without their names: those above, and then as many dependants as fld_nDepNum says. */
    void Serialize(unsigned version, MyDataStream& stream);
};

#pragma once
#include "corvane/corvane.h"

/** A row about property. Form T1163, whose tables are called "areaA" and so on, has names of its own for the columns. */
struct PropertyRow : FieldRow {
    using FieldRow::FieldRow;

    const bool isOfT1163 = std::string(table).starts_with("area");
    const char* inT1163(const char* name) const { return isOfT1163 ? name : nullptr; }
};

/** Property that was bought or sold in the year. */
struct Property : PropertyRow {
    using PropertyRow::PropertyRow;

    FIELD(CFloatField, fld_1, .decimals = 3, .named = inT1163("fld_class"));                        // 1: number of its class
    FIELD(CStringField, fld_2, .maxLength = 80, .yearly = true, .named = inT1163("fld_detail"));    // 2: what it is
    FIELD(CFloatField, fld_3, .named = inT1163("fld_total"));                                       // 3: cost, or proceeds
    FIELD(CFloatField, fld_4, .named = inT1163("fld_personal"));                                    // 4: the personal part of it
    FIELD(CFloatField, fld_5, .named = inT1163("fld_business"));                                    // 5: the business part

    void calculate()
    {
        fld_5 = fld_3 - fld_4;
        if (isOfT1163)
            fld_5.atLeast(0);
    }
};

/** One of the Areas B to E: the property of one kind that was bought, or sold. The word stands in the names of its columns. */
template <int Count> struct PropertyArea {
    PropertyArea(FieldOwner* form, const char* word, int line)
        : rows(form, word), total(form, ("fld_" + std::to_string(line)).c_str(), {.line = line}) {}

    Rows<Property, Count> rows;
    CFloatField total;

    void calculate()
    {
        total = 0;
        for (Property& property : rows) {
            property.calculate();
            total = total + property.fld_5;
        }
    }
};

/** One whose total is stored twice, as most statements do. */
template <int Count> struct PrintedArea : PropertyArea<Count> {
    PrintedArea(FieldOwner* form, const char* word, int line)
        : PropertyArea<Count>(form, word, line), printed(form, (this->total.name + "_forprint").c_str(), {}) {}

    CFloatField printed;

    void calculate()
    {
        PropertyArea<Count>::calculate();
        printed = this->total;
    }
};

/** Areas B to F. The words are those of the first four, which may differ in size. */
template <class Equipment, class Buildings = Equipment, class SoldEquipment = Equipment> struct PropertyAreas : FieldRow {
    explicit PropertyAreas(FieldOwner* form, const std::array<const char*, 4>& words = {"b", "c", "d", "e"})
        : FieldRow(form, 0), equipmentBought(form, words[0], 9925), buildingsBought(form, words[1], 9927),
          equipmentSold(form, words[2], 9926), buildingsSold(form, words[3], 9928) {}

    Equipment equipmentBought;
    Buildings buildingsBought;
    SoldEquipment equipmentSold;
    Buildings buildingsSold;
    FIELD(CFloatField, fld_9923, .line = 9923);             // land that was bought
    FIELD(CFloatField, fld_9924, .line = 9924);             // and sold

    void calculate()
    {
        equipmentBought.calculate();
        buildingsBought.calculate();
        equipmentSold.calculate();
        buildingsSold.calculate();
    }
};

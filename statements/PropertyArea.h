#pragma once
#include "corvane/corvane.h"

/** Property that was bought or sold in the year. */
struct Property : FieldRow {
    using FieldRow::FieldRow;

    /** That statement has words in the names of its columns, and no part below 0. */
    const bool isForAgriStability = std::string(table).starts_with("area");
    FIELD(CFloatField, fld_1, .decimals = 3, .named = isForAgriStability ? "fld_class" : nullptr);
    FIELD(CStringField, fld_2, .maxLength = 80, .yearly = true, .named = isForAgriStability ? "fld_detail" : nullptr);
    FIELD(CFloatField, fld_3, .named = isForAgriStability ? "fld_total" : nullptr);         // cost, or proceeds
    FIELD(CFloatField, fld_4, .named = isForAgriStability ? "fld_personal" : nullptr);      // the personal part of it
    FIELD(CFloatField, fld_5, .named = isForAgriStability ? "fld_business" : nullptr);      // the business part

    void calculate()
    {
        fld_5 = fld_3 - fld_4;
        if (isForAgriStability)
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
template <class Area, class Buildings = Area, class Sold = Area> struct PropertyAreas : FieldRow {
    explicit PropertyAreas(FieldOwner* form, const std::array<const char*, 4>& words = {"b", "c", "d", "e"})
        : FieldRow(form, 0), equipmentBought(form, words[0], 9925), buildingsBought(form, words[1], 9927),
          equipmentSold(form, words[2], 9926), buildingsSold(form, words[3], 9928) {}

    Area equipmentBought;
    Buildings buildingsBought;
    Sold equipmentSold;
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

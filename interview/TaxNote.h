#pragma once
#include "core/Export.h"
#include "corvane/corvane.h"

/** One amount of a note, and what it is for. */
struct NoteEntry : FieldRow {
    using FieldRow::FieldRow;
    FIELD(CStringField, box_spec, .maxLength = 80);
    FIELD(CFloatField, box, .yearly = false);
};

/** A note that people keep with their return: amounts and their total. It counts nowhere. */
class WRENFOLD_API TaxData_TaxNote : public CTaxData_Form {
public:
    TaxData_TaxNote();

    bool getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent) override;
    void GetDisplayName(CString& caption) override;
    int Calculate02() override;
    bool ShouldBeImported(unsigned char mode, ENUMTYPE_PROVINCE province) override;

    FIELD(CBoolField, box_ForNextYear, .yearly = true);     // comes along once
    FIELD(CStringField, box_name, .maxLength = 80);
    Rows<NoteEntry, 15> entries{this};
    FIELD(CFloatField, box_16);                             // total
};

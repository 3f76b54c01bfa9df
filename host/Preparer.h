#pragma once
#include "core/T1.h"

class WorksheetDialog;

/** The professional who prepares returns with this program, as kept in its settings. */
struct Preparer : CWSBaseData {
    Preparer();                             // as last saved
    void save() const;
    /** Unless there is none, or the return keeps its own. */
    void copyTo(TaxData_T1New& t1) const;

    FIELD(CStringField, name, .maxLength = 160);
    FIELD(CStringField, address1, .maxLength = 80);
    FIELD(CStringField, address2, .maxLength = 80);
    FIELD(CStringField, efilerID, .maxLength = 10);
    FIELD(CStringField, phone, .maxLength = 20);
};

WorksheetDialog* newPreparerDialog(QWidget* parent, Preparer& preparer);

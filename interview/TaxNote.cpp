#include "interview/TaxNote.h"

TaxData_TaxNote::TaxData_TaxNote() : CTaxData_Form(TaxNote) {}

void TaxData_TaxNote::GetDisplayName(CString& caption) { caption = box_name; }

int TaxData_TaxNote::Calculate02()
{
    double total = 0;
    for (const NoteEntry& entry : entries)
        total += entry.box;
    box_16 = total;
    return 0;
}

bool TaxData_TaxNote::ShouldBeImported(unsigned char, ENUMTYPE_PROVINCE) { return box_ForNextYear; }

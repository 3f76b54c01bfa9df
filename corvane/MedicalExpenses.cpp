#include "corvane/MedicalExpenses.h"

void _MedExpInfoStruct::Serialize(unsigned version, MyDataStream& stream)
{
    if (stream.IsStoring())
        fld_nDepNum.forgetEntry();
    else
        forgetEntries();
    for (CField* field : fields())
        field->Serialize(version, stream);
    if (fld_nDepNum < 0 || fld_nDepNum > DependantInfoStruct::Most)
        stream.setDamaged();
    for (OneDepMedExpInfoStruct& row : DepMedExpInfo.rows) {
        if (row.number > fld_nDepNum)
            break;
        for (CField* amount : {&row.fld_medexp_other, &row.fld_medexp_attcare, &row.fld_medexp_van, &row.fld_medexp_move})
            amount->Serialize(version, stream);
    }
    fld_nDepNum.forgetEntry();              // an older file may hold fewer, but from now on there is room for all
}

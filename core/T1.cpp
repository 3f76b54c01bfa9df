#include "core/T1.h"

TaxData_T1New::TaxData_T1New() : CTaxData_Form(T1)
{
    medicalExpenses.eachField([](CField& field, const std::string&) { field.isStored = false; });       // but in a way of their own
}

/** Lines that no other form has. */
const CField* TaxData_T1New::placeOf(int line) const
{
    switch (line) {
    case 10400: return &fld_ws_10400.fld_ws_104_other;
    case 11500: return &fld_ws_11500.fld_ws_otherpension;
    case 12799: return &fld_156;
    case 22000: return &fld_21999;
    case 31270: return &fld_31270;
    case 31600: return &fld_ws_31600.fld_ws316_claim;
    case 31900: return &fld_319;
    case 32400: return &fld_324;
    case 40900: return &fld_409;
    case 46800: return &fld_468;
    case 47900: return &fld_479;
    default: return nullptr;
    }
}

void TaxData_T1New::Serialize(unsigned version, const CString& text, MyDataStream& stream)
{
    constexpr unsigned WithMedicalExpenses = 66048;
    CTaxData_Form::Serialize(version, text, stream);
    if (stream.IsStoring() || version >= WithMedicalExpenses)
        medicalExpenses.Serialize(version, stream);
    else
        medicalExpenses.forgetEntries();
}

void TaxData_T1New::ChangeToNewYearData(bool keepValues)
{
    CTaxData_Form::ChangeToNewYearData(keepValues);
    if (!keepValues)
        medicalExpenses.forgetEntries();
    for (CField* ofLastYear : std::initializer_list<CField*>{
             &fld_ReFile, &fld_iLastnameChanged, &fld_m_bMarritalChange, &fld_ws_maritalchg_date, &fld_DateOfMove, &fld_DOEntry,
             &fld_SpouseDOEntry, &fld_DODepart, &fld_ws_TPEmail.fld_bAgreeTPEmail, &fld_TPEmail, &fld_nac, &fld_FileDate, &fld_ConfirmCode})
        ofLastYear->forgetEntry();
    fld_iFirstTimeFiler = No;
    fld_FileStatus = 0;
}

void TaxData_T1New::WriteJavaFileDeclaration(std::FILE* file)
{
    CTaxData_Form::WriteJavaFileDeclaration(file);
    std::fprintf(file, "\nOneDepMedExpInfoStruct[] DepMedExpInfo;\n");
    for (const CField* field : medicalExpenses.fields())
        printJavaDeclaration(file, *field, field->name);
    std::fprintf(file, "\n");
}

void TaxData_T1New::WriteJavaFileImplementation(std::FILE* file)
{
    std::fprintf(file, R"(public void readDataFromStream(LEDataInputStream instrm, int version, String strPswd) throws IOException
{
super.readDataFromStream(instrm, version, strPswd);
if (version>=T1ReleaseData.s_int_t1_2019_new_version)
{
fld_nDepNum.readDataFromStream(instrm, version);
fld_medexp.readDataFromStream(instrm, version);
fld_disabled_nodisablityclaim.readDataFromStream(instrm,version);
fld_medexp_other.readDataFromStream(instrm, version);
fld_medexp_attcare.readDataFromStream(instrm, version);
fld_medexp_van.readDataFromStream(instrm, version);
fld_medexp_move.readDataFromStream(instrm, version);
fld_medexp_spouse.readDataFromStream(instrm, version);
fld_disabled_nodisablityclaim_spouse.readDataFromStream(instrm,version);
fld_medexp_other_spouse.readDataFromStream(instrm, version);
fld_medexp_attcare_spouse.readDataFromStream(instrm, version);
fld_medexp_van_spouse.readDataFromStream(instrm, version);
fld_medexp_move_spouse.readDataFromStream(instrm, version);
int num = fld_nDepNum.getInt();
if (num>0)
{
DepMedExpInfo = new OneDepMedExpInfoStruct[num];
for (int i=0; i<num; i++)
{
DepMedExpInfo[i] = new OneDepMedExpInfoStruct();
DepMedExpInfo[i].readDataFromStream(instrm, version);
}
}
}
}
)");
}

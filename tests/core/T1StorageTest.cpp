#include "core/T1.h"
#include <QRegularExpression>
#include <QTemporaryDir>
#include <gtest/gtest.h>

namespace {

constexpr unsigned BeforeMedicalExpenses = 66047, WithMedicalExpenses = 66048;

void fill(_MedExpInfoStruct& expenses)
{
    int number = DependantInfoStruct::Most;               // the first field holds the number of dependants
    expenses.eachField([&](CField& field, const std::string&) {
        if (auto* amount = dynamic_cast<CFloatField*>(&field))
            *amount = number++;
        else
            static_cast<CIntField&>(field) = number++;
    });
}

QByteArray stored(TaxData_T1New& t1)
{
    MyDataStream stream;
    t1.Serialize(CurrentDataVersion, CString(), stream);
    return stream.data();
}

QByteArray storedWithoutMedicalExpenses(TaxData_T1New& t1)
{
    MyDataStream stream;
    t1.SerializeFields(CurrentDataVersion, stream);
    return stream.data();
}

bool load(TaxData_T1New& t1, const QByteArray& data, unsigned version = CurrentDataVersion)
{
    MyDataStream stream(data);
    t1.Serialize(version, CString(), stream);
    return !stream.isDamaged() && stream.atEnd();
}

}

TEST(T1Storage, HoldsMedicalExpensesByPerson)
{
    TaxData_T1New t1, loaded, copy;
    fill(t1.medicalExpenses);
    EXPECT_TRUE(t1 != loaded);
    EXPECT_TRUE(load(loaded, stored(t1)));
    EXPECT_FALSE(t1 != loaded);
    static_cast<CTaxData_Form&>(copy) = t1;
    EXPECT_FALSE(t1 != copy);

    MyDataStream before, since;                                 // older files, with none of the other fields
    before.count(0, 1);
    since.count(0, 1);
    t1.medicalExpenses.Serialize(CurrentDataVersion, since);
    EXPECT_TRUE(load(loaded, since.data(), WithMedicalExpenses));
    EXPECT_FALSE(t1 != loaded);
    EXPECT_TRUE(load(copy, before.data(), BeforeMedicalExpenses));
    EXPECT_FALSE(copy != TaxData_T1New());
}

TEST(T1Storage, ReadsTheMedicalExpensesOfAnyNumberOfDependants)
{
    constexpr int SizeOfOne = 4 * sizeof(double);
    const struct {
        int dependants;
        bool isReadable;
    } cases[] = {{0, true}, {2, true}, {12, true}, {13, false}, {-1, false}};
    for (auto [dependants, isReadable] : cases) {
        TaxData_T1New t1, loaded;
        fill(t1.medicalExpenses);
        MyDataStream count;
        count & dependants;
        QByteArray data = stored(t1).replace(storedWithoutMedicalExpenses(t1).size(), count.data().size(), count.data());
        if (isReadable)
            data.chop((DependantInfoStruct::Most - dependants) * SizeOfOne);
        EXPECT_EQ(load(loaded, data), isReadable) << dependants;
        if (!isReadable)
            continue;
        for (const OneDepMedExpInfoStruct& row : t1.medicalExpenses.DepMedExpInfo.rows) {
            const double expected = row.number <= dependants ? row.fld_medexp_move.value : 0;
            EXPECT_EQ(loaded.medicalExpenses.DepMedExpInfo.rows[row.number].fld_medexp_move, expected) << dependants;
        }
        loaded.medicalExpenses.DepMedExpInfo.rows[12].fld_medexp_move = 5;
        load(t1, stored(loaded));
        EXPECT_FALSE(t1 != loaded) << dependants;               // there is room for all again
    }
}

TEST(T1Storage, IsReadInOrderByTheJavaClass)
{
    TaxData_T1New t1;
    QTemporaryDir folder;
    QFile source(folder.filePath("T1.java"));
    ASSERT_TRUE(t1.WriteJavaFile(source.fileName().toLocal8Bit(), "T1"));
    ASSERT_TRUE(source.open(QIODevice::ReadOnly));
    const QString text = source.readAll();
    std::vector<std::string> read, expected;
    static const QRegularExpression reading("^(fld_\\w+)\\.readDataFromStream", QRegularExpression::MultilineOption);
    for (auto match = reading.globalMatch(text); match.hasNext();)
        read.push_back(match.next().captured(1).toStdString());
    for (const CField* field : t1.medicalExpenses.fields())
        expected.push_back(field->name);
    EXPECT_EQ(read, expected);
}

TEST(T1Storage, LeavesTheOldYearBehind)
{
    static constexpr CBoolField TaxData_T1New::*ticksOfTheYear[] = {
        &TaxData_T1New::fld_m_bSepLess90Days, &TaxData_T1New::fld_ws_bTaxBnfry, &TaxData_T1New::fld_bSpouseSelfEmp,
        &TaxData_T1New::fld_bSpouseNonResident, &TaxData_T1New::fld_bBankrupt, &TaxData_T1New::fld_bPostBankrupt,
        &TaxData_T1New::fld_bIndianAct, &TaxData_T1New::fld_m_bVolunteerProgram, &TaxData_T1New::fld_m_bRefundTransfer,
        &TaxData_T1New::fld_bCPPElection};
    const QDate day(2024, 5, 6);
    for (const bool keepsValues : {false, true}) {
        TaxData_T1New t1, expected;
        for (auto* amount : {&t1.fld_101, &t1.medicalExpenses.fld_medexp_van})
            *amount = 5;
        for (auto* tick : {&t1.fld_ReFile, &t1.fld_m_bMarritalChange, &t1.fld_ws_TPEmail.fld_bAgreeTPEmail})
            *tick = true;
        for (auto* text : {&t1.fld_FirstName, &t1.fld_specify_130, &t1.fld_nac, &t1.fld_TPEmail, &t1.fld_FileDate,
                           &t1.fld_ConfirmCode})
            *text = CString("Maple");
        for (auto* date : {&t1.fld_DateOfMove, &t1.fld_DOEntry, &t1.fld_SpouseDOEntry, &t1.fld_DODepart, &t1.fld_SpouseDODepart,
                           &t1.fld_ws_maritalchg_date, &t1.fld_DOD})
            *date = day;
        for (const auto tick : ticksOfTheYear) {
            t1.*tick = true;
            expected.*tick = keepsValues;
        }
        t1.fld_BankruptDate = day;
        t1.fld_m_bCommunal = expected.fld_m_bCommunal = true;
        t1.fld_iLastnameChanged = t1.fld_iFirstTimeFiler = 0;
        t1.fld_FileStatus = 1;
        t1.fld_nForeignProperty = t1.fld_318_dep5.fld_idxDep = expected.fld_318_dep5.fld_idxDep = 1;

        expected.fld_FirstName = CString("Maple");
        expected.fld_SpouseDODepart = expected.fld_DOD = day;
        expected.fld_iFirstTimeFiler = 1;
        expected.fld_FileStatus = 0;
        if (keepsValues) {
            expected.fld_101 = expected.medicalExpenses.fld_medexp_van = 5;
            expected.fld_specify_130 = CString("Maple");
            expected.fld_nForeignProperty = 1;
            expected.fld_BankruptDate = day;
        }
        t1.ChangeToNewYearData(keepsValues);
        EXPECT_FALSE(t1 != expected) << keepsValues;
    }
}

// What people have to enter needs a place to type it. This holds for every form that the catalogue lists.
#include "calculation/Calculation.h"
#include "core/T1.h"
#include "corvane/pages/pages.h"
#include "interview/Dependants.h"
#include "tests/Pages.h"
#include "tests/returns/AddForm.h"
#include <QTest>
#include <gtest/gtest.h>

namespace {

/** Appends the fields that can be typed on the page and, if asked, on the worksheets that open there. */
void findInputs(QWidget& page, const PageContents& contents, bool opensWorksheets, std::set<const CField*>& found)
{
    for (const QObject* input : page.findChildren<QObject*>()) {
        const auto* edit = qobject_cast<const StringLineEdit*>(input);
        if (!edit || !(edit->isReadOnly() || edit->hasWorksheet()))
            found.insert(contents.fieldOf(input));
    }
    for (auto* line : opensWorksheets ? page.findChildren<StringLineEdit*>() : QList<StringLineEdit*>()) {
        if (!line->hasWorksheet())
            continue;
        line->setEnabled(true);
        QTest::keyClick(line, Qt::Key_F2);
        for (auto* worksheet : page.findChildren<PpgWizardPage*>())
            findInputs(*worksheet, worksheet->contents, false, found);
        qDeleteAll(page.findChildren<QDialog*>());
    }
}

/** A return with one of every form that people can add. */
struct Return {
    explicit Return(ENUMTYPE_PROVINCE province)
    {
        own.info.province = province;
        for (_OneDependantInfoStru& dependant : own.the<CWizData_Dependant>().table.dependants)
            dependant.firstName = QString::number(dependant.number);            // whose medical expenses have rows
        addAllForms(own);
        for (const TaxReturn::Entry& entry : own.forms()) {
            entry.form->eachField([&](CField& field, const std::string& name) {
                fields.emplace_back(entry.kind->key + ('.' + name), &field);
            });
        }
        calculate(household);
    }

    void addInputs(bool ofWorksheets, std::set<std::string>& names) const
    {
        std::set<const CField*> found;
        QWidget window;
        for (const TaxReturn::Entry& entry : own.forms()) {
            for (BaseTaxPage* page : pagesOf(*entry.form, &window))
                findInputs(*page, page->contents, ofWorksheets, found);
        }
        for (const auto& [name, field] : fields) {
            if (found.count(field))
                names.insert(name);
        }
    }

    /** Types another amount into each input, of a pensioner's return. */
    void fill(const std::set<std::string>& inputs)
    {
        double amount = 3000;
        for (auto& [name, field] : fields) {
            if (auto* typed = dynamic_cast<CFloatField*>(field); typed && inputs.count(name))
                *typed = --amount;
        }
        own.t1().fld_DOB = QDate(1950, 1, 1);
        calculate(household);
    }

    /** In a record, or in any field but this one. */
    bool differs(const Return& other, size_t except) const
    {
        for (size_t i = 0; i < fields.size(); ++i) {
            if (i != except && !fields[i].second->equals(*other.fields[i].second))
                return true;
        }
        return own.filingRecords() != other.own.filingRecords();
    }

    Household household = newHousehold();
    TaxReturn& own = *household[0];
    std::vector<std::pair<std::string, CField*>> fields;
};

void enterSomething(CField& field)
{
    if (auto* amount = dynamic_cast<CFloatField*>(&field))
        *amount = 100;
    else if (auto* answer = dynamic_cast<CIntField*>(&field))
        *answer = 1;
    else if (auto* box = dynamic_cast<CBoolField*>(&field))
        *box = !*box;
    else if (auto* date = dynamic_cast<CDateField*>(&field))
        *date = QDate(TaxYear, 6, 1);
    else
        static_cast<CStringField&>(field) = QString("x");
}

QByteArray valueOf(CField& field)
{
    MyDataStream stream;
    field.transfer(stream);
    return stream.data();
}

}

constexpr int Parts = 4;

/** In parts that run side by side, each with some of the fields. */
class Inputs : public testing::TestWithParam<int> {
protected:
    bool isOfPart(const std::string& field) const { return int(std::hash<std::string>()(field) % Parts) == GetParam(); }
};
INSTANTIATE_TEST_SUITE_P(Part, Inputs, testing::Range(0, Parts));

TEST_P(Inputs, AreThereForAllThatCounts)
{
    // Who adds a form or a dialog that fills some of these strikes them out.
    const std::set<std::string> toCome = {
        // What the spouse's return tells and others only show
        "T1.fld_LastNameOfSpouse",
        // Amounts of other forms and of provincial returns
        "T1.fld_6820", "T1.fld_ws_5347", "T2209.fld_t2036_4c",
        "T1.fld_ws_11500.fld_ws_115_T2205", "T1.fld_ws_13000.fld_ws_130_T2205",
        "T1.fld_ws_24900.fld_ws_249_from_T1212",
        "T1206.fld_F5844", "T1206.fld_F5848", "T691.fld_F22300", "T691.fld_FromT2203",
        "T1KS.fld_cai_quarter",
        // Slips from Quebec fill these where there are others as well, which a return here lacks
        "RC381.fld_50329", "RC381.fld_50331", "RC381.fld_QPPPaid",
    };
    const ENUMTYPE_PROVINCE provinces[] = {BritishColumbia, NorthwestTerritories, Ontario, Quebec, Yukon};
    std::set<std::string> inputs, results, missing;
    for (const ENUMTYPE_PROVINCE province : provinces)
        Return(province).addInputs(province == provinces[0], inputs);
    for (const ENUMTYPE_PROVINCE province : provinces) {
        for (const bool isFilled : {true, false}) {
            Return expected(province), changed(province);
            if (isFilled) {
                expected.fill(inputs);
                changed.fill(inputs);
            }
            for (size_t i = 0; i < changed.fields.size(); ++i) {
                auto& [name, field] = changed.fields[i];
                if (!isOfPart(name) || inputs.count(name) || results.count(name))
                    continue;
                field->forgetEntry();
                if (!field->equals(*expected.fields[i].second)) {
                    results.insert(name);               // the program fills it
                    continue;
                }
                enterSomething(*field);
                const QByteArray entered = valueOf(*field);
                calculate(changed.household);
                if (valueOf(*field) == entered && changed.differs(expected, i))
                    missing.insert(name);
                field->forgetEntry();
            }
        }
    }
    for (const std::string& result : results)
        missing.erase(result);
    for (const std::string& name : missing)
        EXPECT_TRUE(toCome.count(name)) << name << " counts, but no page has a row to type it";
    for (const std::string& name : toCome)
        EXPECT_EQ(missing.count(name) > 0, isOfPart(name)) << name << " has come";
}

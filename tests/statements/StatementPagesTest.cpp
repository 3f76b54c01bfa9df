#include "statements/agristability/T1163.h"
#include "statements/farming/T2042.h"
#include "statements/fishing/T2121.h"
#include "tests/Pages.h"
#include <gtest/gtest.h>

namespace {

/** Print copies of totals aside. */
template <class Form> std::string fieldsWithoutInput()
{
    Form form;
    QWidget window;
    pagesOf(form, &window);
    QStringList hidden;
    form.eachField([&](const CField& field, const std::string& storedName) {
        const QString name = QString::fromStdString(storedName);
        const bool isShown = window.findChild<QWidget*>(name) || window.findChild<QWidget*>(name + "_0");       // or its first answer
        if (!isShown && !field.name.ends_with("_forprint"))
            hidden.append(name);
    });
    return hidden.join(' ').toStdString();
}

}

TEST(StatementPages, ShowEachField)
{
    const std::string ofFormerEditions = "fld_extra_cca fld_extra_cca_count";
    EXPECT_EQ(fieldsWithoutInput<TaxData_T2042New>(), ofFormerEditions);
    EXPECT_EQ(fieldsWithoutInput<TaxData_T2121New>(), ofFormerEditions);
    EXPECT_EQ(fieldsWithoutInput<TaxData_T1163New>(),
              "fld_contact_prov fld_BusinessNumber fld_GSTNumber fld_accountmethodforprint fld_9934_after " + ofFormerEditions);
}

TEST(StatementPages, CloseTheLinesThatOtherPagesFill)
{
    TaxData_T2042New farm;
    TaxData_T2121New boat;
    TaxData_T1163New programFarm;
    QWidget window;
    pagesOf(farm, &window);
    pagesOf(boat, &window);
    pagesOf(programFarm, &window);
    for (const char* line : {"fld_9819", "fld_exp_9", "fld_9936"})
        EXPECT_TRUE(window.findChild<DoubleLineEdit*>(line)->isReadOnly()) << line;
}

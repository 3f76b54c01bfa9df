#include "host/Dependants.h"
#include "corvane/pages/pages.h"

WorksheetDialog* newDependantsDialog(QWidget* parent, DependantInfoStruct& table)
{
    // By the number that is stored
    static const std::vector<QString> relationships = {"Son", "Daughter", "Grandchild", "Parent", "Grandparent", "Brother or sister",
                                                       "Aunt or uncle", "Niece or nephew", "Other"};
    static const std::vector<QString> health = {"", "Infirm", "Disabled"};
    const auto build = [&table](PpgWizardPage& page) {
        LineLayout lines(&page);
        Sheet sheet = lines.sheet({"", "First name", "Last name", "Born", "Relationship", "Health", "Net income"});
        for (_OneDependantInfoStru& person : table.dependants)
            sheet.row(person.number).text(person.firstName).text(person.lastName).date(person.birthDate, TaxYear - 10)
                .list(person.relationship, relationships).list(person.infirmity, health).amount(person.netIncome);
    };
    return new WorksheetDialog(parent, nullptr, {{table, build}}, "Dependants");
}

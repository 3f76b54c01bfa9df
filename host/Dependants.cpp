#include "host/Dependants.h"
#include "corvane/pages/pages.h"

WorksheetDialog* newDependantsDialog(QWidget* parent, DependantInfoStruct& table)
{
    // By the number that is stored
    static const std::vector<QString> relationships = {"Son", "Daughter", "Grandchild", "Parent", "Grandparent", "Brother or sister",
                                                       "Aunt or uncle", "Niece or nephew", "Other"};
    static const std::vector<QString> health = {"", "Infirm", "Disabled"};
    const auto build = [&table](PpgWizardPage& page) {
        QuestionLayout layout(&page);
        layout.below({1, 6, 6, 5, 6, 4, 5});
        layout.heads({"", "First name", "Last name", "Born", "Relationship", "Health", "Net income"});
        static const char* const numbers[DependantInfoStruct::Most] = {"1", "2", "3", "4", "5", "6", "7", "8", "9", "10", "11", "12"};
        for (_OneDependantInfoStru& person : table.dependants) {
            layout.row({1, 1, 1, 1, 1, 1, 1}).caption(numbers[person.number - 1]).text(person.firstName).text(person.lastName)
                .date(person.birthDate, TaxYear - 10).list(person.relationship, relationships).list(person.infirmity, health).amount(person.netIncome);
        }
    };
    return new WorksheetDialog(parent, nullptr, {{table, build}}, "Dependants");
}

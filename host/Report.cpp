#include "host/Report.h"
#include "core/T1.h"
#include "corvane/Texts.h"
#include "corvane/pages/Page.h"
#include "schedules/Sch5.h"
#include <set>

namespace {

QString line(const QString& accessibleName, const QString& value)
{
    constexpr int NameWidth = 84, ValueWidth = 16;
    QString name = accessibleName.simplified();
    if (name.size() > NameWidth) {
        const QString number = name.mid(name.lastIndexOf(','));
        name = name.left(NameWidth - 1 - number.size()) + "…" + number;
    }
    return name.leftJustified(NameWidth, '.') + onOneLine(value).rightJustified(ValueWidth) + '\n';
}

}

QString linesAsTable(const TaxReturn& taxReturn)
{
    const auto& t1 = taxReturn.t1();
    std::set<QString> numbers = {t1.fld_SinNum, t1.fld_SinNumOfSpouse};
    for (const TaxData_Sch5* schedule : taxReturn.all<TaxData_Sch5>())
        numbers.insert(schedule->fld_eqspouse_sin);
    const auto isSocialInsuranceNumber = [&numbers](const CField& field) {
        const auto* text = dynamic_cast<const CStringField*>(&field);       // of any form, since some have a copy
        return text && numbers.count(text->value);
    };
    QString table;
    const std::vector<QString> captions = taxReturn.captions();
    auto caption = captions.begin();
    for (const TaxReturn::Entry* entry : taxReturn.formsWithPages()) {
        table += onOneLine(*caption++) + '\n';
        QWidget window;
        std::list<BaseTaxPage*> pages;
        entry->form->getUIPages(pages, &window);
        std::set<const CField*> listed;
        for (BaseTaxPage* page : pages) {
            page->GetDataFromDoc();
            for (const auto* input : page->findChildren<QWidget*>()) {
                const CField* field = page->contents.fieldOf(input);
                if (!field || !listed.insert(field).second || isSocialInsuranceNumber(*field))
                    continue;
                const auto* edit = qobject_cast<const StringLineEdit*>(input);
                const auto* amount = dynamic_cast<const CFloatField*>(field);
                const auto* box = qobject_cast<const StyledCheckBox*>(input);
                if (edit && !edit->text().isEmpty() && !(amount && amount->isZero()))
                    table += line(input->accessibleName(), edit->text());
                else if (box && box->isChecked())
                    table += line(input->accessibleName(), "yes");
            }
        }
    }
    return table;
}

#include "host/Preparer.h"
#include "corvane/pages/pages.h"
#include <QSettings>
#include <sys/stat.h>

Preparer::Preparer()
{
    const QSettings settings;
    eachField([&](CField& field, const std::string& name) {
        static_cast<CStringField&>(field) = settings.value(QString("preparer/%1").arg(name.c_str())).toString();
    });
}

void Preparer::save() const
{
    QSettings settings;
    eachField([&](const CField& field, const std::string& name) {
        settings.setValue(QString("preparer/%1").arg(name.c_str()), static_cast<const CStringField&>(field).value);
    });
    const mode_t usual = umask(S_IRWXG | S_IRWXO);          // others can't read a new file
    settings.sync();
    umask(usual);
}

void Preparer::copyTo(TaxData_T1New& t1) const
{
    bool isKnown = false;
    eachField([&](const CField& field, const std::string&) { isKnown |= !static_cast<const CStringField&>(field).IsEmptyIfRemoveBlank(); });
    if (!isKnown || t1.fld_NotSyncPreparer)
        return;
    t1.fld_profname = name;
    t1.fld_profaddr1 = address1;
    t1.fld_profaddr2 = address2;
    t1.fld_EfilerID = efilerID;
    t1.fld_profphone = phone;
}

WorksheetDialog* newPreparerDialog(QWidget* parent, Preparer& preparer)
{
    const auto build = [&preparer](PpgWizardPage& page) {
        LineLayout layout(&page);
        layout.note("If you prepare returns for others, these details go into the returns that you prepare.");
        layout.outer("", "Name:").text(preparer.name);
        layout.outer("", "Address:").text(preparer.address1);
        layout.outer("", "").text(preparer.address2);
        layout.outer("", "EFILE number:").text(preparer.efilerID);
        layout.outer("", "Phone:").phone(preparer.phone);
    };
    return new WorksheetDialog(parent, nullptr, {{preparer, build}}, "Tax Preparer");
}

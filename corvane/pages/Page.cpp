#include "corvane/pages/Page.h"
#include "corvane/pages/PlainTexts.h"
#include <QCoreApplication>

QMessageBox* showMessage(QWidget* page, const QString& title, const QString& text)
{
    auto* message = new MessageBox(QMessageBox::Information, title, text, QMessageBox::Ok, page);
    message->setAttribute(Qt::WA_DeleteOnClose);
    message->open();
    return message;
}

QString PageTab::text(size_t tabs) const
{
    constexpr size_t Many = 7;
    if (number == 0)
        return title;
    const QString page = tabs < Many ? QObject::tr("Page %1").arg(number) : QString::number(number);
    return title.isEmpty() ? page : page + ": " + title;
}

BaseTaxPage::BaseTaxPage(const PageTab& tab, CTaxData_Form* form, QWidget* parent)
    : QWidget(parent), tab(tab), contents(this), m_form(form)
{
    resize(735, 630);
    connect(&contents, &PageContents::edited, this, &BaseTaxPage::edited);
    connect(&contents, &PageContents::formWanted, this, &BaseTaxPage::formWanted);
    connect(&contents, &PageContents::lastInputDone, this, &BaseTaxPage::lastInputDone);
    if (form)
        connect(form, &QObject::destroyed, &contents, &PageContents::release);
}

/** The inputs outlive this part of the page, and one that loses the cursor still reports its edit. */
BaseTaxPage::~BaseTaxPage()
{
    qDeleteAll(findChildren<QDialog*>(QString(), Qt::FindDirectChildrenOnly));      // worksheets, which still have the form
    contents.release();
}

void BaseTaxPage::askHost(int request, int datum)
{
    if (!m_receiver)
        return;
    MyEvent event(request, datum);
    QCoreApplication::sendEvent(m_receiver, &event);
}

PpgWizardPage::PpgWizardPage(CWSBaseData* worksheet, CTaxData_Form* form, QWidget* parent)
    : QWizardPage(parent), contents(this), m_form(form)
{
    connect(&contents, &PageContents::edited, this, [this, worksheet] {
        if (worksheet)
            worksheet->recalculate();
        contents.refresh();
    });
    if (form)
        connect(form, &QObject::destroyed, &contents, &PageContents::release);
}

PpgWizardPage::~PpgWizardPage() { contents.release(); }

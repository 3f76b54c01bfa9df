#include "corvane/pages/Page.h"
#include <QCoreApplication>
#include <QDialog>
#include <QKeyEvent>

namespace {

bool isToFill(const QWidget& widget)
{
    const auto* edit = qobject_cast<const StringLineEdit*>(&widget);
    return widget.isVisible() && widget.isEnabled() && (widget.focusPolicy() & Qt::TabFocus) && !(edit && edit->isResult());
}

/** Return moves on to the next input that can be filled, as Tab does, but passes over results. */
bool moveOn(const QWidget& page, const QKeyEvent& event)
{
    if (event.key() != Qt::Key_Return && event.key() != Qt::Key_Enter)
        return false;
    QWidget* const from = page.focusWidget();
    for (QWidget* next = from; next && (next = next->nextInFocusChain()) != from;) {
        if (page.isAncestorOf(next) && isToFill(*next)) {
            next->setFocus(Qt::TabFocusReason);
            break;
        }
    }
    return true;
}

}

BaseTaxPage::BaseTaxPage(const PageTab& tab, CTaxData_Form* form, QWidget* parent)
    : QWidget(parent), tab(tab), contents(this), m_form(form)
{
    connect(&contents, &PageContents::edited, this, &BaseTaxPage::edited);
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

void BaseTaxPage::changeEvent(QEvent* event)
{
    if (event->type() == QEvent::LanguageChange)
        contents.retranslate();
    QWidget::changeEvent(event);
}

void BaseTaxPage::keyPressEvent(QKeyEvent* event)
{
    if (!moveOn(*this, *event))
        QWidget::keyPressEvent(event);
}

PpgWizardPage::PpgWizardPage(CWSBaseData* worksheet, CTaxData_Form* form, QWidget* parent) : QWizardPage(parent), contents(this)
{
    connect(&contents, &PageContents::edited, this, [this, worksheet] {
        if (worksheet)
            worksheet->Calculate();
        contents.refresh();
    });
    if (form)
        connect(form, &QObject::destroyed, &contents, &PageContents::release);
}

PpgWizardPage::~PpgWizardPage() { contents.release(); }

void PpgWizardPage::changeEvent(QEvent* event)
{
    if (event->type() == QEvent::LanguageChange)
        contents.retranslate();
    QWizardPage::changeEvent(event);
}

void PpgWizardPage::keyPressEvent(QKeyEvent* event)
{
    if (!moveOn(*this, *event))
        QWizardPage::keyPressEvent(event);
}

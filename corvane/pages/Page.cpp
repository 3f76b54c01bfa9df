#include "corvane/pages/Page.h"
#include <QCoreApplication>
#include <QDialog>
#include <QKeyEvent>

namespace {

bool isToFill(const QWidget& widget)
{
    const auto* edit = qobject_cast<const StringLineEdit*>(&widget);
    return widget.isVisibleTo(widget.window()) && widget.isEnabled() && (widget.focusPolicy() & Qt::TabFocus)
        && !(edit && edit->isResult());
}

bool isReturn(const QKeyEvent& event) { return event.key() == Qt::Key_Return || event.key() == Qt::Key_Enter; }

/** Moves on to the next input to fill, as Tab does, but passes over results and stays at a refused text. False after the last one. */
bool moveOn(const QWidget& page, const QWidget* from)
{
    if (const auto* edit = qobject_cast<const StringLineEdit*>(from); edit && edit->isRefused())
        return true;
    for (QWidget* next = from->nextInFocusChain(); next != &page && next != from; next = next->nextInFocusChain()) {
        if (!page.isAncestorOf(next) || !isToFill(*next))
            continue;
        next->setFocus(Qt::TabFocusReason);
        if (auto* edit = qobject_cast<QLineEdit*>(next))
            edit->selectAll();              // which Qt leaves out while the window is inactive
        return true;
    }
    return false;
}

const QWidget* cursorOf(const QWidget& page) { return page.focusWidget() ? page.focusWidget() : &page; }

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

void BaseTaxPage::startTyping() { moveOn(*this, this); }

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
    if (!isReturn(*event))
        QWidget::keyPressEvent(event);
    else if (!moveOn(*this, cursorOf(*this)))
        emit lastInputDone();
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
    if (!isReturn(*event))
        QWizardPage::keyPressEvent(event);
    else
        moveOn(*this, cursorOf(*this));
}

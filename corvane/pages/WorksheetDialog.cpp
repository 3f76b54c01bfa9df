#include "corvane/pages/WorksheetDialog.h"
#include "corvane/pages/CursorTip.h"
#include "corvane/pages/PlainTexts.h"
#include <QDialogButtonBox>
#include <QPushButton>
#include <QScreen>
#include <QScrollArea>
#include <QShortcut>
#include <QVBoxLayout>

namespace {

/** The page of DataWST1F10400 is WST1F10400_tab1. */
QByteArray pageNameOf(const CWSBaseData& worksheet)
{
    const QByteArray name = classNameOf(typeid(worksheet));
    return name.startsWith("Data") ? name.mid(4) + "_tab1" : name;
}

}

WorksheetDialog::WorksheetDialog(QWidget* parent, CTaxData_Form* form, const std::vector<OpenWorksheet>& worksheets,
                                 const QString& title, const std::function<bool(const CField&)>& isSupplied)
    : QDialog(parent)
{
    setAttribute(Qt::WA_DeleteOnClose);
    setWindowTitle(title);
    auto* all = new QWidget;
    auto* pages = new QVBoxLayout(all);
    for (const OpenWorksheet& open : worksheets) {
        auto before = open.copy();
        open.worksheet.recalculate();
        auto* page = new PpgWizardPage(&open.worksheet, form, nullptr);
        page->contents.namePage(pageNameOf(open.worksheet));
        open.build(*page);
        page->contents.setSupplied(isSupplied);
        page->contents.refresh();
        if (worksheets.size() > 1)
            pages->addWidget(new QLabel(QString("<b>%1</b>").arg(m_sheets.size() + 1)));
        pages->addWidget(page);
        connect(&page->contents, &PageContents::edited, this, [this] {
            m_hasEdits = true;
            emit edited();
            for (const Sheet& sheet : m_sheets)
                sheet.page->contents.refresh();
        });
        if (!m_sheets.empty())
            connect(&m_sheets.back().page->contents, &PageContents::lastInputDone, &page->contents, &PageContents::startTyping);
        m_sheets.push_back({&open.worksheet, std::move(before), page});
    }

    auto* view = new QScrollArea(this);
    view->setFrameShape(QFrame::NoFrame);
    view->setFocusPolicy(Qt::NoFocus);
    view->setWidgetResizable(true);
    view->setWidget(all);
    auto* buttons = new QDialogButtonBox(QDialogButtonBox::Ok | QDialogButtonBox::Cancel, this);
    auto* layout = new QVBoxLayout(this);
    layout->addWidget(view);
    layout->addWidget(new CursorTip);
    layout->addWidget(buttons);
    const int width = std::max(all->minimumSizeHint().width(), 48 * fontMetrics().height());
    const QSize margins(3 * fontMetrics().height(), 7 * fontMetrics().height());
    resize((QSize(width, all->heightForWidth(width)) + margins).boundedTo(screen()->availableSize() * 0.9));

    QPushButton* ok = buttons->button(QDialogButtonBox::Ok);
    connect(&m_sheets.back().page->contents, &PageContents::lastInputDone, ok, [ok] { ok->setFocus(); });
    for (const int key : {Qt::Key_Return, Qt::Key_Enter})
        new QShortcut(Qt::CTRL | key, this, [this] { accept(); });
    for (int digit = Qt::Key_0; digit <= Qt::Key_9; ++digit) {          // of another amount, which would be lost at the buttons
        new QShortcut(digit, buttons, [this] {
            if (!findChild<QMessageBox*>())                             // which the first digit has opened
                showMessage(this, windowTitle(), tr("What you type now would be lost. Please click the line for it first."));
        }, Qt::WidgetWithChildrenShortcut);
    }
    ok->setToolTip(tr("Also Ctrl+Return, from any input"));
    connect(buttons, &QDialogButtonBox::accepted, this, &WorksheetDialog::accept);
    connect(buttons, &QDialogButtonBox::rejected, this, [this] { done(Rejected); });
    m_sheets.front().page->contents.startTyping();
}

WorksheetDialog::~WorksheetDialog() { takeBack(); }

void WorksheetDialog::goTo(const CField& field)
{
    for (const Sheet& sheet : m_sheets)
        sheet.page->contents.goTo(field);
}

bool WorksheetDialog::take(const QString& typed)
{
    const auto takes = [&typed](const Sheet& sheet) { return sheet.page->contents.typeAtStart(typed); };
    if (!std::any_of(m_sheets.begin(), m_sheets.end(), takes))
        return false;
    QPushButton* ok = findChild<QDialogButtonBox*>()->button(QDialogButtonBox::Ok);
    ok->setAccessibleDescription(tr("What you typed counts beside the other amounts. If they have it already, choose “Cancel”."));
    ok->setFocus();
    return true;
}

void WorksheetDialog::release()
{
    for (const Sheet& sheet : std::exchange(m_sheets, {}))
        sheet.page->contents.release();
}

void WorksheetDialog::takeBack()
{
    for (const Sheet& sheet : m_sheets)
        sheet.worksheet->copyFrom(*sheet.before);
    release();
}

void WorksheetDialog::accept()
{
    for (const Sheet& sheet : m_sheets) {
        if (QLineEdit* refused = sheet.page->contents.commit()) {
            enterInput(*refused);
            return;
        }
        if (const char* mistake = sheet.worksheet->mistake(); *mistake) {
            enterInput(*sheet.page->findChildren<StringLineEdit*>().last());
            showMessage(this, windowTitle(), QString::fromUtf8(mistake));
            return;
        }
    }
    QDialog::accept();
}

void WorksheetDialog::reject()
{
    if (auto* edit = qobject_cast<StringLineEdit*>(focusWidget()))
        edit->finishTyping();
    constexpr auto Answers = QMessageBox::Yes | QMessageBox::No | QMessageBox::Cancel;
    const int answer = m_hasEdits ? MessageBox(QMessageBox::Question, windowTitle(), tr("Keep what you typed here?"), Answers, this).exec()
                                  : QMessageBox::No;
    if (answer == QMessageBox::Yes)
        accept();
    else if (answer == QMessageBox::No)
        done(Rejected);
}

void WorksheetDialog::done(int result)
{
    if (result == Accepted)
        release();
    else
        takeBack();
    if (m_hasEdits)
        emit edited();
    QDialog::done(result);
}

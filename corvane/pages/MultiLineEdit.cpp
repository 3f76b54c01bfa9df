#include "corvane/pages/MultiLineEdit.h"
#include "corvane/Texts.h"
#include <QKeyEvent>
#include <QMimeData>

MultiLineEdit::MultiLineEdit(QWidget* parent) : QPlainTextEdit(parent)
{
    setTabChangesFocus(true);
    setSizePolicy(QSizePolicy::Expanding, QSizePolicy::Fixed);
    connect(this, &QPlainTextEdit::textChanged, this, &MultiLineEdit::takeChange);
}

void MultiLineEdit::showText(const QString& text)
{
    if (text == m_text)
        return;                                     // where it would move the cursor
    m_text = text;
    const QSignalBlocker quiet(this);
    setPlainText(text);
}

void MultiLineEdit::takeChange()
{
    const QString text = toPlainText();
    if (text == m_text)
        return;                                     // only its look has changed
    m_text = text;
    emit edited(text);
}

QString MultiLineEdit::fittingPart(const QString& text) const
{
    const int kept = m_text.size() - textCursor().selectedText().size();
    return startOf(text, m_longest - kept);
}

void MultiLineEdit::keyPressEvent(QKeyEvent* event)
{
    const bool endsLine = event->matches(QKeySequence::InsertParagraphSeparator) || event->matches(QKeySequence::InsertLineSeparator);
    const QString typed = endsLine ? "\n" : event->text();
    const bool isCommand = !endsLine && (typed.isEmpty() || typed[0].category() == QChar::Other_Control);
    if (isCommand || fittingPart(typed) == typed)
        QPlainTextEdit::keyPressEvent(event);
}

void MultiLineEdit::inputMethodEvent(QInputMethodEvent* event)
{
    event->setCommitString(fittingPart(event->commitString()), event->replacementStart(), event->replacementLength());
    QPlainTextEdit::inputMethodEvent(event);
}

void MultiLineEdit::insertFromMimeData(const QMimeData* source)
{
    insertPlainText(fittingPart(source->text()));
    ensureCursorVisible();
}

QSize MultiLineEdit::sizeHint() const
{
    const int around = 2 * (frameWidth() + int(document()->documentMargin()));
    return {QPlainTextEdit::sizeHint().width(), m_linesInView * fontMetrics().lineSpacing() + around};
}

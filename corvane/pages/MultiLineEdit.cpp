#include "corvane/pages/MultiLineEdit.h"
#include "corvane/Texts.h"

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

/** What has no room goes from before the cursor, where it was typed or pasted. */
void MultiLineEdit::takeChange()
{
    const QString text = toPlainText();
    if (text == m_text)
        return;                                     // only its look has changed
    if (text.size() > m_longest) {
        QTextCursor surplus = textCursor();
        const int end = surplus.position();
        surplus.joinPreviousEditBlock();            // so that one undo takes back all of it
        surplus.setPosition(startOf(text.left(end), m_longest - (text.size() - end)).size());
        surplus.setPosition(end, QTextCursor::KeepAnchor);
        surplus.removeSelectedText();
        surplus.endEditBlock();
        return;                                     // this was a change, too
    }
    m_text = text;
    emit edited(text);
}

QSize MultiLineEdit::sizeHint() const
{
    const int around = 2 * (frameWidth() + int(document()->documentMargin()));
    return {QPlainTextEdit::sizeHint().width(), m_linesInView * fontMetrics().lineSpacing() + around};
}

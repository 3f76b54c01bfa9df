#include "corvane/pages/CursorTip.h"
#include <QApplication>
#include <QPainter>
#include <QRegularExpression>

/** That of a group of answers belongs to the box around them. What only a tip says, as which form fills a line, stays there. */
static QString tipOf(const QWidget* input)
{
    while (input && input->accessibleDescription().isEmpty())
        input = input->parentWidget();
    return input ? input->accessibleDescription() : QString();
}

CursorTip::CursorTip(QWidget* parent) : QWidget(parent)
{
    setFixedHeight(fontMetrics().size(0, "\n").height());            // always, so that nothing moves
    connect(qApp, &QApplication::focusChanged, this, [this](const QWidget*, const QWidget* input) {
        if (input && input->window() == window())               // and not in a list that opens, nor in another program
            setText(tipOf(input));
    });
}

void CursorTip::setText(const QString& text)
{
    m_text = text.simplified();                     // a list takes no line for each entry
    update();
}

QString CursorTip::text() const
{
    static const QRegularExpression nextSentence("(?<=[.?!]|[.?!]”) ");
    QString text = m_text;
    while (fontMetrics().boundingRect(rect(), Qt::TextWordWrap, text).height() > height())
        text.truncate(std::max(0, text.lastIndexOf(nextSentence)));
    return text;
}

bool CursorTip::tellsAllOf(const QWidget& input) const
{
    const QString tip = input.accessibleDescription().simplified();
    return !tip.isEmpty() && text() == tip;
}

void CursorTip::paintEvent(QPaintEvent*) { QPainter(this).drawText(rect(), Qt::TextWordWrap, text()); }

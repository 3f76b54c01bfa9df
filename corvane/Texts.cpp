#include "corvane/Texts.h"
#include "corvane/Amounts.h"
#include <QLocale>
#include <QTextBoundaryFinder>

QString onOneLine(QString text)
{
    for (QChar& character : text) {
        if (!character.isPrint() && !character.isSurrogate())
            character = ' ';
    }
    return text.simplified();
}

QString startOf(const QString& text, int maxLength)
{
    if (text.size() <= maxLength)
        return text;
    QTextBoundaryFinder characters(QTextBoundaryFinder::Grapheme, text);
    characters.setPosition(std::max(0, maxLength));
    return text.left(characters.isAtBoundary() ? characters.position() : characters.toPreviousBoundary());
}

QString dollars(double amount)
{
    const double shown = rounded(amount, 2);
    return (shown < 0 ? "-$" : "$") + QLocale(QLocale::English, QLocale::Canada).toString(std::abs(shown), 'f', 2);
}

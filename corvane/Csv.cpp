#include "corvane/Csv.h"
#include <QRegularExpression>
#include <QTextCodec>
#include <algorithm>
#include <utility>

namespace {

/** Spreadsheets write UTF-8 or UTF-16 with a mark, and otherwise what Windows had before. */
QString textIn(const QByteArray& file)
{
    QTextCodec::ConverterState state;
    const QString text = QTextCodec::codecForUtfText(file, QTextCodec::codecForName("UTF-8"))->toUnicode(file.data(), file.size(), &state);
    return state.invalidChars == 0 ? text : QTextCodec::codecForName("Windows-1252")->toUnicode(file);
}

/** The one that most of the first lines have. Where all do, semicolons stand beside decimal commas, and tabs beside anything. */
QChar separatorIn(const QString& text)
{
    constexpr int Enough = 50;
    const QString separators = "\t;,";
    int lines = 0, counts[3] = {};
    bool isQuoted = false, isInLine[3] = {};
    for (const QChar each : text) {
        isQuoted = isQuoted != (each == '"');
        const int separator = isQuoted ? -1 : separators.indexOf(each);
        if (separator >= 0 && !std::exchange(isInLine[separator], true))
            ++counts[separator];
        if (isQuoted || each != '\n')
            continue;
        std::fill(isInLine, isInLine + 3, false);
        if (++lines == Enough)
            break;
    }
    return separators[int(std::max_element(counts, counts + 3) - counts)];
}

}

CsvTable readCsv(const QByteArray& file, size_t mostRows)
{
    QString text = textIn(file).replace("\r\n", "\n").replace('\r', '\n');
    CsvTable table;
    table.isText = !text.contains(QChar(0));
    if (!table.isText)
        return table;
    QChar separator = separatorIn(text);
    static const QRegularExpression told("^sep=(.)\n");                // which only tells the separator
    if (const auto first = told.match(text); first.hasMatch()) {
        separator = first.captured(1)[0];
        text.remove(0, first.capturedLength());
    }

    CsvRow row{1, {}};
    QString cell;
    bool isQuoted = false, isBlank = true;          // the cell so far
    const auto endCell = [&] {
        row.cells += std::exchange(cell, {});
        isBlank = true;
    };
    const auto endRow = [&] {
        const bool isEmpty = row.cells.isEmpty() && isBlank;
        endCell();
        const CsvRow done = std::exchange(row, {row.number + 1, {}});
        if (!isEmpty)
            table.rows.push_back(done);
    };
    for (int i = 0; i < text.size() && table.rows.size() < mostRows; ++i) {
        const QChar each = text[i];
        const bool isQuote = each == '"' && (isQuoted || isBlank);          // and not the inches of a name
        if (isQuote && isQuoted && i + 1 < text.size() && text[i + 1] == '"') {
            cell += text[++i];
        } else if (isQuote) {
            isQuoted = !isQuoted;
            isBlank = false;
        } else if (isQuoted) {
            cell += each;
        } else if (each == separator) {
            endCell();
        } else if (each == '\n') {
            endRow();
        } else {
            cell += each;
            isBlank = isBlank && each.isSpace();
        }
    }
    table.endless = isQuoted ? row.number : 0;
    if (table.rows.size() < mostRows)
        endRow();
    table.separator = separator;
    return table;
}

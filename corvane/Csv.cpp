#include "corvane/Csv.h"
#include <QTextCodec>

namespace {

/** Spreadsheets write UTF-8 or UTF-16 with a mark, and otherwise what Windows had before. */
QString textIn(const QByteArray& file)
{
    QTextCodec::ConverterState state;
    const QString text = QTextCodec::codecForUtfText(file, QTextCodec::codecForName("UTF-8"))->toUnicode(file.data(), file.size(), &state);
    return state.invalidChars == 0 ? text : QTextCodec::codecForName("Windows-1252")->toUnicode(file);
}

/** That of the first line which has any. Semicolons stand beside decimal commas, and tabs beside anything. */
QChar separatorIn(const QString& text)
{
    bool isQuoted = false, hasSemicolon = false, hasComma = false;
    for (const QChar each : text) {
        isQuoted = isQuoted != (each == '"');
        if (isQuoted)
            continue;
        if (each == '\t')
            return each;
        if (each == '\n' && (hasSemicolon || hasComma))
            break;
        hasSemicolon = hasSemicolon || each == ';';
        hasComma = hasComma || each == ',';
    }
    return hasSemicolon ? ';' : ',';
}

}

CsvTable readCsv(const QByteArray& file)
{
    const QString text = textIn(file).replace("\r\n", "\n").replace('\r', '\n');
    const QChar separator = separatorIn(text);
    CsvTable table;
    table.hasDecimalCommas = separator == ';';
    CsvRow row{1, {}};
    QString cell;
    bool isQuoted = false;
    const auto endRow = [&] {
        row.cells += std::exchange(cell, {});
        const bool isEmpty = row.cells.size() == 1 && row.cells[0].trimmed().isEmpty();
        const CsvRow done = std::exchange(row, {row.number + 1, {}});
        if (!isEmpty)
            table.rows.push_back(done);
    };
    for (int i = 0; i < text.size(); ++i) {
        const QChar each = text[i];
        const bool isQuote = each == '"' && (isQuoted || cell.trimmed().isEmpty());        // and not the inches of a name
        if (isQuote && isQuoted && i + 1 < text.size() && text[i + 1] == '"')
            cell += text[++i];
        else if (isQuote)
            isQuoted = !isQuoted;
        else if (isQuoted)
            cell += each;
        else if (each == separator)
            row.cells += std::exchange(cell, {});
        else if (each == '\n')
            endRow();
        else
            cell += each;
    }
    table.endless = isQuoted ? row.number : 0;
    endRow();
    return table;
}

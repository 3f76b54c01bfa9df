#pragma once
#include "corvane/Export.h"
#include <QStringList>
#include <limits>
#include <vector>

struct CsvRow {
    int number;                 // from 1, as a spreadsheet shows it
    QStringList cells;
};

/** A table that a spreadsheet or a broker has written. */
struct CsvTable {
    std::vector<CsvRow> rows;   // but for empty ones
    QChar separator;            // of its cells
    bool isText = true;         // unlike the workbook of a spreadsheet, which has no rows then
    /** The row whose quotation mark is never closed, so that it holds the rest of the file; 0 for none. */
    int endless = 0;
};

/**
 * Cells stand between commas, semicolons or tabs. They may be quoted, and then hold such characters, quotation marks (doubled) and line
 * breaks. What follows the last wanted row isn't read.
 */
CORVANE_API CsvTable readCsv(const QByteArray& file, size_t mostRows = std::numeric_limits<size_t>::max());

#pragma once
#include "corvane/Export.h"
#include <QStringList>
#include <vector>

struct CsvRow {
    int number;                 // from 1, as a spreadsheet shows it
    QStringList cells;
};

/** A table that a spreadsheet or a broker has written. */
struct CsvTable {
    std::vector<CsvRow> rows;   // but for empty ones
    /** Spreadsheets set to French put semicolons between the cells and write 1234,5. */
    bool hasDecimalCommas = false;
    /** The row whose quotation mark is never closed, so that it holds the rest of the file; 0 for none. */
    int endless = 0;
};

/** Cells may be quoted, and then hold separators, quotation marks (doubled) and line breaks. */
CORVANE_API CsvTable readCsv(const QByteArray& file);

#include "corvane/Csv.h"
#include <QTextCodec>
#include <gtest/gtest.h>

TEST(Csv, ReadsWhatSpreadsheetsWrite)
{
    const struct {
        const char* what;
        QByteArray file;
        const char* cells;                          // those of a row between bars
    } cases[] = {
        {"plain", "100,Elm,\"1,234.50\"\n200,Oak,7\n", "1:100|Elm|1,234.50 2:200|Oak|7"},
        {"Windows, with an empty line", "1,2\r\n\r\n3,4", "1:1|2 3:3|4"},
        {"French", "100;Érable;1234,50\n", "1:100|Érable|1234,50"},
        {"tabs", "Elm, Inc.\t5", "1:Elm, Inc.|5"},
        {"tabs, French", "Elm\t1234,50\t500,255", "1:Elm|1234,50|500,255"},
        {"a title above", "Sales, 2024\n1;2,5\n3;4", "1:Sales, 2024 2:1|2,5 3:3|4"},
        {"the separator told", "sep=|\n1|2", "1:1|2"},
        {"quotes", "\"the \"\"best\"\"\nshares\",1\n6\" pipes,2", "1:the \"best\"\nshares|1 2:6\" pipes|2"},
        {"an older Windows", QTextCodec::codecForName("Windows-1252")->fromUnicode("Érable,1"), "1:Érable|1"},
        {"UTF-16", QTextCodec::codecForName("UTF-16")->fromUnicode("Érable\t1"), "1:Érable|1"},
        {"nothing", "", ""},
    };
    for (const auto& [what, file, cells] : cases) {
        const CsvTable table = readCsv(file);
        QStringList rows;
        for (const CsvRow& row : table.rows)
            rows += QString("%1:%2").arg(row.number).arg(row.cells.join('|'));
        EXPECT_EQ(rows.join(' ').toStdString(), cells) << what;
        EXPECT_EQ(table.endless, 0) << what;
    }
    EXPECT_EQ(readCsv("1,2\n\"3,4\n5,6").endless, 2);
    EXPECT_EQ(readCsv("1\n2\n3\n4", 2).rows.size(), 2);
}

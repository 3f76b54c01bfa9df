#include "capitalgains/ExtraShares.h"
#include "capitalgains/ShareImport.h"
#include "tests/Pages.h"
#include <QApplication>
#include <QLabel>
#include <QMessageBox>
#include <QTableView>
#include <QTest>
#include <gtest/gtest.h>

TEST(ExtraShares, AreEditedInATable)
{
    TaxData_Sch3 form;
    form.AllocateMoreEquityEntries(2);
    form.period2.shares.share = 50;
    TblMdlSch3ExtraShares table(&form, nullptr);
    enum Column { Row, Number, Name, Year, Proceeds, Cost, Expenses, Gain };
    const auto type = [&table](int column, const char* text) { return table.setData(table.index(1, column), text, Qt::EditRole); };
    const auto shown = [&table](int column, int role = Qt::DisplayRole) { return table.data(table.index(1, column), role).toString().toStdString(); };
    EXPECT_TRUE(type(Number, "12.3456"));
    EXPECT_EQ(shown(Number), "12.35");
    EXPECT_EQ(shown(Number, Qt::EditRole), "12.3456");              // so that Return alone changes nothing
    EXPECT_TRUE(type(Proceeds, "12,500"));
    EXPECT_TRUE(type(Cost, "$1 400.50"));
    EXPECT_FALSE(type(Cost, "abc"));
    EXPECT_EQ(shown(Cost), "1400.50");
    EXPECT_FALSE(type(Gain, "5"));
    EXPECT_EQ(shown(Gain), "11099.50");
    EXPECT_EQ(form.MoreS3EquityTransaction[1].fld_gain_percent, 5549.75);
    EXPECT_TRUE(type(Name, QByteArray(60, 'x')));
    EXPECT_EQ(shown(Name).size(), 40);
    EXPECT_EQ(shown(Row), "2");
    EXPECT_EQ(table.data(table.index(0, Year), Qt::DisplayRole), "");
    EXPECT_FALSE(table.flags(table.index(0, Gain)) & Qt::ItemIsEditable);
}

/** And the cursor stays at what is refused. */
TEST(ExtraShares, AreTypedOneAfterTheOther)
{
    TaxData_Sch3 form;
    QWidget window;
    const auto pages = pagesOf(form, &window);
    auto* page = *std::next(pages.begin());
    window.show();
    QApplication::setActiveWindow(&window);
    const auto type = [](const char* text) {
        for (const char* key = text; *key; ++key)
            QTest::keyClick(QApplication::focusWidget(), *key);         // the first one opens the cell
        QTest::keyClick(QApplication::focusWidget(), Qt::Key_Return);
        QApplication::processEvents();
    };
    page->findChild<QLineEdit*>("fld_ws_moreentry_num")->setFocus();
    type("2");
    auto* table = page->findChild<QTableView*>("tblExtraShares");
    ASSERT_TRUE(table);
    QApplication::setActiveWindow(table->window());
    for (const char* text : {"10", "Elm", "2015", "1O0"})
        type(text);
    EXPECT_EQ(table->currentIndex().column(), 4);
    const auto labels = table->window()->findChildren<QLabel*>();
    EXPECT_TRUE(std::any_of(labels.begin(), labels.end(), [](const QLabel* label) { return label->text().startsWith("“1O0” is no"); }));
    for (const char* text : {"100", "60", "5", "7"})
        type(text);
    EXPECT_EQ(form.MoreS3EquityTransaction[0].fld_gain, 35);
    EXPECT_EQ(form.MoreS3EquityTransaction[1].fld_num, 7);
}

TEST(ExtraShares, StayUnlessPeopleSayThatTheyGo)
{
    TaxData_Sch3 form;
    form.AllocateMoreEquityEntries(2);
    QWidget window;
    const auto pages = pagesOf(form, &window);
    auto& number = *(*std::next(pages.begin()))->findChild<QLineEdit*>("fld_ws_moreentry_num");
    window.show();
    QApplication::setActiveWindow(&window);
    number.setFocus();
    number.selectAll();
    QTest::keyClicks(&number, "1");
    QTest::keyClick(&number, Qt::Key_Return);
    QApplication::processEvents();
    auto* question = window.findChild<QMessageBox*>();
    ASSERT_TRUE(question);
    QApplication::setActiveWindow(question);
    QTest::keyClick(question, Qt::Key_Return);
    EXPECT_EQ(form.MoreS3EquityTransaction.size(), 2u);
}

TEST(ExtraShares, ComeFromAFile)
{
    TaxData_Sch3 form;
    form.AllocateMoreEquityEntries(1);
    form.MoreS3EquityTransaction[0].fld_year = CString("2015");
    const ShareColumns columns{1, 2, 3, 4, 0};
    const CsvTable file = readCsv("Shares,Name,Sold for,Paid\n100,Elm,\"$1,234.50\",900\n12.5,Oak,n/a,70\n3,Fir\n");
    EXPECT_EQ(importShares(form, file, columns, true).toStdString(),
              "4 rows came in.\nThese are no clear amounts and count as 0 until you correct them:\nentry 4, from row 3: “n/a”");
    ASSERT_EQ(form.MoreS3EquityTransaction.size(), 5);
    const auto& elm = form.MoreS3EquityTransaction[2];
    EXPECT_EQ(elm.fld_num, 100);
    EXPECT_EQ(elm.fld_disposition, 1234.5);
    EXPECT_EQ(elm.fld_costbase, 900);
    EXPECT_EQ(form.MoreS3EquityTransaction[3].fld_num, 12.5);
    EXPECT_EQ(form.MoreS3EquityTransaction[4].fld_name.value, "Fir");

    EXPECT_EQ(importShares(form, readCsv("12,3456;Érable;1234,5000;x"), columns, false).toStdString(),          // no header
              "1 row came in.\nThese are no clear amounts and count as 0 until you correct them:\nentry 1, from row 1: “x”");
    ASSERT_EQ(form.MoreS3EquityTransaction.size(), 1);
    EXPECT_EQ(form.MoreS3EquityTransaction[0].fld_num, 12.3456);
    EXPECT_EQ(form.MoreS3EquityTransaction[0].fld_disposition, 1234.5);
    EXPECT_EQ(form.MoreS3EquityTransaction[0].fld_year.value, "");          // that of the earlier entry

    EXPECT_TRUE(importShares(form, readCsv("1,Elm,5,1\n,,5,1"), columns, false).endsWith("neither a name nor a number: entry 2"));

    form.AllocateMoreEquityEntries(1);
    const QByteArray rows = QByteArray("1,Elm,2,1\n").repeated(TaxData_Sch3::MostExtraShares);
    EXPECT_EQ(importShares(form, readCsv(rows), columns, true).toStdString(),
              "9,999 rows came in.\nThere was no room for those from row 10,000 on: Schedule 3 holds 10,000 extra entries.");
    const auto refuses = [&form](const char* file, ShareColumns columns) {
        const QString text = importShares(form, readCsv(file), columns, false);
        return text.startsWith("Nothing came in: ") && form.MoreS3EquityTransaction.size() == TaxData_Sch3::MostExtraShares;
    };
    EXPECT_TRUE(refuses("1,\"Elm\n2,3", columns));
    EXPECT_TRUE(refuses("", columns));
    EXPECT_FALSE(readCsv(QByteArray("PK\3\4\0\0,1,2,3,4", 14)).isText);                 // a workbook
    EXPECT_TRUE(refuses("1,Elm,5", columns));                   // without the cost
    EXPECT_TRUE(refuses("1,Elm,5,6", {}));
}

/** Or are reported where they may mean either. */
TEST(ExtraShares, HaveAmountsOfAnyLanguage)
{
    const struct {
        const char* row;
        double proceeds, cost;
        bool isUnclear = false;
    } cases[] = {
        {"Elm;1234,5;900", 1234.5, 900}, {"Elm\t1234,50\t500,255", 1234.5, 500.26}, {"Elm;1,234;5.10", 1234, 5.1},
        {"\"Dec 5,2024\",\"12,500\",\"9,000\"", 12500, 9000}, {"Elm;12,500;90", 0, 90, true},
        {"Elm,CAD 500.00,(4.95)", 500, 4.95}, {"bought,-500,20-", 0, 20, true},
    };
    for (const auto& [row, proceeds, cost, isUnclear] : cases) {
        TaxData_Sch3 form;
        const QString text = importShares(form, readCsv(row), {.name = 1, .disposition = 2, .costbase = 3}, true);
        EXPECT_EQ(form.MoreS3EquityTransaction[0].fld_disposition, proceeds) << row;
        EXPECT_EQ(form.MoreS3EquityTransaction[0].fld_costbase, cost) << row;
        EXPECT_EQ(text.contains("no clear amounts"), isUnclear) << row;
    }
}

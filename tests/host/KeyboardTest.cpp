#include "calculation/Calculation.h"
#include "core/T1.h"
#include "corvane/pages/pages.h"
#include "host/MainWindow.h"
#include "host/PageTabs.h"
#include "slips/SlipT5.h"
#include "statements/business/T2125.h"
#include "tests/returns/AddForm.h"
#include <QTest>
#include <gtest/gtest.h>

namespace {

using Answers = std::map<QString, const char*>;

/** The input with the cursor, once a worksheet has come or gone. */
QWidget* focus(QWidget& window)
{
    const QWidget* worksheet = QApplication::activeModalWidget();
    if (!worksheet)
        window.activateWindow();
    EXPECT_TRUE(QTest::qWaitFor([&] {
        const QWidget* input = QApplication::focusWidget();
        return input && (worksheet ? worksheet : &window)->isAncestorOf(input);
    }));
    return QApplication::focusWidget();
}

/**
 * Goes through the return with the Return key alone and gives the answers on the way: a text, or a blank to choose, to tick or to
 * open a worksheet, or arrows that lead to the answer. Answers that were given are taken out.
 */
void fillIn(QWidget& window, Answers& answers)
{
    const QWidget* former = nullptr;
    for (QWidget* input = focus(window); input != former; input = focus(window)) {
        former = input;
        if (const auto answer = answers.find(input->objectName()); answer != answers.end()) {
            const char* text = answer->second;
            answers.erase(answer);
            const std::map<char, Qt::Key> arrows = {{'>', Qt::Key_Right}, {'v', Qt::Key_Down}};
            if (arrows.count(*text)) {
                for (; *text; ++text)
                    QTest::keyClick(QApplication::focusWidget(), arrows.at(*text));
                former = QApplication::focusWidget();
                QTest::keyClick(QApplication::focusWidget(), Qt::Key_Space);
                QTest::keyClick(QApplication::focusWidget(), Qt::Key_Return);
                continue;
            }
            QTest::keyClicks(input, text);
            if (focus(window) != input)
                continue;                           // in the worksheet
        }
        QTest::keyClick(input, Qt::Key_Return);
    }
}

}

TEST(Keyboard, FillsInAWholeReturn)
{
    Answers answers = {
        {"fld_FirstName", "Maple"}, {"fld_LastName", "Birch"}, {"fld_iFirstTimeFiler_0", ">"},
        {"fld_Addr", "12 Elm Street"}, {"fld_LargerCity", "Toronto"}, {"fld_Phone", "416 555 0123"}, {"fld_iProvResidence", "O"},
        {"fld_PostCode", "m5v2t6"}, {"fld_SinNum", "046 454 286"}, {"fld_DOB", "19840517"}, {"fld_nLanguage_0", " "},
        {"fld_nMaritalStatus_0", "vvvvv"}, {"fld_nCitizen_0", ">"}, {"fld_nForeignProperty_0", ">"},
        {"fld_m_iSameNameAddrAsLastYear_0", " "},
        {"fld_104", " "}, {"fld_ws_104_other", "52000"}, {"fld_156", "4000"}, {"fld_128", "3000"},
        {"fld_212", " "}, {"fld_ws_212fromother", "612.30"}, {"fld_21999", "700"}, {"fld_220", "500"},
        {"fld_ws_30499_overwrite", " "}, {"fld_ws_b31220", " "}, {"fld_349", "58"}, {"fld_428", "2100"},
        {"fld_437", " "}, {"fld_ws437_otherthan_quebec", "8,765.43"}, {"fld_465", "20"}, {"fld_490_0", ">"},
    };
    MainWindow window(newHousehold());
    window.show();
    window.activateWindow();
    ASSERT_TRUE(QTest::qWaitForWindowActive(&window));
    QTest::keyClicks(QApplication::focusWidget(), "O");                 // the province comes first
    QTest::keyClick(QApplication::focusWidget(), Qt::Key_Return);
    fillIn(window, answers);
    for (const auto& [input, answer] : answers)
        ADD_FAILURE() << input.toStdString() << " was not reached";

    Household expected = newHousehold();
    expected[0]->info.province = Ontario;
    auto& t1 = expected[0]->t1();
    const std::pair<CStringField&, const char*> texts[] = {
        {t1.fld_FirstName, "Maple"}, {t1.fld_LastName, "Birch"}, {t1.fld_Addr, "12 Elm Street"}, {t1.fld_LargerCity, "Toronto"},
        {t1.fld_Phone, "(416)-5550123"}, {t1.fld_PostCode, "M5V 2T6"}, {t1.fld_SinNum, "046454286"}};
    for (const auto& [field, text] : texts)
        field = CString(text);
    t1.fld_DOB = QDate(1984, 5, 17);
    t1.fld_iProvResidence = Ontario;
    t1.fld_nMaritalStatus = TaxData_T1New::Single;
    for (CIntField* yes : {&t1.fld_nLanguage, &t1.fld_m_iSameNameAddrAsLastYear})
        *yes = TaxData_T1New::Yes;
    for (CIntField* no : {&t1.fld_iFirstTimeFiler, &t1.fld_nCitizen, &t1.fld_nForeignProperty, &t1.fld_490})
        *no = TaxData_T1New::No;
    t1.fld_ws_30499_overwrite = t1.fld_ws_b31220 = true;
    const std::pair<CFloatField&, double> amounts[] = {
        {t1.fld_ws_10400.fld_ws_104_other, 52000}, {t1.fld_156, 4000}, {t1.fld_128, 3000}, {t1.fld_ws_212.fld_ws_212fromother, 612.3},
        {t1.fld_21999, 700}, {t1.fld_220, 500}, {t1.fld_349, 58}, {t1.fld_428, 2100},
        {t1.fld_ws_43700.fld_ws437_otherthan_quebec, 8765.43}, {t1.fld_465, 20}};
    for (const auto& [field, amount] : amounts)
        field = amount;
    calculate(expected);

    const auto& typed = window.household()[0]->t1();
    std::vector<const CField*> fields;
    typed.eachField([&](const CField& field, const std::string&) { fields.push_back(&field); });
    size_t i = 0;
    t1.eachField([&](const CField& field, const std::string& name) { EXPECT_TRUE(field.equals(*fields[i++])) << name; });
    EXPECT_GT(typed.fld_484, 1000);
    window.setWindowModified(false);
}

TEST(Keyboard, TakesAmountAfterAmountPastATotal)
{
    Household household = newHousehold();
    household[0]->info.province = Ontario;
    auto& statement = addForm<TaxData_T2125_New>(*household[0], T2125);
    statement.fld_IsBusiOrProf = TaxData_T2125_New::Business;
    PageTabs pages(nullptr);
    pages.showForm(&statement);
    QObject::connect(&pages, &PageTabs::edited, [&] {
        calculate(household);
        pages.refresh();
    });
    pages.show();
    pages.activateWindow();
    ASSERT_TRUE(QTest::qWaitForWindowActive(&pages));
    ASSERT_TRUE(pages.goTo(statement.fld_busi_gst));
    for (const char* typed : {"1900\t", "1700\t", "120\t"})
        QTest::keyClicks(pages.focusWidget(), typed);
    EXPECT_EQ(statement.fld_busi_gst, 1900);
    EXPECT_EQ(statement.fld_b4_8000_busi, -1900);           // stands between
    EXPECT_EQ(statement.fld_busi_ii, 1700);
    EXPECT_EQ(statement.fld_busi_iii, 120);
}

TEST(Keyboard, TabsDownASharedSlipBoxByBox)
{
    TaxData_Slip_T5 slip;
    std::list<BaseTaxPage*> pages;
    slip.getUIPages(pages, nullptr);
    const std::unique_ptr<BaseTaxPage> page(pages.front());
    page->show();
    page->activateWindow();
    ASSERT_TRUE(QTest::qWaitForWindowActive(page.get()));
    page->findChild<QWidget*>("box_10")->setFocus();
    for (const char* next : {"box_11", "box_12"}) {
        QTest::keyClick(page->focusWidget(), Qt::Key_Tab);
        EXPECT_EQ(page->focusWidget()->objectName(), next);
    }
}

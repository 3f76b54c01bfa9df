#include "host/MainWindow.h"
#include "host/ReturnFile.h"
#include "schedules/Sch7.h"
#include <QLabel>
#include <QListWidget>
#include <QTabWidget>
#include <QTemporaryDir>
#include <QTest>
#include <QTreeWidget>
#include <gtest/gtest.h>

TEST(MainWindow, FollowsEachEdit)
{
    QTemporaryDir folder;
    const QString path = folder.filePath("a.wrenfold");
    ASSERT_EQ(saveReturn(path, {}, newHousehold()), "");
    MainWindow window(newHousehold());
    window.show();
    ASSERT_TRUE(window.open(path));
    QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);        // the pages of the former return
    EXPECT_FALSE(window.isWindowModified());

    const auto type = [&](const char* field, const char* amount) {
        auto* input = window.findChild<DoubleLineEdit*>(field);
        ASSERT_TRUE(input) << field;
        QTest::keyClicks(input, amount);
        QTest::keyClick(input, Qt::Key_Return);
    };
    auto* messages = window.findChild<QListWidget*>();
    type("fld_1", "5000");
    EXPECT_EQ(window.findChild<DoubleLineEdit*>("fld_5")->text(), "5,000.00");
    EXPECT_EQ(messages->count(), 2);                        // much that is unused, and no deduction limit
    EXPECT_TRUE(messages->isVisible());
    EXPECT_TRUE(window.isWindowModified());

    window.findChild<QTabWidget*>()->setCurrentIndex(1);
    EXPECT_EQ(window.findChild<DoubleLineEdit*>("fld_TotalContr")->text(), "5,000.00");
    type("fld_10", "1200");
    EXPECT_EQ(messages->count(), 1);
    EXPECT_TRUE(window.findChild<QLabel*>("results")->text().contains("$1,200.00"));

    auto* forms = window.findChild<QTreeWidget*>();
    forms->setCurrentItem(forms->topLevelItem(0));          // the person, who has no pages
    EXPECT_EQ(window.findChild<QTabWidget*>()->count(), 0);
    emit messages->itemClicked(messages->item(0));
    EXPECT_EQ(window.findChild<QTabWidget*>()->count(), 3);
    window.setWindowModified(false);                        // so that nothing asks to save it
}

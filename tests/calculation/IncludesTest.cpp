#include "TestData.h"
#include <QDir>
#include <QLibraryInfo>
#include <QRegularExpression>
#include <gtest/gtest.h>

static bool isWidget(const QString& include)
{
    const QString header = include.section(QRegularExpression("[<>\"]"), 1, 1);
    return header.contains(QRegularExpression("pages/|Pages?\\.h"))
           || QFile::exists(QLibraryInfo::location(QLibraryInfo::HeadersPath) + "/QtWidgets/" + header);
}

TEST(Includes, LeadFromTheWindowToTheCalculationAndFromThereToTheReturns)
{
    for (const auto& [folder, above] : {std::pair("returns", "\"(calculation|host)/"), std::pair("calculation", "\"host/")}) {
        const QDir sources(QString(TEST_DATA "/../") + folder);
        const QStringList names = sources.entryList({"*.h", "*.cpp"});
        EXPECT_FALSE(names.isEmpty());
        for (const QString& name : names) {
            QFile source(sources.filePath(name));
            ASSERT_TRUE(source.open(QIODevice::ReadOnly));
            for (const QString& line : QString(source.readAll()).split('\n').filter(QRegularExpression("^#include")))
                EXPECT_FALSE(line.contains(QRegularExpression(above)) || isWidget(line)) << name.toStdString() << ": " << line.toStdString();
        }
    }
}

#include "calculation/Calculation.h"
#include "calculation/Messages.h"
#include "core/T1.h"
#include "host/Preparer.h"
#include "host/Results.h"
#include "interview/Dependants.h"
#include "returns/ReturnFile.h"
#include "schedules/Sch7.h"
#include "TestData.h"
#include "tests/Pages.h"
#include "tests/returns/AddForm.h"
#include "tests/returns/FileYear.h"
#include <QDir>
#include <QFile>
#include <QSettings>
#include <QTemporaryDir>
#include <gtest/gtest.h>
#include <csignal>
#include <random>
#include <sys/resource.h>

static bool isDiskFull = false;

/** Stands in for the system's, which tells whether the disk took what was written. */
extern "C" Q_DECL_EXPORT int fdatasync(int) { return isDiskFull ? -1 : 0; }

namespace {

TaxData_Sch7& sch7(const Household& household, size_t person = 0) { return *household.at(person)->all<TaxData_Sch7>().at(0); }

Household couple()
{
    Household household = newCouple();
    for (const auto& person : household)
        addForm<TaxData_Sch7>(*person, Sch7);
    household[1]->info.province = Quebec;
    household[0]->the<CWizData_Dependant>().table.dependants[2].firstName = CString("Zoë");
    sch7(household, 0).fld_1 = 1234.56;
    sch7(household, 1).fld_247 = 65.43;
    household[1]->confirmed = {"Is it so?\n\nGo on?", "Sure?"};
    return household;
}

}

TEST(ReturnFile, OpensWhatWasSaved)
{
    QTemporaryDir folder;
    const QString path = folder.filePath("a.wrenfold");
    for (const QString password : {"", "Sésame 99"}) {
        ASSERT_EQ(saveReturn(path, password, couple()), "");
        Household opened;
        ASSERT_EQ(openReturn(path, password, opened), FileProblem::None);
        ASSERT_EQ(opened.size(), 2u);
        EXPECT_EQ(opened[1]->info.province, Quebec);
        EXPECT_EQ(opened[0]->the<CWizData_Dependant>().table.dependants[2].firstName.value, "Zoë");
        EXPECT_EQ(sch7(opened, 0).fld_1, 1234.56);
        EXPECT_EQ(sch7(opened, 1).fld_247, 65.43);
        EXPECT_EQ(opened[1]->confirmed, couple()[1]->confirmed);
    }
}

TEST(ReturnFile, OpensAgainWhateverWasCalculated)
{
    Household household = newHousehold();
    auto& schedule = addForm<TaxData_Sch7>(*household[0], Sch7);
    schedule.fld_1 = std::nan("");
    schedule.fld_10 = HUGE_VAL;
    Household opened;
    ASSERT_EQ(unpackReturn(packReturn(household, {}), {}, opened), FileProblem::None);
    EXPECT_EQ(sch7(opened).fld_1, 0);
}

TEST(ReturnFile, HoldsAProvinceOrNone)
{
    for (const int province : {-2, 0, int(Yukon), 99}) {
        Household household = newHousehold(), opened;
        household[0]->info.province = province;
        ASSERT_EQ(unpackReturn(packReturn(household, {}), {}, opened), FileProblem::None);
        EXPECT_EQ(opened[0]->info.province, province == Yukon ? Yukon : 0) << province;
        calculate(opened);
        QWidget window;
        EXPECT_FALSE(pagesOf(opened[0]->t1(), &window).empty());        // of which some look the province up
    }
}

TEST(ReturnFile, KeepsThePasswordAndWhatItProtectsToItself)
{
    const QString password = "Sesame99";
    const QByteArray file = packReturn(couple(), password);
    for (const QByteArray& secret : {password.toUtf8(), QByteArray(reinterpret_cast<const char*>(password.utf16()), 16), QByteArray("fld_1")})
        EXPECT_FALSE(file.contains(secret));
    Household opened;
    EXPECT_EQ(unpackReturn(file, "Sesame98", opened), FileProblem::WrongPassword);
    EXPECT_EQ(unpackReturn(file, "", opened), FileProblem::WrongPassword);
    EXPECT_EQ(unpackReturn(file.left(file.size() - 1), password, opened), FileProblem::Damaged);
    EXPECT_TRUE(opened.empty());
}

TEST(ReturnFile, TellsWhyItCannotBeOpened)
{
    const QByteArray good = packReturn(couple(), {});
    QByteArray newer = good;
    newer[BodyStart] = newer[BodyStart] + 1;
    const QByteArray withNewForm = QByteArray(good).replace("Sch7", "Sch0");
    const struct {
        QByteArray file;
        FileProblem problem;
    } cases[] = {{"", FileProblem::NotAReturn}, {"%PDF-1.7 and more", FileProblem::NotAReturn}, {good.left(100), FileProblem::Damaged},
                 {good + "x", FileProblem::Damaged}, {withRightChecksum(good + "x"), FileProblem::Damaged},
                 {withRightChecksum(newer), FileProblem::NewerProgram}, {withRightChecksum(withNewForm), FileProblem::NewerProgram},
                 {ofYear(good, TaxYear + 1), FileProblem::NewerProgram},
                 {ofYear(good, TaxYear - 1), FileProblem::EarlierYear}};
    for (const auto& [file, problem] : cases) {
        Household opened = newHousehold();
        const TaxReturn* before = opened[0].get();
        EXPECT_EQ(unpackReturn(file, {}, opened), problem);
        EXPECT_EQ(opened[0].get(), before);
    }
    Household opened;
    EXPECT_EQ(openReturn("/nowhere", {}, opened), FileProblem::CannotRead);
    EXPECT_EQ(unpackReturn(good, {}, opened, OfYear::Earlier), FileProblem::ThisYear);
    for (const OfYear wanted : {OfYear::Earlier, OfYear::ThisOrEarlier})
        EXPECT_EQ(unpackReturn(ofYear(good, TaxYear - 1), {}, opened, wanted), FileProblem::None);
}

TEST(ReturnFile, KeepsTheOldFileWhenTheNewOneCannotBeWritten)
{
    QTemporaryDir folder;
    const QString path = folder.filePath("a.wrenfold");
    ASSERT_EQ(saveReturn(path, {}, newHousehold()), "");

    std::signal(SIGXFSZ, SIG_IGN);
    const rlimit full{100, RLIM_INFINITY}, free{RLIM_INFINITY, RLIM_INFINITY};
    setrlimit(RLIMIT_FSIZE, &full);
    EXPECT_EQ(saveReturn(path, {}, couple()), "The disk may be full.");
    setrlimit(RLIMIT_FSIZE, &free);
    isDiskFull = true;
    EXPECT_EQ(saveReturn(path, {}, couple()), "The disk may be full.");
    isDiskFull = false;

    Household opened;
    EXPECT_EQ(openReturn(path, {}, opened), FileProblem::None);
    EXPECT_EQ(opened.size(), 1u);
}

TEST(ReturnFile, StaysPrivateAndLeavesNoCopies)
{
    QTemporaryDir folder;
    const QString path = folder.filePath("a.wrenfold"), link = folder.filePath("link"), own = path + ".backup",
                  leftover = folder.filePath(".~wrenfold-saving-aBcDeF"),       // of a save that was ended
                  unfinished = folder.filePath(".~wrenfold-saving-gHiJkL");     // of one that is under way
    for (const QString& other : {own, leftover, unfinished}) {
        QFile file(other);
        EXPECT_TRUE(file.open(QIODevice::WriteOnly));
        const QDateTime written = QDateTime::currentDateTime().addDays(other == unfinished ? 0 : -1);
        EXPECT_TRUE(file.setFileTime(written, QFileDevice::FileModificationTime));
    }
    ASSERT_EQ(saveReturn(path, {}, couple()), "");
    constexpr auto OnlyOwner = QFile::ReadOwner | QFile::WriteOwner | QFile::ReadUser | QFile::WriteUser;
    EXPECT_EQ(QFile::permissions(path), OnlyOwner);
    EXPECT_TRUE(QFile::exists(own));
    EXPECT_FALSE(QFile::exists(leftover));
    EXPECT_TRUE(QFile::remove(unfinished));

    EXPECT_TRUE(QFile::setPermissions(path, OnlyOwner | QFile::ReadGroup) && QFile::link(path, link));
    ASSERT_EQ(saveReturn(link, {}, couple()), "");
    EXPECT_EQ(QFile::permissions(path), OnlyOwner | QFile::ReadGroup);
    EXPECT_EQ(QFileInfo(link).symLinkTarget(), path);
    EXPECT_EQ(QDir(folder.path()).entryList(QDir::Files | QDir::Hidden).size(), 3);

    QSettings::setPath(QSettings::NativeFormat, QSettings::UserScope, folder.path());
    Preparer().save();
    EXPECT_EQ(QFile::permissions(QSettings().fileName()), OnlyOwner);
}

TEST(ReturnFile, RefusesWhatNoReturnCanReach)
{
    Household household;
    EXPECT_EQ(openReturn("/dev/zero", {}, household), FileProblem::NotAReturn);         // which has no end
    household = newHousehold();
    household[0]->the<CWizData_Dependant>().table.dependants[2].firstName = CString(QString(17 << 20, 'x'));
    EXPECT_TRUE(packReturn(household, {}).isEmpty());
}

TEST(ReturnFile, SurvivesEveryKindOfDamage)
{
    const QByteArray good = packReturn(couple(), {});
    std::mt19937 random(2024);
    const auto below = [&](int limit) { return int(random() % unsigned(limit)); };
    int opened = 0;
    for (int i = 0; i < 2000; ++i) {
        QByteArray file = good;
        for (int changes = 1 + below(3); changes > 0; --changes) {
            const int place = BodyStart + below(std::max(1, file.size() - BodyStart - 4));
            switch (below(4)) {
            case 0: file[place] = file[place] ^ char(1 << below(8)); break;
            case 1: file.truncate(place + 4); break;
            case 2: file.remove(place, 1 + below(40)); file += "padding"; break;
            case 3: file.replace(place, 4, QByteArray(4, char(random()))); break;       // a length or a count, with luck
            }
        }
        if (file == good)
            continue;
        Household household = newHousehold();
        const TaxReturn* before = household[0].get();
        ASSERT_EQ(unpackReturn(file, {}, household), FileProblem::Damaged);
        ASSERT_EQ(household[0].get(), before);

        // With a checksum that fits, damage may pass for other values, but never for a part of a return.
        if (unpackReturn(withRightChecksum(file), {}, household) == FileProblem::None) {
            ++opened;
            calculate(household);
            ASSERT_FALSE(packReturn(household, {}).isEmpty());      // which opens again, or it would be empty
        } else {
            ASSERT_EQ(household[0].get(), before);
        }
    }
    EXPECT_GT(opened, 100);                 // the damage reached beyond the first checks
}

TEST(ReturnFile, OpensTheExample)
{
    Household household;
    ASSERT_EQ(openReturn(TEST_DATA "/../host/example.wrenfold", {}, household, OfYear::ThisOrEarlier), FileProblem::None);
    calculate(household);
    EXPECT_GT(sch7(household).fld_208, 0);
    for (const TaxReturn::Message& message : messagesOf(household, 0))
        household[0]->confirmed.insert(message.text);
    EXPECT_EQ(countOf(messagesOf(household, 0)), "Nothing to &correct or to confirm");
}

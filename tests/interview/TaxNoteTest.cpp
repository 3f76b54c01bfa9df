#include "calculation/Calculation.h"
#include "calculation/NewYear.h"
#include "interview/TaxNote.h"
#include <gtest/gtest.h>

TEST(TaxNote, AddsUpItsAmountsUnderItsName)
{
    TaxData_TaxNote note;
    CString name = "former";
    note.GetDisplayName(name);
    EXPECT_EQ(name, "");
    note.box_name = QString("Repairs");
    note.entries[1].box = 10.25;
    note.entries[15].box = -3;
    note.Calculate02();
    note.Calculate02();
    note.GetDisplayName(name);
    EXPECT_EQ(name, "Repairs");
    EXPECT_EQ(note.box_16, 7.25);
}

TEST(TaxNote, ComesAlongIntoTheNextYearOnceWhenMarked)
{
    Household household = newHousehold();
    TaxReturn& own = *household[0];
    const FormEntry& kind = *own.entryOfKind(TaxNote);
    for (const char* name : {"marked", "unmarked"}) {
        auto& note = static_cast<TaxData_TaxNote&>(own.add(kind));
        note.box_name = QString(name);
        note.box_ForNextYear = name == QString("marked");
        note.entries[2].box_spec = QString("Roof");
        note.entries[2].box = 4000;
    }
    calculate(household);
    startNewYear(own);
    calculate(household);
    ASSERT_EQ(own.all<TaxData_TaxNote>().size(), 1u);
    const TaxData_TaxNote& note = *own.all<TaxData_TaxNote>()[0];
    EXPECT_EQ(note.box_name, "marked");
    EXPECT_EQ(note.entries[2].box_spec, "Roof");
    EXPECT_EQ(note.box_16, 4000);
    startNewYear(own);
    EXPECT_TRUE(own.all<TaxData_TaxNote>().empty());
}

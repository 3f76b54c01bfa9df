#include "corvane/ReturnInfo.h"
#include <gtest/gtest.h>

TEST(Dependants, AreCountedByAgeRelationAndInfirmity)
{
    const struct {
        const char* name;
        QDate birth;
        int relation, infirmity;
        bool isMedicalExpenseOfTheFamily;
    } people[] = {
        {"Ann", {2007, 1, 1}, Daughter, Infirm, true},
        {"Bob", {2006, 12, 31}, Son, Disabled, false},  // turned 18
        {"Eve", {2024, 12, 31}, Daughter, 0, true},
        {"Kim", {2015, 6, 1}, Niece, Infirm, false},
        {" ", {2015, 6, 1}, Son, Infirm, true},         // whose name is still to come
        {"Lee", {}, Son, Infirm, false},                // of unknown age
        {" ", {}, Son, Infirm, false},                  // nobody
    };
    DependantInfoStruct table;
    int number = 0;
    for (const auto& [name, birth, relation, infirmity, isMedicalExpenseOfTheFamily] : people) {
        _OneDependantInfoStru& dependant = table.dependants[++number];
        dependant.firstName = CString(name);
        dependant.birthDate = birth;
        dependant.relationship = relation;
        dependant.infirmity = infirmity;
        EXPECT_EQ(dependant.IsMedExpForLine330(), isMedicalExpenseOfTheFamily) << name;
    }
    EXPECT_EQ(table.GetDepChildrenNumberBetweenAges_Infirm(0, 17, true), 2);
    EXPECT_EQ(table.GetDepChildrenNumberBetweenAges_Infirm(0, 17, false), 3);
    EXPECT_EQ(table.GetDepChildrenNumberBetweenAges_Infirm(18, 0, true), 2);
    EXPECT_EQ(table.GetDepNumberBetweenAgesAndRelation(0, 0, Son), 3);
    EXPECT_EQ(table.GetDepNumberBetweenAgesAndRelation(0, 0, Daughter), 2);
    EXPECT_EQ(table.GetDepNumberBetweenAgesAndRelation(1, 17, Daughter), 1);

    table.dependants[12].lastName = CString("Fox");
    const std::pair<int, int> corrected[] = {{-1, 0}, {0, 0}, {1, 1}, {5, 5}, {7, 0}, {11, 0}, {12, 12}, {13, 0}};
    for (auto [typed, expected] : corrected) {
        table.ValidateAndCorrectDepIndex(typed);
        EXPECT_EQ(typed, expected);
    }
}

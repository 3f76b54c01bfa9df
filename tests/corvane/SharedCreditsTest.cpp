#include "corvane/ReturnInfo.h"
#include "corvane/SharedCredits.h"
#include "corvane/TaxStairs.h"
#include <gtest/gtest.h>

TEST(AgeAmount, ShrinksWithNetIncome)
{
    const struct {
        double days, daysInYear;
        bool isEntitled;
        double netIncome, amount;
    } cases[] = {
        {366, 366, true, 44325, 8790},
        {366, 366, true, 50000, 7938.75},
        {366, 366, true, 102925, 0},
        {366, 366, true, 200000, 0},
        {366, 366, false, 0, 0},
        {183, 366, true, 50000, 3969.38},               // half of the above
        {0, 0, true, 0, 0},
    };
    for (const auto& [days, daysInYear, isEntitled, netIncome, amount] : cases) {
        CWSAgeAmtData worksheet;
        worksheet.SetAgeParameter(8790, 44325, 0.15, daysInYear, days, isEntitled, netIncome);
        worksheet.Calculate();
        EXPECT_EQ(rounded(worksheet.fld_age_amount, 2), amount) << netIncome;
    }
}

TEST(DisabilityTransfer, IsWhatTheDependantCannotUse)
{
    const struct {
        const char* who;
        int dependant;
        double supplement, careExpenses, credits, taxableIncome, transfer;
    } cases[] = {
        {"nobody", 0, 0, 0, 15705, 0, 0},
        {"an adult without tax", 1, 0, 9000, 15705, 15705, 9872},
        {"an adult who uses part of it", 1, 0, 0, 15705, 20000, 5577},
        {"an adult who uses it all", 1, 0, 0, 15705, 30000, 0},
        {"a child", 2, 5758, 3373, 15705, 0, 15630},
        {"a child in care", 2, 5758, 5000, 15705, 0, 14003},
        {"a child in much care", 2, 5758, 10000, 15705, 0, 9872},
    };
    for (const auto& [who, dependant, supplement, careExpenses, credits, taxableIncome, transfer] : cases) {
        CWSDisabilityTransferAmtData worksheet;
        worksheet.fld_idxDep = dependant;
        worksheet.fld_dep_care = careExpenses;
        worksheet.fld_dep_credits = credits;
        worksheet.fld_dep_taxableincome = taxableIncome;
        worksheet.SetF5848Parameter(9872, supplement, 3373);
        worksheet.Calculate();
        EXPECT_EQ(worksheet.fld_dep_transfer, transfer) << who;
    }
}

TEST(AdoptionExpenses, AreLimitedForEachChild)
{
    DataWSAdoptionExpense worksheet;
    worksheet.children[1].fld_adoption = 25000;
    worksheet.children[2].fld_adoption = 5000;
    worksheet.children[3].fld_adoption = -10;
    EXPECT_EQ(worksheet.CalcResult(19066), 24066);
    EXPECT_EQ(worksheet.children[1].fld_adoption, 25000);
    EXPECT_EQ(worksheet.children[3].fld_adoption, 0);
}

TEST(MedicalExpensesOfADependant, CountAboveAShareOfNetIncome)
{
    const struct {
        double expenses, netIncome, largest, allowable;
    } cases[] = {{1000, 10000, 0, 700}, {1000, 10000, 500, 500}, {1000, 10000, 0.005, 700}, {5000, 200000, 0, 2241},
                 {200, 10000, 0, 0}, {1000, -10000, 0, 1000}};
    for (const auto& [expenses, netIncome, largest, allowable] : cases) {
        CWSMedicalExpAdjustmentData worksheet(nullptr, "", 2759, 0.03, largest);
        worksheet.fld_dep_medexp = expenses;
        worksheet.fld_dep_netincome = netIncome;
        worksheet.Calculate();
        EXPECT_EQ(worksheet.fld_dep_allowable, allowable) << expenses << ' ' << netIncome;
    }
}

TEST(TaxStairs, FindTheBracketOfAnIncome)
{
    STRUCT_TAX_STAIRS_JURISDICTION stairs;
    double threshold = 1, rate = 1, taxAtThreshold = 1, atLowestRate = 1;
    EXPECT_FALSE(stairs.CalcAlgoForSpouseF260S2(60000, atLowestRate));
    stairs.addLevel(0, 0.1, 0);
    stairs.addLevel(50000, 0.2, 5000);
    stairs.addLevel(100000, 0.3, 15000);

    const struct {
        double income;
        int level;
        double tax, atLowestRate;
    } cases[] = {{0, 1, 0, 0}, {50000, 1, 5000, 50000}, {50001, 2, 5000.2, 50002}, {100000, 2, 15000, 150000},
                 {200000, 3, 45000, 450000}};
    for (const auto& [income, level, tax, expectedAtLowestRate] : cases) {
        EXPECT_EQ(stairs.levelOf(income), level) << income;
        stairs.CalcAlgoForSetFieldsToCalcTax(income, threshold, rate, taxAtThreshold);
        EXPECT_DOUBLE_EQ((income - threshold) * rate + taxAtThreshold, tax) << income;
        EXPECT_TRUE(stairs.CalcAlgoForSpouseF260S2(income, atLowestRate));
        EXPECT_DOUBLE_EQ(atLowestRate, expectedAtLowestRate) << income;
    }

    std::list<double> thresholds{7};
    stairs.GetIncomeThresholds(thresholds);
    EXPECT_EQ(thresholds, (std::list<double>{7, 50000, 100000}));
}

TEST(Dependants, AreCountedByAgeRelationAndInfirmity)
{
    constexpr int Niece = 9, Infirm = 1, Disabled = 2;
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
        {" ", {2015, 6, 1}, Son, Infirm, true},         // without a name, nobody
        {"Lee", {}, Son, Infirm, false},                // of unknown age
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
    EXPECT_EQ(table.GetDepChildrenNumberBetweenAges_Infirm(0, 17, true), 1);
    EXPECT_EQ(table.GetDepChildrenNumberBetweenAges_Infirm(0, 17, false), 2);
    EXPECT_EQ(table.GetDepChildrenNumberBetweenAges_Infirm(18, 0, true), 1);
    EXPECT_EQ(table.GetDepNumberBetweenAgesAndRelation(0, 0, Daughter), 2);
    EXPECT_EQ(table.GetDepNumberBetweenAgesAndRelation(1, 17, Daughter), 1);

    table.dependants[12].lastName = CString("Fox");
    const std::pair<int, int> corrected[] = {{-1, 0}, {0, 0}, {1, 1}, {5, 0}, {11, 0}, {12, 12}, {13, 0}};
    for (auto [typed, expected] : corrected) {
        table.ValidateAndCorrectDepIndex(typed);
        EXPECT_EQ(typed, expected);
    }
}

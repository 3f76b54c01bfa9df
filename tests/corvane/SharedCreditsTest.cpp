#include "corvane/SharedCredits.h"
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
        {183, 366, true, 25000, 3969.38},               // half of the above
        {276, 366, true, 35000, 6392.34},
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

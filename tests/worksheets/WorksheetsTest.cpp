/*
 * Checks the small worksheets behind single lines of the return, and the consent to notices by
 * e-mail. Most run through a table: the typed amounts are put into the worksheet's fields in their
 * order, it is calculated, and all its amounts are compared, inputs included. So a row also shows
 * which inputs the worksheet corrects and which it leaves alone. Worksheets that need a balance,
 * days or flags, or whose result is no field, have tests of their own.
 */
#include "companion/EmailNotice.h"
#include "companion/SpouseIncome.h"
#include "worksheets/CreditWorksheets.h"
#include "worksheets/DeductionWorksheets.h"
#include "worksheets/IncomeWorksheets.h"
#include <gtest/gtest.h>

namespace {

/** All amounts of a worksheet, in the order of its fields. Those that it computes are typed as 0. */
using Amounts = std::vector<double>;

// Fields that are no amounts are skipped and take no place in the list. With too few typed
// amounts, at() throws; with too many, the result is shorter than the expected list and the
// comparison fails. Reordering the fields of a worksheet therefore breaks its rows.
template <class Worksheet> Amounts totalled(const Amounts& typed)
{
    Worksheet worksheet;
    std::vector<CFloatField*> fields;
    for (CField* field : worksheet.fields()) {
        if (auto* amount = dynamic_cast<CFloatField*>(field))
            fields.push_back(amount);
    }
    for (size_t i = 0; i < fields.size(); ++i)
        *fields[i] = typed.at(i);
    worksheet.Calculate();
    Amounts amounts;
    // Rounded to cents, so that the amounts can be compared exactly.
    for (const CFloatField* field : fields)
        amounts.push_back(rounded(*field, 2));
    return amounts;
}

struct Case {
    // A plain function pointer, so that one table can hold worksheets of different types, each by
    // its own instance of totalled.
    Amounts (*total)(const Amounts& typed);
    Amounts typed, expected;
};

void expectAmounts(const std::vector<Case>& cases)
{
    // The cases have no names, so a failure prints the typed amounts to tell which row it was.
    for (const auto& [total, typed, expected] : cases)
        EXPECT_EQ(total(typed), expected) << testing::PrintToString(typed);
}

}

// Each amount has a digit of its own in the total, so that a missing, doubled or needless one shows.
TEST(Worksheets, AddWhatCounts)
{
    // Amounts that must stay out of a total have a 9 that would show in it, such as the three 9e4
    // beside 4,321. The -6e5 is subtracted and so adds a 6. Where there are subtotals they are
    // checked too: 5,000 - 321 = 4,679, and with 60,000 that makes 64,679.
    expectAmounts({
        {totalled<DataWST1F10400>, {1, 20, 300, 4000, 0, 90000}, {1, 20, 300, 4000, 4321, 90000}},
        {totalled<DataWST1F11500>, {1, 20, 300, 4000, 5e4, 6e5, 7e6, 0}, {1, 20, 300, 4000, 5e4, 6e5, 7e6, 7654321}},
        {totalled<DataWST1F11700>, {1, 20, 0}, {1, 20, 21}},
        {totalled<DataWST1F12200>, {1, 20, 300, 4000, 0, 9e4, 9e4, 9e4}, {1, 20, 300, 4000, 4321, 9e4, 9e4, 9e4}},
        {totalled<DataWST1F12900>, {1, 20, 9e6, 9e6, 300, 4000, 5e4, -6e5, 7e6, 0}, {1, 20, 9e6, 9e6, 300, 4000, 5e4, -6e5, 7e6, 7654321}},
        {totalled<DataWST1F13000>, {1, 9e3, 9e3, 9e3, 20, 300, 9e3, 9e3, 0}, {1, 9e3, 9e3, 9e3, 20, 300, 9e3, 9e3, 321}},
        {totalled<DataWST1F14400>, {1, 20, 0}, {1, 20, 21}},
        {totalled<DataWST1F14500>, {1, 20, 0}, {1, 20, 21}},
        {totalled<DataWST1F20700>, {1, 20, 300, 4000, 5e4, 0}, {1, 20, 300, 4000, 5e4, 54321}},
        {totalled<DataWST1F21200>, {1, 20, 0}, {1, 20, 21}},
        {totalled<DataWST1F21300>, {1, 20, 0}, {1, 20, 21}},
        {totalled<DataWST1F23200>, {1, 20, 0, 300, 4000, 0, 5e4, 6e5, 7e6, 8e7, 9e8, 1e9, 2e10, 0, 9e11, 9e11, 9e11, 9e11, 9e11},
         {1, 20, 21, 300, 4000, 4300, 5e4, 6e5, 7e6, 8e7, 9e8, 1e9, 2e10, 21987654321, 9e11, 9e11, 9e11, 9e11, 9e11}},
        {totalled<DataWST1F23210>, {1, 20, 0}, {1, 20, 21}},
        {totalled<DataWST1F24900>, {1, 20, 300, 4000, 0}, {1, 20, 300, 4000, 4321}},
        {totalled<DataWST1F25100>, {1, 20, 300, 4000, 5e4, 0}, {1, 20, 300, 4000, 5e4, 54321}},
        {totalled<DataWST1F25600>, {1, 20, 300, 4000, 5e4, 9e5, 9e5, 9e5, 0}, {1, 20, 300, 4000, 5e4, 9e5, 9e5, 9e5, 54321}},
        {totalled<DataWST1F31400>, {5000, 1, 20, 300, 0, 0, 60000, 0}, {5000, 1, 20, 300, 321, 4679, 60000, 64679}},
        {totalled<DataWST1F41300>, {1, 20, 0}, {1, 20, 21}},
        {totalled<DataWST1F43700>, {1, 20, 90000, 300, 4000, 0}, {1, 20, 90000, 300, 4000, 4321}},
    });
}

TEST(Worksheets, KeepAmountsWithinTheirLimits)
{
    // A limit shows in the input, in the total or in both. An input of -50 can become 0, and a
    // repayment of -1,500 is cut to the -1,000 that offsets the income of 1,000. Elsewhere the
    // input stays and only the total stops at 0, as for 300 and -400. Some totals may be negative,
    // such as -20 - 300 - 4,000 = -4,320. A spouse's claim of 50,000 is cut to the income of
    // 40,000.
    expectAmounts({
        {totalled<DataWST1F10400>, {0, 300, 0, -50, 0, 0}, {0, 300, 0, 0, 300, 0}},
        {totalled<DataWST1F11500>, {0, 300, 0, -50, 0, 0, -20, 0}, {0, 300, 0, 0, 0, 0, -20, 280}},
        {totalled<DataWST1F11700>, {300, -400, 0}, {300, -400, -100}},
        {totalled<DataWST1F12200>, {-500, 0, 0, -700, 0, 0, 0, 0}, {-500, 0, 0, -700, -1200, 0, 0, 0}},
        {totalled<DataWST1F12900>, {300, 0, 0, 0, 0, 0, 0, 0, -400, 0}, {300, 0, 0, 0, 0, 0, 0, 0, -400, 0}},
        {totalled<DataWST1F13000>, {300, 0, 0, 0, 0, -50, -50, -50, 0}, {300, 0, 0, 0, 0, 0, 0, 0, 300}},
        {totalled<DataWST1F14400>, {300, -50, 0}, {300, 0, 300}},
        {totalled<DataWST1F14500>, {300, -50, 0}, {300, 0, 300}},
        {totalled<DataWST1F20700>, {1000, -400, 0, 0, 0, 0}, {1000, -400, 0, 0, 0, 600}},
        {totalled<DataWST1F20700>, {1000, -1500, 0, 200, 0, 0}, {1000, -1000, 0, 200, 0, 200}},
        {totalled<DataWST1F20700>, {1000, 0, -1200, 0, 0, 0}, {1000, 0, -1200, 0, 0, 0}},
        {totalled<DataWST1F21200>, {300, -50, 0}, {300, 0, 300}},
        {totalled<DataWST1F21300>, {300, -400, 0}, {300, -400, -100}},
        {totalled<DataWST1F23200>, {-1, -1, 0, -1, -1, 0, -1, -20, -1, -1, -300, -4000, -1, 0, -1, -1, -1, -1, -1},
         {0, 0, 0, 0, 0, 0, 0, -20, 0, 0, -300, -4000, 0, -4320, 0, 0, 0, 0, 0}},
        {totalled<DataWST1F24900>, {-1, -20, -300, -50, 0}, {-1, -20, -300, 0, -321}},
        {totalled<DataWST1F25100>, {-50, -50, 300, 0, 0, 0}, {0, 0, 300, 0, 0, 300}},
        {totalled<DataWST1F25100>, {100, 0, 0, 0, -300, 0}, {100, 0, 0, 0, -300, 0}},
        {totalled<DataWST1F25600>, {300, 0, -50, 0, -50, 0, 0, 0, 0}, {300, 0, 0, 0, 0, 0, 0, 0, 300}},
        {totalled<DataWST1F31400>, {1500, -100, 2000, 0, 0, 0, 900, 0}, {1500, 0, 2000, 0, 2000, 0, 900, 900}},
        {totalled<DataWST1F41300>, {300, -400, 0}, {300, -400, 0}},
        {totalled<DataWST1F43700>, {300, 0, 0, -400, 0, 0}, {300, 0, 0, -400, 0, -100}},
        {totalled<DataWST1SpouseInc>, {40000, 1, 2, 3, 4, 50000}, {40000, 1, 2, 3, 4, 40000}},
        {totalled<DataWST1SpouseInc>, {40000, 0, 0, 0, 0, -100}, {40000, 0, 0, 0, 0, 0}},
        {totalled<DataWST1SpouseInc>, {-500, 0, 0, 0, 0, 200}, {-500, 0, 0, 0, 0, 0}},
    });
}

TEST(Worksheets, IncludeHalfOfABusinessInvestmentLoss)
{
    // The 50 is a percentage: 6,000 + 4,000 - 2,000 - 1,000 = 7,000, of which half is 3,500. In
    // the second row the first difference stays at -1,000, and only the next one stops at 0.
    expectAmounts({
        {totalled<DataWST1F21700>, {6000, 4000, 0, 2000, 0, 1000, 0, 50, 0}, {6000, 4000, 10000, 2000, 8000, 1000, 7000, 50, 3500}},
        {totalled<DataWST1F21700>, {6000, 0, 0, 7000, 0, 500, 0, 50, 0}, {6000, 0, 6000, 7000, -1000, 500, 0, 50, 0}},
    });
}

TEST(Worksheets, ReduceTheMedicalSupplementByFamilyIncome)
{
    // The supplement is a quarter of the expenses, at most 1,464, less 5 % of the family income
    // above 32,419. In the first row 47,700 is 15,281 above it, and 1,125 - 764.05 leaves 360.95.
    // In the last row 5 % of 29,300 is 1,465, just more than the supplement, so the result stops
    // at 0. A negative income of either spouse counts as 0 and doesn't lower the other's.
    expectAmounts({
        {totalled<DataWST1F45200>, {30000, 20000, 0, 1000, 2000, 0, 0, 300, 400, 0, 0, 0, 500, 4000, 0, 0, 0, 0, 0, 0},
         {30000, 20000, 50000, 1000, 2000, 3000, 47000, 300, 400, 700, 47700, 15281, 500, 4000, 4500, 1125, 1125, 15281, 764.05,
          360.95}},
        // the largest supplement, for a family below the threshold
        {totalled<DataWST1F45200>, {-5000, 30000, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 6000, 0, 0, 0, 0, 0, 0},
         {0, 30000, 30000, 0, 0, 0, 30000, 0, 0, 0, 30000, 0, 0, 6000, 6000, 1500, 1464, 0, 0, 1464}},
        // ... and nothing of it, for a family 29,300 above the threshold
        {totalled<DataWST1F45200>, {61719, -5000, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 6000, 0, 0, 0, 0, 0, 0},
         {61719, 0, 61719, 0, 0, 0, 61719, 0, 0, 0, 61719, 29300, 0, 6000, 6000, 1500, 1464, 29300, 1465, 0}},
    });
}

TEST(Worksheets, ClaimRestrictedFarmLossesUpToTheirBalance)
{
    // The claim is cut to the balance, here from 2,000 to 1,500, and 1,000 + 1,500 + 500 makes
    // 3,000. A balance of 0 sets no limit, nor does one of half a cent. Negative amounts count as
    // 0, so -10 and -250 leave the 5,000 as it is.
    const struct {
        double balance, farming, restricted, other, claimed, total;
    } cases[] = {
        {1500, 1000, 2000, 500, 1500, 3000},
        {0, 0, 5000, 0, 5000, 5000},                    // no balance is known
        {0.005, -10, 5000, -250, 5000, 5000},
        {3000, 0, -100, 0, 0, 0},
    };
    for (const auto& [balance, farming, restricted, other, claimed, total] : cases) {
        DataWST1F25200 worksheet;
        worksheet.fld_ws_5492 = farming;
        worksheet.fld_ws_5496 = restricted;
        worksheet.fld_ws_252_other = other;
        worksheet.CalculateTotal(balance);
        EXPECT_EQ(worksheet.fld_ws_5496, claimed) << balance;
        EXPECT_EQ(worksheet.fld_ws_25200, total) << balance;
    }
}

TEST(Worksheets, SupplementTheDisabilityAmountOfAChild)
{
    // The amount is 9,872, by days: 183 of 366 give 4,936, and 0 of 0 give 0. A child adds 5,758,
    // less the care expenses above 3,373: with 5,000 that is 5,758 - 1,627 = 4,131, in all 14,003.
    // With 9,200 nothing of the supplement is left, but the basic amount stays whole.
    const struct {
        bool isClaimed, isChild;
        double careExpenses;
        int days, daysInYear;
        double amount;
    } cases[] = {
        {false, true, 0, 366, 366, 0},
        {true, false, 0, 366, 366, 9872},
        {true, false, 0, 183, 366, 4936},
        {true, false, 0, 0, 0, 0},
        {true, true, -5000, 366, 366, 15630},
        {true, true, 3373, 366, 366, 15630},
        {true, true, 5000, 366, 366, 14003},
        {true, true, 9200, 366, 366, 9872},
    };
    for (const auto& [isClaimed, isChild, careExpenses, days, daysInYear, amount] : cases) {
        DataWST1F31600 worksheet;
        worksheet.fld_ws316_claim = isClaimed;
        worksheet.fld_ws316_2 = careExpenses;
        EXPECT_EQ(worksheet.CalculateDisabilityAmount(isChild, days, daysInYear), amount) << careExpenses << ' ' << days;
        // Negative expenses are also corrected in the field and don't only count as 0 in the
        // result.
        EXPECT_EQ(worksheet.fld_ws316_2, atLeastZero(careExpenses));
    }
}

TEST(Worksheets, CreditTheLesserPartOfLoggingTax)
{
    // The credit is the lesser of two thirds of the tax and 0.066667 of the income, which is why
    // 30,000 gives 2,000.01 and not 2,000. The tax is first limited to the income, so 5,000
    // becomes 1,000, and neither may be negative.
    const struct {
        double income, tax, taxThatCounts, credit;
    } cases[] = {{30000, 4000, 4000, 2000.01}, {30000, 1500, 1500, 1000}, {1000, 5000, 1000, 66.67}, {-1, 500, 0, 0},
                 {1000, -1, 0, 0}};
    for (const auto& [income, tax, taxThatCounts, credit] : cases) {
        DataWST1Logging worksheet;
        worksheet.fld_loggingincome = income;
        worksheet.fld_loggingtax = tax;
        worksheet.Calculate();
        EXPECT_EQ(worksheet.fld_loggingtax, taxThatCounts) << income;
        EXPECT_EQ(rounded(worksheet.m_dLoggingCredit, 2), credit) << income;
    }
}

TEST(EmailNotice, NeedsTheSameAddressTwice)
{
    DataWSTpEmail worksheet;
    worksheet.fld_TPEmail1 = CString("Ann@example.ca");
    worksheet.fld_TPEmail2 = CString("bob@example.ca");
    EXPECT_TRUE(worksheet.IsEmailConfirmed());          // nobody agreed to notices
    worksheet.fld_bAgreeTPEmail = true;
    EXPECT_FALSE(worksheet.IsEmailConfirmed());
    // Differs from the first address only in the case of a letter, which doesn't matter.
    worksheet.fld_TPEmail2 = CString("ann@example.ca");
    EXPECT_TRUE(worksheet.IsEmailConfirmed());

    // With consent, the calculation keeps the address as it was typed, capital letter included.
    // Without it, both addresses are erased.
    worksheet.Calculate();
    EXPECT_EQ(worksheet.fld_TPEmail1.value, "Ann@example.ca");
    worksheet.fld_bAgreeTPEmail = false;
    worksheet.Calculate();
    EXPECT_TRUE(worksheet.fld_TPEmail1.value.isEmpty() && worksheet.fld_TPEmail2.value.isEmpty());
}

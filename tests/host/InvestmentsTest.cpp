// What the Federal Worksheet and Forms T2209 make of slips, and the lines of the return that follow.
#include "core/T1.h"
#include "forms/T2209.h"
#include "forms/WS_D1.h"
#include "host/Calculation.h"
#include "host/Sharing.h"
#include "slips/SlipT4A.h"
#include "slips/SlipT4AOAS.h"
#include "slips/SlipT4E.h"
#include "slips/SlipT5.h"
#include "tests/host/AddForm.h"
#include "tests/host/Messages.h"
#include <gtest/gtest.h>

namespace {

using Country = TaxData_T2209_2036;
using Kind = ENUMTYPE_SLIP;

struct Investor {
    Investor()
    {
        own.info.province = Ontario;
        t1.fld_DOB = QDate(1954, 3, 2);
    }

    Household household = newHousehold();
    TaxReturn& own = *household[0];
    TaxData_T1New& t1 = own.the<TaxData_T1New>();
};

}

TEST(Investments, FollowASlipAndGoWithIt)
{
    Investor person;
    auto& [household, own, t1] = person;
    t1.fld_ws_11500.fld_ws_otherpension = 59000;
    auto& slip = addForm<TaxData_Slip_T5>(own, Kind::T5);
    slip.box_11 = 115;
    slip.box_9909 = 300;
    slip.box_15 = 1000;
    slip.box_16 = 150;
    updateReturns(household);
    EXPECT_EQ(t1.fld_12000, 115);
    EXPECT_EQ(t1.fld_12010, 115);
    EXPECT_EQ(t1.fld_121, 1300);
    // The tax on 60,415 is 9,312.39, less credits of 3,612.22. The one for dividends doesn't matter here, so 1,000 / 60,415 of 5,700.17:
    EXPECT_NEAR(t1.fld_405, 94.35, 0.005);
    EXPECT_TRUE(own.filingRecords().contains("\n43100 150.00\n43300 1000\n"));

    slip.box_16 = 0;                                    // and no form T2209 asks for tax that nobody paid
    updateReturns(household);
    EXPECT_TRUE(own.all<Country>().empty());
    EXPECT_EQ(t1.fld_121, 1300);

    slip.box_16 = 150;
    updateReturns(household);
    own.remove(slip);
    updateReturns(household);
    for (const CFloatField* line : {&t1.fld_12000, &t1.fld_12010, &t1.fld_121, &t1.fld_405, &t1.fld_431, &t1.fld_433})
        EXPECT_EQ(*line, 0) << line->name;
    EXPECT_TRUE(own.all<Country>().empty());
}

TEST(Investments, KeepATypedLineUntilAFormFillsIt)
{
    Investor person;
    auto& [household, own, t1] = person;
    const auto isNamed = [&] {
        calculate(household);
        return isTold(household, "Line 12100 was $300.00 as you typed it.");
    };
    t1.fld_121 = 300;
    EXPECT_FALSE(isNamed());
    EXPECT_EQ(t1.fld_121, 300);
    auto& form = own.the<TaxData_WS_D1>();
    form.fld_charge_2 = 70;                             // has nothing to do with it
    addForm<TaxData_Slip_T5>(own, Kind::T5).box_9909 = 50;
    EXPECT_TRUE(isNamed());
    EXPECT_EQ(t1.fld_121, 50);
    form.fld_ws_interest_2.fld_ws_9910_2 = 240;
    EXPECT_FALSE(isNamed());
    EXPECT_EQ(t1.fld_121, 290);
}

TEST(Investments, AskForRoyaltiesBesideTypedOnes)
{
    Investor person;
    auto& royalties = person.own.the<TaxData_WS_D1>().fld_interest_Royalty;
    royalties = 100;
    addForm<TaxData_Slip_T5>(person.own, Kind::T5).box_17 = 50;
    calculate(person.household);
    EXPECT_EQ(person.t1.fld_121, 100);
    EXPECT_TRUE(isTold(person.household, "the line for royalties on the Federal Worksheet includes the $50.00 of your slips"));
    royalties.forgetEntry();
    calculate(person.household);
    EXPECT_EQ(person.t1.fld_121, 50);
}

TEST(Investments, PayBackBenefits)
{
    {
        Investor pensioner;
        addForm<CSlipData_T4AOAS>(pensioner.own, Kind::T4AOAS).box_18 = 8600;
        addForm<TaxData_Slip_T4A>(pensioner.own, Kind::T4A).box_16 = 100000;
        calculate(pensioner.household);
        EXPECT_NEAR(pensioner.t1.fld_235, 2640.45, 0.001);
        EXPECT_NEAR(pensioner.t1.fld_236, 105959.55, 0.001);
        EXPECT_NEAR(pensioner.t1.fld_422, 2640.45, 0.001);
    }
    const struct {
        const char* what;
        double wages, repaidToSavingsPlan, rate, repaid;
        bool isExempt;
    } cases[] = {
        {"wages above the threshold", 80000, 0, 30, 3600, false}, {"no benefits in earlier years", 80000, 0, 0, 0, false},
        {"exempt benefits", 80000, 0, 30, 0, true}, {"what was paid back to a savings plan counts", 69500, 3000, 30, 750, false},
    };
    for (const auto& [what, wages, repaidToSavingsPlan, rate, repaid, isExempt] : cases) {
        Investor worker;
        worker.t1.fld_ws_10400.fld_ws_104_other = wages;
        worker.t1.fld_ws_23200.fld_ws232_RDSP_repayment = repaidToSavingsPlan;
        auto& benefits = addForm<TaxData_Slip_T4E>(worker.own, Kind::T4E);
        benefits.box_7 = rate;
        benefits.box_14 = benefits.box_15 = 12000;
        benefits.box_IsIndian = isExempt;
        calculate(worker.household);
        EXPECT_NEAR(worker.t1.fld_235, repaid, 0.001) << what;
    }
}

TEST(Investments, DeductForeignTaxThatIsNoCredit)
{
    Investor person;
    auto& [household, own, t1] = person;
    t1.fld_ws_11500.fld_ws_otherpension = 60000;
    auto& country = addForm<Country>(own, T2209);
    country.fld_ws431.fld_ws_1_other = 300;
    country.fld_ws433.fld_ws_nbincome_other = 1000;
    country.fld_bFromNonRealProperty = true;
    calculate(household);
    EXPECT_NEAR(t1.fld_232, 150, 0.001);
    EXPECT_NEAR(t1.fld_431, 150, 0.001);
}

TEST(Investments, FileEachCountryOnce)
{
    Investor person;
    auto& [household, own, t1] = person;
    t1.fld_ws_11500.fld_ws_otherpension = 60000;
    for (int i = 0; i < 4; ++i) {
        auto& country = addForm<Country>(own, T2209);
        country.fld_ws431.fld_ws_1_other = 10;
        country.fld_ws433.fld_ws_nbincome_other = 1000;
        country.fld_ws_434.fld_ws_4_other = 20;
        country.fld_ws_439.fld_ws_bsincome_other = 2000;
    }
    calculate(household);
    EXPECT_NEAR(t1.fld_405, 120, 0.001);
    std::set<QString> codes;
    for (const QString& record : own.filingRecords().split('\n', Qt::SkipEmptyParts))
        EXPECT_TRUE(codes.insert(record.section(' ', 0, 0)).second) << record.toStdString();
    EXPECT_TRUE(own.filingRecords().contains("\n43100 40.00\n43300 4000\n43400 80.00\n43900 8000\n"));
}

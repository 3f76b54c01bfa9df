#include "core/ProvincialTaxManager.h"
#include "core/T1.h"
#include <gtest/gtest.h>

namespace {

/** As a provincial library derives it. */
class Province : public CProvincialTaxManager {
public:
    Province() : CProvincialTaxManager(Ontario)
    {
        m_provTaxStairs.addLevel(0, 0.05, 0);
        m_provTaxStairs.addLevel(50000, 0.10, 2500);
    }
    void OnDepInfoSet() override { seen.push_back(m_pDepInfo); }
    const TaxData_T1New* t1() const { return m_pT1; }

    std::vector<const DependantInfoStruct*> seen;
};

}

TEST(ProvincialTaxManager, HandsTheReturnToTheProvince)
{
    Province province;
    TaxData_T1New t1;
    DependantInfoStruct first, second;
    EXPECT_EQ(province.t1(), nullptr);
    province.setTaxFormInfo(&t1, nullptr);
    EXPECT_EQ(province.t1(), &t1);
    EXPECT_TRUE(province.seen.empty());
    province.setDepInfo(&first);
    province.setDepInfo(&second);
    EXPECT_EQ(province.seen, (std::vector<const DependantInfoStruct*>{&first, &second}));
}

TEST(ProvincialTaxManager, AnswersFromTheProvincesBrackets)
{
    Province province;
    std::list<double> thresholds;
    province.GetIncomeThresholds(thresholds);
    EXPECT_EQ(thresholds, std::list<double>{50000});
    double atLowestRate = 0;
    EXPECT_TRUE(province.CalcSpouseTaxIncForS2(60000, atLowestRate));
    EXPECT_DOUBLE_EQ(atLowestRate, 70000);                      // a tax of 3,500 at 5%
}

TEST(ProvincialTaxManager, LeavesEverythingToTheProvince)
{
    CProvincialTaxManager manager(Ontario);
    std::list<double> thresholds;
    std::list<CString> messages;
    double amount = 5;
    int number = 5;
    CString text = "5";
    EXPECT_EQ(manager.GetProvince(), Ontario);
    EXPECT_EQ(manager.FindRelatedForm1(T1), nullptr);
    EXPECT_FALSE(manager.CalcSpouseTaxIncForS2(60000, amount));
    EXPECT_FALSE(manager.existsOneDepNetIncLessThanAnAmountAndNotClaimedForF305(nullptr, 8000));
    EXPECT_FALSE(manager.getProvAmountClaimed(58040, amount) || manager.getProvAmountClaimed(58040, number)
                 || manager.getProvAmountClaimed(58040, text) || manager.setProvAmountClaimed(58040, 1));
    EXPECT_FALSE(manager.AnyMsgBeforeNetfile(nullptr, nullptr, messages));
    EXPECT_FALSE(manager.ProvFlagA());
    EXPECT_TRUE(manager.ProvFlagB());
    manager.Validate(messages, nullptr, nullptr, nullptr, nullptr, nullptr, nullptr, nullptr);
    manager.GetIncomeThresholds(thresholds);
    EXPECT_TRUE(messages.empty() && thresholds.empty());
    EXPECT_TRUE(amount == 5 && number == 5 && text == "5");
}

#include "core/TaxYear2024.h"
#include <gtest/gtest.h>

/** As the agency and Quebec publish them, to the cent. */
TEST(TaxYear, GivesTheLargestPremiumsContributionsAndCredits)
{
    const struct {
        const char* what;
        double amount, published;
    } cases[] = {
        {"CPP, base", Tax::BaseCPP, 3217.50},
        {"QPP, base", Tax::BaseQPP, 3510},
        {"first additional", Tax::FirstAdditionalContribution, 650},
        {"second additional", Tax::SecondAdditionalContribution, 188},
        {"enhanced", Tax::EnhancedPensionPlans, 838},
        {"employment insurance", Tax::InsurancePremium, 1049.12},
        {"... in Quebec", Tax::InsurancePremiumInQuebec, 834.24},
        {"parental insurance", Tax::ParentalInsurancePremium, 464.36},
        {"labour-sponsored funds", Tax::LabourFundsCredit, 750},
    };
    for (const auto& [what, amount, published] : cases)
        EXPECT_EQ(amount, published) << what;
    EXPECT_EQ(Tax::toCent(1.005), 1.01);
}

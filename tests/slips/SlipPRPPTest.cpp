#include "slips/SlipPRPP.h"
#include <gtest/gtest.h>

TEST(SlipPRPP, IsListedByEmployerAndContract)
{
    const struct {
        const char *employer, *contract, *caption;
    } cases[] = {
        {"Birch Ltd", "507", "Birch Ltd Contract 507"},
        {"Birch Ltd", "", "Birch Ltd"},
        {"", "507", "Contract 507"},
        {"", "", ""},
    };
    for (const auto& [employer, contract, expected] : cases) {
        TaxData_Slip_PRPP slip;
        slip.box_Employer = CString(employer);
        slip.box_ContractNumber = CString(contract);
        CString caption("of another slip");
        slip.GetDisplayName(caption);
        EXPECT_EQ(caption, expected);
    }
}

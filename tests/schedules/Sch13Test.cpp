#include "corvane/Filing.h"
#include "schedules/Sch13.h"
#include <gtest/gtest.h>

TEST(Sch13, ChargesWhatTheWagesLeaveInsurable)
{
    const struct {
        const char* what;
        ENUMTYPE_PROVINCE province;
        double business, throughAgency, ownCorporation, wages, deducted;
        double premium;
        double insuredOnSlips = 0;
    } cases[] = {
        {"a business alone", Ontario, 30000, 0, 0, 0, 0, 498},
        {"more than is insurable", Ontario, 90000, 0, 0, 0, 0, 1049.12},
        {"more than is insurable", Quebec, 90000, 0, 0, 0, 0, 834.24},
        {"beside wages", Ontario, 30000, 5000, 1000, 40000, 664, 385.12},
        {"beside wages", Quebec, 30000, 5000, 1000, 40000, 528, 306.24},
        {"a loss", Ontario, -2000, 0, 1000, 0, 0, 16.6},
        {"wages take all", Ontario, 5000, 0, 0, 70000, 1040, 0},
        {"a cent less than the most was deducted", Ontario, 5000, 0, 0, 60000, 1049.11, 53.12},
        {"the most was deducted", Ontario, 5000, 0, 0, 60000, 1049.12, 0},
        {"the most was deducted", Quebec, 5000, 0, 0, 60000, 834.24, 0},
        {"a barber whose slip shows premiums", Ontario, 25000, 0, 0, 0, 0, 0, 25000},
        {"a loss on such a slip", Ontario, 25000, 0, 0, 0, 0, 498, -5000},
        {"works in Quebec, with parental premiums", Ontario, 5000, 0, 0, 60000, 1088.4, 0},
    };
    for (const auto& [what, province, business, throughAgency, ownCorporation, wages, deducted, premium, insuredOnSlips] : cases) {
        ReturnInfo info;
        info.province = province;
        TaxData_Sch13 form;
        form.setReturn(&info);
        form.m_dSelfEmploymentIncome = business;
        form.m_dPremiumsDeducted = deducted;
        form.fld_ws_53550 = throughAgency;
        form.fld_ws_InsuredOnSlips = insuredOnSlips;
        form.fld_5493 = ownCorporation;
        form.fld_5478 = wages;
        form.Calculate();
        EXPECT_NEAR(form.getResult(), premium, 0.001) << what << " in province " << province;
        EXPECT_EQ(form.fld_NonQCResult + form.fld_QCResult, form.getResult()) << what;
    }
}

TEST(Sch13, FilesEarningsWithoutThePremium)
{
    TaxData_Sch13 form;
    form.m_dSelfEmploymentIncome = 30000;
    form.fld_ws_53550 = 5000;
    form.fld_5493 = 1000;
    form.fld_5494 = 250;
    form.Calculate();
    NetfileGenObjParamStru filing;
    form.WriteNetfile(0, filing);
    EXPECT_EQ(filing.text, "53550 5000\n54493 1000\n54494 250\n");
}

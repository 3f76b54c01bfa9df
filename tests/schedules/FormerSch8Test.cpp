#include "schedules/FormerSch8.h"
#include <gtest/gtest.h>

TEST(FormerSch8, LimitsEarningsToTheMonthsWithContributions)
{
    const struct {
        ENUMTYPE_PROVINCE province;
        int months;
        double ofYear, ofBusiness, line2, line4Earnings, line4Addition;
        std::vector<double> lines;                      // the worksheet's 1, then 2 to 7
    } cases[] = {
        {Ontario, 6, 10000, 5000, 0, 3000, 0, {5000, 0, 5000, 3000, 8000, 3500, 4500}},
        {Quebec, 6, 10000, 10000, 0, 3000, 0, {10000, 0, 10000, 3000, 13000, 3500, 9500}},
        {Ontario, 12, 0, 500, -100, 70000, 500, {0, 0, 500, 69000, 69500, 3500, 65000}},
        {Ontario, 6, 0, -500, 100, 40000, 0, {0, 100, 0, 34250, 34250, 3500, 30750}},
        {Ontario, 12, 0, 3000, 0, 0, 0, {0, 0, 3000, 0, 3000, 3500, 0}},
    };
    for (const auto& [province, months, ofYear, ofBusiness, line2, line4Earnings, line4Addition, lines] : cases) {
        ReturnInfo info;
        info.province = province;
        TaxData_Sch8 form;
        form.setReturn(&info);
        form.m_iContribMonths = months;
        form.m_dSelfEmpAmount = ofYear;
        form.fld_PensionSelfInc = ofBusiness;
        form.fld_2 = line2;
        form.m_dLine4Earnings = line4Earnings;
        form.m_dLine4Addition = line4Addition;
        form.CalculateForCase01();
        const std::vector<double> found = {form.fld_ws_1, form.fld_2, form.fld_3, form.fld_4, form.fld_5, form.fld_6, form.fld_7};
        EXPECT_EQ(found, lines) << "province " << province << ", " << months << " months";
    }
}

TEST(FormerSch8, TellsEarningsThroughAnAgencyBeTheyZero)
{
    const struct {
        ENUMTYPE_PROVINCE province;
        bool throughAgency;
        double business, ofQuebec;
        double line371, line373;
    } cases[] = {
        {Ontario, true, 800, 0, 800, 20}, {Ontario, true, -50, 0, 1, 20}, {Ontario, true, 0, 0, 1, 20}, {Ontario, false, 800, 0, 7, 20},
        {Quebec, false, 800, 300, 300, 40}, {Quebec, true, 800, 0, 1, 40},
    };
    for (const auto& [province, throughAgency, business, ofQuebec, line371, line373] : cases) {
        ReturnInfo info;
        info.province = province;
        TaxData_Sch8 form;
        form.setReturn(&info);
        form.fld_HasPlacementAgencyIncome = throughAgency;
        form.fld_PensionSelfInc = business;
        form.fld_2 = 20;
        form.fld_qc_1 = ofQuebec;
        form.fld_qc_2 = 40;
        form.fld_371 = 7;
        form.CalculateF371F373();
        EXPECT_EQ(form.fld_371, line371) << "province " << province << ", " << business;
        EXPECT_EQ(form.fld_373, line373) << "province " << province << ", " << business;
    }
}

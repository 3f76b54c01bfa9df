#include "forms/home/T2222.h"
#include "tests/NextYear.h"

using Form = CTaxData_T2222;

static const int allYear = daysInTaxYear();

TEST(T2222, DeductsDaysAndTrips)
{
    expectEach<Form>({{"fld_Line236", 60000}}, {
        {"alone at home in zone A", {{"fld_ZoneA_Days", 300}, {"fld_ZoneA_AddDays", 290}},
         {{"fld_ZoneA_BasicAmt", 3300}, {"fld_ZoneA_AddAmt", 3190}, {"fld_6749", 6490}, {"fld_Line236_Partial", 12000},
          {"fld_Residency_Deduction", 6490}, {"fld_Total_Deduction", 6490}}},
        {"a lower income", {{"fld_ZoneA_Days", 300}, {"fld_ZoneA_AddDays", 300}, {"fld_Line236", 30000}},
         {{"fld_Zone_total", 6600}, {"fld_Total_Deduction", 6000}}},
        {"a loss", {{"fld_ZoneA_Days", 300}, {"fld_Line236", -40000}}, {{"fld_Line236_Partial", 0}, {"fld_Total_Deduction", 0}}},
        {"moved from zone A to a work site in zone B",
         {{"fld_ZoneA_Days", 200}, {"fld_ZoneB_Days", 100}, {"fld_ZoneB_AddDays", 100}, {"fld_6759", 600}},
         {{"fld_ZoneA_Final", 2200}, {"fld_ZoneB_BasicAmt", 550}, {"fld_ZoneB_AddAmt", 550}, {"fld_6752", 1100}, {"fld_ZoneB_Final", 500},
          {"fld_Zone_total", 2700}, {"fld_Residency_Deduction", 2700}}},
        {"board worth more than the days", {{"fld_ZoneA_Days", 100}, {"fld_6757", 1500}, {"fld_ZoneB_Days", 10}},
         {{"fld_ZoneA_Final", 0}, {"fld_Zone_total", 55}}},
        {"a minus before the worth of board", {{"fld_ZoneA_Days", 100}, {"fld_6757", -300}}, {{"fld_ZoneA_Final", 1100}}},
        {"days that no year has",
         {{"fld_ZoneA_Days", 400}, {"fld_ZoneA_AddDays", -10}, {"fld_ZoneB_Days", -10}, {"fld_ZoneB_AddDays", 500}},
         {{"fld_ZoneA_Days", allYear}, {"fld_ZoneA_AddDays", 0}, {"fld_ZoneB_Days", 0}, {"fld_ZoneB_AddDays", allYear}}},
        {"trips from both zones, beside days",
         {{"fld_ZoneA_Days", 10},
          {"fld_OtherTravel_AorB_1", NorthernTrip::ZoneA}, {"fld_Other_Col3_1", 300}, {"fld_Other_Col4_1", 200}, {"fld_Other_Col5_1", 250},
          {"fld_OtherTravel_AorB_2", NorthernTrip::ZoneA}, {"fld_Other_Col3_2", 40}, {"fld_Other_Col4_2", 60}, {"fld_Other_Col5_2", 50},
          {"fld_OtherTravel_AorB_20", NorthernTrip::ZoneB}, {"fld_Other_Col3_20", 300}, {"fld_Other_Col4_20", 200},
          {"fld_Other_Col5_20", 150}},
         {{"fld_Other_Col6_1", 200}, {"fld_Other_Col7_1", 0}, {"fld_Other_Col6_20", 0}, {"fld_Other_Col7_20", 150}, {"fld_A_total", 240},
          {"fld_6754", 240}, {"fld_6756", 150}, {"fld_6756_after", 75}, {"fld_Travel_Deduction", 315}, {"fld_Residency_Deduction_1", 110},
          {"fld_Travel_Deduction_1", 315}, {"fld_Total_Deduction", 425}}},
        {"trips that count nothing",
         {{"fld_OtherTravel_AorB_1", NorthernTrip::ZoneA}, {"fld_Other_Col3_1", 300}, {"fld_Other_Col4_1", -200}, {"fld_Other_Col5_1", 250},
          {"fld_OtherTravel_AorB_2", NorthernTrip::ZoneB}, {"fld_Other_Col3_2", 300}, {"fld_Other_Col4_2", 200},
          {"fld_Other_Col3_3", 300}, {"fld_Other_Col4_3", 200}, {"fld_Other_Col5_3", 250}},
         {{"fld_A_total", 0}, {"fld_B_total", 0}, {"fld_Total_Deduction", 0}}},
        {"shares of two travellers",
         {{"fld_indv1_amt_1", 1200}, {"fld_indv4_amt_1", 100}, {"fld_indv4_amt_2", 200}, {"fld_indv4_amt_3", 300}},
         {{"fld_indv1_total_1", 1200}, {"fld_indv1_total_2", 0}, {"fld_indv1_total_4", 600}, {"fld_Total_Deduction", 0}}},
    });
}

TEST(T2222, RefusesMoreDaysThanTheYearHasAndBoardWithoutAny)
{
    expectMessages<Form>({}, {
        {{}, {}},
        {{{"fld_ZoneA_Days", 200}, {"fld_6757", 100}, {"fld_ZoneB_Days", allYear - 200}, {"fld_6759", 100}}, {}},
        {{{"fld_ZoneA_Days", 200}, {"fld_ZoneB_Days", allYear - 199}},
         {"Total number of days lived in northern zone cannot be greater than 365/366 days."}, "fld_ZoneB_Days"},
        {{{"fld_6757", 100}, {"fld_ZoneB_Days", 100}}, {"Field 6757 cannot be claimed if field 6749 is zero."},
         "fld_6757"},
        {{{"fld_6759", 100}, {"fld_ZoneA_Days", 100}}, {"Field 6759 cannot be claimed if field 6752 is zero."}, "fld_6759"}});
}

TEST(T2222, AsksWhereADeductionWouldBeLost)
{
    expectQuestions<Form>({{"fld_Line236", 60000}}, {
        {{}, ""},
        {{{"fld_AorB_1", "A"}}, "fld_ZoneA_Days"}, {{{"fld_AorB_2", "b"}}, "fld_ZoneB_Days"},
        {{{"fld_AorB_1", "A"}, {"fld_ZoneA_Days", 0}}, ""},
        {{{"fld_ZoneB_Days", 180}, {"fld_ZoneB_AddDays", 0}}, "fld_ZoneB_Days"}, {{{"fld_ZoneB_Days", 181}, {"fld_ZoneB_AddDays", 0}}, ""},
        {{{"fld_ZoneA_Days", 300}}, "fld_ZoneA_AddDays"}, {{{"fld_ZoneB_Days", 300}}, "fld_ZoneB_AddDays"},
        {{{"fld_ZoneA_Days", 300}, {"fld_ZoneA_AddDays", 0}}, ""},
        {{{"fld_ZoneA_Days", 200}, {"fld_ZoneA_AddDays", 201}}, "fld_ZoneA_AddDays"},
        {{{"fld_AorB_2", "A"}, {"fld_fromdate_2", QDate(TaxYear - 1, 9, 1)}, {"fld_todate_2", QDate(TaxYear + 1, 2, 1)},
          {"fld_ZoneA_Days", allYear - 1}, {"fld_ZoneA_AddDays", 0}}, "fld_ZoneA_Days"},
        {{{"fld_AorB_2", "A"}, {"fld_fromdate_2", QDate(TaxYear - 1, 9, 1)}, {"fld_todate_2", QDate(TaxYear + 1, 2, 1)},
          {"fld_ZoneA_Days", allYear}, {"fld_ZoneA_AddDays", 0}}, ""},
        {{{"fld_AorB_1", "A"}, {"fld_fromdate_1", QDate(TaxYear - 1, 9, 1)}, {"fld_todate_1", QDate(TaxYear, 3, 1)},
          {"fld_ZoneA_Days", 61}, {"fld_ZoneA_AddDays", 0}}, ""},                   // of six months in a row
        {{{"fld_fromdate_1", QDate(TaxYear, 1, 1)}, {"fld_todate_1", QDate(TaxYear, 3, 1)}}, "fld_AorB_1"},
        {{{"fld_ZoneA_Days", 300}, {"fld_Line236", 10000}}, ""},                    // 20 % of it are deducted already
        {{{"fld_Other_Col4_3", 500}}, "fld_OtherTravel_AorB_3"},
        {{{"fld_OtherTravel_AorB_3", NorthernTrip::ZoneA}}, ""},
        {{{"fld_OtherTravel_AorB_3", NorthernTrip::ZoneA}, {"fld_Other_Col3_3", 500}, {"fld_Other_Col4_3", 500}}, "fld_Other_Col5_3"},
        {{{"fld_OtherTravel_AorB_3", NorthernTrip::ZoneA}, {"fld_Other_Col3_3", 0}, {"fld_Other_Col4_3", 500}, {"fld_Other_Col5_3", 500}},
         ""}});
}

TEST(T2222, FilesWhatCounts)
{
    Form form;
    enterLines(form);
    EXPECT_EQ(filed(form), records({67490, 67507, 67520, 67529, 67540, 67560}));
}

TEST(T2222, StartsTheNextYearWithTheHomeAndTheFamily)
{
    EXPECT_EQ(keptForNextYear<Form>(), (std::set<std::string>{"fld_AorB", "fld_Indv_name", "fld_indv1_name", "fld_indv2_name",
                                                             "fld_indv3_name", "fld_indv4_name", "fld_iprov", "fld_residence"}));
}

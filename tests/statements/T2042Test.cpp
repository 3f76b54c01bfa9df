#include "statements/farming/T2042.h"
#include "tests/Values.h"

using Form = TaxData_T2042New;

namespace {

/** One that no check complains about. */
const Values Complete = {
    {"fld_farmname", "Maple Acres"}, {"fld_industrycode", "111150"}, {"fld_farmaddr", "12 Elm St"}, {"fld_town", "Guelph"},
    {"fld_postcode", "N1H 2T9"}, {"fld_accountmethod", Form::Cash}, {"fld_bReviewSupportFld", true},
};

/** 61,000 of income and 18,200 of expenses, of which 2,000 and 200 are allowance. */
const Values Farmed = {
    {"fld_inc_1", 40000}, {"fld_inc_18", 20000}, {"fld_inc_33", 1000}, {"fld_9662", 5000}, {"fld_9814", 8000}, {"fld_9937", 1500},
    {"fld_expense_28", 300}, {"fld_expense_29", 200}, {"fld_chartA_1_3", 5000}, {"fld_chartA_2_3", 10000}, {"fld_chartA_3_3", 2000},
    {"fld_a_1_1", 8}, {"fld_a_UCC1_1", 10000}, {"fld_cost_4", 4000}, {"fld_rate_4", 5},
};

}

TEST(T2042, WorksOutTheNetIncome)
{
    expectEach<Form>(Farmed, {
        {"a farm of one's own", {},
         {{"fld_9659", 61000}, {"fld_9819", 1000}, {"fld_9790", 500}, {"fld_b4_9936", 16000}, {"fld_allowance_5", 200}, {"fld_cca", 2200},
          {"fld_expense_total", 18200}, {"fld_9899", 42800}, {"fld_9946", 42800}}},
        {"half of one, with inventory, and what counts for oneself alone",
         {{"fld_percentowner", 50}, {"fld_coowner_percent_4", 50}, {"fld_9941", 700}, {"fld_9942", 500}, {"fld_9951", 150},
          {"fld_9974", 50}, {"fld_deduct_partnership_2", 200}, {"fld_usehome_1", 1000}},
         {{"fld_c", 44000}, {"fld_9369_yourshare", 22000}, {"fld_after_9974", 22200}, {"fld_b4_9945", 22000}, {"fld_9945", 1000},
          {"fld_9946", 21000}, {"fld_coowner_netincome_4", 22000}}},
        {"a partner with a slip, whatever the partnership earned",
         {{"fld_ws_9369_yourshare", true}, {"fld_9369_yourshare", 95000}, {"fld_9951", 150}}, {{"fld_9946", 95150}}},
        {"more returned than sold", {{"fld_inc_22", -70000}}, {{"fld_9659", 0}, {"fld_9946", -18200}}},
        {"property bought and sold, without the personal part",
         {{"fld_EquipAdd_3_4", 900}, {"fld_EquipAdd_4_4", 200}, {"fld_b_3_1", 80}, {"fld_c_3_1", 60}, {"fld_d_3_1", 40}},
         {{"fld_9925", 700}, {"fld_9927", 80}, {"fld_9926", 60}, {"fld_9928", 40}}},
    });
}

TEST(T2042, StartsANewYearWithItsInventoryAndProperty)
{
    Form form;
    enter(form, Complete);
    enter(form, Farmed);
    enter(form, {{"fld_beginperiod", QDate(TaxYear - 1, 1, 1)}, {"fld_endperiod", QDate(TaxYear - 1, 12, 31)}, {"fld_9941", 700},
                 {"fld_9942", 15000}, {"fld_cost_1", 9000}, {"fld_rate_1", 10}, {"fld_kindprop_1", "Silo"},
                 {"fld_month_disposition_1", "Aug"}, {"fld_bLastYear", true}, {"fld_ws_9369_yourshare", true},
                 {"fld_9369_yourshare", 3000}, {"fld_totalallowance_1", 8000}, {"fld_totalallowance_4", 1400}, {"fld_epop_pcnt_2", 40}});
    calculate(form);
    form.ChangeToNewYearData(false);
    EXPECT_FALSE(form.supporting.fld_bReviewSupportFld || form.fld_bLastYear);
    calculate(form);
    expectAmounts("", form, {{"fld_9937", 15000}, {"fld_9938", 700}, {"fld_9941", 0}, {"fld_a_UCC1_1", 8000}, {"fld_cca", 1800},
                             {"fld_9946", -17500},                          // 20 % of 8,000, and 200
                             {"fld_totalallowance_1", 0}, {"fld_totalallowance_4", 1400}, {"fld_epop_pcnt_2", 40}});
    EXPECT_TRUE(form.oldProperties.rows[1].fld_kindprop.value.isEmpty());
}

TEST(T2042, KeepsOnesOwnFromTheSpousesCopy)
{
    EXPECT_EQ(keptFromSpouse<Form>(),
              "fld_5345 fld_5507 fld_6765 fld_6808 fld_6810 fld_9369_yourshare fld_9932 fld_9933 fld_9951 fld_9974 fld_SIN"
              " fld_bReviewSupportFld fld_deduct_partnership_1 fld_deduct_partnership_2 fld_deduct_partnership_3 fld_deduct_partnership_4"
              " fld_deduct_partnership_5 fld_deduct_partnership_spec_1 fld_deduct_partnership_spec_2 fld_deduct_partnership_spec_3"
              " fld_deduct_partnership_spec_4 fld_deduct_partnership_spec_5 fld_name fld_percentowner fld_usehome_13 fld_usehome_17"
              " fld_ws_9369_yourshare ");
}

TEST(T2042, FilesItsElement)
{
    Form form;
    enterLines(form);
    enter(form, Complete);
    enter(form, {{"fld_GSTNumber", "123456789RT0001"}, {"fld_partnerID", "987654321"}, {"fld_taxshelterID", "TS123456"},
                 {"fld_percentowner", 62.5}, {"fld_bLastYear", true}, {"fld_coowner_name_3", "Ann"}, {"fld_coowner_lastname_3", "Li"},
                 {"fld_coowner_percent_3", 12.5}});
    EXPECT_EQ(filed(form),
              "<sfd:FarmingActivityData><sfd:AccountingMethodCode>2</sfd:AccountingMethodCode>"
              "<sfd:BusinessNumber>123456789RT0001</sfd:BusinessNumber><sfd:NAICSCode>111150</sfd:NAICSCode>"
              "<sfd:FarmName>Maple Acres</sfd:FarmName><sfd:PartnershipNumber>987654321</sfd:PartnershipNumber>"
              "<sfd:TaxShelterNumber>TS123456</sfd:TaxShelterNumber>"
              "<sfd:FarmAddress><comm:BusinessAddressStreetText>12 Elm St Guelph</comm:BusinessAddressStreetText>"
              "<comm:AddressPostalCode>N1H2T9</comm:AddressPostalCode></sfd:FarmAddress>"
              "<sfd:FiscalPeriodStartDate>2024-01-01</sfd:FiscalPeriodStartDate>"
              "<sfd:FiscalPeriodEndDate>2024-12-31</sfd:FiscalPeriodEndDate>"
              "<sfd:BusinessOwnershipPercent>6250</sfd:BusinessOwnershipPercent>"
              "<sfd:FinalBusinessYearIndicator>1</sfd:FinalBusinessYearIndicator>"
              "<sfd:PartnerCoOwnerData><sfd:PartnerName><comm:GivenName>Ann</comm:GivenName><comm:FamilyName>Li</comm:FamilyName>"
              "</sfd:PartnerName><sfd:PartnerBusinessOwnershipPercent>125000</sfd:PartnerBusinessOwnershipPercent>"
              "</sfd:PartnerCoOwnerData>\n"
                  + records({9371, 9372, 9373, 9374, 9375, 9376, 9377, 9378, 9370, 9421, 9422, 9423, 9424, 9420, 9425, 9426, 9471, 9472,
                             9473, 9474, 9470, 9476, 9477, 9520, 9541, 9542, 9540, 9570, 9601, 9604, 9605, 9600, 9659, 9661, 9662, 9663,
                             9664, 9711, 9712, 9713, 9760, 9764, 9795, 9796, 9797, 9798, 9799, 9802, 9803, 9804, 9805, 9808, 9809, 9810,
                             9811, 9814, 9819, 9820, 9937, 9938, 9790, 9936, 9898, 9899, 9941, 9942, 9943, 9951, 9974, 9945, 9946, 9925,
                             9927, 9926, 9928, 9923, 9924, 9929, 9930, 9931, 9932, 9933})
                  + "</sfd:FarmingActivityData>");
}

TEST(T2042, SaysWhatIsWrong)
{
    const std::string needsCash = "Accounting method should be Cash since field 9937, 9938, 9941, and/or 9942 is claimed.";
    expectMessages<Form>(Complete, {
        {{}, {}},
        {{{"fld_farmname", "Farm with 24 characters."}}, {}},
        {{{"fld_farmname", "A farm of 25 characters.."}}, {"Farm name is too long, make it shorter than 24 letters including spaces."}},
        {{{"fld_farmname", ""}}, {"Please enter the farm name."}},
        {{{"fld_town", ""}}, {"Please enter the address, city, province and postcode of the farm business."}},
        {{{"fld_farmaddr", "A street name that is 43 characters long 12"}}, {}},                     // 50 with the town
        {{{"fld_farmaddr", "A street name that is 44 characters long 123"}},
         {"Farm street/city/province address can not be more than 50 characters."}},
        {{{"fld_accountmethod", -1}}, {"Please choose the accounting method on page 1."}},
        {{{"fld_accountmethod", Form::Accrual}, {"fld_9937", 10}}, {needsCash}},
        {{{"fld_accountmethod", Form::Accrual}, {"fld_9942", 10}}, {needsCash}},
        {{{"fld_9938", 10}, {"fld_9941", 10}}, {}},
        {{{"fld_bReviewSupportFld", false}}, {}},
        {{{"fld_bReviewSupportFld", false}, {"fld_6765", 10}}, {SupportingAmountsToCheck}},
        {{{"fld_farmname", "Elm: Farm"}}, {"Farm name/address, business number and partnership ID have invalid characters."}},
        {{{"fld_beginperiod", QDate(TaxYear - 2, 12, 31)}}, {WrongPeriod}},
        {{{"fld_percentowner", 0}}, {"Please enter your own percentage, which is 100 without other owners."}},
    });
}

TEST(T2042, AsksForWhatWouldBeLost)
{
    expectQuestions<Form>(Complete, {
        {{}, ""},
        {{{"fld_a_1_2", 8}, {"fld_a_UCC1_2", 8000}, {"fld_a_Disp_2", 12000}}, "fld_inc_33"},
        {{{"fld_EquipAdd_1_2", 8}, {"fld_EquipAdd_3_2", 700}}, "fld_a_Add_1"},
        {{{"fld_b_1_2", 1}, {"fld_b_3_2", 700}}, "fld_a_Add_1"},
        {{{"fld_c_1_2", 8}, {"fld_c_3_2", 700}}, ""},
        {{{"fld_a_1_1", 8}, {"fld_a_Add_1", 700}}, "fld_beginperiod"},
        {{{"fld_9805", 900}, {"fld_usehome_5", 900}, {"fld_usehome_9", 800}}, "fld_9805"},
        {{{"fld_chartA_1_1", 5000}, {"fld_chartA_2_1", 10000}, {"fld_a_1_1", 10}, {"fld_a_UCC1_1", 9000}}, "fld_cca_usehome"},
    });
}

#include "statements/fishing/T2121.h"
#include "tests/Values.h"

using Form = TaxData_T2121New;

namespace {

/** One that no check complains about. */
const Values Complete = {
    {"fld_boatname", "Sea Wren"}, {"fld_industrycode", "114113"}, {"fld_accountmethod", Form::Accrual}, {"fld_bReviewSupportFld", true},
};

}

TEST(T2121, WorksOutTheNetIncome)
{
    const Values fished = {                                                 // 36,000 less 14,000, of which 3,000 are allowance
        {"fld_inc_1", 30000}, {"fld_SharePsnInc", 5000}, {"fld_9600", 1000}, {"fld_exp_1", 2000}, {"fld_exp_2", 8000},
        {"fld_exp_14_a", 1000}, {"fld_exp_14_b", 500}, {"fld_exp_14_c", 250}, {"fld_exp_14_e", 2000}, {"fld_exp_15", 250},
        {"fld_chartA_1_2", 5000}, {"fld_chartA_2_2", 10000}, {"fld_chartA_3_2", 2000}, {"fld_a_1_1", 7}, {"fld_a_UCC1_1", 20000}};
    expectEach<Form>(fished, {
        {"a boat of one's own", {},
         {{"fld_inc_a", 36000}, {"fld_8299_1", 36000}, {"fld_exp_9", 1000}, {"fld_exp_14_d", 1750}, {"fld_exp_14", -250},
          {"fld_exp_16", 11000}, {"fld_exp_17", 3000}, {"fld_b", 14000}, {"fld_9369", 22000}, {"fld_9946", 22000}}},
        {"a part of one, with what counts for oneself alone",
         {{"fld_percentowner", 60}, {"fld_coowner_percent_1", 40}, {"fld_9974", 100}, {"fld_deduct_partnership_5", 300},
          {"fld_usehome_3", 1500}},
         {{"fld_c", 13200}, {"fld_9974_after", 13300}, {"fld_9943", 300}, {"fld_e", 13000}, {"fld_9945", 1500}, {"fld_9946", 11500},
          {"fld_coowner_netincome_1", 8800}}},
        {"more returned than sold", {{"fld_inc_2", -40000}}, {{"fld_inc_a", 0}, {"fld_9946", -14000}}},
        {"property bought and sold, without the personal part",
         {{"fld_b_3_4", 900}, {"fld_b_4_4", 200}, {"fld_c_3_1", 80}, {"fld_d_3_1", 60}, {"fld_e_3_1", 40}},
         {{"fld_9925", 700}, {"fld_9927", 80}, {"fld_9926", 60}, {"fld_9928", 40}}},
    });
}

TEST(T2121, SettlesWhatPeopleEntered)
{
    Form form;
    enter(form, {{"fld_postcode", "B0J 2C0"}, {"fld_iProv", Ontario}, {"fld_percentowner", 130}, {"fld_websites", 7},
                 {"fld_webincome_percent", 120}, {"fld_epop_pcnt_1", 30}, {"fld_epop_pcnt_8", 20}});
    calculate(form);
    EXPECT_EQ(form.fld_iProv, NovaScotia);
    expectAmounts("", form, {{"fld_percentowner", 100}, {"fld_websites", 7}, {"fld_webincome_percent", 100}, {"fld_epop_pcnt_total", 50}});
}

TEST(T2121, KeepsOnesOwnFromTheSpousesCopy)
{
    EXPECT_EQ(keptFromSpouse<Form>(),
              "fld_5345 fld_5507 fld_6765 fld_6808 fld_6810 fld_9932 fld_9933 fld_9974 fld_SIN fld_bReviewSupportFld"
              " fld_deduct_partnership_1 fld_deduct_partnership_2 fld_deduct_partnership_3 fld_deduct_partnership_4"
              " fld_deduct_partnership_5 fld_deduct_partnership_spec_1 fld_deduct_partnership_spec_2 fld_deduct_partnership_spec_3"
              " fld_deduct_partnership_spec_4 fld_deduct_partnership_spec_5 fld_name fld_percentowner fld_usehome_13 fld_usehome_17"
              " fld_ws_T4SlipIssued ");
}

TEST(T2121, FilesItsElement)
{
    Form form;
    enterLines(form);
    enter(form, Complete);
    enter(form, {{"fld_postcode", "B0J 2C0"}, {"fld_city", "Lunenburg"}, {"fld_GSTNumber", "123456789RT0001"},
                 {"fld_partnerID", "987654321"}, {"fld_taxshelterID", "TS123456"}, {"fld_percentowner", 5}, {"fld_coowner_name_2", "Ann"},
                 {"fld_coowner_lastname_2", "Li"}, {"fld_coowner_percent_2", 0.5}});
    EXPECT_EQ(filed(form),
              "<sfd:FishingActivityData><sfd:AccountingMethodCode>1</sfd:AccountingMethodCode>"
              "<sfd:BusinessNumber>123456789RT0001</sfd:BusinessNumber><sfd:NAICSCode>114113</sfd:NAICSCode>"
              "<sfd:BoatName>Sea Wren</sfd:BoatName><sfd:PartnershipNumber>987654321</sfd:PartnershipNumber>"
              "<sfd:TaxShelterNumber>TS123456</sfd:TaxShelterNumber>"
              "<sfd:FiscalPeriodStartDate>2024-01-01</sfd:FiscalPeriodStartDate>"
              "<sfd:FiscalPeriodEndDate>2024-12-31</sfd:FiscalPeriodEndDate>"
              "<sfd:BusinessOwnershipPercent>0500</sfd:BusinessOwnershipPercent>"
              "<sfd:PartnerCoOwnerData><sfd:PartnerName><comm:GivenName>Ann</comm:GivenName><comm:FamilyName>Li</comm:FamilyName>"
              "</sfd:PartnerName><sfd:PartnerBusinessOwnershipPercent>005000</sfd:PartnerBusinessOwnershipPercent>"
              "</sfd:PartnerCoOwnerData>\n"
                  + records({9600, 8299, 9138, 9062, 9224, 9136, 8690, 8710, 8523, 8760, 9281, 8810, 9137, 8860, 9060, 8963, 9270, 9936,
                             9368, 9369, 9943, 9974, 9945, 9946, 9931, 9932, 9933, 9923, 9924, 9925, 9927, 9926, 9928})
                  + "</sfd:FishingActivityData>");
}

TEST(T2121, SaysWhatIsWrong)
{
    expectMessages<Form>(Complete, {
        {{}, {}},
        {{{"fld_boatname", " "}}, {"Please enter the boat name."}},
        {{{"fld_boatname", "Sea: Wren of 26 characters"}}, {}},
        {{{"fld_boatname", "Sea Wren!"}}, {"Boat name, business number and partnership ID have invalid characters."}},
        {{{"fld_industrycode", "11411"}}, {NoIndustryCode}},
        {{{"fld_accountmethod", -1}}, {"Please choose the accounting method on page 1."}},
        {{{"fld_endperiod", QDate(TaxYear + 1, 1, 1)}}, {WrongPeriod}},
        {{{"fld_bReviewSupportFld", false}}, {}},
        {{{"fld_bReviewSupportFld", false}, {"fld_6765", 10}}, {SupportingAmountsToCheck}},
        {{{"fld_percentowner", 0}}, {"Please enter your own percentage, which is 100 without other owners."}},
    });
}

TEST(T2121, AsksForWhatWouldBeLost)
{
    expectQuestions<Form>(Complete, {
        {{}, ""},
        {{{"fld_a_1_2", 7}, {"fld_a_UCC1_2", 8000}, {"fld_a_Disp_2", 12000}}, "fld_9600"},
        {{{"fld_b_1_2", 8}, {"fld_b_3_2", 700}}, "fld_a_Add_1"},
        {{{"fld_c_1_2", 1}, {"fld_c_3_2", 700}}, "fld_a_Add_1"},
        {{{"fld_d_1_2", 8}, {"fld_d_3_2", 700}}, ""},
        {{{"fld_exp_6", 900}, {"fld_usehome_5", 900}, {"fld_usehome_9", 800}}, "fld_exp_6"},
    });
}

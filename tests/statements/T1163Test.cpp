#include "statements/agristability/FarmCodes.h"
#include "statements/agristability/T1163.h"
#include "tests/Values.h"

using Form = TaxData_T1163New;

namespace {

/** One that no check complains about. */
const Values Complete = {
    {"fld_NISA_number", "12345678"}, {"fld_farmsteadprov", Ontario}, {"fld_industry_code", "111150"}, {"fld_CompleteCycle", Form::Yes},
    {"fld_bPublicOfficer", Form::No}, {"fld_farmname", "Maple Acres"}, {"fld_addr", "12 Elm St"}, {"fld_postcode", "N1H 2T9"},
    {"fld_soleowner", Form::SoleProprietorship}, {"fld_accountmethod", Form::Cash}, {"fld_bReviewSupportFld", true},
};

const Values Halved = {
    {"fld_soleowner", Form::Partnership}, {"fld_yourshare", 50}, {"fld_partnernumber", "987654321"}, {"fld_partner_PIN_1", "00000000"},
    {"fld_partner_firstname_1", "Ann"}, {"fld_partner_lastname_1", "Li"}, {"fld_partnershare_1", 50},
};

/** 61,000 of income and 18,200 of expenses, of which 2,000 and 200 are allowance. */
const Values Farmed = {
    {"fld_qualifypayment_sales_1", 40000}, {"fld_qualifypayment_sales_29", 18000}, {"fld_9540", 1000}, {"fld_9614", 1500},
    {"fld_9600_5", 500}, {"fld_qualifypur_1", 300}, {"fld_qualifypur_15", 6700}, {"fld_9661", 400}, {"fld_9953", 600},
    {"fld_9760", 3000}, {"fld_9829", 1000}, {"fld_9938", 1500}, {"fld_9896", 2000}, {"fld_9896_12", 500}, {"fld_a_1_1", 8},
    {"fld_a_UCC1_1", 10000}, {"fld_areaA_1972_cost_5", 4000}, {"fld_areaA_1972_rate_5", 5},
};

}

TEST(T1163, WorksOutTheNetIncome)
{
    expectEach<Form>(Farmed, {
        {"a farm of one's own, whose share stands as it was before", {{"fld_soleowner", Form::SoleProprietorship}, {"fld_yourshare", 40}},
         {{"fld_9950", 58000}, {"fld_total_B", 3000}, {"fld_9959_1", 61000}, {"fld_9960_1", 7000}, {"fld_total_D_1", 1000},
          {"fld_areaA_1972_CCA_6", 200}, {"fld_9936", 2200}, {"fld_total_E_1", 10200}, {"fld_9968_1", 18200}, {"fld_9969", 42800},
          {"fld_yourshare", 100}, {"fld_9946", 42800}}},
        {"more than all of one", {{"fld_yourshare", 130}}, {{"fld_yourshare", 100}, {"fld_9946", 42800}}},
        {"half of one, with inventory, and what counts for oneself alone",
         {{"fld_yourshare", 50}, {"fld_9940", 1000}, {"fld_9941", 700}, {"fld_9942", 500}, {"fld_9951", 150}, {"fld_9974", 50},
          {"fld_areaB_heat", 900}},
         {{"fld_9940_after", 40900}, {"fld_9942_after", 1200}, {"fld_a", 42100}, {"fld_b", 21050}, {"fld_b4_9944", 21200},
          {"fld_9934", 0}, {"fld_9946", 21250}}},
        {"work at home", {{"fld_areaB_heat", 900}, {"fld_areaB_other", 50}}, {{"fld_total_E_1", 11150}, {"fld_9946", 41850}}},
        {"work at home that line 9896 has as well", {{"fld_areaB_heat", 900}, {"fld_areaB_other", 50}, {"fld_9896_3", 950}},
         {{"fld_9896_home", 0}, {"fld_total_E_1", 11150}, {"fld_9946", 41850}}},
        {"more returned than sold", {{"fld_9612", -70000}}, {{"fld_9959", 0}, {"fld_9946", -18200}}},
        {"the home's allowance, which Area A has taken off already, but for 100",
         {{"fld_cca_usehome", 600}, {"fld_areaB_CCA", 700}}, {{"fld_a_cca", 1400}, {"fld_9936", 1500}, {"fld_9946", 42800}}},
        {"property bought and sold, without the personal part",
         {{"fld_areaC_total_7", 900}, {"fld_areaC_personal_7", 200}, {"fld_areaD_total_3", 80}, {"fld_areaE_total_6", 60},
          {"fld_areaF_total_3", 40}, {"fld_areaF_total_1", 10}, {"fld_areaF_personal_1", 30}},
         {{"fld_9925", 700}, {"fld_9927", 80}, {"fld_9926", 60}, {"fld_9928", 40}}},
        {"associated persons", {{"fld_epop_pcnt_1", 30}, {"fld_epop_pcnt_8", 20}}, {{"fld_epop_pcnt_total", 50}}},
    });
}

TEST(T1163, MakesNoLossByWorkAtHome)
{
    const Values home = {{"fld_areaB_heat", 90}, {"fld_areaB_electricity", 80}, {"fld_areaB_insurance", 70}, {"fld_areaB_maintenance", 50},
                         {"fld_areaB_mortgage", 30}, {"fld_areaB_proptax", 15}, {"fld_areaB_CCA", 10}, {"fld_areaB_other", 5},
                         {"fld_areaB_CCAforward", 50}, {"fld_9940", 50}};                                             // 400
    expectEach<Form>(home, {
        {"a loss beyond it", {{"fld_9661", 900}}, {{"fld_9944", -1300}, {"fld_9934", 400}, {"fld_9946", -900}}},
        {"a smaller loss", {{"fld_9607", 100}, {"fld_9974", 20}}, {{"fld_9934", 300}, {"fld_9946", 20}}},
        {"half of a loss, with half of the expenses", {{"fld_9661", 600}, {"fld_yourshare", 50}},
         {{"fld_9944", -500}, {"fld_9934", 200}, {"fld_9946", -300}}},
        {"a profit", {{"fld_9607", 410}}, {{"fld_9934", 0}, {"fld_9946", 10}}},
    });
}

TEST(T1163, StartsANewYearWithItsBalances)
{
    Form form;
    enter(form, Complete);
    enter(form, Halved);
    enter(form, {{"fld_beginperiod", QDate(TaxYear - 1, 1, 1)}, {"fld_endperiod", QDate(TaxYear - 1, 12, 31)}, {"fld_years", 7},
                 {"fld_lastyear", true}, {"fld_a_1_2", 8}, {"fld_a_UCC1_2", 10000}, {"fld_9941", 700}, {"fld_9942", 500},
                 {"fld_areaB_heat", 900}, {"fld_areaA_1972_property_1", "Silo"}, {"fld_areaA_1972_month_1", "Aug"},
                 {"fld_areaA_1972_cost_2", 600}});
    calculate(form);
    expectAmounts("half of a loss of 1,700", form, {{"fld_9944", -850}, {"fld_9934", 450}});
    form.ChangeToNewYearData(false);
    calculate(form);
    expectAmounts("", form, {{"fld_years", 8}, {"fld_a_UCC1_2", 8000}, {"fld_9938", 700}, {"fld_9937", 500}, {"fld_areaB_CCAforward", 900},
                             {"fld_9940", 900}, {"fld_yourshare", 50}, {"fld_areaB_heat", 0}, {"fld_areaA_1972_cost_2", 600}});
    EXPECT_EQ(form.fld_beginperiod, QDate(TaxYear, 1, 1));
    EXPECT_TRUE(form.oldProperties.rows[1].fld_kindprop.value.isEmpty());
    std::list<CString> messages;
    EXPECT_EQ(form.Validate(0, messages), 2) << "only the year's questions are open";
    EXPECT_FALSE(form.fld_lastyear);
}

TEST(T1163, KeepsOnesOwnFromTheSpousesCopy)
{
    EXPECT_EQ(keptFromSpouse<Form>(),
              "fld_5345 fld_5507 fld_6765 fld_6808 fld_6810 fld_9932 fld_9933 fld_9951 fld_9974 fld_Email fld_NISA_number fld_SIN"
              " fld_bPublicOfficer fld_bReviewSupportFld fld_cellphone fld_contact_addr fld_contact_businessname fld_contact_cell"
              " fld_contact_city fld_contact_fax fld_contact_fn fld_contact_ln fld_contact_postcode fld_contact_prov fld_contact_tel"
              " fld_fax fld_firstname fld_hasContact fld_iContactProv fld_lastname fld_telephone fld_years fld_yourshare ");
}

TEST(T1163, FilesItsElement)
{
    Form form;
    enterLines(form);
    enter(form, Complete);
    enter(form, Halved);
    enter(form, {{"fld_cellphone", "(416)-5550123"}, {"fld_landlord", true}, {"fld_lastyear", true}, {"fld_years", 7.9},
                 {"fld_yourshare", 37.5}, {"fld_partner_businame_2", "Oak Inc"}, {"fld_partner_PIN_2", "23456789"},
                 {"fld_partnershare_2", 12.5}, {"fld_partnershare_6", 10}, {"fld_hasContact", true}, {"fld_contact_fn", "Bo"},
                 {"fld_contact_ln", "Roy"}, {"fld_contact_addr", "1 Bay St"}, {"fld_contact_city", "Guelph"}, {"fld_iContactProv", Ontario},
                 {"fld_contact_postcode", "N1H 2T9"}, {"fld_contact_tel", "(519)-5550199"}, {"fld_qualifypayment_code_3", "002"},
                 {"fld_qualifypayment_sales_3", 90.5}, {"fld_qualifypur_code_1", "575"}, {"fld_qualifypur_1", 20}});
    form.m_dOtherIncomeTotal = 9600;
    form.m_dOtherExpensesTotal = 9896;
    EXPECT_EQ(filed(form),
              "<sfd:AgriStabilityAgriInvestProgramFarmingData><sfd:MainFarmsteadProvinceCode>ON</sfd:MainFarmsteadProvinceCode>"
              "<sfd:AccountingMethodCode>2</sfd:AccountingMethodCode><sfd:NAICSCode>111150</sfd:NAICSCode>"
              "<sfd:FarmName>Maple Acres</sfd:FarmName><sfd:PartnershipNumber>987654321</sfd:PartnershipNumber>"
              "<sfd:FarmAddress><comm:BusinessAddressStreetText>12 Elm St</comm:BusinessAddressStreetText>"
              "<comm:AddressPostalCode>N1H2T9</comm:AddressPostalCode></sfd:FarmAddress>"
              "<sfd:ClientCellPhoneNumber><comm:TelephoneAreaCode>416</comm:TelephoneAreaCode>"
              "<comm:TelephoneLocalNumber>5550123</comm:TelephoneLocalNumber></sfd:ClientCellPhoneNumber>"
              "<sfd:FeederAssociationMemberIndicator>0</sfd:FeederAssociationMemberIndicator>"
              "<sfd:LandlordCropShareIndicator>1</sfd:LandlordCropShareIndicator>"
              "<sfd:TenantCropShareIndicator>0</sfd:TenantCropShareIndicator>"
              "<sfd:FiscalPeriodStartDate>2024-01-01</sfd:FiscalPeriodStartDate>"
              "<sfd:FiscalPeriodEndDate>2024-12-31</sfd:FiscalPeriodEndDate>"
              "<sfd:AgriStabilityAgriInvestProgramBusinessTypeCode>2</sfd:AgriStabilityAgriInvestProgramBusinessTypeCode>"
              "<sfd:BusinessOwnershipPercent>3750</sfd:BusinessOwnershipPercent>"
              "<sfd:FinalBusinessYearIndicator>1</sfd:FinalBusinessYearIndicator>"
              "<sfd:PartnerCoOwnerData><sfd:PartnerName><comm:GivenName>Ann</comm:GivenName><comm:FamilyName>Li</comm:FamilyName>"
              "</sfd:PartnerName><sfd:PartnerPIN>00000000</sfd:PartnerPIN>"
              "<sfd:PartnerBusinessOwnershipPercent>500000</sfd:PartnerBusinessOwnershipPercent></sfd:PartnerCoOwnerData>"
              "<sfd:PartnerCoOwnerData><sfd:PartnerName><comm:FamilyName>Oak Inc</comm:FamilyName></sfd:PartnerName>"
              "<sfd:PartnerPIN>23456789</sfd:PartnerPIN>"
              "<sfd:PartnerBusinessOwnershipPercent>125000</sfd:PartnerBusinessOwnershipPercent></sfd:PartnerCoOwnerData>"
              "<sfd:ContactData><sfd:ContactPersonIndicator>1</sfd:ContactPersonIndicator>"
              "<sfd:ContactName><comm:GivenName>Bo</comm:GivenName><comm:FamilyName>Roy</comm:FamilyName></sfd:ContactName>"
              "<sfd:ContactAddress><comm:BusinessAddressStreetText>1 Bay St</comm:BusinessAddressStreetText>"
              "<comm:AddressMunicipalityName>Guelph</comm:AddressMunicipalityName><comm:AddressProvinceCode>ON</comm:AddressProvinceCode>"
              "<comm:AddressPostalCode>N1H2T9</comm:AddressPostalCode></sfd:ContactAddress>"
              "<sfd:ContactTelephoneNumber><comm:TelephoneAreaCode>519</comm:TelephoneAreaCode>"
              "<comm:TelephoneLocalNumber>5550199</comm:TelephoneLocalNumber></sfd:ContactTelephoneNumber></sfd:ContactData>"
              "<sfd:FarmedYearCount>7</sfd:FarmedYearCount>"
              "<sfd:AgriStabilityAgriInvestProgramParticipantIDNumber>12345678</sfd:AgriStabilityAgriInvestProgramParticipantIDNumber>"
              "<sfd:PublicOfficeAAFCEmployeeIndicator>2</sfd:PublicOfficeAAFCEmployeeIndicator>"
              "<sfd:ProductionCycleCompletionIndicator>1</sfd:ProductionCycleCompletionIndicator>"
              "<sfd:CommodityTotalReturnLine>\n9950 9950\n002 91\n</sfd:CommodityTotalReturnLine>"
              "<sfd:CommodityTotalReturnLine>\n9960 9960\n575 20\n</sfd:CommodityTotalReturnLine>\n"
                  + records({9540, 9544, 9574, 9575, 9601, 9605, 9607, 9610, 9611, 9612, 9613, 9614, 9600, 9661, 9662, 9663, 9665, 9713,
                             9714, 9760, 9764, 9792, 9795, 9798, 9799, 9801, 9802, 9804, 9807, 9808, 9809, 9815, 9816, 9819, 9820, 9821,
                             9822, 9823, 9824, 9836, 9953, 9765, 9796, 9805, 9810, 9811, 9825, 9826, 9827, 9829, 9936, 9937, 9938, 9896,
                             9959, 9968, 9969, 9940, 9941, 9942, 9951, 9944, 9934, 9974, 9946, 9925, 9927, 9926, 9928, 9923, 9924, 9929,
                             9930, 9931, 9932, 9933})
                  + "</sfd:AgriStabilityAgriInvestProgramFarmingData>");
}

TEST(T1163, FilesWhatOnlySomeHave)
{
    const struct {
        Values entered;
        const char* filed;
    } cases[] = {
        {{{"fld_accountmethod", Form::Accrual}}, "<sfd:AccountingMethodCode>1</sfd:AccountingMethodCode>"},
        {{{"fld_soleowner", std::numeric_limits<int>::max()}},                                      // in a made-up file
         "<sfd:AgriStabilityAgriInvestProgramBusinessTypeCode>0</sfd:AgriStabilityAgriInvestProgramBusinessTypeCode>"},
        {{{"fld_CompleteCycle", Form::No}, {"fld_UnableDisaster", Form::Yes}},
         "<sfd:ProductionCycleCompletionIndicator>2</sfd:ProductionCycleCompletionIndicator>"
         "<sfd:ProductionCycleDisasterIndicator>1</sfd:ProductionCycleDisasterIndicator>"},
        {{{"fld_hasContact", true}, {"fld_contact_businessname", "Roy Ltd"}, {"fld_contact_fn", "Bo"}},
         "</sfd:ContactPersonIndicator><sfd:ContactBusinessName>Roy Ltd</sfd:ContactBusinessName><sfd:ContactAddress>"},
        {{{"fld_hasContact", true}, {"fld_contact_fax", "(519)-5550199"}},
         "<sfd:ContactFaxNumber><comm:TelephoneAreaCode>519</comm:TelephoneAreaCode>"},
        {{{"fld_qualifypayment_code_1", "435"}, {"fld_qualifypayment_sales_1", -10}},               // no total of what was sold
         "</sfd:ProductionCycleCompletionIndicator>\n9959 1\n"},
    };
    for (const auto& [entered, expected] : cases) {
        Form form;
        enter(form, Complete);
        enter(form, entered);
        calculate(form);
        EXPECT_NE(filed(form).find(expected), std::string::npos) << filed(form);
    }
}

TEST(T1163, SaysWhatIsWrong)
{
    const std::string noCycle = "Answer whether a production cycle on at least one of the commodities was completed.";
    const std::string wrongPhone = "Contact person's telephone and/or fax number is not correct.";
    const std::string wrongPostalCode = "Please enter the postal code, such as K1A 0B1.";
    const std::string needsCash = "Accounting method should be Cash since field 9937, 9938, 9941, and/or 9942 is claimed.";
    const std::string duplicate = "Duplicate partners' PIN. numbers were entered.";
    const std::string wrongTotal = "The total of all partners' ownership percentage doesn't equal 100 percent.";
    const std::string noPercentage = "Please enter the percentage of each owner, or take them out of the list.";
    expectMessages<Form>(Complete, {
        {{}, {}},
        {{{"fld_fax", "(016)-5550123"}}, {"Telephone and/or fax number is not correct."}},
        {{{"fld_hasContact", true}},
         {"Please complete contact person first name and last name.", "The province of contact person is not answered.", wrongPhone}},
        {{{"fld_hasContact", true}, {"fld_contact_fn", "Bo"}, {"fld_contact_ln", "Roy"}, {"fld_iContactProv", Ontario},
          {"fld_contact_tel", "(519)-5550199"}}, {}},                                               // without a fax
        {{{"fld_CompleteCycle", Form::NotAnswered}}, {noCycle}},
        {{{"fld_CompleteCycle", Form::No}},
         {"Answer whether you are unable to complete a production cycle due to disaster circumstances."}},
        {{{"fld_bPublicOfficer", Form::NotAnswered}},
         {"Answer whether any current or former federal public office holder or employee of Agriculture and Agri-Food Canada participated"
          " in the preparation of this form."}},
        {{{"fld_farmsteadprov", 0}}, {"Please choose the province of main farmstead on page 1."}},
        {{{"fld_farmname", " Farm with 24 characters. "}}, {}},
        {{{"fld_farmname", "A farm of 25 characters.."}},
         {"Please enter the farm name and make sure the name is less than 24 characters."}},
        {{{"fld_postcode", ""}}, {"Please enter the address and postcode of the farm."}},
        {{{"fld_contact_postcode", "N1H2T9"}}, {wrongPostalCode}},
        {{{"fld_soleowner", -1}}, {"Please specify the ownership type on page 2."}},
        {{{"fld_soleowner", 2}}, {"Please specify the ownership type on page 2."}},
        {{{"fld_soleowner", Form::Partnership}},
         {"Fill the partnership name, number and partner information on page 4.",
          "Please enter partnership number on page 4, and make sure it's in format NNNNNNNNN."}},
        {{{"fld_partnernumber", "12345"}}, {"Invalid partnership number was entered. It should be of format NNNNNNNNN."}},
        {{{"fld_accountmethod", -1}}, {"Select the accounting method on page 2."}},
        {{{"fld_accountmethod", Form::Accrual}, {"fld_9937", 10}}, {needsCash}},
        {{{"fld_accountmethod", Form::Accrual}, {"fld_9938", -10}}, {needsCash}},
        {{{"fld_accountmethod", Form::Accrual}, {"fld_9941", 10}}, {needsCash}},
        {{{"fld_accountmethod", Form::Accrual}, {"fld_9942", 10}}, {needsCash}},
        {{{"fld_industry_code", ""}}, {NoIndustryCode}},
        {{{"fld_NISA_number", "1234567"}}, {"AgriStability and AgriInvest PIN is invalid, make sure it's 8 digits."}},
        {{{"fld_beginperiod", QDate(TaxYear - 1, 7, 1)}, {"fld_endperiod", QDate(TaxYear, 6, 30)}}, {}},
        {{{"fld_beginperiod", QDate(TaxYear, 7, 1)}, {"fld_endperiod", QDate(TaxYear + 1, 6, 30)}}, {WrongPeriod}},
        {{{"fld_beginperiod", QDate(TaxYear - 1, 12, 31)}}, {WrongPeriod}},                          // longer than a year
        {{{"fld_qualifypayment_code_1", " 4 35 "}, {"fld_qualifypur_1", 10}}, {}},                   // whose code is given
        {{{"fld_qualifypayment_code_1", "12"}, {"fld_qualifypur_code_2", "4350"}},
         {"There is invalid commodity or program payment code in page 2 section 4.",
          "There is invalid commodity or program payment code in page 3 section 5."}},
        {{{"fld_qualifypayment_sales_3", 10}, {"fld_qualifypayment_sales_17", 10}, {"fld_qualifypur_2", -10}},
         {"Some qualifying commodities and program payments code is missing.",
          "Some qualifying commodities and repayments of program benefits code is missing."}},
        {{{"fld_bReviewSupportFld", false}}, {}},
        {{{"fld_bReviewSupportFld", false}, {"fld_6765", 10}}, {SupportingAmountsToCheck}},
        {{{"fld_farmname", "Elm: Farm"}, {"fld_contact_city", "Guelph?"}, {"fld_partner_businame_5", "A~B"},
          {"fld_partner_businame_6", "~"}},
         {"Farm name/address, business number and partnership ID have invalid characters.",
          "AgriStability and AgriInvest contact person's name, address and city have invalid characters.",
          "Partner's names and numbers have invalid characters.", noPercentage}},
    });
    Values shared = Complete;
    shared.insert(shared.end(), Halved.begin(), Halved.end());
    expectMessages<Form>(shared, {
        {{}, {}},
        {{{"fld_NISA_number", "00000000"}}, {}},                                                    // neither has one yet
        {{{"fld_partner_PIN_1", "12345678"}}, {duplicate}},
        {{{"fld_yourshare", 49.991}}, {}},
        {{{"fld_yourshare", 49.99}}, {wrongTotal}},
        {{{"fld_yourshare", 50.01}}, {wrongTotal}},
        {{{"fld_yourshare", 0}, {"fld_partnershare_1", 0}},
         {wrongTotal, noPercentage, "Please enter your own percentage, which is 100 without other owners."}},
        {{{"fld_yourshare", 10}, {"fld_partnershare_3", 40}},
         {"Partner's first or last name, or business name is missing at row 3.", "Partner's PIN at row 3 is empty."}},
        {{{"fld_partner_PIN_1", "1234"}, {"fld_partner_firstname_1", ""}, {"fld_partner_businame_1", "Li Farms"}},
         {"Partner's PIN at row 1 invalid"}},
    });
}

TEST(T1163, AsksForWhatWouldBeLost)
{
    expectQuestions<Form>(Complete, {
        {{}, ""},
        {{{"fld_NISA_number", "00000000"}}, "fld_NISA_number"},
        {{{"fld_qualifypayment_code_2", "435"}, {"fld_qualifypayment_sales_2", 10}, {"fld_qualifypayment_code_4", "999"}}, ""},
        {{{"fld_areaB_heat", 400}, {"fld_9896_2", 1150}, {"fld_9896_spec_2", "Fences"}}, ""},
        {{{"fld_areaB_heat", 400}, {"fld_9896_2", 1150}, {"fld_9896_spec_2", "Fences and home"}}, "fld_9896_2"},
        {{{"fld_areaB_heat", 400}, {"fld_9896_2", 1150}}, "fld_9896_2"},
        {{{"fld_areaB_heat", 400}, {"fld_9896_2", 400}, {"fld_9896_spec_2", "Utilities"}}, "fld_9896_2"},
        {{{"fld_areaB_CCAforward", 50}}, "fld_9940"},
        {{{"fld_a_1_2", 8}, {"fld_a_UCC1_2", 8000}, {"fld_a_Disp_2", 12000}}, "fld_9575"},
        {{{"fld_areaC_class_7", 8}, {"fld_areaC_total_7", 700}}, "fld_a_Add_1"},
        {{{"fld_areaD_class_3", 1}, {"fld_areaD_total_3", 700}}, "fld_a_Add_1"},
        {{{"fld_a_1_1", 8}, {"fld_a_Add_1", 700}}, "fld_beginperiod"},
    });
}

TEST(T1163, AsksForUnlistedCodesUntilTheListIsWhole)
{
    const struct {
        const char *code, *amount;
        std::string isWrong;
    } cases[] = {
        {"fld_qualifypayment_code_3", "fld_qualifypayment_sales_3",
         "There is invalid commodity or program payment code in page 2 section 4."},
        {"fld_qualifypur_code_15", "fld_qualifypur_15", "There is invalid commodity or program payment code in page 3 section 5."},
    };
    for (const auto& [code, amount, isWrong] : cases) {
        const Values entered = {{code, "999"}, {amount, 10}};
        expectMessages<Form>(Complete, {{entered, std::vector(HasEverySection4Code ? 1 : 0, isWrong)}});
        expectQuestions<Form>(Complete, {{entered, HasEverySection4Code ? "" : code}});
    }
}

TEST(FarmCodes, AreThoseOfTheLists)
{
    for (const char* code : {"", "002", "435", "764", "774"})
        EXPECT_TRUE(IsSection4CodeValid(code) && MayBeSection4Code(code)) << code;
    for (const char* code : {"2", "0002", " 435", "12"})
        EXPECT_FALSE(IsSection4CodeValid(code) || MayBeSection4Code(code)) << code;
    EXPECT_FALSE(IsSection4CodeValid("999"));
    EXPECT_NE(MayBeSection4Code("999"), HasEverySection4Code);              // a list that isn't whole can't tell
    EXPECT_TRUE(IsInventoryCodeValid("") && IsInventoryCodeValid("5170"));
    EXPECT_FALSE(IsInventoryCodeValid("4979") || IsInventoryCodeValid("435"));
    EXPECT_TRUE(IsBuiltInOrSection4CodeValid("410") && IsBuiltInOrSection4CodeValid("9953") && IsBuiltInOrSection4CodeValid("2"));
    EXPECT_FALSE(IsBuiltInOrSection4CodeValid("5170"));
}

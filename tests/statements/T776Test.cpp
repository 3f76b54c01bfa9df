#include "core/SupportingAmounts.h"
#include "statements/rental/T776.h"
#include "tests/Values.h"

using Form = TaxData_T776New;

namespace {

/** One that no check complains about. */
const Values Complete = {
    {"fld_addr", "12 Elm St"}, {"fld_cityprov", "Ottawa"}, {"fld_postcode", "K1A 0B1"}, {"fld_bReviewSupportFld", true},
};

/** 20,000 of rents and 9,000 of expenses, and a building of class 1 on which 4,000 can be claimed. */
const Values Rented = {
    {"fld_property_income_1", 20000}, {"fld_expense_2", 3000}, {"fld_expense_9", 6000}, {"fld_a_1_1", 1}, {"fld_a_UCC1_1", 100000},
};

}

TEST(T776, WorksOutTheNetIncome)
{
    expectEach<Form>(Rented, {
        {"a sole proprietor, whatever the percentage", {{"fld_ownership", Form::SoleProprietor}, {"fld_ownership_percent", 60},
          {"fld_property_other_income", 500}, {"fld_9945", 200}, {"fld_9948", 300}, {"fld_9974", 50}, {"fld_coowner_percent_1", 40}},
         {{"fld_property_total_income", 20500}, {"fld_9369", 11500}, {"fld_c", 11500}, {"fld_subtotal_1", 11300}, {"fld_subtotal_3", 11000},
          {"fld_9936", 4000}, {"fld_d", 7000}, {"fld_9946", 7000}, {"fld_9974", 0}, {"fld_coowner_netincome_1", 0}}},
        {"a co-owner", {{"fld_ownership", Form::CoOwned}, {"fld_ownership_percent", 40}, {"fld_coowner_percent_2", 60}},
         {{"fld_c", 4400}, {"fld_9936", 1600}, {"fld_9946", 2800}, {"fld_coowner_netincome_2", 6600}}},
        {"who owns a half and chose nothing", {{"fld_ownership_percent", 50}}, {{"fld_c", 5500}, {"fld_9936", 2000}, {"fld_9946", 3500}}},
        {"whose Area A has only the own part",
         {{"fld_ownership", Form::CoOwned}, {"fld_ownership_percent", 50}, {"fld_dontapplycownerpcnt", true}, {"fld_a_UCC1_1", 50000}},
         {{"fld_9936", 2000}, {"fld_9946", 3500}}},
        {"who enters more than there is",
         {{"fld_ownership", Form::CoOwned}, {"fld_ownership_percent", 50}, {"fld_c_overwrite", true}, {"fld_c", 12000}},
         {{"fld_c", 11000}, {"fld_9946", 9000}}},
        {"or a greater loss",
         {{"fld_property_income_1", 0}, {"fld_ownership", Form::CoOwned}, {"fld_ownership_percent", 50}, {"fld_c_overwrite", true},
          {"fld_c", -12000}}, {{"fld_c", -9000}}},
        {"or more than 100 %", {{"fld_ownership", Form::CoOwned}, {"fld_ownership_percent", 150}}, {{"fld_9946", 7000}}},
        {"a partner", {{"fld_ownership", Form::Partnership}, {"fld_ownership_percent", 25}, {"fld_coowner_percent_1", 75},
                       {"fld_9945", 100}, {"fld_9974", 80}, {"fld_9943", 30}},
         {{"fld_c", 11000}, {"fld_9945", 0}, {"fld_9936", 4000}, {"fld_d", 7000}, {"fld_yourshare_d", 1750}, {"fld_9946", 1800},
          {"fld_coowner_netincome_1", 5250}}},
    });
}

TEST(T776, CountsRentsAndExpensesOnce)
{
    expectEach<Form>({}, {
        {"short stays with and without gross rents",
         {{"fld_ShortTerm_income_1", 3000}, {"fld_property_income_1", 9000}, {"fld_ShortTerm_income_2", 8000}},
         {{"fld_8140", 11000}, {"fld_8141", 17000}, {"fld_property_income_2", 0}, {"fld_9946", 17000}}},
        {"30 % for oneself",
         {{"fld_pportion_usepercent", true}, {"fld_pportion_percent", 30}, {"fld_expense_1", 1000}, {"fld_expense_13", 500}},
         {{"fld_personalexp_1", 300}, {"fld_total_personalexp", 450}, {"fld_b", 1050}, {"fld_9946", -1050}}},
        {"... but for what was only for the tenants, or mostly not",
         {{"fld_pportion_usepercent", true}, {"fld_pportion_percent", 30}, {"fld_expense_1", 1000}, {"fld_expense_7", 550},
          {"fld_personalexp_7", 0}, {"fld_expense_11", 500}, {"fld_personalexp_11", 400}},
         {{"fld_personalexp_1", 300}, {"fld_personalexp_7", 0}, {"fld_total_personalexp", 700}, {"fld_9946", -1350}}},
        {"more than there is for oneself", {{"fld_expense_1", 1000}, {"fld_personalexp_1", 1200}}, {{"fld_b", 0}}},
        {"a refund", {{"fld_expense_2", -500}, {"fld_shortterm_exp_2", -500}, {"fld_expense_9", 2000}},
         {{"fld_total_personalexp", 0}, {"fld_9366", 0}, {"fld_b", 1500}}},
        {"days that aren't allowed",
         {{"fld_expense_8", 1000}, {"fld_shortterm_exp_8", 800}, {"fld_short_rental_total_from_9365_8", 800},
          {"fld_short_rental_days_noncompliant_8", 30}, {"fld_short_rental_days_shortterm_8", 120}},
         {{"fld_short_rental_noncompliant_amount_8", 200}, {"fld_F9366", 200}, {"fld_9366", 200}, {"fld_b", 800}}},
        {"more of them than of short stays, beside a personal part",
         {{"fld_expense_8", 1000}, {"fld_personalexp_8", 300}, {"fld_shortterm_exp_8", 1000}, {"fld_short_rental_total_from_9365_1", 1000},
          {"fld_short_rental_days_noncompliant_1", 150}, {"fld_short_rental_days_shortterm_1", 120}},
         {{"fld_short_rental_days_shortterm_1", 150}, {"fld_F9366", 1000}, {"fld_9366", 700}, {"fld_b", 0}}},
    });
}

TEST(T776, TakesTheOwnPartOfAreaAOnce)
{
    const Values halfOfTheClaim = {                                         // 4,000 times 30 days of 60
        {"fld_short_rental_cca_area_a_1", 4000}, {"fld_short_rental_cca_days_noncompliant_1", 30},
        {"fld_short_rental_cca_days_shortterm_1", 60}};
    Values rented = Rented;
    rented.insert(rented.end(), halfOfTheClaim.begin(), halfOfTheClaim.end());
    expectEach<Form>(rented, {
        {"alone", {{"fld_ownership", Form::SoleProprietor}}, {{"fld_9367", 2000}, {"fld_9936", 2000}}},
        {"a half owner", {{"fld_ownership_percent", 50}}, {{"fld_9367", 2000}, {"fld_9936", 1000}}},
        {"a part below 0", {{"fld_short_rental_cca_area_a_1", -4000}}, {{"fld_9367", -2000}, {"fld_9936", 4000}}},
    });
    const Values sold = {{"fld_property_income_1", 10000}, {"fld_a_1_1", 1}, {"fld_a_UCC1_1", 99500}, {"fld_a_Disp_1", 100000}};
    expectEach<Form>(sold, {
        {"recapture of a co-owner", {{"fld_ownership", Form::CoOwned}, {"fld_ownership_percent", 40}},
         {{"fld_9947", 200}, {"fld_9946", 4200}}},
        {"in an Area A of one's own",
         {{"fld_ownership", Form::CoOwned}, {"fld_ownership_percent", 40}, {"fld_dontapplycownerpcnt", true}},
         {{"fld_9947", 500}, {"fld_9946", 4500}}},
        {"of a partner", {{"fld_ownership", Form::Partnership}, {"fld_ownership_percent", 40}}, {{"fld_9947", 500}, {"fld_9946", 4200}}},
        {"typed", {{"fld_ownership_percent", 40}, {"fld_c_overwrite", true}, {"fld_9947", 350}}, {{"fld_9947", 350}, {"fld_9946", 4350}}},
    });
}

TEST(T776, MakesNoLossOfAPartnershipByAllowance)
{
    const Values partners = {{"fld_ownership", Form::Partnership}, {"fld_ownership_percent", 50}, {"fld_a_1_1", 1},
                             {"fld_a_UCC1_1", 100000}, {"fld_a_1_2", 8}, {"fld_a_UCC1_2", 5000}};     // 4,000 and 1,000
    expectEach<Form>(partners, {
        {"less income than allowance", {{"fld_property_income_1", 1500}},
         {{"fld_a_Claim_1", 1500}, {"fld_a_End_1", 98500}, {"fld_a_Claim_2", 0}, {"fld_a_End_2", 5000}, {"fld_a_cca", 1500},
          {"fld_9936", 1500}, {"fld_9946", 0}}},
        {"a loss without any", {{"fld_expense_2", 700}}, {{"fld_9936", 0}, {"fld_a_End_1", 100000}, {"fld_d", -700}, {"fld_9946", -350}}},
        {"nothing is left of a sold car", {{"fld_a_1_3", 10.1}, {"fld_a_UCC1_3", 10000}, {"fld_a_Disp_3", 3000}},
         {{"fld_a_Claim_3", 0}, {"fld_a_End_3", 0}}},
        {"which claims before the rest",
         {{"fld_property_income_1", 1600}, {"fld_a_1_3", 10.1}, {"fld_a_UCC1_3", 10000}, {"fld_a_Disp_3", 3000}},
         {{"fld_a_Claim_3", 1500}, {"fld_a_Claim_1", 100}, {"fld_a_Claim_2", 0}}},
    });
    const auto typed = [](double claim, double rent) -> Values {
        return {{"fld_ownership", Form::Partnership}, {"fld_property_income_1", rent}, {"fld_a_1_1", 1}, {"fld_a_UCC1_1", 100000},
                {"fld_ws_claim_overwrite_1", true}, {"fld_a_Claim_1", claim}};
    };
    expectQuestions<Form>(Complete, {
        {{{"fld_ownership", Form::Partnership}, {"fld_property_income_1", 1500}, {"fld_a_1_1", 1}, {"fld_a_UCC1_1", 100000}}, ""},
        {typed(2000, 1500), "fld_a_Claim_1"},
        {typed(2000, 2500), ""},
        {typed(0, 1500), ""},
    });
}

TEST(T776, DividesTheLimitOfImmediateExpensing)
{
    const Values persons = {{"fld_name", "Ann Li"}, {"fld_SIN", "123456782"}, {"fld_epop_name_1", "Li Ltd."}, {"fld_epop_pcnt_1", 40},
                            {"fld_epop_pcnt_2", 60}};
    expectEach<Form>(persons, {
        {"with an agreement", {{"fld_elect_105", 0}}, {{"fld_epop_pcnt_total", 100}, {"fld_epop_limit", 600000}}},
        {"without", {{"fld_elect_105", 1}}, {{"fld_epop_limit", 1500000}}},
    });
    Form form;
    enter(form, persons);
    calculate(form);
    EXPECT_EQ(form.eligiblePersons.persons[1].fld_epop_name.value, "Li Ltd.");
    form.eligiblePersons.fld_elect_105 = 0;
    calculate(form);
    EXPECT_EQ(form.eligiblePersons.persons[1].fld_epop_name.value, "Ann Li");
    EXPECT_EQ(form.eligiblePersons.persons[1].fld_epop_id.value, "123456782");
}

TEST(T776, StartsANewYearWithItsBalances)
{
    Form form;
    enter(form, Complete);
    enter(form, Rented);
    enter(form, {{"fld_begindate", QDate(TaxYear - 1, 1, 1)}, {"fld_enddate", QDate(TaxYear - 1, 12, 31)}, {"fld_ownership_percent", 50},
                 {"fld_coowner_lastname_1", "Li"}, {"fld_coowner_percent_1", 50}, {"fld_property_units_1", 4}, {"fld_c_overwrite", true},
                 {"fld_c", 3000}, {"fld_pportion_usepercent", true}, {"fld_pportion_percent", 30}, {"fld_lastyear", true}});
    calculate(form);
    form.ChangeToNewYearData(false);
    EXPECT_FALSE(form.fld_bReviewSupportFld || form.fld_lastyear);
    enter(form, {{"fld_property_income_1", 10000}, {"fld_expense_2", 1000}, {"fld_bReviewSupportFld", true}});
    calculate(form);
    expectAmounts("", form, {{"fld_property_units_1", 4}, {"fld_personalexp_2", 300}, {"fld_coowner_percent_1", 50}, {"fld_a_1_1", 1},
                             {"fld_a_UCC1_1", 96000}, {"fld_a_Claim_1", 3840}, {"fld_c", 4650}, {"fld_9946", 2730}});
    std::list<CString> messages;
    EXPECT_EQ(form.Validate(0, messages), 0);
}

TEST(T776, KeepsOnesOwnFromTheSpousesCopy)
{
    const char* const coOwners = "fld_5354 fld_6765 fld_6783 fld_9943 fld_9945 fld_9947 fld_9948 fld_9974 fld_SIN fld_bReviewSupportFld "
                                 "fld_c fld_c_overwrite fld_name fld_ownership_percent ";
    const struct {
        Form::Ownership ownership;
        bool hasOwnAreaA;
        const char* kept;
    } cases[] = {
        {Form::CoOwned, false, coOwners},
        {Form::CoOwned, true, coOwners},
        {Form::Partnership, false,
         "fld_5354 fld_6765 fld_6783 fld_9943 fld_9974 fld_SIN fld_bReviewSupportFld fld_name fld_ownership_percent "},
    };
    for (const auto& [ownership, hasOwnAreaA, expected] : cases) {
        Form own, spouses;
        fill(spouses);
        enter(spouses, {{"fld_ownership_percent", 30}, {"fld_bOverwritePercentIfShared", false}, {"fld_ownership", ownership},
                        {"fld_dontapplycownerpcnt", hasOwnAreaA}});
        own.SyncSharedData(spouses);
        const auto theirs = fieldsOf(spouses);
        std::string kept;
        int keptOfAreaA = 0;
        for (const auto& [name, field] : fieldsOf(own)) {
            const bool isOfAreaA = own.capitalCost.holds(*field);
            keptOfAreaA += isOfAreaA && !field->equals(*theirs.at(name));
            kept += isOfAreaA || field->equals(*theirs.at(name)) ? "" : name + ' ';
        }
        EXPECT_EQ(kept, expected);
        EXPECT_EQ(keptOfAreaA, hasOwnAreaA ? 18 * 22 + 6 : 0);
        EXPECT_EQ(own.fld_ownership_percent, 70);
    }
}

TEST(T776, FilesItsElement)
{
    Form form;
    enterLines(form);
    enter(form, Complete);
    enter(form, {{"fld_industrycode", "531111"}, {"fld_GSTNumber", "123456789RT0001"}, {"fld_partnership_ID", "987654321"},
                 {"fld_taxshelter_ID", "TS123456"}, {"fld_businessname", "Elm House"}, {"fld_ownership_percent", 12.5},
                 {"fld_lastyear", true}, {"fld_coowner_firstname_1", "Ann"}, {"fld_coowner_lastname_1", "Li"},
                 {"fld_coowner_percent_1", 33.3333}, {"fld_coowner_lastname_2", "Nobody"},
                 {"fld_coowner_lastname_3", "Oak & Co"}, {"fld_coowner_percent_3", 25}});
    EXPECT_EQ(filed(form),
              "<sfd:RealEstateRentalData><sfd:BusinessNumber>123456789RT0001</sfd:BusinessNumber><sfd:NAICSCode>531111</sfd:NAICSCode>"
              "<sfd:FiscalPeriodStartDate>2024-01-01</sfd:FiscalPeriodStartDate>"
              "<sfd:FiscalPeriodEndDate>2024-12-31</sfd:FiscalPeriodEndDate>"
              "<sfd:PartnershipNumber>987654321</sfd:PartnershipNumber><sfd:TaxShelterNumber>TS123456</sfd:TaxShelterNumber>"
              "<sfd:BusinessAddress><comm:BusinessAddressStreetText>12 Elm St Ottawa</comm:BusinessAddressStreetText>"
              "<comm:AddressPostalCode>K1A0B1</comm:AddressPostalCode></sfd:BusinessAddress>"
              "<sfd:BusinessOwnershipPercent>1250</sfd:BusinessOwnershipPercent>"
              "<sfd:FinalBusinessYearIndicator>1</sfd:FinalBusinessYearIndicator>"
              "<sfd:PartnerCoOwnerData><sfd:PartnerName><comm:GivenName>Ann</comm:GivenName><comm:FamilyName>Li</comm:FamilyName>"
              "</sfd:PartnerName><sfd:PartnerBusinessOwnershipPercent>333333</sfd:PartnerBusinessOwnershipPercent></sfd:PartnerCoOwnerData>"
              "<sfd:PartnerCoOwnerData><sfd:PartnerName><comm:GivenName></comm:GivenName><comm:FamilyName>Oak &amp; Co</comm:FamilyName>"
              "</sfd:PartnerName><sfd:PartnerBusinessOwnershipPercent>250000</sfd:PartnerBusinessOwnershipPercent>"
              "</sfd:PartnerCoOwnerData>\n"
                  + records({8140, 8141, 8230, 8299, 8521, 8690, 8710, 8810, 8860, 8871, 8960, 9060, 9180, 9200, 9220, 9281, 9270, 9365,
                             9366, 9949, 9369, 9945, 9947, 9948, 9367, 9936, 9974, 9943, 9946, 9925, 9927, 9926, 9928, 9923, 9924})
                  + "</sfd:RealEstateRentalData>");
}

TEST(T776, SaysWhatIsWrong)
{
    expectMessages<Form>(Complete, {
        {{}, {}},
        {{{"fld_cityprov", ""}, {"fld_postcode", ""}},
         {"Please enter the address, city, province and postcode of the rental business: your own will do."}},
        {{{"fld_enddate", QDate(TaxYear + 1, 1, 1)}}, {WrongPeriod}},
        {{{"fld_bReviewSupportFld", false}}, {}},
        {{{"fld_bReviewSupportFld", false}, {"fld_6765", 10}}, {SupportingAmountsToCheck}},
        {{{"fld_businessname", "Elm: House"}},
         {"Business name/address, business number, partnership ID and tax shelter ID have invalid characters."}},
        {{{"fld_coowner_firstname_1", "A~"}, {"fld_coowner_lastname_1", "Li"}, {"fld_coowner_percent_1", 50},
          {"fld_ownership_percent", 50}},
         {"Co-owner's name has invalid characters."}},
        {{{"fld_ownership_percent", 0}}, {"Please enter your own percentage, which is 100 without other owners."}},
        {{{"fld_ownership_percent", 60}, {"fld_coowner_lastname_1", "Li"}, {"fld_coowner_percent_1", 40.01},
          {"fld_bSpouseHasCopy", true}},                    // ticked before the spouse's return went
         {"The total of partners' ownership percentage is more than 100%."}, "fld_coowner_percent_1"},
        {{{"fld_a_Add_2", 900}}, {"Please enter the class of the property in row 2 of Area A."}, "fld_a_1_2"},
    });
}

TEST(T776, LeavesOutWhatBothPlacesHaveOfShortTermRentals)
{
    const auto rented = [](double nonCompliantDays, const Values& more) {
        Values values = {{"fld_expense_2", 1000}, {"fld_short_rental_total_from_9365_1", 600}, {"fld_short_rental_days_shortterm_1", 100},
                         {"fld_short_rental_days_noncompliant_1", nonCompliantDays}};
        values.insert(values.end(), more.begin(), more.end());
        return values;
    };
    const std::string toCorrect = "Column 3 of Chart A has $600.00, but line 9365 only $0.00. Please enter on page 2 which part of each"
                                  " expense is for short-term rentals, or correct the chart on page 4.";
    expectMessages<Form>(Complete, {
        {rented(50, {}), {toCorrect}, "fld_shortterm_exp_2"},
        {rented(50, {{"fld_shortterm_exp_2", 600}}), {}},
        {rented(0, {}), {}},
    });
}

TEST(T776, AsksWhatIsLeftOfARentalThatEnds)
{
    expectQuestions<Form>(Complete, {
        {{{"fld_lastyear", true}, {"fld_a_1_1", 1}, {"fld_a_UCC1_1", 90000}}, "fld_a_Disp_1"},
        {{{"fld_lastyear", true}, {"fld_a_1_1", 1}, {"fld_a_UCC1_1", 90000}, {"fld_a_Disp_1", 95000}}, ""},
        {{{"fld_a_1_1", 1}, {"fld_a_UCC1_1", 90000}}, ""},
    });
}

TEST(T776, AsksForTheLicenceOfAShortTermRental)
{
    const Values rented = {{"fld_ShortTerm_income_1", 5400}, {"fld_expense_2", 700}};
    const auto with = [&rented](int days) {
        Values values = rented;
        values.push_back({"fld_short_rental_days_noncompliant_1", days});
        return values;
    };
    expectQuestions<Form>(Complete, {{rented, "fld_short_rental_days_noncompliant_1"}, {with(0), ""}, {with(45), ""}});
}

TEST(T776, AsksForThePartOfACoOwner)
{
    expectQuestions<Form>(Complete, {
        {{{"fld_ownership", Form::CoOwned}}, "fld_ownership_percent"},
        {{{"fld_ownership", Form::SoleProprietor}}, ""},
    });
}

TEST(T776, AsksWhetherAnExpenseIsAllPersonal)
{
    expectQuestions<Form>(Complete, {
        {{{"fld_property_income_1", 9600}, {"fld_expense_2", 820}, {"fld_personalexp_2", 4100}},
         "fld_personalexp_2"},                                              // which is interest, and belongs below
        {{{"fld_property_income_1", 9600}, {"fld_expense_2", 820}, {"fld_personalexp_2", 200}}, ""},
        {{{"fld_property_income_1", 9600}, {"fld_expense_2", 820}, {"fld_pportion_usepercent", true}, {"fld_pportion_percent", 100}}, ""},
        {{{"fld_property_income_1", 9600}, {"fld_expense_2", 820}, {"fld_pportion_usepercent", true}, {"fld_personalexp_2", 4100}},
         "fld_personalexp_2"},
    });
}

TEST(T776, AsksATenantWhoEntersTheirRent)
{
    expectQuestions<Form>(Complete, {
        {{{"fld_expense_13", 16500}}, "fld_property_income_1"},
        {{{"fld_expense_13", 16500}, {"fld_property_income_2", 800}}, ""},
        {{}, ""},
    });
}

/*
 * Checks what a business may deduct for its vehicles, which sales tax rate a vehicle gets, and
 * what is carried into the next year. Amounts are entered by field name, the form is calculated,
 * and named fields are compared. The number that ends a name tells the vehicle, so one form can
 * hold several.
 */
#include "statements/business/T2125.h"
#include "tests/Values.h"

namespace {

const Values Lease = {{"fld_chartA_1_1", 10000}, {"fld_chartA_2_1", 10000}, {"fld_chartC_1_1", 14400}, {"fld_chartC_3_1", 366},
                      {"fld_chartC_4_1", 60000}};

}

TEST(Vehicle, CostsTheBusinessItsPart)
{
    // The additions go behind the entries of Lease, so that a field named twice ends with the
    // later amount: the cheap car's 6,000 replaces 14,400.
    const auto with = [](Values values, const Values& more) {
        values.insert(values.end(), more.begin(), more.end());
        return values;
    };
    // The lowest limit of a lease counts. By days, 1,050 plus 13 % is 1,186.50, times 366 / 30
    // gives 14,475.30. By price, 14,400 * 41,810 / 51,000 gives 11,805.18, where 41,810 is 37,000
    // plus 13 %. For the car on credit, interest of 4,500 is cut to 10 * 366 = 3,660, and 60 % of
    // 7,160 plus 150 gives 4,446.
    expectEach<TaxData_T2125_New, T2125>({}, {
        {"a lease of this year", Lease,
         {{"fld_chartC_5_1", 51000}, {"fld_chartC_6_1", 14475.30}, {"fld_chartC_7_1", 11805.18}, {"fld_chartA_8_1", 11805.18},
          {"fld_exp_9281", 11805.18}}},
        {"one of 2022",
         with(Lease, {{"fld_ws_chartC_baseamt5_1", 40000}, {"fld_ws_chartC_baseamt6_1", 900}, {"fld_ws_chartC_baseamt7_1", 34000}}),
         {{"fld_chartC_6_1", 12407.40}, {"fld_exp_9281", 10848}}},
        {"one that was deducted in earlier years", with(Lease, {{"fld_chartC_2_1", 9000}}), {{"fld_exp_9281", 5475.30}}},
        {"a cheap car",                                         // of which all counts: 37,000 is 85 % of 43,529, but for 35 cents
         with(Lease, {{"fld_chartC_1_1", 6000}, {"fld_chartC_4_1", 25000}, {"fld_GSTPSTHSTpercent_1", 5}}), {{"fld_exp_9281", 6000.06}}},
        {"a car on credit, for the business on 12,000 of 20,000 km",
         {{"fld_chartA_1_3", 12000}, {"fld_chartA_2_3", 20000}, {"fld_chartA_3_3", 2000}, {"fld_chartA_5_3", 1500},
          {"fld_chartB_a_3", 4500}, {"fld_chartB_b_a_3", 10}, {"fld_chartB_b_b_3", 366}, {"fld_chartA_13_3", 100}, {"fld_chartA_14_3", 50}},
         {{"fld_chartA_4_3", 3660}, {"fld_chartA_TotalExp_3", 7160}, {"fld_chartA_BusiPart_3", 4296}, {"fld_exp_9281", 4446}}},
        {"more kilometres for the business than in all",
         {{"fld_chartA_1_1", 12000}, {"fld_chartA_2_1", 10000}, {"fld_chartA_3_1", 2000}, {"fld_chartA_3_2", 800}},
         {{"fld_chartA_1_1", 12000}, {"fld_exp_9281", 2000}}},
    });
}

TEST(Vehicle, HasTheSalesTaxOfTheProvince)
{
    ReturnInfo info;
    TaxData_T2125_New form(T2125);
    form.setReturn(&info);
    for (const auto& [province, percent] : {std::pair(0, 13.0), {NewBrunswick, 15}, {BritishColumbia, 12}}) {
        info.province = province;
        calculate(form);
        EXPECT_EQ(form.vehicles[2].fld_GSTPSTHSTpercent, percent);
    }
    // The last province was British Columbia, so a typed 13 has to stand against its 12.
    enter(form, {{"fld_GSTPSTHSTpercent_2", 13}});
    calculate(form);
    EXPECT_EQ(form.vehicles[2].fld_GSTPSTHSTpercent, 13);
}

TEST(Vehicle, StaysLeasedInTheNextYear)
{
    TaxData_T2125_New form(T2125);
    enter(form, Lease);
    enter(form, {{"fld_chartC_2_1", 5000}, {"fld_chartC_3_1", 500}, {"fld_chartB_b_a_2", 10},
                 {"fld_chartC_3_3", 900}, {"fld_chartC_4_3", 50000}});                      // the third one went back last year
    // Has to come before the change of year, which adds this year's 11,805.18 to the 5,000
    // deducted earlier.
    calculate(form);
    form.ChangeToNewYearData(false);
    enter(form, {{"fld_chartA_1_1", 10000}, {"fld_chartA_2_1", 10000}, {"fld_chartC_1_1", 14400}});
    calculate(form);
    // The days grow from 500 by the 365 of the new year. The third vehicle had no lease payments,
    // so its days and price are dropped.
    expectAmounts("", form, {{"fld_chartC_2_1", 16805.18}, {"fld_chartC_3_1", 865}, {"fld_chartC_4_1", 60000}, {"fld_exp_9281", 11805.18},
                             {"fld_chartB_b_a_2", 10}, {"fld_chartC_3_3", 0}, {"fld_chartC_4_3", 0}});
}

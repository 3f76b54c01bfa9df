#include "forms/special/T1219.h"
#include "tests/schedules/Amounts.h"

using Form = CTaxData_T1219;

TEST(T1219, TakesItsShareInEachProvince)
{
    const struct {
        const char* province;
        CFloatField Form::*line1;
        CFloatField Form::*result;
        double ofThousand;
        CFloatField Form::*line2 = nullptr;
        double ofRest = 0;                              // after line 2 of 1200
    } cases[] = {
        {"Newfoundland and Labrador", &Form::fld_nl_1, &Form::fld_nl_a, 622},
        {"Prince Edward Island", &Form::fld_pe_1, &Form::fld_pe_b, 575},
        {"Nova Scotia", &Form::fld_ns_1, &Form::fld_ns_c, 575},
        {"New Brunswick", &Form::fld_nb_1, &Form::fld_nb_d, 570, &Form::fld_nb_2, -114},
        {"Ontario", &Form::fld_on_1, &Form::fld_on_e, 378.1},
        {"Manitoba", &Form::fld_mb_1, &Form::fld_mb_f, 500, &Form::fld_mb_2, -100},
        {"Saskatchewan", &Form::fld_sk_1, &Form::fld_sk_g, 500, &Form::fld_sk_2, -100},
        {"Alberta", &Form::fld_ab_1, &Form::fld_ab_h, 350, &Form::fld_ab_2, -70},
        {"British Columbia", &Form::fld_bc_1, &Form::fld_bc_i, 378, &Form::fld_bc_2, -75.6},
        {"Yukon", &Form::fld_yk_1, &Form::fld_yk_j, 440},
        {"Northwest Territories", &Form::fld_nt_1, &Form::fld_nt_k, 450},
        {"Nunavut", &Form::fld_nu_1, &Form::fld_nu_l, 450},
    };
    Form form;
    for (const auto& c : cases)
        form.*c.line1 = 1000;
    form.Calculate01();
    for (const auto& c : cases)
        EXPECT_NEAR(form.*c.result, c.ofThousand, 0.001) << c.province;
    for (const auto& c : cases) {
        if (c.line2)
            form.*c.line2 = 1200;
    }
    form.Calculate01();
    for (const auto& c : cases)
        EXPECT_NEAR(form.*c.result, c.line2 ? c.ofRest : c.ofThousand, 0.001) << c.province;
    expectAmounts("New Brunswick", form, AmountsOf<Form>{{&Form::fld_nb_3, -200}, {&Form::fld_nb_4, 0.57}});
}

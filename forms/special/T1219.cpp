#include "forms/special/T1219.h"

CTaxData_T1219::CTaxData_T1219() : CTaxData_Form(T1219) {}

int CTaxData_T1219::Calculate01()
{
    // The factors are those of the years when the form was in use: no new ones come out.
    fld_nl_a = fld_nl_1 * 0.622;
    fld_pe_b = fld_pe_1 * 0.575;
    fld_ns_c = fld_ns_1 * 0.575;
    fld_on_e = fld_on_1 * 0.3781;
    fld_yk_j = fld_yk_1 * 0.44;
    fld_nt_k = fld_nt_1 * 0.45;
    fld_nu_l = fld_nu_1 * 0.45;

    const struct {
        double factor;
        const CFloatField &line1, &line2;
        CFloatField &line3, &line4, &result;
    } withLine2[] = {
        {0.57, fld_nb_1, fld_nb_2, fld_nb_3, fld_nb_4, fld_nb_d},
        {0.5, fld_mb_1, fld_mb_2, fld_mb_3, fld_mb_4, fld_mb_f},
        {0.5, fld_sk_1, fld_sk_2, fld_sk_3, fld_sk_4, fld_sk_g},
        {0.35, fld_ab_1, fld_ab_2, fld_ab_3, fld_ab_4, fld_ab_h},
        {0.378, fld_bc_1, fld_bc_2, fld_bc_3, fld_bc_4, fld_bc_i},
    };
    for (const auto& province : withLine2) {
        province.line3 = province.line1 - province.line2;
        province.line4 = province.factor;
        province.result = province.line3 * province.line4;
    }
    return 0;
}

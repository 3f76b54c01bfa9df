#pragma once
#include "core/Export.h"
#include "corvane/corvane.h"

/**
 * Form T1219: the provincial part of the alternative minimum tax, in each province at once. Form 428 works it out today. Only provincial
 * libraries fill the form and read it, so that it has no page.
 */
class WRENFOLD_API CTaxData_T1219 : public CTaxData_Form {
public:
    CTaxData_T1219();

    int Calculate01() override;

    // Line 1 is an amount of the return and a letter the result. Some provinces take off line 2 first, and show their factor on line 4.
    FIELD(CFloatField, fld_nl_1);
    FIELD(CFloatField, fld_nl_a);
    FIELD(CFloatField, fld_pe_1);
    FIELD(CFloatField, fld_pe_b);
    FIELD(CFloatField, fld_ns_1);
    FIELD(CFloatField, fld_ns_c);
    FIELD(CFloatField, fld_nb_1);
    FIELD(CFloatField, fld_nb_2);
    FIELD(CFloatField, fld_nb_3);
    FIELD(CFloatField, fld_nb_4);
    FIELD(CFloatField, fld_nb_d);
    FIELD(CFloatField, fld_on_1);
    FIELD(CFloatField, fld_on_e);
    FIELD(CFloatField, fld_mb_1);
    FIELD(CFloatField, fld_mb_2);
    FIELD(CFloatField, fld_mb_3);
    FIELD(CFloatField, fld_mb_4);
    FIELD(CFloatField, fld_mb_f);
    FIELD(CFloatField, fld_sk_1);
    FIELD(CFloatField, fld_sk_2);
    FIELD(CFloatField, fld_sk_3);
    FIELD(CFloatField, fld_sk_4);
    FIELD(CFloatField, fld_sk_g);
    FIELD(CFloatField, fld_ab_1);
    FIELD(CFloatField, fld_ab_2);
    FIELD(CFloatField, fld_ab_3);
    FIELD(CFloatField, fld_ab_4);
    FIELD(CFloatField, fld_ab_h);
    FIELD(CFloatField, fld_bc_1);
    FIELD(CFloatField, fld_bc_2);
    FIELD(CFloatField, fld_bc_3);
    FIELD(CFloatField, fld_bc_4);
    FIELD(CFloatField, fld_bc_i);
    FIELD(CFloatField, fld_yk_1);
    FIELD(CFloatField, fld_yk_j);
    FIELD(CFloatField, fld_nt_1);
    FIELD(CFloatField, fld_nt_k);
    FIELD(CFloatField, fld_nu_1);
    FIELD(CFloatField, fld_nu_l);
};

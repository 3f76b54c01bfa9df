#pragma once
#include "core/Export.h"
#include "corvane/corvane.h"

/**
 * Schedule 8 in its layout of earlier years: pension plan contributions on a business. `TaxData_Sch8_14` has taken its place. So it has no
 * pages, and the program adds it to no return: files that hold one keep it. Comments give the schedule's lines.
 */
class WRENFOLD_API TaxData_Sch8 : public CTaxData_Form {
public:
    TaxData_Sch8() : CTaxData_Form(Sch8_Old) {}

    int CalculateForCase01();                                   // lines 1 to 7
    void CalculateF371F373();

    // Callers may go on calling these, whose lines have gone.
    int CalculateForNormal() { return 0; }
    int CalculateLine371ByWorkSheet() { return 0; }
    int mockCPPMonthIfNeeded() { return 0; }

    FIELD(CBoolField, fld_HasPlacementAgencyIncome, .since = 65856);
    FIELD(CFloatField, fld_PensionSelfInc);
    FIELD(CFloatField, fld_ws_1, .since = 65966);               // 1: of the months with contributions
    FIELD(CFloatField, fld_ws_1_adj, .since = 65966);
    FIELD(CFloatField, fld_2, .line = 2);
    FIELD(CFloatField, fld_3, .line = 3);
    FIELD(CFloatField, fld_4, .line = 4);
    FIELD(CFloatField, fld_5, .line = 5);
    FIELD(CFloatField, fld_6, .line = 6);
    FIELD(CFloatField, fld_7, .line = 7);
    FIELD(CFloatField, fld_8, .line = 8);
    FIELD(CFloatField, fld_9_a);
    FIELD(CFloatField, fld_9, .line = 9);
    FIELD(CFloatField, fld_10, .line = 10);
    FIELD(CFloatField, fld_11, .line = 11);

    // In Quebec
    FIELD(CFloatField, fld_qc_1, .since = 65715);
    FIELD(CFloatField, fld_qc_2, .since = 65715);
    FIELD(CFloatField, fld_qc_3, .since = 65715);
    FIELD(CFloatField, fld_qc_4, .since = 65715);
    FIELD(CFloatField, fld_qc_5, .since = 65715);
    FIELD(CFloatField, fld_qc_6, .since = 65715);
    FIELD(CFloatField, fld_qc_7, .since = 65715);
    FIELD(CFloatField, fld_qc_8_a, .since = 65715);
    FIELD(CFloatField, fld_qc_8, .since = 65715);
    FIELD(CFloatField, fld_qc_9, .since = 65715);
    FIELD(CFloatField, fld_qc_10_a, .since = 65715);
    FIELD(CFloatField, fld_qc_10, .since = 65715);

    FIELD(CFloatField, fld_371, .line = 371, .since = 65990);
    FIELD(CFloatField, fld_373, .line = 373, .since = 65990);

    // Elections, as on today's schedule
    FIELD(CIntField, fld_iCPT30Filed, .initial = -1, .yearly = true, .since = 66004);
    FIELD(CFloatField, fld_CPT30_Month, .since = 66004);
    FIELD(CFloatField, fld_CPT30_Month2, .since = 66021);
    FIELD(CFloatField, fld_372, .line = 372, .since = 66002);
    FIELD(CFloatField, fld_374, .line = 374, .since = 66016);

    // Not stored: set before the calculation
    int m_iContribMonths = 0;
    double m_dSelfEmpAmount = 0;                                // of the year
    double m_dLine4Earnings = 0;
    double m_dLine4Addition = 0;                                // above the limit of line 4
    bool m_bNoProration = false;                                // line 1 counts whole
};

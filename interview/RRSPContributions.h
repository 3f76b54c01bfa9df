#pragma once
#include "core/Export.h"
#include "corvane/corvane.h"

/** What the taxpayer contributed to registered retirement savings plans (RRSP). Schedule 7 works out the deduction. */
class WRENFOLD_API TaxData_RRSPContrib : public CTaxData_Form {
public:
    TaxData_RRSPContrib();

    bool getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent) override;
    int Calculate02() override;

    FIELD(CFloatField, fld_2, .line = 2);               // from March to December: own plans
    FIELD(CFloatField, fld_spouse_2);                   //      the spouse's
    FIELD(CFloatField, fld_3, .line = 3);               // in the first 60 days of the next year, likewise
    FIELD(CFloatField, fld_spouse_3);
    FIELD(CFloatField, fld_245, .line = 245);           // total
    FIELD(CFloatField, fld_RRSP_limit);                 // the most that can be deducted: amount A of last year's notice of assessment
    FIELD(CFloatField, fld_RRSP_Unused);                // contributions of earlier years that were not deducted yet: amount B
};

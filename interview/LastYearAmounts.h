#pragma once
#include "core/Export.h"
#include "corvane/corvane.h"

/** What last year's return leaves for this one, as last year's notice of assessment tells it. */
class WRENFOLD_API TaxData_LastYearAmounts : public CTaxData_Form {
public:
    TaxData_LastYearAmounts();

    bool getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent) override;

    /** Whether there is anything to start Schedule 7 with. */
    bool needSch7() const { return !fld_RRSP_limit.isZero() || !fld_RRSP_Unused.isZero(); }

    FIELD(CFloatField, fld_RRSP_limit);                 // the most that can be deducted this year: amount A of the notice
    FIELD(CFloatField, fld_RRSP_Unused);                // contributions that were not deducted yet: amount B
    FIELD(CFloatField, fld_RRSP_HBPRepay);              // repayments due this year: Home Buyers' Plan
    FIELD(CFloatField, fld_RRSP_LLPRepay);              //      Lifelong Learning Plan
    FIELD(CFloatField, fld_TuitionUnusedAmtFed);
    FIELD(CFloatField, fld_TuitionUnusedAmtProv);
    FIELD(CFloatField, fld_CTC_limit, .since = 66117);  // of the training credit
    FIELD(CFloatField, fld_NetCapitalLoss);
    FIELD(CFloatField, fld_Section31FarmLoss);
    FIELD(CFloatField, fld_CloseDeferSecOptAmt);        // security options benefits whose taxation is deferred
    FIELD(CFloatField, fld_NonCapitalLoss, .since = 66115);
    FIELD(CFloatField, fld_FarmLoss, .since = 66115);   // of farming and fishing, but for that of section 31
    FIELD(CDateField, fld_Departure, .yearly = true, .since = 66116);       // from Canada, where last year's return ended
};

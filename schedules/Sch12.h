#pragma once
#include "core/Export.h"
#include "corvane/corvane.h"

/** Work on the home, or something bought for it. */
struct WRENFOLD_API AccessibilityExpense : FieldRow {
    using FieldRow::FieldRow;
    FIELD(CDateField, fld_date, .yearly = true);                    // of the sale slip or contract
    FIELD(CStringField, fld_SupplierName, .maxLength = 40, .yearly = true);
    FIELD(CStringField, fld_GSTNumber, .maxLength = 20, .yearly = true);        // the supplier's
    FIELD(CStringField, fld_Desc, .maxLength = 80, .yearly = true);
    FIELD(CFloatField, fld_Amount);                                 // tax included
};

/** Schedule 12: expenses that let a senior, or somebody with a disability, live in their home. Comments give the schedule's lines. */
class WRENFOLD_API TaxData_Sch12_2016 : public CTaxData_Form {
public:
    TaxData_Sch12_2016();

    bool getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent) override;
    const CField* placeOf(int) const override { return &expenses[1].fld_date; }
    int Calculate01() override;

    Rows<AccessibilityExpense, 14> expenses{this};
    FIELD(CFloatField, fld_TotalAmount);                            // 1
    FIELD(CFloatField, fld_2, .line = 2);                           // 2
    FIELD(CFloatField, fld_3, .line = 3);                           // 3: claimed by others for the same home
    FIELD(CFloatField, fld_HAEAmount);                              // 4: line 31285 of the return
};

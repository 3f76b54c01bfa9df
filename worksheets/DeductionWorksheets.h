#pragma once
#include "worksheets/SlipsAndOther.h"

// The supporting amounts behind the deductions from total and from net income. What comes from slips and other forms is the
// host's to fill; the rest people type.

/** Registered pension plan deduction. */
class WRENFOLD_API DataWST1F20700 : public CWSBaseData {
public:
    using CWSBaseData::CWSBaseData;
    int Calculate() override;

    FIELD(CFloatField, fld_ws_207_fromslip);
    FIELD(CFloatField, fld_ws_207_other);                   // may be negative, to deduct less than the slips say
    FIELD(CFloatField, fld_ws_207_RC267);
    FIELD(CFloatField, fld_ws_207_RC268);
    FIELD(CFloatField, fld_ws_207_RC269);
    FIELD(CFloatField, fld_ws_207);
};

/** Union and professional dues. */
class WRENFOLD_API DataWST1F21200 : public SlipsAndMore {
public:
    using SlipsAndMore::SlipsAndMore;

    FIELD(CFloatField, fld_ws_212fromT4);
    FIELD(CFloatField, fld_ws_212fromother);
    FIELD(CFloatField, fld_ws_212);
};

/** Repayment of the universal child care benefit. */
class WRENFOLD_API DataWST1F21300 : public SlipsAndOther {
public:
    using SlipsAndOther::SlipsAndOther;

    FIELD(CFloatField, fld_ws_213_rc62);
    FIELD(CFloatField, fld_ws_213_other);
    FIELD(CFloatField, fld_ws_213);
};

/** Allowable business investment loss, over the two periods of the year. */
class WRENFOLD_API DataWST1F21700 : public CWSBaseData {
public:
    using CWSBaseData::CWSBaseData;
    int Calculate() override;

    FIELD(CFloatField, fld_21698, .line = 21698);           // A: loss of period 1, from the return
    FIELD(CFloatField, fld_21699, .line = 21699);           // B: loss of period 2, from the return
    FIELD(CFloatField, fld_ws217_TotalLoss);                // C
    FIELD(CFloatField, fld_ws_217_reduction1);              // D: reduction for period 1
    FIELD(CFloatField, fld_ws_217_E);
    FIELD(CFloatField, fld_ws_217_reduction2);              // F: reduction for period 2
    FIELD(CFloatField, fld_ws_217_G);
    FIELD(CFloatField, fld_ws_217_IR);                      // inclusion rate in percent
    FIELD(CFloatField, fld_21700, .line = 21700);
};

/** Other deductions. */
class WRENFOLD_API DataWST1F23200 : public CWSBaseData {
public:
    using CWSBaseData::CWSBaseData;
    int Calculate() override;

    FIELD(CFloatField, fld_ws_232_5351);                    // old age security paid back
    FIELD(CFloatField, fld_ws_232_5351_other);
    FIELD(CFloatField, fld_ws_232_5351_total, .line = 53510);
    FIELD(CFloatField, fld_ws_232_5479);                    // employment insurance benefits paid back
    FIELD(CFloatField, fld_ws_232_5479_other);
    FIELD(CFloatField, fld_ws_232_5479_total, .line = 54790);
    FIELD(CFloatField, fld_ws_232_6836);                    // split income
    FIELD(CFloatField, fld_ws_232_unusedForeignNonBusiTax);
    FIELD(CFloatField, fld_ws_232_5359, .line = 53590);     // a shareholder's loan paid back
    FIELD(CFloatField, fld_ws_232_5337, .line = 53370);     // capital cost allowance on films and video tapes
    FIELD(CFloatField, fld_ws_232_otherslips_forms);
    FIELD(CFloatField, fld_ws232_RDSP_repayment, .line = 55360); // registered disability savings plan income paid back
    FIELD(CFloatField, fld_ws_232_other);
    FIELD(CFloatField, fld_ws_23200);

    // Information, not deducted
    FIELD(CFloatField, fld_ws_232_6765);                    // statement of tax shelter loss or deduction
    FIELD(CFloatField, fld_ws_232_6808);                    // cumulative investment expenses
    FIELD(CFloatField, fld_ws_232_6782);                    // loss from certified film property
    FIELD(CFloatField, fld_ws_232_6784);                    // losses from carrying charges, limited partnerships and tax shelters
    FIELD(CFloatField, fld_ws_232_6786);                    // resource property and flow-through shares
};

/** Repayment of COVID-19 benefits. No line of the return takes it this year. */
class WRENFOLD_API DataWST1F23210 : public SlipsAndOther {
public:
    using SlipsAndOther::SlipsAndOther;

    FIELD(CFloatField, fld_ws_23210_fromslip);
    FIELD(CFloatField, fld_ws_23210_other);
    FIELD(CFloatField, fld_ws_23210_total);
};

/** Security options deductions. */
class WRENFOLD_API DataWST1F24900 : public CWSBaseData {
public:
    using CWSBaseData::CWSBaseData;
    int Calculate() override;

    FIELD(CFloatField, fld_ws_249_from_slip);
    FIELD(CFloatField, fld_ws_249_from_T1212);
    FIELD(CFloatField, fld_ws_249_from5570);                // securities given to a charity
    FIELD(CFloatField, fld_ws_249_other);
    FIELD(CFloatField, fld_ws_249_total);
};

/** Limited partnership losses of other years. */
class WRENFOLD_API DataWST1F25100 : public CWSBaseData {
public:
    using CWSBaseData::CWSBaseData;
    int Calculate() override;

    FIELD(CFloatField, fld_ws_5353, .line = 53530);         // losses of 1986 and 1987
    FIELD(CFloatField, fld_ws_6810_from251);                // cumulative investment income
    FIELD(CFloatField, fld_ws_6792, .line = 67920);         // registered tax shelters
    FIELD(CFloatField, fld_251_fromslip, .line = 25100);
    FIELD(CFloatField, fld_251_other);
    FIELD(CFloatField, fld_ws_251);
};

/** Non-capital losses of other years. */
class WRENFOLD_API DataWST1F25200 : public CWSBaseData {
public:
    using CWSBaseData::CWSBaseData;

    /** Totals the claims. That of restricted farm losses stays within their balance; a balance of 0 is not known. */
    void CalculateTotal(double restrictedFarmLosses);

    FIELD(CFloatField, fld_ws_5492, .line = 54920);         // farming and fishing losses
    FIELD(CFloatField, fld_ws_5496, .line = 54960);         // restricted farm losses
    FIELD(CFloatField, fld_ws_252_other);
    FIELD(CFloatField, fld_ws_25200);
};

/** Additional deductions. */
class WRENFOLD_API DataWST1F25600 : public CWSBaseData {
public:
    using CWSBaseData::CWSBaseData;
    int Calculate() override;

    FIELD(CFloatField, fld_ws256_from_slipT4Ebox21);
    FIELD(CFloatField, fld_ws256_15percentUSSecurity);      // 15% or half of United States social security
    FIELD(CFloatField, fld_ws256_foreignpension);
    FIELD(CFloatField, fld_ws256_foreigninc_undertreaty);
    FIELD(CFloatField, fld_ws256_other);
    FIELD(CFloatField, fld_5285_ws256);                     // only stored, like the next two
    FIELD(CFloatField, fld_5344_ws256);
    FIELD(CFloatField, fld_5507_ws256);
    FIELD(CFloatField, fld_ws256_total);
};

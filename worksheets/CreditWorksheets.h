#pragma once
#include "worksheets/SlipsAndOther.h"

// The working behind the credits, and behind the tax already paid.

/** Pension income amount. */
class WRENFOLD_API DataWST1F31400 : public CWSBaseData {
public:
    using CWSBaseData::CWSBaseData;
    int Calculate() override;

    FIELD(CFloatField, fld_ws314_1);                        // line 11500
    FIELD(CFloatField, fld_ws314_2);                        // of it: foreign pension deducted on line 25600
    FIELD(CFloatField, fld_ws314_3);                        // of it: United States individual retirement account
    FIELD(CFloatField, fld_ws314_4);                        // of it: retirement income fund moved to another plan
    FIELD(CFloatField, fld_ws314_5);
    FIELD(CFloatField, fld_ws314_6);
    FIELD(CFloatField, fld_ws314_7);                        // annuity payments from line 12900
    FIELD(CFloatField, fld_ws314_A);
};

/** Disability amount for oneself. */
class WRENFOLD_API DataWST1F31600 : public CWSBaseData {
public:
    using CWSBaseData::CWSBaseData;

    /** The amount for that many of the year's days. The supplement is for people under 18. */
    double CalculateDisabilityAmount(bool withSupplement, int days, int daysInYear);

    FIELD(CBoolField, fld_ws316_claim);
    FIELD(CFloatField, fld_ws316_1);                        // largest supplement
    FIELD(CFloatField, fld_ws316_2);                        // child care and attendant care that anyone claims for the person
    FIELD(CFloatField, fld_ws316_3);                        // care expenses that leave the supplement whole
    FIELD(CFloatField, fld_ws316_4);
    FIELD(CFloatField, fld_ws316_5);                        // supplement
};

/** Tuition amount transferred from a child. */
class WRENFOLD_API DataWST1F32400 : public CWSBaseData {
public:
    using CWSBaseData::CWSBaseData;
    double CalculateClaim(double partOfYear);

    FIELD(CFloatField, fld_324, .line = 324);
    FIELD(CFloatField, fld_claim);
};

/** Shares of labour-sponsored funds: their net cost. */
class WRENFOLD_API DataWST1F41300 : public SlipsAndOther {
public:
    using SlipsAndOther::SlipsAndOther;
    int Calculate() override;

    FIELD(CFloatField, fld_413_fromT5006, .line = 41300);
    FIELD(CFloatField, fld_413_other);
    FIELD(CFloatField, fld_total);
};

/** Federal credit for logging tax paid to British Columbia or Quebec. */
class WRENFOLD_API DataWST1Logging : public CWSBaseData {
public:
    using CWSBaseData::CWSBaseData;
    int Calculate() override;

    FIELD(CFloatField, fld_loggingincome);
    FIELD(CFloatField, fld_loggingtax);
    double m_dLoggingCredit = 0;
};

/** Income tax deducted. */
class WRENFOLD_API DataWST1F43700 : public CWSBaseData {
public:
    using CWSBaseData::CWSBaseData;
    int Calculate() override;

    FIELD(CFloatField, fld_ws437_otherthan_quebec, .line = 43700);
    FIELD(CFloatField, fld_ws_5349, .line = 53490);         // deducted in Quebec
    FIELD(CFloatField, fld_ws_5350, .line = 53500);         // the income that it was deducted from
    FIELD(CFloatField, fld_ws437_T1032);                    // moves between spouses who split a pension
    FIELD(CFloatField, fld_ws437_other);
    FIELD(CFloatField, fld_ws437);
};

/** Refundable medical expense supplement. */
class WRENFOLD_API DataWST1F45200 : public CWSBaseData {
public:
    using CWSBaseData::CWSBaseData;
    int Calculate() override;

    // Adjusted family net income: lines 1 to 11. "Both" are the taxpayer and the spouse.
    FIELD(CFloatField, fld_ws452_1);                        // the taxpayer's net income
    FIELD(CFloatField, fld_ws452_2);                        // the spouse's
    FIELD(CFloatField, fld_ws452_3);
    FIELD(CFloatField, fld_ws452_UCCB_total);               // universal child care benefit of both
    FIELD(CFloatField, fld_ws452_RDSP_income);              // disability savings plan income of both
    FIELD(CFloatField, fld_ws452_RDSP_income_after);
    FIELD(CFloatField, fld_ws452_b4_UCCB_repayment);
    FIELD(CFloatField, fld_UCCBRepayment);                  // what both paid back
    FIELD(CFloatField, fld_RDSPRepayment);
    FIELD(CFloatField, fld_ws452_RDP_repayment_after);
    FIELD(CFloatField, fld_ws452_adjusted_family_income);
    FIELD(CFloatField, fld_ws452_5);                        // line 13: above the threshold

    // The supplement: lines 14 to 21
    FIELD(CFloatField, fld_F21500);
    FIELD(CFloatField, fld_F33200);
    FIELD(CFloatField, fld_ws452_Line16);
    FIELD(CFloatField, fld_ws452_6);                        // line 18
    FIELD(CFloatField, fld_ws452_Line19);
    FIELD(CFloatField, fld_ws452_Line20A);
    FIELD(CFloatField, fld_ws452_7);                        // line 20
    FIELD(CFloatField, fld_F45200);
};

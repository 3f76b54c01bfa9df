#pragma once
#include "worksheets/SlipsAndOther.h"

// The supporting amounts behind the lines of total income. What comes from slips and other forms is the host's to fill; the rest
// people type. Each worksheet says which fields only serve to be stored.

/** Other employment income. */
class WRENFOLD_API DataWST1F10400 : public CWSBaseData {
public:
    using CWSBaseData::CWSBaseData;
    int Calculate() override;

    FIELD(CFloatField, fld_ws_104_fromslip_wagelossrep);    // wage loss replacement
    FIELD(CFloatField, fld_ws_104_fromslip_other);
    FIELD(CFloatField, fld_ws_104_box30_t4);                // housing, board and lodging
    FIELD(CFloatField, fld_ws_104_other);
    FIELD(CFloatField, fld_ws_104_total);
    FIELD(CFloatField, fld_ws_9916, .line = 9916);          // only filed
};

/** Other pensions and superannuation. */
class WRENFOLD_API DataWST1F11500 : public CWSBaseData {
public:
    using CWSBaseData::CWSBaseData;
    int Calculate() override;

    FIELD(CFloatField, fld_115_box16_t4a);
    FIELD(CFloatField, fld_ws_9907, .line = 9907);          // annuities
    FIELD(CFloatField, fld_ws_115_fromOtherSlip);
    FIELD(CFloatField, fld_ws_ussec);                       // United States social security
    FIELD(CBoolField, fld_ussec_50percent);                 // ... half of which is deductible, not 15%
    FIELD(CFloatField, fld_ws_115_IRA);                     // United States individual retirement account
    FIELD(CFloatField, fld_ws_115_T2205);
    FIELD(CFloatField, fld_ws_otherpension);
    FIELD(CFloatField, fld_ws_115_total);
};

/** Universal child care benefit (UCCB). */
class WRENFOLD_API DataWST1F11700 : public SlipsAndOther {
public:
    using SlipsAndOther::SlipsAndOther;

    FIELD(CFloatField, fld_UCCB_FromRC62);
    FIELD(CFloatField, fld_UCCB_Other);
    FIELD(CFloatField, fld_ws_11700);
};

/** Income or loss of a limited or non-active partner. */
struct Partnership : FieldRow {
    using FieldRow::FieldRow;
    FIELD(CStringField, fld_partnership_specify, .maxLength = 80);
    FIELD(CFloatField, fld_partnership);
};

class WRENFOLD_API DataWST1F12200 : public CWSBaseData {
public:
    using CWSBaseData::CWSBaseData;
    int Calculate() override;

    Rows<Partnership, 4> partnerships{this};                // the first comes from slips
    FIELD(CFloatField, fld_ws_12200);
    FIELD(CBoolField, fld_review_122, .yearly = true);      // the amounts below were reviewed
    FIELD(CFloatField, fld_122_6784);                       // losses from carrying charges, limited partnerships and tax shelters
    FIELD(CFloatField, fld_122_6765);                       // statement of tax shelter loss or deduction
    FIELD(CFloatField, fld_122_5354);                       // limited partnership loss to carry forward
    FIELD(CIntField, fld_5330, .line = 53300, .initial = -1, .yearly = true); // tax shelter or inactive business? 0 yes, 1 no
};

/** RRSP income. */
class WRENFOLD_API DataWST1F12900 : public CWSBaseData {
public:
    using CWSBaseData::CWSBaseData;
    int Calculate() override;

    FIELD(CFloatField, fld_ws_9908, .line = 9908);          // annuity payments
    FIELD(CFloatField, fld_ws_129_otherslip);
    FIELD(CFloatField, fld_ws_5344_from129);                // only stored
    FIELD(CFloatField, fld_ws_129_fromslip);                // only stored
    FIELD(CFloatField, fld_ws_5508, .line = 55080);         // repayment due under the Home Buyers' Plan and not made
    FIELD(CFloatField, fld_ws_5511, .line = 55110);         // the same under the Lifelong Learning Plan
    FIELD(CFloatField, fld_ws_129_fromT2205);               // withdrawn by the spouse, from a plan that this person paid into
    FIELD(CFloatField, fld_ws_129_reportedBySpouse, .since = 66116); // the same the other way round, of what slips have
    FIELD(CFloatField, fld_ws_129_other);
    FIELD(CFloatField, fld_ws_12900);
};

/** Other income. */
class WRENFOLD_API DataWST1F13000 : public CWSBaseData {
public:
    using CWSBaseData::CWSBaseData;
    int Calculate() override;

    FIELD(CFloatField, fld_ws_fromslip_130);
    FIELD(CFloatField, fld_ws_fromslip_130_crb);            // only stored, like the next two
    FIELD(CFloatField, fld_ws_fromslip_130_crsb);
    FIELD(CFloatField, fld_ws_fromslip_130_crcb);
    FIELD(CFloatField, fld_ws_130_T2205);
    FIELD(CFloatField, fld_ws_other_130);
    FIELD(CFloatField, fld_ws_other_130_6810);              // information: half of recovered exploration and development expenses
    FIELD(CFloatField, fld_ws_other_130_6811);              // information: other property income
    FIELD(CFloatField, fld_ws_130_total);
};

/** Workers' compensation benefits. */
class WRENFOLD_API DataWST1F14400 : public SlipsAndMore {
public:
    using SlipsAndMore::SlipsAndMore;

    FIELD(CFloatField, fld_ws_144_slip);
    FIELD(CFloatField, fld_ws_144_other);
    FIELD(CFloatField, fld_ws_144_total);
};

/** Social assistance payments. */
class WRENFOLD_API DataWST1F14500 : public SlipsAndMore {
public:
    using SlipsAndMore::SlipsAndMore;

    FIELD(CFloatField, fld_ws_145_slip);
    FIELD(CFloatField, fld_ws_145_other);
    FIELD(CFloatField, fld_ws_145_total);
};

/** What a newcomer or emigrant earned while not living in Canada. It decides whether the credits are prorated. */
class WRENFOLD_API DataWST1F15000 : public CWSBaseData {
public:
    using CWSBaseData::CWSBaseData;

    FIELD(CFloatField, fld_5292, .line = 52920);            // from Canada, without what bears tax under Part XIII
    FIELD(CFloatField, fld_5293, .line = 52930);            // from abroad, and what bears that tax
};

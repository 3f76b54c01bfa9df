#include "host/SlipAmounts.h"
#include "core/T1.h"
#include "core/TaxYear2024.h"
#include "schedules/Sch7.h"
#include "slips/SmallSlips.h"
#include "slips/SlipNR4.h"
#include "slips/SlipPRPP.h"
#include "slips/SlipT2202.h"
#include "slips/SlipT3.h"
#include "slips/SlipT4.h"
#include "slips/SlipT4A.h"
#include "slips/SlipT4AOAS.h"
#include "slips/SlipT4AP.h"
#include "slips/SlipT4ARCA.h"
#include "slips/SlipT4E.h"
#include "slips/SlipT4FHSA.h"
#include "slips/SlipT4PS.h"
#include "slips/SlipT4RIF.h"
#include "slips/SlipT4RSP.h"
#include "slips/SlipT5.h"
#include "slips/SlipT5006.h"
#include "slips/SlipT5007.h"
#include "slips/SlipT5013.h"
#include <map>

namespace {

/** A line that the boxes of slips add up to. */
struct Line {
    enum Use {
        Filled,                 // nobody else knows the line's amount
        Proposed,               // a form that this program lacks would add further amounts: people may type the whole
        Open                    // ... would work out the line: people type it
    };

    Line(CFloatField& field, Use use = Filled) : field(&field), use(use) {}
    /** Of another form. */
    template <class Form> Line(const TaxReturn& own, FormKind kind, CFloatField Form::*member) : kind(kind)
    {
        const std::vector<Form*> forms = own.all<Form>();
        field = forms.empty() ? nullptr : &(forms[0]->*member);
    }

    CFloatField* field;         // null if the return lacks the form
    Use use = Filled;
    FormKind kind = T1;
};

/** A box of a slip, the line where it counts, and whether it does. */
struct Row {
    double box;
    Line line;
    bool counts = true;
};
using Rows = std::vector<Row>;

Rows unless(bool isExempt, Rows rows)
{
    for (Row& row : rows)
        row.counts = row.counts && !isExempt;
    return rows;
}

Rows operator+(Rows rows, const Rows& further)
{
    rows.insert(rows.end(), further.begin(), further.end());
    return rows;
}

/** Whose slips they are, and the lines that many slips share. */
struct Person {
    const TaxReturn& own;
    TaxData_T1New& t1 = own.the<TaxData_T1New>();
    const bool isInQuebec = own.info.province == Quebec;        // and claims Quebec's tax on the return of Quebec

    const Line employment = t1.fld_ws_10400.fld_ws_104_fromslip_other;
    const Line annuities = t1.fld_ws_11500.fld_ws_9907;
    const Line pensions = t1.fld_ws_11500.fld_ws_115_fromOtherSlip;
    const Line otherIncome = t1.fld_ws_13000.fld_ws_fromslip_130;
    const Line otherDeductions = t1.fld_ws_23200.fld_ws_232_otherslips_forms;
    const Line tax = t1.fld_ws_43700.fld_ws437_otherthan_quebec;
    const Line quebecTax = t1.fld_ws_43700.fld_ws_5349;
    const Line quebecTaxedIncome = t1.fld_ws_43700.fld_ws_5350;

    // Worked out or completed by forms to come
    const Line dividends = {t1.fld_12000, Line::Proposed};      // all of them
    const Line otherDividends = {t1.fld_12010, Line::Proposed};
    const Line interest = {t1.fld_121, Line::Proposed};
    const Line taxableGains = {t1.fld_127, Line::Proposed};
    const Line donations = {t1.fld_349, Line::Open};
    const Line foreignTax = {t1.fld_405, Line::Open};
};

constexpr double TaxableShare = Tax::InclusionRate / 100;       // of a capital gain

// The table: box, line, condition. A box that isn't here informs, or is part of another one.

Rows rowsOf(const TaxData_Slip_T4& s, const Person& p)
{
    TaxData_T1New& t1 = p.t1;
    const bool claimsVolunteerAmount = t1.fld_ws_b31220 || t1.fld_ws_b31240;
    const bool hasQuebecTax = !p.isInQuebec && !s.box_tax_quebec.isZero();
    return {
        {s.box_14, t1.fld_ws_101},
        {s.box_42, t1.fld_102},
        {s.box_87, t1.fld_10105, !claimsVolunteerAmount},
        {s.box_87, p.employment, claimsVolunteerAmount},
        {s.box_66 + s.box_67, p.otherIncome},
        {s.box_52, t1.fld_206},
        {s.box_20, t1.fld_ws_207.fld_ws_207_fromslip},
        {s.box_44, t1.fld_ws_212.fld_ws_212fromT4},
        {s.box_77, t1.fld_ws_229_fromslip},
        {s.box_43, t1.fld_244},
        {s.box_39 + s.box_41 + s.box_91 + s.box_92, t1.fld_ws_24900.fld_ws_249_from_slip},
        {s.box_91 + s.box_92, {t1.fld_24901, Line::Open}},
        {s.box_16 + s.box_16A + s.box_17 + s.box_17A, {t1.fld_308, Line::Open}},
        {s.box_16 + s.box_16A + s.box_17 + s.box_17A, {t1.fld_22215, Line::Open}},
        {s.box_18, {t1.fld_312, Line::Open}},
        {s.box_55, t1.fld_31205, p.isInQuebec},
        {s.box_85, t1.fld_ws_medexp_fromslip, s.box_85_claimed},
        {s.box_46, p.donations},
        {s.box_22, p.tax},
        {s.box_tax_quebec, p.quebecTax, hasQuebecTax},
        {s.box_14, p.quebecTaxedIncome, hasQuebecTax},
    };
}

Rows rowsOf(const TaxData_Slip_T4A& s, const Person& p)
{
    TaxData_T1New& t1 = p.t1;
    const bool isPension = t1.IsAgeNotUnder65() || s.box_spouseofdeath;
    const double wageLoss = atLeastZero(s.box_107 - s.box_wageloss_premium_9916);
    return unless(s.box_isIndian, {
        {s.box_16, t1.fld_ws_11500.fld_115_box16_t4a},
        {s.box_24, p.annuities, isPension},
        {s.box_24, p.otherIncome, !isPension},
        {s.box_133 + s.box_194, p.pensions, isPension},
        {s.box_133 + s.box_194, p.otherIncome, !isPension},
        {s.box_125 + s.box_128, p.pensions},
        {s.box_28, p.employment, s.box_28_F10400 && !s.box_28_included},
        {s.box_28, p.otherIncome, !s.box_28_F10400 && !s.box_28_included},
        {s.box_30, p.otherIncome, !s.box_30_NotIncome},
        {s.box_104 - s.box_28_code04_researchexp, p.employment, s.box_104 > s.box_28_code04_researchexp},
        {wageLoss, t1.fld_ws_10400.fld_ws_104_fromslip_wagelossrep},
        {s.box_118 + s.box_119 + s.box_127 + s.box_132 + s.box_152, p.employment},
        {s.box_18 + s.box_40 + s.box_42 + s.box_109 + s.box_117 + s.box_123 + s.box_129 + s.box_130 + s.box_134 + s.box_136, p.otherIncome},
        {s.box_150 + s.box_154 + s.box_156 + s.box_196 + s.box_197 + s.box_198 + s.box_199 + s.box_200 + s.box_202, p.otherIncome},
        {s.box_203 + s.box_204 + s.box_205 + s.box_210 + s.box_211, p.otherIncome},
        {s.box_106, p.otherIncome},                             // part of it is exempt, as of the next
        {s.box_105, t1.fld_13010, s.box_105_edueligible != TaxData_Slip_T4A::FullyExempt},
        {s.box_131, t1.fld_125},
    }) + Rows{
        {s.box_wageloss_premium_9916, t1.fld_ws_10400.fld_ws_9916},
        {s.box_wageloss_premium_9916, t1.fld_103},
        {s.box_34, t1.fld_206},
        {s.box_fn_rpp, t1.fld_ws_207.fld_ws_207_fromslip, !s.box_32_CanNotClaimLine207},
        {s.box_201, p.otherDeductions},
        {s.box_196, t1.fld_ws_25600.fld_ws256_from_slipT4Ebox21},
        {s.box_135, t1.fld_ws_medexp_fromslip, s.box_135_claimed},
        {s.box_46, p.donations},
        {s.box_22, p.tax, !s.box_not_5345},
    };
}

Rows rowsOf(const TaxData_Slip_T4AP& s, const Person& p)
{
    TaxData_T1New& t1 = p.t1;
    const bool hasQuebecTax = !p.isInQuebec && !s.box_qc_tax.isZero();
    return unless(s.box_IsIndian, {
        {s.box_20, t1.fld_114},
        {s.box_16, t1.fld_11410},
        {s.box_21, t1.fld_ws_5555},                             // months
        {s.box_23, t1.fld_ws_5540},
        {s.box_14, t1.fld_ws_5566},
    }) + Rows{
        {s.box_22, p.tax},
        {s.box_qc_tax, p.quebecTax, hasQuebecTax},
        {s.box_20, p.quebecTaxedIncome, hasQuebecTax},
    };
}

Rows rowsOf(const CSlipData_T4AOAS& s, const Person& p)
{
    TaxData_T1New& t1 = p.t1;
    const bool hasQuebecTax = !p.isInQuebec && !s.box_23.isZero();
    return {
        {s.box_18, t1.fld_113},
        {s.box_21, t1.fld_146},
        {s.box_20, t1.fld_ws_23200.fld_ws_232_5351},
        {s.box_22, p.tax},
        {s.box_23, p.quebecTax, hasQuebecTax},
        {s.box_18 + s.box_21, p.quebecTaxedIncome, hasQuebecTax},
    };
}

Rows rowsOf(const TaxData_Slip_T4E& s, const Person& p)
{
    TaxData_T1New& t1 = p.t1;
    const bool hasQuebecTax = !p.isInQuebec && !s.box_23.isZero();
    return unless(s.box_IsIndian, {
        {s.box_14, t1.fld_119},
        {s.box_36 + s.box_37, t1.fld_11905},
        {s.box_21, t1.fld_ws_25600.fld_ws256_from_slipT4Ebox21},
        {s.box_30, t1.fld_ws_23200.fld_ws_232_5479},
    }) + Rows{
        {s.box_22, p.tax},
        {s.box_23, p.quebecTax, hasQuebecTax},
        {s.box_14, p.quebecTaxedIncome, hasQuebecTax},
    };
}

Rows rowsOf(const TaxData_Slip_T4PS& s, const Person& p)
{
    return {
        {s.box_25 + s.box_31, p.dividends},
        {s.box_25, p.otherDividends},
        {s.box_34 * TaxableShare, p.taxableGains},
        {s.box_35, p.employment},
        {s.box_36, p.t1.fld_ws_229_fromslip},
        {s.box_37, p.interest},
        {s.box_39, p.foreignTax},
    };
}

Rows rowsOf(const TaxData_Slip_T3& s, const Person& p)
{
    const double gains = s.box_52.claimed - s.box_58.claimed + s.box_53.claimed - s.box_59.claimed;
    return {
        {s.box_32.claimed + s.box_50.claimed, p.dividends},
        {s.box_32.claimed, p.otherDividends},
        {s.box_25.claimed, p.interest},
        {gains * TaxableShare, p.taxableGains},
        {s.box_31.claimed, p.pensions},
        {s.box_22.claimed, p.otherIncome},
        {s.box_24.claimed, p.otherIncome, !s.box_24_T2125},
        {s.box_26.claimed, p.otherIncome, !s.box_26_T2125},
        {s.box_35.claimed, p.otherIncome},                      // part of it is exempt
        {s.box_33.claimed + s.box_34.claimed, p.foreignTax},
        {s.box_38.claimed, p.t1.fld_456},
    };
}

Rows rowsOf(const TaxData_Slip_T5& s, const Person& p)
{
    const bool isPension = p.t1.IsAgeNotUnder65() || s.box_spousedeceased;
    return {
        {s.box_11.claimed + s.box_25.claimed, p.dividends},
        {s.box_11.claimed, p.otherDividends},
        {s.box_13.claimed + s.box_14.claimed + s.box_15.claimed, p.interest},
        {s.box_17.claimed, p.employment, s.box_17_workorinvention},
        {s.box_17.claimed, p.interest, !s.box_17_workorinvention},
        {s.box_18.claimed * TaxableShare, p.taxableGains},      // box 34 is part of it
        {s.box_19.claimed, p.annuities, isPension},
        {s.box_19.claimed, p.interest, !isPension},
        {s.box_16.claimed, p.foreignTax},
    };
}

Rows rowsOf(const TaxData_Slip_T5013& s, const Person& p)
{
    TaxData_T1New& t1 = p.t1;
    Rows rows = {
        {s.box_130 + s.box_133, p.dividends},
        {s.box_130, p.otherDividends},
        {s.box_128 + s.box_135 + s.box_146, p.interest},
        {(s.box_151.isZero() ? s.box_30 : s.box_151) * TaxableShare, p.taxableGains},
        {s.box_104, t1.fld_ws_12200.partnerships[1].fld_partnership},
        {s.box_107, {t1.fld_126, Line::Proposed}},
        {s.box_101, {t1.fld_141, Line::Proposed}},
        {s.box_103, {t1.fld_143, Line::Proposed}},
        {s.box_114, p.otherIncome},
        {s.box_137, t1.fld_21699},
        {s.box_210, {t1.fld_221, Line::Proposed}},
        {s.box_109, t1.fld_ws_25100.fld_251_fromslip},
        {s.box_171 + s.box_172, p.foreignTax},
        {s.box_236, t1.fld_47555},
        {s.box_168, p.tax},
    };
    for (Row& row : rows)
        row.box *= s.box_percent / 100;
    return rows;
}

Rows rowsOf(const TaxData_Slip_T5006& s, const Person& p)
{
    return {{s.box_8 - s.box_8_assis + s.box_10 - s.box_10_assis, p.t1.fld_ws_41300.fld_413_fromT5006}};
}

Rows rowsOf(const TaxData_Slip_T4RSP& s, const Person& p)
{
    TaxData_T1New& t1 = p.t1;
    const bool isPension = t1.IsAgeNotUnder65() || s.box_bSpouseDeath;
    return {
        {s.box_16, t1.fld_ws_129.fld_ws_9908},
        {s.box_16, {t1.fld_ws_31400.fld_ws314_7, Line::Proposed}, isPension},
        {s.box_18 + s.box_20 + s.box_22 + s.box_26 + s.box_34 + atLeastZero(s.box_28), t1.fld_ws_129.fld_ws_129_otherslip},
        {atLeastZero(-s.box_28), p.otherDeductions},
        {s.box_25, {p.own, Sch7, &TaxData_Sch7::fld_263}},
        {s.box_27, {p.own, Sch7, &TaxData_Sch7::fld_247}},
        {s.box_30, p.tax, !s.box_bSpouseRRSP},                  // otherwise the spouse claims it
    };
}

Rows rowsOf(const TaxData_Slip_T4RIF& s, const Person& p)
{
    const bool isPension = p.t1.IsAgeNotUnder65() || s.box_spousedeath;
    const bool hasQuebecTax = !p.isInQuebec && !s.box_qc_tax.isZero();
    return {
        {s.box_16 + s.box_20, p.annuities, isPension},
        {s.box_16 + s.box_20, p.otherIncome, !isPension},
        {s.box_18 + atLeastZero(s.box_22), p.otherIncome},
        {atLeastZero(-s.box_22), p.otherDeductions},
        {s.box_28, p.tax},
        {s.box_qc_tax, p.quebecTax, hasQuebecTax},
        {s.box_16, p.quebecTaxedIncome, hasQuebecTax},
    };
}

Rows rowsOf(const TaxData_Slip_T4FHSA& s, const Person& p)
{
    TaxData_T1New& t1 = p.t1;
    return {
        {s.box_22, t1.fld_12905},
        {s.box_24 + s.box_28, t1.fld_12906},
        {s.box_26, t1.fld_12905, !s.box_26_is_bene},
        {s.box_26, t1.fld_12906, s.box_26_is_bene},
        {s.box_18, {t1.fld_20805, Line::Open}},
        {s.box_30, p.tax},
    };
}

Rows rowsOf(const TaxData_Slip_T4ARCA& s, const Person& p)
{
    return {{s.box_12 + s.box_14 + s.box_16 + s.box_18 + s.box_20, p.otherIncome}, {s.box_22, p.tax}};
}

Rows rowsOf(const TaxData_Slip_PRPP& s, const Person& p)
{
    return {
        {s.box_EmployerAmt, p.t1.fld_20810},
        {s.box_EmployerAmt, {p.own, Sch7, &TaxData_Sch7::fld_PRPPAmt}},
        {s.box_EmployeeAmtCurYear, {p.own, Sch7, &TaxData_Sch7::fld_ws_prpp_2}},
        {s.box_EmployeeAmtPriorYear, {p.own, Sch7, &TaxData_Sch7::fld_ws_prpp_3}},
    };
}

Rows rowsOf(const TaxData_Slip_T2202& s, const Person& p) { return {{s.box_TotalFee, {p.t1.fld_323, Line::Open}}}; }

Rows rowsOf(const CSlipData_T5007& s, const Person& p) { return {{s.box_10, p.t1.fld_ws_14400.fld_ws_144_slip, !s.fld_bIsIndian}}; }

Rows rowsOf(const TaxData_Slip_RC62& s, const Person& p)
{
    return {{s.box_10, p.t1.fld_ws_11700.fld_UCCB_FromRC62}, {s.box_12, p.t1.fld_ws_213.fld_ws_213_rc62}};
}

Rows rowsOf(const TaxData_Slip_RC210& s, const Person& p) { return {{s.box_10 + s.box_11, {p.t1.fld_453, Line::Open}}}; }

// Their sums

struct Sum {
    Line line;
    double amount = 0;
};

class Sums {
public:
    explicit Sums(const TaxReturn& own) : m_person{own}
    {
        add<TaxData_Slip_T4, TaxData_Slip_T4A, TaxData_Slip_T4AP, CSlipData_T4AOAS, TaxData_Slip_T4E, TaxData_Slip_T4PS, TaxData_Slip_T3,
            TaxData_Slip_T5, TaxData_Slip_T5013, TaxData_Slip_T5006, TaxData_Slip_T4RSP, TaxData_Slip_T4RIF, TaxData_Slip_T4FHSA,
            TaxData_Slip_T4ARCA, TaxData_Slip_PRPP, TaxData_Slip_T2202, CSlipData_T5007, TaxData_Slip_RC62, TaxData_Slip_RC210>();
        exemptOnce();
    }

    std::map<CFloatField*, Sum> lines;          // all that slips can fill, also those without any slip now
    std::vector<FormKind> missingForms;

private:
    template <class... Slip> void add() { (addSlips<Slip>(), ...); }

    template <class Slip> void addSlips()
    {
        static const Slip none;
        for (const Row& row : rowsOf(none, m_person)) {
            if (row.line.field)
                lines.try_emplace(row.line.field, Sum{row.line});
        }
        for (const Slip* slip : m_person.own.all<Slip>()) {
            for (const Row& row : rowsOf(*slip, m_person)) {
                if (!row.counts || isZero(row.box))
                    continue;
                if (row.line.field)
                    lines.at(row.line.field).amount += row.box;
                else
                    missingForms.push_back(row.line.kind);
            }
        }
    }

    /** What is exempt only once, however many slips there are. */
    void exemptOnce()
    {
        double scholarships = 0, deathBenefits = 0;
        for (const TaxData_Slip_T4A* slip : m_person.own.all<TaxData_Slip_T4A>()) {
            if (slip->box_isIndian)
                continue;
            deathBenefits += slip->box_106;
            if (slip->box_105_edueligible == TaxData_Slip_T4A::PartlyExempt)
                scholarships += slip->box_105;
        }
        for (const TaxData_Slip_T3* slip : m_person.own.all<TaxData_Slip_T3>())
            deathBenefits += slip->box_35.claimed;
        lines.at(&m_person.t1.fld_13010).amount -= std::min(scholarships, Tax::ScholarshipExemption);
        lines.at(m_person.otherIncome.field).amount -= std::min(deathBenefits, Tax::DeathBenefitExemption);
    }

    const Person m_person;
};

/** Advance payments are taken back only out of the workers benefit itself, and from the spouse who claims it for both. */
double advancesToReturn(const TaxReturn& own, const TaxReturn* spouse)
{
    double advances = own.total(&TaxData_Slip_RC210::box_10) + own.total(&TaxData_Slip_RC210::box_11);
    if (spouse && spouse->the<TaxData_T1New>().fld_453.isZero())
        advances += spouse->total(&TaxData_Slip_RC210::box_10);
    return std::min<double>(advances, own.the<TaxData_T1New>().fld_453);
}

/** What is no line of the return: texts, rates, and amounts that are only filed. */
void carryDetails(const TaxReturn& own, TaxData_T1New& t1)
{
    QStringList partnerships;
    t1.m_dLimitedPartnershipLossCF = 0;
    for (const TaxData_Slip_T5013* slip : own.all<TaxData_Slip_T5013>()) {
        t1.m_dLimitedPartnershipLossCF += slip->box_108 * slip->box_percent / 100;
        if (!slip->box_104.isZero())
            partnerships += slip->box_name;
    }
    t1.fld_ws_12200.partnerships[1].fld_partnership_specify = partnerships.join(", ").left(t1.fld_ws_12200.partnerships[1].fld_partnership_specify.maxLength);

    t1.fld_ws_ei_repay_rate = 0;
    for (const TaxData_Slip_T4E* slip : own.all<TaxData_Slip_T4E>())
        t1.fld_ws_ei_repay_rate.atLeast(slip->box_7);

    t1.m_dSupport53450 = t1.m_dSupport53650 = 0;
    for (const TaxData_Slip_T4A* slip : own.all<TaxData_Slip_T4A>())
        t1.m_dSupport53450 += slip->box_not_5345 ? 0.0 : slip->box_22;
    for (const TaxData_Slip_T3* slip : own.all<TaxData_Slip_T3>())
        t1.m_dSupport53650 += slip->box_26_53650 ? slip->box_26.claimed : 0.0;
}

}

void carrySlips(TaxReturn& own, const TaxReturn* spouse)
{
    auto& t1 = own.the<TaxData_T1New>();
    Sums sums(own);
    if (spouse) {
        for (const TaxData_Slip_T4RSP* slip : spouse->all<TaxData_Slip_T4RSP>())
            sums.lines.at(&t1.fld_ws_43700.fld_ws437_otherthan_quebec).amount += slip->box_bSpouseRRSP ? slip->box_30 : 0.0;
    }
    for (const auto& [field, sum] : sums.lines) {
        if (sum.line.use == Line::Filled)
            own.supply(*field, sum.amount);
        else if (sum.line.use == Line::Proposed)
            own.propose(*field, sum.amount);
    }
    own.supply(t1.fld_41500, advancesToReturn(own, spouse));
    carryDetails(own, t1);
    t1.fld_ws_14500.fld_ws_145_slip = 0;        // until both returns have a net income
}

double socialAssistance(const TaxReturn& own, const TaxReturn* spouse)
{
    const auto slips = [](const TaxReturn& of) {
        double sum = 0;
        for (const CSlipData_T5007* slip : of.all<CSlipData_T5007>())
            sum += slip->fld_bIsIndian ? 0.0 : slip->box_11;
        return sum;
    };
    const auto& t1 = own.the<TaxData_T1New>();
    if (!t1.HasSpouse())
        return slips(own);
    const double income = t1.fld_236;
    const double spouses = spouse ? spouse->the<TaxData_T1New>().fld_236 : t1.fld_ws_spouseinc.fld_SpouseIncomeLine236;
    return (income < spouses ? 0 : slips(own)) + (spouse && income > spouses ? slips(*spouse) : 0);
}

std::vector<FormKind> formsForSlips(const TaxReturn& own) { return Sums(own).missingForms; }

std::vector<TaxReturn::Message> linesToComplete(const TaxReturn& own)
{
    std::vector<TaxReturn::Message> messages;
    auto& t1 = own.the<TaxData_T1New>();
    for (const auto& [field, sum] : Sums(own).lines) {
        const QString line = QString::number(field->line);
        if (sum.line.use == Line::Open && field->isZero() && !isZero(sum.amount))
            messages.push_back({&t1, QString("Line %1 is still empty, though your slips have an amount that counts there. This program"
                                             " can't work out the line yet: please type it.").arg(line), false});
        else if (sum.line.use == Line::Proposed && field->line && exceeds(sum.amount, *field))
            messages.push_back({&t1, QString("Please confirm line %1: it is less than what your slips give for it.").arg(line), false});
    }
    return messages;
}

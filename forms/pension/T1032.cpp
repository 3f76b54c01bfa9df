#include "forms/pension/T1032.h"
#include "core/TaxYear.h"
#include "corvane/Filing.h"

namespace {

constexpr double MonthsOfYear = 12, LargestShare = 0.5;

bool isUnder65(int age) { return age < 65; }

}

int DataWST1032F68020::Calculate()
{
    fld_6802.atLeast(0);
    fld_IneligiblePensionIncome.atLeast(0);
    fld_IneligiblePensionIncome.atMost(fld_6802);
    return 0;
}

TaxData_T1032_New::TaxData_T1032_New() : CTaxData_Form(T1032) {}

void TaxData_T1032_New::SyncSharedData(const CTaxData_Form& spouses)
{
    const auto* theirs = dynamic_cast<const TaxData_T1032_New*>(&spouses);
    if (!theirs)
        return;
    if (theirs->fld_IsPensioner == No && fld_IsPensioner == NotAnswered) {
        const CFloatField& ineligible = theirs->fld_ws_68020.fld_IneligiblePensionIncome;
        const std::pair<CField&, const CField&> election[] = {
            {fld_ws_68020.fld_IneligiblePensionIncome, ineligible}, {fld_bOverwriteMonth, theirs->fld_bOverwriteMonth},
            {fld_68030, theirs->fld_68030}, {fld_E_overwrite, theirs->fld_E_overwrite}, {fld_ElectedSplitAmt, theirs->fld_ElectedSplitAmt}};
        for (const auto& [own, other] : election) {
            if (other.isEntered())
                own.copy(other);
        }
    }
    if (theirs->fld_IsPensioner == fld_IsPensioner)
        fld_IsPensioner.forgetEntry();
}

const CField* TaxData_T1032_New::placeOf(int) const
{
    if (followsPensioners())
        return &fld_IsPensioner;
    return &fld_E_overwrite;
}

// Whom Step 4, Part B is about, and whose pension it is

bool TaxData_T1032_New::isTransfereeUnder65() const { return isUnder65(fld_IsPensioner == Yes ? m_iSpouseAge : m_iAge); }
bool TaxData_T1032_New::isPensionerUnder65() const { return isUnder65(fld_IsPensioner == Yes ? m_iAge : m_iSpouseAge); }

void TaxData_T1032_New::calculateMost()
{
    fld_TaxYear = QString::number(TaxYear);
    for (auto* typed : {&fld_68025, &fld_68026, &fld_68030})
        typed->atLeast(0);
    fld_ws_68020.Calculate();
    fld_68020 = fld_ws_68020.fld_6802;                                                      // line 1
    fld_after_68025 = atLeastZero(fld_68020 - fld_68025);                                   // line 3

    fld_Line6 = fld_after_68025;
    fld_Line7 = atLeastZero(Tax::SplitPensionLimit - fld_Line6);
    fld_Line8 = std::min(fld_68026.value, fld_Line7.value);

    fld_68025_1 = fld_68025;                                                                // line 9
    fld_FromLine3 = fld_after_68025;                                                        // line 10
    fld_FromLine8 = fld_Line8;                                                              // line 11
    fld_Line12 = fld_FromLine3 + fld_FromLine8;
    fld_FromLine12 = fld_Line12;                                                            // line 14
    fld_Line15 = atLeastZero(Tax::SplitPensionLimit - fld_FromLine12);
    fld_Line16 = std::min(fld_68025.value, fld_Line15.value);
    fld_Line17 = fld_after_68025 + fld_Line8 + fld_Line16;

    fld_68030.fillUnless(fld_bOverwriteMonth, MonthsOfYear);
    fld_68030.atMost(m_bMaySplit ? MonthsOfYear : 0);
    fld_LineC_1 = fld_Line17;
    fld_Line18_D = fld_Line17 * (fld_68030 / MonthsOfYear);                                 // line 18
    fld_FullSplitPension = fld_Line18_D;                                                    // line 19
    fld_MaxSplitPension = LargestShare * fld_FullSplitPension;                              // line 21
}

/** Steps 2 and 3. */
int TaxData_T1032_New::CalculateMaxSplitInc()
{
    calculateMost();
    fld_ElectedSplitAmt.fillUnless(fld_E_overwrite, fld_E_overwrite ? m_dBestSplit : fld_MaxSplitPension.value);    // line 22
    fld_ElectedSplitAmt.atMost(fld_MaxSplitPension);
    fld_ElectedSplitAmt.atLeast(0);
    fld_ws_MaxM = atLeastZero(fld_ElectedSplitAmt - fld_ws_68020.fld_IneligiblePensionIncome);
    return 0;
}

/** Step 4. */
int TaxData_T1032_New::CalculatePensionInc()
{
    fld_F68020 = fld_68020;                                                                 // line 23
    const bool hasRCA = fld_Line8.isPresent();
    const double shareOfRCA = hasRCA ? div(fld_Line8, fld_Line17, 0) : 0;
    fld_ElectedAmt = fld_ElectedAmt_1 = hasRCA ? fld_ElectedSplitAmt.value : 0.0;           // lines 24 and 28
    fld_FromLine8_2 = hasRCA ? fld_Line8.value : 0.0;                                       // line 25
    fld_FromLine17 = hasRCA ? fld_Line17.value : 0.0;                                       // line 26
    fld_Line27 = shareOfRCA;
    fld_Line29 = shareOfRCA * fld_ElectedSplitAmt;
    fld_Line30_J = fld_ElectedSplitAmt - fld_Line29;
    fld_PensionIncAmtPensioner = atLeastZero(fld_F68020 - fld_Line30_J);                    // line 31

    fld_ws_overwrite_line33 = fld_ws_overwrite_line33 && isTransfereeUnder65();
    fld_Line33_M.fillUnless(fld_ws_overwrite_line33, isTransfereeUnder65() ? splitIncomeUnder65() : fld_Line30_J.value);
    fld_PensionIncAmtReceivingSpouse = fld_Line33_M + fld_LineL;                            // line 34
    return 0;
}

/** Line 33 by the form's Note 2. It matters up to the pension income amount. */
double TaxData_T1032_New::splitIncomeUnder65() const
{
    const double counted = std::min({fld_ws_MaxM.value, fld_ElectedSplitAmt.value, fld_Line30_J.value});
    if (counted >= Tax::PensionAmount)
        return counted;
    const double eligible = fld_68020 - fld_ws_68020.fld_IneligiblePensionIncome;
    if (LargestShare * eligible >= Tax::PensionAmount)
        return fld_Line30_J;
    return std::min({fld_ElectedSplitAmt.value, fld_Line30_J.value, LargestShare * eligible * (fld_68030 / MonthsOfYear)});
}

/** Step 5. */
int TaxData_T1032_New::CalculateIncomeTax()
{
    fld_ElectedSplitAmt_1 = fld_ElectedSplitAmt;
    fld_LineC_2 = fld_Line17;
    if (fld_IsPensioner == Yes)
        fld_68040.fillUnless(fld_6804_overwrite, m_dPensionTaxDeducted);                    // line 35
    fld_68040.atLeast(0);
    fld_68040.atMost(fld_Line17);
    fld_68050 = div(fld_ElectedSplitAmt, fld_Line17, 0) * fld_68040;                        // line 36
    fld_68050_1 = fld_68050_2 = fld_68050;
    return 0;
}

int TaxData_T1032_New::CalculateIncomeTaxAfterAdjustment()
{
    fld_Line437Pensioner = atLeastZero(fld_TaxPensioner - fld_68050);
    fld_Line437Pensionee = fld_TaxPensionee + fld_68050;
    return 0;
}

double TaxData_T1032_New::getF5344() const
{
    if (fld_ws_68020.fld_IneligiblePensionIncome.isZero() || !isTransfereeUnder65())
        return 0;
    return atLeastZero(fld_ElectedSplitAmt - fld_Line33_M);
}

/** Where people type line 35. */
const CField& TaxData_T1032_New::taxDeducted() const
{
    return fld_IsPensioner == Yes ? static_cast<const CField&>(fld_6804_overwrite) : fld_68040;
}

int TaxData_T1032_New::Validate(unsigned char, std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    const bool isFilledInHere = !followsPensioners(), isPensioners = fld_IsPensioner == Yes;
    const bool lacksPension = isPensioners && fld_Line17.isZero();
    reportIf(lacksPension, fld_68020,
             "You have no pension income that can be split. Please add its slip, or remove Form T1032.");
    const bool splitsNothing = m_bMaySplit && fld_ElectedSplitAmt.isZero() && !fld_ElectedSplitAmt.isEntered();
    reportIf(isFilledInHere && splitsNothing && !lacksPension, fld_E_overwrite,
             "Please enter on line 22 how much of the pension you split, or remove Form T1032.");
    const bool hasBenefitsFrom65 = fld_68026.isPresent() || fld_68025.isPresent();
    reportIf(isFilledInHere && fld_IsPensioner != NotAnswered && isPensionerUnder65() && hasBenefitsFrom65,
             fld_68026.isPresent() ? fld_68026 : fld_68025,
             "Field 68025/68026 cannot be claimed if the pension transferor is under age 65 in tax year.");
    const bool isNoteAboutTransferee = fld_IsPensioner == No && isTransfereeUnder65() && !isPensionerUnder65();
    reportIf(!isCoupledReturn() && isNoteAboutTransferee && !fld_LineM_review, fld_LineM_review,
             "Please read the note in Step 4, and tick the box beside it.");
    const double income = fld_68026 + fld_68020 + fld_68025;
    reportIf(isFilledInHere && fld_68040.isPresent() && std::trunc(income) == std::trunc(fld_68040), taxDeducted(),
             "The tax in field 68040 can't be as much as the whole pension: please correct it.");
    return reportIf.count();
}

void TaxData_T1032_New::Warning(std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    reportIf(!followsPensioners() && fld_ElectedSplitAmt.isPresent() && fld_68040.isZero() && !fld_68040.isEntered(), taxDeducted(),
             "Please enter the tax that was deducted from this pension, or confirm that there was none.");
}

void TaxData_T1032_New::WriteNetfile(unsigned char, NetfileGenObjParamStru& filing)
{
    if (fld_ElectedSplitAmt.isZero() || fld_IsPensioner == NotAnswered)
        return;
    NETFILE_DOLLAR_FIELD_Func(fld_68020.line, fld_68020, filing);
    NETFILE_DOLLAR_FIELD_Func(fld_68025.line, fld_68025, filing);
    if (!isZero(fld_68030 - MonthsOfYear))
        NETFILE_NUMERIC_VALUE_Func(fld_68030.line, fld_68030, filing);
    NETFILE_DOLLARCENT_VALUE_Func(fld_68040.line, fld_68040, filing);
    NETFILE_DOLLARCENT_VALUE_Func(fld_68050.line, fld_68050, filing);
    NETFILE_DOLLAR_FIELD_Func(fld_68026.line, fld_68026, filing);
}

#include "corvane/SharedCredits.h"

void CWSAgeAmtData::SetAgeParameter(double largest, double threshold, double rate, double daysInYear, double days, bool isEntitled,
                                    double netIncome)
{
    const double partOfYear = div(days, daysInYear, 0);
    fld_age_largest = largest * partOfYear;
    fld_age_threshold = threshold * partOfYear;
    fld_age_netincome = netIncome;
    m_rate = rate;
    m_isEntitled = isEntitled;
}

int CWSAgeAmtData::Calculate()
{
    fld_age_excess = atLeastZero(fld_age_netincome - fld_age_threshold);
    fld_age_reduction = m_rate * fld_age_excess;
    fld_age_amount = m_isEntitled ? atLeastZero(fld_age_largest - fld_age_reduction) : 0;
    return 0;
}

void CWSDisabilityTransferAmtData::SetF5848Parameter(double disabilityAmount, double supplement, double careThreshold)
{
    m_disabilityAmount = disabilityAmount;
    m_supplement = supplement;
    m_careThreshold = careThreshold;
}

int CWSDisabilityTransferAmtData::Calculate()
{
    const double supplement = atLeastZero(m_supplement - atLeastZero(fld_dep_care - m_careThreshold));
    fld_dep_disability = fld_idxDep > 0 && !isClaimedBySpouse ? m_disabilityAmount + supplement : 0;
    fld_dep_transfer = std::min(fld_dep_disability.value, atLeastZero(fld_dep_disability + fld_dep_credits - fld_dep_taxableincome));
    return 0;
}

double DataWSAdoptionExpense::CalcResult(double limit)
{
    fld_adoption_total = 0;
    for (AdoptedChild& child : children) {
        child.fld_adoption.atLeast(0);
        fld_adoption_total = fld_adoption_total + std::min(child.fld_adoption.value, limit);
    }
    return fld_adoption_total;
}

double CWSMedicalExpAdjustmentData::allowable(double expenses, double netIncome, double threshold, double rate, double largest)
{
    const double aboveThreshold = atLeastZero(expenses - std::min(rate * atLeastZero(netIncome), threshold));
    return isPresent(largest) ? std::min(aboveThreshold, largest) : aboveThreshold;
}

int CWSMedicalExpAdjustmentData::Calculate()
{
    fld_dep_allowable = allowable(fld_dep_medexp, fld_dep_netincome, m_threshold, m_rate, m_largest);
    return 0;
}

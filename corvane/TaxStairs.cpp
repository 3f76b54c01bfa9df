#include "corvane/TaxStairs.h"
#include "corvane/Amounts.h"

void STRUCT_TAX_STAIRS_JURISDICTION::addLevel(double threshold, double rate, double taxAtThreshold)
{
    m_levels.push_back({threshold, rate, taxAtThreshold});
}

int STRUCT_TAX_STAIRS_JURISDICTION::levelOf(double income) const
{
    const auto above = std::find_if(m_levels.begin(), m_levels.end(), [=](const Level& level) { return income <= level.threshold; });
    return m_levels.empty() ? 0 : std::max(1, int(above - m_levels.begin()));
}

void STRUCT_TAX_STAIRS_JURISDICTION::CalcAlgoForSetFieldsToCalcTax(double income, double& threshold, double& rate,
                                                                   double& taxAtThreshold) const
{
    const Level level = m_levels.empty() ? Level{} : m_levels[levelOf(income) - 1];
    threshold = level.threshold;
    rate = level.rate;
    taxAtThreshold = level.taxAtThreshold;
}

bool STRUCT_TAX_STAIRS_JURISDICTION::CalcAlgoForSpouseF260S2(double income, double& atLowestRate) const
{
    if (m_levels.empty())
        return false;
    double threshold, rate, taxAtThreshold;
    CalcAlgoForSetFieldsToCalcTax(income, threshold, rate, taxAtThreshold);
    atLowestRate = div((income - threshold) * rate + taxAtThreshold, m_levels[0].rate, 0);
    return true;
}

void STRUCT_TAX_STAIRS_JURISDICTION::GetIncomeThresholds(std::list<double>& thresholds) const
{
    for (const Level& level : m_levels) {
        if (level.threshold > 0)
            thresholds.push_back(level.threshold);
    }
}

#include "host/Foresight.h"
#include <algorithm>

double Foresight::cheapest(const std::vector<double>& amounts)
{
    m_amounts = amounts.size();
    if (m_costs.size() < m_amounts)
        return amounts[m_costs.size()];
    constexpr double WorthIt = 100;         // since provincial tax isn't in the costs
    const auto least = std::min_element(m_costs.begin(), m_costs.end());
    return *least < m_costs[0] - WorthIt ? amounts[least - m_costs.begin()] : amounts[0];
}

bool Foresight::learn(double cost)
{
    const auto first = std::find_if(m_lines.begin(), m_lines.end(), [](const auto& line) { return !line.second; });
    if (first == m_lines.end()) {
        const bool isTrial = m_costs.size() < m_amounts;
        if (isTrial)
            m_costs.push_back(cost);
        return isTrial;
    }
    const int settled = first->first.first;                 // later steps wait for what this one makes of it
    for (auto& [asked, amount] : m_lines) {
        const auto [step, line] = asked;
        if (step == settled && !amount)
            amount = *line;
    }
    return true;
}

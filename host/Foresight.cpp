#include "host/Foresight.h"
#include <algorithm>

bool Foresight::mustTry(double amount)
{
    const bool isNew = !m_costs.count(amount);
    m_trial = isNew ? std::optional(amount) : std::nullopt;
    return isNew;
}

double Foresight::cheapest(const std::vector<double>& amounts, double most)
{
    constexpr double WorthIt = 100;         // since provincial tax isn't in the costs
    for (const double amount : amounts) {
        if (mustTry(amount))
            return amount;
    }
    const double least = std::ranges::min(amounts, {}, [this](double amount) { return m_costs[amount]; });
    return cheapestNear(m_costs[least] < m_costs[amounts[0]] - WorthIt ? least : amounts[0], most);
}

/** Costs rise or fall steadily up to where a rate or a credit changes: short steps tell the direction, and longer ones lead there. */
double Foresight::cheapestNear(double amount, double most)
{
    constexpr double Stride = 4, Rounding = 0.015;
    for (double step = Stride * Stride; step >= 1;) {
        const double former = amount;
        for (const double next : {std::max(former - step, 0.0), std::min(former + step, most)}) {
            if (mustTry(next))
                return next;
            if (m_costs[next] < m_costs[amount] - Rounding)
                amount = next;
        }
        step = amount == former ? step / Stride : step * Stride;
    }
    return amount;
}

bool Foresight::learn(double cost)
{
    const auto first = std::find_if(m_lines.begin(), m_lines.end(), [](const auto& line) { return !line.second; });
    if (first == m_lines.end()) {
        const std::optional<double> tried = std::exchange(m_trial, {});
        if (tried)
            m_costs[*tried] = cost;
        return tried.has_value();
    }
    const int settled = first->first.first;                 // later steps wait for what this one makes of it
    for (auto& [asked, amount] : m_lines) {
        const auto [step, line] = asked;
        if (step == settled && !amount)
            amount = *line;
    }
    return true;
}

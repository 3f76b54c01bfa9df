#include "returns/Foresight.h"
#include <algorithm>

bool Foresight::mustTry(const CField& field, double amount)
{
    const bool isNew = !m_costs.count({&field, amount});
    if (isNew)
        m_trial = {&field, amount};
    return isNew;
}

double Foresight::cheapest(const CField& field, const std::vector<double>& amounts, double worthIt)
{
    if (isTrial())
        return amounts[0];
    for (const double amount : amounts) {
        if (mustTry(field, amount))
            return amount;
    }
    const auto cost = [&](double amount) { return m_costs[{&field, amount}]; };
    const double least = std::ranges::min(amounts, {}, cost);
    return cost(least) < cost(amounts[0]) - worthIt ? least : amounts[0];
}

/** Costs rise or fall steadily up to where a rate or a credit changes: short steps tell the direction, and longer ones lead there. */
double Foresight::cheapestNear(const CField& field, double amount, double most)
{
    if (isTrial())
        return amount;
    constexpr double Stride = 4, Rounding = 0.015;
    for (double step = Stride * Stride; step >= 1;) {
        const double former = amount;
        for (const double next : {std::max(former - step, 0.0), std::min(former + step, most)}) {
            if (mustTry(field, next))
                return next;
            if (m_costs[{&field, next}] < m_costs[{&field, amount}] - Rounding)
                amount = next;
        }
        step = amount == former ? step / Stride : step * Stride;
    }
    return amount;
}

bool Foresight::saves(const CField& field, double amount) const
{
    constexpr double WorthIt = 1;
    return isTrial() || m_costs.at({&field, amount}) < m_costs.at({&field, 0}) - WorthIt;
}

bool Foresight::learn(double cost)
{
    const std::optional<Trial> tried = std::exchange(m_trial, {});
    const auto first = std::find_if(m_lines.begin(), m_lines.end(), [](const auto& line) { return !line.second; });
    if (first == m_lines.end()) {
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

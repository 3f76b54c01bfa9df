#include "host/Foresight.h"
#include <algorithm>

bool Foresight::learn()
{
    const auto isUnknown = [](const auto& line) { return !line.second; };
    const auto first = std::find_if(m_lines.begin(), m_lines.end(), isUnknown);
    if (first == m_lines.end())
        return false;
    const int settled = first->first.first;
    for (auto& [wanted, amount] : m_lines) {
        const auto [step, line] = wanted;
        if (step == settled && !amount)
            amount = *line;
    }
    std::erase_if(m_lines, isUnknown);          // later steps ask again
    return true;
}

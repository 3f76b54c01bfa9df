#include "host/Foresight.h"
#include <algorithm>

bool Foresight::learn()
{
    const auto first = std::find_if(m_lines.begin(), m_lines.end(), [](const auto& line) { return !line.second; });
    if (first == m_lines.end())
        return false;
    const int settled = first->first.first;                 // later steps wait for what this one makes of it
    for (auto& [asked, amount] : m_lines) {
        const auto [step, line] = asked;
        if (step == settled && !amount)
            amount = *line;
    }
    return true;
}

#include "statements/AmountTable.h"

AmountTable::AmountTable(FieldOwner* form, std::span<const AmountLine> lines)
{
    for (const AmountLine& line : lines)
        m_entries.emplace_back(form, line);
}

CFloatField* AmountTable::find(int line)
{
    const auto found = std::find_if(begin(), end(), [line](const Entry& entry) { return entry.text.line == line; });
    return found == end() ? nullptr : &found->amount;
}

double AmountTable::sum() const
{
    return std::accumulate(begin(), end(), 0.0, [](double sum, const Entry& entry) { return sum + entry.amount; });
}

#pragma once
#include "calculation/Messages.h"

template <class Wanted> bool hasMessage(const Household& household, const Wanted& isWanted)
{
    const auto messages = messagesOf(household, 0);
    return std::any_of(messages.begin(), messages.end(), isWanted);
}

/** Whether a message to the first person of the household has these words. */
inline bool isTold(const Household& household, const QString& words)
{
    return hasMessage(household, [&words](const TaxReturn::Message& message) { return message.text.contains(words); });
}

/** Whether a message leads that person to this field. */
inline bool isLedTo(const Household& household, const CField& field)
{
    return hasMessage(household, [&field](const TaxReturn::Message& message) { return message.field == &field; });
}

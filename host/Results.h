#pragma once
#include "host/TaxReturn.h"

/** The results that stay in view while the return is filled in. */
QString resultsOf(const TaxReturn& taxReturn);

/** What to correct and, after it, what to confirm: what the forms say, and what only this program knows. */
std::vector<TaxReturn::Message> messagesOf(const TaxReturn& own, const TaxReturn* spouse = nullptr);
/** A title for them, in which & marks a key that leads there. */
QString countOf(const std::vector<TaxReturn::Message>& messages);

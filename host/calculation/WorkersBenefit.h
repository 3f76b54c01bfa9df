#pragma once
#include "host/TaxReturn.h"

bool hasAdvancePayments(const TaxReturn& own);

/** What people should know of the workers benefit, beside the checks of Schedule 6. */
std::vector<TaxReturn::Message> adviceOnWorkersBenefit(const TaxReturn& own, const TaxReturn* spouse);

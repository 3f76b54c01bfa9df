#pragma once
#include "returns/TaxReturn.h"

/** Whether the whole return answers what a form asks by itself. */
bool isNeedless(const TaxReturn::Message& message, const TaxReturn& own, const TaxReturn* spouse);

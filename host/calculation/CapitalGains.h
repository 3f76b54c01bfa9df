#pragma once
#include "host/TaxReturn.h"

/** Whether there is something for this person's Schedule 3 beyond the slips: on other forms, or on the spouse's. */
bool needsSchedule3(const Household& household, const TaxReturn& own);

/** Whether this person's Schedule 3 has property that is entered on the spouse's. */
bool showsSpousesSales(const TaxReturn& own);

/** What people have to mend before line 12700 is right. */
std::vector<TaxReturn::Message> adviceOnCapitalGains(const TaxReturn& own, const TaxReturn* spouse);

#pragma once
#include "interview/MedicalExpenses.h"
#include "returns/TaxReturn.h"

/** One kind of medical expenses, as either of a couple entered them for one of the return's dependants. */
double expensesFor(const _OneDependantInfoStru& dependant, CFloatField DataWorksheetMedExp::*kind, const TaxReturn& own,
                   const TaxReturn* spouse);

/** Whether all of a dependant's attendant care is claimed, beside which nobody has the disability amount, and saves more than that. */
bool hasBetterThanDisabilityAmount(const _OneDependantInfoStru& dependant, const TaxReturn& own, const TaxReturn* spouse);

#pragma once
#include "interview/MedicalExpenses.h"
#include "returns/TaxReturn.h"

/** One kind of medical expenses, as either of a couple entered them for one of the return's dependants. */
double expensesFor(const _OneDependantInfoStru& dependant, CFloatField DataWorksheetMedExp::*kind, const TaxReturn& own,
                   const TaxReturn* spouse);

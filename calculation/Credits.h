#pragma once
#include "returns/TaxReturn.h"

/** What Schedule 2 would find to take over from this return, also if that claimed so much more before line 31400. */
double unusedCredits(const TaxData_T1New& t1, double more = 0);
/** Whether a couple's medical expenses go by themselves to the return where they save more. */
bool mayMoveMedicalExpenses(const TaxReturn& own, const TaxReturn& spouse);

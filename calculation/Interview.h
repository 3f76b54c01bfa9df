#pragma once
#include "returns/TaxReturn.h"

/** What people have just entered or cleared in a form holds wherever else it can be entered. */
void shareAnswers(const TaxReturn& own, const CTaxData_Form* edited);

/** Whether people entered it there, or wherever else it can be entered. */
bool isAnswered(const TaxReturn& own, const CField& field);

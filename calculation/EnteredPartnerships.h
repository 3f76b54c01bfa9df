#pragma once
#include "returns/TaxReturn.h"
#include "slips/SlipT5013.h"
#include "statements/Activity.h"

/**
 * Whether people entered the slip's income of that kind in a form of its own, which the box must not repeat. Each form has one
 * partnership: that of its number or name, or else the first whose amount they typed there.
 */
bool isAmongActivities(const TaxReturn& own, const TaxData_Slip_T5013& slip, ActivityIncome::Kind kind,
                       CFloatField TaxData_Slip_T5013::*box);

#pragma once
#include "returns/TaxReturn.h"

class TaxData_T1New;

/** For themselves, in a return that may not be in the file. */
bool claimsDisabilityAmount(const TaxReturn* person);

/** Of a couple, one may owe no tax that a claim lowers. */
bool hasMoreToTax(const TaxReturn& own, const TaxReturn& spouse);

/** Support, of which line 22000 has all that is for a former spouse. */
bool paysForChildren(const TaxData_T1New& t1);

/** In the part of the year that the return is for, which a bankruptcy shortens: the spouse came later, or had left. */
bool hadNoSpouse(const TaxData_T1New& t1);

/** Whether somebody who separated in the year saves more with the spouse than with line 22000, if the spouse had little income. */
bool mayClaimInPlaceOfSupport(const TaxData_T1New& t1);

/** On line 31800, for which people choose them. */
bool transfersDisabilityAmount(const TaxReturn& own, const _OneDependantInfoStru& dependant);

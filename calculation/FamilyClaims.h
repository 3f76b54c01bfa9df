#pragma once
#include "returns/TaxReturn.h"

class TaxData_T1New;

/** For themselves, in a return that may not be in the file. */
bool claimsDisabilityAmount(const TaxReturn* person);

/** Of a couple, one may owe no tax that a claim lowers. */
bool hasMoreToTax(const TaxReturn& own, const TaxReturn& spouse);

/** In the part of the year that the return is for, which a bankruptcy shortens: the spouse came later, or had left. */
bool hadNoSpouse(const TaxData_T1New& t1);

/** In that part of the year: who did so may claim the former spouse, or a child for whom they pay support, but not beside line 22000. */
bool hasSeparated(const TaxData_T1New& t1);

/** On line 31800, for which people choose them. */
bool transfersDisabilityAmount(const TaxReturn& own, const _OneDependantInfoStru& dependant);

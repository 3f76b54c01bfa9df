#pragma once
#include "returns/TaxReturn.h"

/** The amounts that people entered in a slip or statement for this year, be they 0: without what is left from the last one. */
std::vector<const CFloatField*> amountsOfYear(CTaxData_Form& form);

/** Asks for them where there are none. A form that was just added may have other questions, and needs no more. */
void askForAmounts(const TaxReturn& own, std::vector<TaxReturn::Message>& messages);
/** Whoever has emptied a form, or added it by mistake, needn't correct it. */
void offerRemoval(const TaxReturn& own, std::vector<TaxReturn::Message>& messages);

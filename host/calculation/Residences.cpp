// Lines 21900 and 23100: moves, and residences of the clergy.
#include "host/calculation/Residences.h"
#include "core/T1.h"
#include "corvane/Texts.h"
#include "forms/work/T1223.h"
#include "forms/work/T1M.h"
#include "host/calculation/Advice.h"
#include "host/calculation/Steps.h"
#include "slips/SlipT4.h"

void residences(TaxReturn& own, const TaxReturn*)
{
    auto& t1 = own.the<TaxData_T1New>();
    for (TaxData_T1MNew* form : own.all<TaxData_T1MNew>())
        form->Calculate01();
    if (t1.fld_219A.isZero())
        own.supplyFrom(t1.fld_219, &TaxData_T1MNew::fld_allowable_move_exp);
    else                                    // which people deduct as well, up to what they earned after that move
        own.propose(t1.fld_219, own.total(&TaxData_T1MNew::fld_allowable_move_exp));
    for (CTaxData_T1223* form : own.all<CTaxData_T1223>()) {
        form->dEmployerHousingBenefit = own.total(&TaxData_Slip_T4::box_30);
        form->Calculate01();
        own.supply(t1.fld_231, form->dClergyResidenceDeduction, form);
    }
}

double unusedMovingExpenses(const TaxReturn& own)
{
    const double earlierYears = own.total(&TaxData_T1New::fld_219A);
    const double thisYears = own.total(&TaxData_T1MNew::fld_allowable_move_exp) + own.total(&TaxData_T1MNew::fld_unused_amt);
    return atLeastZero(earlierYears + thisYears - own.total(&TaxData_T1New::fld_219));
}

/** Those of earlier years count up to what was earned after that move, which only people know. */
void adviseOnResidences(const TaxReturn& own, const TaxReturn*, Advice& advice)
{
    const auto& t1 = own.the<TaxData_T1New>();
    if (!t1.fld_219A.isPresent())
        return;
    const double moves = own.total(&TaxData_T1MNew::fld_allowable_move_exp);
    if (!t1.fld_219.isEntered())
        advice.confirm(t1, t1.fld_219, "You have %1 of unused moving expenses from earlier years. They count up to what you earned where"
                                       " you moved: please enter on line 21900 all that you deduct, or 0.", dollars(t1.fld_219A));
    else if (exceeds(t1.fld_219, t1.fld_219A + moves))
        advice.confirm(t1, t1.fld_219, "You deduct more for moves than the %1 that you have: please correct line 21900.",
                       dollars(t1.fld_219A + moves));
    else if (exceeds(moves, t1.fld_219))
        advice.confirm(t1, t1.fld_219, "Line 21900 is less than the %1 of Form T1-M. Please enter there all that you deduct for moves.",
                       dollars(moves));
}

// Line 45700.
#include "calculation/Advice.h"
#include "calculation/Interview.h"
#include "calculation/Steps.h"
#include "core/T1.h"
#include "corvane/Texts.h"
#include "forms/work/GST370.h"
#include "forms/work/T777.h"
#include "slips/SlipT5013.h"
#include "statements/Statement.h"
#include "statements/partnerships/T5013.h"

void salesTaxRebate(TaxReturn& own, const TaxReturn*)
{
    for (CTaxData_GST370* form : own.all<CTaxData_GST370>())
        form->Calculate01();
    own.supplyFrom(own.t1().fld_457, &CTaxData_GST370::fld_457);
}

/** Dues on slips are a union's, which have no such tax. */
static bool paidSalesTaxForWork(const TaxReturn& own)
{
    const auto& t1 = own.t1();
    if (!isPresent(t1.fld_101 + t1.fld_104))
        return false;                                       // who has no wages is asked whether that belongs on a statement
    double taxed = t1.fld_ws_212.fld_ws_212fromother;
    for (const EmploymentClaim* claim : own.all<EmploymentClaim>())
        taxed += claim->taxedClaim();
    return exceeds(Tax::shareOfTax(Tax::refundedSalesTax(own.info.province)) * taxed, WorthTyping);
}

/** Partners deduct expenses on statements or from what their slips have, which no line tells. */
void adviseOnSalesTaxRebate(const TaxReturn& own, const TaxReturn*, Advice& advice)
{
    const auto& t1 = own.t1();
    const bool mayBePartner = own.first<TaxData_Slip_T5013>() || own.first<CTaxData_T5013>() || !own.all<Statement>().empty();
    const double dues = t1.fld_ws_212.fld_ws_212fromother, deducted = dues + t1.fld_229;
    if (!own.first<CTaxData_GST370>() && !isAnswered(own, t1.fld_457) && paidSalesTaxForWork(own))
        advice.confirm(t1, t1.fld_457, "The GST or HST on employment expenses, and on dues to a profession, not a union, comes back to you"
                                       " if your employer is registered for it and is no bank, insurer or other financial firm: please add"
                                       " Form GST370, or enter 0 on line 45700.").missing = GST370;
    for (const CTaxData_GST370* form : own.all<CTaxData_GST370>()) {
        const double eligible = form->fld_6485 + form->fld_6487;
        if (!mayBePartner && exceeds(form->dues(), dues + own.total(&TaxData_T777New::fld_8)))
            advice.confirm(*form, form->gst.expenses[RowOfDues].fld_totalexp, "Form GST370 has %1 of dues, more than you deduct from"
                           " receipts. It is for dues to a profession, not a union: please correct it, or confirm.", dollars(form->dues()));
        else if (!mayBePartner && exceeds(eligible, deducted))
            advice.confirm(*form, form->gst.expenses[1].fld_totalexp, "You have %1 of expenses on Form GST370, but deduct only %2 on lines"
                           " 21200 and 22900. The rebate is for what you deduct, without private use and half of the meals: please correct"
                           " it, or confirm.", dollars(eligible), dollars(deducted));
    }
}

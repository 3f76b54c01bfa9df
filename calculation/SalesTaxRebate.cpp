// Line 45700.
#include "calculation/Advice.h"
#include "calculation/Interview.h"
#include "calculation/Steps.h"
#include "core/T1.h"
#include "corvane/Texts.h"
#include "forms/work/EmploymentClaim.h"
#include "forms/work/GST370.h"
#include "slips/SlipT5013.h"
#include "statements/Statement.h"
#include "statements/partnerships/T5013.h"

void salesTaxRebate(TaxReturn& own, const TaxReturn*)
{
    for (CTaxData_GST370* form : own.all<CTaxData_GST370>())
        form->Calculate01();
    own.supplyFrom(own.t1().fld_457, &CTaxData_GST370::fld_457);
}

static bool paidSalesTaxForWork(const TaxReturn& own)
{
    if (!isPresent(own.t1().fld_101 + own.t1().fld_104))
        return false;                                       // who has no wages is asked whether that belongs on a statement
    double taxed = 0;
    for (const EmploymentClaim* claim : own.all<EmploymentClaim>())
        taxed += claim->taxedClaim();
    return exceeds(Tax::shareOfTax(Tax::GoodsAndServicesTax) * taxed, WorthTyping);
}

/** Partners deduct expenses on statements or from what their slips have, which no line tells. */
void adviseOnSalesTaxRebate(const TaxReturn& own, const TaxReturn*, Advice& advice)
{
    const auto& t1 = own.t1();
    const bool mayBePartner = own.first<TaxData_Slip_T5013>() || own.first<CTaxData_T5013>() || !own.all<Statement>().empty();
    const double deducted = t1.fld_212 + t1.fld_229;
    const CFloatField& otherIncome = t1.fld_ws_10400.fld_ws_104_other;
    if (!own.first<CTaxData_GST370>() && !isAnswered(own, t1.fld_457) && paidSalesTaxForWork(own))
        advice.confirm(t1, t1.fld_457, "The GST or HST on your employment expenses comes back to you if your employer is registered for it"
                                       " and is no bank or insurer: please add Form GST370, or enter 0 on line 45700.").missing = GST370;
    for (const CTaxData_GST370* form : own.all<CTaxData_GST370>()) {
        if (form->fld_lastrebate.isPresent() && otherIncome.isBlank())
            advice.confirm(t1, otherIncome, "Last year's GST/HST rebate of %1 is income, but for the part on capital cost allowance, which"
                                            " lowers what is left of that property: please enter it here, or 0.",
                           dollars(form->fld_lastrebate));
        const double eligible = form->fld_6485 + form->fld_6487;
        if (exceeds(eligible, deducted) && !mayBePartner)
            advice.confirm(*form, form->gst.expenses[1].fld_totalexp, "You have %1 of expenses on Form GST370, but deduct only %2 on lines"
                           " 21200 and 22900. The rebate is for what you deduct, without private use and half of the meals: please correct"
                           " it, or confirm.", dollars(eligible), dollars(deducted));
    }
}

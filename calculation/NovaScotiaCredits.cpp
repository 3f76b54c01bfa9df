// Forms T224 and T225, whose credits are taken off the provincial tax that people type.
#include "calculation/Advice.h"
#include "calculation/Steps.h"
#include "core/T1.h"
#include "corvane/Texts.h"
#include "forms/investments/NovaScotiaCredit.h"

/** Line 91 of Form NS428, from which the second credit is taken off, is what the first one leaves of line 89. */
static std::optional<double> taxAfterInnovationCredit(const TaxReturn& own)
{
    const auto* const innovation = own.first<TaxData_T225>();
    return innovation && !innovation->fld_line2.isBlank() ? std::optional(innovation->fld_line2 - innovation->fld_Claim) : std::nullopt;
}

void creditsOfNovaScotia(TaxReturn& own, const TaxReturn*)
{
    constexpr int Adult = 19;               // as is whoever has no date of birth: the return asks for that
    const auto& t1 = own.t1();
    for (NovaScotiaCredit* form : own.all<NovaScotiaCredit>())
        form->m_iAge = t1.fld_DOB.IsValid() ? t1.GetAge() : Adult;
    for (TaxData_T225* innovation : own.all<TaxData_T225>())
        innovation->Calculate01();
    for (TaxData_T224* ventures : own.all<TaxData_T224>()) {
        ventures->fld_line2.propose(taxAfterInnovationCredit(own).value_or(0));
        ventures->Calculate01();
    }
}

static void askForTaxOfNovaScotia(const NovaScotiaCredit& form, int line, Advice& advice)
{
    if (form.fld_TotalCredit.isPresent() && form.fld_line2.isBlank())
        advice.confirm(form, form.fld_line2, "When all else is entered, please enter line %1 of Form NS428 on line 4 of Form %2, or 0: the"
                                             " credit is claimed only up to that tax.", line, nameOf(form.kind));
}

/** People may change one of these amounts and forget another. */
void adviseOnCreditsOfNovaScotia(const TaxReturn& own, const TaxReturn*, Advice& advice)
{
    const auto& t1 = own.t1();
    if (!t1.fld_420.isPresent() && !t1.fld_428.isPresent())
        return;                             // nobody knows the province's tax before the income
    const auto* const innovation = own.first<TaxData_T225>();
    const auto* const ventures = own.first<TaxData_T224>();
    std::optional<double> left = taxAfterInnovationCredit(own);
    if (innovation)
        askForTaxOfNovaScotia(*innovation, 89, advice);
    if (ventures && !left)
        askForTaxOfNovaScotia(*ventures, 91, advice);
    if (ventures && left && ventures->fld_line2.isEntered() && !isZero(ventures->fld_line2 - *left))
        advice.confirm(*ventures, ventures->fld_line2, "Line 4 of Form T224 is %1, but Form T225 leaves %2 of the tax: please correct it,"
                                                       " or confirm.", dollars(ventures->fld_line2), dollars(*left));
    if (ventures && !ventures->fld_line2.isBlank())
        left = ventures->fld_line2 - ventures->fld_Claim;
    if (left && exceeds(t1.fld_428, *left))
        advice.confirm(t1, t1.fld_428, "Line 42800 has %1 of provincial tax, but Form %2 leaves only %3: please correct this line, or line"
                                       " 4 of the form.", dollars(t1.fld_428), nameOf(ventures ? T224 : T225), dollars(*left));
}

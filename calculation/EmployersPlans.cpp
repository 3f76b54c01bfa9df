// Of employers: pension plans abroad, profit sharing, and insurance of wages.
#include "calculation/EmployersPlans.h"
#include "calculation/Advice.h"
#include "calculation/Steps.h"
#include "core/T1.h"
#include "corvane/Texts.h"
#include "forms/investments/T2209.h"
#include "forms/pension/RC267.h"
#include "forms/pension/RC268.h"
#include "forms/pension/RC269.h"
#include "forms/work/RC359.h"
#include "schedules/Sch7.h"
#include "slips/SlipT4.h"
#include "slips/SlipT4PS.h"

void plansInUnitedStates(TaxReturn& own, const TaxReturn*)
{
    auto& t1 = own.t1();
    for (TaxData_RC267New* form : own.all<TaxData_RC267New>()) {
        form->Calculate();
        own.supplyBesideEntry(t1.fld_206, form->fld_5123, form);
        own.supply(t1.fld_ws_207.fld_ws_207_RC267, form->fld_5124, form);
    }
    for (TaxData_RC268New* form : own.all<TaxData_RC268New>()) {
        const auto* schedule = own.first<TaxData_Sch7>();
        form->fld_5 = schedule ? schedule->fld_after_240 : t1.fld_208;          // which people may type instead
        form->Calculate();
        own.supplyBesideEntry(t1.fld_206, form->fld_5123, form);
        own.supply(t1.fld_ws_207.fld_ws_207_RC268, form->fld_F20700, form);
    }
}

void carryPlansAbroad(TaxReturn& own)
{
    auto& t1 = own.t1();
    for (TaxData_RC269* form : own.all<TaxData_RC269>()) {
        form->fld_cpp_earning = own.total(&TaxData_Slip_T4::box_26);
        form->fld_F30800 = t1.fld_308;
        form->fld_F22215 = t1.fld_22215;
        form->Calculate01();
        own.supplyBesideEntry(t1.fld_206, form->fld_5123, form);
        own.supply(t1.fld_ws_207.fld_ws_207_RC269, form->fld_partB_6, form);
        own.supply(t1.fld_308_rc269, form->fld_51200, form);
        own.supplyBesideEntry(t1.fld_22215, form->fld_51201, form);
    }
}

void profitSharing(TaxReturn& own, const TaxReturn*)
{
    auto& t1 = own.t1();
    const std::vector<TaxData_RC359*>& forms = own.all<TaxData_RC359>();
    for (TaxData_RC359* form : forms) {
        form->residenceProvince = own.info.province;
        form->Calculate01();
        own.supply(t1.fld_ws_229_fromslip, form->fld_6821, form);
    }
    if (forms.empty())
        return;
    forms[0]->m_dOthersExcess = own.total(&TaxData_RC359::fld_6821) - forms[0]->fld_6821;
    t1.fld_418.propose(own.total(&TaxData_RC359::fld_10));
}

/** Boxes that are only for specified employees, and tell of income. */
static void adviseOnProfitSharing(const TaxReturn& own, Advice& advice)
{
    const std::vector<TaxData_RC359*>& forms = own.all<TaxData_RC359>();
    const bool isTaxed = std::any_of(forms.begin(), forms.end(), [](const auto* form) { return !form->fld_1.isBlank(); });
    for (const TaxData_Slip_T4PS* slip : own.all<TaxData_Slip_T4PS>()) {
        if (!slip->box_41.isPresent())
            continue;
        if (slip->box_35.isBlank())
            advice.confirm(*slip, slip->box_35, "Box 35 usually includes the contributions of box 41: please enter it, or 0.");
        if (forms.empty())
            advice.confirm(*slip, slip->box_41, "Box 41 is for specified employees, who pay tax on a part of it with Form RC359: please add"
                                                " that form.").missing = RC359;
        else if (!isTaxed)
            advice.confirm(*forms[0], forms[0]->fld_1, "Please enter the %1 of box 41 of your T4PS slip on line 1.", dollars(slip->box_41));
    }
    const auto& t1 = own.t1();
    const double tax = own.total(&TaxData_RC359::fld_10);
    if (isPresent(tax) && !isZero(t1.fld_418 - tax))
        advice.confirm(t1, t1.fld_418, "Please confirm that line 41800 includes the %1 of Form RC359.", dollars(tax));
}

/** Of wages in the United States. Form T2209 may have been opened and left empty. */
static void askForTaxAbroad(const TaxReturn& own, const TaxData_RC268New& form, Advice& advice)
{
    const std::vector<TaxData_T2209_2036*>& credits = own.all<TaxData_T2209_2036>();        // each of another country
    if (own.t1().fld_405.isEntered() || std::ranges::any_of(credits, &TaxData_T2209_2036::hasAmounts))
        return;
    if (!credits.empty())
        advice.confirm(*credits[0], credits[0]->fld_ws431.fld_ws_1_other,
                       "If you paid income tax in the United States, please enter it here, or 0.");
    else
        advice.confirm(form, "If you paid income tax in the United States, Form T2209 takes it off your tax here: please add it, or confirm"
                             " that you paid none.").missing = T2209;
}

/** Whoever typed premiums on line 10130 may have got no benefits, or those of a T4A slip, which takes the premiums itself. */
static void askForBenefits(const TaxReturn& own, Advice& advice)
{
    const auto& t1 = own.t1();
    const double premiums = t1.fld_103 - t1.fld_ws_10400.fld_ws_9916;
    if (isPresent(premiums))
        advice.confirm(t1, t1.fld_103,
                       "Line 10130 counts only if that insurance paid you while you couldn't work. If a T4 slip has that pay, please"
                       " confirm it. If box 107 of a T4A slip has it, please enter the %1 on that slip, as the premium. Otherwise,"
                       " please clear the line.",
                       dollars(premiums));
}

/** Whoever contributes abroad has earned something for it, and may have paid tax there. */
void adviseOnEmployersPlans(const TaxReturn& own, const TaxReturn*, Advice& advice)
{
    for (const TaxData_RC268New* form : own.all<TaxData_RC268New>()) {
        if (form->fld_1.isPresent())
            askForTaxAbroad(own, *form, advice);
    }
    adviseOnProfitSharing(own, advice);
    askForBenefits(own, advice);
}

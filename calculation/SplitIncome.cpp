// Form T1206: income that a family member's business pays, taxed at the highest rate and not with the rest.
#include "calculation/SplitIncome.h"
#include "calculation/Advice.h"
#include "calculation/Steps.h"
#include "core/T1.h"
#include "corvane/Texts.h"
#include "forms/investments/T2209.h"
#include "forms/special/T1206.h"
#include "worksheets/WS_D1.h"

using Form = TaxData_T1206New;

void splitIncome(TaxReturn& own, const TaxReturn*)
{
    auto& t1 = own.t1();
    for (Form* form : own.all<Form>()) {
        form->fld_6834.propose(std::min(form->fld_6835.value, t1.fld_12010.value));     // few family businesses pay eligible ones
        form->CalculateTOSI();
    }
    t1.fld_ws_23200.fld_ws_232_6836 = own.total(&Form::fld_6836);
}

double incomeForCredits(const TaxReturn& own)
{
    const auto& t1 = own.t1();
    return t1.fld_236 + t1.fld_ws_23200.fld_ws_232_6836;
}

void taxSplitIncome(TaxReturn& own)
{
    auto& t1 = own.t1();
    for (Form* form : own.all<Form>()) {
        form->fld_NetInc = t1.fld_236;
        form->fld_F41500 = t1.fld_41500;
        form->fld_F316Sch1 = t1.fld_316;
        form->fld_F318Sch1 = t1.fld_318;
        form->CalculateTOSI();
    }
    own.supplyFrom(t1.fld_40424, &Form::fld_taxonsplitincome);
}

void settleSplitIncome(TaxReturn& own)
{
    auto& t1 = own.t1();
    t1.m_bFedTaxOverride = false;
    for (Form* form : own.all<Form>()) {
        form->fld_F405Sch1 = t1.fld_405;
        form->fld_F406_S1 = t1.fld_406;
        form->fld_F416_S1 = t1.fld_41600;
        form->fld_F415Sch1 = t1.fld_41500;
        form->CalculateFederal();
        form->fld_20_a = own.total(&TaxData_T2209_2036::fld_t2036_5);
        form->fld_linefrom_provtax = own.info.province == Quebec ? 0.0 : t1.fld_428;
        form->CalculateProvincial();
        t1.m_bFedTaxOverride = form->fld_6836.isPresent();
        t1.m_dFedTaxOverride = form->fld_fed_split_tax;
    }
}

static void compareWithForm(const TaxReturn& own, const Form& form, Advice& advice)
{
    const auto& t1 = own.t1();
    const char text[] = "Please enter the split income on the return as well: Form T1206 has %1, and line %2 only %3.";
    if (exceeds(form.fld_6835, t1.fld_12000))
        advice.confirm(t1, t1.fld_12000, text, dollars(form.fld_6835), t1.fld_12000.line, dollars(t1.fld_12000));
    else if (exceeds(form.fld_6836, t1.fld_150))
        advice.confirm(t1, t1.fld_130, text, dollars(form.fld_6836), t1.fld_150.line, dollars(t1.fld_150));
    const double provincial = form.fld_prov_splittax_afterforeigncredit;
    if (own.info.province != Quebec && exceeds(provincial, t1.fld_428))
        advice.confirm(t1, t1.fld_428, "Line 42800 is at least %1, which the province takes of split income (line 50 of Form T1206)."
                                       " Please type the tax of Form 428 if that is more.", dollars(provincial));
}

void adviseOnSplitIncome(const TaxReturn& own, const TaxReturn*, Advice& advice)
{
    const auto* form = own.first<Form>();
    if (form && form->hasAmounts())
        return compareWithForm(own, *form, advice);
    const auto& t1 = own.t1();
    constexpr int FullAge = 18;
    const bool isMinor = t1.GetAge() >= 0 && t1.GetAge() < FullAge;
    const bool mayBeSpouses = t1.HasSpouse() && !t1.IsSpouseAgeNotUnder65()             // from whose company it isn't split income then
                              && own.the<TaxData_WS_D1>().fld_Box11T5.isPresent();      // few public companies pay such
    if (!t1.fld_40424.isZero())
        advice.confirm(t1, t1.fld_40424, "Please enter the split income on Form T1206, which the arrow of line 40424 opens: otherwise it"
                                         " is taxed with the rest as well.");
    if (((isMinor && t1.fld_12000.isPresent()) || mayBeSpouses) && t1.fld_40424.isBlank())
        advice.confirm(form ? static_cast<const CTaxData_Form&>(*form) : t1, form ? form->fld_6835 : t1.fld_40424,
                       "If others of your family work regularly in the business that paid the dividends, or own a tenth of it%1, the"
                       " dividends may be split income: please enter them on %2.",
                       isMinor ? "" : ", and you work there less than 20 hours a week on the average",
                       form ? "line 1 of Form T1206, or 0"
                            : "Form T1206, which the arrow of line 40424 opens, or 0 on that line");
}

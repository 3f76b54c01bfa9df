#include "forms/pension/RC268.h"
#include "core/TaxYear.h"
#include "corvane/Filing.h"

TaxData_RC268New::TaxData_RC268New() : CTaxData_Form(RC268) {}

int TaxData_RC268New::Calculate()
{
    fld_5125 = std::min(fld_1.value, fld_2.value);                              // 3
    fld_6 = atLeastZero(fld_RRSP_limit - fld_5);
    fld_F20700 = std::min(fld_5125.value, fld_6.value);                         // 7

    constexpr double Rate = 0.1;
    fld_yearlimit = Tax::MoneyPurchaseLimit;
    fld_line3 = Rate * fld_line3_a;
    fld_line5 = Rate * fld_line5_a;
    fld_line6 = std::max(fld_line4.value, fld_line5.value);
    fld_5123 = std::min(fld_yearlimit.value, broughtByPlan());                  // 7
    return 0;
}

double TaxData_RC268New::broughtByPlan() const
{
    switch (fld_option.value) {
    case MoneyPurchase: return fld_line2;
    case DefinedBenefit: return fld_line3;
    case BothPlans: return fld_line6;
    default: return 0;
    }
}

int TaxData_RC268New::Validate(unsigned char, std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    reportIf(fld_option < MoneyPurchase || fld_option > BothPlans, fld_option,
             "Please choose the benefit plan option in prescribed amount section.");
    reportIf(!fld_5123.isZero() && fld_5125.isZero(), fld_1.isZero() ? fld_1 : fld_2, "Field 51230 requires an amount in field 51205. ");
    return reportIf.count();
}

void TaxData_RC268New::Warning(std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    reportIf(fld_1.isPresent() && fld_2.isBlank(), fld_2,
             "Please enter on line 2 what would qualify for tax relief in the U.S. Until then, nothing is deducted.");
    reportIf(fld_5125.isPresent() && fld_RRSP_limit.isBlank(), fld_RRSP_limit,
             "Please enter your RRSP deduction limit on line 4. Until then, nothing is deducted.");

    const struct {
        Plan plan;
        const CFloatField& amount;
        const char* message;
    } amountsOfPlans[] = {
        {MoneyPurchase, fld_line2, "Please enter on line 2 of the prescribed amount what your employer contributed, or 0."},
        {DefinedBenefit, fld_line3_a, "Please enter your resident compensation on line 3 of the prescribed amount, or 0."},
        {BothPlans, fld_line4, "Please enter on line 4 of the prescribed amount what your employer contributed, or 0."},
        {BothPlans, fld_line5_a, "Please enter your resident compensation on line 5 of the prescribed amount, or 0."},
    };
    for (const auto& [plan, amount, message] : amountsOfPlans)
        reportIf(fld_5125.isPresent() && fld_option == plan && amount.isBlank(), amount, message);
}

void TaxData_RC268New::WriteNetfile(unsigned char, NetfileGenObjParamStru& filing)
{
    NETFILE_DOLLAR_FIELD_Func(fld_5125.line, fld_5125, filing);
    if (fld_5125.isPresent())
        NETFILE_DOLLAR_FIELD_IFZEROTHENONE_Func(fld_5123.line, fld_5123, filing);
    else
        NETFILE_DOLLAR_FIELD_Func(fld_5123.line, fld_5123, filing);
}

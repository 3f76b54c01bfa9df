#include "forms/work/T1223.h"
#include "core/TaxYear.h"
#include "corvane/Texts.h"

CTaxData_T1223::CTaxData_T1223() : CTaxData_Form(T1223) {}

int CTaxData_T1223::Calculate01()
{
    fld_taxyear = QString::number(TaxYear);
    fld_income_1third = fld_income / 3;                                                     // 2
    fld_line4 = std::min(fld_month_qualified * Tax::ClergyResidencePerMonth, Tax::ClergyResidence);         // 4
    fld_line5 = std::max<double>(fld_income_1third, fld_line4);                             // 5
    fld_line8 = atLeastZero(fld_actualrent - fld_claimedbyyou);                             // 8
    fld_line9 = std::min<double>(fld_line5, fld_line8);                                     // 9
    fld_line11 = std::min<double>(fld_income, fld_line9);                                   // 10

    double deduction = (isProvided() ? dEmployerHousingBenefit : 0) + (isOwnedOrRented() ? fld_line11.value : 0);
    if (fld_income.isPresent())                             // until line 1 has the income, (A) counts in full
        deduction = std::min<double>(deduction, fld_income);
    dClergyResidenceDeduction = atLeastZero(deduction);
    return 0;
}

int CTaxData_T1223::Validate(unsigned char, std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    reportIf(!isProvided() && !isOwnedOrRented(), fld_iMethodAorB,
             "Please choose on page 2 of Form T1223 how to calculate the clergy residence deduction.");
    return reportIf.count();
}

void CTaxData_T1223::Warning(std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    reportIf(isProvided() && isZero(dEmployerHousingBenefit), fld_iMethodAorB,
             "With (A), box 30 of your T4 slips is deducted, but it is empty. Please enter the slip's amount there, or choose (B).");
    reportIf(!isProvided() && isOwnedOrRented() && isPresent(dEmployerHousingBenefit), fld_iMethodAorB,
             "(B) leaves out box 30 of your T4 slips, %s. If your employer provided a residence for a part of the year, choose (A/B).",
             dollars(dEmployerHousingBenefit).toUtf8().constData());
    reportIf(isProvided() && !isOwnedOrRented() && fld_actualrent.isPresent(), fld_iMethodAorB,
             "(A) leaves out the rent on line 6. If you also rented or owned a residence in the year, choose (A/B).");
    const auto needed = {&fld_income, &fld_month_qualified, &fld_actualrent};
    const auto missing = std::find_if(needed.begin(), needed.end(), [](const CFloatField* line) { return line->isBlank(); });
    reportIf(isOwnedOrRented() && missing != needed.end() ? *missing : nullptr,
             "With (B), the deduction depends on lines 1, 3 and 6. Please enter your income, its months and the rent there.");
    reportIf(isProvided() && fld_income.isPresent() && exceeds(dEmployerHousingBenefit, fld_income), fld_income,
             "Line 1 is less than box 30 of your T4 slips, which lowers your deduction. Please enter your whole income there.");
}

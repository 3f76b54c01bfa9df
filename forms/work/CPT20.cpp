#include "forms/work/CPT20.h"
#include "core/TaxYear.h"

TaxData_CPT20_New::TaxData_CPT20_New() : CTaxData_Form(CPT20) {}

int TaxData_CPT20_New::Calculate()
{
    totalEmployments();
    calculateEarningsLeft();
    limitElection();
    return 0;
}

void TaxData_CPT20_New::totalEmployments()
{
    const auto total = [this](CFloatField EmploymentUnderCPP::*amount) {
        double sum = 0;
        for (const EmploymentUnderCPP& employment : employments)
            sum += employment.*amount;
        return sum;
    };
    fld_t4_earning_total = total(&EmploymentUnderCPP::fld_t4_earning);
    fld_emp_earning_total = total(&EmploymentUnderCPP::fld_emp_earning);
    fld_emp_CPP_deduct_total = total(&EmploymentUnderCPP::fld_emp_CPP_deduct);
    fld_2nd_CPP_deduct_total = total(&EmploymentUnderCPP::fld_2nd_CPP_deduct);
    fld_emp_QPP_deduct_total = total(&EmploymentUnderCPP::fld_emp_QPP_deduct);
    fld_2nd_QPP_deduct_total = total(&EmploymentUnderCPP::fld_2nd_QPP_deduct);
}

void TaxData_CPT20_New::calculateEarningsLeft()
{
    fld_1 = fld_t4_earning_total;
    fld_2 = fld_emp_earning_total;
    fld_3 = reserves[1].fld_reserve_earning;
    fld_4 = fld_2 + fld_3;
    fld_5 = std::min(fld_1 + fld_4, Tax::SecondPensionableEarnings);
    fld_line6 = dSch8LineDAmount;
    fld_line7 = std::min(fld_1.value, fld_line6.value);
    fld_7 = atLeastZero(fld_5 - fld_line7);                         // 8

    fld_8_a = fld_emp_CPP_deduct_total;
    fld_8 = fld_8_a / (Tax::BaseRateOfCPP + Tax::FirstAdditionalRate);                              // 9
    fld_2ndCPP_a = fld_2nd_CPP_deduct_total;
    fld_2ndCPP = fld_2ndCPP_a / Tax::SecondAdditionalRate;          // 10
    fld_qpp_9_a = fld_emp_QPP_deduct_total;
    fld_qpp_9 = fld_qpp_9_a / (Tax::BaseRateOfQPP + Tax::FirstAdditionalRate);                      // 11
    fld_2ndQPP_a = fld_2nd_QPP_deduct_total;
    fld_2ndQPP = fld_2ndQPP_a / Tax::SecondAdditionalRate;          // 12
    fld_Line13 = fld_8 + fld_2ndCPP + fld_qpp_9 + fld_2ndQPP;
}

void TaxData_CPT20_New::limitElection()
{
    fld_max_earning = atLeastZero(fld_7 - fld_Line13);              // 14
    fld_LesserAmt = std::min(fld_4.value, fld_max_earning.value);   // 15
    fld_F50373.atMost(fld_LesserAmt);                               // 16
    fld_F50373.atLeast(0);
    fld_F50399.allUnless(fld_ws_earning_elect_overwrite, fld_max_earning - fld_F50373);             // 17
}

int TaxData_CPT20_New::clearEntry()
{
    for (EmploymentUnderCPP& employment : employments)
        setEntryN(employment.number, 0, 0, 0, 0);
    return 0;
}

void TaxData_CPT20_New::setEntryN(int row, double earnings, double cpp, double secondCPP, double qpp)
{
    for (EmploymentUnderCPP& employment : employments) {
        if (employment.number == row) {
            employment.fld_t4_earning = earnings;
            employment.fld_emp_CPP_deduct = cpp;
            employment.fld_2nd_CPP_deduct = secondCPP;
            employment.fld_emp_QPP_deduct = qpp;
        }
    }
}

double TaxData_CPT20_New::_calcMaxF50399() const
{
    const QString admitted = nEmpTypeSelector < 0 || nEmpTypeSelector == 2 ? "AO" : nEmpTypeSelector == 1 ? "P=" : "=";
    double sum = 0;
    for (const EmploymentUnderCPP& employment : employments) {
        const CString& type = employment.fld_emp_type;
        if (type.size() == 1 && admitted.contains(type, Qt::CaseInsensitive))
            sum += employment.fld_t4_earning;
    }
    return sum;
}

bool TaxData_CPT20_New::hadElectedIncomeToPayCPP() const { return fld_F50373.isPresent() || hadElectedF399IncomeToPayCPP(); }
bool TaxData_CPT20_New::hadElectedF399IncomeToPayCPP() const { return fld_F50399.isPresent(); }

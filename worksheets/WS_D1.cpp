#include "worksheets/WS_D1.h"
#include "core/SupportingAmounts.h"
#include "core/TaxYear.h"

int DataWSOtherInterest::Calculate()
{
    for (auto* interest : {&fld_ws_9909_2, &fld_ws_9910_2, &fld_ws_9911_2, &fld_ws_9912_2})
        interest->atLeast(0);
    fld_total = fld_ws_9909_2 + fld_ws_9910_2 + fld_ws_9911_2 + fld_ws_9912_2;
    return 0;
}

TaxData_WS_D1::TaxData_WS_D1() : CTaxData_Form(WS_D1) {}

const CField* TaxData_WS_D1::placeOf(int line) const
{
    switch (line) {
    case 12010: return &fld_OtherNonElgDiv;
    case 12100: return &fld_foreign_source;                 // the first of two for income without a slip
    case 22100: return &fld_charge_1;
    case 23500: return &fld_F235_line21;
    case 24901: return &fld_65210;
    default: return nullptr;
    }
}

int TaxData_WS_D1::Calculate01()
{
    calculateDividends();
    calculateInterest();
    calculateCharges();
    return 0;
}

void TaxData_WS_D1::calculateDividends()
{
    fld_NonElgDivGrossup = fld_Box32T3 + fld_Box25T4PS + fld_Box11T5 + fld_Box130T5013;                     // line 5
    fld_DivTotal1 = fld_FromT3 + fld_FromT4PS + fld_FromT5 + fld_FromT5013;                                 // line 10
    fld_OtherElgDivGrossup = Tax::DividendGrossUp * fld_OtherElgDiv;                                        // line 13
    fld_OtherNonElgDivGrossup = Tax::OtherDividendGrossUp * fld_OtherNonElgDiv;                             // line 16
    fld_DivTotal2 = fld_OtherElgDivGrossup + fld_OtherNonElgDivGrossup;                                     // line 17
    fld_ws_F12000 = fld_DivTotal1 + fld_DivTotal2;
    fld_ws_F12010 = fld_NonElgDivGrossup + fld_OtherNonElgDivGrossup;
}

void TaxData_WS_D1::calculateInterest()
{
    fld_ws_foreign_source.Calculate();
    fld_foreign_source = atLeastZero(fld_ws_foreign_source.fld_total);                                      // line 6
    fld_ws_interest_2.Calculate();
    fld_interest_2 = fld_ws_interest_2.fld_total;                                                           // line 7
    fld_interest_SubTotal = fld_12100_T3 + fld_12100_T5 + fld_12100_T5013 + fld_12100_Credit + fld_12100_FromNOA + fld_foreign_source
                            + fld_interest_2 + fld_interest_Royalty;                                        // line 9
    fld_interest = atLeastZero(fld_interest_SubTotal - fld_interest_LastYear);                              // line 11
}

void TaxData_WS_D1::calculateCharges()
{
    fld_ws_charge_1.Calculate();
    fld_charge_1 = atLeastZero(fld_ws_charge_1.fld_total);
    fld_charge_2.atLeast(0);
    fld_charge_3.atLeast(0);
    fld_22100 = fld_charge_1 + fld_charge_2 + fld_charge_3;
}

double TaxData_WS_D1::insuranceIncome() const
{
    return fld_F235_F23400 + fld_F235_F21300 + m_dEIIncomeAddition - fld_F235_F11700 - fld_F235_RDSP_income;
}

void TaxData_WS_D1::CalculateF23500()
{
    fld_F235_3 = fld_F235_1 + fld_F235_2;
    fld_F235_5 = atLeastZero(fld_F235_3 - fld_F235_20_T4AOAS);

    const double repayable = std::min(atLeastZero(m_dEIBenefits), atLeastZero(insuranceIncome() - Tax::InsuranceRepaymentIncome));
    fld_F235_8_T4E = repayable * m_dEIRepaymentRate / 100;                                                  // line 7

    fld_F235_UUCB_after = fld_F235_8_T4E + fld_F235_F11700 + fld_F235_RDSP_income;                          // line 10
    fld_F235_8 = fld_F235_F23400 + m_dNetIncomeAddition - m_dNetIncomeDeduction - fld_F235_UUCB_after;      // line 11
    fld_F235_RDSP_income_repayment_after = fld_F235_F21300 + fld_F235_RDSP_income_repayment;                // line 14
    fld_F235_after_line213 = fld_F235_8 + fld_F235_RDSP_income_repayment_after;                             // line 15
    fld_F235_baseamt = Tax::SocialBenefitsIncome;                                                           // line 16
    fld_F235_10 = atLeastZero(fld_F235_after_line213 - fld_F235_baseamt);                                   // line 17
    fld_F235_line18 = Tax::SocialBenefitsRepayment * fld_F235_10;
    fld_F235_12 = std::min(fld_F235_5.value, fld_F235_line18.value);                                        // line 19
    fld_F235_line21 = fld_F235_12 + fld_F235_8_T4E;
}

void TaxData_WS_D1::CalculateF24901()
{
    fld_F24901_Line2 = fld_65210 / 3;
    fld_F24901_Line3 = fld_F24901_FromT4 + fld_F24901_Line2;
    fld_F24901_Line5 = 3 * fld_F24901_Line3;
    fld_F24901_Line6 = 1.5 * fld_F24901_FromF24900;
    fld_F24901_Line7 = atLeastZero(fld_F24901_Line5 - fld_F24901_Line6);
    fld_F24901 = fld_F24901_Line7 / 6;                                                                      // line 9
}

int TaxData_WS_D1::Validate(unsigned char, std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    askToReview(reportIf, fld_review_221, {&fld_221_6782, &fld_221_6784, &fld_221_6786, &fld_221_6765});
    return reportIf.count();
}

void TaxData_WS_D1::WriteNetfile(unsigned char, NetfileGenObjParamStru& filing)
{
    const DataWSOtherInterest& other = fld_ws_interest_2;
    NETFILE_DOLLAR_VALUE_Func(9909, m_dBankInterest + other.fld_ws_9909_2, filing);
    NETFILE_DOLLAR_VALUE_Func(9910, m_dBondInterest + other.fld_ws_9910_2, filing);
    NETFILE_DOLLAR_VALUE_Func(9911, m_dTrustInterest + m_dTrustInterest2 + other.fld_ws_9911_2, filing);
    NETFILE_DOLLAR_VALUE_Func(9912, m_dMortgageInterest + other.fld_ws_9912_2, filing);
    NETFILE_DOLLAR_FIELD_Func(9913, fld_charge_2, filing);
    NETFILE_DOLLAR_FIELD_Func(9919, fld_interest_jointacct, filing);
}

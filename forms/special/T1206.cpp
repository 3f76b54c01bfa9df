#include "forms/special/T1206.h"
#include "core/TaxYear.h"
#include "corvane/Filing.h"

TaxData_T1206New::TaxData_T1206New() : CTaxData_Form(T1206) {}

int TaxData_T1206New::CalculateTOSI()
{
    addSplitIncome();
    calculateFederalCredits();
    CalculateProvincialLine15();
    return 0;
}

// Part 1

void TaxData_T1206New::addSplitIncome()
{
    fld_6834.atMost(fld_6835);                                                          // 2
    fld_6836 = fld_6835 + fld_other_split_income;                                       // 4
    fld_TOSIAdjInc = fld_6836 + fld_NetInc;                                             // 6
}

// Part 2

void TaxData_T1206New::calculateFederalCredits()
{
    fld_TotalSplitIncome = fld_6836;                                                    // 7
    fld_taxonsplitincome = fld_TotalSplitIncome * Tax::SplitIncomeRate;                 // 8
    fld_TOSITaxInc = fld_taxonsplitincome / Tax::CreditRate;                            // 8A
    fld_AfterF41500 = fld_taxonsplitincome + fld_F41500;                                // 10

    fld_Line11 = fld_F316Sch1 + fld_F318Sch1;                                           // 13
    fld_DisaCredit = fld_Line11 * Tax::CreditRate;                                      // 14
    fld_AfterDisaCredit = atLeastZero(fld_AfterF41500 - fld_DisaCredit);                // 15

    fld_6835_1 = fld_6835;                                                              // 16
    fld_6834_1 = fld_6834;                                                              // 17
    fld_eligible_dividend = atLeastZero(fld_6835_1 - fld_6834_1);                       // 18
    fld_noneligible_credit = fld_6834_1 * Tax::OtherDividendCredit;                     // 19
    fld_eligible_credit = fld_eligible_dividend * Tax::DividendCredit;                  // 20
    fld_total_credit = fld_noneligible_credit + fld_eligible_credit;                    // 21
    fld_tax_aftercredit = atLeastZero(fld_AfterDisaCredit - fld_total_credit);          // 22
}

int TaxData_T1206New::CalculateFederal()
{
    fld_6838.atLeast(fld_6837);
    fld_ws_7a = div(fld_6837, fld_6838, 0);
    fld_foreign_credit = fld_ws_7a * fld_F405Sch1;                                      // 23
    fld_tax_afterforeigncredit = atLeastZero(fld_tax_aftercredit - fld_foreign_credit); // 24

    fld_after_F416_S1 = atLeastZero(fld_F406_S1 - fld_F416_S1);                         // 27
    fld_after_F415Sch1 = fld_after_F416_S1 + fld_F415Sch1;                              // 29
    fld_fed_split_tax = std::max(fld_tax_afterforeigncredit.value, fld_after_F415Sch1.value);       // 30
    return 0;
}

// Part 3

int TaxData_T1206New::CalculateProvincialLine15()
{
    const auto province = Tax::splitIncomeTax(getMainTaxProvince());
    fld_6836_1 = fld_6836;                                                              // 31
    fld_prov_taxrate = province.rate;                                                   // 32
    fld_Temp32 = fld_prov_splittax_b4_credit = fld_6836_1 * fld_prov_taxrate;           // 33 and 33A
    fld_Temp32Rate = province.creditRate;                                               // 33B
    fld_ProvTOSITaxInc = div(fld_Temp32, fld_Temp32Rate, 0);                            // 33C
    return 0;
}

int TaxData_T1206New::CalculateProvincial()
{
    const auto province = Tax::splitIncomeTax(getMainTaxProvince());
    fld_ProvDTCTotal = fld_F5844 + fld_F5848;                                           // 36
    fld_ProvDTCRate = province.creditRate;                                              // 37
    fld_ProvDisaCredit = fld_ProvDTCTotal * fld_ProvDTCRate;                            // 38
    fld_ProvAfterDisaCredit = atLeastZero(fld_prov_splittax_b4_credit - fld_ProvDisaCredit);        // 39

    fld_eligible_dividend_1 = fld_eligible_dividend;                                    // 40
    fld_eligible_prov_credit_rate = province.dividendCredit;                            // 41
    fld_eligible_prov_credit = fld_eligible_dividend_1 * fld_eligible_prov_credit_rate; // 42
    fld_noneligible_dividend_1 = fld_6834_1;                                            // 43
    fld_noneligible_prov_credit_rate = province.otherDividendCredit;                    // 44
    fld_noneligible_prov_credit = fld_noneligible_dividend_1 * fld_noneligible_prov_credit_rate;    // 45
    fld_total_prov_credit = fld_eligible_prov_credit + fld_noneligible_prov_credit;     // 46
    fld_prov_splitax_aftercredit = atLeastZero(fld_ProvAfterDisaCredit - fld_total_prov_credit);    // 47

    fld_6837_1.fillUnless(fld_6837_1_overwrite, fld_6837);                              // a
    fld_6837_1.atMost(fld_6837);
    fld_6838_1.fillUnless(fld_6838_1_overwrite, fld_6838);                              // b
    fld_6838_1.atMost(fld_6838);
    fld_6838_1.atLeast(fld_6837_1);
    fld_ws_rate46 = div(fld_6837_1, fld_6838_1, 0);
    fld_prov_foreigncredit = fld_ws_rate46 * fld_20_a;                                  // 49
    fld_prov_splittax_afterforeigncredit = atLeastZero(fld_prov_splitax_aftercredit - fld_prov_foreigncredit);      // 50
    fld_prov_splitax = std::max(fld_prov_splittax_afterforeigncredit.value, fld_linefrom_provtax.value);            // 52
    return 0;
}

void TaxData_T1206New::WriteNetfile(unsigned char, NetfileGenObjParamStru& filing)
{
    for (const auto* amount : {&fld_6835, &fld_6834, &fld_6836, &fld_6837, &fld_6838})
        NETFILE_DOLLAR_FIELD_Func(amount->line, *amount, filing);
}

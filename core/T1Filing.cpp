#include "core/T1.h"
#include <concepts>

namespace {

/** Writes fields under their line number, and other amounts under a code. */
struct Records {
    NetfileGenObjParamStru& filing;

    void dollars(int code, double amount) const { NETFILE_DOLLAR_VALUE_Func(code, amount, filing); }
    void cents(int code, double amount) const { NETFILE_DOLLARCENT_VALUE_Func(code, amount, filing); }
    void number(int code, double number) const { NETFILE_NUMERIC_VALUE_Func(code, number, filing); }

    void dollars(const std::same_as<CFloatField> auto&... fields) const { (dollars(fields.line, fields), ...); }
    void cents(const std::same_as<CFloatField> auto&... fields) const { (cents(fields.line, fields), ...); }
    void number(const CFloatField& field) const { number(field.line, field); }
    void dollarsOrOne(const CFloatField& field) const
    {
        NETFILE_DOLLAR_VALUE_IFZEROTHENONE_Func(field.line, atLeastZero(field), filing);
    }
    void answer(const CIntField& answer) const { number(answer.line, answer == TaxData_T1New::Yes ? 1 : 2); }
};

}

void TaxData_T1New::WriteNetfile(unsigned char pass, NetfileGenObjParamStru& filing)
{
    const Records write{filing};
    const ENUMTYPE_PROVINCE province = getMainTaxProvince();

    // Total income
    if (m_bFileCode17700)
        write.number(17700, 5);
    write.dollars(fld_101);
    if (fld_ws_5347.isPresent())
        write.dollars(fld_ws_5347);
    write.dollars(fld_10105, fld_102, fld_103, fld_104, fld_ws_10400.fld_ws_9916, fld_113);
    if (fld_113.isZero() && IsAgeNotUnder65())
        write.number(9917, 1);
    write.dollars(fld_114);
    write.number(fld_ws_5555);
    write.number(fld_ws_5540);
    write.dollars(fld_ws_5566, fld_11410, fld_115, fld_ws_11500.fld_ws_9907, fld_PensionSplitInc, fld_UUCB, fld_185, fld_119, fld_11905);
    write.dollars(fld_12000, fld_12010, fld_121, fld_122);
    if (!fld_122.isZero())
        write.answer(fld_ws_12200.fld_5330);
    write.dollars(fld_125, fld_156, fld_128, fld_129, fld_ws_129.fld_ws_9908, fld_ws_129.fld_ws_5508, fld_ws_129.fld_ws_5511);
    write.dollars(fld_12905, fld_12906, fld_130, fld_13010, fld_144, fld_145, fld_146, fld_150);

    // Part of the year in Canada, and death
    if (IsImmigrant() || IsEmmigrant()) {
        write.dollarsOrOne(fld_ws_15000.fld_5292);
        write.dollarsOrOne(fld_ws_15000.fld_5293);
        if (CanClaimSpouse()) {
            write.dollarsOrOne(fld_ws_spouseinc.fld_5263);
            write.dollarsOrOne(fld_ws_spouseinc.fld_5267);
        }
    }
    if ((pass & 1) && IsDeceased() && fld_ws_bTaxBnfry)
        write.dollarsOrOne(fld_ws_52080);

    // Net income
    write.dollars(fld_206);
    if (fld_206.isZero() && fld_207.isPresent())
        write.number(9922, 1);
    write.dollars(fld_207, fld_208, fld_20805, fld_20810, fld_PensionSplitDeduction, fld_212, fld_213, fld_214, fld_215);
    write.dollars(fld_21700, fld_21699, fld_21698, fld_219, fld_220, fld_21999, fld_221);
    write.cents(fld_222, fld_22215);
    write.dollars(fld_224, fld_229, fld_231, fld_232);
    write.dollars(fld_ws_23200.fld_ws_232_5359, fld_ws_23200.fld_ws_232_5479_total, fld_ws_23200.fld_ws_232_5337);
    write.dollars(fld_ws_23200.fld_ws_232_5351_total, fld_ws_23200.fld_ws232_RDSP_repayment);
    write.cents(fld_235);

    // Taxable income
    write.dollars(fld_244, fld_249, fld_24901, fld_250, fld_251, fld_ws_25100.fld_ws_5353);
    if (m_bFileCode67920)
        write.dollars(fld_ws_25100.fld_ws_6792);
    write.dollars(fld_252.line, atLeastZero(fld_252 - fld_ws_25200.fld_ws_5492 - fld_ws_25200.fld_ws_5496));
    write.dollars(fld_ws_25200.fld_ws_5492, fld_ws_25200.fld_ws_5496, fld_253, fld_25395, fld_254, fld_255, fld_256, fld_25999, fld_260);

    WriteNetfileFromSch1(filing);

    // Refund or balance owing
    if (province != Quebec)
        write.cents(fld_421);
    write.cents(fld_428);
    if (province == Yukon)
        write.cents(fld_432);
    write.cents(fld_435, fld_437);
    if (province == Quebec) {
        write.cents(fld_438, fld_440);
    } else {
        write.cents(fld_ws_43700.fld_ws_5349);
        write.dollars(fld_ws_43700.fld_ws_5350);
    }
    if (province == Yukon)
        write.cents(fld_441);
    write.cents(fld_448, fld_450, fld_452);
    if (CanClaimSpouse())
        write.dollars(fld_ws_spouseinc.fld_5230, fld_ws_spouseinc.fld_5368, fld_spouse_RDSP_income, fld_spouse_RDSP_repayment);
    write.cents(fld_453, fld_45355, fld_45350, fld_454, fld_456, fld_457);
    write.dollars(fld_468);
    write.cents(fld_469, fld_47555, fld_47556, fld_476, fld_479);
    if (fld_483 > 0) {
        write.cents(fld_485.line, fld_483);
    } else {
        write.cents(fld_484.line, -fld_483);
        if (province == Ontario && fld_465.isPresent())
            write.cents(fld_465, fld_466);
    }

    // Supporting amounts
    write.dollars(53440, m_dSupport53440);
    write.dollars(53450, m_dSupport53450);
    write.dollars(53540, m_dLimitedPartnershipLossCF);
    write.dollars(53650, m_dSupport53650);
    write.dollars(55070, m_dSupport55070);
    if (m_bFileCodes9900) {
        write.dollars(9900, m_dAmount9900);
        write.dollars(9901, m_dAmount9901);
    }
    if (m_bHasSpouseInfo || fld_nMaritalStatus == Widowed) {
        const double spousesIncome = rounded(fld_ws_spouseinc.fld_SpouseIncomeLine236, 0);
        write.number(51051, atLeastZero(-spousesIncome));
        if (spousesIncome <= 0)
            write.number(9918, 1);
    }

    // Answers
    write.number(48700, fld_m_bVolunteerProgram);
    write.number(48800, fld_m_bRefundTransfer);
    write.answer(fld_nForeignProperty);
    write.number(9906, fld_bCPPElection);
}

void TaxData_T1New::WriteNetfileFromSch1(NetfileGenObjParamStru& filing) const
{
    const Records write{filing};
    const ENUMTYPE_PROVINCE province = getMainTaxProvince();

    // Non-refundable credits
    write.dollars(fld_300, fld_301, fld_303, fld_30400, fld_30425, fld_30450);
    write.number(fld_30499);
    write.dollars(fld_30500);
    write.cents(m_bFileCode30800 ? fld_308.line : 50310, fld_308);
    write.cents(province == Quebec ? 50320 : fld_310.line, fld_310);
    write.cents(fld_317);
    write.dollars(fld_31220, fld_31240, fld_CAN_emp_amt, fld_31270, fld_31285, fld_313, fld_31350, fld_314, fld_316, fld_318);
    write.dollars(fld_319, fld_323, fld_324, fld_326, fld_33099, fld_33199, fld_332, fld_335, fld_338, fld_349, fld_350);

    // Federal tax
    write.cents(fld_40424, fld_40425, fld_40427, fld_406);
    write.dollars(fld_409);
    write.cents(fld_410.line, m_dPoliticalCreditFiled);
    write.cents(fld_412);
    write.dollars(fld_413);
    write.cents(fld_414, fld_417, fld_41500, fld_418, fld_6820, fld_431);
    if (fld_431.isPresent())
        write.dollarsOrOne(fld_433);
    write.cents(fld_434);
    if (fld_434.isPresent())
        write.dollarsOrOne(fld_439);

    // Logging tax
    if (province == BritishColumbia) {
        write.cents(53080, fld_ws_logging.fld_loggingtax);
        write.dollars(53350, fld_ws_logging.fld_loggingincome);
    } else if (province == Quebec) {
        write.cents(53210, fld_ws_logging.fld_loggingtax);
        write.dollars(53670, fld_ws_logging.fld_loggingincome);
    }
}

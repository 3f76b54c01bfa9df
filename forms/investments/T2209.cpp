#include "forms/investments/T2209.h"
#include "core/TaxYear.h"

int DataWST2209F433::Calculate()
{
    SlipsAndOther::Calculate();
    fld_nbincome_total.atLeast(0);
    return 0;
}

/** Of a tax, what falls on a part of the income: at most all of it, though other income may be negative. */
static double taxOn(double part, double income, double tax) { return atLeastZero(std::min(div(part, income, 0), 1.0) * tax); }

TaxData_T2209_2036::TaxData_T2209_2036() : CTaxData_Form(T2209) {}

/** Whether people typed tax beside that of slips, but not the income on which they paid it, or 0 if the slips have that. */
static bool lacksIncome(const TaxData_T2209_2036& form)
{
    const DataWST2209F431& tax = form.fld_ws431;
    return tax.fld_ws_1_fromslip.isPresent() && tax.fld_ws_1_other.isPresent() && form.fld_ws433.fld_ws_nbincome_other.isBlank();
}

void TaxData_T2209_2036::Adjust15Percent()
{
    fld_ws431.Calculate();
    fld_1 = fld_ws431.fld_nbtax_total;
    fld_ws433.Calculate();
    fld_2a = fld_ws433.fld_nbincome_total;
    // Slips tick the box, too: tax that people typed beside them may be on pay or rent, unless they ticked it themselves, or typed 0 as
    // its income, which tells that the slips have that.
    const CFloatField &fromSlips = fld_ws431.fld_ws_1_fromslip, &otherIncome = fld_ws433.fld_ws_nbincome_other;
    const bool hasBoth = fromSlips.isPresent() && fld_ws431.fld_ws_1_other.isPresent();
    const bool mayBeOnOther = lacksIncome(*this) || (!otherIncome.isZero() && !fld_bFromNonRealProperty.entry());
    const bool isForSlipsAlone = hasBoth && mayBeOnOther;
    const double tax = isForSlipsAlone ? fromSlips : fld_1;
    const double income = isForSlipsAlone ? fld_ws433.fld_ws_nbincome_fromslip : fld_2a;
    const bool isLimited = fld_bFromNonRealProperty && isPresent(income);
    m_dExcess15Percent = isLimited ? atLeastZero(tax - Tax::ForeignPropertyTaxRate * income) : 0;
    fld_1 = fld_1 - m_dExcess15Percent;
    fld_2a = atLeastZero(fld_2a - m_dExcess15Percent);
}

int TaxData_T2209_2036::Calculate01()
{
    fld_2c.atLeast(0);
    fld_2 = taxOn(fld_2a, fld_2b, fld_2c);
    fld_3 = atLeastZero(std::min({fld_1.value, fld_2.value, m_dT1Line42900}));

    fld_ws_434.Calculate();
    fld_4 = atLeastZero(fld_ws_434.fld_ws_434);
    fld_ws_439.Calculate();
    fld_5a = atLeastZero(fld_ws_439.fld_ws_439);
    fld_5c.atLeast(0);
    fld_5 = taxOn(fld_5a, fld_5b, fld_5c);
    fld_7 = atLeastZero(fld_5 + fld_6);
    const bool hasBusiness = fld_4.isPresent() || fld_7.isPresent();
    fld_8a = hasBusiness ? fld_5c + fld_6 : 0;                          // line 8
    fld_8 = hasBusiness ? fld_3.value : 0;                              // line 9
    fld_line10 = atLeastZero(fld_8a - fld_8);
    fld_ForeignBusiTC = std::min({fld_4.value, fld_7.value, fld_line10.value});

    fld_ForeignTC = std::min(fld_ForeignBusiTC + fld_3, m_dT1Line42900);
    return 0;
}

int TaxData_T2209_2036::CalculateT2036Part()
{
    fld_t2036_Country = fld_Country;
    fld_t2036_3 = fld_t2036_1 - fld_t2036_2;
    fld_t2036_4c.atLeast(0);
    fld_t2036_4 = taxOn(fld_t2036_4a, fld_t2036_4b, fld_t2036_4c);
    fld_t2036_5 = atLeastZero(std::min(fld_t2036_3.value, fld_t2036_4.value));
    return 0;
}

int TaxData_T2209_2036::Validate(unsigned char, std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    const CFloatField &fromSlips = fld_ws431.fld_ws_1_fromslip, &tax = fld_ws431.fld_nbtax_total;
    const bool isSlips = fromSlips.isPresent() && !lacksIncome(*this);                      // which should have the income, too
    const CFloatField& income = isSlips ? fromSlips : fld_ws433.fld_ws_nbincome_other;
    const bool lacksEither = tax.isZero() != fld_ws433.fld_nbincome_total.isZero() || lacksIncome(*this);
    reportIf(lacksEither && !m_bHasTaxOnGain, tax.isPresent() ? income : fld_ws431.fld_ws_1_other,
             lacksIncome(*this) ? "Please enter the foreign income whose tax you typed, or 0 if slips have that income."
                                : "Please enter both foreign non-business income and its tax paid.");
    reportIf(fld_4.isZero() != fld_5a.isZero(), fld_4.isZero() ? fld_ws_434.fld_ws_4_other : fld_ws_439.fld_ws_bsincome_other,
             "Please enter both foreign business income and its tax paid.");
    return reportIf.count();
}

void TaxData_T2209_2036::WriteNetfile(unsigned char, NetfileGenObjParamStru& filing)
{
    // By country. Those of a fourth would be the first one's; the return files the totals of all.
    static constexpr struct {
        int tax, income, businessTax, businessIncome;
    } codes[] = {{52770, 52730, 52760, 52800}, {52780, 52740, 52830, 52810}, {52790, 52750, 52840, 52820}};
    if (filing.instance >= int(std::size(codes)))
        return;
    const auto write = [&filing](int taxCode, double tax, int incomeCode, double income) {
        NETFILE_DOLLARCENT_VALUE_Func(taxCode, tax, filing);
        if (isPresent(tax))
            NETFILE_DOLLAR_VALUE_Func(incomeCode, std::max(income, 1.0), filing);
    };
    const auto& country = codes[filing.instance];
    write(country.tax, fld_1, country.income, fld_2a);
    write(country.businessTax, fld_4, country.businessIncome, fld_5a);
}

#include "capitalgains/T1170.h"
#include "corvane/Filing.h"

TaxData_T1170::TaxData_T1170() : CTaxData_Form(T1170) {}

void Gift::calculate()
{
    fld_gain = fld_disposition - fld_costbase - fld_outlays;
    const bool isSold = !fld_disposition.isZero();
    fld_col7 = isSold ? atLeastZero(fld_gain) * fld_eligibleamt / fld_disposition : 0.0;        // a loss counts in full
    fld_col8 = isSold ? fld_gain - fld_col7 : 0.0;
}

int TaxData_T1170::Calculate01()
{
    for (const auto which : periods)
        (this->*which).eachTable([](auto& table) { table.calculate(); });
    return 0;
}

double TaxData_T1170::feedT691Line24() const
{
    return period1.shares.exempt + period1.bonds.exempt + period2.shares.exempt + period2.bonds.exempt;
}

int TaxData_T1170::Validate(unsigned char, std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    for (const auto which : periods) {
        (this->*which).eachTable([&](const auto& table) {
            const CFloatField& amount = table.missingAmount();
            reportIf(table.proceeds.isZero() != table.exempt.isZero(), amount,
                     amount.isZero() ? "Please enter the eligible amount of the gift, which stands on its receipt."
                                     : "Form T1170 is for gains: please enter a gift without one on Schedules 3 and 9 instead.");
        });
    }
    return reportIf.count();
}

void TaxData_T1170::Warning(std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    for (const auto which : periods) {
        (this->*which).eachTable([&](const auto& table) {
            for (const Gift& gift : table.rows)
                reportIf(exceeds(gift.fld_eligibleamt, gift.fld_disposition), gift.fld_eligibleamt,
                         "Please check the eligible amount of a gift in row %d: it is more than its proceeds.", gift.number);
        });
    }
}

void TaxData_T1170::WriteNetfile(unsigned char, NetfileGenObjParamStru& filing)
{
    for (const auto which : periods) {
        (this->*which).eachTable([&](const auto& table) {
            NETFILE_DOLLAR_FIELD_Func(table.proceeds.line, table.proceeds, filing);
            NETFILE_DOLLAR_FIELD_Func(table.exempt.line, table.exempt, filing);
        });
    }
}

#include "schedules/FormerSch8.h"
#include "core/TaxYear.h"

int TaxData_Sch8::CalculateForCase01()
{
    const bool countsWhole = getMainTaxProvince() == Quebec || m_bNoProration;
    fld_ws_1 = countsWhole ? m_dSelfEmpAmount : m_iContribMonths * m_dSelfEmpAmount / 12;
    fld_2.atLeast(0);
    fld_3 = atLeastZero(fld_2 + fld_PensionSelfInc);
    fld_4 = std::min(m_dLine4Earnings, m_iContribMonths * Tax::FirstPensionableEarnings / 12) + m_dLine4Addition;
    fld_5 = fld_3 + fld_4;
    fld_6 = Tax::PensionExemption;
    fld_7 = std::clamp(fld_5 - fld_6, 0.0, Tax::ContributoryEarnings);
    return 0;
}

void TaxData_Sch8::CalculateF371F373()
{
    const auto oneIfZero = [](double amount) { return isZero(amount) ? 1 : amount; };
    if (getMainTaxProvince() == Quebec) {
        fld_371 = oneIfZero(fld_qc_1);
        fld_373 = fld_qc_2;
        return;
    }
    if (fld_HasPlacementAgencyIncome)
        fld_371 = oneIfZero(atLeastZero(fld_PensionSelfInc));
    fld_373 = fld_2;
}

#include "core/ProvincialTaxManager.h"
#include "core/T1.h"

class Province : public CProvincialTaxManager {
public:
    Province() : CProvincialTaxManager(Ontario) {}
    double taxedIncome() const { return m_pT1->fld_150 - Tax::BasicAmount; }
};

int main()
{
    TaxData_T1New t1;
    t1.fld_ws_101 = Tax::BasicAmount + 100;
    t1.CalculateTotalIncome(true);
    Province province;
    province.setTaxFormInfo(&t1, nullptr);
    return province.taxedIncome() == 100 ? 0 : 1;
}

#include "core/TaxYear.h"
#include "corvane/pages/pages.h"
#include "schedules/Sch10.h"

namespace {

void overpayment(LineLayout& page, TaxData_Sch10& f)
{
    page.title("EI and PPIP Premiums");
    page.gap();
    page.title("Part C - Employment insurance overpayment", 10);
    page.outer("", "", "18").amount(f.fld_EIEarning);
    page.outer("X", "", "19").fixed(filled("%1%", Tax::InsuranceRateInQuebec));
    page.outer("=", "", "20").total(f.fld_PartCLine20);
    page.outer("", "", "21").amount(f.fld_EIPremium);
    page.outer("-", "", "22").total(f.fld_PartCLine22);
    page.outer("=", "", "23").total(f.fld_F45000);
    page.remark("Enter it on line 45000 of return.");
    page.outer("", "", "24").total(f.fld_F31200);
    page.remark("Enter it on line 31200 of return.");
}

}

bool TaxData_Sch10::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    pages.push_back(newPage("TaxForm_Sch10_tab2", 1, this, parent, overpayment));
    return true;
}

#include "slips/SlipLayout.h"
#include "slips/SlipPRPP.h"

namespace {

void lines(SlipLayout& page, TaxData_Slip_PRPP& f)
{
    page.heading("Pooled Registered Pension Plan");
    page.question("Contract number").text(f.box_ContractNumber);
    page.question("Employer").text(f.box_Employer);
    page.gap();
    page.row().box("", "Employee contributed amount current year", f.box_EmployeeAmtCurYear)
        .box("", "Employee contributed amount prior year", f.box_EmployeeAmtPriorYear)
        .box("", "Employer contributed amount", f.box_EmployerAmt);
    page.row().box("", "Employee contributed amount from exempt income amount current year", f.box_EmployeeAmtExemptIncCurYear)
        .box("", "Employee contributed amount from exempt income amount prior year", f.box_EmployeeAmtExemptIncPriorYear)
        .box("", "Report Type Code O(Original) A(Amended) C(Cancel)", f.box_ReportType);
}

}

bool TaxData_Slip_PRPP::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    pages.push_back(newPage("TaxForm_Slip_PRPP_tab1", 1, this, parent, lines));
    return true;
}

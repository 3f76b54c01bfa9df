#include "core/TaxYear.h"
#include "slips/SlipLayout.h"
#include "slips/SlipPRPP.h"

namespace {

void lines(SlipLayout& page, TaxData_Slip_PRPP& f)
{
    page.heading("Pooled Registered Pension Plan");
    page.question("Contract number").text(f.box_ContractNumber);
    page.question("Employer").text(f.box_Employer);
    page.gap();
    page.row().box("", filled("Your contributions, %1 to December 31, %2", Tax::FirstSavings, TaxYear), f.box_EmployeeAmtCurYear)
        .box("", filled("Your contributions, January 1 to %1, %2", Tax::LastSavings, TaxYear + 1), f.box_EmployeeAmtPriorYear)
        .box("", "Your employer's contributions", f.box_EmployerAmt);
    page.row().box("", filled("Your contributions, %1 to December 31, %2, out of exempt income", Tax::FirstSavings, TaxYear),
                   f.box_EmployeeAmtExemptIncCurYear)
        .box("", filled("Your contributions, January 1 to %1, %2, out of exempt income", Tax::LastSavings, TaxYear + 1),
             f.box_EmployeeAmtExemptIncPriorYear)
        .box("", "Report Type Code O(Original) A(Amended) C(Cancel)", f.box_ReportType);
}

}

bool TaxData_Slip_PRPP::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    pages.push_back(newPage("TaxForm_Slip_PRPP_tab1", 1, this, parent, lines));
    return true;
}

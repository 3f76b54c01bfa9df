#include "slips/SlipLayout.h"
#include "slips/SmallSlips.h"

namespace {

void childCareBenefit(SlipLayout& page, TaxData_Slip_RC62& f)
{
    page.heading("Statement of Universal Child Care Benefit (UCCB)");
    page.note("Only for late payments of the benefit that ended in June 2016. The Canada child benefit isn't taxed and is entered nowhere.")
        .bold(8);
    page.gap();
    page.row().box("10", "Total Benefit paid", f.box_10).box("12", "Total Benefit repayment", f.box_12);
}

void workersBenefit(SlipLayout& page, TaxData_Slip_RC210& f)
{
    page.heading("Advance Payments of the Canada Workers Benefit");
    page.note("Only your own: your spouse's belongs in their return.");
    page.gap();
    page.row().box("10", "Basic amount paid", f.box_10).box("11", "Disability supplement paid", f.box_11);
}

void serviceContracts(SlipLayout& page, TaxData_Slip_T1204& f)
{
    page.heading("T1204 Government Service Contract Payments");
    page.gap();
    page.row().box("82", "Service contract payments", f.box_82).box("84", "Payments for services and goods", f.box_84);
}

void shelterBenefit(SlipLayout& page, TaxData_Slip_MBShelterAssist& f)
{
    page.heading("Manitoba Shelter Benefit");
    page.question("Payer name").text(f.box_payer);
    page.question("Benefit paid").amount(f.box_benefit);
}

}

bool TaxData_Slip_RC62::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    pages.push_back(newPage("TaxForm_Slip_RC62_tab1", 1, this, parent, childCareBenefit));
    return true;
}

bool TaxData_Slip_RC210::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    pages.push_back(newPage("TaxForm_Slip_RC210_tab1", 1, this, parent, workersBenefit));
    return true;
}

bool TaxData_Slip_T1204::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    pages.push_back(newPage("TaxForm_Slip_T1204_tab1", 1, this, parent, serviceContracts));
    return true;
}

bool TaxData_Slip_MBShelterAssist::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    pages.push_back(newPage("TaxForm_Slip_MBShelterAssist_tab1", 1, this, parent, shelterBenefit));
    return true;
}

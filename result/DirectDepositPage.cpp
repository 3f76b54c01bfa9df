#include "corvane/pages/pages.h"
#include "result/DirectDeposit.h"

namespace {

void account(QuestionLayout& page, CTaxData_T1DD& f)
{
    page.below({1, 1, 1, 1, 1, 1});
    page.title("Direct Deposit");
    page.remark("Your bank account isn't sent with the return. Before you file, enter it in My Account or through your bank.");
    page.gap();
    page.row({2, 2, 2}).caption("First name").caption("Last name").caption("Social insurance number");
    page.row({2, 2, 2}).text(f.fld_firstname).shown().text(f.fld_lastname).shown().text(f.fld_SIN).shown();
    page.row({3, 1, 2}).caption("Address").caption("P.O. Box").caption("City");
    page.row({3, 1, 2}).text(f.fld_addr).shown().text(f.fld_pobox).shown().text(f.fld_city).shown();
    page.row({2, 1}).caption("Province").caption("Postal code");
    page.row({2, 1}).province(f.fld_prov).shown().text(f.fld_postcode).shown();

    page.below({0, 4, 0, 4, 0, 6});
    page.row({1, 1, 1, 1, 1, 1}).space().caption("Branch number").space().caption("Institution number").space().caption("Account number");
    page.row({1, 1, 1, 1, 1, 1}).space().caption("(5-digit number)").space().caption("(3-digit number)").space()
        .caption("(max 12-digit number)");
    page.row({1, 1, 1, 1, 1, 1}).code("46000").text(f.fld_460).code("46100").text(f.fld_461).code("46200").text(f.fld_462);
}

}

bool CTaxData_T1DD::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    pages.push_back(newPage("TaxForm_T1DD_tab1", 1, this, parent, account));
    return true;
}

#include "corvane/pages/pages.h"
#include "statements/partnerships/T5013.h"

static void lines(LineLayout& page, DataWST5013NetInc& w)
{
    page.title("Partnership Net Income Worksheet");
    page.outer("", "Net income (loss)").amount(w.fld_ws_9946).startsHere()
        .tip("Your own part of it, as your T5013 slip has it. Your percentage isn't applied to it.");
    page.outer("9951+", "Return of fuel charge proceeds to farmers tax credit").amount(w.fld_ws_9951);
    page.outer("9952+", "AQITC partnership").amount(w.fld_ws_9952);
    page.outer("=", "Net income (loss)").bold(8).total(w.fld_ws_netinc);
    page.gap();
    page.remark("The amounts below aren't added to the net income.");
    page.outer("67650", "Statement of tax shelter loss or deduction").amount(w.fld_ws_6765);
    page.outer("68100", "Cumulative investment income").amount(w.fld_ws_6810);
    page.outer("68080", "Cumulative investment expenses").amount(w.fld_ws_6808);
    page.outer("54950", "Section 31 farm loss").amount(w.fld_ws_5495);
    page.outer("55070", "RRSP earned income calculation").amount(w.fld_ws_5507);
    page.outer("53450", "Income with tax withheld").amount(w.fld_ws_5345);
    page.outer("53540", "Deemed limited partnership loss").amount(w.fld_ws_5354);
}

namespace {

void partnership(QuestionLayout& page, PartnershipIncome& p)
{
    page.group(filled("Partnership %1", p.number), 10);
    page.row({12}).check(p.fld_lastyear, "Check if this is the last year of the business activity.");
    page.row({6, 6}).caption("Partnership name").caption("Address");
    page.row({6, 6}).text(p.fld_name).text(p.fld_address, shapeAddress);
    page.row({4, 2, 2, 2, 2}).caption("City and province").caption("Postal code").caption("Begin date").caption("End date")
        .caption("Industry code");
    page.row({4, 2, 2, 2, 2}).text(p.fld_cityprov).text(p.fld_postcode, shapeCAPostCode).date(p.fld_begin).date(p.fld_end)
        .text(p.fld_industrycode);
    page.row({3, 3, 3, 3}).caption("Partnership ID").caption("Tax shelter ID").caption("Ownership share (%)").caption("GST/HST number");
    page.row({3, 3, 3, 3}).text(p.fld_partnershipID, shapeBusinessNumber).text(p.fld_taxshelterID, shapeBusinessNumber)
        .amount(p.fld_share).text(p.fld_GSTNumber, shapeBusinessNumber);
    page.row({3, 3, 6}).caption("Gross income (loss)").caption("Net income (loss)").caption("Accounting method");
    page.row({3, 3, 6}).amount(p.fld_grossincome)
        .amount(p.fld_netincome).shown().opens(p.fld_ws_netincome, "Partnership Net Income (Loss) Worksheet")
        .choice(p.fld_accountmethod, {"Cash", "Accrual"}).onlyIf([&p] { return p.canChooseMethod(); });
    page.row({12}).caption("Business type");
    page.row({12}).choice(p.fld_businesstype, {"Rental", "Professional", "Business", "Commission", "Farming", "AgriStability Farming",
                                               "Fishing"});
}

void income(QuestionLayout& page, CTaxData_T5013& f)
{
    page.below({1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1});
    page.title("Partnership Income Details");
    page.remark("Enter the amounts as your own T5013 slips have them: the ownership share isn't applied to them.");
    for (PartnershipIncome& each : f.used()) {
        page.gap();
        page.rule("line");
        partnership(page, each);
    }
}

}

bool CTaxData_T5013::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    pages.push_back(newPage("TaxForm_T5013New_tab1", 1, this, parent, income));
    return true;
}

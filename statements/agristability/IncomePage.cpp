#include "statements/agristability/T1163Pages.h"

static void farm(QuestionLayout page, TaxData_T1163New& f)
{
    page.title("Farm");
    page.row({12}).caption("Farm name");
    page.row({12}).text(f.fld_farmname);
    page.row({9, 3}).caption("Farm address").caption("Postal code");
    page.row({9, 3}).text(f.fld_addr, shapeAddress).text(f.fld_postcode, shapeCAPostCode);
    page.row({6, 6}).caption("Ownership").caption("Method of accounting");
    page.row({6, 6}).choice(f.fld_soleowner, {"Sole proprietorship", "Partnership"}).onlyIf([&f] { return !f.isCopy; })
        .choice(f.fld_accountmethod, {"Accrual method", "Cash method"}).tip(AccountingMethods);
    page.note("Fiscal period");
    page.row({3, 3, 6}).caption("From:").caption("To:");
    page.row({3, 3, 6}).date(f.fld_beginperiod).tip(FirstDay).date(f.fld_endperiod);
    page.note("Was your farming operation involved in any of the following? (Check all applicable boxes for this operation.)");
    page.row({12}).check(f.fld_feeder, "a member of a feeder association");
    page.row({12}).check(f.fld_landlord, "a crop share (landlord)");
    page.row({12}).check(f.fld_tenant, "a crop share (tenant)");
}

void incomePage(LineLayout& page, TaxData_T1163New& f)
{
    farm(page.questions(Twelfths), f);
    page.gap();
    page.title("Section 4 - Income");
    commodities(page, f.sales, "Commodity sales and program payments");
    page.outer("9950", "Total A: Total of commodity sales and program payments").total(f.fld_9950);
    page.gap();
    page.title("Other farming income", 8);
    amounts(page, f.otherIncomes, &LineLayout::outer);
    for (OtherFarmIncome& each : f.furtherIncomes)
        page.outer("9600", "").text(each.fld_9600_spec).amount(each.fld_9600);
    page.outer("", "Total B: Total of other farming income").total(f.fld_total_B);
    page.gap();
    page.title("Summary of income", 8);
    page.outer("9950", "Total A").again(f.fld_9950);
    page.outer("", "Total B").again(f.fld_total_B);
    page.outer("9959", "Gross farming income: Total A plus Total B").bold(8).total(f.fld_9959);
}

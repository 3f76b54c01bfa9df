#include "statements/agristability/T1163Pages.h"

void expensesPage(LineLayout& page, TaxData_T1163New& f)
{
    page.title("Section 5 - Expenses");
    commodities(page, f.purchases, "Commodity purchases and repayment of program benefits");
    page.outer("9960", "Total C: Total of commodity purchases and repayment of program benefits").total(f.fld_9960);
    page.gap();
    page.title("Allowable expenses", 8);
    page.remark("These count for the payments of the programs. For your taxes, the non-allowable expenses are deducted as well.");
    amounts(page, f.allowableExpenses, &LineLayout::outer);
    page.outer("", "Total D: Total allowable expenses").total(f.fld_total_D);
    page.gap();
    page.title("Non-allowable expenses", 8);
    amounts(page, f.otherExpenses, &LineLayout::outer, {9936});
    page.outer("9896", "Business-use-of-home expenses (page 5)").total(f.fld_9896_home);
    for (OtherNonAllowableExpense& each : f.furtherExpenses)
        page.outer("9896", "").text(each.fld_9896_spec).amount(each.amount).tip(HealthPlan);
    page.outer("", "Total E: Total of non-allowable expenses").total(f.fld_total_E);
    page.gap();
    page.title("Summary of expenses", 8);
    page.outer("9960", "Total C:").total(f.fld_9960_1);
    page.outer("", "Total D:").total(f.fld_total_D_1);
    page.outer("", "Total E:").total(f.fld_total_E_1);
    page.note("Total expenses");
    page.outer("9968", "Add Total C, Total D, and Total E").bold(8).total(f.fld_9968);
}

#include "statements/farming/T2042Pages.h"

namespace {

using Form = TaxData_T2042New;

void expenses(LineLayout& page, Form& f)
{
    page.title("Part 4 - Net income (loss) before adjustments");
    page.outer("", "Gross income (line 9659 from Part 3)", "4A").total(f.fld_9659);
    page.title("Expenses (only the business part, without GST or HST that you claim back)", 8);
    amounts(page, f.expenses, &LineLayout::inner, {9819});
    page.note("Other expenses, such as a private health plan (specify):");
    for (OtherFarmExpense& each : f.otherExpenses)
        page.inner("", "").text(each.fld_expense_spec).amount(each.fld_expense).tip(HealthPlan);
    page.inner("9790", "Total other expenses").total(f.fld_9790);
    page.inner("=", "Subtotal of expenses", "4B").total(f.fld_b4_9936);
    page.inner("9936", "Capital cost allowance (CCA) (amounts i and ii on page 4)").total(f.fld_cca);
    page.inner("9898", "Total farm expenses: Amount 4B plus line 9936").bold(8).total(f.fld_expense_total).carry("-", "");
    page.outer("9899", "Net income (loss) before adjustments (Amount 4A minus line 9898)").bold(8).total(f.fld_9899);
    page.outer("9941", "Optional inventory adjustment included in the current year").amount(f.fld_9941);
    page.outer("9942", "Mandatory inventory adjustment included in the current year").amount(f.fld_9942);
    page.outer("=", "Net income (loss) after inventory adjustments: Total of lines 9899, 9941 and 9942", "4C").total(f.fld_c);
}

void netIncome(LineLayout& page, Form& f)
{
    page.title("Part 5 - Your net income (loss)");
    page.inner("", "Your share of amount 4C or the amount from your T5013 slip", "5A").check(f.fld_ws_9369_yourshare, "overwrite")
        .amount(f.fld_9369_yourshare).onlyIf(f.fld_ws_9369_yourshare);
    page.inner("9951", "Return of Fuel Charge Proceeds to Farmers Tax Credit allocated to you in the year"
                       " (box 237 of T5013 slip or provided by your partnership)").amount(f.fld_9951);
    page.inner("9974+", "GST/HST rebate for partners received in the year").amount(f.fld_9974);
    page.inner("", "Total: Amount 5A plus line 9951 plus line 9974").total(f.fld_after_9974).carry("", "5B");
    page.outer("9943", "Other amounts deductible from your share of net partnership income (loss) (amount 6F)").total(f.fld_9943);
    page.outer("", "Net income (loss) after adjustments (Amount 5B minus line 9943)", "5C").total(f.fld_b4_9945);
    page.outer("9945", "Minus: Business-use-of-home expenses (amount 7P)").total(f.fld_9945);
    page.outer("9946", "Your net income (loss): Amount 5C minus line 9945").bold(8).total(f.fld_9946);
}

}

void expensesPage(LineLayout& page, TaxData_T2042New& f)
{
    expenses(page, f);
    page.gap();
    netIncome(page, f);
}

#include "statements/fishing/T2121Pages.h"

namespace {

using Form = TaxData_T2121New;

void repairs(LineLayout& page, Form& f)
{
    page.aside("", "Repairs and maintenance: Fishing boat", "1").amount(f.fld_exp_14_a);
    page.aside("", "Engine", "2").amount(f.fld_exp_14_b);
    page.aside("", "Electrical equipment", "3").amount(f.fld_exp_14_c);
    page.aside("", "Total of amounts 1 to 3", "4").total(f.fld_exp_14_d);
    page.aside("", "Insurance recovery", "5").amount(f.fld_exp_14_e);
    page.aside("", "Your cost (amount 4 minus amount 5)").total(f.fld_exp_14).carry("8963", "4O");
}

void expenses(LineLayout& page, Form& f)
{
    page.title("Part 4 - Net income (loss) before adjustments");
    page.outer("", "Gross income (line 8299 of Part 3)", "4A").total(f.fld_8299_1);
    page.title("Expenses (only the business part, without GST or HST that you claim back)", 8);
    amounts(page, f.expenses, &LineLayout::inner, {9281});
    repairs(page, f);
    page.inner("9270", "Other expenses, such as a private health plan (specify):", "4P").text(f.fld_exp_spec_15).amount(f.fld_exp_15)
        .tip(HealthPlan);
    page.inner("=", "Subtotal: Add amounts 4B to 4P", "4Q").total(f.fld_exp_16);
    page.inner("9936", "Capital cost allowance (CCA) (amount i on page 4)").total(f.fld_exp_17);
    page.inner("9368", "Total expenses: Amount 4Q plus line 9936").total(f.fld_b).carry("-", "");
    page.outer("9369", "Net income (loss) before adjustments: Amount 4A minus line 9368").bold(8).total(f.fld_9369);
}

void netIncome(LineLayout& page, Form& f)
{
    page.title("Part 5 - Your net income (loss)");
    page.inner("", "Your share of line 9369 or the amount from your T5013 slip, Statement of Partnership Income", "5A").total(f.fld_c);
    page.inner("9974+", "GST/HST rebate for partners received in the year").amount(f.fld_9974);
    page.inner("", "Total: Amount 5A plus line 9974").total(f.fld_9974_after).carry("", "5B");
    page.outer("9943", "Other amounts deductible from your share of net partnership income (loss) (amount 6F)").total(f.fld_9943);
    page.outer("", "Net income (loss) after adjustments: Amount 5B minus line 9943", "5C").total(f.fld_e);
    page.outer("9945", "Business-use-of-home expenses (amount 7P)").total(f.fld_9945);
    page.outer("9946", "Your net income (loss): Amount 5C minus line 9945 (enter this amount on line 14300 of your income tax and benefit"
                       " return)").bold(8).total(f.fld_9946);
}

}

void expensesPage(LineLayout& page, TaxData_T2121New& f)
{
    expenses(page, f);
    page.gap();
    netIncome(page, f);
    page.gap();
    deductions(page, f.deductions);
}

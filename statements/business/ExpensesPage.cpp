#include "statements/business/T2125Pages.h"

namespace {

using Form = TaxData_T2125_New;

void goodsSold(LineLayout& page, Form& f)
{
    const auto isBusiness = [&f] { return f.fld_IsBusiOrProf == Form::Business; };
    const auto cost = [&](const char* code, const char* caption, CFloatField& field) {
        page.inner(code, caption).amount(field).onlyIf(isBusiness);
    };
    page.title("Part 3D - Cost of goods sold and gross profit");
    page.remark("Only for business income, which is chosen in Part 3A on page 1.");
    page.outer("", "Gross business income (line 8299 of Part 3C)", "3P").total(f.fld_8299_1);
    cost("8300", "Opening inventory (include raw materials, goods in process, and finished goods)", f.fld_8300);
    cost("8320", "Purchases during the year (net of returns, allowances, and discounts)", f.fld_8320);
    page.tip("Without the stock you had when the year began.");
    cost("8340", "Direct wage costs (not also on line 9060 below)", f.fld_8340);
    cost("8360", "Subcontracts", f.fld_8360);
    cost("8450", "Other costs", f.fld_8450);
    page.inner("", "Total of the above five lines").total(f.fld_b4_8500);
    cost("8500", "Minus: Closing inventory (include raw materials, goods in process, and finished goods)", f.fld_8500);
    page.inner("8518", "Cost of goods sold").bold(8).total(f.fld_8518).carry("8518", "");
    page.outer("8519", "Gross profit (amount 3P minus line 8518)").bold(8).total(f.fld_8519);
}

void expenses(LineLayout& page, Form& f)
{
    page.gap();
    page.title("Part 4 - Net income (loss) before adjustments");
    page.outer("", "Gross business or professional income (line 8299 of Part 3C) or Gross profit (line 8519 of Part 3D)", "4A")
        .total(f.fld_grossprofit_b4_expense);
    page.title("Expenses (only the business part, without GST or HST that you claim back)", 8);
    amounts(page, f.expenses, &LineLayout::inner, {9281, 9936}, &f.fld_exp_9270_spec);
    page.tip(HealthPlan);
    page.inner("9368", "Total business expenses").bold(8).total(f.fld_exp_total).carry("-", "");
    page.outer("9369", "Net income (loss) before adjustments: Amount 4A minus line 9368").bold(8).total(f.fld_9369);
}

void netIncome(LineLayout& page, Form& f)
{
    page.gap();
    page.title("Part 5 - Your net income (loss)");
    page.inner("", "Your share of line 9369 or the amount from your T5013 slip", "5A")
        .check(f.fld_ws_9369_yourshare, "overwrite").amount(f.fld_9369_yourshare).onlyIf(f.fld_ws_9369_yourshare);
    page.inner("+", "Canadian journalism labour tax credit allocated to you in the year (box 236 of your T5013 slip)", "5B")
        .amount(f.fld_JnlLabTC);
    page.inner("9974+", "Plus: GST/HST rebate for partners received in the year").amount(f.fld_9974);
    page.inner("", "Total (Amount 5A plus amount 5B plus line 9974)").total(f.fld_after_9974).carry("", "5C");
    page.outer("9943", "Minus: Other amounts deductible from your share of net partnership income (loss) (amount 6F)").total(f.fld_9943);
    page.outer("", "Net income (loss) after adjustments (Amount 5C minus line 9943)", "5D").total(f.fld_b4_9945);
    page.outer("9945", "Minus: Business-use-of-home expenses (amount 7P)").total(f.fld_9945);
    page.outer("9946", "Your net income (loss) (Amount 5D minus line 9945)").bold(8).total(f.fld_9946);
}

}

void expensesPage(LineLayout& page, TaxData_T2125_New& f)
{
    goodsSold(page, f);
    expenses(page, f);
    netIncome(page, f);
}

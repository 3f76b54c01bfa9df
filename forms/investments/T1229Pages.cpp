#include "core/SupportingAmounts.h"
#include "core/TaxYear.h"
#include "corvane/pages/pages.h"
#include "forms/investments/T1229.h"

namespace {

using Form = CTaxData_T1229;

constexpr char ClaimTip[] = "What you don't claim stays for later years.";

void slips(LineLayout& page, Form& f)
{
    page.title("Part I - Summary of T101 and T5013 slips (renounced Canadian exploration and development expenses)");
    Sheet sheet = page.sheet({"", "Identification number", {"Canadian exploration expense (CEE)", {"Renunciation", "Assistance"}},
                              {"Canadian development expense (CDE)", {"Renunciation", "Assistance"}},
                              {"Expenses qualifying for ITC", {"(METC)", "(CMETC)"}}});
    for (ResourceSlip& slip : f.slips)
        sheet.row().text(slip.fld_id).tip("For more than three slips, enter the sums of the others in the last row.")
            .amount(slip.fld_cee_renun).amount(slip.fld_cee_assis).amount(slip.fld_cde_renun).amount(slip.fld_cde_assis)
            .amount(slip.fld_exp_itc).amount(slip.fld_exp_cmetc_itc);
    sheet.row("Total").space().total(f.renounced.fld_cee_renun).total(f.renounced.fld_cee_assis).total(f.renounced.fld_cde_renun)
        .total(f.renounced.fld_cde_assis).total(f.renounced.fld_exp_itc).total(f.renounced.fld_exp_cmetc_itc);
    page.gap();
    page.note("Portion of any reduction subject to an interest-free period");
    page.outer("", "Enter the total of the amounts reported in box 130 of your T101 or box 196 of your T5013 slips.")
        .amount(f.fld_portion_reduction_cce);
    page.note("Portion subject to an interest-free period");
    page.outer("", "Enter the total of the amounts reported in box 129 of your T101 or box 195 of your T5013 slips.")
        .amount(f.fld_portion_reduction_cde);
}

void pools(LineLayout& page, Form& f)
{
    page.title("Part II - Canadian resource expenditure pools");
    Sheet sheet = page.sheet({"", "", "CCEE", "CCDE", "CCOGPE"});
    const auto row = [&sheet](const char* caption) -> Sheet& { return sheet.row(caption).space(1, Qt::AlignLeft); };
    const auto typed = [&](const char* caption, CFloatField ResourcePool::*line, const char* tip = nullptr) {
        row(caption);
        for (ResourcePool* pool : {&f.ccee, &f.ccde, &f.ccogpe}) {
            sheet.amount(pool->*line);
            if (tip)
                sheet.tip(tip);
        }
    };
    const auto totals = [&](const char* caption, CFloatField ResourcePool::*line) {
        row(caption).total(f.ccee.*line).total(f.ccde.*line).total(f.ccogpe.*line);
    };
    const auto specified = [&](CStringField& what, CFloatField ResourcePool::*line) {
        sheet.row("Other (specify)").text(what).amount(f.ccee.*line).amount(f.ccde.*line).amount(f.ccogpe.*line);
    };
    typed("1 - Balance at the beginning of the year", &ResourcePool::fld_line_1,
          "The balance at the end of the year on last year's Form T1229, or 0 if it was negative.");
    sheet.heading("Add:");
    row("Total current year renunciation from Part I").total(f.fld_ccee_line_2).total(f.fld_ccde_line_2);
    typed("Other resource expenses (T5013 slips: boxes 173 to 175 and 206)", &ResourcePool::fld_line_3);
    specified(f.fld_line_4_spec, &ResourcePool::fld_line_4);
    totals("2 - Total current year addition", &ResourcePool::fld_line_5);
    sheet.heading("Deduct:");
    row("Total assistance from Part I").total(f.fld_ccee_line_6).total(f.fld_ccde_line_6);
    row("Previous year's claim for federal investment tax credit").amount(f.fld_ccee_line_7);
    row("Provincial flow-through share tax credit received or entitled to receive").amount(f.fld_ccee_line_8);
    typed("Assistance (T5013 slips: boxes 179 to 181)", &ResourcePool::fld_line_9);
    specified(f.fld_line_10_spec, &ResourcePool::fld_line_10);
    totals("3 - Total current year deduction", &ResourcePool::fld_line_11);
    totals("A - Balance available (1+2-3)", &ResourcePool::fld_line_12);
    sheet.heading("(If the balance is negative for CCEE or CCDE, include the amount on line 13000 of your income tax return; a negative"
                  " CCOGPE balance will first reduce your CCDE)");
    sheet.row().fixed("Maximum deduction rate:").fixed("X 100%").fixed(filled("X %1%", Tax::DevelopmentExpenses))
        .fixed(filled("X %1%", Tax::OilAndGasProperty));
    sheet.heading("4 - Maximum exploration and development expenses available for deduction");
    totals("(if negative enter zero)", &ResourcePool::fld_line_13);
    sheet.heading("B - Exploration and development expenses claimed");
    typed("(Enter the amount in 4 or a lesser amount)", &ResourcePool::fld_line_14, ClaimTip);
}

void slipsAndPools(LineLayout& page, Form& f)
{
    slips(page, f);
    page.gap();
    pools(page, f);
}

void incentive(LineLayout& page, Form& f)
{
    using Incentive = AcceleratedIncentive;
    page.title("Part II - Canadian resource expenditure pools (continued)");
    page.title("Accelerated investment incentive", 8);
    Sheet additions = page.sheet({"Add:", "CDE", "COGPE"});
    additions.row("Accelerated CDE renounced under a flow-through share agreement entered into after November 20, 2018")
        .amount(f.fld_cde_after20181120);
    additions.row("Other Accelerated CDE or Accelerated COGPE").amount(f.cde.fld_other).amount(f.cogpe.fld_other);
    additions.row("C - Subtotal").total(f.cde.fld_linec_total).total(f.cogpe.fld_linec_total);
    page.gap();

    page.remark("Deduct:");
    Sheet sheet = page.sheet({"Total reductions net of additions other than Acc. CDE/Acc. COGPE", "CDE", "COGPE"});
    const auto typed = [&](const char* caption, CFloatField Incentive::*line, const char* tip) {
        sheet.row(caption).amount(f.cde.*line).tip(tip).amount(f.cogpe.*line).tip(tip);
    };
    const auto totals = [&](const char* caption, CFloatField Incentive::*line) {
        sheet.row(caption).total(f.cde.*line).total(f.cogpe.*line);
    };
    typed("CDE/COGPE claimed in 2017", &Incentive::fld_2017,
          "Leave out what you claimed later: the balance at the beginning of the year is already without it.");
    totals("Current year reduction (from 3)", &Incentive::fld_cur);
    totals("D - Total reductions", &Incentive::fld_total_redu);
    sheet.gap();
    totals("Total current year additions (from 2)", &Incentive::fld_total_add);
    totals("Deduct Acc. CDE (from C)", &Incentive::fld_acc_linec);
    totals("E - Subtotal, Additions other than Acc. CDE", &Incentive::fld_add_other);
    sheet.gap();
    totals("F - Total current year reductions less subtotal E (D-E)", &Incentive::fld_lineF);
    sheet.gap();
    totals("G - Balance (C-F)", &Incentive::fld_bal);
    sheet.row("Rate").fixed(filled("X %1%", Tax::AcceleratedDevelopment)).fixed(filled("X %1%", Tax::AcceleratedOilAndGasProperty));
    sheet.gap();
    totals("5 - Maximum Accelerated Investment Incentive available (G X Rate)", &Incentive::fld_max);
    typed("H - Accelerated Investment Incentive claimed", &Incentive::fld_claimed, ClaimTip);
    page.gap();

    page.sheet({"", "CCEE", "CCDE", "CCOGPE"}).row("Balance at the end of the year (A-B-H)")
        .total(f.ccee.fld_bal_end).total(f.ccde.fld_bal_end).total(f.ccogpe.fld_bal_end);
}

void expenses(LineLayout& page, Form& f)
{
    page.title("Part III - Exploration and development expenses (see line 22400 in the Federal Income Tax and Benefit Guide)");
    page.outer("", "Canadian exploration and development expenses claimed (Sum of the claims in B and H above)").total(f.fld_part3_1);
    page.outer("+", "Foreign exploration and development expenses claimed (attach a schedule that gives the details of the amount claimed)")
        .amount(f.fld_part3_2);
    page.outer("+", "Other expenses (e.g. Crown charges)").amount(f.fld_other_expense);
    page.outer("=", "Total exploration and development expenses (enter on line 22400 of your income tax return)").total(f.fld_part3_4);
    page.gap().check(f.fld_F224_supportfield, ReviewAmounts);
    page.outer("67650", "Statement of tax shelter loss or deduction").amount(f.fld_F224_6765);
    page.outer("67860", "Net resource property/flow-through shares expenditure, depletion allowances and carrying charges")
        .amount(f.fld_F224_6786);
}

void investmentTaxCredit(LineLayout& page, Form& f)
{
    page.title("Part IV - Expenditures qualifying for an investment tax credit");
    Sheet sheet = page.sheet({"", "METC", "CMETC"});
    sheet.row("Expenditures qualifying for an investment tax credit from Part I").total(f.fld_part4_1).total(f.fld_part4_cmetc_1);
    sheet.row("Deduct: Provincial flow-through share tax credit received or entitled to receive", "-")
        .amount(f.fld_part4_2).amount(f.fld_part4_cmetc_2);
    sheet.row("Eligible resource expenditures qualifying for an investment tax credit (enter on line 67170/67175 of Form T2038(IND))", "=")
        .total(f.fld_part4_3).total(f.fld_part4_cmetc_3);
}

void claims(LineLayout& page, Form& f)
{
    incentive(page, f);
    page.gap();
    expenses(page, f);
    page.gap();
    investmentTaxCredit(page, f);
    page.gap();
    page.title("Part V - Depletion allowances (specify)");
    page.outer("=", "(enter on line 23200 of your income tax return)").amount(f.fld_part5_1);
}

}

bool CTaxData_T1229::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    pages.push_back(newPage("TaxForm_T1229_tab1", {1, "Slips, pools"}, this, parent, slipsAndPools));
    pages.push_back(newPage("TaxForm_T1229_tab2", {2, "Claims"}, this, parent, claims));
    return true;
}

#include "statements/business/T2125Pages.h"

namespace {

constexpr char WhomItIsFor[] =
    "Only if your fiscal period doesn't end on December 31 (unless the business ended), or if you filed this form last year.";

/** Chosen on two pages, each of which has its own answer. */
void choice(LineLayout& page, Reconciliation& r, Reconciliation::Way way, const char* text)
{
    page.questions({1}).row({1}).answer(r.fld_ws_iPart1, way, text).onlyIf(r.fld_bT1139);
}

auto uses(const Reconciliation& r, Reconciliation::Way way)
{
    return [&r, way] { return r.uses(way); };
}

void identification(LineLayout& page, Reconciliation& r)
{
    page.title("Part 1 - Identification");
    QuestionLayout who = page.questions({2, 5, 3, 3});
    who.row({1, 1, 1, 1}).caption("Your name:").text(r.fld_t1139_name).onlyIf(r.fld_bT1139)
        .caption("Social insurance number").text(r.fld_t1139_sin, shapeSIN).onlyIf(r.fld_bT1139);
    who.row({1, 1, 1, 1}).caption("Business name:").text(r.fld_t1139_businame).onlyIf(r.fld_bT1139)
        .caption("Business number").text(r.fld_t1139_bn, shapeBusinessNumber).onlyIf(r.fld_bT1139);
}

void additionalIncome(LineLayout& page, Reconciliation& r)
{
    const auto isChosen = uses(r, Reconciliation::Alternative);
    page.title("Part 2 - Alternative method: fiscal periods that don't end on December 31");
    choice(page, r, Reconciliation::Alternative, "Choose this option if you use Part 2");
    page.outer("", "Net income (loss) for your fiscal period ending in the tax year", "A").total(r.fld_1_a);
    page.gap();
    page.title("Additional business income if your fiscal period ends in the tax year", 8);
    page.inner("", "Total of amount A considered to be a taxable capital gain for the purpose of the capital gains deduction", "2A")
        .amount(r.fld_2A).onlyIf(isChosen);
    page.inner("", filled("Your total capital gains deduction for %1", TaxYear), "2B").amount(r.fld_2B).onlyIf(isChosen);
    page.outer("", "Amount 2A or 2B, whichever is less", "2C").total(r.fld_2C);
    page.outer("", "Amount A minus amount 2C", "2D").total(r.fld_2D);
    page.inner("", filled("Number of days in %1 that the business is carried on after your fiscal period ending in %1 up to December 31,"
                          " %1", TaxYear), "2E").amount(r.fld_2E).onlyIf(isChosen);
    page.inner("", filled("Number of days that the business is carried on in the fiscal period ending in %1", TaxYear), "2F")
        .amount(r.fld_2F).onlyIf(isChosen);
    page.outer("", "Amount 2E divided by amount 2F", "2G").total(r.fld_2G);
    page.outer("", "Amount 2D multiplied by amount 2G", "B").total(r.fld_AmtB);
}

}

void alternativePage(LineLayout& page, TaxData_T2125_New& f)
{
    Reconciliation& r = f.reconciliation;
    page.title("Form T1139 - Reconciliation of business income for tax purposes");
    page.remark(WhomItIsFor);
    page.outer("", "Include this form in the return").check(r.fld_bT1139);
    page.gap();
    identification(page, r);
    page.gap();
    additionalIncome(page, r);
}

void calendarYearPage(LineLayout& page, TaxData_T2125_New& f)
{
    Reconciliation& r = f.reconciliation;
    const auto isAlternative = uses(r, Reconciliation::Alternative), isChosen = uses(r, Reconciliation::BackToCalendarYear);
    page.title("Part 4 - Final net income (loss) of the business");
    page.remark(WhomItIsFor);
    page.outer("", "Additional business income: amount B of Part 2", "D")
        .amount(r.fld_AddBusiIncome).onlyIf(isAlternative);
    page.outer("", "Subtotal (line A plus line D)", "E").total(r.fld_4_d);
    page.outer("", "Last year's additional business income - Enter the amount from line D on last year's Form T1139", "F")
        .amount(r.fld_4_e).onlyIf(isAlternative);
    page.outer("", "Net income (loss) for each business (line E minus line F)", "G").bold(8).total(r.fld_4_f);
    page.gap();
    page.title("Part 5 - Changing back to a fiscal period ending on December 31");
    choice(page, r, Reconciliation::BackToCalendarYear, "Choose this option if you use Part 5");
    page.outer("", "Net income (loss) for your first fiscal period ending within the tax year", "H").total(r.fld_5_g);
    page.outer("", "Net income (loss) for the period that starts after the end of your first fiscal period in the tax year, up to December"
                   " 31", "I").amount(r.fld_5_h).onlyIf(isChosen);
    page.outer("", "Subtotal (line H plus line I)", "J").total(r.fld_5_i);
    page.outer("", "Last year's additional business income - Enter the amount from line D on last year's Form T1139", "K")
        .amount(r.fld_5_j).onlyIf(isChosen);
    page.outer("", "Net income (loss) for each business (line J minus line K)", "L").bold(8).total(r.fld_5_k);
}

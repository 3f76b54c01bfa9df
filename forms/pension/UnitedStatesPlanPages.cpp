#include "corvane/pages/pages.h"
#include "forms/pension/RC267.h"
#include "forms/pension/RC268.h"

namespace {

constexpr const char* CompensationTip = "What this employer paid you for the time in which you lived in Canada.";
constexpr const char* ContributionsTip = "Your income on the return has to include them: box 1 of a W-2 slip usually leaves them out.";

/** Lines 2 and 3 of both forms. */
void qualifyingPart(LineLayout& page, CFloatField& qualifying, const char* code, CFloatField& lesser)
{
    page.outer("", "Amount of contributions that would qualify for tax relief in the U.S. if you were a resident of the U.S. and performed"
                   " your services in the U.S.", "2").amount(qualifying)
        .tip("What somebody who lives in the U.S. could deduct there: usually all that is within the plan's yearly limit.");
    page.outer(code, "Enter the amount from line 1 or line 2, whichever is less.", "3").total(lesser);
}

void temporaryAssignment(LineLayout& page, TaxData_RC267New& f)
{
    page.title("Employee Contributions to a United States Retirement Plan for Temporary Assignments");
    page.gap();
    page.title("Calculating your deduction", 10);
    page.outer("", "Amount of contributions in the tax year to the United States (U.S.) retirement plan", "1").amount(f.fld_contribution)
        .tip(ContributionsTip);
    qualifyingPart(page, f.fld_exclusion, "51204", f.fld_5124);
    page.gap();
    page.title("Pension adjustment", 10);
    page.remark("If you receive a T4 slip, your employer will have to calculate and report a pension adjustment (PA) to the Canada Revenue"
                " Agency. The PA will reduce your RRSP contribution room for next tax year.");
    page.inner("51220", "Your resident compensation in the tax year", "4").amount(f.fld_5122).tip(CompensationTip);
    page.inner("X", "Rate", "5").fixed(" 18%");
    page.inner("=", "Line 4 multiplied by the percentage on line 5").total(f.fld_part2_1).carry("", "6");
    page.outer("", "Money purchase limit of the tax year", "7").total(f.fld_PurchaseLimit);
    page.outer("51230", "Enter the amount from line 6 or line 7, whichever is less.", "8").total(f.fld_5123);
    page.remark("This amount counts on line 20600 of your return.");
}

using Commuter = TaxData_RC268New;

void commutersDeduction(LineLayout& page, Commuter& f)
{
    page.title("Calculating your deduction", 10);
    page.outer("", "Amount of contributions in the tax year to the U.S. retirement plan", "1").amount(f.fld_1).tip(ContributionsTip);
    qualifyingPart(page, f.fld_2, "51205", f.fld_5125);
    page.outer("", "RRSP deduction limit for the tax year", "4").amount(f.fld_RRSP_limit);
    page.outer("-", "Amount from line 18 of Schedule 7", "5").total(f.fld_5).from(Sch7);
    page.outer("=", "Line 4 minus line 5", "6").total(f.fld_6);
    page.outer("", "Enter whichever is less: amount from line 3 or line 6", "7").total(f.fld_F20700);
}

/** The amounts below open with this answer. */
std::function<bool()> offer(LineLayout& page, Commuter& f, Commuter::Plan plan, const char* text)
{
    page.questions({1}).row({1}).answer(f.fld_option, plan, text);
    return [&f, plan] { return f.fld_option == plan; };
}

void prescribedAmount(LineLayout& page, Commuter& f)
{
    page.title("Prescribed amount", 10);
    page.remark("An adjustment is required given that you accrued benefits in one of your employer's U.S. retirement plans in the tax year."
                " This prescribed amount will reduce your next year's RRSP deduction limit.");
    page.outer("", "Money purchase limit for the tax year", "1").total(f.fld_yearlimit);
    page.gap();
    page.title("Complete line 2, line 3, or lines 4 to 6, depending on your plan.", 8);

    const auto isMoneyPurchase = offer(page, f, Commuter::MoneyPurchase, "If you participated only in a money purchase plan:");
    page.outer("", "Amount of employer contributions made on your behalf for the tax year", "2").amount(f.fld_line2)
        .onlyIf(isMoneyPurchase);
    page.gap();

    const auto isDefinedBenefit = offer(page, f, Commuter::DefinedBenefit, "If you participated only in a defined benefit plan:");
    page.outer("=", "Your resident compensation in the tax year", "3").justBeside("", "").amount(f.fld_line3_a).onlyIf(isDefinedBenefit)
        .tip(CompensationTip).word("X 10%").total(f.fld_line3);
    page.gap();

    const auto isBoth = offer(page, f, Commuter::BothPlans, "If you participated in a combination of a money purchase and defined benefit"
                                                            " plan (or in separate money purchase and defined benefit plans):");
    page.inner("", "Amount of employer contributions made on your behalf for the tax year under money purchase provisions", "4")
        .amount(f.fld_line4).onlyIf(isBoth);
    page.inner("=", "Your resident compensation in the tax year", "5").justBeside("", "").amount(f.fld_line5_a).onlyIf(isBoth)
        .tip(CompensationTip).word("X 10%").total(f.fld_line5);
    page.inner("", "Enter the amount from line 4 or line 5, whichever is greater.").total(f.fld_line6).carry("", "6");
    page.gap();
    page.outer("51230", "Enter the lesser of the amount from line 1 or, as applicable, the amount entered on line 2, line 3, or line 6. It"
                        " counts on line 20600 of your return.", "7").total(f.fld_5123);
}

void commuter(LineLayout& page, Commuter& f)
{
    page.title("Employee Contributions to a United States Retirement Plan for Cross-Border Commuters");
    page.gap();
    commutersDeduction(page, f);
    page.gap();
    prescribedAmount(page, f);
}

}

bool TaxData_RC267New::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    pages.push_back(newPage("TaxForm_RC267New_tab1", 1, this, parent, temporaryAssignment));
    return true;
}

bool TaxData_RC268New::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    pages.push_back(newPage("TaxForm_RC268New_tab1", 1, this, parent, commuter));
    return true;
}

#include "core/TaxYear.h"
#include "slips/SlipLayout.h"
#include "slips/SlipT4A.h"

namespace {

void upToBox150(SlipLayout& page, TaxData_Slip_T4A& f)
{
    page.heading("Statement of Pension, Retirement, Annuity, and Other Income");
    page.note("Your return doesn't need boxes 13, 14, 36 and 61.");
    page.question("Title of this slip:").text(f.box_title);
    page.afterSpouse(f, f.box_spouseofdeath);
    page.check(f.box_isIndian, "Tax exempt income under Section 87 of the Indian Act");
    page.row().box("15", "Payer-offered dental benefits", f.box_15);
    page.row().box("16", "Pension or superannuation", f.box_16)
        .box("18", "Lump-sum payments", f.box_18)
        .box("20", "Self-employment commission", f.box_20)
        .under("20").word("(claim this in “Self-employed commissions”)");
    page.row().box("22", "Income tax deducted", f.box_22)
        .box("24", "Annuities", f.box_24)
        .box("28", "Other income", f.box_28)
        .under("22").check(f.box_not_5345, "Not reported as tax withheld.")
        .under("24").check(f.box_24_6810, "Investment income for Form T936").tip("This program doesn't have that form.")
        .under("28").check(f.box_28_included, "Already included in other reported income.")
        .under("28").check(f.box_28_F10400, "Employment, self-employment, contract work");
    page.row().box("30", "Patronage allocations", f.box_30);
    page.check(f.box_30_NotIncome, "Check if box 30 doesn't need to be included in income, e.g. for consumer goods only");
    page.row().box("32", "Registered pension plan contribution (past service)", f.box_fn_rpp);
    page.check(f.box_32_CanNotClaimLine207, "Check if this amount can NOT be claimed on line 20700.");
    page.row().box("34", "Pension adjustment", f.box_34)
        .box("37", "Advanced life deferred annuity purchase", f.box_37)
        .box("40", "RESP accumulated income payments", f.box_40);
    page.row().box("42", "RESP educational assistance payments", f.box_42)
        .box("46", "Charitable donation", f.box_46)
        .box("48", "Fees for services", f.box_48)
        .under("48").word("(claim this in form T2125)");
    page.row().box("104", "Research grants (enter the research expenses in the next box)", f.box_104)
        .box("", "(research expenses, or an artist's costs of a project grant in box 105, not deducted elsewhere)",
             f.box_28_code04_researchexp);
    page.row().box("105", "Scholarships, bursaries, fellowships, artists' project grants, and prizes", f.box_105)
        .tip(filled("For an artist's project grant, choose “$%1 deductible” below. Leave out a grant for your business: it belongs on its"
                    " Form T2125.", Tax::ScholarshipExemption))
        .under("105").choice(f.box_105_edueligible,
                             {filled("$%1 deductible", Tax::ScholarshipExemption), "Fully tax exempted", "Fully taxable"}, 1)
        .tip(filled("A scholarship for full-time studies, which a T2202 slip shows, is fully exempt. Of others, $%1 are. For part-time"
                    " studies, the fees on that slip are exempt as well: please leave the cost of materials out of box 105.",
                    Tax::ScholarshipExemption));
    page.row().box("106", "Death benefits", f.box_106);
    page.whoseDeath(f, f.box_106, f.box_106_ownDeath);
    page.row().box("107", "Payments from a wage-loss replacement plan", f.box_107)
        .box("", filled("All premiums that you ever paid for that plan (if its payments were taxed before %1, only those since then)",
                        TaxYear), f.box_wageloss_premium_9916)
            .tip("Take off payments of earlier years that weren't taxed. If you paid the whole plan, none of box 107 is income: ask the"
                 " insurer.")
        .box("109", "Periodic payments from an unregistered plan", f.box_109);
    page.row().box("117", "Loan benefits", f.box_117)
        .box("118", "Medical premium benefits", f.box_118)
        .box("119", "Premiums paid to a group term life insurance plan", f.box_119);
    page.row().box("123", "Payments from a revoked DPSP", f.box_123)
        .box("124", "Board and lodging at special work sites, choose zone type ", f.box_124)
        .tip("Only for people who live in the north: Form T2222 takes it.")
        .under("124").choice(f.box_124_iForZoneAorB, {"Zone A", "Zone B"})
        .box("125", "Disability benefits paid out of superannuation/pension plan", f.box_125);
    page.row().box("127", "Veterans' benefits", f.box_127)
        .box("128", "Veterans' benefits eligible for pension splitting", f.box_128)
        .box("129", "Tax deferred cooperative share", f.box_129);
    page.row().box("130", "Apprenticeship incentive or completion grant", f.box_130)
        .box("131", "Registered disability savings plan", f.box_131)
        .box("132", "Wage Earner Protection Program", f.box_132);
    page.row().box("133", "Variable pension benefits", f.box_133)
        .box("134", "TFSA taxable amount", f.box_134)
        .box("135", "Premium to health plan", f.box_135)
        .under("135").check(f.box_135_claimed, "Claim in this return");
    page.row().box("136", "Federal income support (PMMC)", f.box_136)
        .box("150", "Labour Adjustment Benefit", f.box_150)
        .box("", "").word("(box 152 and up: next page)");
}

void fromBox152(SlipLayout& page, TaxData_Slip_T4A& f)
{
    page.heading("Statement of Pension, Retirement, Annuity, and Other Income: Box 152 and Up");
    page.row().box("152", "SUBP qualified under Income Tax Act", f.box_152)
        .box("154", "Cash award or prize", f.box_154)
        .box("156", "Bankruptcy settlement", f.box_156);
    page.row().box("194", "PRPP payments", f.box_194)
        .box("196", "Tuition assistance for adult basic education", f.box_196);
    page.row().box("197", "Canada Emergency Response Benefit (CERB)", f.box_197)
        .box("198", "Canada Emergency Student Benefit (CESB)", f.box_198)
        .box("199", "Canada Emergency Benefit (CEB)", f.box_199);
    page.row().box("200", "Provincial COVID-19 Financial Assistance", f.box_200)
        .box("201", "COVID-19 benefits repaid", f.box_201)
        .box("202", "Canada Recovery Benefit", f.box_202);
    page.row().box("203", "Canada Recovery Sickness Benefit", f.box_203)
        .box("204", "Canada Recovery Caregiving Benefit", f.box_204)
        .box("205", "One-time payment for older seniors", f.box_205);
    page.row().box("210", "Post-Doctoral Fellowship income", f.box_210)
        .box("211", "Canada Worker Lockdown Benefit", f.box_211);
}

}

bool TaxData_Slip_T4A::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    pages.push_back(newPage("TaxForm_Slip_T4A_tab1", "Up to Box 150", this, parent, upToBox150));
    pages.push_back(newPage("TaxForm_Slip_T4A_tab2", "Box 152 and Up", this, parent, fromBox152));
    return true;
}

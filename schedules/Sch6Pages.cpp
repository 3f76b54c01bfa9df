#include "core/TaxYear.h"
#include "corvane/pages/pages.h"
#include "schedules/Sch6.h"

namespace {

constexpr ENUMTYPE_SLIP AdvancePayments = ENUMTYPE_SLIP::RC210;

void questions(LineLayout& page, TaxData_Sch6& f)
{
    QuestionLayout ask = page.questions({20, 1, 6});
    ask.row({1, 1, 1})
        .caption("Do you have an eligible dependant: your or your spouse's child under 19 who lived with you on December\u00a031 (shared"
                 " custody counts, but for one parent only)?")
        .code("38100").choice(f.fld_38100, {"Yes", "No"});
    ask.row({1, 1, 1})
        .caption("Do you have an eligible spouse: not one who studied full-time for more than 13 weeks, unless you have a child?")
        .code("38101").choice(f.fld_38101, {"Yes", "No"}).onlyIf([&f] { return f.mayHaveSpouse(); })
        .tip("Your return answers this if it has no spouse, or one who didn't live in Canada all year or whose own Schedule 6 excludes"
             " them.");
    ask.row({2, 1}).caption("Were you married or living common-law at any time from July 1 to December 31?")
        .check(f.fld_bEverMarriedAfterJune30, "").onlyIf([&f] { return f.m_nMaritalStatus == Widowed; });
    ask.gap();
    ask.row({1, 1, 1}).caption("Are you claiming the basic Canada workers benefit (CWB)?").code("38102").choice(f.fld_38102, {"Yes", "No"});
    ask.row({1, 1, 1}).caption("Are you eligible for the disability tax credit, with an approved Form T2201?").code("38103")
        .choice(f.fld_38103, {"Yes", "No"});
    ask.row({1, 1, 1})
        .caption("Is your eligible spouse eligible for the disability tax credit for themselves, with an approved Form T2201?")
        .code("38104").choice(f.fld_38104, {"Yes", "No"}).onlyIf([&f] { return f.fld_38101 != CTaxData_Form::No; });
    ask.remark("If yes, your eligible spouse must complete steps 1 and 3 on a separate Schedule 6.");
    ask.gap();
    ask.row({1, 1, 1}).caption("Do you choose to count tax-exempt income, such as pay on a reserve or as an emergency volunteer?")
        .code("38105").choice(f.fld_38105, {"Yes", "No", "No Answer"});
    ask.gap();
    ask.group(filled("Some people get no workers benefit. Were you one of them in %1?", TaxYear), 8);
    ask.row({3}).answer(f.fld_exclusion, f.Student, "A full-time student for more than 13 weeks, without an eligible dependant");
    ask.row({3}).answer(f.fld_exclusion, f.Prisoner, "In prison or a similar institution for 90 days or more");
    ask.row({3}).answer(f.fld_exclusion, f.Diplomat, "A diplomat or other officer of another country who pays no tax here, or of their"
                                                     " family or staff");
    ask.row({3}).answer(f.fld_exclusion, f.NotExcluded, "None of these");
}

void incomes(LineLayout& page, TaxData_Sch6& f)
{
    const auto hasSpouse = [&f] { return f.fld_38101 != CTaxData_Form::No; };
    const auto lacksReturn = [&f, hasSpouse] { return hasSpouse() && !f.isCoupledReturn(); };       // of the spouse, which would tell
    const auto countsExempt = [&f] { return f.fld_38105 == CTaxData_Form::Yes; };
    const auto countsSpousesExempt = [=] { return hasSpouse() && countsExempt(); };
    const std::vector<Sheet::Head> columns = {"", {"Column 1", {"You"}}, {"Column 2", {"Your eligible spouse"}}};

    page.title("Part A - Working income");
    page.remark(filled("Complete columns 1 and 2 if you had an eligible spouse on December 31, %1. Otherwise, complete column 1 only.",
                       TaxYear));
    Sheet work = page.sheet(columns);
    work.row("Employment income and other employment income reported on line 10100 and line 10400 of the return", "", "1")
        .total(f.fld_101and104).from(T1).amount(f.fld_spouse_101and104).onlyIf(lacksReturn);
    work.row("Taxable part of scholarship and grant income reported on line 13010", "+", "2").total(f.fld_383).from(T1)
        .code("38106+").amount(f.fld_384).onlyIf(lacksReturn);
    work.row("Check if all self-employment income is from a communal organization.").check(f.fld_overwrite5)
        .onlyIf([&f] { return f.m_bCommunalMember; });
    work.row("Total self-employment income reported on lines 13500, 13700, 13900, 14100, and 14300 of the return (excluding losses and"
             " income from a communal organization)", "+", "3").total(f.fld_selfemp_inc).from(T1)
        .amount(f.fld_spouse_selfemp_inc).onlyIf(lacksReturn);
    work.row("Tax-exempt part of working income earned on a reserve or an allowance received as an emergency volunteer reported on line"
             " 10105 of the return", "+", "4").amount(f.fld_385).onlyIf(countsExempt)
        .code("38107+").amount(f.fld_386).onlyIf(countsSpousesExempt);
    work.row("Add lines 1 to 4. Enter the amount even if the result is '0'", "=", "5").total(f.fld_after_385)
        .code("38108=").total(f.fld_38108);
    page.outer("", "Add the amounts from line 5 in columns 1 and 2.", "6").total(f.fld_working_inc).word("Working income").bold(8);
    page.remark("Enter this amount on line 16");

    page.gap();
    page.title("Part B - Adjusted family net income");
    Sheet net = page.sheet(columns);
    net.row("Net income amount from line 23600 of the return", "", "7").total(f.fld_236).from(T1).total(f.fld_spouse_236).from(T1);
    net.row("Tax-exempt part of all income earned or received on a reserve minus the deductions related to that income from line 10026 of"
            " Form T90 or an allowance received as an emergency volunteer from line 10105 of the return", "+", "8")
        .amount(f.fld_388).onlyIf(countsExempt).code("38109+").amount(f.fld_389).onlyIf(countsSpousesExempt);
    net.row("Total of universal child care benefit (UCCB) repayment (line 21300 of the return) and registered disability savings plan"
            " (RDSP) income repayment (included on line 23200 of the return)", "+", "9").total(f.fld_213).from(T1)
        .total(f.fld_spouse_213).from(T1);
    net.row("Add lines 7 to 9.", "=", "10").total(f.fld_after_213).total(f.fld_after_spouse_213);
    net.row("Total of UCCB (line 11700 of the return) and RDSP income (line 12500 of the return)", "-", "11").total(f.fld_117).from(T1)
        .total(f.fld_spouse_117).from(T1);
    net.row("Line 10 minus line 11 (if negative, enter 0)", "=", "12").total(f.fld_after_117).code("38110=").total(f.fld_38110);
    page.outer("", "Add the amounts from line 12 in columns 1 and 2. If you did not have an eligible spouse, enter this amount on line 15."
                   " If you have an eligible spouse, continue at line 14.", "13").total(f.fld_total_family_inc);
    page.note("Secondary earner exemption:");
    page.outer("-", filled("If you had an eligible spouse, enter whichever amount is less from line 5 or line 12 (max $%1)",
                           Tax::SecondEarnerExemption), "14").total(f.fld_2nd_earner_exemp);
    page.outer("=", "Line 13 minus line 14.", "15").total(f.fld_adjfamily_inc).word("Adjusted family net income").bold(8);
}

void step1(LineLayout& page, TaxData_Sch6& f)
{
    page.title("Step 1 - Calculating your working income and adjusted family net income");
    questions(page, f);
    page.gap();
    incomes(page, f);
}

/** The words of the second page, which Alberta and Nunavut have of their own. */
struct Wording {
    const char* page;
    std::vector<const char*> whoClaimsSupplement;
    const char* line41;
    // Alberta and Nunavut share the rest.
    const char* line16 = "Amount from line 6 in Step 1";
    const char* line29 = "Enter the amount from line 5 in column 1 of Step 1.";
    const char* line37 = "Line 35 minus line 36 (if negative, enter '0')";
    const char* line38 = "enter %1%. If not, enter %2%.";
};

const Wording& wordingFor(ENUMTYPE_PROVINCE province)
{
    static const Wording most = {
        .page = "TaxForm_Sch6_tab2",
        .whoClaimsSupplement = {
            "If you had an eligible spouse and one of you is eligible for the DTC, that person should claim the basic CWB and the CWB"
            " disability supplement.",
            "If you had an eligible spouse and you are both eligible for the DTC, only one of you can claim the basic CWB. However, each of"
            " you must claim the CWB disability supplement on a separate Schedule 6."},
        .line41 = "If you completed Step 2, enter the amount from line 28. If not enter '0'.",
        .line16 = "Working income amount from line 6",
        .line29 = "Amount from line 5 in column 1.",
        .line37 = "Line 35 minus line 36 (if negative, enter 0)",
        .line38 = "enter %1%. Otherwise, enter %2%.",
    };
    static const Wording alberta = {
        .page = "TaxForm_Sch6_AB_tab2",
        .whoClaimsSupplement = {
            "If you qualify for the disability amount for yourself, complete Step 3 to calculate your supplement. However, if you had an"
            " eligible spouse and both of you qualify for the disability amount, your spouse must complete steps 1 and 3 on a separate"
            " Schedule 6 to calculate his or her supplement and enter the amount on line 45300 of his or her return."},
        .line41 = "If you completed Step 2 enter the amount from line 28.",
    };
    static const Wording nunavut = {
        .page = "TaxForm_Sch6_NU_tab2",
        .whoClaimsSupplement = {
            "If you had an eligible spouse and one of you is eligible for the disability tax credit, that person should claim both the"
            " basic CWB and the CWB disability supplement. If you had an eligible spouse and both of you are eligible for the disability"
            " tax credit only one of you can claim the basic CWB. However, each of you must claim the CWB supplement on a separate"
            " Schedule 6."},
        .line41 = "If you completed Step 2, enter the amount from line 28. Otherwise enter 0",
    };
    return province == Alberta ? alberta : province == Nunavut ? nunavut : most;
}

/** Tells what each kind of family enters on a line, or only its name where that is the same. */
const char* byFamily(const char* name, const char* unit, const Tax::WorkersBenefit& benefit, double Tax::WorkersBenefit::Amounts::*line)
{
    const auto entryOf = [=](const Tax::WorkersBenefit::Amounts& family) { return QString(filled(unit, family.*line)); };
    const QString single = entryOf(benefit.single), singleParent = entryOf(benefit.singleParent);
    const QString couple = entryOf(benefit.couple), parents = entryOf(benefit.parents);
    const bool dependsOnChildren = single != singleParent || couple != parents;
    if (!dependsOnChildren && single == couple)
        return name;
    const QString start = *name ? QString("%1: ").arg(name) : "";
    if (!dependsOnChildren)
        return filled("%1If you had an eligible spouse, enter %2. If not, enter %3.", start, couple, single);
    if (singleParent == couple && couple == parents)
        return filled("%1If you had an eligible spouse or an eligible dependant, enter %2. If not, enter %3.", start, parents, single);
    return filled("%1If you had an eligible spouse and an eligible dependant, enter %2; only a spouse, %3; only a dependant, %4;"
                  " neither, %5.", start, parents, couple, singleParent, single);
}

void steps2And3(LineLayout& page, TaxData_Sch6& f)
{
    const Wording& words = wordingFor(f.getMainTaxProvince());
    const Tax::WorkersBenefit& benefit = Tax::workersBenefit(f.getMainTaxProvince());
    using Amounts = Tax::WorkersBenefit::Amounts;
    const auto amount = [&benefit](const char* name, double Amounts::*line) { return byFamily(name, "$%1", benefit, line); };
    const auto rate = [&benefit](double Amounts::*line) { return byFamily("Rate", "%1%", benefit, line); };

    page.title("Step 2 - Calculating your basic CWB");
    page.remark("If you had an eligible spouse, only one of you can claim the basic CWB, whoever got advance payments. If you had an"
                " eligible dependant, only one individual can claim the basic CWB for that same eligible dependant.");
    page.gap();
    page.inner("", words.line16, "16").total(f.fld_temp16);
    page.inner("-", amount("Base amount", &Amounts::workingIncome), "17").total(f.fld_baseamt_1);
    page.inner("=", "Line 16 minus line 17 (if negative, enter '0')", "18").total(f.fld_after_baseamt_1);
    page.inner("X", rate(&Amounts::rate), "19").total(f.fld_WITB_rate1);
    page.inner("=", "Multiply line 18 by line 19.", "20").total(f.fld_temp20);
    page.inner("", amount("", &Amounts::largest), "21").total(f.fld_temp21);
    page.outer("", "Amount from line 20 or line 21, whichever is less", "22").total(f.fld_temp22);
    page.inner("", "Amount from line 15 in Step 1", "23").total(f.fld_adjfamily_inc_1);
    page.note("Base amount:");
    page.inner("-", amount("", &Amounts::income), "24").total(f.fld_baseamt_2);
    page.inner("=", "Line 23 minus line 24 (if negative, enter '0')", "25").total(f.fld_after_baseamt_2);
    page.inner("X", rate(&Amounts::reduction), "26").total(f.fld_WITB_rate2);
    page.inner("=", "Multiply line 25 by line 26.").total(f.fld_temp27).carry("-", "27");
    page.outer("=", "Line 22 minus line 27 (if negative, enter '0')", "28").total(f.fld_basicWITB).word("Basic CWB").bold(8);

    page.gap();
    page.title("Step 3 - Calculating your CWB disability supplement");
    for (const char* paragraph : words.whoClaimsSupplement)
        page.remark(paragraph);
    page.gap();
    page.inner("", words.line29, "29").total(f.fld_after_385_1);
    page.inner("-", "Base amount", "30").total(f.fld_baseamt_3);
    page.inner("=", "Line 29 minus line 30 (if negative, enter '0')", "31").total(f.fld_after_baseamt_3);
    page.inner("X", rate(&Amounts::supplementRate), "32").total(f.fld_dis_rate1);
    page.inner("=", "Multiply line 31 by line 32.", "33").total(f.fld_after_dis_rate1);
    page.outer("", filled("Amount from line 33 or $%1, whichever is less", benefit.largestSupplement), "34").total(f.fld_temp34);
    page.inner("", "Amount from line 15 in Step 1", "35").total(f.fld_adjfamily_inc_2);
    page.note("Base amount:");
    page.inner("-", amount("", &Amounts::supplementIncome), "36").total(f.fld_baseamt_4);
    page.inner("=", words.line37, "37").total(f.fld_after_baseamt_4);
    page.note("Rate: If you had an eligible spouse and he or she also qualifies for the disability amount,");
    page.inner("X", filled(words.line38, benefit.supplementReductionOfTwo, benefit.supplementReduction), "38")
        .total(f.fld_dis_rate2);
    page.inner("=", "Multiply line 37 by line 38.").total(f.fld_after_dis_rate2).carry("-", "39");
    page.outer("=", "Line 34 minus line 39 (if negative, enter '0')", "40").total(f.fld_dis_WITB);
    page.outer("+", words.line41, "41").again(f.fld_basicWITB);
    page.outer("=", "Add lines 40 and 41. Enter this amount on line 45300 of your return.", "42").total(f.fld_WITB);
}

void step4(LineLayout& page, TaxData_Sch6& f)
{
    const auto settlesBasic = [&f] { return !f.spouseClaimsBasic(); };
    page.title("Step 4 - Advanced Canada Workers Benefit (ACWB)");
    page.outer("", "Enter whichever is more: amount from line 28 or line 42. If you are not claiming the basic CWB or the CWB disability"
                   " supplement, enter '0'.", "43").total(f.fld_Line43);
    page.remark("If you have an eligible spouse who is claiming the basic CWB for you, but you are claiming your CWB disability supplement,"
                " enter '0' on line 46 and continue on line 47.");
    page.inner("38120", "Total basic ACWB paid to you (box 10 of your RC210 slip)", "44").amount(f.fld_38120).onlyIf(settlesBasic)
        .from(AdvancePayments);
    page.inner("38121+", "Total basic ACWB paid to your spouse or common-law partner (box 10 of their RC210 slip)", "45")
        .amount(f.fld_38121).onlyIf([&f, settlesBasic] { return f.fld_38101 != CTaxData_Form::No && settlesBasic(); });
    page.inner("=", "Line 44 plus line 45", "46").total(f.fld_AfterF38121);
    page.inner("38122+", "Total ACWB disability supplement paid to you (box 11 of your RC210 slip)", "47").amount(f.fld_38122)
        .from(AdvancePayments);
    page.inner("=", "Line 46 plus line 47", "48").total(f.fld_AfterF38122);
    page.title("ACWB payments", 8);
    page.outer("", "Enter whichever is less: amount from line 43 or line 48. Enter this amount on line 41500 of your return.", "49")
        .total(f.fld_41500);
}

}

bool TaxData_Sch6::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    pages.push_back(newPage("TaxForm_Sch6_tab1", {1, "Questions"}, this, parent, step1));
    pages.push_back(newPage(wordingFor(getMainTaxProvince()).page, {2, "Benefit"}, this, parent, steps2And3));
    pages.push_back(newPage("TaxForm_Sch6_tab3", {3, "Advances"}, this, parent, step4));
    return true;
}

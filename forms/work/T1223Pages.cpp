#include "core/TaxYear.h"
#include "corvane/pages/pages.h"
#include "forms/work/T1223.h"

namespace {

using Form = CTaxData_T1223;

void employee(LineLayout& page, Form& f)
{
    page.title("Part A - Employee information (to be completed by the employee)");
    QuestionLayout employee = page.questions({3, 1, 1, 1, 2});
    employee.row({1, 2, 1, 1}).caption("Last name").caption("First name").caption("Tax year").caption("Social insurance number");
    employee.row({1, 2, 1, 1}).text(f.fld_lastname).shown().text(f.fld_firstname).shown().text(f.fld_taxyear).shown()
        .text(f.fld_SIN).shown();
    employee.row({2, 3}).caption("Home address").caption("Address of residence being claimed (if different)");
    employee.row({2, 3}).text(f.fld_homeaddr).text(f.fld_addrclaimed);
}

void clergy(LineLayout& page, Form& f)
{
    page.note("1 - Was this employee (tick whichever of the following applies):");
    page.outer("", "a) a member of the clergy? If so, specify their title (as designated by the denomination or church that formally"
                   " recognized them) and the name of the denomination or church. Provide a copy of their proof of appointment (for"
                   " example, an ordination certificate).").check(f.fld_member_clergy);
    page.outer("", "").text(f.fld_clergytitle).onlyIf(f.fld_member_clergy);
    page.outer("", "b) a regular minister of a religious denomination? If so, specify the spiritual duties the employee is authorized to"
                   " perform. Provide the name of the religious denomination and describe how they were appointed.")
        .check(f.fld_minister);
    for (CStringField* line : {&f.fld_minister_duty1, &f.fld_minister_duty2})
        page.outer("", "").text(*line).onlyIf(f.fld_minister);
    page.remark("If you ticked a) or b), go to question 3");
    page.outer("", "c) a member of a religious order? If so, provide the name of the order.").check(f.fld_member_RelOrder);
    page.outer("", "").text(f.fld_name_order).onlyIf(f.fld_member_RelOrder);
}

void religiousOrder(LineLayout& page, Form& f)
{
    const CBoolField& isMember = f.fld_member_RelOrder;
    const auto isYes = [&isMember](const CIntField& answer) { return [&] { return isMember && answer == Form::Yes; }; };
    page.remark("2 - If this employee was a member of a religious order, answer the following questions:");
    page.outer("", "a) Were they employed by the order on a full-time basis?").choice(f.fld_fulltime_byorder, {"Yes", "No"})
        .onlyIf(isMember);
    page.outer("", "b) Does the order place restrictions on this employee's outside employment activities?")
        .choice(f.fld_outsideactivity, {"Yes", "No"}).onlyIf(isMember);
    page.outer("", "If yes, specify the restrictions.").text(f.fld_restriction).onlyIf(isYes(f.fld_outsideactivity));
    page.note("c) Describe how this employee was admitted to the order.");
    for (CStringField* line : {&f.fld_admit_order_1, &f.fld_admit_order_2, &f.fld_admit_order_3})
        page.outer("", "").text(*line).onlyIf(isMember);
    page.outer("", "d) Are there written standards of conduct to which this employee must adhere?")
        .choice(f.fld_writtenstandard, {"Yes", "No"}).onlyIf(isMember);
    page.outer("", "   If yes, are these standards exclusive to members of the order?")
        .choice(f.fld_standardexclusive, {"Yes", "No"}).onlyIf(isYes(f.fld_writtenstandard));
}

void duties(LineLayout& page, Form& f)
{
    page.note("3 - Was this employee (tick whichever of the following applies):");
    page.outer("", "in charge of a diocese, parish, or congregation?").check(f.fld_incharge_diocese);
    page.outer("", "ministering to a diocese, parish, or congregation?").check(f.fld_minister_diocese);
    page.outer("", "engaged exclusively in full-time administrative service by appointment of a religious order or religious"
                   " denomination? If so, provide the name of the organization, if different from the employer, that appointed this"
                   " employee to their position and describe how they were appointed.").check(f.fld_engage_exclusive);
    for (CStringField* line : {&f.fld_engage_exclusive_line1, &f.fld_engage_exclusive_line2})
        page.outer("", "").text(*line).onlyIf(f.fld_engage_exclusive);
    page.gap();
    page.note("4 - Provide this employee's job title and attach a detailed job description describing all of their duties."
              " The description should indicate the percentage of time per week that each duty takes.");
    for (CStringField* line : {&f.fld_titleduty_1, &f.fld_titleduty_2, &f.fld_titleduty_3})
        page.outer("", "").text(*line);
    page.gap();
    page.outer("", "5 - Did you provide free accommodation to this employee?").choice(f.fld_free_accommodation, {"Yes", "No"});
}

void employment(LineLayout& page, Form& f)
{
    employee(page, f);
    page.gap();
    page.title("Part B - Conditions of employment (to be completed by the employer)");
    clergy(page, f);
    page.gap();
    religiousOrder(page, f);
    page.gap();
    duties(page, f);
}

void certification(LineLayout& page, Form& f)
{
    page.title("Employer certification");
    page.outer("", "Name of employer").text(f.fld_employer);
    page.outer("", "Name and title of authorized person").text(f.fld_auth_person);
    page.outer("", "Date").date(f.fld_certdate, TaxYear + 1);
    page.outer("", "Telephone number").text(f.fld_telephone);
}

void method(LineLayout& page, Form& f)
{
    page.title("Part C - Calculation of deduction (to be completed by employee)");
    QuestionLayout methods = page.questions({1, 12});
    const auto offer = [&](Form::Method method, const char* letter, const char* text) {
        methods.about(text);                            // the letter alone tells nothing
        methods.row({1, 1}).answer(f.fld_iMethodAorB, method, letter).caption(text);
    };
    offer(Form::Both, "(A/B)", "Choose this option if both the following (A) and (B) apply to you in the tax year.");
    offer(Form::Provided, "(A)",
          "If the residence you occupied was provided by your employer (i.e., you did not rent or own the residence), the value of this"
          " benefit (including any allowance for eligible utilities) is shown as a taxable benefit in box 30 of your T4 slip.");
    methods.row({1, 1}).space().caption("Claim this amount as a deduction on line 23100 of your return and do not complete (B) below.")
        .bold(8);
    offer(Form::OwnedOrRented, "(B)",
          "If you owned or rented the residence you occupied, complete the following, even if you received a housing allowance or an"
          " allowance for eligible utilities from your employer:");
}

void deduction(LineLayout& page, Form& f)
{
    const auto isOwnedOrRented = [&f] { return f.isOwnedOrRented(); };
    page.outer("", "How many months did you ordinarily occupy this residence during the year?").amount(f.fld_month_B)
        .onlyIf(isOwnedOrRented);
    page.gap();
    page.title("Calculation for (B)", 8);
    // Open with (A) as well, since it then limits the deduction.
    page.inner("", "Income from qualifying employment (from all eligible employers)", "1").amount(f.fld_income);
    page.inner("", "1/3 of line 1", "2").total(f.fld_income_1third);
    page.inner("", "Number of months in qualifying employment", "3").amount(f.fld_month_qualified).onlyIf(isOwnedOrRented);
    page.inner("", filled("Line 3 x $%1 (to a maximum of $%2)", Tax::ClergyResidencePerMonth, Tax::ClergyResidence), "4")
        .total(f.fld_line4);
    page.outer("", "Enter the greater of line 2 and line 4", "5").total(f.fld_line5);
    page.inner("", "Actual rent and eligible utilities paid or, if residence owned, fair rental value including eligible utilities for the"
                   " total period in the year that the residence was owned or rented and you were in qualifying employment", "6")
        .amount(f.fld_actualrent).onlyIf(isOwnedOrRented)
        .tip("Eligible utilities are electricity, heat, water and sewer. The fair rental value is what a tenant would pay for your home.");
    page.inner("-", "All amounts claimed by you or by any person in respect of the accommodation", "7")
        .amount(f.fld_claimedbyyou).onlyIf(isOwnedOrRented)
        .tip("For example, what somebody who lives there deducts for work at home.");
    page.inner("=", "Line 6 minus line 7").total(f.fld_line8).carry("", "8");
    page.note("Enter the lesser of:");
    page.outer("", "Line 5 or line 8", "9").total(f.fld_line9);
    page.outer("", "Line 1 or line 9", "10").total(f.fld_line11).tip("With (A/B), line 23100 also has box 30 of your T4 slips.");
    page.remark("Enter the amount from line 10 on line 23100 of your return.");
}

void calculation(LineLayout& page, Form& f)
{
    certification(page, f);
    page.gap();
    method(page, f);
    deduction(page, f);
}

}

bool CTaxData_T1223::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    pages.push_back(newPage("TaxForm_T1223_tab1", {1, "Employment"}, this, parent, employment));
    pages.push_back(newPage("TaxForm_T1223_tab2", {2, "Deduction"}, this, parent, calculation));
    return true;
}

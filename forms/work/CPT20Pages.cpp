#include "core/TaxYear.h"
#include "corvane/pages/pages.h"
#include "forms/work/CPT20.h"

namespace {

void earnings(LineLayout& page, TaxData_CPT20_New& f)
{
    page.title("Taxpayer information");
    QuestionLayout taxpayer = page.questions({1, 1, 1});
    taxpayer.row({1, 1, 1}).caption("Last name").caption("First name").caption("Social insurance number");
    taxpayer.row({1, 1, 1}).text(f.fld_name).shown().text(f.fld_firstname).shown().text(f.fld_SIN).shown();
    taxpayer.row({2, 1}).caption("Address").caption("Postal code");
    taxpayer.row({2, 1}).text(f.fld_addr).shown().text(f.fld_postcode).shown();
    page.gap();
    page.title("Part A - Details of employment (all types except type N)");
    Sheet employments = page.sheet({"", "Name and address of employer", "Type (letter desig\u00adnation)", "Pensionable earnings",
                                    "Other employment earnings", "Employee's CPP contributions", "Employee's 2nd CPP contributions",
                                    "Employee's QPP contributions", "Employee's 2nd QPP contributions"});
    for (EmploymentUnderCPP& each : f.employments)
        employments.row().text(each.fld_emp_detail).text(each.fld_emp_type)
            .tip("The agency's Form CPT20 lists the letters. The amounts here don't depend on them.")
            .amount(each.fld_t4_earning).amount(each.fld_emp_earning).amount(each.fld_emp_CPP_deduct).amount(each.fld_2nd_CPP_deduct)
            .amount(each.fld_emp_QPP_deduct).amount(each.fld_2nd_QPP_deduct);
    employments.row("Total").space(2).total(f.fld_t4_earning_total).total(f.fld_emp_earning_total)
        .total(f.fld_emp_CPP_deduct_total).total(f.fld_2nd_CPP_deduct_total)
        .total(f.fld_emp_QPP_deduct_total).total(f.fld_2nd_QPP_deduct_total);
    page.gap();
    page.title("Part B - Details of tax-exempt self-employment earnings of an Indian on a reserve (Type N)");
    page.sheet({"", "Name and address of reserve", "Tax-exempt self-employment earnings"})
        .row().text(f.reserves[1].fld_reserve_detail).amount(f.reserves[1].fld_reserve_earning);
}

const char* dividedBy(double rate) { return filled("Divided by %1 =", QString::number(rate)); }

void election(LineLayout& page, TaxData_CPT20_New& f)
{
    page.title("Part C - Earnings on which you elect to pay additional CPP contributions");
    page.outer("", "Total of your employment earnings as shown on T4 slips (from Part A)", "1").total(f.fld_1);
    page.inner("", "Total of your other employment earnings (from Part A)", "2").total(f.fld_2);
    page.inner("+", "Tax-exempt self-employment earnings on a reserve as an individual registered or entitled to be registered under the"
                    " Indian Act (complete Part B)", "3").total(f.fld_3);
    page.inner("=", "Add lines 2 and 3.").total(f.fld_4).carry("+", "4");
    page.outer("=", filled("Add lines 1 and 4. (maximum $%1)", Tax::SecondPensionableEarnings), "5").total(f.fld_5);
    page.inner("", "Amount from line D of Part 2 of your Schedule 8 or line E of Part 2 of Form RC381, whichever applies.", "6")
        .total(f.fld_line6);
    page.outer("-", "Enter whichever is less: amount from line 1 or line 6", "7").total(f.fld_line7);
    page.outer("=", "Line 5 minus line 7 (if negative, enter '0')", "8").total(f.fld_7);
    page.gap();
    page.note("Total of your CPP contributions deducted (from Part A)");
    page.inner("", "", "9").beside("", "").total(f.fld_8_a).word(dividedBy(Tax::BaseRateOfCPP + Tax::FirstAdditionalRate))
        .total(f.fld_8);
    page.note("Total of 2nd CPP contributions deducted (from Part A)");
    page.inner("+", "", "10").beside("", "").total(f.fld_2ndCPP_a).word(dividedBy(Tax::SecondAdditionalRate)).total(f.fld_2ndCPP);
    page.note("Total of your Quebec Pension Plan (QPP) contributions deducted (from Part A)");
    page.inner("+", "", "11").beside("", "").total(f.fld_qpp_9_a).word(dividedBy(Tax::BaseRateOfQPP + Tax::FirstAdditionalRate))
        .total(f.fld_qpp_9);
    page.note("Total of 2nd Quebec Pension Plan (QPP) contributions (from Part A)");
    page.inner("+", "", "12").beside("", "").total(f.fld_2ndQPP_a).word(dividedBy(Tax::SecondAdditionalRate)).total(f.fld_2ndQPP);
    page.inner("=", "Add lines 9 to 12.").total(f.fld_Line13).carry("-", "13");
    page.gap();
    page.title("Earnings on which you can elect to pay additional CPP contributions:", 8);
    page.outer("=", "Line 8 minus line 13 (if negative, enter '0')", "14").total(f.fld_max_earning);
    page.inner("", "Enter whichever is less: line 4 or line 14", "15").total(f.fld_LesserAmt);
    page.outer("-", "Employment earnings not shown on a T4 slip that you elect to pay additional CPP contributions on: Enter an amount that"
                    " is not more than the amount on line 15. Enter this amount on line 50373 of your Schedule 8 or in Part 4 of your Form"
                    " RC381, whichever applies", "16").amount(f.fld_F50373);
    page.outer("=", "Line 14 minus line 16. If you are electing to pay additional CPP contributions on employment earnings shown on T4"
                    " slips, enter this amount on line 50399 in Part 5 of Schedule 8 or in Part 4 of Form RC381, whichever applies", "17")
        .check(f.fld_ws_earning_elect_overwrite, "overwrite").amount(f.fld_F50399).onlyIf(f.fld_ws_earning_elect_overwrite);
    page.gap();
    page.title("Part D - Election and certification");
    page.remark("I elect and undertake to pay the required Canada Pension Plan contributions on the earnings noted above.");
    page.outer("", "Date: (yyyy/mm/dd)").date(f.fld_SignDate, TaxYear + 1);
    page.outer("", "Phone:").phone(f.fld_SignPhone);
}

}

bool TaxData_CPT20_New::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    pages.push_back(newPage("TaxForm_CPT20_New_tab1", {1, "Earnings"}, this, parent, earnings));
    pages.push_back(newPage("TaxForm_CPT20_New_tab2", {2, "Election"}, this, parent, election));
    return true;
}

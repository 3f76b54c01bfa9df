#include "core/TaxYear.h"
#include "corvane/pages/pages.h"
#include "forms/work/TL2.h"

namespace {

using Form = TaxData_TL2_New;

void tripLog(LineLayout& page, TripLog& log, const char* title, const char* mealsLine, const char* lodgingLine)
{
    page.title(title);
    Sheet sheet = page.sheet({"", {"Number of", {"Days", "Trips"}}, "Average no. of hrs per trip", "Home terminal",
                              "Away from home terminal", "Service classification", {"Meals bought", {"No.", "Cost (in CAD)"}},
                              {"Lodging and showers", {"No.", "Cost (in CAD)"}}});
    for (Trip& trip : log.rows) {
        sheet.row().amount(trip.fld_day).amount(trip.fld_trip).amount(trip.fld_avghrs)
            .tip("Trips of a long-haul truck driver that take 24 hours or more, and lead at least 160 kilometres away, belong in Part 2B."
                 " All others belong in Part 2A.");
        sheet.text(trip.fld_hometerminal).text(trip.fld_awayhometerminal).text(trip.fld_servclass);
        sheet.amount(trip.fld_mealNo).amount(trip.fld_meal)
            .tip(filled("With the simplified method, this is $%1 for each meal, up to three meals a day; in the USA %1 US dollars, which"
                        " are $%2.", Tax::MealOfTransportEmployee,
                        QString::number(Tax::MealOfTransportEmployee * Tax::USDollar, 'f', 2)));
        sheet.amount(trip.fld_lodgeNo).amount(trip.fld_lodge);
    }
    sheet.row("Totals").space(6).codeCell(mealsLine).total(log.fld_meal_exp).codeCell(lodgingLine).total(log.fld_lodge_exp);
}

void employeeAndTrips(LineLayout& page, Form& f)
{
    page.title("Part 1 - Employee information");
    QuestionLayout employee = page.questions({1, 1, 1});
    employee.row({1, 1, 1}).caption("Last name").caption("First name").caption("Social insurance number");
    employee.row({1, 1, 1}).text(f.fld_lastname).text(f.fld_firstname).text(f.fld_SIN, shapeSIN);
    employee.below({6, 2, 5, 5, 10});
    employee.row({1, 1, 1, 1, 1}).caption("Period of employment during").caption("Year").caption("From: (yyyy/mm/dd)")
        .caption("To: (yyyy/mm/dd)").caption("Method of calculation");
    employee.row({1, 1, 1, 1, 1}).space().text(f.fld_year).date(f.fld_from).date(f.fld_to)
        .choice(f.fld_method, {"Simplified", "Detailed", "Batching"});
    page.gap();
    page.remark("A long-haul truck driver enters trips of 24 hours or more on page 2, where more of the meals counts.");
    tripLog(page, f.trips, "Part 2A - Trip and expense summary not including eligible travel periods of long-haul truck drivers",
            "(i)", "(ii)");
}

void tripsOfLongHaulDrivers(LineLayout& page, Form& f)
{
    tripLog(page, f.longHaulTrips, "Part 2B - Trip and expense summary for eligible travel periods of long-haul truck drivers",
            "(iii)", "(iv)");
}

void claim(LineLayout& page, Form& f)
{
    page.title("Allowable claim for meals and lodging");
    const char* nonTaxable = "Subtract any non-taxable amount you received or will receive for these expenses";
    page.inner("8523", "Total amount you paid for meals from line (i) in Part 2A (page 1)", "1").total(f.fld_8523);
    page.inner("-", nonTaxable, "2").amount(f.fld_after_8523);
    page.outer("", "Subtotal (line 1 minus line 2). If negative, enter '0'", "3").justBeside("", "=").total(f.fld_3)
        .word(filled("X %1% =", Tax::MealsOfTransportEmployees)).total(f.fld_meal1);
    page.gap();
    page.inner("8528", "Total amount you paid for meals from line (iii) in Part 2B (page 2)", "4").total(f.fld_8528);
    page.inner("-", nonTaxable, "5").amount(f.fld_after_8528);
    page.outer("", "Subtotal (line 4 minus line 5). If negative, enter '0'", "6").justBeside("", "=").total(f.fld_6)
        .word(filled("X %1% =", Tax::MealsOfLongHaulDrivers)).total(f.fld_meal2);
    page.inner("", "Total amount you paid for lodging from line (ii) in Part 2A", "7").total(f.fld_7);
    page.inner("+", "Total amount you paid for lodging from line (iv) in Part 2B", "8").total(f.fld_8);
    page.inner("=", "Subtotal (line 7 plus line 8)", "9").total(f.fld_9);
    page.inner("-", nonTaxable, "10").amount(f.fld_before_9200);
    page.inner("9200=", "Subtotal (line 9 minus line 10). If negative, enter '0'").total(f.fld_9200).carry("", "11");
    page.outer("", "Allowable claim: Add lines 3, 6, and 11. Enter this amount on line 22900 of your return", "12").total(f.fld_total);
    page.gap();
    page.title("Certification by employee", 8);
    page.remark("I certify that the information provided in this form is a true statement of the actual expenses I paid while I was away"
                " from my home terminal during the tax year.");
    page.outer("", "Date of signature").date(f.fld_SigDate, TaxYear + 1);
}

std::function<bool()> isYes(const CIntField& answer)
{
    return [&answer] { return answer == Form::Yes; };
}

/** Stands above several answers, and is told with each. */
void question(LineLayout& page, const char* text)
{
    page.remark(text);
    page.about(text);
}

void employment(LineLayout& page, Form& f)
{
    page.title("Part 3 - Employment information (to be completed by the employer)");
    question(page, "1. Is your company's main business the transportation of:");
    page.outer("", "Goods").choice(f.fld_bGoods, {"Yes", "No"});
    page.outer("", "Passengers").choice(f.fld_bPassengers, {"Yes", "No"});
    page.about("");
    page.outer("", "2. What is the name of the collective agreement that governs this employee's employment with your company?")
        .text(f.fld_EmploymentName);
    page.outer("", "3. Is the employee ever required for his or her job to be away for at least 12 consecutive hours from the municipality"
                   " and metropolitan area (if there is one) where the employee regularly reports to work?")
        .choice(f.fld_bQuestion3, {"Yes", "No"});
    page.outer("", "4. a) Is the employee a long-haul truck driver?").choice(f.fld_bQuestion4a, {"Yes", "No"});
    page.outer("", "4. b) If yes, is the employee ever required for his or her job to be away for at least 24 consecutive hours from the"
                   " municipality or metropolitan area (if there is one) where the employee regularly reports to work, and to travel at"
                   " least 160 kilometres from the employer's establishment to which the employee regularly reports to work?")
        .choice(f.fld_bQuestion4b, {"Yes", "No"}).onlyIf(isYes(f.fld_bQuestion4a));
    page.outer("", "5. Are subsidized meals available to this employee?").choice(f.fld_bQuestion5, {"Yes", "No"});
    page.outer("", "If yes, what is the total cost to this employee?").amount(f.fld_EmployeeCost).onlyIf(isYes(f.fld_bQuestion5));
    question(page, "6. a) Is the employee entitled to receive an allowance or repayment for:");
    page.outer("", "Meals").choice(f.fld_bQ6Meals, {"Yes", "No"}).word("Amount")
        .amount(f.fld_Q6aMealAmount).onlyIf(isYes(f.fld_bQ6Meals));
    page.outer("", "Lodging").choice(f.fld_bQ6Lodge, {"Yes", "No"}).word("Amount")
        .amount(f.fld_Q6aLodgeAmount).onlyIf(isYes(f.fld_bQ6Lodge));
    page.about("");
    page.outer("", "6. b) How much of the allowance or repayment did you report on this employee's T4 slip?").word("Amount")
        .amount(f.fld_Q6bAmount).onlyIf([&f] { return f.fld_bQ6Meals == Form::Yes || f.fld_bQ6Lodge == Form::Yes; });
}

void employerCertification(LineLayout& page, Form& f)
{
    page.title("Certification by employer", 8);
    page.remark("I certify that the information provided in Part 3 is, to the best of my knowledge, correct and complete.");
    page.outer("", "Name of employer").text(f.fld_EmployerName);
    page.outer("", "Name of authorized person").text(f.fld_AuthPersonName);
    page.outer("", "Date").date(f.fld_EmployerDate, TaxYear + 1);
    page.outer("", "Telephone number").text(f.fld_EmployerPhone);
    page.outer("", "Extension").text(f.fld_EmployerPhoneExt);
}

void claimAndEmployer(LineLayout& page, Form& f)
{
    claim(page, f);
    page.gap();
    employment(page, f);
    page.gap();
    employerCertification(page, f);
}

}

bool TaxData_TL2_New::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    pages.push_back(newPage("TaxForm_TL2_New_tab1", {1, "Trips"}, this, parent, employeeAndTrips));
    pages.push_back(newPage("TaxForm_TL2_New_tab2", {2, "Long haul"}, this, parent, tripsOfLongHaulDrivers));
    pages.push_back(newPage("TaxForm_TL2_New_tab3", {3, "Claim"}, this, parent, claimAndEmployer));
    return true;
}

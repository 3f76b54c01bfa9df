#include "core/TaxYear.h"
#include "slips/SlipLayout.h"
#include "slips/SlipT2202.h"

namespace {

void lines(SlipLayout& page, TaxData_Slip_T2202& f)
{
    page.heading("T2202 - Tuition and Enrolment Certificate");
    page.note("Only for your own studies. What a child transfers to you goes on line 32400 of your return, under “Other Credits/Tax”.");
    page.note(filled("Tuition that you don't need can go to your spouse or, if nobody claims you as one, to a parent or grandparent: up to"
                     " $%1, less what you need yourself, on Schedule 11.", Tax::TuitionTransfer));
    page.question("Name of designated educational institution:").text(f.box_name);
    page.gap();
    page.row().box("11", "School type", f.box_11)
        .box("12", "Flying school or club", f.box_12)
        .box("13", "Name of program or course", f.box_course);
    page.row().box("14", "Student number", f.box_14).box("15", "Filer account number", f.box_15);
    page.gap();
    page.note("One line with the totals is enough, or one each for part-time and full-time months. Textbooks and laptops no longer count.");
    page.table({{"19", "From YY-MM"}, {"20", "To YY-MM"}, {"21", "Number of months part-time"}, {"22", "Number of months full-time"},
                {"23", "Eligible tuition fees"}});
    const char* const numbers[] = {"1", "2", "3", "4"};
    for (StudyPeriod& period : f.periods) {
        page.tableRow(numbers[period.number - 1]).text(period.box_From, shapeYearAndMonth).text(period.box_To, shapeYearAndMonth)
            .amount(period.box_MonthPT).amount(period.box_MonthFT).amount(period.box_Fee);
    }
    page.tableRow("Total", {"24", "25", "26"}).total(f.box_TotalMonthPT).total(f.box_TotalMonthFT).total(f.box_TotalFee);
}

}

bool TaxData_Slip_T2202::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    pages.push_back(newPage("TaxForm_Slip_T2202_tab1", 1, this, parent, lines));
    return true;
}

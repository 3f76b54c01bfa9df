#include "slips/SlipLayout.h"
#include "slips/SlipT2202.h"

namespace {

void lines(SlipLayout& page, TaxData_Slip_T2202& f)
{
    page.heading("T2202 - Tuition and Enrolment Certificate");
    page.question("Name of designated edu. institution:").text(f.box_name);
    page.gap();
    page.row().box("11", "School type", f.box_11)
        .box("12", "Flying school or club", f.box_12)
        .box("13", "Name of program or course", f.box_course);
    page.row().box("14", "Student number", f.box_14).box("15", "Filer Acct. number", f.box_15);
    page.gap();
    page.heads({{"", ""}, {"19", "From YY-MM"}, {"20", "To YY-MM"}, {"21", "Number of Month Part-time"}, {"22", "Number of Month Full-time"},
                {"23", "Eligible tuition fees"}});
    const char* const numbers[] = {"1", "2", "3", "4"};
    for (StudyPeriod& period : f.periods) {
        page.row(6).box("", "").word(numbers[period.number - 1])
            .box("", "", period.box_From)
            .box("", "", period.box_To)
            .box("", "", period.box_MonthPT)
            .box("", "", period.box_MonthFT)
            .box("", "", period.box_Fee);
    }
    page.row(6).box("", "").box("", "").box("", "").word("Total")
        .box("24", "").total(f.box_TotalMonthPT)
        .box("25", "").total(f.box_TotalMonthFT)
        .box("26", "").total(f.box_TotalFee);
}

}

bool TaxData_Slip_T2202::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    pages.push_back(newPage("TaxForm_Slip_T2202_tab1", 1, this, parent, lines));
    return true;
}

#include "corvane/pages/pages.h"
#include "schedules/Sch8.h"
#include "tests/Pages.h"
#include <gtest/gtest.h>
#include <map>

namespace {

struct Case {
    const char* what;
    double wages, paid, secondPaid, business;
    std::map<int, double> lines;                            // of Part 5; the others are 0
};

/** The last four pages as people read them: the amount beside each line's number. */
std::map<int, double> linesOfPart5(TaxData_Sch8_14& form)
{
    QWidget window;
    const auto pages = pagesOf(form, &window);
    std::map<int, double> lines;
    for (auto page = std::prev(pages.end(), 4); page != pages.end(); ++page) {
        for (const auto* input : (*page)->findChildren<DoubleLineEdit*>()) {
            if (const int line = input->accessibleName().section(", line ", -1).toInt())
                lines[line] = input->text().remove(',').toDouble();
        }
    }
    return lines;
}

}

TEST(Sch8, ShowsEachLineOfABusinessBesideWages)
{
    const Case cases[] = {
        {.what = "wages that leave some exemption", .wages = 3000, .paid = 595, .secondPaid = 40, .business = 20000,
         .lines = {{1, 20000}, {4, 20000}, {5, 595}, {6, 595}, {12, 40}, {13, 40}, {19, 20000}, {20, 3000}, {21, 23000}, {22, 68500},
                   {23, 3500}, {24, 65000}, {26, 65000}, {27, 20000}, {28, 3500}, {29, 3000}, {30, 500}, {31, 20000}, {32, 65000},
                   {34, 500}, {35, 19500}, {45, 1930.5}, {46, 390}, {48, 390}, {49, 2320.5}, {50, 1270}, {51, 1050.5}, {53, 495},
                   {55, 495}, {63, 100}, {65, 100}, {73, 40}, {75, 40}, {82, 965.25}, {83, 195}, {84, 1160.25}, {85, 635},
                   {86, 525.25}, {87, 528.28}, {88, 528.28}, {89, 106.72}, {90, 195}, {91, 965.25}, {92, 528.28}, {93, 436.97},
                   {94, 195}, {95, 106.72}, {96, 88.28}, {101, 720.25}}},
        {.what = "first contributions overpaid, second ones missing", .wages = 72500, .paid = 4462.5, .secondPaid = 100, .business = 2000,
         .lines = {{1, 2000}, {4, 2000}, {5, 4462.5}, {6, 595}, {7, 3867.5}, {10, 3867.5}, {11, 65000}, {12, 100}, {14, 100}, {15, 60},
                   {16, 60}, {17, 160}, {18, 4000}, {19, 2000}, {20, 72500}, {21, 74500}, {22, 68500}, {23, 3500}, {24, 65000},
                   {25, 65000}, {28, 3500}, {29, 72500}, {36, 4700}, {37, 4000}, {38, 700}, {39, 2000}, {41, 2000}, {43, 2000},
                   {44, 700}, {47, 56}, {48, 56}, {49, 56}, {50, 1070}, {51, -1014}, {52, 507}, {53, 3712.5}, {54, 3217.5}, {55, 495},
                   {56, 3217.5}, {60, 3217.5}, {62, 3217.5}, {63, 750}, {64, 650}, {65, 100}, {66, 650}, {70, 650}, {72, 650},
                   {73, 100}, {74, 160}, {75, -60}, {76, 100}, {77, 60}, {78, 60}, {79, 160}, {80, 650}, {81, 810}, {85, 535},
                   {86, -535}, {97, 28}, {98, 28}, {99, 535}, {101, 28}}},
        {.what = "second contributions overpaid, first ones missing", .wages = 50000, .paid = 2707.25, .secondPaid = 59.5,
         .business = 10000,
         .lines = {{1, 10000}, {4, 10000}, {5, 2707.25}, {7, 2707.25}, {8, 59.5}, {9, 59.5}, {10, 2766.75}, {11, 46500}, {12, 59.5},
                   {13, 59.5}, {19, 10000}, {20, 50000}, {21, 60000}, {22, 68500}, {23, 3500}, {24, 65000}, {25, 46500}, {26, 18500},
                   {27, 10000}, {28, 3500}, {29, 50000}, {35, 10000}, {45, 990}, {46, 200}, {48, 200}, {49, 1190}, {51, 1190},
                   {53, 2252.25}, {54, 2301.75}, {55, -49.5}, {56, 2252.25}, {57, 49.5}, {59, 49.5}, {60, 2252.25}, {61, 49.5},
                   {62, 2301.75}, {63, 455}, {64, 465}, {65, -10}, {66, 455}, {67, 10}, {69, 10}, {70, 455}, {71, 10}, {72, 465},
                   {73, 59.5}, {75, 59.5}, {80, 465}, {81, 465}, {82, 495}, {83, 100}, {84, 595}, {86, 595}, {90, 100}, {91, 495},
                   {93, 495}, {94, 100}, {96, 100}, {101, 695}}},
    };
    for (const Case& c : cases) {
        TaxData_Sch8_14 form;
        form.fld_50339 = c.wages;
        form.fld_50340 = c.paid;
        form.fld_50341 = c.secondPaid;
        form.m_dSelfEmpEarnings = c.business;
        form.m_iCPPMonths = 12;
        form.mockCPPQPPMonthIfNeeded();
        form.Calculate01();
        const std::map<int, double> lines = linesOfPart5(form);
        EXPECT_EQ(lines.size(), 101) << c.what;
        for (const auto& [line, amount] : lines)
            EXPECT_NEAR(amount, c.lines.count(line) ? c.lines.at(line) : 0, 0.001) << c.what << ", line " << line;
    }
}

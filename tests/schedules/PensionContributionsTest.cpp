#include "forms/work/RC381.h"
#include "schedules/Sch8.h"
#include <gtest/gtest.h>
#include <map>

namespace {

using OnWages = CPPElectionForm::OnWages;
using OnBusiness = CPPElectionForm::OnBusiness;

struct Case {
    const char* what;
    double wages = 0, paid = 0, secondPaid = 0;             // under the Canada Pension Plan
    double quebecWages = 0, quebecPaid = 0;
    double business = 0;
    int cpt30 = OnWages::NeverStopped;
    double cpt30Month = 0;
    int schedule8 = OnBusiness::NotStopped;
    double month = 0;                                       // in box 50372 or 50374, whichever that opens
    int monthsOfReturn = 12;                                // fewer where the person died
    std::map<int, double> lines = {};                       // of the return; the others are 0
    double payable = 0;                                     // line 42100, where only that matters
};

template <class Form> void enter(Form& form, const Case& c)
{
    form.fld_50339 = c.wages;
    form.fld_50341 = c.secondPaid;
    form.m_dSelfEmpEarnings = c.business;
    form.m_iLastMonth = c.monthsOfReturn;
    form.fld_iCPT30Filed = c.cpt30;
    (c.cpt30 == OnWages::StoppedThisYear ? form.fld_CPT30_Month : form.fld_CPT30_Month2) = c.cpt30Month;
    form.fld_iSch8Filed = c.schedule8;
    (c.schedule8 == OnBusiness::NotStopped ? form.fld_372 : form.fld_374) = c.month;
}

template <class Form> std::map<int, double> linesOf(Form& form)
{
    form.mockCPPQPPMonthIfNeeded();
    form.Calculate01();
    std::map<int, double> lines;
    form.getCPPRelatedAmounts(lines[30800], lines[44800], lines[22200], lines[22215], lines[31000], lines[42100]);
    return lines;
}

std::map<int, double> linesOfSchedule8(const Case& c)
{
    TaxData_Sch8_14 form;
    enter(form, c);
    form.fld_50340 = c.paid;
    form.m_iCPPMonths = c.monthsOfReturn;
    form.m_bPeriodReturn = c.monthsOfReturn < 12;
    form.m_bCPT30Applicable = form.m_bF372Applicable = form.m_bF374Applicable = true;
    return linesOf(form);
}

std::map<int, double> linesOfRC381(const Case& c, ENUMTYPE_PROVINCE province = Ontario)
{
    ReturnInfo info;
    info.province = province;
    TaxData_RC381 form;
    form.setReturn(&info);
    enter(form, c);
    form.fld_Part3_CPPPaid = c.paid;
    form.fld_50329 = c.quebecWages;
    form.fld_QPPPaid = c.quebecPaid;
    form.m_iMonthsA = form.m_iMonthsB = c.monthsOfReturn;
    form.m_bNoMonthProration = c.monthsOfReturn < 12;
    form.m_bCPT30Applies = form.m_bF372Applies = form.m_bF374Applies = true;
    return linesOf(form);
}

void expectLines(const std::map<int, double>& lines, const Case& c)
{
    for (const auto& [line, amount] : lines)
        EXPECT_NEAR(amount, c.lines.count(line) ? c.lines.at(line) : 0, 0.005) << c.what << ", line " << line;
}

}

TEST(PensionContributions, AreTheSameInBothFormsWithoutWagesFromQuebec)
{
    const Case cases[] = {
        {.what = "nothing"},
        {.what = "too much deducted", .wages = 50000, .paid = 3000, .lines = {{30800, 2301.75}, {22215, 465}, {44800, 233.25}}},
        {.what = "the largest contributions", .wages = 80000, .paid = 3867.5, .secondPaid = 188, .lines = {{30800, 3217.5}, {22215, 838}}},
        {.what = "too little deducted", .wages = 80000, .paid = 595, .lines = {{30800, 495}, {22215, 100}}},
        {.what = "second ones overpaid, the first missing", .wages = 50000, .paid = 2707.25, .secondPaid = 59.5,
         .lines = {{30800, 2301.75}, {22215, 465}}},
        {.what = "a business alone", .business = 30100, .lines = {{42100, 3165.4}, {31000, 1316.7}, {22200, 1848.7}}},
        {.what = "a large business", .business = 100000, .lines = {{42100, 8111}, {31000, 3217.5}, {22200, 4893.5}}},
        {.what = "a small business beside wages that leave some exemption", .wages = 2000, .business = 10000,
         .lines = {{42100, 1011.5}, {31000, 420.75}, {22200, 590.75}}},
        {.what = "wages and a business", .wages = 40000, .paid = 2171.75, .business = 30000,
         .lines = {{30800, 1806.75}, {22215, 365}, {42100, 3511.5}, {31000, 1410.75}, {22200, 2100.75}}},
        {.what = "what was overpaid on wages pays for the business", .wages = 40000, .paid = 2510, .business = 5000,
         .lines = {{30800, 1806.75}, {22215, 365}, {44800, 40.75}, {31000, 247.5}, {22200, 50}}},
        {.what = "second ones overpaid, the first missing, and no room for the business", .wages = 80000, .paid = 3866.5,
         .secondPaid = 375, .business = 100, .lines = {{30800, 3217.5}, {22215, 838}, {44800, 186}}},
    };
    for (const Case& c : cases) {
        expectLines(linesOfSchedule8(c), c);
        expectLines(linesOfRC381(c), c);
    }
}

TEST(PensionContributions, EndOrBeginWithTheMonthOfAnElection)
{
    using enum CPPElectionForm::OnWages;
    const auto Stopped = OnBusiness::Stopped;
    const Case cases[] = {
        {.what = "stops in July", .business = 100000, .month = 7, .payable = 4055.5},
        {.what = "a small business that stops in July", .business = 20000, .month = 7, .payable = 981.75},
        {.what = "resumes in May", .business = 90000, .schedule8 = Stopped, .month = 5, .payable = 5407.33},
        {.what = "resumes in May, the CPT30 stays", .business = 90000, .cpt30 = StoppedBefore, .schedule8 = Stopped, .month = 5,
         .payable = 5407.33},
        {.what = "still stopped", .business = 90000, .schedule8 = Stopped},
        {.what = "died in September", .business = 40000, .monthsOfReturn = 9, .payable = 4447.625},        // 11.9% of 37,375
        {.what = "died in September, still stopped", .business = 40000, .schedule8 = Stopped, .monthsOfReturn = 9},
        {.what = "died in September, stopped in July", .business = 40000, .month = 7, .monthsOfReturn = 9, .payable = 2171.75},
        {.what = "died in September, stopped in July with a CPT30", .business = 40000, .cpt30 = StoppedThisYear, .cpt30Month = 7,
         .monthsOfReturn = 9, .payable = 2171.75},              // 11.9% of 18,250
        {.what = "died in September, before stopping", .business = 40000, .month = 11, .monthsOfReturn = 9, .payable = 4447.625},
        {.what = "resumed in April, died in September", .business = 40000, .schedule8 = Stopped, .month = 4, .monthsOfReturn = 9,
         .payable = 2171.75},                                   // the same six months
        {.what = "resumed in April with a CPT30, died in September", .business = 40000, .cpt30 = ResumedThisYear, .cpt30Month = 4,
         .schedule8 = Stopped, .monthsOfReturn = 9, .payable = 2171.75},
        {.what = "resumes with a CPT30 in July", .wages = 21750, .paid = 1190, .business = 40000, .cpt30 = ResumedThisYear,
         .cpt30Month = 7, .schedule8 = Stopped, .payable = 1675.5},
    };
    for (const Case& c : cases) {
        EXPECT_NEAR(linesOfSchedule8(c)[42100], c.payable, 0.005) << c.what;
        EXPECT_NEAR(linesOfRC381(c)[42100], c.payable, 0.005) << c.what;
    }

    const Case besideWagesFromQuebec[] = {
        {.what = "stops in July", .quebecWages = 20000, .quebecPaid = 1056, .business = 40000, .month = 7, .payable = 2092},
        {.what = "resumes in January, the CPT30 stays", .quebecWages = 20000, .quebecPaid = 1056, .business = 60000,
         .cpt30 = StoppedBefore, .schedule8 = Stopped, .month = 1, .payable = 6147.5},
        {.what = "resumes with a CPT30 in July", .quebecWages = 20000, .quebecPaid = 1056, .business = 40000, .cpt30 = ResumedThisYear,
         .cpt30Month = 7, .schedule8 = Stopped, .payable = 2092},
    };
    for (const Case& c : besideWagesFromQuebec)
        EXPECT_NEAR(linesOfRC381(c)[42100], c.payable, 0.005) << c.what;
}

TEST(PensionContributions, AreSharedByBothPlans)
{
    const Case jobsInBoth = {.what = "two jobs", .wages = 40000, .paid = 2171.75, .quebecWages = 40000, .quebecPaid = 2336,
                             .lines = {{30800, 3363.75}, {22215, 838}, {44800, 306}}};
    expectLines(linesOfRC381(jobsInBoth), jobsInBoth);

    const Case largeBusiness = {.what = "no more than the year's maximum", .wages = 1000, .paid = 50, .quebecWages = 1000,
                                .quebecPaid = 100, .business = 100000, .payable = 7811};     // 6,435 + 1,300 + 376, less twice the 150
    EXPECT_NEAR(linesOfRC381(largeBusiness)[42100], largeBusiness.payable, 0.005) << largeBusiness.what;

    const Case livesInQuebec = {.what = "whose business Quebec's return settles", .wages = 40000, .paid = 2171.75, .business = 30000,
                                .lines = {{30800, 1806.75}, {22215, 365}}};
    expectLines(linesOfRC381(livesInQuebec, Quebec), livesInQuebec);
}

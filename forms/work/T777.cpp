#include "forms/work/T777.h"
#include "core/TaxYear.h"
#include "corvane/Texts.h"
#include "statements/CapitalCost.h"

namespace {

/** The classes of Area A: musical instruments, vehicles that aren't of class 10.1, and two kinds of them without emissions. */
constexpr struct {
    const char* number;
    double rate;                                            // in percent
} Classes[] = {{"8", 20}, {"10", 30}, {"54", 30}, {"55", 40}};

constexpr double CarRate = 30;
constexpr double HalfYear = 0.5;
constexpr double HalfOfHome = 50;                           // in percent: hardly any work space is as large

}

TaxData_T777New::TaxData_T777New() : EmploymentClaim(T777, "sfd:EmploymentExpenseData") {}

/** Lines that a chart fills. */
const CField* TaxData_T777New::placeOf(int line) const
{
    return line == fld_1771.line ? &fld_labour_trans : line == fld_9945.line ? &fld_home_1 : nullptr;
}

void DepreciatedClass::calculate()
{
    const auto& [classNumber, rate] = Classes[number - 1];
    fld_partA_1 = CString(classNumber);                                                     // 1
    fld_partA_AdditionAIIP.atMost(fld_partA_3);                                             // 4
    fld_partA_5 = fld_partA_2 + fld_partA_3 - fld_partA_4;                                  // 6
    fld_partA_DispReduceAIIP = atLeastZero(fld_partA_4 - fld_partA_3 + fld_partA_AdditionAIIP);         // 7
    fld_partA_AdjAIIP.atLeast(0);                                                           // 8
    const double underHalfYearRule = atLeastZero(fld_partA_3 - fld_partA_AdditionAIIP - fld_partA_4);
    const bool isUsedUp = fld_partA_5 < 0;                  // more was got than was left: that is income
    fld_partA_6 = fld_halfy_overwrite || isUsedUp ? 0.0 : HalfYear * underHalfYearRule;     // 9
    fld_partA_7 = isUsedUp ? 0.0 : fld_partA_5 + fld_partA_AdjAIIP - fld_partA_6;           // 10
    fld_partA_8 = rate;                                                                     // 11
    fld_partA_9.allUnless(fld_CCA_overwrite, std::min<double>(rate * fld_partA_7 / 100, fld_partA_5));      // 12
    fld_partA_10 = atLeastZero(fld_partA_5 - fld_partA_9);                                  // 13
}

/** One that people had before may serve the job only from this year on: then it has a cost, and nothing is left from last year. */
bool DepreciatedCar::isNew() const
{
    return fld_partB_5.isPresent() && (mayBeOfThisYear() || fld_partB_4.isZero());
}

void DepreciatedCar::calculate()
{
    const bool isSold = fld_partB_6.isPresent();
    fld_ws_bAIIP.propose(fld_partB_5.isPresent() && mayBeOfThisYear());                     // as nearly all that is bought
    double value = fld_partB_4, share = isSold ? HalfYear : 1;
    if (fld_partB_1.getYear() > TaxYear)
        value = 0;
    else if (isNew()) {
        value = fld_partB_5;
        share = isSold ? 0 : fld_ws_bAIIP ? Tax::IncentiveForCars : HalfYear;
    }
    fld_partB_3 = CString("10.1");                                                          // 1
    fld_partB_7 = value * share;                                                            // 5
    fld_partB_8 = CarRate;                                                                  // 6
    fld_partB_9.atMost(CarRate * fld_partB_7 / 100);                                        // 7
    fld_partB_9.atLeast(0);
    fld_partB_10 = isSold ? 0 : value - fld_partB_9;                                        // 8
}

int TaxData_T777New::Calculate01()
{
    calculateCapitalCost();
    calculateVehicle();
    fld_4 = 0.5 * fld_4a;                                                                   // 4
    fld_1770.atMost(Tax::TradespersonsTools);                                               // 9
    const double ownership = std::min<double>(fld_mileageRatio * (fld_motor_7 + fld_motor_8), fld_3);
    fld_9973.atMost(atLeastZero(Tax::ArtistsExpenses - fld_1776 - fld_1777 - ownership));   // 14
    calculateRelocation();
    fld_after_9973 = fld_1 + fld_2 + fld_3 + fld_4 + fld_5 + fld_6 + fld_7 + fld_8 + fld_1770 + fld_9 + fld_1771 + fld_1776 + fld_1777
        + fld_9973;                                                                         // 15
    calculateHome();
    fld_9368 = fld_after_9973 + fld_9945;                                                   // 17
    return 0;
}

/** Lawyers may be for the wages of an earlier job, and the tools of apprentices count against any income. */
double TaxData_T777New::claimFromWages() const { return fld_after_9973 - fld_1 - fld_9 + fld_home_8; }

double TaxData_T777New::taxedClaim() const
{
    const double untaxedOfVehicle = fld_motor_5 + fld_motor_6 + fld_motor_8;                // insurance, licence, interest
    const double untaxedOfHome = fld_home_3 + fld_home_4 + fld_home_5;                      // insurance, property tax, rent
    return fld_9368 - fld_mileageRatio * untaxedOfVehicle - fld_ws_busi_pcnt / 100 * untaxedOfHome;
}

double TaxData_T777New::recapture() const
{
    double sum = 0;
    for (const DepreciatedClass& each : classes)
        sum += atLeastZero(-each.fld_partA_5);
    return sum;
}

void TaxData_T777New::calculateCapitalCost()
{
    for (DepreciatedClass& each : classes)
        each.calculate();
    for (DepreciatedCar& car : cars)
        car.calculate();
    fld_partB_9_4 = cars[1].fld_partB_9 + cars[2].fld_partB_9 + cars[3].fld_partB_9;
    fld_1777 = classes[1].fld_partA_9;                                                      // 13
    fld_motor_7 = classes[2].fld_partA_9 + classes[3].fld_partA_9 + classes[4].fld_partA_9 + fld_partB_9_4;         // 25
}

void TaxData_T777New::calculateVehicle()
{
    fld_motor_2.atLeast(fld_motor_1);                                                       // 19
    fld_mileageRatio = div(fld_motor_1, fld_motor_2, 0);                                    // 20
    fld_motor_11 = fld_motor_3 + fld_motor_4 + fld_motor_5 + fld_motor_6 + fld_motor_7 + fld_motor_8 + fld_motor_9
        + fld_motor_10;                                                                     // 29
    fld_MotorEmpPortion = fld_mileageRatio * fld_motor_11;                                  // 30
    fld_AllowableMotorExp = atLeastZero(fld_MotorEmpPortion - fld_motor_13);                // 32
    fld_3 = fld_AllowableMotorExp;
}

void TaxData_T777New::calculateRelocation()
{
    fld_labour_elgbexp = fld_labour_reloc + fld_labour_trans + fld_labour_meal + fld_labour_lodge;      // 37
    fld_labour_HalfInc = 0.5 * fld_labour_EmpInc;                                           // 38
    fld_labour_Deduction = std::min<double>(fld_labour_elgbexp, fld_labour_HalfInc);        // 39
    fld_labour_unused = fld_labour_elgbexp - fld_labour_Deduction;                          // 40
    fld_labour_claim = std::min<double>(fld_labour_Deduction, Tax::LabourMobility);         // 41
    fld_1771 = fld_labour_claim;                                                            // 11
}

void TaxData_T777New::calculateHome()
{
    fld_home_6 = fld_home_1 + fld_home_2 + fld_home_3 + fld_home_4 + fld_home_5;            // 47
    fld_ws_busi_pcnt.atMost(100);
    fld_home_8 = fld_home_6 * fld_ws_busi_pcnt / 100;                                       // 48
    fld_home_10 = fld_home_8 + fld_home_9;                                                  // 50
    fld_home_11.fillUnless(fld_ws_overwrite_11, m_dEmploymentIncome);                       // 51
    if (!fld_home_12.isEntered())                                                           // 52
        fld_home_12 = fld_after_9973 + m_dOtherDeductions;
    fld_home_12.atLeast(fld_after_9973);
    fld_home_13 = atLeastZero(fld_home_11 - fld_home_12);                                   // 53
    fld_homeExpense = std::min<double>(fld_home_10, fld_home_13);                           // 54
    fld_homeUnused = atLeastZero(fld_home_10 - fld_home_13);                                // 55
    fld_9945 = fld_homeExpense;                                                             // 16
}

void DepreciatedClass::askForDetails(const ReportIf& reportIf) const
{
    const char* const classNumber = Classes[number - 1].number;
    const double ended = fld_partA_2 + fld_partA_3;
    reportIf(fld_partA_4.isPresent() && fld_partA_3.isZero() && fld_partA_5.isPresent(), fld_partA_4,
             "Please confirm that you still have property of class %s. If not, enter %s in column 5 of Area A, so that the class ends.",
             classNumber, dollars(ended).toUtf8().constData());
    reportIf(fld_partA_3.isPresent() && fld_partA_AdditionAIIP.isBlank(), fld_partA_AdditionAIIP,
             "Please enter what is new in class %s in column 4 of Area A as well, which raises the first year's allowance, or 0 if you"
             " or your family had it before.", classNumber);
    const double asNumber = fld_partA_1.value.toDouble();
    askForIncentive(reportIf, asNumber, fld_partA_AdditionAIIP - fld_partA_DispReduceAIIP, fld_partA_AdjAIIP, 8);
    askForCostOfCar(reportIf, asNumber, fld_partA_3, "A");
}

void DepreciatedCar::askForDetails(const ReportIf& reportIf) const
{
    const bool lacksCost = fld_partB_2.isPresent() && mayBeOfThisYear() && fld_partB_4.isZero();
    reportIf(lacksCost && fld_partB_5.isBlank(), fld_partB_5,
             "Please enter the cost of your new car in column 3 of Area B as well, where its allowance is worked out.");
    reportIf(fld_partB_7.isPresent() && fld_partB_9.isBlank(), fld_partB_9,
             "Please enter in column 7 of Area B what you claim of your car this year: up to %s, or 0.",
             dollars(CarRate / 100 * fld_partB_7).toUtf8().constData());
    askForCostOfCar(reportIf, fld_partB_3.value.toDouble(), fld_partB_5, "B");
}

/** For its capital cost allowance. Who enters a cost of 0 has none. */
bool TaxData_T777New::lacksVehicle() const
{
    const auto isEmpty = [](const DepreciatedClass& each) { return each.fld_partA_2.isBlank() && each.fld_partA_3.isBlank(); };
    const auto hasNone = [](const DepreciatedCar& car) {
        return car.fld_partB_2.isBlank() && car.fld_partB_4.isBlank() && car.fld_partB_5.isBlank();
    };
    return fld_motor_11.isPresent() && fld_motor_9.isZero() && std::all_of(std::next(classes.begin()), classes.end(), isEmpty)
           && std::all_of(cars.begin(), cars.end(), hasNone);
}

/** Whatever people enter may be all that the tools cost. From some cost on, that makes no difference. */
void TaxData_T777New::explainLimits(const ReportIf& reportIf) const
{
    const double tools = fld_1770.entry(), beyond = atLeastZero(tools - Tax::EmploymentAmount);
    const QByteArray least = dollars(Tax::EmploymentAmount).toUtf8();
    reportIf(isPresent(beyond) && exceeds(Tax::TradespersonsTools, beyond), fld_1770,
             "Line 9 has only what your tools cost beyond %s, up to %s. If you entered their whole cost, please enter %s instead.",
             least.constData(), dollars(Tax::TradespersonsTools).toUtf8().constData(), dollars(beyond).toUtf8().constData());
    reportIf(isPresent(tools) && !isPresent(beyond), fld_1770,
             "Line 9 has only what your tools cost beyond %s. Please confirm that they cost %s in all, or enter 0.", least.constData(),
             dollars(tools + Tax::EmploymentAmount).toUtf8().constData());
    reportIf(exceeds(fld_9973.entry(), fld_9973), fld_9973,
             "Line 14 counts up to %s, and up to a fifth of what you earned as an artist, both less lines 12 and 13 and your job's part of"
             " lines 25 and 26. Please enter no more there.", dollars(Tax::ArtistsExpenses).toUtf8().constData());
}

void TaxData_T777New::askForWorkSpace(const ReportIf& reportIf) const
{
    reportIf(fld_home_6.isPresent() && fld_ws_busi_pcnt.isBlank(), fld_ws_busi_pcnt,
             "Please enter which part of your home your work space takes up. Until then, its costs don't count.");
    reportIf(fld_home_6.isPresent() && fld_ws_busi_pcnt >= HalfOfHome, fld_ws_busi_pcnt,
             "Please confirm that your work space takes up %g%% of your home. That isn't the share of the days on which you work there.",
             fld_ws_busi_pcnt.value);
    reportIf(exceeds(fld_homeExpense, fld_home_8), fld_home_9,
             "Please confirm that you still work for the same employer as last year. Otherwise enter 0 on line 49: what was left of your"
             " work space counts only there.");
    const bool isPartOfIncome = exceeds(m_dEmploymentIncome, fld_home_11);
    const bool deductsAll = !fld_home_12.isEntered() && exceeds(fld_home_12, fld_after_9973);
    reportIf(isPartOfIncome && deductsAll && fld_homeUnused.isPresent(), fld_home_12,
             "Line 51 has only a part of your employment income, but line 52 what you deduct from all of it. Please enter on line 52 what"
             " you deduct from that part.");
}

void TaxData_T777New::Warning(std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    explainLimits(reportIf);
    reportIf(fld_motor_11.isPresent() && fld_motor_1.isBlank(), fld_motor_1,
             "Please enter the kilometres that you drove for your job. Until then, the expenses for your motor vehicle don't count.");
    reportIf(fld_motor_11.isPresent() && fld_motor_1.isPresent() && !fld_motor_2.isEntered(), fld_motor_2,
             "Please enter the total kilometres that you drove. Until then, the car counts as used for the job alone.");
    reportIf(lacksVehicle(), cars[1].fld_partB_2,
             "Please enter your motor vehicle on page 2, which deducts a part of its cost: the notes at its top tell whether in Area A or"
             " B. If you lease it, enter that on line 27 instead; if it isn't yours, enter a cost of 0 here.");
    reportIf(fld_motor_7.isPresent() && fld_motor_9.isPresent(), fld_motor_9,
             "Please confirm that you had a vehicle of your own beside the leased one. A leased vehicle counts only on line 27, and not on"
             " page 2.");
    reportIf(fld_labour_elgbexp.isPresent() && fld_labour_EmpInc.isBlank(), fld_labour_EmpInc,
             "Please enter on line 38 what you earned at the far job. Until then, your lodging and trips there don't count.");
    askForWorkSpace(reportIf);
    for (const DepreciatedClass& each : classes)
        each.askForDetails(reportIf);
    for (const DepreciatedCar& car : cars)
        car.askForDetails(reportIf);
}

void TaxData_T777New::carryOver(Carryovers& all)
{
    for (DepreciatedClass& each : classes)
        all.push_back({each.fld_partA_10, each.fld_partA_2});
    for (DepreciatedCar& car : cars)
        all.push_back({car.fld_partB_10, car.fld_partB_4});
    all.push_back({fld_labour_unused, fld_labour_reloc});
    all.push_back({fld_homeUnused, fld_home_9});
}

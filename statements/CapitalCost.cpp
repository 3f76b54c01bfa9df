#include "statements/CapitalCost.h"
#include "core/TaxYear.h"
#include "corvane/Texts.h"

namespace {

struct ClassRate {
    double number, rate;                // 0 where the rate depends on the property
};
constexpr ClassRate CCAClassRateTable[] = {
    {1, 4}, {2, 6}, {3, 5}, {4, 6}, {5, 10}, {6, 10}, {7, 15}, {8, 20}, {8.1, 33.33}, {9, 25}, {10, 30}, {10.1, 30},
    {11, 35}, {12, 100}, {13, 0}, {14, 0}, {14.1, 5}, {15, 0}, {16, 40}, {17, 8}, {18, 60}, {19, 20}, {20, 0}, {21, 0},
    {22, 50}, {23, 100}, {24, 0}, {25, 100}, {26, 5}, {27, 0}, {28, 30}, {29, 0}, {30, 40}, {31, 5}, {32, 10}, {33, 15},
    {34, 0}, {35, 7}, {36, 0}, {37, 15}, {38, 30}, {39, 25}, {40, 30}, {41, 25}, {42, 12}, {43, 30}, {43.1, 30},
    {43.2, 50}, {44, 25}, {45, 45}, {46, 30}, {47, 8}, {48, 15}, {49, 8}, {50, 55}, {51, 6}, {52, 100}, {53, 50},
};

constexpr double PassengerVehicle = 10.1;
constexpr double CarClasses[] = {10, PassengerVehicle, 54}, TaxiClasses[] = {16, 55};
constexpr double NeverAtOnce[] = {1, 2, 3, 4, 5, 6, 14.1, 17, 47, 49, 51};
constexpr double WithoutHalfYearRule[] = {12, 13, 14, 23, 24, 27, 34, 52};
constexpr double WithoutDays[] = {14, 15};              // since the claim follows the term of a licence, or the wood that was cut

/** Vehicles without emissions, which the table lacks. */
constexpr ClassRate ZeroEmissionRates[] = {{54, 30}, {55, 40}, {56, 30}};

/** What counts of a car, before tax. Taxis, of classes 16 and 55, have no limit. */
constexpr struct {
    double number, cost;
} CarLimits[] = {{PassengerVehicle, Tax::Leases[0].cost}, {54, Tax::ZeroEmissionVehicleCost}};

double rateIn(std::span<const ClassRate> table, double number)
{
    const auto found = std::find_if(table.begin(), table.end(), [=](const ClassRate& listed) { return isZero(listed.number - number); });
    return found == table.end() ? 0 : found->rate;
}

bool isAmong(std::span<const double> classes, double number)
{
    return std::ranges::any_of(classes, [=](double listed) { return isZero(listed - number); });
}

}

double GetCCAClassRate(double number) { return rateIn(CCAClassRateTable, number); }

bool LookupCCAClassRate(double number, bool keepsRate, double& rate)
{
    const double listed = GetCCAClassRate(number);
    if (keepsRate || isZero(listed))
        return false;
    rate = listed;
    return true;
}

bool isCarClass(double number, bool hasTaxis) { return isAmong(CarClasses, number) || (hasTaxis && isAmong(TaxiClasses, number)); }
bool IsHalfYearRuleClass(double number) { return !isAmong(WithoutHalfYearRule, number); }

bool ClassRow::isPassengerVehicle() const { return isZero(fld_a_1 - PassengerVehicle); }

void ClassRow::calculateColumnsTo14(double mostAtOnce)
{
    fld_a_AddDiep.propose(fld_a_ImmExpDiep);                                                // 4, which people may leave out
    fld_a_AddDiep.atMost(fld_a_Add);
    fld_a_DispDiep.atMost(fld_a_Disp);
    fld_a_UCC2 = fld_a_UCC1 + fld_a_Add - fld_a_Disp;                                       // 7
    fld_a_UCCDiep = atLeastZero(fld_a_AddDiep - fld_a_DispDiep);                            // 8
    fld_a_ImmExpDiep.atMost(std::min({fld_a_UCCDiep.value, fld_a_UCC2.value, mostAtOnce})); // 9
    fld_a_ImmExpDiep.atLeast(0);
    fld_a_AddAfterImmExpDiep = atLeastZero(fld_a_Add - fld_a_ImmExpDiep);                   // 10
    const bool isUnderRuleByTick = fld_ws_bHalfY_overwrite && !IsHalfYearRuleClass(fld_a_1);
    if (fld_a_AdditionAIIP.isBlank() && !isUnderRuleByTick)
        fld_a_AdditionAIIP = fld_a_AddAfterImmExpDiep;                                      // as nearly all that is bought
    fld_a_AdditionAIIP.atMost(fld_a_AddAfterImmExpDiep);                                    // 11
    fld_a_UCCAfterDiep = atLeastZero(fld_a_UCC2 - fld_a_ImmExpDiep);                        // 12
    fld_a_DispReduceAIIP = atLeastZero(fld_a_Disp - fld_a_AddAfterImmExpDiep + fld_a_AdditionAIIP);         // 13
    fld_a_AdjAIIP.atLeast(0);                                                               // 14
}

void ClassRow::calculateRate()
{
    const bool keepsRate = fld_ws_rate_overwrite && !fld_a_Rate.isBlank();
    LookupCCAClassRate(fld_a_1, keepsRate, fld_a_Rate.value);
    if (fld_a_Rate.isZero() && !keepsRate)
        fld_a_Rate = rateIn(ZeroEmissionRates, fld_a_1);
    fld_a_Rate.atMost(100);
}

double ClassRow::claimWithoutLimit()
{
    calculateRate();
    const double left = atLeastZero(rest() - fld_a_Disp), atOnce = std::min<double>(fld_a_ImmExpDiep, left);
    const double most = atOnce + (left - atOnce) * fld_a_Rate / 100;
    return fld_ws_claim_overwrite && fld_a_Claim.isEntered() ? std::min<double>(fld_a_Claim, most) : most;
}

/** What the rate gives for the days of the fiscal period. */
double ClassRow::usualClaim(double partOfYear) const
{
    return fld_a_BaseAmt * fld_a_Rate / 100 * (isAmong(WithoutDays, fld_a_1) ? 1 : partOfYear);
}

void ClassRow::claimUpTo(double most)
{
    fld_a_Claim.allUnless(fld_ws_claim_overwrite, most);                                    // 18
    unclaimed = most - fld_a_Claim;
}

void ClassRow::calculateClaim(double partOfYear)
{
    const bool hasHalfYearRule = IsHalfYearRuleClass(fld_a_1) != fld_ws_bHalfY_overwrite;
    fld_a_AdjHalfY = hasHalfYearRule ? atLeastZero(0.5 * (fld_a_AddAfterImmExpDiep - fld_a_AdditionAIIP - fld_a_Disp)) : 0.0;       // 15
    fld_a_BaseAmt = fld_a_UCCAfterDiep + fld_a_AdjAIIP - fld_a_AdjHalfY;                    // 16
    claimUpTo(std::min<double>(usualClaim(partOfYear) + fld_a_ImmExpDiep, fld_a_UCC2));
    fld_a_End = fld_a_UCC2 - fld_a_Claim;                                                   // 19
}

/** Whatever somebody paid for it, half of a year's claim is left, and then the class is over. */
void ClassRow::calculateClaimOfSoldVehicle(double partOfYear)
{
    fld_a_AdjHalfY = 0;                                                                     // 15
    fld_a_BaseAmt = 0.5 * fld_a_UCC1;                                                       // 16
    claimUpTo(usualClaim(partOfYear));
    fld_a_End = 0;                                                                          // 19
}

bool ClassRow::isSoldVehicle() const
{
    return isPassengerVehicle() && fld_a_UCC1.isPresent() && fld_a_Disp.isPresent() && !hasTwoVehicles();
}

void ClassRow::calculate(double partOfYear, double mostAtOnce)
{
    unclaimed = 0;
    calculateColumnsTo14(mostAtOnce);
    calculateRate();
    if (isSoldVehicle())
        calculateClaimOfSoldVehicle(partOfYear);
    else if (fld_a_UCC2 < 0)                    // more was taken in than was left: that is income
        fld_a_AdjHalfY = fld_a_BaseAmt = fld_a_Claim = fld_a_End = 0;
    else
        calculateClaim(partOfYear);
}

double ClassRow::giveBack(double amount)
{
    const double part = std::min<double>(amount, fld_a_Claim);
    fld_a_Claim = fld_a_Claim - part;                                                       // 18
    if (!isSoldVehicle())
        fld_a_End = fld_a_End + part;                                                       // 19
    return part;
}

bool ClassRow::isTypedAs(double part) const
{
    constexpr double Rounding = 1;
    return fld_ws_claim_overwrite && !exceeds(std::abs(part * (fld_a_Claim + unclaimed) - fld_a_Claim), Rounding);
}

bool ClassRow::isWrittenOff() const
{
    const bool isRefused = fld_ws_claim_overwrite && fld_a_Claim.isEntered() && fld_a_Claim.isZero();
    return !isRefused && (isSoldVehicle() || exceeds(fld_a_UCC1 + fld_a_Add, fld_a_Disp));
}

/** The only car that is written off; null without one, and for several. */
const ClassRow* CapitalCost::onlyCar(bool hasTaxis) const
{
    const ClassRow* car = nullptr;
    for (const ClassRow& row : classes) {
        if (!isCarClass(row.fld_a_1, hasTaxis) || !row.isWrittenOff())
            continue;
        if (car)
            return nullptr;
        car = &row;
    }
    return car;
}

/**
 * Nothing tells of which class a private part is that people entered: the smallest claim that can have it is the likeliest. Null without
 * any, and where it is of several.
 */
const ClassRow* CapitalCost::privateClass()
{
    if (fld_cca_usehome.isZero())
        return nullptr;
    const ClassRow* found = nullptr;
    double smallest = std::numeric_limits<double>::infinity();
    for (ClassRow& row : classes) {
        if (const double claim = row.claimWithoutLimit(); !exceeds(fld_cca_usehome, claim) && claim < smallest) {
            found = &row;
            smallest = claim;
        }
    }
    return found;
}

void CapitalCost::calculate(const AllowanceTerms& terms)
{
    const bool comesOff = fld_cca_usehome.isBlank() && isPresent(terms.privateUseOfCar);
    const ClassRow* car = comesOff ? onlyCar(terms.hasTaxis) : nullptr;
    fld_cca_usehome.atLeast(0);
    const ClassRow* const usedPrivately = privateClass();
    double claims = 0, income = terms.income + (usedPrivately ? 0 : fld_cca_usehome.value);      // of which a private part takes nothing
    fld_total_immExp = 0;
    for (ClassRow& row : classes) {
        const double businessPart = &row == car ? 1 - terms.privateUseOfCar : 1;
        const double limitedPart = &row == usedPrivately ? atLeastZero(1 - fld_cca_usehome / row.claimWithoutLimit()) : businessPart;
        row.calculate(terms.partOfYear, div(income, limitedPart, &row == usedPrivately ? terms.income : 0));
        row.lacksPrivatePart = &row == car && row.isTypedAs(businessPart);
        row.businessPart = row.lacksPrivatePart ? 1 : businessPart;
        row.unclaimed *= row.lacksPrivatePart ? 0 : businessPart;
        if (row.lacksPrivatePart)
            car = nullptr;
        if (!terms.isActive)
            row.giveBack(row.fld_a_Claim);
        income -= limitedPart * row.fld_a_ImmExpDiep;       // the next rows can write off the rest
        fld_total_immExp = fld_total_immExp + row.fld_a_ImmExpDiep;
        claims += row.fld_a_Claim;
    }
    if (car)
        fld_cca_usehome = terms.privateUseOfCar * car->fld_a_Claim;
    fld_cca_usehome.atMost(claims);
    fld_a_cca = claims - fld_cca_usehome;
    fld_a_cca_forprint = fld_a_cca;
}

void CapitalCost::giveBack(double amount)
{
    const double personal = fld_cca_usehome * div(amount, fld_a_cca, 0);                    // which falls in the same proportion
    fld_cca_usehome = fld_cca_usehome - personal;
    fld_a_cca = fld_a_cca_forprint = fld_a_cca - amount;
    amount += personal;
    for (const bool isGone : {false, true}) {               // what a sold car doesn't claim now, it never can
        for (int number = classes.end() - classes.begin(); number > 0 && isPresent(amount); --number) {
            ClassRow& row = classes[number];
            amount -= row.isSoldVehicle() == isGone ? row.giveBack(amount) : 0;
        }
    }
}

void CapitalCost::carryOver(Carryovers& all)
{
    for (ClassRow& row : classes)
        all.push_back({row.fld_a_End, row.fld_a_UCC1});
}

/** Of class 10.1, only a car that was written off at once does: nothing of its cost stands in Area A any more. */
static bool canBringIncome(const ClassRow& row)
{
    return !row.isPassengerVehicle() || (row.fld_a_UCC1.isZero() && row.fld_a_Add.isZero());
}

double CapitalCost::recapture() const
{
    double sum = 0;
    for (const ClassRow& row : classes)
        sum += canBringIncome(row) ? atLeastZero(-row.fld_a_UCC2) : 0.0;
    return sum;
}

void CapitalCost::askForRecapture(const ReportIf& reportIf, const CFloatField& otherIncome, double businessPart) const
{
    reportIf(exceeds(businessPart * recapture(), otherIncome), otherIncome,
             "You got %s more for property than column 2 of Area A has left of its class. Please correct that column, or include the"
             " business part of this on line %d, since it is income.",
             dollars(recapture()).toUtf8().constData(), otherIncome.line);
}

const ClassRow* CapitalCost::unfinishedClass() const
{
    const auto found = std::find_if(classes.begin(), classes.end(), [](const ClassRow& row) {
        const bool isRefused = row.fld_a_Disp.isEntered() && row.fld_a_Disp.isZero();
        return row.fld_a_UCC2.isPresent() && !row.fld_a_1.isZero() && !row.isSoldVehicle() && !isRefused;
    });
    return found == classes.end() ? nullptr : &*found;
}

QByteArray ClassRow::forSpouse(bool hasOwnerDied) const
{
    return hasOwnerDied ? QString(" What goes to the spouse counts as sold for just %1.").arg(dollars(rest())).toUtf8() : QByteArray();
}

void CapitalCost::askForEnd(const ReportIf& reportIf, bool hasOwnerDied, const CFloatField& otherIncome) const
{
    const ClassRow* const left = unfinishedClass();
    if (!left)
        return;
    const QByteArray rest = dollars(left->rest()).toUtf8();
    reportIf(left->isPassengerVehicle(), left->fld_a_Disp,
             "The business ended: a car that you still have counts as sold on that day. Please enter %s in column 5 of Area A, so that"
             " its class ends.", rest.constData());
    reportIf(!left->isPassengerVehicle(), left->fld_a_Disp,
             "The business ended: what you still have of class %g counts as sold for what it was worth on that day. Please enter %s in"
             " column 5 of Area A, so that the class ends. If it was worth less, add the business part of the difference to the other"
             " expenses; if more, up to its cost, to line %d.%s", left->fld_a_1.value, rest.constData(), otherIncome.line,
             left->forSpouse(hasOwnerDied).constData());
}

void CapitalCost::checkClasses(const ReportIf& reportIf) const
{
    for (const ClassRow& row : classes) {
        const bool hasProperty = !row.fld_a_UCC1.isZero() || !row.fld_a_Add.isZero() || !row.fld_a_Disp.isZero();
        reportIf(hasProperty && row.fld_a_1.isZero(), row.fld_a_1, "Please enter the class of the property in row %d of Area A.",
                 row.number);
        reportIf(row.fld_a_AddDiep.isPresent() && isAmong(NeverAtOnce, row.fld_a_1), row.fld_a_AddDiep,
                 "Property of class %g is never written off at once, but each year in part. Please clear columns 4 and 9 in row %d of"
                 " Area A, or correct the class.", row.fld_a_1.value, row.number);
    }
}

void askForCostOfCar(const ReportIf& reportIf, double number, const CFloatField& cost, const char* area)
{
    const char* const others = filled("Class 10 is for %1 at any price, class 54 for electric cars bought without the federal rebate, and"
                                      " class 16 for taxis. ", WorkVehicles);
    for (const auto& limit : CarLimits)
        reportIf(isZero(number - limit.number) && exceeds(cost, (1 + Tax::HighestSalesTax) * limit.cost), cost,
                 "%sOf each car of class %g, up to %s counts, and the sales tax on that unless a business claims it back. Please enter no"
                 " more in column 3 of Area %s.",
                 limit.number == PassengerVehicle ? others : "", number, dollars(limit.cost).toUtf8().constData(), area);
}

void askForIncentive(const ReportIf& reportIf, double number, double addition, const CFloatField& adjustment, int column)
{
    const double rate = rateIn(ZeroEmissionRates, number);
    const double incentive = rate > 0 ? Tax::firstYearIncentive(rate) * addition : 0;
    reportIf(isPresent(incentive) && adjustment.isBlank(), adjustment,
             "Please enter %s in column %d of Area A for your new vehicle of class %g. That raises its allowance once more.",
             dollars(incentive).toUtf8().constData(), column, number);
}

void CapitalCost::askForDetails(const ReportIf& reportIf, std::initializer_list<std::span<const Property>> bought) const
{
    for (const ClassRow& row : classes) {
        const bool lacksRate = row.fld_a_Rate.isZero() && !row.fld_ws_rate_overwrite;
        reportIf(row.fld_a_UCCAfterDiep.isPresent() && lacksRate && !row.fld_a_1.isZero(), row.fld_a_Rate,
                 "Class %g in row %d of Area A has no rate. Please correct its number, or enter the rate in column 17.", row.fld_a_1.value,
                 row.number);
        reportIf(row.hasTwoVehicles(), row.fld_a_Add,
                 "Please enter the car that you bought in a row of its own in Area A, apart from the one that you had.");
        askForCostOfCar(reportIf, row.fld_a_1, row.fld_a_Add, "A");
        askForIncentive(reportIf, row.fld_a_1, row.fld_a_AdditionAIIP - row.fld_a_DispReduceAIIP, row.fld_a_AdjAIIP, 14);
    }
    for (const std::span<const Property> area : bought) {
        for (const Property& each : area)
            askForAddition(reportIf, each);
    }
}

const ClassRow& CapitalCost::rowOf(double number) const
{
    const ClassRow* free = nullptr;
    for (const ClassRow& row : classes) {
        const bool isOtherVehicle = row.isPassengerVehicle() && row.fld_a_UCC1.isPresent();
        if (isZero(row.fld_a_1 - number) && !isOtherVehicle)
            return row;
        free = free || !row.fld_a_1.isZero() ? free : &row;
    }
    return free ? *free : classes[1];
}

void CapitalCost::askForAddition(const ReportIf& reportIf, const Property& bought) const
{
    const bool isListed = std::any_of(classes.begin(), classes.end(), [&bought](const ClassRow& row) {
        return isZero(row.fld_a_1 - bought.fld_1) && row.fld_a_Add.isPresent();             // each car of class 10.1 has its own row
    });
    if (!bought.fld_5.isPresent() || isListed)
        return;
    reportIf(bought.fld_1.isZero(), bought.fld_1, "Please enter the class of each property that you bought.");
    reportIf(!bought.fld_1.isZero(), rowOf(bought.fld_1).fld_a_Add,
             "Please enter the additions to class %g in column 3 of Area A as well, where the allowance is worked out.",
             bought.fld_1.value);
}

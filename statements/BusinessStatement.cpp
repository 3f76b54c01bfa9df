#include "statements/BusinessStatement.h"

void BusinessStatement::settleEntries()
{
    if (const int found = CPostCodeInfo::GetInstance().ProvFromPostCode(fld_postcode))
        fld_iProv = found;
    internet.calculate();
    eligiblePersons.calculate();
    for (Vehicle& vehicle : vehicles)
        vehicle.proposeSalesTax(getMainTaxProvince());
    fld_percentowner.atLeast(0);
    fld_percentowner.atMost(100);
}

bool BusinessStatement::isPrivatePartTakenOff(std::span<const Property> bought) const
{
    return std::ranges::any_of(bought, [this](const Property& each) {
        return isCarClass(each.fld_1, drivesPeople()) && each.fld_4.isPresent()
               && !exceeds(capitalCost.rowOf(each.fld_1).fld_a_Add, each.fld_5);
    });
}

void BusinessStatement::calculateAllowance(std::span<const Property> bought, double income)
{
    const auto mayBeTractor = [this](const ClassRow& row) { return kind == T2042 && row.fld_a_1 == 10; };
    const bool comesOff = !isPrivatePartTakenOff(bought) && std::ranges::none_of(capitalCost.classes, mayBeTractor);
    capitalCost.calculate({.partOfYear = partOfYear(activity), .income = income,
                           .privateUseOfCar = comesOff ? privateUse(vehicles) : 0, .hasTaxis = drivesPeople(), .isActive = isActive});
}

void BusinessStatement::calculateOwnIncome(const OwnIncome& own, double ofAll, double additions, bool isTyped)
{
    own.share.fillUnless(isTyped, ofAll * fld_percentowner / 100);
    own.withAdditions = own.share + additions;
    deductions.calculate();
    fld_9943 = deductions.fld_deduct_partnership_6;
    own.adjusted = own.withAdditions - fld_9943;
    home.calculate(own.adjusted, *this);
    fld_9945 = home.fld_usehome_17;
    fld_9946 = own.adjusted - fld_9945;
    for (Partner& partner : partners)
        partner.calculate(ofAll);
}

void BusinessStatement::ChangeToNewYearData(bool keepValues)
{
    for (Vehicle& vehicle : vehicles) {
        if (!keepValues)
            vehicle.forgetFormerLease();
    }
    Statement::ChangeToNewYearData(keepValues);
}

void BusinessStatement::carryOver(Carryovers& all)
{
    home.carryOver(all);
    capitalCost.carryOver(all);
    for (Vehicle& vehicle : vehicles)
        vehicle.carryOver(all, daysOfNextPeriod(activity));
}

std::set<const CField*> BusinessStatement::ownFields() const
{
    std::set<const CField*> own = {&fld_name, &fld_SIN, &fld_9974, &equity.fld_9932, &equity.fld_9933, &home.fld_usehome_13,
                                   &home.fld_usehome_17};
    for (const Deduction& each : deductions.rows)
        own.insert({&each.fld_deduct_partnership_spec, &each.fld_deduct_partnership});
    return own;
}

/** That of a car or of the home counts in their own parts. */
void BusinessStatement::askForInterest(const ReportIf& reportIf, const CFloatField& interest) const
{
    const auto isSame = [&interest](const CFloatField& other) { return interest.isPresent() && isZero(other - interest); };
    const char* const twice = "The interest on line %d stands %s as well. Please keep it only there, or confirm that you have two loans.";
    for (const Vehicle& vehicle : vehicles) {
        if (reportIf(isSame(vehicle.fld_chartB_a), interest, twice, interest.line, "in Chart B of a vehicle"))
            return;
    }
    reportIf(isSame(home.fld_usehome_5), interest, twice, interest.line, "in the part for the home");
}

/** Nothing tells which property each of several vehicles is. */
void BusinessStatement::askForPrivatePart(const ReportIf& reportIf) const
{
    const CFloatField& part = capitalCost.fld_cca_usehome;
    const bool isPrivate = std::ranges::any_of(vehicles, [](const Vehicle& each) {
        return each.fld_chartC_1.isZero() && each.fld_chartA_1.isPresent() && exceeds(each.fld_chartA_2, each.fld_chartA_1);
    });
    const bool isClaimed = std::ranges::any_of(capitalCost.classes, [this](const ClassRow& row) {
        return isCarClass(row.fld_a_1, drivesPeople()) && row.fld_a_Claim.isPresent() && !row.lacksPrivatePart;
    });
    reportIf(part.isBlank() && isPrivate && isClaimed, part,
             "You drove privately as well. Please enter below Area A which part of your vehicles' allowance that is: with several vehicles"
             " or machines, it doesn't come off by itself.");
}

void BusinessStatement::askForDetails(const ReportIf& reportIf, const CFloatField& interest, const CFloatField& otherIncome,
                                      std::initializer_list<std::span<const Property>> bought)
{
    if (isCopy)
        return;                                             // the spouse is asked about what both have
    askForOwners(reportIf, "on page 3");
    askForInterest(reportIf, interest);
    home.askForPersonalPart(reportIf);
    askForFirstDay(reportIf, activity, capitalCost);
    capitalCost.askForRecapture(reportIf, otherIncome, 1 - privateUse(vehicles));
    if (hasEnded())
        capitalCost.askForEnd(reportIf, hasOwnerDied, otherIncome);
    capitalCost.askForDetails(reportIf, bought);
    askForVehicles(reportIf, vehicles, activity.end);
    if (std::ranges::none_of(bought, [this](std::span<const Property> area) { return isPrivatePartTakenOff(area); }))
        askForPrivatePart(reportIf);
}

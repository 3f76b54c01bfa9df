#include "statements/rental/T776.h"
#include "corvane/Texts.h"

TaxData_T776New::TaxData_T776New()
    : Statement(T776, {fld_businessname, fld_GSTNumber, fld_industrycode, fld_partnership_ID, &fld_taxshelter_ID, &fld_addr, &fld_cityprov,
                       &fld_postcode, fld_begindate, fld_enddate, fld_ownership_percent, fld_lastyear}, {fld_name, fld_SIN}) {}

/** Few rentals have a name of their own. */
void TaxData_T776New::GetDisplayName(CString& caption)
{
    caption.Empty();
    for (const CStringField* name : {&fld_businessname, &properties[1].fld_property_addr, &fld_addr})
        caption = caption.isEmpty() ? name->value : caption;
}

ActivityIncome TaxData_T776New::income() const
{
    return {.kind = ActivityIncome::Rental, .gross = fld_property_total_income, .net = fld_9946, .limitedPartnershipLoss = fld_5354};
}

void ShortTermChart::calculate()
{
    total = 0;
    for (ShortTermRental& each : rentals) {
        each.fld_days_shortterm.atLeast(each.fld_days_noncompliant);
        each.fld_noncompliant_amount = each.part * div(each.fld_days_noncompliant, each.fld_days_shortterm, 0);
        total = total + each.fld_noncompliant_amount;
    }
}

void TaxData_T776New::calculateIncome()
{
    fld_8140 = fld_8141 = 0;
    for (const RentedProperty& property : properties) {
        fld_8140 = fld_8140 + property.fld_ShortTerm_income;
        fld_8141 = fld_8141 + property.rents();
    }
    fld_property_total_income = atLeastZero(fld_8141 + fld_property_other_income);          // 8299
}

void TaxData_T776New::calculateExpenses()
{
    fld_pportion_percent.atLeast(0);
    fld_pportion_percent.atMost(100);
    fld_total_expense = fld_total_personalexp = fld_9365 = 0;
    for (RentalExpense& each : expenses) {
        if (fld_pportion_usepercent)
            each.fld_personalexp.propose(each.fld_expense * fld_pportion_percent / 100);
        each.fld_personalexp.atMost(atLeastZero(each.fld_expense));                         // below 0 is a refund
        fld_total_expense = fld_total_expense + each.fld_expense;                           // A
        fld_total_personalexp = fld_total_personalexp + each.fld_personalexp;               // 9949
        fld_9365 = fld_9365 + each.fld_shortterm_exp;
    }
}

const CField* TaxData_T776New::missingPersonalPortion() const
{
    const auto isTyped = [](const RentalExpense& each) { return each.fld_personalexp.isEntered(); };
    const auto isPersonal = [&](const RentalExpense& each) { return isTyped(each) && each.fld_personalexp.isPresent(); };
    const auto isSettled = [&](const RentalExpense& each) { return isTyped(each) || each.fld_expense.isZero(); };
    if (std::ranges::any_of(expenses, isPersonal) || std::ranges::all_of(expenses, isSettled))
        return nullptr;
    if (!fld_pportion_usepercent)
        return &fld_pportion_usepercent;
    return fld_pportion_percent.isEntered() ? nullptr : &fld_pportion_percent;
}

bool TaxData_T776New::isIn(const QString& address) const
{
    constexpr int OfTriplex = 4;                            // whose doors are 12, 14 and 16
    return std::ranges::any_of(properties, [&](const RentedProperty& each) {
        const CStringField& own = each.fld_property_addr;
        return isPresent(each.rents()) && isSameHouse(own.IsEmptyIfRemoveBlank() ? fld_addr : own, address, OfTriplex);
    });
}

void TaxData_T776New::forgetPersonalPortions()
{
    for (RentalExpense& each : expenses)
        each.fld_personalexp.forgetEntry();
}

double TaxData_T776New::ownPartOfAreaA() const
{
    return isCoOwned() && !fld_dontapplycownerpcnt ? fld_ownership_percent / 100 : 1;
}

void TaxData_T776New::calculateShare()
{
    if (!isCoOwned()) {
        fld_c = fld_9369;
        return;
    }
    fld_c.fillUnless(fld_c_overwrite, fld_9369 * fld_ownership_percent / 100);
    fld_9369.isPresent() ? fld_c.atMost(fld_9369) : fld_c.atLeast(fld_9369);
}

void TaxData_T776New::calculateNetIncome()
{
    const double notPersonal = fld_total_expense - fld_total_personalexp;
    fld_9366 = std::min({expenseChart.total.value, atLeastZero(fld_9365), atLeastZero(notPersonal)});
    fld_b = notPersonal - fld_9366;                                                         // 1
    fld_9369 = fld_property_total_income - fld_b;
    calculateShare();                                                                       // 2
    if (isPartnership())
        fld_9945 = 0;
    fld_subtotal_1 = fld_c - fld_9945;                                                      // 3
    fld_9947.fillUnless(fld_c_overwrite, capitalCost.recapture() * ownPartOfAreaA());
    fld_subtotal_2 = fld_subtotal_1 + fld_9947;                                             // 4
    fld_subtotal_3 = fld_subtotal_2 - fld_9948;                                             // 5
    fld_9367 = allowanceChart.total;
    fld_9936 = deductibleAllowance() * ownPartOfAreaA();
    fld_d = fld_subtotal_3 - fld_9936;                                                      // 6
    if (isPartnership())
        fld_yourshare_d = fld_d * fld_ownership_percent / 100;                              // 7
    else
        fld_yourshare_d = fld_9974 = fld_9943 = 0;
    fld_9946 = isPartnership() ? fld_yourshare_d + fld_9974 - fld_9943 : fld_d.value;
}

void TaxData_T776New::calculateOwners()
{
    for (CoOwner& owner : coOwners) {
        owner.fld_coowner_percent.atLeast(0);
        owner.fld_coowner_percent.atMost(100);
        const double part = div(owner.fld_coowner_percent, fld_ownership_percent, 0);
        if (isCoOwned())
            owner.fld_coowner_netincome.fillUnless(fld_c_overwrite, part * fld_c);
        else
            owner.fld_coowner_netincome = isPartnership() ? part * fld_yourshare_d : 0;
    }
}

int TaxData_T776New::Calculate01()
{
    fld_industrycode = CString("531111");
    areas.calculate();
    capitalCost.calculate({.isActive = isActive});
    fld_ownership_percent.atLeast(fld_ownership == SoleProprietor ? 100 : 0);
    fld_ownership_percent.atMost(100);
    if (!isCoOwned())
        fld_dontapplycownerpcnt = false;
    calculateIncome();
    calculateExpenses();
    expenseChart.calculate();
    allowanceChart.calculate();
    calculateNetIncome();
    if (isPartnership())                                    // which is a taxpayer of its own
        giveBackAllowance(fld_9936 - atLeastZero(fld_subtotal_3));
    calculateOwners();
    eligiblePersons.calculate();
    eligiblePersons.allocateLimit(fld_name, fld_SIN);
    return 0;
}

void TaxData_T776New::giveBackAllowance(double amount)
{
    if (!isPresent(amount))
        return;
    capitalCost.giveBack(amount);
    calculateNetIncome();
}

/** It depends on how the couple owns the property, and on whether Area A has only the own part. */
std::set<const CField*> TaxData_T776New::ownFields() const
{
    std::set<const CField*> own = {&fld_name, &fld_SIN, &fld_9974, &fld_9943, &fld_bReviewSupportFld, &fld_6765, &fld_5354, &fld_6783};
    if (!isPartnership())                                   // whose recapture and terminal loss are for all partners
        own.insert({&fld_c_overwrite, &fld_c, &fld_9947, &fld_9945, &fld_9948});
    eachField([&](const CField& field, const std::string&) {
        if (fld_dontapplycownerpcnt && capitalCost.holds(field))
            own.insert(&field);
    });
    return own;
}

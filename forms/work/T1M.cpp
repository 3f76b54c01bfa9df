#include "forms/work/T1M.h"
#include "core/TaxYear.h"
#include "corvane/Texts.h"

/** Such as "can." or "Canada". */
bool Town::isAbroad() const
{
    const QString country = fld_country.GetTrimedString();
    return !country.isEmpty() && country.compare("CA", Qt::CaseInsensitive) != 0 && !country.startsWith("Can", Qt::CaseInsensitive);
}

TaxData_T1MNew::TaxData_T1MNew() : CTaxData_Form(T1M) {}

bool TaxData_T1MNew::isSameHome() const
{
    const QString from = oldTown.fld_city.GetTrimedString(), to = newTown.fld_city.GetTrimedString();
    return isSameHouse(fld_oldaddr, fld_newaddr) && (from.isEmpty() || to.isEmpty() || from.compare(to, Qt::CaseInsensitive) == 0);
}

bool TaxData_T1MNew::isFarEnough() const { return !exceeds(Tax::MovingDistance, fld_3); }

int TaxData_T1MNew::Calculate01()
{
    fld_3 = fld_1 - fld_2;                                                                          // 3
    fld_SumTrvlExp = fld_exp_travel + fld_exp_accommodation + fld_exp_meals;                        // 8
    fld_TempLivExp = fld_exp_temp_living + fld_exp_temp_meals;                                      // 11
    fld_exp_maintain_old.atMost(Tax::VacantHome);                                                   // 14
    fld_ExtraCost = fld_exp_cancel_lease + fld_exp_incident + fld_exp_maintain_old;                 // 15
    fld_SaleCost = fld_estate_commission + fld_sell_legal_fee + fld_advertise + fld_cost_other;     // 20
    fld_PurchaseCost = fld_buy_legal_fee + fld_tax_transfer;                                        // 23

    fld_total_move_exp = fld_exp_storage + fld_SumTrvlExp + fld_TempLivExp + fld_ExtraCost + fld_SaleCost + fld_PurchaseCost;   // 24
    fld_net_move_exp = fld_total_move_exp - fld_reimbursement;                                      // 26
    const double deductible = isFarEnough() ? atLeastZero(fld_net_move_exp) : 0;
    fld_allowable_move_exp = std::min(deductible, atLeastZero(fld_eligible_income));                // 29
    fld_unused_amt = deductible - fld_allowable_move_exp;                                           // 30
    return 0;
}

int TaxData_T1MNew::Validate(unsigned char, std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    const auto check = [&](const CFloatField& time, const CFloatField& cost, const char* message) {
        reportIf(isFarEnough() && exceeds(time, Tax::TemporaryLiving) && cost.isPresent(), time, filled(message, Tax::TemporaryLiving));
    };
    check(fld_num_nights_temp_living, fld_exp_temp_living, "Only %1 days count on line 9: please enter those, and what they cost.");
    check(fld_num_days_temp_living, fld_exp_temp_meals, "Only %1 days count on line 10: please enter those, and what they cost.");
    return reportIf.count();
}

void TaxData_T1MNew::Warning(std::list<CString>& messages)
{
    if (!fld_net_move_exp.isPresent())
        return;
    const ReportIf reportIf{*this, messages};
    const CFloatField& distance = fld_1.isBlank() ? fld_1 : fld_2;
    reportIf(distance.isBlank(), distance,
             "Please enter both distances on lines 1 and 2, which decide whether your moving expenses count.");
    if (reportIf(!distance.isBlank() && !isFarEnough(), fld_1,
                 filled("Your moving expenses can't be deducted, since line 3 is less than %1 kilometres.", Tax::MovingDistance)))
        return;
    if (reportIf(isSameHome(), fld_newaddr,
                 "The old and the new home have the same address. Please correct one of them. If you kept your home and only travelled to"
                 " work, that is no move: please remove this form."))
        return;
    reportIf(fld_kilometers.isPresent() && fld_exp_travel.isBlank(), fld_exp_travel,
             "Please enter on line 5 what the trip to the new home cost, or 0.");
    reportIf(fld_PurchaseCost.isPresent() && fld_selling_price.isBlank(), fld_selling_price,
             "Lines 21 and 22 count only if you or your spouse sold the old home because of the move. Please enter its selling price.");
    reportIf(fld_eligible_income.isBlank(), fld_eligible_income,
             "Please enter what you earned at the new place, or 0.");
}

#include "schedules/Sch5.h"
#include "core/TaxYear.h"
#include "corvane/Texts.h"

// Gives an empty text for a number outside the list, so an unknown relationship or infirmity never
// reads past its end.
static QString nameIn(const std::vector<QString>& names, int number)
{
    return number >= 0 && number < int(names.size()) ? names[number] : QString();
}

TaxData_Sch5::TaxData_Sch5() : CTaxData_Form(Sch5) {}

/** Where people choose whom they claim, or else what keeps them from it. */
const CField* TaxData_Sch5::placeOf(int line) const
{
    const CField& obstacle = fld_ws_303_apply ? fld_ws_303_apply : fld_ws_ReconcileOrLivingApart;
    switch (line) {
    case 30300: return bSpouseAmountAllowed ? &fld_ws_303_apply : nullptr;
    case 30400: return canClaimDependant() ? &fld_idxDep : &obstacle;
    case 30450: return &infirmDependants[1].fld_idxInfirmDep;
    default: return nullptr;
    }
}

int TaxData_Sch5::Calculate01()
{
    settleClaims();
    SyncDependantInfo();
    calculateSpouse();
    calculateDependant();
    calculateInfirmDependants();
    calculateCaregiver();
    return 0;
}

// Who can be claimed

int TaxData_Sch5::getDepAge(int dependant) const
{
    const _OneDependantInfoStru& found = GetDepInfo()->chosen(dependant);
    // Without a valid date of birth the age is the tax year itself, a number far above 18, so the
    // tests that use it take that person for an adult.
    return found.birthDate.IsValid() ? found.age() : TaxYear;
}

/** Children, grandchildren, brothers and sisters still count in the year in which they turn 18. */
bool TaxData_Sch5::IsEligibleForDepAmount(int dependant) const
{
    const _OneDependantInfoStru& found = GetDepInfo()->chosen(dependant);
    const int relationship = found.relationship;
    // Compares positions in the list of relationships, so inserting or moving one there can change
    // who passes. Relatives outside these ranges must be 18 or less, or infirm.
    const bool mayBeAdult = relationship < Son || (relationship >= Father && relationship <= Grandmother) || relationship >= Nephew;
    return found.isPresent() && (mayBeAdult || getDepAge(dependant) <= 18 || found.IsInfirmOrDisabled());
}

bool TaxData_Sch5::IsEligibleForInfirmDepAmount(int dependant) const
{
    const _OneDependantInfoStru& found = GetDepInfo()->chosen(dependant);
    return found.IsInfirmOrDisabled() && !found.isUnder18();
}

bool TaxData_Sch5::IsClaimedInfirmDependant(int row) const
{
    return row >= 1 && row <= 3 && infirmDependants[row].fld_idxInfirmDep != 0;
}

bool TaxData_Sch5::choseInfirm() const
{
    return std::ranges::any_of(infirmDependants, [](const InfirmDependantClaim& claim) { return claim.fld_idxInfirmDep.isEntered(); });
}

bool TaxData_Sch5::canClaimDependant() const
{
    // A spouse claim blocks the dependant here only if it was entered. settleClaims tests the flag
    // by itself as well, so a claim that is on without being entered also clears the dependant.
    const bool choseSpouse = fld_ws_303_apply && fld_ws_303_apply.isEntered();          // otherwise whoever is chosen takes that place
    return !choseSpouse && (!bSpouseAtYearEnd || bMaritalStatusChanged || fld_ws_ReconcileOrLivingApart);
}

/** The taxpayer's own infirm children under 18 count on line 30500 of the return instead. */
bool TaxData_Sch5::canClaimCaregiverAmount() const
{
    const _OneDependantInfoStru& dependant = GetDepInfo()->chosen(fld_idxDep);
    return dependant.isPresent() && !(dependant.isChild() && dependant.isUnder18());
}

void TaxData_Sch5::settleClaims()
{
    if (bMaritalStatusChanged || !bSpouseAtYearEnd)
        fld_ws_ReconcileOrLivingApart = false;
    if (!bSpouseAmountAllowed)
        fld_ws_303_apply = fld_ws_5109_apply = false;
    // Where both claims are on, the spouse's wins. The spouse flag has to be settled first, or a
    // claim that isn't allowed could still clear the dependant.
    if (fld_ws_303_apply || !canClaimDependant())
        fld_idxDep = 0;
    const DependantInfoStruct& table = *GetDepInfo();
    table.ValidateAndCorrectDepIndex(fld_idxDep.value);
    for (InfirmDependantClaim& claim : infirmDependants)
        table.ValidateAndCorrectDepIndex(claim.fld_idxInfirmDep.value);
    // Has to run before the proposal, so that an entry about the former dependant's infirmity is
    // gone when the new one's is proposed. The caregiver tick is forced off last, so neither a
    // proposal nor an entry can keep it where the amount can't be claimed.
    forgetFormerDependant();
    fld_ws_bF30400FCA.propose(table.chosen(fld_idxDep).IsInfirmOrDisabled());
    if (!canClaimCaregiverAmount())
        fld_ws_bF30400FCA = false;
}

/** What people enter of the eligible dependant goes once they choose another. Whoever only gets a new name or date of birth stays. */
void TaxData_Sch5::forgetFormerDependant()
{
    const _OneDependantInfoStru& chosen = GetDepInfo()->chosen(fld_idxDep);
    // Choosing nobody leaves the remembered person alone, so going back to them doesn't count as a
    // change.
    if (!chosen.isPresent())
        return;
    const QString place = QString::number(chosen.number) + ' ';
    const QString named = place + chosen.fullName(), born = chosen.birthDate.IsValid() ? place + withSlashes(chosen.birthDate) : "";
    // Either match is enough. If number 2 gets a new name but keeps the date of birth, the second
    // test holds. If both change at once, or another number is chosen, the entries go. Without a
    // valid date only the name can match.
    const bool isSame = fld_ws_lastDep == named || (!born.isEmpty() && fld_ws_lastDepBorn == born);
    if (!fld_ws_lastDep.isBlank() && !isSame) {
        fld_eqspouse_sin.forgetEntry();
        fld_ws_bF30400FCA.forgetEntry();
    }
    fld_ws_lastDep = named;
    fld_ws_lastDepBorn = born;
    fld_ws_lastDep.enter();
    fld_ws_lastDepBorn.enter();
}

void TaxData_Sch5::SyncDependantInfo()
{
    const _OneDependantInfoStru& eligible = GetDepInfo()->chosen(fld_idxDep);
    fld_eqspouse_last_name.takeStartOf(eligible.lastName);
    fld_eqspouse_first_name.takeStartOf(eligible.firstName);
    fld_eqspouse_addr.takeStartOf(eligible.address);
    fld_eqspouse_birthdate = eligible.birthDate;
    fld_eqspouse_relationship.takeStartOf(nameIn(globalRelationships(), eligible.relationship));
    fld_eqspouse_bInfirm = !eligible.isPresent() ? NotAnswered : eligible.IsInfirmOrDisabled() ? Yes : No;
    // Starts again from the whole income on each run, since calculateDependant later cuts this
    // same field down to its part of the year.
    fld_eqspouse_netincome = eligible.isPresent() ? eligible.netIncome + dDepF185Amount : 0.0;

    for (InfirmDependantClaim& claim : infirmDependants) {
        const _OneDependantInfoStru& dependant = GetDepInfo()->chosen(claim.fld_idxInfirmDep);
        claim.fld_InfirmDep_lastname.takeStartOf(dependant.lastName);
        claim.fld_InfirmDep_firstname.takeStartOf(dependant.firstName);
        claim.fld_InfirmDep_addr.takeStartOf(dependant.address);
        claim.fld_InfirmDep_birthdate = dependant.birthDate;
        claim.fld_InfirmDep_relationship.takeStartOf(nameIn(globalRelationships(), dependant.relationship));
        claim.fld_InfirmDep_netincome = dependant.netIncome;
        claim.fld_InfirmDep_infirmity.takeStartOf(nameIn(infirmityTypes(), dependant.infirmity));
    }
}

// The amounts, by line of the schedule

/** Line 30300. */
void TaxData_Sch5::calculateSpouse()
{
    const bool isClaimed = fld_ws_303_apply;
    fld_5522_print = isClaimed && bMaritalStatusChanged;
    fld_maritalchange_date_5522 = isClaimed ? fld_ws_maritalchange_date.value : QDate();
    fld_303_BaseAmt = isClaimed ? dBasicPersonalAmount * partOfYear(dBaseRatioNum) : 0;         // line 1
    fld_51090 = isClaimed && fld_ws_5109_apply ? Tax::InfirmChildAmount * partOfYear(dBaseRatioNum) : 0;    // line 2
    fld_after_51090 = fld_303_BaseAmt + fld_51090;                                              // line 3
    // Scales the field in place, so it must hold the whole income each time the calculation
    // starts: 8,000 with half the year gives 4,000.
    fld_SpouseIncomeLine236 = isClaimed ? fld_SpouseIncomeLine236 * partOfYear(dIncomeRatioNum) : 0;
    fld_SpouseIncomeLine236.atLeast(0);                                                         // line 4
    fld_30300 = atLeastZero(fld_after_51090 - fld_SpouseIncomeLine236);                         // line 5
}

/** Line 30400. */
void TaxData_Sch5::calculateDependant()
{
    const bool isClaimed = fld_idxDep > 0;
    fld_5529_print = isClaimed && bMaritalStatusChanged;
    fld_maritalchange_date_5529 = isClaimed ? fld_ws_maritalchange_date.value : QDate();
    fld_eqspouse_baseamount = isClaimed ? dBasicPersonalAmount * partOfYear(dBaseRatioNum) : 0; // line 1
    fld_5110 = fld_ws_bF30400FCA ? Tax::InfirmChildAmount * partOfYear(dBaseRatioNum) : 0;      // line 2
    fld_5110_after = fld_eqspouse_baseamount + fld_5110;                                        // line 3
    dEligibleDepNetIncome = fld_eqspouse_netincome;
    fld_eqspouse_netincome = dEligibleDepNetIncome * partOfYear(dIncomeRatioNum);               // line 4
    fld_eqspouse_claim = atLeastZero(fld_5110_after - fld_eqspouse_netincome);                  // line 5
}

/** Line 30450. */
void TaxData_Sch5::calculateInfirmDependants()
{
    const double base = Tax::CaregiverIncome * partOfYear(dCaregiverRatioNum);
    const double most = Tax::CaregiverAmount * partOfYear(dCaregiverRatioNum);
    fld_InfirmDep_BaseAmount_print = base;
    fld_InfirmDep_claim = fld_5112 = 0;
    for (InfirmDependantClaim& claim : infirmDependants) {
        // The eligible dependant gets no calculated amount here, even if chosen in a row as well.
        // For others, with a base of 20,000 and a limit of 7,000, an income of 15,000 leaves
        // 5,000, and one of 10,000 leaves 10,000, cut to 7,000.
        const bool isOther = claim.fld_idxInfirmDep > 0 && claim.fld_idxInfirmDep != fld_idxDep;
        const double possible = isOther ? std::min(atLeastZero(base - claim.fld_InfirmDep_netincome), most) : 0;
        claim.fld_InfirmDep_claim.allUnless(claim.fld_InfirmDep_overwrite, possible);
        // Counts the rows that have an amount. A row keeps its amount as it was before the income
        // ratio, which applies only to the sum.
        fld_5112 = fld_5112 + claim.fld_InfirmDep_claim.isPresent();
        fld_InfirmDep_claim = fld_InfirmDep_claim + claim.fld_InfirmDep_claim * partOfYear(dIncomeRatioNum);
    }
}

/** Line 30425. Its amounts are for the same part of the year as those of lines 30300 and 30400. */
void TaxData_Sch5::calculateCaregiver()
{
    const double part = partOfYear(dCaregiverRatioNum) * partOfYear(dIncomeRatioNum);
    const double base = Tax::CaregiverIncome * part, least = Tax::CaregiverLeastIncome * part;
    const bool isForSpouse = fld_ws_303_apply && fld_ws_5109_apply;
    fld_ws_iF304Use303or305 = isForSpouse ? 303 : fld_ws_bF30400FCA ? 305 : 0;
    const double income = isForSpouse ? fld_SpouseIncomeLine236 : fld_eqspouse_netincome;
    const double claimed = isForSpouse ? fld_30300 : fld_eqspouse_claim;
    const bool isAdult = isForSpouse || (fld_ws_bF30400FCA && getDepAge(fld_idxDep) >= 18);
    const bool counts = isAdult && !exceeds(least, income) && !exceeds(income, base);
    fld_F304BaseAmount = counts ? base : 0;                                                     // line 1
    fld_F304NetIncome = counts ? income : 0;                                                    // line 2
    fld_F304Line3 = atLeastZero(fld_F304BaseAmount - fld_F304NetIncome);                        // line 3
    fld_F304Line3.atMost(Tax::CaregiverAmount * part);
    fld_F304Line4 = counts ? claimed : 0;                                                       // line 4
    // Only tops up the main claim: a base of 20,000 less an income of 12,000 is 8,000, cut to a
    // limit of 7,000; with 5,000 claimed already, 2,000 is left.
    fld_F304Line5 = atLeastZero(fld_F304Line3 - fld_F304Line4);                                 // line 5
}

void TaxData_Sch5::WriteNetfile(unsigned char, NetfileGenObjParamStru& filing)
{
    constexpr int DigitsOfNumber = 9;
    // The infirmity amounts are filed for the whole year, unlike fields 51090 and 5110, which hold
    // a part of it. The dependant's income is likewise filed as it was before calculateDependant
    // scaled it.
    const auto ofWholeYear = [](const CBoolField& isInfirm) { return isInfirm ? Tax::InfirmChildAmount : 0.0; };
    if (fld_ws_303_apply) {
        NETFILE_DOLLAR_VALUE_Func(fld_51090.line, ofWholeYear(fld_ws_5109_apply), filing);
    } else if (fld_idxDep > 0) {
        const CString number = fld_eqspouse_sin.GetTrimedString();
        if (number.size() == DigitsOfNumber)
            NETFILE_STRING_VALUE_Func(55295, DigitsOfNumber, number, filing);
        NETFILE_DOLLAR_VALUE_Func(fld_5110.line, ofWholeYear(fld_ws_bF30400FCA), filing);
        NETFILE_DOLLAR_VALUE_IFZEROTHENONE_Func(fld_eqspouse_netincome.line, dEligibleDepNetIncome, filing);
    }
    NETFILE_NUMERIC_VALUE_Func(fld_5112.line, fld_5112, filing);
}

/** Parents who live apart often take turns with a child: whoever chose nobody is asked again. */
void TaxData_Sch5::ChangeToNewYearData(bool keepValues)
{
    CTaxData_Form::ChangeToNewYearData(keepValues);
    // Only an entry of 0, for nobody, is forgotten here; the entry of a chosen dependant is left
    // as the base class leaves it.
    if (!keepValues && fld_idxDep.entry() == 0)
        fld_idxDep.forgetEntry();
}

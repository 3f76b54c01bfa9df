#include "forms/family/T778.h"
#include "core/TaxYear.h"
#include "corvane/Filing.h"
#include "corvane/Texts.h"

namespace {

using Dependant = _OneDependantInfoStru;

constexpr int Adult = 18, OldestAge = 160;
constexpr double WeeksOfYear = 52, MonthsOfYear = 12;

int ageOf(const Dependant& child) { return child.birthDate.IsValid() ? child.age() : Adult; }
bool isYoung(const Dependant& child) { return ageOf(child) <= TaxData_T778New::LastYoungAge; }

/** Lines 1 to 3: each child counts on one of them. */
enum class Limit { None, Young, Disabled, Older };
Limit limitOf(const Dependant& child)
{
    if (child.infirmity == Disabled)
        return Limit::Disabled;
    if (isYoung(child))
        return Limit::Young;
    return ageOf(child) <= TaxData_T778New::LastAge || child.infirmity == Infirm ? Limit::Older : Limit::None;
}

/** Lines 10 to 13 and 15 to 18: so much of the limit for each week and month. */
struct Period {
    CFloatField &limitOfWeek, &weeks, &forWeeks, &months, &forMonths, &total;
};
void allow(const CFloatField& limit, const Period& period)
{
    period.limitOfWeek = Tax::ChildCareWeekOrMonth * limit;
    period.weeks = std::clamp(period.weeks.value, 0.0, WeeksOfYear);
    period.forWeeks = period.weeks * period.limitOfWeek;
    period.months = std::clamp(period.months.value, 0.0, MonthsOfYear);
    period.forMonths = period.months * period.limitOfWeek;
    period.total = period.forWeeks + period.forMonths;
}

double twoThirdsOf(double amount) { return 2 * amount / 3; }

}

int DataWST778EarnedIncome::Calculate()
{
    fld_ws_adjustment.atLeast(0);
    fld_ws_total = fld_ws_earnincome + fld_ws_adjustment;
    return 0;
}

TaxData_T778New::TaxData_T778New() : CTaxData_Form(T778) {}

bool TaxData_T778New::isEligible(const Dependant& child)
{
    const int relationship = child.relationship;
    const bool isOwnOrYounger = relationship == Son || relationship == Daughter || (relationship >= Grandson && relationship <= Niece);
    return isOwnOrYounger && !child.fullName().isEmpty() && child.birthDate.IsValid() && child.age() >= 0 && child.age() <= OldestAge
           && limitOf(child) != Limit::None;
}

void TaxData_T778New::SyncDependantInfo()
{
    for (Child& row : children) {
        const Dependant& child = GetDepInfo()->chosen(row.fld_idxFullInfoDep);
        row.fld_idxFullInfoDep = child.number;
        row.fld_fullname.takeStartOf(child.fullName());
        row.fld_kid_bdate = child.birthDate;
        row.fld_kid_disabled = child.infirmity == Disabled;
        row.fld_kid_infirm = child.infirmity == Infirm;
    }
    for (Expense& row : expenses) {
        const Dependant& child = GetDepInfo()->chosen(row.fld_idxDep);
        row.fld_idxDep = child.number;
        row.fld_kid_fn = child.firstName;
        row.fld_kid_ln = child.lastName;
    }
}

int TaxData_T778New::SyncWithSpouseT778(const TaxData_T778New* spouses)
{
    const auto here = [&](const CDependantField& theirs) {
        const Dependant* child = GetDepInfo()->find(spouses->GetDepInfo()->chosen(theirs));
        return child ? child->number : 0;
    };
    for (Child& row : children) {
        row.fld_idxFullInfoDep.forgetEntry();               // a row without any of them is for this return's own children
        row.fld_idxFullInfoDep = here(spouses->children[row.number].fld_idxFullInfoDep);
    }
    for (Expense& row : expenses) {
        row = spouses->expenses[row.number];
        row.fld_idxDep = here(row.fld_idxDep);
    }
    SyncDependantInfo();
    return 0;
}

double TaxData_T778New::expensesFor(int dependant) const
{
    double sum = 0;
    for (const Expense& expense : expenses)
        sum += expense.fld_idxDep == dependant ? expense.fld_kid_exp.value : 0;
    return sum;
}

std::vector<int> TaxData_T778New::eligibleChildren() const
{
    std::vector<int> eligible;
    for (const Dependant& child : GetDepInfo()->dependants) {
        if (isEligible(child))
            eligible.push_back(child.number);
    }
    return eligible;
}

void TaxData_T778New::GetChildCareLimit()
{
    m_dKidExpUnder7 = m_dKidExpDisabled = m_dKidExp7To16 = 0;
    std::map<Limit, int> counts;
    for (const int child : eligibleChildren())
        ++counts[limitOf(GetDepInfo()->chosen(child))];
    fld_1_a.allUnless(fld_1_overwrite, counts[Limit::Young]);
    fld_2_a.allUnless(fld_2_overwrite, counts[Limit::Disabled]);
    fld_3_a.allUnless(fld_3_overwrite, counts[Limit::Older]);
}

/** Adds what was paid for a child to the total of the line on which the child counts, and to line 67954. */
void TaxData_T778New::SortChildCareExpense(int dependant, double amount)
{
    const Dependant& child = GetDepInfo()->chosen(dependant);
    if (!child.isPresent() || ageOf(child) < 0 || amount <= 0)
        return;
    const Limit limit = limitOf(child);
    if (limit == Limit::Young)
        m_dKidExpUnder7 += amount;
    else if (limit == Limit::Disabled)
        m_dKidExpDisabled += amount;
    else if (limit == Limit::Older)
        m_dKidExp7To16 += amount;
    if (isYoung(child))
        fld_6794 = fld_6794 + amount;
}

int TaxData_T778New::CalculateByWorkSheet()
{
    fld_ws_6_a.Calculate();
    fld_6_a = fld_ws_6_a.fld_ws_total;
    return 0;
}

int TaxData_T778New::Calculate01()
{
    listChildren();
    chooseOnlyChild();
    SyncDependantInfo();
    GetChildCareLimit();
    calculateExpenses();
    calculateLimit();
    calculateOtherPersonsPart();
    calculateStudies();
    return 0;
}

/** All that are eligible, until people choose others. Whom they didn't choose then follow in the rows that are left. */
void TaxData_T778New::listChildren()
{
    std::vector<int> eligible = eligibleChildren();
    for (const Child& row : children) {
        if (row.fld_idxFullInfoDep.isEntered())
            std::erase(eligible, row.fld_idxFullInfoDep.value);
    }
    auto next = eligible.begin();
    for (Child& row : children) {
        CDependantField& chosen = row.fld_idxFullInfoDep;
        if (chosen.isEntered() && chosen != 0)
            continue;
        const int child = next == eligible.end() ? 0 : *next++;
        if (!chosen.isEntered())                // otherwise people took this one out
            chosen = child;
    }
}

/** For whom else could it be? */
void TaxData_T778New::chooseOnlyChild()
{
    const std::vector<int> eligible = eligibleChildren();
    for (Expense& expense : expenses) {
        if (eligible.size() == 1 && expense.fld_kid_exp.isPresent() && !GetDepInfo()->chosen(expense.fld_idxDep).isPresent())
            expense.fld_idxDep = eligible[0];
    }
}

void TaxData_T778New::calculateExpenses()
{
    const bool isOverwritten = fld_overwrite_6794 && !fld_6794.isBlank();
    const double typed = fld_6794;
    fld_6794 = fld_67950 = 0;
    for (const Expense& expense : expenses) {
        SortChildCareExpense(expense.fld_idxDep, expense.fld_kid_exp);
        fld_67950 = fld_67950 + expense.fld_kid_exp;
    }
    if (isOverwritten)
        fld_6794 = typed;
    fld_6794.atMost(fld_67950);
}

/** Part B. */
void TaxData_T778New::calculateLimit()
{
    fld_1 = Tax::ChildCare * fld_1_a;
    fld_67960 = Tax::ChildCareOfDisabled * fld_2_a;                                         // 2
    fld_3 = Tax::ChildCareOfOlder * fld_3_a;
    fld_4 = fld_1 + fld_67960 + fld_3;
    fld_kid_exptotal_1 = fld_67950;                                                         // 5
    CalculateByWorkSheet();
    fld_6 = twoThirdsOf(fld_6_a);
    fld_7 = atLeastZero(std::min({fld_4.value, fld_kid_exptotal_1.value, fld_6.value}));
    fld_bIsHigherIncome = hasPartC();
    fld_8 = fld_bIsHigherIncome || fld_bOnlySupportPerson ? 0 : atLeastZero(fld_8);
    fld_9 = fld_bIsHigherIncome ? 0 : atLeastZero(fld_7 - fld_8);
}

/** Part C: while the other person can't look after the children. */
void TaxData_T778New::calculateOtherPersonsPart()
{
    fld_4_1 = fld_4;
    allow(fld_4, {fld_10, fld_week1, fld_12, fld_month1, fld_11, fld_67980});               // 10 to 13
    fld_14 = std::min(fld_7.value, fld_67980.value);
}

/** Part D. */
void TaxData_T778New::calculateStudies()
{
    if (!mayClaimForStudies())
        fld_week2 = fld_month2 = 0;
    allow(fld_4, {fld_15, fld_week2, fld_16, fld_month2, fld_17, fld_67990});               // 15 to 18
    fld_24 = fld_bIsHigherIncome ? fld_14 : fld_9;
    fld_19 = fld_4 - fld_24;
    fld_20 = fld_kid_exptotal_1 - fld_24;
    fld_21 = twoThirdsOf(fld_21_a);
    fld_22 = fld_bIsHigherIncome ? atLeastZero(fld_67980 - fld_6) : 0;
    fld_23 = std::min({fld_67990.value, fld_19.value, fld_20.value, fld_21.value});
    if (fld_bIsHigherIncome)
        fld_23.atMost(fld_22);
    fld_23.atLeast(0);
    fld_result = fld_23 + fld_24;                                                           // 25
}

bool TaxData_T778New::lacksPeriod() const
{
    return hasPartC() && (fld_Is_A || hasCaseOfWeeks()) && fld_week1.isBlank() && fld_month1.isBlank();
}

void TaxData_T778New::checkChildren(const ReportIf& reportIf) const
{
    if (eligibleChildren().size() < 2)
        return;
    for (const Expense& expense : expenses)
        reportIf(expense.fld_kid_exp.isPresent() && expense.fld_idxDep == 0, expense.fld_idxDep,
                 "Please choose the child for whom you paid %s.", dollars(expense.fld_kid_exp).toUtf8().constData());
}

void TaxData_T778New::checkOtherPersonsPart(const ReportIf& reportIf) const
{
    if (!hasPartC())
        return;
    reportIf(fld_month1.isPresent() && !fld_Is_A, fld_Is_A,
             "Line 12 of Form T778 counts months of part-time studies: please tick a) in Part C. Weeks of full-time studies belong on line"
             " 11.");
    reportIf(fld_week1.isPresent() && !hasCaseOfWeeks(), fld_Is_B,
             "Please tick in Part C of Form T778 what the other person did in the weeks on line 11: one of b) to f).");
    reportIf(lacksPeriod(), hasCaseOfWeeks() ? fld_week1 : fld_month1,
             "Please enter in Part C of Form T778 for how long the other person studied or was ill: weeks on line 11, or months of"
             " part-time studies on line 12.");
}

int TaxData_T778New::Validate(unsigned char, std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    if (!reportIf(!fld_67950.isPresent(), expenses[1].fld_kid_exp, "Please enter what you paid for child care.")) {
        checkChildren(reportIf);
        checkOtherPersonsPart(reportIf);
    }
    return reportIf.count();
}

void TaxData_T778New::Warning(std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    for (const Expense& expense : expenses) {
        const Dependant& child = GetDepInfo()->chosen(expense.fld_idxDep);
        if (!child.isPresent() || !expense.fld_kid_weeks.isPresent())
            continue;
        const Limit limit = limitOf(child);
        const double week = limit == Limit::Young ? Tax::CampWeek
                            : limit == Limit::Disabled ? Tax::CampWeekOfDisabled : Tax::CampWeekOfOlder;
        reportIf(exceeds(expense.fld_kid_exp, expense.fld_kid_weeks * week), expense.fld_kid_exp,
                 "At most %s of what the boarding school or overnight camp cost count for %s. Please enter no more, and other care in a row"
                 " of its own. A day camp has no number of weeks.", dollars(expense.fld_kid_weeks * week).toUtf8().constData(),
                 expense.fld_kid_fn.value.toUtf8().constData());
    }
}

void TaxData_T778New::WriteNetfile(unsigned char, NetfileGenObjParamStru& filing)
{
    if (!fld_result.isPresent())
        return;
    NETFILE_NUMERIC_VALUE_Func(9902, fld_1_a, filing);
    NETFILE_DOLLAR_VALUE_Func(9903, m_dKidExpUnder7, filing);
    NETFILE_NUMERIC_VALUE_Func(9921, fld_2_a, filing);
    NETFILE_DOLLAR_VALUE_Func(9972, m_dKidExpDisabled, filing);
    NETFILE_NUMERIC_VALUE_Func(9904, fld_3_a, filing);
    NETFILE_DOLLAR_VALUE_Func(9971, m_dKidExp7To16, filing);
    NETFILE_DOLLAR_FIELD_Func(67954, fld_6794, filing);
    NETFILE_DOLLAR_FIELD_Func(67950, fld_67950, filing);
    NETFILE_DOLLAR_FIELD_Func(67960, fld_67960, filing);
    if (fld_bIsHigherIncome)
        NETFILE_DOLLAR_FIELD_Func(67980, fld_67980, filing);
    NETFILE_DOLLAR_FIELD_Func(67990, fld_67990, filing);
}

// Slips that people entered twice, and what they typed though a slip has it.
#include "calculation/Advice.h"
#include "calculation/EmptyForms.h"
#include "calculation/Interview.h"
#include "calculation/SlipTable.h"
#include "core/T1.h"
#include "corvane/Texts.h"
#include "forms/family/T778.h"
#include "forms/investments/T2209.h"
#include "interview/MedicalExpenses.h"
#include "schedules/Sch7.h"
#include "schedules/Sch9.h"
#include "slips/Slip.h"
#include "slips/SlipT5013.h"
#include "worksheets/WS_D1.h"
#include <QRegularExpression>

namespace {

/** Its letters and digits. */
QString nameIn(const CStringField* payer)
{
    static const QRegularExpression others("[\\W_]", QRegularExpression::UseUnicodePropertiesOption);
    return payer ? payer->value.toCaseFolded().remove(others) : QString();
}

/** The first amount that people typed; null for a slip that is still empty. */
const CFloatField* firstAmount(Slip& slip)
{
    const std::vector<const CFloatField*> amounts = amountsOfYear(slip);
    const auto first = std::ranges::find_if_not(amounts, &CFloatField::isZero);
    return first == amounts.end() ? nullptr : *first;
}

/** Whatever part of them each counts. */
bool haveSameAmounts(const Slip& slip, const Slip& other)
{
    return std::ranges::equal(slip.fields(), other.fields(), [](const CField* here, const CField* there) {
        const bool isAmount = dynamic_cast<const CFloatField*>(here) && !dynamic_cast<const CPercentField*>(here);
        return !isAmount || here->equals(*there) || here->hasEntryOf(*there);
    });
}

/** Both may claim their part of one slip. */
bool isForSeveral(const Slip& slip)
{
    const auto* partnership = dynamic_cast<const TaxData_Slip_T5013*>(&slip);
    return slip.IsShared() || (partnership && exceeds(100, partnership->box_percent));
}

/** Without a payer's name, anything else may tell them apart. */
bool areSame(const Slip& slip, const Slip& other)
{
    if (slip.kind != other.kind || isForSeveral(slip) || isForSeveral(other))
        return false;
    const QString payer = nameIn(slip.payer());
    return payer == nameIn(other.payer()) && (payer.isEmpty() ? slip.hasSameValues(other) : haveSameAmounts(slip, other));
}

/** Whether people type what the spouse's return has brought along, whole or in part. */
bool isTypedAgain(const Slip& slip, const Slip& copy)
{
    return slip.kind == copy.kind && nameIn(slip.payer()) == nameIn(copy.payer()) && haveSameAmounts(slip, copy);
}

/** Pensions and assistance of the state, and savings up to a limit, of which many couples have the same. */
bool isAlikeForCouple(const Slip& slip)
{
    using enum ENUMTYPE_SLIP;
    constexpr ENUMTYPE_SLIP alike[] = {T4AOAS, T4AP, T5007, T4FHSA, T4RSP, T5006};
    return std::ranges::any_of(alike, [&slip](ENUMTYPE_SLIP kind) { return slip.kind == kind; });
}

void adviseOnSlip(Slip& slip, const std::vector<Slip*>& copies, const std::vector<Slip*>& before, const std::vector<Slip*>& spouses,
                  Advice& advice)
{
    const CFloatField* const amount = firstAmount(slip);
    const auto isSame = [&slip](const Slip* other) { return areSame(slip, *other); };
    if (!amount)
        return;
    const bool isCopyThere = std::ranges::any_of(copies, [&slip](const Slip* copy) { return isTypedAgain(slip, *copy); });
    if (isCopyThere || std::ranges::any_of(before, isSame))
        advice.confirm(slip, *amount, "Another slip has the same payer and amounts, such as %1. If it was only sent or typed twice, please"
                                      " delete %2. Otherwise confirm that both count.",
                       dollars(*amount), isCopyThere ? "this one" : "one of them");
    else if (!isAlikeForCouple(slip) && std::ranges::any_of(spouses, isSame))
        advice.confirm(slip, *amount, "Your spouse's return has a slip with the same payer and amounts, such as %1. Please delete one of"
                                      " them, or confirm that each of you got one or typed half of it.", dollars(*amount));
}

/** What people type beside the lines that slips fill with the same. */
struct TypedBesideSlips {
    const CTaxData_Form& form;
    const CFloatField& typed;
    std::vector<const CFloatField*> filled;
    const char* what;
    const char* placeHas = "Your slips have";
};

std::vector<TypedBesideSlips> typedBesideSlips(const TaxReturn& own)
{
    const auto& t1 = own.t1();
    const auto& expenses = own.the<CWizData_MedExp>();
    const auto& investments = own.the<TaxData_WS_D1>();
    const DataWST1F10400& pay = t1.fld_ws_10400;
    const DataWST1F11500& pensions = t1.fld_ws_11500;
    const DataWST1F12900& savings = t1.fld_ws_129;
    const DataWST1F43700& tax = t1.fld_ws_43700;
    const std::vector<const CFloatField*> deducted = {&tax.fld_ws437_otherthan_quebec, &tax.fld_ws_5349};
    std::vector<TypedBesideSlips> all = {
        {t1, tax.fld_ws437_other, deducted, "income tax"},
        {t1, t1.fld_476, deducted, "income tax"},
        {t1, t1.fld_ws_212.fld_ws_212fromother, {&t1.fld_ws_212.fld_ws_212fromT4}, "dues"},
        {t1, t1.fld_ws_207.fld_ws_207_other, {&t1.fld_ws_207.fld_ws_207_fromslip}, "pension contributions"},
        {expenses, expenses.taxpayer.fld_ws_medexp.fld_other, {&t1.fld_ws_medexp_fromslip}, "medical expenses"},
        {investments, investments.fld_ws_interest_2.fld_ws_9909_2, {&investments.fld_12100_T5}, "interest"},
        {t1, pay.fld_ws_104_other, {&t1.fld_ws_101, &pay.fld_ws_104_fromslip_wagelossrep, &pay.fld_ws_104_fromslip_other}, "pay"},
        {t1, pensions.fld_ws_otherpension,
         {&pensions.fld_115_box16_t4a, &pensions.fld_ws_9907, &pensions.fld_ws_115_fromOtherSlip}, "pensions"},
        {t1, savings.fld_ws_129_other, {&savings.fld_ws_9908, &savings.fld_ws_129_otherslip}, "income from an RRSP"},
        {t1, t1.fld_ws_13000.fld_ws_other_130, {&t1.fld_ws_13000.fld_ws_fromslip_130}, "other income"},
        {t1, t1.fld_ws_14400.other(), {&t1.fld_ws_14400.fromSlips()}, "workers' compensation"},
        {t1, t1.fld_ws_14500.other(), {&t1.fld_ws_14500.fromSlips()}, "social assistance"},
    };
    for (const TaxData_T778New* form : own.all<TaxData_T778New>())
        all.push_back({*form, form->fld_ws_6_a.fld_ws_adjustment, {&t1.fld_ws_101}, "wages"});
    for (const TaxData_T2209_2036* form : own.all<TaxData_T2209_2036>()) {
        all.push_back({*form, form->fld_ws431.fld_ws_1_other, {&form->fld_ws431.fld_ws_1_fromslip}, "foreign tax"});
        all.push_back({*form, form->fld_ws433.fld_ws_nbincome_other, {&form->fld_ws433.fld_ws_nbincome_fromslip}, "foreign income"});
    }
    for (const TaxData_Sch7* form : own.all<TaxData_Sch7>()) {
        all.push_back({*form, form->fld_ws_2, {&form->fld_ws_prpp_2}, "contributions"});
        all.push_back({*form, form->fld_ws_3, {&form->fld_ws_prpp_3}, "contributions"});
    }
    for (const TaxData_Sch9* form : own.all<TaxData_Sch9>()) {
        const DataWSSch9Line1& gifts = form->fld_ws_1;
        for (const CFloatField* typed : {&gifts.fld_1_fromother, &form->fld_ws_32900.fld_329_fromother})
            all.push_back({*form, *typed, {&gifts.fld_1_fromslip, &form->fld_ws_32900.fld_329_fromslip}, "gifts"});
        all.push_back({*form, gifts.fld_1_fromother, {&form->fld_LastYearAmount}, "gifts", "The line for earlier years has"});
    }
    return all;
}

/** As much as a slip has, or all of them together. */
void adviseOnTypedAgain(const TaxReturn& own, Advice& advice)
{
    const SlipRows table = slipTable(own, nullptr);
    for (const TypedBesideSlips& line : typedBesideSlips(own)) {
        const auto isSame = [&line](double amount) { return isPresent(amount) && std::abs(line.typed - amount) < Rounding; };
        const auto isOnSlip = [&](const SlipRow& row) {
            return row.counts && std::ranges::count(line.filled, row.line.field) && isSame(row.box);
        };
        const bool isSum = std::ranges::any_of(line.filled, [&](const CFloatField* sum) { return isSame(*sum); });
        if (isAnswered(own, line.typed) && (isSum || std::ranges::any_of(table, isOnSlip)))
            advice.confirm(line.form, line.typed, "%1 %2 of %3 already. Please clear it here, or confirm that both count.",
                           line.placeHas, dollars(line.typed), line.what);
    }
}

}

void adviseOnSameSlips(const TaxReturn& own, const TaxReturn* spouse, Advice& advice)
{
    const bool isSecond = spouse && own.info.isSecond;                  // one question is enough for both
    const std::vector<Slip*> spouses = isSecond ? spouse->all<Slip>() : std::vector<Slip*>();
    std::vector<Slip*> typed, copies, before;
    for (const TaxReturn::Entry& entry : own.forms()) {
        if (auto* slip = dynamic_cast<Slip*>(entry.form.get()))
            (entry.joined ? copies : typed).push_back(slip);
    }
    for (Slip* slip : typed) {
        const bool isAskedThere = slip->IsShared() && !isSecond;        // about the spouse's own, beside a copy of this one
        adviseOnSlip(*slip, isAskedThere ? std::vector<Slip*>() : copies, before, spouses, advice);
        before.push_back(slip);
    }
    adviseOnTypedAgain(own, advice);
}

// Each form asks what it can't know. Here stands what the whole return knows, so that people needn't answer.
#include "calculation/NeedlessQuestions.h"
#include "calculation/Interview.h"
#include "calculation/People.h"
#include "core/T1.h"
#include "forms/home/T2222.h"
#include "forms/investments/T1229.h"
#include "interview/Dependants.h"
#include "slips/SlipT4.h"
#include "slips/SlipT4A.h"
#include "slips/SlipT4AP.h"
#include "slips/SlipT4E.h"
#include <algorithm>

namespace {

/** A question, and the return that it is about. */
struct Question {
    const TaxReturn::Message& message;
    const TaxReturn& own;
    const TaxReturn* spouse;
    const TaxData_T1New& t1 = own.t1();
};

bool hasAnswer(const Question& question) { return question.message.field && isAnswered(question.own, *question.message.field); }

bool isAnsweredWithZero(const Question& question)
{
    const QString& text = question.message.text;
    return text.contains("confirm") && text.contains("zero") && hasAnswer(question);
}

/** Hardly any child has income. */
bool isAboutChild(const Question& question)
{
    const auto& dependants = question.own.the<CWizData_Dependant>().table.dependants;
    return std::ranges::any_of(dependants, [&](const _OneDependantInfoStru& each) {
        return &each.netIncome == question.message.field && each.isUnder18();
    });
}

/** Such as those of parents. */
bool hasOnlyOtherBenefits(const Question& question)
{
    const auto* slip = dynamic_cast<const TaxData_Slip_T4E*>(question.message.form);
    return slip && !exceeds(slip->box_14, slip->box_17 + slip->box_33 + slip->box_36 + slip->box_37);
}

bool hasSpousesReturn(const Question& question) { return question.spouse; }
bool cameWithSpouse(const Question& question) { return question.spouse && movedTogether(question.own); }

/** Their return has no income, or not yet. It tells all of it unless they came or left as well. */
bool hasNoIncomeToDivide(const Question& question)
{
    const auto& t1 = question.t1;
    return question.spouse && !t1.IsSpouseImmigrant() && !t1.IsSpouseEmigrant() && t1.fld_ws_spouseinc.fld_SpouseIncomeLine236.isZero();
}

bool hasNoResourceExpenses(const Question& question) { return question.t1.fld_224.isZero() && !question.own.first<CTaxData_T1229>(); }

bool hasRepaidNoBenefits(const Question& question)
{
    return isZero(question.own.total(&TaxData_Slip_T4A::box_201) + question.own.total(&TaxData_Slip_T4E::box_30_F23210))
           && question.t1.fld_ws_23200.fld_ws_232_other.isZero();
}

bool hasNoRetirementPension(const Question& question) { return isZero(question.own.total(&TaxData_Slip_T4AP::box_14)); }

/** For which the return itself asks. */
bool lacksRetirementMonths(const Question& question) { return question.t1.fld_ws_5540.isZero(); }
bool lacksDisabilityMonths(const Question& question) { return question.t1.fld_ws_5555.isZero(); }

/** The slips of a pension tell what was deducted from it. */
bool isDeductedTaxKnown(const Question& question)
{
    return question.t1.fld_437.isZero() || question.t1.fld_ws_11500.fld_ws_otherpension.isZero();
}

/** Each employer deducts as if there were no other. */
bool hasSeveralEmployers(const Question& question) { return question.own.all<TaxData_Slip_T4>().size() > 1; }

/** For all of the days there. Who lives elsewhere in the north has days of their own. */
bool isHomeLeftToSpouse(const Question& question)
{
    const auto* const spouses = question.spouse ? question.spouse->first<CTaxData_T2222>() : nullptr;
    if (!spouses || !spouses->claimsHomeAlone())
        return false;
    const auto& own = question.own.the<CTaxData_T2222>();
    const auto address = [](const CTaxData_T2222& form) { return form.homes[1].fld_residence.GetTrimedString(); };
    return own.daysLived("A") + own.daysLived("B") <= spouses->fld_ZoneA_AddDays + spouses->fld_ZoneB_AddDays
           && address(own).CompareNoCase(address(*spouses)) == 0;
}

bool isSaidOnPage(const Question&) { return true; }

constexpr struct {
    const char* words;
    bool (*isNeedless)(const Question& question);
} Questions[] = {
    {"", isAnsweredWithZero},
    {"How much ", hasAnswer},
    {"net income is zero? It's used in tax credit calculation in Schedule 5", isAboutChild},
    {"confirm box 15 of T4E slip is zero", hasOnlyOtherBenefits},
    {"confirm field 36100 of Federal Schedule 2", hasSpousesReturn},
    {"How much of your spouse's net income", cameWithSpouse},
    {"How much of your spouse's net income", hasNoIncomeToDivide},
    {"other property income (line 11 of Form T936)", hasNoResourceExpenses},
    {"Federal COVID-19 benefits received in a prior year", hasRepaidNoBenefits},
    {"NOT first year receiving CPP retirement benefit", hasNoRetirementPension},
    {"months for retirement benefits in box 23", lacksRetirementMonths},
    {"months for disability benefits in box 21", lacksDisabilityMonths},
    {"no income tax deducted for eligible pension income", isDeductedTaxKnown},
    {"T1 Field 44800/45000 is greater than $", hasSeveralEmployers},
    {"the days on which you lived in zone", isHomeLeftToSpouse},
    {"Since your marital status has changed", isSaidOnPage},
    {"claiming attendant care amount over federal/provincial limit", isSaidOnPage},
    {"confirm this is a return for a", isSaidOnPage},           // newcomer or emigrant, who has typed the date
    {"Schedule 13 should be used only when", isSaidOnPage},
};

}

bool isNeedless(const TaxReturn::Message& message, const TaxReturn& own, const TaxReturn* spouse)
{
    return std::ranges::any_of(Questions, [&](const auto& question) {
        return message.text.contains(question.words) && question.isNeedless({message, own, spouse});
    });
}

#include "host/Results.h"
#include "core/T1.h"
#include "corvane/Texts.h"
#include "forms/T2204.h"
#include "forms/T929.h"
#include "host/calculation/CapitalGains.h"
#include "host/calculation/FederalWorksheet.h"
#include "host/calculation/MinimumTax.h"
#include "host/calculation/PensionSplitting.h"
#include "host/calculation/SlipAmounts.h"
#include "host/calculation/SplitIncome.h"
#include "host/calculation/WorkersBenefit.h"
#include "interview/Dependants.h"
#include "interview/MedicalExpenses.h"
#include "result/Summary.h"
#include "schedules/Sch11.h"
#include "schedules/Sch2.h"
#include "schedules/Sch5.h"
#include "schedules/Sch6.h"
#include "schedules/Sch9.h"
#include "slips/SlipT4.h"
#include <algorithm>

namespace {

/** Widowed is who survived, and not who died. */
bool tellDifferentStatuses(const TaxData_T1New& one, const TaxData_T1New& other)
{
    const int first = one.fld_nMaritalStatus, second = other.fld_nMaritalStatus;
    const auto isComparable = [](int status) { return status != TaxData_T1New::NotAnswered && status != TaxData_T1New::Widowed; };
    return first != second && isComparable(first) && isComparable(second);
}

/** Whether the tuition that the spouse transfers comes here or goes to a parent, until people say so, or if they claim more. */
void askForTuition(const TaxReturn& own, const TaxReturn& spouse, std::vector<TaxReturn::Message>& messages)
{
    const auto& t1 = own.the<TaxData_T1New>();
    if (!t1.canClaimSch2() || spouse.all<TaxData_Sch11>().empty())
        return;
    const double transferred = spouse.total(&TaxData_Sch11::fld_transferamt);
    const auto* schedule = own.first<TaxData_Sch2>();
    const CTaxData_Form& form = schedule ? static_cast<const CTaxData_Form&>(*schedule) : t1;
    const CFloatField& line = schedule ? schedule->fld_360 : t1.fld_326;
    if (line.isBlank() && isPresent(transferred))
        messages.push_back({&form, &line, QString("The spouse's Schedule 11 transfers %1 of tuition. Please enter it on line 36000 of"
                                                  " Schedule 2, or 0 if it goes to a parent.").arg(dollars(transferred)), false});
    else if (schedule && exceeds(line.entry(), transferred))
        messages.push_back({&form, &line, QString("Line 36000 was %1 as you typed it. The spouse's Schedule 11 only transfers %2:"
                                                  " please compare them.").arg(dollars(line.entry()), dollars(transferred)), false});
}

/** Without the spouse's return, their income is typed in a worksheet, and while it isn't, Schedules 5 and 6 give too much. */
void askForIncome(const TaxReturn& own, std::vector<TaxReturn::Message>& messages)
{
    const auto& t1 = own.the<TaxData_T1New>();
    const CFloatField& income = t1.fld_ws_spouseinc.fld_SpouseIncomeLine236;
    const auto askFor = [&](bool depends, const char* reason) {
        if (depends && income.isBlank())
            messages.push_back({&t1, &income, QString("Please enter the spouse's net income, or 0 if there is none: ") + reason, false});
    };
    for (const TaxData_Sch5* schedule : own.all<TaxData_Sch5>())
        askFor(schedule->fld_ws_303_apply, "Schedule 5 deducts it from the amount for a spouse.");
    for (const TaxData_Sch6* schedule : own.all<TaxData_Sch6>())
        askFor(schedule->fld_38101 == CTaxData_Form::Yes, "the workers benefit of Schedule 6 depends on it.");
}

/** Schedules 5 and 2 don't join a return by themselves, and who doesn't know them would lose what they claim for a spouse. */
void askForSpousesAmounts(const TaxReturn& own, std::vector<TaxReturn::Message>& messages)
{
    const auto& t1 = own.the<TaxData_T1New>();
    const CFloatField& income = t1.fld_ws_spouseinc.fld_SpouseIncomeLine236;
    const bool isIncomeKnown = isPresent(t1.m_dSpouseNetIncome) || !income.isBlank() || own.supplies(income);
    const bool isIncomeLow = exceeds(t1.m_dBasicPersonalAmountFull, t1.getSpouseNetIncForSpouseCredit(true));
    if (!isIncomeKnown || !isIncomeLow || !t1.fld_420.isPresent())
        return;
    if (t1.CanClaimSpouse() && t1.fld_303.isBlank() && own.all<TaxData_Sch5>().empty())
        messages.push_back({&t1, &t1.fld_303, "Please tick the amount for a spouse on Schedule 5, which the arrow of line 30300 opens,"
                                              " or enter 0 on the line.", false});
    if (t1.canClaimSch2() && t1.IsSpouseAgeNotUnder65() && t1.fld_326.isBlank() && own.all<TaxData_Sch2>().empty())
        messages.push_back({&t1, &t1.fld_326, "Please open Schedule 2 with the arrow of line 32600 to claim the spouse's age amount,"
                                              " or enter 0 there.", false});
}

/** People may claim what is left of earlier years' donations. Then only they know how much of a claim is this year's. */
void askForDonations(const TaxReturn& own, std::vector<TaxReturn::Message>& messages)
{
    const auto* form = own.first<TaxData_Sch9>();
    if (!form || !form->fld_LastYearAmount.isPresent())
        return;
    const QString left = dollars(form->fld_LastYearAmount);
    const CFloatField &thisYears = form->fld_ThisYearAmount, &others = form->fld_ws_1.fld_1_fromother;
    const bool claimsEarlier = exceeds(form->fld_total_donation, thisYears);
    if ((claimsEarlier && !thisYears.isEntered()) || exceeds(form->onSlips(), thisYears))
        messages.push_back({form, &thisYears, "Please type on Schedule 9 all that you donated this year, even if it is what stands there:"
                                              " the rest of your claim is taken from the " + left + " left from earlier years.", false});
    else if (others.isBlank() && !claimsEarlier)
        messages.push_back({form, &others, "Please enter what you claim of the " + left + " of donations that are left from earlier years,"
                                           " with the other donations of line 1 of Schedule 9, or 0 to keep them.", false});
}

/** Form T929 deducts no more than that, and so nothing until it is entered. */
void askForEarnedIncome(const TaxReturn& own, std::vector<TaxReturn::Message>& messages)
{
    for (const TaxData_T929New* form : own.all<TaxData_T929New>()) {
        if (form->fld_3.isPresent() && form->fld_4.isBlank())
            messages.push_back({form, &form->fld_4, "Please enter your earned income on line 4 of Form T929, or 0 if there is none: the"
                                                    " deduction depends on it.", false});
    }
}

/** What shows in a form and is entered in another. */
struct Copy {
    const CField* copy;
    const CTaxData_Form& form;
    const CField* original;
};

std::vector<Copy> copiesIn(const TaxReturn& own, const TaxReturn* spouse)
{
    const auto& t1 = own.the<TaxData_T1New>();
    const auto& expenses = own.the<CWizData_MedExp>();
    const auto& dependants = own.the<CWizData_Dependant>();
    std::vector<Copy> copies = {{&t1.medicalExpenses.fld_disabled_nodisablityclaim, expenses, &expenses.fld_disabled_nodisablityclaim_me}};
    for (const _OneDependantInfoStru& copy : own.info.dependants.dependants) {
        const _OneDependantInfoStru& original = dependants.table.dependants[copy.number];
        copies.push_back({&copy.netIncome, dependants, &original.netIncome});
        copies.push_back({&copy.birthDate, dependants, &original.birthDate});
        copies.push_back({&copy.relationship, dependants, &original.relationship});
    }
    for (const TaxData_Sch2* schedule : own.all<TaxData_Sch2>())
        copies.push_back({&schedule->fld_tax_inc, t1, &t1.fld_ws_spouseinc.fld_SpouseIncomeLine260});
    for (const TaxData_Slip_T4* slip : own.all<TaxData_Slip_T4>()) {               // where too much was deducted, or mistyped
        copies.push_back({&t1.fld_448, *slip, slip->box_prov == Quebec ? &slip->box_17 : &slip->box_16});
        copies.push_back({&t1.fld_450, *slip, &slip->box_18});
        for (const TaxData_T2204_New* form : own.all<TaxData_T2204_New>()) {
            if (slip->box_prov == Quebec)           // which lacks the premium of parental insurance
                copies.push_back({&form->fld_part2_PremiumDeducted1, *slip, &slip->box_55});
        }
    }
    if (spouse) {
        const auto& theirs = spouse->the<TaxData_T1New>();
        copies.push_back({&t1.fld_SinNumOfSpouse, theirs, &theirs.fld_SinNum});
        copies.push_back({&t1.fld_FirstNameOfSpouse, theirs, &theirs.fld_FirstName});
        copies.push_back({&t1.fld_DOBSpouse, theirs, &theirs.fld_DOB});
        copies.push_back({&t1.fld_SpouseDOEntry, theirs, &theirs.fld_DOEntry});
    }
    return copies;
}

/** What another form tells is mended there. */
void leadToSource(TaxReturn::Message& message, const TaxReturn& own, const std::vector<Copy>& copies)
{
    for (const auto& [copy, form, original] : copies) {
        if (message.field == copy) {
            message.form = &form;
            message.field = original;
            break;                                          // the spouse's return may supply that in turn
        }
    }
    if (const CTaxData_Form* source = message.field ? own.sourceOf(*message.field) : nullptr) {
        message.form = source;
        message.field = source->placeOf(message.field->line);
    }
}

}

QString resultsOf(const TaxReturn& taxReturn)
{
    const auto& summary = taxReturn.the<TaxData_T1KSNew>();
    return QStringList{"Total income: " + dollars(summary.field_150), "Net income: " + dollars(summary.field_236),
                       "Taxable income: " + dollars(summary.field_260),
                       QString(summary.resultName()) + ": " + dollars(summary.result())}.join("      ");
}

std::vector<TaxReturn::Message> messagesOf(const TaxReturn& own, const TaxReturn* spouse)
{
    std::vector<TaxReturn::Message> messages = own.messages();
    TaxData_T1New& t1 = own.the<TaxData_T1New>();
    if (own.info.province == 0)
        messages.insert(messages.begin(), {&t1, &t1.fld_iTaxProv,
                                           "Please choose the province of residence on December 31, at the upper left.", true});
    else if (own.the<TaxData_T1KSNew>().m_bLacksProvincialTax && t1.fld_420.isPresent())
        messages.push_back({&t1, &t1.fld_428, "Please work out the provincial tax and type it on line 42800: this program only"
                                              " computes the federal tax.", false});
    if (spouse && tellDifferentStatuses(t1, spouse->the<TaxData_T1New>()))
        messages.push_back({&t1, &t1.fld_nMaritalStatus, "Please compare the marital status in both returns: they differ.", false});
    if (spouse)
        askForTuition(own, *spouse, messages);
    else
        askForIncome(own, messages);
    askForSpousesAmounts(own, messages);
    askForDonations(own, messages);
    askForEarnedIncome(own, messages);
    for (const CField* field : t1.fields()) {
        const auto* line = dynamic_cast<const CFloatField*>(field);
        const auto typed = line ? own.displaced(*line) : std::nullopt;
        if (!typed || line == &t1.fld_40427)            // with which Form T691 starts until people change it there
            continue;
        const FormKind source = own.sourceOf(*line)->kind;
        const bool isWorkedOut = source == Sch8 || source == RC381 || source == T2204;              // where people enter no amounts
        const char* const what = isWorkedOut
            ? "Another form works it out now, as %1: please check that no slip or business income is missing."
            : line->isZero() ? "Another form fills it now, and has no amount for it yet: please enter it there."
                             : "Another form fills it now, with %1: please enter there what is missing, or 0 if nothing is.";
        const QString text = QString("Line %1 was %2 as you typed it. ").arg(line->line).arg(dollars(*typed));
        messages.push_back({&t1, line, text + QString(what).replace("%1", dollars(*line)), false});
    }
    for (const auto& further : {adviceOnWorkersBenefit(own, spouse), adviceOnFederalWorksheet(own), adviceOnPensionSplitting(own, spouse),
                                adviceOnCapitalGains(own, spouse), adviceOnMinimumTax(own), adviceOnSplitIncome(own), linesToComplete(own)})
        messages.insert(messages.end(), further.begin(), further.end());
    const std::vector<Copy> copies = copiesIn(own, spouse);
    for (TaxReturn::Message& message : messages)
        leadToSource(message, own, copies);
    std::stable_partition(messages.begin(), messages.end(), [](const TaxReturn::Message& message) { return message.isError; });
    return messages;
}

QString countOf(const std::vector<TaxReturn::Message>& messages)
{
    const auto errors = std::count_if(messages.begin(), messages.end(), [](const auto& message) { return message.isError; });
    const auto confirmations = messages.size() - errors;
    QStringList counts;
    if (messages.empty())
        counts += "Nothing to correct or to confirm";
    if (errors > 0)
        counts += QString("%1 to correct").arg(errors);
    if (confirmations > 0)
        counts += QString("%1 to confirm").arg(confirmations);
    const QString text = counts.join(", ");
    return QString(text).insert(text.indexOf("co"), '&');
}

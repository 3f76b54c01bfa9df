// What people answer in place of looking for the lines. It fills these until they enter something else there.
#include "host/calculation/Interview.h"
#include "core/T1.h"
#include "host/calculation/Steps.h"
#include "interview/GeneralQuestions.h"
#include "interview/LastYearAmounts.h"
#include "interview/RRSPContributions.h"
#include "schedules/Sch11.h"
#include "schedules/Sch7.h"

namespace {

/** Where people can enter something. */
template <class Field> struct Place {
    CTaxData_Form& form;
    Field& field;
};
template <class Field> using Places = std::list<Place<Field>>;

/** Calls `visit` with all that can be entered in several places, and with these. The first one with an entry counts. */
template <class Visit> void eachQuestion(const TaxReturn& own, const Visit& visit)
{
    auto& t1 = own.the<TaxData_T1New>();
    auto& general = own.the<TaxData_Wizard_General>();
    const auto ask = [&]<class Field>(const char* what, Field& line, Field& answer) {
        visit(what, Places<Field>{{t1, line}, {general, answer}});
    };
    ask("language of correspondence", t1.fld_nLanguage, general.fld_language);
    ask("citizenship", t1.fld_nCitizen, general.fld_citizen);
    if (t1.fld_nCitizen == TaxData_T1New::Yes)
        ask("answer for Elections Canada", t1.fld_nElectoral, general.fld_elector);
    ask("answer on foreign property", t1.fld_nForeignProperty, general.fld_foreignprop);
    ask("answer on your address and direct deposit", t1.fld_m_iSameNameAddrAsLastYear, general.fld_samename);
    ask("professional or union dues", t1.fld_ws_212.fld_ws_212fromother, general.fld_uniondue);
    ask("tax paid by instalments", t1.fld_476, general.fld_taxinstalment);
    ask("student loan interest", t1.fld_319, general.fld_StudentLoanInterest);
    ask("claim of the volunteer firefighters' amount", t1.fld_ws_b31220, general.fld_bFireFighter);
    ask("claim of the search and rescue volunteers' amount", t1.fld_ws_b31240, general.fld_bRescueVol);

    auto& rrsp = own.the<TaxData_RRSPContrib>();
    auto& lastYears = own.the<TaxData_LastYearAmounts>();
    const auto askForSchedule = [&]<class Form>(const char* what, CFloatField Form::*line, Places<CFloatField> answers) {
        for (Form* form : own.all<Form>())
            answers.push_front({*form, form->*line});
        visit(what, answers);
    };
    askForSchedule("RRSP contributions for yourself until December", &TaxData_Sch7::fld_ws_2, {{rrsp, rrsp.fld_2}});
    askForSchedule("RRSP contributions for your spouse until December", &TaxData_Sch7::fld_ws_spouse_2, {{rrsp, rrsp.fld_spouse_2}});
    askForSchedule("RRSP contributions for yourself from January on", &TaxData_Sch7::fld_ws_3, {{rrsp, rrsp.fld_3}});
    askForSchedule("RRSP contributions for your spouse from January on", &TaxData_Sch7::fld_ws_spouse_3, {{rrsp, rrsp.fld_spouse_3}});
    askForSchedule("RRSP limit", &TaxData_Sch7::fld_10, {{rrsp, rrsp.fld_RRSP_limit}, {lastYears, lastYears.fld_RRSP_limit}});
    askForSchedule("unused RRSP contributions", &TaxData_Sch7::fld_1,
                   {{rrsp, rrsp.fld_RRSP_Unused}, {lastYears, lastYears.fld_RRSP_Unused}});
    askForSchedule("unused tuition", &TaxData_Sch11::fld_Unused, {{lastYears, lastYears.fld_TuitionUnusedAmtFed}});
}

template <class Field> auto placeThatCounts(const Places<Field>& places)
{
    return std::find_if(places.begin(), places.end(), [](const Place<Field>& place) { return place.field.isEntered(); });
}

}

/** What is entered in one place shows in the others. */
void interview(TaxReturn& own, const TaxReturn*)
{
    own.the<TaxData_Wizard_General>().Calculate02();
    eachQuestion(own, [&own](const char*, const auto& places) {
        if (const auto entered = placeThatCounts(places); entered != places.end()) {
            for (const auto& place : places)
                own.propose(place.field, entered->field.value);
        }
    });
    own.the<TaxData_RRSPContrib>().Calculate02();

    auto& t1 = own.the<TaxData_T1New>();
    const auto& lastYears = own.the<TaxData_LastYearAmounts>();
    own.propose(t1.fld_TuitionUnusedAmtFed_LYA, lastYears.fld_TuitionUnusedAmtFed);
    own.propose(t1.fld_TuitionUnusedAmtProv_LYA, lastYears.fld_TuitionUnusedAmtProv);
    own.propose(t1.fld_NetCapitalLoss_LYA, lastYears.fld_NetCapitalLoss);
    own.propose(t1.fld_Section31FarmLoss_LYA, lastYears.fld_Section31FarmLoss);
    own.propose(t1.fld_CloseDeferSecOptAmt_LYA, lastYears.fld_CloseDeferSecOptAmt);
    own.propose(t1.fld_RRSP_HBPRepay_LYA, lastYears.fld_RRSP_HBPRepay);
    own.propose(t1.fld_RRSP_LLPRepay_LYA, lastYears.fld_RRSP_LLPRepay);
    own.propose(t1.fld_RRSP_limit_LYA, lastYears.fld_RRSP_limit);
    own.propose(t1.fld_RRSP_Unused_LYA, lastYears.fld_RRSP_Unused);
}

/** What people had to repay to their plans and designate no contributions for is income. */
void missedRepayments(TaxReturn& own, const TaxReturn*)
{
    const auto& lastYears = own.the<TaxData_LastYearAmounts>();
    auto& income = own.the<TaxData_T1New>().fld_ws_129;
    own.propose(income.fld_ws_5508, atLeastZero(lastYears.fld_RRSP_HBPRepay - own.total(&TaxData_Sch7::fld_246)));
    own.propose(income.fld_ws_5511, atLeastZero(lastYears.fld_RRSP_LLPRepay - own.total(&TaxData_Sch7::fld_262)));
}

std::vector<TaxReturn::Message> answersToCompare(const TaxReturn& own)
{
    std::vector<TaxReturn::Message> messages;
    eachQuestion(own, [&messages](const char* what, const auto& places) {
        const auto entered = placeThatCounts(places);
        for (auto place = entered; place != places.end(); ++place) {
            const QString text = QString("Please compare the %1: “%2” differs from “%3”, and counts.")
                                     .arg(what, nameOf(entered->form.kind), nameOf(place->form.kind));
            if (place->field.isEntered() && place->field.entry() != entered->field.entry())
                messages.push_back({&entered->form, &entered->field, text, false});
        }
    });
    return messages;
}

// What people answer in place of looking for the lines. Whatever they enter last counts, here or there.
#include "calculation/Interview.h"
#include "calculation/Steps.h"
#include "core/T1.h"
#include "forms/pension/RC268.h"
#include "forms/pension/RC383.h"
#include "interview/GeneralQuestions.h"
#include "interview/LastYearAmounts.h"
#include "interview/RRSPContributions.h"
#include "schedules/Sch11.h"
#include "schedules/Sch7.h"
#include "schedules/Sch9.h"

namespace {

/** Where people can enter something. */
template <class Field> struct Place {
    CTaxData_Form& form;
    Field& field;
};
template <class Field> using Places = std::list<Place<Field>>;

/** Calls `visit` with the places of each thing that can be entered in several. */
template <class Visit> void eachQuestion(const TaxReturn& own, const Visit& visit)
{
    auto& t1 = own.t1();
    auto& general = own.the<TaxData_Wizard_General>();
    const auto ask = [&]<class Field>(Field& line, Field& answer) { visit(Places<Field>{{t1, line}, {general, answer}}); };
    ask(t1.fld_nLanguage, general.fld_language);
    ask(t1.fld_nCitizen, general.fld_citizen);
    if (t1.fld_nCitizen == TaxData_T1New::Yes)
        ask(t1.fld_nElectoral, general.fld_elector);
    ask(t1.fld_nForeignProperty, general.fld_foreignprop);
    ask(t1.fld_m_iSameNameAddrAsLastYear, general.fld_samename);
    ask(t1.fld_ws_212.fld_ws_212fromother, general.fld_uniondue);
    ask(t1.fld_476, general.fld_taxinstalment);
    ask(t1.fld_319, general.fld_StudentLoanInterest);
    ask(t1.fld_ws_b31220, general.fld_bFireFighter);
    ask(t1.fld_ws_b31240, general.fld_bRescueVol);

    auto& rrsp = own.the<TaxData_RRSPContrib>();
    auto& lastYears = own.the<TaxData_LastYearAmounts>();
    const auto askForSchedule = [&]<class Form>(CFloatField Form::*line, Places<CFloatField> answers) {
        for (Form* form : own.all<Form>())
            answers.push_front({*form, form->*line});
        visit(answers);
    };
    askForSchedule(&TaxData_Sch7::fld_ws_2, {{rrsp, rrsp.fld_2}});
    askForSchedule(&TaxData_Sch7::fld_ws_spouse_2, {{rrsp, rrsp.fld_spouse_2}});
    askForSchedule(&TaxData_Sch7::fld_ws_3, {{rrsp, rrsp.fld_3}});
    askForSchedule(&TaxData_Sch7::fld_ws_spouse_3, {{rrsp, rrsp.fld_spouse_3}});
    Places<CFloatField> limits = {{rrsp, rrsp.fld_RRSP_limit}, {lastYears, lastYears.fld_RRSP_limit}};
    for (TaxData_RC268New* form : own.all<TaxData_RC268New>())
        limits.push_back({*form, form->fld_RRSP_limit});
    askForSchedule(&TaxData_Sch7::fld_10, limits);
    askForSchedule(&TaxData_Sch7::fld_1, {{rrsp, rrsp.fld_RRSP_Unused}, {lastYears, lastYears.fld_RRSP_Unused}});
    askForSchedule(&TaxData_Sch11::fld_Unused, {{lastYears, lastYears.fld_TuitionUnusedAmtFed}});
    askForSchedule(&TaxData_Sch11::fld_CTC_limit, {{lastYears, lastYears.fld_CTC_limit}});
    if (auto* donations = own.first<TaxData_Sch9>()) {
        visit(Places<CFloatField>{{*donations, donations->fld_ws_1.fld_1_fromother}, {general, general.fld_otherdonation}});
        visit(Places<CFloatField>{{*donations, donations->fld_34200}, {general, general.fld_342}});
    }
}

}

void shareAnswers(const TaxReturn& own, const CTaxData_Form* edited)
{
    eachQuestion(own, [edited]<class Field>(const Places<Field>& places) {
        const auto latest = std::find_if(places.begin(), places.end(), [edited](const auto& place) { return &place.form == edited; });
        constexpr bool canBeCleared = std::is_same_v<Field, CFloatField>;       // other questions lack an answer while they are closed
        const bool isTold = std::any_of(places.begin(), places.end(), [](const auto& place) { return place.field.isEntered(); });
        if (latest == places.end() || !isTold || (latest->field.isBlank() && !canBeCleared))        // a proposal is nobody's answer
            return;
        for (const auto& [form, field] : places) {
            if (field.equals(latest->field))
                continue;
            if (latest->field.isBlank()) {
                field.forgetEntry();
                continue;
            }
            latest->field.enter();              // a worksheet that is cancelled puts back what another place had told
            if (field.isEntered()) {            // and stays so without the edited form
                field = latest->field;
                field.enter();
            }
        }
    });
}

bool isAnswered(const TaxReturn& own, const CField& field)
{
    bool isEntered = field.isEntered();
    eachQuestion(own, [&](const auto& places) {
        if (std::any_of(places.begin(), places.end(), [&field](const auto& place) { return &place.field == &field; }))
            isEntered = std::any_of(places.begin(), places.end(), [](const auto& place) { return place.field.isEntered(); });
    });
    return isEntered;
}

/** What is entered in one place shows in the others. */
void interview(TaxReturn& own, const TaxReturn*)
{
    own.the<TaxData_Wizard_General>().Calculate02();
    eachQuestion(own, [](const auto& places) {
        const auto entered = std::find_if(places.begin(), places.end(), [](const auto& place) { return place.field.isEntered(); });
        if (entered == places.end())
            return;
        for (const auto& place : places)
            place.field = entered->field;
    });
    own.the<TaxData_RRSPContrib>().Calculate02();

    auto& t1 = own.t1();
    const auto& lastYears = own.the<TaxData_LastYearAmounts>();
    t1.fld_TuitionUnusedAmtFed_LYA.propose(lastYears.fld_TuitionUnusedAmtFed);
    t1.fld_TuitionUnusedAmtProv_LYA.propose(lastYears.fld_TuitionUnusedAmtProv);
    t1.fld_NetCapitalLoss_LYA.propose(lastYears.fld_NetCapitalLoss);
    t1.fld_Section31FarmLoss_LYA.propose(lastYears.fld_Section31FarmLoss);
    t1.fld_CloseDeferSecOptAmt_LYA.propose(lastYears.fld_CloseDeferSecOptAmt);
    t1.fld_RRSP_HBPRepay_LYA.propose(lastYears.fld_RRSP_HBPRepay);
    t1.fld_RRSP_LLPRepay_LYA.propose(lastYears.fld_RRSP_LLPRepay);
    t1.fld_RRSP_limit_LYA.propose(lastYears.fld_RRSP_limit);
    t1.fld_RRSP_Unused_LYA.propose(lastYears.fld_RRSP_Unused);
}

/** What people had to repay to their plans and designate no contributions for is income. */
void missedRepayments(TaxReturn& own, const TaxReturn*)
{
    const auto& lastYears = own.the<TaxData_LastYearAmounts>();
    auto& income = own.t1().fld_ws_129;
    const double repaidForHome = own.total(&TaxData_Sch7::fld_246) + own.total(&TaxData_RC383::fld_5883);
    const double repaidForStudies = own.total(&TaxData_Sch7::fld_262) + own.total(&TaxData_RC383::fld_5897);
    income.fld_ws_5508.propose(atLeastZero(lastYears.fld_RRSP_HBPRepay - repaidForHome));
    income.fld_ws_5511.propose(atLeastZero(lastYears.fld_RRSP_LLPRepay - repaidForStudies));
}

// Schedule 6: the workers benefit, and the advance payments of it.
#include "host/calculation/WorkersBenefit.h"
#include "core/T1.h"
#include "corvane/Texts.h"
#include "host/calculation/Steps.h"
#include "schedules/Sch6.h"
#include "slips/SmallSlips.h"

namespace {

using Answer = CTaxData_Form::Answer;

/** Whoever died in the second half of the year counts as if they had lived. */
bool livedHereAllYear(const TaxData_T1New& t1)
{
    const bool diedEarly = t1.IsDeceased() && t1.fld_DOD.IsBefore(QDate(TaxYear, 7, 1));
    return !t1.IsImmigrant() && !t1.IsEmmigrant() && !diedEarly;
}

/** What Schedule 6 has to know about the two people. */
void describeCouple(const TaxReturn& own, const TaxReturn* spouse, TaxData_Sch6& form)
{
    const auto& t1 = own.the<TaxData_T1New>();
    form.m_nProvince = own.info.province;
    form.m_nMaritalStatus = t1.fld_nMaritalStatus;
    form.m_bCommunalMember = t1.fld_m_bCommunal;

    form.m_bSpouseNotEligible = t1.fld_bSpouseNonResident || t1.IsSpouseImmigrant() || t1.IsSpouseEmigrant()
                                || (spouse && !livedHereAllYear(spouse->the<TaxData_T1New>()));
    for (const TaxData_Sch6* theirs : spouse ? spouse->all<TaxData_Sch6>() : std::vector<TaxData_Sch6*>())
        form.m_bSpouseNotEligible = form.m_bSpouseNotEligible || theirs->isExcludedByAnswers();

    constexpr int FirstAge = 19;                // but for those with a family of their own
    const bool hasSpouse = form.fld_38101 == Answer::Yes && form.mayHaveSpouse();
    const bool isTooYoung = t1.GetAge() >= 0 && t1.GetAge() < FirstAge && form.fld_38100 != Answer::Yes && !hasSpouse;
    form.m_bMayNotClaim = !livedHereAllYear(t1) || isTooYoung;
}

void fillWork(const TaxData_T1New& t1, const TaxData_Sch6::Column& person)
{
    person.employment = t1.fld_101 + t1.fld_104;
    person.scholarships = t1.fld_13010;
    person.business = 0;
    for (const auto* income : {&t1.fld_135, &t1.fld_137, &t1.fld_139, &t1.fld_141, &t1.fld_143})
        person.business = person.business + atLeastZero(*income);
    TaxReturn::propose(person.exemptWork, t1.fld_10105);            // people add what they earned on a reserve
    TaxReturn::propose(person.exemptIncome, t1.fld_10105);
}

/** People type the spouse's work where that return isn't in the file. */
void fillIncomes(const TaxReturn& own, const TaxReturn* spouse, TaxData_Sch6& form)
{
    const auto& t1 = own.the<TaxData_T1New>();
    const TaxData_Sch6::Column ofTaxpayer = form.taxpayer(), ofSpouse = form.spouse();
    fillWork(t1, ofTaxpayer);
    if (spouse)
        fillWork(spouse->the<TaxData_T1New>(), ofSpouse);
    ofTaxpayer.netIncome = t1.fld_236;
    ofTaxpayer.repayments = t1.fld_213 + t1.fld_ws_23200.fld_ws232_RDSP_repayment;
    ofTaxpayer.benefits = t1.fld_UUCB + t1.fld_125;
    ofSpouse.netIncome = t1.fld_SpouseF236;
    ofSpouse.repayments = t1.fld_SpouseUCCBRepayment + t1.fld_spouse_RDSP_repayment;
    ofSpouse.benefits = t1.fld_SpouseUUCB + t1.fld_spouse_RDSP_income;
}

/** Whoever claims the basic benefit settles both spouses' payments of it. */
void fillAdvancePayments(TaxReturn& own, const TaxReturn* spouse, TaxData_Sch6& form)
{
    using Slip = TaxData_Slip_RC210;
    const std::vector<Slip*> slips = own.all<Slip>();
    if (!slips.empty()) {
        form.setACWBAmounts(own.total(&Slip::box_10), own.total(&Slip::box_11));
        for (const auto& [claim, line] : {std::pair(&form.fld_38102, &form.fld_38120), {&form.fld_38103, &form.fld_38122}}) {
            if (*claim == Answer::Yes)
                own.supply(*line, line->value, slips[0]);           // so that nobody types there
        }
    }
    if (spouse && form.fld_38101 == Answer::Yes && form.fld_38102 == Answer::Yes)
        own.supply(form.fld_38121, spouse->total(&Slip::box_10), &spouse->the<TaxData_T1New>());
}

/** What Schedule 6 would give somebody who hasn't opened it. */
double possibleBenefit(const TaxReturn& own, const TaxReturn* spouse)
{
    const auto& all = own.info.dependants.dependants;
    const bool hasDependant = std::any_of(all.begin(), all.end(), [](const auto& dependant) { return dependant.isPresent(); });
    TaxData_Sch6 form;
    form.fld_38100 = hasDependant ? Answer::Yes : Answer::No;
    form.fld_38101 = own.the<TaxData_T1New>().HasSpouse() ? Answer::Yes : Answer::No;
    form.fld_38102 = Answer::Yes;
    describeCouple(own, spouse, form);
    fillIncomes(own, spouse, form);
    form.Calculate01();
    return form.fld_WITB;
}

}

void workersBenefit(TaxReturn& own, const TaxReturn* spouse)
{
    for (TaxData_Sch6* form : own.all<TaxData_Sch6>()) {
        describeCouple(own, spouse, *form);
        fillIncomes(own, spouse, *form);
        fillAdvancePayments(own, spouse, *form);
        form->Calculate01();
    }
    auto& t1 = own.the<TaxData_T1New>();
    if (own.info.province == Quebec)            // whose benefit people type
        return;
    own.supplyFrom(t1.fld_453, &TaxData_Sch6::fld_WITB);
    own.supplyFrom(t1.fld_41500, &TaxData_Sch6::fld_41500);
}

std::vector<TaxReturn::Message> adviceOnWorkersBenefit(const TaxReturn& own, const TaxReturn* spouse)
{
    std::vector<TaxReturn::Message> advice;
    const auto& t1 = own.the<TaxData_T1New>();
    const std::vector<TaxData_Sch6*> schedules = own.all<TaxData_Sch6>();
    const auto claimsBasic = [](const TaxData_Sch6* schedule) { return schedule->fld_38102 == Answer::Yes; };
    for (const TaxData_Sch6* schedule : schedules) {
        const std::vector<TaxData_Sch6*> theirs = spouse ? spouse->all<TaxData_Sch6>() : std::vector<TaxData_Sch6*>();
        if (own.info.province == Quebec)
            advice.push_back({&t1, &t1.fld_453, "Schedule 6 lacks the amounts of Quebec: please work out the workers benefit on paper and type"
                                                " it on line 45300.", false});
        else if (claimsBasic(schedule) && std::any_of(theirs.begin(), theirs.end(), claimsBasic))
            advice.push_back({schedule, &schedule->fld_38102, "Only one of you can claim the basic CWB: please answer question 38102 with No in"
                                                              " one of the two returns.", true});
        else if (claimsBasic(schedule) && schedule->m_bMayNotClaim)
            advice.push_back({schedule, &schedule->fld_38102, "There is no workers benefit for you: it is for people who lived in Canada all year"
                                                              " and were 19 or older, or had a family of their own.", false});
    }
    const bool hasSchedule = !schedules.empty() || (spouse && !spouse->all<TaxData_Sch6>().empty());
    if (!hasSchedule && own.info.province != Quebec && t1.fld_453.isBlank()) {
        const double benefit = possibleBenefit(own, spouse);
        if (isPresent(benefit))
            advice.push_back({&t1, &t1.fld_453, QString("You may get a workers benefit of %1: please open Schedule 6 with the arrow of line 45300,"
                                                        " or enter 0 there.").arg(dollars(benefit)), false});
    }
    return advice;
}

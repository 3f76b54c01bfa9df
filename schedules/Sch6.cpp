#include "schedules/Sch6.h"
#include "core/TaxYear.h"
#include "corvane/Filing.h"

namespace {

/** Lines 5, 10 and 12. */
void addUp(const TaxData_Sch6::Column& person)
{
    person.workingIncome = person.employment + person.scholarships + person.business + person.exemptWork;
    person.withRepayments = person.netIncome + person.exemptIncome + person.repayments;
    person.adjustedIncome = atLeastZero(person.withRepayments - person.benefits);
}

}

TaxData_Sch6::TaxData_Sch6() : CTaxData_Form(Sch6) {}

TaxData_Sch6::Column TaxData_Sch6::taxpayer()
{
    return {fld_101and104, fld_383, fld_selfemp_inc, fld_385, fld_after_385,
            fld_236, fld_388, fld_213, fld_after_213, fld_117, fld_after_117};
}

TaxData_Sch6::Column TaxData_Sch6::spouse()
{
    return {fld_spouse_101and104, fld_384, fld_spouse_selfemp_inc, fld_386, fld_38108,
            fld_spouse_236, fld_389, fld_spouse_213, fld_after_spouse_213, fld_spouse_117, fld_38110};
}

bool TaxData_Sch6::isExcludedByAnswers() const
{
    return fld_exclusion == Student ? fld_38100 == No : fld_exclusion == Prisoner || fld_exclusion == Diplomat;
}

void TaxData_Sch6::setACWBAmounts(double basic, double supplement)
{
    if (fld_38102 == Yes)
        fld_38120 = basic;
    if (fld_38103 == Yes)
        fld_38122 = supplement;
}

int TaxData_Sch6::Calculate01()
{
    if (!mayHaveSpouse())
        fld_38101 = No;
    if (fld_38101 == No)
        leaveOutSpouse();
    addUpIncome();
    calculateBasicBenefit();
    calculateSupplement();
    calculateAdvancePayments();
    return 0;
}

void TaxData_Sch6::leaveOutSpouse()
{
    fld_38104 = No;
    const Column person = spouse();
    for (auto* amount : {&person.employment, &person.scholarships, &person.business, &person.exemptWork, &person.netIncome,
                         &person.exemptIncome, &person.repayments, &person.benefits, &fld_38121})
        *amount = 0;
}

void TaxData_Sch6::addUpIncome()
{
    fld_overwrite5 = fld_overwrite5 && m_bCommunalMember;
    if (fld_overwrite5)
        fld_selfemp_inc = 0;
    if (fld_38105 != Yes)
        fld_385 = fld_386 = fld_388 = fld_389 = 0;
    fld_385.atMost(m_dExemptWorkingIncMax);
    fld_388.atMost(m_dExemptIncomeMax);
    addUp(taxpayer());
    addUp(spouse());
    fld_t1con_38108 = fld_38101 == Yes && fld_38108.isZero() ? 1.0 : fld_38108.value;
    fld_working_inc = fld_after_385 + fld_38108;                                // line 6
    fld_total_family_inc = fld_after_117 + fld_38110;                           // line 13

    const Column secondEarner = exceeds(fld_38108, fld_after_385) ? taxpayer() : spouse();
    const double exemption = std::min({secondEarner.workingIncome.value, secondEarner.adjustedIncome.value, Tax::SecondEarnerExemption});
    fld_2nd_earner_exemp = fld_38101 == Yes ? exemption : 0;                    // line 14
    fld_adjfamily_inc = atLeastZero(fld_total_family_inc - fld_2nd_earner_exemp);
}

/** Who leaves a question open counts as if they had said yes. */
static const Tax::WorkersBenefit::Amounts& amountsFor(const TaxData_Sch6& form)
{
    const Tax::WorkersBenefit& benefit = Tax::workersBenefit(form.m_nProvince);
    const bool isParent = form.fld_38100 != CTaxData_Form::No;
    if (form.fld_38101 == CTaxData_Form::No)
        return isParent ? benefit.singleParent : benefit.single;
    return isParent ? benefit.parents : benefit.couple;
}

void TaxData_Sch6::calculateBasicBenefit()
{
    const Tax::WorkersBenefit::Amounts& amounts = amountsFor(*this);
    fld_temp16 = fld_working_inc;
    fld_baseamt_1 = amounts.workingIncome;                                      // line 17
    fld_after_baseamt_1 = atLeastZero(fld_temp16 - fld_baseamt_1);
    fld_WITB_rate1 = amounts.rate;
    fld_temp20 = fld_after_baseamt_1 * fld_WITB_rate1;
    fld_temp21 = amounts.largest;
    fld_temp22 = std::min(fld_temp20.value, fld_temp21.value);

    fld_adjfamily_inc_1 = fld_adjfamily_inc;                                    // line 23
    fld_baseamt_2 = amounts.income;
    fld_after_baseamt_2 = atLeastZero(fld_adjfamily_inc_1 - fld_baseamt_2);
    fld_WITB_rate2 = amounts.reduction;
    fld_temp27 = fld_after_baseamt_2 * fld_WITB_rate2;
    const bool isClaimed = fld_38102 == Yes && isEligibleForCWB();
    fld_basicWITB = isClaimed ? atLeastZero(fld_temp22 - fld_temp27) : 0;       // line 28
}

void TaxData_Sch6::calculateSupplement()
{
    const Tax::WorkersBenefit& benefit = Tax::workersBenefit(m_nProvince);
    const Tax::WorkersBenefit::Amounts& amounts = amountsFor(*this);
    fld_after_385_1 = fld_after_385;                                            // line 29
    fld_baseamt_3 = benefit.supplementWorkingIncome;
    fld_after_baseamt_3 = atLeastZero(fld_after_385_1 - fld_baseamt_3);
    fld_dis_rate1 = amounts.supplementRate;
    fld_after_dis_rate1 = fld_after_baseamt_3 * fld_dis_rate1;
    fld_temp34 = std::min(fld_after_dis_rate1.value, benefit.largestSupplement);

    fld_adjfamily_inc_2 = fld_adjfamily_inc;                                    // line 35
    fld_baseamt_4 = amounts.supplementIncome;
    fld_after_baseamt_4 = atLeastZero(fld_adjfamily_inc_2 - fld_baseamt_4);
    const bool haveBoth = fld_38101 == Yes && fld_38104 == Yes;
    fld_dis_rate2 = haveBoth ? benefit.supplementReductionOfTwo : benefit.supplementReduction;
    fld_after_dis_rate2 = fld_after_baseamt_4 * fld_dis_rate2;
    if (fld_38103 != Yes)
        fld_temp34 = fld_after_dis_rate2 = 0;
    fld_dis_WITB = isEligibleForCWB() ? atLeastZero(fld_temp34 - fld_after_dis_rate2) : 0;
    fld_WITB = fld_basicWITB + fld_dis_WITB;                                    // line 42
}

void TaxData_Sch6::calculateAdvancePayments()
{
    fld_Line43 = std::max(fld_WITB.value, fld_basicWITB.value);
    if (spouseClaimsBasic())
        fld_38120 = fld_38121 = 0;
    fld_AfterF38121 = fld_38120 + fld_38121;                                    // line 46
    fld_AfterF38122 = fld_AfterF38121 + fld_38122;
    fld_41500 = std::min(fld_Line43.value, fld_AfterF38122.value);              // line 49
}

int TaxData_Sch6::Validate(unsigned char, std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    reportIf(fld_38101 == Yes && m_nMaritalStatus == Widowed && !fld_bEverMarriedAfterJune30, fld_bEverMarriedAfterJune30,
             "Please tick that you were married or living common-law at some time from July 1 to December 31, or answer question 38101 with"
             " No.");
    const auto claims = {&fld_38102, &fld_38103, &fld_38104};
    const auto open = std::ranges::find_if(claims, [](const CIntField* question) { return *question == NotAnswered; });
    reportIf(open == claims.end() ? nullptr : *open, "Please answer questions 38102, 38103 and 38104.");
    return reportIf.count();
}

bool TaxData_Sch6::isFirstPartInNetfile() const
{
    return fld_basicWITB.isPresent() || fld_WITB.isPresent() || fld_41500.isPresent();
}

void TaxData_Sch6::WriteNetfile(unsigned char, NetfileGenObjParamStru& filing)
{
    const auto fileAnswer = [&filing](const CIntField& answer) {
        NETFILE_NUMERIC_VALUE_Func(answer.line, answer == Yes ? 1 : 2, filing);
    };
    if (isFirstPartInNetfile()) {
        for (const auto* answer : {&fld_38100, &fld_38101, &fld_38102, &fld_38103})
            fileAnswer(*answer);
        if (fld_38101 == Yes)
            fileAnswer(fld_38104);
        if (fld_38105 == Yes || fld_38105 == No)
            fileAnswer(fld_38105);
        NETFILE_DOLLAR_FIELD_Func(fld_384.line, fld_384, filing);
        NETFILE_DOLLAR_FIELD_Func(fld_386.line, fld_386, filing);
        if (fld_38101 == Yes)
            NETFILE_DOLLAR_FIELD_IFZEROTHENONE_Func(fld_38108.line, fld_38108, filing);
        NETFILE_DOLLAR_FIELD_Func(fld_389.line, fld_389, filing);
        if (fld_38101 == Yes)
            NETFILE_DOLLAR_FIELD_Func(fld_38110.line, fld_38110, filing);
    }
    for (const auto* amount : {&fld_38120, &fld_38121, &fld_38122})
        NETFILE_DOLLARCENT_VALUE_Func(amount->line, *amount, filing);
}

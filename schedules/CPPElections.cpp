#include "schedules/CPPElections.h"

void CPPElectionForm::settleAnswers()
{
    const Questions asked = questions();
    for (CFloatField* month : {&fld_CPT30_Month, &fld_CPT30_Month2, &fld_372, &fld_374}) {
        month->atLeast(0);
        month->atMost(12);
    }
    if (!asked.cpt30) {
        fld_iCPT30Filed = NotAnswered;
        fld_CPT30_Month = fld_CPT30_Month2 = 0;
    }
    if (!asked.box372 && !asked.box374)
        fld_iSch8Filed = NotAnswered;
    if (!asked.box372)
        fld_372 = 0;
    if (!asked.box374)
        fld_374 = 0;
}

static int monthsBefore(double month) { return int(month - 1); }
int CPPElectionForm::monthsFrom(double month) const { return std::max(0, int(m_iLastMonth + 1 - month)); }

int CPPElectionForm::monthsOnWages(int months) const
{
    if (fld_iCPT30Filed == StoppedThisYear && fld_CPT30_Month.isPresent())
        return std::min(months, monthsBefore(fld_CPT30_Month));
    if (fld_iCPT30Filed == ResumedThisYear && fld_CPT30_Month2.isPresent())
        return std::min(months, monthsFrom(fld_CPT30_Month2));
    return fld_iCPT30Filed == StoppedBefore ? 0 : months;
}

int CPPElectionForm::monthsOnBusiness(int monthsOnWages) const
{
    const bool resumedWithCPT30 = fld_iCPT30Filed == ResumedThisYear && fld_CPT30_Month2.isPresent();
    if (fld_372.isPresent())
        return std::max(0, std::min(monthsOnWages, monthsBefore(fld_372)));
    if (fld_374.isPresent())
        return monthsFrom(fld_374);
    return fld_iSch8Filed == Stopped && !resumedWithCPT30 ? 0 : std::max(0, monthsOnWages);
}

int CPPElectionForm::monthsOfEarnings(int months, int coveredMonths, bool isForPartOfYear) const
{
    const bool leavesOutMonths = monthsOnBusiness(monthsOnWages(coveredMonths)) < coveredMonths;
    return isForPartOfYear && months > 0 && !leavesOutMonths ? 12 : months;
}

bool CPPElectionForm::hasMonthOnBusiness() const
{
    return (isF372Allowed() && fld_372.isPresent()) || (isF374Allowed() && fld_374.isPresent());
}

void CPPElectionForm::settleMonths(CFloatField& line, CBoolField& isOverwritten, bool mayOverwrite, int months)
{
    isOverwritten = isOverwritten && mayOverwrite;
    if (!isOverwritten)
        line = months;
    line.atMost(std::min(months, 12));
    line.atLeast(0);
}

void CPPElectionForm::checkWages(const ReportIf& reportIf) const
{
    if (!questions().cpt30)
        return;
    const char* const month = "Please enter the month from which on your Form CPT30 held, from 1 to 12.";
    reportIf(fld_iCPT30Filed == NotAnswered, fld_iCPT30Filed, QuestionOnCPT30);
    reportIf(fld_iCPT30Filed == StoppedThisYear && fld_CPT30_Month.isZero(), fld_CPT30_Month, month);
    reportIf(fld_iCPT30Filed == ResumedThisYear && fld_CPT30_Month2.isZero(), fld_CPT30_Month2, month);
    reportIf(fld_iCPT30Filed == StoppedThisYear && fld_372.isPresent() && !exceeds(fld_CPT30_Month, fld_372), fld_372,
             "Field 50372 can only be earlier than the month elected in form CPT30; if same, no need to claim field 50372.");
    reportIf(fld_iCPT30Filed == ResumedThisYear && fld_374.isPresent() && !exceeds(fld_CPT30_Month2, fld_374), fld_374,
             "Field 50374 can only be earlier than the month elected in form CPT30; if same, no need to claim field 50374.");
}

void CPPElectionForm::checkBusiness(const ReportIf& reportIf) const
{
    const bool isAnswered = fld_iSch8Filed >= 0;
    reportIf(!isAnswered && (fld_372.isPresent() || fld_374.isPresent()), fld_iSch8Filed,
             "Please answer whether you made an election or revocation for self-employment income in prior years in part 1.");
    reportIf(isAnswered && fld_372.isPresent() && !isF372Allowed(), fld_372, "Field 50372 is not allowed.");
    reportIf(isAnswered && fld_374.isPresent() && !isF374Allowed(), fld_374, "Field 50374 is not allowed.");
    reportIf(fld_372.isPresent() && fld_374.isPresent(), fld_374, "Field 50372 and 50374 cannot be claimed at the same time.");
}

void CPPElectionForm::askForMonthToStop(const ReportIf& reportIf, const char* question) const
{
    const CField* place = &fld_iSch8Filed;
    if (fld_iSch8Filed == NotStopped)
        place = &fld_372;
    reportIf(questions().box372 && fld_372.isBlank(), *place, question);
}

void CPPElectionForm::Warning(std::list<CString>& messages)
{
    if (fld_iCPT30Filed == StoppedThisYear)
        askForMonthToStop({*this, messages}, "If you want to stop contributing for your business earlier than for your wages, please enter"
                                             " the month in field 50372, otherwise 0.");
}

void CPPElectionForm::fileWages(const CFloatField& paid, const CFloatField& secondPaid, const CFloatField& wages,
                                NetfileGenObjParamStru& filing)
{
    constexpr double InPlaceOfZero = 0.01;
    NETFILE_DOLLARCENT_VALUE_Func(paid.line, paid.isZero() ? InPlaceOfZero : paid.value, filing);
    NETFILE_DOLLARCENT_VALUE_Func(secondPaid.line, secondPaid, filing);
    NETFILE_DOLLAR_FIELD_IFZEROTHENONE_Func(wages.line, wages, filing);
}

/** The earnings of the whole year, or 1 for none and for a loss. */
void CPPElectionForm::fileAgencyIncome(const CFloatField& business, double ofYear, NetfileGenObjParamStru& filing)
{
    NETFILE_DOLLAR_VALUE_IFZEROTHENONE_Func(business.line, isPresent(-business) ? 1 : ofYear, filing);
}

void CPPElectionForm::fileMonths(NetfileGenObjParamStru& filing) const
{
    const std::pair<const CFloatField*, bool> boxes[] = {{&fld_372, isF372Allowed()}, {&fld_374, isF374Allowed()}};
    for (const auto& [box, isAllowed] : boxes) {
        if (isAllowed && *box > 0.5)
            NETFILE_STRING_VALUE_Func(box->line, 0, qPrintable(QString::asprintf("%02d", int(*box + 0.1))), filing);
    }
}

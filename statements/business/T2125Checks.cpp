#include "corvane/Texts.h"
#include "statements/business/T2125.h"

int TaxData_T2125_New::Validate(unsigned char, std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    reportIf(!isBusiness() && !isProfessional(), fld_IsBusiOrProf,
             "Please choose business income on page 1 or, if you are a doctor, lawyer, accountant or the like, professional income.");
    reportIf(fld_businessname.value.isEmpty(), fld_businessname, "Please enter the business name.");
    reportIf(fld_businessname.value.size() > LongestBusinessName, fld_businessname,
             "Please shorten the business name to no more than 24 letters.");
    const std::vector<Owner> others = owners();
    const ActivityTexts texts = {
        .noAddress = "Please enter the address, city, province and postcode of the business.",
        .wrongCharacters = "Business name/address, business number, partnership ID and tax shelter ID have invalid characters.",
        .wrongAddress = "Business address or city name is invalid.",
        .wrongCharactersOfPartner = "Partner's name has invalid characters.",
        .longNameOfPartner = "Please shorten the first and last name of co-owner %d to 30 letters each.",
    };
    checkActivity(reportIf, activity, others, texts);
    reportIf(int(internet.fld_websites) != internet.addresses(), internet.fld_websites,
             "Please correct the number of websites: it isn't that of the addresses below it.");
    reportIf(fld_8000 <= -Present, isBusiness() ? fld_busi_gst : fld_prof_gst, "Field 8000 on page 1 cannot be negative.");
    checkPercentages(reportIf, others, texts);
    capitalCost.checkClasses(reportIf);
    return reportIf.count();
}

namespace {

void askForReconciliation(const ReportIf& reportIf, const Reconciliation& year, const Activity& activity, bool hasEnded)
{
    const bool isAlternative = year.uses(Reconciliation::Alternative);
    const double lastYears = std::max(year.fld_4_e.value, year.fld_5_j.value);
    const bool hasDays = year.fld_2E.isPresent() && year.fld_2F.isPresent();
    const bool endsWithYear = activity.end.value == QDate(TaxYear, 12, 31);
    const bool goesOn = !endsWithYear && !hasEnded && activity.end.IsValid();
    reportIf(goesOn && !year.fld_bT1139, activity.isLastYear,
             "Please correct the fiscal period, which doesn't end on December 31, mark this as the last year of the business if it ended,"
             " or include Form T1139.");
    reportIf(!goesOn && !year.fld_bT1139 && isPresent(lastYears), year.fld_bT1139,
             "Please include Form T1139. Without it, last year's additional business income of %s is taxed twice.",
             dollars(lastYears).toUtf8().constData());
    reportIf(endsWithYear && isAlternative && !isPresent(lastYears), year.fld_bT1139,
             "The fiscal period ends on December 31. Please take Form T1139 out, or choose its Part 5.");
    reportIf(endsWithYear && isAlternative && isPresent(lastYears), year.fld_ws_iPart1,
             "The fiscal period ends on December 31. Please choose Part 5 of Form T1139.");
    if (!goesOn || !isAlternative)
        return;
    reportIf(!hasDays, year.fld_2E.isPresent() ? year.fld_2F : year.fld_2E,
             "Please enter the days in Part 2 of Form T1139. Without them, it has no additional business income.");
    reportIf(year.fld_AmtB.isPresent() && !year.fld_AddBusiIncome.isEntered(), year.fld_AddBusiIncome,
             "Please enter the additional business income of %s on line D of Form T1139.", dollars(year.fld_AmtB).toUtf8().constData());
    reportIf(hasDays && exceeds(year.fld_AddBusiIncome, year.fld_AmtB), year.fld_AddBusiIncome,
             "Line D of Form T1139 is more than the additional business income of %s. Please correct it.",
             dollars(year.fld_AmtB).toUtf8().constData());
}

}

void TaxData_T2125_New::Warning(std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    const CFloatField& other = isProfessional() ? fld_ws_busi_sales.fld_ws_a : fld_ws_prof_fee.fld_ws_a;
    reportIf(fld_IsBusiOrProf >= 0 && !other.isZero(), fld_IsBusiOrProf,
             "Please move the %s that you entered as %s income, or clear it: it doesn't count, since you chose %s income.",
             dollars(other).toUtf8().constData(), isProfessional() ? "business" : "professional",
             isProfessional() ? "professional" : "business");
    reportIf(isFilledIn && fld_8300.isPresent() && fld_8500.isZero() && !fld_8500.isEntered(), fld_8500,
             "Please enter the closing inventory on line 8500, or 0 if nothing is left.");
    askForDetails(reportIf, expenses[8710], fld_8230, {areas.equipmentBought.rows, areas.buildingsBought.rows});
    askForReconciliation(reportIf, reconciliation, activity, hasEnded());
}

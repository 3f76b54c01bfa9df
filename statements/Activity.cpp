#include "statements/Activity.h"
#include "statements/CapitalCost.h"
#include "statements/IndustryCodes.h"
#include <cmath>

using Element = ActivityElement;

const Element Element::Rental{"sfd:RealEstateRentalData", nullptr, "sfd:BusinessAddress", {Numbers, Period, Partnership, Address}};
const Element Element::Business{"sfd:BusinessActivityData", "sfd:BusinessName", "sfd:BusinessAddress",
                                {Method, Numbers, Name, Partnership, Address, Period}};
const Element Element::Professional{"sfd:ProfessionalActivityData", Business.name, Business.address, Business.parts};
const Element Element::Farming{"sfd:FarmingActivityData", "sfd:FarmName", "sfd:FarmAddress", Business.parts};
const Element Element::AgriStability{"sfd:AgriStabilityAgriInvestProgramFarmingData", nullptr, "sfd:FarmAddress",
                                     {Numbers, Partnership, Address, Period}};
const Element Element::Fishing{"sfd:FishingActivityData", "sfd:BoatName", nullptr, {Method, Numbers, Name, Partnership, Period}};

/** A year later, where the end of a month remains one. */
static QDate endOfNextPeriod(const QDate& end)
{
    const QDate later = end.addYears(1);
    const bool endsWithMonth = end.day() == end.daysInMonth();
    return QDate(later.year(), later.month(), endsWithMonth ? later.daysInMonth() : later.day());
}

void startNextPeriod(const Activity& activity)
{
    if (!activity.end.IsValid())
        return;
    const QDate end = activity.end;
    activity.begin = end.addDays(1);
    activity.end = endOfNextPeriod(end);
}

int daysOfNextPeriod(const Activity& activity)
{
    const QDate end = activity.end;
    return end.isValid() ? int(end.daysTo(endOfNextPeriod(end))) : 0;
}

double partOfYear(const Activity& activity)
{
    constexpr double DaysOfYear = 365;                      // leap years too, by the Income Tax Regulations
    const QDate begin = activity.begin, end = activity.end;
    const bool isPeriod = begin.isValid() && end.isValid() && begin <= end;
    return isPeriod ? std::min(1.0, (begin.daysTo(end) + 1) / DaysOfYear) : 1;
}

void askForFirstDay(const ReportIf& reportIf, const Activity& activity, const CapitalCost& property)
{
    const bool isAllNew = std::ranges::all_of(property.classes, [](const ClassRow& row) { return row.fld_a_UCC1.isZero(); });
    const bool countsByDay = exceeds(property.fld_a_cca, property.fld_total_immExp);
    reportIf(isAllNew && countsByDay && !activity.begin.isEntered(), activity.begin,
             "Property is written off only from the day on which the business began. If that was this year, please enter it as the first"
             " day of the fiscal period.");
}

static CString textOf(const CStringField* field) { return field ? field->value : CString(); }

CString filedAddress(const Activity& activity) { return (textOf(activity.street) + ' ' + textOf(activity.town)).trimmed(); }

CString filedPercent(double percent, int decimals, int digits)
{
    constexpr double LostInBinary = 0.05;           // 19.99 times 100 lies below 1999
    return QString::number(int(percent * std::pow(10, decimals) + LostInBinary)).rightJustified(digits, '0');
}

void writeAddress(CString& xml, const char* element, const Activity& activity)
{
    const CString street = filedAddress(activity), postalCode = textOf(activity.postalCode);
    if (street.isEmpty() || postalCode.trimmed().isEmpty())
        return;
    writeXMLOpenTagString(xml, element);
    writeXMLString(xml, "comm:BusinessAddressStreetText", street);
    writeXMLString(xml, "comm:AddressPostalCode", GetCARawPostcode(postalCode));
    writeXMLCloseTagString(xml, element);
}

namespace {

void writePart(CString& xml, Element::Part part, const Element& element, const Activity& activity, bool isCash)
{
    switch (part) {
    case Element::Method:
        writeXMLString(xml, "sfd:AccountingMethodCode", isCash ? "2" : "1");
        break;
    case Element::Numbers:
        writeXMLString(xml, "sfd:BusinessNumber", activity.businessNumber);
        writeXMLString(xml, "sfd:NAICSCode", activity.industryCode);
        break;
    case Element::Name:
        writeXMLString(xml, element.name, activity.name);
        break;
    case Element::Partnership:
        writeXMLString(xml, "sfd:PartnershipNumber", activity.partnershipNumber);
        writeXMLString(xml, "sfd:TaxShelterNumber", textOf(activity.taxShelterNumber));
        break;
    case Element::Address:
        writeAddress(xml, element.address, activity);
        break;
    case Element::Period:
        writeXMLString(xml, "sfd:FiscalPeriodStartDate", GetDateStr(activity.begin));
        writeXMLString(xml, "sfd:FiscalPeriodEndDate", GetDateStr(activity.end));
        break;
    }
}

void writePartner(CString& xml, const Owner& partner)
{
    writeXMLOpenTagString(xml, "sfd:PartnerCoOwnerData");
    writeXMLOpenTagString(xml, "sfd:PartnerName");
    if (!partner.isCompany())
        writeXMLString(xml, "comm:GivenName", partner.firstName);
    writeXMLString(xml, "comm:FamilyName", partner.isCompany() ? *partner.company : partner.lastName);
    writeXMLCloseTagString(xml, "sfd:PartnerName");
    if (partner.programNumber)
        writeXMLString(xml, "sfd:PartnerPIN", *partner.programNumber);
    writeXMLString(xml, "sfd:PartnerBusinessOwnershipPercent", filedPercent(partner.percent, 4, 6));
    writeXMLCloseTagString(xml, "sfd:PartnerCoOwnerData");
}

}

void writeOwnership(CString& xml, const Activity& activity, const std::vector<Owner>& partners)
{
    const bool isShared = exceeds(100, activity.share);
    if (isShared)
        writeXMLString(xml, "sfd:BusinessOwnershipPercent", filedPercent(activity.share, 2, 4));
    if (activity.isLastYear)
        writeXMLString(xml, "sfd:FinalBusinessYearIndicator", "1");
    for (const Owner& partner : partners) {
        if (isShared && !partner.percent.isZero())
            writePartner(xml, partner);
    }
}

void openActivity(const ActivityElement& element, const Activity& activity, bool isCash, const std::vector<Owner>& partners,
                  NetfileGenObjParamStru& filing)
{
    writeXMLOpenTagString(filing.text, element.element);
    for (const Element::Part part : element.parts)
        writePart(filing.text, part, element, activity, isCash);
    writeOwnership(filing.text, activity, partners);
}

void FileAmounts::operator()(std::initializer_list<const CFloatField*> amounts) const
{
    for (const CFloatField* amount : amounts)
        NETFILE_DOLLAR_FIELD_Func(amount->line, *amount, filing);
}

void FileAmounts::operator()(const AmountTable& table) const
{
    for (const AmountTable::Entry& each : table)
        (*this)({&each.amount});
}

void FileAmounts::always(const CFloatField& amount) const { NETFILE_DOLLAR_FIELD_IFZEROTHENONE_Func(amount.line, amount, filing); }

void checkNumbers(const ReportIf& reportIf, const Activity& activity)
{
    const auto check = [&reportIf](const CStringField& number, bool (*isRight)(const QString&), const char* message) {
        reportIf(!number.IsEmptyIfRemoveBlank() && !isRight(number.GetTrimedString()), number, message);
    };
    check(activity.businessNumber, CheckGSTAccountNumber, "Business number has the format of 123456789RT0001.");
    if (activity.taxShelterNumber)
        check(*activity.taxShelterNumber, CheckTaxShelterNumber, "Tax shelter number has the format of TS999999.");
    check(activity.partnershipNumber, CheckPartnershipNumber, "Partnership ID is a 9 digit number.");
}

const CStringField* firstOf(const std::vector<const CStringField*>& texts, const std::function<bool(const CStringField&)>& isWrong)
{
    const auto found = std::find_if(texts.begin(), texts.end(), [&isWrong](const CStringField* text) { return text && isWrong(*text); });
    return found == texts.end() ? nullptr : *found;
}

void checkPeriod(const ReportIf& reportIf, const Activity& activity, const char* message)
{
    const QDate &begin = activity.begin, &end = activity.end;
    const bool canBegin = begin.year() == TaxYear - 1 || begin.year() == TaxYear;
    const bool canEnd = end.year() == TaxYear || end.year() == TaxYear + 1;
    reportIf(!canBegin || !canEnd || begin >= end || GetMonthsBetween(begin, end) > 12, canBegin ? activity.end : activity.begin, message);
}

namespace {

void checkAddress(const ReportIf& reportIf, const Activity& activity, const char* noAddress)
{
    reportIf(firstOf({activity.street, activity.town, activity.postalCode}, &CStringField::IsEmptyIfRemoveBlank), noAddress);
    reportIf(!activity.postalCode->IsEmptyIfRemoveBlank() && !CheckCAPostCode(*activity.postalCode), *activity.postalCode,
             WrongPostalCode);
}

void checkCharacters(const ReportIf& reportIf, const Activity& activity, const std::vector<Owner>& partners, const ActivityTexts& texts)
{
    const auto isReserved = [&texts](const CStringField& text) { return StringHasChars(text, texts.reserved); };
    const CStringField* const reserved =
        firstOf({&activity.partnershipNumber, activity.taxShelterNumber, &activity.name, activity.street, activity.town}, isReserved);
    const CStringField* const address =
        firstOf({activity.street, activity.town}, [](const CStringField& text) { return !CheckAddress(text); });
    reportIf(reserved, texts.wrongCharacters);
    if (texts.wrongAddress || !reserved)
        reportIf(address, texts.wrongAddress ? texts.wrongAddress : texts.wrongCharacters);
    for (const Owner& partner : partners) {
        if (reportIf(firstOf({&partner.firstName, &partner.lastName}, isReserved), texts.wrongCharactersOfPartner))
            break;
    }
}

}

void checkActivity(const ReportIf& reportIf, const Activity& activity, const std::vector<Owner>& partners, const ActivityTexts& texts)
{
    checkNumbers(reportIf, activity);
    if (texts.noAddress)
        checkAddress(reportIf, activity, texts.noAddress);
    reportIf(!CheckNAICS(activity.industryCode), activity.industryCode, NoIndustryCode);
    checkPeriod(reportIf, activity, WrongPeriod);
    checkCharacters(reportIf, activity, partners, texts);
}

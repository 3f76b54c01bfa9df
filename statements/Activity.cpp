#include "statements/Activity.h"
#include "corvane/Filing.h"
#include "statements/IndustryCodes.h"
#include <cmath>

using Has = ActivityElement;

const Has Has::Rental{"sfd:RealEstateRentalData", nullptr, "sfd:BusinessAddress", {Numbers, Period, Partnership, Address}};
const Has Has::Business{"sfd:BusinessActivityData", "sfd:BusinessName", "sfd:BusinessAddress",
                        {Method, Numbers, Name, Partnership, Address, Period}};
const Has Has::Professional{"sfd:ProfessionalActivityData", Business.name, Business.address, Business.parts};
const Has Has::Farming{"sfd:FarmingActivityData", "sfd:FarmName", "sfd:FarmAddress", Business.parts};
const Has Has::AgriStability{"sfd:AgriStabilityAgriInvestProgramFarmingData", nullptr, "sfd:FarmAddress",
                             {Numbers, Partnership, Address, Period}};
const Has Has::Fishing{"sfd:FishingActivityData", "sfd:BoatName", nullptr, {Method, Numbers, Name, Partnership, Period}};

void startNextPeriod(const Activity& activity)
{
    if (!activity.end.IsValid())
        return;
    activity.begin = activity.end.value.addDays(1);
    activity.end = activity.begin.value.addYears(1).addDays(-1);
}

CString filedPercent(double percent, int decimals, int digits)
{
    constexpr double LostInBinary = 0.05;           // 19.99 times 100 lies below 1999
    return QString::number(int(percent * std::pow(10, decimals) + LostInBinary)).rightJustified(digits, '0');
}

namespace {

void writeAddress(CString& xml, const char* element, const Activity& activity)
{
    const CString street = activity.street.value + ' ' + activity.town;
    if (street.trimmed().isEmpty() || activity.postalCode.IsEmptyIfRemoveBlank())
        return;
    writeXMLOpenTagString(xml, element);
    writeXMLString(xml, "comm:BusinessAddressStreetText", street);
    writeXMLString(xml, "comm:AddressPostalCode", GetCARawPostcode(activity.postalCode));
    writeXMLCloseTagString(xml, element);
}

void writePart(CString& xml, Has::Part part, const Has& element, const Activity& activity, bool isCash)
{
    switch (part) {
    case Has::Method:
        writeXMLString(xml, "sfd:AccountingMethodCode", isCash ? "2" : "1");
        break;
    case Has::Numbers:
        writeXMLString(xml, "sfd:BusinessNumber", activity.businessNumber);
        writeXMLString(xml, "sfd:NAICSCode", activity.industryCode);
        break;
    case Has::Name:
        writeXMLString(xml, element.name, activity.name);
        break;
    case Has::Partnership:
        writeXMLString(xml, "sfd:PartnershipNumber", activity.partnershipNumber);
        writeXMLString(xml, "sfd:TaxShelterNumber", activity.taxShelterNumber);
        break;
    case Has::Address:
        writeAddress(xml, element.address, activity);
        break;
    case Has::Period:
        writeXMLString(xml, "sfd:FiscalPeriodStartDate", GetDateStr(activity.begin));
        writeXMLString(xml, "sfd:FiscalPeriodEndDate", GetDateStr(activity.end));
        break;
    }
}

void writePartner(CString& xml, const Partner& partner)
{
    writeXMLOpenTagString(xml, "sfd:PartnerCoOwnerData");
    writeXMLOpenTagString(xml, "sfd:PartnerName");
    writeXMLString(xml, "comm:GivenName", partner.fld_coowner_name);
    writeXMLString(xml, "comm:FamilyName", partner.fld_coowner_lastname);
    writeXMLCloseTagString(xml, "sfd:PartnerName");
    writeXMLString(xml, "sfd:PartnerBusinessOwnershipPercent", filedPercent(partner.fld_coowner_percent, 4, 6));
    writeXMLCloseTagString(xml, "sfd:PartnerCoOwnerData");
}

}

void openActivity(const ActivityElement& element, const Activity& activity, bool isCash, std::span<const Partner> partners,
                  NetfileGenObjParamStru& filing)
{
    CString& xml = filing.text;
    const bool isShared = exceeds(100, activity.share);
    writeXMLOpenTagString(xml, element.element);
    for (const Has::Part part : element.parts)
        writePart(xml, part, element, activity, isCash);
    if (isShared)
        writeXMLString(xml, "sfd:BusinessOwnershipPercent", filedPercent(activity.share, 2, 4));
    if (activity.isLastYear)
        writeXMLString(xml, "sfd:FinalBusinessYearIndicator", "1");
    for (const Partner& partner : partners) {
        if (isShared && !partner.fld_coowner_percent.isZero())
            writePartner(xml, partner);
    }
}

void checkNumbers(const ReportIf& reportIf, const Activity& activity)
{
    const auto isWrong = [](const CStringField& number, bool (*isRight)(const QString&)) {
        return !number.IsEmptyIfRemoveBlank() && !isRight(number.GetTrimedString());
    };
    reportIf(isWrong(activity.businessNumber, CheckGSTAccountNumber), activity.businessNumber,
             "Business number has the format of 123456789RT0001.");
    reportIf(isWrong(activity.taxShelterNumber, CheckTaxShelterNumber), activity.taxShelterNumber,
             "Tax shelter number has the format of TS999999.");
    reportIf(isWrong(activity.partnershipNumber, CheckPartnershipNumber), activity.partnershipNumber,
             "Partnership ID is a 9 digit number.");
}

bool isFiscalPeriod(const QDate& begin, const QDate& end)
{
    return (begin.year() == TaxYear - 1 || begin.year() == TaxYear) && (end.year() == TaxYear || end.year() == TaxYear + 1)
           && begin < end && GetMonthsBetween(begin, end) <= 12;
}

namespace {

const CStringField* withReservedCharacters(std::initializer_list<const CStringField*> texts)
{
    const auto found = std::find_if(texts.begin(), texts.end(), [](const auto* text) { return StringHasChars(*text, "|@%^:;\"?~"); });
    return found == texts.end() ? nullptr : *found;
}

}

void checkActivity(const ReportIf& reportIf, const Activity& activity, std::span<const Partner> partners, const ActivityTexts& texts)
{
    const auto& [name, businessNumber, industryCode, partnershipNumber, taxShelterNumber, street, town, postalCode, begin, end, share,
                 isLastYear] = activity;
    checkNumbers(reportIf, activity);
    reportIf(street.IsEmptyIfRemoveBlank() || town.IsEmptyIfRemoveBlank(), street.IsEmptyIfRemoveBlank() ? street : town,
             texts.noAddress);
    reportIf(!CheckCAPostCode(postalCode), postalCode, "Postal code should be in format of ANA NAN, leaving a space in the middle.");
    reportIf(!CheckNAICS(industryCode), industryCode, "The industry code %s is empty or invalid.", industryCode.value.toUtf8().constData());
    reportIf(!isFiscalPeriod(begin, end), begin, texts.wrongPeriod);
    reportIf(share.isZero(), share, texts.noShare);
    if (const CStringField* wrong = withReservedCharacters({&partnershipNumber, &taxShelterNumber, &name, &street, &town}))
        reportIf(true, *wrong, texts.wrongCharacters);
    reportIf(!CheckAddress(street) || !CheckAddress(town), CheckAddress(street) ? town : street, texts.wrongAddress);
    for (const Partner& partner : partners) {
        const CStringField* wrong = withReservedCharacters({&partner.fld_coowner_name, &partner.fld_coowner_lastname});
        if (wrong && reportIf(true, *wrong, texts.wrongCharactersOfPartner))
            break;
    }
}

void checkPercentages(const ReportIf& reportIf, const Activity& activity, std::span<const Partner> partners)
{
    const char* const noPercentage = "Tax payer's ownership or partner's ownership percentage can NOT be zero.";
    double total = activity.share;
    for (const Partner& partner : partners)
        total += partner.fld_coowner_percent;
    reportIf(exceeds(total, 100), activity.share, "The total of partners' ownership percentage is more than 100%.");
    for (const Partner& partner : partners) {
        const bool hasName = !partner.fld_coowner_name.IsEmptyIfRemoveBlank() || !partner.fld_coowner_lastname.IsEmptyIfRemoveBlank();
        reportIf(hasName && partner.fld_coowner_percent.isZero(), partner.fld_coowner_percent, noPercentage);
    }
    reportIf(activity.share.isZero(), activity.share, noPercentage);
    for (const Partner& partner : partners) {
        if (!partner.fld_coowner_percent.isPresent())
            continue;
        constexpr int Longest = 30;
        const CStringField &first = partner.fld_coowner_name, &last = partner.fld_coowner_lastname;
        reportIf(last.IsEmptyIfRemoveBlank(), last, "Partner's firstname or lastname, or business name is missing at row %d.",
                 partner.number);
        reportIf(first.value.size() > Longest || last.value.size() > Longest, first.value.size() > Longest ? first : last,
                 "Make sure co-owner %d first/last name length is less than 30 characters", partner.number);
    }
}

/*
 * Checks an address part by part and reports through the caller's reportIf. The country number
 * decides which regions, postal code pattern and wording apply. The checks are joined with ||, so
 * the first one for which reportIf returns true keeps the later ones from being reported.
 */
#include "corvane/Address.h"
#include "corvane/Checkers.h"

namespace {

bool isPostalCode(const QString& code, int country)
{
    switch (country) {
    case Canada: return CheckCAPostCode(code);
    case UnitedStates: return CheckUSPostCode(code);
    default: return true;                               // some countries have none
    }
}

}

void validateAddr2(const ReportIf& reportIf, const AddressFields& address, const char* message, const char* whatIsThere)
{
    const auto& [street, city, province, country, countryCode, postalCode] = address;
    const auto regions = regionsOf(country);
    constexpr int LettersOfCountry = 3;
    // Blank text needs a test of its own, since CheckAddress and CheckCityName both accept empty
    // text.
    const auto isMissingOrWrong = [&](const CStringField& text, bool (*isValid)(const QString&)) {
        return text.IsEmptyIfRemoveBlank() || !isValid(text);
    };
    // A country without a code in the table passes only with three ASCII letters in countryCode.
    const bool isCountryWrong = !*codeOf(Global_Countries_Info, country) && !IsAlphabeticString(countryCode, LettersOfCountry);
    const auto lacks = [&](bool isWrong, const CField& field, const char* part) {       // one at a time
        return reportIf(isWrong, field, message, part, whatIsThere);
    };
    lacks(isMissingOrWrong(street, CheckAddress), street, "street") || lacks(isMissingOrWrong(city, CheckCityName), city, "city")
        || lacks(!regions.empty() && !*codeOf(regions, province), province, country == Canada ? "province" : "state")
        || lacks(isCountryWrong, countryCode, "country")
        || lacks(!isPostalCode(postalCode, country), postalCode, country == UnitedStates ? "ZIP code" : "postal code");
}

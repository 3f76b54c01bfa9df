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
    const auto isMissingOrWrong = [&](const CStringField& text, bool (*isValid)(const QString&)) {
        return text.IsEmptyIfRemoveBlank() || !isValid(text);
    };
    reportIf(isMissingOrWrong(street, CheckAddress), street, message, "Address", whatIsThere);
    reportIf(isMissingOrWrong(city, CheckCityName), city, message, "City", whatIsThere);
    reportIf(!regions.empty() && !*codeOf(regions, province), province, message, country == Canada ? "Province" : "State", whatIsThere);
    reportIf(!*codeOf(Global_Countries_Info, country) && !IsAlphabeticString(countryCode, LettersOfCountry), countryCode, message,
             "Country", whatIsThere);
    reportIf(!isPostalCode(postalCode, country), postalCode, message, country == UnitedStates ? "ZIP code" : "Postal code", whatIsThere);
}

#pragma once
#include "corvane/Form.h"
#include "corvane/Places.h"

/** Where a form keeps an address in any country. */
struct AddressFields {
    const CStringField &street, &city;
    const CIntField &province, &country;                // their numbers in corvane/Places.h
    const CStringField &countryCode;                    // also of a country that isn't listed there
    const CStringField &postalCode;
};

/**
 * Reports what is missing or wrong in an address that has to be filed. The message has two places: for the part of the address, and for
 * what is there.
 */
CORVANE_API void validateAddr2(const ReportIf& reportIf, const AddressFields& address, const char* message, const char* whatIsThere);

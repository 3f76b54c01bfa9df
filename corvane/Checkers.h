#pragma once
#include "corvane/CString.h"
#include "corvane/Export.h"
#include "corvane/Places.h"
#include <QDate>

// What is typed into identification fields. Each answers true for an acceptable text and leaves the text as it is.

CORVANE_API bool CheckName(const QString& name);                // also when empty
CORVANE_API bool CheckSpouseName(const QString& name);          // also when empty
CORVANE_API bool CheckSIN(const QString& number);               // nine digits, nothing else; the last one is a check digit
CORVANE_API bool isNumericStr(const QString& text);             // digits alone, also when empty
CORVANE_API bool IsAlphabeticString(const QString& text, int length);       // so many letters without accents, as in codes
CORVANE_API bool CheckCAPostCode(const QString& code);          // "A1A 1A1"
constexpr char WrongPostalCode[] = "Please enter the postal code, such as K1A 0B1.";
CORVANE_API bool CheckUSPostCode(const QString& code);          // "12345" or "12345-6789"
CORVANE_API bool CheckAddrCO(const QString& line);              // also when empty
CORVANE_API bool CheckAddress(const QString& line);             // also when empty
CORVANE_API bool CheckCityName(const QString& name);            // also when empty
CORVANE_API bool checkEmail(const QString& address);
CORVANE_API bool StringHasChars(const QString& text, const char* characters);       // any of them

// The numbers of businesses
CORVANE_API bool CheckGSTAccountNumber(const QString& number);          // "123456789RT0001"
CORVANE_API bool CheckTaxShelterNumber(const QString& number);          // "TS123456"
CORVANE_API bool CheckPartnershipNumber(const QString& number);         // nine digits
CORVANE_API bool CheckPartnershipIDOrFileID(const QString& number);     // that, or an earlier one such as "HA1234567"
CORVANE_API bool CheckNISAPIN(const QString& number);                   // eight digits: of a farmer in AgriStability and AgriInvest

/** How many months a period reaches into, counted from its first day: a calendar year has 12, and a day more makes 13. */
CORVANE_API int GetMonthsBetween(const QDate& begin, const QDate& end);

// Phone numbers come as the input mask leaves them: "(416)-5550123", or "()-" and "(000)-0000000" when nothing was typed.
CORVANE_API bool ChkPhoneStrHasSomething(const QString& phone);
CORVANE_API bool CheckPhoneFlatEditNumber(const QString& phone);
CORVANE_API CString GetRawPhoneStr(const QString& phone);       // its digits

// Postal codes as filings have them, without a blank or hyphen: "K1A0B1", "123456789"
CORVANE_API CString GetCARawPostcode(const QString& code);
CORVANE_API CString GetUSRawPostcode(const QString& code);

// What people type, in the form that fields hold. What can't be put into it stays as it is.

CORVANE_API QString shapeSIN(const QString& typed);             // "046 454 286" is "046454286"
CORVANE_API QString shapeCAPostCode(const QString& typed);      // "k1a0b1" is "K1A 0B1"
CORVANE_API QString shapeBusinessNumber(const QString& typed);  // "123456789 rt 0001" is "123456789RT0001"
CORVANE_API QString shapeAddress(const QString& typed);         // "12 Main St." is "12 Main St", since a filed one ends in no full stop
CORVANE_API QString shapeYearAndMonth(const QString& typed);    // "2024/9" and "202409" are "24-09"

/** Which province a postal code belongs to. */
class CORVANE_API CPostCodeInfo {
public:
    static const CPostCodeInfo& GetInstance();
    int ProvFromPostCode(const QString& code) const;            // 0 for none
    bool IsPostCodeFromProv(const QString& code, ENUMTYPE_PROVINCE province) const;     // also when either is missing
};

/*
 * Decides whether typed text has the form of a name, number, code or address line, and brings near
 * misses into that form. The shape functions come first: they remove blanks, hyphens or a final
 * period that the checks would refuse. Most of them return the typed text unchanged if the result
 * still doesn't fit, so that a later check sees what was typed. Empty text passes for names,
 * cities and address lines, but not for numbers of a fixed length. Patterns are static, so each is
 * built once.
 */
#include "corvane/Checkers.h"
#include <QRegularExpression>

namespace {

/** A pattern that the whole text must match. */
QRegularExpression whole(const char* pattern) { return QRegularExpression(QRegularExpression::anchoredPattern(pattern)); }

bool matches(const QString& text, const QRegularExpression& pattern) { return pattern.match(text).hasMatch(); }

bool startsAndEndsAlphanumeric(const QString& text)
{
    // Without composing, a final accented letter could end in a combining mark, which is neither
    // letter nor number.
    const QString composed = text.normalized(QString::NormalizationForm_C);         // an accent may be a character of its own
    return composed.isEmpty() || (composed.front().isLetterOrNumber() && composed.back().isLetterOrNumber());
}

}

bool CheckName(const QString& name)
{
    // The optional group lets a single letter pass, yet a longer name can't end in a blank, hyphen
    // or apostrophe.
    static const auto lettersBlanksHyphens = whole("\\p{L}([\\p{L}\\p{M} '’-]*[\\p{L}\\p{M}])?");
    return name.isEmpty() || matches(name, lettersBlanksHyphens);
}

bool CheckSpouseName(const QString& name) { return CheckName(name); }

bool CheckSIN(const QString& number)
{
    static const auto nineDigits = whole("[0-9]{9}");
    if (!matches(number, nineDigits))
        return false;
    int sum = 0;
    for (int i = 0; i < 9; ++i) {
        // Every second digit is doubled and the digits of the product are added: 8 gives 16, which
        // counts as 7. The total must be a multiple of 10.
        const int doubled = number[i].digitValue() * (i % 2 + 1);
        sum += doubled / 10 + doubled % 10;
    }
    return sum % 10 == 0;
}

bool isNumericStr(const QString& text)
{
    static const auto digits = whole("[0-9]*");
    return matches(text, digits);
}

bool IsAlphabeticString(const QString& text, int length)
{
    // isLetter() alone would also accept letters such as é, hence the ASCII limit.
    const auto isLetter = [](QChar character) { return character < QChar(128) && character.isLetter(); };
    return text.size() == length && std::all_of(text.begin(), text.end(), isLetter);
}

bool CheckCAPostCode(const QString& code)
{
    static const auto pattern = whole("[A-Za-z][0-9][A-Za-z] [0-9][A-Za-z][0-9]");
    return matches(code, pattern);
}

bool CheckUSPostCode(const QString& code)
{
    // The hyphen is optional, so the result of GetUSRawPostcode passes as well. A Canadian code
    // without its blank doesn't pass CheckCAPostCode.
    static const auto pattern = whole("[0-9]{5}(-?[0-9]{4})?");
    return matches(code, pattern);
}

bool CheckAddrCO(const QString& line) { return startsAndEndsAlphanumeric(line); }
bool CheckAddress(const QString& line) { return startsAndEndsAlphanumeric(line); }

bool CheckCityName(const QString& name)
{
    // The lookahead asks for a letter somewhere, so 100 alone fails.
    static const auto pattern = whole("(?=.*\\p{L})[\\p{L}0-9][\\p{L}\\p{M}0-9 .'’!-]*");       // such as 100 Mile House
    return name.isEmpty() || matches(name, pattern);
}

bool checkEmail(const QString& address)
{
    // Dots in the domain must separate non-empty parts: a@b and a@b..ca both fail.
    static const auto pattern = whole("[^@\\s]+@[^@\\s.]+(\\.[^@\\s.]+)+");
    return matches(address, pattern);
}

bool StringHasChars(const QString& text, const char* characters)
{
    const QString unwanted = QString::fromUtf8(characters);
    return std::any_of(text.begin(), text.end(), [&](QChar character) { return unwanted.contains(character); });
}

bool CheckGSTAccountNumber(const QString& number)
{
    static const auto pattern = whole("[0-9]{9}RT[0-9]{4}");
    return matches(number, pattern);
}

bool CheckTaxShelterNumber(const QString& number)
{
    static const auto pattern = whole("TS[0-9]{6}");
    return matches(number, pattern);
}

bool CheckPartnershipNumber(const QString& number)
{
    static const auto pattern = whole("[0-9]{9}");
    return matches(number, pattern);
}

bool CheckPartnershipIDOrFileID(const QString& number)
{
    static const auto pattern = whole("([0-9]{2}|[A-Z]{2})[0-9]{7}");
    return matches(number, pattern);
}

bool CheckNISAPIN(const QString& number)
{
    static const auto eightDigits = whole("[0-9]{8}");
    return matches(number, eightDigits);
}

// Counts the months begun, with the end day included: January 15 to March 14 gives 2, to March 15
// gives 3, and a single day gives 1. The end must not lie before the beginning.
int GetMonthsBetween(const QDate& begin, const QDate& end)
{
    const int months = (end.year() - begin.year()) * 12 + end.month() - begin.month();
    const QDate later = begin.addMonths(months);
    // From January 31, addMonths(1) stops at February 28. That day still belongs to the first
    // month, so the second starts on March 1.
    const bool isShortMonth = later.day() < begin.day();    // the next period begins after it
    return end < later.addDays(isShortMonth ? 1 : 0) ? months : months + 1;
}

CString GetRawPhoneStr(const QString& phone)
{
    CString digits;
    for (const QChar character : phone) {
        if (character >= '0' && character <= '9')
            digits += character;
    }
    return digits;
}

bool ChkPhoneStrHasSomething(const QString& phone)
{
    // True only if some digit isn't 0; text without digits compares 0 with 0 and gives false.
    return GetRawPhoneStr(phone).count('0') < GetRawPhoneStr(phone).size();
}

bool CheckPhoneFlatEditNumber(const QString& phone)
{
    // Exactly ten digits must remain, so a leading 1 makes the number fail.
    static const auto areaExchangeAndLine = whole("[2-9][0-9]{2}[2-9][0-9]{6}");
    return matches(GetRawPhoneStr(phone), areaExchangeAndLine);
}

namespace {

QString withoutBlanksAndHyphens(QString text)
{
    // The Unicode option makes \s match no-break spaces too, which pasted text may contain.
    static const QRegularExpression blanksAndHyphens("[\\s-]", QRegularExpression::UseUnicodePropertiesOption);
    return text.remove(blanksAndHyphens);
}

}

CString GetCARawPostcode(const QString& code) { return withoutBlanksAndHyphens(code).toUpper(); }
CString GetUSRawPostcode(const QString& code) { return withoutBlanksAndHyphens(code); }

QString shapeSIN(const QString& typed)
{
    static const auto nineDigits = whole("[0-9]{9}");
    const QString number = withoutBlanksAndHyphens(typed);
    return matches(number, nineDigits) ? number : typed;
}

QString shapeCAPostCode(const QString& typed)
{
    QString code = withoutBlanksAndHyphens(typed).toUpper();
    // insert() changes code itself, so the text checked is the text returned: k1a0b1 becomes K1A
    // 0B1.
    return CheckCAPostCode(code.insert(3, ' ')) ? code : typed;
}

QString shapeBusinessNumber(const QString& typed)
{
    const QString number = withoutBlanksAndHyphens(typed).toUpper();
    return CheckGSTAccountNumber(number) || CheckTaxShelterNumber(number) || CheckPartnershipIDOrFileID(number) ? number : typed;
}

QString shapeAddress(const QString& typed)
{
    const QString address = typed.trimmed();
    // CheckAddress refuses a final period, as in "12 King St.", so one is dropped here.
    return address.endsWith('.') ? address.chopped(1) : address;
}

QString shapeYearAndMonth(const QString& typed)
{
    // A month of one digit needs a separator: 24/3 becomes 24-03, but 243 stays as typed. The
    // leading 20 is optional, so 2024-03 gives 24-03, while 2012 is read as year 20, month 12.
    static const auto yearAndMonth = whole("(?:20)?([0-9]{2})(?:[-/. ]?(0[1-9]|1[0-2])|[-/. ]([1-9]))");
    const auto parts = yearAndMonth.match(typed);
    // Only one of the two month groups can match; the other is empty, so joining them gives the
    // month.
    return parts.hasMatch() ? parts.captured(1) + '-' + (parts.captured(2) + parts.captured(3)).rightJustified(2, '0') : typed;
}

const CPostCodeInfo& CPostCodeInfo::GetInstance()
{
    static const CPostCodeInfo info;
    return info;
}

int CPostCodeInfo::ProvFromPostCode(const QString& code) const
{
    switch (code.isEmpty() ? 0 : code[0].toUpper().unicode()) {
    case 'A': return Newfoundland;
    case 'B': return NovaScotia;
    case 'C': return PrinceEdwardIsland;
    case 'E': return NewBrunswick;
    case 'G': case 'H': case 'J': return Quebec;
    case 'K': case 'L': case 'M': case 'N': case 'P': return Ontario;
    case 'R': return Manitoba;
    case 'S': return Saskatchewan;
    case 'T': return Alberta;
    case 'V': return BritishColumbia;
    // X is shared by two territories, so three characters are needed to tell them apart.
    case 'X': return QStringList{"X0A", "X0B", "X0C"}.contains(code.left(3), Qt::CaseInsensitive) ? Nunavut : NorthwestTerritories;
    case 'Y': return Yukon;
    }
    return 0;
}

bool CPostCodeInfo::IsPostCodeFromProv(const QString& code, ENUMTYPE_PROVINCE province) const
{
    // An empty code or an unset province can't contradict anything and passes. A code whose first
    // letter isn't listed gives 0 and so fails for any province that is set.
    return code.isEmpty() || province == 0 || ProvFromPostCode(code) == province;
}

#pragma once
#include "corvane/Export.h"
#include <QString>
#include <variant>

/** The text type of fields, captions and messages. Literals are UTF-8. */
class CString : public QString {
public:
    using QString::QString;
    CString() = default;
    CString(const QString& text) : QString(text) {}

    int GetLength() const { return length(); }
    bool IsEmpty() const { return isEmpty(); }
    void Empty() { clear(); }
    int CompareNoCase(const QString& other) const { return compare(other, Qt::CaseInsensitive); }
};

/** An amount or a rate, a whole number such as the year, or what already is a text. */
using Quoted = std::variant<double, int, QString>;
CORVANE_API const char* filled(const char* text, std::initializer_list<Quoted> amounts);

/**
 * A caption or message that quotes the year's amounts at %1 to %9: 8790 as 8,790, or as 8,790.00 where it says "%1.00", and the rate 0.15
 * as 15% where it says "%1%". It can stand where a literal can, since it stays as long as the program runs. Translations know it filled.
 */
template <class... Amounts> const char* filled(const char* text, const Amounts&... amounts) { return filled(text, {amounts...}); }

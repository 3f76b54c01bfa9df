#pragma once
#include <QString>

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

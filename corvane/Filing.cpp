#include "corvane/Filing.h"
#include "corvane/Texts.h"
#include <QLocale>

namespace {

/** On a line of its own, also after an XML element. */
void writeRecord(const QString& code, const QString& value, NetfileGenObjParamStru& filing)
{
    if (!filing.text.isEmpty() && !filing.text.endsWith('\n'))
        filing.text += '\n';
    filing.text += code + ' ' + value + '\n';
}

void writeNumber(int code, double number, int decimals, NetfileGenObjParamStru& filing)
{
    if (number != 0)
        writeRecord(QString::number(code), QString::number(number, 'f', decimals), filing);
}

/** Length 0 is any length. */
QString filed(const QString& text, int maxLength)
{
    const QString line = onOneLine(text);
    return maxLength == 0 ? line : startOf(line, maxLength).trimmed();
}

}

void NETFILE_DOLLAR_VALUE_Func(int code, double amount, NetfileGenObjParamStru& filing)
{
    writeNumber(code, rounded(amount, 0), 0, filing);
}

void NETFILE_DOLLARCENT_VALUE_Func(int code, double amount, NetfileGenObjParamStru& filing)
{
    writeNumber(code, rounded(amount, 2), 2, filing);
}

void NETFILE_DOLLAR_VALUE_IFZEROTHENONE_Func(int code, double amount, NetfileGenObjParamStru& filing)
{
    const double dollars = rounded(amount, 0);
    writeNumber(code, dollars == 0 ? 1 : dollars, 0, filing);
}

void NETFILE_NUMERIC_VALUE_Func(int code, double number, NetfileGenObjParamStru& filing)
{
    writeNumber(code, number, QLocale::FloatingPointShortest, filing);
}

void NETFILE_STRING_VALUE_Func(int code, int maxLength, const CString& text, NetfileGenObjParamStru& filing)
{
    if (const QString line = filed(text, maxLength); !line.isEmpty())
        writeRecord(QString::number(code), line, filing);
}

void NETFILE_DOLLAR_CCMMODITY_FIELD_Func(const CString& code, const CFloatField& field, NetfileGenObjParamStru& filing)
{
    if (const double dollars = rounded(field, 0); dollars != 0)
        writeRecord(onOneLine(code), QString::number(dollars, 'f', 0), filing);
}

CString GetDateStr(const QDate& date) { return date.toString(Qt::ISODate); }

void writeXMLOpenTagString(CString& xml, const char* element)
{
    xml += QString("<%1>").arg(element);
}

void writeXMLCloseTagString(CString& xml, const char* element)
{
    xml += QString("</%1>").arg(element);
}

void writeXMLString(CString& xml, const char* element, const CString& text, int maxLength)
{
    writeXMLOpenTagString(xml, element);
    xml += filed(text, maxLength).toHtmlEscaped();
    writeXMLCloseTagString(xml, element);
}

#include "corvane/Filing.h"
#include <QLocale>

namespace {

void writeNumber(int code, double number, int decimals, NetfileGenObjParamStru& filing)
{
    if (number != 0)
        filing.text += QString("%1 %2\n").arg(code).arg(number, 0, 'f', decimals);
}

/** A line break in a text would start a record of its own, and XML has no control characters. Length 0 is any length. */
QString onOneLine(QString text, int maxLength)
{
    for (QChar& character : text) {
        if (!character.isPrint() && !character.isSurrogate())
            character = ' ';
    }
    return text.simplified().left(maxLength == 0 ? -1 : maxLength).trimmed();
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
    if (number != 0)
        filing.text += QString("%1 %2\n").arg(code).arg(number, 0, 'f', QLocale::FloatingPointShortest);
}

void NETFILE_STRING_VALUE_Func(int code, int maxLength, const CString& text, NetfileGenObjParamStru& filing)
{
    if (const QString line = onOneLine(text, maxLength); !line.isEmpty())
        filing.text += QString::number(code) + ' ' + line + '\n';
}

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
    xml += onOneLine(text, maxLength).toHtmlEscaped();
    writeXMLCloseTagString(xml, element);
}

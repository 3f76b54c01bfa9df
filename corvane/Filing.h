#pragma once
#include "corvane/Fields.h"

/** What a return files. The host hands the same one to every form. */
struct NetfileGenObjParamStru {
    unsigned char mode = 0;
    int instance = 0;           // of a repeating form, counted from 0
    CString text;               // the records, one on a line: code, blank, value; and the XML elements of the statements
};

// Each writes one record. Zero amounts and empty texts write none, except where 1 stands for zero. A text of maximum length 0 may
// have any length.
CORVANE_API void NETFILE_DOLLAR_VALUE_Func(int code, double amount, NetfileGenObjParamStru& filing);
CORVANE_API void NETFILE_DOLLARCENT_VALUE_Func(int code, double amount, NetfileGenObjParamStru& filing);
CORVANE_API void NETFILE_DOLLAR_VALUE_IFZEROTHENONE_Func(int code, double amount, NetfileGenObjParamStru& filing);
CORVANE_API void NETFILE_NUMERIC_VALUE_Func(int code, double number, NetfileGenObjParamStru& filing);
CORVANE_API void NETFILE_STRING_VALUE_Func(int code, int maxLength, const CString& text, NetfileGenObjParamStru& filing);

inline void NETFILE_DOLLAR_FIELD_Func(int code, const CFloatField& field, NetfileGenObjParamStru& filing)
{
    NETFILE_DOLLAR_VALUE_Func(code, field, filing);
}

inline void NETFILE_DOLLAR_FIELD_IFZEROTHENONE_Func(int code, const CFloatField& field, NetfileGenObjParamStru& filing)
{
    NETFILE_DOLLAR_VALUE_IFZEROTHENONE_Func(code, field, filing);
}
// What was sold or bought under a code of its own, and the total of it all
CORVANE_API void NETFILE_DOLLAR_CCMMODITY_FIELD_Func(const CString& code, const CFloatField& field, NetfileGenObjParamStru& filing);
inline void NETFILE_COMMODITY_TOTAL_FIELD_Func(int code, const CFloatField& total, NetfileGenObjParamStru& filing)
{
    NETFILE_DOLLAR_FIELD_Func(code, total, filing);
}

// The XML parts of a filing. Element names are the caller's own; texts are escaped.
CORVANE_API void writeXMLOpenTagString(CString& xml, const char* element);
CORVANE_API void writeXMLCloseTagString(CString& xml, const char* element);
CORVANE_API CString GetDateStr(const QDate& date);                  // "2024-12-31"; empty for none
CORVANE_API void writeXMLString(CString& xml, const char* element, const CString& text, int maxLength = 0);

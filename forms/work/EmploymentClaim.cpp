#include "forms/work/EmploymentClaim.h"
#include "corvane/Filing.h"

/** A form without a claim may still hold amounts for later years. */
int EmploymentClaim::Validate(unsigned char, std::list<CString>& messages)
{
    Carryovers all;
    carryOver(all);
    const bool hasFuture = std::any_of(all.begin(), all.end(), [](const Carryover& each) { return isPresent(each.closing); });
    const ReportIf reportIf{*this, messages};
    reportIf(total().isZero() && !hasFuture, firstExpense(), "Please enter your expenses, or remove this form.");
    return reportIf.count();
}

void EmploymentClaim::WriteNetfile(unsigned char pass, NetfileGenObjParamStru& filing)
{
    WriteXmlFileHeader(pass, filing);
    WriteFreeData(pass, filing);
    WriteXmlFileTrailer(pass, filing);
}

void EmploymentClaim::WriteXmlFileHeader(unsigned char, NetfileGenObjParamStru& filing)
{
    writeXMLOpenTagString(filing.text, m_element);
}

void EmploymentClaim::WriteFreeData(unsigned char, NetfileGenObjParamStru& filing)
{
    eachField([&filing](const CField& field, const std::string&) {
        if (field.line > 0)
            NETFILE_DOLLAR_FIELD_Func(field.line, static_cast<const CFloatField&>(field), filing);
    });
}

void EmploymentClaim::WriteXmlFileTrailer(unsigned char, NetfileGenObjParamStru& filing)
{
    writeXMLCloseTagString(filing.text, m_element);
}

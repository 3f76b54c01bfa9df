#include "corvane/Filing.h"
#include <gtest/gtest.h>

TEST(Filing, WritesOneLineForEachRecord)
{
    NetfileGenObjParamStru filing;
    NETFILE_DOLLAR_VALUE_Func(10100, 1234.5, filing);
    NETFILE_DOLLAR_VALUE_Func(10105, 0.4, filing);                      // rounds to nothing
    NETFILE_DOLLAR_VALUE_Func(10120, -0.4, filing);
    NETFILE_DOLLAR_VALUE_Func(12700, 5e9, filing);                      // beyond 32 bits
    NETFILE_DOLLAR_VALUE_IFZEROTHENONE_Func(52920, 0.4, filing);
    NETFILE_DOLLAR_VALUE_IFZEROTHENONE_Func(52930, -2.5, filing);
    NETFILE_DOLLARCENT_VALUE_Func(43700, 99.999, filing);
    NETFILE_DOLLARCENT_VALUE_Func(43800, 0.004, filing);
    NETFILE_NUMERIC_VALUE_Func(25900, 1, filing);
    NETFILE_NUMERIC_VALUE_Func(50373, 0.0595, filing);
    NETFILE_STRING_VALUE_Func(48900, 9, "A1 \n10100 7", filing);        // must not pass for a record of its own
    NETFILE_STRING_VALUE_Func(48901, 9, " ", filing);
    NETFILE_STRING_VALUE_Func(46200, 0, "any length", filing);
    EXPECT_EQ(filing.text.toStdString(), "10100 1235\n12700 5000000000\n52920 1\n52930 -3\n43700 100.00\n25900 1\n50373 0.0595\n"
                                         "48900 A1 10100\n46200 any length\n");
}

TEST(Filing, EscapesXmlTexts)
{
    CString xml;
    writeXMLOpenTagString(xml, "sfd:Data");
    writeXMLString(xml, "sfd:Name", "Smith & <Sons>\x01");
    writeXMLString(xml, "sfd:City", "Montréal", 4);
    writeXMLCloseTagString(xml, "sfd:Data");
    EXPECT_EQ(xml.toStdString(), "<sfd:Data><sfd:Name>Smith &amp; &lt;Sons&gt;</sfd:Name><sfd:City>Mont</sfd:City></sfd:Data>");
}

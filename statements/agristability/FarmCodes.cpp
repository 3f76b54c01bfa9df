#include "statements/agristability/FarmCodes.h"
#include "corvane/Checkers.h"
#include "corvane/Texts.h"

namespace {

using Codes = std::set<QString>;

constexpr int Section4Digits = 3;

Codes codesIn(const char* path)
{
    Codes codes;
    ReadNumberFromLineBeginIntoAList(path, codes);
    return codes;
}

/** Without leading zeros. */
const Codes& section4Codes()
{
    static const Codes codes = codesIn(":/misc/section4.txt");
    return codes;
}

}

bool IsSection4CodeValid(const QString& code)
{
    const QString number = QString::number(code.toInt());
    return code.isEmpty() || (code == number.rightJustified(Section4Digits, '0') && section4Codes().count(number));
}

bool MayBeSection4Code(const QString& code)
{
    const bool hasForm = code.size() == Section4Digits && isNumericStr(code);
    return IsSection4CodeValid(code) || (!HasEverySection4Code && hasForm);
}

bool IsInventoryCodeValid(const QString& code)
{
    static const Codes codes = codesIn(":/misc/t1273-inv.txt");
    return code.isEmpty() || codes.count(code);
}

bool IsBuiltInOrSection4CodeValid(const QString& code)
{
    static const Codes builtIn = {
        "410", "411", "427", "435", "466", "474", "478", "499",                                         // program payments
        "9661", "9662", "9663", "9665", "9713", "9714", "9764", "9799", "9801", "9802", "9815", "9822", "9836", "9953",
    };
    return code.isEmpty() || builtIn.count(code) || section4Codes().empty() || section4Codes().count(code);
}

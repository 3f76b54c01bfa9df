#include "corvane/pages/LineLayout.h"
#include "worksheets/SlipsAndOther.h"

void slipsAndOther(LineLayout& page, const SlipsAndOther& worksheet, const char* heading, const char* fromSlips, const char* other,
                   const char* total, FromSlips use)
{
    if (*heading)
        page.title(heading);
    page.outer("", fromSlips);
    if (use == FromSlips::Typed)
        page.amount(worksheet.fromSlips());
    else
        page.total(worksheet.fromSlips());
    page.outer("+", other).amount(worksheet.other()).startsHere();
    page.outer("=", total).total(worksheet.total());
}

#include "statements/StatementPages.h"

const WebPage IndustryCodeSearch = {"https://www.statcan.gc.ca/en/subjects/standard/naics/2022/v1/index",
                                    "Statistics Canada lists the industry codes at"};

void taxpayer(QuestionLayout& page, BusinessStatement& statement, const char* lastYear)
{
    page.row({5, 3, 2, 2}).caption("Your name").caption("Social insurance number").caption("Fiscal period, from:")
        .caption("to: (yyyy/mm/dd)");
    page.row({5, 3, 2, 2}).text(statement.fld_name).text(statement.fld_SIN, shapeSIN).date(statement.fld_beginperiod)
        .tip(FirstDay).date(statement.fld_endperiod);
    page.row({12}).check(statement.fld_bLastYear, lastYear);
}

void amounts(LineLayout& page, AmountTable& table, LineLayout& (LineLayout::*row)(const char*, const char*, const char*),
             std::initializer_list<int> filled, CStringField* lastText)
{
    for (AmountTable::Entry& each : table) {
        const int line = each.text.line;
        if (*each.text.heading)
            page.note(each.text.heading);
        (page.*row)(line ? std::to_string(line).c_str() : "", each.text.caption, each.text.item);
        if (lastText && &each == &*std::prev(table.end()))
            page.text(*lastText);
        const bool isFilled = std::find(filled.begin(), filled.end(), line) != filled.end();
        isFilled ? page.total(each.amount) : page.amount(each.amount);
        if (*each.text.tip)
            page.tip(each.text.tip);
    }
}

void supportingAmounts(LineLayout& page, SupportingAmounts& supporting)
{
    page.gap();
    page.questions({1}).row({1}).check(supporting.fld_bReviewSupportFld, ReviewAmounts);
    page.outer("53450", "Income with tax withheld").amount(supporting.fld_5345);
    page.outer("55070", "RRSP earned income calculation").amount(supporting.fld_5507);
    page.outer("67650", "Claim for tax shelter loss or deduction").amount(supporting.fld_6765);
    page.outer("68080", "Any other investment expenses claimed in the current tax year to earn property income")
        .amount(supporting.fld_6808);
    page.outer("68100", "Any other property income reported").amount(supporting.fld_6810);
}

#include "capitalgains/T2017.h"
#include "corvane/pages/pages.h"

namespace {

using Form = TaxData_T2017New;

/** Of the reserve of year %1. It can last ten years for what was sold to a child, which is after %2, and five for the rest, after %3. */
const char* captionOf(int year, const char* text) { return filled(text, year, year - 9, year - 4); }
const char* lastYears(const char* caption) { return captionOf(TaxYear - 1, caption); }
const char* thisYears(const char* caption) { return captionOf(TaxYear, caption); }

const char* const OverFiveYears = "The part of the gain whose price is due only after this year, but at most 4/5 of the whole gain in the"
                                  " year of the sale, 3/5 a year later, and so on.";
const char* const OverTenYears = "The part of the gain whose price is due only after this year, but at most 9/10 of the whole gain in the"
                                 " year of the sale, 8/10 a year later, and so on.";

struct Reserve {
    const char* caption;
    CFloatField& field;
};

using Column = LineLayout& (LineLayout::*)(const char* code, const char* caption, const char* item);

/** This year's on one kind of property, on three lines from this number on: other than under a QBT, under a QBT, and both. */
void reserves(LineLayout& page, Column line, int number, const Reserve& other, const Reserve& transferred, CFloatField& both,
              const char* sign)
{
    const auto item = [number](int further) { return std::to_string(number + further); };
    (page.*line)("", thisYears(other.caption), item(0).c_str()).amount(other.field)
        .tip(filled("%1 For what you sold to your child, it is 9/10, 8/10, and so on.", OverFiveYears));
    (page.*line)(filled("%1+", transferred.field.line), thisYears(transferred.caption), item(1).c_str())
        .amount(transferred.field).tip(OverTenYears);
    (page.*line)(filled("%1=", both.line), filled("Line %1 plus line %2", number, number + 1), "")
        .total(both).carry(sign, item(2).c_str());
}

void farmProperty(LineLayout& page, Form& f)
{
    page.title("Part 1 - Dispositions from November 13, 1981, to June 24, 2024");
    page.title("A. Dispositions of qualified farm or fishing property (QFFP)", 10);
    page.outer("66815", lastYears("Amount of %1 reserve for dispositions of QFFP to your child after %2 and before April 21, 2015 (line"
                                  " 66840 of Form T2017 for %1)"), "1").amount(f.fld_66815);
    page.inner("66843", lastYears("Amount of %1 reserve for dispositions of QFFP to your child after April 20, 2015, and all other"
                                  " dispositions of QFFP after %3 (line 66844 of Form T2017 for %1)"), "2")
        .amount(f.fld_66843);
    reserves(page, &LineLayout::aside, 3,
             {"Amount of %1 reserve for dispositions of QFFP to your child after %2, and all other dispositions of QFFP after %3 and before"
              " June 25, 2024 other than a qualifying business transfer (QBT)", f.fld_b4_66831},
             {"Amount of %1 reserve for dispositions of QFFP under a QBT before June 25, 2024", f.fld_66831}, f.fld_66844, "-");
    page.inner("=", "Line 2 minus line 5").total(f.fld_B1).carry("+", "6");
    page.outer("=", "Line 1 plus line 6", "7").total(f.fld_LineC);
    page.gap();
    page.remark("Complete line 66848 only if you are reporting or claiming reserves on line 66815 for dispositions of QFFP which originated"
                " in 2015.");
    page.remark("If you are reporting or claiming reserves for more than two dispositions on line 66815 provide a breakdown of the amounts"
                " of each reserve on a separate sheet of paper and attach it to this form.");
    page.inner("66848", "Enter the amount of the most recent reserves claimed on line 66815.", "8").amount(f.fld_66848);
}

void otherProperty(LineLayout& page, Form& f)
{
    page.title("B. Dispositions of qualified small business corporation shares (QSBCS)", 10);
    page.outer("", "Amount from line 7 of the previous page", "9").total(f.fld_Line9);
    page.inner("66883", lastYears("Amount of %1 reserve for dispositions of QSBCS to your child after %2, and all other dispositions of"
                                  " QSBCS after %3 (line 66850 of Form T2017 for %1)"), "10")
        .amount(f.fld_66883);
    reserves(page, &LineLayout::aside, 11,
             {"Amount of %1 reserve for dispositions of QSBCS to your child after %2, and all other dispositions of QSBCS after %3 and"
              " before June 25, 2024", f.fld_Line11},
             {"Amount of %1 reserve for dispositions of QSBCS under a QBT before June 25, 2024", f.fld_66833}, f.fld_66850, "-");
    page.inner("=", "Line 10 minus line 13").total(f.fld_LineE).carry("+", "14");
    page.outer("=", "Line 9 plus line 14", "15").total(f.fld_15);
    page.note("Complete line 66905 only if you are reporting/claiming reserves at lines 66883 and/or 66850 for at least two dispositions of"
              " QSBCS that originated in more than one year after 2013. Enter the amount of the most recent reserves claimed on line 66850."
              " (If you are reporting or claiming reserves from more than two dispositions at lines 66883, 66850, or both, provide a"
              " breakdown of the amounts of each reserve on a separate sheet of paper and attach it to this form.)");
    page.inner("66905", "", "16").amount(f.fld_66905);
    page.gap();
    page.title("C. Dispositions of property (other than QFFP and QSBCS) to your child", 10);
    page.inner("66910", lastYears("Amount of %1 reserve for dispositions to your child after %2, of family farm or fishing property other"
                                  " than QFFP and of shares of capital stock of a small business corporation other than QSBCS (line 66920"
                                  " of Form T2017 for %1)"), "17").amount(f.fld_66910);
    page.inner("66920-", thisYears("Amount of %1 reserve for dispositions to your child after %2 and before June 25, 2024, of farm or"
                                   " fishing property other than QFFP and of shares of capital stock of a small business corporation other"
                                   " than QSBCS"), "18").amount(f.fld_66920).tip(OverTenYears);
    page.inner("=", "Line 17 minus line 18").total(f.fld_After_66920).carry("+", "19");
    page.gap();
    page.title("D. Dispositions of property under a QBT (other than QFFP and QSBCS)", 10);
    page.outer("66935-", thisYears("Amount of %1 reserve for dispositions of property under a QBT (other than QFFP and QSBCS) before"
                                   " June 25, 2024"), "20").amount(f.fld_66935).tip(OverTenYears);
    page.gap();
    page.title("E. Dispositions of property other than dispositions described in A, B, C, and D above", 10);
    page.inner("66960", lastYears("Amount of %1 reserve for other dispositions after %3 (line 66990 of Form T2017 for %1)"), "21")
        .amount(f.fld_66960);
    page.inner("66990-", thisYears("Amount of %1 reserve for other dispositions after %3 and before June 25, 2024"), "22")
        .amount(f.fld_66990).tip(OverFiveYears);
    page.inner("=", "Subtotal: line 66960 minus line 66990").total(f.fld_LineH).carry("+", "23");
    page.gap();
    page.outer("=", "Line 15 plus line 19 minus line 20 plus line 23", "24").total(f.fld_Line24);
}

void secondPeriod(LineLayout& page, Form& f)
{
    page.title("Dispositions from June 25, 2024");
    page.title("A. Dispositions of qualified farm or fishing property (QFFP)", 10);
    reserves(page, &LineLayout::inner, 28,
             {"Amount of %1 reserve for dispositions of QFFP other than a QBT after June 24, 2024", f.fld_28},
             {"Amount of %1 reserve for dispositions of QFFP under a QBT after June 24, 2024", f.fld_66835}, f.fld_67055, "+");
    page.gap();
    page.title("B. Dispositions of qualified small business corporation shares (QSBCS)", 10);
    reserves(page, &LineLayout::inner, 31,
             {"Amount of %1 reserve for dispositions of QSBCS other than a QBT after June 24, 2024", f.fld_31},
             {"Amount of %1 reserve for dispositions of QSBCS under a QBT after June 24, 2024", f.fld_66837}, f.fld_67056, "+");
    page.gap();
    page.title("C. Dispositions of property (other than QFFP and QSBCS) to your child", 10);
    page.outer("+", thisYears("Amount of %1 reserve for dispositions to your child after June 24, 2024"), "34")
        .amount(f.fld_67057).tip(OverTenYears);
    page.gap();
    page.title("D. Dispositions of property under a QBT (other than QFFP and QSBCS)", 10);
    page.outer("+", thisYears("Amount of %1 reserve for dispositions of property under a QBT (other than QFFP and QSBCS) after June 24,"
                              " 2024"), "35").amount(f.fld_66839).tip(OverTenYears);
    page.gap();
    page.title("E. Dispositions of property other than dispositions described in A, B, C, and D above", 10);
    page.outer("+", thisYears("Amount of %1 reserve for other dispositions after June 24, 2024"), "36")
        .amount(f.fld_67058).tip(OverFiveYears);
    page.gap();
    page.outer("67059=", "Total of lines 30, 33, 34, 35 and 36", "37").total(f.fld_67059);
    page.note("Schedule 3 deducts this amount on line 19200.");
}

void before1981AndSecondPeriod(LineLayout& page, Form& f)
{
    page.title("Part 2 - Dispositions before November 13, 1981");
    page.remark(filled("Complete line 67030 only if you disposed of property before November 13, 1981, you have reported this reserve over"
                       " the past %1 years, and you still have an amount to include in income.", TaxYear - 1981));
    page.outer("", "Amount from line 24 of the previous page", "25").total(f.fld_Line24_1);
    page.outer("67030+", lastYears("Enter the amount of %1 reserve for dispositions before November 13, 1981 (as reported"
                                   " last year)"), "26").amount(f.fld_67030);
    page.outer("67060=", "Line 25 plus line 26", "27").total(f.fld_67060);
    page.note("Schedule 3 has this amount on line 19199.");
    page.gap();
    secondPeriod(page, f);
}

}

bool TaxData_T2017New::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    pages.push_back(newPage("TaxForm_T2017New_tab1", {1, "Farm to June 24"}, this, parent, farmProperty));
    pages.push_back(newPage("TaxForm_T2017New_tab2", {2, "Other to June 24"}, this, parent, otherProperty));
    pages.push_back(newPage("TaxForm_T2017New_tab3", {3, "From June 25"}, this, parent, before1981AndSecondPeriod));
    return true;
}

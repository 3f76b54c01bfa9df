#include "core/TaxYear.h"
#include "corvane/pages/pages.h"
#include "forms/investments/NovaScotiaCredit.h"

namespace {

/** What the pages of the two forms say differently. */
struct Wording {
    const char *page, *title, *code, *certificates, *earlierCredit, *tax, *claim, *aboutClaim, *later, *laterCredit;
};

Wording ventureCapital()
{
    return {
        .page = "TaxForm_T224_tab1",
        .title = "Part 1 - Nova Scotia venture capital tax credit",
        .code = "62300",
        .certificates = filled("Enter the total credit amount from your NSVCTC-1 tax credit certificates. (max $%1)",
                               Tax::VentureCapitalCertificates),
        .earlierCredit = "Enter your unused Nova Scotia venture capital tax credit from last year's notice of assessment or"
                         " reassessment",
        .tax = "Enter the amount from line 91 of your Form NS428, Nova Scotia Tax and Credits."
               " (If you have to pay tax to more than one jurisdiction, enter the amount from line 64 in Part 4, Section NS428MJ,"
               " of your Form T2203)",
        .claim = "Current-year claim",
        .aboutClaim = "Enter whichever is less: amount from line 3 or line 4. Enter this amount on line 92 of your Form NS428."
                      " (If you have to pay tax to more than one jurisdiction, enter this amount on line 65 in Part 4, Section NS428MJ,"
                      " of your Form T2203.)",
        .later = "Part 2 - Credit available to carry forward to future years",
        .laterCredit = "Unused Nova Scotia venture capital tax credit available to carry forward to future years",
    };
}

Wording innovationEquity()
{
    return {
        .page = "TaxForm_T225_tab1",
        .title = "Part 1 - Nova Scotia innovation equity tax credit",
        .code = "62250",
        .certificates = "Enter the total credit amount from your NSIETC-1 tax credit certificates.",
        .earlierCredit = "Enter your unused NS innovation equity tax credit from last year's assessment",
        .tax = "Enter the amount from line 89 of your Form NS428, Nova Scotia Tax and Credits. "
               "(If you have to pay tax to more than one jurisdiction, enter the amount from line 62 in Part 4 of Section NS428MJ,"
               " of your Form T2203)",
        .claim = filled("Enter whichever is less: amount from line 3 or line 4. Current-year claim (max $%1)",
                        Tax::InnovationEquityCredit),
        .aboutClaim = "Enter this amount on line 90 of your Form NS428. If you have to pay tax to more than one jurisdiction,"
                      " enter this amount on line 63 in Part 4, Section NS428MJ, of your Form T2203.",
        .later = "Part 2 - Credit available to carry back or carry forward to future years",
        .laterCredit = "Unused Nova Scotia innovation equity tax credit available",
    };
}

Wording wordingOf(FormKind kind) { return kind == T224 ? ventureCapital() : innovationEquity(); }

void lines(LineLayout& page, NovaScotiaCredit& f)
{
    const Wording words = wordingOf(f.kind);
    page.title(words.title);
    page.gap();
    page.outer(words.code, words.certificates, "1").amount(f.certificates);
    page.outer("+", words.earlierCredit, "2").amount(f.fld_unused);
    page.outer("=", "Total credit available (line 1 plus line 2)", "3").bold(8).total(f.fld_TotalCredit);
    page.gap();
    page.outer("", words.tax, "4").amount(f.fld_line2)
        .tip("The Nova Scotia tax that is left before this credit: the credit can reduce it to 0, and the rest waits for later years.");
    page.gap();
    page.outer("", words.claim, "5").bold(8).total(f.fld_Claim);
    page.remark(words.aboutClaim);
    page.gap();
    page.title(words.later);
    page.outer("", "Enter the amount from line 3.", "6").total(f.fld_line4);
    page.outer("-", "Enter the amount from line 5", "7").total(f.fld_line5);
    page.gap();
    page.outer("=", words.laterCredit, "8").bold(8).total(f.fld_Unused);
    page.remark("Line 6 minus line 7.");
    page.gap();
    page.title("Certification");
    page.outer("", "I certify that the information given on this form is correct and complete.").date(f.fld_SignDate, TaxYear + 1);
}

}

bool NovaScotiaCredit::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    pages.push_back(newPage(wordingOf(kind).page, 1, this, parent, lines));
    return true;
}

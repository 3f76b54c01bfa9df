#include "statements/agristability/T1163Pages.h"

namespace {

using Form = TaxData_T1163New;

void netIncome(LineLayout& page, Form& f)
{
    page.title("Net farming income");
    page.outer("9959", "Gross farming income (enter total from 'Summary of income' on page 2)").total(f.fld_9959_1);
    page.outer("9968", "Total expenses (enter total from 'Summary of expenses' on page 3)").total(f.fld_9968_1);
    page.outer("9969", "Net income (loss) before adjustments (line 9959 minus line 9968)").total(f.fld_9969);
    page.outer("9940", "Other deductions (see line 9940 in the guide RC4060)").amount(f.fld_9940)
        .tip("With what was left of last year's work at home. Where that differs between you and your spouse, enter other deductions in"
             " both statements.");
    page.outer("=", "Subtotal: Line 9969 minus line 9940", "A").total(f.fld_9940_after);
    page.gap();
    page.inner("9941", "Optional inventory adjustment – current year (if applicable)").amount(f.fld_9941);
    page.inner("9942", "Mandatory inventory adjustment – current year (if applicable)").amount(f.fld_9942);
    page.inner("=", "Subtotal: Line 9941 plus line 9942").total(f.fld_9942_after).carry("+", "B");
    page.outer("=", "Subtotal: Amount A plus amount B", "C").total(f.fld_a);
    page.inner("", "Your share of amount C", "D").total(f.fld_b);
    page.inner("9951+", "Return of Fuel Charge Proceeds to Farmers Tax Credit allocated to you in the year (box 237 of T5013 slip or amount"
                        " provided by your partnership)", "E").amount(f.fld_9951);
    page.inner("", "Subtotal: Amount D plus amount E", "F").total(f.fld_b4_9944);
    page.outer("9944", "Net income (loss) after adjustments (enter amount C or F, whichever applies)").total(f.fld_9944);
    page.outer("9934", "Adjustment to business-use-of-home expenses (from page 5, if it applies)").total(f.fld_9934)
        .tip("The part of them that would make or raise a loss. It waits for next year, which starts with it.");
    page.outer("9974", "GST/HST rebate for partners received in the year").amount(f.fld_9974);
    page.note("Net farming income (loss). Add lines 9944, 9934, and 9974.");
    page.outer("9946", "(Enter this amount on line 14100 of your income tax return.)").bold(8).total(f.fld_9946);
}

void toReview(LineLayout& page, SupportingAmounts& supporting)
{
    page.questions({1}).row({1}).check(supporting.fld_bReviewSupportFld, ReviewAmounts);
    page.outer("53450", "Income with tax withheld").amount(supporting.fld_5345);
    page.outer("67650", "Statement of tax shelter loss or deduction").amount(supporting.fld_6765);
    page.outer("55070", "RRSP earned income calculation").amount(supporting.fld_5507);
    page.outer("68080", "Cumulative investment expenses").amount(supporting.fld_6808);
    page.outer("68100", "Cumulative investment income").amount(supporting.fld_6810);
}

void partnership(QuestionLayout page, Form& f)
{
    page.title("Partnership information");
    page.row({8, 4}).caption("Partnership name:").caption("Partnership number: (9 digits)");
    page.row({8, 4}).text(f.fld_partnername).text(f.fld_partnernumber, shapeBusinessNumber);
    spousesPart(page, f, [&f] { return f.isCoupledReturn() && f.fld_soleowner == Form::Partnership; });      // whose shares stand below
    page.remark("An Agri. PIN has 8 digits: put zeros before a shorter one.");
}

void partners(LineLayout& page, Form& f)
{
    Sheet sheet = page.sheet({"", "Agri. PIN", "First name", "Last name", "Corporation name", "% Share"});
    sheet.row().text(f.fld_your_pin).shown().text(f.fld_your_firstname).shown().text(f.fld_your_lastname).shown();
    ownPercentage(sheet, f, "overwrite");
    sheet.amount(f.fld_yourshare).onlyIf([&f] { return f.fld_soleowner != Form::SoleProprietorship && f.hasOwnPercentage(); });
    for (FarmPartner& partner : f.partners) {
        if (partner.number == Form::FiledPartners + 1)
            sheet.heading("A farm with more partners can't be filed electronically.");
        sheet.row(partner.number).text(partner.fld_partner_PIN).text(partner.fld_partner_firstname).text(partner.fld_partner_lastname)
            .text(partner.fld_partner_businame).amount(partner.fld_partnershare);
    }
}

}

void netIncomePage(LineLayout& page, TaxData_T1163New& f)
{
    netIncome(page, f);
    page.gap();
    toReview(page, f.supporting);
    page.gap();
    partnership(page.questions(Twelfths), f);
    partners(page, f);
}

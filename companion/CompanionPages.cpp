/*
 * Lays out two worksheet pages, one for the spouse's income and one for consent to email notices.
 * Each overload of lines passes the wording and the worksheet's own fields to the LineLayout, row
 * by row, and calculates nothing itself. The limits and checks on what is entered sit in the
 * Calculate and mistake methods of the worksheet classes, so a change to a row may need one there
 * too.
 */
#include "companion/CompanionPages.h"
#include "core/TaxYear.h"

void lines(LineLayout& page, DataWST1SpouseInc& w)
{
    page.title("Spouse Income Details");
    page.outer("23600", "Spouse net income from field 23600 of his or her return (if you separated in the year, only until then)")
        .amount(w.fld_SpouseIncomeLine236).startsHere()
        .tip("If your spouse lived abroad all year, enter their income from all countries, in Canadian dollars. If only your spouse came"
             " to Canada or left it in the year, add their income from abroad. Line 23600 is without what is exempt under the Indian"
             " Act.");
    // The percentage in the label comes from Tax::InclusionRate, so the wording follows the
    // constant: a value of 5000 would read as 50%. The number 52300 also stands in the field's
    // declaration, so change both together.
    page.outer("52300", filled("Spouse's taxable capital gain from mortgage foreclosures and conditional sales repossessions: %1% of the"
                               " total of lines 10688, 10696, 12400 and 15500 of their Schedule 3", Tax::InclusionRate / 100))
        .amount(w.fld_5230);
    page.outer("53680", "Split income on line 68360 of spouse's Form T1206, if any").amount(w.fld_5368);
    page.gap();
    page.note("If you came to Canada or left it during the year, enter the following 2 fields.");
    // Shows the same field as the first row again, not a separate total.
    page.outer("", "Together they are field 23600 of your spouse's return:").bold(8).again(w.fld_SpouseIncomeLine236);
    page.outer("52630", "Spouse's net income after your entry date, or before your departure date").amount(w.fld_5263);
    page.outer("52670", "Spouse's net income before your entry date, or after your departure date").amount(w.fld_5267);
    page.gap();
    // Calculate keeps this between 0 and the net income above: 60,000 entered against a net income
    // of 50,000 becomes 50,000.
    page.outer("26000", "Spouse taxable income from field 26000 of his or her return").amount(w.fld_SpouseIncomeLine260);
}

void lines(LineLayout& page, DataWSTpEmail& w)
{
    page.title("Email notifications from the CRA");
    page.note("Sign up to get email notifications when you have new mail to view in My Account and when important changes are made on"
              " your account. Please accept the following Terms and Conditions.");
    page.gap();
    page.title("Terms and Conditions");
    page.note("By providing your email address, you are registering for online mail and are authorizing the Canada Revenue Agency to send"
              " you email notifications when there is mail to view on My Account.");
    page.note("Notices and other correspondence that are delivered online on My Account are presumed to have been sent on the date of that"
              " email notification. Your notice of assessment, your notice of reassessment and any future correspondence that is eligible"
              " for online delivery will no longer be printed and mailed.");
    page.note("Once your return is processed, the agency will send a registration email to the address that you gave. Paper returns usually"
              " take four to six weeks, returns filed electronically as little as eight business days.");
    page.note("Please add the agency's two no-reply sender addresses, which its website gives, to your address book, contact list or safe"
              " senders list.");
    page.gap();
    // This tick governs both address rows below, and Calculate empties the two addresses while it
    // is off.
    page.outer("", "I agree to the Terms and Conditions above").check(w.fld_bAgreeTPEmail);
    page.outer("", "Enter email:").text(w.fld_TPEmail1).onlyIf(w.fld_bAgreeTPEmail);
    // Typed twice to catch slips; IsEmailConfirmed compares the two, and mistake supplies the
    // message when they differ.
    page.outer("", "Enter email again:").text(w.fld_TPEmail2).onlyIf(w.fld_bAgreeTPEmail);
}

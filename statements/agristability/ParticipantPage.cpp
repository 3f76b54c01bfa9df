#include "statements/agristability/T1163Pages.h"

namespace {

using Form = TaxData_T1163New;

void participant(QuestionLayout page, Form& f)
{
    page.title("AgriStability and AgriInvest program participant");
    page.row({4, 4, 4}).caption("First name").caption("Last name").caption("Social insurance number");
    page.row({4, 4, 4}).text(f.fld_firstname).text(f.fld_lastname).text(f.fld_SIN, shapeSIN);
    page.row({3, 3, 3, 3}).caption("Telephone").caption("Cellphone").caption("Fax").caption("Email");
    page.row({3, 3, 3, 3}).phone(f.fld_telephone).phone(f.fld_cellphone).phone(f.fld_fax).text(f.fld_Email);
}

void contactPerson(QuestionLayout page, Form& f)
{
    page.row({12}).check(f.fld_hasContact, "Check if you have a contact person, and fill the contact form");
    page.about("Contact person");
    page.row({4, 4, 4}).caption("First name").caption("Last name").caption("Business name");
    page.row({4, 4, 4}).text(f.fld_contact_fn).text(f.fld_contact_ln).text(f.fld_contact_businessname);
    page.row({4, 3, 3, 2}).caption("Address").caption("City/town").caption("Prov/Terr").caption("Postal code");
    page.row({4, 3, 3, 2}).text(f.fld_contact_addr, shapeAddress).text(f.fld_contact_city).province(f.fld_iContactProv)
        .text(f.fld_contact_postcode, shapeCAPostCode);
    page.row({4, 4, 4}).caption("Telephone number").caption("Cellphone number").caption("Fax number");
    page.row({4, 4, 4}).phone(f.fld_contact_tel).phone(f.fld_contact_cell).phone(f.fld_contact_fax);
}

void farming(QuestionLayout page, Form& f)
{
    page.title("Farming information");
    page.remark("This is the form for farms in Alberta, Ontario, Prince Edward Island and Saskatchewan. Most others need Form T1273, which"
                " this program doesn't have.");
    page.row({4, 4, 2, 2}).caption("Participant Identification Number").caption("Province of main farmstead").caption("Years of farming")
        .caption("Industry code");
    page.row({4, 4, 2, 2}).text(f.fld_NISA_number)
        .tip("Eight digits: put zeros before a shorter number. If you have none yet, enter eight zeros.")
        .province(f.fld_farmsteadprov)
        .amount(f.fld_years).tip("How many years you have been farming, with this one.")
        .text(f.fld_industry_code);
    page.row({10, 2}).check(f.fld_lastyear, "This is the last year of farming").link("get industry code", IndustryCodeSearch)
        .named("URL_INDUSTRY_CODE");
}

}

void participantPage(LineLayout& page, TaxData_T1163New& f)
{
    participant(page.questions(Twelfths), f);
    page.gap();
    contactPerson(page.questions(Twelfths), f);
    page.gap();
    farming(page.questions(Twelfths), f);
    page.gap();
    page.outer("", "Have you completed a production cycle on at least one of the commodities you produced?")
        .choice(f.fld_CompleteCycle, {"Yes", "No"});
    page.outer("", "If you checked 'No' to the above question, were you unable to complete a production cycle due to disaster"
                   " circumstances?")
        .choice(f.fld_UnableDisaster, {"Yes", "No"}).onlyIf([&f] { return f.fld_CompleteCycle == Form::No; });
    page.outer("", "Are you, or anyone who participated in the preparation of this form on your behalf, a current"
                   " or former federal public office holder or employee of Agriculture and Agri-Food Canada?")
        .choice(f.fld_bPublicOfficer, {"Yes", "No"});
}

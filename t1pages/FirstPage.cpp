#include "t1pages/FirstPage.h"
#include "companion/CompanionPages.h"
#include "t1pages/T1Pages.h"

// What all first pages share: the person, the address and the spouse.

namespace {

constexpr int UsualYearOfBirth = TaxYear - 40;              // near which a calendar is of use

constexpr WebPage CountryCodesGuide = {"https://www.canada.ca/en/revenue-agency/services/forms-publications/publications/t4061.html",
                                       "The Canada Revenue Agency lists the codes in the appendix of"};

void identification(QuestionLayout& page, TaxData_T1New& f)
{
    page.title("Identification and Status");
    page.row({2, 1}).caption("Social Insurance Number:").text(f.fld_SinNum, shapeSIN);
    page.row({2, 1}).caption("Date of Birth (yyyy/mm/dd):").date(f.fld_DOB, UsualYearOfBirth);
    page.row({2, 1}).caption("Language of Correspondence:").choice(f.fld_nLanguage, {"English", "French"});
    page.row({1, 2}).caption("Contact Email:").text(f.fld_CnctEmail);
    page.row({1, 2}).caption("Email for CRA Online:").text(f.fld_TPEmail).opens(f.fld_ws_TPEmail, "Email notifications from CRA");
    page.gap();
    page.note(filled("Marital Status on December 31, %1", TaxYear)).bold(8);
    page.row({3}).choice(f.fld_nMaritalStatus,
                         {"1-Married", "2-Living Common Law", "3-Widowed", "4-Divorced", "5-Separated", "6-Single"}, 2);
    page.row({3}).check(f.fld_m_bMarritalChange, "Check if marital status changed in the tax year");
    page.row({2, 1}).caption("date of change (yyyy/mm/dd):").date(f.fld_ws_maritalchg_date).onlyIf(f.fld_m_bMarritalChange);
    page.remark("Since your marital status has changed, your benefit and credit payments may be impacted if you did not previously inform"
                " the Canada Revenue Agency (CRA). The CRA will send you a redetermination notice if a recalculation determines that you"
                " were paid too much or too little. You can go to the benefits calculator to estimate any potential changes to your"
                " payments.");
    page.named("MARITAL_CHANGE");
    page.row({3}).check(f.fld_m_bSepLess90Days, "Check if you separated less than 90 days with spouse")
        .onlyIf([&f] { return !f.HasSpouse(); });
    page.note("in the tax year for the purpose of claiming spouse related");
    page.note("amounts in Schedule 2 and T1032.");
}

void accessCode(QuestionLayout& page, TaxData_T1New& f)
{
    page.title("NETFILE ACCESS CODE (for NetFile Only)", 8);
    page.row({1, 1}).caption("NetFile Access Code:").text(f.fld_nac);
    page.note(filled("For the %1 tax year, prior to filing your tax return electronically, you will be asked to enter an"
                     " <b>Access code</b>.", TaxYear));
    page.note("This code does not apply to you if you are filing your tax return for the first time.");
    page.gap();
    page.note("Your unique Access code can be found on your Notice of Assessment (NOA) for a previous tax year.");
    page.note("This eight-character Access code is made up of numbers and letters and is located on the <u><i>right</i></u> side of your NOA.");
    page.note("The placement and labelling of the Access code differs slightly depending on the version of the NOA");
    page.note("you are looking at, but will always be on the right side of the NOA.");
    page.gap();
    page.note("On the paper version of your NOA as well as the PDF version in My Account, the Access code is not labelled,");
    page.note("but can be found directly underneath the <b>Date issued</b> at the top right of the page. If you are viewing your NOA in");
    page.note("My Account or using the NOA via tax software service, the Access code is found directly under");
    page.note("the <b>Notice details</b> box at the top right of the page.");
    page.gap();
    page.note("You will have to enter your Access code after your name, date of birth, and social insurance number. While this");
    page.note("Access code is not mandatory, if you do not enter your Access code, you will not be able to use any information");
    page.note(filled("from your %1 tax return when confirming your identity with the Canada Revenue Agency.", TaxYear));
    page.note("You will have to rely on other information for authentication purposes.");
}

void residence(QuestionLayout& page, TaxData_T1New& f)
{
    page.title("Province Related Information");
    page.note(filled("Enter your province or territory of residence on Dec. 31, %1", TaxYear));
    page.row({4}).province(f.fld_iTaxProv).shown();
    page.note(filled("If your province or territory of residence changed in %1,", TaxYear));
    page.row({3, 1}).caption("Date of move: (yyyy/mm/dd)").date(f.fld_DateOfMove);
    page.note("Is your home address the same as your mailing address?");
    page.row({4}).choice(f.fld_iHomeAddrSameAsMailAddr, {"Yes", "No", "No Answer"});
    page.note("Enter your province or territory where you currently reside if it's not the same as that shown above for mailing address:");
    page.row({4}).province(f.fld_iProvOtherThanMailAddr)
        .onlyIf([&f] { return f.fld_bUseForeignAddr || f.fld_iHomeAddrSameAsMailAddr != TaxData_T1New::Yes; });
    page.gap();
    page.title("For Immigrant or Emigrant");
    page.note(filled("If you became or ceased to be a resident of Canada in %1, give the date of change: (yyyy/mm/dd)", TaxYear));
    page.row({3, 1}).caption("Entry Date:").date(f.fld_DOEntry);
    page.row({3, 1}).caption("Departure Date:").date(f.fld_DODepart);
    page.gap();
    page.title("For Deceased");
    page.note("If this return is for a deceased person, enter the");
    page.row({3, 1}).caption("date of death: (yyyy/mm/dd)").date(f.fld_DOD);
    page.row({4}).check(f.fld_ws_bTaxBnfry, "Elect to tax beneficiary (Subsection 104(13.4))");
    page.row({3, 1}).caption("Subsection 104(13.4) amount").amount(f.fld_ws_52080).onlyIf(f.fld_ws_bTaxBnfry);
}

void spouse(QuestionLayout& page, TaxData_T1New& f)
{
    // What the spouse's return supplies can't be typed here.
    const auto isOnlyHere = [&f] { return !f.isCoupledReturn(); };
    const auto mayClaim = [&f] { return f.CanClaimSpouse() || f.canClaimSch2() || f.canClaimT1032(); };
    const auto mayClaimHere = [=] { return mayClaim() && isOnlyHere(); };
    page.title("Spouse Information");
    page.row({2, 1}).caption("Spouse's social insurance number:").text(f.fld_SinNumOfSpouse, shapeSIN).onlyIf(isOnlyHere);
    page.row({2, 1}).caption("Spouse's first name:").text(f.fld_FirstNameOfSpouse).onlyIf(isOnlyHere);
    page.row({2, 1}).caption("Spouse date of birth (yyyy/mm/dd):").date(f.fld_DOBSpouse, UsualYearOfBirth).onlyIf(isOnlyHere);
    page.row({2, 1}).caption("Spouse's net/taxable income:").amount(f.fld_SpouseF236).onlyIf(mayClaim)
        .opens(f.fld_ws_spouseinc, "Spouse Income Worksheet")
        .tip("For coupled return, this field is copied from spouse's tax return.");
    page.row({2, 1}).caption("Enter UCCB amount from line 11700 of spouse's return:").amount(f.fld_SpouseUUCB).onlyIf(mayClaimHere)
        .tip("For coupled return, it is copied from line 117 of spouse's tax return.");
    page.row({2, 1}).caption("Enter UCCB repayment amount from line 21300 of spouse's return:").amount(f.fld_SpouseUCCBRepayment)
        .onlyIf(mayClaimHere);
    page.row({2, 1}).caption("Enter RDSP income amount from line 12500 of spouse's return:").amount(f.fld_spouse_RDSP_income)
        .onlyIf(mayClaimHere);
    page.row({2, 1}).caption("Enter RDSP income repayment from line 23200 of spouse's return:").amount(f.fld_spouse_RDSP_repayment)
        .onlyIf(mayClaimHere);
    page.row({2, 1}).caption("Spouse Entry Date: (yyyy/mm/dd)").date(f.fld_SpouseDOEntry).onlyIf(isOnlyHere);
    page.row({2, 1}).caption("Spouse Departure Date: (yyyy/mm/dd)").date(f.fld_SpouseDODepart).onlyIf(isOnlyHere);
    page.row({3}).check(f.fld_bSpouseSelfEmp, "Spouse was self-employed in the tax year").onlyIf(mayClaimHere);
    page.row({3}).check(f.fld_bSpouseNonResident, "Spouse was not a resident of Canada in the tax year").onlyIf(mayClaim);
    page.gap();
    page.title("For Bankrupted");
    page.row({1, 1, 1}).caption("Bankrupt ret. type:").check(f.fld_bBankrupt, "pre-bankrupt ret.").check(f.fld_bPostBankrupt, "post-bankrupt ret.");
    page.row({2, 1}).caption("Bankruptcy date: (yyyy/mm/dd)").date(f.fld_BankruptDate)
        .onlyIf([&f] { return f.fld_bBankrupt || f.fld_bPostBankrupt; });
    page.row({2, 1}).caption("Post-bankrupt net income:").amount(f.fld_PostBankruptNetIncome).onlyIf(f.fld_bBankrupt);
    page.row({2, 1}).caption("Post-bankrupt adj. net income:").amount(f.fld_PostBankruptAdjNetIncome).onlyIf(f.fld_bBankrupt);
}

}

void TaxForm_T1New_Page1::mailingAddress(QuestionLayout& page, TaxData_T1New& f)
{
    page.title("Mailing Address");
    page.row({2, 2}).caption("First Name:").text(f.fld_FirstName);
    page.row({2, 2}).caption("Middle Name:").text(f.fld_MiddleName);
    page.row({2, 2}).caption("Last Name:").text(f.fld_LastName);
    page.row({3, 1}).caption("Tax payer is First time T1 filer?").named("FIRSTTIME_FILER").choice(f.fld_iFirstTimeFiler, {"Yes", "No"});
    page.row({3, 1}).caption("EFile only, Last name changed in tax year?").named("LASTNAME_CHANGED").choice(f.fld_iLastnameChanged, {"Yes", "No"});
    page.row({1, 3}).caption("Mail Address:")
        .button("btnCOPY_ADDR_TO_SPOUSE_RETURN", "Copy mailing addr. to spouse's return", [this] { askHost(CopyAddressToSpouse); });
    page.row({4}).text(f.fld_Addr);
    page.row({2, 1, 1}).caption("Careof").caption("P.O. Box").caption("RR");
    page.row({2, 1, 1}).text(f.fld_AddrCareOf).text(f.fld_LargerPOBox).text(f.fld_Addr_RR);
    page.row({2, 2}).caption("City").caption("Phone");
    page.row({2, 2}).text(f.fld_LargerCity).phone(f.fld_Phone);
    page.row({2, 2}).caption("Province or Territory").caption("Postal Code (Zipcode)");
    page.row({2, 2}).province(f.fld_iProvResidence)
        .text(f.fld_PostCode, [&f](const QString& typed) { return f.fld_bUseForeignAddr ? typed : shapeCAPostCode(typed); })
        .tip("Enter postal code in street address if not Canada/USA")
        .onlyIf([&f] { return f.hasPostalCode(); });
    page.row({4}).check(f.fld_bUseForeignAddr, "Use Non-Canadian address");
    page.row({1, 1, 1, 1}).link("3-Letter Country Code", CountryCodesGuide).named("Label_CountryCode3").text(f.fld_CountryCode3)
        .onlyIf(f.fld_bUseForeignAddr)
        .caption("if USA, 2-letter state code:").named("Label_USAStateCode2").text(f.fld_USAStateCode2)
        .onlyIf(f.fld_bUseForeignAddr);
}

void TaxForm_T1New_Page1::build(const std::vector<Block>& questions)
{
    auto& f = formAs<TaxData_T1New>();
    QuestionLayout page(this);
    page.below({1});
    page.rule("line");
    page.note("This is an Amended return for Re-File.").bold(10).named("REFILE_DESCRIPTION");

    page.below({50, 50, 50, 50});
    mailingAddress(page, f);
    setTabOrder(findChild<QWidget*>("fld_USAStateCode2"), findChild<QWidget*>("Label_CountryCode3"));     // a link is no stop on the way
    page.beside({67, 67, 67});
    identification(page, f);
    page.below({50, 50, 267});
    accessCode(page, f);
    page.below({50, 50, 50, 50});
    residence(page, f);
    page.beside({67, 67, 67});
    spouse(page, f);
    for (const Block& block : questions)
        block(page, f);

    connect(this, &BaseTaxPage::edited, this, [this, &f](const CField* field) {
        if (field == &f.fld_bUseForeignAddr && f.fld_bUseForeignAddr)
            showMessage(this, contents.translated("Use Foregin Address"),
                        contents.translated("Please make sure to select the correct Residency Type for the tax payer in form T1248"
                                            " Schedule D."));
    });
}

void TaxForm_T1New_Page1::GetDataFromDoc()
{
    BaseTaxPage::GetDataFromDoc();
    auto& f = formAs<TaxData_T1New>();
    auto* amended = findChild<QWidget*>("REFILE_DESCRIPTION");
    QPalette colours;
    colours.setColor(QPalette::WindowText, Qt::red);
    amended->setPalette(colours);
    amended->setVisible(f.fld_ReFile);
    findChild<QWidget*>("MARITAL_CHANGE")->setVisible(f.fld_m_bMarritalChange);

    for (const int status : {TaxData_T1New::Divorced, TaxData_T1New::Separated, TaxData_T1New::Single})
        enableAnswer(f.fld_nMaritalStatus, status, !f.isCoupledReturn());
}

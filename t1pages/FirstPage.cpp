/*
 * Lays out the questions that don't depend on the province and ties them to the fields of the
 * form. build() runs once per page. It sets the columns, calls the block functions in the order
 * they appear on screen, and then runs the blocks it was given for the province. The blocks hold
 * no state: they get the layout and the form, and their conditions read the form whenever they are
 * asked. GetDataFromDoc() later finds some of the widgets again by name and sets what depends on a
 * spouse's return or on an amended return, so the names in both places must agree.
 */
#include "t1pages/FirstPage.h"
#include "companion/CompanionPages.h"
#include "t1pages/T1Pages.h"

// What all first pages share: the person, the address and the spouse.

namespace {

// It moves along with the tax year: a TaxYear of 2024 gives 1984. The taxpayer's and the spouse's
// date of birth both use it.
constexpr int UsualYearOfBirth = TaxYear - 40;              // near which a calendar is of use

constexpr WebPage CountryCodesGuide = {"https://www.canada.ca/en/revenue-agency/services/forms-publications/publications/t4061.html",
                                       "The Canada Revenue Agency lists the codes in the appendix of"};

void identification(QuestionLayout& page, TaxData_T1New& f)
{
    page.title("Identification and Status");
    page.row({2, 1}).caption("Social insurance number:").text(f.fld_SinNum, shapeSIN);
    page.row({2, 1}).caption("Date of birth (yyyy/mm/dd):").date(f.fld_DOB, UsualYearOfBirth);
    page.row({2, 1}).caption("Language of Correspondence:").choice(f.fld_nLanguage, {"English", "French"});
    page.row({1, 2}).caption("Contact Email:").text(f.fld_CnctEmail);
    page.row({1, 2}).caption("Email for CRA Online:").text(f.fld_TPEmail).opens(f.fld_ws_TPEmail, "Email notifications from CRA");
    page.gap();
    // filled() puts the year in place of %1. Texts that name the year go through it, so a new
    // TaxYear needs no change to them.
    page.note(filled("Marital Status on December 31, %1", TaxYear)).bold(8);
    page.row({3}).choice(f.fld_nMaritalStatus,
                         {"1-Married", "2-Living Common Law: living as a couple, for 12 months or with a child of both",
                          "3-Widowed", "4-Divorced",
                          "5-Separated: apart by December 31 because the relationship ended, and for 90 days by now", "6-Single"}, 1);
    // Widowed or Separated is enough without the tick, since either may be this year's change.
    // Divorced alone isn't. The form is captured by reference, so the answer follows later edits.
    const auto mayHaveChanged = [&f] {                      // a divorce mostly follows years apart
        return f.fld_m_bMarritalChange || f.fld_nMaritalStatus == Widowed || f.fld_nMaritalStatus == Separated;
    };
    page.title(filled("Marital status changed in %1, also by a death", TaxYear), 8).folds(mayHaveChanged);
    page.row({3}).check(f.fld_m_bMarritalChange, "Check if marital status changed in the tax year, also by a death");
    page.row({2, 1}).caption("Date of change (yyyy/mm/dd):").date(f.fld_ws_maritalchg_date).onlyIf(f.fld_m_bMarritalChange);
    page.remark("It may change your benefit and credit payments: please tell the Canada Revenue Agency, if you haven't yet.");
    // Asked only while the form counts no spouse. The remark below gives the reason: some forms
    // still see a couple then, which is why spouse() also asks canClaimSch2() and canClaimT1032(),
    // not just CanClaimSpouse().
    page.row({3}).check(f.fld_m_bSepLess90Days, "Check if you separated from your spouse in the tax year, for less than 90 days in"
                                                " all, counting those after December 31")
        .onlyIf([&f] { return !f.HasSpouse(); });
    page.remark("Schedule 2 and Form T1032 count you as a couple after less than 90 days apart.");
}

void accessCode(QuestionLayout& page, TaxData_T1New& f)
{
    page.title("Access code for NETFILE (this program can't send the return)").folds();
    page.row({2, 2}).caption("Access code:").text(f.fld_nac)
        .tip("Eight letters and digits at the top right of the notice, below the date of issue or, in My Account, below “Notice details”."
             " On paper they have no caption.");
    page.remark("It is on your last notice of assessment. Whoever files for the first time has none.");
    page.remark("You can file without it. But then the Canada Revenue Agency can't use this return when it asks later who you are.");
    page.remark("This program writes filing records, which only certified software can send. Otherwise copy the lines of the return onto the"
                " paper forms, which need no code.");
}

void residence(QuestionLayout& page, TaxData_T1New& f)
{
    page.title("Moved, New Name, Address Abroad").folds();
    page.row({3, 1}).caption("For EFILE: did your last name change in the tax year?").named("LASTNAME_CHANGED")
        .choice(f.fld_iLastnameChanged, {"Yes", "No"});
    page.row({4}).check(f.fld_bUseForeignAddr, "Address outside Canada");
    // named() belongs to the link before it, not to the text field after it. build() looks the
    // link up by this name to change the tab order.
    page.row({3, 1}).link("3-Letter Country Code", CountryCodesGuide).named("Label_CountryCode3").text(f.fld_CountryCode3)
        .onlyIf(f.fld_bUseForeignAddr);
    page.row({3, 1}).caption("If USA, 2-letter state code:").named("Label_USAStateCode2").text(f.fld_USAStateCode2)
        .onlyIf(f.fld_bUseForeignAddr);
    page.note(filled("Your province or territory of residence on Dec. 31, %1:", TaxYear));
    // pageOf() picks the province's questions by this field, but only when the page is
    // constructed. A page that exists already keeps its blocks if the field changes.
    page.row({4}).province(f.fld_iTaxProv).shown();
    page.note(filled("If your province or territory of residence changed in %1,", TaxYear));
    page.row({3, 1}).caption("Date of move: (yyyy/mm/dd)").date(f.fld_DateOfMove);
    page.note("Is your home address the same as your mailing address?");
    page.row({4}).choice(f.fld_iHomeAddrSameAsMailAddr, {"Yes", "No", "No Answer"});
    page.note("Enter your province or territory where you currently reside if it's not the same as that shown above for mailing address:");
    // Left out only for an address in Canada that is confirmed to be the same. Yes without the
    // foreign address gives false. No and No Answer both give true, and so does a foreign address
    // with Yes.
    page.row({4}).province(f.fld_iProvOtherThanMailAddr)
        .onlyIf([&f] { return f.fld_bUseForeignAddr || f.fld_iHomeAddrSameAsMailAddr != TaxData_T1New::Yes; });
}

// Unlike the other blocks it takes a third argument: the button has to call askHost() on the page
// object, which a free function doesn't have, so build() passes that call in.
void spouse(QuestionLayout& page, TaxData_T1New& f, const std::function<void()>& addReturn)
{
    // What the spouse's return supplies can't be typed here.
    const auto isOnlyHere = [&f] { return !f.isCoupledReturn(); };
    // One of the three claims is enough, so the spouse's amounts can be open for Schedule 2 or
    // Form T1032 even when the spouse can't be claimed otherwise.
    const auto mayClaim = [&f] { return f.CanClaimSpouse() || f.canClaimSch2() || f.canClaimT1032(); };
    // Captured by value on purpose: the two conditions are local variables that end with this
    // function, while the layout's conditions are needed as long as the page is. The copies still
    // refer to the form itself, so they see its current state.
    const auto mayClaimHere = [=] { return mayClaim() && isOnlyHere(); };
    // Whether the button shows isn't decided here but in GetDataFromDoc(), which finds it by this
    // name.
    page.row({2, 1}).heading("Spouse Information").button("btnADD_SPOUSES_RETURN", "Add your spouse's return", addReturn)
        .folds(mayClaimHere);
    page.row({3}).check(f.fld_bSpouseNonResident, "Spouse was not a resident of Canada in the tax year").onlyIf(mayClaim);
    page.row({2, 1}).caption("Spouse's social insurance number:").text(f.fld_SinNumOfSpouse, shapeSIN).onlyIf(isOnlyHere);
    page.row({2, 1}).caption("Spouse's first name:").text(f.fld_FirstNameOfSpouse).onlyIf(isOnlyHere);
    page.row({2, 1}).caption("Spouse's date of birth (yyyy/mm/dd):").date(f.fld_DOBSpouse, UsualYearOfBirth).onlyIf(isOnlyHere);
    page.row({2, 1}).caption("Spouse's net/taxable income:").amount(f.fld_SpouseF236).onlyIf(mayClaim)
        .opens(f.fld_ws_spouseinc, "Spouse Income Worksheet")
        .tip("Leave out what is exempt under the Indian Act, and what came after a separation in the year. With your spouse's return in the"
             " same file, it comes from there.");
    page.row({2, 1}).caption("Enter UCCB amount from line 11700 of spouse's return:").amount(f.fld_SpouseUUCB).onlyIf(mayClaim)
        .tip("With your spouse's return in the same file, it comes from there.");
    page.row({2, 1}).caption("Enter UCCB repayment amount from line 21300 of spouse's return:").amount(f.fld_SpouseUCCBRepayment)
        .onlyIf(mayClaim);
    page.row({2, 1}).caption("Enter RDSP income amount from line 12500 of spouse's return:").amount(f.fld_spouse_RDSP_income)
        .onlyIf(mayClaim);
    page.row({2, 1}).caption("Enter RDSP income repayment from line 23200 of spouse's return:").amount(f.fld_spouse_RDSP_repayment)
        .onlyIf(mayClaim);
    page.row({2, 1}).caption("Spouse came to live in Canada on (yyyy/mm/dd):").date(f.fld_SpouseDOEntry).onlyIf(isOnlyHere);
    page.row({2, 1}).caption("Spouse left Canada on (yyyy/mm/dd):").date(f.fld_SpouseDODepart).onlyIf(isOnlyHere);
    page.row({3}).check(f.fld_bSpouseSelfEmp, "Spouse was self-employed in the tax year").onlyIf(mayClaimHere);
    page.gap();
}

void entryAndDeparture(QuestionLayout& page, TaxData_T1New& f)
{
    page.title("For Immigrant or Emigrant").folds([&f] { return f.IsImmigrant() || f.IsEmmigrant(); });     // as the spouse may tell
    page.note(filled("If you became or ceased to be a resident of Canada in %1, give the date of change: (yyyy/mm/dd)", TaxYear));
    page.row({2, 1}).caption("Entry Date:").date(f.fld_DOEntry);
    page.row({2, 1}).caption("Departure Date:").date(f.fld_DODepart);
    page.gap();
}

void death(QuestionLayout& page, TaxData_T1New& f)
{
    page.title("For Deceased").folds();
    page.note("If this return is for a deceased person, enter the");
    page.row({2, 1}).caption("date of death: (yyyy/mm/dd)").date(f.fld_DOD);
    page.remark("What the person owned counts as sold on that day: enter it on Schedule 3. What goes to the spouse doesn't, and keeps"
                " its first cost. But if the spouse sells it this year, it can save tax to enter the person's share of it on this return,"
                " too, with what it was worth on that day: that is then what the share cost the spouse.");
    page.row({3}).check(f.fld_ws_bTaxBnfry, "Elect to tax beneficiary (Subsection 104(13.4))");
    page.row({2, 1}).caption("Subsection 104(13.4) amount").amount(f.fld_ws_52080).onlyIf(f.fld_ws_bTaxBnfry);
    page.gap();
}

void bankruptcy(QuestionLayout& page, TaxData_T1New& f)
{
    page.title("Bankruptcy").folds();
    page.row({1, 1, 1}).caption("Type of return:").check(f.fld_bBankrupt, "pre-bankruptcy").check(f.fld_bPostBankrupt, "post-bankruptcy");
    // The date belongs to either type of return, so one of the two ticks is enough. The two
    // incomes below depend on the first tick alone.
    page.row({2, 1}).caption("Date of bankruptcy (yyyy/mm/dd):").date(f.fld_BankruptDate)
        .onlyIf([&f] { return f.fld_bBankrupt || f.fld_bPostBankrupt; });
    page.row({2, 1}).caption("Post-bankruptcy net income:").amount(f.fld_PostBankruptNetIncome).onlyIf(f.fld_bBankrupt);
    page.row({2, 1}).caption("Post-bankruptcy adjusted net income:").amount(f.fld_PostBankruptAdjNetIncome).onlyIf(f.fld_bBankrupt);
    page.gap();
}

void indianAct(QuestionLayout& page, TaxData_T1New& f)
{
    page.title("Indian Act - Exempt Income").folds();
    page.row({2, 1}).caption("Tick this box if you have income that is exempt under the Indian Act.").check(f.fld_bIndianAct, "1");
}

}

// A member, not a free function like the other blocks, because its button calls askHost() on this
// page.
void TaxForm_T1New_Page1::mailingAddress(QuestionLayout& page, TaxData_T1New& f)
{
    page.title("Mailing Address");
    page.row({2, 2}).caption("First Name:").text(f.fld_FirstName);
    page.row({2, 2}).caption("Middle Name:").text(f.fld_MiddleName);
    page.row({2, 2}).caption("Last Name:").text(f.fld_LastName);
    page.row({3, 1}).caption("Is this your first Canadian tax return?").named("FIRSTTIME_FILER")
        .choice(f.fld_iFirstTimeFiler, {"Yes", "No"});
    page.row({4}).caption("Street address");
    page.row({4}).text(f.fld_Addr);
    // The captions stand in a row of their own above the fields. Both rows need the same spans,
    // here 2, 1 and 1, or the captions no longer stand over their fields.
    page.row({2, 1, 1}).caption("Care of").caption("P.O. Box").caption("RR");
    page.row({2, 1, 1}).text(f.fld_AddrCareOf).text(f.fld_LargerPOBox).text(f.fld_Addr_RR);
    page.row({2, 2}).caption("City").caption("Phone");
    page.row({2, 2}).text(f.fld_LargerCity).phone(f.fld_Phone);
    page.row({2, 2}).caption("Province or Territory").caption("Postal code (ZIP code)");
    // The shaping reads the foreign address tick each time it is called: with the tick, a ZIP code
    // stays as typed, without it the text is put into the Canadian form. Setting the tick later
    // doesn't by itself reshape what was entered before.
    page.row({2, 2}).province(f.fld_iProvResidence)
        .text(f.fld_PostCode, [&f](const QString& typed) { return f.fld_bUseForeignAddr ? typed : shapeCAPostCode(typed); })
        .tip("Outside Canada and the USA, it goes into the street address.")
        .onlyIf([&f] { return f.hasPostalCode(); });
    page.row({4}).button("btnCOPY_ADDR_TO_SPOUSE_RETURN", "Copy this address to your spouse's return",
                         [this] { askHost(CopyAddressToSpouse); });
}

void TaxForm_T1New_Page1::build(const std::vector<Block>& questions)
{
    auto& f = formAs<TaxData_T1New>();
    QuestionLayout page(this);
    page.below({1});
    page.rule("line");
    page.note("This is an Amended return for Re-File.").bold(10).named("REFILE_DESCRIPTION");

    // The numbers are the columns for the blocks that follow, and the numbers in each row() are
    // spans that add up to their count. Four columns take {2, 2}, {3, 1} or {2, 1, 1}; the three
    // columns set further down take {2, 1} or {3}. A block moved under other columns needs new
    // spans.
    page.below({50, 50, 50, 50});
    mailingAddress(page, f);
    page.gap();
    residence(page, f);
    // setTabOrder() puts the second widget after the first, so the Tab key goes from the country
    // code straight to the state code. Both widgets must exist by now, so this has to come after
    // residence().
    setTabOrder(findChild<QWidget*>("fld_USAStateCode2"), findChild<QWidget*>("Label_CountryCode3"));     // a link is no stop on the way
    accessCode(page, f);
    page.beside({67, 67, 67});
    identification(page, f);
    page.below({67, 67, 67});
    spouse(page, f, [this] { askHost(AddSpousesReturn); });
    entryAndDeparture(page, f);
    page.beside({67, 67, 67});
    death(page, f);
    bankruptcy(page, f);
    indianAct(page, f);
    // They come last and in the order of the list. Each block sets its own columns first, so it
    // doesn't depend on those left by the block before it.
    for (const Block& block : questions)
        block(page, f);

    // The field is recognized by its address, not by its value. The second test keeps the message
    // away when the tick is removed, and relies on the form holding the new value when the signal
    // comes. With this page as the context, Qt drops the connection when the page is deleted.
    connect(this, &BaseTaxPage::edited, this, [this, &f](const CField* field) {
        if (field == &f.fld_bUseForeignAddr && f.fld_bUseForeignAddr)
            showMessage(this, contents.translated("Address outside Canada"),
                        contents.translated("Whoever isn't a resident of Canada may also have to send Schedule D (Form T1248), about"
                                            " the residency status. This program doesn't have it."));
    });
}

void TaxForm_T1New_Page1::GetDataFromDoc()
{
    // The base class goes first, so that the settings below have the last word.
    BaseTaxPage::GetDataFromDoc();
    auto& f = formAs<TaxData_T1New>();
    // findChild() gives null for a name it doesn't know, so a name changed in build(), spouse() or
    // mailingAddress() must be changed here, too.
    auto* amended = findChild<QWidget*>("REFILE_DESCRIPTION");
    // Only the text colour is set. Qt takes the other colours of the label from its parent or the
    // style.
    QPalette colours;
    colours.setColor(QPalette::WindowText, Qt::red);
    amended->setPalette(colours);
    amended->setVisible(f.fld_ReFile);
    // Needs a spouse's return to copy to, and is pointless once the addresses are shared.
    findChild<QWidget*>("btnCOPY_ADDR_TO_SPOUSE_RETURN")->setVisible(f.isCoupledReturn() && !f.m_bHasSpousesAddress);
    findChild<QWidget*>("btnADD_SPOUSES_RETURN")->setVisible(f.lacksSpousesReturn());

    // With a spouse's return in the file, the answers that rule out a spouse are closed; Widowed
    // stays open. The loop passes on both cases, so the answers open again once the returns are no
    // longer coupled.
    for (const int status : {TaxData_T1New::Divorced, TaxData_T1New::Separated, TaxData_T1New::Single})
        enableAnswer(f.fld_nMaritalStatus, status, !f.isCoupledReturn());
}

/*
 * Chooses the questions that follow the common part of the first page, by the province of
 * residence in the form. Each question block is a function of the layout and the form;
 * carbonRebate() and organDonor() instead make such a block from a text that differs by province.
 * pageOf() maps the province to a name and an ordered list of blocks, and the constructor hands
 * that list to build(), which runs it after the common questions. The blocks keep nothing of a
 * form, so one set of lists serves all pages.
 */
#include "t1pages/FirstPage.h"
#include "core/ForeignProperty.h"

// The questions below the spouse's block, and which province asks which.

namespace {

// ---- The blocks

void labradorInuit(QuestionLayout& page, TaxData_T1New& f)
{
    page.below({290, 77});
    page.title("Residency information for tax administration agreements");
    page.note(filled("Did you reside in the Inuit communities of Rigolet, Nain, Hopedale, Makkovik, or Postville, or on Labrador Inuit"
                     " Lands, on December 31, %1?", TaxYear));
    // The question is too long for the left column and stands in the note above. space() fills the
    // left cell, so that the answer still lands in the right column.
    page.row({1, 1}).space().choice(f.fld_iLivingInInuit, {"Yes", "No", "No Answer"});
}

void tlichoAndDeline(QuestionLayout& page, TaxData_T1New& f)
{
    page.below({290, 77});
    page.title("Residency information for tax administration agreements");
    page.row({1, 1}).caption(filled("Did you reside on Tlicho lands or within a Tlicho community on December 31, %1?", TaxYear))
        .choice(f.fld_iTlicho, {"Yes", "No", "No Answer"});
    page.remark("The Tlicho communities are Behchoko (Rae-Edzo), Whati (Lac La Martre), Gameti (Rae Lakes), and Wekweeti (Snare Lake).");
    page.row({1, 1})
        .caption(filled("Did you reside on Deline Settlement Lands or in the Community of Deline on December 31, %1?", TaxYear))
        .choice(f.fld_iDeline, {"Yes", "No", "No Answer"});
    // Only a plain Yes to the question above opens this one; No and No Answer keep it closed.
    page.row({1, 1}).caption("If yes, are you a Deline First Nation (DFN) Citizen represented by the Deline Got'ine Government?")
        .choice(f.fld_iDelineCitizen, {"Yes", "No"}).onlyIf([&f] { return f.fld_iDeline == TaxData_T1New::Yes; });
}

void yukonFirstNation(QuestionLayout& page, TaxData_T1New& f)
{
    // The test is <= and not == as in the other blocks: a value below Yes opens A) and B) as well,
    // not just the answer Yes. With == they would be closed for such a value.
    const auto isOpen = [&f] { return f.fld_iIsYTFirstNation <= TaxData_T1New::Yes; };
    // Five columns, because row A) holds five items: the letter, a caption, the list, another
    // caption and the number. The other rows span them as 4 + 1 and 1 + 3 + 1.
    page.below({12, 100, 120, 107, 67});
    page.title("Residency information for tax administration agreements");
    page.row({4, 1})
        .caption(filled("Did you reside within the Settlement Land of a Self-Governing Yukon First Nation on Dec. 31, %1?", TaxYear))
        .choice(f.fld_iIsYTFirstNation, {"Yes", "No", "No Answer"});
    // The list takes the whole of g_FirstNationInfo, so an entry added there turns up here without
    // a change.
    page.row({1, 1, 1, 1, 1}).caption("A)").caption("Name of Self-Governing First Nation:")
        .list(f.fld_iFirstNation, {std::begin(g_FirstNationInfo), std::end(g_FirstNationInfo)}).onlyIf(isOpen)
        .caption("First Nation Identification Number:").text(f.fld_FirstNationID).shown();
    page.row({1, 3, 1}).caption("B)").caption("Are you a citizen of the Self-Governing First Nation identified in A)?")
        .choice(f.fld_iCitizenSelfGov, {"Yes", "No"}).onlyIf(isOpen);
}

void electionsCanada(QuestionLayout& page, TaxData_T1New& f)
{
    page.below({290, 77});
    page.title("Elections Canada");
    // B) below depends on this answer and opens only with Yes, since only a citizen can give that
    // authorization.
    page.row({1, 1}).caption("A) Do you have Canadian citizenship?").choice(f.fld_nCitizen, {"Yes", "No", "No Answer"});
    page.row({1, 1})
        .caption("B) As a Canadian citizen, do you authorize the Canada Revenue Agency to give your name, address, date of birth, and"
                 " citizenship to Elections Canada to update the National Register of Electors or, if you are 14 to 17 years of age, the"
                 " Register of Future Electors?")
        .choice(f.fld_nElectoral, {"Yes", "No", "No Answer"})
        .onlyIf([&f] { return f.fld_nCitizen == TaxData_T1New::Yes; });
    page.remark("Your authorization is valid until you file your next tax return. Your information will only be used for purposes permitted"
                " under the Canada Elections Act, which include sharing lists of electors produced from the National Register of Electors"
                " with provincial and territorial electoral agencies, members of Parliament, registered and eligible political parties,"
                " and candidates at election time.");
}

/** The census metropolitan areas (CMA) of 2016, by which the Canada Revenue Agency goes. */
const char* metropolitanAreas(int province)
{
    // Covers the seven provinces in the title of the rebate block. Any other province gets an
    // empty text, not null, so the caller can pass the result on without a test.
    switch (province) {
    case Alberta: return "Leave it blank if you live in Calgary, Edmonton, Lethbridge, or their suburbs.";
    case Manitoba: return "Leave it blank if you live in Winnipeg or its suburbs.";
    case NewBrunswick: return "Leave it blank if you live in Moncton, Saint John, or their suburbs.";
    case Newfoundland: return "Leave it blank if you live in St. John's or its suburbs.";
    case NovaScotia: return "Leave it blank if you live in the Halifax Regional Municipality.";
    case Ontario:
        return "Leave it blank if you live in Barrie, Belleville, Brantford, Greater Sudbury, Guelph, Hamilton, Kingston, Kitchener,"
               " Cambridge, Waterloo, London, Oshawa, Ottawa, Peterborough, St. Catharines, Niagara Falls, Thunder Bay, Toronto, Windsor,"
               " or their suburbs.";
    case Saskatchewan: return "Leave it blank if you live in Regina, Saskatoon, or their suburbs.";
    default: return "";
    }
}

/** Asks about the rural supplement. The text says where the province's rural areas begin. */
Block carbonRebate(const char* text)
{
    // The block keeps only the pointer, not a copy of the text, and runs after this function has
    // returned. The text must therefore be a string literal or live just as long.
    return [text](QuestionLayout& page, TaxData_T1New& f) {
        page.below({290, 77});
        page.title("Canada Carbon Rebate (for AB,MB,NB,NL,NS,ON,SK)");
        // This text and the caption below form one sentence, so a province's text has to end with
        // a comma and read on into "and expect to continue".
        page.note(text).named("CAI_Desc");
        // The date is in the year after the tax year: for 2024 it reads April 1, 2025.
        page.row({1, 1})
            .caption(filled("and expect to continue to reside outside the same CMA on April 1, %1", TaxYear + 1))
            .check(f.fld_nCliActInc, "1").onlyIf([&f] { return f.isEligibleForCAI(); });
        // Looked up when the block runs, from the form's own province. That way several provinces
        // can share one block and text: a Saskatchewan form on the Alberta page still reads about
        // Regina and Saskatoon.
        page.remark(metropolitanAreas(f.fld_iTaxProv));
    };
}

void foreignProperty(QuestionLayout& page, TaxData_T1New& f)
{
    page.below({290, 77});
    page.title("Foreign Property");
    // The limit is filled in from the constant, so the question stays in step when the amount
    // there changes.
    page.row({1, 1})
        .caption(filled("Did you own or hold foreign property with total costs of more than CAN$%1 at any time in the tax year?",
                        Tax::ForeignProperty))
        .choice(f.fld_nForeignProperty, {"Yes", "No"});
    page.remark(ForeignPropertyHint);
}

// The provinces differ in who gets the data and in which data: Ontario's text names just name and
// email address, Nunavut's also the mailing address and date of birth. As in carbonRebate(), only
// the pointer is kept, so pass a literal.
Block organDonor(const char* consent)
{
    return [consent](QuestionLayout& page, TaxData_T1New& f) {
        page.below({290, 77});
        page.title("Consent to share contact information - Organ and tissue donor registry").folds();
        page.note(consent).named("OrganDon_Desc");
        page.row({1, 1}).space().choice(f.fld_nOrganDonor, {"Yes", "No", "No Answer"});
    };
}

void closingQuestions(QuestionLayout& page, TaxData_T1New& f)
{
    page.below({290, 77});
    page.title("Answer the following questions:");
    page.row({1, 1}).caption("- Does CRA have your current name, address, phone, and direct deposit information?")
        .choice(f.fld_m_iSameNameAddrAsLastYear, {"Yes", "No"});
    page.remark("NETFILE changes none of these. Before you file, change your name by a call to the Canada Revenue Agency (1-800-959-8281),"
                " address and phone in My Account or by a call, direct deposit in My Account or through your bank.");
    // Starts a second section that folds, for what few people need; the question above stays
    // outside it.
    page.title("Return prepared by volunteers, communal organization, refund kept for instalments, tax elections").folds();
    page.row({1, 1}).caption("- Check if this tax return is completed under CRA's volunteer program").check(f.fld_m_bVolunteerProgram, "");
    page.row({1, 1}).caption("- Check if you are a member of a communal organization.").check(f.fld_m_bCommunal, "");
    // The full refund can't be transferred on a return ticked as pre-bankruptcy in bankruptcy() on
    // the common part of the page. The post-bankruptcy tick alone leaves the question open.
    page.row({1, 1})
        .caption("- Check if you pay your tax by instalments and want to transfer your full refund to your CRA instalment account.")
        .check(f.fld_m_bRefundTransfer, "").onlyIf([&f] { return !f.fld_bBankrupt; });
    page.row({1, 1}).caption("- Check if you make a tax election with this return.").check(f.fld_bCPPElection, "");
    page.rule("line1");
}


// ---- The pages

struct ProvincesPage {
    const char* name;                       // also the context of its translations
    std::vector<Block> questions;
};

// The result refers to a static object, so it stays valid until the program ends. The first call
// builds all the lists, whatever the province, and later calls reuse them. Inside a list, the
// order of the blocks is their order on the page.
const ProvincesPage& pageOf(const TaxData_T1New& form)
{
    // Despite its name, it also serves the other provinces with the rebate that have no case of
    // their own below, which is why its text lists five of them.
    static const ProvincesPage alberta = {
        "TaxForm_T1New_AB_tab1",
        {electionsCanada,
         carbonRebate("Tick this box if you reside outside of the census metropolitan areas (CMA) in Alberta, Saskatchewan, Manitoba, Nova"
                      " Scotia, or New Brunswick, as determined by Statistics Canada (2016),"),
         foreignProperty, closingQuestions}};
    static const ProvincesPage britishColumbia = {
        "TaxForm_T1New_BC_tab1",
        {electionsCanada, foreignProperty,
         organDonor("I authorize the CRA to provide my full name, email address and postal code to BC Transplant so that it may contact or"
                    " send information to me by email about organ and tissue donation."),
         closingQuestions}};
    static const ProvincesPage newfoundland = {
        "TaxForm_T1New_NL_tab1",
        {labradorInuit, electionsCanada,
         carbonRebate("Tick this box if you reside outside of the census metropolitan area (CMA) of St. John's, as determined by"
                      " Statistics Canada (2016),"),
         foreignProperty, closingQuestions}};
    static const ProvincesPage northwestTerritories = {
        "TaxForm_T1New_NT_tab1", {tlichoAndDeline, electionsCanada, foreignProperty, closingQuestions}};
    static const ProvincesPage nunavut = {
        "TaxForm_T1New_NU_tab1",
        {electionsCanada, foreignProperty,
         organDonor("I authorize the CRA to provide my name, mailing address, email address and date of birth to the territory of Nunavut so"
                    " that Nunavut may contact or send information to me about organ and tissue donation in order to maintain the organ"
                    " and tissue donor registry."),
         closingQuestions}};
    static const ProvincesPage ontario = {
        "TaxForm_T1New_ON_tab1",
        {electionsCanada,
         carbonRebate("Tick this box if you reside outside of the census metropolitan areas (CMA) in Ontario, as determined by"
                      " Statistics Canada (2016),"),
         foreignProperty,
         organDonor("I authorize the CRA to provide my name and email address to Ontario Health so that Ontario Health (Trillium Gift of"
                    " Life) may contact or send information to me by email about organ and tissue donation."),
         closingQuestions}};
    static const ProvincesPage yukon = {
        "TaxForm_T1New_YT_tab1", {yukonFirstNation, electionsCanada, foreignProperty, closingQuestions}};
    // For whatever has neither its own case nor the rebate: just the three blocks that each of the
    // lists contains.
    static const ProvincesPage others = {"TaxForm_T1New_tab1", {electionsCanada, foreignProperty, closingQuestions}};

    // Provinces with their own text or questions are caught here first. Ontario and Newfoundland
    // have the rebate, too, but with their own wording, so they must not get as far as the test
    // below.
    switch (form.fld_iTaxProv) {
    case BritishColumbia: return britishColumbia;
    case Newfoundland: return newfoundland;
    case NorthwestTerritories: return northwestTerritories;
    case Nunavut: return nunavut;
    case Ontario: return ontario;
    case Yukon: return yukon;
    }
    return form.isProvEligibleForCAI() ? alberta : others;
}

}

TaxForm_T1New_Page1::TaxForm_T1New_Page1(const PageTab& tab, TaxData_T1New* form, QWidget* parent) : BaseTaxPage(tab, form, parent)
{
    // The form must not be null, and its province must be set by now: it is read only this once.
    const ProvincesPage& province = pageOf(*form);
    // The name comes before build(), as it is the context in which the page's texts are
    // translated.
    contents.namePage(province.name);
    build(province.questions);
}

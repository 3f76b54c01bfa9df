#include "core/ForeignProperty.h"
#include "core/TaxYear.h"
#include "corvane/pages/pages.h"
#include "interview/GeneralQuestions.h"

namespace {

void questions(LineLayout& page, TaxData_Wizard_General& f)
{
    page.title("General", 10);
    page.outer("", "1. Language of correspondence").choice(f.fld_language, {"English", "French"});
    page.outer("", "2. Are you a Canadian citizen?").choice(f.fld_citizen, {"Yes", "No"});
    page.outer("", "3. If you are a Canadian citizen, do you authorize the Canada Revenue Agency to provide your name, address"
                   " and date of birth to Elections Canada?").choice(f.fld_elector, {"Yes", "No"})
        .onlyIf([&f] { return f.fld_citizen == TaxData_Wizard_General::Yes; });
    page.outer("", filled("4. Did you own or hold foreign property with total costs of more than CAN$%1 at any time in the tax year?",
                          Tax::ForeignProperty)).choice(f.fld_foreignprop, {"Yes", "No"});
    page.remark(ForeignPropertyHint);
    page.outer("", "5. Does CRA have your name, current address, date of birth and direct deposit information?")
        .choice(f.fld_samename, {"Yes", "No"})
        .tip("NETFILE changes none of these. If something is new, the end of the return's first page says how to change it.");
    page.gap();
    page.title("Donations (other than those on slips)", 10);
    page.outer("", "Charitable donations and government gifts, with an official receipt for income tax").amount(f.fld_otherdonation)
        .tip(filled("%1 A couple saves more with all gifts of both in one return.", Tax::LateGifts));
    page.outer("34200", "Cultural and ecological gifts").amount(f.fld_342);
    page.gap();
    page.title("Other amounts", 10);
    page.outer("21200", "Professional or union dues that aren't in box 44 of a T4 slip, and liability insurance that your profession"
                        " requires")
        .amount(f.fld_uniondue).tip("Those that your employer paid count only if your T4 slip has them as income.");
    page.outer("47600", filled("Tax paid by instalments for %1 (not the tax on your slips)", TaxYear)).amount(f.fld_taxinstalment);
    page.outer("31900", "Interest on your own government student loans, also of the five years before, if you haven't claimed it")
        .amount(f.fld_StudentLoanInterest);
    page.outer("31220", "Claim volunteer firefighters' amount (200 hours or more, search and rescue included)").check(f.fld_bFireFighter);
    page.outer("31240", "Claim search and rescue volunteers' amount (200 hours or more, firefighting included)").check(f.fld_bRescueVol);
}

}

bool TaxData_Wizard_General::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    pages.push_back(newPage("TaxForm_Wizard_General_tab1", 1, this, parent, questions));
    return true;
}

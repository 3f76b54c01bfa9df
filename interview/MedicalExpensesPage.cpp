#include "core/TaxYear.h"
#include "corvane/pages/pages.h"
#include "interview/MedicalExpenses.h"

static void lines(LineLayout& page, DataWorksheetMedExp& w)
{
    page.outer("", "Cost of attendant care").amount(w.fld_attcare);
    page.outer("+", "20% cost of Van adapted for transportation of patient requiring use of a wheelchair").amount(w.fld_van);
    page.outer("+", "Moving expenses for a patient's move to a more accessible dwelling").amount(w.fld_move);
    page.outer("+", "Medical expenses claimed from tax slips").total(w.fld_other_fromslip);
    page.outer("+", "Medical expenses other than above mentioned").amount(w.fld_other);
    page.outer("=", "Total medical expenses").total(w.fld_total);
}

namespace {

void who(Sheet& sheet, PersonWithMedExp& person, FormKind source)
{
    sheet.text(person.fld_fn).shown().from(source).text(person.fld_ln).shown().date(person.fld_bdate).shown();
}

void expenses(Sheet& sheet, PersonWithMedExp& person, const char* name)
{
    sheet.total(person.fld_ws_medexp.fld_total).renamed(name).opens(person.fld_ws_medexp, "Medical Expense Details");
}

void everyone(LineLayout& page, CWizData_MedExp& f)
{
    page.note("Please enter medical expense occurred in the tax year, you can add a tax note to tally the total expenses.");
    page.gap();
    page.outer("", filled("Check if you claim attendant care cost over federal/provincial limit (e.g. $%1 for federal claim), and confirm you"
                          " are eligible to do so. e.g. You may not claim disability amount or disability transfer amount for whom the"
                          " attendant care cost is paid.", Tax::AttendantCare)).check(f.fld_disabled_nodisablityclaim_me);
    page.gap();
    page.note("Note: please claim each medical expense once. Don't claim same expense again in spouse's return").bold(8);
    page.gap();
    page.outer("", "From your spouse's return, to claim all in one (negative: to your spouse's return)").amount(f.fld_fromSpousesReturn)
        .onlyIf([&f] { return f.isCoupledReturn() && f.hadSpouse; })
        .tip("What both returns list for line 33099 counts in the one where it lowers your tax more. Type another amount, or 0 to leave it"
             " where it is entered.");
    page.gap();
    Sheet sheet = page.sheet({"", "First Name", "Last Name", "Birth date (yyyy/\u2060mm/\u2060dd)", "Relationship",
                              {"Medical Expense", {"claim amount only"}}});
    sheet.row("Current Tax Payer");
    who(sheet, f.taxpayer, T1);
    expenses(sheet.space(), f.taxpayer, "fld_medexp_me");
    sheet.row("Spouse (If Appl.)");
    who(sheet, f.spouse, T1);
    expenses(sheet.space(), f.spouse, "fld_medexp_spouse");
    sheet.onlyIf([&f] { return f.hadSpouse; });
    sheet.gap();
    sheet.heading("Dependant");
    for (DependantWithMedExp& dependant : f.dependants) {
        sheet.row(dependant.number);
        who(sheet, dependant, ENUMTYPE_TAXWIZARD::Dependant);
        sheet.list(dependant.fld_relation, globalRelationships()).shown();
        expenses(sheet, dependant, filled("fld_medexp_%1", dependant.number));
        sheet.onlyIf([&f, &dependant] { return f.GetDepInfo()->dependants[dependant.number].isPresent(); });
    }
}

}

bool CWizData_MedExp::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    pages.push_back(newPage("TaxForm_MedExpense_tab1", 1, this, parent, everyone));
    return true;
}

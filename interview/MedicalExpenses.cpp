#include "interview/MedicalExpenses.h"

int DataWorksheetMedExp::Calculate()
{
    for (auto* entered : {&fld_attcare, &fld_van, &fld_move, &fld_other})
        entered->atLeast(0);
    fld_total = atLeastZero(fld_attcare + fld_van + fld_move + fld_other_fromslip + fld_other);
    return 0;
}

void PersonWithMedExp::show(const CString& firstName, const CString& lastName, const QDate& birth, double onSlips)
{
    fld_fn.takeStartOf(firstName);
    fld_ln.takeStartOf(lastName);
    fld_bdate = birth;
    fld_ws_medexp.fld_other_fromslip = onSlips;
}

CWizData_MedExp::CWizData_MedExp() : CTaxData_Form(ENUMTYPE_TAXWIZARD::MedExp) {}

int CWizData_MedExp::Calculate02()
{
    if (!hadSpouse) {
        DataWorksheetMedExp& nobodys = spouse.fld_ws_medexp;
        nobodys.fld_attcare = nobodys.fld_van = nobodys.fld_move = nobodys.fld_other = 0;
    }
    taxpayer.fld_ws_medexp.Calculate();
    spouse.fld_ws_medexp.Calculate();
    for (DependantWithMedExp& dependant : dependants)
        dependant.fld_ws_medexp.Calculate();
    return 0;
}

void CWizData_MedExp::Warning(std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    for (const _OneDependantInfoStru& dependant : GetDepInfo()->dependants) {
        const bool isRelated = dependant.relationship >= 0;
        const bool isClear = dependant.age() >= 18 || (isRelated && (!dependant.isChild() || dependant.birthDate.IsValid()));
        const CField& missing = isRelated ? static_cast<const CField&>(dependant.birthDate) : dependant.relationship;
        reportIf(dependant.isPresent() && !isClear && dependants[dependant.number].fld_ws_medexp.fld_total.isPresent(), missing,
                 "Please enter the relationship and date of birth of %s: medical expenses of your children under 18 count on line 33099.",
                 qUtf8Printable(dependant.fullName()));
    }
}

double CWizData_MedExp::totalOfDependants(bool areOfLine330) const
{
    double total = 0;
    for (const DependantWithMedExp& dependant : dependants) {
        if (GetDepInfo()->dependants[dependant.number].IsMedExpForLine330() == areOfLine330)
            total += dependant.fld_ws_medexp.fld_total;
    }
    return total;
}

double CWizData_MedExp::GetTotalMedExpForLine330()
{
    Calculate02();
    return taxpayer.fld_ws_medexp.fld_total + spouse.fld_ws_medexp.fld_total + totalOfDependants(true);
}

double CWizData_MedExp::GetTotalMedExpForLine331()
{
    Calculate02();
    return totalOfDependants(false);
}

namespace {

/** Visits each amount that people enter, and its place in the T1. */
void eachAmount(CWizData_MedExp& form, _MedExpInfoStruct& t1, void (*visit)(CFloatField& here, CFloatField& there))
{
    const auto visitAll = [visit](DataWorksheetMedExp& its, CFloatField& care, CFloatField& van, CFloatField& move, CFloatField& other) {
        visit(its.fld_attcare, care);
        visit(its.fld_van, van);
        visit(its.fld_move, move);
        visit(its.fld_other, other);
    };
    visitAll(form.taxpayer.fld_ws_medexp, t1.fld_medexp_attcare, t1.fld_medexp_van, t1.fld_medexp_move, t1.fld_medexp_other);
    visitAll(form.spouse.fld_ws_medexp, t1.fld_medexp_attcare_spouse, t1.fld_medexp_van_spouse, t1.fld_medexp_move_spouse,
             t1.fld_medexp_other_spouse);
    for (DependantWithMedExp& dependant : form.dependants) {
        OneDepMedExpInfoStruct& its = t1.DepMedExpInfo.rows[dependant.number];
        visitAll(dependant.fld_ws_medexp, its.fld_medexp_attcare, its.fld_medexp_van, its.fld_medexp_move, its.fld_medexp_other);
    }
}

}

void CWizData_MedExp::handTo(_MedExpInfoStruct& t1)
{
    t1.fld_disabled_nodisablityclaim = fld_disabled_nodisablityclaim_me ? 1 : 0;
    eachAmount(*this, t1, [](CFloatField& here, CFloatField& there) { there = here; });
}

void CWizData_MedExp::takeFrom(_MedExpInfoStruct& t1)
{
    fld_disabled_nodisablityclaim_me = t1.fld_disabled_nodisablityclaim != 0;
    t1.fld_disabled_nodisablityclaim.forgetEntry();
    eachAmount(*this, t1, [](CFloatField& here, CFloatField& there) {
        here = there;
        there.forgetEntry();
    });
    enterResults();
}

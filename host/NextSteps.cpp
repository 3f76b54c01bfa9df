#include "host/NextSteps.h"
#include "core/T1.h"
#include "forms/family/T778.h"
#include "host/Results.h"
#include "slips/SlipT4.h"
#include <algorithm>
#include <set>

namespace {

bool hasEligibleChild(const TaxReturn& own)
{
    const auto& dependants = own.info.dependants.dependants;
    return std::ranges::any_of(dependants, &TaxData_T778New::isEligible);
}

bool hasMoved(const TaxReturn& own)
{
    std::set<int> provinces;
    for (const auto* slip : own.all<TaxData_Slip_T4>())
        provinces.insert(slip->box_prov);
    provinces.erase(0);                             // without an answer
    return provinces.size() > 1 || own.t1().fld_DateOfMove.IsValid();
}

bool isForEverybody(const TaxReturn&) { return true; }

const ClaimStep Claims[] = {
    {"child care", &TaxData_T1New::fld_214, T778, hasEligibleChild},
    {"a move", &TaxData_T1New::fld_219, T1M, hasMoved},
    {"own disability", &TaxData_T1New::fld_316, T1, isForEverybody},
    {"home accessibility", &TaxData_T1New::fld_31285, Sch12, isForEverybody},
    {"a political gift", &TaxData_T1New::fld_409, T1, isForEverybody},
};

/** A household may have it, and has none yet. */
bool isOpen(const ClaimStep& claim, const Household& household)
{
    const auto hasIt = [&claim](const auto& own) { return !(own->t1().*claim.line).isZero(); };
    const auto mayHaveIt = [&claim](const auto& own) { return claim.isPossible(*own); };
    return std::ranges::none_of(household, hasIt) && std::ranges::any_of(household, mayHaveIt);
}

QString linkTo(const char* step, const char* text) { return QString("<a href=\"%1\">%2</a>").arg(step, text); }

}

QString nextSteps(const Household& household, int person)
{
    const auto& t1 = household[person]->t1();
    const bool hasIncome = !t1.fld_150.isZero(), isCouple = household.size() > 1;
    const QString whose = forWhom(household, person).toHtmlEscaped();
    QStringList forms = {linkTo("slip", hasIncome ? "a slip" : "the slips received"), linkTo("T2125", "self-employment"),
                         linkTo("T776", "rental property"), linkTo("Sch3", "shares sold"), linkTo("T2091", "a home sold"),
                         linkTo("form", "something else")};
    if (!isCouple && (t1.HasSpouse() || t1.IsWidowedInTaxYear()))
        forms += linkTo("spouse", "your spouse's return");
    QString steps = QString("<b>%1%2?</b> Add ").arg(hasIncome ? "What else" : "What comes next", whose) + forms.join(", ");
    if (!hasIncome)
        return steps + (isCouple ? "." : ", or start from " + linkTo("last year", "last year's return") + '.');
    QStringList claims;
    for (const ClaimStep& claim : Claims) {
        if (isOpen(claim, household))
            claims += linkTo(claim.text, claim.text);
    }
    if (!claims.isEmpty())
        steps += ". Claim " + claims.join(", ");
    return steps + ". Or " + linkTo("records", "write the filing records") + '.';
}

const ClaimStep* claimOf(const QString& step)
{
    const auto claim = std::ranges::find_if(Claims, [&step](const ClaimStep& each) { return step == each.text; });
    return claim == std::end(Claims) ? nullptr : claim;
}

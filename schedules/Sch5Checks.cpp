#include "schedules/Sch5.h"
#include <set>

int TaxData_Sch5::Validate(unsigned char, std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    reportIf(fld_ws_303_apply && fld_idxDep > 0, fld_idxDep,
             "Field 30300 and 30400 in Schedule 5 can NOT be claimed at the same time.");
    reportIf(fld_idxDep > 0 && !IsEligibleForDepAmount(fld_idxDep), fld_idxDep,
             "On line 30400, a child, brother or sister has to be under 18 or infirm: please choose somebody else, or nobody.");
    const CString number = fld_eqspouse_sin.GetTrimedString();
    reportIf(fld_idxDep > 0 && !number.isEmpty() && !CheckSIN(number), fld_eqspouse_sin,
             "Please check the dependant's S.I.N. in field 55295.");

    const auto reportFirst = [&](const std::function<bool(int)>& isWrong, const char* message) {
        for (const InfirmDependantClaim& claim : infirmDependants) {
            const CDependantField& dependant = claim.fld_idxInfirmDep;
            if (reportIf(dependant > 0 && isWrong(dependant), dependant, message))
                return;
        }
    };
    std::set<int> claimed;
    reportFirst([&](int dependant) { return !claimed.insert(dependant).second; },
                "A dependant is claimed twice for line 30450, please correct it.");
    reportFirst([&](int dependant) { return dependant == fld_idxDep; },
                "Field 30400 and field 30450 cannot be claimed for the same dependant.");
    reportFirst([&](int dependant) { return !IsEligibleForInfirmDepAmount(dependant); },
                "Line 30450 is for infirm people of 18 or more: please choose somebody else, or nobody.");
    return reportIf.count();
}

void TaxData_Sch5::Warning(std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    std::set<int> asked;
    for (const int number : {fld_idxDep.value, infirmDependants[1].fld_idxInfirmDep.value, infirmDependants[2].fld_idxInfirmDep.value,
                             infirmDependants[3].fld_idxInfirmDep.value}) {
        const _OneDependantInfoStru& dependant = GetDepInfo()->chosen(number);
        reportIf(dependant.isPresent() && dependant.netIncome.isZero() && asked.insert(number).second, dependant.netIncome,
                 "Please enter the net income of %s, or 0: the amount on Schedule 5 depends on it.",
                 qUtf8Printable(dependant.fullName()));
    }
}

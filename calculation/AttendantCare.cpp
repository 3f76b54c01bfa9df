#include "calculation/AttendantCare.h"

double expensesFor(const _OneDependantInfoStru& dependant, CFloatField DataWorksheetMedExp::*kind, const TaxReturn& own, const TaxReturn* spouse)
{
    const auto listedIn = [kind](const TaxReturn& person, const _OneDependantInfoStru* its) {
        return its && its->isPresent() ? (person.the<CWizData_MedExp>().dependants[its->number].fld_ws_medexp.*kind).value : 0;
    };
    return listedIn(own, &dependant) + (spouse ? listedIn(*spouse, spouse->info.dependants.find(dependant)) : 0);
}

// Forms that go with the return and fill none of its lines.
#include "calculation/Steps.h"
#include "interview/TaxNote.h"
#include "result/DirectDeposit.h"

void directDeposit(TaxReturn& own, const TaxReturn*) { own.the<CTaxData_T1DD>().Calculate01(); }

void notes(TaxReturn& own, const TaxReturn*)
{
    for (TaxData_TaxNote* note : own.all<TaxData_TaxNote>())
        note->Calculate02();
}

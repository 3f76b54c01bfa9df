// Forms that go with the return and fill none of its lines.
#include "host/calculation/Steps.h"
#include "result/DirectDeposit.h"

void directDeposit(TaxReturn& own, const TaxReturn*) { own.the<CTaxData_T1DD>().Calculate01(); }

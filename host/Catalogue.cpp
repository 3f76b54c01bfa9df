#include "host/Catalogue.h"
#include "core/T1.h"
#include "schedules/Sch7.h"
#include "slips/SlipT4.h"

const Catalogue& catalogue()
{
    static const Catalogue kinds = {
        {T1, "T1", "T1 – Income tax return", Occurs::Always, make<TaxData_T1New>},
        {Sch7, "Sch7", "Schedule 7 – RRSP contributions", Occurs::Once, make<TaxData_Sch7>},
        {ENUMTYPE_SLIP::T4, "T4", "T4 – Employment", Occurs::Repeatedly, make<TaxData_Slip_T4>},
    };
    return kinds;
}

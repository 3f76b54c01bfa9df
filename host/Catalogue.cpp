#include "host/Catalogue.h"
#include "schedules/Sch7.h"

const Catalogue& catalogue()
{
    static const Catalogue kinds = {
        {Sch7, "Sch7", "Schedule 7 – RRSP contributions", Occurs::Always, make<TaxData_Sch7>},
    };
    return kinds;
}

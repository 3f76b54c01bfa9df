#include "schedules/Sch7.h"

int main()
{
    TaxData_Sch7 form;
    form.fld_1 = form.fld_10 = 100;
    form.Calculate01();
    return form.fld_208 == 100 ? 0 : 1;
}

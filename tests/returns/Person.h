#pragma once
#include "core/T1.h"
#include "returns/TaxReturn.h"

/** Alone, and with a new return: `auto& [household, own, t1] = person;` */
struct Person {
    explicit Person(int province = Ontario, QDate birth = {1980, 6, 1})
    {
        own.info.province = province;
        t1.fld_DOB = birth;
    }

    Household household = newHousehold();
    TaxReturn& own = *household[0];
    TaxData_T1New& t1 = own.t1();
};

#pragma once
#include "corvane/pages/pages.h"
#include "schedules/Sch8.h"

// Part 5 of Schedule 8, a business beside wages, in the order of its pages

void sch8CoveredEarnings(LineLayout& page, TaxData_Sch8_14& f);
void sch8PayableOnBusiness(LineLayout& page, TaxData_Sch8_14& f);
void sch8ClaimOnWages(LineLayout& page, TaxData_Sch8_14& f);
void sch8ClaimOnBusiness(LineLayout& page, TaxData_Sch8_14& f);

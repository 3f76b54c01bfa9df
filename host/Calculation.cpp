#include "host/Calculation.h"
#include "schedules/Sch7.h"

namespace {

void schedule7(TaxReturn& own, const TaxReturn*)
{
    for (TaxData_Sch7* form : own.all<TaxData_Sch7>())
        form->Calculate01();
}

}

const std::vector<Step>& calculation()
{
    static const std::vector<Step> steps = {schedule7};
    return steps;
}

void calculate(Household& household, const std::vector<Step>& steps)
{
    const bool isCoupled = household.size() > 1;
    for (const auto& person : household)
        person->info.isCoupled = isCoupled;
    for (const Step step : steps) {
        for (size_t i = 0; i < household.size(); ++i)
            step(*household[i], isCoupled ? household[1 - i].get() : nullptr);
    }
}

#pragma once
#include "core/T1.h"
#include "interview/Dependants.h"
#include "interview/MedicalExpenses.h"
#include "schedules/Sch9.h"
#include "slips/SlipT2202.h"
#include "slips/SlipT4A.h"
#include "slips/SlipT4AOAS.h"
#include "slips/SlipT4AP.h"
#include "slips/SlipT4E.h"
#include "slips/SlipT4RIF.h"
#include "slips/SlipT5.h"
#include "tests/Values.h"
#include "tests/calculation/RandomEntries.h"
#include "tests/returns/Slips.h"

/** What some people have: from one age to another, so many of a hundred, and up to that amount. */
struct Matter {
    int fromAge, toAge, share, most;
    void (*enter)(TaxReturn& own, double amount);
};

inline const std::vector<Matter>& matters()
{
    using Kind = ENUMTYPE_SLIP;
    static const std::vector<Matter> all = {
        {18, 70, 65, 110000, [](TaxReturn& own, double wages) { addWages(own, wages); }},
        {18, 64, 10, 20000, [](TaxReturn& own, double benefits) {
            enter(addForm<TaxData_Slip_T4E>(own, Kind::T4E), {{"box_14", benefits}, {"box_15", benefits}});
        }},
        {55, 99, 55, 80000, [](TaxReturn& own, double pension) { addForm<TaxData_Slip_T4A>(own, Kind::T4A).box_16 = pension; }},
        {60, 99, 30, 40000, [](TaxReturn& own, double fund) { addForm<TaxData_Slip_T4RIF>(own, Kind::T4RIF).box_16 = fund; }},
        {60, 99, 80, 16000, [](TaxReturn& own, double plan) {
            enter(addForm<TaxData_Slip_T4AP>(own, Kind::T4AP), {{"box_IsCPP", 0}, {"box_14", plan}, {"box_20", plan}});
        }},
        {65, 99, 95, 8700, [](TaxReturn& own, double security) {
            enter(addForm<CSlipData_T4AOAS>(own, Kind::T4AOAS), {{"box_18", security}, {"box_19", security}});
        }},
        {18, 99, 25, 30000, [](TaxReturn& own, double dividends) {
            enter(addForm<TaxData_Slip_T5>(own, Kind::T5),
                  {{"box_24", dividends}, {"box_25", dividends * Tax::DividendGrossUp}, {"box_26", dividends * 0.207273}});
        }},
        {18, 99, 30, 10000, [](TaxReturn& own, double interest) { addForm<TaxData_Slip_T5>(own, Kind::T5).box_9909 = interest; }},
        {18, 99, 60, 8000, [](TaxReturn& own, double expenses) {
            enter(own.the<CWizData_MedExp>(), {{"fld_ws_medexp_me.fld_other", expenses}});
        }},
        {18, 99, 40, 3000, [](TaxReturn& own, double given) { addForm<TaxData_Sch9>(own, Sch9).fld_ThisYearAmount = given; }},
        {18, 45, 20, 9000, [](TaxReturn& own, double fees) {
            enter(addForm<TaxData_Slip_T2202>(own, Kind::T2202), {{"box_MonthFT_1", 8}, {"box_Fee_1", fees}});
        }},
        {18, 99, 12, 50, [](TaxReturn& own, double) { own.t1().fld_ws_31600.fld_ws316_claim = true; }},
        {25, 50, 50, 50, [](TaxReturn& own, double) {
            enter(own.the<CWizData_Dependant>(),
                  {{"table.fld_firstname1", "Ann"}, {"table.fld_relation1", Daughter}, {"table.fld_dob1", QDate(TaxYear - 9, 3, 1)}});
        }},
        {40, 70, 15, 20000, [](TaxReturn& own, double income) {
            enter(own.the<CWizData_Dependant>(),
                  {{"table.fld_firstname2", "Rose"}, {"table.fld_relation2", Mother}, {"table.fld_dob2", QDate(TaxYear - 88, 3, 1)},
                   {"table.fld_netinc2", income}, {"table.fld_Infirm2", Infirm}});
        }},
    };
    return all;
}

/** Two people of about the same age, with what such people may have, each entered where people look for it. */
inline Household randomCouple(Dice& dice)
{
    constexpr int Step = 50;
    Household couple = newCouple();
    const int age = 22 + dice.below(65);
    for (const auto& person : couple) {
        const int ownAge = age + dice.below(10);
        person->info.province = Ontario;
        enter(person->t1(), {{"fld_nMaritalStatus", TaxData_T1New::Married}, {"fld_DOB", QDate(TaxYear - ownAge, 5, 5)}});
        for (const Matter& matter : matters()) {
            const bool has = dice.below(100) < matter.share;
            const double amount = Step * (1 + dice.below(matter.most / Step));
            if (has && ownAge >= matter.fromAge && ownAge <= matter.toAge)
                matter.enter(*person, amount);
        }
    }
    return couple;
}

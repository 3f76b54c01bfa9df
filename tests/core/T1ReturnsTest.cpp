/*
 * Feeds returns through calculate() and compares the lines that come out with amounts worked out
 * beforehand. Input is assigned straight to the fields of a return, calculate() then runs on the
 * whole household, and expectLines looks the results up by line number, not by member. A table of
 * households covers complete returns and single rules. Further tests take one return through
 * thresholds, edits, moves between provinces and changing limits, where the state left by earlier
 * steps is part of what is checked. Two tests call one step of the calculation directly, without
 * calculate().
 */
#include "calculation/Calculation.h"
#include "core/T1.h"
#include "interview/Dependants.h"
#include "interview/MedicalExpenses.h"
#include "schedules/Sch7.h"
#include "tests/returns/AddForm.h"
#include <gtest/gtest.h>

namespace {

using Return = TaxData_T1New;
using Lines = std::vector<std::pair<int, double>>;

// One return of a household: fill sets the input, and the lines in expected are compared after the
// calculation. A line left out of expected goes unchecked, so a row can concentrate on one rule.
struct Person {
    const char* who;
    ENUMTYPE_PROVINCE province;
    QDate birth;
    void (*fill)(Return&);                  // with what they enter and what slips and schedules supply
    Lines expected;
};

/** A job: its slip, and what the contribution schedules make of it. */
struct Job {
    // Designated initializers must follow this order of members. The two contributions default to
    // 0 for wages on which none were made.
    double wages, cpp = 0, enhancedCpp = 0, ei, tax;
};

// Assigns rather than adds, so a second call for the same return would replace the first job. The
// contributions go directly to the lines that receive them, with no schedule involved.
void work(Return& t1, const Job& job)
{
    t1.fld_ws_101 = job.wages;
    t1.fld_308 = job.cpp;
    t1.fld_22215 = job.enhancedCpp;
    t1.fld_312 = job.ei;
    t1.fld_ws_43700.fld_ws437_otherthan_quebec = job.tax;
}

// Fills the fixed entry 1, so a second call would overwrite the first son. Medical expenses in
// rows[1] and a fld_idxDep of 1 refer to this same entry. The reference returned lets the caller
// add an infirmity or an income.
_OneDependantInfoStru& addSon(Return& t1, const QDate& birth)
{
    auto& son = t1.GetDepInfo()->dependants[1];
    son.firstName = CString("Rowan");
    son.birthDate = birth;
    son.relationship = Son;
    return son;
}

/** Compares to the cent, in every field that shows the line. */
void expectLines(const std::string& whose, const Return& t1, const Lines& expected)
{
    // Compares rounded text instead of doubles, so binary noise below a cent cannot fail a test,
    // and a failure prints readable amounts.
    const auto cents = [](double amount) { return QString::number(rounded(amount, 2), 'f', 2).toStdString(); };
    for (const auto& [line, amount] : expected) {
        // Without this flag, a line number that no field carries would pass unnoticed, since the
        // loop would compare nothing.
        bool isShown = false;
        for (const CField* field : t1.fields()) {
            if (field->line != line)
                continue;
            // The cast to a reference throws if the field holds no amount, so expecting a number
            // on such a line fails the test. The loop goes on after a match because several fields
            // may share a line.
            EXPECT_EQ(cents(dynamic_cast<const CFloatField&>(*field)), cents(amount)) << whose << ", line " << line;
            isShown = true;
        }
        EXPECT_TRUE(isShown) << line;
    }
}

}

// Puts each household on fresh returns, fills them all, and only then calculates, since one
// spouse's result can depend on the other's income.
TEST(T1Returns, ComeOutAsWorkedByHand)
{
    // Each inner list is one household, and a second person in it is the spouse. The order of the
    // list is the order of the returns.
    const std::vector<Person> households[] = {
        {{"an employee, who leaves some of the refund to Ontario", Ontario, {1986, 4, 9},
          [](Return& t1) {
              work(t1, {.wages = 68432.17, .cpp = 3214.14, .enhancedCpp = 649.32, .ei = 1049.12, .tax = 11387.64});
              t1.fld_ws_207.fld_ws_207_fromslip = 2871.40;
              t1.fld_ws_212.fld_ws_212fromT4 = 742.50;
              t1.fld_208 = 2400;
              t1.fld_349 = 44.50;
              // The first 400 gives 75% and the next 100 gives 50%, so 300 + 50 = 350 comes off
              // the federal tax.
              t1.fld_409 = 500;
              t1.fld_428 = 3285.44;
              t1.fld_465 = 50;
          },
          {{15000, 68432.17}, {23600, 61768.95}, {26000, 61768.95}, {30000, 15705}, {33500, 21401.26}, {35000, 3254.69},
           {42000, 5985.26}, {43500, 9270.70}, {48200, 11387.64}, {48400, 2116.94}, {46600, 2066.94}}}},

        {{"a pensioner", NovaScotia, {1950, 8, 21},
          [](Return& t1) {
              t1.fld_nMaritalStatus = Return::Married;
              work(t1, {.wages = 5310.40, .ei = 88.15, .tax = 5120});
              t1.fld_113 = 8676.12;
              t1.fld_114 = 13284.60;
              t1.fld_ws_11500.fld_115_box16_t4a = 18402.75;
              t1.fld_121 = 444.40;
              t1.medicalExpenses.fld_medexp_other = 5204.15;
              t1.medicalExpenses.fld_medexp_other_spouse = 2270.35;
              t1.fld_303 = 1392.10;
              t1.fld_326 = 10637.36;
              t1.fld_428 = 2318.66;
          },
          {{15000, 46118.27}, {23600, 46118.27}, {26000, 46118.27}, {30000, 15705}, {30100, 8521.01}, {31400, 2000},
           {33500, 45867.57}, {35000, 6880.14}, {42000, 37.60}, {43500, 2356.26}, {45200, 63.39}, {48200, 5183.39},
           {48400, 2827.13}}},
         {"his wife", NovaScotia, {1953, 1, 30},
          [](Return& t1) {
              t1.fld_nMaritalStatus = Return::Married;
              t1.fld_113 = 8676.12;
              t1.fld_114 = 3789.42;
              t1.fld_ws_11500.fld_ws_9907 = 1847.36;
              t1.fld_ws_43700.fld_ws437_otherthan_quebec = 385.20;
          },
          {{15000, 14312.90}, {23600, 14312.90}, {26000, 14312.90}, {30000, 15705}, {30100, 8790}, {31400, 1847.36},
           {33500, 26342.36}, {35000, 3951.35}, {42000, 0}, {43500, 0}, {48200, 385.20}, {48400, 385.20}}}},

        {{"a student with tuition", BritishColumbia, {2004, 11, 2},
          [](Return& t1) {
              work(t1, {.wages = 23118.40, .cpp = 971.11, .enhancedCpp = 196.18, .ei = 383.77, .tax = 1512.36});
              t1.fld_323 = 3864.50;
              t1.fld_479 = 400;
          },
          {{15000, 23118.40}, {23600, 22922.22}, {26000, 22922.22}, {30000, 15705}, {33500, 22357.38}, {35000, 3353.61},
           {42000, 84.73}, {43500, 84.73}, {48200, 1912.36}, {48400, 1827.63}}}},

        {{"a self-employed translator", Alberta, {1979, 6, 14},
          [](Return& t1) {
              t1.fld_162 = 81390;
              t1.fld_135 = 58764.29;
              t1.fld_121 = 214.36;
              t1.fld_208 = 5200;
              t1.fld_222 = 3840.87;
              t1.fld_310 = 2735.58;
              t1.fld_421 = 6576.45;
              t1.fld_428 = 2531.72;
              t1.fld_432 = t1.fld_441 = 500;            // which only count in Yukon
              t1.fld_476 = 10800;
          },
          {{15000, 58978.65}, {23600, 49937.78}, {26000, 49937.78}, {30000, 15705}, {33500, 18440.58}, {35000, 2766.09},
           {42000, 4724.58}, {43500, 13832.75}, {48200, 10800}, {48400, 0}, {48500, 3032.75}}}},

        {{"an investor in the top bracket, who repays old age security", BritishColumbia, {1956, 3, 3},
          [](Return& t1) {
              t1.fld_113 = t1.fld_235 = t1.fld_ws_43700.fld_ws437_otherthan_quebec = 8676.12;
              t1.fld_12000 = 146395;
              t1.fld_12010 = 30475;
              t1.fld_121 = 18643.90;
              t1.fld_127 = 118217.45;
              t1.fld_221 = 6815.25;
              t1.fld_NetCapitalLoss_LYA = 11400;
              t1.fld_349 = 1614;
              t1.fld_405 = 612.38;
              t1.fld_428 = 31204.55;
              t1.fld_476 = 66000;
          },
          {{15000, 291932.47}, {23600, 276441.10}, {26000, 265041.10}, {30000, 14156}, {30100, 0}, {33500, 14156}, {35000, 3737.40},
           {40425, 20162.88}, {42000, 38666.68}, {43500, 78547.35}, {48200, 74676.12}, {48500, 3871.23}}}},

        {{"a newcomer, 232 days in the country", Saskatchewan, {1958, 2, 3},
          [](Return& t1) {
              t1.fld_DOEntry = QDate(2024, 5, 14);
              t1.fld_ws_15000.fld_5293 = 21400;
              work(t1, {.wages = 36418.60, .cpp = 1629.47, .enhancedCpp = 329.19, .ei = 604.55, .tax = 4906.15});
              t1.fld_ws_11500.fld_ws_otherpension = 11940.75;
              t1.medicalExpenses.fld_medexp_other = 6940;
              t1.fld_405 = 597.04;
              t1.fld_428 = 1874.30;
          },
          {{15000, 48359.35}, {23600, 48030.16}, {26000, 48030.16}, {30000, 9955.08}, {30100, 2581.79}, {31400, 2000},
           {33500, 23702.98}, {35000, 3555.45}, {42000, 3052.04}, {43500, 4926.34}, {45200, 0}, {48200, 4906.15},
           {48500, 20.19}}}},

        {{"a newcomer until a bankruptcy, 91 days later", Ontario, {1980, 1, 1},
          [](Return& t1) {
              t1.fld_DOEntry = QDate(2024, 4, 1);
              t1.fld_bBankrupt = true;
              // The day of the bankruptcy itself is not counted: April, May and June make 91 days,
              // and 15,705 x 91 / 366 = 3,904.80.
              t1.fld_BankruptDate = QDate(2024, 7, 1);
          },
          {{30000, 3904.80}}}},
        {{"a pensioner until a bankruptcy, with 30,000 of income after it", Ontario, {1950, 1, 1},
          [](Return& t1) {
              t1.fld_bBankrupt = true;
              t1.fld_BankruptDate = QDate(2024, 7, 1);
              t1.fld_113 = 20000;
              // Reduces the age amount together with the income before: 50,000 is 5,675 above
              // 44,325, so 8,790 - 851.25 = 7,938.75. 182 of 366 days of that is 3,947.68.
              t1.fld_PostBankruptNetIncome = 30000;
          },
          {{30100, 3947.68}}}},
        {{"someone who left after 60 days, and came back for the last 61", Ontario, {1980, 1, 1},
          [](Return& t1) {
              // A departure before the entry leaves two stays, at the start and at the end of the
              // year. Their 60 + 61 = 121 days give 15,705 x 121 / 366 = 5,192.09; counting the
              // time between the dates would be wrong.
              t1.fld_DODepart = QDate(2024, 2, 29);
              t1.fld_DOEntry = QDate(2024, 11, 1);
          },
          {{30000, 5192.09}}}},

        {{"someone who died before turning 65, with capital losses of other years", NewBrunswick, {1959, 11, 10},
          [](Return& t1) {
              t1.fld_DOD = QDate(2024, 3, 1);
              work(t1, {.wages = 14872.31, .cpp = 707.31, .enhancedCpp = 142.89, .ei = 246.88, .tax = 3912.44});
              t1.fld_ws_10400.fld_ws_104_fromslip_wagelossrep = 4180;
              t1.fld_ws_129.fld_ws_129_otherslip = 21300;
              t1.fld_NetCapitalLoss_LYA = 4000;
              t1.fld_253 = 2000;
              t1.medicalExpenses.fld_medexp_attcare = 13500;
              t1.medicalExpenses.fld_medexp_other = 2145.60;
              t1.fld_428 = 1406.92;
          },
          {{15000, 40352.31}, {23600, 40209.42}, {26000, 38209.42}, {30000, 15705}, {30100, 0}, {33500, 32531.51}, {35000, 4879.73},
           {42000, 851.69}, {43500, 2258.61}, {45200, 1074.48}, {48200, 4986.92}, {48400, 2728.31}}}},
        {{"someone who died after turning 65", Ontario, {1959, 2, 1},
          [](Return& t1) { t1.fld_DOD = QDate(2024, 3, 1); },
          {{30100, 8790}}}},

        {{"a resident of Quebec who works in Ontario", Quebec, {1990, 12, 5},
          [](Return& t1) {
              work(t1, {.wages = 52617.80, .cpp = 2431.33, .enhancedCpp = 491.18, .ei = 954.48, .tax = 11846.30});
              t1.fld_ws_212.fld_ws_212fromT4 = 611.20;
              t1.fld_438 = 5330.83;
              t1.fld_450 = 312.47;
              t1.fld_31210 = 259.93;
              t1.fld_47555 = 92.10;
              t1.fld_47556 = 186.35;
          },
          {{15000, 52617.80}, {23600, 51515.42}, {26000, 51515.42}, {30000, 15705}, {33500, 20783.74}, {35000, 3117.56},
           {42000, 4609.75}, {43500, 4609.75}, {44000, 760.61}, {45100, 52.54}, {48200, 7607.07}, {48400, 2997.32}}}},

        {{"a mother with an infirm son and medical expenses", Manitoba, {1988, 7, 17},
          [](Return& t1) {
              work(t1, {.wages = 58317.45, .cpp = 2713.46, .enhancedCpp = 548.17, .ei = 968.07, .tax = 7940});
              addSon(t1, {2013, 9, 26}).infirmity = Infirm;
              t1.medicalExpenses.DepMedExpInfo.rows[1].fld_medexp_other = 4128.75;
              t1.medicalExpenses.DepMedExpInfo.rows[1].fld_medexp_move = 2600;
              t1.medicalExpenses.fld_medexp_other = 1986.40;
              t1.fld_214 = 5000;
              t1.fld_30400 = 15705;
              t1.fld_428 = 3421.08;
          },
          {{15000, 58317.45}, {23600, 52769.28}, {26000, 52769.28}, {30000, 15705}, {30500, 2616}, {33500, 45672.60},
           {35000, 6850.89}, {42000, 1064.50}, {43500, 4485.58}, {45200, 446.49}, {48200, 8386.49}, {48400, 3900.91}}}},
        {{"a father whose grown son has a loss and medical expenses", Ontario, {1960, 5, 12},
          [](Return& t1) {
              addSon(t1, {1992, 4, 1}).netIncome = -8000;
              t1.medicalExpenses.DepMedExpInfo.rows[1].fld_medexp_other = 1000;
          },
          {{33199, 1000}}}},

        {{"a citizen of a Yukon First Nation", Yukon, {1975, 10, 28},
          [](Return& t1) {
              work(t1, {.wages = 91274.60, .cpp = 3217.50, .enhancedCpp = 838, .ei = 1049.12, .tax = 15905.72});
              t1.fld_ws_207.fld_ws_207_fromslip = 6114.80;
              t1.fld_ws_212.fld_ws_212fromT4 = 1204.45;
              t1.fld_255 = 8052;
              t1.fld_349 = 157.60;
              t1.fld_428 = 160.44;
              t1.fld_432 = 9758.90;
              t1.fld_441 = 6710.56;
              t1.fld_465 = 75;                          // which only counts in Ontario
              t1.fld_479 = 310;
          },
          {{15000, 91274.60}, {23600, 83117.35}, {26000, 75065.35}, {30000, 15705}, {33500, 21404.62}, {35000, 3368.29},
           {42000, 8947.42}, {43500, 18866.76}, {48200, 22926.28}, {48400, 4059.52}, {46500, 0}, {46600, 0}}}},

        {{"a farmer with more losses of other years than income", Saskatchewan, {1970, 9, 9},
          [](Return& t1) {
              t1.fld_141 = t1.fld_127 = 5000;
              t1.fld_208 = 4000;
              t1.fld_Section31FarmLoss_LYA = t1.fld_NetCapitalLoss_LYA = 5000;
          },
          {{23600, 6000}, {25200, 5000}, {25300, 1000}, {26000, 0}}}},

        // Each amount has a digit of its own in the total, so that a missing, doubled or needless one shows.
        {{"someone with a little of all further income", Ontario, {1980, 1, 1},
          [](Return& t1) {
              t1.fld_ws_11700.fld_UCCB_Other = 1;
              t1.fld_ws_12200.partnerships[2].fld_partnership = 20;
              t1.fld_ws_13000.fld_ws_other_130 = 300;
              t1.fld_ws_14400.fld_ws_144_other = 4000;
              t1.fld_ws_14500.fld_ws_145_other = 5e4;
              t1.fld_156 = 6e5;
              t1.fld_128 = 7e5;                         // more than all the support received
          },
          {{15000, 654321}, {25000, 54000}, {26000, 600321}}}},
        {{"someone who deducts a little everywhere", Ontario, {1980, 1, 1},
          [](Return& t1) {
              t1.fld_121 = 1e6;
              t1.fld_ws_213.fld_ws_213_other = 1;
              t1.fld_21698 = 30;
              t1.fld_21699 = 10;                        // half of both
              t1.fld_219 = 300;
              t1.fld_21999 = 4000;
              t1.fld_220 = 5000;                        // more than all the support paid
              t1.fld_ws_229_fromslip = 5e4;
              t1.fld_ws_23200.fld_ws_232_other = 6e5;
              t1.fld_ws_24900.fld_ws_249_other = 1;
              t1.fld_ws_25100.fld_251_other = 20;
              t1.fld_ws_25600.fld_ws256_other = 300;
          },
          {{23300, 654321}, {23600, 345679}, {25700, 321}, {26000, 345358}}}},
        {{"someone who types a minus sign everywhere", Ontario, {1980, 1, 1},
          [](Return& t1) {
              for (auto* amount : {&t1.fld_ws_101, &t1.fld_156, &t1.fld_128, &t1.fld_219, &t1.fld_21698, &t1.fld_21699,
                                   &t1.fld_21999, &t1.fld_220, &t1.fld_253, &t1.fld_319, &t1.medicalExpenses.fld_medexp_other,
                                   &t1.fld_40427, &t1.fld_409, &t1.fld_465, &t1.fld_476})
                  *amount = -100;
          },
          {{15000, 0}, {23300, 0}, {25300, 0}, {33500, 15705}, {40427, 0}, {40900, 0}, {42000, 0}, {46500, 0}, {48200, 0}}}},
        {{"someone who claims more than the credits allow", Ontario, {1980, 1, 1},
          [](Return& t1) {
              t1.fld_ws_b31220 = true;
              t1.fld_31270 = 10001;
              t1.fld_ws58330.children[2].fld_adoption = 20000;
              t1.fld_31350 = 501;
              t1.fld_ws_32400.fld_324 = 700;
              t1.fld_ws_41300.fld_413_other = 6000;
              t1.fld_468 = 1001;
          },
          {{31220, 6000}, {31270, 10000}, {31300, 19066}, {31350, 500}, {32400, 700}, {33500, 51971}, {41400, 750}, {46900, 250}}}},
        {{"a search and rescue volunteer in Quebec", Quebec, {1980, 1, 1},
          [](Return& t1) {
              t1.fld_ws_b31240 = true;
              t1.fld_31205 = 500;
              t1.fld_ws_41300.fld_413_other = 1000;
          },
          {{31205, 464.36}, {31240, 6000}, {33500, 21705}, {41400, 150}}}},

        {{"someone with benefits, at the limit of income", Ontario, {1960, 1, 1},
          [](Return& t1) {
              t1.fld_121 = 89997;
              t1.fld_146 = 1000;
              t1.fld_250 = 400;
          },
          {{25000, 1000}}}},
        {{"... above it", Ontario, {1960, 1, 1},
          [](Return& t1) {
              t1.fld_121 = 89997.01;
              t1.fld_146 = 1000;
              t1.fld_250 = 400;             // which counts only now
          },
          {{25000, 400}}}},
        {{"someone with a pension from the United States", Ontario, {1955, 1, 1},
          [](Return& t1) {
              t1.fld_ws_11500.fld_ws_ussec = 1000;
              t1.fld_ws_11500.fld_ws_115_IRA = 200;
              t1.fld_ws_11500.fld_ws_otherpension = 300;
          },
          {{15000, 1500}, {25600, 150}, {31400, 1150}}}},
        {{"... half of which is deductible", Ontario, {1955, 1, 1},
          [](Return& t1) {
              t1.fld_ws_11500.fld_ws_ussec = 1000;
              t1.fld_ws_11500.fld_ussec_50percent = true;
          },
          {{25600, 500}, {31400, 500}}}},

        {{"a disabled father of a disabled son, who has some income", Ontario, {1980, 1, 1},
          [](Return& t1) {
              addSon(t1, {2014, 3, 1}).infirmity = Disabled;
              t1.fld_ws_31600.fld_ws316_claim = true;
              t1.fld_318_dep1.fld_idxDep = 1;
              // Is 1,000 above the 15,705 of basic amount, so the transfer drops from a child's
              // 15,630 to 14,630. The father, an adult, gets 9,872 for himself.
              t1.fld_318_dep1.fld_dep_taxableincome = 16705;
              t1.fld_318_dep2.fld_idxDep = 5;           // nobody
          },
          {{31600, 9872}, {31800, 14630}}}},
        {{"a disabled child", Ontario, {2009, 1, 1},
          [](Return& t1) { t1.fld_ws_31600.fld_ws316_claim = true; },
          {{31600, 15630}}}},
        {{"a widower with expenses for his late wife's care", Ontario, {1960, 1, 1},
          [](Return& t1) {
              t1.fld_nMaritalStatus = Return::Widowed;
              t1.fld_m_bMarritalChange = true;
              t1.fld_121 = 1e5;
              t1.medicalExpenses.fld_medexp_attcare_spouse = 25000;
              t1.medicalExpenses.fld_medexp_van = 6000;
          },
          {{33099, 25000}, {33200, 22241}}}},

        {{"a worker with medical expenses", Ontario, {1980, 1, 1},
          [](Return& t1) {
              t1.fld_nMaritalStatus = Return::Married;
              t1.fld_ws_101 = 20000;
              t1.fld_ws_11700.fld_UCCB_Other = 1000;
              t1.fld_125 = 2000;
              t1.fld_ws_213.fld_ws_213_other = 300;
              t1.fld_215 = 500;
              t1.fld_ws_23200.fld_ws232_RDSP_repayment = 400;
              t1.medicalExpenses.fld_medexp_other = 3000;
          },
          {{23600, 21800}, {33200, 2346}, {45200, 607.45}}},
         {"his wife", Ontario, {1980, 1, 1},
          [](Return& t1) {
              t1.fld_nMaritalStatus = Return::Married;
              t1.fld_121 = 15000;
              t1.fld_ws_11700.fld_UCCB_Other = 100;
              t1.fld_125 = 200;
              t1.fld_ws_213.fld_ws_213_other = 30;
              t1.fld_ws_23200.fld_ws232_RDSP_repayment = 40;
          },
          {{23600, 15230}}}},
        {{"someone who paid logging tax", BritishColumbia, {1980, 1, 1},
          [](Return& t1) {
              t1.fld_121 = 50000;
              t1.fld_ws_logging.fld_loggingincome = 30000;
              // Reduces the tax by only 2,000.01, as the logging income sets a limit: 15% of
              // 50,000 - 15,705 is 5,144.25, and 3,144.24 remains.
              t1.fld_ws_logging.fld_loggingtax = 4000;
          },
          {{40600, 3144.24}, {42000, 3144.24}}}},
    };
    for (const std::vector<Person>& people : households) {
        Household household = newHousehold();
        // newHousehold() supplies at least one return; this adds what a couple still needs.
        while (household.size() < people.size())
            household.push_back(std::make_unique<TaxReturn>());
        for (size_t i = 0; i < people.size(); ++i) {
            household[i]->info.province = people[i].province;
            auto& t1 = household[i]->the<Return>();
            t1.fld_DOB = people[i].birth;
            people[i].fill(t1);
            // The dependants and the medical expenses also have forms of their own. Both are
            // copied after fill, so that these forms hold the same input as the return when the
            // calculation starts.
            household[i]->the<CWizData_Dependant>().table.copyFrom(household[i]->info.dependants);
            household[i]->the<CWizData_MedExp>().takeFrom(t1.medicalExpenses);
        }
        // The second run starts from the results of the first. Anything that adds to its own
        // earlier result, or takes a computed amount for a typed one, shows up here.
        for (const char* run : {"", ", after the next edit"}) {
            calculate(household);
            for (size_t i = 0; i < people.size(); ++i)
                expectLines(people[i].who + std::string(run), household[i]->the<Return>(), people[i].expected);
        }
    }
}

// Checks amounts at and just beyond the points where a rule sets in, changes its rate or ends.
TEST(T1Returns, TurnAtTheYearsThresholds)
{
    Household household = newHousehold();
    auto& t1 = household[0]->the<Return>();
    t1.fld_DOB = QDate(1950, 1, 1);
    t1.fld_ws_medexp_fromslip = 10000;
    t1.fld_nMaritalStatus = Return::Separated;
    t1.fld_m_bSepLess90Days = true;
    t1.fld_SpouseUUCB = 1000;                   // counts no more than the rest of the spouse's income
    CFloatField &wages = t1.fld_ws_101, &toParties = t1.fld_409;
    const struct {
        CFloatField& input;
        double amount;
        Lines expected;
    } cases[] = {
        {wages, 4274.99, {{45200, 0}}},
        {wages, 4275, {{45200, 1464}}},
        {wages, 32419, {{45200, 1464}}},
        {wages, 32519, {{45200, 1459}}},
        {wages, 44325, {{30100, 8790}}},
        {wages, 44425, {{30100, 8775}}},
        {wages, 55867, {{40400, 8380.05}}},
        {wages, 55967, {{40400, 8400.55}}},
        {wages, 61599, {{45200, 5}}},
        {wages, 61699, {{45200, 0}}},
        {wages, 102825, {{30100, 15}}},
        {wages, 102925, {{30100, 0}}},
        {wages, 111733, {{40400, 19832.58}}},
        {wages, 111833, {{40400, 19858.58}}},
        {wages, 173205, {{40400, 35815.30}, {30000, 15705}}},
        {wages, 173305, {{40400, 35844.30}, {30000, 15702.89}}},
        {wages, 246652, {{30000, 14158.11}}},
        {wages, 246752, {{40400, 57143.93}, {30000, 14156}}},
        {wages, 246852, {{40400, 57176.93}, {30000, 14156}}},
        {toParties, 400, {{41000, 300}}},
        {toParties, 401, {{41000, 300.50}}},
        {toParties, 750, {{41000, 475}}},
        {toParties, 751, {{41000, 475.33}}},
        {toParties, 1275, {{41000, 649.98}}},
        {toParties, 1276, {{41000, 650}}},
    };
    // The bindings are const, but input refers to a field outside the table, so it can still be
    // assigned.
    for (const auto& [input, amount, expected] : cases) {
        input = amount;
        calculate(household);
        expectLines(input.name + " " + std::to_string(amount), t1, expected);
    }
}

TEST(T1Returns, ChartTheTaxInTheColumnOfItsBracket)
{
    Return t1;
    t1.fld_T1F260 = 60000;
    t1.CalculateFedTax1stStep();
    for (const BracketColumn& column : t1.brackets) {
        const std::vector<double> amounts{column.fld_33, column.fld_35, column.fld_37, column.fld_39};
        // 60,000 - 55,867 = 4,133. At 20.5% that is 847.265, and with the 8,380.05 of tax on the
        // first bracket it makes 9,227.315. Nothing is rounded here.
        const std::vector<double> expected = {60000, 4133, 847.265, 9227.315};
        for (size_t i = 0; i < expected.size(); ++i)
            EXPECT_DOUBLE_EQ(amounts[i], column.number == 2 ? expected[i] : 0) << column.number;
    }
}

/** Adds an amount to one line at a time. What neither replaces it nor changes the balance only informs. */
TEST(T1Returns, CountEveryLineThatDoesNotOnlyInform)
{
    // Must match exactly in both directions: a line that stops counting fails the test, and so
    // does one listed here that starts to.
    const std::set<int> informing = {486, 5065, 5378, 5533, 10105, 10120, 11410, 11905, 12599, 12799, 13499, 13699, 13899, 14099, 14299,
                                     20600, 20810, 21999, 22230, 53470, 55660, 68200};
    std::set<int> idle;
    const size_t count = Return().fields().size();
    for (size_t i = 0; i < count; ++i) {
        // A new household for each field keeps one trial from affecting the next. The index finds
        // the same field in each of these returns.
        Household household = newHousehold();
        household[0]->info.province = Yukon;
        auto& t1 = household[0]->the<Return>();
        auto* amount = dynamic_cast<CFloatField*>(t1.fields()[i]);
        if (!amount || amount->line == 0)
            continue;
        t1.fld_ws_101 = 100000;
        t1.fld_127 = t1.fld_156 = t1.fld_21999 = t1.fld_ws_14400.fld_ws_144_other = 3000;       // which limit other lines
        calculate(household);
        const double before = t1.fld_483;
        *amount = 500;
        calculate(household);
        // A field that no longer holds 500 was computed or reset, so typing into it proves
        // nothing. The balances can be compared exactly, because an amount without influence
        // leaves the same arithmetic.
        if (*amount == 500 && t1.fld_483 == before)
            idle.insert(amount->line);
    }
    EXPECT_EQ(idle, informing);
}

// Claims must follow the income up as well as down, so a claim computed earlier may not act as a
// limit later.
TEST(T1Returns, ClaimLossesAnewAfterEachEdit)
{
    Household household = newHousehold();
    auto& t1 = household[0]->the<Return>();
    t1.fld_141 = t1.fld_127 = t1.fld_Section31FarmLoss_LYA = t1.fld_NetCapitalLoss_LYA = 5000;
    // The edits build on one another. After the third, the income is 10,000 - 3,000 = 7,000: 5,000
    // of farm loss, then 2,000 of capital loss. Gains of 1,500 leave 3,500, which the farm loss
    // uses up. Without it, the gains limit the capital loss to 1,500.
    const struct {
        const char* edit;
        CFloatField& input;
        double amount, farmLoss, capitalLoss;
    } edits[] = {
        {"none", t1.fld_208, 0, 5000, 5000},
        {"8,000 of deductions", t1.fld_208, 8000, 2000, 0},
        {"fewer of them", t1.fld_208, 3000, 5000, 2000},
        {"smaller gains", t1.fld_127, 1500, 3500, 0},
        {"no farm loss in earlier years", t1.fld_Section31FarmLoss_LYA, 0, 0, 1500},
        {"a claim below what the income allows", t1.fld_253, 1000, 0, 1000},
    };
    for (const auto& [edit, input, amount, farmLoss, capitalLoss] : edits) {
        input = amount;
        calculate(household);
        expectLines(edit, t1, {{25200, farmLoss}, {25300, capitalLoss}});
    }
    // The deductions now exceed the income, so a computed claim would be 0. The typed one has to
    // stand.
    t1.fld_208 = 20000;
    t1.fld_253 = 1000;
    calculate(household);
    expectLines("a claim that a loss to carry back needs", t1, {{25300, 1000}});
}

TEST(T1Returns, HoldNumbersEvenBeforeTheDaysAreCounted)
{
    Household household = newHousehold();
    auto& t1 = household[0]->the<Return>();
    t1.fld_ws_31600.fld_ws316_claim = true;
    // Runs without calculate(), so no days have been counted for a share of the year. A division
    // of 0 by 0 would give NaN, which equals nothing and would fail both comparisons.
    t1.CalculateField338AndField410_414();
    EXPECT_EQ(t1.fld_316, 0);
    EXPECT_EQ(t1.fld_335, 0);
}

// An amount that does not count in a province reads 0 there, but must return when the province
// does.
TEST(T1Returns, BringATypedAmountBackWithItsProvince)
{
    Household household = newHousehold();
    auto& t1 = household[0]->the<Return>();
    t1.fld_DOB = QDate(1980, 1, 1);
    t1.fld_ws_43700.fld_ws437_other = 9000;
    const auto moveTo = [&](ENUMTYPE_PROVINCE province) {
        household[0]->info.province = province;
        calculate(household);
    };
    moveTo(Ontario);
    t1.fld_428 = 2500;
    t1.fld_465 = 50;
    moveTo(Quebec);
    // With the 2,500 and the 50 set aside, the whole 9,000 withheld is refunded. Back in Ontario
    // it is 9,000 - 2,500 = 6,500.
    expectLines("Quebec", t1, {{42800, 0}, {46500, 0}, {48400, 9000}});
    t1.fld_ws_logging.fld_loggingincome = 3000;
    moveTo(Yukon);
    t1.fld_432 = 70;
    moveTo(Ontario);
    expectLines("Ontario again", t1, {{42800, 2500}, {43200, 0}, {46500, 50}, {48400, 6500}});
    EXPECT_EQ(t1.fld_ws_logging.fld_loggingincome, 0);
    moveTo(Quebec);
    // The amount was typed in Quebec and must survive two calculations in other provinces, not
    // just one.
    EXPECT_EQ(t1.fld_ws_logging.fld_loggingincome, 3000);
}

// A typed amount above its limit is cut, yet has to come back once the limit rises.
TEST(T1Returns, GiveBackWhatALimitTookFromATypedAmount)
{
    Household household = newHousehold();
    auto& t1 = household[0]->the<Return>();
    auto& schedule = addForm<TaxData_Sch7>(*household[0], Sch7);
    household[0]->info.province = Ontario;
    schedule.fld_10 = 5000;
    schedule.fld_overwrite_13 = true;
    const struct {
        const char* what;
        CFloatField &typed, &limit;
    } cases[] = {
        {"taxable support", t1.fld_128, t1.fld_156},
        {"deductible support", t1.fld_220, t1.fld_21999},
        {"capital losses", t1.fld_253, t1.fld_127},
        {"donation of the refund", t1.fld_465, t1.fld_ws_43700.fld_ws437_other},
        {"RRSP deduction", schedule.fld_after_240, schedule.fld_1},
        {"repayment", schedule.fld_262, schedule.fld_1},
    };
    for (const auto& [what, typed, limit] : cases) {
        typed = 700;
        // Spelling out the first pair gives the list its type; the others follow it. 700 fits
        // under 5,000, is cut to 100, and must be 700 again.
        for (const auto& [most, expected] : {std::pair(5000, 700), {100, 100}, {5000, 700}}) {
            limit = most;
            calculate(household);
            EXPECT_EQ(typed, expected) << what;
        }
        limit = 100;
        calculate(household);
        // Typed while the limit is cutting the old amount. The 60 must replace the remembered 700,
        // or raising the limit would bring back a number the user has overwritten.
        typed = 60;                         // counts from now on
        limit = 5000;
        calculate(household);
        EXPECT_EQ(typed, 60) << what;
    }
}

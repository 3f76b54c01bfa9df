#pragma once
#include "corvane/Export.h"
#include <list>
#include <vector>

/** The brackets of a jurisdiction's income tax. An income that equals a threshold belongs to the bracket below it. */
class CORVANE_API STRUCT_TAX_STAIRS_JURISDICTION {
public:
    /** Adds the next higher bracket. */
    void addLevel(double threshold, double rate, double taxAtThreshold);

    /** The number of the bracket that holds the income, from 1; 0 while there is none. */
    int levelOf(double income) const;
    /** The bracket that holds the income. Its tax is (income − threshold) × rate + taxAtThreshold. */
    void CalcAlgoForSetFieldsToCalcTax(double income, double& threshold, double& rate, double& taxAtThreshold) const;
    /** The income that would bear the same tax if all of it were taxed at the lowest rate. False while there is no bracket. */
    bool CalcAlgoForSpouseF260S2(double income, double& atLowestRate) const;
    /** Appends the incomes at which the rate rises. */
    void GetIncomeThresholds(std::list<double>& thresholds) const;

private:
    struct Level {
        double threshold, rate, taxAtThreshold;
    };
    std::vector<Level> m_levels;
};

#pragma once

// The amounts that the government sets for the year, which CMakeLists.txt chooses
#if TAX_YEAR == 2024
#include "core/TaxYear2024.h"
#else
#error "Please include the amounts of this year here."
#endif

// What is read from them in the same way each year
namespace Tax {

/** What the gross-up adds, as a share of the taxable amount of dividends. */
constexpr double shareOfGrossUp(double grossUp) { return static_cast<int>((grossUp - 1) / grossUp * 1e6 + 0.5) / 1e6; }

/** What a vehicle without emissions adds to the cost of its class, at the class's rate in percent, for the first year's allowance. */
constexpr double firstYearIncentive(double rate) { return ZeroEmissionAllowance / rate - 1; }

/** What of a price with tax is tax. */
constexpr double shareOfTax(int percent) { return percent / (100.0 + percent); }

/** In percent; 0 for a place that has none. */
constexpr double salesTax(int province)
{
    for (const SalesTaxOfPlace& tax : SalesTaxes) {
        if (tax.province == province)
            return tax.percent;
    }
    return 0;
}

/** Of it, what Canada gives back: all of an HST, and otherwise the GST. */
constexpr int refundedSalesTax(int province)
{
    for (const int tax : HarmonizedSalesTaxes) {
        if (salesTax(province) == tax)
            return tax;
    }
    return GoodsAndServicesTax;
}

/** Without any rates for a place that has none. */
constexpr SplitIncomeTax splitIncomeTax(int province)
{
    for (const SplitIncomeTax& tax : SplitIncomeTaxes) {
        if (tax.province == province)
            return tax;
    }
    return {};
}

/** That of most provinces, until people choose one. */
constexpr IncomeWithoutProvincialTax incomeWithoutProvincialTax(int province)
{
    for (const IncomeWithoutProvincialTax& income : IncomesWithoutProvincialTax) {
        if (income.province == province)
            return income;
    }
    return {ENUMTYPE_PROVINCE(province), NetIncomeWithoutProvincialTax, NetIncomeWithoutProvincialTax};
}

constexpr const WorkersBenefit& workersBenefit(int province)
{
    return province == Nunavut ? NunavutWorkersBenefit : province == Alberta ? AlbertaWorkersBenefit
           : province == Quebec ? QuebecWorkersBenefit : UsualWorkersBenefit;
}

}

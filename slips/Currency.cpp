#include "slips/Currency.h"
#include "core/TaxYear2024.h"

namespace {

bool isCurrency(const CStringField& field, const char* name) { return field.value.compare(name, Qt::CaseInsensitive) == 0; }

}

bool isForeign(const CStringField& currency) { return !currency.IsEmptyIfRemoveBlank() && !isCurrency(currency, "CAD"); }

double settledRate(const CStringField& currency, double rate)
{
    constexpr double Least = 0.00005;           // a rate has four decimals: Korean won stand at 0.0010
    if (!isForeign(currency))
        return 1;
    if (isCurrency(currency, "USD") && (isZero(rate) || isZero(rate - 1)))
        return Tax::USDollar;
    return std::abs(rate) < Least ? 1 : rate;
}

double rateOfNextYear(const CStringField& currency, double rate) { return isCurrency(currency, "USD") ? Tax::USDollar : rate; }

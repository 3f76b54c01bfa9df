#include "slips/Currency.h"
#include "core/TaxYear.h"

namespace {

bool isCurrency(const CStringField& field, const char* name) { return field.value.compare(name, Qt::CaseInsensitive) == 0; }

}

bool isForeign(const CStringField& currency) { return !currency.IsEmptyIfRemoveBlank() && !isCurrency(currency, "CAD"); }

double settledRate(const CStringField& currency, double rate)
{
    constexpr double Least = 0.000000005;       // a rate has eight decimals: Vietnamese dong stand at 0.0000547
    if (!isForeign(currency))
        return 1;
    if (isCurrency(currency, "USD") && (isZero(rate) || isZero(rate - 1)))
        return Tax::USDollar;
    return std::abs(rate) < Least ? 1 : rate;
}

double loadedRate(unsigned version, const CStringField& currency, double rate)
{
    constexpr unsigned VersionWithEntries = 66098;
    return version < VersionWithEntries && isCurrency(currency, "USD") && rate == Tax::USDollar ? 1 : rate;
}

double rateOfNextYear(const CStringField& currency, double rate) { return isCurrency(currency, "USD") ? 1 : rate; }

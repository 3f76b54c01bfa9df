#pragma once
#include <algorithm>
#include <cmath>
#include <initializer_list>

/** The least amount that counts: computed amounts carry traces of less than a cent. */
constexpr double Present = 0.009;

inline bool isPresent(double amount) { return amount >= Present; }
inline bool isZero(double amount) { return std::abs(amount) < Present; }
inline bool exceeds(double amount, double limit) { return amount - limit >= Present; }

inline double atLeastZero(double amount) { return amount < 0 ? 0 : amount; }
inline double div(double amount, double divisor, double ifZero) { return divisor == 0 ? ifZero : amount / divisor; }

/** Rounds half away from zero as people do: 1.005 gives 1.01, though its nearest double lies below. Never gives -0. */
inline double rounded(double amount, int decimals)
{
    const double scale = std::pow(10, decimals);
    return std::round(amount * scale + std::copysign(1e-6, amount)) / scale + 0.0;
}

/** The same for constants: the nearest cent of an amount from 0 on. */
constexpr double toCent(double amount) { return static_cast<long long>(amount * 100 + 0.500001) / 100.0; }
static_assert(toCent(1.005) == 1.01);

/** Adds the amounts as a reader does, who sees their cents and no fractions of one. */
inline double sumAsPrinted(std::initializer_list<double> amounts)
{
    double sum = 0;
    for (const double amount : amounts)
        sum += rounded(amount, 2);
    return sum;
}

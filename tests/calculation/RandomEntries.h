#pragma once
#include "corvane/Fields.h"
#include <random>

/** The same numbers on every machine. */
class Dice {
public:
    explicit Dice(unsigned seed) : m_numbers(seed) {}

    int below(int count) { return int(m_numbers() % unsigned(count)); }
    template <class Value> const Value& oneOf(const std::vector<Value>& values) { return values[below(int(values.size()))]; }
    template <class Value> void shuffle(std::vector<Value>& values)
    {
        for (size_t i = values.size(); i > 1; --i)
            std::swap(values[i - 1], values[below(int(i))]);
    }

private:
    std::mt19937 m_numbers;
};

/** Enters the amount, or what a field of another type makes of it. */
inline void enter(CField& field, double amount)
{
    static const std::vector<QDate> dates = {{1939, 5, 17}, {1956, 12, 31}, {1984, 2, 29}, {2010, 6, 1}, {2024, 3, 30}, {2024, 9, 1}};
    static const std::vector<QString> texts = {"Ann", "USD", "gbp", "K1A 0B1", "046454286", "7", "CAN"};
    const int number = int(std::abs(amount));
    if (auto* money = dynamic_cast<CFloatField*>(&field))
        *money = amount;
    else if (auto* answer = dynamic_cast<CIntField*>(&field))
        *answer = number % 5 - 1;
    else if (auto* box = dynamic_cast<CBoolField*>(&field))
        *box = number % 3 > 0;            // whatever it shows, which may come from elsewhere
    else if (auto* date = dynamic_cast<CDateField*>(&field))
        *date = dates[number % dates.size()];
    else
        static_cast<CStringField&>(field) = texts[number % texts.size()];
    field.enter();
}

#pragma once
#include "core/Export.h"
#include <algorithm>
#include <array>

/** What the host adds up for each class of property, in two sums, as long as there is room for another class. */
template <int Size> class ClassAdditions {
public:
    struct Entry {
        double number = 0;                      // of the class, 0 while the entry is free
        double flagged = 0, unflagged = 0;
    };

    const std::array<Entry, Size>& entries() const { return m_entries; }
    void clear() { m_entries = {}; }

    /** A new class takes the last free entry. */
    void add(bool isFlagged, int number, double amount)
    {
        if (amount <= 0 || number < 1)
            return;
        const auto entryOf = [this](double wanted) {
            return std::find_if(m_entries.rbegin(), m_entries.rend(), [=](const Entry& entry) { return entry.number == wanted; });
        };
        auto entry = entryOf(number);
        if (entry == m_entries.rend())
            entry = entryOf(0);
        if (entry == m_entries.rend())
            return;
        entry->number = number;
        (isFlagged ? entry->flagged : entry->unflagged) += amount;
    }

    /** By class, the free entries last. */
    void sort()
    {
        std::sort(m_entries.begin(), m_entries.end(), [](const Entry& left, const Entry& right) {
            return left.number != 0 && (right.number == 0 || left.number < right.number);
        });
    }

private:
    std::array<Entry, Size> m_entries;
};

/** A class of statements that the host does so for, with one table for all of them. */
template <class Form, int Size> class WRENFOLD_API HasClassAdditions {
public:
    void InitCACArray() { additions().clear(); }
    void AddCACValue(bool isFlagged, int number, double amount) { additions().add(isFlagged, number, amount); }
    void SortCACArray() { additions().sort(); }
    static ClassAdditions<Size>& additions()
    {
        static ClassAdditions<Size> all;
        return all;
    }
};

#pragma once
#include "core/Export.h"
#include "corvane/corvane.h"
#include <deque>
#include <span>

/** An amount of a statement that is only added up with the others of its table. */
struct AmountLine {
    const char* name;                       // of its field
    int line;                               // under which it is filed; 0 for none
    const char* caption;
    const char* item = "";                  // the form's own number
    const char* heading = "";               // above this line and those that follow
    const char* tip = "";
};

/** The caption of its line in each statement that has one. */
constexpr char Salaries[] =
    "Salaries, wages, and benefits (not your own; with employer's contributions; who got more than $500 or had deductions needs a T4 slip)";

/** Such a table, whose fields belong to the form. */
class WRENFOLD_API AmountTable {
public:
    struct Entry {
        Entry(FieldOwner* form, const AmountLine& text) : text(text), amount(form, text.name, {.line = text.line}) {}

        const AmountLine& text;
        CFloatField amount;
    };

    /** The lines have to outlive the table. */
    AmountTable(FieldOwner* form, std::span<const AmountLine> lines);

    CFloatField& operator[](int line) { return *find(line); }
    CFloatField* find(int line);                            // null without one
    double sum() const;
    auto begin() { return m_entries.begin(); }
    auto begin() const { return m_entries.begin(); }
    auto end() { return m_entries.end(); }
    auto end() const { return m_entries.end(); }

private:
    std::deque<Entry> m_entries;            // which stay where they are
};

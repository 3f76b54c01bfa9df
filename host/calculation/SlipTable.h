#pragma once
#include "host/TaxReturn.h"

/** A line that the boxes of slips add up to. */
struct SlipLine {
    enum Use {
        Filled,                 // with what the slips have
        Proposed,               // the same, but people may type another amount: a form that this program lacks would add to it
        Open                    // people type it: a form that this program lacks would work it out from the slips
    };

    SlipLine(CFloatField& field, Use use = Filled) : field(&field), use(use) {}
    /** Proposed in a field without a line number, which messages call by this name. */
    SlipLine(CFloatField& field, const CTaxData_Form& form, const char* name)
        : field(&field), use(Proposed), text(name), kind(form.kind), form(&form) {}
    /** An open line, and what people are asked to type there. */
    SlipLine(CFloatField& field, const char* wanted) : field(&field), use(Open), text(wanted) {}
    /** Of another form, the first of its kind: a member of it, or what a function finds there. */
    template <class Form, class Member> SlipLine(const std::vector<Form*>& forms, FormKind kind, const Member& member, Use use = Filled)
        : field(forms.empty() ? nullptr : &std::invoke(member, *forms[0])), use(use), kind(kind), form(forms.empty() ? nullptr : forms[0]) {}

    CFloatField* field;         // null if the return lacks the form
    Use use = Filled;
    const char* text = "";      // in messages
    FormKind kind = T1;
    const CTaxData_Form* form = nullptr;      // null for the T1 as well
};

/** A box of a slip, the line where it counts, and whether it does. */
struct SlipRow {
    double box;
    SlipLine line;
    bool counts = true;
    const CTaxData_Form* slip = nullptr;        // none for what several give together
};
using SlipRows = std::vector<SlipRow>;

/**
 * Where the boxes of all slips count for this person, but for social assistance. A line without slips has a row as well, which
 * doesn't count, so that the amount of a deleted slip goes.
 */
SlipRows slipTable(const TaxReturn& own, const TaxReturn* spouse);

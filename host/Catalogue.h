#pragma once
#include "corvane/Form.h"
#include <memory>

class TaxReturn;

/** One kind of form that a return can hold. */
struct FormEntry {
    FormKind kind;
    const char* key;                        // names the kind in return files: never change it
    const char* title;
    bool repeats;                           // a return may hold several, as with slips
    std::unique_ptr<CTaxData_Form> (*make)();
    void (*carry)(CTaxData_Form& form, TaxReturn& all) = nullptr;      // fills what comes from other forms
};

/**
 * Every kind, once, in the order of calculation: a form stands after those that it takes amounts from. A new return starts with
 * the first kind.
 */
using Catalogue = std::vector<FormEntry>;
const Catalogue& catalogue();

template <class Form> std::unique_ptr<CTaxData_Form> make() { return std::make_unique<Form>(); }

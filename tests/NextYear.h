#pragma once
#include "tests/Values.h"
#include <set>

/** The fields in which next year's form differs from a new one, if this year's has something everywhere. Rows count once. */
template <class Form> std::set<std::string> keptForNextYear()
{
    Form form;
    const Form fresh;
    fill(form);
    form.ChangeToNewYearData(false);
    const auto freshFields = fieldsOf(fresh);
    std::set<std::string> kept;
    for (const auto& [name, field] : fieldsOf(form)) {
        if (!field->equals(*freshFields.at(name)))
            kept.insert(name.substr(0, name.find_last_not_of("_0123456789") + 1));
    }
    return kept;
}

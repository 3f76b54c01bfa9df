/*
 * Renders all returns of a household as lines of text, so that tests can compare two states of it.
 * textOf() turns one field into text, and contentsOf() gathers fields and messages, without the
 * field that saving a file changes.
 */
#pragma once
#include "calculation/Messages.h"

inline bool isSetBySaving(const CField& field) { return field.name == "DateOfSavingFile"; }

inline QString textOf(const CField& field)
{
    if (auto* amount = dynamic_cast<const CFloatField*>(&field))
        return QString::number(rounded(*amount, 4));
    if (auto* answer = dynamic_cast<const CIntField*>(&field))
        return QString::number(*answer);
    if (auto* box = dynamic_cast<const CBoolField*>(&field))
        return *box ? "yes" : "no";
    if (auto* date = dynamic_cast<const CDateField*>(&field))
        return date->value.toString(Qt::ISODate);
    /* What is none of the four types above must be a string field, as this cast isn't checked. */
    return static_cast<const CStringField&>(field).value;
}

/** All that returns hold and say. Forms of a kind in any order, since the spouse's copies come in that of the entries. */
inline QStringList contentsOf(const Household& household)
{
    QStringList contents;
    for (const auto& person : household) {
        QStringList forms;
        for (const TaxReturn::Entry& entry : person->forms()) {
            QStringList fields = {entry.kind->key};
            entry.form->eachField([&](const CField& field, const std::string& name) {
                if (!isSetBySaving(field))
                    fields += name.c_str() + (": " + textOf(field));
            });
            forms += fields.join('\n');
        }
        for (const TaxReturn::Message& message : messagesOf(*person))
            forms += message.text;
        /* Forms are sorted as whole blocks, before the split, so that a field stays below the key
           of its form. */
        forms.sort();
        contents += forms.join('\n').split('\n');
    }
    return contents;
}

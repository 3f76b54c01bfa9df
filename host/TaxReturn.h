#pragma once
#include "host/Catalogue.h"
#include <optional>
#include <set>

/** One person's return: its forms, the dependants and the province. */
class TaxReturn {
public:
    struct Entry {
        const FormEntry* kind;
        std::unique_ptr<CTaxData_Form> form;

        QString caption() const;
    };
    struct Message {
        CTaxData_Form* form;
        QString text;
        bool isError;                       // otherwise something to confirm
    };

    explicit TaxReturn(const Catalogue& kinds = catalogue()) : m_kinds(kinds) {}

    ReturnInfo info;

    const Catalogue& kinds() const { return m_kinds; }
    const std::vector<Entry>& forms() const { return m_forms; }         // in the order of calculation
    bool has(const FormEntry& kind) const;
    CTaxData_Form& add(const FormEntry& kind);
    void remove(const CTaxData_Form& form);

    /** Carries amounts into each form and calculates it, in order. */
    void calculate();
    std::vector<Message> messages() const;
    CString filingRecords() const;

    void Serialize(unsigned version, MyDataStream& stream);

    /** Makes last year's return this year's: carries over what has a future, and drops the other forms but the first kind. */
    void startNewYear();

    // For the carrying of amounts

    template <class Form> std::vector<Form*> all() const
    {
        std::vector<Form*> found;
        for (const Entry& entry : m_forms) {
            if (auto* form = dynamic_cast<Form*>(entry.form.get()))
                found.push_back(form);
        }
        return found;
    }

    /** The sum of an amount over all forms of a class; nothing when there is none of them. */
    template <class Form> std::optional<double> total(CFloatField Form::*amount) const
    {
        std::optional<double> sum;
        for (const Form* form : all<Form>())
            sum = sum.value_or(0) + form->*amount;
        return sum;
    }

    /** Fills a field that people also type into: only while others supply it, and with 0 when the last of them has gone. */
    void supply(CFloatField& field, std::optional<double> amount);

private:
    const Catalogue& m_kinds;
    std::vector<Entry> m_forms;
    std::set<const CField*> m_supplied;
};

/** The taxpayer's return and, where there is one, the spouse's. */
using Household = std::vector<std::unique_ptr<TaxReturn>>;

Household newHousehold();
void calculate(Household& household);

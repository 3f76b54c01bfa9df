#pragma once
#include "host/Catalogue.h"
#include <map>
#include <optional>
#include <typeinfo>

/** One person's return: its forms, the dependants and the province. */
class TaxReturn {
public:
    struct Entry {
        const FormEntry* kind;
        std::unique_ptr<CTaxData_Form> form;
        int sharedNumber = 0;               // the same for both spouses' copies of a form; 0 without a copy

        QString caption() const;
    };
    struct Message {
        CTaxData_Form* form;
        QString text;
        bool isError;                       // otherwise something to confirm

        bool operator==(const Message&) const = default;
    };

    /** Starts with the forms that every return has. */
    explicit TaxReturn(const Catalogue& kinds = catalogue());

    ReturnInfo info;

    const Catalogue& kinds() const { return m_kinds; }
    const FormEntry* entryOfKind(FormKind kind) const;      // null where this program lacks it
    const std::vector<Entry>& forms() const { return m_forms; }         // in the order of the catalogue
    std::vector<const Entry*> formsWithPages() const;
    Entry* entryOf(const CTaxData_Form& form);              // null if the form is not of this return
    bool has(const FormEntry& kind) const;
    CTaxData_Form& add(const FormEntry& kind);
    void remove(const CTaxData_Form& form);

    std::vector<Message> messages() const;
    CString filingRecords() const;

    void Serialize(unsigned version, MyDataStream& stream);

    /** Makes last year's return this year's: forms carry over what has a future, and those without any go. */
    void startNewYear();

    // For the calculation

    template <class Form> std::vector<Form*> all() const
    {
        std::vector<Form*> found;
        for (const Entry& entry : m_forms) {
            const CTaxData_Form& form = *entry.form;
            if (typeid(form) == typeid(Form))
                found.push_back(static_cast<Form*>(entry.form.get()));
        }
        return found;
    }

    /** The form of a class that every return holds. */
    template <class Form> Form& the() const { return *all<Form>().at(0); }

    /** The sum of an amount over all forms of a class. */
    template <class Form> double total(CFloatField Form::*amount) const
    {
        double sum = 0;
        for (const Form* form : all<Form>())
            sum += form->*amount;
        return sum;
    }

    // For fields that people also type into

    /** Overwrites the field while there is an amount. What had been typed then comes back. */
    void supply(CFloatField& field, std::optional<double> amount);
    /**
     * Supplies the total of these amounts over all forms of their classes, 0 included, while there are any such forms. Name all
     * that fill the field at once: a second call would replace the first one's amount.
     */
    template <class... Form> void supplyFrom(CFloatField& field, CFloatField Form::*... amounts)
    {
        const bool hasSource = (!all<Form>().empty() || ...);
        supply(field, hasSource ? std::optional((total(amounts) + ...)) : std::nullopt);
    }
    /** The same for a total, which supplies nothing while it is 0. */
    void supply(CFloatField& field, double total) { supply(field, isZero(total) ? std::nullopt : std::optional(total)); }
    bool supplies(const CField& field) const;           // so that nothing can be typed there
    /** What had been typed there, if its form has no amount for it. */
    std::optional<double> displaced(const CFloatField& field) const;
    /** Holds back a typed amount while it doesn't count, and then gives it back. */
    void setAside(CFloatField& field, bool isAside);
    /** Runs a step that may lower typed amounts to a limit, but first gives back what an earlier limit took from them. */
    void limit(const std::vector<CFloatField*>& amounts, const std::function<void()>& step);
    /** Supplies an amount unless something else has been typed. */
    void propose(CFloatField& field, double amount);
    /** Clears what had been supplied unless something else has been typed since. */
    void takeBack(CFloatField& field);
    /** Tells that the calculation has put the field's amount there. */
    void noteSupplied(CFloatField& field) { m_origins[&field].supplied = field.value; }

private:
    void giveBack(CFloatField& field);
    void serializeSupplied(const CTaxData_Form& form, MyDataStream& stream);

    const Catalogue& m_kinds;
    std::vector<Entry> m_forms;
    /** Where a field's amount comes from, if people did not just type it. */
    struct Origin {
        std::optional<double> supplied;                 // by the calculation
        bool isClosed = false;                          // nobody may change what is supplied
        std::optional<double> aside;                    // typed, and held back
        std::optional<std::pair<double, double>> limited;       // as typed, and what the limit left of it
    };
    std::map<const CField*, Origin> m_origins;
};

/** The taxpayer's return and, where there is one, the spouse's. */
using Household = std::vector<std::unique_ptr<TaxReturn>>;

Household newHousehold();

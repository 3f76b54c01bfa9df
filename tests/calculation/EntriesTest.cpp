// A return depends on what people entered, and on nothing else: not on the order, and not on mistakes that they have corrected. This
// holds for every form that the catalogue lists.
#include "calculation/Household.h"
#include "returns/ReturnFile.h"
#include "tests/calculation/Contents.h"
#include "tests/calculation/RandomEntries.h"
#include <gtest/gtest.h>

namespace {

/** Something entered in one field of a return. */
struct Entry {
    int person, form, field;
    double amount;                  // or what a field of another type makes of it
    bool isMistake = false;         // and is taken back at once
};

/** But for secrets, which no file holds, and what only files have. */
std::vector<CField*> fieldsOf(const CTaxData_Form& form)
{
    std::vector<CField*> fields;
    form.eachField([&](CField& field, const std::string&) {
        if (!dynamic_cast<CSecretField*>(&field) && field.name != "fld_nDepNum" && !isSetBySaving(field))
            fields.push_back(&field);
    });
    return fields;
}

/** The forms that people added, and their fields. */
struct Form {
    CTaxData_Form* form;
    const char* kind;
    std::vector<CField*> fields;
};

std::vector<std::vector<Form>> formsOf(const Household& household)
{
    std::vector<std::vector<Form>> forms;
    for (const auto& person : household) {
        forms.emplace_back();
        for (const TaxReturn::Entry& entry : person->forms()) {
            if (!entry.joined)
                forms.back().push_back({entry.form.get(), entry.kind->key, fieldsOf(*entry.form)});
        }
    }
    return forms;
}

/** One or two returns with some forms, and what is entered in them. */
struct Sample {
    explicit Sample(Dice& dice)
    {
        for (int person = dice.below(2); person >= 0; --person) {
            provinces.push_back(dice.below(Yukon) + 1);
            kinds.emplace_back();
            for (const FormEntry& kind : catalogue()) {
                for (int copies = kind.occurs == Occurs::Repeatedly ? 2 : 1; copies > 0 && kind.occurs != Occurs::Always; --copies) {
                    if (dice.below(6) == 0)
                        kinds.back().push_back(&kind);
                }
            }
        }
        static const std::vector<double> amounts = {0, 1, 2, 12, 40, 100, -47, 0.4975, 615.5, 5000, 18000, 43210.98, 60000, 250000};
        const Household household = start();
        const auto forms = formsOf(household);
        std::set<std::tuple<int, int, int>> used;
        for (int group = 0; group < 6; ++group) {           // of fields that stand near each other, and so may depend on one another
            const int person = dice.below(int(forms.size())), form = dice.below(int(forms[person].size()));
            const int fields = int(forms[person][form].fields.size()), first = dice.below(fields);
            for (int i = 0; i < 8; ++i) {
                const int field = (first + dice.below(20)) % fields;
                if (used.insert({person, form, field}).second)
                    entries.push_back({person, form, field, dice.oneOf(amounts), dice.below(3) == 0});
            }
        }
    }

    Household start() const
    {
        Household household;
        for (size_t i = 0; i < provinces.size(); ++i) {
            household.push_back(std::make_unique<TaxReturn>());
            household[i]->info.province = ENUMTYPE_PROVINCE(provinces[i]);
            for (const FormEntry* kind : kinds[i])
                household[i]->add(*kind);
        }
        return household;
    }

    std::vector<int> provinces;
    std::vector<std::vector<const FormEntry*>> kinds;
    std::vector<Entry> entries;
};

void saveAndOpen(Household& household)
{
    Household opened;
    ASSERT_EQ(unpackReturn(packReturn(household, {}), {}, opened), FileProblem::None);
    household = std::move(opened);
    updateReturns(household);
}

/** Enters everything in another order, one after the other, with mistakes and a break in between. Returns what it did. */
QStringList enterByAndBy(Household& household, std::vector<Entry> entries, Dice& dice)
{
    QStringList steps;
    auto forms = formsOf(household);
    dice.shuffle(entries);
    for (const Entry& entry : entries) {
        if (dice.below(20) == 0) {
            saveAndOpen(household);
            forms = formsOf(household);
            steps += "saved and opened";
        }
        const Form& form = forms[entry.person][entry.form];
        CField& field = *form.fields[entry.field];
        const QString place = QString("%1 %2 %3 ").arg(entry.person).arg(form.kind, field.name.c_str());
        const bool mayRemoveSomebody = form.form->kind == ENUMTYPE_TAXWIZARD::Dependant;        // and with them what is claimed for them
        if (!mayRemoveSomebody && (entry.isMistake || dice.below(4) == 0)) {
            enter(field, dice.below(100000));
            updateReturns(household, form.form);
            field.forgetEntry();
            updateReturns(household, form.form);
            steps += place + "by mistake";
        }
        if (!entry.isMistake) {
            enter(field, entry.amount);
            updateReturns(household, form.form);
            steps += place + QString::number(entry.amount);
        }
    }
    updateReturns(household);
    return steps;
}

}

/** By the seed of the dice, so that they run side by side. */
class Entries : public testing::TestWithParam<int> {};
INSTANTIATE_TEST_SUITE_P(Random, Entries, testing::Range(0, 20));

TEST_P(Entries, MakeTheSameReturnInAnyOrderAndAfterMistakes)
{
    constexpr int Returns = 10;
    Dice dice(GetParam());
    for (int number = 0; number < Returns; ++number) {
        const Sample sample(dice);
        Household expected = sample.start(), household = sample.start();
        const auto forms = formsOf(expected);
        for (const Entry& entry : sample.entries) {
            if (!entry.isMistake)
                enter(*forms[entry.person][entry.form].fields[entry.field], entry.amount);
        }
        updateReturns(expected);
        const QStringList steps = enterByAndBy(household, sample.entries, dice);
        const QStringList found = contentsOf(household), wanted = contentsOf(expected);
        for (int i = 0; i < std::max(found.size(), wanted.size()); ++i)
            ASSERT_EQ(found.value(i).toStdString(), wanted.value(i).toStdString()) << "after\n" << steps.join('\n').toStdString();
    }
}

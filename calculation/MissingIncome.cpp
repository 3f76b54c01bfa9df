// Slips of which people copied a gross amount, or the tax deducted, but not the income that counts, or more tax than there is income.
#include "calculation/Advice.h"
#include "corvane/Texts.h"
#include "slips/SlipT3.h"
#include "slips/SlipT4.h"
#include "slips/SlipT4A.h"
#include "slips/SlipT4AOAS.h"
#include "slips/SlipT4AP.h"
#include "slips/SlipT4ARCA.h"
#include "slips/SlipT4E.h"
#include "slips/SlipT4FHSA.h"
#include "slips/SlipT4PS.h"
#include "slips/SlipT4RIF.h"
#include "slips/SlipT4RSP.h"
#include "slips/SlipT5.h"
#include "slips/SlipT5013.h"
#include <numeric>

namespace {

using Boxes = std::vector<const CFloatField*>;

/** A box of income, those that have nothing without it, others that may have the income in its place, and the Canadian tax on it. */
struct IncomeBox {
    const CFloatField& box;
    Boxes beside;
    Boxes others = {};
    Boxes taxes = {};
};

Boxes amountsBut(const CTaxData_Form& slip, const Boxes& exceptions)
{
    Boxes boxes;
    for (const CField* field : slip.fields()) {
        const auto* box = dynamic_cast<const CFloatField*>(field);
        if (box && std::ranges::find(exceptions, box) == exceptions.end())
            boxes.push_back(box);
    }
    return boxes;
}

// Of dividends on a T5 slip, and eligible ones on a T3, the slip itself misses the taxable amount.

std::vector<IncomeBox> incomeOn(const TaxData_Slip_T4& s)
{
    const bool isOfBusiness = s.box_fisher_related || (s.box_29 >= 0 && s.box_29 < 3);
    if (isOfBusiness && isZero(s.businessIncome() + s.fishingIncome()))         // for which the slip itself asks
        return {};
    return {{s.box_14, {&s.box_16, &s.box_17, &s.box_18, &s.box_30, &s.box_42},
             {&s.box_66, &s.box_67, &s.box_71, &s.box_78, &s.box_79, &s.box_80, &s.box_29_code11_grossincome,
              &s.box_29_code12_grossincome, &s.box_29_code13_grossincome, &s.box_87, &s.box_88},
             {&s.box_22, &s.box_tax_quebec}}};
}

std::vector<IncomeBox> incomeOn(const TaxData_Slip_T4A& s)
{
    const Boxes others = amountsBut(s, {&s.box_16, &s.box_22, &s.box_fn_rpp, &s.box_34, &s.box_37, &s.box_46, &s.box_124, &s.box_135});
    return {{s.box_16, {}, others, {&s.box_22}}};
}

std::vector<IncomeBox> incomeOn(const CSlipData_T4AOAS& s)
{
    return {{s.box_18, {&s.box_19, &s.box_20}, s.box_19.isZero() ? Boxes{&s.box_21} : Boxes{}, {&s.box_22, &s.box_23}}};
}

std::vector<IncomeBox> incomeOn(const TaxData_Slip_T4AP& s)
{
    return {{s.box_14, {}, {&s.box_15, &s.box_16, &s.box_17, &s.box_18, &s.box_19}, {&s.box_22, &s.box_qc_tax}}};
}

std::vector<IncomeBox> incomeOn(const TaxData_Slip_T4E& s) { return {{s.box_14, {&s.box_20}, {}, {&s.box_22, &s.box_23}}}; }

std::vector<IncomeBox> incomeOn(const TaxData_Slip_T4RSP& s)
{
    return {{s.box_22, {}, {&s.box_16, &s.box_18, &s.box_20, &s.box_26, &s.box_28, &s.box_34}, {&s.box_30}}};
}

std::vector<IncomeBox> incomeOn(const TaxData_Slip_T4RIF& s)
{
    return {{s.box_16, {&s.box_24}, {&s.box_18, &s.box_20, &s.box_22}, {&s.box_28, &s.box_qc_tax}}};
}

std::vector<IncomeBox> incomeOn(const TaxData_Slip_T4FHSA& s) { return {{s.box_22, {}, {&s.box_24, &s.box_26, &s.box_28}, {&s.box_30}}}; }

std::vector<IncomeBox> incomeOn(const TaxData_Slip_T4ARCA& s)
{
    return {{s.box_16, {&s.box_17}, {&s.box_12, &s.box_14, &s.box_18, &s.box_20}, {&s.box_22}}};
}

std::vector<IncomeBox> incomeOn(const TaxData_Slip_T4PS& s)
{
    return {{s.box_25, {&s.box_24}}, {s.box_31, {&s.box_30}}, {s.box_37, {&s.box_39}, {&s.box_38}}};
}

std::vector<IncomeBox> incomeOn(const TaxData_Slip_T3& s)
{
    return {{s.box_32, {&s.box_23}}, {s.box_25, {&s.box_34}, {&s.box_52, &s.box_53}}, {s.box_24, {&s.box_33}}};
}

std::vector<IncomeBox> incomeOn(const TaxData_Slip_T5& s) { return {{s.box_15, {&s.box_16}}}; }

std::vector<IncomeBox> incomeOn(const TaxData_Slip_T5013& s)
{
    const Boxes others = amountsBut(s, {&s.box_percent, &s.box_128, &s.box_168, &s.box_171, &s.box_172});
    return {{s.box_130, {&s.box_129}}, {s.box_133, {&s.box_132}}, {s.box_135, {&s.box_171}, {&s.box_30, &s.box_151}},
            {s.box_128, {}, others, {&s.box_168}}};
}

bool isFilled(const CFloatField* box) { return !box->isZero(); }

void askFor(const IncomeBox& income, const CTaxData_Form& slip, Advice& advice)
{
    Boxes needing = income.beside;
    needing.insert(needing.end(), income.taxes.begin(), income.taxes.end());
    const auto found = std::ranges::find_if(needing, isFilled);
    if (!income.box.isBlank() || found == needing.end() || std::ranges::any_of(income.others, isFilled))
        return;
    const auto numberOf = [](const CFloatField& box) { return QString(box.name.c_str()).remove("box_"); };
    const QString number = numberOf(**found), place = number[0].isDigit() ? "in box " + number : "of Quebec tax";
    advice.confirm(slip, income.box, "This slip has %1 %2, but not the income that counts. Please enter box %3, or 0.",
                   dollars(**found), place, numberOf(income.box) + (income.others.empty() ? "" : " or another one"));
}

double sum(const Boxes& boxes)
{
    return std::accumulate(boxes.begin(), boxes.end(), 0.0, [](double sum, const CFloatField* box) { return sum + atLeastZero(*box); });
}

void askAboutTax(const IncomeBox& income, const CTaxData_Form& slip, Advice& advice)
{
    const double tax = sum(income.taxes), all = atLeastZero(income.box) + sum(income.others);
    if (isPresent(all) && exceeds(tax, all))
        advice.confirm(slip, **std::ranges::max_element(income.taxes, {}, [](const CFloatField* box) { return box->value; }),
                       "%1 of tax is more than all income here. Please compare both with your slip.", dollars(tax));
}

template <class... Slip> void askForAll(const TaxReturn& own, Advice& advice)
{
    const auto ask = [&](const auto& slips) {
        for (const auto* slip : slips) {
            for (const IncomeBox& income : incomeOn(*slip)) {
                askFor(income, *slip, advice);
                askAboutTax(income, *slip, advice);
            }
        }
    };
    (ask(own.all<Slip>()), ...);
}

}

void adviseOnMissingIncome(const TaxReturn& own, const TaxReturn*, Advice& advice)
{
    askForAll<TaxData_Slip_T4, TaxData_Slip_T4A, CSlipData_T4AOAS, TaxData_Slip_T4AP, TaxData_Slip_T4E, TaxData_Slip_T4RSP,
              TaxData_Slip_T4RIF, TaxData_Slip_T4FHSA, TaxData_Slip_T4ARCA, TaxData_Slip_T4PS, TaxData_Slip_T3, TaxData_Slip_T5,
              TaxData_Slip_T5013>(own, advice);
}

#include "capitalgains/Sales.h"

namespace {

/** By number, for the first and the second period. Next year's form has one. */
const Category::Names CategoryNames[][2] = {
    {{"10684", {"fld_10684", 10684}, {{"fld_10683", 10683}}}, {"107", {"fld_107", 10700}, {{"fld_106", 10699}}}},
    {{"10686", {"fld_10686", 10686}, {{"fld_10685", 10685}}}, {"110", {"fld_110", 11000}, {{"fld_109", 10999}}}},
    {{"10688", {"fld_10688", 10688}, {{"fld_10687", 10687}}}, {"124", {"fld_124", 12400}, {{"fld_123", 12399}}}},
    {{"10690", {"fld_10690", 10690}, {{"fld_10689", 10689}}, "fld_F68214T1170", "fld_10690_fromT1170"},
     {"132", {"fld_13200", 13200}, {{"fld_13199", 13199}}, "fld_F68220T1170", "fld_13200_fromT1170"}},
    {{"10692", {"fld_10692", 10692}, {{"fld_10691", 10691}}, "fld_F68218T1170", "fld_10692_fromT1170"},
     {"138", {"fld_13800", 13800}, {{"fld_13599", 13599}}, "fld_F68251T1170", "fld_13800_fromT1170"}},
    {{"10694", {"fld_10694", 10694}, {{"fld_10693", 10693}}, "fld_F68216T1170", "fld_10694_fromT1170"},
     {"153", {"fld_15300", 15300}, {{"fld_15199", 15199}}, "fld_F68240T1170", "fld_15300_fromT1170"}},
    {{"10696", {"fld_10696", 10696}, {{"fld_10695", 10695}}}, {"155", {"fld_155", 15500}, {{"fld_154", 15499}}}},
    {{"10697", {"fld_10697_netgain", 10697}}, {"158", {"fld_158_netgain", 15800}}},
    {{"10698", {"fld_10698_netgain", 10698}}, {"159", {"fld_159_netgain", 15900}}},
};

}

Category::Category(FieldOwner* form, const Names& names)
    : share(form, ("fld_" + std::string(names.table) + "_percent").c_str(), {.initial = 100, .decimals = 4}),
      gain(form, names.gain.name, {.line = names.gain.line}), m_form(form)
{
    if (names.proceeds)
        proceeds.emplace(form, names.proceeds->name, CFloatField::Traits{.line = names.proceeds->line});
    if (names.givenGain)
        gifts.emplace(form, names);
    m_firstField = form->fields().size();
}

void Category::calculate(bool countsLosses)
{
    share.atLeast(0);
    share.atMost(100);
    calculateSales();
    gain = 0;
    for (const Sale* sale : m_sales)
        gain = gain + (countsLosses ? sale->fld_gain_percent.value : atLeastZero(sale->fld_gain_percent));
    if (proceeds) {
        *proceeds = 0;
        for (const Sale* sale : m_sales)
            *proceeds = *proceeds + sale->fld_disposition_percent;
    }
    if (gifts) {
        *proceeds = *proceeds + gifts->proceeds;
        gain = gain + gifts->gain;
    }
}

std::vector<CField*> Category::fieldsOfSales() const
{
    const auto& all = m_form->fields();
    return {all.begin() + m_firstField, all.begin() + m_endOfFields};
}

const Category::Names& GainsOfPeriod::names(int category) const { return CategoryNames[category - 1][m_number]; }

CFloatField GainsOfPeriod::amount(const char* first, const char* second, unsigned since) const
{
    constexpr int Prefix = 4;                       // "fld_"
    const QByteArray name = m_number == First ? first : second;
    return {m_form, name, {.line = name.mid(Prefix).toInt(), .since = since}};          // 0 where there are words
}

void GainsOfPeriod::calculateProperty()
{
    for (Category* category : categories)
        category->calculate(category != &personalUse);      // whose losses don't even count against gains on other such property
    smallBusinessShares.gain = smallBusinessShares.gain + smallBusinessSharesOfTrusts;
    farmAndFishing.gain = farmAndFishing.gain + farmAndFishingOfTrusts;
    personalUse.gain = personalUse.gain + gainOnHome;
    listedPersonal.gain = atLeastZero(listedPersonal.gain - unappliedLosses);
}

void GainsOfPeriod::calculateBeforeReserves()
{
    onProperty = 0;
    for (const Category* category : categories)
        onProperty = onProperty + category->gain;                                           // line 10
    afterDeferral = onProperty - deferral;                                                  // line 13
    onSlips = fromSlips;                                                                    // line 14
    afterSlips = afterDeferral + onSlips + onT3Slips;                                       // line 16
    beforeReserves = afterSlips - investmentLoss;                                           // line 18
}

void GainsOfPeriod::calculateTotal() { total = beforeReserves + reserves; }                 // line 20

#include "host/Calculation.h"
#include "tests/SampleForm.h"
#include <gtest/gtest.h>

namespace {

class SampleSlip : public CTaxData_Form {
public:
    SampleSlip() : CTaxData_Form(ENUMTYPE_SLIP(1000)) {}
    int Calculate02() override
    {
        box_net = box_gross / 2;
        return 0;
    }
    bool ShouldBeImported(unsigned char, ENUMTYPE_PROVINCE) override { return !box_name.IsEmptyIfRemoveBlank(); }
    void GetDisplayName(CString& caption) override { caption = box_name; }
    void WriteNetfile(unsigned char, NetfileGenObjParamStru& filing) override
    {
        NETFILE_DOLLAR_FIELD_Func(100 + filing.instance, box_net, filing);
    }
    FIELD(CStringField, box_name);
    FIELD(CFloatField, box_gross);
    FIELD(CFloatField, box_net);
};

const Catalogue kinds = {
    {ENUMTYPE_SLIP(1000), "Slip", "A slip", Occurs::Repeatedly, make<SampleSlip>},
    {ENUMTYPE_FORM(1000), "Sample", "A form", Occurs::Always, make<SampleForm>},
};

const std::vector<Step> steps = {
    [](TaxReturn& own, const TaxReturn*) {
        for (SampleSlip* slip : own.all<SampleSlip>())
            slip->Calculate02();
    },
    [](TaxReturn& own, const TaxReturn* spouse) {
        SampleForm& form = *own.all<SampleForm>()[0];
        own.supply(form.fld_amount, own.total(&SampleSlip::box_net));
        form.fld_rate = spouse ? spouse->total(&SampleSlip::box_net) : 0;
        form.Calculate01();
    },
};

}

TEST(TaxReturn, CarriesAmountsFromCalculatedFormsIntoOthers)
{
    Household household;
    household.push_back(std::make_unique<TaxReturn>(kinds));
    TaxReturn& taxReturn = *household[0];
    SampleForm& form = *taxReturn.all<SampleForm>()[0];
    form.fld_amount = 7;
    auto& first = static_cast<SampleSlip&>(taxReturn.add(kinds[0]));
    calculate(household, steps);
    EXPECT_EQ(form.fld_total, 7);           // an empty slip takes nothing away

    auto& second = static_cast<SampleSlip&>(taxReturn.add(kinds[0]));
    first.box_gross = 100;
    second.box_gross = 60;
    calculate(household, steps);
    calculate(household, steps);
    EXPECT_EQ(form.fld_total, 80);
    EXPECT_EQ(taxReturn.filingRecords(), "100 50\n101 30\n");

    taxReturn.remove(first);
    calculate(household, steps);
    EXPECT_EQ(form.fld_total, 30);
    taxReturn.remove(second);
    calculate(household, steps);
    EXPECT_EQ(form.fld_total, 7);           // the last slip takes its amount along, and what had been typed comes back
    form.fld_amount = 8;
    calculate(household, steps);
    EXPECT_EQ(form.fld_total, 8);
}

TEST(TaxReturn, ProposesAmountsUntilSomethingElseIsTyped)
{
    TaxReturn taxReturn(kinds), opened(kinds);
    auto& amount = taxReturn.the<SampleForm>().fld_amount;
    taxReturn.propose(amount, 5);
    taxReturn.propose(amount, 6);
    EXPECT_EQ(amount, 6);

    MyDataStream stored;
    taxReturn.Serialize(CurrentDataVersion, stored);
    MyDataStream file(stored.data());
    opened.Serialize(CurrentDataVersion, file);
    opened.propose(opened.the<SampleForm>().fld_amount, 7);
    EXPECT_EQ(opened.the<SampleForm>().fld_amount, 7);      // known as a proposal in the file as well

    amount = 8;
    taxReturn.propose(amount, 9);
    EXPECT_EQ(amount, 8);
    amount = 0;
    taxReturn.propose(amount, 9);
    EXPECT_EQ(amount, 9);
}

TEST(TaxReturn, GivesBackATypedAmountAfterTheFileWasOpenedAgain)
{
    using Change = void (*)(TaxReturn&, CFloatField&);
    const struct {
        const char* what;
        Change before, after;
        double amount;
    } cases[] = {
        {"typed where it doesn't count", [](TaxReturn& own, CFloatField& field) { field = 2100.55; own.setAside(field, true); },
         [](TaxReturn& own, CFloatField& field) { own.setAside(field, false); }, 2100.55},
        {"proposed where it doesn't count",
         [](TaxReturn& own, CFloatField& field) { own.propose(field, 5); own.setAside(field, true); },
         [](TaxReturn& own, CFloatField& field) { own.setAside(field, false); }, 0},
        {"typed above a limit",
         [](TaxReturn& own, CFloatField& field) { field = 2100.55; own.limit({&field}, [&] { field.atMost(0.1 + 0.2); }); },
         [](TaxReturn& own, CFloatField& field) { own.limit({&field}, [] {}); }, 2100.55},
        {"typed before a form filled it", [](TaxReturn& own, CFloatField& field) { field = 2100.55; own.supply(field, 5.0); },
         [](TaxReturn& own, CFloatField& field) { own.supply(field, std::nullopt); }, 2100.55},
    };
    for (const auto& [what, before, after, amount] : cases) {
        TaxReturn taxReturn(kinds), opened(kinds);
        before(taxReturn, taxReturn.the<SampleForm>().fld_amount);
        MyDataStream stored;
        taxReturn.Serialize(CurrentDataVersion, stored);
        MyDataStream file(stored.data());
        opened.Serialize(CurrentDataVersion, file);
        after(opened, opened.the<SampleForm>().fld_amount);
        EXPECT_EQ(opened.the<SampleForm>().fld_amount, amount) << what;
    }
}

TEST(TaxReturn, FillsALineFromSeveralKindsOfForms)
{
    TaxReturn taxReturn(kinds);
    auto& form = taxReturn.the<SampleForm>();
    auto& slip = static_cast<SampleSlip&>(taxReturn.add(kinds[0]));
    form.fld_total = 3;
    slip.box_gross = 100;
    slip.box_net = 50;
    const auto fill = [&] {
        taxReturn.supplyFrom(form.fld_amount, &SampleForm::fld_total, &SampleSlip::box_gross, &SampleSlip::box_net);
    };
    fill();
    EXPECT_EQ(form.fld_amount, 153);
    taxReturn.remove(slip);
    fill();
    EXPECT_EQ(form.fld_amount, 3);
}

TEST(TaxReturn, ReadsTheSpousesReturnOfTheSameStep)
{
    Household household;
    for (const double gross : {100, 60}) {
        household.push_back(std::make_unique<TaxReturn>(kinds));
        static_cast<SampleSlip&>(household.back()->add(kinds[0])).box_gross = gross;
    }
    calculate(household, steps);
    EXPECT_EQ(household[0]->all<SampleForm>()[0]->fld_rate, 30);
    EXPECT_EQ(household[1]->all<SampleForm>()[0]->fld_rate, 50);
    EXPECT_TRUE(household[1]->forms()[0].form->isCoupledReturn());
}

TEST(TaxReturn, StartsTheNewYearWithTheFormsThatHaveAFuture)
{
    TaxReturn taxReturn(kinds);
    taxReturn.all<SampleForm>()[0]->fld_amount = 7;
    taxReturn.info.dependants.dependants[1].netIncome = 7;
    taxReturn.add(kinds[0]);
    auto& named = static_cast<SampleSlip&>(taxReturn.add(kinds[0]));
    named.box_name = CString("Birch Ltd");
    named.box_gross = 7;
    taxReturn.startNewYear();
    ASSERT_EQ(taxReturn.forms().size(), 2u);
    EXPECT_EQ(named.box_gross, 0);
    EXPECT_EQ(taxReturn.all<SampleForm>()[0]->fld_amount, 0);
    EXPECT_EQ(taxReturn.info.dependants.dependants[1].netIncome, 0);
}

TEST(TaxReturn, ListsItsFormsByKindAndName)
{
    TaxReturn taxReturn(kinds);
    auto& slip = static_cast<SampleSlip&>(taxReturn.add(kinds[0]));
    EXPECT_EQ(taxReturn.forms()[0].caption(), "A slip");
    slip.box_name = CString("Birch Ltd");
    EXPECT_EQ(taxReturn.forms()[0].caption(), "A slip – Birch Ltd");
    EXPECT_EQ(taxReturn.forms()[1].caption(), "A form");
}

TEST(TaxReturn, TellsItsFormsWhoseTheyAre)
{
    TaxReturn taxReturn(kinds);
    const CTaxData_Form& form = *taxReturn.forms()[0].form;
    taxReturn.info.province = Yukon;
    EXPECT_EQ(form.getMainTaxProvince(), Yukon);
    EXPECT_EQ(form.GetDepInfo(), &taxReturn.info.dependants);
}

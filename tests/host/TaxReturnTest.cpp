#include "host/TaxReturn.h"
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
    void GetDisplayName(CString& caption) override { caption = box_name; }
    void WriteNetfile(unsigned char, NetfileGenObjParamStru& filing) override
    {
        NETFILE_DOLLAR_FIELD_Func(100 + filing.instance, box_net, filing);
    }
    FIELD(CStringField, box_name);
    FIELD(CFloatField, box_gross);
    FIELD(CFloatField, box_net);
};

void carry(CTaxData_Form& form, TaxReturn& all)
{
    all.supply(static_cast<SampleForm&>(form).fld_amount, all.total(&SampleSlip::box_net));
}

const Catalogue kinds = {
    {ENUMTYPE_SLIP(1000), "Slip", "A slip", true, make<SampleSlip>},
    {ENUMTYPE_FORM(1000), "Sample", "A form", false, make<SampleForm>, carry},
};

}

TEST(TaxReturn, CarriesAmountsFromCalculatedFormsIntoOthers)
{
    TaxReturn taxReturn(kinds);
    auto& form = static_cast<SampleForm&>(taxReturn.add(kinds[1]));
    auto& first = static_cast<SampleSlip&>(taxReturn.add(kinds[0]));
    auto& second = static_cast<SampleSlip&>(taxReturn.add(kinds[0]));
    first.box_gross = 100;
    second.box_gross = 60;
    taxReturn.calculate();
    taxReturn.calculate();
    EXPECT_EQ(form.fld_total, 80);
    EXPECT_EQ(taxReturn.filingRecords(), "100 50\n101 30\n");

    taxReturn.remove(first);
    taxReturn.calculate();
    EXPECT_EQ(form.fld_total, 30);
    taxReturn.remove(second);
    taxReturn.calculate();
    EXPECT_EQ(form.fld_total, 0);           // the last slip takes its amount along
    form.fld_amount = 7;
    taxReturn.calculate();
    EXPECT_EQ(form.fld_total, 7);           // without slips, what is typed stays
}

TEST(TaxReturn, ListsItsFormsByKindAndName)
{
    TaxReturn taxReturn(kinds);
    taxReturn.add(kinds[1]);
    auto& slip = static_cast<SampleSlip&>(taxReturn.add(kinds[0]));
    EXPECT_EQ(taxReturn.forms()[0].caption(), "A slip");
    slip.box_name = CString("Birch Ltd");
    EXPECT_EQ(taxReturn.forms()[0].caption(), "Birch Ltd");
    EXPECT_EQ(taxReturn.forms()[1].caption(), "A form");
}

TEST(TaxReturn, TellsItsFormsWhoseTheyAre)
{
    Household household = newHousehold();
    const CTaxData_Form& form = *household[0]->forms()[0].form;
    household[0]->info.province = Yukon;
    EXPECT_EQ(form.getMainTaxProvince(), Yukon);
    EXPECT_EQ(form.GetDepInfo(), &household[0]->info.dependants);
    household.push_back(std::move(newHousehold()[0]));
    calculate(household);
    EXPECT_TRUE(form.isCoupledReturn());
}

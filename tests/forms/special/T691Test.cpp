#include "corvane/Filing.h"
#include "forms/special/T691.h"
#include "tests/schedules/Amounts.h"

using Form = TaxData_T691New;
using Amounts = AmountsOf<Form>;

namespace {

struct Case {
    const char* what;
    Amounts entered;
    Amounts lines;
};

void set(Form& form, const Amounts& amounts)
{
    for (const auto& [field, amount] : amounts)
        form.*field = amount;
}

void calculate(Form& form)
{
    form.CalculateToLine65andMinitaxCarryOverAndLine102();
    form.CalculateToLine95();
    form.CalculateToEnd();
}

template <size_t Count> void expectCases(const Case (&cases)[Count])
{
    for (const Case& c : cases) {
        Form form;
        set(form, c.entered);
        form.fld_CapGain_overwrite = true;
        calculate(form);
        expectAmounts(c.what, form, c.lines);
    }
}

}

TEST(T691, AdjustsIncome)
{
    const Case cases[] = {
        {"allowances on property with a loss",
         {{&Form::fld_2, 10000}, {&Form::fld_3, -4000}, {&Form::fld_5, 10000}, {&Form::fld_6, -4000}, {&Form::fld_8, 100},
          {&Form::fld_10, 20}, {&Form::fld_12, 5000}, {&Form::fld_IncGas, -3000}, {&Form::fld_IncCls43, 1000}},
         {{&Form::fld_6782, 10000}, {&Form::fld_6783, 10000}, {&Form::fld_page1_result, 20120}, {&Form::fld_67860, 4000}}},
        {"half of a gain is taxed", {{&Form::fld_CapGain, 600000}, {&Form::fld_F12700, 300000}}, {{&Form::fld_CapGainPart, 300000}}},
        {"all gains are exempt by treaty", {{&Form::fld_CapGain, 200000}, {&Form::fld_67880, 200000}, {&Form::fld_F12700, 100000}},
         {{&Form::fld_CapGainPart, -100000}}},
        {"and a dollar more", {{&Form::fld_CapGain, 200000}, {&Form::fld_67880, 200001}, {&Form::fld_F12700, 100000}},
         {{&Form::fld_AfF12700, -100001}, {&Form::fld_CapGainPart, -100000}}},
        {"a small part is exempt", {{&Form::fld_CapGain, 1000}, {&Form::fld_67870, 1200}, {&Form::fld_F12700, 500}},
         {{&Form::fld_CapGainPart, -500}}},
        {"losses, but for a foreclosure", {{&Form::fld_CapGain, -400}, {&Form::fld_MtgForeClse, -1000}}, {{&Form::fld_CapGainPart, 0}}},
        {"given securities count at 30%", {{&Form::fld_FromT1170, 1000}}, {{&Form::fld_ResultB4SecOption, 300}}},
        {"options, of which some were given away",
         {{&Form::fld_T4Box39_91, 45000}, {&Form::fld_B4F67910, 5000}, {&Form::fld_67911, 10000}, {&Form::fld_67914, 20000},
          {&Form::fld_Line35, 100}, {&Form::fld_AfF67918, 10}},
         {{&Form::fld_67911_a, 4000}, {&Form::fld_67914_a, 8000}, {&Form::fld_Line32, 38000}, {&Form::fld_ResultLine46, 38110}}},
        {"losses of partnerships, entered once",
         {{&Form::fld_B4F67920, 5000}, {&Form::fld_67920, 3000}, {&Form::fld_67922, 50}, {&Form::fld_F25100, 8000}},
         {{&Form::fld_67920, 0}, {&Form::fld_AfF67922, 5050}, {&Form::fld_Line49, 3000}, {&Form::fld_ResultTotal, 6550}}},
        {"half of deductions comes back",
         {{&Form::fld_AfF67920, 200}, {&Form::fld_F25200, 1000}, {&Form::fld_F21400, 8000}, {&Form::fld_F25500, 200},
          {&Form::fld_PremiumF22100, 1000}, {&Form::fld_F22900, 5000}, {&Form::fld_CommExp, 6000}},
         {{&Form::fld_CreditLine65, 9000}, {&Form::fld_OfceEmpyExp, 0}, {&Form::fld_ResultTopup, 5000},
          {&Form::fld_ResultTotal, 5200}}},
        {"dividends without their gross-up, and other gains that aren't taxed",
         {{&Form::fld_1, 100000}, {&Form::fld_from_F120, 25300}, {&Form::fld_from_F180, 11500}, {&Form::fld_F25400, 100000},
          {&Form::fld_F25395, 1000}},
         {{&Form::fld_44_e, 1500.0025}, {&Form::fld_44_f, 3799.9956}, {&Form::fld_B4AdjTaxInc, 46299.9981},
          {&Form::fld_AdjTaxInc, 53700.0019}, {&Form::fld_MinAmt, 0}}},
    };
    expectCases(cases);
}

TEST(T691, AppliesWhatEarlierYearsLeft)
{
    // A minimum amount of 20,500 less credits of 1,500 and 1,600, and 24,000 of tax
    const Amounts person = {{&Form::fld_1, 273205}, {&Form::fld_35000_1, 5000}, {&Form::fld_F34900, 2000}, {&Form::fld_60, 30000},
                            {&Form::fld_35000_2, 5000}, {&Form::fld_40425, 1000}, {&Form::fld_CarryOverLastY, 10000}};
    const struct {
        const char* what;
        double typed, applied, left;
    } cases[] = {
        {"as much as possible", 0, 6600, 3400}, {"less", 2500, 2500, 7500}, {"too much", 8000, 6600, 3400}, {"below 0", -10, 0, 10000},
    };
    for (const auto& c : cases) {
        Form form;
        set(form, person);
        form.fld_ws_overwrite_CarryOverApplied = c.typed != 0;
        form.fld_CarryOverApplied = c.typed;
        calculate(form);
        expectAmounts(c.what, form,
                      {{&Form::fld_MinAmt, 17400}, {&Form::fld_MaxCarryOver, 6600}, {&Form::fld_CarryOverApplied, c.applied},
                       {&Form::fld_BasicFedTax, 24000 - c.applied}, {&Form::fld_67930, 0}, {&Form::fld_CarryOverNextY, c.left}});
    }
}

TEST(T691, TellsWhetherMinimumTaxIsOwed)
{
    const Amounts person = {{&Form::fld_1, 273205}, {&Form::fld_60, 15000}};       // a minimum amount of 20,500
    const Case cases[] = {
        {"regular tax is less", {},
         {{&Form::fld_95, 5500}, {&Form::fld_67930, 20500}, {&Form::fld_102, 20500}, {&Form::fld_CarryOverNextY, 5500}}},
        {"and more", {{&Form::fld_60, 21000}},
         {{&Form::fld_95, 0}, {&Form::fld_67930, 0}, {&Form::fld_102, 21000}, {&Form::fld_CarryOverNextY, 0}}},
        {"an investment tax credit counts for both", {{&Form::fld_60, 20500}, {&Form::fld_ITCFromT2038, 10000}},
         {{&Form::fld_RegFedTaxPayable, 10500}, {&Form::fld_95, 0}, {&Form::fld_67930, 0}}},
        {"unless it is one of earlier years", {{&Form::fld_60, 20500}, {&Form::fld_ITCFromT2038, 10000}, {&Form::fld_part5_9, 10000}},
         {{&Form::fld_95, 10000}, {&Form::fld_67930, 20500}}},
        {"income abroad, with gains that are limited",
         {{&Form::fld_79, 10000}, {&Form::fld_CapGain, 20000}, {&Form::fld_67940, 50000}, {&Form::fld_85, 30000}},
         {{&Form::fld_67940, 20000}, {&Form::fld_83, 6150}, {&Form::fld_SpclFrgnTC, 6150}, {&Form::fld_67930, 18450}}},
        {"more foreign tax than the regular credit",
         {{&Form::fld_80, 50000}, {&Form::fld_84_a, 9000}, {&Form::fld_FedFrgnTC, 3000}},
         {{&Form::fld_SpclFrgnTC, 5999.994}, {&Form::fld_part7_AfFTC, 2999.994}, {&Form::fld_115, 1999.994},
          {&Form::fld_CarryOverNextY, 3500.006}}},
        {"a loss abroad", {{&Form::fld_79, -10000}, {&Form::fld_85, 500}}, {{&Form::fld_81, 0}, {&Form::fld_SpclFrgnTC, 0}}},
        {"tax on split income", {{&Form::fld_Line20T1206, 2000}, {&Form::fld_Line24T1206, 21000}},
         {{&Form::fld_98, 13000}, {&Form::fld_102, 22500}, {&Form::fld_67930, 21000}}},
        {"credits beyond the tax", {{&Form::fld_60, 500}, {&Form::fld_F41600, 650}}, {{&Form::fld_CarryOverNextY, 20500}}},
        {"some of it expires", {{&Form::fld_128, 7000}}, {{&Form::fld_128, 5500}, {&Form::fld_CarryOverNextY, 0}}},
    };
    for (const Case& c : cases) {
        Form form;
        set(form, person);
        set(form, c.entered);
        form.fld_CapGain_overwrite = true;
        calculate(form);
        expectAmounts(c.what, form, c.lines);
    }

    Form form;
    set(form, person);
    form.m_bDiedInYear = true;
    calculate(form);
    expectAmounts("the year of death", form,
                  {{&Form::fld_MinAmt, 20500}, {&Form::fld_95, 0}, {&Form::fld_67930, 0}, {&Form::fld_CarryOverNextY, 0}});
    EXPECT_EQ(form.getProvAMTAmount(), 0);
    form.m_bDiedInYear = false;
    calculate(form);
    EXPECT_NEAR(form.getProvAMTAmount(), 5500, 0.001);
}

TEST(T691, AsksForASurtaxOnlyAbroad)
{
    for (const int province : {int(Ontario), Yukon + 1}) {
        ReturnInfo info;
        info.province = province;
        Form form;
        form.setReturn(&info);
        set(form, {{&Form::fld_1, 273205}, {&Form::fld_part6_9, 9840}});
        calculate(form);
        EXPECT_NEAR(form.fld_67930, province == Ontario ? 20500 : 30340, 0.001) << province;
    }
}

TEST(T691, FilesWhatItHas)
{
    Form form;
    set(form, {{&Form::fld_1, 273205}, {&Form::fld_2, 400}, {&Form::fld_67880, 7}, {&Form::fld_67870, 8}, {&Form::fld_67914, 3}});
    form.m_ShelterIndicator = form.m_ResourceIndicator2 = -20;
    calculate(form);
    NetfileGenObjParamStru filing;
    form.WriteNetfile(1, filing);
    EXPECT_EQ(filing.text, "67820 400\n67840 1\n67860 1\n67880 7\n67870 8\n67914 3\n67930 20582\n");
}

TEST(T691, StartsTheNextYearWithWhatIsLeft)
{
    Form form;
    EXPECT_FALSE(form.ShouldBeImported(0, Ontario));
    set(form, {{&Form::fld_1, 273205}, {&Form::fld_67880, 1}, {&Form::fld_CarryOverLastY, 100}});
    form.fld_CapGain_overwrite = form.fld_ws_overwrite_CarryOverApplied = true;
    calculate(form);
    EXPECT_TRUE(form.ShouldBeImported(0, Ontario));
    form.ChangeToNewYearData(false);
    EXPECT_NEAR(form.fld_CarryOverLastY, 20600, 0.001);
    EXPECT_EQ(form.fld_67880, 0);
    EXPECT_FALSE(form.fld_CapGain_overwrite || form.fld_ws_overwrite_CarryOverApplied);
}

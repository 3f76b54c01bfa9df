#include "corvane/Filing.h"
#include "forms/special/T1206.h"
#include "tests/schedules/Amounts.h"

using Form = TaxData_T1206New;
using Amounts = AmountsOf<Form>;

static void calculate(Form& form, const Amounts& given)
{
    for (const auto& [field, amount] : given)
        form.*field = amount;
    form.CalculateTOSI();
    form.CalculateFederal();
    form.CalculateProvincial();
}

TEST(T1206, TaxesSplitIncomeAtTheHighestRate)
{
    const struct {
        const char* what;
        ENUMTYPE_PROVINCE province;
        Amounts given, lines;
    } cases[] = {
        {"both kinds of dividends, with the disability credit", Ontario,
         {{&Form::fld_6835, 20000}, {&Form::fld_6834, 8000}, {&Form::fld_other_split_income, 5000}, {&Form::fld_NetInc, 30000},
          {&Form::fld_F41500, 100}, {&Form::fld_F316Sch1, 4000}, {&Form::fld_F318Sch1, 1000}, {&Form::fld_6837, 1000},
          {&Form::fld_6838, 4000}, {&Form::fld_F405Sch1, 200}, {&Form::fld_F406_S1, 3000}, {&Form::fld_F416_S1, 400},
          {&Form::fld_F415Sch1, 100}, {&Form::fld_F5844, 3000}, {&Form::fld_F5848, 1000}, {&Form::fld_20_a, 80},
          {&Form::fld_linefrom_provtax, 3400}},
         {{&Form::fld_6836, 25000}, {&Form::fld_TOSIAdjInc, 55000}, {&Form::fld_TotalSplitIncome, 25000},
          {&Form::fld_taxonsplitincome, 8250}, {&Form::fld_TOSITaxInc, 55000}, {&Form::fld_AfterF41500, 8350}, {&Form::fld_Line11, 5000},
          {&Form::fld_DisaCredit, 750}, {&Form::fld_AfterDisaCredit, 7600}, {&Form::fld_6835_1, 20000}, {&Form::fld_6834_1, 8000},
          {&Form::fld_eligible_dividend, 12000}, {&Form::fld_noneligible_credit, 722.408}, {&Form::fld_eligible_credit, 1802.376},
          {&Form::fld_total_credit, 2524.784}, {&Form::fld_tax_aftercredit, 5075.216}, {&Form::fld_foreign_credit, 50},
          {&Form::fld_tax_afterforeigncredit, 5025.216}, {&Form::fld_after_F416_S1, 2600}, {&Form::fld_after_F415Sch1, 2700},
          {&Form::fld_fed_split_tax, 5025.216},
          {&Form::fld_6836_1, 25000}, {&Form::fld_prov_splittax_b4_credit, 5132.5}, {&Form::fld_Temp32, 5132.5},
          {&Form::fld_ProvTOSITaxInc, 101633.663}, {&Form::fld_ProvDTCTotal, 4000}, {&Form::fld_ProvDisaCredit, 202},
          {&Form::fld_ProvAfterDisaCredit, 4930.5}, {&Form::fld_eligible_dividend_1, 12000}, {&Form::fld_eligible_prov_credit, 1200},
          {&Form::fld_noneligible_dividend_1, 8000}, {&Form::fld_noneligible_prov_credit, 238.904},
          {&Form::fld_total_prov_credit, 1438.904}, {&Form::fld_prov_splitax_aftercredit, 3491.596}, {&Form::fld_prov_foreigncredit, 20},
          {&Form::fld_prov_splittax_afterforeigncredit, 3471.596}, {&Form::fld_prov_splitax, 3471.596}}},
        {"the return has more tax without it", Alberta,
         {{&Form::fld_other_split_income, 1000}, {&Form::fld_F406_S1, 3000}, {&Form::fld_F416_S1, 400}, {&Form::fld_F415Sch1, 50},
          {&Form::fld_linefrom_provtax, 700}},
         {{&Form::fld_tax_afterforeigncredit, 330}, {&Form::fld_fed_split_tax, 2650}, {&Form::fld_prov_splittax_afterforeigncredit, 150},
          {&Form::fld_prov_splitax, 700}}},
        {"more other dividends than dividends", Manitoba, {{&Form::fld_6835, 1000}, {&Form::fld_6834, 1500}},
         {{&Form::fld_6834, 1000}, {&Form::fld_eligible_dividend, 0}, {&Form::fld_noneligible_credit, 90.301},
          {&Form::fld_tax_aftercredit, 239.699}, {&Form::fld_prov_splitax, 166.165}}},
        {"more foreign split income than foreign income", Alberta,
         {{&Form::fld_other_split_income, 1000}, {&Form::fld_6837, 300}, {&Form::fld_6838, 200}, {&Form::fld_F405Sch1, 45}},
         {{&Form::fld_6838, 300}, {&Form::fld_ws_7a, 1}, {&Form::fld_foreign_credit, 45}, {&Form::fld_fed_split_tax, 285}}},
        {"more credits than tax", Alberta,
         {{&Form::fld_other_split_income, 1000}, {&Form::fld_F316Sch1, 9872}, {&Form::fld_F416_S1, 10}, {&Form::fld_6837, 300},
          {&Form::fld_6838, 300}, {&Form::fld_F405Sch1, 45}, {&Form::fld_20_a, 160}},
         {{&Form::fld_AfterDisaCredit, 0}, {&Form::fld_tax_afterforeigncredit, 0}, {&Form::fld_after_F416_S1, 0},
          {&Form::fld_fed_split_tax, 0}, {&Form::fld_prov_splitax_aftercredit, 150}, {&Form::fld_prov_foreigncredit, 160},
          {&Form::fld_prov_splittax_afterforeigncredit, 0}, {&Form::fld_prov_splitax, 0}}},
        {"on the island", PrinceEdwardIsland, {{&Form::fld_other_split_income, 10000}, {&Form::fld_F5844, 1000}},
         {{&Form::fld_prov_splittax_b4_credit, 1875}, {&Form::fld_ProvDisaCredit, 96.5}, {&Form::fld_prov_splitax, 1778.5}}},
        {"in Quebec, which has a form of its own", Quebec,
         {{&Form::fld_6835, 10000}, {&Form::fld_6834, 4000}, {&Form::fld_F5844, 1000}, {&Form::fld_linefrom_provtax, 12}},
         {{&Form::fld_taxonsplitincome, 3300}, {&Form::fld_prov_splittax_b4_credit, 0}, {&Form::fld_ProvTOSITaxInc, 0},
          {&Form::fld_ProvDisaCredit, 0}, {&Form::fld_total_prov_credit, 0}, {&Form::fld_prov_splitax_aftercredit, 0},
          {&Form::fld_prov_splitax, 12}}},
    };
    for (const auto& c : cases) {
        ReturnInfo info;
        info.province = c.province;
        Form form;
        form.setReturn(&info);
        calculate(form, c.given);
        expectAmounts(c.what, form, c.lines);
    }
}

TEST(T1206, CreditsForeignTaxOnWhatIsFromNoBusiness)
{
    const struct {
        const char* what;
        bool isTyped;
        double typedA, typedB;
        double a, b, credit;
    } cases[] = {
        {"all of it", false, 0, 0, 4000, 16000, 75},
        {"typed without the ticks", false, 2000, 4000, 4000, 16000, 75},
        {"a part", true, 2000, 4000, 2000, 4000, 150},
        {"more than there is", true, 4001, 16001, 4000, 16000, 75},
        {"more of the split income than of all", true, 4000, 1000, 4000, 4000, 300},
    };
    for (const auto& c : cases) {
        Form form;
        form.fld_6837_1_overwrite = form.fld_6838_1_overwrite = c.isTyped;
        calculate(form, {{&Form::fld_6837, 4000}, {&Form::fld_6838, 16000}, {&Form::fld_20_a, 300}, {&Form::fld_6837_1, c.typedA},
                         {&Form::fld_6838_1, c.typedB}});
        expectAmounts(c.what, form, Amounts{{&Form::fld_6837_1, c.a}, {&Form::fld_6838_1, c.b}, {&Form::fld_prov_foreigncredit, c.credit}});
    }
}

TEST(T1206, FilesIncomeAlone)
{
    Form form;
    calculate(form, {{&Form::fld_6835, 2000}, {&Form::fld_6834, 800}, {&Form::fld_other_split_income, 500}, {&Form::fld_6837, 100},
                     {&Form::fld_6838, 400}});
    NetfileGenObjParamStru filing;
    form.WriteNetfile(0, filing);
    EXPECT_EQ(filing.text, "68330 2000\n68340 800\n68360 2500\n68370 100\n68380 400\n");
}

/*
 * Checks a form that feeds slips into three expense pools, deducts a share of each, adds an
 * accelerated deduction for two of them and sums up the claims. One filled-in investor serves as
 * the base of several tests, and each table row changes only the entries it names. The remaining
 * tests look at the messages, at the field that is asked for next, and at the pools that the
 * following year opens with. Results of one pool flow into the accelerated part and the total, so
 * changing a base amount moves expectations in several rows.
 */
#include "core/SupportingAmounts.h"
#include "forms/investments/T1229.h"
#include "tests/Values.h"

using Form = CTaxData_T1229;

namespace {

// Some claims are too high on purpose: 9,999 of the CCEE and 400 of the accelerated CDE must come
// down to 7,660 and 352.50. The support flag is set so that the review message stays away.
const Values investor = {
    {"fld_cee_renun_1", 1000}, {"fld_cee_renun_2", 2000}, {"fld_cee_renun_3", 4000}, {"fld_cee_assis_1", 10}, {"fld_cee_assis_2", 20},
    {"fld_cee_assis_3", 40}, {"fld_cde_renun_1", 5000}, {"fld_cde_renun_3", 1000}, {"fld_cde_assis_1", 50}, {"fld_cde_assis_3", 100},
    {"fld_exp_itc_1", 300}, {"fld_exp_itc_2", 600}, {"fld_exp_itc_3", 1200}, {"fld_exp_cmetc_itc_1", 70}, {"fld_exp_cmetc_itc_3", 140},
    {"fld_ccee_line_1", 500}, {"fld_ccee_line_3", 200}, {"fld_ccee_line_4", 300}, {"fld_ccee_line_7", 90}, {"fld_ccee_line_8", 80},
    {"fld_ccee_line_9", 60}, {"fld_ccee_line_10", 40}, {"fld_ccee_line_14", 9999},
    {"fld_ccde_line_1", 3000}, {"fld_ccde_line_3", 400}, {"fld_ccde_line_4", 100}, {"fld_ccde_line_9", 250}, {"fld_ccde_line_10", 100},
    {"fld_ccde_line_14", 2000}, {"fld_cde_after20181120", 5000}, {"fld_cde_other", 400}, {"fld_cde_2017", 1300}, {"fld_cde_claimed", 400},
    {"fld_ccogpe_line_1", 1000}, {"fld_ccogpe_line_3", 600}, {"fld_ccogpe_line_4", 400}, {"fld_ccogpe_line_9", 200},
    {"fld_ccogpe_line_10", 300}, {"fld_ccogpe_line_14", 150}, {"fld_cogpe_other", 800}, {"fld_cogpe_2017", 100}, {"fld_cogpe_claimed", 5},
    {"fld_F224_supportfield", true}};

}

TEST(T1229, DeductsFromThreePools)
{
    // The CCDE pool is 3,000 + 6,500 - 500 = 9,000, and 30% of it, 2,700, may be claimed. The
    // closing balance also loses the accelerated claim: 9,000 - 2,000 - 352.50 = 6,647.50. For
    // accelerated CDE, reductions of 1,800 first use up the 1,100 of other additions; the
    // remaining 700 lowers 5,400 to 4,700, and 7.5% of that is 352.50. COGPE works alike with 10%
    // and 2.5%. The total is 7,660 + 2,000 + 352.50 + 150 + 5 = 10,167.50.
    expectEach<Form>(investor, {
        {"slips", {}, {{"fld_cee_renun_4", 7000}, {"fld_cee_assis_4", 70}, {"fld_cde_renun_4", 6000}, {"fld_cde_assis_4", 150}}},
        {"CCEE", {}, {{"fld_ccee_line_5", 7500}, {"fld_ccee_line_11", 340}, {"fld_ccee_line_12", 7660}, {"fld_ccee_line_13", 7660},
                      {"fld_ccee_line_14", 7660}, {"fld_ccee_bal_end", 0}}},
        {"CCDE", {}, {{"fld_ccde_line_5", 6500}, {"fld_ccde_line_11", 500}, {"fld_ccde_line_12", 9000}, {"fld_ccde_line_13", 2700},
                      {"fld_ccde_line_14", 2000}, {"fld_ccde_bal_end", 6647.5}}},
        {"CCOGPE", {}, {{"fld_ccogpe_line_5", 1000}, {"fld_ccogpe_line_11", 500}, {"fld_ccogpe_line_12", 1500}, {"fld_ccogpe_line_13", 150},
                        {"fld_ccogpe_line_14", 150}, {"fld_ccogpe_bal_end", 1345}}},
        {"accelerated CDE", {}, {{"fld_cde_linec_total", 5400}, {"fld_cde_total_redu", 1800}, {"fld_cde_add_other", 1100},
                                 {"fld_cde_lineF", 700}, {"fld_cde_bal", 4700}, {"fld_cde_max", 352.5}, {"fld_cde_claimed", 352.5}}},
        {"accelerated COGPE", {}, {{"fld_cogpe_linec_total", 800}, {"fld_cogpe_total_redu", 600}, {"fld_cogpe_add_other", 200},
                                   {"fld_cogpe_lineF", 400}, {"fld_cogpe_bal", 400}, {"fld_cogpe_max", 10}, {"fld_cogpe_claimed", 5}}},
        {"line 22400", {{"fld_part3_2", 30}, {"fld_other_expense", 2.5}}, {{"fld_part3_1", 10167.5}, {"fld_part3_4", 10200}}},
        {"investment tax credit", {{"fld_part4_2", 100}, {"fld_part4_cmetc_2", 211}},
         {{"fld_part4_1", 2100}, {"fld_part4_3", 2000}, {"fld_part4_cmetc_1", 210}, {"fld_part4_cmetc_3", 0}}},
        {"provincial credit for more", {{"fld_part4_2", 2101}}, {{"fld_part4_3", 0}, {"fld_part4_cmetc_3", 210}}},
    });
    // These rows start from an empty form and hold the edges. Accelerated expenses missing from
    // the pool make the other additions -1,000, which cancels the 1,000 again and leaves a balance
    // of 0. Negative claims count as 0, and a pool of -500 allows no claim but keeps its negative
    // closing balance.
    expectEach<Form>({}, {
        {"all accelerated",
         {{"fld_cde_renun_1", 1000}, {"fld_cde_after20181120", 1000}, {"fld_ccogpe_line_3", 1000}, {"fld_cogpe_other", 1000}},
         {{"fld_cde_max", 75}, {"fld_cogpe_max", 25}}},
        {"claimed in 2017", {{"fld_cde_renun_1", 1000}, {"fld_cde_after20181120", 1000}, {"fld_cde_2017", 400}}, {{"fld_cde_bal", 600}}},
        {"accelerated expenses that are in no pool", {{"fld_cde_other", 1000}}, {{"fld_cde_add_other", -1000}, {"fld_cde_bal", 0}}},
        {"negative claims", {{"fld_ccee_line_1", 1000}, {"fld_ccee_line_14", -500}, {"fld_cde_claimed", -300}},
         {{"fld_part3_4", 0}, {"fld_ccee_bal_end", 1000}, {"fld_ccde_bal_end", 0}}},
        {"negative balance", {{"fld_ccde_line_1", 1000}, {"fld_ccde_line_9", 1500}, {"fld_ccde_line_14", 100}},
         {{"fld_ccde_line_12", -500}, {"fld_ccde_line_13", 0}, {"fld_part3_4", 0}, {"fld_ccde_bal_end", -500}}},
    });
}

TEST(T1229, AsksForReviewAndForClaims)
{
    expectMessages<Form>({}, {
        {{}, {}},
        {{{"fld_F224_6765", 10}}, {SupportingAmountsToCheck}, "fld_F224_supportfield"},
        {{{"fld_F224_6765", 10}, {"fld_F224_supportfield", true}}, {}},
    });
    expectQuestions<Form>(investor, {{{}, ""}});
    expectQuestions<Form>({}, {
        {{{"fld_ccee_line_1", 1000}}, "fld_ccee_line_14"},
        {{{"fld_ccee_line_1", 1000}, {"fld_ccee_line_14", 0}}, ""},
        {{{"fld_ccde_line_1", 1000}}, "fld_ccde_line_14"},
        {{{"fld_ccogpe_line_1", 1000}}, "fld_ccogpe_line_14"},
        {{{"fld_ccde_line_3", 1000}, {"fld_ccde_line_14", 300}, {"fld_cde_other", 1000}}, "fld_cde_claimed"},
        {{{"fld_ccogpe_line_3", 1000}, {"fld_ccogpe_line_14", 0}, {"fld_cogpe_other", 1000}}, "fld_cogpe_claimed"},
        {{{"fld_cde_renun_2", 1000}, {"fld_ccde_line_14", 300}}, "fld_cde_after20181120"},
        {{{"fld_cde_renun_2", 1000}, {"fld_ccde_line_14", 300}, {"fld_cde_after20181120", 0}}, ""},
        {{{"fld_ccde_line_1", 500}, {"fld_cde_renun_2", 1000}, {"fld_ccde_line_14", 300}, {"fld_cde_after20181120", 1000},
          {"fld_cde_claimed", 0}}, "fld_cde_2017"},
        {{{"fld_cde_2017", 1000}}, "fld_ccde_line_1"},
        {{{"fld_ccogpe_line_9", 1000}}, "fld_ccde_line_10"},
        {{{"fld_ccogpe_line_9", 1000}, {"fld_ccde_line_1", 1000}, {"fld_ccde_line_10", 1000}}, ""},
        {{{"fld_ccogpe_line_9", 1000}, {"fld_ccde_line_1", 100}, {"fld_ccde_line_10", 100}}, "fld_ccde_line_10"},      // for another reason
        {{{"fld_ccogpe_line_9", 1000}, {"fld_ccde_line_10", 0}}, ""},
    });
}

TEST(T1229, TellsTheMostThatCanBeClaimed)
{
    Form form;
    // The amount in the message is 30% of the pool: 4,140 x 0.30 = 1,242.00.
    enter(form, {{"fld_ccde_line_1", 4140}});
    calculate(form);
    std::list<CString> messages;
    form.Warning(messages);
    EXPECT_EQ(messages, std::list<CString>{"Please enter on line B of Form T1229 what you claim of the CCDE, up to $1,242.00, or 0."});
}

TEST(T1229, OpensTheNextYearWithThePools)
{
    Form form;
    enter(form, investor);
    // Replacing 40 by 12,000 drives the CCEE pool to 7,500 + 500 - 12,300 = -4,300. A negative
    // pool must open the next year at 0, while the other two carry their closing balances over.
    enter(form, {{"fld_ccee_line_10", 12000}});
    calculate(form);
    form.ChangeToNewYearData(false);
    EXPECT_FALSE(form.fld_F224_supportfield);
    calculate(form);
    expectAmounts("next year", form, {{"fld_ccee_line_1", 0}, {"fld_ccde_line_1", 6647.5}, {"fld_ccogpe_line_1", 1345},
                                      {"fld_cde_2017", 1300}, {"fld_cogpe_2017", 100}, {"fld_part3_4", 0}});

    // A fresh form per pool shows that one positive balance is enough to import the form,
    // whichever pool it is in. Zero and negative balances are not.
    for (const auto& [balance, isLeft] : {std::pair(1000, true), std::pair(0, false), std::pair(-1000, false)}) {
        for (const char* pool : {"fld_ccee_line_1", "fld_ccde_line_1", "fld_ccogpe_line_1"}) {
            Form other;
            enter(other, {{pool, balance}});
            calculate(other);
            EXPECT_EQ(other.ShouldBeImported(0, Alberta), isLeft) << pool << ' ' << balance;
        }
    }
}

#include "slips/SlipT4.h"
#include "tests/Values.h"

namespace {

using T4 = TaxData_Slip_T4;

struct Amount {
    CFloatField T4::*box;
    double amount;
};

/** The slip has a 0 in boxes 24 and 26. */
void topUp(T4& slip)
{
    enter(slip, {{"box_14", 5000}, {"box_bOverwrite_box_24", true}, {"box_24", 0}, {"box_bOverwrite_box_26", true}, {"box_26", 0}});
}

}

TEST(SlipT4, CompletesItsBoxes)
{
    const struct {
        const char* what;
        void (*fill)(T4&);
        std::vector<Amount> expected;
    } cases[] = {
        {"outside Quebec", [](T4& f) { f.box_14 = 50000; f.box_tax_quebec = f.box_17 = f.box_17A = f.box_55 = 10; },
         {{&T4::box_24, 50000}, {&T4::box_26, 50000}, {&T4::box_tax_quebec, 0}, {&T4::box_17, 0}, {&T4::box_17A, 10}, {&T4::box_55, 0}}},
        {"high earnings", [](T4& f) { f.box_14 = 80000; f.box_16 = 4000; },
         {{&T4::box_24, 63200}, {&T4::box_26, 73200}, {&T4::box_16, 4000}}},
        {"contributions typed before the earnings", [](T4& f) { f.box_16 = 500; }, {{&T4::box_16, 500}, {&T4::box_26, 0}}},
        {"contributions above the earnings", [](T4& f) { f.box_16 = 500; f.box_14 = 300; }, {{&T4::box_16, 300}}},
        {"parts typed before the earnings", [](T4& f) { f.box_prov = Quebec; f.box_43 = 70; f.box_55 = 200; },
         {{&T4::box_43, 70}, {&T4::box_55, 200}}},
        {"parts above the earnings", [](T4& f) { f.box_prov = Quebec; f.box_14 = 100; f.box_30 = f.box_43 = f.box_55 = 200; },
         {{&T4::box_30, 100}, {&T4::box_43, 100}, {&T4::box_55, 100}}},
        {"parts of exempt earnings", [](T4& f) { f.box_prov = Quebec; f.box_14 = 100; f.box_71 = 9000; f.box_55 = 200; }, {{&T4::box_55, 200}}},
        {"a fisher", [](T4& f) { f.box_fisher_related = true; f.box_14 = 100; f.box_16 = 200; }, {{&T4::box_16, 200}}},
        {"a fisher's catch", [](T4& f) { f.box_fisher_related = true; f.box_78 = 20000; f.box_79 = 6000; f.box_80 = 4000; },
         {{&T4::box_24, 24000}, {&T4::box_26, 0}}},
        {"a catch that is exempt from tax", [](T4& f) { f.box_fisher_related = true; f.box_88 = 30000; }, {{&T4::box_24, 30000}}},
        {"both pension plans", [](T4& f) { f.box_prov = Quebec; f.box_14 = 9000; f.box_16 = 100; f.box_17 = 50; },
         {{&T4::box_16, 100}, {&T4::box_17, 0}}},
        {"retiring allowances only", [](T4& f) { f.box_prov = Quebec; f.box_66 = 1000; f.box_67 = 500; f.box_tax_quebec = 2000; },
         {{&T4::box_tax_quebec, 1500}}},
        {"retiring allowances besides earnings", [](T4& f) { f.box_prov = Quebec; f.box_14 = 100; f.box_66 = 1000; f.box_tax_quebec = 400; },
         {{&T4::box_tax_quebec, 400}}},
        {"Quebec tax typed first", [](T4& f) { f.box_prov = Quebec; f.box_tax_quebec = 400; }, {{&T4::box_tax_quebec, 400}}},
        {"a taxi driver", [](T4& f) { f.box_29 = 1; f.box_29_code12_grossincome = 30000; f.box_16 = 1500; },
         {{&T4::box_24, 30000}, {&T4::box_26, 30000}, {&T4::box_16, 1500}, {&T4::box_29_code12_grossincome, 30000}}},
        {"exempt from tax", [](T4& f) { f.box_71 = 30000; }, {{&T4::box_24, 30000}, {&T4::box_26, 0}}},
        {"exempt from tax, with contributions", [](T4& f) { f.box_71 = 30000; f.box_16 = 1500; }, {{&T4::box_26, 30000}, {&T4::box_16, 1500}}},
        {"code taken back", [](T4& f) { f.box_29 = 3; f.box_29_code12_grossincome = 30000; }, {{&T4::box_29_code12_grossincome, 0}}},
        {"own pensionable earnings", [](T4& f) { f.box_14 = 5000; f.box_26 = 3000; f.box_16 = 4000; f.box_bOverwrite_box_26 = true; },
         {{&T4::box_26, 3000}, {&T4::box_16, 3000}, {&T4::box_24, 5000}}},
        {"a parent's top-up, which is not insured", [](T4& f) { topUp(f); f.box_16 = 80; }, {{&T4::box_24, 0}, {&T4::box_26, 5000}}},
        {"... nor pensionable", topUp, {{&T4::box_24, 0}, {&T4::box_26, 0}}},
        {"... though a premium was deducted", [](T4& f) { topUp(f); f.box_18 = 83; }, {{&T4::box_24, 5000}, {&T4::box_26, 0}}},
        {"exempt", [](T4& f) { f.box_14 = 5000; f.box_ei_exempted = f.box_cpp_exempted = true; }, {{&T4::box_24, 0}, {&T4::box_26, 0}}},
        {"negative", [](T4& f) { f.box_14 = -20; f.box_16 = 5; f.box_46 = 100; f.box_46_government = 150; },
         {{&T4::box_14, 0}, {&T4::box_16, 5}, {&T4::box_24, 0}, {&T4::box_46_government, 100}}},
        {"negative, beside a taxi's fares", [](T4& f) { f.box_14 = -20; f.box_29 = 1; f.box_29_code12_grossincome = 30000; },
         {{&T4::box_14, 0}, {&T4::box_24, 30000}, {&T4::box_26, 0}}},
        {"negative contributions", [](T4& f) { f.box_prov = Quebec; f.box_14 = 9000; f.box_16 = -100; f.box_17 = 50; }, {{&T4::box_17, 50}}},
    };
    for (const auto& [what, fill, expected] : cases) {
        SCOPED_TRACE(what);
        T4 slip;
        fill(slip);
        slip.Calculate02();
        for (size_t i = 0; i < expected.size(); ++i)
            EXPECT_EQ(slip.*expected[i].box, expected[i].amount) << "the expected amount " << i + 1;
    }
}

/** Earnings of 31,000: 5.95 % are 1,844.50, and 1.66 % are 514.60. In Quebec 6.4, 1.32 and 0.494 % are 1,984.00, 409.20 and 153.14. */
TEST(SlipT4, AsksAboutMoreThanEmployersDeduct)
{
    const Values inQuebec = {{"box_prov", Quebec}, {"box_14", 31000}, {"box_17", 1760}, {"box_18", 409.2}, {"box_55", 153.14}};
    const Values elsewhere = {{"box_prov", Ontario}, {"box_14", 31000}, {"box_16", 1636.25}, {"box_18", 514.6}};
    const struct {
        const Values& slip;
        QuestionCase question;
    } cases[] = {
        {elsewhere, {{}, ""}},
        {elsewhere, {{{"box_16", 1845.5}}, ""}},
        {elsewhere, {{{"box_16", 1845.51}}, "box_16"}},
        {elsewhere, {{{"box_16A", 514.6}}, "box_16A"}},                      // the premium again
        {elsewhere, {{{"box_18", 51460}}, "box_18"}},
        {elsewhere, {{{"box_ei_exempted", true}}, "box_18"}},
        {elsewhere, {{{"box_14", 80000}, {"box_16", 3867.5}, {"box_16A", 188}, {"box_18", 1049.12}}, ""}},
        {elsewhere, {{{"box_14", 80000}, {"box_16A", 190}}, "box_16A"}},
        {elsewhere, {{{"box_14", 80000}, {"box_18", 1328}}, "box_18"}},
        {inQuebec, {{}, ""}},
        {inQuebec, {{{"box_17", 1986}}, "box_17"}},
        {inQuebec, {{{"box_18", 514.6}}, "box_18"}},
        {inQuebec, {{{"box_55", 155}}, "box_55"}},
        {inQuebec, {{{"box_14", 68000}, {"box_17A", 40}}, ""}},              // on benefits that only Quebec taxes
        {inQuebec, {{{"box_14", 68000}, {"box_bOverwrite_box_26", true}, {"box_26", 69000}, {"box_17A", 40}}, "box_17A"}},
        {inQuebec, {{{"box_17A", 409.2}}, "box_17A"}},
    };
    for (const auto& [boxes, question] : cases) {
        T4 slip;
        enter(slip, boxes);
        enter(slip, question.entered);
        slip.Calculate02();
        std::list<CString> messages;
        slip.Warning(messages);
        const CField* const asked = messages.empty() ? nullptr : slip.subjectOf(messages.front());
        EXPECT_LE(messages.size(), 1);
        EXPECT_EQ(asked ? asked->name : "", question.subject) << &question - &cases[0].question;
    }
}

TEST(SlipT4, TellsWhatDoesNotFit)
{
    T4 slip;
    std::list<CString> messages;
    EXPECT_EQ(slip.Validate(0, messages), 0);
    slip.box_29 = 1;
    slip.box_ei_exempted = true;
    slip.box_55 = 20;                       // Quebec's parental insurance also covers owners and their families
    slip.box_45 = CString("7");
    EXPECT_EQ(slip.Validate(0, messages), 2);
    EXPECT_EQ(messages, (std::list<CString>{
        "Box 29 has code 12: please enter box 82 as well, which has the income.",
        "Box 45 value can only be from '1' to '5'."}));

    T4 fishers;
    fishers.box_fisher_related = true;
    EXPECT_EQ(fishers.Validate(0, messages), 1);
    fishers.box_80 = 4000;
    EXPECT_EQ(fishers.Validate(0, messages), 0);
    fishers.box_14 = 4000;                                  // would count once more, as wages
    EXPECT_EQ(fishers.Validate(0, messages), 1);
}

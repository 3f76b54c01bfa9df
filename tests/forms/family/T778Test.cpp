#include "forms/family/T778.h"
#include "tests/Pages.h"
#include "tests/Values.h"
#include <QPushButton>

namespace {

using Form = TaxData_T778New;

struct Person {
    const char* name;
    QDate birth;
    int infirmity = 0;
    int relationship = Son;
};

/** The form in the return of somebody with these dependants. */
struct Family {
    ReturnInfo info;
    Form form;

    explicit Family(const std::vector<Person>& people)
    {
        form.setReturn(&info);
        int number = 0;
        for (const Person& person : people) {
            _OneDependantInfoStru& dependant = info.dependants.dependants[++number];
            dependant.firstName = QString(person.name);
            dependant.birthDate = person.birth;
            dependant.infirmity = person.infirmity;
            dependant.relationship = person.relationship;
        }
    }
};

/** One for each of the lines 1 to 3: line 4 is 24,000, and a week or month of studies counts 600. */
const std::vector<Person> ThreeChildren = {{"Ann", {2020, 5, 17}}, {"Ben", {2014, 5, 17}, Disabled}, {"Cleo", {2012, 5, 17}}};

}

TEST(T778, CountsEachChildOnce)
{
    const struct {
        const char* what;
        Person who;
        std::string line;                       // that has the limit, if any
        double limit;
        double Form::*expenses;                 // with which they are filed
        bool isYoung = false;
    } cases[] = {
        {"6 at the end of the year", {"Ann", {2018, 1, 1}}, "fld_1", 8000, &Form::m_dKidExpUnder7, true},
        {"7", {"Ann", {2017, 12, 31}}, "fld_3", 5000, &Form::m_dKidExp7To16},
        {"16", {"Ann", {2008, 1, 1}}, "fld_3", 5000, &Form::m_dKidExp7To16},
        {"17", {"Ann", {2007, 12, 31}}, "", 0, nullptr},
        {"disabled, 3", {"Ann", {2021, 6, 1}, Disabled}, "fld_67960", 11000, &Form::m_dKidExpDisabled, true},
        {"disabled, 10", {"Ann", {2014, 6, 1}, Disabled}, "fld_67960", 11000, &Form::m_dKidExpDisabled},
        {"disabled, 30", {"Ann", {1994, 6, 1}, Disabled}, "fld_67960", 11000, &Form::m_dKidExpDisabled},
        {"infirm, 3", {"Ann", {2021, 6, 1}, Infirm}, "fld_1", 8000, &Form::m_dKidExpUnder7, true},
        {"infirm, 30", {"Ann", {1994, 6, 1}, Infirm}, "fld_3", 5000, &Form::m_dKidExp7To16},
        {"a niece", {"Ann", {2020, 6, 1}, 0, Niece}, "fld_1", 8000, &Form::m_dKidExpUnder7, true},
        {"an infirm mother", {"Ann", {1954, 6, 1}, Infirm, Mother}, "", 0, &Form::m_dKidExp7To16},
        {"without a birth date", {"Ann", {}}, "", 0, nullptr},
        {"disabled, without a birth date", {"Ann", {}, Disabled}, "", 0, &Form::m_dKidExpDisabled},
        {"born after the year", {"Ann", {2025, 1, 1}}, "", 0, nullptr},
    };
    for (const auto& c : cases) {
        Family family({c.who});
        enter(family.form, {{"fld_idxDep_1", 1}, {"fld_kid_exp_1", 12000}, {"fld_ws_6_a.fld_ws_adjustment", 90000}});
        calculate(family.form);
        for (const char* line : {"fld_1", "fld_67960", "fld_3"})
            expectAmounts(c.what, family.form, {{line, line == c.line ? c.limit : 0}});
        expectAmounts(c.what, family.form, {{"fld_6794", c.isYoung ? 12000 : 0}, {"fld_67950", 12000}, {"fld_result", c.limit}});
        for (const auto expenses : {&Form::m_dKidExpUnder7, &Form::m_dKidExpDisabled, &Form::m_dKidExp7To16})
            EXPECT_EQ(family.form.*expenses, expenses == c.expenses ? 12000 : 0) << c.what;
        EXPECT_EQ(family.form.children[1].fld_idxFullInfoDep, c.limit > 0) << c.what;
    }
}

TEST(T778, FollowsTheForm)
{
    const struct {
        const char* what;
        bool isCoupled;
        Values entered, expected;
    } cases[] = {
        {"the lower of two incomes", false, {}, {{"fld_4", 24000}, {"fld_kid_exptotal_1", 10000}, {"fld_6", 40000}, {"fld_result", 10000}}},
        {"little work", false, {{"fld_ws_6_a.fld_ws_adjustment", 9000}}, {{"fld_6", 6000}, {"fld_7", 6000}, {"fld_result", 6000}}},
        {"the other person deducts a part", false, {{"fld_8", 3000}}, {{"fld_9", 7000}, {"fld_result", 7000}}},
        {"the other person deducts more", false, {{"fld_8", 13000}}, {{"fld_9", 0}, {"fld_result", 0}}},

        {"the higher income", false, {{"fld_bIsHigherIncome", true}, {"fld_8", 3000}}, {{"fld_8", 0}, {"fld_9", 0}, {"fld_result", 0}}},
        {"Part C", false, {{"fld_bIsHigherIncome", true}, {"fld_week1", 10}, {"fld_month1", 2}},
         {{"fld_10", 600}, {"fld_12", 6000}, {"fld_11", 1200}, {"fld_67980", 7200}, {"fld_14", 7200}, {"fld_result", 7200}}},
        {"Part C, more than a year", false, {{"fld_bIsHigherIncome", true}, {"fld_week1", 60}, {"fld_month1", 14}, {"fld_week2", -1}},
         {{"fld_week1", 52}, {"fld_month1", 12}, {"fld_week2", 0}, {"fld_67980", 38400}, {"fld_14", 10000}, {"fld_result", 10000}}},
        {"nobody else after all", false,
         {{"fld_bIsHigherIncome", true}, {"fld_bOnlySupportPerson", true}, {"fld_week1", 1}, {"fld_8", 3000}},
         {{"fld_9", 10000}, {"fld_24", 10000}, {"fld_result", 10000}}},

        {"a student alone", false, {{"fld_ws_6_a.fld_ws_adjustment", 3000}, {"fld_week2", 10}, {"fld_month2", 1}, {"fld_21_a", 15000}},
         {{"fld_24", 2000}, {"fld_67990", 6600}, {"fld_19", 22000}, {"fld_20", 8000}, {"fld_21", 10000}, {"fld_23", 6600},
          {"fld_result", 8600}}},
        {"a student with little income", false, {{"fld_ws_6_a.fld_ws_adjustment", 3000}, {"fld_week2", 10}, {"fld_21_a", 4500}},
         {{"fld_23", 3000}, {"fld_result", 5000}}},
        {"a student with a loss", false, {{"fld_ws_6_a.fld_ws_adjustment", 6000}, {"fld_week2", 10}, {"fld_21_a", -3000}},
         {{"fld_21", -2000}, {"fld_23", 0}, {"fld_24", 4000}, {"fld_result", 4000}}},
        {"two students", false,
         {{"fld_bIsHigherIncome", true}, {"fld_ws_6_a.fld_ws_adjustment", 6000}, {"fld_week1", 10}, {"fld_week2", 10}, {"fld_21_a", 30000}},
         {{"fld_24", 4000}, {"fld_20", 6000}, {"fld_22", 2000}, {"fld_23", 2000}, {"fld_result", 6000}}},

        {"the spouse claims for both", true,
         {{"fld_ws_6_a.fld_ws_adjustment", 3000}, {"fld_week2", 30}, {"fld_month2", 2}, {"fld_21_a", 15000}},
         {{"fld_67990", 0}, {"fld_result", 2000}}},
        {"this person does", true,
         {{"fld_bIsHigherIncome", true}, {"fld_ws_6_a.fld_ws_adjustment", 3000}, {"fld_week1", 10}, {"fld_week2", 10}, {"fld_21_a", 15000}},
         {{"fld_24", 2000}, {"fld_22", 4000}, {"fld_result", 6000}}},
        {"alone in spite of a spouse", true,
         {{"fld_bOnlySupportPerson", true}, {"fld_ws_6_a.fld_ws_adjustment", 3000}, {"fld_week2", 10}, {"fld_21_a", 15000}},
         {{"fld_67990", 6000}, {"fld_result", 8000}}},

        {"fewer children", false, {{"fld_2_overwrite", true}, {"fld_2_a", 0}, {"fld_3_overwrite", true}, {"fld_3_a", 5}},
         {{"fld_1_a", 1}, {"fld_2_a", 0}, {"fld_3_a", 1}, {"fld_4", 13000}}},
        {"less than none, and a deduction typed with its sign", false, {{"fld_1_overwrite", true}, {"fld_1_a", -1}, {"fld_8", -3000}},
         {{"fld_1_a", 0}, {"fld_4", 16000}, {"fld_9", 10000}}},
        {"a tick, and no number yet", false, {{"fld_2_overwrite", true}, {"fld_overwrite_6794", true}},
         {{"fld_2_a", 1}, {"fld_6794", 7000}}},
        {"other expenses for a young child", false, {{"fld_overwrite_6794", true}, {"fld_6794", 400}}, {{"fld_6794", 400}}},
        {"more than all expenses", false, {{"fld_overwrite_6794", true}, {"fld_6794", 12000}}, {{"fld_6794", 10000}}},
        {"numbers without a tick", false, {{"fld_2_a", 0}, {"fld_6794", 400}}, {{"fld_2_a", 1}, {"fld_6794", 7000}}},
        {"numbers that no dependant has", false, {{"fld_idxDep_1", 13}, {"fld_idxDep_2", -5}, {"fld_idxFullInfoDep_1", 13}},
         {{"fld_6794", 0}, {"fld_67950", 10000}, {"fld_result", 10000}}},
        {"less than no earned income", false, {{"fld_ws_6_a.fld_ws_earnincome", -900}, {"fld_ws_6_a.fld_ws_adjustment", -60}},
         {{"fld_6_a", -900}, {"fld_7", 0}, {"fld_result", 0}}},
    };
    for (const auto& c : cases) {
        Family family(ThreeChildren);
        family.info.isCoupled = c.isCoupled;
        enter(family.form, {{"fld_idxDep_1", 1}, {"fld_kid_exp_1", 7000}, {"fld_idxDep_2", 2}, {"fld_kid_exp_2", 3000},
                            {"fld_ws_6_a.fld_ws_adjustment", 60000}});
        enter(family.form, c.entered);
        calculate(family.form);
        expectAmounts(c.what, family.form, c.expected);
    }
}

TEST(T778, FilesWhatWasPaidForEachKindOfChild)
{
    Family family(ThreeChildren);
    Form& form = family.form;
    std::list<CString> messages;
    calculate(form);
    EXPECT_EQ(form.Validate(0, messages), 1);
    EXPECT_EQ(messages.back(), "Please enter what you paid for child care.");

    enter(form, {{"fld_idxDep_1", 1}, {"fld_kid_exp_1", 7000.4}, {"fld_idxDep_2", 2}, {"fld_kid_exp_2", 3000}, {"fld_idxDep_3", 3},
                 {"fld_kid_exp_3", 900}, {"fld_week1", 2}, {"fld_week2", 1}});
    calculate(form);
    EXPECT_EQ(form.Validate(0, messages), 0);
    EXPECT_EQ(filed(form), "");                 // without earned income there is no deduction
    enter(form, {{"fld_ws_6_a.fld_ws_adjustment", 60000}});
    calculate(form);
    const std::string start = "9902 1\n9903 7000\n9921 1\n9972 3000\n9904 1\n9971 900\n67954 7000\n67950 10900\n67960 11000\n";
    EXPECT_EQ(filed(form), start + "67990 600\n");
    enter(form, {{"fld_bIsHigherIncome", true}});
    calculate(form);
    EXPECT_EQ(filed(form), start + "67980 1200\n67990 600\n");
}

TEST(T778, ChoosesTheOnlyChildWhoseCareCounts)
{
    Family family({ThreeChildren[0], {"Dora", {1950, 5, 17}, 0, Mother}});
    enter(family.form, {{"fld_kid_exp_3", 5000}, {"fld_ws_6_a.fld_ws_adjustment", 60000}});
    calculate(family.form);
    EXPECT_EQ(family.form.expenses[3].fld_kid_fn.value, "Ann");
    EXPECT_EQ(family.form.expenses[1].fld_idxDep, 0);
    expectAmounts("for a young child", family.form, {{"fld_6794", 5000}, {"fld_result", 5000}});
}

TEST(T778, AsksForWhomAndWhyPeoplePaid)
{
    const Values ofOne = {{"fld_idxDep_1", 1}}, higher = {{"fld_idxDep_1", 1}, {"fld_bIsHigherIncome", true}};
    const struct {
        Values common, entered;
        std::string subject;                    // of the only message, if any
    } cases[] = {
        {{}, {}, "fld_idxDep_1"},
        {ofOne, {}, ""},
        {ofOne, {{"fld_month1", 3}}, ""},
        {higher, {}, ""},
        {higher, {{"fld_month1", 3}}, "fld_Is_A"},
        {higher, {{"fld_month1", 3}, {"fld_Is_B", true}}, "fld_Is_A"},
        {higher, {{"fld_month1", 3}, {"fld_Is_A", true}}, ""},
        {higher, {{"fld_week1", 3}}, "fld_Is_B"},
        {higher, {{"fld_week1", 3}, {"fld_Is_E", true}}, ""},
        {higher, {{"fld_Is_A", true}}, "fld_month1"},
        {higher, {{"fld_Is_C", true}}, "fld_week1"},
    };
    for (const auto& [common, entered, subject] : cases) {
        Family family(ThreeChildren);
        enter(family.form, {{"fld_kid_exp_1", 5000}});
        enter(family.form, common);
        enter(family.form, entered);
        calculate(family.form);
        std::list<CString> messages;
        ASSERT_EQ(family.form.Validate(0, messages), subject.empty() ? 0 : 1) << subject;
        EXPECT_EQ(messages.empty() ? "" : family.form.subjectOf(messages.front())->name, subject);
    }
}

TEST(T778, AsksAboutCampsThatCostTooMuch)
{
    const struct {
        int child;
        double weeks, amount;
        bool isTooMuch;
    } camps[] = {{1, 2, 400, false}, {1, 2, 401, true}, {2, 1, 275, false}, {2, 1, 276, true}, {3, 1, 125, false}, {3, 1, 126, true},
                 {3, 0, 900, false}, {0, 1, 900, false}};
    for (const auto& [child, weeks, amount, isTooMuch] : camps) {
        Family family(ThreeChildren);
        enter(family.form, {{"fld_idxDep_1", child}, {"fld_kid_exp_1", amount}, {"fld_kid_weeks_1", weeks}});
        calculate(family.form);
        std::list<CString> messages;
        family.form.Warning(messages);
        EXPECT_EQ(!messages.empty(), isTooMuch) << child << ' ' << amount;
    }
}

TEST(T778, StartsAYearWithWhoIsPaidForWhom)
{
    Family family(ThreeChildren);
    Form& form = family.form;
    fill(form);
    form.ChangeToNewYearData(false);
    std::string kept;
    for (const auto& [name, field] : fieldsOf(form)) {
        const bool isInFurtherRow = name[name.size() - 2] == '_' && name.back() >= '2' && name.back() <= '8';
        kept += field->differsFromNew() && !isInFurtherRow ? name + ' ' : "";
    }
    EXPECT_EQ(kept, "fld_fullname_1 fld_idxDep_1 fld_idxFullInfoDep_1 fld_kid_bdate_1 fld_kid_disabled_1 fld_kid_fn_1 fld_kid_infirm_1"
                    " fld_kid_ln_1 fld_kid_org_1 fld_name_lowincome fld_sin_lowincome ");
    enter(form, {{"fld_kid_exp_1", 7000}, {"fld_ws_6_a.fld_ws_adjustment", 60000}});
    calculate(form);
    expectAmounts("no tick is left", form, {{"fld_4", 24000}, {"fld_6794", 7000}, {"fld_result", 7000}});
}

TEST(T778, CopiesToASpouseWithOtherNumbersForTheChildren)
{
    Family family(ThreeChildren), spouses({{"Dan", {2020, 5, 17}}, ThreeChildren[2], ThreeChildren[0]});
    enter(family.form, {{"fld_idxDep_1", 1}, {"fld_kid_exp_1", 7000}, {"fld_kid_org_1", "Elm Daycare"}, {"fld_idxDep_2", 2},
                        {"fld_kid_exp_2", 3000}, {"fld_idxDep_4", 3}, {"fld_kid_exp_4", 900}, {"fld_kid_weeks_4", 7},
                        {"fld_idxDep_5", 13}});
    calculate(family.form);
    calculate(spouses.form);
    spouses.form.SyncWithSpouseT778(&family.form);
    calculate(spouses.form);
    const struct {
        int dependant;
        const char* name;
        double amount;
    } expected[] = {{3, "Ann", 7000}, {0, "", 3000}, {0, "", 0}, {2, "Cleo", 900}, {0, "", 0}};
    int number = 0;
    for (const auto& [dependant, name, amount] : expected) {
        const Form::Expense& copy = spouses.form.expenses[++number];
        EXPECT_EQ(copy.fld_idxDep, dependant) << number;
        EXPECT_EQ(copy.fld_kid_fn.value, name) << number;
        EXPECT_EQ(copy.fld_kid_exp, amount) << number;
    }
    EXPECT_EQ(spouses.form.expenses[1].fld_kid_org.value, "Elm Daycare");
    EXPECT_EQ(spouses.form.expenses[4].fld_kid_weeks, 7);
    for (const auto& [row, name] : {std::pair(1, "Ann"), {2, "Dan"}, {3, "Cleo"}, {4, ""}})
        EXPECT_EQ(spouses.form.children[row].fld_fullname.value, name) << row;
}

TEST(T778, OpensWhatCounts)
{
    const std::vector<std::string> inputs = {"fld_6794", "fld_1_a", "fld_2_a", "fld_3_a", "fld_bIsHigherIncome", "fld_8",
                                             "fld_name_lowincome", "fld_Is_A", "fld_week1", "fld_week2", "fld_month2"};
    using Names = std::vector<std::string>;
    const struct {
        bool isCoupled;
        Values entered;
        Names open;
    } cases[] = {
        {false, {}, {"fld_bIsHigherIncome", "fld_8", "fld_week2", "fld_month2"}},
        {false, {{"fld_bIsHigherIncome", true}},
         {"fld_bIsHigherIncome", "fld_name_lowincome", "fld_Is_A", "fld_week1", "fld_week2", "fld_month2"}},
        {false, {{"fld_bOnlySupportPerson", true}, {"fld_overwrite_6794", true}, {"fld_2_overwrite", true}},
         {"fld_6794", "fld_2_a", "fld_week2", "fld_month2"}},
        {true, {}, {"fld_8"}},
        {true, {{"fld_bIsHigherIncome", true}}, {"fld_Is_A", "fld_week1", "fld_week2", "fld_month2"}},
    };
    for (const auto& c : cases) {
        Family family(ThreeChildren);
        family.info.isCoupled = c.isCoupled;
        enter(family.form, c.entered);
        calculate(family.form);
        QWidget window;
        pagesOf(family.form, &window);
        EXPECT_EQ(openAmong(inputs, window), c.open);
    }
}

TEST(T778, AsksTheHostForWhatItsButtonsSay)
{
    struct Host : QObject {
        int request = 0;
        bool event(QEvent* event) override
        {
            request = event->type();
            return true;
        }
    } host;
    Family family(ThreeChildren);
    family.info.isCoupled = true;
    QWidget window;
    BaseTaxPage* const page = pagesOf(family.form, &window).front();
    page->setEventReceiver(&host);
    FormKind wanted = T1;
    QObject::connect(page, &BaseTaxPage::formWanted, [&wanted](FormKind kind) { wanted = kind; });
    page->findChild<QPushButton*>("btnEDIT_DEP_INFO")->click();
    EXPECT_TRUE(wanted == FormKind(ENUMTYPE_TAXWIZARD::Dependant));
    page->findChild<QPushButton*>("btnSYNC_CCEXP_INFO")->click();
    EXPECT_EQ(host.request, CopyChildCareToSpouse);
}

#include "corvane/pages/pages.h"
#include "statements/rental/T776.h"
#include "tests/Pages.h"
#include "tests/Values.h"
#include <QTest>

TEST(T776Pages, OpenWhatTheOwnershipAsksFor)
{
    using Form = TaxData_T776New;
    const std::vector<std::string> inputs = {"fld_ownership_percent", "fld_dontapplycownerpcnt", "fld_c", "fld_9947",
                                             "fld_coowner_netincome_1", "fld_9945", "fld_9974", "fld_epop_name_1"};
    const struct {
        Form::Ownership ownership;
        bool typesShare;
        std::vector<std::string> open;
    } cases[] = {
        {Form::SoleProprietor, false, {"fld_9945"}},
        {Form::Partnership, false, {"fld_ownership_percent", "fld_9974"}},
        {Form::CoOwned, false, {"fld_ownership_percent", "fld_dontapplycownerpcnt", "fld_9945"}},
        {Form::CoOwned, true,
         {"fld_ownership_percent", "fld_dontapplycownerpcnt", "fld_c", "fld_9947", "fld_coowner_netincome_1", "fld_9945"}},
    };
    Form form;
    form.eligiblePersons.fld_elect_105 = Form::Yes;                         // the first row is the taxpayer's
    QWidget window;
    const auto pages = pagesOf(form, &window);
    for (const auto& [ownership, typesShare, expected] : cases) {
        form.fld_ownership = ownership;
        form.fld_c_overwrite = typesShare;
        for (BaseTaxPage* page : pages)
            page->GetDataFromDoc();
        EXPECT_EQ(openAmong(inputs, window), expected);
    }
}

TEST(T776Pages, TakePortionsBesideThePercentage)
{
    TaxData_T776New form;
    enter(form, {{"fld_expense_2", 1000}, {"fld_expense_7", 550}, {"fld_pportion_percent", 30}});
    QWidget window;
    const auto pages = pagesOf(form, &window);
    const auto type = [&window](const char* name, const char* amount) {
        auto* input = window.findChild<DoubleLineEdit*>(name);
        ASSERT_TRUE(input->isEnabled());
        input->selectAll();
        QTest::keyClicks(input, amount);
        QTest::keyClick(input, Qt::Key_Return);
    };
    const auto tick = [&window] { QTest::keyClick(window.findChild<StyledCheckBox*>("fld_pportion_usepercent"), Qt::Key_Space); };
    const auto expectPortions = [&form](double ofInsurance, double ofRepairs) {
        calculate(form);
        expectAmounts("", form, {{"fld_personalexp_2", ofInsurance}, {"fld_personalexp_7", ofRepairs}});
    };
    type("fld_personalexp_2", "200");
    tick();
    expectPortions(300, 165);
    type("fld_personalexp_7", "0");
    expectPortions(300, 0);
    tick();                                                 // takes the percentage away
    expectPortions(0, 0);
    tick();
    expectPortions(300, 165);
}

#include "corvane/pages/pages.h"
#include "statements/business/T2125.h"
#include "tests/Pages.h"
#include <QRadioButton>
#include <QTest>
#include <gtest/gtest.h>

TEST(T2125Pages, OpenThePartsOfTheChosenIncome)
{
    TaxData_T2125_New form(T2125);
    QWidget window;
    const auto pages = pagesOf(form, &window);
    const auto isOpen = [&window](const char* input) { return window.findChild<QWidget*>(input)->isEnabled(); };
    for (const bool isBusiness : {false, true, false}) {                    // people correct it
        auto* choice = window.findChild<QRadioButton*>(isBusiness ? "fld_IsBusiOrProf_0" : "fld_IsBusiOrProf_1");
        QTest::keyClick(choice, Qt::Key_Space);
        for (BaseTaxPage* page : pages)
            page->GetDataFromDoc();
        for (const char* ofBusiness : {"fld_busi_sales", "fld_busi_gst", "fld_busi_iii", "fld_8320"})
            EXPECT_EQ(isOpen(ofBusiness), isBusiness) << ofBusiness;
        for (const char* ofProfession : {"fld_prof_fee", "fld_prof_gst", "fld_prof_iii", "fld_prof_wip2"})
            EXPECT_EQ(isOpen(ofProfession), !isBusiness) << ofProfession;
    }
}

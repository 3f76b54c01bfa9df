// The T1's pages after the first one.
#include "core/T1.h"
#include "corvane/pages/pages.h"
#include "host/Calculation.h"
#include "host/TaxReturn.h"
#include <QTest>
#include <gtest/gtest.h>

/** Some amounts are limited by one further up or left, and some count only in some provinces. */
TEST(T1MainPages, KeepEachAmountThatIsTypedInTheOrderOfTheTabKey)
{
    for (const ENUMTYPE_PROVINCE province : {BritishColumbia, Ontario, Quebec, Yukon}) {
        Household household = newHousehold();
        household[0]->info.province = province;
        calculate(household);
        QWidget window;
        std::list<BaseTaxPage*> pages;
        household[0]->the<TaxData_T1New>().getUIPages(pages, &window);
        // The first page is left out, and the rest are visited in the order in which the return
        // lists them.
        pages.pop_front();
        std::vector<DoubleLineEdit*> typed;
        for (BaseTaxPage* page : pages) {
            page->GetDataFromDoc();
            for (QWidget* next = page->nextInFocusChain(); next != page; next = next->nextInFocusChain()) {
                auto* amount = qobject_cast<DoubleLineEdit*>(next);
                // The window is never shown, so visibility is asked relative to the page. Whether
                // an amount is open is decided at its turn, after all earlier ones were
                // calculated.
                const bool isOpen = amount && amount->isVisibleTo(page) && amount->isEnabled() && !amount->isReadOnly();
                if (!isOpen || !page->isAncestorOf(amount))
                    continue;
                QTest::keyClicks(amount, "100");
                // Return ends the editing, so that the calculation finds the amount in the return.
                QTest::keyClick(amount, Qt::Key_Return);
                calculate(household);
                page->GetDataFromDoc();
                typed.push_back(amount);
            }
        }
        EXPECT_GT(typed.size(), 80u);
        // Amounts typed on later pages can change earlier ones, so every page is filled again
        // before the comparison. A limit typed as 100 before the amount it limits lets that one
        // keep its 100.
        for (BaseTaxPage* page : pages)
            page->GetDataFromDoc();
        for (const DoubleLineEdit* amount : typed)
            EXPECT_EQ(amount->text(), "100.00") << amount->objectName().toStdString() << " in province " << province;
    }
}

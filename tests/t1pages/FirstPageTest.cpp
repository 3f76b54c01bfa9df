// The T1's first page, which each province has in its own form.
#include "calculation/Calculation.h"
#include "core/T1.h"
#include "corvane/pages/pages.h"
#include "returns/TaxReturn.h"
#include "tests/Pages.h"
#include <gtest/gtest.h>

namespace {

/** A return, calculated, and its first page. */
struct FirstPage {
    // The province is set before the pages are made, because it decides which first page the
    // return gets. A second return in the household makes the couple.
    explicit FirstPage(ENUMTYPE_PROVINCE province, bool isCoupled = false)
    {
        household[0]->info.province = province;
        if (isCoupled)
            household.push_back(std::make_unique<TaxReturn>());
        calculate(household);
        page = pagesOf(t1, &window).front();
    }

    // The input has to exist on the page, as the result of the search is used without a check for
    // null. A widget also counts as disabled when one that contains it is.
    bool isOpen(const char* input) const { return page->findChild<QWidget*>(input)->isEnabled(); }

    // Comes before t1, which refers to a return in it. Members are destroyed in reverse order, so
    // the window goes while the return still exists.
    Household household = newHousehold();
    TaxData_T1New& t1 = household[0]->t1();
    QWidget window;
    BaseTaxPage* page;
};

// Such a return gets the same page as Prince Edward Island and Quebec.
constexpr auto NoProvince = ENUMTYPE_PROVINCE(0);

}

TEST(T1FirstPage, IsThatOfTheProvince)
{
    // The number of inputs is that of the objects bound to a field of the return. It changes when
    // an input is added, removed or loses its binding, even if the page still looks right.
    const struct {
        const char* name;
        int inputs;
        std::vector<ENUMTYPE_PROVINCE> provinces;
    } cases[] = {
        {"TaxForm_T1New_tab1", 61, {NoProvince, PrinceEdwardIsland, Quebec}},
        {"TaxForm_T1New_AB_tab1", 62, {Alberta, Manitoba, NewBrunswick, NovaScotia, Saskatchewan}},
        {"TaxForm_T1New_BC_tab1", 62, {BritishColumbia}},
        {"TaxForm_T1New_NL_tab1", 63, {Newfoundland}},
        {"TaxForm_T1New_NT_tab1", 64, {NorthwestTerritories}},
        {"TaxForm_T1New_NU_tab1", 62, {Nunavut}},
        {"TaxForm_T1New_ON_tab1", 63, {Ontario}},
        {"TaxForm_T1New_YT_tab1", 65, {Yukon}},
    };
    for (const auto& [name, inputs, provinces] : cases) {
        for (const ENUMTYPE_PROVINCE province : provinces) {
            // The page is chosen on construction, so each province needs a new one.
            const FirstPage first(province);
            // Searches for QObject and not QWidget, so that bound objects that are no widgets,
            // such as button groups, can be counted too.
            const auto all = first.page->findChildren<QObject*>();
            const auto isBound = [&](QObject* input) { return first.page->contents.fieldOf(input) != nullptr; };
            EXPECT_EQ(first.page->objectName().toStdString(), name) << province;
            EXPECT_EQ(std::count_if(all.begin(), all.end(), isBound), inputs) << province;
        }
    }
}

TEST(T1FirstPage, LeavesAReturnAsItIsWhenNothingIsTyped)
{
    for (const bool isCoupled : {false, true}) {
        for (const ENUMTYPE_PROVINCE province : {NoProvince, NorthwestTerritories, Ontario, Yukon}) {
            FirstPage first(province, isCoupled);
            // The last return is the spouse's in a couple and otherwise the person's own, so the
            // income reaches the page's return directly or through the calculation of the
            // household.
            first.household.back()->t1().fld_ws_101 = 30000;
            calculate(first.household);
            first.page->GetDataFromDoc();
            // Copied after the page was filled, so that the comparison below judges only what
            // PutDataToDoc writes back.
            TaxData_T1New before;
            before = first.t1;
            int edits = 0;
            QObject::connect(first.page, &BaseTaxPage::edited, [&] { ++edits; });
            first.page->PutDataToDoc();
            EXPECT_EQ(edits, 0) << province << isCoupled;
            EXPECT_FALSE(before != first.t1) << province << isCoupled;
        }
    }
}

/** Most people scroll past them. */
TEST(T1FirstPage, FoldsWhatFewPeopleNeed)
{
    FirstPage first(Ontario);
    // Fills the page again before looking, since the fields decide what is folded. A heading is
    // named by its first two words: section takes the parts from 0 to 1, both included.
    const auto foldedParts = [&first] {
        first.page->GetDataFromDoc();
        QStringList folded;
        for (const Heading* heading : first.page->findChildren<Heading*>()) {
            if (!heading->isOpen())
                folded += heading->text().section(' ', 0, 1);
        }
        return folded.join("; ").toStdString();
    };
    EXPECT_EQ(foldedParts(), "Moved, New; Access code; Marital status; Spouse Information; For Immigrant; For Deceased; Bankruptcy;"
                             " Indian Act; Consent to; Return prepared");
    // Being married opens the spouse's part and the date of death opens that for the deceased. The
    // marital status itself stays folded.
    first.t1.fld_nMaritalStatus = Married;
    first.t1.fld_DOD = QDate(TaxYear, 5, 1);
    first.t1.fld_DOD.enter();
    EXPECT_EQ(foldedParts(), "Moved, New; Access code; Marital status; For Immigrant; Bankruptcy; Indian Act; Consent to;"
                             " Return prepared");
    // The list stays that of a married person: the spouse's part, once open, is not folded again
    // here.
    first.t1.fld_nMaritalStatus = Divorced;                         // mostly after years apart
    EXPECT_EQ(foldedParts(), "Moved, New; Access code; Marital status; For Immigrant; Bankruptcy; Indian Act; Consent to;"
                             " Return prepared");
    for (const int status : {Widowed, Separated}) {                 // perhaps in the year
        first.t1.fld_nMaritalStatus = status;
        EXPECT_EQ(foldedParts(), "Moved, New; Access code; For Immigrant; Bankruptcy; Indian Act; Consent to; Return prepared");
    }
}

TEST(T1FirstPage, TakesTheSpousesAmountsOfWhoMayClaimThem)
{
    using T1 = TaxData_T1New;
    // A change of status in the year gives a widowed person the spouse's amounts, and a short
    // separation gives them to a separated or single one. In each case the inputs are open exactly
    // when the calculation keeps the amounts, so nobody can type what would be lost.
    const struct {
        int status;
        bool hasChanged, separatedShortly, isOpen, isKept;
    } cases[] = {
        {T1::Married, false, false, true, true},   {T1::CommonLaw, false, false, true, true},
        {T1::Widowed, false, false, false, false}, {T1::Widowed, true, false, true, true},
        {T1::Separated, false, true, true, true},  {T1::Divorced, false, false, false, false},
        {T1::Single, false, false, false, false},  {T1::Single, false, true, true, true},
        {T1::NotAnswered, false, false, false, false},
    };
    FirstPage first(Ontario);
    for (const auto& [status, hasChanged, separatedShortly, isOpen, isKept] : cases) {
        SCOPED_TRACE(testing::Message() << status << hasChanged << separatedShortly);
        first.t1.fld_nMaritalStatus = status;
        first.t1.fld_m_bMarritalChange = hasChanged;
        first.t1.fld_m_bSepLess90Days = separatedShortly;
        // Set anew for each case, because all share one return and the calculation of the one
        // before may have left 0.
        first.t1.fld_SpouseUUCB = first.t1.fld_ws_spouseinc.fld_SpouseIncomeLine236 = 500;
        // Done before the calculation, so that the inputs open or close by the status alone.
        first.page->GetDataFromDoc();
        for (const char* amount : {"fld_SpouseF236", "fld_SpouseUUCB", "fld_SpouseUCCBRepayment", "fld_spouse_RDSP_income",
                                   "fld_spouse_RDSP_repayment"})
            EXPECT_EQ(first.isOpen(amount), isOpen) << amount;
        calculate(first.household);
        EXPECT_EQ(first.t1.fld_SpouseUUCB, isKept ? 500 : 0);
        EXPECT_EQ(first.t1.fld_ws_spouseinc.fld_SpouseIncomeLine236, isKept ? 500 : 0);
    }
}

/** In the order of the Tab key. What the calculation would take back is closed. */
TEST(T1FirstPage, KeepsEveryAnswerThatCanBeGiven)
{
    // Larger than the last id of the groups here and cut to it below: in a group of three buttons
    // 9 becomes 2, in one of two it becomes 1. This relies on ids that count from 0.
    constexpr int LastOne = 9;
    const QStringList exceptions = {"fld_bPostBankrupt",        // gives way to the other box
                                    "fld_ws_bTaxBnfry"};        // needs the date before it, which Tab stores only on leaving it
    for (const int answer : {0, 1, LastOne}) {
        for (const ENUMTYPE_PROVINCE province : {Newfoundland, Ontario, Yukon}) {
            FirstPage first(province);
            first.t1.fld_DOB = QDate(1980, 1, 1);
            // Each click calculates the household and fills the page again, so that an answer the
            // calculation takes back is unchecked by the time of the final check.
            QObject::connect(first.page, &BaseTaxPage::edited, [&] {
                calculate(first.household);
                first.page->GetDataFromDoc();
            });
            std::vector<QAbstractButton*> given;
            // The focus chain is a ring through the whole window. The loop ends when it is back at
            // the page, and widgets outside the page are skipped.
            for (QWidget* next = first.page->nextInFocusChain(); next != first.page; next = next->nextInFocusChain()) {
                auto* button = qobject_cast<QAbstractButton*>(next);
                // Asked only when the button's turn comes, because earlier answers can open or
                // close it.
                const bool isOpen = button && first.page->isAncestorOf(button) && button->isCheckable() && button->isEnabled();
                if (!isOpen || exceptions.contains(button->objectName()))
                    continue;
                // Of a group only the wanted button is clicked. A check box without a group is
                // clicked in each round.
                if (const QButtonGroup* answers = button->group();
                    answers && answers->id(button) != std::min(answer, answers->buttons().size() - 1))
                    continue;
                // A click toggles a check box, so one that was already ticked would end up
                // unticked and fail below.
                button->click();
                given.push_back(button);
            }
            // Without this the test would also pass if the loop had found no button.
            EXPECT_GT(given.size(), 15u);
            // Checked after the last click and not after each, so that an answer undone by a later
            // one shows.
            for (const QAbstractButton* button : given)
                EXPECT_TRUE(button->isChecked()) << button->objectName().toStdString() << " in province " << province;
        }
    }
}

TEST(T1FirstPage, SaysInRedThatTheReturnIsAnAmendedOne)
{
    FirstPage first(Ontario);
    auto* notice = first.page->findChild<QWidget*>("REFILE_DESCRIPTION");
    // The window is never shown, so isVisible would be false in both states. isHidden tells only
    // whether the notice itself was hidden.
    EXPECT_TRUE(notice->isHidden());
    first.t1.fld_ReFile = true;
    first.page->GetDataFromDoc();
    EXPECT_FALSE(notice->isHidden());
    // The colour is read by the role the widget draws its text with, which need not be the default
    // one.
    EXPECT_EQ(notice->palette().color(notice->foregroundRole()), QColor(Qt::red));
    first.t1.fld_ReFile = false;
    first.page->GetDataFromDoc();
    EXPECT_TRUE(notice->isHidden());
}

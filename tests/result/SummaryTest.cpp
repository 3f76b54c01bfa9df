#include "calculation/Calculation.h"
#include "calculation/Household.h"
#include "calculation/NewYear.h"
#include "calculation/Steps.h"
#include "core/T1.h"
#include "corvane/pages/pages.h"
#include "host/Results.h"
#include "interview/LastYearAmounts.h"
#include "result/DirectDeposit.h"
#include "result/Summary.h"
#include "schedules/Sch11.h"
#include "schedules/Sch2.h"
#include "schedules/Sch7.h"
#include "schedules/Sch9.h"
#include "slips/SlipT4FHSA.h"
#include "statements/business/T2125.h"
#include "tests/Pages.h"
#include "tests/calculation/RandomEntries.h"
#include "tests/returns/AddForm.h"
#include <QTest>
#include <gtest/gtest.h>

TEST(Summary, CopiesEachLineOfTheReturnByItsNumber)
{
    Household household = newHousehold();
    TaxReturn& own = *household[0];
    auto& t1 = own.t1();
    auto& schedule2 = addForm<TaxData_Sch2>(own, Sch2);
    auto& schedule7 = addForm<TaxData_Sch7>(own, Sch7);
    auto& schedule11 = addForm<TaxData_Sch11>(own, Sch11);
    double amount = 0;
    for (const CTaxData_Form* form : std::initializer_list<const CTaxData_Form*>{&t1, &schedule2, &schedule7, &schedule11}) {
        for (CField* field : form->fields()) {
            if (auto* line = dynamic_cast<CFloatField*>(field))
                *line = ++amount;
        }
    }
    schedule7.fld_259 = true;
    own.the<CTaxData_T1DD>().fld_462 = CString("1234567");
    summary(own, nullptr);
    const auto& s = own.the<TaxData_T1KSNew>();
    const std::pair<const CFloatField&, const CFloatField&> copies[] = {
        {s.field_101, t1.fld_101}, {s.field_116, t1.fld_PensionSplitInc}, {s.field_117, t1.fld_UUCB}, {s.field_120, t1.fld_12000},
        {s.field_152, t1.fld_11410}, {s.field_12905, t1.fld_12905}, {s.field_160, t1.fld_160}, {s.field_208, t1.fld_208},
        {s.field_210, t1.fld_PensionSplitDeduction}, {s.field_217, t1.fld_21700}, {s.field_219, t1.fld_219},
        {s.field_21999, t1.fld_21999}, {s.field_420, t1.fld_420}, {s.field_421, t1.fld_421}, {s.field_422, t1.fld_422},
        {s.field_476, t1.fld_476}, {s.field_430, t1.fld_42120}, {s.TaxRefund, t1.fld_484}, {s.TaxBalanceDue, t1.fld_485},
        {s.fld_304, t1.fld_30400}, {s.fld_317, t1.fld_317}, {s.fld_330, t1.fld_33099}, {s.fld_331, t1.fld_33199},
        {s.fld_245, schedule7.fld_245}, {s.fld_262, schedule7.fld_262},
        {s.fld_351, schedule2.fld_351}, {s.fld_353, schedule2.fld_35300}, {s.fld_320, schedule11.fld_320},
        {s.fld_327, schedule11.fld_transferamt}, {s.fld_Tuition_Unused_Fed, schedule11.fld_carryforward},
    };
    for (const auto& [copy, line] : copies)
        EXPECT_EQ(copy, line) << copy.name;
    EXPECT_TRUE(s.fld_259);
    EXPECT_EQ(s.fld_462.value, "1234567");
    for (const CFloatField* foreign : {&s.fld_106, &s.fld_136, &s.fld_138, &s.fld_307, &s.fld_5844, &s.fld_6130})     // of other forms
        EXPECT_EQ(*foreign, 0) << foreign->name;
}

TEST(Summary, TellsWhatTheReturnEndsWith)
{
    Household household = newHousehold();
    TaxReturn& own = *household[0];
    own.info.province = Ontario;
    auto& t1 = own.t1();
    t1.fld_ws_101 = 20000.37;                   // bears a tax of 429.3555
    auto& schedule7 = addForm<TaxData_Sch7>(own, Sch7);
    schedule7.fld_1 = 800;
    QWidget window;
    const auto pages = pagesOf(own.the<TaxData_T1KSNew>(), &window);
    const auto expect = [&](const char* result, double unused) {
        calculate(household);
        pages.front()->GetDataFromDoc();
        EXPECT_EQ(window.findChild<TextLabel*>("result")->text(), result);
        EXPECT_TRUE(resultsOf(own).startsWith(result)) << resultsOf(own).toStdString();
        EXPECT_EQ(window.findChild<DoubleLineEdit*>("field_236")->text(), "20,000.37");
        EXPECT_EQ(own.the<TaxData_T1KSNew>().fld_unused_RRSP, unused);
    };
    expect("Balance before provincial tax: $429.36", 800);
    own.remove(schedule7);
    t1.fld_428 = 70.5;
    expect("Balance owing: $499.86, pay by April 30, 2025", 0);
    t1.fld_ws_43700.fld_ws437_other = 1500;
    expect("Refund: $1,000.14", 0);
}

TEST(Summary, TellsWhenToPay)
{
    const struct {
        int status;
        QDate death;
        const char* expected;
    } cases[] = {
        {Single, {}, ", pay by April 30, 2025"},
        {CommonLaw, {}, ", pay by April 30, 2025, also if your spouse gets a refund"},
        {Married, {2024, 10, 31}, ", pay by April 30, 2025"},
        {Married, {2024, 11, 1}, ", pay by May 1, 2025"},
        {Single, {2024, 12, 31}, ", pay by June 30, 2025"},
        {Single, {2025, 2, 10}, ", pay by August 10, 2025"},
    };
    for (const auto& c : cases) {
        TaxData_T1KSNew form;
        form.nMaritalStatus = c.status;
        form.DOD = c.death;
        EXPECT_EQ(form.whenToPay(), "");
        form.TaxBalanceDue = 100;
        EXPECT_EQ(form.whenToPay(), c.expected);
        form.m_bSpouseOwes = true;
        EXPECT_FALSE(form.whenToPay().contains("refund"));
        form.m_bLacksProvincialTax = true;
        EXPECT_EQ(form.whenToPay(), "");
    }
}

TEST(Summary, TellsWhatIsKeptForLaterYears)
{
    const auto study = [](TaxReturn& own) {
        addForm<TaxData_Sch9>(own, Sch9).fld_ThisYearAmount = 420;
        addForm<TaxData_Sch11>(own, Sch11).fld_320 = 15300;
    };
    const auto workAtHome = [](TaxReturn& own) {
        auto& business = addForm<TaxData_T2125_New>(own, T2125);
        business.fld_percentowner = 50;
        business.home.fld_usehome_1 = 3000;
        business.home.fld_ws_pcnt_homeuse = true;
    };
    const auto takeOver = [](TaxReturn& own) {
        auto& notice = own.the<TaxData_LastYearAmounts>();
        notice.fld_RRSP_Unused = 800;
        notice.fld_NetCapitalLoss = 1500;
        notice.fld_NonCapitalLoss = 2000;
    };
    const struct {
        const char* what;
        std::function<void(TaxReturn&)> enter;
        double wages;
        const char* kept;
    } cases[] = {
        {"nothing", [](TaxReturn&) {}, 0, ""},
        {"gifts and tuition", study, 0, "donations $420.00, tuition $15,300.00"},
        {"the same, with enough tax", study, 60000, ""},
        {"in a last return", [&](TaxReturn& own) { study(own), own.t1().fld_DOD = QDate(TaxYear, 5, 6); }, 0, ""},
        {"savings for a home", [](TaxReturn& own) { addForm<TaxData_Slip_T4FHSA>(own, ENUMTYPE_SLIP::T4FHSA).box_18 = 8000; }, 0,
         "FHSA contributions $8,000.00"},
        {"work at home, of which the spouse has half", workAtHome, 0, "expenses of work at home $1,500.00"},
        {"of earlier years", takeOver, 60000,
         "RRSP contributions $800.00, net capital losses $1,500.00, non-capital losses $2,000.00"},
    };
    for (const auto& [what, enter, wages, kept] : cases) {
        SCOPED_TRACE(what);
        Household household = newHousehold();
        TaxReturn& own = *household[0];
        own.info.province = Ontario;
        own.t1().fld_ws_101 = wages;
        enter(own);
        updateReturns(household);
        QWidget window;
        const auto pages = pagesOf(own.the<TaxData_T1KSNew>(), &window);
        const auto& line = *window.findChild<TextLabel*>("kept");
        EXPECT_EQ(line.isHidden(), !*kept);
        EXPECT_EQ(line.text().replace(QChar::Nbsp, ' '), QString("Kept for later years: %1").arg(kept));
    }
}

/** Whatever forms the return has, and whatever is entered there. */
TEST(Summary, ListsWhatItsTotalsAddUp)
{
    constexpr int Returns = 60;
    static const std::vector<double> amounts = {12, 100, 0.4975, 615.5, 5000, 18000, 43210.98};
    Dice dice(1);
    for (int number = 0; number < Returns; ++number) {
        SCOPED_TRACE(number);
        Household household = newHousehold();
        TaxReturn& own = *household[0];
        own.info.province = ENUMTYPE_PROVINCE(dice.below(Yukon) + 1);
        for (const FormEntry& kind : catalogue()) {
            if (kind.occurs != Occurs::Always && dice.below(4) == 0)
                own.add(kind);
        }
        for (const TaxReturn::Entry& entry : own.forms()) {
            entry.form->eachField([&](CField& field, const std::string&) {
                if (dynamic_cast<CFloatField*>(&field) && dice.below(5) == 0)
                    enter(field, dice.oneOf(amounts));
            });
        }
        updateReturns(household);

        const auto& t1 = own.t1();
        const auto& s = own.the<TaxData_T1KSNew>();
        EXPECT_NEAR(s.fld_OtherIncome, t1.fld_UUCB + t1.fld_122 + t1.fld_125 + t1.fld_128 + t1.fld_12905 + t1.fld_12906 + t1.fld_130
                                           + t1.fld_13010 + t1.fld_147, 0.1);
        EXPECT_NEAR(s.fld_OtherPayable, t1.fld_42120 + (own.info.province == Yukon ? t1.fld_432 : 0.), 0.1);
        EXPECT_GE(s.fld_OtherCredits, 0);               // what Quebec gets stands apart
        constexpr double FromRounding = 0.025;          // which no line shows
        for (const CFloatField* rest : {&s.fld_OtherIncome, &s.fld_OtherPayable, &s.fld_OtherCredits})
            EXPECT_TRUE(rest->isZero() || std::abs(*rest) > FromRounding) << rest->name << ' ' << *rest;
        QWidget window;
        pagesOf(own.the<TaxData_T1KSNew>(), &window);
        double sum = 0;
        for (const auto* input : window.findChildren<DoubleLineEdit*>()) {
            const QString name = input->objectName();
            const double amount = input->value().value_or(0);
            const bool isPart = name == "fld_totaltax";                 // of the next total
            if (name == "field_236" || name == "field_260")
                continue;
            if (!isPart && name != "field_150" && name != "fld_TotalPayable" && name != "field_482") {
                sum += amount;
                continue;
            }
            EXPECT_NEAR(sum, amount, FromRounding) << name.toStdString();
            if (name == "field_482")
                break;
            sum = isPart ? amount : 0;
        }
    }
}

TEST(Summary, ShowsBenefitsOnlyWhereTheyAreEstimated)
{
    for (const bool areEstimated : {false, true}) {
        TaxData_T1KSNew form;
        form.m_bEstimatesBenefits = areEstimated;
        QWidget window;
        const auto pages = pagesOf(form, &window);
        for (const char* box : {"fld_GST_switch", "fld_CAI_switch"})
            EXPECT_EQ(window.findChild<StyledCheckBox*>(box) != nullptr, areEstimated) << box;
    }
}

TEST(Summary, AddsUpTheInvoice)
{
    const struct {
        double rate, typedTax;
        double fees[3];                         // the second bears no tax
        double tax, total;
    } cases[] = {
        {13, 0, {100, 50, 0}, 13, 163},
        {13, 7, {0, 50, 0}, 0, 50},
        {0, 5, {100, 0, 20}, 5, 125},
        {14.975, 0, {200, 0, 40}, 35.94, 275.94},
        {-5, 0, {100, 10, 0}, -5, 105},
    };
    for (const auto& [rate, typedTax, fees, tax, total] : cases) {
        TaxData_T1KSNew form;
        form.fld_tax_rate = rate;
        form.fld_fee_tax = typedTax;
        form.items[2].fld_item_notax = true;
        for (const int item : {1, 2})
            form.items[item].fld_item = fees[item - 1];
        form.items[8].fld_item = fees[2];
        form.Calculate01();
        EXPECT_DOUBLE_EQ(form.fld_fee_tax, tax);
        EXPECT_DOUBLE_EQ(form.fld_fee_total, total);
        EXPECT_DOUBLE_EQ(form.fld_sub_total, total - tax);
    }
}

TEST(Summary, LeavesTheTaxToTypeOverOnceTheRateIsCleared)
{
    Household household = newHousehold();
    auto& form = household[0]->the<TaxData_T1KSNew>();
    QWidget window;
    const auto pages = pagesOf(form, &window);
    BaseTaxPage& invoice = *pages.back();
    QObject::connect(&invoice, &BaseTaxPage::edited, [&] {
        calculate(household);
        invoice.GetDataFromDoc();
    });
    const auto type = [&](const char* field, const char* amount) {
        auto& input = *invoice.findChild<DoubleLineEdit*>(field);
        input.selectAll();
        QTest::keyClick(&input, Qt::Key_Delete);
        QTest::keyClicks(&input, amount);
        QTest::keyClick(&input, Qt::Key_Return);
    };
    auto& tax = *invoice.findChild<DoubleLineEdit*>("fld_fee_tax");
    type("fld_item_1", "150");
    type("fld_tax_rate", "13");
    EXPECT_FALSE(tax.isEnabled());
    EXPECT_EQ(tax.text(), "19.50");
    type("fld_tax_rate", "");
    EXPECT_TRUE(tax.isEnabled());
    EXPECT_EQ(form.fld_fee_total, 169.5);
    type("fld_fee_tax", "20");
    EXPECT_EQ(form.fld_fee_total, 170);
    type("fld_tax_rate", "10");
    EXPECT_EQ(form.fld_fee_total, 165);
}

TEST(Summary, ResetsOnlyItsCopyOfTheReturn)
{
    constexpr int Copied = 140;
    TaxData_T1KSNew form;
    for (CField* field : form.fields())
        field->enter();
    form.resetT1Part();
    const auto isReset = [](const CField* field) { return !field->isEntered(); };
    EXPECT_EQ(std::count_if(form.fields().begin(), form.fields().end(), isReset), Copied);
    const std::vector<const CField*> kept = {&form.fld_SIN, &form.fld_instalment1, &form.field_453, &form.fld_300,
                                             &form.clnt_lter_sgmt, &form.items[1].fld_item};
    EXPECT_TRUE(std::none_of(kept.begin(), kept.end(), isReset));
    const std::vector<const CField*> copies = {&form.field_101, &form.nLanguage, &form.DOD, &form.field_180, &form.fld_profphone};
    EXPECT_TRUE(std::all_of(copies.begin(), copies.end(), isReset));
}

TEST(Summary, KnowsWhenItWasSavedLast)
{
    TaxData_T1KSNew form, loaded;
    for (const QDate& day : {QDate(2025, 3, 1), QDate::currentDate()}) {
        MyDataStream stored;
        form.DateOfSavingFile = QDate(2025, 3, 1);
        if (day == form.DateOfSavingFile)
            form.SerializeFields(CurrentDataVersion, stored);           // as on that day
        else
            form.Serialize(CurrentDataVersion, CString(), stored);
        MyDataStream stream(stored.data());
        loaded.Serialize(CurrentDataVersion, CString(), stream);
        EXPECT_EQ(loaded.DateOfSavingFile.value, day);
    }
}

TEST(Summary, StartsNextYearsInvoiceWithThisYearsItems)
{
    Household household = newHousehold();
    auto& form = household[0]->the<TaxData_T1KSNew>();
    form.fld_InvNumber = CString("17");
    form.fld_tax_rate = 13;
    form.items[2].fld_item_spec = CString("Courier");
    form.items[2].fld_item_notax = true;
    form.items[2].fld_item = 20;
    calculate(household);
    startNewYear(*household[0]);
    EXPECT_EQ(form.fld_InvNumber.value, "");
    EXPECT_EQ(form.fld_tax_rate, 13);
    EXPECT_EQ(form.items[2].fld_item_spec.value, "Courier");
    EXPECT_TRUE(form.items[2].fld_item_notax);
    EXPECT_EQ(form.items[2].fld_item, 0);
}

// How long people wait, measured on a return with every form and on the largest form that has pages. A form or a page has to open
// within a frame of 16 ms, and an edit fits well inside one.
#include "calculation/Calculation.h"
#include "calculation/Household.h"
#include "calculation/Messages.h"
#include "core/T1.h"
#include "corvane/pages/pages.h"
#include "host/PageTabs.h"
#include "interview/MedicalExpenses.h"
#include "returns/ReturnFile.h"
#include "tests/Pages.h"
#include <QApplication>
#include <QTabBar>
#include <QTest>
#include <benchmark/benchmark.h>

namespace {

const FormEntry& largestForm()
{
    return *std::max_element(catalogue().begin(), catalogue().end(),
                             [](const FormEntry& a, const FormEntry& b) {
                                 const auto size = [](const FormEntry& entry) { return entry.title ? entry.make()->fields().size() : 0; };
                                 return size(a) < size(b);
                             });
}

/** A return with every form in it. */
Household fullHousehold()
{
    Household household = newHousehold();
    for (const FormEntry& kind : catalogue()) {
        if (!household[0]->has(kind))
            household[0]->add(kind);
    }
    return household;
}

BaseTaxPage* largest(const std::list<BaseTaxPage*>& pages)
{
    return *std::max_element(pages.begin(), pages.end(),
                             [](BaseTaxPage* a, BaseTaxPage* b) { return a->children().size() < b->children().size(); });
}

void editAndRefresh(benchmark::State& state)
{
    Household household = fullHousehold();
    for (const TaxReturn::Entry& entry : household[0]->forms()) {
        if (entry.kind != &largestForm())
            continue;
        QWidget window;
        BaseTaxPage* page = largest(pagesOf(*entry.form, &window));
        QObject::connect(page, &BaseTaxPage::edited, [&] {
            updateReturns(household, entry.form.get());
            page->GetDataFromDoc();
            benchmark::DoNotOptimize(messagesOf(*household[0]));
        });
        DoubleLineEdit* input = nullptr;
        for (auto* candidate : page->findChildren<DoubleLineEdit*>())
            input = candidate->isReadOnly() || input ? input : candidate;
        int amount = 0;
        for (auto _ : state) {
            input->setText(QString::number(++amount));
            input->setModified(true);
            emit input->editingFinished();
        }
    }
}

/** From the click on a tab to the page in view. The first page comes with the form itself. */
void openPage(benchmark::State& state, CTaxData_Form&& form, int tab)
{
    PageTabs tabs(nullptr);
    tabs.resize(1100, 700);
    tabs.show();
    for (auto _ : state) {
        state.PauseTiming();
        tabs.showForm(nullptr);
        tabs.showForm(&form);
        tabs.setCurrentIndex(tab == 0 ? 1 : 0);
        QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
        QCoreApplication::processEvents();
        state.ResumeTiming();
        QTest::mouseClick(tabs.tabBar(), Qt::LeftButton, {}, tabs.tabBar()->tabRect(tab).center());
        QCoreApplication::processEvents();
    }
}

void openPage(benchmark::State& state) { openPage(state, std::move(*largestForm().make()), int(state.range(0))); }


struct SheetRow : FieldRow {
    using FieldRow::FieldRow;
    FIELD(CStringField, fld_name, .maxLength = 40);
    FIELD(CDateField, fld_day);
    FIELD(CProvinceField, fld_province);
    FIELD(CIntField, fld_kind);
    FIELD(CBoolField, fld_overwrite);
    FIELD(CFloatField, fld_rate);
    FIELD(CFloatField, fld_units);
    FIELD(CFloatField, fld_price);
    FIELD(CFloatField, fld_cost);
    FIELD(CFloatField, fld_gain);
};

/** A sheet with as many inputs as the largest forms have on a page, and of every kind. */
class SheetForm : public CTaxData_Form {
public:
    SheetForm() : CTaxData_Form(UnusedForm)
    {
        for (SheetRow& row : rows)
            row.fld_price = 1234.5 * row.number;
    }
    bool getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent) override
    {
        pages.push_back(newPage("First", 1, this, parent, +[](LineLayout& page, SheetForm&) { page.title("First"); }));
        pages.push_back(newPage("Sheet", 2, this, parent, lines));
        return true;
    }

    Rows<SheetRow, 44> rows{this};

private:
    static void lines(LineLayout& page, SheetForm& f)
    {
        Sheet sheet = page.sheet({"", "Name", "Day", "Province", "Kind", {"Rate", 2}, "Units", "Price", "Cost", "Gain"});
        for (SheetRow& row : f.rows)
            sheet.row().text(row.fld_name).date(row.fld_day).province(row.fld_province).list(row.fld_kind, {"Shares", "Bonds"})
                .check(row.fld_overwrite).amount(row.fld_rate).onlyIf(row.fld_overwrite).amount(row.fld_units).amount(row.fld_price)
                .amount(row.fld_cost).total(row.fld_gain);
    }
};

void openSheet(benchmark::State& state) { openPage(state, SheetForm(), 1); }

/** The page of the sheet after an edit. */
void refreshSheet(benchmark::State& state)
{
    SheetForm form;
    PageTabs tabs(nullptr);
    tabs.resize(1100, 700);
    tabs.show();
    tabs.showForm(&form);
    tabs.setCurrentIndex(1);
    QCoreApplication::processEvents();
    for (auto _ : state) {
        form.rows[2].fld_gain = form.rows[2].fld_gain + 1;
        tabs.refresh();
        QCoreApplication::processEvents();
    }
}

void openForm(benchmark::State& state)
{
    const auto form = largestForm().make();
    PageTabs tabs(nullptr);
    tabs.resize(1100, 700);
    tabs.show();
    for (auto _ : state) {
        tabs.showForm(nullptr);
        tabs.showForm(form.get());
        QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
        QCoreApplication::processEvents();
    }
}

/** Every line of a return, from its slips to the balance. */
void calculateReturn(benchmark::State& state)
{
    Household household = fullHousehold();
    household[0]->t1().fld_ws_101 = 60000;
    for (auto _ : state)
        calculate(household);
}

/** An edit of two pensioners with a pension to split and medical expenses, the forms that join by themselves, and the messages to both. */
void editCouple(benchmark::State& state)
{
    Household household = newHousehold();
    household.push_back(std::make_unique<TaxReturn>());
    for (const auto& person : household) {
        auto& t1 = person->t1();
        person->info.province = Ontario;
        t1.fld_DOB = QDate(TaxYear - 70, 5, 6);
        t1.fld_nMaritalStatus = Married;
        t1.fld_ws_11500.fld_ws_otherpension = person == household[0] ? 50000 : 12000;
        person->the<CWizData_MedExp>().taxpayer.fld_ws_medexp.fld_other = 2500;
    }
    auto& t1 = household[0]->t1();
    updateReturns(household, &t1);
    for (auto _ : state) {
        t1.fld_476 = t1.fld_476 + 1;
        updateReturns(household, &t1);
        for (const int person : {0, 1})
            benchmark::DoNotOptimize(messagesOf(household, person));
    }
}

void storeReturn(benchmark::State& state)
{
    const Household household = fullHousehold();
    for (auto _ : state)
        benchmark::DoNotOptimize(packReturn(household, {}));
}

void loadReturn(benchmark::State& state)
{
    const QByteArray file = packReturn(fullHousehold(), {});
    Household household;
    for (auto _ : state)
        unpackReturn(file, {}, household);
}

BENCHMARK(editAndRefresh)->Unit(benchmark::kMicrosecond);
BENCHMARK(openForm)->Unit(benchmark::kMicrosecond);
BENCHMARK(openPage)->DenseRange(1, 5)->Unit(benchmark::kMicrosecond);
BENCHMARK(openSheet)->Unit(benchmark::kMicrosecond);
BENCHMARK(refreshSheet)->Unit(benchmark::kMicrosecond);
BENCHMARK(calculateReturn)->Unit(benchmark::kMicrosecond);
BENCHMARK(editCouple)->Unit(benchmark::kMicrosecond);
BENCHMARK(storeReturn)->Unit(benchmark::kMicrosecond);
BENCHMARK(loadReturn)->Unit(benchmark::kMicrosecond);

}

int main(int argc, char** argv)
{
    qputenv("QT_QPA_PLATFORM", "offscreen");
    QApplication app(argc, argv);
    QApplication::setStyle("fusion");
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}

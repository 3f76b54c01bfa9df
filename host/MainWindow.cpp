#include "host/MainWindow.h"
#include "host/Calculation.h"
#include "host/Results.h"
#include "host/ReturnFile.h"
#include <QApplication>
#include <QCloseEvent>
#include <QFileDialog>
#include <QFileInfo>
#include <QFormLayout>
#include <QInputDialog>
#include <QListWidget>
#include <QMenuBar>
#include <QMessageBox>
#include <QScreen>
#include <QScrollArea>
#include <QSplitter>
#include <QStatusBar>
#include <QTabWidget>
#include <QTreeWidget>
#include <QVBoxLayout>

namespace {

const char FileFilter[] = "Tax returns (*.wrenfold)";

/** What an entry of a list stands for: a person's place in the household, and a form. */
constexpr int PersonRole = Qt::UserRole, FormRole = Qt::UserRole + 1;

/** A tab with a page. The page is laid out when it is first looked at, so that a form of many pages opens at once. */
class PageView : public QScrollArea {
public:
    explicit PageView(BaseTaxPage* page) : page(page)
    {
        setFrameShape(QFrame::NoFrame);
        setWidgetResizable(true);
        page->setParent(this);
        page->hide();
    }

    BaseTaxPage* const page;

protected:
    void showEvent(QShowEvent* event) override
    {
        if (!widget()) {
            const int widestToRead = 66 * fontMetrics().height();       // beyond it, captions and amounts drift apart
            page->setMaximumWidth(std::max(widestToRead, page->minimumSizeHint().width()));
            setWidget(page);
            page->show();
        }
        QScrollArea::showEvent(event);
    }
};

}

MainWindow::MainWindow(Household household)
{
    auto* left = new QWidget;
    auto* province = new QFormLayout;
    m_province = new CT1ComboBox(left);
    m_province->LoadProvs();
    m_province->setAccessibleName("Province of residence");
    province->addRow("Province", m_province);
    m_forms = new QTreeWidget(left);
    m_forms->setHeaderHidden(true);
    m_forms->setRootIsDecorated(false);
    m_forms->setAccessibleName("Forms");
    m_forms->setWordWrap(true);
    auto* leftLayout = new QVBoxLayout(left);
    leftLayout->addLayout(province);
    leftLayout->addWidget(m_forms);

    m_pages = new QTabWidget;
    m_messages = new QListWidget;
    m_messages->setWordWrap(true);
    m_messages->setAccessibleName("Messages");
    m_messages->hide();
    auto* right = new QSplitter(Qt::Vertical);
    right->addWidget(m_pages);
    right->addWidget(m_messages);
    right->setStretchFactor(0, 1);
    const int line = fontMetrics().height();
    right->setSizes({40 * line, 6 * line});

    auto* centre = new QSplitter;
    centre->addWidget(left);
    centre->addWidget(right);
    centre->setStretchFactor(1, 1);
    centre->setSizes({15 * line, 73 * line});
    setCentralWidget(centre);
    resize(QSize(88 * line, 50 * line).boundedTo(screen()->availableSize()));

    m_results = new QLabel;
    m_results->setObjectName("results");
    QFont bold = m_results->font();
    bold.setBold(true);
    m_results->setFont(bold);
    m_results->setMargin(6);
    statusBar()->addWidget(m_results);

    QMenu* file = menuBar()->addMenu("&File");
    file->addAction("&New", this, [this] {
        if (mayDiscardChanges())
            take(newHousehold(), {}, {});
    }, QKeySequence::New);
    file->addAction("&Open…", this, &MainWindow::chooseFile, QKeySequence::Open);
    file->addAction("Start from &Last Year's Return…", this, &MainWindow::startNewYear);
    file->addSeparator();
    file->addAction("&Save", this, &MainWindow::save, QKeySequence::Save);
    file->addAction("Save &As…", this, &MainWindow::saveAs, QKeySequence::SaveAs);
    file->addAction("&Password…", this, &MainWindow::askForNewPassword);
    file->addAction("Write &Filing Records…", this, &MainWindow::writeFilingRecords);
    file->addSeparator();
    file->addAction("&Quit", this, &QWidget::close, QKeySequence::Quit);
    QMenu* forms = menuBar()->addMenu("F&orms");
    m_addMenu = forms->addMenu("&Add");
    m_remove = forms->addAction("&Remove…", this, &MainWindow::remove);
    m_addSpouse = forms->addAction("Add &Spouse's Return", this, &MainWindow::addSpouse);

    connect(forms, &QMenu::aboutToShow, this, &MainWindow::updateFormsMenu);
    connect(m_forms, &QTreeWidget::currentItemChanged, this, &MainWindow::changeForm);
    connect(m_pages, &QTabWidget::currentChanged, this, &MainWindow::refreshPage);
    connect(m_messages, &QListWidget::itemClicked, this, [this](const QListWidgetItem* item) {
        selectForm(item->data(FormRole).value<CTaxData_Form*>());
    });
    connect(m_province, QOverload<int>::of(&QComboBox::activated), this, [this](int province) {
        person().info.province = ENUMTYPE_PROVINCE(province);
        showPages();                    // what a page asks depends on the province
        recalculate();
        setWindowModified(true);
    });
    connect(qApp, &QApplication::focusChanged, this, [this](QWidget*, QWidget* now) {
        const BaseTaxPage* page = visiblePage();
        if (page && now && page->isAncestorOf(now))
            static_cast<PageView*>(m_pages->currentWidget())->ensureWidgetVisible(now);
    });
    take(std::move(household), {}, {});
}

/** Hides while it is whole, since an input that loses the cursor still reports its edit. */
MainWindow::~MainWindow()
{
    hide();
    qApp->disconnect(this);
    delete takeCentralWidget();
}

void MainWindow::take(Household household, const QString& path, const QString& password)
{
    discardPages();
    m_forms->clear();
    m_household = std::move(household);
    m_path = path;
    m_password = password;
    listForms();
    recalculate();
    selectForm(m_household[0]->forms()[0].form.get());
    showTitle();
    setWindowModified(false);
}

bool MainWindow::open(const QString& path)
{
    Household household;
    QString password;
    FileProblem problem = openReturn(path, password, household);
    while (problem == FileProblem::WrongPassword) {
        const QString prompt = (password.isEmpty() ? QString() : describe(problem) + '\n') + "Password of this return:";
        bool goOn;
        password = QInputDialog::getText(this, "Open", prompt, QLineEdit::Password, {}, &goOn);
        if (!goOn)
            return false;
        problem = openReturn(path, password, household);
    }
    if (problem != FileProblem::None) {
        QMessageBox::warning(this, "Open", describe(problem));
        return false;
    }
    take(std::move(household), path, password);
    return true;
}

void MainWindow::chooseFile()
{
    if (!mayDiscardChanges())
        return;
    const QString path = QFileDialog::getOpenFileName(this, "Open", {}, FileFilter);
    if (!path.isEmpty())
        open(path);
}

void MainWindow::startNewYear()
{
    if (!mayDiscardChanges())
        return;
    const QString path = QFileDialog::getOpenFileName(this, "Last Year's Return", {}, FileFilter);
    if (path.isEmpty() || !open(path))
        return;
    for (const auto& person : m_household)
        person->startNewYear();
    take(std::move(m_household), {}, m_password);
    setWindowModified(true);
}

bool MainWindow::save()
{
    return m_path.isEmpty() ? saveAs() : writeReturn(m_path);
}

bool MainWindow::saveAs()
{
    QFileDialog dialog(this, "Save", m_path, FileFilter);
    dialog.setAcceptMode(QFileDialog::AcceptSave);
    dialog.setDefaultSuffix("wrenfold");
    if (dialog.exec() != QDialog::Accepted || !writeReturn(dialog.selectedFiles()[0]))
        return false;
    m_path = dialog.selectedFiles()[0];
    showTitle();
    return true;
}

bool MainWindow::writeReturn(const QString& path)
{
    if (!commitTyping()) {
        QMessageBox::warning(this, "Save", "The return was not saved. Please correct the marked entry first.");
        return false;
    }
    const QString problem = saveReturn(path, m_password, m_household);
    if (!problem.isEmpty()) {
        QMessageBox::warning(this, "Save", "The return was not saved. " + problem);
        return false;
    }
    setWindowModified(false);
    return true;
}

void MainWindow::showTitle()
{
    setWindowTitle(QString("%1[*] – Wrenfold 2024").arg(m_path.isEmpty() ? "New return" : QFileInfo(m_path).completeBaseName()));
}

bool MainWindow::mayDiscardChanges()
{
    if (commitTyping() && !isWindowModified())
        return true;
    const auto answer = QMessageBox::question(this, "Wrenfold", "Save the changes to this return?",
                                              QMessageBox::Save | QMessageBox::Discard | QMessageBox::Cancel);
    return answer == QMessageBox::Discard || (answer == QMessageBox::Save && save());
}

void MainWindow::closeEvent(QCloseEvent* event)
{
    event->setAccepted(mayDiscardChanges());
}

void MainWindow::askForNewPassword()
{
    bool set;
    const QString password = QInputDialog::getText(this, "Password", "Password to protect this return file, empty for none:",
                                                   QLineEdit::Password, {}, &set);
    if (!set || password == m_password)
        return;
    if (!password.isEmpty() && password != QInputDialog::getText(this, "Password", "Please type it again:", QLineEdit::Password)) {
        QMessageBox::warning(this, "Password", "The two passwords differ. Nothing was changed.");
        return;
    }
    m_password = password;
    setWindowModified(true);
}

void MainWindow::writeFilingRecords()
{
    if (!commitTyping())
        return;
    const QString path = QFileDialog::getSaveFileName(this, "Write Filing Records", "filing.txt", "Text (*.txt)");
    if (path.isEmpty())
        return;
    const QString problem = saveFile(path, person().filingRecords().toUtf8());
    if (!problem.isEmpty())
        QMessageBox::warning(this, "Write Filing Records", "The records were not written. " + problem);
}

void MainWindow::updateFormsMenu()
{
    m_addMenu->clear();
    for (const FormEntry& kind : person().kinds()) {
        QAction* add = m_addMenu->addAction(QString::fromUtf8(kind.title), this, [this, &kind] { addForm(kind); });
        add->setEnabled(kind.occurs == Occurs::Repeatedly || !person().has(kind));
    }
    m_addSpouse->setEnabled(m_household.size() == 1);
    const TaxReturn::Entry* form = chosenForm();
    m_remove->setEnabled(form ? form->kind->occurs != Occurs::Always : &person() != m_household[0].get());
}

void MainWindow::addForm(const FormEntry& kind)
{
    if (!commitTyping())
        return;
    CTaxData_Form& added = person().add(kind);
    listForms();
    selectForm(&added);
    recalculate();
    setWindowModified(true);
}

void MainWindow::goToForm(FormKind kind)
{
    const auto& forms = person().forms();
    const auto form = std::find_if(forms.begin(), forms.end(), [&](const TaxReturn::Entry& entry) { return entry.kind->kind == kind; });
    const auto& kinds = person().kinds();
    const auto entry = std::find_if(kinds.begin(), kinds.end(), [&](const FormEntry& known) { return known.kind == kind; });
    if (form != forms.end())
        selectForm(form->form.get());
    else if (entry != kinds.end())
        addForm(*entry);
    else
        QMessageBox::information(this, "Wrenfold", "The form that this amount comes from is not in this program. Please type the amount.");
}

/** Removes the chosen form, or the spouse's whole return. */
void MainWindow::remove()
{
    const QString what = m_forms->currentItem()->text(0);
    if (QMessageBox::question(this, "Remove", QString("Remove “%1” and all that is entered in it?").arg(what)) != QMessageBox::Yes)
        return;
    discardPages();
    if (const TaxReturn::Entry* entry = chosenForm())
        person().remove(*entry->form);
    else
        m_household.pop_back();
    listForms();
    selectForm(m_household[0]->forms()[0].form.get());
    recalculate();
    setWindowModified(true);
}

void MainWindow::addSpouse()
{
    if (!commitTyping())
        return;
    m_household.push_back(std::make_unique<TaxReturn>());
    listForms();
    selectForm(m_household[1]->forms()[0].form.get());
    recalculate();
    setWindowModified(true);
}

void MainWindow::listForms()
{
    const QSignalBlocker quiet(m_forms);
    m_forms->clear();
    for (size_t i = 0; i < m_household.size(); ++i) {
        auto* person = new QTreeWidgetItem(m_forms, {i == 0 ? "Your return" : "Your spouse's return"});
        person->setData(0, PersonRole, int(i));
        for (const TaxReturn::Entry& entry : m_household[i]->forms()) {
            auto* item = new QTreeWidgetItem(person, {entry.caption()});
            item->setData(0, PersonRole, int(i));
            item->setData(0, FormRole, QVariant::fromValue(entry.form.get()));
        }
    }
    m_forms->expandAll();
}

void MainWindow::selectForm(const CTaxData_Form* form)
{
    for (QTreeWidgetItemIterator item(m_forms); *item; ++item) {
        if ((*item)->data(0, FormRole).value<CTaxData_Form*>() == form)
            m_forms->setCurrentItem(*item);
    }
}

/** An entry that can't be understood keeps the user at its form. */
void MainWindow::changeForm(QTreeWidgetItem*, QTreeWidgetItem* former)
{
    if (commitTyping()) {
        showPages();
        return;
    }
    QMetaObject::invokeMethod(this, [this, former] {
        const QSignalBlocker quiet(m_forms);
        m_forms->setCurrentItem(former);
    }, Qt::QueuedConnection);
}

void MainWindow::discardPages()
{
    while (QWidget* tab = m_pages->widget(0)) {
        m_pages->removeTab(0);
        tab->deleteLater();                 // one of its pages may be the sender of what led here
    }
}

void MainWindow::showPages()
{
    discardPages();
    m_province->SetCurSel(person().info.province);
    const TaxReturn::Entry* chosen = chosenForm();
    if (!chosen)
        return;
    std::list<BaseTaxPage*> pages;
    chosen->form->getUIPages(pages, nullptr);
    for (BaseTaxPage* page : pages) {
        page->setEventReceiver(this);
        connect(page, &BaseTaxPage::edited, this, [this] {
            recalculate();
            setWindowModified(true);
        });
        connect(page, &BaseTaxPage::formWanted, this, &MainWindow::goToForm);
        m_pages->addTab(new PageView(page), page->tab.title);
    }
}

BaseTaxPage* MainWindow::visiblePage() const
{
    const auto* view = static_cast<PageView*>(m_pages->currentWidget());
    return view ? view->page : nullptr;
}

void MainWindow::refreshPage()
{
    if (BaseTaxPage* page = visiblePage())
        page->GetDataFromDoc();
}

bool MainWindow::commitTyping()
{
    for (int i = 0; i < m_pages->count(); ++i) {
        if (QLineEdit* refused = static_cast<PageView*>(m_pages->widget(i))->page->PutDataToDoc()) {
            m_pages->setCurrentIndex(i);
            refused->setFocus();
            return false;
        }
    }
    return true;
}

void MainWindow::recalculate()
{
    calculate(m_household);
    refreshPage();
    m_results->setText(resultsOf(person()));

    std::vector<TaxReturn::Message> messages = person().messages();
    if (messages == m_shownMessages)
        return;
    m_shownMessages = std::move(messages);
    m_messages->clear();
    for (const TaxReturn::Message& message : m_shownMessages) {
        const auto icon = message.isError ? QStyle::SP_MessageBoxCritical : QStyle::SP_MessageBoxQuestion;
        auto* item = new QListWidgetItem(style()->standardIcon(icon), message.text, m_messages);
        item->setData(FormRole, QVariant::fromValue(message.form));
    }
    m_messages->setVisible(!m_shownMessages.empty());
}

TaxReturn& MainWindow::person() const
{
    const QTreeWidgetItem* chosen = m_forms->currentItem();
    return *m_household[chosen ? chosen->data(0, PersonRole).toInt() : 0];
}

const TaxReturn::Entry* MainWindow::chosenForm() const
{
    const QTreeWidgetItem* chosen = m_forms->currentItem();
    const auto* form = chosen ? chosen->data(0, FormRole).value<CTaxData_Form*>() : nullptr;
    for (const TaxReturn::Entry& entry : person().forms()) {
        if (entry.form.get() == form)
            return &entry;
    }
    return nullptr;
}

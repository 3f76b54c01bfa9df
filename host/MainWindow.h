#pragma once
#include "corvane/pages/Page.h"
#include "host/TaxReturn.h"
#include <QMainWindow>

class QLabel;
class QListWidget;
class QTabWidget;
class QTreeWidget;
class QTreeWidgetItem;

/** The window in which people do their return: forms at the left, pages in the middle, messages and results below. */
class MainWindow : public QMainWindow {
    Q_OBJECT
public:
    explicit MainWindow(Household household);
    ~MainWindow() override;

    /** Opens a file and asks for its password where it has one. */
    bool open(const QString& path);

protected:
    void closeEvent(QCloseEvent* event) override;

private:
    // File
    void take(Household household, const QString& path, const QString& password);
    void chooseFile();
    void startNewYear();
    bool save();
    bool saveAs();
    bool writeReturn(const QString& path);
    void showTitle();
    bool mayDiscardChanges();
    void askForNewPassword();
    void writeFilingRecords();

    // Forms
    void addForm(const FormEntry& kind);
    void goToForm(FormKind kind);
    void remove();
    void addSpouse();
    void updateFormsMenu();
    void listForms();
    void selectForm(const CTaxData_Form* form);
    void changeForm(QTreeWidgetItem* chosen, QTreeWidgetItem* former);
    void showPages();
    void discardPages();

    /** After each edit: calculates the returns and shows what came of it. */
    void recalculate();
    void refreshPage();
    /** Takes what is still being typed. Where that can't be, leads the user to it and returns false. */
    bool commitTyping();

    BaseTaxPage* visiblePage() const;
    TaxReturn& person() const;              // whose form is chosen
    const TaxReturn::Entry* chosenForm() const;         // null for a person

    Household m_household;
    QString m_path, m_password;

    QTreeWidget* m_forms;
    CT1ComboBox* m_province;
    QTabWidget* m_pages;
    QListWidget* m_messages;
    std::vector<TaxReturn::Message> m_shownMessages;
    QLabel* m_results;
    QMenu* m_addMenu;
    QAction *m_remove, *m_addSpouse;
};

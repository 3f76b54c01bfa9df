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
    bool mayDiscardChanges();
    void askForNewPassword();
    void writeFilingRecords();

    // Forms
    void addForm(const FormEntry& kind);
    void removeForm();
    void addSpouse();
    void listForms();
    void selectForm(const CTaxData_Form* form);
    void showPages();
    void discardPages();

    /** After each edit: calculates the returns and shows what came of it. */
    void recalculate();
    void refreshPage();
    void commitTyping();

    BaseTaxPage* visiblePage() const;
    TaxReturn& person() const;              // whose form is chosen
    CTaxData_Form* chosenForm() const;

    Household m_household;
    QString m_path, m_password;

    QTreeWidget* m_forms;
    CT1ComboBox* m_province;
    QTabWidget* m_pages;
    QListWidget* m_messages;
    QLabel* m_results;
    QMenu* m_addMenu;
};

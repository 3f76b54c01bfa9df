#pragma once
#include "corvane/Form.h"
#include "corvane/Worksheet.h"
#include "corvane/pages/PageContents.h"
#include <QEvent>
#include <QPointer>
#include <QWizardPage>
#include <memory>

class QMessageBox;

/** Where a page stands among the tabs of its form: its number, from 1, with a word for what it holds, or a title of its own. */
struct CORVANE_API PageTab {
    PageTab(int number, const char* holds = "") : number(number), title(QString::fromUtf8(holds)) {}
    PageTab(const char* title) : title(QString::fromUtf8(title)) {}

    /** "Page 4: Expenses", or "4: Expenses" where there are many tabs. */
    QString text(size_t tabs) const;

    int number = 0;                         // none for a title of its own
    QString title;
};

/** Tells the user something, with a button to close it. */
CORVANE_API QMessageBox* showMessage(QWidget* page, const QString& title, const QString& text);

/** What pages ask of the host, as the type of a MyEvent. */
enum PageRequest {
    CopyAddressToBusiness = 1873,           // copy the mailing address to the statement whose page asks
    CopyPreparer = 5000,                    // fill in the tax preparer
    CopyAddressToSpouse = 5001,             // copy the mailing address to the spouse's return
    CopyChildCareToSpouse = 5002,           // copy the children and expenses to the spouse's Form T778
    ShareDependants = 5003,                 // enter the dependants of each of a couple in the other return as well
    AddSpousesReturn = 5004
};

/** A page's request to the host. */
class CORVANE_API MyEvent : public QEvent {
public:
    MyEvent(int type, int datum) : QEvent(Type(type)), datum(datum) {}

    const int datum;
};

/** A page of a form. The host shows it, recalculates the return on `edited`, and refreshes it with `GetDataFromDoc`. */
class CORVANE_API BaseTaxPage : public QWidget {
    Q_OBJECT
public:
    BaseTaxPage(const PageTab& tab, CTaxData_Form* form, QWidget* parent);
    ~BaseTaxPage() override;

    const PageTab tab;
    PageContents contents;

    CTaxData_Form* form() const { return m_form; }
    /** Shows what the form holds now. */
    virtual void GetDataFromDoc() { contents.refresh(); }
    /**
     * Takes a text that the user is still typing, before the return is saved or the page goes. Returns the input whose text could
     * not be taken, or null.
     */
    virtual QLineEdit* PutDataToDoc() { return contents.commit(); }

    /** Who answers the page's requests; without one they go nowhere. */
    void setEventReceiver(QObject* receiver) { m_receiver = receiver; }

signals:
    void edited(CField* field);
    void formWanted(FormKind kind, const CField* line);
    void lastInputDone();
    void removalWanted();

protected:
    /** The page's form. Where it has none, or one of another class, an empty one that belongs to the page. */
    template <class Form> Form& formAs()
    {
        if (auto* form = dynamic_cast<Form*>(m_form.data()))
            return *form;
        for (const auto& empty : m_emptyForms) {
            if (auto* form = dynamic_cast<Form*>(empty.get()))
                return *form;
        }
        m_emptyForms.push_back(std::make_unique<Form>());
        return static_cast<Form&>(*m_emptyForms.back());
    }

    /** For `GetDataFromDoc`. A whole input is opened by `onlyIf`, beside its line. */
    void enableAnswer(const CField& field, int answer, bool enabled) { contents.enableAnswer(field, answer, enabled); }
    void askHost(int request, int datum = 0);

private:
    QPointer<CTaxData_Form> m_form;
    std::vector<std::unique_ptr<CTaxData_Form>> m_emptyForms;
    QPointer<QObject> m_receiver;
};

/** A page of a worksheet, shown in a dialog. It totals the worksheet after each edit. */
class CORVANE_API PpgWizardPage : public QWizardPage {
    Q_OBJECT
public:
    /** Works without worksheet and form. */
    PpgWizardPage(CWSBaseData* worksheet, CTaxData_Form* form, QWidget* parent);
    ~PpgWizardPage() override;

    PageContents contents;

    CTaxData_Form* form() const { return m_form; }

private:
    QPointer<CTaxData_Form> m_form;
};

#pragma once
#include "corvane/pages/Page.h"
#include <QTabWidget>

/** The pages of one form, a tab each. */
class PageTabs : public QTabWidget {
    Q_OBJECT
public:
    /**
     * The receiver answers what the pages ask of the host, which also knows the fields that forms fill at the moment, and the
     * forms that there are.
     */
    explicit PageTabs(QObject* receiver, std::function<bool(const CField&)> isSupplied = {},
                      std::function<Presence(FormKind)> presence = {});
    ~PageTabs() override;

    /** Shows the form's pages, or none. It opens at the page that was open last. */
    void showForm(CTaxData_Form* form);
    CTaxData_Form* form() const { return m_form; }
    void refresh();
    void startTyping();
    void moveByLine(bool forward);

    /** Takes what is still being typed. Where that can't be, leads the user to it and returns false. */
    bool commit();
    /** As `commit` before people look at something else. False, too, where a worksheet opens that has more than was typed. */
    bool leave();

    /** Sets the cursor where people enter the field. False if that is nowhere at the moment. */
    bool goTo(const CField& field);
    /** The same for a result, which is only shown. */
    bool goToResult(const CField& result);

protected:
    bool eventFilter(QObject* bar, QEvent* event) override;
    void keyPressEvent(QKeyEvent* event) override;

signals:
    void edited(CField* field);
    void formWanted(FormKind kind, const CField* line);
    void removalWanted();

private:
    BaseTaxPage* page(int tab) const;
    void turnTo(int tab);
    void goOn();
    void takeSecondClick();
    void markRefusedEntries();

    QObject* const m_receiver;
    const std::function<bool(const CField&)> m_isSupplied;
    const std::function<Presence(FormKind)> m_presence;
    QPointer<CTaxData_Form> m_form;
};

#pragma once
#include "corvane/pages/Page.h"
#include <QDialog>

/** A worksheet to show in a dialog. */
struct OpenWorksheet {
    template <class Worksheet> OpenWorksheet(Worksheet& worksheet, std::function<void(PpgWizardPage&)> build)
        : worksheet(worksheet), copy([&worksheet] {
              const auto made = std::make_shared<Worksheet>();
              made->copyFrom(worksheet);
              return made;
          }), build(std::move(build)) {}

    CWSBaseData& worksheet;
    std::function<std::shared_ptr<CWSBaseData>()> copy;
    std::function<void(PpgWizardPage&)> build;              // sets out its page
};

/**
 * Shows worksheets, one below the other. Each edit counts at once, so that the return can be watched; unless the dialog is
 * accepted, all of them are taken back. Closing deletes it.
 */
class CORVANE_API WorksheetDialog : public QDialog {
    Q_OBJECT
public:
    /** The last one tells which fields other forms fill, as for a page. */
    WorksheetDialog(QWidget* parent, CTaxData_Form* form, const std::vector<OpenWorksheet>& worksheets, const QString& title,
                    const std::function<bool(const CField&)>& isSupplied = {});
    ~WorksheetDialog() override;

    void goTo(const CField& field);

    /** Puts what was typed behind it into the line where it starts, if there is one for that. */
    bool take(const QString& typed);

    /** Forgets the worksheets, which are about to go. */
    void release();

    void accept() override;
    /** By the window's cross or the Escape key, which don't tell what becomes of the amounts. */
    void reject() override;
    void done(int result) override;

signals:
    void edited();

private:
    struct Sheet {
        CWSBaseData* worksheet;
        std::shared_ptr<CWSBaseData> before;
        PpgWizardPage* page;
    };

    void takeBack();

    std::vector<Sheet> m_sheets;
    bool m_hasEdits = false;
};

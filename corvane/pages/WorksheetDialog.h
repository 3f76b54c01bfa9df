#pragma once
#include "corvane/pages/LineLayout.h"
#include <QDialog>

/**
 * Shows a worksheet above the page whose line it totals. What is typed there is in the worksheet at once; unless the dialog is
 * accepted, all of it is taken back.
 */
class WorksheetDialog : public QDialog {
    Q_OBJECT
public:
    WorksheetDialog(QWidget* page, PageContents& pageContents, CWSBaseData& worksheet, std::shared_ptr<CWSBaseData> before,
                    const QString& title, const std::function<void(LineLayout&)>& lines);
    ~WorksheetDialog() override;

private:
    CWSBaseData* m_worksheet;               // null when its form has gone
    std::shared_ptr<CWSBaseData> m_before;
};

#pragma once
#include "corvane/Export.h"
#include <QPlainTextEdit>

/** Takes a text of several lines. The Tab key leaves it, as every input. */
class CORVANE_API MultiLineEdit : public QPlainTextEdit {
    Q_OBJECT
public:
    explicit MultiLineEdit(QWidget* parent);

    void setLongest(int length) { m_longest = length; }
    void setLinesInView(int lines) { m_linesInView = lines; }
    void showText(const QString& text);

    QSize sizeHint() const override;

signals:
    void edited(const QString& text);               // by the user

protected:
    // What has no room doesn't get in, however it comes. Taken out again, it would spoil the undo steps.
    void keyPressEvent(QKeyEvent* event) override;
    void inputMethodEvent(QInputMethodEvent* event) override;
    void insertFromMimeData(const QMimeData* source) override;

private:
    void takeChange();
    QString fittingPart(const QString& text) const;         // in place of what is selected

    int m_longest = 32767;
    int m_linesInView = 5;
    QString m_text;                                 // as it was shown or edited last
};

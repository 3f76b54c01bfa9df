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

private:
    void takeChange();

    int m_longest = 32767;
    int m_linesInView = 5;
    QString m_text;                                 // as it was shown or edited last
};

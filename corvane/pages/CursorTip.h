#pragma once
#include "corvane/Export.h"
#include <QWidget>

/**
 * Two lines with what the tip of the input with the cursor says, as few people rest the mouse there. Screen readers tell it with the
 * input, and find no text here.
 */
class CORVANE_API CursorTip : public QWidget {
    Q_OBJECT
public:
    explicit CursorTip(QWidget* parent = nullptr);

    void setText(const QString& text);
    /** As many whole sentences of it as have room. */
    QString text() const;
    bool tellsAllOf(const QWidget& input) const;

protected:
    void paintEvent(QPaintEvent* event) override;

private:
    QString m_text;
};
